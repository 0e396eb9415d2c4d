// One thread that turns drawings into WebP files.
import {parentPort} from 'node:worker_threads';
import {Resvg} from '@resvg/resvg-js';
import sharp from 'sharp';
import {installed} from './installed.mjs';
import {icon} from './icon-recipes.mjs';

async function draw(job) {
  let image;
  if (job.svg) {
    const png = new Resvg(job.svg, {fitTo: {mode: 'width', value: job.renderWidth ?? job.width}, font: {loadSystemFonts: false, fontFiles: [installed('@expo-google-fonts/nunito/800ExtraBold/Nunito_800ExtraBold.ttf')]}}).render().asPng();
    image = sharp(png);
  } else if (job.icon) image = await icon(job.icon, job.width);
  else image = sharp(job.source);
  if (job.crop) image = sharp(await image.extract(job.crop).toBuffer()).resize(job.width);
  await image.webp({quality: job.quality ?? 82, alphaQuality: 95, effort: 5})
    .withExif({IFD0: {ImageDescription: job.mark}}).toFile(job.path);
}

parentPort.on('message', async job => {
  try { await draw(job); } catch (e) { throw Error(`${job.file}: ${e.message}`); }
  parentPort.postMessage('done');
});

// The worker thread that renders drawings to WebP files.
import {parentPort} from 'node:worker_threads';
import sharp from 'sharp';
import {sheet} from './figures/sheet.mjs';
import {film} from './film.mjs';
import {icon} from './icon-recipes.mjs';
import {raster} from './raster.mjs';

/**
 * The first field present decides the source, in the order film, svg, figure, icon, source. Only a
 * film fills timing; for a still it adds nothing to the WebP options.
 */
async function draw(job) {
  let image, timing = {};
  if (job.film) {
    const {image: moving, delay} = await film(job.film.map(svg => raster(svg, job.width * 1.3)), job.width, job.height);
    [image, timing] = [moving, {delay, loop: 0}];
  } else if (job.svg) image = sharp(raster(job.svg, job.renderWidth ?? job.width));
  else if (job.figure) image = await sheet(job.figure, job.path);
  else if (job.icon) image = await icon(job.icon, job.width);
  else image = sharp(job.source);
  // The crop box counts pixels of the image as rendered, so it depends on renderWidth. Only this
  // branch scales the result back to job.width.
  if (job.crop) image = sharp(await image.extract(job.crop).toBuffer()).resize(job.width);
  await image.webp({quality: job.quality ?? 82, alphaQuality: 95, effort: 5, ...timing})
    .withExif({IFD0: {ImageDescription: job.mark}}).toFile(job.path);
}

parentPort.on('message', async job => {
  // Adds the file's name to the error; done is posted only once the file is written.
  try { await draw(job); } catch (e) { throw Error(`${job.file}: ${e.message}`); }
  parentPort.postMessage('done');
});

// Draws the pieces of a figure, trims them and packs them into rows of one picture.
import {writeFileSync} from 'node:fs';
import sharp from 'sharp';
import {raster} from '../raster.mjs';

// The gap keeps neighbours apart when the engine draws from a sheet of a quarter the size.
const [WIDTH, GAP, RIM] = [1536, 8, 2];

async function trimmed(svg, box, scale) {
  const whole = raster(`<svg xmlns="http://www.w3.org/2000/svg" viewBox="${box.join(' ')}">${svg}</svg>`, Math.round(box[2] * scale));
  const {data, info} = await sharp(whole).trim({background: '#0000', threshold: 0}).png({compressionLevel: 0}).toBuffer({resolveWithObject: true});
  const [width, height] = [info.width + 2 * RIM, info.height + 2 * RIM];
  return {data, width, height, place: [box[0] - (info.trimOffsetLeft + RIM) / scale, box[1] - (info.trimOffsetTop + RIM) / scale, width / scale, height / scale]};
}

/** A rough pass finds the piece, so that an eyebrow is not drawn on a canvas the size of a person. */
const cut = async ({svg, scale}, box) => trimmed(svg, (await trimmed(svg, box, .1)).place.map(Math.round), scale);

/** Writes the skeleton's JSON beside the picture's path and returns the sheet. */
export async function sheet({pieces, box, floor, skeleton}, path) {
  const cuts = [];
  for (const piece of pieces) cuts.push(await cut(piece, box));

  let [x, y, bottom] = [GAP, GAP, 0];
  for (const one of cuts.toSorted((a, b) => b.height - a.height)) {
    if (x + one.width + GAP > WIDTH) [x, y] = [GAP, bottom];
    one.area = [x, y, one.width, one.height];
    x += one.width + GAP;
    bottom = Math.max(bottom, y + one.height + GAP);
  }

  // The frame stands on the floor, with the feet in its middle.
  const top = Math.min(...cuts.map(one => one.place[1])), reach = Math.max(...cuts.flatMap(({place: [left, , width]}) => [floor[0] - left, left + width - floor[0]]));
  const frame = [floor[0] - reach, top, 2 * reach, floor[1] - top], rounded = list => list.map(value => +value.toFixed(1));
  writeFileSync(path.replace(/webp$/, 'json'), JSON.stringify({frame: rounded(frame), pictures: cuts.map(({area, place}) => ({area, place: rounded(place)})), ...skeleton},
    (_, value) => typeof value === 'number' ? +value.toFixed(3) : value) + '\n');
  return sharp({create: {width: WIDTH, height: Math.ceil(bottom / 4) * 4, channels: 4, background: '#0000'}})
    .composite(cuts.map(({data, area: [left, top]}) => ({input: data, left: left + RIM, top: top + RIM})));
}

// Turns a recipe of icons.mjs into a picture.
import {readFileSync} from 'node:fs';
import {Resvg} from '@resvg/resvg-js';
import sharp from 'sharp';
import {installed} from './installed.mjs';

/**
 * The code becomes part of the file name, so it has to be spelled as in the asset folder, variant
 * suffix included: 2764-fe0f leads to 2764-fe0f.webp.
 */
const emoji = code => installed(`@lobehub/fluent-emoji-3d/assets/${code}.webp`);
const flags = JSON.parse(readFileSync(installed('@iconify-json/circle-flags/icons.json')));
/**
 * The viewBox is square, so fitting the width alone gives a PNG of size by size pixels. The body
 * has to be drawn in coordinates from 0 to box.
 */
const drawn = (body, box, size) => new Resvg(`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${box} ${box}">${body}</svg>`, {fitTo: {mode: 'width', value: size}}).render().asPng();
/**
 * Renders to finished pixels before the next treatment starts. Chained on one sharp object, a
 * second modulate would overwrite the settings of the first instead of adding to them. Compositing
 * needs such a buffer too.
 */
const small = async (recipe, size) => (await icon(recipe, size)).png().toBuffer();

/**
 * Each entry gets the recipe without its own prefix and gives back a sharp image, not a buffer, so
 * icon can return it as it is and small can encode it.
 */
const TREATMENTS = {
  // A name missing from the icons is looked up once more through its alias. A name found in
  // neither throws.
  flag: (name, size) => sharp(drawn((flags.icons[name] ?? flags.icons[flags.aliases[name].parent]).body, 512, size)),

  // desaturated, but still recognisable
  grey: async (recipe, size) => sharp(await small(recipe, size)).modulate({saturation: .06, brightness: 1.04}),

  // nearly white, to stay readable in a grey badge
  pale: async (recipe, size) => sharp(await small(recipe, size)).modulate({saturation: 0}).linear([.5, .5, .5, 1], [128, 128, 128, 0]),

  // a dark silhouette, for locked items
  shadow: async (recipe, size) => sharp(await small(recipe, size)).modulate({saturation: .2, brightness: .45}).tint('#6b4a78'),

  // the same icon in another hue
  async tint(recipe, size) {
    // The captured group keeps everything after the first colon in one piece: f4a6b8:1f5ff gives
    // f4a6b8 and 1f5ff, and a further treatment in the rest would survive.
    const [colour, rest] = recipe.split(/:(.*)/);
    return sharp(await small(rest, size)).modulate({brightness: 1.08}).tint('#' + colour);
  },

  // three copies, the front one larger: marks a reward rather than a price
  async pile(recipe, size) {
    // At size 100 the back copies are 56 wide and the front one 70. The back ones start at 0 and
    // 44 and overlap by 12; the front one starts at 15 across and 30 down, and ends on the lower
    // edge.
    const side = Math.round(size * .56), front = Math.round(size * .7);
    const [a, b] = [await small(recipe, side), await small(recipe, front)];
    return sharp({create: {width: size, height: size, channels: 4, background: '#0000'}}).composite([
      {input: a, left: 0, top: Math.round(size * .12)}, {input: a, left: size - side, top: Math.round(size * .12)},
      {input: b, left: Math.round((size - front) / 2), top: size - front},
    ]);
  },

  // a trophy: a golden seal around a picture
  async badge(recipe, size) {
    // Sixteen circles, 22.5 degrees apart. Their centres lie 106 from the middle, so with radius
    // 21 they reach 127 and just stay inside the box of 256.
    const rays = Array.from({length: 16}, (_, i) => `<circle cx="${128 + 106 * Math.cos(i * Math.PI / 8)}" cy="${128 + 106 * Math.sin(i * Math.PI / 8)}" r="21"/>`).join('');
    const seal = drawn(`<linearGradient id="g" x2=".6" y2="1"><stop stop-color="#ffe48f"/><stop offset="1" stop-color="#ee8f2e"/></linearGradient><linearGradient id="i" x2=".3" y2="1"><stop stop-color="#a37bf5"/><stop offset="1" stop-color="#6a3fc4"/></linearGradient><g fill="url(#g)">${rays}<circle cx="128" cy="128" r="110"/></g><circle cx="128" cy="128" r="92" fill="#fff3c4"/><circle cx="128" cy="128" r="84" fill="url(#i)"/>`, 256, size);
    // At size 100 the picture is 46 wide and starts at 27. Its corners are then about 32.5 from
    // the centre, just inside the inner disc, whose radius is 84 / 256 of the size, about 32.8.
    const inner = Math.round(size * .46), at = Math.round((size - inner) / 2);
    return sharp(seal).composite([{input: await small(recipe, inner), left: at, top: at}]);
  },
};

async function necklace(size) {
  const chain = drawn('<linearGradient id="g" x2="1" y2="1"><stop stop-color="#ffe08a"/><stop offset=".5" stop-color="#f2a93b"/><stop offset="1" stop-color="#d9752b"/></linearGradient><g fill="none" stroke-linecap="round"><path d="M40 26C30 120 74 172 128 178C182 172 226 120 216 26" stroke="url(#g)" stroke-width="17"/><path d="M40 26C30 120 74 172 128 178C182 172 226 120 216 26" stroke="#fff6cf" stroke-width="5" stroke-dasharray="3 15"/></g>', 256, size);
  const gem = await sharp(emoji('1f48e')).modulate({hue: 130}).resize(Math.round(size * .44)).png().toBuffer();
  // At size 100 the gem is 44 wide, so starting at 28 centres it on 50; it ends at 99, just above
  // the lower edge.
  return sharp(chain).composite([{input: gem, left: Math.round(size * .28), top: Math.round(size * .55)}]);
}

/**
 * Takes one treatment off the front and hands it the rest, which comes back here through small.
 * The innermost part is therefore drawn first: grey:badge:pale:2b50 pales the picture, puts it on
 * the coloured seal, then greys the whole.
 */
export async function icon(recipe, size) {
  if (recipe === 'necklace') return necklace(size);
  const [, treatment, rest] = recipe.match(/^([a-z]+):(.+)$/) ?? [];
  if (treatment) return TREATMENTS[treatment](rest, size);
  // The hue arrives as text and is turned into a number below; without a # it is undefined and the
  // colours stay as they are.
  const [code, hue] = recipe.split('#'), image = sharp(emoji(code)).resize(size, size);
  return hue ? image.modulate({hue: +hue}) : image;
}

/**
 * The name picks the folder: minus-bold reads bold/minus-bold.svg, house reads
 * fill/house-fill.svg. The space before d keeps the pattern from matching the end of another
 * attribute such as id. Only the first path is taken, and a file without one throws.
 */
export const outline = name => readFileSync(installed(`@phosphor-icons/core/assets/${name.endsWith('-bold') ? 'bold/' + name : 'fill/' + name + '-fill'}.svg`), 'utf8').match(/ d="([^"]+)"/)[1];

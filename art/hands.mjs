// Hands, and what they hold: flat emoji in the ink and skin of our people.
import {readFileSync} from 'node:fs';
import {installed} from './installed.mjs';
import {INK, WEIGHT, shade} from './ink.mjs';

const EMOJI = JSON.parse(readFileSync(installed('@iconify-json/fluent-emoji-flat/icons.json'))).icons;
export const PROPS = Object.keys(EMOJI);

/** An emoji with our ink around it, `size` wide, its middle at x, y. */
export function emoji(name, x, y, size, degrees = 0, weight = WEIGHT) {
  const body = EMOJI[name]?.body;
  if (!body) throw Error(`unknown prop "${name}"`);
  const scale = size / 32, ink = Math.round(weight * 2 / scale * 100) / 100;
  const edge = ink ? `<g stroke="${INK}" stroke-width="${ink}" stroke-linejoin="round">${body}</g>` : '';
  return `<g transform="translate(${x} ${y}) rotate(${degrees}) scale(${scale}) translate(-16 -16)">${edge}${body}</g>`;
}

// name: emoji, where the wrist is in its box of 32, which way the fingers point there (degrees, 0 = right), mirrored
const HANDS = {
  open: ['hand-with-fingers-splayed', [14.5, 27], -90], peace: ['victory-hand', [14.5, 27], -90], thumb: ['thumbs-up', [10, 27], -90],
  fist: ['thumbs-up', [9, 24], -90], point: ['index-pointing-up', [14.5, 27], -90], crossed: ['crossed-fingers', [15, 27], -90], call: ['call-me-hand', [9, 25], -60],
  flat: ['rightwards-hand', [6, 16], 0], back: ['raised-back-of-hand', [16, 27], -90], grip: ['raised-fist', [16, 27], -90],
};

/** Ink, fill and lines of a hand apart, so that an arm can be joined to it without a seam. */
export function hand(kind, [x, y], degrees, skin, size, mirrored) {
  const [name, [wx, wy], pointing, flipped] = HANDS[kind], body = EMOJI[name].body, scale = size / 32;
  const place = `translate(${x.toFixed(1)} ${y.toFixed(1)}) rotate(${(degrees - (mirrored ? -1 : 1) * pointing - (mirrored ? 180 : 0)).toFixed(1)}) scale(${mirrored ? -scale : scale} ${scale}) translate(${-wx} ${-wy})`;
  const coloured = body.replace(/#ffc83d/gi, skin).replace(/#d67d00/gi, shade(skin, -.3)).replace(/#f59f00|#e19747/gi, shade(skin, -.12));
  return {
    ink: `<g transform="${place}" stroke="${INK}" stroke-width="${WEIGHT * 2 / scale}" stroke-linejoin="round">${body.replace(/fill="#[^"]+"/g, `fill="${INK}"`).replace(/ stroke="#[^"]+"/g, '')}</g>`,
    fill: `<g transform="${place}">${coloured}</g>`,
  };
}

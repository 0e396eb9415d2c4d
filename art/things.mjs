// Flat emoji, for props in places and for things that held.mjs does not draw.
import {readFileSync} from 'node:fs';
import {installed} from './installed.mjs';
import {INK, WEIGHT} from './ink.mjs';

const EMOJI = JSON.parse(readFileSync(installed('@iconify-json/fluent-emoji-flat/icons.json'))).icons;

export const PROPS = Object.keys(EMOJI);

/** An outlined emoji, `size` wide and centred on x, y. */
export function emoji(name, x, y, size, degrees = 0, weight = WEIGHT) {
  const body = EMOJI[name]?.body;
  if (!body) throw Error(`unknown prop "${name}"`);
  const scale = size / 32, ink = Math.round(weight * 2 / scale * 100) / 100;
  const edge = ink ? `<g stroke="${INK}" stroke-width="${ink}" stroke-linejoin="round">${body}</g>` : '';
  return `<g transform="translate(${x} ${y}) rotate(${degrees}) scale(${scale}) translate(-16 -16)">${edge}${body}</g>`;
}


// What people hold and what stands about: flat emoji in the ink of our people.
import {readFileSync} from 'node:fs';
import {installed} from './installed.mjs';
import {INK, WEIGHT} from './ink.mjs';

const EMOJI = JSON.parse(readFileSync(installed('@iconify-json/fluent-emoji-flat/icons.json'))).icons;

// What the set lacks, or shows from above; in its box of 32.
const OURS = {
  mug: '<path d="M23 11h2a6 6 0 0 1 0 12h-2v-3h2a3 3 0 0 0 0-6h-2z" fill="#e9dfd6"/><path d="M6 8h18v15a5 5 0 0 1-5 5h-8a5 5 0 0 1-5-5z" fill="#fff8f0"/><path d="M6 15h18v4H6z" fill="#e2476b"/><ellipse cx="15" cy="8" rx="9" ry="2.6" fill="#e9dfd6"/><ellipse cx="15" cy="8.3" rx="7.4" ry="1.7" fill="#6b3f2a"/>',
  'glass-of-water': '<path d="M8 4h16l-2 25H10z" fill="#e6f6fb"/><path d="M9.5 11h13l-1.5 16H11z" fill="#9fd8ee"/><path d="M11.5 6h1.5l1 19h-1.3z" fill="#fff"/>',
  'red-brick': '<path d="M2 14l6-5h22v10l-6 5H2z" fill="#c9603f"/><path d="M2 14l6-5h22l-6 5z" fill="#e5896a"/><path d="M24 14l6-5v10l-6 5z" fill="#a0452e"/><path d="M8.5 12.6l2.6-2.2h12.5l-2.6 2.2z" fill="#b5553a"/>',
  gavel: '<g transform="rotate(28 16 16)"><rect x="14.6" y="8" width="2.8" height="23" rx="1.4" fill="#c98a4f"/><rect x="8" y="3" width="16" height="8" rx="2" fill="#8a5230"/><path d="M11 3h1.6v8H11zM19.4 3H21v8h-1.6z" fill="#f2c75c"/></g>',
  'electric-guitar': '<g transform="rotate(62 16 16) translate(0 -3)"><path d="M14.6 17.4c-1.4 0-1.4-3.8-2.6-3.6-1.6.4-1.2 4.2-.6 6 .5 1.7-1.6 2.8-1.6 5.6 0 3 2.8 4 6.2 4s6.2-1 6.2-4c0-2.6-2-3.4-1.6-5 .4-1.6.8-4.4-.6-4.8-1.2-.2-1.2 2.4-2.6 2.4z" fill="#d42a48"/><path d="M14 18.6h4c2 0 1 2.4 2 4.6.8 2-.6 2.6-2 1.8h-4.4c-.8-2 .4-4 .4-6.4z" fill="#fff6ea"/><path d="M15.1 2h1.8v17h-1.8z" fill="#6b4130"/><rect x="14.5" y="-1.6" width="3" height="4.4" rx="1" fill="#e3a55c"/><path d="M14.6 20h2.8v.9h-2.8zM14.6 22.2h2.8v.9h-2.8zM14.4 25.2h3.2v1.1h-3.2z" fill="#3d4257"/><path d="M15.4 0h.12v25.5h-.12zM15.94 0h.12v25.5h-.12zM16.48 0h.12v25.5h-.12z" fill="#fff3dc"/></g>',
};
export const PROPS = Object.keys({...EMOJI, ...OURS});

/** An emoji with our ink around it, `size` wide, its middle at x, y. */
export function emoji(name, x, y, size, degrees = 0, weight = WEIGHT) {
  const body = OURS[name] ?? EMOJI[name]?.body;
  if (!body) throw Error(`unknown prop "${name}"`);
  const scale = size / 32, ink = Math.round(weight * 2 / scale * 100) / 100;
  const edge = ink ? `<g stroke="${INK}" stroke-width="${ink}" stroke-linejoin="round">${body}</g>` : '';
  return `<g transform="translate(${x} ${y}) rotate(${degrees}) scale(${scale}) translate(-16 -16)">${edge}${body}</g>`;
}


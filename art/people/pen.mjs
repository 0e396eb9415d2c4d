// Lines and shapes from lists of points. Points, unlike path data, can be bent and turned before they are drawn.
import {INK, between, edges, mixed} from '../ink.mjs';

/** The outline of people and of what they hold, in millimetres. */
export const LINE = 3.4;

/** Points from text: "0 0, 10 20!, 30 5". The curve has a corner where a point ends in "!". */
export const points = text => typeof text !== 'string' ? text : text.split(',').map(pair => [...pair.replace('!', '').trim().split(/\s+/).map(Number), pair.includes('!')]);
export const corner = ([x, y]) => [x, y, true];
export const mirrored = list => points(list).map(([x, y, sharp]) => [-x, y, sharp]);
/** A symmetrical line from its right half, which starts in the middle. */
export const symmetric = half => [...mirrored(half).slice(1).reverse(), ...points(half)];
export const moved = (list, map) => points(list).map(p => [...map(p).slice(0, 2), p[2]]);

export const plus = (a, b) => [a[0] + b[0], a[1] + b[1]];
export const distance = (a, b) => Math.hypot(a[0] - b[0], a[1] - b[1]);
export const radians = degrees => degrees * Math.PI / 180;
export const rotated = ([x, y], degrees) => [x * Math.cos(radians(degrees)) - y * Math.sin(radians(degrees)), x * Math.sin(radians(degrees)) + y * Math.cos(radians(degrees))];
export const clamp = (value, low = 0, high = 1) => Math.max(low, Math.min(high, value));
export const ease = (from, to, value) => { const t = clamp((value - from) / (to - from)); return t * t * (3 - 2 * t); };
export const range = (n, make) => Array.from({length: n}, (_, i) => make(i));

/** Interpolates in a table whose rows are sorted by their first column. */
export function lookUp(rows, key, column = 1) {
  const next = rows.findIndex(row => row[0] >= key);
  if (next <= 0) return rows.at(next)[column];
  const [a, b] = [rows[next - 1], rows[next]];
  return a[column] + (b[column] - a[column]) * (key - a[0]) / (b[0] - a[0]);
}

/** A smooth curve through points, as `steps` short lines for each span. */
export function spline(list, closed = false, steps = 8) {
  const all = points(list), n = all.length, at = i => closed ? all[(i + n) % n] : all[clamp(i, 0, n - 1)], line = [];
  const handle = (i, length) => {
    const [a, b] = [at(i - 1), at(i + 1)], span = distance(a, b) || 1;
    return at(i)[2] ? [0, 0] : [(b[0] - a[0]) / span * length, (b[1] - a[1]) / span * length];
  };
  for (let i = 0; i < (closed ? n : n - 1); i++) {
    const [a, d] = [at(i), at(i + 1)], reach = distance(a, d) * .35, b = plus(a, handle(i, reach)), c = plus(d, handle(i + 1, -reach));
    for (let s = 0; s < steps; s++) {
      const t = s / steps, u = 1 - t;
      line.push([0, 1].map(k => u ** 3 * a[k] + 3 * u * u * t * b[k] + 3 * u * t * t * c[k] + t ** 3 * d[k]));
    }
  }
  return closed ? line : [...line, all.at(-1).slice(0, 2)];
}
export const loop = list => spline(list, true);
export const ring = ([x, y], rx, ry = rx, n = 28) => range(n, i => [x + rx * Math.cos(i / n * 2 * Math.PI), y + ry * Math.sin(i / n * 2 * Math.PI)]);

/** The convex hull: how cloth stretches over limbs. */
export function hull(list) {
  const sorted = list.toSorted((a, b) => a[0] - b[0] || a[1] - b[1]);
  const half = some => some.reduce((chain, p) => {
    while (chain.length > 1 && (chain.at(-1)[0] - chain.at(-2)[0]) * (p[1] - chain.at(-2)[1]) <= (chain.at(-1)[1] - chain.at(-2)[1]) * (p[0] - chain.at(-2)[0])) chain.pop();
    return [...chain, p];
  }, []).slice(0, -1);
  return [...half(sorted), ...half(sorted.toReversed())];
}

const short = value => Math.round(value * 10) / 10;
export const data = line => 'M' + line.map(p => short(p[0]) + ' ' + short(p[1])).join('L');
export const fill = (line, colour, opacity = 1) => line.length ? `<path d="${data(line)}Z" fill="${colour}"${opacity < 1 ? ` fill-opacity="${opacity}"` : ''}/>` : '';
export const wire = (line, colour, width, opacity = 1) => `<path d="${data(line)}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"${opacity < 1 ? ` stroke-opacity="${opacity}"` : ''}/>`;
/** An outline colour: the fill colour, darkened almost to black. */
export const inkOf = colour => mixed(colour, INK, .82);
export const shape = (line, colour, width = LINE * .8, ink = colour.startsWith('#') ? inkOf(colour) : INK) => `<path d="${data(line)}Z" fill="${colour}" stroke="${ink}" stroke-width="${width}" stroke-linejoin="round"/>`;
/** Ink under shapes that are filled afterwards: they share one outline. */
export const under = (lines, ink, width = LINE) => lines.map(line => shape(line, ink, width * 2, ink)).join('');
export const dot = ([x, y], rx, colour, opacity = 1, ry = rx) => `<ellipse cx="${short(x)}" cy="${short(y)}" rx="${short(rx)}" ry="${short(ry)}" fill="${colour}"${opacity < 1 ? ` fill-opacity="${opacity}"` : ''}/>`;

/** A band along a line that is `width(t)` wide. */
export const ribbon = (line, width) => { const [left, right] = edges(line, t => width(t) / 2); return [...left, ...right.reverse()]; };
/** A pen stroke: thin at both ends. */
export const pen = (line, width, colour = INK, opacity = 1) => line.length < 2 ? '' : fill(ribbon(line, t => width * (.08 + .92 * Math.sin(Math.PI * t) ** .7)), colour, opacity);
export const blend = (a, b, share) => a.map((p, i) => between(p, b[i], typeof share === 'function' ? share(i / (a.length - 1)) : share));
export const stretch = (line, from, to) => line.slice(Math.round(clamp(from) * (line.length - 1)), Math.round(clamp(to) * (line.length - 1)) + 1);

let count = 0;
/** An id starts with a letter that is no hex digit: "#c58261" would also be a colour. */
export const newId = () => 'p' + ++count;
/** Without the running numbers of its clips and gradients, to compare it with another drawing. */
export const unnumbered = svg => svg.replace(/\bp\d+\b/g, '');
/** Clips to some outlines, and also to `others` if given. Clips are not nested: the renderer aborts on that in close shots. */
export function within(lines, svg, others) {
  const clip = (id, some, more = '') => `<clipPath id="${id}"${more}>${some.map(line => `<path d="${data(line)}Z"/>`).join('')}</clipPath>`, [id, second] = [newId(), newId()];
  return svg && (others ? clip(second, others) + clip(id, lines, ` clip-path="url(#${second})"`) : clip(id, lines)) + `<g clip-path="url(#${id})">${svg}</g>`;
}
/** A spot of colour that fades towards its edge. */
export const haze = (at, rx, ry, colour, opacity) => {
  const id = newId();
  return `<radialGradient id="${id}"><stop offset=".15" stop-color="${colour}" stop-opacity="${opacity}"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></radialGradient>${dot(at, rx, `url(#${id})`, 1, ry)}`;
};
export const placed = ([x, y], svg, degrees = 0, scale = 1, flip = 1) => svg && `<g transform="translate(${short(x)} ${short(y)}) rotate(${short(degrees)}) scale(${scale * flip} ${scale})">${svg}</g>`;

/** Translucent shadow colours for skin and cloth. Black would turn them grey. */
export const SKIN_SHADOW = '#8f2c34', CLOTH_SHADOW = '#2e1446';

export function known(set, word, kind) {
  if (!Object.hasOwn(set, word)) throw Error(`unknown ${kind} "${word}"`);
  return set[word];
}

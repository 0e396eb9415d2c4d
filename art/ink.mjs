// The outline style and the colours that all people share.
export const INK = '#2b1624';
export const WEIGHT = 12;
/** A translucent shadow colour for skin and cloth. Black would turn them grey. */
export const SHADOW = '#8a2a3c';

const round = value => Math.round(value * 10) / 10;
export const between = (a, b, t) => [a[0] + (b[0] - a[0]) * t, a[1] + (b[1] - a[1]) * t];
export const outline = points => 'M' + points.map(p => round(p[0]) + ' ' + round(p[1])).join('L') + 'Z';
export const disc = ([x, y], r) => `M${round(x - r)} ${round(y)}a${round(r)} ${round(r)} 0 1 0 ${round(2 * r)} 0a${round(r)} ${round(r)} 0 1 0 ${round(-2 * r)} 0Z`;

/** A Catmull-Rom spline through the points, as a polyline. */
export function curve(points, steps = 12) {
  const line = [];
  for (let i = 0; i < points.length - 1; i++) {
    const [a, b, c, d] = [points[i - 1] ?? points[i], points[i], points[i + 1], points[i + 2] ?? points[i + 1]];
    for (let s = 0; s < steps; s++) {
      const t = s / steps, at = k => .5 * (2 * b[k] + (c[k] - a[k]) * t + (2 * a[k] - 5 * b[k] + 4 * c[k] - d[k]) * t ** 2 + (3 * b[k] - a[k] - 3 * c[k] + d[k]) * t ** 3);
      line.push([at(0), at(1)]);
    }
  }
  return [...line, points.at(-1)];
}

/** Both edges of a line that is `half(t)` wide to each side. */
export function edges(line, half) {
  const left = [], right = [];
  line.forEach((p, i) => {
    const a = line[Math.max(0, i - 1)], b = line[Math.min(line.length - 1, i + 1)];
    const [dx, dy] = [b[0] - a[0], b[1] - a[1]], length = Math.hypot(dx, dy) || 1, width = half(i / (line.length - 1));
    left.push([p[0] + dy / length * width, p[1] - dx / length * width]);
    right.push([p[0] - dy / length * width, p[1] + dx / length * width]);
  });
  return [left, right];
}

/** A stroke that thins out at its ends, like the lines of the faces. */
export function stroke(points, width = WEIGHT, colour = INK) {
  const [left, right] = edges(curve(points), t => width / 2 * (.25 + .75 * Math.min(1, Math.sin(Math.PI * t) * 1.9)));
  return `<path d="${outline([...left, ...right.reverse()])}" fill="${colour}"/>`;
}

/** An outline drawn under shapes. Filled afterwards, they share one outline and show no seam where they meet. */
export const inked = (shapes, width = WEIGHT) => `<g fill="${INK}" stroke="${INK}" stroke-width="${width * 2}" stroke-linejoin="round">${shapes.map(d => `<path d="${d}"/>`).join('')}</g>`;
export const filled = (shapes, colour) => `<g fill="${colour}" stroke="${colour}" stroke-width="1.5">${shapes.map(d => `<path d="${d}"/>`).join('')}</g>`;

/** Towards white with a positive amount, towards black with a negative one. */
export const shade = (colour, amount) => '#' + [1, 3, 5].map(i => {
  const value = parseInt(colour.slice(i, i + 2), 16);
  return Math.max(0, Math.min(255, Math.round(amount < 0 ? value * (1 + amount) : value + (255 - value) * amount))).toString(16).padStart(2, '0');
}).join('');
export const mixed = (a, b, t) => '#' + [1, 3, 5].map(i => Math.round(parseInt(a.slice(i, i + 2), 16) * (1 - t) + parseInt(b.slice(i, i + 2), 16) * t).toString(16).padStart(2, '0')).join('');

export const gradient = (id, from, to, y1 = 200, y2 = 1900) =>
  `<linearGradient id="${id}" gradientUnits="userSpaceOnUse" x1="300" y1="${y1}" x2="560" y2="${y2}"><stop offset="0" stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>`;

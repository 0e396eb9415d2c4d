// A straight piece of an arm or a leg, round at both ends so that it can turn in its joints.
import {between} from '../ink.mjs';
import {LINE, blend, distance, ease, fill, lookUp, range, ring, spline} from './pen.mjs';

/** radii: evenly spaced from a to b. */
export function limb(a, b, radii) {
  const table = spline(radii.map((r, i) => [i * 100, r])).map(([at, r]) => [at / 100 / (radii.length - 1), r]), length = distance(a, b) || 1;
  const normal = [(b[1] - a[1]) / length, (a[0] - b[0]) / length], radius = t => lookUp(table, t);
  /** side: 1 is the right edge of a limb that hangs down; extra: added to the radius. */
  const at = (t, side, extra = 0) => between(a, b, t).map((v, k) => v + normal[k] * side * (radius(t) + extra));
  const edge = (side, from = 0, to = 1, extra = () => 0) => range(19, i => { const t = from + (to - from) * i / 18; return at(t, side, extra(t)); });
  const band = (from, to, extra = 0) => [...edge(-1, from, to, () => extra), ...edge(1, from, to, () => extra).reverse()];
  return {
    at, edge, band, radius,
    /** Outlines that cover it between two points; an end of the limb is round. */
    shapes: (from = 0, to = 1, extra = 0) => [band(from, to, extra), ...from <= 0 ? [ring(a, radius(0) + extra)] : [], ...to >= 1 ? [ring(b, radius(1) + extra)] : []],
    /** The line along one edge, beginning thinly at `start`, as a pen would draw it. */
    ink: (side, colour, {start = -1, from = 0, to = 1, extra = 0} = {}) => to <= Math.max(from, start) ? '' :
      fill([...edge(side, Math.max(from, start), to, t => extra + LINE * ease(start, start + .14, t)), ...edge(side, Math.max(from, start), to, () => extra - 1).reverse()], colour),
    /** The shadow side, for a light from the upper left (-1) or upper right (1). */
    shadow(light, colour, opacity, from = 0, to = 1, extra = 0) {
      const side = normal[0] * light - normal[1] * .7 > 0 ? -1 : 1, [dark, lit] = [side, -side].map(s => edge(s, from, to, () => extra));
      return fill([...dark, ...blend(dark, lit, t => .34 * ease(-.02, from ? .02 : .22, t) * (to < 1 ? 1 : ease(1.04, .84, t))).reverse()], colour, opacity);
    },
  };
}

// Hands, in millimetres. Each is drawn with its wrist at 0, 0, the fingers upwards and the thumb to the right.
import {mixed} from '../ink.mjs';
import {madeUp} from './features.mjs';
import {LINE, SKIN_SHADOW, dot, fill, inkOf, loop, pen, placed, plus, ribbon, ring, rotated, spline, stretch, under, wire} from './pen.mjs';

const PALM = '0 12, -19 2, -29 -40, -32 -80, -10 -91, 14 -92, 32 -84, 32 -40, 20 2';
const SLIM = '0 12, -19 2, -25 -40, -26 -80, -6 -92, 16 -90, 26 -74, 29 -36, 20 2';
const CURLED = ['-24 -80, -22 -64, -18 -48', '-8 -88, -7 -68, -4 -46', '8 -90, 8 -70, 9 -48'];
const THUMB_ACROSS = '22 -20, 30 -46, 6 -62';

// Fingers run from the knuckle to the tip, the little one first. They grow out of the palm or lie `over` it.
// holds: where a thing is held; its thumb is then behind the thing. nails: we see the back of the hand.
const HANDS = {
  open: {palm: PALM, fingers: ['-24 -72, -36 -104, -44 -130', '-9 -80, -16 -122, -20 -158', '8 -82, 8 -128, 7 -168', '24 -78, 31 -120, 35 -156'], thumb: '14 -18, 44 -48, 62 -84', lines: ['18 -56, 4 -38, 2 -14']},
  loose: {palm: SLIM, fingers: ['-18 -74, -20 -108, -10 -134', '-7 -80, -7 -122, 6 -152', '5 -82, 7 -126, 21 -158', '17 -76, 23 -118, 34 -148'], thumb: '14 -20, 36 -56, 44 -98', nails: true},
  flat: {palm: PALM, fingers: ['-24 -72, -32 -106, -35 -134', '-9 -80, -11 -122, -10 -158', '7 -82, 7 -126, 7 -166', '23 -78, 27 -120, 30 -154'], thumb: '14 -18, 40 -52, 50 -92', nails: true},
  pocketed: {palm: SLIM},
  frets: {palm: SLIM, fingers: ['-19 -70, -27 -92, -24 -112', '-7 -76, -10 -102, -6 -126', '6 -78, 8 -106, 11 -130', '18 -72, 27 -98, 29 -122'], nails: true},
  peace: {palm: PALM, fingers: ['7 -82, 0 -128, -6 -168', '24 -78, 36 -120, 45 -158'], over: [...CURLED.slice(0, 2), THUMB_ACROSS]},
  point: {palm: PALM, fingers: ['24 -78, 26 -122, 27 -160'], over: [...CURLED, THUMB_ACROSS]},
  thumb: {palm: PALM, thumb: '16 -34, 50 -54, 90 -54', over: [...CURLED, '24 -86, 24 -70, 22 -54']},
  fist: {palm: PALM, fingers: ['-23 -70, -25 -94, -22 -104', '-8 -76, -9 -102, -6 -113', '8 -78, 8 -104, 10 -116', '23 -74, 25 -98, 26 -110'], thumb: '16 -20, 38 -52, 38 -86', holds: [0, -92]},
  grip: {palm: SLIM, fingers: ['-19 -70, -27 -98, -25 -120', '-7 -76, -9 -110, -6 -136', '6 -78, 8 -114, 11 -141', '18 -72, 27 -106, 29 -134'], thumb: '14 -20, 40 -52, 48 -92', holds: [6, -120], nails: true},
  tray: {palm: '0 12, -19 2, -21 -44, -16 -86, 2 -92, 14 -72, 22 -34, 19 2', fingers: ['4 -76, 10 -116, 22 -142', '-2 -78, 0 -124, 13 -156', '-8 -78, -10 -124, 1 -162'], thumb: '8 -20, 28 -50, 34 -88', holds: [12, -92]},
};

/** degrees: where the fingers point, 0 to the right; thumbSide: 1 as drawn, -1 for the mirror image; thing(at): what it holds. */
export function hand(kind, wrist, degrees, who, scale, thumbSide, thing) {
  const {palm, fingers = [], thumb, over = [], lines = [], holds = [0, -90], nails} = HANDS[kind], ink = inkOf(who.skin), crease = mixed(who.skin, ink, .62);
  const digit = (path, root, bent) => { const line = spline(path); return {line, root, shapes: [...bent ? [ring(line[0], root / 2)] : [], ribbon(line, t => root + (12.5 - root) * t ** .8), ring(line.at(-1), 6.25, 6.25, 12)]}; };
  const draw = ({line, shapes}, painted) => under(shapes, crease, 1.3) + shapes.map(s => fill(s, who.skin)).join('') + (painted ? wire(stretch(line, .9, .97), madeUp(who) ? mixed(who.lips, who.skin, .25) : mixed(who.skin, '#ffffff', .25), 7) : '');
  const long = fingers.map(path => digit(path, 17)), lying = over.map(path => digit(path, 16, path !== THUMB_ACROSS)), big = thumb ? [digit(thumb, 29)] : [], body = loop(palm);
  const put = svg => placed(wrist, svg, degrees + 90, scale, thumbSide), outline = some => under(some.flatMap(d => d.shapes), ink, LINE * .75);
  // The outline leaves the wrist open, where the forearm comes in.
  const rim = wire(stretch(body, 1 / 9, 8 / 9), ink, LINE * 1.5), thumbOnly = big.map(d => draw(d)).join('');
  const rest = long.map(d => draw(d, nails)).join('') + fill(body, who.skin) + dot([0, 4], 19, who.skin) + pen(spline('-20 -4, -24 -40, -24 -76'), 10, SKIN_SHADOW, .13) + lying.map(d => draw(d)).join('') + (over.includes(THUMB_ACROSS) ? dot([20, -18], 10, who.skin) : '') + lines.map(path => pen(spline(path), 1.6, crease)).join('');
  if (!thing) return put(rim + outline([...big, ...long, ...lying]) + thumbOnly + rest);
  return put(outline(big) + thumbOnly) + thing(plus(wrist, rotated([holds[0] * scale * thumbSide, holds[1] * scale], degrees + 90))) + put(rim + outline([...long, ...lying]) + rest);
}

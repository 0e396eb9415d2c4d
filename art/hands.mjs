// Hands. Each is drawn with its wrist at 0, 0, the fingers upwards and the thumb to the right; an arm turns it as it needs it.
import {INK, curve, outline, stroke} from './ink.mjs';

const FINGER = 29, THUMB = 33, EDGE = 11, CREASE = 5;

const PALM = [[0, 14], [-30, 0], [-46, -50], [-52, -104], [-20, -122], [22, -124], [50, -108], [50, -52], [30, 0], [0, 14]];
const FIST = [[0, 14], [-30, 0], [-50, -50], [-52, -100], [-20, -114], [22, -116], [50, -102], [54, -50], [30, 0], [0, 14]];
const SIDEWAYS = [[0, 14], [-29, 0], [-34, -60], [-28, -112], [4, -120], [22, -96], [36, -48], [29, 0], [0, 14]];
const CURLED = [[[-39, -108], [-34, -70]], [[-12, -120], [-9, -72]], [[15, -124], [15, -78]]];
const THUMB_ACROSS = [[38, -34], [40, -66], [8, -80]];

// Fingers are lines from the knuckle to the tip, the little one first. They grow out of the palm or lie `over` it.
// holds: where a thing is held; beneath: it stands on the hand instead of lying in it
const HANDS = {
  open: {palm: PALM, fingers: [[[-38, -96], [-70, -168]], [[-14, -108], [-30, -202]], [[12, -110], [14, -216]], [[36, -102], [56, -198]]], thumb: [[24, -30], [66, -66], [92, -104]], lines: [[[22, -78], [4, -54], [2, -26]]]},
  peace: {palm: FIST, fingers: [[[10, -104], [-10, -218]], [[36, -100], [64, -208]]], over: [...CURLED.slice(0, 2), THUMB_ACROSS]},
  point: {palm: FIST, fingers: [[[38, -100], [44, -218]]], over: [...CURLED, THUMB_ACROSS]},
  thumb: {palm: FIST, thumb: [[10, -70], [22, -130], [12, -184]], over: [[[14, -18], [50, -20]], [[10, -46], [60, -48]], [[8, -74], [64, -76]], [[14, -102], [62, -104]]]},
  loose: {palm: PALM, fingers: [[[-38, -96], [-40, -142], [-30, -172]], [[-14, -106], [-14, -162], [-2, -198]], [[11, -108], [13, -168], [25, -206]], [[36, -100], [41, -154], [51, -188]]], thumb: [[24, -30], [58, -70], [72, -114]]},
  grip: {palm: FIST, fingers: [[[-38, -90], [-46, -134], [-42, -160]], [[-14, -100], [-17, -152], [-12, -184]], [[11, -102], [12, -158], [17, -192]], [[36, -96], [42, -148], [46, -178]]], thumb: [[26, -34], [66, -62], [92, -100]], holds: [36, -196]},
  tray: {palm: SIDEWAYS, fingers: [[[4, -100], [14, -156], [42, -190]], [[-14, -100], [-10, -166], [16, -212]]], thumb: [[14, -36], [48, -66], [60, -106]], holds: [14, -122], beneath: true},
};

const line = (points, colour, width) => `<path d="${outline(curve(points, 5)).slice(0, -1)}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;

/**
 * Ink and fill of a hand apart, so that an arm can be joined to it without a seam.
 * degrees: where the fingers point, 0 to the right; thumbSide: 1 as drawn, -1 for the mirror image
 */
export function hand(kind, [x, y], degrees, skin, scale, thumbSide) {
  const {palm, fingers = [], thumb, over = [], lines = [], holds = [0, 0], beneath} = HANDS[kind];
  const placed = svg => `<g transform="translate(${x.toFixed(1)} ${y.toFixed(1)}) rotate(${(degrees + 90).toFixed(1)}) scale(${scale * thumbSide} ${scale})">${svg}</g>`;
  const digits = [...thumb ? [[thumb, THUMB]] : [], ...fingers.map(finger => [finger, FINGER])], lying = over.map(finger => [finger, FINGER - 3]);
  const apart = some => some.map(([points, width]) => line(points, INK, width + CREASE * 2) + line(points, skin, width)).join('');
  const shape = outline(curve(palm, 5));

  const turn = (degrees + 90) * Math.PI / 180, [hx, hy] = [holds[0] * scale * thumbSide, holds[1] * scale];
  return {
    ink: placed(`<path d="${shape}" fill="${INK}" stroke="${INK}" stroke-width="${EDGE * 2}"/>` + [...digits, ...lying].map(([points, width]) => line(points, INK, width + EDGE * 2)).join('')),
    fill: placed(`${apart(digits)}<path d="${shape}" fill="${skin}"/>${apart(lying)}${lines.map(points => stroke(points, CREASE)).join('')}`),
    /** The middle of a thing of this size in the hand. */
    middleOf: size => [x + hx * Math.cos(turn) - hy * Math.sin(turn), y + hx * Math.sin(turn) + hy * Math.cos(turn) - size * (beneath ? .44 : .2)].map(Math.round),
  };
}

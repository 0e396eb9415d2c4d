// Torso and arms, in the units of the heads: a head is about 480 wide, the chin lies at about y=800.
import {INK, WEIGHT, between, curve, disc, edges, filled, inked, outline, stroke} from './ink.mjs';
import {hand} from './hands.mjs';
import {emoji} from './things.mjs';

// Left and right as we see them: the edge of the neck from the ear to the slope of the shoulder, the side from
// the armpit down, the joint of the arm. Shoulders are the arms' own roundness.
// folds: where cloth creases over such a body
export const BUILDS = {
  f: {
    necks: [[[366, 690], [372, 790], [362, 846], [322, 882], [262, 910]], [[572, 760], [572, 830], [596, 866], [660, 898]]],
    sides: [[[196, 1165], [200, 1250], [214, 1330], [244, 1430], [262, 1520], [244, 1640], [206, 1770], [184, 1900], [180, 2000]], [[740, 1150], [744, 1240], [728, 1320], [696, 1420], [678, 1516], [696, 1640], [734, 1770], [758, 1900], [764, 2000]]],
    joints: [[178, 1022], [758, 1010]], arm: 66, reach: 1, hand: 1,
    folds: [[[276, 1376], [330, 1404], [396, 1402]], [[690, 1350], [648, 1392], [590, 1400]], [[268, 1580], [330, 1604], [390, 1596]]],
  },
  m: {
    necks: [[[350, 700], [354, 780], [344, 834], [302, 870], [238, 900]], [[592, 770], [596, 832], [622, 864], [684, 892]]],
    sides: [[[160, 1190], [172, 1300], [186, 1420], [204, 1560], [202, 1700], [192, 1850], [190, 2000]], [[776, 1180], [766, 1300], [754, 1420], [736, 1560], [740, 1700], [750, 1850], [752, 2000]]],
    joints: [[142, 1030], [796, 1018]], arm: 82, reach: 1.08, hand: 1.16,
    folds: [[[226, 1290], [256, 1380], [300, 1450]], [[716, 1420], [690, 1500], [640, 1560]], [[240, 1680], [310, 1712], [390, 1712]]],
  },
};

// Where elbow and wrist are, measured from the joint of the left arm; the right one is its mirror image.
// turn: how the wrist is bent; backwards: we see the back of the hand; behind: the forearm is behind the body; late: it lies over the head
// holds: the hand takes the prop; thingAt: where a large one lies instead
export const ARMS = {
  down: {elbow: [-58, 350], wrist: [-44, 680], hand: 'loose', backwards: true},
  hip: {elbow: [-158, 296], wrist: [-16, 520], hand: 'loose', backwards: true, turn: -6},
  back: {elbow: [-74, 330], wrist: [110, 600], behind: true},
  wave: {elbow: [-96, 330], wrist: [-134, 30], hand: 'open', turn: -4},
  peace: {elbow: [-96, 330], wrist: [-112, 30], hand: 'peace', turn: 6},
  thumb: {elbow: [-80, 350], wrist: [70, 190], hand: 'thumb', turn: -36},
  point: {elbow: [-96, 330], wrist: [-112, 30], hand: 'point', turn: 6},
  hold: {elbow: [-80, 350], wrist: [96, 216], hand: 'grip', turn: 22, backwards: true, holds: true},
  show: {elbow: [-70, 360], wrist: [60, 150], hand: 'tray', turn: 52, backwards: true, holds: true},
  cheek: {elbow: [10, 330], wrist: [130, -70], hand: 'loose', turn: -4, late: true},
  strum: {elbow: [-110, 300], wrist: [110, 400], hand: 'loose', turn: 6, backwards: true, holds: true, thingAt: [400, 250]},
  heart: {elbow: [-60, 360], wrist: [170, 230], hand: 'loose', turn: -10, backwards: true},
  hair: {elbow: [-120, -270], wrist: [220, -370], behind: true},
  selfie: {elbow: [-190, 200], wrist: [-560, 420], swell: 1.9},
};

// An arm is measured from 0 at the shoulder over .5 at the elbow to 1 at the wrist.
const ELBOW = .5, ARMPIT = .17;
const THICKNESS = curve([[0, 1], [.12, .99], [.3, .88], [.5, .73], [.64, .74], [.84, .57], [1, .47]]);
const thickness = t => {
  const i = Math.max(1, THICKNESS.findIndex(([at]) => at >= Math.min(1, t))), [[t0, a], [t1, b]] = [THICKNESS[i - 1], THICKNESS[i]];
  return a + (b - a) * (t - t0) / (t1 - t0);
};

/** The edge of the neck and the slope of the shoulder, which runs into the round of the arm without a bend. */
export function slope(build, side, sleeve) {
  const neck = build.necks[side], [px, py] = neck.at(-1), [cx, cy] = build.joints[side], r = build.arm + sleeve;
  const towards = Math.atan2(py - cy, px - cx), turn = Math.acos(r / Math.hypot(px - cx, py - cy)) * (side ? 1 : -1);
  return curve([...neck, [cx + r * Math.cos(towards + turn), cy + r * Math.sin(towards + turn)]]);
}

const flank = (build, side, sleeve) => [...slope(build, side, sleeve), build.joints[side], ...curve(build.sides[side])];
export const torso = (build, sleeve) => outline([...flank(build, 0, sleeve), ...flank(build, 1, sleeve).reverse()]);

/** An arm of a person; `sleeve` is the covered part of it, .5 to the elbow, 1 to the wrist. */
export function arm(pose, side, build, {skin, skinAt, cloth, sleeve = 0, sleeveFrom = 0, loose = 8, prop, propSize, pattern}) {
  const at = ARMS[pose], mirror = side ? -1 : 1, joint = build.joints[side];
  const reach = ([x, y]) => [joint[0] + x * mirror * build.reach, joint[1] + y * build.reach];
  const elbow = reach(at.elbow), wrist = reach(at.wrist);
  const point = t => t <= ELBOW ? between(joint, elbow, t / ELBOW) : between(elbow, wrist, (t - ELBOW) / (1 - ELBOW));

  const bare = t => build.arm * thickness(t) * (1 + ((at.swell ?? 1) - 1) * t);
  // a sleeve lies close on the shoulder and widens from there
  const dressed = t => bare(t) + loose * Math.min(1, .25 + t * 3.5);
  const sides = (from, to, radius) => edges(Array.from({length: 17}, (_, i) => point(from + (to - from) * i / 16)), t => radius(from + (to - from) * t));
  /** A straight piece of the upper arm or of the forearm; none when the range is empty. */
  const piece = (from, to, radius) => {
    if (to <= from) return [];
    const [left, right] = sides(from, to, radius);
    return [outline([...left, ...right.reverse()])];
  };
  const round = (t, radius) => disc(point(t), radius(t));
  // Over the body an edge begins as a thin line, as a pen would draw it.
  const edge = (from, to, radius) => filled(piece(from, to, t => radius(t) + (WEIGHT + 2) * Math.min(1, (t - from) * 8) - 2), INK);
  const across = t => sides(t - .02, t, dressed).map(line => line.at(-1));
  const hem = t => `<path d="M${across(t).map(p => p.map(Math.round)).join('L')}" stroke="${INK}" stroke-width="10" stroke-linecap="round"/>`;
  const bands = (...places) => pattern ? filled(places.flatMap(t => piece(t, t + .042, at => dressed(at) - 1)), pattern) : '';

  const long = sleeve > ELBOW, upperEnd = Math.min(sleeve, ELBOW);
  const upper = {skin: [round(0, bare), ...piece(0, ELBOW, bare)], cloth: [...sleeve && !sleeveFrom ? [round(0, dressed)] : [], ...piece(sleeveFrom, upperEnd, dressed)]};
  // A raised arm pulls the side of the body up with it.
  if (elbow[1] < joint[1]) upper[sleeve ? 'cloth' : 'skin'].push(outline([joint, across(.1)[side], build.sides[side][2]]));
  const fore = {skin: [round(ELBOW, bare), ...piece(ELBOW, 1, bare), round(1, bare)], cloth: long ? [round(ELBOW, dressed), ...piece(ELBOW, sleeve, dressed)] : []};

  const degrees = Math.atan2(wrist[1] - elbow[1], wrist[0] - elbow[0]) * 180 / Math.PI + (at.turn ?? 0) * mirror;
  const fingers = at.hand && hand(at.hand, wrist, degrees, skinAt(...wrist), build.hand, at.backwards ? -mirror : mirror);
  const held = at.holds && prop ? emoji(prop, ...at.thingAt ? reach(at.thingAt) : fingers.middleOf(propSize), propSize, 0, 10) : '';

  const upperArm = edge(ARMPIT, ELBOW, bare) + edge(Math.max(ARMPIT, sleeveFrom), upperEnd, dressed) +
    filled([...upper.skin, fore.skin[0]], skin) + filled([...upper.cloth, ...fore.cloth.slice(0, 1)], cloth) + bands(.08, .18, .28, .37) + (sleeve && !long ? hem(sleeve) : '') + (sleeveFrom ? hem(sleeveFrom) : '');
  const [cuffLeft, cuffRight] = sleeve > .9 ? across(sleeve - .05) : [];
  const forearm = edge(ELBOW + .03, 1, bare) + edge(ELBOW + .03, sleeve, dressed) + (fingers?.ink ?? '') + filled(fore.skin, skin) + (fingers?.fill ?? '') + filled(fore.cloth, cloth) +
    bands(.5, .6, .7, .8) + (long ? hem(sleeve) : '') + (cuffLeft ? stroke([cuffLeft, cuffRight], 6) : '');

  // The silhouette is inked with the torso, so that the shoulder shows no seam.
  return {behind: at.behind, late: at.late, silhouette: [...upper.skin, ...upper.cloth], elbow: inked([...fore.skin, ...fore.cloth]), upperArm, forearm: held + forearm};
}

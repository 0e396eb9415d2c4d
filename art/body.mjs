// Torso and arms, in the units of the heads: a head is about 480 wide, the chin lies at about y=800.
import {INK, WEIGHT, between, curve, disc, edges, filled, inked, outline, stroke} from './ink.mjs';
import {emoji, hand} from './hands.mjs';

// Left and right as we see them: the edge of the neck from the ear to the slope of the shoulder, the side from
// the armpit down, the joint of the arm. Shoulders are the arms' own roundness.
export const BUILDS = {
  f: {
    necks: [[[352, 690], [354, 790], [344, 838], [314, 872], [262, 904], [204, 932]], [[582, 760], [584, 832], [602, 858], [654, 888], [716, 914]]],
    sides: [[[180, 1165], [196, 1240], [208, 1320], [236, 1430], [254, 1520], [240, 1640], [206, 1770], [184, 1900], [180, 2000]], [[754, 1150], [738, 1230], [730, 1310], [702, 1420], [684, 1516], [698, 1640], [734, 1770], [758, 1900], [764, 2000]]],
    joints: [[150, 1040], [782, 1024]], arm: 60, reach: 1, hand: 232,
  },
  m: {
    necks: [[[346, 700], [350, 780], [338, 830], [300, 866], [238, 900], [176, 928]], [[598, 790], [602, 840], [624, 862], [678, 886], [748, 912]]],
    sides: [[[144, 1190], [164, 1300], [178, 1420], [196, 1560], [196, 1700], [188, 1850], [186, 2000]], [[790, 1180], [774, 1300], [762, 1420], [744, 1560], [746, 1700], [754, 1850], [756, 2000]]],
    joints: [[114, 1052], [822, 1036]], arm: 75, reach: 1.08, hand: 276,
  },
};

// Where elbow and wrist are, measured from the joint of the left arm; the right one is its mirror image.
export const ARMS = {
  down: {elbow: [-40, 330], wrist: [-10, 660], hand: 'flat'},
  hip: {elbow: [-168, 318], wrist: [60, 556], hand: 'flat', turn: 20},
  back: {elbow: [-74, 310], wrist: [110, 560], behind: true},
  wave: {elbow: [-136, 268], wrist: [-134, -96], hand: 'open', turn: 8, raised: true},
  peace: {elbow: [-136, 276], wrist: [-122, -80], hand: 'peace', raised: true},
  thumb: {elbow: [-64, 340], wrist: [76, 120], hand: 'thumb', turn: -20},
  point: {elbow: [-136, 276], wrist: [-122, -70], hand: 'point', raised: true},
  crossed: {elbow: [-136, 276], wrist: [-122, -60], hand: 'crossed', raised: true},
  hold: {elbow: [-56, 350], wrist: [160, 250], hand: 'grip', turn: -34},
  cheek: {elbow: [-6, 330], wrist: [120, -50], hand: 'back', turn: 12},
  heart: {elbow: [-40, 350], wrist: [196, 220], hand: 'back', turn: -30},
  selfie: {elbow: [-180, 170], wrist: [-480, 330], swell: 1.3},
};

const THICKNESS = [[0, 1], [.14, 1.03], [.3, .92], [.5, .76], [.62, .79], [.82, .64], [1, .52], [2, .52]];
const thickness = t => {
  const i = THICKNESS.findIndex(([at]) => at > t), [[t0, a], [t1, b]] = [THICKNESS[i - 1], THICKNESS[i]];
  return a + (b - a) * (t - t0) / (t1 - t0);
};

// The slope of a shoulder runs into the round of the arm without a bend.
function flank(build, side, sleeve) {
  const neck = build.necks[side], [px, py] = neck.at(-1), [cx, cy] = build.joints[side], r = build.arm + sleeve;
  const towards = Math.atan2(py - cy, px - cx), turn = Math.acos(r / Math.hypot(px - cx, py - cy)) * (side ? 1 : -1);
  return [...curve(neck), [cx + r * Math.cos(towards + turn), cy + r * Math.sin(towards + turn)], [cx, cy], ...curve(build.sides[side])];
}
export const torso = (build, sleeve) => outline([...flank(build, 0, sleeve), ...flank(build, 1, sleeve).reverse()]);

/** An arm of a person; `sleeve` is the covered part of it, .5 to the elbow, 1 to the wrist. */
export function arm(pose, side, build, {skin, skinAt, cloth, sleeve = 0, sleeveFrom = 0, loose = 8, prop, propSize, pattern}) {
  const at = ARMS[pose], mirror = side ? -1 : 1, joint = build.joints[side];
  const reach = ([x, y]) => [joint[0] + x * mirror * build.reach, joint[1] + y * build.reach];
  const elbow = reach(at.elbow), wrist = reach(at.wrist);
  const line = curve([joint, between(joint, elbow, .5), between(joint, elbow, .88), between(elbow, wrist, .12), between(elbow, wrist, .55), wrist], 10);
  const radius = t => build.arm * thickness(t) * (1 + ((at.swell ?? 1) - 1) * t);
  const part = (from, to, grow = 0) => {
    const first = Math.round(from * (line.length - 1)), last = Math.round(to * (line.length - 1)), piece = line.slice(first, last + 1);
    // a sleeve lies close on the shoulder and widens from there
    const [left, right] = edges(piece, t => { const at = from + (to - from) * t; return radius(at) + grow * Math.min(1, .25 + at * 3.5); });
    return outline([...left, ...right.reverse()]);
  };
  const degrees = Math.atan2(wrist[1] - line.at(-8)[1], wrist[0] - line.at(-8)[0]) * 180 / Math.PI + (at.turn ?? 0) * mirror;
  const fist = at.hand && hand(at.hand, wrist, degrees, skinAt(...wrist), build.hand, side === 1);
  const middle = line[line.length >> 1];
  const bare = [part(0, 1), disc(joint, radius(0)), disc(middle, radius(.5)), disc(wrist, radius(1))];
  const covered = sleeve ? [part(sleeveFrom, sleeve, loose), ...sleeve > .7 ? [disc(middle, radius(.5) + loose)] : [], ...sleeveFrom ? [] : [disc(joint, radius(0) + loose * .25)]] : [];
  const [hx, hy] = [Math.cos(degrees * Math.PI / 180), Math.sin(degrees * Math.PI / 180)].map(v => v * build.hand * .42);
  const held = prop ? emoji(prop, Math.round(wrist[0] + hx), Math.round(wrist[1] + hy - propSize * .32 - 34), propSize) : '';

  // The silhouette is inked with the torso. Over the torso an arm has an edge only below the armpit, where it begins thin.
  const silhouette = [...bare, ...covered];
  const edge = (from, to, grow) => {
    const piece = line.slice(Math.round(from * (line.length - 1)), Math.round(to * (line.length - 1)) + 1);
    const [left, right] = edges(piece, t => { const at = from + (to - from) * t; return radius(at) + grow * Math.min(1, .25 + at * 3.5) + WEIGHT * Math.min(1, .1 + (at - from) * 7); });
    return `<path d="${outline([...left, ...right.reverse()])}" fill="${INK}"/>`;
  };
  const start = Math.max(.13, sleeveFrom);
  const over = edge(.13, 1, 0) + (sleeve > start ? edge(start, sleeve, loose) : '') + inked([disc(wrist, radius(1)), disc(middle, radius(.5) + (sleeve > .7 ? loose : 0))]) + (fist?.ink ?? '');
  const end = Math.round(sleeve * (line.length - 1)), [l, r] = sleeve ? edges(line.slice(Math.max(0, end - 1), end + 2), () => radius(sleeve) + loose) : [];
  const hem = sleeve ? stroke([l[1], [(l[1][0] + r[1][0]) / 2 + (line[end][0] - line[end - 1][0]) * .4, (l[1][1] + r[1][1]) / 2 + (line[end][1] - line[end - 1][1]) * .4], r[1]], 12) : '';
  const bands = (...places) => pattern ? places.map(t => {
    const i = Math.round(t * (line.length - 1)), [[, a], [, b]] = edges(line.slice(i - 1, i + 2), () => radius(t) + loose * Math.min(1, .25 + t * 3.5) - 1);
    return `<path d="M${a.map(Math.round)}L${b.map(Math.round)}" stroke="${pattern}" stroke-width="27"/>`;
  }).join('') : '', lower = bands(.65, .74, .83, .91);
  const drawn = over + filled(bare, skin) + (fist?.fill ?? '') + (covered.length ? filled(covered, cloth) + bands(.08, .17, .26, .35) + lower : '') + hem;
  // Forearm and hand are drawn once more where they lie over the upper arm, or over what is held.
  const long = sleeve > .9, from = long ? .58 : Math.max(.58, sleeve + .04);
  const again = !held && !at.raised ? '' : held + edge(from, 1, long ? loose : 0) + fist.ink + filled([part(long ? .8 : from - .02, 1), disc(wrist, radius(1))], skin) + fist.fill + (long ? filled([part(from - .02, sleeve, loose)], cloth) + lower + hem : '');
  return {behind: at.behind, silhouette, svg: drawn + again};
}

// Neck, chest and hips as a stack of ovals that can turn, tilt and sway. Millimetres, from the pit of the neck.
import {clamp, ease, lookUp, moved, radians, rotated, spline} from './pen.mjs';

// slices: height, half the width, depth to the front, depth to the back
// arm, forearm, thigh, shin: radii along the limb; garment: clothes are cut for a woman and widened by this
const BUILDS = {
  f: {
    slices: [[-205, 42, 36, 48], [-66, 39, 36, 42], [-36, 46, 42, 52], [-12, 76, 52, 66], [30, 140, 70, 84], [110, 134, 112, 92], [172, 136, 150, 88], [232, 120, 108, 80], [315, 102, 88, 66], [395, 128, 100, 100], [485, 164, 104, 142], [560, 168, 100, 140]],
    shoulder: [146, 62], hip: 76, waist: 335, hand: .94, garment: 1, head: 1.26,
    arm: [39, 41, 38, 34, 31], forearm: [31, 34, 30, 22, 17.5], thigh: [86, 82, 72, 60, 49], shin: [49, 55, 49, 34, 27],
  },
  m: {
    slices: [[-215, 53, 46, 56], [-74, 53, 48, 54], [-46, 60, 52, 64], [-18, 100, 62, 80], [30, 166, 88, 102], [120, 160, 136, 116], [185, 156, 140, 112], [250, 146, 126, 100], [340, 134, 116, 92], [420, 138, 116, 102], [495, 158, 112, 128], [560, 162, 108, 128]],
    shoulder: [172, 72], hip: 76, waist: 425, hand: 1.04, garment: 1.22, head: 1.25,
    arm: [49, 52, 48, 43, 38], forearm: [38, 41, 37, 29, 20.5], thigh: [84, 84, 76, 65, 56], shin: [56, 61, 55, 42, 35],
  },
};

/** turn: degrees to the right; chest, hips: how each is tilted; sway: how far the hips are pushed aside; lean: of all of it; slack: how far cloth stands off */
export function trunk(who, {turn = 0, chest = 0, hips = 0, sway = 0, lean = 0, fromBehind}, slack) {
  const build = BUILDS[who.sex], stout = who.build ?? 1, [sin, cos] = [Math.sin(radians(turn)), Math.cos(radians(turn))];
  const slices = build.slices.map(([y, ...sizes]) => [y, ...sizes.map(size => size * (y > -20 ? stout : (1 + stout) / 2))]);
  const bent = ([x, y]) => {
    const low = ease(120, 480, y), tilt = radians(chest * ease(-110, 0, y) * (1 - low) + hips * low);
    return rotated([x * Math.cos(tilt) + sway * low, y + x * Math.sin(tilt)], lean * ease(-160, 0, y));
  };
  const edge = (side, [y, half, front, back], extra = 0) => bent([side * (Math.hypot(half * cos, (side > 0 ? front : back) * sin) + extra), y]);
  /** Projects a point on the front (or the back) of a garment into the picture. */
  const surface = ([x, y]) => {
    const wide = x * build.garment * stout, half = lookUp(slices, y) + 6, depth = lookUp(slices, y, fromBehind ? 3 : 2) * (fromBehind ? -.84 : .84);
    // Points that have turned to the far side are clamped to the edge; points wider than the body extend outwards.
    const rim = Math.atan2(half * cos, Math.abs(depth) * sin), round = Math.asin(clamp(wide / half, -1, 1)), seen = fromBehind ? Math.max(round, -rim) : Math.min(round, rim);
    return bent([half * Math.sin(seen) * cos + depth * Math.cos(seen) * sin + (round - seen) * 22 + Math.sign(x) * Math.max(0, Math.abs(wide) - half) * 2, y]);
  };
  const loose = y => slack * (.5 + 1.3 * ease(170, 310, y) * (1 - ease(330, 480, y)) * (who.sex === 'f' ? 1 : .4));
  return {
    ...build, stout, bent, surface, sin, cos,
    on: list => moved(list, surface),
    shoulderAt: side => bent([side * build.shoulder[0] * stout * cos - 8 * sin, build.shoulder[1]]),
    hipAt: side => bent([side * build.hip * stout * (cos + sin * .2) - 12 * sin, 490]),
    neck: side => slices.slice(0, 4).map(slice => edge(side, slice)),
    /** The side of the body between two heights. */
    flank: (side, from, to, extra = loose) => spline([from, ...slices.map(([y]) => y).filter(y => y > from + 12 && y < to - 12), to].map(y => edge(side, [y, ...[1, 2, 3].map(k => lookUp(slices, y, k))], extra(y)))),
  };
}

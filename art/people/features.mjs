// Eyes, brows, nose and mouth. They are drawn from the front; `see` projects a point with its depth for the head's turn.
import {INK, mixed, shade} from '../ink.mjs';
import {MOUTHS, OPENINGS} from './moods.mjs';
import {SKIN_SHADOW, blend, corner, dot, fill, haze, pen, ribbon, spline, stretch, wire, within} from './pen.mjs';

// width; how high the lids arch, and where the upper one is highest; how far the outer corner rises; crease: how far the fold lies above the lid
export const EYES = {
  round: {width: 37, upper: 15, lower: 9.5, slant: .5, crease: 5, peak: .46}, almond: {width: 41, upper: 12.5, lower: 7.5, slant: 4.5, crease: 5},
  narrow: {width: 42, upper: 10.2, lower: 5.8, slant: 5, crease: 0, peak: .5}, crescent: {width: 36, upper: 12.4, lower: 6.4, slant: 3, crease: 0, peak: .5},
  calm: {width: 37, upper: 10, lower: 6.2, slant: -.5, crease: 2.6, peak: .5}, cat: {width: 39, upper: 12.4, lower: 6.2, slant: 6.5, crease: 4, peak: .56},
  deep: {width: 42, upper: 11.4, lower: 8, slant: 2.5, crease: 8}, heavy: {width: 42, upper: 10.4, lower: 7.4, slant: 3.5, crease: 6, peak: .56},
  kind: {width: 38, upper: 12.5, lower: 6.6, slant: -3.5, crease: 4, peak: .36},
};
// length; tip: how far it stands out; wings: half its width; bridge: a hump, or a dip when negative; lift: an upturned tip
export const NOSES = {
  button: {length: 42, tip: 17, wings: 11, bridge: -4.5, lift: 4}, small: {length: 45, tip: 14, wings: 12, bridge: -2, lift: 1}, fine: {length: 47, tip: 20, wings: 9.5, bridge: -1, lift: 2},
  soft: {length: 45, tip: 18, wings: 15.5, bridge: -2.5, lift: 2}, broad: {length: 47, tip: 17, wings: 18, bridge: -2, lift: 1}, straight: {length: 49, tip: 22, wings: 12, bridge: 0, lift: 0},
  pointed: {length: 51, tip: 26, wings: 10.5, bridge: 1, lift: 2.5}, long: {length: 55, tip: 27, wings: 12.5, bridge: 1.5, lift: 0}, arched: {length: 51, tip: 22.5, wings: 13, bridge: 4.5, lift: -1},
  roman: {length: 53, tip: 27, wings: 15.5, bridge: 5, lift: -1},
};
/**
 * One lash colour for everybody: the hair and iris colours do not change it.
 */
export const LASH = '#24101c';
/** The colour of the first grey hairs. */
export const GREY = '#b9b1b0';
/** Does she wear make-up? */
export const madeUp = who => who.sex === 'f' && !who.bare;
/**
 * Fold, nose and wrinkle lines start from the skin colour, so they suit each complexion instead of
 * being plain ink.
 */
export const creaseOf = who => mixed(mixed(who.skin, SKIN_SHADOW, .5), INK, .35);

/**
 * Stacked discs, each painted over the one before: dark rim, iris, a lighter disc set lower,
 * pupil, then two highlights. `squeeze` narrows the discs but keeps their height, and pulls the
 * highlights inwards with them. `sparkle` widens the pupil from .44 to .52 of r, so from about 5.2
 * to 6.1 at r 11.8.
 */
export function iris(who, [x, y], r, squeeze, sparkle) {
  const disc = (radius, colour, dy = 0, opacity = 1) => dot([x, y + dy], radius * squeeze, colour, opacity, radius);
  return disc(r, mixed(who.iris, INK, .7)) + disc(r * .86, who.iris) + disc(r * .56, shade(who.iris, .3), r * .3, .85) + disc(r * (sparkle ? .52 : .44), '#180a12') +
    dot([x + r * .36 * squeeze, y - r * .3], r * .23, '#fff') + dot([x - r * .38 * squeeze, y + r * .36], r * (sparkle ? .17 : .09), '#fff', .85);
}

/**
 * Builds one eye from curves that share their corners. A name that is a key of OPENINGS gives a
 * white with an iris; every other name gives a closed eye made of lashes alone.
 */
function eye(who, side, opening, {gaze = [0, 0], sparkle}, see, turn) {
  const woman = who.sex === 'f', kind = EYES[who.eyes], size = woman ? 1.1 : .92, width = kind.width * (woman ? 1.04 : .98), inner = who.apart ?? 16, painted = madeUp(who);
  // `along` runs from 0 at the inner corner to 1 at the outer one, and may go past 1 for the lash
  // tip. The depth falls from 68 to 53 on the way, so the eye wraps round the face when `see`
  // turns it.
  const at = (along, y) => see([side * (inner + along * width), y], 68 - 15 * along * along);
  // y grows downwards, so a negative height arches up and a positive one hangs down. The corners
  // do not depend on the height, which lets the upper and lower lid close into one white. With a
  // slant of 4.5 the outer corner lies at -3.5, against 3 for the inner one.
  const lid = (height, peak = kind.peak ?? .42) => spline([at(0, 3), at(peak * .42, height * .66 + 1), at(peak, height), at(.78, height * .76 - kind.slant * .55), at(1, 1 - kind.slant)]);
  // The haze narrows on the side that turns away. Without make-up it is a faint skin shadow at .2;
  // painted lids get .4 on an open eye and .26 on a closed one.
  const crease = creaseOf(who), makeUp = haze(at(.62, -11), 24 * (1 - side * turn), 12, painted ? mixed(who.lips, '#5a2a4a', .5) : SKIN_SHADOW, painted ? opening in OPENINGS ? .4 : .26 : .2);
  // `down` tells how far the lashes droop: 0 for an open eye, 2 or 4 for a closed one, and above 2
  // the separate lashes point downwards. The flick and those lashes count points back from the
  // outer end, as far as the thirteenth from last, so the line must have at least that many.
  const lashes = (line, down) => fill(ribbon(line, t => woman ? 1.2 + (painted ? 4.2 : 3) * Math.sin(Math.PI * t * .82) * (.5 + t * .6) : 1.2 + 2.5 * Math.sin(Math.PI * t * .9)), LASH) + (!woman ? '' :
    fill(spline([corner(line.at(-9)), at(1, -kind.slant - (painted ? 4 : 2) + down), corner(at(painted ? 1.17 : 1.1, -kind.slant - (painted ? 6 : 3) + down * 1.6)), corner(at(.99, 2.5 - kind.slant))]), LASH) +
    (painted ? [-7, -11] : []).map(i => pen(spline([line.at(i - 2), [line.at(i)[0] + side * 2, line.at(i)[1] + (down > 2 ? 3 : -2.5)], [line.at(i)[0] + side * 6, line.at(i)[1] + (down > 2 ? 6 : -6.5)]]), 2.2, LASH)).join(''));
  // 'shut' lets the lid hang down to 8; any other closed name arches it up to -6, as in a laugh,
  // with a faint line beneath.
  if (!(opening in OPENINGS)) return makeUp + (opening === 'shut' ? lashes(lid(8, .5), 4) : lashes(lid(-6, .48), 2) + pen(stretch(lid(6), .25, .8), 1.2, crease, .5));

  // A man's eyes are smaller to begin with: half shut, they would look asleep.
  const [up, down] = OPENINGS[!woman && opening === 'half' ? 'soft' : opening], top = lid(-kind.upper * up * size), bottom = lid(kind.lower * down * size, .55), white = [...top, ...bottom.toReversed()];
  // The irises lag behind the turn of the head, so that the eyes keep looking at the viewer.
  const [x, y] = at(.47, -2.2), centre = [x + gaze[0] - turn * 9, y + gaze[1]];
  // The iris and the lid's shadow are clipped to the white, and the lashes come last to cover its
  // upper edge. Only the eye on the far side is squeezed: a turn of .5 leaves .82 of the iris's
  // width. The fold is measured from a lid at least .92 open, so it stays up when the lid sinks
  // and more of the lid shows.
  return makeUp + fill(white, '#fdf6f3') + within([white], iris(who, centre, woman ? 11.8 : 10.2, 1 - Math.max(0, side * turn) * .36, sparkle) + wire(top, '#3a1838', 8, .22)) +
    pen(stretch(bottom, .2, 1), woman ? 1.7 : 1.3, woman ? mixed(crease, INK, .4) : crease) +
    (kind.crease ? pen(stretch(lid(-kind.upper * size * Math.max(up, .92) - kind.crease).map(([px, py]) => [px, py - 1]), .14, .92), 1.3, crease, .8) : '') + lashes(top, 0);
}
/**
 * Each side has its own opening, so a mood can wink; the first entry is for the eye at negative x,
 * and a missing one means 'open'.
 */
export const eyes = (who, mood, see, turn) => [-1, 1].map((side, i) => eye(who, side, mood.eyes?.[i] ?? 'open', mood, see, turn)).join('');

export const browColour = who => who.browColor ?? mixed(who.hairColor, INK, .45);
/**
 * `inner` and `outer` raise the two ends of both brows when positive, while `cocked` treats the
 * sides differently.
 */
export function brows(who, {brows: [inner, outer] = [0, 0], cocked = 0}, see) {
  const [thick, arch, tilt = 0, high = 0] = who.brows, base = (who.sex === 'f' ? -25 : -20) - high;
  return [-1, 1].map(side => {
    // A `cocked` of 10 raises the brow at positive x by 10 and lowers the other by 3; the person's
    // own `cocked` adds to the first alone. `tilt` pivots the brow about x 38: a tilt of 3 puts
    // the inner end 3 lower and the outer end 3 higher.
    const lift = (side > 0 ? cocked : -cocked * .3) + (side > 0 ? who.cocked ?? 0 : 0), at = (x, y) => see([side * x, base + y + tilt * (1 - (x - 14) / 24)], 74 - (x / 62) ** 2 * 28);
    const line = spline([at(14, .6 - inner * .9), at(29, -1 - arch * .6 - inner * .55 - lift * .7), at(46, -1 - arch * .75 - outer * .7 - lift * .8), at(62, 2 - outer - lift * .4)]);
    // The brow starts at .55 of its thickness, is full by t .09 and tapers to a tenth at the outer
    // tip.
    return fill(ribbon(line, t => thick * Math.min(1, .55 + t * 5) * (1 - t ** 2.6 * .9)), browColour(who));
  }).join('');
}

/**
 * `light` is used as a sign: shadows go to the x opposite it and the gleam at the tip to its own
 * side.
 */
export function nose(who, see, turn, light) {
  const {length, tip, wings, bridge, lift} = NOSES[who.nose], line = creaseOf(who), out = 74 + tip, wide = wings + (who.sex === 'm' ? 1.5 : 0);
  const at = (x, y, z) => see([x, y], z), dark = -light;
  const wing = side => pen(spline([at(side * (wide - 2.5), length - 12, 74), at(side * (wide + 1), length - 5, 73), at(side * (wide - 2.5), length, 75)]), 1.9, line);
  const nostril = side => pen(spline([at(side * (wide - 3), length - 1.5, 78), at(side * wide * .5, length - 2.5, 81), at(side * 2, length + .5, 83)]), 2.7, mixed(line, INK, .45));
  const flank = fill(spline([corner(at(dark * 12, -12, 70)), at(dark * 6, 6, 74), at(dark * 6, length - 16, out - 8), corner(at(dark * 4, length - 6, out - 3)), corner(at(dark * wide, length - 7, 74)), at(dark * 10, 16, 70)], true), SKIN_SHADOW, .11);
  const below = fill(spline([corner(at(-wide + 2, length - 2, 75)), at(0, length - 6 - lift * .5, out - 4), corner(at(wide - 2, length - 2, 75)), at(dark * 2, length + 4.5, 79)], true), SKIN_SHADOW, .24);
  // Once the head turns past .1, the ridge replaces the wing and nostril at positive x, which it
  // would hide. The bridge only changes the depth halfway down, which the projection turns into a
  // hump or dip: 74 + 11.25 + 4.5 = 89.75 for 'arched'. From the front, only noses with a tip
  // above 21 get a faint ridge line.
  const ridge = turn > .1 ? pen(spline([...who.sex === 'm' ? [at(7, -4, 70)] : [], at(4.5, 9, 73), at(5, length * .5, 74 + tip * .5 + bridge), at(7, length - 10 - lift, out), at(5, length - 3 - lift * .5, out - 4), at(1, length + .5, 84)]), who.sex === 'm' ? 2.1 : 1.7, line, .85) : wing(1) + nostril(1) + (tip > 21 ? pen(spline([at(dark * 7, -6, 70), at(dark * 5, 12, 73), at(dark * (5 + bridge * .4), length * .5, 80), at(dark * 6, length - 14, out - 6)]), 1.7, line, .42) : '');
  return haze(at(0, length - 9, out - 4), 15, 12, '#e8566a', .2) + flank + below + wing(-1) + nostril(-1) + ridge + haze(at(light, length - 12 - lift, out - 3), 5, 5, '#fff', .5) + pen(spline([at(0, 8, 74), at(0, length - 19, out - 9)]), 3.4, '#fff', .16);
}

export const lipColour = who => mixed(who.skin, who.lips, who.sex === 'm' ? .55 : who.bare ? .78 : 1);
/**
 * The mouth follows both nose and chin: a 'roman' nose sets it 5.5 lower than a 'button' one on
 * the same chin.
 */
export const mouthHeight = who => NOSES[who.nose].length * .5 + who.chin * .425;
export function mouth(who, mood, see) {
  const {wide, corners, open = 0, full: pout = 1} = MOUTHS[mood.mouth], woman = who.sex === 'f', [width, fullness, upper = 1] = who.mouth;
  const half = width * wide * 1.07, y = mouthHeight(who) + 1 - open * .16, full = fullness * pout * (open ? .8 : 1), colour = lipColour(who), dark = mixed(colour, INK, .68);
  // `u` runs from -1 to 1 across the mouth. The power keeps the middle still while the corners
  // move: a corner value of 5 lifts the end by 5 but the point halfway by only 1.3. Negative
  // values pull it down.
  const at = (u, down) => see([u * half, y + down - corners[u < 0 ? 0 : 1] * (woman || open ? 1 : 1.2) * Math.abs(u) ** 1.9], 81 - (u * half) ** 2 / 42);
  const arc = (depth, round = .8) => spline([at(-1, 0), at(-.58, depth * round), at(0, depth), at(.58, depth * round), at(1, 0)]);
  // On a closed mouth both edges are the same slightly wavy line, so the lips meet without a gap.
  const top = open ? arc(0) : spline([at(-1, 0), at(-.4, -.5), at(0, .9), at(.4, -.5), at(1, 0)]), bottom = open ? arc(open, .84) : top;
  const high = full * upper * (woman ? 1 : .6), bow = spline([at(-1, 0), at(-.6, -4.2 * high), at(-.22, -7.4 * high), at(0, -5.6 * high), at(.22, -7.4 * high), at(.6, -4.2 * high), at(1, 0)]), lower = arc(open + (woman ? 11.5 : 9.5) * full, .8);
  // Each lip is a ring: out along one edge and back along the other, hence the reversed copies.
  // The upper lip is darker, and the shadow below goes first so that the lower lip covers its top.
  const lips = pen(stretch(arc(open + 11.5 * full + 3.5), .3, .7), 5, SKIN_SHADOW, .2) + fill([...top, ...lower.toReversed()], colour) + fill([...bow, ...top.toReversed()], shade(colour, -.16)) +
    pen(stretch(blend(bottom, lower, .45), .38, .68), 3 * full, '#fff', woman ? .42 : .16);
  const dimples = [-1, 1].map((side, i) => corners[i] > 3 ? pen(spline([at(side * .95, -3.6), at(side * 1.05, .4), at(side * 1.08, 4.4)]), 1.5, creaseOf(who), .75) : '').join('');
  if (!open) return lips + wire(top, dark, 1.2) + pen(top, woman ? 2.3 : 3.2, dark) + dimples;
  const inside = [...top, ...bottom.toReversed()];
  // The teeth reach down .85 of the opening but at most 9, so an opening of 12 gives 9 and not
  // 10.2; with the first corner drooping they show just 3. Clipping hides what lies above the lip,
  // and the tongue is painted first so that the teeth overlap it.
  return lips + fill(inside, '#56162a') + within([inside], dot(at(0, open + 1), half * .55, '#d9606f', 1, open * .38) + fill([...arc(-3), ...arc(corners[0] < 0 ? 3 : Math.min(9, open * .85), 1).reverse()], '#fffaf6') + wire(top, '#8a5060', 3, .25)) +
    wire([...inside, inside[0]], dark, 1.3) + dimples;
}

/** How far a face has aged since its first lines. */
export const yearsOf = who => Math.max(0, (who.age - 33) / 14);
/** Skin details, such as wrinkles and freckles. Laughter leaves the first lines, beside the eyes. */
export function marks(who, mood, see) {
  const woman = who.sex === 'f', years = yearsOf(who), smiling = MOUTHS[mood.mouth].corners[0] > 5, line = creaseOf(who), {length, wings} = NOSES[who.nose];
  // Lines at .04 opacity or less are left out, which is how the negative results below mean "not
  // yet"; .7 is the ceiling.
  const both = (list, width, opacity) => opacity <= .04 ? '' : [-1, 1].map(side => pen(spline(list.map(([x, y, z]) => see([side * x, y], z))), width, line, Math.min(.7, opacity))).join('');
  // The eight spots are mirrored, but shifted up on one side and down on the other by 0 to 2, so
  // that the cheeks do not match exactly.
  const freckles = who.freckles ? [[22, 24], [31, 29], [40, 23], [47, 31], [36, 36], [13, 20], [53, 24], [26, 35]].flatMap(([x, y], i) => [-1, 1].map(side => dot(see([side * x, y + side * (i % 3)], 72 - x * x / 130), 1 + i % 2 * .4, mixed(who.skin, '#9a4420', .6), .75))).join('') : '';
  // One year count drives it all, 0 up to age 33 and 1 at 47. The lines under the eyes appear at
  // about 41, and the forehead lines after 47 for a woman or about 39 for a man.
  return both([[wings + 7, length - 2, 72], [wings + 16, length + 8, 67], [who.mouth[0] + 10, length + 20, 60]], 1.6, years * (smiling ? .55 : .3) * (woman ? .5 : 1)) + both([[26, 15, 66], [36, 18, 64], [47, 15, 57]], 1.2, years * .6 - .3) +
    both([[60, 2, 46], [64, 4, 41], [68, 7, 36]], 1.3, years * .9) + both([[60, -3, 46], [64, -4, 41], [68, -4, 36]], 1.2, years * .9 - .12) +
    (years > (woman ? 1 : .45) ? [-47, -56].map((y, i) => pen(spline([see([-26 + i * 6, y + 2], 64), see([0, y], 70), see([26 - i * 6, y + 2], 64)]), 1.2, line, Math.min(.4, years * .5))).join('') : '') +
    freckles + (who.mole ? dot(see(who.mole, 64), 1.7, mixed(who.skin, INK, .7)) : '') + (who.cleft ? pen(spline([see([0, who.chin - 15], 76), see([0, who.chin - 5], 74)]), 1.6, line, woman ? .35 : .6) : '');
}

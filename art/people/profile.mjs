// The same head from the side, looking to the right. Nose, lips and chin come from the same measures as the front.
import {INK, mixed, shade} from '../ink.mjs';
import {EYES, GREY, LASH, NOSES, browColour, creaseOf, iris, lipColour, madeUp, mouthHeight, yearsOf} from './features.mjs';
import {blushOf, ear, earring} from './head.mjs';
import {MOUTHS, OPENINGS} from './moods.mjs';
import {SKIN_SHADOW, corner, dot, fill, haze, inkOf, loop, pen, placed, ribbon, shape, spline, wire, within} from './pen.mjs';

/**
 * Where the ear sits, a little behind the middle of the head because the face looks right. The ear
 * and the earring are both placed here at a scale of 1.08, the ear tilted by 6 and the earring by
 * 0, so moving this point keeps the two together. It is also returned as `ear`: the flower's draw
 * function, given this point, would land at x -12 - 10 = -22. The whiskers, which start at x -4
 * and 8, and the jaw, which ends at -10 40, have numbers of their own and must be moved by hand,
 * or beard and ear come apart.
 */
const EAR = [-12, 0];

/**
 * Draws the one eye that shows, so it reads just the first entry of mood.eyes, and of the gaze
 * just the height. `back` is the rear corner, which more slant lifts: 5 gives y 1 - 3 = -2. An
 * opening that OPENINGS lacks gets no white and no iris: `shut` is a sagging line whose lashes
 * point down, and any other name an arch, so a misspelt one ends up there too. Otherwise the lids
 * scale with the opening: an upper lid of 10, opened by 1 at size 1.08, reaches about -8.4. The
 * iris is clipped to the white, and the upper lashes come last to cover its cut edge.
 */
function eye(who, mood) {
  const woman = who.sex === 'f', opening = mood.eyes?.[0] ?? 'open', kind = EYES[who.eyes], size = woman ? 1.08 : .9, back = [38, 1 - kind.slant * .6];
  const shadow = haze([52, -8], 19, 12, madeUp(who) ? mixed(who.lips, '#5a2a4a', .5) : SKIN_SHADOW, madeUp(who) ? .3 : .2);
  const lashes = (line, up) => fill(ribbon(line, t => (woman ? 4.2 : 3) * (.4 + .6 * Math.sin(Math.PI * t * .9))), LASH) + (madeUp(who) ? [1, 4] : woman ? [1] : []).map(i => pen(spline([line.at(-i - 3), [line.at(-i)[0] + 3, line.at(-i)[1] - up], [line.at(-i)[0] + 8, line.at(-i)[1] - up * 5]]), 2.6, LASH)).join('');
  if (!(opening in OPENINGS)) return shadow + (opening === 'shut' ? lashes(spline([back, [50, 6], [63, 5]]), -.7) : lashes(spline([[38, 3], [51, -4], [63, 0]]), .4));
  const [up, down] = OPENINGS[opening], top = spline([back, [50, -kind.upper * up * size * .78], [64, -kind.upper * up * size * .7]]), bottom = spline([back, [50, kind.lower * down * size * .8], [61, kind.lower * down * size]]);
  const white = [...top, [65, 0], ...bottom.toReversed()];
  return shadow + fill(white, '#fdf6f3') + within([white], iris(who, [58.5, -1.5 + (mood.gaze?.[1] ?? 0)], 10 * size, .6, mood.sparkle)) + pen(bottom, 1.5, creaseOf(who)) +
    (kind.crease ? pen(top.map(([x, y]) => [x - 1, y - kind.crease - 1]), 1.3, creaseOf(who), .8) : '') + lashes(top, 1);
}

/**
 * `skin` is a function because the shadow of the hair has to go inside the clipped face, beneath a
 * full beard and the ear. An open mouth moves what lies below it by shares: a gap of 20 makes
 * `open` 12, so the lower lip drops by 12, the dent by 8.4 and the chin by 4.8. `jaw` runs from
 * the chin back to the ear, and the beard and the returned `chin` pick its points by index, so
 * keep their order and number. An open mouth also adds a point to the loop; the break in the
 * outline stays put because both slices count from the end.
 */
export function profile(who, mood) {
  const {length, wings, bridge, lift} = NOSES[who.nose], tip = NOSES[who.nose].tip * .78, man = who.sex === 'm', {jaw: [jawX, jawY]} = who, chin = who.chin - 4, lips = mouthHeight(who);
  const {corners: [smile], open: gap = 0, wide} = MOUTHS[mood.mouth], open = gap * .6, full = who.mouth[1], out = 76.5 + full * 4 + (mood.mouth === 'kiss' ? 5 : 0), jut = 66 + who.point * .42;
  const upper = [out + 2, lips - 6 * full], meet = [out - 4, lips], lower = [out - 1, lips + open + 6 * full], dent = [jut, lips + open * .7 + 10 + 8 * full];
  const jaw = [[jut + .5, chin - 10 + open * .4], [jut - 12, chin + open * .4], [36, chin - 7], [58 - jawX * .8, jawY + 6], [-10, 40]];
  const face = loop([[-10, -116], [42, -102], [68, -64], [man ? 78 : 75, -24], [man ? 74.5 : 73, -4], [76 + tip * .42 + bridge * .6, length * .42], [75 + tip, length - 10 - lift * .6], [71 + tip, length - 2 - lift * .5], [79, length + 2.5], [78, length + 7],
    upper, corner(meet), ...open ? [corner([out - 6, lips + open])] : [], lower, dent, ...jaw, [-62, 36], [-92, -20], [-76, -88]]);
  const end = [out - 23 * wide, lips - smile * .75], colour = lipColour(who), growth = mixed(who.hairColor, INK, who.beard ? 0 : .4), thick = who.beard === 'full';
  const whiskers = loop([corner([-4, 2]), corner([8, 2]), [20, 42], [46, length + 14], [54, lips + 12], corner([dent[0] + 2, dent[1] + 1]), ...jaw.map(([x, y], i) => [x + (i < 2 ? 5 : -2), y + (i < 4 ? 9 : 0)])]);
  const moustache = loop([corner([82, length + 5]), corner([out + 3, lips - 6]), [66, lips - 6], corner([50, lips + 10]), [58, length + 11]]);
  const goatee = loop([corner([50, lips + 6]), [62, lips + 17], corner([90, dent[1]]), corner([90, chin + 9]), [48, chin]]);
  const [inner, outer] = mood.brows ?? [0, 0], [, arch, tilt = 0, high = 0] = who.brows, base = (man ? -22 : -27) - high;
  const lens = who.glasses === 'round' ? '#7a3a2a' : '#2a2230';
  return {
    chin: loop([...jaw.slice(1), [-10, 10], [60, 40]]), ear: EAR, mouthAt: meet,
    // The outline stops at the corner of the jaw, where the head runs into the neck.
    skin: hairShadow => fill(face, who.skin) + wire(face.slice(0, -36), inkOf(who.skin), 3) + wire(face.slice(-22), inkOf(who.skin), 3) + within([face], fill(loop('20 -120!, 14 -20, 16 34, 30 84, 60 130!, -10 130!, -14 30!, -120 -120!'), SKIN_SHADOW, .13) + haze([44, 34], 30, 22, '#f0485f', blushOf(who, mood)) + haze([54, 18], 16, 9, '#fff', .2) + haze([72 + tip, length - 9], 14, 12, '#e8566a', .2) +
      (who.stubble ? fill(whiskers, growth, who.stubble) + fill(moustache, growth, who.stubble) : '') + (who.beard === 'goatee' ? fill(moustache, growth, .85) + fill(goatee, growth, .85) : '') +
      (who.freckles ? [[44, 24], [54, 28], [62, 22], [48, 34], [70, 20], [36, 30]].map(at => dot(at, 1.2, mixed(who.skin, '#9a4420', .6), .75)).join('') : '') +
      (yearsOf(who) > .2 ? ['34 2, 28 4, 23 8', '34 -2, 28 -3, 23 -2'].map(fold => pen(spline(fold), 1.3, creaseOf(who), yearsOf(who) * .9)).join('') : '') + (who.hollow ? haze([38, 58], 26, 26, SKIN_SHADOW, .13) : '') + hairShadow) +
      (thick ? shape(whiskers, growth, 1.5, growth) + wire(spline(jaw.slice(0, 4).map(([x, y], i) => [x + (i < 2 ? 5 : -2), y + 9])), inkOf(growth), 2.6) + fill(moustache, growth) : '') + (who.grey ? within([thick ? whiskers : goatee], haze([jut - 10, chin - 8], 44, 34, GREY, who.grey), thick ? undefined : [face]) : '') +
      placed(EAR, ear(who) + wire(spline('4 -3, 6 12, 5 30'), mixed(who.skin, SKIN_SHADOW, .13), 5), 6, 1.08) +
      within([face], pen(spline([[85 - wings, length - 13], [80 - wings, length - 5], [86 - wings, length + 1]]), 1.8, creaseOf(who)) + pen(spline([[76, length - 1], [81, length - 3.5], [87, length - 2.5]]), 2.6, mixed(creaseOf(who), INK, .4))),
    eyes: eye(who, mood),
    brows: fill(ribbon(spline([[72, base - inner + tilt], [54, base - arch * .8 - (inner + outer) * .4], [31, base + 3 - outer - tilt]]), t => who.brows[0] * Math.min(1, .6 + t * 5) * (1 - t ** 2.4 * .9)), browColour(who)),
    mouth: within([face], fill(loop([corner(end), [out - 9, lips - 5 * full], corner([out + 5, lips - 9 * full]), corner([out + 5, lips + open + 10 * full]), [out - 7, lips + open + 9.5 * full]]), colour) + dot([out - 4, lips + open + 5], 3, shade(colour, .4), .7, 1.4) +
      (open ? shape(loop([corner(end), corner([out, lips]), corner([out - 2, lips + open]), [out - 12, lips + open * .7]]), '#56162a', 1) + fill(loop([corner(end), corner([out - 4, lips]), corner([out - 5, lips + Math.min(open, 6)]), [out - 12, lips + 3]]), '#fffaf6') : '')) +
      wire(spline([end, [out - 13, lips - smile * .12], meet]), mixed(colour, INK, .68), 1.7),
    earrings: placed(EAR, earring(who), 0, 1.08),
    glasses: who.glasses ? wire([[72, -9], [-8, -8]], lens, 2.8) + shape(loop('73 -17, 78 0, 75 20, 70 2'), '#ffffff40', 2.6, lens) : '',
  };
}

// Hairstyles, from the front and from the side, in the units of the head. A piece is one of
//   sheet: two edges with the same number of points, from the roots to the tips; mass: an outline; braid: a line.
// ears: earrings can be seen; overBack: what lies over the back of somebody seen from behind, if it isn't the same as `back`.
import {mirrored, moved, ring, symmetric} from './pen.mjs';

/**
 * The options in `more` travel on the same object as the two edges, so the helpers that rework a
 * sheet split off `sheet` and pass the rest through unchanged. Point n of the inner edge belongs
 * to point n of the outer one; whoever adds a point to one edge must add its partner to the other.
 */
const sheet = (inner, outer, more) => ({sheet: [inner, outer], ...more});
/**
 * Takes only a sheet: a mass or a braid has no `sheet` to map and would throw. The edges keep
 * their order, inner first, and the piece passed in is not changed.
 */
const onTheLeft = ({sheet: edges, ...more}) => ({sheet: edges.map(mirrored), ...more});
/**
 * Gives an array, the mirrored piece first, so it is either spread into a list or used as the
 * whole list.
 */
const pair = piece => [onTheLeft(piece), piece];
const mass = (outline, more) => ({mass: outline, ...more});
/** Shortens or lengthens what hangs below the ears, so that it ends at `length` instead of 260. */
const cut = (length, {sheet: edges, ...more}) => ({sheet: edges.map(edge => moved(edge, ([x, y]) => [x, y > 20 ? 20 + (y - 20) * (length - 20) / 240 : y])), ...more});

/**
 * The outline goes over the top from one temple to the other and returns lower down. In the middle
 * it spans -134 to -88, a band 46 high that leaves the face free.
 */
const crown = mass('-78 -40!, -76 -88, -44 -123, 0 -134, 44 -123, 76 -88, 78 -40!, 50 -76, 0 -88, -50 -76');
const sideCrown = mass('62 -76!, 44 -110, -10 -127, -70 -106, -101 -44, -92 20, -66 52, -40 40, -26 -14, -4 -18, 6 6!, 16 -30, 38 -58');
/**
 * The dark hair behind the head and neck. It is widest at .6 of its length, and its middle ends 6
 * higher than its corners: curtain(92, 88) reaches x 88 at y 55.2, then 72 at y 92, and 0 at y 86.
 * The second half repeats the first with the sign of x turned, so a change on one side needs the
 * same on the other.
 */
const curtain = (length, wide = 100) => mass(`0 -124, 70 -100, 92 -10, ${wide} ${length * .6}, ${wide - 16} ${length}, 0 ${length - 6}, ${16 - wide} ${length}, ${-wide} ${length * .6}, -92 -10, -70 -100`, {dark: true});

/** Loose hair with a parting at x = part. */
function loose({length, part = 0, wave = 0, fringe = [], sideFringe = [], tips = .74}) {
  // Only the first two points of each edge follow the parting; the rest hangs the same for every
  // p. With p = -24 the inner edge starts at -24 -82 and goes on to 15 -71. The left half is made
  // with -part and then mirrored, so that both halves start at the same x. `cut` comes last: at
  // length 285 the tip at y 260 moves to 20 + 240 * 265 / 240 = 285, while points down to y 20
  // stay.
  const fall = p => cut(length, sheet(`${p} -82, ${p * .5 + 27} -71, 56 -42, 70 -4, 72 50, 66 120, 62 190, 72 260`, `${p} -127, ${p * .5 + 38} -128, 78 -99, 97 -42, 103 36, 112 116, 122 190, 112 256`, {wave, tips, shine: [.24, .62]}));
  return {
    back: [curtain(length - 34)], front: [crown, onTheLeft(fall(-part)), fall(part), ...fringe],
    overBack: [cut(length, sheet('20 20, 34 70, 26 130, 30 190, 16 262', '-86 -30, -104 40, -110 116, -118 190, -100 262', {wave, tips: .9, locks: 6, ragged: .08, shine: [.5]}))],
    side: {front: [sideCrown, cut(length, sheet('64 -80, 44 -62, 22 -34, 8 10, 0 70, -4 130, -4 190, -14 260', '58 -98, 10 -131, -62 -118, -105 -52, -110 40, -112 120, -118 190, -104 256', {wave, tips, locks: 7, shine: [.27, .62]})), ...sideFringe], back: [cut(length * .85, sheet('-10 0, -14 80, -12 170, -16 260', '-60 0, -60 80, -50 170, -40 260', {wave}))]},
  };
}

/** Tied-back hair. */
function tied({back = [], front = [], sideBack = [], sideFront = [], part = 0}) {
  // It ends in a point: behind the near ear, or on the far edge of the face.
  const sweep = (p, end) => sheet(`${p} -80, ${p * .5 + 30} -70, 59 -44, 72 -18, ${end} 3`, `${p} -125, ${p * .5 + 40} -123, 74 -92, 88 -46, ${end + 2} 0`, {tips: 1, shine: [.42]});
  // The caller's pieces follow the basic ones in each list, so a bun or a tendril comes after the
  // smooth hair. The left sweep ends at x 84 and the right one at 76, the two cases named above.
  // `ears` is set twice because the side view is an object of its own.
  return {
    ears: true, back: [mass('0 -120, 70 -96, 80 -20, 62 56, 0 70, -62 56, -80 -20, -70 -96', {dark: true}), ...back], front: [crown, onTheLeft(sweep(-part, 84)), sweep(part, 76), ...front],
    side: {ears: true, back: sideBack, front: [sideCrown, sheet('40 -58, 14 -28, -22 -18, -50 6, -78 36', '64 -80, 30 -121, -38 -125, -94 -72, -100 0', {tips: 1, locks: 7, shine: [.4]}), ...sideFront]},
  };
}

/** Short sides; `top` is what grows above them. */
function short({top = [], sideTop = [], line = -74, height = -126, thin, curls}) {
  // The front is one closed band: over the top along `height`, then back along the hairline
  // `line`. The second half is reversed, as otherwise the outline would cross itself. `thin` is a
  // number that also serves as a switch: any value but 0 drops the hair at the back and pulls the
  // sides in, from 85 to 79 in front. It is also handed on with the piece, as `curls` is.
  return {
    ears: true, back: thin ? [] : [mass('0 -118, 66 -96, 80 -30, 70 30, 52 62, 0 66, -52 62, -70 30, -80 -30, -66 -96')],
    front: [mass([...symmetric(`0 ${height}, 44 ${height + 9}, 75 -84, ${thin ? 79 : 85} -42, 78 -6, 75 16!`), ...symmetric(`0 ${line}, 34 ${line - 1}, 58 ${line + 10}, 63 -42, 69 -20, 70 14!`).reverse()], {thin, curls}), ...top],
    side: {ears: true, front: [mass(`64 ${line}!, 46 ${height + 18}, -10 ${height}, -70 ${height + 22}, ${thin ? -95 : -101} -36, ${thin ? -80 : -84} 18, -62 ${thin ? 38 : 52}, -40 40, -30 -10, -12 -18, -3 -6, -2 18!, 9 16!, 14 -18, 32 -40, 36 ${line + 8}`, {thin, curls}), ...sideTop]},
  };
}

/**
 * One object shared by several styles, as are the other ready-made pieces here, so whoever draws
 * them must not change them. The empty `shine` asks for no bands of light. The lock narrows from
 * about 9 across at the roots to 2 at the tip.
 */
const tendril = sheet('52 -58, 67 -20, 70 24, 64 62, 70 96', '60 -62, 74 -22, 78 24, 70 62, 72 96', {locks: 1, tips: .4, shine: [], wave: 2});
const sideTendril = sheet('32 -54, 16 -14, 16 30, 10 66, 16 98', '22 -54, 7 -14, 8 30, 5 66, 14 98', {locks: 1, tips: .4, shine: []});
/**
 * Returns two pieces, the ball and a sheet of strands across it, so it fits `back` and `sideBack`
 * as a whole list. The strands are given in units of r around the centre: for knot(-62, 66, 44)
 * the point -.7 .5 lands at -92.8 88. The ball is a little flat, 88 wide and about 77 high.
 */
const knot = (x, y, r) => [mass(ring([x, y], r, r * .88, 8)), sheet(moved('-.7 .5, -.4 -.1, .1 -.1, .4 .6', ([u, v]) => [x + u * r, y + v * r]), moved('-.95 .1, -.55 -.7, .5 -.74, .95 .2', ([u, v]) => [x + u * r, y + v * r]), {tips: 1, locks: 3, shine: [.5]})];
/**
 * The two edges mirror each other, so this single sheet covers the whole forehead: 28 wide at the
 * roots, 144 at the tips, which end level at y -22.
 */
const bluntFringe = sheet('-14 -126, -52 -104, -70 -62, -72 -22', '14 -126, 52 -104, 70 -62, 72 -22', {locks: 7, tips: .86, ragged: .04, shine: [.45]});
const sweptFringe = sheet('-34 -92, -18 -62, 14 -38, 52 -20, 74 14', '-34 -124, 8 -124, 52 -102, 80 -56, 86 6', {locks: 4, tips: .62, ragged: .2, shine: [.36]});
/**
 * `low` moves just the last point of each edge, with the inner one 6 lower: -24 gives -24 and -18.
 * Within `loose` the parameter of the same name, a list, hides this function.
 */
const sideFringe = (low = -24) => sheet(`-10 -116, 12 -88, 22 -56, 22 ${low + 6}`, `-6 -122, 50 -110, 78 -72, 84 ${low}`, {locks: 4, tips: .8, ragged: .06, shine: [.45]});
/** A fringe that is brushed to this side, seen from there. */
const sideSwept = (low = 0) => sheet(`14 -104, 30 -86, 22 -58, 8 ${low - 22}, 0 ${low}`, `26 -121, 60 -104, 70 -70, 44 ${low - 16}, 14 ${low + 8}`, {locks: 5, tips: .6, ragged: .2, shine: [.4]});
/**
 * `lift` raises the outer edge between its fixed ends, most at the top: with 8 the point at x 6
 * rises from -128 to -136. `more` is spread last, so a style can replace the defaults, as `parted`
 * does with its tips.
 */
const backwards = (lift, more) => sheet('40 -62, 14 -68, -30 -62, -70 -40, -92 -6', `66 -76, ${66 + lift * .2} ${-112 - lift}, 6 ${-128 - lift}, -66 ${-114 - lift * .4}, -106 -50`, {locks: 5, tips: .7, shine: [.36], ...more});
/**
 * x, y is the middle of the roots, dx, dy the way to the tip, and `width` half the width at the
 * roots. tuft(6, -96, 14, 62, 13) starts from x -7 to 19 and ends between 13.5 -34 and 29.1 -40.2.
 */
const tuft = (x, y, dx, dy, width, more) => sheet([[x - width, y], [x - width * .8 + dx * .35, y + dy * .6], [x + dx - width * .5, y + dy]], [[x + width, y], [x + width + dx * .45, y + dy * .5], [x + dx + width * .7, y + dy * .9]], {locks: 2, tips: .25, shine: [.45], ...more});

/**
 * Built once, when the module loads. Not every style has every list: bob has neither `overBack`
 * nor `side.back`, and the short ones have no `side.back`, so a reader must cope with missing
 * ones. In `mane` the new `back` has to stand after the spread, or the one from `short` would
 * replace it.
 */
export const HAIRSTYLES = {
  waves: loose({length: 285, part: -24, wave: 8}),
  long: loose({length: 330}),
  lob: loose({length: 160, part: 22, wave: 5}),
  sleek: loose({length: 205, part: -30, fringe: [sweptFringe], sideFringe: [sideSwept(-4)], tips: .84}),
  bob: {
    back: [curtain(92, 88)], front: [crown, ...pair(sheet('0 -100, 44 -76, 66 -30, 70 24, 66 72, 50 108', '0 -130, 56 -120, 92 -60, 102 16, 100 76, 76 112', {tips: .88, ragged: .03, shine: [.3]})), bluntFringe],
    side: {front: [sideCrown, sheet('40 -100, 28 -66, 18 -20, 16 30, 22 74, 36 106', '20 -126, -44 -126, -96 -76, -112 -4, -102 58, -66 94', {tips: .9, ragged: .03, locks: 7, shine: [.32]}), sideFringe()]},
  },
  curls: {
    ears: true, back: [mass('0 -146, 78 -124, 122 -50, 136 40, 122 120, 66 150, 0 120, -66 150, -122 120, -136 40, -122 -50, -78 -124', {curls: 26})],
    front: [mass('-92 4, -104 -60, -70 -122, 0 -144, 70 -122, 104 -60, 96 10, 76 -6, 60 -44, 26 -66, -18 -78, -54 -54, -72 -20', {curls: 22})],
    side: {ears: true, front: [mass('72 -76, 52 -126, -16 -148, -92 -120, -136 -40, -138 50, -104 128, -48 138, -30 70, -32 0, -8 -20, 16 -22, 36 -54', {curls: 24})]},
  },
  bun: tied({back: knot(-62, 66, 44), sideBack: knot(-104, 34, 42), front: [tendril], sideFront: [sideTendril]}),
  topknot: tied({part: 20, back: knot(4, -142, 46), sideBack: knot(-62, -128, 44), front: pair(tendril), sideFront: [sideTendril]}),
  braid: tied({part: 26, back: [mass('-70 -10, -92 20, -98 80, -70 100, -50 60')], front: [{braid: '-80 76, -82 116, -84 160, -84 204, -78 250, -74 284', width: 54}, sheet('-84 270, -90 304, -84 344', '-66 270, -58 304, -60 340', {locks: 3, tips: .4, shine: []}), tendril],
    sideFront: [{braid: '-82 16, -84 76, -66 134, -44 190, -32 246, -28 296', width: 50}, sheet('-38 268, -44 304, -38 344', '-20 268, -12 304, -14 340', {locks: 3, tips: .4, shine: []}), sideTendril]}),
  ponytail: tied({part: -28, front: [sheet('-30 -86, -4 -66, 34 -48, 62 -16, 74 22', '-30 -122, 14 -124, 60 -100, 86 -46, 78 20', {locks: 3, tips: .6, shine: [.36]})], sideFront: [sheet('46 -74, 34 -58, 14 -40, -8 -24', '64 -80, 60 -58, 36 -32, 2 -10', {locks: 3, tips: .6, shine: [.4]})],
    back: [sheet('-20 -110, -52 -112, -72 -60, -72 30, -74 110, -88 196', '-6 -128, -66 -156, -122 -96, -130 10, -122 104, -112 186', {wave: 4, shine: [.28, .6]})],
    sideBack: [sheet('-76 -80, -100 -80, -110 -30, -104 40, -104 110, -116 190', '-60 -112, -116 -134, -162 -66, -162 30, -150 110, -142 180', {wave: 4, shine: [.28, .6]})]}),
  pixie: short({top: [sheet('-46 -84, -60 -60, -70 -28, -70 22', '-42 -126, -78 -102, -91 -52, -80 6', {locks: 2, tips: .6}), sheet('-46 -80, -22 -56, 16 -34, 52 -16, 70 30', '-46 -126, 4 -142, 62 -116, 94 -56, 90 22', {locks: 5, tips: .55, ragged: .25, shine: [.36]})],
    sideTop: [sheet('-20 -100, -40 -60, -46 -10, -50 50', '-20 -132, -84 -106, -108 -36, -84 44', {locks: 4, tips: .6, shine: [.35]}), sheet('-40 -112, -8 -76, 8 -40, 12 4', '-40 -130, 36 -132, 80 -84, 86 -24', {locks: 5, tips: .6, ragged: .2, shine: [.4]})]}),
  tousled: short({top: [mass('-84 -30, -94 -78, -62 -126, 0 -142, 60 -128, 92 -82, 84 -34, 62 -56, 30 -58, 4 -52, -26 -70, -60 -62', {curls: 25}), tuft(6, -96, 14, 62, 13, {locks: 1, wave: 3, shine: []})],
    sideTop: [mass('-98 0, -112 -60, -76 -120, -10 -142, 50 -128, 82 -84, 70 -56, 34 -54, 0 -36, -44 -20, -70 20', {curls: 25})]}),
  quiff: short({top: [sheet('-50 -70, -60 -64, -68 -46, -74 -22', '-48 -112, -72 -100, -86 -66, -84 -26', {locks: 2, tips: .7}), sheet('-50 -68, -20 -82, 20 -80, 54 -66, 74 -36', '-62 -100, -40 -146, 30 -158, 82 -120, 90 -50', {locks: 5, tips: .7, shine: [.4]})], sideTop: [sheet('44 -60, 16 -68, -28 -62, -70 -40, -92 -6', '60 -72, 66 -114, 14 -149, -60 -128, -106 -50', {locks: 5, tips: .7, shine: [.4]})]}),
  parted: short({line: -78, top: [sheet('-44 -78, -58 -68, -68 -46, -74 -20', '-40 -120, -70 -104, -85 -66, -83 -24', {locks: 3, tips: .8}), sheet('-44 -78, -12 -80, 22 -74, 54 -60, 72 -28', '-42 -120, -8 -136, 42 -130, 78 -96, 86 -36', {locks: 5, tips: .85, shine: [.4]})], sideTop: [backwards(4, {tips: .88})]}),
  floppy: short({top: [sheet('28 -84, 50 -62, 66 -36, 74 -4', '26 -128, 68 -116, 92 -70, 90 -10', {locks: 3, tips: .55, shine: [.36]}), sheet('30 -84, 10 -58, -22 -40, -56 -28, -76 -2', '28 -128, -14 -142, -64 -120, -92 -72, -94 -14', {locks: 5, tips: .55, ragged: .25, shine: [.36]})], sideTop: [backwards(8), sideSwept(-20)]}),
  mane: {...short({line: -84, top: pair(sheet('0 -76, 24 -78, 48 -58, 62 -30, 76 -8', '0 -132, 40 -140, 82 -112, 102 -60, 100 0', {locks: 4, tips: .55, ragged: .2, shine: [.36]})), sideTop: [sheet('40 -60, 12 -36, -26 -22, -44 20, -52 86', '66 -76, 44 -136, -44 -134, -108 -50, -100 70', {locks: 6, tips: .75, wave: 3, shine: [.33]})]}), back: [curtain(66, 86)]},
  coils: short({thin: .8, line: -72, height: -118, top: [mass('-72 -70, -72 -116, -42 -146, 0 -152, 42 -146, 72 -116, 72 -70, 40 -76, 0 -76, -40 -76', {curls: 11})], sideTop: [mass('-88 -66, -80 -114, -34 -148, 24 -148, 62 -122, 66 -78, 20 -70, -30 -66', {curls: 11})]}),
  buzz: short({thin: .9, line: -72, height: -120}),
};

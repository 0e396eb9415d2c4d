// What people wear. Every outfit takes one or two colours; all of them are clothes to go out in.
// Garments are cut flat, for the front of a woman; the trunk (trunk.mjs) wraps them around whoever wears them.
import {shade} from '../ink.mjs';
import {GOLD} from './head.mjs';
import {CLOTH_SHADOW, distance, dot, fill, haze, inkOf, loop, mirrored, moved, pen, plus, points, range, ring, shape, spline, symmetric, wire, within} from './pen.mjs';

// The right half of each neckline; the cloth hangs below it.
const NECKS = {
  crew: '0 20, 34 8, 56 -34!, 300 -90', vee: '0 98!, 36 40, 66 -28!, 300 -90', scoop: '0 84, 48 62, 72 -24!, 300 -90', collar: '0 84!, 28 20, 46 -50!, 300 -90', closed: '0 4!, 30 -16, 46 -50!, 300 -90',
  tank: '0 84, 46 64, 68 -30!, 98 -20!, 100 70, 134 142!, 300 150', heart: '0 128!, 30 106, 72 98, 112 112, 140 136!, 300 140', off: '0 98, 70 92, 140 84!, 300 84', halter: '0 10, 30 0, 46 -42!, 58 -30!, 82 56, 134 140!, 300 150',
  high: '0 -30, 46 -50!, 300 -90', back: '0 -22, 34 -28, 54 -42!, 300 -90', lowBack: '0 196, 70 172, 140 136!, 300 140', tankBack: '0 66, 48 50, 84 -16!, 112 -6!, 108 70, 134 142!, 300 150',
};

/** Helpers for drawing garments. All take flat, unwrapped points. */
export function tailor(body, {colour, colour2}) {
  // Points go through `body.on` before the curve is laid, so a curve fits the body only at the
  // points it was given. `ink` comes from the first colour, so seams keep that tone even on a
  // patch of other cloth.
  const line = list => spline(body.on(list)), area = list => loop(body.on(list)), ink = inkOf(colour);
  // A panel takes its outline from its own cloth, while a seam is a pen stroke in the garment's
  // ink, thin at both ends.
  const panel = (list, cloth = colour) => shape(area(list), cloth, 2.6), seam = (list, width = 2.6, opacity = .75) => pen(line(list), width, ink, opacity);
  // The shadow is the same outline, moved 7 down after the body has bent it, so it falls straight
  // down the page however the body is turned. The panel must come second: it covers the shadow
  // except for a rim below.
  const flap = (list, cloth) => fill(area(list).map(([x, y]) => [x, y + 7]), CLOTH_SHADOW, .2) + panel(list, cloth);
  return {
    colour, colour2, line, area, panel, seam, flap, body,
    // Takes the right half and draws its mirror image first, so where the two meet or overlap in
    // the middle, the piece with positive x lies on top. `draw` gets lists of points, not text,
    // and whatever follows the list goes to both calls.
    both: (draw, list, ...more) => draw(mirrored(list), ...more) + draw(points(list), ...more),
    // The outline is a wider line in dark ink beneath: 3.6 more in width leaves 1.8 showing on
    // either side.
    cord: (list, cloth, width) => wire(line(list), inkOf(cloth), width + 3.6) + wire(line(list), cloth, width),
    // Only the centre of a button follows the body; the ring is made afterwards, so it stays a
    // true circle on a turned trunk.
    buttons: (x, heights, cloth = '#fff8ee', r = 4.6) => heights.map(y => shape(ring(body.surface([x, y]), r), cloth, 1.5)).join(''),
  };
}
/**
 * Seven points rather than two ends, so that the line can follow the body in between. From 170
 * they are 75 apart: 170, 245 and so on to 620.
 */
const down = (x, from, to = 620) => range(7, i => [x, from + (to - from) * i / 6]);
/**
 * Nine points, 44 apart, from x -176 to 176. The sag is a parabola, full in the middle and nothing
 * at the ends: `across(296)` runs from 296 down to 308 and back to 296; a sag of 0 is level.
 */
const across = (y, sag = 12) => range(9, i => [(i - 4) * 44, y + sag * (1 - ((i - 4) / 4) ** 2)]);
/**
 * The lower edge is reversed so that both edges make one outline without crossing. The last
 * argument means two things: a line width of 2.2 for `shape`, but an opacity of 1 for `fill`.
 */
const band = (t, y, height, cloth, outlined) => (outlined ? shape : fill)([...t.line(across(y)), ...t.line(across(y + height)).reverse()], cloth, outlined ? 2.2 : 1);
/**
 * Only buttons below the start of the placket are kept. Starting at 84 or at 10 leaves all five;
 * starting at 122 would lose the first.
 */
const placket = (t, from = 84) => t.seam(down(-7, from), 2.2) + t.seam(down(8, from), 1.6, .4) + t.buttons(1, [122, 192, 262, 332, 402].filter(y => y > from));
/**
 * The inner edge keeps close to the `collar` neckline, which ends at 84 in the middle where the
 * leaves meet at 86. Change one and the other has to follow, or cloth and collar come apart.
 */
const openCollar = (t, cloth) => t.both(t.flap, '41 -62!, 58 -42, 78 4, 76 40!, 46 26!, 0 86!, 26 20, 39 -24', cloth);
/**
 * Here the leaves meet at 0 4, the lowest point of the `closed` neckline.
 */
const closedCollar = (t, cloth) => t.both(t.flap, '41 -62!, 53 -44, 56 -8, 36 38!, 0 4!, 28 -20', cloth);
/**
 * The knot is drawn second, since it reaches down to 34 and has to hide the top of the blade at
 * 26.
 */
const tie = (t, cloth) => t.panel('-7 26!, 7 26!, 19 200, 20 290!, 0 320!, -20 290!, -18 200', cloth) + t.panel('0 4!, 14 14!, 8 34!, -8 34!, -14 14!', cloth);
/** A knitted collar. On a turned body its ends reach round the neck. */
const rib = (t, cloth) => {
  // The third point that `neck` gives for each side is where the collar ends on a turned body.
  const [nape, throat] = [-1, 1].map(side => t.body.neck(side)[2]);
  // Seen from the front, the line is mirrored from `rest` and `end`, and `near` is unused. Turned,
  // it can't be symmetrical: it runs from the nape through `near` and `rest` to the throat. `near`
  // must end in a comma, as the two texts are simply joined. A positive `dy` marks the lower edge,
  // whose ends are also spread sideways.
  const edge = (dy, near, rest, end) => spline(t.body.sin > .1 ? [plus(nape, [dy > 0 ? -12 : 0, dy]), ...t.body.on(near + rest), plus(throat, [dy > 0 ? 20 : 0, dy])] : t.body.on(symmetric(`${rest}, ${end}`)));
  // Upper edge, then the lower one backwards. In the middle they lie at 18 and 34, so the knitting
  // is 16 deep there.
  return shape([...edge(-2, '-44 -18, -33 6, ', '0 18, 33 6', '52 -38'), ...edge(12, '-56 -4, -42 20, ', '0 34, 42 20', '66 -28').reverse()], cloth, 2.4);
};
/** A high collar, right round the neck. */
const tube = (t, cloth) => {
  // Each side gets an upper and a lower corner, set off from the neck: the upper one 4 outwards
  // and 6 up, the lower one 11 outwards and 2 down, so the collar widens towards the shoulders.
  const [nape, throat] = [-1, 1].map(side => [1, 2].map(i => plus(t.body.neck(side)[i], [side * (i * 7 - 3), i * 8 - 14])));
  // The second curve already runs from throat to nape, so it needs no reversing to close the
  // outline.
  const outline = [...spline([nape[0], t.body.surface([0, -58]), throat[0]]), ...spline([throat[1], t.body.surface([0, 2]), nape[1]])];
  // Same shadow and outline as `flap`, written out because these points are already on the page;
  // `flap` would send them through the body a second time.
  return fill(outline.map(([x, y]) => [x, y + 7]), CLOTH_SHADOW, .2) + shape(outline, cloth, 2.6);
};
/**
 * Left out when `chained` is set, so that two chains don't lie over each other. `tailor` doesn't
 * set it; without it the necklace is drawn. The drop begins at 50, just above the lowest point of
 * the line at 52, and so seems to hang from it.
 */
const necklace = t => t.chained ? '' : wire(t.line(symmetric('0 52!, 30 18, 47 -38')), GOLD, 2.2) + shape(loop(t.body.on('0 50!, 7 64, 0 74, -7 64')), '#ffe9f0', 2.4, GOLD);
const belt = (t, cloth) => band(t, 296, 30, cloth, true);
/**
 * The folds start at 296, just above the belt, whose upper edge sags to about 308 here, and fan
 * outwards as they rise.
 */
const gathers = t => t.both(t.seam, '28 296, 36 262, 52 228', 2.2, .4);
/**
 * The right front of a jacket; its first points are the inner edge. `gap` is half the opening at
 * the chest, `closes` half of it from 300 to 400. With 40 and 36 the edge lies at 48, 40, 36, 36
 * and, at the hem, 52. With `closes` at 0 the fronts meet down to 400 and part again below, where
 * `vent` fills the opening from 396.
 */
const frontPanel = (gap, closes) => `50 -52!, ${gap + 8} 70, ${gap} 180, ${closes} 300, ${closes} 400, ${closes + 16} 620!, 320 620!, 320 -80!`;
/** What a buttoned jacket shows below its last button: its own other side, and no shirt tail. */
const vent = t => t.panel('-60 396!, 60 396!, 70 640!, -70 640!', shade(t.colour, -.1));
/**
 * A `closes` of 10 or less counts as buttoned and narrows the chest as well.
 */
const jacket = (t, closes = 30) => t.both(t.flap, frontPanel(closes > 10 ? 40 : 30, closes));
/**
 * Needs the same `closes` as the jacket beneath, since the lapel ends on its front edge at 292.
 * Halfway up it reaches 2 or 3 further in than `gap`, at 38 against 40 or 27 against 30, and so
 * covers that edge.
 */
const lapels = (t, closes = 30, cloth = shade(t.colour, -.1)) => t.both(t.flap, `44 -58!, 66 -36, 88 36!, 70 50!, 94 66!, 62 180, ${closes} 292!, ${closes > 10 ? 38 : 27} 170, 43 50`, cloth);
/**
 * The slits stay at this height whatever the hem.
 */
const pockets = t => t.both(t.seam, '62 408, 90 406, 118 400', 4);
const hood = (t, cloth) => t.both(t.flap, '42 -72!, 80 -62, 104 -14, 70 34, 0 58!, 0 30!, 34 -4', cloth);
/**
 * `vee` is the height at which the two fronts meet in the middle. Whatever closes them has to
 * start no higher: the seam of `hivis` begins at the same 170, the buttons of `waistcoat` at 240
 * under a vee of 210.
 */
const vest = (t, vee) => t.both(t.flap, `58 -40!, 44 80, 0 ${vee}!, 0 400, 0 620!, 320 620!, 320 190!, 132 190!, 94 90, 94 -30!`);
/**
 * Straps first: their lower ends lie 6 below the top corners of the bib, which then covers them.
 */
const bib = (t, top, strap) => t.both(t.cord, `58 ${top + 6}, 66 50, 72 -22`, t.colour, strap) + t.flap(`-72 ${top}!, 0 ${top + 4}, 72 ${top}!, 82 260, 130 340!, 320 350!, 320 640!, -320 640!, -320 350!, -130 340!, -82 260`);
/**
 * The hanging end comes first, so that the wrap around the neck hides where it begins.
 */
export const scarf = (t, cloth) => t.flap('14 10!, 70 0!, 80 130, 78 270!, 26 276!, 24 130', shade(cloth, -.08)) + t.flap('-46 -76!, 0 -52, 46 -76!, 70 -40, 70 6, 0 46, -70 6, -70 -40', cloth) + pen(t.line('-58 -34, -10 4, 56 -22'), 3, inkOf(cloth), .6);

// neck; sleeve: .5 reaches the elbow, 1 the wrist; slack: how far cloth stands off; hem: where it ends, or else it is tucked in;
// skirt: see legs.mjs; suit: the trousers have the first colour; layered: the second colour is worn beneath the first, and with
// `sleevesUnder` has the sleeves; buttoned: only down to the last button does it show; inside: what lies on the body; above: what stands over neck and shoulders
export const OUTFITS = {
  tee: {neck: 'crew', sleeve: .26, slack: 5, above: t => rib(t, shade(t.colour, -.08))},
  vneck: {neck: 'vee', sleeve: .24, slack: 4},
  tank: {neck: 'tank', slack: 1},
  gymwear: {neck: 'tank', slack: 1, suit: true, inside: t => band(t, 292, 34, shade(t.colour, -.22), true)},
  blouse: {neck: 'collar', sleeve: .94, slack: 8, inside: t => placket(t), above: t => t.both(t.flap, '42 -50!, 62 -30, 72 12, 52 40, 0 86!, 26 20, 39 -24', shade(t.colour, .25))},
  offshoulder: {neck: 'off', sleeve: .15, sleeveFrom: .04, slack: 5, open: true, allRound: true, inside: t => t.flap('-300 84!, -140 84!, -70 92, 0 98, 70 92, 140 84!, 300 84!, 300 136!, 140 138!, 70 152, 0 156, -70 152, -140 138!, -300 136!', shade(t.colour, .12)) + [-90, -54, -18, 18, 54, 90].map(x => t.seam([[x, 104], [x + 2, 126], [x, 148]], 2, .45)).join(''), above: necklace},
  dress: {neck: 'heart', slack: 1, skirt: 1, open: true, inside: t => t.both(t.cord, '62 102, 64 34, 72 -20', t.colour, 7) + gathers(t) + belt(t, shade(t.colour, -.25))},
  gown: {neck: 'heart', slack: 1, skirt: 2, open: true, inside: t => ['0 130, -50 200, -112 250', '30 170, -30 240, -100 290', '112 200, 50 250, -40 296'].map(fold => t.seam(fold, 2.4, .45)).join('') + belt(t, shade(t.colour, -.25)), above: necklace},
  halter: {neck: 'halter', slack: 1, skirt: 2, open: true, inside: t => t.both(t.seam, '14 30, 34 90, 48 150', 2.2, .4) + gathers(t) + belt(t, GOLD)},
  wrap: {neck: 'vee', sleeve: .4, slack: 4, skirt: 1, inside: t => t.seam('0 98, -40 200, -84 296') + belt(t, shade(t.colour, -.2)), above: necklace},
  sweater: {neck: 'crew', sleeve: .96, slack: 10, hem: 450, inside: t => [-66, -22, 22, 66].map(x => wire(t.line(range(22, i => [x + (i % 2 ? 5 : -5), 60 + i * 17])), shade(t.colour, -.3), 2.2, .3)).join('') + band(t, 418, 60, shade(t.colour, -.1), true), above: t => rib(t, shade(t.colour, -.12))},
  turtle: {neck: 'high', sleeve: .96, slack: 4, above: t => tube(t, shade(t.colour, -.07)) + [-28, -10, 10, 28].map(x => t.seam([[x, -58], [x, -36], [x * 1.1, -12]], 1.8, .4)).join('')},
  shirt: {neck: 'collar', sleeve: .95, slack: 6, inside: t => placket(t), above: t => openCollar(t, shade(t.colour, .16))},
  shirtRolled: {neck: 'collar', sleeve: .62, cuff: true, slack: 6, inside: t => placket(t) + t.panel('40 120!, 92 118!, 90 176!, 66 186!, 42 178!'), above: t => openCollar(t, shade(t.colour, .16))},
  polo: {neck: 'closed', sleeve: .26, slack: 5, inside: t => t.panel('-10 4!, 10 4!, 10 110!, -10 110!') + t.buttons(0, [44, 86]), above: t => closedCollar(t, shade(t.colour, .18))},
  blazer: {neck: 'scoop', menNeck: 'crew', sleeve: .95, slack: 7, hem: 500, layered: true, inside: t => jacket(t) + pockets(t), above: t => lapels(t)},
  leather: {neck: 'crew', sleeve: .95, slack: 8, hem: 420, layered: true, inside: t => jacket(t, 36) + t.both(list => wire(t.line(list), '#c9ccd8', 3), '70 330, 84 300, 96 266'), above: t => t.both(t.flap, '44 -60!, 72 -40, 108 22!, 74 40!, 110 92!, 38 220!, 44 60', shade(t.colour, .1)) + t.buttons(92, [88], '#d8dae4', 4) + t.buttons(-92, [88], '#d8dae4', 4)},
  suit: {neck: 'closed', sleeve: .95, slack: 7, hem: 520, layered: true, buttoned: true, suit: true, inside: t => (t.tied ? tie(t, '#a82a4c') : '') + vent(t) + jacket(t, 0) + pockets(t) + t.panel('74 150!, 88 132!, 108 146!', '#fff') + t.buttons(6, [316, 384], shade(t.colour, -.3), 6), above: t => closedCollar(t, t.colour2) + lapels(t, 0)},
  coat: {neck: 'crew', sleeve: .96, slack: 12, hem: 560, layered: true, buttoned: true, inside: t => vent(t) + jacket(t, 0) + t.buttons(-34, [320, 410], '#4a3028', 8) + t.buttons(34, [320, 410], '#4a3028', 8), above: t => lapels(t, 0) + scarf(t, t.colour2)},
  // without a scarf, to share
  overcoat: {neck: 'crew', sleeve: .96, slack: 12, hem: 560, layered: true, buttoned: true, inside: t => vent(t) + jacket(t, 0) + t.buttons(34, [320, 410], '#4a3028', 8), above: t => lapels(t, 0)},
  cardigan: {neck: 'scoop', menNeck: 'crew', sleeve: .95, slack: 10, hem: 480, layered: true, inside: t => jacket(t, 34) + t.both(t.seam, '68 -30, 62 80, 54 200, 50 320, 54 480', 2, .5) + t.buttons(-44, [230, 300, 370, 440])},
  hoodie: {neck: 'crew', sleeve: .96, slack: 13, hem: 480, pouch: true, inside: t => t.panel('-56 320!, 56 320!, 90 410!, 86 440!, -86 440!, -90 410!') + band(t, 448, 60, shade(t.colour, -.1), true), above: t => hood(t, shade(t.colour, -.08)) + t.both(t.cord, '20 50, 24 110, 20 166', '#fff8f0', 3.5)},
  raincoat: {neck: 'crew', sleeve: .96, slack: 13, hem: 560, inside: t => t.seam(down(-14, 50)) + t.buttons(2, [110, 200, 290, 380, 470], '#3d4257', 6) + pockets(t), above: t => hood(t, shade(t.colour, .14))},
  stripes: {neck: 'crew', sleeve: .95, slack: 4, layered: true, sleevesUnder: true, bands: true, allRound: true, inside: t => range(10, i => band(t, 92 + i * 41, 18, t.colour)).join('')},
  uniform: {neck: 'closed', sleeve: .28, cuff: true, slack: 5, inside: t => placket(t, 10) + t.both(t.panel, '42 110!, 94 108!, 92 164!, 68 174!, 44 166!') + tie(t, '#27375e'), above: t => closedCollar(t, shade(t.colour, .25)) + t.both(t.cord, '82 -8, 106 2, 130 12', '#27375e', 13) + t.both(list => wire(t.line(list), GOLD, 4), '120 2, 116 13')},
  dungarees: {neck: 'crew', sleeve: .26, slack: 5, layered: true, sleevesUnder: true, suit: true, inside: t => bib(t, 120, 20) + t.buttons(-58, [134], GOLD, 7) + t.buttons(58, [134], GOLD, 7) + t.panel('-40 180!, 40 180!, 40 246!, 0 262!, -40 246!', shade(t.colour, -.1))},
  apron: {neck: 'collar', sleeve: .62, cuff: true, slack: 6, hem: 560, layered: true, sleevesUnder: true, inside: t => bib(t, 126, 11) + t.cord(across(344), shade(t.colour, -.15), 9) + t.panel('-60 400!, 60 400!, 62 500!, -62 500!', shade(t.colour, -.1)), above: t => openCollar(t, shade(t.colour2, .15))},
  hivis: {neck: 'crew', sleeve: .26, slack: 6, hem: 470, layered: true, sleevesUnder: true, inside: t => vest(t, 170) + t.both(t.cord, '76 -16, 70 90, 68 200, 66 290', '#eef2e6', 17) + band(t, 290, 30, '#eef2e6', true) + t.seam(down(0, 170))},
  waistcoat: {neck: 'collar', sleeve: .64, cuff: true, slack: 5, hem: 452, layered: true, sleevesUnder: true, inside: t => vest(t, 210) + t.buttons(7, [240, 296, 352, 408], GOLD) + t.both(t.seam, '50 340, 76 338, 98 332', 4), above: t => openCollar(t, t.colour2)},
  sari: {neck: 'scoop', sleeve: .24, slack: 1, skirt: 2, layered: true, sleevesUnder: true, inside: t => t.flap('62 -40!, 30 90, -50 210, -130 290!, -320 300!, -320 640!, 320 640!, 320 150!, 140 130!, 122 -20!') + t.cord('66 -30, 32 90, -48 210, -132 292', GOLD, 13) + ['84 0, 50 150, -70 310', '100 30, 78 180, -10 330', '116 110, 100 230, 56 330'].map(fold => t.seam(fold, 2.6, .5)).join(''), above: necklace},
  towel: {neck: 'crew', sleeve: .26, slack: 5, above: t => t.both(end => t.flap(end, t.colour2) + within([t.area(end)], wire(t.line(across(206, 0)), '#5fb3c4', 9)), '42 -62!, 72 -48, 84 30, 86 230!, 34 236!, 38 40')},
};

/** Only a long jacket or a hoodie has pockets of its own; below a short one they belong to the trousers or the skirt. */
export const ownPockets = ({hem = 0, pouch}) => pouch || hem > 460;
/** The opening of the left pocket, its inner end first. */
export function pocketOf(outfit, {waist}) {
  // A garment without a hem is tucked in and counts as 0 here.
  const {hem = 0, pouch} = outfit;
  // Both points lie on the slanting side of the pouch that `hoodie` draws, from -56 320 to -90
  // 410. If that panel moves, these must move too.
  if (pouch) return [[-62, 334], [-88, 404]];
  // A long jacket has its pocket 110 above the hem: 390 for a hem of 500. Otherwise the pocket
  // must clear both the waist and the hem, so a jacket ending at 420 puts it at 442 or lower.
  const top = ownPockets(outfit) ? hem - 110 : Math.max(waist + 32, hem + 22);
  // A jacket pocket is almost level, 64 across and 10 down; that of trousers or a skirt is steep,
  // 46 across and 62 down.
  return ownPockets(outfit) ? [[-60, top], [-124, top + 10]] : [[-70, top], [-116, top + 62]];
}

/** A collar from behind, folded over the nape. That of a jacket shows some of what is worn beneath. */
export function nape(outfit, t) {
  // Something layered that has a collar and sleeves of its own counts as a jacket. A cardigan has
  // no `above` and so doesn't.
  const jacket = outfit.layered && outfit.above && !outfit.sleevesUnder, fold = (top, low, cloth) => t.flap(`-46 ${top}!, 0 ${top + 12}, 46 ${top}!, 68 ${low - 22}, 0 ${low}, -68 ${low - 22}`, cloth);
  // The inner collar is drawn first and stands 12 higher, which leaves a strip of it in sight
  // above the outer one.
  if (jacket) return fold(-66, -18, t.colour2) + fold(-54, -2, shade(t.colour, -.1));
  // With `sleevesUnder` the collar belongs to the garment beneath, hence the second colour.
  // Necklines not named here get nothing at the nape.
  return ['collar', 'closed'].includes(outfit.neck) ? fold(-64, -4, shade(outfit.sleevesUnder ? t.colour2 : t.colour, .16)) :
    ['crew', 'vee'].includes(outfit.neck) ? t.panel('-54 -42!, -34 -28, 0 -22, 34 -28, 58 -43!, 66 -31!, 38 -14, 0 -8, -38 -14, -62 -30!', shade(t.colour, -.06)) : '';
}

/** The cloth over a trunk, without what the outfit adds to it. */
export function cloth(outfit, t, who, fromBehind) {
  // From behind, an open outfit is cut low and a tank keeps its straps; the rest get a plain back.
  // Only an outfit both `open` and `allRound` keeps its front neckline there. From the front,
  // `menNeck` replaces the neckline for a man, where there is one: a blazer's `scoop` becomes
  // `crew`.
  const neck = fromBehind && !(outfit.open && outfit.allRound) ? outfit.open ? 'lowBack' : outfit.neck === 'tank' ? 'tankBack' : 'back' : who.sex === 'm' && outfit.menNeck || outfit.neck;
  // From the front, the ground of a layered outfit is what is worn beneath, and `inside` lays the
  // outer garment on it. From behind, a jacket hides that layer, so the first colour is used
  // unless the sleeves too are from beneath. The neckline runs left to right, so the far corners
  // follow right before left; otherwise the outline would cross itself.
  const edge = t.line(symmetric(NECKS[neck])), colour = outfit.layered && (!fromBehind || outfit.sleevesUnder) ? t.colour2 : t.colour, area = [...edge, t.body.bent([500, 900]), t.body.bent([-500, 900])];
  // `bare` is closed over the top instead of below. Sharing the neckline with `area`, it meets the
  // cloth without a gap.
  return {area, colour, bare: [...edge, t.body.bent([700, 100]), t.body.bent([700, -700]), t.body.bent([-700, -700]), t.body.bent([-700, 100])], edge: wire(edge, inkOf(colour), 2.8)};
}

/** A chain round the neck. In an open collar it is shorter, and disappears under it. */
const links = (t, metal, lowest = t.collared ? 26 : 56) => {
  // Under a collar the chain ends on the body at fixed points beside the neck, otherwise at the
  // neck itself.
  const [nape, throat] = [-1, 1].map(side => t.collared ? t.body.surface([side * 48, -36]) : plus(t.body.neck(side)[2], [side * 2, 0]));
  // The corner at `lowest` makes the chain hang to a point. Forty steps a span give points close
  // together, from which a bead is kept only when more than 6 from the last one kept. The list
  // starts with the first point, which is then 0 from itself and isn't added twice.
  const line = spline([nape, ...t.body.on(symmetric(`0 ${lowest}!, ${t.collared ? '24 -2' : '32 22'}`)), throat], false, 40), beads = line.reduce((kept, at) => distance(at, kept.at(-1)) > 6 ? [...kept, at] : kept, [line[0]]);
  // Beads are 4 wide and more than 6 apart, so the dark line shows between them as links.
  return wire(line, shade(metal, -.5), 4) + beads.map(at => dot(at, 2, metal)).join('');
};
/** The same chain worn under the clothes: torso.mjs draws it on the skin. */
export const tuckedChain = t => links(t, GOLD, 210);
const ringOnChain = t => {
  const [x, y] = t.body.surface([0, 70]);
  // `ring` stops one step short of its start and `wire` doesn't close a line, so the first point
  // is added again to shut the hoop.
  const hoop = [...ring([x, y], 12), [x + 12, y]];
  // From back to front: chain, dark hoop, gold hoop 3 narrower, then the stone over the lower rim
  // with its glint.
  return links(t, GOLD) + wire(hoop, shade(GOLD, -.5), 8) + wire(hoop, GOLD, 5) + shape(ring([x, y + 14], 6, 5), '#d42a48', 1.8) + dot([x + 2, y + 12], 1.8, '#fff', .8);
};
const chain = (t, metal) => {
  // The pendant is 12 below the lowest point of the chain in both cases: 38 against 26, 68 against
  // 56. These go with the defaults in `links`.
  const [x, y] = t.body.surface([0, t.collared ? 38 : 68]);
  // The heart is shifted on the page, not bent with the body, so it keeps its shape; `moved` also
  // keeps its corners. Two crossing strokes over a haze, with their centre at its upper right,
  // make the sparkle.
  return links(t, metal) + shape(loop(moved('0 13!, -12 0, -11 -9, -4 -10, 0 -5!, 4 -10, 11 -9, 12 0', p => plus(p, [x, y]))), metal, 1.6) +
    haze([x + 5, y - 5], 22, 22, '#fff', .7) + pen([[x - 11, y - 5], [x + 5, y - 5], [x + 21, y - 5]], 2.4, '#fff') + pen([[x + 5, y - 21], [x + 5, y - 5], [x + 5, y + 11]], 2.4, '#fff');
};

// Things worn around the neck.
export const ON_THE_NECK = {
  scarf: t => scarf(t, '#d9434f'),
  // The knot comes last, to cover the point at 0 14 where both wings meet.
  bowtie: t => t.both(t.flap, '0 14!, 36 -4!, 38 34!', '#c2365b') + shape(ring(t.body.surface([0, 14]), 9), '#a32348', 2.4),
  // loosened, for an open collar
  tie: t => t.both(t.flap, '40 -44!, 50 -30, 12 84!, 0 70!', '#a82a4c') + t.flap('-10 96!, 10 96!, 24 280, 22 366!, -4 396!, -24 360!, -20 280', '#a82a4c') + t.panel('-15 66!, 15 66!, 11 104!, -11 104!', '#a82a4c'),
  chain: t => chain(t, GOLD),
  silver: t => chain(t, '#e3e8f5'),
  ring: ringOnChain,
  links: t => links(t, GOLD),
  // Draws nothing over the clothes: this chain is worn under them, and `tuckedChain` makes it.
  tucked: () => '',
};

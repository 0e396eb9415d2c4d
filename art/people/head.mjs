// A head from the front or turned a little to the right. Its origin lies between the eyes; it is about 150 wide and 230 high.
import {INK, mixed} from '../ink.mjs';
import {GREY, NOSES, brows, creaseOf, eyes, madeUp, marks, mouth, mouthHeight, nose} from './features.mjs';
import {MOUTHS} from './moods.mjs';
import {SKIN_SHADOW, clamp, corner, dot, fill, haze, inkOf, loop, moved, pen, placed, radians, ring, shape, spline, wire, within} from './pen.mjs';

export const GOLD = '#f0bf52';
/**
 * Each hangs from the hole in the ear at 0, 0. They are functions, so nothing is drawn until
 * `earring` asks for one by its key; an unknown key throws. The hoop repeats its first point to
 * close the line, and its wider brown line leaves an edge of 1 on both sides of the gold.
 */
const EARRINGS = {
  stud: () => shape(ring([0, 0], 3.6), '#fff6ea', 1.2),
  hoop: () => wire([...ring([0, 15], 10, 16), [10, 15]], '#7a4a1a', 4.6) + wire([...ring([0, 15], 10, 16), [10, 15]], GOLD, 2.6),
  drop: () => wire([[0, 0], [0, 12]], GOLD, 2) + shape(loop('0 9!, 7 24, 0 32, -7 24'), GOLD, 1.3) + dot([0, 24], 3, '#c2365b') + dot([0, 0], 3, GOLD),
};
/** A left ear, with the edge that grows from the head at x = 0. */
export const ear = who => shape(loop('4 -4, -6 -12, -15 -7, -16 10, -10 28, -2 36, 6 30'), who.skin, 2.6) + fill(loop('0 2, -8 -5, -11 4, -7 20, 0 22'), SKIN_SHADOW, .25) + pen(spline('-1 2, -8 -5, -11 5, -6 19'), 1.7, creaseOf(who));
export const earring = who => who.earrings ? placed([-3, 32], EARRINGS[who.earrings]()) : '';
/**
 * `??` lets a mood set 0 for no blush at all. The cap is reached with make-up at a factor of 2:
 * .52 becomes .4, while without make-up it stays .28.
 */
export const blushOf = (who, mood) => Math.min(.4, (madeUp(who) ? .26 : .14) * (mood.blush ?? 1));

function glasses(kind, see) {
  // The lenses curve round the face: the depth is 84 in the middle and about 69 at x 62, where the
  // arms start.
  const lens = side => (kind === 'round' ? ring([37, 1], 25, 23) : loop('13 -11, 36 -16, 62 -13, 61 8, 50 18, 24 18, 15 8')).map(([x, y]) => see([side * x, y], 84 - x * x / 260));
  const colour = kind === 'round' ? '#7a3a2a' : '#2a2230', width = kind === 'round' ? 2.4 : 3.2;
  return [-1, 1].map(side => fill(lens(side), '#fff', .1) + wire([...lens(side), lens(side)[0]], colour, width) + wire([see([side * 62, -7], 69), see([side * 74, -7], side > 0 ? 30 : 0)], colour, width)).join('') +
    wire(spline([see([-13, -5], 83), see([0, -9], 86), see([13, -5], 83)]), colour, width);
}

/** light: -1 when it comes from the left, 1 from the right. */
export function head(who, mood, degrees, light) {
  // `see` turns a point about the upright axis; z is how far it lies in front of that axis, and y
  // stays. At 0 degrees z has no effect. At 30 degrees a point at x 0 with z 80 moves 40 to the
  // right, so features that stand out move more than flat ones.
  const turn = Math.sin(radians(degrees)), across = Math.cos(radians(degrees)), see = ([x, y], z) => [x * across + z * turn, y];
  const {cheek, jaw: [jawX, jawY], chin, point} = who, angular = who.sex === 'm';
  // x, y, and how deep the edge of the face lies on the far and on the near side
  const edge = [[48, -102, 10, -30], [71, -62, 24, -40], [75, -24, 22, -30], [cheek - 2, -2, 18, -14], [cheek, 18, 26, -3], [(cheek + jawX) / 2 + (angular ? -.5 : 1.2), (jawY + 18) / 2, 26, 5], [jawX - (angular ? 0 : 2), jawY - (angular ? 0 : 2), 26, 18],
    [(jawX + point) / 2 + (angular ? 1 : 1.5), (jawY + chin) / 2 + 2, 44, 42], [point + 1, chin - 4, 60, 56]];
  // The head turns to the right, so side 1 is the far one. Points run from the forehead down to
  // the chin; whoever needs them upwards must reverse them.
  const flank = side => edge.map(([x, y, far, near]) => see([side * x, y], side > 0 ? far : near));
  const bottom = see([0, chin - 1], 62), face = loop([[0, -116], ...flank(1), bottom, ...flank(-1).reverse()]);

  const dark = -light, lips = mouthHeight(who), noseEnd = NOSES[who.nose].length;
  // Reaches out to x 120, well past the cheek, and relies on being clipped to the face in `skin`.
  const shadow = fill(spline([corner(see([dark * 50, -110], 30)), see([dark * 58, -40], 36), see([dark * 64, 0], 28), see([dark * (cheek - 12), 28], 34), see([dark * (jawX - (angular ? 16 : 9)), 62], 40), see([dark * (point + 12), chin - 20], 56), corner(see([dark * -6, chin + 2], 66)), corner([dark * 120, 150]), corner([dark * 120, -110])]), SKIN_SHADOW, .15);
  // The cheek that turns away gets a narrower blush: with turn .5 the right one is 18 wide and the
  // left one 42, instead of 30.
  const glow = [-1, 1].map(side => haze(see([side * 45, 33], 54), 30 * (1 - side * turn * .8), 20, '#f0485f', blushOf(who, mood))).join('') + haze(see([light * 12, -48], 66), 44, 26, '#fff', .16) + haze(see([light * 42, 19], 58), 18, 9, '#fff', .2) + haze(see([0, chin - 14], 72), 13, 8, '#fff', .14) +
    (who.hollow ? [-1, 1].map(side => haze(see([side * (cheek - 16), 52], 40), 26 * (1 - side * turn * .7), 30, SKIN_SHADOW, .13)).join('') : '');

  // `thick` is a number so that it can switch off the terms in `jawLine`: with 0 the line is
  // exactly the edge of the face.
  const growth = mixed(who.hairColor, INK, who.beard ? 0 : .4), thick = who.beard === 'full' ? 1 : 0;
  // The first three points, at forehead and temple, are left out. A full beard hangs lower the
  // further down it is: y 100 becomes 110, while points above 0 keep their height.
  const jawLine = [...flank(1).slice(3), bottom, ...flank(-1).slice(3).reverse()].map(([x, y]) => [x * (1 + thick * .035 * clamp(y / 40)), y + thick * Math.max(0, y) * .1]);
  const cheekLine = side => [[cheek - 6, 4, side > 0 ? 26 : 4], [cheek - 13, 38, 28], [42, noseEnd + 12, 54], [who.mouth[0] + 10, lips - 1, 62], [21, lips + 18, 72], [8, lips + 21, 76]].map(([x, y, z]) => see([side * x, y], z));
  // Down the right jaw and up the left, then inwards along the left cheek, under the lip and out
  // along the right cheek. The second cheek line is reversed to keep the outline from crossing
  // itself.
  const whiskers = loop([corner(jawLine[0]), ...jawLine.slice(1, -1), corner(jawLine.at(-1)), ...cheekLine(-1), see([0, lips + 18], 78), ...cheekLine(1).reverse()]);
  // Only raised corners of the mouth count: a value of 4 lifts the ends of the moustache by 6. The
  // goatee uses the same `ends`, so both follow a smile.
  const onLip = list => loop(moved(list, ([x, y]) => see([x, y], 82 - x * x / 52))), wide = who.mouth[0] + 11, ends = lips + 5 - Math.max(0, MOUTHS[mood.mouth].corners[0]) * 1.5;
  const moustache = onLip([[0, noseEnd + 7], [10, noseEnd + 5], [wide - 7, noseEnd + 7], [wide + 3, ends + 3, true], [wide - 11, (lips + ends) / 2 - 8], [0, lips - 6], [11 - wide, (lips + ends) / 2 - 8], [-wide - 3, ends + 3, true], [7 - wide, noseEnd + 7], [-10, noseEnd + 5]]);
  const goatee = onLip([[0, lips + 16], [8, lips + 21], [22, lips + 21], [wide - 1, ends, true], [wide + 1, lips + 12], [point + 4, chin + 4], [-point - 4, chin + 4], [-wide - 1, lips + 12], [1 - wide, ends, true], [-22, lips + 21], [-8, lips + 21]]);
  const stubble = (who.stubble ? [whiskers, moustache].map(patch => fill(patch, growth, who.stubble * .55) + [4, 9].map(width => wire([...patch, patch[0]], growth, width, who.stubble * .14)).join('')).join('') + haze(see([0, chin], 60), 70, 36, growth, who.stubble) : '') + (who.beard === 'goatee' ? fill(goatee, growth, .85) + fill(moustache, growth, .85) : '');
  const beard = thick ? fill(whiskers, growth) + wire(spline(jawLine), inkOf(growth), 2.8) + fill(moustache, growth) + [-48, -34, -18, -2, 14, 30, 46].map(x => pen(spline([see([x, chin - 14 - x * x / 90], 66 - x * x / 60), see([x * .88, chin + 3 - x * x / 95], 66 - x * x / 60)]), 1.8, mixed(growth, '#ffd9b8', .25))).join('') : '', grey = who.grey ? within([thick ? whiskers : goatee], haze(see([0, chin - 8], 66), 46, 34, GREY, who.grey), [face]) : '';

  // The ear is drawn as a left one, hence the mirroring with -side. Beyond a turn of .1, about 6
  // degrees, the far ear is gone.
  const earAt = side => see([side * (cheek - 2), 0], -8), onEar = (side, svg) => placed(earAt(side), svg, 0, 1, -side), ears = turn > .1 ? [-1] : [-1, 1];
  return {
    chin: face, ear: earAt(-1), mouthAt: see([0, lips], 80),
    // From the front the ears come before the face, which covers their roots; on a turned head the
    // near ear lies on top. The beard stays outside the clipping because its jaw line goes beyond
    // the face.
    skin: hairShadow => (turn > .1 ? '' : ears.map(side => onEar(side, ear(who))).join('')) + shape(face, who.skin, 3) + within([face], shadow + glow + stubble + hairShadow) +
      (turn > .1 ? onEar(-1, ear(who) + wire(spline('4 -3, 6 12, 5 30'), mixed(who.skin, SKIN_SHADOW, dark < 0 ? .15 : 0), 5)) : '') + within([face], marks(who, mood, see)) + beard + grey + nose(who, see, turn, light),
    eyes: eyes(who, mood, see, turn), brows: within([face], brows(who, mood, see)), mouth: mouth(who, mood, see),
    earrings: ears.map(side => onEar(side, earring(who))).join(''), glasses: who.glasses ? glasses(who.glasses, see) : '',
  };
}

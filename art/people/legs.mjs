// From the waist to the shoes: trousers, or a skirt over bare legs.
import {between, shade} from '../ink.mjs';
import {limb} from './limbs.mjs';
import {CLOTH_SHADOW, SKIN_SHADOW, corner, fill, hull, inkOf, loop, moved, pen, placed, plus, range, shape, spline, under, wire, within} from './pen.mjs';

/** turned: in degrees, for feet that don't stand on the ground. */
function shoe(ankle, towards, who, {colour, dainty, turned = 0}) {
  // A foot seen from the front is short and tall, one from the side long and low: reach 0 gives a
  // toe at x 34, reach 1 at 164. Only what lies beyond x 30 is stretched, so the heel and the
  // ankle keep their width.
  const reach = Math.abs(towards), toe = 34 + reach * 130, low = 100 - reach * 26, stretched = list => loop(moved(list, ([x, y]) => [x > 30 ? 30 + (x - 30) / 100 * (toe - 30) : x, y * low / 80]));
  const foot = stretched('-28 -16!, 26 -16!, 50 26, 118 56, 130 76, 60 82, -34 74, -38 30');
  // The dainty shoe is laid over a bare foot and leaves the instep free. The sole repeats the
  // formula of `stretched`, since that returns a closed outline and this is an open line.
  const drawn = dainty ? shape(foot, who.skin) + shape(stretched('-38 30!, 10 58, 70 40!, 120 56, 136 78!, 50 84, -8 68!, -18 82!, -32 82!'), colour) :
    shape(foot, colour) + wire(spline(moved('-34 70, 50 79, 128 73', ([x, y]) => [x > 30 ? 30 + (x - 30) / 100 * (toe - 30) : x, y * low / 80])), '#efe6dc', 9);
  return placed(ankle, drawn, turned, who.sex === 'm' ? 1.14 : 1, towards < 0 ? -1 : 1);
}

/**
 * With trousers the shoes have a fixed colour, and the one passed in is ignored.
 */
const shoesFor = (skirt, colour) => skirt ? {colour: shade(colour, -.3), dainty: true} : {colour: '#4a3038'};

/**
 * Somebody who lies on the front, facing us: the back and the legs go away to the right and get smaller, the feet are up in the air.
 * top: the colour over the back.
 */
export function stretchedOut(who, body, {skirt, colour, top, light}) {
  const grown = (radii, size = 1) => radii.map(r => r * size * body.stout), cloth = skirt ? who.skin : colour, far = shade(cloth, -.1);
  const back = limb([30, 124], [216, 118], grown([128, 108, 88, 82, 86])), seat = limb([216, 118], [270, 120], grown([84, 90, 92, 88, 80]));
  // The ankles have a smaller y than the knees, since y grows downwards: the feet are up. The
  // factors .8 and .72 make the legs smaller with distance.
  const [near, away] = [[[272, 134], [440, 194], [374, -36]], [[280, 106], [470, 154], [462, -84]]].map(([hip, knee, ankle]) => ({thigh: limb(hip, knee, grown(body.thigh, .8)), shin: limb(knee, ankle, grown(body.shin, .72)), ankle}));
  // All outlines go beneath all fills, so shapes in one call merge without a line between them.
  // Parts that should stay apart need calls of their own.
  const piece = (shapes, dye) => under(shapes, inkOf(dye)) + shapes.map(line => fill(line, dye)).join(''), shaded = (one, tint = CLOTH_SHADOW) => one.shadow(light, tint, .2);
  // The shoe comes first, so the leg covers its top. Trousers end at .95 of the shin. Without a
  // skirt the tint is undefined and the default for cloth applies.
  const shin = (one, dye, turned) => shoe(one.ankle, .7, who, {...shoesFor(skirt, colour), turned}) + piece(one.shin.shapes(0, skirt ? 1 : .95), dye) + shaded(one.shin, skirt && SKIN_SHADOW);
  const hem = hull([near, away].flatMap(({thigh}) => thigh.shapes(0, .76, 8).flat()));
  // From far to near: the away leg, the near shin, then thigh, seat and back. A skirt joins hem,
  // seat and back in one piece over the bare thigh; with trousers the back is a separate piece in
  // the colour `top`.
  return {floor: 330, seat: 330, svg: shin(away, far, -150) + piece(away.thigh.shapes(), far) + shin(near, cloth, -166) + (skirt ? piece(near.thigh.shapes(), cloth) + piece([hem, ...seat.shapes(), ...back.shapes()], colour) : piece([...near.thigh.shapes(), ...seat.shapes()], colour) + shaded(near.thigh) + piece(back.shapes(), top)) + shaded(back)};
}

/** skirt: how far down it goes, 1 to the knees and 2 to the ankles; without one, trousers, with this pocket on each side unless the jacket has them. */
export function legs(who, body, stance, {skirt, colour, light, pocket}) {
  const ink = inkOf(colour), cloth = skirt ? who.skin : colour, tall = who.sex === 'm' && !stance.seated ? 1.05 : 1;
  // Knee and ankle are given from the hip, and the first leg is the left one in the picture.
  // Trousers add to the radii, most at the ankle; the list of extras has five numbers, so
  // `body.shin` may not have more than five radii.
  const both = stance.legs.map(([knee, ankle, towards, turned], i) => {
    const hip = body.hipAt(i ? 1 : -1), [k, a] = [knee, ankle].map(([x, y]) => plus(hip, [x, y * tall]));
    const thigh = limb(hip, k, body.thigh.map((r, n) => r * body.stout + (skirt ? 0 : n))), shin = limb(k, a, body.shin.map((r, n) => r * body.stout + (skirt ? 0 : [4, 2, 3, 9, 11][n])));
    return {hip, knee: k, ankle: a, towards, turned, thigh, shin};
  });
  // Starts 30 above the waist. Standing, it also takes in a point on the outside of each thigh, so
  // that hip and leg join smoothly; seated, the thighs point elsewhere and these are left out.
  const tight = () => 0, low = stance.seated ? 470 : 520, outer = i => stance.seated ? [] : [both[i].thigh.at(.34, i ? 1 : -1)], pelvis = [...body.flank(-1, body.waist - 30, low, tight), ...outer(0), body.bent([0, low + 60]), ...outer(1), ...body.flank(1, body.waist - 30, low, tight).reverse()];
  const outlines = ({thigh, shin}) => [...thigh.shapes(), ...shin.shapes(0, skirt ? 1 : .97)], tint = skirt ? SKIN_SHADOW : CLOTH_SHADOW;
  // Who kneels sits on the shins: thighs lie over them.
  const kneeling = ({thigh, shin}, dim) => under(shin.shapes(0, skirt ? 1 : .97), inkOf(cloth)) + shin.shapes(0, skirt ? 1 : .97).map(line => fill(line, shade(cloth, dim ? -.16 : -.08))).join('') + shin.shadow(light, tint, .18) +
    [-1, 1].map(edge => thigh.ink(edge, inkOf(cloth), {start: .16})).join('') + under([thigh.shapes()[2]], inkOf(cloth)) + thigh.shapes().map(line => fill(line, dim ? shade(cloth, -.1) : cloth)).join('') + thigh.shadow(light, tint, .18);
  // The edges are inked before the fills, which cover the inner half of each line. The ink starts
  // at .16 of the thigh, so no line cuts across the hip. The two strokes near the knee are
  // creases, for trousers only.
  const leg = (one, dim) => stance.folded ? kneeling(one, dim) : [-1, 1].map(edge => one.thigh.ink(edge, inkOf(cloth), {start: .16}) + one.shin.ink(edge, inkOf(cloth), {to: .97})).join('') + under([one.shin.shapes()[1]], inkOf(cloth)) +
    outlines(one).map(line => fill(line, dim && stance.seated ? shade(cloth, -.1) : cloth)).join('') + one.thigh.shadow(light, tint, .18) + one.shin.shadow(light, tint, .18) +
    (skirt ? '' : [.02, .1].map(t => pen([one.shin.at(t, -.8), one.shin.at(t + .025, -.2), one.shin.at(t + .02, .4)], 3, ink, .4)).join(''));
  const shoes = both.map(one => shoe(one.ankle, one.towards, who, {...shoesFor(skirt, colour), turned: one.turned}));
  // The largest y is the lowest ankle, so with one foot raised the other sets the floor. Below it
  // there is room for a shoe, or less for somebody who kneels.
  const floor = Math.max(...both.map(one => one.ankle[1])) + (stance.folded ? 44 : 92), seat = Math.max(...both.map(one => one.hip[1])) + 70;

  if (!skirt) {
    const seams = stance.fromBehind ? [-1, 1].map(side => shape(loop(body.on([[side * 30, 450, 1], [side * 105, 440, 1], [side * 104, 510, 1], [side * 36, 520, 1]])), colour, 2)).join('') :
      pen(spline(body.on([[0, body.waist], [0, 480], [0, 560]])), 3, ink, .7) + (pocket ? [-1, 1] : []).map(side => pen(spline(body.on(pocket.map(([x, y]) => [side * x, y]))), 3, ink, .7)).join('');
    // One outline lies beneath pelvis and legs together. Each shoe comes before its leg, so the
    // trousers fall over it, and the second leg before the first, which therefore lies in front.
    return {floor, seat, svg: under([pelvis, ...both.flatMap(outlines)], ink) + shoes[1] + fill(pelvis, colour) + leg(both[1], true) + shoes[0] + leg(both[0]) + (stance.seated ? '' : seams)};
  }

  // Below y 380 the skirt stands off from the body more and more: 3 at the waist, 12.9 at y 490.
  const top = [-1, 1].map(side => body.flank(side, body.waist - 20, 490, y => 3 + Math.max(0, y - 380) * .09));
  let shapes, folds;
  if (stance.seated) {
    // The lap is a hull round both thighs, so the cloth spans the gap between them. It ends at .86
    // of the thigh, or at the knee for a long skirt, which gets a second hull round the shins.
    shapes = [[...top[0], ...top[1].toReversed()], hull([...top.map(line => line.at(-1)), ...both.flatMap(one => one.thigh.shapes(0, skirt > 1 ? 1 : .86, 7).flat())]), ...skirt > 1 ? [hull(both.flatMap(one => one.shin.shapes(0, .86, 16).flat()))] : []];
    folds = [-.5, .2].map(u => spline([both[0].thigh.at(.1, u), both[0].thigh.at(.5, u - .2), both[0].thigh.at(.84, u + .2)])).concat(skirt > 1 ? [.2, .5, .8].map(u => spline([between(both[0].knee, both[1].knee, u * .5), between(both[0].shin.at(.85, 1), both[1].shin.at(.85, -1), u)])) : []);
  } else {
    // Measures where the legs are at the height of the hem, just below the knee or near the ankle,
    // so that a wide stance also widens the skirt.
    const ends = both.flatMap(one => [-1, 1].map(edge => skirt > 1 ? one.shin.at(.94, edge) : one.shin.at(.06, edge))), y = Math.max(...ends.map(p => p[1])), flare = skirt > 1 ? 56 : 36;
    const [left, right] = [Math.min(top[0].at(-1)[0], ...ends.map(p => p[0])) - flare, Math.max(top[1].at(-1)[0], ...ends.map(p => p[0])) + flare];
    // Nine points from left to right, hanging up to 26 lower in the middle, with odd ones pushed
    // down by 9 and even ones up by 5. The middle point thus lies 21 below y, the outer ones 5
    // above it.
    const hem = range(9, i => [left + (right - left) * i / 8, y + Math.sin(i / 8 * Math.PI) * 26 + (i % 2 ? 9 : -5)]);
    // Every eighth point of the flank is enough for a smooth curve. i * 8 picks the first or the
    // last point of the hem, so the hem must keep its nine points.
    const sides = top.map((line, i) => spline([...line.filter((_, n) => n % 8 === 0), hem[i * 8]]));
    shapes = [[...sides[0], ...spline([corner(hem[0]), ...hem.slice(1, -1), corner(hem[8])]), ...sides[1].toReversed()]];
    folds = [2, 4, 6].map(i => spline([body.surface([(i - 4) * 24, 390]), between(body.surface([(i - 4) * 52, 520]), hem[i], .2), hem[i]]));
  }
  // A strip down the side away from the light, from 8 outside the body to 42 inside it and on to
  // the floor. It goes beyond the skirt and is clipped to it below.
  const flankShadow = [...body.flank(-light, body.waist - 20, 490, () => 8), [both[light > 0 ? 0 : 1].hip[0] - light * 220, floor], [both[light > 0 ? 0 : 1].hip[0] - light * 40, floor], ...body.flank(-light, body.waist - 20, 490, () => -42).reverse()];
  // Here the shoes follow the legs, the other way round than with trousers, because a dainty shoe
  // brings its own bare foot. Each fold is a dark band 9 away from the light, a pale one 22
  // towards it, and the line itself on top.
  return {floor, seat, svg: leg(both[1], true) + shoes[1] + leg(both[0]) + shoes[0] + under(shapes, ink) + shapes.map(line => fill(line, colour)).join('') +
    within(shapes, fill(flankShadow, CLOTH_SHADOW, .17) + folds.map(line => pen(line.map(([x, y]) => [x - light * 9, y]), 24, CLOTH_SHADOW, .15) + pen(line.map(([x, y]) => [x + light * 22, y]), 14, '#fff', .1) + pen(line, 2.8, ink, .5)).join(''))};
}

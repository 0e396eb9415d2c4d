// An arm in three parts, with its sleeve and whatever the hand holds.
import {INK, between, shade} from '../ink.mjs';
import {held, thingOf} from '../held.mjs';
import {hand} from './hands.mjs';
import {limb} from './limbs.mjs';
import {pocketOf} from './outfits.mjs';
import {CLOTH_SHADOW, LINE, SKIN_SHADOW, distance, fill, haze, inkOf, pen, plus, range, ring, rotated, shape, spline, under, wire, within} from './pen.mjs';

/** A hand in a pocket with this opening: where it goes in, what cuts it off, and the cloth over it. */
function slit([inner, outer], side) {
  const middle = between(inner, outer, .5), width = distance(inner, outer), along = [0, 1].map(k => (outer[k] - inner[k]) / width), inwards = [-side * along[1], side * along[0]];
  const at = (u, v) => [0, 1].map(k => middle[k] + along[k] * u + inwards[k] * v);
  return {
    wrist: at(2, -24), degrees: Math.atan2(inwards[1], inwards[0]) * 180 / Math.PI, outside: [at(-900, 0), at(900, 0), at(900, -1200), at(-900, -1200)],
    cloth: haze(at(0, 48), 46, 52, '#fff', .09) + pen([at(-width / 2 - 3, 0), middle, at(width / 2, 0)], 5, INK) + [-26, 24].map(u => pen(spline([at(u, 12), at(u * 1.25, 50), at(u * .8, 92)]), 2.6, INK, .35)).join(''),
  };
}

/**
 * side: -1 for the left arm; cut: {sleeve (.5 reaches the elbow, 1 the wrist), sleeveFrom, slack, cuff}; colours: {sleeve, bands}
 * far: the upper arm is behind the body, and so has a whole outline of its own; hidden: the forearm is behind the body.
 */
export function arm(pose, side, {who, body, stance, onHead, cut, colours, light, thing, far, hidden}) {
  const {sleeve = 0, sleeveFrom = 0, slack = 4} = cut, shoulder = body.shoulderAt(side), near = pose.near ?? 1, long = who.sex === 'm' ? 1.05 : 1;
  const from = ([x, y], wider = 1) => plus(shoulder, rotated([-side * x * (x > 0 ? wider * body.cos : 1), y * long], (stance.lean ?? 0) * .3));
  const mirror = ([x, y]) => [-side * x, y], free = from(pose.elbow);
  const rest = side > 0 && stance.farHand, thigh = () => plus(body.hipAt(side), rest || [side < 0 ? 150 : 130, stance.legs[side < 0 ? 0 : 1][0][1] * .5 - (side < 0 ? 76 : 112)]);
  const knee = () => plus(body.hipAt(side), plus(stance.legs[side < 0 ? 0 : 1][0], [-14, -64]));
  const pocket = pose.inPocket && slit(body.on(pocketOf(cut, body).map(([x, y]) => [-side * x, y])), side);
  const wrist = pocket ? pocket.wrist : pose.onLap ? thigh() : pose.onKnee ? knee() : pose.onBody ? body.surface(mirror(pose.onBody)) : pose.onHead ? onHead(mirror(pose.onHead)) : from(pose.wrist, body.garment);
  // If the elbow is too far from the hand, it moves towards the viewer, which foreshortens the upper arm. An elbow right above a hand in the lap turns outwards; on the far side it goes back instead.
  const elbow = pose.onHead ? between(wrist, free, Math.min(1, (['table', 'rug'].includes(stance.on) ? 290 : 255) * long / distance(wrist, free))) : pose.onLap && distance(wrist, free) < (rest ? 100 : 80) ? from(rest ? [-18, 196] : [-96, 176]) : free;
  const grown = (radii, start, end) => radii.map((r, i) => r * body.stout * (start + (end - start) * i / 4)), middle = 1 + (near - 1) * .4;
  const upper = limb(shoulder, elbow, grown(body.arm, 1, middle)), fore = limb(elbow, wrist, grown(body.forearm, middle, near));

  const skinInk = inkOf(who.skin), clothInk = inkOf(colours.sleeve), raised = elbow[1] < shoulder[1] + 100;
  const bend = Math.sign((elbow[0] - shoulder[0]) * (wrist[1] - elbow[1]) - (elbow[1] - shoulder[1]) * (wrist[0] - elbow[0])), crook = -bend || -side;
  const piece = (bone, start, end, starts, bare) => {
    const layer = (colour, ink, tint, a, b, extra) => [-1, 1].map(edge => bone.ink(edge, ink, {start: starts(edge), from: a, to: b, extra})).join('') + bone.shapes(a, b, extra).map(line => fill(line, colour)).join('') + bone.shadow(light, tint, .17, a, b, extra);
    const hem = t => wire(spline([bone.at(t, -1, slack + 1), between(bone.at(t + .02, -1), bone.at(t + .02, 1), .5), bone.at(t, 1, slack + 1)]), clothInk, LINE * .9);
    const skin = bare ? layer(who.skin, skinInk, SKIN_SHADOW, 0, 1, 0) : '';
    if (end <= start) return skin;
    // Stripes go on round the elbow.
    const step = 40 / distance(bone.at(0, 0), bone.at(1, 0)), first = bone === fore ? -.5 : 0;
    const bands = colours.bands ? within(bone.shapes(start, end, slack), range(8, i => .01 + (first + i) * step).filter(t => (t > start || first) && t < end - (end < 1 ? .18 : .08)).map(t => fill(bone.band(t, t + step * .43, slack), colours.bands)).join('')) : '';
    const cuff = end < 1 && (cut.cuff || end > .85) ? shape(bone.band(end - .13, end, slack + (cut.cuff ? 3 : 0)), shade(colours.sleeve, cut.cuff ? .16 : -.06), 2.4) : '';
    return skin + (end < 1 ? fill(bone.band(end, Math.min(1, end + .07)), SKIN_SHADOW, .22) : '') + layer(colours.sleeve, clothInk, CLOTH_SHADOW, start, end, slack) + bands + (cuff || (end < 1 ? hem(end) : '')) + (start > 0 ? hem(start) : '');
  };
  // A rolled sleeve covers at least the elbow, even on a forearm that comes towards us.
  const covered = sleeve > .5, rolled = covered ? Math.max(sleeve * 2 - 1, Math.min(.9, (fore.radius(0) + slack + 6) / distance(elbow, wrist))) : 0, cap = upper.radius(0) + (sleeve && !sleeveFrom ? slack : 0), capInk = sleeve && !sleeveFrom ? clothInk : skinInk;
  const creases = covered ? [.06, .15].map(t => pen(spline([fore.at(t + .06, crook, slack), between(fore.at(t + .05, crook), fore.at(t, -crook), .35), between(fore.at(t, crook), fore.at(t - .06, -crook), .66)]), 2.6, clothInk, .5)).join('') : '';

  const degrees = pocket ? pocket.degrees : pose.onLap ? rest ? rest[2] : 22 : pose.aim === undefined ? Math.atan2(wrist[1] - elbow[1], wrist[0] - elbow[0]) * 180 / Math.PI : side < 0 ? pose.aim : 180 - pose.aim;
  const carried = thing && pose.holds ? at => held(thing, at, pose.holds, {side, scale: near, tip: (pose.tip ?? 0) * -side}) : null, lying = ['against', 'across'].includes(pose.holds);
  // The outline of the elbow lies under whichever half of the arm is drawn first.
  const joint = under([ring(elbow, upper.radius(1) + (covered ? slack : 0))], covered ? clothInk : skinInk), lower = hidden && !far, seen = svg => pocket ? within([pocket.outside], svg) : svg;
  return {
    shoulder, elbow, wrist, degrees, cap, capInk, raised, armpit: upper.at(.3, -side, sleeve ? slack : 0), inner: upper.at(.12, side, sleeve ? slack : 0),
    upperArm: (lower ? '' : joint) + (far ? under([ring(shoulder, cap)], capInk) : '') +
      piece(upper, sleeveFrom * 2, Math.min(1, sleeve * 2), edge => raised ? edge === side ? .08 : far ? -1 : .12 : edge === side || far ? -1 : stance.turn > 20 ? .04 : .14, !covered || sleeveFrom),
    thing: carried && lying ? carried(body.surface([0, pose.holds === 'across' ? 400 : 250])) : '',
    forearm: seen((lower ? joint : '') + (pose.hand ? '' : under([ring(wrist, fore.radius(1))], skinInk)) + piece(fore, 0, rolled, edge => edge === crook ? .07 : -1, true) + creases),
    hand: pose.hand ? seen(hand(pose.hand === 'grip' && thing && thingOf(thing).thin ? 'fist' : pose.hand, wrist, degrees, who, body.hand * near * (1 + body.stout) / 2, (pose.thumb ?? 1) * (pose.onLap ? 1 : -side), lying ? null : carried)) + (pocket ? pocket.cloth : '') : '',
  };
}

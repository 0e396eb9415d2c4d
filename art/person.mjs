// Puts a person together from the parts in people/. Millimetres, y down, the origin at the pit of the neck.
import {bow} from './held.mjs';
import {mixed} from './ink.mjs';
import {arm} from './people/arms.mjs';
import {hair} from './people/hair.mjs';
import {head} from './people/head.mjs';
import {legs, stretchedOut} from './people/legs.mjs';
import {MOODS} from './people/moods.mjs';
import {ON_THE_NECK, OUTFITS, cloth, nape, ownPockets, pocketOf, tailor} from './people/outfits.mjs';
import {known, placed, plus, rotated, within} from './people/pen.mjs';
import {ARMS, POSES, VIEWS} from './people/poses.mjs';
import {profile} from './people/profile.mjs';
import {torso} from './people/torso.mjs';
import {trunk} from './people/trunk.mjs';
import {ON_THE_HEAD} from './people/worn.mjs';

export {ARMS, MOODS, OUTFITS, POSES, VIEWS};
// A bow on the left hand, by how far from the wrist it is tied.
const BOWS = {wristbow: 0, fingerbow: 118};
// On the face: lipstick for somebody who usually wears none, and glasses to look over
const ON_THE_FACE = {lipstick: '#b3203f', lowered: 20};
export const WORN = {...ON_THE_HEAD, ...ON_THE_NECK, ...BOWS, ...ON_THE_FACE};
export const GAZES = {left: [-7, 0], right: [8, 0], up: [4, -4], down: [0, 5]};

const PIVOT = 70; // the head turns about a point this far below the eyes
const TROUSERS = ['#3f5680', '#3a3450', '#5a7aa8', '#34446b'];

/** The head with everything on it, and where it is. backwards: it looks the other way than the body. */
function headOf(who, look, body, stance, worn, light) {
  const feeling = known(MOODS, look.mood ?? 'smile', 'mood'), degrees = look.view ? known(VIEWS, look.view, 'view') : stance.over ?? VIEWS[stance.fromBehind ? 'profile' : 'angle'], side = degrees === 90, flip = look.glance ? -1 : 1;
  const gaze = typeof look.gaze === 'string' ? known(GAZES, look.gaze, 'gaze') : look.gaze;
  const mood = {...feeling, ...gaze && {gaze}, ...look.eyes && {eyes: [look.eyes, look.eyes]}, ...look.gaze === 'down' && !look.eyes && {eyes: ['lowered', 'lowered']}};
  const nod = look.nod ?? (feeling.nod ?? 0) * (side ? .8 : 1), pivot = plus(body.bent([0, -104]), [flip * (side ? 12 : degrees * .3) + body.sin * 4 + (stance.aside ?? 0), (who.sex === 'm' ? -11 : -2) + (stance.hunch ?? 0) + (side ? 8 : 0)]);
  const at = ([x, y]) => plus(pivot, rotated([x * body.head * flip, (y - PIVOT) * body.head], nod * flip)), put = svg => placed(at([0, 0]), svg, nod * flip, body.head, flip);
  const face = side ? profile(who, mood) : head(who, mood, degrees, light * flip), hats = worn.flatMap(word => ON_THE_HEAD[word] ?? []);
  const locks = hair(who, degrees, nod, hats.find(hat => hat.brim)?.brim);
  return {
    pivot, eyesAt: at([side ? 30 : degrees * .5, 0]), mouthAt: at(face.mouthAt), outline: face.chin.map(at), on: ([x, y]) => at([x * flip + (side ? 44 : degrees * .7), y]),
    back: put(locks.back), overBack: stance.over ? put(locks.overBack()) : '',
    parts: Object.entries({head: face.skin(locks.shadow), eyes: face.eyes, brows: face.brows, mouth: face.mouth,
      hairFront: placed([0, worn.includes('lowered') ? ON_THE_FACE.lowered : 0], face.glasses) + locks.front + (locks.ears ? face.earrings : ''), hat: hats.map(hat => hat.draw({shift: degrees * 1.1, side, ear: face.ear})).join('')}).map(([name, svg]) => ({name, svg: put(svg)})),
  };
}

/** Does the hand of this arm lie in front of the body? */
const inFront = ({onBody, onLap, onKnee, onHead, behind, elbow, wrist}) => !behind && Boolean(onBody || onLap || onKnee || onHead || wrist?.[0] > elbow[0] + 60);

/**
 * who: see cast.mjs. look: {outfit, color, color2, mood, pose, view, glance, gaze, eyes, nod, left, right, prop, wear, light}
 * Gives the parts from back to front, and the joints between them.
 */
export function figure(who, look) {
  const outfit = known(OUTFITS, look.outfit, 'outfit'), light = look.light ?? 1, pose = known(POSES, look.pose ?? 'stand', 'pose');
  // Men sway less, and a body seen from the front is turned less.
  const hips = who.sex === 'm' ? .5 : 1, stance = {...pose, hips: (pose.hips ?? 0) * hips, sway: (pose.sway ?? 0) * hips, turn: (pose.turn ?? 0) * (look.view === 'front' && pose.turn < 20 ? .4 : 1)};
  const worn = (look.wear ?? '').split(',').filter(word => word && known(WORN, word, 'thing to wear') !== undefined);
  if (worn.includes('lipstick')) who = {...who, bare: false, lips: ON_THE_FACE.lipstick};
  const body = trunk(who, stance, outfit.slack), colour = look.color, colour2 = look.color2 ?? '#fbf7f2', tools = {...tailor(body, {colour, colour2}), tied: !worn.includes('bowtie'), chained: worn.some(word => word in ON_THE_NECK), tucked: worn.includes('tucked'), collared: outfit.neck === 'collar'};
  const face = headOf(who, look, body, stance, worn, light);

  const words = [look.left, look.right].map((word, i) => word ?? (look.left === 'strum' && i ? 'frets' : stance.arms?.[i] ?? 'down')), gestures = words.map(word => known(ARMS, word, 'pose of an arm'));
  const tucked = words.every(word => word === 'cross');
  const arms = gestures.map((gesture, i) => {
    // The whole arm is in front of the body if its hand is: otherwise the forearm would begin in the middle of the body.
    const far = i === (stance.over ? 0 : 1) && stance.turn > 20 && !gesture.near && !inFront(gesture);
    const hidden = gesture.behind || (stance.fromBehind && !gesture.late && (far || !(gesture.wrist?.[1] > 480)));
    // Of two crossed arms, one has its hand tucked under the other.
    const drawn = arm(tucked && !i ? {...gesture, hand: null, onBody: [96, 300]} : gesture, i ? 1 : -1, {who, body, stance, onHead: face.on, cut: outfit, light, far, hidden, thing: gestures.findIndex(one => one.holds) === i && look.prop,
      colours: {sleeve: outfit.sleevesUnder ? colour2 : colour, bands: outfit.bands && colour}});
    // The cloth of a sleeveless top lies over the root of a raised arm.
    if (drawn.raised && !far && (!outfit.sleeve || outfit.sleeveFrom)) drawn.upperArm = within([cloth(outfit, tools, who, stance.fromBehind).bare], drawn.upperArm);
    const tied = i ? '' : worn.filter(word => word in BOWS).map(word => placed(plus(drawn.wrist, rotated([BOWS[word], BOWS[word] * .22], drawn.degrees)), bow('#e2335c'), 0, BOWS[word] ? .55 : .8)).join('');
    return {...gesture, ...drawn, hand: gesture.onThing ? '' : drawn.hand + tied, fingers: drawn.hand, far, hidden, suffix: i ? 'Right' : 'Left'};
  });
  const bottom = outfit.skirt || outfit.suit ? colour : mixed(TROUSERS[parseInt(colour.slice(1), 16) % TROUSERS.length], colour, .06), lower = stance.on === 'rug' ? stretchedOut(who, body, {skirt: outfit.skirt, colour: bottom, top: colour, light}) : legs(who, body, stance, {skirt: outfit.skirt, colour: bottom, light, pocket: !ownPockets(outfit) && pocketOf(outfit, body)});

  const of = (which, ...names) => arms.filter(which).flatMap(one => names.map(name => ({name: name + one.suffix, svg: name === 'forearm' ? one.thing + one.forearm : one[name]})));
  const forearms = which => of(which, 'forearm', 'hand');
  const onTheNeck = under => worn.filter(word => (tools.collared && !['scarf', 'bowtie'].includes(word)) === under).map(word => ON_THE_NECK[word]?.(tools) ?? '').join('');
  const collar = stance.fromBehind ? nape(outfit, tools) : onTheNeck(true) + (outfit.above?.(tools) ?? '') + onTheNeck(false);
  const legsPart = {name: 'legs', svg: lower.svg}, knees = stance.kneesUp, upperArms = of(one => !one.far, 'upperArm');
  return {
    defs: '', stance, on: body.on, seat: lower.seat, box: [-700, -440, 1400, lower.floor + 470],
    parts: [
      ...of(one => one.far && one.behind, 'upperArm'), ...forearms(one => one.behind), {name: 'hairBack', svg: face.back}, ...of(one => one.far && !one.behind, 'upperArm'), ...forearms(one => one.hidden && !one.behind),
      ...knees ? [] : [legsPart], {name: 'torso', svg: torso(who, body, {outfit, tools, arms, stance, light, chin: face.outline, bottom}) + collar}, {name: 'neck', svg: ''}, ...knees ? [legsPart] : [],
      ...stance.over ? [{name: 'hairOverBack', svg: face.overBack}] : upperArms, ...forearms(one => one.underHair && !one.hidden), ...face.parts, ...stance.over ? upperArms : [], ...forearms(one => !one.hidden && !one.late && !one.holds && !one.underHair), ...forearms(one => !one.hidden && (one.late || one.holds)), ...of(one => one.onThing, 'fingers'),
    ],
    joints: {
      floor: [body.bent([0, 490])[0], lower.floor], hips: body.bent([0, 490]), waist: body.bent([0, body.waist]), neck: [0, 0], head: face.pivot, eyes: face.eyesAt, mouth: face.mouthAt,
      ...Object.fromEntries(arms.flatMap(one => ['shoulder', 'elbow', 'wrist'].map(joint => [joint + one.suffix, one[joint]]))),
    },
  };
}

export const FACE = ['head', 'eyes', 'brows', 'mouth', 'hairFront', 'hat'];
// Portraits, date atlases and screens share one frame, in which the eyes are at 480, 520.
export const framed = (parts, [x, y]) => `<g transform="translate(480 520) scale(1.95) translate(${-x.toFixed(1)} ${-y.toFixed(1)})">${parts.map(part => part.svg).join('')}</g>`;
export function person(who, look) { const {parts, joints} = figure(who, look); return framed(parts, joints.eyes); }
/** The head alone, for a face that changes over a body that stays. */
export function faceOf(who, look) { const {parts, joints} = figure(who, look); return framed(parts.filter(part => FACE.includes(part.name)), joints.eyes); }

// Animated characters, cut into parts for the engine's skeleton player. A figure is a sprite sheet and a JSON file beside it.
import {CAST} from './cast.mjs';
import {LOOKS, changedParts, lookOf} from './looks.mjs';
import {MOODS} from './person.mjs';
import {ON_THE_NECK} from './people/outfits.mjs';
import {unnumbered} from './people/pen.mjs';
import {REACTIONS, IDLE, faceAnimation, gestureOf} from './figures/animations.mjs';

// Parents come first. Each bone turns about a joint of figure().
const BONES = [['root', null, 'floor'], ['chest', 'root', 'waist'], ['head', 'chest', 'head'],
  ...['Left', 'Right'].flatMap(side => [['upperArm' + side, 'chest', 'shoulder' + side], ['forearm' + side, 'upperArm' + side, 'elbow' + side], ['hand' + side, 'forearm' + side, 'wrist' + side]])];
const FACE = ['face', 'eyes', 'brows', 'mouth'], HAIR = ['hairBack', 'hairFront', 'hat'];
const boneOf = part => FACE.includes(part) || HAIR.includes(part) ? 'head' : {legs: 'root', torso: 'chest', onChest: 'chest'}[part] ?? part;

// From everyday clothes to a festive evening.
const WARDROBES = {
  amelie: [
    {outfit: 'dungarees', color: '#4c6f9c', color2: '#f3d9a4'}, {outfit: 'cardigan', color: '#5c9a86', color2: '#fbf3e6'}, {outfit: 'wrap', color: '#f0a83c'},
    {outfit: 'dress', color: '#e2476b'}, {outfit: 'halter', color: '#1f7a68'}],
  mateo: [
    {outfit: 'tee', color: '#5f9ea8'}, {outfit: 'shirtRolled', color: '#f2e6d8'}, {outfit: 'waistcoat', color: '#3f5a6b', color2: '#f2e6d8'},
    {outfit: 'blazer', color: '#8a3248', color2: '#f3f0ea'}, {outfit: 'suit', color: '#2a2c48', color2: '#ffffff', wear: 'bowtie'}],
};

/**
 * skins: an outfit for each name; looks: see looks.mjs; moods: the faces to draw; points: for each skin, slot → [bone, x, y];
 * density: pixels per millimetre of body and face
 */
function rig(who, {stance, skins, looks = {}, moods, points, animations, triggers, density}) {
  // The slot "head" is the point between the eyes, so the head's picture needs another name.
  const draw = (outfit, look) => {
    const made = lookOf(who, {...stance, nod: 0, mood: 'smile', ...outfit}, look);
    return {...made, parts: made.parts.map(part => part.name === 'head' ? {...part, name: 'face'} : part)};
  };
  const dressed = Object.entries(skins).map(([name, look]) => [name, draw(look)]);
  const [[, first]] = dressed, [everyday] = Object.values(skins), drawn = first.parts.filter(part => part.name !== 'neck');
  const pieces = [], piece = (svg, scale) => {
    const same = one => unnumbered(one.svg) === unnumbered(svg);
    if (!pieces.some(same)) pieces.push({svg, scale});
    return pieces.findIndex(same);
  };
  const shared = {}, attach = (skin, parts, names, as) => {
    for (const {name, svg} of parts) if (svg && names.includes(name)) (skin[name] ??= {})[as] = {picture: piece(svg, boneOf(name) === 'head' ? density.face : density.body)};
    return skin;
  };
  attach(shared, first.parts, HAIR, 'rest');
  for (const mood of moods) attach(shared, draw({...everyday, mood}).parts, FACE, mood);
  attach(shared, draw({...everyday, eyes: 'shut'}).parts, ['eyes'], 'shut');

  // Of each look, only the parts that it changes. The face keeps its moods.
  const attachLooks = (skin, outfit, plain, names) => {
    for (const [word, look] of Object.entries(looks)) attach(skin, changedParts(plain, draw(outfit, look).parts), names, word);
    return skin;
  };
  attachLooks(shared, everyday, first.parts, HAIR);

  const body = drawn.map(part => part.name).filter(name => boneOf(name) !== 'head'), marks = Object.entries(points(first.joints));
  const dressedSkins = dressed.map(([name, {parts}]) => [name, attachLooks(attach({}, parts, body, 'rest'), skins[name], parts, body)]), allSkins = {default: shared, ...Object.fromEntries(dressedSkins)};
  for (const [skin, list] of marks) for (const [slot, [, x, y]] of Object.entries(list)) allSkins[skin][slot] = {[slot]: {point: [x, y].map(Math.round)}};
  return {
    pieces, box: first.box, floor: first.joints.floor,
    skeleton: {
      bones: BONES.map(([name, parent, joint]) => ({name, parent, pivot: first.joints[joint].map(Math.round)})),
      slots: [...drawn.filter(({name}) => Object.values(allSkins).some(skin => skin[name])).map(({name}) => ({name, bone: boneOf(name), attachment: FACE.includes(name) ? 'smile' : 'rest'})),
        ...marks.flatMap(([, list]) => Object.entries(list).map(([name, [bone]]) => ({name, bone, attachment: name})))],
      skins: allSkins, skin: dressed[0][0],
      animations: {idle: IDLE, ...Object.fromEntries(moods.map(mood => [mood, faceAnimation(mood)])), ...animations}, start: ['idle', 'smile'], triggers,
    },
  };
}

const landmarks = joints => ({head: ['head', ...joints.eyes], chest: ['chest', 0, 170]});

/** For a date in the room: two outfits and every mood. */
function guest(name) {
  const {who, look: {outfit, color, color2, wear = ''}, evening} = CAST[name], moods = Object.keys(MOODS);
  // Hats stay at home: both outfits share one head.
  const day = {outfit, color, color2, wear: wear.split(',').filter(word => word in ON_THE_NECK).join()};
  return rig(who, {
    stance: {pose: 'stand', left: 'down', right: who.sex === 'f' ? 'hip' : 'pocket'}, density: {body: .8, face: 1.4},
    skins: {WithClothes: day, WithoutClothing: evening}, looks: LOOKS[name]?.room, moods, points: joints => ({default: landmarks(joints)}),
    animations: Object.fromEntries(moods.map(gestureOf).filter(Boolean).map(gesture => [gesture, REACTIONS[gesture]])),
    triggers: {neutral: ['smile'], ...Object.fromEntries(moods.map(mood => [mood, [mood, gestureOf(mood)].filter(Boolean)]))},
  });
}

/** For the love game: five outfits, each with the points where it sparkles when it changes. */
function sweetheart(name, detail) {
  const sparkles = joints => [['chest', ...joints.shoulderLeft], ['chest', ...joints.shoulderRight], ['chest', 0, 200], ['chest', ...joints.waist], ['root', -130, 560], ['root', 150, 620]];
  return rig(CAST[name].who, {
    stance: {pose: 'stand', left: 'down', right: 'down'}, density: {body: 1.3 * detail, face: 1.4 * detail},
    skins: Object.fromEntries(WARDROBES[name].map((look, i) => [`Skin_${i + 1}`, look])), moods: ['smile', 'surprised', 'love', 'laugh', 'sad', 'flirt'],
    points: joints => ({default: landmarks(joints),
      ...Object.fromEntries(WARDROBES[name].map((_, i) => [`Skin_${i + 1}`, Object.fromEntries(sparkles(joints).map((at, n) => [`skin_${i + 1}_point_${n + 1}`, at]))]))}),
    animations: {hit: REACTIONS.hit, miss: REACTIONS.miss}, triggers: {Hit: ['hit'], Miss: ['miss']},
  });
}

/** Maps an address to a function that builds its rig. Lazy, because building a rig is slow. */
export const FIGURES = Object.fromEntries([
  ...Object.keys(CAST).map(name => ['figure_' + name, () => guest(name)]),
  // The whole wardrobe takes 45 MB when decoded, so small windows get a sheet of their own.
  ...Object.keys(WARDROBES).flatMap(name => [['lovegame_' + name, () => sweetheart(name, 1)], [`lovegame_${name}_small`, () => sweetheart(name, .6)]]),
]);

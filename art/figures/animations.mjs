// Keyed animations. A bone's keys are [second, value]: rotate in degrees clockwise, x and y in millimetres, stretch as a share of its height.
// A slot's keys are [second, attachment]. Tracks add up; for a slot, the highest track wins.
import {MOODS, OPENINGS} from '../people/moods.mjs';

const [BODY, FACE, REACTION] = [0, 1, 2];

const BREATH = 3.6;
const breaths = height => [[0, 0], [BREATH * .42, height], [BREATH, 0], [BREATH * 1.42, height], [BREATH * 2, 0]];
const sway = degrees => [[0, -degrees], [BREATH, degrees], [BREATH * 2, -degrees]];

export const IDLE = {track: BODY, seconds: BREATH * 2, loop: true, bones: {
  chest: {stretch: breaths(.016)}, head: {rotate: sway(1.3), stretch: breaths(-.016)},
  upperArmLeft: {rotate: breaths(1.1)}, upperArmRight: {rotate: breaths(-.7)}, forearmLeft: {rotate: sway(1.2)},
}};

const faces = keys => Object.fromEntries(['face', 'eyes', 'brows', 'mouth'].map(slot => [slot, keys]));

/** A looping facial expression. Open eyes blink at uneven intervals. */
export function faceAnimation(mood) {
  const {nod = 0, eyes = ['open']} = MOODS[mood], blinks = eyes.every(eye => OPENINGS[eye]) ? [1.9, 5.6, 5.95, 9.1] : [];
  return {track: FACE, seconds: 11, loop: true, bones: {head: {rotate: [[0, nod * .8]]}},
    slots: {...faces([[0, mood]]), eyes: [[0, mood], ...blinks.flatMap(at => [[at, 'shut'], [+(at + .12).toFixed(2), mood]])]}};
}

const GESTURES = {bounce: ['joy', 'laugh', 'wink'], start: ['surprised', 'angry'], lean: ['flirt', 'kiss', 'love', 'shy', 'dream'], sigh: ['sad']};
/** The small movement with which a mood begins, if it has one. */
export const gestureOf = mood => Object.keys(GESTURES).find(gesture => GESTURES[gesture].includes(mood));

const mirrored = keys => keys.map(([at, value]) => [at, -value]);
const bothArms = keys => Object.fromEntries(Object.entries(keys).flatMap(([bone, rotate]) => [[bone + 'Left', {rotate}], [bone + 'Right', {rotate: mirrored(rotate)}]]));

export const REACTIONS = {
  bounce: {track: REACTION, seconds: .8, bones: {chest: {stretch: [[0, 0], [.15, .025], [.3, 0], [.45, .02], [.8, 0]]}, head: {rotate: [[0, 0], [.25, -3], [.8, 0]]}}},
  start: {track: REACTION, seconds: .8, bones: {chest: {stretch: [[0, 0], [.12, .03], [.8, 0]], rotate: [[0, 0], [.12, -1.5], [.8, 0]]}}},
  lean: {track: REACTION, seconds: 1.6, bones: {chest: {rotate: [[0, 0], [.6, 1.8], [1.6, 0]]}, head: {rotate: [[0, 0], [.7, 3], [1.6, 0]]}}},
  sigh: {track: REACTION, seconds: 1.8, bones: {chest: {stretch: [[0, 0], [.5, .02], [1.2, -.025], [1.8, 0]]}, head: {y: [[0, 0], [.5, 0], [1.2, 6], [1.8, 0]]}}},

  // Rocks back from the arrow, hops, and sways with both hands on the heart.
  hit: {track: REACTION, seconds: 2.3, slots: faces([[0, 'smile'], [.15, 'surprised'], [.5, 'love'], [1.25, 'laugh'], [1.75, 'love']]), bones: {
    root: {rotate: [[.1, 0], [.28, -2.2], [.8, 1.6], [1.4, -1.2], [2.3, 0]], y: [[.3, 0], [.52, -46], [.74, 0]], stretch: [[.1, 0], [.3, -.025], [.5, .012], [.78, -.015], [1, 0]]},
    chest: {rotate: [[.1, 0], [.28, -3], [.9, 2.6], [1.5, -2], [2.3, 0]]},
    head: {rotate: [[.1, 0], [.32, -7], [1, 8], [1.55, -6], [2.3, 0]]},
    upperArmLeft: {rotate: [[.1, 0], [.3, 12], [.65, -1], [1.75, 1], [2.3, 0]]}, forearmLeft: {rotate: [[.15, 0], [.65, -132], [1.7, -128], [2.3, 0]]}, handLeft: {rotate: [[.3, 0], [.7, -14], [1.7, -14], [2.2, 0]]},
    upperArmRight: {rotate: [[.1, 0], [.3, -12], [.7, 2], [1.7, 0], [2.3, 0]]}, forearmRight: {rotate: [[.2, 0], [.72, 116], [1.6, 113], [2.25, 0]]}, handRight: {rotate: [[.3, 0], [.75, 20], [1.6, 20], [2.2, 0]]},
  }},

  // Ducks aside, then shrugs with raised hands and shakes the head.
  miss: {track: REACTION, seconds: 2.2, slots: faces([[0, 'smile'], [.08, 'surprised'], [.7, 'sad'], [1.65, 'flirt']]), bones: {
    root: {rotate: [[0, 0], [.25, -3.4], [.55, -3], [1, .6], [1.6, 0]], stretch: [[0, 0], [.25, -.025], [.9, 0]]},
    chest: {rotate: [[0, 0], [.27, -4], [.55, -3.4], [1, 1], [2, 0]], stretch: [[.6, 0], [.95, .035], [1.4, .03], [1.9, 0]]},
    head: {rotate: [[0, 0], [.3, -8], [.75, 0], [1, 6], [1.25, -3], [1.5, 5], [2.2, 0]], y: [[.6, 0], [.95, 13], [1.4, 11], [1.9, 0]]},
    ...bothArms({upperArm: [[.5, 0], [.95, -2], [1.5, -1], [2.1, 0]], forearm: [[.45, 0], [.95, 148], [1.5, 144], [2.15, 0]], hand: [[.6, 0], [1, -24], [1.5, -20], [2.1, 0]]}),
  }},
};

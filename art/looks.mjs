// What somebody puts on, takes off or holds on a date. A book switches to it with [face joy cap]: see content/writing/format.md
import {figure} from './person.mjs';
import {loop, shape, spline, wire} from './people/pen.mjs';

const holding = (prop, more) => ({left: 'hold', prop, ...more});
const whistle = ({neck: [x, y]}) => {
  const cord = spline([[x - 62, y - 34], [x - 30, y + 90], [x, y + 150], [x + 34, y + 90], [x + 66, y - 34]]);
  return wire(cord, '#3a1231', 9) + wire(cord, '#2f9fc4', 5) + shape(loop([[x - 34, y + 156, 1], [x + 26, y + 152, 1], [x + 26, y + 170], [x + 12, y + 186], [x - 6, y + 196], [x - 24, y + 186]]), '#c3c8d6', 2.6);
};

// Besides the words of a photo: gloves, the colour of the hands; glasses: false; onChest, drawn over the clothes
export const LOOKS = {
  amelie: {date: {celery: holding('celery')}, room: {leek: holding('leek', {wear: 'headphones'}), headphones: holding('studio-microphone', {wear: 'headphones'}), microphone: holding('studio-microphone')}},
  ines: {date: {tulips: holding('tulip')}, room: {cap: {wear: 'cap'}}},
  emily: {room: {whistle: {onChest: whistle}}},
  jamal: {date: {paperhat: {wear: 'paperhat'}}},
  kwame: {date: {confetti: {wear: 'confetti'}}, room: {carpet: {left: 'shoulder', prop: 'carpet'}}},
};

const merged = (...words) => words.filter(Boolean).join();

/** figure() of somebody in an outfit, with a look of theirs. */
export function lookOf(who, outfit, {wear, gloves, glasses, onChest, ...look} = {}) {
  const dressed = {...outfit, ...look, wear: merged(outfit.wear, wear)}, made = figure(glasses === false ? {...who, glasses: undefined} : who, dressed);
  const hands = gloves && figure({...who, skin: gloves, bare: true}, dressed).parts;
  return {...made, parts: made.parts.map(part => hands && part.name.startsWith('hand') ? hands.find(one => one.name === part.name) : onChest && part.name === 'torso' ? {...part, svg: part.svg + onChest(made.joints)} : part)};
}

/** Without the running numbers of its clips and gradients, to compare it with another. */
export const unnumbered = svg => svg.replace(/\bc\d+\b/g, '');
/** What is drawn otherwise than without the look. */
export const changedParts = (plain, parts) => parts.filter(({name, svg}) => unnumbered(svg) !== unnumbered(plain.find(part => part.name === name)?.svg ?? ''));

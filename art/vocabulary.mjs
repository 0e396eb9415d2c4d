// Exports the picture keywords that books may use, so that the book compiler can check them without these scripts.
import {PROPS} from './things.mjs';
import {ARMS, GAZES, MOODS, OUTFITS, POSES, VIEWS, WORN} from './person.mjs';
import {PLACES} from './places.mjs';
import {THINGS} from './held.mjs';
import {LOOKS} from './looks.mjs';
import {LIGHTS} from './light.mjs';
import {SHOTS} from './pictures.mjs';
import {AIR} from './weather.mjs';
import {CAST} from './cast.mjs';
import {ICONS} from './icons.mjs';

/**
 * The first five lists run in step: entry n of each belongs to the nth character in CAST. A
 * character without date or room looks therefore still gets an empty entry, and none of these
 * lists may be sorted, filtered or stripped of duplicates on its own.
 */
const names = {
  drawings: Object.keys(CAST),
  dateOutfits: Object.values(CAST).map(({evening, date}) => date?.outfit ?? evening.outfit),
  roomOutfits: Object.values(CAST).map(({look}) => look.outfit),
  dateLooks: Object.keys(CAST).map(name => Object.keys(LOOKS[name]?.date ?? {}).join(' ')),
  roomLooks: Object.keys(CAST).map(name => Object.keys(LOOKS[name]?.room ?? {}).join(' ')),
  places: Object.keys(PLACES),
  outfits: Object.keys(OUTFITS),
  moods: Object.keys(MOODS),
  arms: Object.keys(ARMS),
  poses: Object.keys(POSES),
  views: Object.keys(VIEWS),
  gazes: Object.keys(GAZES),
  shots: Object.keys(SHOTS),
  airs: Object.keys(AIR),
  lights: Object.keys(LIGHTS),
  worn: Object.keys(WORN),
  sprites: ['smiles', 'marks', 'gifts', 'zodiac', 'interests'].flatMap(group => Object.keys(ICONS[group] ?? {})).flatMap(name => name.split(' ')),
  props: [...new Set([...PROPS, ...Object.keys(THINGS)])].filter(name => !/-(light|medium|dark)$/.test(name)).sort(),
};
/**
 * Writes JSON by hand, one word per line. Words go in without escaping, so a name must not contain
 * a quote or a backslash.
 */
export const vocabulary = `{\n${Object.entries(names).map(([kind, words]) => `"${kind}": [\n${words.map(word => `  "${word}"`).join(',\n')}\n]`).join(',\n')}\n}\n`;

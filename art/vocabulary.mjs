// Writes down the words that books may use for pictures, for whoever checks the books without these scripts.
import {readFileSync, writeFileSync} from 'node:fs';
import {installed} from './installed.mjs';
import {ARMS, MOODS, OUTFITS, WORN} from './person.mjs';
import {PLACES} from './places.mjs';
import {CAST} from './cast.mjs';
import {ICONS} from './icons.mjs';

const props = JSON.parse(readFileSync(installed('@iconify-json/fluent-emoji-flat/icons.json'))).icons;
const names = {
  drawings: Object.keys(CAST),
  places: Object.keys(PLACES),
  outfits: Object.keys(OUTFITS),
  moods: Object.keys(MOODS),
  arms: Object.keys(ARMS),
  worn: Object.keys(WORN),
  sprites: ['smiles', 'marks', 'gifts', 'zodiac', 'interests'].flatMap(group => Object.keys(ICONS[group] ?? {})).flatMap(name => name.split(' ')),
  props: Object.keys(props).filter(name => !/-(light|medium|dark)$/.test(name)).sort(),
};
const lines = Object.entries(names).map(([kind, words]) => `"${kind}": [\n${words.map(word => `  "${word}"`).join(',\n')}\n]`);
writeFileSync(new URL('vocabulary.json', import.meta.url), `{\n${lines.join(',\n')}\n}\n`);

// Reads the photo lists at the end of the books.
import {existsSync, readdirSync, readFileSync} from 'node:fs';
import {fileURLToPath} from 'node:url';
import {CAST} from './cast.mjs';
import {picture} from './pictures.mjs';

/**
 * The trailing slash matters, because file names are appended to this path as they are.
 */
const BOOKS = fileURLToPath(new URL('../content/books/', import.meta.url));
const NUMBERS = ['zoom', 'x', 'y', 'tilt'];

function readPhoto(line, drawing) {
  const words = line.replace(/^(gift|event)\s+\S+\s+/, '').split(/\s+/);
  const [name, place, outfit] = words.splice(0, 3);
  // The first word without a # ends the colours and becomes the mood, so a mood has to follow
  // them. With one colour, color2 stays undefined and figure falls back to its own default.
  const colours = words.splice(0, words.findIndex(word => !word.startsWith('#')));
  const look = {outfit, color: colours[0], color2: colours[1], mood: words.shift()}, camera = {};
  // A key that no branch claims goes into look as text, so left, right, pose or wear need no
  // branch here.
  for (const word of words) {
    const [key, value] = word.split('=');
    if (['flip', 'front'].includes(key)) camera[key] = true;
    else if (['light', 'shot', 'beside', 'air'].includes(key)) camera[key] = value;
    else if (key === 'glance') look.glance = true;
    else if (key === 'nod') look.nod = +value;
    else if (NUMBERS.includes(key)) camera[key] = +value;
    else if (key !== 'peppers') look[key] = value;
  }
  return {name, svg: picture(drawing, look, place, camera)};
}

function readBook(file) {
  const lines = readFileSync(BOOKS + file, 'utf8').split('\n');
  const drawing = lines.find(line => line.startsWith('drawing '))?.split(/\s+/)[1], book = file.replace('.txt', '');
  const start = lines.findIndex(line => /^== photos\b/.test(line));
  if (!(drawing in CAST) || start < 0) return [];
  const end = lines.findIndex((line, i) => i > start && line.startsWith('== '));
  // Without a later heading, end is -1 and the section runs to the end of the file.
  return lines.slice(start + 1, end < 0 ? undefined : end).flatMap((text, i) => {
    const line = text.replace(/\s\^\w+\s*$/, '').trimEnd();
    if (!line || /^(\s|#\s)/.test(line)) return []; // indented: the words sent with a gift photo
    try {
      const photo = readPhoto(line, drawing);
      return [{...photo, book, id: `${book}_${photo.name}`}];
    } catch (error) {
      console.error(`books/${file}:${start + i + 2}: ${error.message}`);
      process.exitCode = 1;
      return [];
    }
  });
}

export const bookPhotos = () => !existsSync(BOOKS) ? [] :
  readdirSync(BOOKS).filter(file => /^\w+\.txt$/.test(file)).flatMap(readBook);

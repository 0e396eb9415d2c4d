// The catalogue of all pictures: each one's file, addresses and source drawing.
import {readdirSync} from 'node:fs';
import {fileURLToPath} from 'node:url';
import {LOOKS, changedParts, lookOf} from './looks.mjs';
import {FACE, MOODS, faceOf, framed, person} from './person.mjs';
import {card, eveningCard, portrait, PORTRAIT} from './pictures.mjs';
import {PLACES, dateBackground} from './places.mjs';
import {CAST} from './cast.mjs';
import {boxes} from './boxes.mjs';
import {FIGURES} from './figures.mjs';
import {frames} from './frames.mjs';
import {HOST, players} from './players.mjs';
import {cutOuts, promo, scenes} from './scenes.mjs';
import {ICONS} from './icons.mjs';
import {bookPhotos} from './photos.mjs';

// Renumbers the gradient ids, so that the same drawing always gives the same SVG text and hash.
const steady = svg => {
  // Ids are numbered in the order of their definitions. A gift box defines a, b, r, k, c and g,
  // which become i0 to i5, so url(#k) turns into url(#i3).
  const ids = new Map([...svg.matchAll(/\bid="([^"]+)"/g)].map((m, i) => [m[1], 'i' + i]));
  // The second alternative also matches colours such as "#fff". They are not in the map, so they
  // stay as they are.
  return svg.replace(/\bid="([^"]+)"|#([\w-]+)(?=[)"])/g, (all, id, ref) => id ? `id="${ids.get(id)}"` : ids.has(ref) ? '#' + ids.get(ref) : all);
};
const drawing = (file, addresses, svg, width, extra = {}) => ({file, addresses, svg: steady(svg), width, ...extra});
const frame = (box, body) => `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${box}">${body}</svg>`;

// A date's body and faces share one viewBox, so that the game can overlay them.
const DATE_FRAME = '-130 60 1200 1800';

/**
 * Makes the layers of one person for a date: a body, the pictures of each look, and a face for
 * each mood.
 */
function dateAtlas(name, who, dressed) {
  // These values override the outfit's own. The head is kept upright in the body and in the faces
  // alike, as a lean in one of them would spoil the overlay.
  const standing = {...dressed, right: who.sex === 'f' ? 'hip' : 'pocket', nod: 0}, date = (draw, mood = 'smile') => frame(DATE_FRAME, draw(who, {...standing, mood}));
  // `bodies` collects every address that the plain body answers to. Looks add to it below, so
  // several addresses can share one file.
  const address = entry => `${name}_atlas[${name}_${entry}]`, plain = lookOf(who, standing).parts, bodies = [address('body')];
  // A look has a body, and what lies over the face. If only a hat is new, the body stays.
  const looks = Object.entries(LOOKS[name]?.date ?? {}).flatMap(([word, look]) => {
    const {parts, joints} = lookOf(who, standing, look), changed = changedParts(plain, parts), picture = (entry, some) => drawing(`people/${name}/${entry}.webp`, [address(entry)], frame(DATE_FRAME, framed(some, joints.eyes)), 720);
    // The position in `parts` decides: changed parts from the hat onwards go into the picture over
    // the face.
    const above = changed.filter(part => parts.indexOf(part) >= parts.findIndex(one => one.name === 'hat')), over = picture(word + '_over', above);
    // A new body is needed as soon as anything but the hat changes. It leaves out the face, which
    // has pictures of its own, and whatever the over picture already shows.
    if (changed.some(part => part.name !== 'hat')) return [picture(word, parts.filter(part => !FACE.includes(part.name) && !above.includes(part))), over];
    // Only the hat differs, so the look's address leads to the plain body and just the over
    // picture is new.
    bodies.push(address(word));
    return [over];
  });
  return [
    drawing(`people/${name}/body.webp`, bodies, date(person), 720), ...looks,
    ...['neutral', ...Object.keys(MOODS)].map(mood =>
      drawing(`people/${name}/${mood}.webp`, [`${name}_atlas[${name}_${mood}]`], date(faceOf, mood === 'neutral' ? 'smile' : mood), 720)),
  ];
}

export function people() {
  return Object.keys(CAST).flatMap(name => {
    // The card is drawn once and used for both the large and the small profile.
    const {who, evening, date} = CAST[name], dir = `people/${name}/`, full = card(name);
    return [
      drawing(dir + 'profile.webp', ['profile_' + name], full, 720),
      drawing(dir + 'profile_mini.webp', [`profile_${name}_mini`], full, 240),
      drawing(dir + 'profile_vip.webp', [`profile_${name}_vip`], eveningCard(name), 720),
      drawing(dir + 'chat.webp', ['chat_' + name, 'book_' + name], portrait(name), 256, {renderWidth: 600, crop: PORTRAIT}),
      ...dateAtlas(name, who, {...evening, ...date}),
    ];
  }).concat(dateAtlas('host', HOST, {outfit: 'blouse', color: '#f7f2ea'}));
}

/**
 * The rig is built when `figure` is read, not when the figures are listed, so a build can collect
 * all addresses quickly. Each reading builds it anew, with gradient ids renumbered for a steady
 * hash.
 */
export const figures = () => Object.entries(FIGURES).map(([address, rig]) => ({file: `figures/${address}.webp`, addresses: [address], quality: 76,
  get figure() { const made = rig(); return {...made, pieces: made.pieces.map(piece => ({...piece, svg: steady(piece.svg)}))}; }}));

/**
 * The first name becomes the file's name, and all names are addresses of it.
 */
export const avatars = () => players().map(({names, svg}) => drawing(`avatars/${names[0]}.webp`, names, svg, names[0].startsWith('news') ? 400 : 256));

export function screens() {
  const film = promo();
  // The film is no single SVG: it brings its own file and addresses, and each of its frames is
  // renumbered separately.
  return [...[...scenes(), ...cutOuts()].map(({names, svg, width}) => drawing(`screens/${names[0]}.webp`, names, svg, width)), {...film, film: film.film.map(steady)}];
}

/**
 * Both sizes come from the same SVG, and the small one's address is the id with _mini added.
 */
export const photos = () => bookPhotos().flatMap(({id, book, name, svg}) => [
  drawing(`photos/${book}/${name}.webp`, [id], svg, 900),
  drawing(`photos/${book}/${name}_mini.webp`, [id + '_mini'], svg, 240),
]);

export const places = () => Object.keys(PLACES).map(name =>
  drawing(`places/${name}.webp`, [name + '_background'], frame('0 0 600 900', dateBackground(name)), 900));

/**
 * As with the boxes, a key can hold several names, the first naming the file. These jobs carry the
 * icon itself instead of an SVG.
 */
export const icons = () => Object.entries(ICONS).flatMap(([group, set]) => Object.entries(set).map(([name, icon]) =>
  ({file: `icons/${group}/${name.split(' ')[0]}.webp`, addresses: name.split(' '), icon, width: 256, quality: 88})));

export const pieces = () => {
  const folder = fileURLToPath(new URL('pieces/', import.meta.url));
  // Every file in the folder becomes a piece, addressed by its name without .png. The build hashes
  // its contents through `source`, so an edited image is made again.
  return [
    ...readdirSync(folder).map(file => ({file: `pieces/${file.replace('.png', '')}.webp`, addresses: [file.replace('.png', '')], source: folder + file, quality: 88})),
    ...[...boxes, ...frames].map(({names, box: [width, height], body}) => drawing(`pieces/${names[0]}.webp`, names, frame(`0 0 ${width} ${height}`, body), width, {quality: 88})),
  ];
};

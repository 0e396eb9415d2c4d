// Puts a character into a place: cards and photos, 600 x 900.
import {person, emoji} from './people.mjs';
import {SCENES} from './scenes.mjs';
import {CAST} from './cast.mjs';

const table = (c, items) => `<path d="M-10 780Q300 752 610 780V910H-10Z" fill="${c}" stroke="#2b1624" stroke-width="5"/><path d="M-10 800Q300 772 610 800" fill="none" stroke="#fff" stroke-width="5" opacity=".35"/>` + items.map((q, i) => emoji(q, 110 + i * 370, 756, 130)).join('');
const TINT = {night: ['#3a2f9a', .09], club: ['#8b1d9e', .1], dinner: ['#b0401f', .12], beach: ['#ff8a3c', .1], snow: ['#4b86d9', .08], autumn: ['#ff9a3c', .08]};

// zoom: size of the person, 1 = card; tilt in degrees; flip: looks to the left
export function picture(who, look, scene, {zoom = 1, x = 300, y = 330, tilt = 0, flip = false, front = ''} = {}) {
  const k = .56 * zoom, [tc, to] = TINT[scene] ?? ['#fff', 0];
  return `<svg xmlns="http://www.w3.org/2000/svg" width="600" height="900" viewBox="0 0 600 900">${SCENES[scene]()}` +
    `<g transform="translate(${x} ${y}) rotate(${tilt}) scale(${flip ? -k : k} ${k}) translate(-470 -560)">${person(who, look)}</g>` +
    `${front}<rect width="600" height="900" fill="${tc}" opacity="${to}"/></svg>`;
}

const CARD_SCENES = ['park', 'beach', 'cafe', 'gym', 'autumn', 'mountains', 'home', 'dinner', 'books', 'club', 'park', 'cafe', 'beach', 'autumn', 'home', 'snow'];
export const card = (name, evening = false) => {
  const i = Object.keys(CAST).indexOf(name), [who, look] = CAST[name];
  return picture(who, look, evening ? 'dinner' : CARD_SCENES[i], {flip: i % 3 === 1, zoom: 1.04, y: 345});
};
// where the face is on a card, for round pictures
export const PORTRAIT = {left: 50, top: 90, width: 500, height: 500};

// The photos every character has; f and m: outfit of a woman or a man
export const PHOTOS = {
  coffee: {scene: 'cafe', f: 'sweater', m: 'sweater', color: '#e8a13a', look: {mood: 'smile', right: 'hold', prop: 'hot-beverage', propSize: 250}, at: {front: table('#a8694c', ['shortcake', 'cookie']), y: 350}},
  beach: {scene: 'beach', f: 'tank', m: 'tee', color: '#35a39a', look: {mood: 'joy', left: 'wave', glasses: '02'}, at: {x: 330, zoom: .86, y: 390}},
  dinner: {scene: 'dinner', f: 'gown', m: 'blazer', color: '#9b1f47', color2: '#f7efe9', look: {mood: 'flirt', left: 'hold', prop: 'wine-glass', propSize: 300}, at: {flip: true, zoom: 1.02}},
  icecream: {scene: 'park', f: 'vneck', m: 'tee', color: '#5b8def', look: {mood: 'laugh', right: 'hold', prop: 'soft-ice-cream', propSize: 300}, at: {tilt: 4, zoom: 1.1, y: 380}},
  selfie: {scene: 'home', f: 'hoodie', m: 'hoodie', color: '#b07fe0', look: {mood: 'wink', left: 'peace', right: 'selfie'}, at: {zoom: 1.42, tilt: -9, x: 320, y: 420}},
  snow: {scene: 'snow', f: 'turtle', m: 'turtle', color: '#d9434f', look: {mood: 'love'}, at: {zoom: .92, x: 250, y: 400}},
  party: {scene: 'club', f: 'offshoulder', m: 'shirtRolled', color: '#2fb6c9', look: {mood: 'joy', left: 'hold', right: 'wave', prop: 'tropical-drink', propSize: 330}, at: {flip: true, tilt: -5, y: 370, zoom: .9}},
  books: {scene: 'books', f: 'blouse', m: 'shirt', color: '#8fae6c', look: {mood: 'shy', glasses: '01', left: 'hold', prop: 'open-book', propSize: 360}, at: {zoom: 1.06, y: 360}},
  night: {scene: 'night', f: 'dress', m: 'leather', color: '#3d3f8f', color2: '#e8e6f2', look: {mood: 'dream'}, at: {zoom: 1.6, y: 430, x: 290}},
  hike: {scene: 'mountains', f: 'leather', m: 'leather', color: '#d9772f', color2: '#f4efe2', look: {mood: 'cool', right: 'hip'}, at: {zoom: .8, x: 210, y: 430}},
};
export const photo = (name, id) => {
  const p = PHOTOS[id], who = CAST[name][0];
  return picture(who, {outfit: p[who.sex], color: p.color, color2: p.color2, ...p.look}, p.scene, p.at);
};

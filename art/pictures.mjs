// Puts a person into a place: cards and photos, 600 x 900.
import {person} from './person.mjs';
import {place} from './places.mjs';
import {CAST} from './cast.mjs';

// Low necklines stay in the picture, however close the camera comes.
const LOW = ['offshoulder', 'dress', 'gown', 'tank', 'sari'];

/** camera: zoom (1 = card), x and y of the face, tilt in degrees, flip to look the other way */
export function picture(name, look, where, {zoom = 1, x = 300, y = 330, tilt = 0, flip = false} = {}) {
  const {who, home} = CAST[name], scene = place(where, home);
  if (LOW.includes(look.outfit)) [zoom, y] = [Math.min(zoom, 1.2), Math.min(y, zoom > 1 ? 350 : y)];
  const scale = .56 * zoom;
  return `<svg xmlns="http://www.w3.org/2000/svg" width="600" height="900" viewBox="0 0 600 900">${scene.back}` +
    `<g transform="translate(${x} ${y}) rotate(${tilt}) scale(${flip ? -scale : scale} ${scale}) translate(-470 -560)">${person(who, look)}</g>` +
    `${zoom < 1.25 ? scene.front : ''}${scene.light}</svg>`;
}

export const card = name => picture(name, CAST[name].look, CAST[name].place, {zoom: 1.02, y: 350});
/** The card of a date at home: in the evening, in their own room. */
export const eveningCard = name => picture(name, {...CAST[name].evening, mood: 'flirt'}, 'home', {zoom: 1.04, y: 345, flip: true});

// where the face is on a card, for round pictures
export const PORTRAIT = {left: 50, top: 95, width: 500, height: 500};

// Puts a person into a place: cards and photos, 600 x 900.
import {person} from './person.mjs';
import {place} from './places.mjs';
import {glow, lights, rect, soft} from './places/parts.mjs';
import {CAST} from './cast.mjs';

// Low necklines stay in the picture, however close the camera comes.
const LOW = ['offshoulder', 'dress', 'gown', 'tank', 'sari'];

// The hour of a photo: the colour that darkens the place, and the lamp or sun that shines into it.
export const LIGHTS = {
  morning: {shade: '#f4ecff', shine: '#fff3d0'},
  golden: {shade: '#ffc48f', shine: '#ffd98a'},
  rose: {shade: '#f7a8c4', shine: '#ffc9a8'},
  dusk: {shade: '#a583c9', shine: '#ff9e8a', sparks: true},
  night: {shade: '#5560a8', shine: '#8fb6ff', sparks: true},
  lamp: {shade: '#9a6258', shine: '#ffc46e', sparks: true},
};

function lighting(name, side) {
  if (!name) return {behind: '', over: ''};
  if (!(name in LIGHTS)) throw Error(`unknown light "${name}"`);
  const {shade, shine, sparks} = LIGHTS[name], darkened = opacity => rect(0, 0, 600, 900, shade, 0, `opacity="${opacity}" style="mix-blend-mode:multiply"`);
  return {
    behind: darkened(.8) + rect(0, 0, 600, 900, shade, 0, 'opacity=".16"') + glow(300 + side * 250, 170, 430, shine, .62) + (sparks ? soft(3, lights(shade.charCodeAt(1) * 977, 16, [shine, '#fff0c8'], 20, 620, 7, 26)) : ''),
    over: darkened(.09) + glow(300 + side * 330, 120, 520, shine, .2),
  };
}

/**
 * camera: zoom (1 = card), x and y of the face, tilt in degrees, flip to look the other way, light for the hour.
 * The place comes closer with the person, and the closer they are, the softer it gets.
 */
export function picture(name, look, where, {zoom = 1, x = 300, y = 330, tilt = 0, flip = false, light} = {}) {
  const {who, home} = CAST[name], scene = place(where, home), hour = lighting(light, flip ? -1 : 1);
  if (LOW.includes(look.outfit)) [zoom, y] = [Math.min(zoom, 1.2), Math.min(y, zoom > 1 ? 350 : y)];
  const scale = .56 * zoom, close = Math.max(0, zoom - 1.05);

  // Leaning, it has to be larger, or its corners would show. Only what is left over may be used to look to the side.
  const needed = 1 + Math.abs(tilt) * .027, near = needed + close * 1.3, aside = (flip ? 1 : -1) * (near - needed) * 240;
  const framed = svg => `<g transform="translate(300 450) rotate(${tilt}) translate(${aside} ${(near - needed) * 170}) scale(${near}) translate(-300 -450)">${svg}</g>`;
  const back = framed(close > .15 ? soft(close * 7, scene.back) : scene.back);
  const front = zoom < 1.12 && !tilt ? `<g transform="translate(0 ${Math.max(0, zoom - .9) * 260})">${scene.front}</g>` : '';
  return `<svg xmlns="http://www.w3.org/2000/svg" width="600" height="900" viewBox="0 0 600 900">${back}${hour.behind}` +
    `<g transform="translate(${x} ${y}) rotate(${tilt}) scale(${flip ? -scale : scale} ${scale}) translate(-470 -560)">${person(who, look)}</g>` +
    `${front}${scene.light}${hour.over}</svg>`;
}

export const card = name => picture(name, CAST[name].look, CAST[name].place, {zoom: 1.02, y: 350});
const EVENINGS = {night: 'night', dusk: 'rose', trees: 'lamp', sea: 'dusk'};
/** The card of a date at home: in the evening, in their own room. */
export const eveningCard = name => picture(name, {...CAST[name].evening, mood: 'flirt'}, 'home', {zoom: 1.04, y: 345, flip: true, light: EVENINGS[CAST[name].home.view]});

// where the face is on a card, for round pictures
export const PORTRAIT = {left: 50, top: 95, width: 500, height: 500};

// Composes a picture of a person in a place. Cards and photos are 600 x 900.
import {CAST} from './cast.mjs';
import {furniture} from './furniture.mjs';
import {LIGHTS, lighting} from './light.mjs';
import {clamp, known} from './people/pen.mjs';
import {figure} from './person.mjs';
import {place} from './places.mjs';
import {soft} from './places/parts.mjs';
import {AIR} from './weather.mjs';

// scale: pixels per millimetre; y: where the eyes are; near, blur: the place comes closer with the person, and gets softer
export const SHOTS = {
  close: {scale: 1.56, y: 320, near: 1.4, blur: 5.5},
  bust: {scale: 1.16, y: 270, near: 1.14, blur: 2.6},
  half: {scale: .9, y: 220, near: 1.03, blur: 1.2},
  knee: {scale: .66, y: 180, near: 1, blur: .4},
  full: {scale: .45, y: 130, near: 1, blur: 0},
};
const shotOf = zoom => zoom >= 1.25 ? 'close' : zoom >= 1 ? 'bust' : zoom >= .84 ? 'half' : 'knee';

/** The horizontal offset of the figure's centre from the eyes. A hand that holds the camera does not count; one that shows something needs room for it. */
function offCentre({joints, stance}, scale, look) {
  const [x, y] = joints.eyes, seen = ([, below]) => (below - y) * scale < 560;
  const xs = ['Left', 'Right'].flatMap(side => [[joints['shoulder' + side], 50], [joints['elbow' + side], 40], [joints['wrist' + side], look[side.toLowerCase()] === 'show' ? 240 : 130]])
    .filter(([at]) => seen(at) && Math.abs(at[0] - x) < 520).flatMap(([at, reach]) => [at[0] - reach, at[0] + reach]).concat(stance.seated && scale < .8 ? joints.hips[0] + (stance.reach ?? 400) : []);
  return ((Math.min(...xs) + Math.max(...xs)) / 2 - x) * .8;
}

/** How high the eyes are: lower than usual if hands are above the head, or if somebody is close to the floor. */
function eyeLine({joints, stance}, scale, usual) {
  const [, eyes] = joints.eyes, highest = Math.min(joints.wristLeft[1], joints.wristRight[1]) - 70;
  return Math.max(usual, (eyes - highest) * scale + 16, stance.low ? 770 - (joints.floor[1] - eyes) * scale : 0);
}

/**
 * camera: shot, or a zoom that picks one; x and y of the eyes; tilt in degrees; flip to look the other way; light for the hour;
 * beside: things that stand by the person; front: what the place has close to us is in the picture; air: see weather.mjs
 */
export function picture(name, look, where, {zoom = 1, shot, x, y, tilt = 0, flip = false, light, beside, front, air} = {}) {
  const {who, home} = CAST[name], frame = known(SHOTS, shot ?? shotOf(zoom), 'shot'), facing = flip ? -1 : 1;
  const late = light && known(LIGHTS, light, 'light').dark, scene = place(where, late ? {...home, view: 'night'} : home, late), side = scene.sun ?? facing;
  const hour = lighting(light, scene.hour, side, frame.scale), person = figure(who, {...look, light: side * facing});
  const seated = person.stance.seated, scale = frame.scale * (seated && frame.scale < .5 ? 1.25 : 1), eyes = [x ?? 300 - facing * clamp(offCentre(person, scale, look) * scale, -95, person.stance.reach ? 130 : 95), (shot && y) || eyeLine(person, scale, frame.y)];

  // A tilted background must be enlarged, or its corners would show. Only the remaining margin may be used for panning.
  const needed = 1.02 + Math.abs(tilt) * .027, near = needed * frame.near, spare = near - needed;
  const back = `<g transform="translate(300 450) rotate(${tilt}) translate(${-facing * spare * 200} ${spare * 170}) scale(${near}) translate(-300 -450)">${frame.blur ? soft(frame.blur / near, scene.back) : scene.back}</g>`;
  const {behind, ground = '', between = '', before = ''} = furniture(person, scene.materials, beside?.split(',') ?? []);
  const inView = svg => `<g transform="translate(${eyes}) rotate(${tilt}) scale(${scale * facing} ${scale}) translate(${person.joints.eyes.map(v => -v.toFixed(1))})">${svg}</g>`;
  const body = ground + person.parts.map(part => part.name === 'neck' ? between : part.svg).join('') + before;
  const inTheAir = air ? known(AIR, air, 'air')(eyes) : '';
  return `<svg xmlns="http://www.w3.org/2000/svg" width="600" height="900" viewBox="0 0 600 900">${back}${inView(behind)}${scene.light}${hour.behind}${air === 'sparks' ? inTheAir : ''}${hour.on(inView(body))}${front ? scene.front : ''}${air === 'sparks' ? '' : inTheAir}${hour.over}</svg>`;
}

export const card = name => picture(name, CAST[name].look, CAST[name].place, {shot: 'bust', x: 300, y: 280});
const EVENINGS = {night: 'lamp', dusk: 'rose', trees: 'lamp', sea: 'dusk'};
const WAITING = {
  cheek: {pose: 'table', left: 'cheek', mood: 'flirt', beside: 'candle'},
  wine: {pose: 'sit', left: 'raise', prop: 'wine-glass', right: 'lap', mood: 'cool'},
  chin: {pose: 'table', left: 'chin', mood: 'joy', beside: 'candle,wine-glass'},
  standing: {pose: 'stand', left: 'heart', mood: 'love'},
};
/** The card of a date at home: in the evening, in their own room. */
export function eveningCard(name) {
  const {evening, home, waits = 'standing'} = CAST[name], {beside, ...waiting} = known(WAITING, waits, 'way to wait');
  return picture(name, {...evening, ...waiting}, 'home', {shot: 'half', x: waiting.pose === 'sit' ? 335 : 300, y: 280, beside, flip: true, light: EVENINGS[home.view]});
}
/** A card from close by, for round pictures: its middle square is the portrait. */
export const portrait = name => picture(name, {...CAST[name].look, left: 'down', right: 'down', pose: 'stand'}, CAST[name].place, {shot: 'close', x: 300, y: 436});
export const PORTRAIT = {left: 0, top: 150, width: 600, height: 600};

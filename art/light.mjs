// Applies the same lighting to a place and to the person in it.
import {mixed} from './ink.mjs';
import {known} from './people/pen.mjs';
import {glow, lights, rect, soft} from './places/parts.mjs';

// shade: the colour that darkens the place; shine: the lamp or sun; skin: the tint multiplied onto a person; rim: the brightness of their lit edge
// far: the colour of a second lamp, on the other side; shadow, deep: the side away from the light, and how dark it is
export const LIGHTS = {
  day: {shade: '#ffffff', shine: '#fff6e0', skin: '#fffcf8', rim: .4},
  morning: {shade: '#f4ecff', shine: '#fff3d0', skin: '#fff9f4', rim: .7},
  golden: {shade: '#ffc48f', shine: '#ffd98a', skin: '#ffeeda', rim: .95},
  rose: {shade: '#f2a0c0', shine: '#ffc9a8', skin: '#ffe6e4', rim: .9},
  dusk: {shade: '#9a7ac4', shine: '#ffab8f', skin: '#fdebe8', rim: .9, sparks: true, dark: true},
  night: {shade: '#4a56a4', shine: '#a8c8ff', skin: '#f3e8f0', rim: .85, sparks: true, dark: true},
  lamp: {shade: '#9a5058', shine: '#ffc46e', skin: '#ffeddc', rim: .95, sparks: true, dark: true},
  candle: {shade: '#6a2f4c', shine: '#ffb04c', skin: '#ffe2c6', rim: 1, deep: .55, dark: true},
  moon: {shade: '#3a468c', shine: '#dfeaff', skin: '#dfe0f4', rim: 1, deep: .5, shadow: '#1c2266', dark: true},
  neon: {shade: '#6a3f9c', shine: '#ff5fae', far: '#46d4ff', skin: '#f6e0f0', rim: 1, deep: .3, dark: true},
};

/** asked: the hour that the photo names, if any; own: the hour that the place is painted in; side: where the light stands; scale: pixels per millimetre */
export function lighting(asked, own, side, scale) {
  const {shade, shine, far, skin, rim, sparks, dark, deep = dark ? .3 : .16, shadow = mixed(shade, '#6a1440', .85)} = known(LIGHTS, asked ?? own, 'light'), strength = !asked ? 0 : !LIGHTS[own].dark ? .85 : asked === own ? .08 : .3;
  const [r, g, b] = [1, 3, 5].map(i => (parseInt(skin.slice(i, i + 2), 16) / 255).toFixed(3));
  const edge = (dx, dy, blur, colour, opacity, name) => `<feOffset in="SourceAlpha" dx="${(dx * scale).toFixed(1)}" dy="${(dy * scale).toFixed(1)}"/><feGaussianBlur stdDeviation="${(blur * scale).toFixed(1)}" result="moved"/><feFlood flood-color="${colour}" flood-opacity="${opacity}"/><feComposite in2="moved" operator="out" result="${name}"/>`;
  const filter = '<filter id="lit" filterUnits="userSpaceOnUse" x="-150" y="-60" width="900" height="1020" color-interpolation-filters="sRGB">' +
    `<feColorMatrix values="${r} 0 0 0 0 0 ${g} 0 0 0 0 0 ${b} 0 0 0 0 0 1 0" result="tinted"/>` + edge(side * 34, -4, 16, shadow, deep, 'dark') +
    edge(-side * 30, 12, 18, shine, rim * .16, 'wash') + edge(-side * 9, 4, 2, shine, rim * .75, 'rim') + edge(-side * 4, 2, 1, shine, rim * .3, 'glint') +
    (far ? edge(side * 60, 0, 24, mixed(far, shine, .45), .36, 'farWash') + edge(-side * 60, 0, 24, shine, .38, 'nearWash') + edge(side * 9, 4, 2, far, rim, 'farRim') : '') +
    // Light is multiplied, so that the dark outline of a face stays dark.
    '<feComposite in="dark" in2="tinted" operator="atop"/><feComposite in2="wash" operator="arithmetic" k1="1" k2="1"/><feComposite in2="rim" operator="arithmetic" k1=".6" k2="1" result="shone"/><feComposite in="glint" in2="shone" operator="atop"/>' +
    (far ? '<feComposite in2="farRim" operator="arithmetic" k1=".8" k2="1" result="twice"/><feComposite in="farWash" in2="twice" operator="atop" result="tinged"/><feComposite in="nearWash" in2="tinged" operator="atop"/>' : '') + '</filter>';
  return {
    behind: (strength ? rect(0, 0, 600, 900, shade, 0, `opacity="${strength}" style="mix-blend-mode:multiply"`) : '') + glow(300 + side * 250, 190, 430, shine, asked ? .42 : .16) + (far ? glow(300 - side * 250, 330, 430, far, .4) : '') + (sparks && asked ? soft(2.5, lights(shade.charCodeAt(1) * 977, 14, [shine, '#fff0c8'], 20, 620, 6, 22)) : ''),
    on: svg => `${filter}<g filter="url(#lit)">${svg}</g>`,
    over: glow(300 + side * 340, 120, 420, shine, rim * .1) + `<radialGradient id="vignette" cy=".4" r=".78"><stop offset=".55" stop-color="#2a0e2c" stop-opacity="0"/><stop offset="1" stop-color="#2a0e2c" stop-opacity="${dark ? .42 : .12}"/></radialGradient>${rect(0, 0, 600, 900, 'url(#vignette)')}`,
  };
}

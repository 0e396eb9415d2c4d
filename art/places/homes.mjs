// Three rooms of a home. Colours, props and the window view depend on the character.
import {mixed, shade} from '../ink.mjs';
import {playersRoom} from './dates.mjs';
import {circle, cloud, each, farThing, glow, lamp, line, pane, path, picture, plant, rect, sky, skyline, soft, tree, water} from './parts.mjs';

/**
 * Sky colours come first, then a function for the scenery, so just the chosen view gets drawn, at
 * the moment a room calls it for its pane.
 */
const VIEWS = {
  dusk: [['#ffd3b0', '#ff9fa8'], () => skyline(4, 400, 40, 120, '#c2698a', ['#ffe6b0'])],
  night: [['#232a5c', '#7a4a86'], () => skyline(12, 430, 60, 210, '#1b1f48', ['#ffd98a', '#8fd8ff'])],
  trees: [['#a8dcf2', '#f0f8e0'], () => tree(390, 430, 1, '#7db567', '#a5d088') + tree(500, 440, .9, '#6fb06a', '#98cc80')],
  sea: [['#8fd3ee', '#fff0d0'], () => cloud(400, 180, .6) + water(300, ['#5fb3c4', '#3f8fa8'], '#fff')],
};
/**
 * Pairs things with spots by index. Fewer things leave spots empty; a fourth finds no spot in
 * these rooms and throws when undefined is spread. In the sofa room y 360 plus half of the size 62
 * gives 391, right at the shelf's 392.
 */
const spread = (things, spots) => things.map((name, i) => farThing(name, ...spots[i])).join('');

/**
 * Markup is joined from back to front, so moving a term changes what covers what. The rooms expect
 * view as a pair already, which home puts there.
 */
const rooms = {
  // The curtains come after the pane because they lap over its side edges, and the cushions after
  // the sofa they lie on.
  sofa: ({wall, accent, things, view: [light, view]}) => sky([wall, shade(wall, -.1)]) + soft(1.6, pane(330, 130, 200, 260, light, view()) +
    path('M318 110Q300 280 336 430H296V110Z', '#fff', 'opacity=".75"') + path('M542 110Q560 280 526 430H566V110Z', '#fff', 'opacity=".75"') +
    picture(60, 130, 90, 120, [mixed(accent, '#ffffff', .3), shade(accent, -.1)], '#fff') + rect(24, 392, 190, 12, mixed(accent, '#6b4632', .7), 3) +
    rect(0, 700, 600, 200, mixed(wall, '#a0694c', .55)) + rect(20, 520, 420, 150, shade(accent, -.12), 34) + rect(0, 590, 470, 140, accent, 30) +
    rect(60, 540, 100, 90, mixed(accent, '#ffd76a', .75), 18, 'transform="rotate(-8 110 585)"') + rect(250, 545, 96, 86, mixed(accent, '#ffffff', .62), 18, 'transform="rotate(9 300 588)"') + plant(540, 670, 1.15)) +
    soft(.8, spread(things, [[54, 360, 62], [118, 360, 62], [182, 360, 62]])) + glow(80, 420, 240, '#ffe7b0', .4),

  // Thirty tiles stand in three rows of ten. The remainder of i * 7 by 5 is taken before the
  // multiplication by .09, so the accent's share moves between .12 and .48.
  kitchen: ({wall, accent, things, view: [light, view]}) => sky([wall, shade(wall, -.08)]) + soft(1.4, pane(390, 150, 170, 230, light, view()) +
    each(30, i => rect(i % 10 * 62 - 8, 430 + Math.floor(i / 10) * 50, 58, 46, mixed('#ffffff', accent, .12 + i * 7 % 5 * .09), 5)) +
    rect(20, 190, 230, 12, '#a5714f', 3) + rect(20, 320, 230, 12, '#a5714f', 3) + each(4, i => rect(34 + i * 52, 272, 36, 48, mixed(['#f2c75c', '#e0866b', '#8fae74', '#f6efe2'][i], accent, .2), 8) + rect(38 + i * 52, 264, 28, 10, '#8a5c40', 3)) +
    rect(0, 580, 600, 26, mixed('#f6efe6', accent, .08)) + rect(0, 606, 600, 196, accent) + rect(0, 802, 600, 14, shade(accent, -.5)) + rect(0, 814, 600, 90, mixed(wall, '#a0694c', .55)) + each(4, i => rect(12 + i * 150, 626, 134, 160, shade(accent, .1), 8) + rect(66 + i * 150, 646, 28, 8, '#f6efe6', 4)) + plant(560, 520, .6)) +
    lamp(300, 60) + soft(.8, spread(things, [[66, 152, 78], [152, 152, 74], [72, 536, 88]])),

  // Odd brick rows shift left by 35, half of the 70 step. The group scales before it moves, so the
  // pane's left edge lands at 310 * 1.25 - 180 = 207.5, and the scenery inside stretches with it.
  loft: ({wall, accent, things, view: [light, view]}) => sky([mixed(wall, '#b9705a', .5), mixed(wall, '#9a5a4c', .6)]) + soft(1.4,
    each(90, i => rect(i % 9 * 70 - (Math.floor(i / 9) % 2 ? 35 : 0), Math.floor(i / 9) * 62 + 4, 66, 57, mixed(wall, '#b9705a', .42 + i * 13 % 7 * .03), 3)) +
    `<g transform="translate(-180 -60) scale(1.25 1.3)">${pane(310, 130, 230, 270, light, view(), {frame: '#3a3340', round: 20})}${rect(384, 130, 6, 270, '#3a3340')}${rect(466, 130, 6, 270, '#3a3340')}</g>` +
    rect(0, 640, 600, 260, '#8a6248') + each(5, i => line(`M${i * 150 - 60} 900L${i * 110 + 60} 640`, '#74503a', 4)) + rect(-20, 560, 250, 110, shade(accent, -.1), 26) + rect(-20, 600, 270, 90, accent, 22) + rect(430, 590, 190, 14, '#5f4634', 3) + rect(450, 604, 10, 90, '#5f4634') + rect(580, 604, 10, 90, '#5f4634') + plant(40, 540, .8)) +
    line('M0 60Q150 130 300 62T600 70', '#3a2a33', 3) + each(11, i => circle(20 + i * 56, 84 + Math.sin(i * 1.15) * 13, 7, '#fff3c4') + glow(20 + i * 56, 84 + Math.sin(i * 1.15) * 13, 42, '#ffd88a', .6)) +
    rect(12, 400, 100, 11, '#5f4634', 3) + soft(.8, spread(things, [[476, 548, 84], [562, 546, 80], [62, 360, 80]])),
};

/**
 * Fallbacks for kitchen: keys missing from the character come from here, while a key that is
 * present but undefined still wins over them.
 */
const ANYBODY = {wall: '#f3dfe6', accent: '#8093cc', room: 'sofa', view: 'dusk', things: []};
/**
 * Without a character this is the players' room. The view pair follows the spread so that it
 * replaces the view's name. No fallbacks are merged here, so an unknown room or view name throws.
 */
export const home = theirs => theirs ? rooms[theirs.room]({...theirs, view: VIEWS[theirs.view]}) : playersRoom();
/** Everybody has a kitchen, also those whose `home` is another room. */
export const kitchen = theirs => home({...ANYBODY, ...theirs, room: 'kitchen'});

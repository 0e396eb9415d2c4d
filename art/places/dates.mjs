// Backgrounds that the game uses for any character.
import {shade} from '../ink.mjs';
import {at, boards, candle, circle, each, glow, lights, line, oval, pane, path, picture, plant, rect, shaded, sky, skyline, soft, table, near} from './parts.mjs';

/**
 * The bar's shelves pick a colour with % 6 and its menu takes entries 0 to 4 directly, so a
 * shorter list would put undefined into the markup.
 */
const JUICES = ['#ff9d3c', '#f2506e', '#a5d65a', '#ffd34d', '#b55fd1', '#ff7a52'];
/**
 * Every segment is drawn pointing up from the origin, then turned and moved into place. SVG
 * applies the rightmost transform first, so swapping translate and rotate would swing the segments
 * round the picture's corner instead of the slice's centre.
 */
const slice = (x, y, r, colour) => circle(x, y, r, colour) + circle(x, y, r * .84, '#fff6dc') + each(8, i => path(`M0 ${-r * .08}L${-r * .25} ${-r * .72}Q0 ${-r * .82} ${r * .25} ${-r * .72}Z`, colour, `transform="translate(${x} ${y}) rotate(${i * 45})"`));
const bottle = (x, y, colour) => path(`M${x - 13} ${y}V${y - 42}Q${x - 13} ${y - 52} ${x - 5} ${y - 58}V${y - 70}H${x + 5}V${y - 58}Q${x + 13} ${y - 52} ${x + 13} ${y - 42}V${y}Z`, colour) + rect(x - 6, y - 75, 12, 7, '#f6e3c4', 2) + rect(x - 13, y - 32, 26, 16, '#fff6e4', 0, 'opacity=".85"') + rect(x - 9, y - 48, 3, 13, '#fff', 2, 'opacity=".6"');
/**
 * Rows of four, three and two are stacked 16 apart. The bowl comes last, so its rim at y - 22
 * hides the lower half of the bottom row, whose centres are at y - 24.
 */
const fruit = (x, y, colour) => [[-30, 0], [-10, 0], [10, 0], [30, 0], [-20, -16], [0, -16], [20, -16], [-10, -32], [10, -32]].map(([dx, dy]) => circle(x + dx, y - 24 + dy, 11, colour) + circle(x + dx - 3, y - 28 + dy, 3.5, '#fff', .4)).join('') + path(`M${x - 48} ${y - 22}H${x + 48}L${x + 38} ${y}H${x - 38}Z`, '#c98f56');
/**
 * One leaf is hung per full 20 of length: 190 gives nine, the last at y 174. Under 20 only the
 * stem is left.
 */
const ivy = (x, length) => line(`M${x} 0Q${x + 10} ${length / 2} ${x} ${length}`, '#2f7a55', 3) + each(Math.floor(length / 20), i => path('M0 0C10 -14 28 -10 32 4C20 14 6 12 0 0Z', i % 3 ? '#3f9a68' : '#6fbf7a', `transform="translate(${x + 3} ${14 + i * 20}) rotate(${i % 2 ? 30 : 140})"`));
/**
 * draw is called three times and must use the colour and width it gets: a soft wide halo, the
 * tube, then a thin white core. The almost clear rectangle makes the softened group span at least
 * x 200 to 400 and y 100 to 340, and both signs lie inside it.
 */
const neon = (draw, colour) => soft(7, rect(200, 100, 200, 240, '#fff', 0, 'opacity=".004"') + draw(colour, 14)) + draw(colour, 7) + draw('#fff', 2.5);
/**
 * The shade is painted after the bulb and ends at the bulb's centre, y + 34, so only the lower
 * half of the bulb shows. T mirrors the first curve, which keeps both sides alike.
 */
const pendant = (x, y) => line(`M${x} 0V${y}`, '#1d3038', 3) + glow(x, y + 34, 130, '#ffcf7a', .6) + circle(x, y + 34, 12, '#fff6d8') + path(`M${x - 38} ${y + 34}Q${x - 34} ${y - 4} ${x} ${y - 4}T${x + 38} ${y + 34}Z`, '#e0a35c') + [-20, 0, 20].map(d => line(`M${x + d * .4} ${y}L${x + d * 1.2} ${y + 33}`, '#b5793c', 2)).join('');
/**
 * Straw and fruit slice come before the glass, so they seem to stand behind it. The origin is the
 * foot of the glass, and the straw reaches 130 above it.
 */
const juice = (x, y, colour) => at(x, y, 1, line('M6 -70L16 -122L36 -130', '#ff6f9c', 6) + slice(-26, -88, 19, '#ffb13c') + near('M-26 -88H26L20 0H-20Z', '#fdeee6', 3) + path('M-23 -72H23L18 -4H-18Z', colour) + line('M-14 -64L-11 -14', '#fff', 4, 'opacity=".5"'));

/**
 * side must be 1 or -1: the scale mirrors the curtain about x, so its wide part points into the
 * window. At the top, drape(240, 1) covers x 210 to 302 and drape(530, -1) covers 468 to 560.
 */
const drape = (x, side) => at(x, 70, 1, `<g transform="scale(${side} 1)">${path('M-30 0H62Q56 240 -2 340Q22 440 16 560H-30Z', '#a8385c') + line('M-8 0Q-6 220 -16 340V556M18 0Q18 220 -10 340M42 0Q38 220 -6 338Q6 440 2 556', '#7d2448', 6) + rect(-32, 332, 36, 12, '#f2c070', 6)}</g>`);

/**
 * A palette for livingRoom, which reads each key without a default, so LAMPLIGHT needs the same
 * ones. above is a function because it returns markup for the view; shadow and lamp are strengths,
 * both higher in the darker room.
 */
const SUNSET = {wall: ['#f3d8d8', '#f7dcd0', '#efc8bc'], air: ['#ee8fb0', '#ffb79c', '#ffdca8'], above: () => glow(450, 330, 110, '#fff0c4', .9) + circle(450, 330, 27, '#fff0c4'), houses: '#b85c8c', frame: '#fff8f0', floor: '#c9977a', rug: '#f0b4a8', shadow: .22, sofa: ['#8fa2de', '#6376b8'], leaves: '#3f8f6a', pot: '#dc8860', lamp: .4};
const LAMPLIGHT = {wall: ['#35183f', '#6b2f55', '#4a2040'], air: ['#161a4a', '#4a3578', '#b5608a'], above: () => lights(11, 30, ['#fff'], 100, 300, .8, 1.8) + glow(450, 180, 90, '#fff3d6', .5) + circle(450, 180, 26, '#fff3d6'), houses: '#241c50', frame: '#4a2440', floor: '#5a3038', rug: '#c9788a', shadow: .5, sofa: ['#d9587a', '#8e2c54'], leaves: '#2f5c55', pot: '#a8604f', lamp: .62};
/**
 * Later strings paint over earlier ones, so the order runs from wall and window through the sofa
 * to the lamp, the table and the bulbs. shade derives further tones of floor, rug and sofa from
 * the palette. The bulbs hang in two bows of six steps: number 3 is at y 48, while 0, 6 and 12 are
 * at 22.
 */
const livingRoom = ({wall, air, above, houses, frame, floor, rug, shadow, sofa: [lit, dim], leaves, pot, lamp}) => sky(wall) + soft(1,
  pane(250, 100, 270, 380, air, above() + skyline(12, 480, 50, 170, houses, ['#ffd98a', '#ffb3c9']), {frame}) +
  drape(240, 1) + drape(530, -1) + rect(196, 62, 380, 9, '#d9a35c', 4) + picture(52, 150, 92, 116, ['#f2a07a', '#8a3f6b']) +
  boards(690, floor, shade(floor, -.2)) + oval(320, 826, 290, 62, rug) + oval(320, 826, 250, 48, shade(rug, -.1)) +
  oval(360, 744, 250, 22, '#2a1028', shadow) + shaded(150, 510, 420, 160, [lit, dim], 46) + [255, 360, 465].map(x => line(`M${x} 530V640`, dim, 3)).join('') + shaded(140, 636, 440, 92, [shade(lit, .08), shade(dim, -.12)], 24) + [118, 546].map(x => shaded(x, 590, 58, 140, [shade(lit, .15), shade(dim, -.12)], 28)).join('') +
  rect(186, 556, 96, 88, '#f7c070', 20, 'transform="rotate(-10 234 600)"') + rect(440, 560, 92, 84, '#f6d8d0', 20, 'transform="rotate(9 486 600)"') + path('M330 508H410Q420 600 404 640Q416 690 410 742H334Q340 680 326 640Q338 580 330 508Z', '#f3dcc8') + line('M336 722H408M336 710H408', '#d9a08a', 4) + plant(586, 700, .95, leaves, pot)) +
  path('M36 420L-60 760H240L132 420Z', '#ffcf8a', 'opacity=".1"') + line('M84 420V742', '#c9964f', 6) + oval(84, 744, 36, 8, '#c9964f') + glow(84, 380, 360, '#ffb85c', lamp) + path('M54 326H114L136 420H32Z', '#ffe9b8') + glow(84, 384, 70, '#fff', .7) +
  soft(.6, line('M236 790L222 862M384 790L398 862', '#3f2028', 9) + oval(310, 784, 118, 22, '#6b3a34') + oval(310, 778, 118, 22, '#a8664a') + [330, 366].map(x => path(`M${x - 13} 722H${x + 13}Q${x + 16} 752 ${x} 754Q${x - 16} 752 ${x - 13} 722Z`, '#ffe9e0', 'opacity=".55"') + path(`M${x - 12} 736H${x + 12}Q${x + 11} 752 ${x} 753Q${x - 11} 752 ${x - 12} 736Z`, '#b3264f') + line(`M${x} 754V778M${x - 9} 779H${x + 9}`, '#ffe9e0', 2.5)).join('')) + candle(250, 780, 40) + candle(276, 786, 28) +
  each(13, i => { const [x, y] = [10 + i * 48, 22 + Math.abs(Math.sin(i * Math.PI / 6)) * 26]; return glow(x, y, 34, '#ffd88a', .6) + circle(x, y, 4.5, '#fff3c4'); });
/** The player's own room, where the dates at home begin. The furniture is that of the room to walk in. */
export const playersRoom = () => livingRoom(SUNSET);

export const dates = {
  juicebar: {
    // Bottles take colour (i + row * 2 + side * 3) % 6, so each shelf starts elsewhere: the last
    // one on the lower right is 8 % 6 = 2. On the menu i * 17 % 26 varies the lines, which end by
    // x 343, short of the marks at 346.
    back: () => sky(['#16424c', '#2a7370', '#1d4a52']) + soft(1,
      each(20, i => rect(i * 31, 0, 2, 600, '#0f333c', 0, 'opacity=".35"')) +
      [24, 416].map((x, side) => path(`M${x} 500V250a80 80 0 0 1 160 0V500Z`, '#f7b98a') + glow(x + 80, 260, 130, '#fff0c4', .7) +
        [300, 400].map((y, row) => each(4, i => bottle(x + 26 + i * 36, y, JUICES[(i + row * 2 + side * 3) % 6])) + rect(x, y, 160, 8, '#9a5c3c')).join('') + fruit(x + 80, 496, side ? '#a5d65a' : '#ff9d3c') + rect(x - 6, 496, 172, 10, '#9a5c3c', 3)).join('') +
      rect(222, 340, 156, 150, '#c98f56', 8) + rect(230, 348, 140, 134, '#20303a', 4) + each(5, i => circle(248, 370 + i * 23, 6, JUICES[i]) + rect(262, 367 + i * 23, 56 + i * 17 % 26, 5, '#f3e6d8', 3) + rect(346, 367 + i * 23, 14, 5, '#ffd34d', 3))) +
      glow(300, 220, 190, '#ff6f9c', .4) + neon((colour, width) => line('M262 176H338L328 296H272ZM304 270L318 140L350 128M268 208Q284 198 300 208T334 206', colour, width), '#ff5f9c') +
      neon((colour, width) => line('M262 176m-28 0a28 28 0 1 1 56 0M262 176L244 156M262 176L266 150', colour, width), '#ffc23d') +
      soft(1, rect(0, 590, 600, 230, '#e2607a') + each(25, i => rect(i * 25, 600, 19, 220, '#f07f8f', 9)) + shaded(0, 600, 600, 220, ['#5a143c66', '#5a143c00', '#5a143c55']) + rect(0, 574, 600, 26, '#fbe9d6', 4) + juice(56, 576, '#ff9d3c') + juice(548, 576, '#f2506e') + fruit(300, 576, '#ffd34d') +
        rect(0, 812, 600, 90, '#3a2a3c') + [110, 300, 490].map(x => line(`M${x - 26} 730L${x - 42} 890M${x + 26} 730L${x + 42} 890M${x - 34} 830H${x + 34}`, '#e0b060', 7) + rect(x - 54, 704, 108, 32, '#1f6f70', 16)).join('')) +
      pendant(104, 70) + pendant(496, 70) + ivy(14, 190) + ivy(196, 110) + ivy(404, 130) + ivy(584, 210),
    front: () => table('#fbe9d6', juice(80, 810, '#ff9d3c') + juice(524, 810, '#f2506e')),
  },
  // the room of an evening for two, by lamp light; without a character it is the player's
  evening: {
    // Spreading LAMPLIGHT first lets the later sofa win and leaves the shared palette unchanged.
    // Any falsy theirs gives the player's sofa.
    back: theirs => livingRoom(theirs ? LAMPLIGHT : {...LAMPLIGHT, sofa: ['#7f7cc4', '#43407e']}),
    light: ['#ff9a3c', .04],
  },
};

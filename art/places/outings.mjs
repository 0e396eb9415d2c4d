// Where the exclusive characters work, and places that a single photo or a gift leads to.
import {at, circle, cityLights, cloud, each, fir, garland, glow, lamp, lights, line, moon, oval, palm, pane, path, plane, plant, random, rect, shaded, sky, skyline, soft, stars, water, words} from './parts.mjs';
import {moments} from './moments.mjs';

/**
 * The point x, y lies inside the pot, whose foot is at y + 34. The pot is painted last so that it
 * hides the place where the stems meet.
 */
const blossoms = (seed, x, y, colours) => {
  const next = random(seed);
  // Stems fan out from -39 to 39 around x. Of the 16 heads the first five are leaves, so the
  // eleven flowers cover them. The local at is a point and hides the imported helper of that name
  // inside this callback.
  return each(7, i => line(`M${x} ${y}L${x + (i - 3) * 13} ${y - 70}`, '#3f8f5f', 4)) + each(16, i => { const at = [x + (next() - .5) * 92, y - 56 - next() * 48]; return i < 5 ? oval(...at, 17, 9, '#4f9a5c') : circle(...at, 12, colours[i % colours.length]) + circle(...at, 4, '#fff3c4', .7); }) +
    path(`M${x - 30} ${y - 24}H${x + 30}L${x + 23} ${y + 34}H${x - 23}Z`, '#aab4c4') + rect(x - 33, y - 28, 66, 8, '#c9d0dc', 4);
};
/**
 * Each entry is a pair that blossoms alternates through. The flower shop picks an entry by
 * remainder of five, so adding or removing one means changing that divisor too.
 */
const BUNCHES = [['#f2728f', '#ffc2d0'], ['#ffc23d', '#ff9d3c'], ['#b79cf5', '#fff'], ['#e8445f', '#ff8fb0'], ['#fff', '#ffe9a0']];
/**
 * A function rather than a fixed string, because sky and soft take new ids on each call. The night
 * of lemonroof repeats the skyline numbers 52, 600, 50, 190 and fits its bright panel inside the
 * slanted frame drawn here, so change them together.
 */
const libraryRoof = () => sky(['#7db4e6', '#f5c3b0', '#ffe3b4'], 0, 620) + cloud(60, 150, .8, .6) + cloud(360, 240, .6, .5) + soft(1.2, skyline(52, 600, 50, 190, '#a88aa8', ['#ffeccc']) + line('M130 600V330M130 330V230', '#a88aa8', 9) + oval(130, 340, 22, 12, '#a88aa8') + rect(0, 590, 600, 70, '#b58a86') + rect(0, 584, 600, 12, '#d9b3a4') + rect(0, 660, 600, 240, '#97767c') +
  path('M-10 790L30 690H170L200 790Z', '#cfe6ee') + line('M-10 790L30 690H170L200 790ZM96 690L92 790', '#5c4454', 8));
/**
 * The fixed seed gives the day and late trees the same leaves and fruit in the same spots; late
 * changes only the greens.
 */
const lemonTree = (x, y, late) => {
  const next = random(91), leaves = late ? ['#1d4a4c', '#27604f', '#3a7a58'] : ['#2f7a55', '#3f9a62', '#58ad6c'];
  // Leaves are painted in three layers, dark to light: 0 to 15, 16 to 31, then 32 to 45. More than
  // 48 leaves would run past the three colours. Fruit follows, so no leaf covers it, and the pot
  // hides the foot of the trunk.
  return line(`M${x} ${y}Q${x - 10} ${y - 110} ${x + 4} ${y - 220}`, '#6b4636', 13) + each(46, i => oval(x + (next() - .5) * 190, y - 290 + (next() - .5) * 190, 32, 22, leaves[Math.floor(i / 16)])) +
    each(12, () => oval(x + (next() - .5) * 180, y - 280 + (next() - .5) * 170, 10, 13, '#ffdf4a')) + path(`M${x - 58} ${y - 20}H${x + 58}L${x + 46} ${y + 76}H${x - 46}Z`, '#c9785a') + rect(x - 56, y + 8, 112, 30, '#d9587a', 6);
};
/**
 * Five spokes at steps of 72 degrees fill the circle. They are 24 long, so even their round ends
 * stay within the inner disc of radius 27.
 */
const wheel = x => circle(x, 0, 46, '#1d1a2c') + circle(x, 0, 27, '#d8dae4') + each(5, i => line('M0 0V-24', '#7d86a5', 5, `transform="translate(${x} 0) rotate(${i * 72})"`));
/**
 * Drawn around its own origin at about axle height, facing right. Windscreen and seats come before
 * the body, which hides their lower edges. At scale .64 and x 392 the bodywork runs from about 191
 * to 593, just inside the 600 wide picture.
 */
const roadster = (x, y, scale) => at(x, y, scale, oval(0, 44, 330, 18, '#1d1030', .45) + path('M44 -108L14 -178L2 -176L20 -108Z', '#e8ecf6') + path('M20 -108L2 -176L-30 -108Z', '#bfe3f5', 'opacity=".5"') + rect(-134, -150, 40, 60, '#f0d9b8', 16) + rect(-92, -144, 36, 56, '#d9bf98', 14) +
  path('M-306 -6Q-320 -80 -250 -102Q-170 -116 -130 -104H30Q200 -112 286 -66Q322 -44 312 4Q300 20 270 20H-280Q-304 18 -306 -6Z', '#d42a48') + path('M-306 -14H314Q306 20 270 20H-280Q-304 18 -306 -14Z', '#9a1c3c') + line('M-270 -80Q-170 -100 -120 -88H30Q180 -94 262 -62', '#ff9aa8', 6) +
  line('M-110 -100V-30Q-110 -12 -90 -12H50Q66 -60 44 -104', '#8a1836', 3) + rect(-96, -74, 30, 7, '#e8ecf6', 3) + [-196, 190].map(x => circle(x, -4, 58, '#4a1028') + wheel(x)).join('') + oval(292, -48, 13, 16, '#fff6d8') + glow(300, -48, 110, '#fff0b8', .8) + rect(-314, -58, 12, 22, '#ffb04a', 4));
/**
 * The door is 500 high, so a y of 200 puts its foot at 700. The frame stands out 12 at the sides
 * and top but ends level with the foot. Panels are translucent black, so they suit any door
 * colour.
 */
const door = (x, y, colour) => rect(x - 12, y - 12, 194, 512, '#f3e6d8', 3) + rect(x, y, 170, 500, colour) + [30, 290].map(dy => rect(x + 24, y + dy, 122, 170, '#00000020', 4)).join('') + rect(x + 44, y + 232, 82, 22, '#e3b24e', 3) + rect(x + 52, y + 240, 66, 6, '#5f4020') + circle(x + 16, y + 262, 9, '#e3b24e');
/**
 * Takes the lines of the board, so that two places can share one drawing. The first two lines are
 * large; later ones are small and pink. The fourth is raised by 16 to sit close under the third,
 * at 344 instead of 360.
 */
const shack = menu => ({
  // Fringe lengths vary from 76 to 97 by remainder, without a generator. The board and garland
  // stay outside soft, which keeps the lettering sharp.
  back: () => sky(['#ff9f80', '#ffcf94', '#ffe9bc'], 0, 500) + glow(450, 400, 240, '#fff6d0', .9) + circle(450, 410, 44, '#fffbe6') + soft(1.1, water(450, ['#f2b094', '#4fa5b5', '#3f8fa8'], '#fff3d0') + path('M0 620Q300 590 600 630V900H0Z', '#f4d6a4') + palm(570, 640, 1.1, -40) +
    rect(0, 0, 22, 760, '#8a5c40') + rect(580, 0, 20, 760, '#8a5c40') + each(31, i => path(`M${i * 20 - 8} 0h30l-12 ${76 + i * 7 % 22}Z`, i % 2 ? '#c99450' : '#b07a3c')) + rect(410, 600, 180, 46, '#3a3340', 16) + line('M430 646L414 760M570 646L586 760', '#3a3340', 8) + glow(500, 596, 110, '#ff8a3c', .9) + [450, 500, 550].map(x => oval(x, 594, 22, 8, '#c9d0dc')).join('')) + soft(12, oval(500, 520, 40, 60, '#fff', .4)) +
    rect(26, 170, 166, 230, '#a8693f', 6) + rect(34, 178, 150, 214, '#26343a') + menu.map((text, i) => words(text, 109, 222 + i * 46 - (i > 2 ? 16 : 0), i < 2 ? 27 : 19, i < 2 ? '#fff3d8' : '#ff9ec0')).join('') + garland(96, 26),
});

export const outings = {
  // Emily: the pub of her quiz nights
  pub: {
    // Bottles end at 168 + 56 = 224, exactly where their shelf begins, and both step by 104 per
    // row. Only the first team gets pink, through the test on i.
    back: () => sky(['#23463f', '#2f5a4a', '#3a2a2c']) + soft(1.1, shaded(330, 130, 270, 330, ['#f2b25c', '#a8602f']) + each(3, row => each(7, i => rect(346 + i * 36, 168 + row * 104, 20, 56, ['#3f7a4f', '#8e2f3f', '#ffe0a0', '#6b3f2a'][(i + row) % 4], 6) + rect(352 + i * 36, 150 + row * 104, 8, 22, '#4a3028', 2)) + rect(330, 224 + row * 104, 270, 10, '#5f3a2c')) +
      rect(0, 500, 600, 240, '#5f3628') + each(6, i => rect(14 + i * 100, 530, 76, 180, '#744430', 4)) + rect(0, 486, 600, 20, '#a8693f') + [440, 490, 540].map(x => line(`M${x} 486V440`, '#e3b24e', 9) + line(`M${x} 436V404`, '#2b1f2c', 11)).join('') + rect(0, 740, 600, 160, '#6b2434')) +
      rect(14, 130, 186, 250, '#a8693f', 6) + rect(23, 139, 168, 232, '#1f2a2c') + words('QUIZ', 107, 184, 34, '#ffe9b8') + [['EMILY', 63], ['TABLE 2', 0], ['TABLE 3', 0]].map(([name, score], i) => words(name, 78, 236 + i * 46, 21, i ? '#d8e6e0' : '#ff9ec0') + words(score, 162, 236 + i * 46, 23, i ? '#d8e6e0' : '#ff9ec0')).join('') + lamp(110, 30, '#ffc46e', '#2f7a55') + lamp(480, 40, '#ffc46e', '#2f7a55'),
  },
  // Green sells flowers
  flowershop: {
    // Pots end 34 below their y, so 250 + 34 = 284 meets the top of the shelf. The columns leave
    // the middle free for the window, and the second row of tiles shifts by 50 to make a chequered
    // floor. Each bunch has its own seed, so no two look alike.
    back: () => sky(['#e6f0dc', '#c9dcc0']) + soft(1.1, pane(200, 100, 200, 380, ['#b5e0f5', '#fff3d8'], skyline(19, 480, 120, 240, '#e9c0a8', ['#fff']), {round: 96}) + rect(0, 700, 600, 200, '#d9b08c') + each(12, i => rect(i % 6 * 100 + (i > 5 ? 50 : 0), i > 5 ? 790 : 700, 50, i > 5 ? 110 : 90, '#c4987a')) +
      each(3, row => [40, 128, 472, 560].map((x, i) => blossoms(31 + row * 17 + i * 5, x, 250 + row * 190, BUNCHES[(row * 2 + i) % 5])).join('') + [0, 424].map(x => rect(x, 284 + row * 190, 176, 12, '#a5714f', 3)).join('')) + plant(250, 640, .8) + blossoms(7, 350, 676, BUNCHES[0]) +
      each(9, i => each(3 + i % 3, j => oval(20 + i * 70 + j % 2 * 14, 12 + j * 20, 18, 10, j % 2 ? '#58ad6c' : '#3f8f5f')))),
  },
  // Sarah cooks on a beach, and keeps her reasons on the board
  shack: shack(['Prawns', 'Mango']),
  menu: shack(['Prawns', 'Mango', 'Tells the truth', 'about dinner']),
  // the roof of Kathryn's library
  lemonroof: {
    // Only the tree gets the weaker blur of .6, which leaves it crisper than the skyline behind
    // it.
    back: () => libraryRoof() + soft(.6, lemonTree(490, 660)) + garland(50, 44),
    // Paints no sky or walls, so whatever lies beneath shows through. The lit windows fall exactly
    // on those of libraryRoof, since skyline makes the same draws whatever its colours. The late
    // tree has the position of the day tree and comes after the glow, so its leaves stand in front
    // of the light.
    night: () => stars(7, 260) + moon(84, 150, 26) + soft(1.2, cityLights(52, 600, 50, 190)) + path('M2 784L38 696H162L188 784Z', '#ffd98a') + line('M96 690L92 790', '#2c2140', 8) + glow(96, 730, 190, '#ffd98a', .55) + glow(490, 380, 190, '#ffdf9a', .5) + soft(.6, lemonTree(490, 660, true)) + garland(50, 44),
  },
  // The same, for when she has the tree in her arms
  libraryroof: {back: () => libraryRoof() + garland(50, 44)},
  // a gift car, on the coast and in town
  coast: {back: () => moments.seafront.back() + roadster(392, 600, .64)},
  avenue: {back: () => moments.boulevard.back() + roadster(392, 600, .64)},
  // Yuna: the airport terminal
  airport: {
    // The view uses picture coordinates and is clipped at 560, the foot of the window. The usual
    // crossbars are off because two posts at 200 and 400 divide the glass. A turn of 0 keeps the
    // plane level on the ground.
    back: () => sky(['#dfe6f2', '#b9c4d8']) + soft(1.1, pane(10, 130, 580, 430, ['#9fd0f0', '#ffeccf'], cloud(60, 220, .8) + rect(0, 450, 600, 120, '#a5abbc') + plane(450, 420, 2.4, 0) + rect(66, 300, 22, 150, '#c9cfdc') + path('M50 268H104L94 304H60Z', '#5f7fa8'), {frame: '#7d86a5', bars: false}) + [200, 400].map(x => rect(x, 130, 8, 430, '#7d86a5')).join('') +
      rect(0, 690, 600, 210, '#8f9ab8') + each(6, i => rect(6 + i * 100, 590, 88, 90, '#4d74c9', 14))) + rect(420, 40, 160, 60, '#232a45', 8) + words('GATE 9', 500, 82, 32, '#ffc23d'),
  },
  // Zoe: a landing with apartment doors
  landing: {
    // The strips of light in night are placed by hand to match these doors: x 410 gives a strip at
    // 414, and the letter slot at y 200 + 240 gives the one at 440. Move a door and its strips
    // must follow.
    back: () => sky(['#d9b48f', '#b98a70']) + soft(1, rect(0, 470, 600, 240, '#6f8f80') + rect(0, 464, 600, 10, '#f3e6d8') + door(410, 200, '#a83a4a') + door(0, 200, '#3f6f86') + rect(0, 700, 600, 200, '#7d5444') + rect(420, 716, 160, 40, '#c9a060', 6)) + lamp(300, 50),
    // the light in the stairs has gone out: there is only what comes from under the doors
    night: () => glow(500, 700, 210, '#ffc46e', .7) + glow(80, 700, 170, '#ffb3c9', .5) + rect(414, 694, 162, 7, '#fff0c4') + rect(4, 694, 162, 7, '#ffd9c4') + rect(464, 440, 66, 6, '#ffe0a0') + path('M250 0H360L470 900H120Z', '#cfdcff', 'opacity=".1"'),
  },
  // Leon's crane, with its light left on
  winter: {
    // The skyline and the snow come after the crane and the fir, so they cover their feet. The red
    // lamp sits on top of the mast at 510, outside soft, to stay a clear point.
    back: () => sky(['#141c4a', '#3f4a94', '#a58ac0']) + lights(5, 40, ['#fff'], 0, 380, .8, 2) + soft(1, line('M510 620V130M380 160H600M510 130L420 160M510 130L590 160', '#c9a050', 6) + skyline(29, 640, 60, 190, '#2c3068', ['#ffd98a']) + fir(30, 420, '#27486b', '#dfe8fa') + path('M0 660Q200 620 420 660T600 650V900H0Z', '#c9d4f2')) + glow(510, 120, 90, '#ff4f5f', .9) + circle(510, 120, 8, '#ffd0d0'),
  },
};

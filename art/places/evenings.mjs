// The places of the stories and first dates. Each belongs to one character.
import {INK} from '../ink.mjs';
import {at, circle, cityLights, cloud, crate, curtain, each, farThing, glow, lights, line, moon, near, oval, pane, path, picture, plane, plant, random, rect, shaded, shelf, sky, skyline, soft, stars, streetlight, table, thing, through, tree, water, words} from './parts.mjs';

const lantern = (x, y, colour = '#e2483d') => line(`M${x} 0V${y - 34}`, '#3a2230', 3) + glow(x, y, 110, '#ffb25c', .6) + oval(x, y, 36, 32, colour) + oval(x, y, 17, 32, '#ff8a5c', .55) + rect(x - 15, y - 38, 30, 9, '#3a2230', 3) + rect(x - 15, y + 29, 30, 9, '#3a2230', 3);
/**
 * The shackle is stroked twice, 12 wide in ink and 6 wide in grey, which leaves an ink edge of 3
 * on either side. The body follows and covers the open ends.
 */
const padlock = (x, y, colour, turn = 0) => at(x, y, 1, `<path d="M-11 2V-12A11 11 0 0 1 11 -12V2" fill="none" stroke="${INK}" stroke-width="12"/><path d="M-11 2V-12A11 11 0 0 1 11 -12V2" fill="none" stroke="#c9ccd8" stroke-width="6"/>` + `<rect x="-19" y="-2" width="38" height="32" rx="7" fill="${colour}" stroke="${INK}" stroke-width="4"/>` + path('M0 22C-12 13 -6 6 0 11C6 6 12 13 0 22Z', '#fff'), turn);

/**
 * On the left half the sine follows the curve of the wire: bulb 2 has x 168 and y about 131, where
 * the wire also runs, and is drawn 14 lower so that it hangs. Changing the path means changing the
 * formula.
 */
const bulbs = () => line('M0 90Q150 170 300 96T600 100', '#3a3340', 4) + each(9, i => { const x = 36 + i * 66, y = i < 4.5 ? 96 + Math.sin(i / 4.5 * Math.PI) * 36 : 98 + Math.sin((i - 4.5) / 4.5 * Math.PI) * -6 + 8; return circle(x, y + 14, 9, '#fff3c4') + glow(x, y + 14, 52, '#ffd88a', .7); });

/**
 * Each place has back, and some add front, night or light. The first three are functions, so no
 * markup is built before a call; light is a plain pair of colour and number. night repeats
 * positions from back, so the two must be changed together.
 */
export const evenings = {
  // Amelie: a small cinema
  cinema: {
    // As 53 and 190 share no factor, the 40 streaks start at different heights. Seat rows hold 8,
    // 7 and 6 seats of width 74, 86 and 98, so each fills about 600; rows are 96 apart and seats
    // 130 high, so a nearer row overlaps the one behind.
    back: () => sky(['#1f1226', '#4a1c33']) + soft(1.6, shaded(90, 70, 420, 236, ['#c9d8f2', '#6b7fb5'], 4) + path('M90 306V236Q210 170 330 240T510 220V306Z', '#3f4a7a') + each(40, i => line(`M${100 + i * 10.5} ${78 + i * 53 % 190}l-5 22`, '#fff', 2, 'opacity=".5"')) +
      path('M270 306Q268 236 284 210Q296 196 306 210Q316 196 328 210Q342 240 338 306Z', '#241a3a') + curtain(0, 86, 620, '#8e2440', '#6b1830') + curtain(514, 86, 620, '#8e2440', '#6b1830')) +
      each(3, row => each(8 - row, i => { const w = 74 + row * 12, x = 300 - (8 - row) * w / 2 + i * w; return rect(x + 4, 440 + row * 96, w - 8, 130, ['#a82f4a', '#96263f', '#841f36'][row], 20) + rect(x + 12, 450 + row * 96, w - 24, 10, '#fff', 5, 'opacity=".12"'); })) + glow(300, 180, 330, '#c9d8ff', .4),
    light: ['#3a2f7a', .1],
  },
  // Yuna: a noodle bar near the airport, at night
  noodles: {
    // Cups end at y 438 and bottles at 560, level with the two shelf boards, so a board must move
    // together with what stands on it. The lanterns are drawn last and outside soft, in front of
    // everything.
    back: () => sky(['#10163a', '#2f2a5c']) + lights(13, 26, ['#fff'], 0, 200, .8, 2) + plane(470, 96, .8, -8, '#cfd8f2') + circle(540, 98, 4, '#ff5b5b') + soft(1.3,
      rect(0, 190, 600, 46, '#7a3f2c') + each(6, i => path(`M${i * 100} 236H${i * 100 + 96}V320Q${i * 100 + 48} 336 ${i * 100} 320Z`, i % 2 ? '#27407a' : '#2f4c8f') + circle(i * 100 + 48, 278, 19, '#fff', .85)) +
      rect(0, 336, 600, 330, '#6b3f2f') + rect(0, 440, 600, 9, '#8f5a40') + rect(0, 560, 600, 9, '#8f5a40') + each(9, i => path(`M${20 + i * 66} 406H${66 + i * 66}Q${62 + i * 66} 438 ${43 + i * 66} 438Q${24 + i * 66} 438 ${20 + i * 66} 406Z`, ['#f6efe2', '#7fb2d6', '#e2728f'][i % 3])) + each(8, i => rect(24 + i * 74, 500, 26, 60, ['#4f8a6b', '#e0a34e', '#b5483c'][i % 3], 6)) +
        rect(0, 626, 600, 190, '#8a4f38') + each(20, i => rect(i * 31, 640, 24, 176, '#7a4432', 4)) + rect(0, 604, 600, 24, '#d99a5c', 3) +
        path('M24 528H132V584Q132 604 112 604H44Q24 604 24 584Z', '#8f97ad') + rect(14, 520, 128, 14, '#c3c8d6', 6) + [54, 82, 108].map(x => line(`M${x} 506Q${x - 14} 482 ${x} 460T${x} 414`, '#fff', 7, 'opacity=".3"')).join('') + glow(78, 480, 130, '#ffd9a0', .35) +
        each(6, i => line(`M${34 + i * 101} 730L${22 + i * 101} 880M${58 + i * 101} 730L${70 + i * 101} 880M${28 + i * 101} 826H${64 + i * 101}`, '#4f3040', 7) + rect(10 + i * 101, 712, 72, 24, '#b5483c', 12))) +
      lantern(70, 170) + lantern(300, 130) + lantern(530, 180),
    front: () => near('M-10 776H610V920H-10Z', '#b5713f') + near('M-10 758H610V786H-10Z', '#d99a5c') + thing('steaming-bowl', 96, 716, 140) + thing('steaming-bowl', 512, 716, 140),
    light: ['#ff9a3c', .06],
  },
  // Ines: the last jetty
  harbour: {
    // The skyline's base is 470 and the water begins at 468, so no gap shows between them. Each
    // cable starts 30 lower on the mast and lands 26 further along than the one before.
    back: () => sky(['#86cbee', '#e9f6f2'], 0, 520) + cloud(70, 120, .9) + cloud(420, 210, .6) + soft(1.4, skyline(27, 470, 60, 190, '#a3b8ca', ['#eef6f8']) + line('M330 470L360 170L596 470', '#f4f7f8', 8) + each(7, i => line(`M${356 - i} ${200 + i * 30}L${410 + i * 26} 470`, '#f4f7f8', 2.5)) + water(468, ['#62b5c6', '#2d7d96'], '#eafcff', 9)) +
      path('M0 700L600 660V900H0Z', '#b08a72') + each(8, i => line(`M0 ${724 + i * 26}L600 ${690 + i * 28}`, '#95725e', 4)) + line('M110 700V280', '#4a4a60', 7) + circle(110, 280, 15, '#f7f3ea') + line('M40 620Q300 700 560 610', '#e9dcc0', 8) + [40, 560].map(x => rect(x - 17, 590, 34, 110, '#5f5058', 10) + rect(x - 22, 584, 44, 14, '#75646c', 6)).join(''),
    // cityLights takes the same four numbers as skyline in back so that the lights fall on the
    // same houses. The lamp repeats the foot of the post, x 110 and y 700, and 700 - 420 gives the
    // 280 of its globe.
    night: () => stars(21, 260, 36) + moon(520, 96, 24) + soft(1.4, cityLights(27, 470, 60, 190)) + each(12, i => rect(20 + i * 50, 480 + i * 7 % 9, 5, 30 + i * 37 % 80, '#ffcf8a', 3, 'opacity=".45"')) + streetlight(110, 700, 420) + oval(110, 716, 150, 20, '#ffdf9a', .25),
    light: ['#3a2f9a', .03],
  },
  // Freya: the flat she grew up in
  floornine: {
    // Dots sit at 31 in each step of 42, the middle of the gap between 20 wide stripes. The six
    // numbers pair with the six red marks. The beam starts at the window's own x 392 to 552, so it
    // must move with the pane.
    back: () => sky(['#dccfae', '#c9b48f']) + soft(1, each(15, i => rect(i * 42, 0, 20, 620, '#d3c198') + each(7, j => circle(i * 42 + 31, 40 + j * 88, 6, '#b9755c', .6))) + path('M0 0H120L96 90L130 160L90 250L60 220L40 300L0 280Z', '#efe6d6') +
      pane(392, 110, 160, 240, ['#8cc6e8', '#fdebc8'], cloud(410, 190, .7) + skyline(8, 360, 30, 90, '#a9b8c4', ['#fff'])) + rect(44, 180, 126, 450, '#8f7a63') + rect(58, 194, 98, 436, '#5f5148') + rect(0, 620, 600, 280, '#a58058') + each(6, i => line(`M${i * 120 - 40} 900L${i * 90 + 60} 620`, '#8a6844', 4)) + rect(0, 612, 600, 12, '#efe6d6')) +
      each(6, i => line(`M172 ${320 + i * 42}h${22 + i % 2 * 8}`, '#b3264f', 4)) + ['9', '8', '7', '6', '5', '4'].map((n, i) => words(n, 212, 326 + i * 42, 17, '#b3264f')).join('') + crate(450, 540, 110, 90) + path('M392 120L552 120L420 700L120 700Z', '#fff6d0', 'opacity=".2"'),
    // The pane has the same four numbers as the one in back and so covers it; its skyline repeats
    // 8, 360, 30 and 90 to keep the same roofs.
    night: () => soft(1, pane(392, 110, 160, 240, ['#1d2450', '#5a4a86'], stars(18, 300, 90) + skyline(8, 360, 30, 90, '#1b1f48', ['#ffd98a', '#8fd8ff']), {frame: '#8f88a8'})),
  },
  // Priya: an auction gallery in the evening
  gallery: {
    // The spotlights at x 105 and 498 are the centres of the pictures below, 40 + 130 / 2 and 430
    // + 136 / 2. Plinth, glass, ring and glow all share the centre 83.
    back: () => sky(['#efe8ee', '#d8cbd8']) + soft(1.1, picture(40, 130, 130, 180, ['#f2728f', '#7446d4'], '#fff') + picture(430, 110, 136, 136, ['#ffc23d', '#e0603f'], '#fff') + picture(446, 300, 100, 130, ['#2fb6c9', '#27407a'], '#fff') + rect(0, 660, 600, 240, '#b9a3ae') + rect(0, 650, 600, 10, '#fff') +
      [[105, 60], [498, 50]].map(([x, y]) => path(`M${x} ${y}L${x - 110} 420H${x + 110}Z`, '#fff6d8', 'opacity=".35"') + rect(x - 12, y - 24, 24, 30, '#4a3a4c', 5)).join('') + rect(0, 22, 600, 9, '#4a3a4c')) +
      rect(28, 560, 110, 200, '#f7f2f5', 3) + rect(34, 452, 98, 108, '#cfe6f2', 4, 'opacity=".5"') + farThing('ring', 83, 516, 70) + glow(83, 510, 90, '#fff3c4', .7),
  },
  // Zoe: a bridge full of locks
  footbridge: {
    // The generator is made anew with 19 inside the function, so the locks stay put however often
    // back is called. Each lock draws three numbers in a fixed order, height, colour and turn; an
    // extra draw would change all that follow. Heights run from 590 to just under 710, between the
    // rails.
    back: () => sky(['#1b2050', '#5a3f7a', '#e08a7a'], 0, 560) + lights(5, 30, ['#fff'], 0, 240, .8, 2) + circle(120, 120, 30, '#fff3d6') + glow(120, 120, 110, '#fff3d6', .4) + soft(1.4, skyline(13, 500, 70, 210, '#2c2858', ['#ffd98a', '#ffb3c9']) + water(500, ['#4a3f73', '#201c45'], '#ffcf8a', 3)) +
      streetlight(540, 640, 400) + rect(0, 560, 600, 14, '#2c2440') + rect(0, 740, 600, 12, '#2c2440') + each(13, i => line(`M${i * 50} 566L${i * 50 + 50} 746M${i * 50 + 50} 566L${i * 50} 746`, '#3a3154', 5)) +
      (() => { const next = random(19); return each(24, i => padlock(14 + i * 25.5, 590 + next() * 120, ['#f2c75c', '#e2728f', '#7fb2d6', '#c98a5f', '#8fae74', '#b79cff'][Math.floor(next() * 6)], next() * 40 - 20)); })() + rect(0, 752, 600, 148, '#4a3f5c'),
    light: ['#3a2f9a', .06],
  },
  // Mateo: a tram terminus
  tramstop: {
    // The tram's body spans x 356 to 640 and so runs past the right edge. night paints over its
    // windows, headlight and number at the same positions, and repeats the number after the new
    // glow, which spreads across it.
    back: () => sky(['#f2906b', '#ffd08a', '#fff0cf'], 0, 620) + glow(120, 420, 220, '#fff3c4', .9) + soft(1.2, path('M0 520Q140 430 300 500T600 460V900H0Z', '#c9805c') + path('M0 580Q300 530 600 590V900H0Z', '#b56f52') + [30, 560].map(x => tree(x, 590, .8, '#7d8a4a', '#a3a85c')).join('')) +
      line('M0 70L600 40M0 96L600 62', '#5c4038', 3) + path('M356 250Q360 224 390 222H640V640H356Z', '#c9372f') + rect(356, 420, 260, 20, '#fff3dc') + rect(376, 262, 90, 130, '#cfe6ee', 12) + rect(482, 262, 130, 130, '#cfe6ee', 12) + circle(420, 480, 19, '#fff6d0') + glow(420, 480, 80, '#fff0b0', .8) + line('M470 222L500 160L450 110M500 160L540 222', '#5c4038', 5) + rect(372, 232, 66, 24, '#2b1f2c', 4) + words('1', 405, 252, 22, '#ffc23d') +
      rect(0, 640, 600, 260, '#a08a7d') + line('M0 680H600M0 712H600', '#6b5a52', 7) + rect(36, 300, 8, 340, '#4a3f4c') + `<circle cx="40" cy="284" r="36" fill="#fff" stroke="#c9372f" stroke-width="9"/>` + words('T', 40, 298, 38, '#c9372f') + rect(70, 560, 130, 13, '#8a5c40', 4) + rect(70, 520, 130, 13, '#8a5c40', 4) + rect(82, 520, 8, 122, '#4a3f4c') + rect(182, 520, 8, 122, '#4a3f4c'),
    // the last tram, all lit up
    night: () => stars(17, 330) + rect(376, 262, 90, 130, '#ffe2a0', 12) + rect(482, 262, 130, 130, '#ffe2a0', 12) + glow(500, 330, 190, '#ffd98a', .55) + circle(420, 480, 19, '#fff6d0') + glow(420, 480, 120, '#fff0b0', .9) + words('1', 405, 252, 22, '#ffc23d') + oval(470, 690, 200, 30, '#ffd98a', .16) +
      streetlight(120, 640, 460) + path('M104 190L10 640H230L136 190Z', '#ffdf9a', 'opacity=".12"') + rect(204, 574, 70, 66, '#2b2130', 6) + rect(212, 590, 54, 42, '#5c4a50', 4) + [216, 226, 236].map(x => circle(x, 582, 3, '#ffb04a')).join('') + farThing('guitar', 262, 506, 130, -42),
    light: ['#ff9a3c', .07],
  },
  // Kwame: the registry office's archive
  archive: {
    // side 0 and 1 put the shelves at x -10 and 380, and their first numbers 51 and 52 differ to
    // vary the books. The ladder's rungs move 6 right for every 62 up, following the lean of its
    // rails.
    back: () => sky(['#4a5a4c', '#37453c']) + soft(1.4, each(2, side => shelf(51 + side, side * 390 - 10, 50, 220, 6, 106, ['#2f6b5c', '#37765f', '#8e2f3f', '#d9c08a', '#2a5c52'], ['#6b4a35', '#3f2c24'])) + shaded(214, 60, 172, 640, ['#8fa58a', '#5c6f5a']) + pane(246, 120, 108, 190, ['#bfe0ee', '#f7f2d8'], tree(300, 400, 1, '#86b96f', '#a5d088'), {round: 50}) + line('M420 700L470 90M470 700L512 90', '#b98a5c', 9) + each(9, i => line(`M${426 + i * 6} ${650 - i * 62}h46`, '#b98a5c', 7)) + rect(0, 690, 600, 210, '#5f4534')) + glow(300, 220, 300, '#fff3c4', .4),
    front: () => table('#8a5a3c', at(96, 760, 1, line('M0 6V-70', '#d9b15a', 8) + near('M-56 -68Q-40 -112 0 -112Q40 -112 56 -68Z', '#2f8f6b') + near('M-30 0H30V14H-30Z', '#d9b15a') + glow(0, -50, 110, '#fff0b0', .6)) + at(500, 772, 1, near('M-80 6Q-40 -16 0 2Q40 -16 80 6V22Q40 4 0 20Q-40 4 -80 22Z', '#fff8ea'))),
  },
  // Leon: an unfinished high-rise floor
  shell: {
    // The paler, taller skyline is painted first and so lies further off. The red rails follow the
    // pillars and cross in front of them.
    back: () => sky(['#f7a58a', '#ffd9a8', '#e9eef5'], 0, 620) + soft(1.6, skyline(37, 600, 90, 300, '#b98fa0', ['#fff0c8']) + skyline(38, 640, 50, 170, '#a0788f', ['#ffe6b0'])) +
      rect(0, 0, 600, 64, '#b9b3b0') + rect(0, 58, 600, 10, '#8f8a8a') + [44, 500].map(x => rect(x, 64, 62, 600, '#cbc5c0') + rect(x + 46, 64, 16, 600, '#aba5a2') + each(5, i => rect(x + 10, 130 + i * 100, 6, 6, '#8f8a8a'))).join('') + rect(0, 650, 600, 250, '#b3aca6') + line('M0 560H600M0 610H600', '#e2483d', 6) +
      bulbs() + crate(70, 640, 110, 86) + crate(450, 650, 100, 80) + plant(500, 640, .6),
    // The opening is taken from back: 44 + 62 = 106 is the left pillar's edge, 500 - 106 = 394 the
    // width, and 68 the lower edge of the ceiling. 68 + 580 = 648 stops just above the floor at
    // 650. bulbs comes after the soft clouds, so they do not cover it.
    night: () => soft(1.6, through(106, 68, 394, 580, stars(8, 300, 60) + cityLights(37, 600, 90, 300) + cityLights(38, 640, 50, 170))) + soft(14, [[180, 170, 90], [330, 210, 130], [460, 150, 80]].map(([x, y, r]) => oval(x, y, r, 26, '#5a6096', .6)).join('')) + bulbs() +
      path('M84 640Q86 606 122 606T160 640Z', '#e0a82c') + rect(76, 636, 92, 9, '#c98f1c', 4) + rect(116, 578, 12, 30, '#ffeeda') + path('M122 552Q130 568 122 578Q114 568 122 552Z', '#fff0b8') + glow(122, 572, 150, '#ffc46e', .7),
  },
  // Leon: the same floor, when the clouds have moved
  roundwindow: {
    // Steps are 58 apart but 60 high, and the overlap of 2 leaves no seam. Each is 26 shorter, so
    // the stair climbs to the left. The bright bars at y 472, 530 and 588 lie on steps 6, 5 and 4,
    // as 820 - 6 * 58 = 472.
    back: () => sky(['#2c3464', '#3d4478', '#2b3160']) + each(7, i => line(`M0 ${60 + i * 118}H600`, '#252c58', 3)) + each(14, i => circle(40 + i % 2 * 520, 90 + Math.floor(i / 2) * 118, 4, '#232a54')) +
      circle(470, 150, 98, '#1c2248') + circle(470, 150, 88, '#8f9bd0') + circle(470, 150, 80, '#141a40') + moon(470, 150, 76) +
      path('M400 118L470 226L230 700L-60 560Z', '#dfe8ff', 'opacity=".1"') + soft(1, each(9, i => rect(-10, 820 - i * 58, 290 - i * 26, 60, i % 2 ? '#4a5288' : '#454d82') + rect(-10, 820 - i * 58, 290 - i * 26, 9, '#6a74b0')) + rect(0, 872, 600, 30, '#454d82')) +
      soft(5, oval(70, 520, 104, 118, '#fff6dc', .34)) + soft(2, each(3, i => rect(-10, 472 + i * 58, 168 - i * 14, 9, '#fff6dc', 0, 'opacity=".5"'))) + glow(70, 520, 230, '#dfe8ff', .3),
  },
  // Dmitri: a lake
  lake: {
    // The snow paths start at the peaks 330, 230 and 110, 290 and must move with them. The water
    // begins at 466, above the skyline's base at 470, to close the gap.
    back: () => sky(['#4a5aa0', '#c98aa8', '#ffd3b0'], 0, 500) + soft(1.2, path('M-20 460L110 290L210 380L330 230L460 370L540 310L640 460Z', '#7a7fb0') + path('M330 230L364 270L334 280L304 258ZM110 290L136 322L108 328L88 318Z', '#fff') + skyline(44, 470, 14, 50, '#5c5488', ['#ffe2a0']) + water(466, ['#7a7fb8', '#3f4a86'], '#ffe3c4', 7)) +
      soft(3, path('M478 480Q474 200 500 130Q520 110 548 176Q574 260 580 420Q540 240 512 200Q494 300 492 480Z', '#fff', 'opacity=".75"')) + rect(0, 720, 600, 180, '#5c5470') + rect(0, 640, 600, 10, '#2c2648') + each(13, i => rect(i * 50, 640, 6, 90, '#2c2648')) + streetlight(70, 730, 420) + oval(300, 560, 26, 8, '#fff') + path('M318 556Q330 520 320 512Q312 512 312 522Q316 540 304 556Z', '#fff'),
    light: ['#3a2f9a', .05],
  },
  // Oskar: a radio studio
  radio: {
    // Tile 23 is in column 3 of row 2, at x 3 * 62 - 6 = 180 and y 192. A row has ten tiles, an
    // even number, so i % 2 gives stripes down the wall and not a chequered pattern.
    back: () => sky(['#4c3a5c', '#2f2440']) + soft(1.2, each(70, i => { const [x, y] = [i % 10 * 62 - 6, Math.floor(i / 10) * 96]; return path(`M${x} ${y + 48}L${x + 31} ${y}L${x + 62} ${y + 48}L${x + 31} ${y + 96}Z`, i % 2 ? '#56426a' : '#46355a'); }) + pane(60, 230, 190, 170, ['#6b8fa5', '#3f5c73'], each(6, i => rect(70 + i * 30, 330 - i * 17 % 40, 16, 60, ['#3fe0a0', '#ffc23d', '#e2483d'][i % 3], 2, 'opacity=".8"')) + circle(190, 320, 30, '#2b2340') + path('M150 400Q190 330 230 400Z', '#2b2340'), {frame: '#2b2036', bars: false}) + rect(0, 690, 600, 210, '#6b4a40')) +
      rect(372, 90, 190, 68, '#2b1a26', 14) + rect(380, 98, 174, 52, '#e2334a', 10) + words('ON AIR', 467, 135, 31, '#fff') + glow(467, 124, 190, '#ff4f6b', .5),
    front: () => near('M-10 800H610V920H-10Z', '#8a5f4c') + `<path d="M-10 640L130 560L210 640" fill="none" stroke="${INK}" stroke-width="20" stroke-linejoin="round" stroke-linecap="round"/><path d="M-10 640L130 560L210 640" fill="none" stroke="#7d86a5" stroke-width="10" stroke-linejoin="round" stroke-linecap="round"/>` + at(216, 668, 1, near('M-30 -40Q0 -60 30 -40V34Q0 54 -30 34Z', '#3d4257') + line('M-20 -22H20M-20 -6H20M-20 10H20', '#8f97b5', 4), -24),
  },
  // Jamal: an empty swimming pool
  pool: {
    // A float's distance from the middle, its drop and its size grow with j, so the lanes seem to
    // come nearer: in the right lane j = 4 gives x 456, y 482.4 and radius 7.6. For the middle
    // lane i - 1 is 0, which keeps it at x 300.
    back: () => sky(['#d8f0f2', '#bfe3e8']) + soft(1.2, pane(30, 90, 540, 230, ['#ffd9b0', '#ffeed8'], skyline(33, 330, 30, 90, '#e0b0a0', ['#fff']), {frame: '#fff'}) + each(4, i => rect(130 + i * 110, 90, 8, 230, '#fff')) + rect(0, 380, 600, 60, '#f2fbfb') + each(24, i => rect(i * 26, 384, 24, 24, i % 2 ? '#8fd0da' : '#a8dde4', 3))) +
      water(440, ['#6fd0e0', '#2f9fc4'], '#fff', 11) + [0, 1, 2].map(i => each(16, j => circle(300 + (i - 1) * (60 + j * 24), 452 + j * j * 1.9, 4 + j * .9, j % 4 < 2 ? '#e2483d' : '#fff'))).join('') + at(76, 440, 1, rect(-26, -40, 52, 40, '#fff', 4) + rect(-34, -52, 68, 14, '#2f6fa5', 5) + words('1', 0, -10, 26, '#2f6fa5')) + farThing('ring-buoy', 528, 360, 92),
  },
};

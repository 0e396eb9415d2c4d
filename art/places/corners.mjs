// Corners for evening photos, indoors. Whoever is in the picture hides its middle, so the light stands at the sides.
import {at, boards, candle, circle, each, farThing, flame, glow, lamp, lifebuoy, lights, line, moon, neonTube, oval, pane, path, picture, plant, random, rect, shaded, shelf, sky, skyline, soft, stars, through} from './parts.mjs';

/** What rain leaves on a window: drops, and the tracks of those that ran down. */
const wetGlass = (seed, n) => { const next = random(seed); return each(n, i => { const [x, y, r] = [next() * 600, next() * 720, 2 + next() * 5]; return (i % 3 ? '' : line(`M${x} ${y - 40 - next() * 120}q${next() * 10 - 5} 40 0 ${40 + next() * 40}`, '#dfeaff', r * .8, 'opacity=".25"')) + oval(x, y, r, r * 1.3, '#dfeaff', .4) + circle(x - r * .3, y - r * .5, r * .35, '#fff', .9); }); };
/**
 * A curtain that starts at the top edge, with a dark fold every 24 from x + 14. A width of 118
 * gives floor(4.9) = 4 folds, so a narrow rest at the right stays plain. The folds stop 4 above
 * the hem.
 */
const folds = (x, w, height, colour, dark) => rect(x, 0, w, height, colour) + each(Math.floor(w / 24), i => line(`M${x + 14 + i * 24} 0Q${x + 20 + i * 24} ${height * .5} ${x + 12 + i * 24} ${height - 4}`, dark, 6, 'opacity=".6"'));
/**
 * The origin is on the garment between the shoulders, and length counts from there to the hem, not
 * from the hook. The hook reaches 26 higher, so y has to be about 26 below the rail that it hangs
 * on.
 */
const onHanger = (x, y, colour, length) => at(x, y, 1, line('M0 -26V-12M-24 4L0 -12L24 4', '#e9c9a0', 4) + path(`M-24 2Q0 16 24 2L20 70Q18 100 40 ${length}H-40Q-18 100 -20 70Z`, colour) + line(`M-6 84L-14 ${length - 8}M8 84L16 ${length - 8}`, '#2a1028', 3, 'opacity=".25"'));
/**
 * The view is drawn in a square of its own, 2r wide with the origin at its top left corner, and is
 * then moved into place. The eight bolts are .785 apart, an eighth of a turn, and sit at r + 9,
 * halfway across the brass ring.
 */
const porthole = (x, y, r, view) => circle(x, y, r + 18, '#a8743a') + circle(x, y, r + 13, '#e3b24e') + through(x - r, y - r, r * 2, r * 2, at(x - r, y - r, 1, view), r) + each(8, i => circle(x + Math.cos(i * .785) * (r + 9), y + Math.sin(i * .785) * (r + 9), 3.5, '#8a5c2c'));
/**
 * key picks from these with i % 4, so a colour added here stays unused until that number changes
 * too.
 */
const KEYS = ['#e3b24e', '#c3c8d6', '#c98a5c', '#f2d58a'];
/**
 * Length and colour come from i, so a key looks the same each time it is drawn. % binds before +:
 * i = 5 gives 30 + 35 % 12 = 41. The shortest shaft is 30, which leaves room for the tooth at 24.
 */
const key = (x, y, i) => line(`M${x} ${y}v${30 + i * 7 % 12}`, KEYS[i % 4], 5) + circle(x, y - 4, 8, KEYS[i % 4]) + circle(x, y - 5, 3, '#5a3a2a') + line(`M${x} ${y + 24}h7`, KEYS[i % 4], 4);

/**
 * The keys are the names that places.mjs looks up. Its tables of hours, suns and seats use the
 * same names, and one missing there falls back to day, no sun and a bench. None of these entries
 * has a light, a front or a night, so they get no colour wash, put nothing before the person and
 * stay the same after dark. Within back, what is added later covers what came earlier. If the main
 * light changes sides, the sign in SUNS has to change too: blinds, lit from the left, has -1, and
 * fridge, lit from the right, has 1.
 */
export const corners = {
  // Amelie: where she sits and listens to the rain
  windowseat: {
    // The town lights are blurred far more than the drops, which puts the focus on the glass. Each
    // curtain begins or ends 10 outside the picture and covers 16 of the window's edge, so no wall
    // shows between them. The rail comes after the curtains, to lie over their tops.
    back: () => sky(['#3a2440', '#4a2c44', '#2c1a30']) + pane(92, 50, 416, 700, ['#141a46', '#34407e', '#8a5c92'], soft(9, lights(41, 60, ['#ffb35c', '#ff7a9c', '#7fd4ff', '#fff0b3', '#8f9af0'], 250, 740, 14, 46)) + wetGlass(17, 130), {frame: '#6b4048'}) +
      soft(1, folds(-10, 118, 790, '#a8505c', '#7a3048') + folds(492, 118, 790, '#a8505c', '#7a3048') + rect(0, 22, 600, 12, '#d9a35c', 6)),
  },
  // Amelie: the wardrobe of the film
  wardrobe: {
    // Ten bulbs run down the two sides of the mirror, even i on the left and odd on the right,
    // with i >> 1 as the row; the last two sit on top. A bottle starts higher by as much as it is
    // taller: for i = 2 that is 552 + 52 = 604, the top of the table, where the others end too.
    back: () => sky(['#5a2440', '#7a3450', '#42182f']) + soft(1, boards(716, '#3a1828', '#2a1020') + line('M-10 176H196V740', '#d9a35c', 8) + [['#2f7f82', 380], ['#e9c46a', 300], ['#7c55b4', 420], ['#d98a62', 340]].map(([colour, length], i) => onHanger(22 + i * 46, 204, colour, length)).join('') +
      rect(352, 120, 230, 430, '#f0d5b4', 24) + shaded(376, 144, 182, 382, ['#a8586c', '#5a2a48'], 12) + path('M400 144H440L376 330V230ZM470 144H486L376 420V390Z', '#fff', 'opacity=".16"') + each(12, i => { const [x, y] = i < 10 ? [i % 2 ? 570 : 364, 150 + (i >> 1) * 92] : [432 + (i - 10) * 70, 132]; return glow(x, y, 66, '#ffdf9a', .75) + circle(x, y, 13, '#fffae6'); }) +
      rect(320, 604, 290, 18, '#d9a07a', 5) + rect(336, 622, 264, 100, '#8a4a4c', 6) + rect(440, 650, 50, 10, '#e3b24e', 5) + each(4, i => rect(366 + i * 34, 570 - i * 9 % 20, 22, 34 + i * 9 % 20, ['#ff9ec0', '#f7e6c8', '#b3264f', '#8fd0c5'][i], 6))) + farThing('rose', 548, 560, 84),
  },
  // Kathryn: where one reads the last chapter
  fireplace: {
    // The glow comes after the dark opening and before the logs and flames, so the fire shines
    // from behind them. Candles and clock stand on the mantelpiece, whose top is at 306, and have
    // to move with it. The last, weaker glow is the firelight on the floor.
    back: () => sky(['#24403f', '#2f5450', '#1d3034']) + soft(1, boards(646, '#4a2c28', '#3a2020') + shelf(23, -50, 70, 190, 5, 112) + picture(296, 96, 130, 130, ['#f2b07a', '#7a4a7a']) + rect(206, 336, 310, 320, '#d9c4ac') + rect(186, 306, 350, 34, '#f0e0cc', 4) + rect(206, 338, 310, 8, '#a8927c') + path('M254 656V450Q254 388 361 388T468 450V656Z', '#241418') + glow(361, 560, 300, '#ff9a3c', .85) +
      rect(286, 622, 152, 24, '#6b3f2a', 12) + rect(302, 602, 120, 22, '#8a5436', 11) + flame(362, 618, 1.6) + flame(312, 622, 1) + flame(412, 622, 1.1) + path('M540 656V540Q540 520 560 520H640V656Z', '#a8485a')) + candle(222, 306, 54) + candle(248, 306, 34) + farThing('mantelpiece-clock', 478, 268, 70) + glow(361, 760, 260, '#ffb35c', .35),
  },
  // Emily: the head end of her bed
  bedroom: {
    // A curve whose control point is 2 * sag deep hangs only sag deep in its middle, and T mirrors
    // it into a rise in the right half. The bulbs follow that with a sine and a change of sign at
    // x = 300, plus 6 to hang just under the wire. In the upper row, i = 3 gives x = 158 and 30 +
    // 43.8 + 6, about 80. A change to the wire has to be made in both formulas.
    back: () => sky(['#2c2858', '#4f3a78', '#7a4a80']) + soft(1, pane(54, 90, 130, 220, ['#141a48', '#3f3a86'], stars(9, 300, 60) + moon(120, 160, 24), {frame: '#8a6aa0'}) + rect(24, 440, 552, 330, '#b3587a', 60) + shaded(24, 440, 552, 330, ['#c96a88', '#8a3f68'], 60) + each(10, i => circle(90 + i % 5 * 105, 510 + Math.floor(i / 5) * 90, 8, '#6b2c50')) +
      rect(470, 400, 120, 10, '#e0b890', 4) + line('M530 400V346', '#e0b890', 6)) + glow(530, 310, 190, '#ffc98a', .8) + path('M500 346L512 276H548L560 346Z', '#ffe9c4') +
      [[30, 44], [130, 30]].map(([y, sag], row) => line(`M0 ${y}Q150 ${y + sag * 2} 300 ${y}T600 ${y}`, '#2a2048', 2) + each(13, i => { const x = 14 + i * 48, dip = y + Math.abs(Math.sin((x % 300) / 300 * Math.PI)) * sag * (x < 300 ? 1 : -1) + 6; return glow(x, dip, 34, row ? '#ffb3c9' : '#ffd88a', .8) + circle(x, dip, 5, '#fff6d8'); })).join(''),
  },
  // Yuna: the moon gets in, a line at a time
  blinds: {
    // The strips on the right are the moonlight that comes between the slats. They start 44 apart
    // near the window and end 50 apart, so they fan out, and all nine stay inside the pale beam.
    // The slats are 11 high and 20 apart, which leaves gaps of 9 where the moon shows, so they
    // have to be drawn after it.
    back: () => sky(['#1d2452', '#2c3468', '#1a1c44']) + soft(1, path('M300 60L640 250V760L300 470Z', '#6f86d0', 'opacity=".22"') + each(9, i => path(`M300 ${96 + i * 44}L640 ${300 + i * 50}v18L300 ${112 + i * 44}Z`, '#dfe8ff', 'opacity=".35"')) + rect(0, 740, 600, 160, '#171a3c') + rect(360, 610, 260, 140, '#3a3f78', 8) + rect(350, 600, 280, 14, '#59609c', 4) + plant(540, 590, .7, '#2f5f74', '#6f78b8')) +
      rect(26, 66, 272, 452, '#4a538e', 6) + shaded(42, 82, 240, 420, ['#7f98e0', '#dfe8ff']) + moon(190, 190, 34) + each(21, i => rect(42, 82 + i * 20, 240, 11, '#39427e') + rect(42, 82 + i * 20, 240, 2.5, '#aebcf0')) + line('M262 82V560', '#aebcf0', 3) + circle(262, 566, 7, '#dfe8ff'),
  },
  // Priya: the stairs of the saleroom, after the last guest
  staircase: {
    // The powers of t make the steps grow towards the viewer: the first is about 18 high, the last
    // about 58, and it ends at 900, the bottom edge. The 2 added to each height closes the seam to
    // the next step, which is painted over it. The upper .42 of a step is its tread. The handrail
    // is a separate curve fitted to the tops of the posts: they go from 412, 270 to 602, 530 on
    // the right, the rail from 410, 270 to 604, 528. Move one and the other has to follow.
    back: () => sky(['#3a1c38', '#5c2c48', '#2a1430']) + soft(1, path('M210 330V150Q210 60 300 60T390 150V330Z', '#e2b26a') + path('M222 330V152Q222 74 300 74T378 152V330Z', '#1d2458') + moon(336, 140, 20) + line('M300 74V330M222 190H378M222 260H378', '#e2b26a', 5) + picture(56, 130, 92, 120, ['#f2a07a', '#6b3f7a']) + picture(452, 130, 92, 120, ['#9fc4d9', '#4a5a8a']) +
      each(13, i => { const t = i / 13, u = (i + 1) / 13, y = 330 + 570 * t ** 1.35, next = 330 + 570 * u ** 1.35, w = 110 + 250 * t ** 1.2, high = next - y; return rect(300 - w, y, w * 2, high + 2, '#8f6a6c') + rect(300 - w, y, w * 2, high * .42, '#c9a698') + rect(300 - w * .62, y, w * 1.24, high + 2, '#8a1c3a') + rect(300 - w * .62, y, w * 1.24, high * .42, '#c9324f') + line(`M${300 - w * .62} ${y + high * .46}H${300 + w * .62}`, '#f2c070', 2.5); }) +
      [-1, 1].map(side => each(11, i => { const t = i / 10, x = 300 + side * (112 + 190 * t), y = 340 + 330 * t ** 1.2; return line(`M${x} ${y}V${y - 70 - t * 70}`, '#e2b26a', 4 + t * 5); }) + line(`M${300 + side * 110} 270Q${300 + side * 200} 330 ${300 + side * 304} 528`, '#7a3c2c', 15)).join('')) +
      [42, 558].map(x => rect(x - 17, 500, 34, 400, '#7a3c2c', 6) + rect(x - 24, 490, 48, 18, '#a8583c', 5) + line(`M${x} 490V440`, '#e2b26a', 8) + glow(x, 400, 210, '#ffd08a', .85) + circle(x, 402, 38, '#fff1cc')).join(''),
  },
  // Emily: the loud corner of the pub
  jukebox: {
    // The 190 bricks make 19 rows of ten, and every second row is shifted by 33, half a brick with
    // its joint. On the dartboard ten dark wedges of .314 start .628 apart, so the pale disc shows
    // between them as the other ten. The neon tubes share one shape, and d moves each one inwards
    // on both sides and at the top, so they nest without touching.
    back: () => sky(['#17303a', '#1f3f44', '#141f2c']) + soft(1, each(190, i => rect(i % 10 * 66 - (Math.floor(i / 10) % 2 ? 33 : 0), Math.floor(i / 10) * 38, 62, 34, ['#244650', '#1f3d48', '#2a4c54'][i * 7 % 3], 3)) + boards(716, '#2c2030', '#1f1626') + circle(96, 230, 76, '#1a1420') + circle(96, 230, 64, '#e9dcc0') + each(10, i => path(`M96 230L${96 + Math.cos(i * .628) * 62} ${230 + Math.sin(i * .628) * 62}A62 62 0 0 1 ${96 + Math.cos(i * .628 + .314) * 62} ${230 + Math.sin(i * .628 + .314) * 62}Z`, '#26202e')) + circle(96, 230, 12, '#2f9a6a') + circle(96, 230, 5, '#e2483d')) +
      lamp(96, 26, '#ffce7a', '#8e2f3f') + path('M374 760V330Q374 196 486 196T598 330V760Z', '#6b2c34') + [['#ff5fa8', 0], ['#ffc23d', 22], ['#5fe0ff', 44]].map(([colour, d]) => neonTube(`M${388 + d} 740V334Q${388 + d} ${212 + d} 486 ${212 + d}T${584 - d} 334V740`, colour, 8)).join('') +
      path('M446 520V350Q446 280 486 280T526 350V520Z', '#2a1830') + circle(486, 372, 32, '#14101c') + circle(486, 372, 11, '#ffc23d') + each(8, i => rect(452 + i % 2 * 36, 424 + (i >> 1) * 22, 30, 14, '#fff0cc', 3)) + rect(444, 548, 84, 170, '#e3b24e', 10) + each(7, i => rect(452 + i * 11, 560, 5, 146, '#7a3c2c')) + glow(486, 420, 330, '#ff6fae', .4),
  },
  // Oskar, or whoever loves a record
  records: {
    // A record that is lower by i * 7 % 5 is also shorter by that much, so a whole row stands on
    // one line: in the top row, 440 + 86 and 444 + 82 both give 526. Steps of 5 through seven
    // colours keep neighbours different. On the wall, 57 and 149 are the middle of the first
    // sleeve, so the discs have to move with the sleeves.
    back: () => sky(['#4a2f2c', '#6b4438', '#38221f']) + soft(1, boards(730, '#3f2824', '#2f1c1a') + each(3, i => rect(28 + i * 68 - i * 4, 120 + i % 2 * 20, 58, 58, ['#e0864a', '#3f7f8f', '#d9587a'][i], 3) + circle(57 + i * 64, 149 + i % 2 * 20, 15, '#ffe9b8', .8)) + rect(-10, 420, 620, 330, '#7a4a34', 4) + each(3, row => rect(0, 434 + row * 104, 600, 92, '#3a221c') + each(75, i => rect(4 + i * 8, 440 + row * 104 + i * 7 % 5, 6.5, 86 - i * 7 % 5, ['#c65b5b', '#efe3cf', '#4f8a8b', '#e0a34e', '#3a3f6b', '#a9556f', '#7da26b'][(i * 5 + row * 3) % 7]))) + rect(-10, 408, 620, 16, '#a8693f')) +
      rect(394, 358, 180, 50, '#c98f5c', 8) + oval(474, 358, 74, 15, '#17121c') + oval(474, 357, 24, 5, '#e2483d') + line('M556 344L546 330L512 350', '#e9ecf6', 6) + lamp(484, 70, '#ffc46e', '#2f6b5c') + glow(484, 170, 330, '#ffb85c', .4) + plant(60, 390, .5),
  },
  // Zoe: her father's workshop has a window now
  workshop: {
    // Seven keys to a row, six rows. The lowest row hangs from 470 and the longest shaft is 41, so
    // the keys end at 511, inside the board that ends at 520. The pale shape is the evening light
    // falling from the window to the lower left; the bench is drawn later and covers it from 640
    // down.
    back: () => sky(['#6b4a4c', '#8a5f54', '#4a3038']) + soft(1, rect(18, 110, 230, 420, '#a8744c', 6) + rect(28, 120, 210, 400, '#6f452f', 3)) + each(42, i => key(52 + i % 7 * 28, 150 + Math.floor(i / 7) * 64, i * 5 + Math.floor(i / 7))) +
      pane(340, 100, 226, 350, ['#5c68b4', '#f28fa4', '#ffd9a0'], glow(470, 400, 220, '#fff0c0', .9) + skyline(61, 450, 40, 130, '#8a4f7c', ['#ffe6b0']), {frame: '#f3d3a0'}) + path('M340 450H566L420 900H40Z', '#ffc98a', 'opacity=".18"') + rect(322, 462, 262, 18, '#ffe0b0', 4) + farThing('teapot', 384, 432, 66) + soft(1, rect(0, 640, 600, 30, '#c98f5c') + rect(0, 670, 600, 230, '#5a3a34') + farThing('toolbox', 536, 604, 96)),
  },
  // Ines: below deck
  cabin: {
    // The view is 168 wide because the porthole has a radius of 84, and the two have to change
    // together. Each lamp on the shore shares its x with a streak in the water below: i = 3 puts
    // the lamp at 79, 98 and gives a streak 27 long.
    back: () => sky(['#7a4a34', '#8f5a3c', '#5c3428']) + soft(1, each(8, i => line(`M0 ${60 + i * 92}H600`, '#5f3828', 4)) + rect(-10, 640, 620, 270, '#2f5f78') + rect(-10, 626, 620, 26, '#c98a54', 6) + rect(20, 570, 150, 74, '#f3ead9', 26) + each(5, i => rect(0, 690 + i * 44, 600, 15, '#e9dcc0', 0, 'opacity=".6"'))) +
      porthole(118, 250, 84, shaded(0, 0, 168, 168, ['#1b2260', '#5a4a9a']) + circle(116, 42, 13, '#fff3d6') + rect(0, 104, 168, 70, '#1d3a6b') + each(7, i => rect(10 + i * 23, 92 + i * 5 % 9, 6, 7, '#ffd98a') + rect(10 + i * 23, 110, 5, 26 + i * 7 % 20, '#ffce7a', 2, 'opacity=".6"'))) +
      line('M486 0V120', '#3a2430', 4) + glow(486, 186, 270, '#ffc46e', .85) + path('M452 150H520L510 232H462Z', '#fff0c0') + rect(444, 138, 84, 14, '#e3b24e', 5) + rect(452, 230, 68, 14, '#e3b24e', 5) + path('M470 138Q486 100 502 138Z', '#e3b24e') + lifebuoy(500, 430, 62, '#74452f') + line('M40 420Q120 470 210 420', '#e9dcc0', 6) + [['#ffd166', 70], ['#8fd0c5', 116], ['#ff7aa2', 160]].map(([colour, x]) => path(`M${x} 434h34l-17 40Z`, colour)).join(''),
  },
  // Kathryn: her library after hours
  shelves: {
    // The moon stands between two soft layers because it must cover the night sky in the window
    // but lie behind the bars. The rungs grow by 3.9 at each end for every 70 down, close to the
    // 3.8 by which the rails spread, so they stick out evenly all the way. The ladder starts at
    // 96, on the rail above the right bookcase.
    back: () => sky(['#5a3a3c', '#7a5040', '#38242c']) + soft(1.2, boards(724, '#5f3c30', '#47291f') + shelf(3, -30, 40, 250, 6, 112) + shelf(11, 380, 40, 250, 6, 112) + path('M226 720V190Q226 100 300 100T374 190V720Z', '#e2b26a') + path('M238 720V192Q238 114 300 114T362 192V720Z', '#1d2458')) + moon(332, 178, 20) + soft(1, line('M300 114V720M238 250H362M238 400H362', '#e2b26a', 6) + line('M380 96H600', '#e2b26a', 9)) +
      soft(.7, line('M420 96L384 760M510 96L546 760', '#a8693f', 15) + each(9, i => line(`M${411 - i * 3.9} ${150 + i * 70}H${519 + i * 3.9}`, '#c98a5c', 13))) + [110, 560].map(x => glow(x, 150, 250, '#ffc98a', .6)).join('') + lamp(110, 70, '#ffdf9a', '#2f7a55'),
  },
  // Green: among plants that know her
  greenhouse: {
    // The seven ribs rise from the ground 100 apart and meet at 300, 20. Each bends a fifth of the
    // way to the middle, so the one at 300 stays straight. The leaves skip everything between 168
    // and 440, where the person stands. A lantern's string ends 34 above its centre, just clear of
    // the paper, which reaches up 33.
    back: () => sky(['#141f48', '#27406b', '#2c5a5c']) + stars(33, 330, 40) + moon(96, 110, 28) + soft(1, skyline(44, 560, 40, 150, '#1d2f54', ['#ffd98a']) + each(7, i => line(`M${i * 100} 640V250Q${i * 100 + (300 - i * 100) * .2} 120 300 20`, '#8fb8b0', 6, 'opacity=".75"')) + [250, 420].map(y => line(`M0 ${y}H600`, '#8fb8b0', 5, 'opacity=".6"')).join('') + rect(0, 640, 600, 260, '#3a4a44') + path('M230 640H370L520 900H80Z', '#5f6f64')) +
      [[40, 690, 1.3], [570, 700, 1.4], [128, 650, .8], [480, 655, .85]].map(([x, y, size], i) => plant(x, y, size, ['#2f7a5c', '#3f9468', '#58ad6c', '#2f7a5c'][i], '#c9785a')).join('') + soft(.8, each(6, i => each(5, j => oval([20, 90, 168, 440, 520, 584][i] + j % 2 * 16 - 8, 20 + j * 24, 20, 11, j % 2 ? '#3f9468' : '#58ad6c')))) +
      [[76, 300, '#ffb35c'], [524, 250, '#ff9ec0'], [180, 190, '#ffe0a0'], [430, 130, '#ffb35c']].map(([x, y, colour]) => line(`M${x} 0V${y - 34}`, '#20303a', 2.5) + glow(x, y, 130, colour, .75) + oval(x, y, 36, 33, colour) + oval(x, y, 20, 33, '#fff3d0', .6) + line(`M${x - 35} ${y}H${x + 35}M${x - 30} ${y - 16}H${x + 30}M${x - 30} ${y + 16}H${x + 30}`, '#c9603f', 1.5, 'opacity=".4"')).join(''),
  },
  // Mateo: the last tram of line 1, with one passenger
  lasttram: {
    // The two windows run 30 past the edges of the picture, as if the tram went on. The poles are
    // drawn last because they stand in front of seats, straps and windows, and the pale strip of 4
    // on each makes it look round.
    back: () => sky(['#d9c9a8', '#c9a884', '#8a6a5c']) + soft(1, [[-30, 300], [330, 300]].map(([x, w]) => pane(x, 170, w, 290, ['#151a48', '#3f3578', '#a8588a'], soft(5, lights(x + 77, 34, ['#ffd98a', '#ff7aa2', '#7fd4ff', '#fff0c4'], 300, 460, 8, 26)), {frame: '#7a4a3c', bars: false, round: 26})).join('') + rect(0, 0, 600, 96, '#efe2c6') + each(3, i => rect(60 + i * 190, 34, 110, 18, '#fffaf0', 9) + glow(115 + i * 190, 50, 120, '#fff0c4', .7)) +
      line('M0 120H600', '#e2b26a', 9) + each(6, i => line(`M${46 + i * 102} 120v44`, '#5f3a30', 7) + line(`M${46 + i * 102} 164l-18 34h36Z`, '#f3e6d0', 7)) + rect(0, 500, 600, 400, '#a8473c') + rect(0, 490, 600, 16, '#e2b26a', 4) + each(4, i => rect(i * 156 - 16, 560, 144, 190, '#7a2f34', 22) + rect(i * 156 - 4, 572, 120, 30, '#c9605a', 14)) + [236, 364].map(x => rect(x, 96, 11, 804, '#e2b26a') + rect(x, 96, 4, 804, '#fff3d0')).join('')),
  },
  // Dmitri: a hotel, high above the conference
  hotel: {
    // This is one window with its own bars turned off; the two posts at 170 and 298 divide the
    // skyline into three panels of nearly equal width. The curtains cover its outer edges by 20
    // and 26. The glow comes before the lampshade, so the shade stays the brightest spot.
    back: () => sky(['#2c2440', '#4a3450', '#2a2038']) + soft(1, pane(44, 40, 380, 660, ['#10163c', '#3a3a7c', '#a86a94'], skyline(57, 700, 130, 330, '#1f1f50', ['#ffd98a', '#8fd8ff', '#ffe9b8']), {frame: '#8a6a74', bars: false}) + [170, 298].map(x => rect(x, 40, 7, 640, '#8a6a74')).join('') + folds(-10, 74, 730, '#8f7a94', '#6b5874') + folds(398, 62, 730, '#8f7a94', '#6b5874') + boards(716, '#3a2838', '#2c1e2c') + rect(478, 560, 130, 170, '#6b4038', 6) + rect(470, 550, 140, 14, '#a8694f', 4) + line('M540 550V450', '#e2b26a', 6)) +
      glow(540, 400, 270, '#ffc98a', .85) + path('M500 452L516 360H564L580 452Z', '#ffe9c4') + farThing('wine-glass', 496, 522, 54),
  },
  // Samon: the only light on in the house
  fridge: {
    // Every second jar starts 10 lower and is 10 shorter, so all stand on the shelf at 160. The
    // shelves in the fridge are at 270, 400, 530 and 660, and the food is placed by hand roughly
    // 30 to 50 above them, so it has to move with them. The glow is drawn over the food to light
    // it as well, and the last shape is the light that spills onto the floor.
    back: () => sky(['#1f2a44', '#2c3a58', '#1a2038']) + soft(1, each(48, i => rect(i % 8 * 76 - 4, 380 + Math.floor(i / 8) * 34, 72, 30, ['#2f4060', '#34486b'][i * 3 % 2], 3)) + rect(0, 160, 270, 12, '#5f5878') + each(5, i => rect(20 + i * 48, 112 + i % 2 * 10, 32, 48 - i % 2 * 10, ['#4a6a8a', '#6b5a84', '#5a7f84'][i % 3], 7)) + rect(0, 584, 330, 20, '#6f7898') + rect(0, 604, 330, 300, '#38456b') + each(2, i => rect(14 + i * 160, 624, 146, 240, '#425078', 8))) +
      rect(340, 110, 270, 800, '#cfe0ea', 22) + shaded(362, 134, 250, 720, ['#fffdf0', '#ffeec0', '#ffe0a8'], 10) + each(4, i => rect(362, 270 + i * 130, 250, 8, '#a8c9d9')) + [['cheese-wedge', 420, 236], ['lemon', 504, 240], ['pie', 430, 366], ['glass-of-milk', 540, 352], ['red-apple', 410, 500], ['strawberry', 470, 506], ['grapes', 548, 494], ['leafy-green', 430, 622], ['carrot', 530, 628]].map(([name, x, y]) => farThing(name, x, y, 68)).join('') + glow(470, 400, 470, '#fff3cc', .6) + path('M362 866L190 900H600V866Z', '#fff0c4', 'opacity=".4"'),
  },
};

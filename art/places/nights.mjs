// Corners for evening photos, out of doors and after sunset.
import {at, boards, candle, circle, cloud, each, fir, flame, glow, lifebuoy, lights, line, moon, neonTube, oval, palm, pane, path, plane, plant, rect, shaded, sky, skyline, soft, stars, water, words} from './parts.mjs';

/**
 * Colour lists for sky, kept here by name: the rooftop uses the first over its whole background,
 * the after deck the second with a limit of 470, where the water takes over.
 */
const NIGHT = ['#10163c', '#2b2f6e', '#6b4a92'], AFTERGLOW = ['#2a2a6b', '#8a4f96', '#f2869a', '#ffc9a0'];
/** What a light on the horizon leaves on water or on wet ground. */
const reflected = (x, top, length, colour, width = 8) => each(16, i => { const w = width * (.5 + i * 7 % 10 / 16); return rect(x - w / 2 + (i * 5 % 7 - 3) * width * .07, top + i * length / 16, w, length / 45, colour, 3, `opacity="${.8 - i * .045}"`); });
/** Bulbs on a wire that sags between two points. */
const wire = ([x1, y1], [x2, y2], sag, n) => line(`M${x1} ${y1}Q${(x1 + x2) / 2} ${(y1 + y2) / 2 + sag * 2} ${x2} ${y2}`, '#241c38', 2.5) + each(n, i => { const t = (i + .5) / n, [x, y] = [x1 + (x2 - x1) * t, y1 + (y2 - y1) * t + 4 * sag * t * (1 - t) + 8]; return glow(x, y, 36, '#ffd88a', .75) + circle(x, y, 5.5, '#fff3c4'); });
/**
 * The point x, y is the middle of the bowl's rim. The cord drops from the top of the page to 46
 * above it and splits into two chains to the rim's ends, so y has to be more than 46. The flame
 * stands between 30 and 2 above the rim and comes last, over glow and chains.
 */
const oilLamp = (x, y) => line(`M${x} 0V${y - 46}`, '#3a2430', 3) + glow(x, y, 150, '#ffb85c', .85) + path(`M${x - 30} ${y}Q${x} ${y + 34} ${x + 30} ${y}Z`, '#d99a3c') + path(`M${x} ${y - 46}L${x - 30} ${y}M${x} ${y - 46}L${x + 30} ${y}`, 'none', 'stroke="#d99a3c" stroke-width="3"') + path(`M${x} ${y - 30}q11 18 0 28q-11 -10 0 -28Z`, '#fff0b8');

/**
 * Scenes return markup when called, and later pieces cover earlier ones. Lamps are mostly built as
 * a wide glow with a small bright core on top; where the ground is wet or there is water,
 * reflected gets the same x, so moving a lamp means moving its reflection as well.
 */
export const nights = {
  // Amelie: the roof of her cinema, behind its letters
  sign: {
    // The group turns x into 600 - x, so the letters can be written in reading order: the first,
    // from 24 to 108, lands at 492 to 576. The scaffold comes before them and is seen behind the
    // tubes. The glow stays outside the group, which makes no difference to its place because it
    // is centred on 300.
    back: () => sky(['#141236', '#3a1f5c', '#8f3f6c']) + stars(14, 260, 40) + soft(1.5, skyline(18, 700, 110, 330, '#2a1a4c', ['#ffd98a', '#ff9ec0'])) + soft(.8, [30, 300, 570].map(x => line(`M${x} 800V70`, '#1d1230', 10)).join('') + line('M0 96H600M0 350H600M30 96L300 350L570 96M30 350L300 96L570 350', '#1d1230', 6)) +
      // from behind, the name reads backwards
      `<g transform="translate(600 0) scale(-1 1)">${['M24 330V130H70Q104 134 104 178T70 226H24M66 226L108 330', 'M146 330V130', 'M182 330L222 130L262 330M198 262H246', 'M300 130V330H370', 'M388 130H474M431 130V330', 'M534 130Q584 130 584 230T534 330T484 230T534 130Z'].map(letter => neonTube(letter, '#ff4f78', 13)).join('')}</g>` + glow(300, 230, 430, '#ff5f88', .4) + rect(0, 790, 600, 110, '#22163a') + rect(0, 784, 600, 12, '#4a2c58'),
  },
  // Green: the roof with a table for two, without the table
  rooftop: {
    // The lists are the arguments of wire: two ends, sag and number of bulbs. The first two share
    // the point 330, 190 and so read as one wire on a hook. The sag is how far the middle hangs
    // below the straight line: the first wire passes 125 + 60 = 185 halfway. Its curve's control
    // point sits at twice the sag, since a quadratic curve goes just half way towards it, and the
    // bulbs follow the same curve 8 lower.
    back: () => sky(NIGHT) + stars(63, 380, 60) + moon(470, 90, 30) + soft(1.4, skyline(36, 640, 90, 270, '#251f56', ['#ffd98a', '#ff9ec0', '#8fd8ff'])) + soft(1, boards(640, '#5a3f5f', '#48304f') + rect(0, 606, 600, 40, '#6f4c6c') + rect(0, 600, 600, 10, '#a87a8c') + rect(34, 470, 76, 140, '#7a4a54') + rect(26, 460, 92, 14, '#a86a6c') + oval(300, 850, 250, 46, '#c9587a') + oval(300, 850, 210, 34, '#e0809a') + plant(540, 640, 1, '#2f6b5f', '#c9785a') + plant(150, 650, .7, '#3f8a6b', '#8f86c4')) +
      [[[-10, 60], [330, 190], 60, 8], [[330, 190], [610, 40], 50, 7], [[-10, 250], [240, 330], 34, 6], [[370, 330], [610, 240], 30, 6]].map(args => wire(...args)).join(''),
  },
  // Yuna: out on the tarmac, with wet shoes
  tarmac: {
    // The runway lights are two rows of six, the first six on the left. t goes from 0 to 1, and
    // the powers above 1 bunch the far lights together: they begin at 240 and 360 on height 500,
    // and the last pair has its centres at -60 and 660, off the page. Core, glow and reflection
    // grow with the same t, so the row keeps its perspective.
    back: () => sky(['#141c3c', '#2f3f6c', '#7a6a8f'], 0, 500) + soft(1.2, cloud(20, 160, 1.6, .12) + cloud(330, 90, 1.8, .12) + rect(0, 470, 600, 430, '#232c4a') + rect(0, 440, 220, 34, '#3a4468') + each(9, i => rect(8 + i * 24, 448, 15, 13, '#ffe0a0')) + path('M92 440L98 250H122L128 440Z', '#4a5478') + path('M76 250L84 206H136L144 250Z', '#9fd0e6') + rect(72, 196, 76, 12, '#2c3454')) + glow(110, 186, 60, '#5fffb0', .9) + circle(110, 188, 5, '#d0ffe6') +
      soft(.8, plane(486, 424, 3, 0, '#dfe6f4') + path('M258 424Q420 400 700 424V436Q420 452 270 436Z', '#9aa8cc', 'opacity=".5"') + each(11, i => circle(330 + i * 26, 421, 5, '#ffe9b0')) + [330, 520].map(x => rect(x, 442, 9, 34, '#3a4468') + circle(x + 4, 476, 10, '#1a2038')).join('')) + glow(252, 352, 70, '#ff5f5f', .9) + circle(252, 352, 5, '#ffd0d0') +
      each(12, i => { const t = (i % 6) / 5, side = i < 6 ? -1 : 1, [x, y] = [300 + side * (60 + 300 * t ** 1.4), 500 + 330 * t ** 1.6]; return glow(x, y, 26 + t * 60, '#5f9fff', .9) + circle(x, y, 4 + t * 7, '#dff0ff') + reflected(x, y + 12, 60 + t * 90, '#7fb2ff', 5 + t * 8); }) + reflected(60, 486, 150, '#ffe0a0') + reflected(170, 486, 120, '#ffe0a0') + reflected(430, 486, 130, '#ffe9b0', 12) + each(7, i => oval(60 + i * 91, 560 + i * 67 % 300, 60, 9, '#8fa4d9', .2)),
  },
  // Yuna: where her sister married, once the tide has been and gone
  arch: {
    // side is 0 for the left post and 1 for the right, and it flips the cloth so that both halves
    // blow outwards. The crossbeam follows the posts and covers their tops. Along it every third
    // of the 46 places, starting with the first, gets a leaf and the others a flower; the sine
    // lifts or drops them by up to 15. Ten more flowers climb down the posts.
    back: () => sky(['#5f58a8', '#e58aa8', '#ffc79c', '#ffe9c4'], 0, 470) + glow(300, 430, 330, '#fff3cc', .9) + circle(300, 440, 50, '#fffbe6') + soft(1, water(452, ['#f2a89c', '#8a86bc', '#5f78b0'], '#fff0d8', 13) + path('M0 660Q150 630 320 668T600 650V900H0Z', '#e9c4a4') + path('M0 660Q150 630 320 668T600 650V664Q480 690 320 684T0 678Z', '#fff', 'opacity=".85"') + oval(300, 846, 330, 36, '#f7b8a8', .5)) +
      [104, 496].map((x, side) => rect(x - 8, 150, 16, 640, '#fff6ea', 4) + path(`M${x} 150Q${x + (side ? 44 : -44)} 330 ${x + (side ? 12 : -12)} 470Q${x + (side ? 40 : -40)} 640 ${x + (side ? 26 : -26)} 780H${x}Z`, '#fff', 'opacity=".75"') + glow(x, 752, 90, '#ffce7a', .9) + rect(x - 19, 724, 38, 54, '#fff0b8', 7) + rect(x - 23, 718, 46, 9, '#5a3f50', 4)).join('') + rect(88, 142, 424, 16, '#fff6ea', 5) + path('M96 152Q200 250 300 168T504 152Q400 300 300 208T96 152Z', '#fff', 'opacity=".75"') +
      each(46, i => { const t = i / 45, x = 84 + t * 432, y = 146 + Math.sin(i * 2.4) * 15; return i % 3 ? circle(x, y, 13 + i % 4 * 2, ['#f2728f', '#ffe0e8', '#fff8f0', '#ffb38a'][i % 4]) + circle(x, y, 5, '#fff3c4', .8) : oval(x, y + 8, 20, 10, '#5fa574'); }) + each(10, i => circle([92, 112, 484, 508][i % 4], 172 + i * 15, 11, ['#f2728f', '#fff8f0', '#ffb38a'][i % 3])),
  },
  // Ines: the after deck, going home
  afterdeck: {
    // The wake is two wedges, one inside the other, that open from 12 to 260 and from 6 to 60. The
    // deck boards start at 690, where the wedges end, and the railing comes after them. The wire
    // of bulbs ends at 540, 190, the top of the flagpole, so those two must move together.
    back: () => sky(AFTERGLOW, 0, 470) + stars(8, 160, 24) + soft(1.2, skyline(27, 452, 40, 150, '#54407c', ['#ffe0a0', '#ffc0a8']) + line('M330 452L362 210L590 452', '#6b5390', 7) + each(6, i => line(`M${356 - i} ${240 + i * 30}L${410 + i * 26} 452`, '#6b5390', 2)) + water(450, ['#e2889c', '#6b5a9c', '#2f3f7c'], '#ffd9b8', 6) + soft(7, path('M294 456H306L430 690H170Z', '#ffe9dc', 'opacity=".5"') + path('M297 456H303L330 690H270Z', '#5a5a9c', 'opacity=".5"'))) + each(6, i => reflected(40 + i * 104, 458, 70 + i * 31 % 50, '#ffe0a8', 5)) +
      boards(690, '#a8694c', '#7f4a3a') + line('M0 560H600M0 624H600', '#f3ece6', 9) + each(7, i => rect(i * 98, 552, 12, 150, '#f3ece6', 3)) + lifebuoy(96, 616, 54, '#8a5a8c') +
      line('M540 700V190', '#f3ece6', 9) + path('M540 196Q580 180 610 204V300Q580 276 540 292Z', '#f3b53f') + wire([-10, 120], [540, 190], 70, 11),
  },
  // Sarah: what is left of the fire
  campfire: {
    // Order matters here: logs, then flames, then the ring of stones in front. The logs are drawn
    // around their own middle and turned by at, so the burning edge turns with the wood. Sparks
    // climb by 23 a step from 560 to 77, while a remainder scatters them over a width of 120.
    back: () => sky(['#171a4c', '#5a3a82', '#d9607a', '#ff9f7a'], 0, 480) + stars(12, 240, 50) + soft(1.2, water(470, ['#c9607f', '#4a3f80', '#2a2c62'], '#ffb3a0', 7) + path('M0 610Q180 580 330 612T600 600V900H0Z', '#6b4468') + path('M0 610Q180 580 330 612T600 600V612Q460 632 330 624T0 622Z', '#ffd9cf', 'opacity=".7"') + palm(40, 700, 1.3, 34)) +
      glow(500, 620, 400, '#ff8a3c', .9) + oval(500, 716, 130, 24, '#3a2038') + [[-64, 8, 14], [50, 10, -16], [-8, 16, 2]].map(([dx, dy, turn]) => at(500 + dx * .4, 700 + dy, 1, rect(-74, -11, 148, 22, '#5a3028', 11) + rect(-74, -11, 148, 8, '#ff8a4c', 4, 'opacity=".7"'), turn)).join('') + flame(500, 700, 1.75) + flame(458, 704, 1) + flame(544, 704, 1.1) + each(9, i => circle(422 + i * 20, 728 + i % 2 * 7, 12, ['#8a6a7c', '#75566c'][i % 2])) + each(22, i => circle(450 + i * 37 % 120, 560 - i * 23, 1.5 + i % 3, '#ffd98a', .9)),
  },
  // Sarah: her ten minutes
  surf: {
    // The moon's path is 26 strips that widen from 16 to 146 as t goes from 0 to 1. Their middle
    // drifts from 150, right below the moon, to 210, and a remainder shakes them by up to 11. The
    // waves and sand follow and cover the lower end of the path, which reaches down to 718.
    back: () => sky(['#0f1640', '#26408a', '#5f8ac4'], 0, 420) + stars(71, 330, 70) + moon(150, 150, 46) + soft(1, water(412, ['#5f8fc9', '#244a8f', '#16306b'], '#b8dcff', 11)) + each(26, i => { const t = i / 25, w = 16 + 130 * t; return rect(150 + t * 60 - w / 2 + i * 29 % 22 - 11, 418 + t * 300, w, 2.5 + t * 6, '#f4f8ff', 4, `opacity="${.9 - t * .35}"`); }) +
      soft(.8, [[650, '#9fd0f5'], [706, '#c9e9ff'], [752, '#fff']].map(([y, foam], i) => path(`M0 ${y}Q140 ${y - 30 + i * 9} 300 ${y + 6}T600 ${y - 12}V${y + 12}Q460 ${y + 30} 300 ${y + 20}T0 ${y + 16}Z`, foam, 'opacity=".85"')).join('') + path('M0 780Q160 748 320 786T600 766V900H0Z', '#4f6aa4') + path('M0 800Q160 768 320 806T600 786V826Q460 842 320 830T0 826Z', '#a8c9f0', 'opacity=".35"')) + [[430, 406], [520, 408]].map(([x, y]) => glow(x, y, 30, '#ffd98a', .9) + circle(x, y, 3, '#fff3c4')).join(''),
  },
  // Sarah: the sixth table, after dinner
  tide: {
    // The table uses local coordinates, with its top at page height 560, but the lantern on it is
    // placed in page coordinates and its base ends at 560, so moving one means moving the other. A
    // width of 70 given to reflected makes strips between 35 and about 74 wide. Floating lights
    // grow with y, from .5 at 500 to 1.3 at 800, to look nearer.
    back: () => sky(['#1c1a52', '#5a3f8c', '#c96f9a'], 0, 460) + stars(5, 280, 50) + moon(96, 130, 34) + soft(1, water(452, ['#b06a9c', '#4a4a92', '#23306b'], '#ffd0d9', 3)) + reflected(96, 460, 260, '#fff3d6', 70) +
      soft(.8, at(470, 560, 1, oval(0, 176, 150, 16, '#141a48', .5) + line('M-60 30L-76 172M60 30L76 172', '#5a3a44', 9) + path('M-108 0H108L124 92Q96 78 78 96T30 96T-20 96T-70 96T-124 92Z', '#fff0e6') + oval(0, 0, 108, 17, '#fffaf4') + rect(-92, -8, 26, 6, '#e9c9c4') + rect(150, 60, 16, 120, '#5a3a44') + rect(84, 44, 86, 15, '#c98a5c', 5) + rect(156, -70, 15, 130, '#c98a5c', 5))) + glow(470, 500, 260, '#ffc46e', .85) + rect(446, 492, 48, 62, '#ffe9b0', 8) + rect(440, 484, 60, 12, '#4a3040', 4) + rect(440, 550, 60, 10, '#4a3040', 4) + line('M452 484Q470 440 488 484', '#4a3040', 4) + reflected(470, 740, 130, '#ffd08a', 60) +
      [[60, 600, 1], [170, 520, .6], [330, 500, .5], [560, 800, 1.3]].map(([x, y, size]) => at(x, y, size, glow(0, -14, 80, '#ffb85c', .8) + path('M-22 0L-17 -36H17L22 0Z', '#ffdf9a') + oval(0, 3, 30, 6, '#fff0c4', .5))).join(''),
  },
  // Priya: her grandmother's veranda, in warm rain
  veranda: {
    // The rain comes before the boards, posts and roof, so it falls behind them and the veranda
    // stays dry. The roof's edge is one path: its teeth run from right to left, 20 of 30 each, and
    // arrive exactly at 0. The garland uses the sine without its sign; .262 is about a twelfth of
    // pi, so a loop takes twelve flowers and the loops meet near x 0, 216 and 432.
    back: () => sky(['#1a3050', '#2f5f74', '#5f8f8a']) + soft(2, [[40, 560, 1.3, 30], [330, 540, 1.1, -20], [560, 600, 1.5, -44]].map(tree => palm(...tree)).join('') + path('M0 560Q150 500 300 550T600 530V700H0Z', '#1f4a4c')) + each(80, i => line(`M${i * 71 % 600} ${100 + i * 113 % 520}v${34 + i % 5 * 9}`, '#cfe9f2', 1.8, 'opacity=".4"')) +
      soft(.7, boards(690, '#7a4438', '#5c3030') + rect(0, 580, 600, 14, '#9a5a44') + each(19, i => rect(i * 33 + 4, 594, 9, 100, '#8a4f3e')) + [16, 556].map(x => rect(x, 60, 30, 640, '#9a5a44') + rect(x - 8, 74, 46, 16, '#c9825c', 3) + rect(x - 8, 560, 46, 14, '#c9825c', 3)).join('') + rect(0, 0, 600, 66, '#5f3430') + path('M0 66H600' + each(20, i => `L${600 - i * 30 - 15} 104L${600 - i * 30 - 30} 66`) + 'Z', '#c9825c')) +
      each(34, i => { const x = i * 18, y = 108 + Math.abs(Math.sin(i * .262)) * 52; return circle(x, y, 9, i % 4 ? '#fff8ee' : '#ffb545'); }) + oilLamp(110, 260) + oilLamp(490, 300) + oilLamp(430, 190),
  },
  // Emily: closing time, in the rain that was
  pubdoor: {
    // The window's middle is 28 + 98 = 126 and the door glass's 418 + 60 = 478. Glow and
    // reflection use these same two numbers, so the light on the ground lies right below its
    // source. The cobbles stand ten to a row, odd rows shifted by 33, half the step, and they come
    // before the light that falls on them.
    back: () => sky(['#1a2244', '#34406b', '#4a4470']) + soft(1, rect(0, 60, 600, 640, '#1f4a44') + rect(0, 60, 600, 84, '#17383a') + rect(0, 140, 600, 10, '#e2b26a') + words('THE LAST ROUND', 300, 120, 50, '#ffe0a0') + pane(28, 210, 196, 300, ['#ffc46e', '#d9803c'], each(4, i => rect(40 + i * 46, 420, 22, 90, ['#7a3c2c', '#5a3a3c'][i % 2], 8)) + line('M28 416H224', '#7a3c2c', 7) + glow(126, 280, 130, '#fff3c4', .9), {frame: '#17383a'}) + rect(380, 180, 196, 530, '#17383a') + rect(398, 198, 160, 512, '#a8323f') + shaded(418, 222, 120, 210, ['#ffe0a0', '#f2a24c'], 8) + line('M478 222V432M418 326H538', '#a8323f', 7) + rect(418, 470, 120, 190, '#8a2434', 5) + circle(540, 470, 9, '#e2b26a') + rect(0, 706, 600, 194, '#343a5c')) +
      each(60, i => oval(i % 10 * 66 + (Math.floor(i / 10) % 2 ? 33 : 0), 722 + Math.floor(i / 10) * 34, 30, 13, ['#454c74', '#3c4268'][i % 2])) + glow(126, 360, 270, '#ffc46e', .55) + glow(478, 330, 270, '#ffc46e', .55) + reflected(126, 720, 170, '#ffc46e', 90) + reflected(478, 720, 170, '#ffb060', 70) + line('M300 150V176', '#e2b26a', 5) + glow(300, 200, 110, '#ffe0a0', .8) + circle(300, 196, 18, '#fff3d0'),
  },
  // Zoe: a street that is awake at her hours
  neon: {
    // The window columns are listed by hand to fit the four houses, and seven of them make a row.
    // Since the colours repeat after four, the lit windows shift from row to row. The round sign's
    // arcs end at 499 instead of 500, because an SVG arc that ends where it starts is not drawn;
    // the closing Z fills the small gap.
    back: () => sky(['#120f30', '#2a1a52', '#4a2468']) + soft(1.4, [[0, 150, '#211a48'], [150, 90, '#2c1f56'], [380, 110, '#251c4e'], [500, 110, '#1d173e']].map(([x, w, colour]) => rect(x, 40, w, 700, colour)).join('') + each(26, i => rect([16, 66, 116, 396, 446, 516, 560][i % 7], 70 + Math.floor(i / 7) * 120, 26, 50, ['#ffd98a', '#3a2c66', '#3a2c66', '#8fd8ff'][i * 5 % 4], 2, 'opacity=".8"')) + rect(0, 700, 600, 200, '#1a1638')) +
      neonTube('M46 190H130L160 230L130 270H46Z', '#ff4fa3', 8) + neonTube('M70 230H116M100 214L118 230L100 246', '#ffd84a', 6) + neonTube('M500 130A46 46 0 1 1 499 130ZM500 160A17 17 0 1 1 499 160Z', '#ffb03c', 8) + neonTube('M470 330V300A30 30 0 0 1 530 300V330M456 330H544V400H456ZM500 352V376', '#46e0ff', 8) + neonTube('M40 380Q60 350 80 380T120 380T160 380M40 410Q60 380 80 410T120 410T160 410', '#7fffb8', 6) + glow(90, 240, 270, '#ff4fa3', .5) + glow(510, 300, 290, '#46d4ff', .45) + reflected(90, 716, 180, '#ff5fae', 74) + reflected(500, 716, 180, '#5fdcff', 74),
  },
  // Where the town ends: for the roof of a car, and somebody to count with
  hilltop: {
    // Glow and disc of the five bright stars read the same two lists of x and y, which are written
    // out twice and must stay equal. The shooting star is two lines that meet at 470, 118, the
    // second thinner and fainter. The town's lights go between the hills, so the nearer hill hides
    // any that fall below its edge.
    back: () => sky(['#0b1030', '#1f2560', '#4f3f8c', '#b0608f'], 0, 640) + soft(26, path('M-40 520L430 -60H560L90 580Z', '#a8a0f0', 'opacity=".3"')) + stars(77, 560, 170) + each(5, i => circle([70, 180, 460, 530, 330][i], [90, 260, 70, 250, 40][i], 3, '#fff') + glow([70, 180, 460, 530, 330][i], [90, 260, 70, 250, 40][i], 22, '#dfe8ff', .8)) + line('M560 60L470 118', '#fff', 3, 'opacity=".8"') + line('M470 118L440 138', '#fff', 1.5, 'opacity=".6"') +
      soft(1.2, path('M0 600Q150 560 300 590T600 570V900H0Z', '#1f1a48')) + lights(67, 150, ['#ffd98a', '#ffb3c9', '#fff0c4'], 602, 690, 1.4, 3.6) + soft(1, path('M0 710Q220 660 600 700V900H0Z', '#15133a') + fir(560, 470, '#121034') + fir(30, 500, '#121034')),
  },
  // Jamal: after the last swimmer
  bathhouse: {
    // The arches are drawn twice: closed for the dark filling, then open for the border, so no
    // line runs along the sill. The moon at 100 hangs in the middle of the first arch, which spans
    // 20 to 180. Candles and reflections share the x 24 + i * 69. The pale ovals come last and lie
    // over everything like steam.
    back: () => sky(['#12303f', '#1f5664', '#2f7a80']) + soft(1, each(3, i => path(`M${20 + i * 200} 480V250a80 80 0 0 1 160 0V480Z`, '#12223f') + path(`M${20 + i * 200} 480V250a80 80 0 0 1 160 0V480`, 'none', 'stroke="#d9b98a" stroke-width="9"')) + each(60, i => rect(i % 20 * 31, 486 + Math.floor(i / 20) * 24, 28, 21, ['#3f9aa4', '#2f7f8f', '#e0b878'][i * 7 % 3], 2)) + shaded(0, 560, 600, 340, ['#3fb0b8', '#1d6a80', '#123f5c']) + each(24, i => rect(i * 83 % 560, 572 + i * 13, 50 + i * 3, 3 + i * .2, '#b8f0f0', 3, 'opacity=".35"'))) + moon(100, 270, 24) +
      each(9, i => candle(24 + i * 69, 486, 26 + i * 17 % 24)) + each(9, i => reflected(24 + i * 69, 570, 130 + i * 37 % 90, '#ffd08a', 12)) + soft(22, [[90, 620, 130], [480, 560, 150], [300, 700, 200]].map(([x, y, r]) => oval(x, y, r, 44, '#fff', .28)).join('')),
  },
  // Kwame: his front steps
  porch: {
    // The moths are one small shape drawn around 0, 0 and moved by transform. They spiral around
    // the lamp at 226, 190: the angle grows by 1.9 radians a step and the distance by 9 across and
    // 8 down, so the first sits at 282, 190. If the lamp moves, those two numbers must move as
    // well.
    back: () => sky(['#1c2450', '#3f3f7c', '#8a5a8c']) + soft(1, rect(96, 0, 510, 720, '#4a6478') + each(24, i => rect(96, i * 30, 510, 3, '#3a5066')) + rect(326, 190, 214, 530, '#f0dcc0') + rect(344, 208, 178, 512, '#8a2f3f') + shaded(366, 232, 134, 170, ['#ffe9b0', '#ffb85c'], 60) + rect(366, 440, 134, 230, '#74263a', 4) + circle(506, 470, 9, '#e3b24e') + rect(84, 0, 24, 720, '#f0dcc0') + rect(0, 560, 100, 12, '#f0dcc0') + each(4, i => rect(8 + i * 24, 572, 8, 150, '#f0dcc0')) + rect(0, 716, 600, 190, '#7d5a5c') + rect(0, 716, 600, 14, '#b08a7c') + rect(0, 800, 600, 12, '#b08a7c')) + stars(4, 300, 14) +
      line('M226 0V150', '#2b2438', 4) + glow(226, 196, 290, '#ffc46e', .85) + rect(200, 156, 52, 74, '#fff0c0', 10) + rect(192, 148, 68, 12, '#2b2438', 5) + rect(192, 226, 68, 12, '#2b2438', 5) + each(6, i => path('M0 0Q-10 -9 -11 2Q-8 7 0 0Q10 -9 11 2Q8 7 0 0Z', '#fff3d8', `transform="translate(${226 + Math.cos(i * 1.9) * (56 + i * 9)} ${190 + Math.sin(i * 1.9) * (50 + i * 8)}) rotate(${i * 50})"`)) + plant(40, 690, .8, '#3f7a5c', '#c9785a'),
  },
  // Freya: half an hour after the noise
  dust: {
    // The bricks' x and y formulas are repeated inside rotate, which makes them tilt about their
    // own corner by -30 to 29 degrees. If the two copies differ, bricks swing away from the heap.
    // The machine uses local coordinates through at, so it moves as a whole. The scattered lights
    // come last, so that they hang in front of everything as dust.
    back: () => sky(['#7a5a9a', '#f28f7a', '#ffcf8a', '#ffe9b8'], 0, 660) + glow(420, 400, 330, '#fff3c4', .95) + circle(420, 410, 62, '#fffbe6') + soft(2, each(6, i => oval(i * 120, 560 - i % 3 * 40, 150, 56, '#ffd9a8', .5)) + path('M0 590Q60 520 130 560T260 540T400 590H600V720H0Z', '#a86a6c') + each(30, i => rect(20 + i * 41 % 360, 560 + i * 17 % 60, 26, 15, ['#8a4f54', '#c98a74'][i % 2], 3, `transform="rotate(${i * 37 % 60 - 30} ${20 + i * 41 % 360} ${560 + i * 17 % 60})"`))) +
      soft(1, at(96, 600, 1, rect(-70, -22, 130, 30, '#4a3048', 14) + rect(-54, -84, 84, 64, '#5a3a50', 8) + rect(-14, -74, 36, 32, '#ffcf8a', 4) + line('M24 -60L96 -190L176 -120', '#5a3a50', 15) + path('M160 -128L196 -112L186 -70L150 -88Z', '#4a3048')) + path('M0 680Q300 630 600 676V900H0Z', '#b5806a') + each(40, i => line(`M${i * 47 % 600} ${720 + i * 29 % 170}l${i % 5 - 2} -26`, ['#e0b07a', '#c98f6a'][i % 2], 3))) + lights(12, 40, ['#fff0c4', '#ffd9a0'], 300, 880, 2, 9),
  },
};

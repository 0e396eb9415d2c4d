// Places shared by all characters.
import {home, kitchen} from './homes.mjs';
import {at, boards, circle, cloud, each, fir, glow, lamp, lights, line, palm, pane, path, plant, rect, shelf, sky, skyline, soft, table, thing, tree} from './parts.mjs';

// each character gets a different cake
const CAKES = ['shortcake', 'cupcake', 'croissant', 'pie', 'doughnut', 'pancakes', 'waffle'];

// a curtain of the restaurant, tied back, and one of its tables
const drawn = side => `<g transform="translate(${300 - side * 190} 82) scale(${side} 1)">${path('M0 0H112Q104 210 34 320Q62 430 54 562H0Z', '#8e2440') + line('M28 0Q30 200 16 320V560M56 0Q52 210 22 322M84 0Q78 210 28 324Q44 440 38 560', '#6b1832', 5) + rect(-4, 312, 44, 13, '#e2ad62', 6)}</g>`;
/**
 * The chairs come first so that the cloth covers their inner edges. The origin is the middle of
 * the table's far edge, and one scale serves for distance, as with the .86 of the second table in
 * dinner.
 */
const laid = (x, y, scale) => at(x, y, scale, [-1, 1].map(side => rect(side * 118 - 34, -74, 68, 190, '#6b2f2c', 26) + rect(side * 118 - 22, -60, 44, 70, '#a8384e', 18)).join('') + path('M-104 0H104L118 150H-118Z', '#e9cfc4') + path('M-104 0H104L107 30H-107Z', '#fff1e4') + line('M-60 34L-70 146M0 34V146M60 34L70 146', '#cfa9a2', 4) +
  rect(-7, -46, 14, 46, '#fff3e0', 3) + path('M0 -74q10 16 0 24q-10 -8 0 -24Z', '#ffe9a8') + glow(0, -60, 130, '#ffc46e', .7) + [-52, 52].map(gx => path(`M${gx - 13} -50H${gx + 13}Q${gx + 14} -24 ${gx} -22Q${gx - 14} -24 ${gx - 13} -50Z`, '#b3264f') + line(`M${gx} -22V-2M${gx - 9} -1H${gx + 9}`, '#ffe9e0', 2.5)).join(''));

/**
 * night is the name of a place here, while night inside books is a second layer of that place.
 * home and kitchen are imported functions used directly as back, so they get whatever arguments it
 * is called with.
 */
export const everywhere = {
  cafe: {
    back: () => sky(['#f7dcc0', '#e3a987']) + soft(2.2,
      pane(60, 150, 300, 330, ['#bfe3f5', '#fdf0d8'], tree(130, 520, 1.1, '#86b96f', '#a5d088') + rect(230, 300, 150, 200, '#e9b8a0') + rect(250, 330, 36, 50, '#fff3d6') + rect(310, 330, 36, 50, '#fff3d6')) +
      rect(410, 190, 170, 120, '#4a3a3c', 8) + [214, 238, 262, 286].map((y, i) => rect(430, y, 120 - i * 18, 6, '#f3e6d8', 3)).join('') +
      shelf(5, 410, 360, 180, 1) + lamp(120, 70) + lamp(300, 40) + lamp(490, 80) +
      rect(0, 640, 600, 260, '#8a5a48') + rect(0, 628, 600, 22, '#b57a5c') + plant(60, 600, .8)) + lights(9, 10, ['#ffe9b8'], 60, 420),
    // accent must be a # followed by hex digits: '#ff9d3c' is 16751932, and 16751932 % 7 = 1 picks
    // the cupcake. Text that is not hex gives NaN and so an undefined name. A change to the length
    // of CAKES deals the cakes out anew.
    front: ({accent}) => table('#a8694c', thing(CAKES[parseInt(accent.slice(1), 16) % CAKES.length], 108, 764, 116)),
  },
  beach: {
    // The sea starts at y 460 and is painted after the sun, cutting off its lowest 4. Each
    // reflection moves left by half of what it gains in width, 26 against 52, so all stay centred
    // on x 405.
    back: () => sky(['#ff9a7b', '#ffc58a', '#ffe3ae'], 0, 520) + glow(400, 400, 260, '#fff6d0', .95) + circle(400, 410, 54, '#fffbe6') + cloud(60, 170, .9, .55) + cloud(430, 120, .7, .45) +
      soft(1.2, sky(['#f7a58a', '#5fa9b8', '#3f8fa8'], 460, 240) + [490, 520, 556, 600].map((y, i) => rect(360 - i * 26, y, 90 + i * 52, 5, '#fff3d0', 3, 'opacity=".7"')).join('') +
        path('M0 660Q150 630 320 668T600 650V900H0Z', '#f4d6a4') + path('M0 660Q150 630 320 668T600 650V664Q480 690 320 684T0 678Z', '#fff', 'opacity=".8"') + palm(70, 740, 1.45) + palm(560, 720, 1.05, -40)),
    light: ['#ff8a3c', .1],
  },
  night: {
    back: () => sky(['#1b1a4b', '#56307c', '#d1618d']) + circle(470, 130, 38, '#fff3d6') + glow(470, 130, 130, '#fff3d6', .4) + lights(3, 40, ['#fff'], 0, 300, .8, 2) +
      soft(1.4, skyline(7, 640, 130, 360, '#3b2a69', ['#ffd98a', '#ff9ec0']) + skyline(21, 720, 60, 260, '#251b4e', ['#ffe2a0', '#8fd8ff', '#ffb3c9'])) +
      soft(5, lights(14, 36, ['#ffb35c', '#ff6f9c', '#7fd4ff', '#fff0b3'], 560, 880, 12, 34)) + rect(0, 792, 600, 12, '#120d30') + each(13, i => rect(i * 50, 800, 6, 110, '#120d30')),
    light: ['#3a2f9a', .09],
  },
  park: {
    // Trees stand at y 560 and the lawn, painted afterwards, rises above that, so it hides their
    // feet. An odd i gives both the larger scale 1.2 and the second green.
    back: () => sky(['#9fdcf3', '#e9f8e4'], 0, 560) + cloud(60, 120, 1) + cloud(400, 70, .8) +
      soft(1.8, [20, 130, 250, 380, 500, 600].map((x, i) => tree(x, 560, .95 + i % 2 * .25, ['#6fb06a', '#83c074'][i % 2], '#a4d68b')).join('') +
        path('M0 540Q300 500 600 545V900H0Z', '#8fcf78') + path('M250 540Q330 640 120 900H430Q470 660 300 540Z', '#f0dcb4') +
        rect(410, 600, 150, 14, '#a5694a', 4) + rect(410, 640, 150, 16, '#a5694a', 4) + rect(424, 600, 10, 100, '#5b4240') + rect(536, 600, 10, 100, '#5b4240')) +
      soft(4, lights(8, 16, ['#fff6c4', '#ffd0de'], 100, 800, 8, 22)),
  },
  home: {back: home},
  kitchen: {back: kitchen},
  dinner: {
    // drawn(1) starts at x 110 and drawn(-1), mirrored, at 490, so each overlaps the window at 190
    // to 410. The rod comes after them and covers their top edge at y 82.
    back: () => sky(['#3b1630', '#7a2846', '#94394c']) +
      soft(1.4, rect(0, 470, 600, 180, '#5a2038') + each(6, i => rect(i * 104 - 6, 492, 84, 136, '#6b2843', 5)) + rect(0, 462, 600, 12, '#c98a55') +
        pane(190, 110, 220, 330, ['#1f2055', '#77427f'], skyline(12, 440, 60, 190, '#17173f', ['#ffd98a']), {frame: '#c98a55'}) + drawn(1) + drawn(-1) + rect(100, 78, 400, 9, '#e2ad62', 4) +
        boards(648, '#43192d', '#361222') + laid(64, 620, 1) + laid(548, 596, .86) + lamp(66, 110, '#ffc26e') + lamp(534, 90, '#ffc26e')) +
      soft(4, lights(31, 14, ['#ffce7a', '#ffe9b8'], 120, 460, 6, 18)),
    front: () => table('#fbeee3', rect(92, 716, 16, 66, '#fff8ef', 0, 'stroke="#2b1624" stroke-width="5"') + path('M100 664Q118 692 100 712Q82 692 100 664Z', '#ffb43c') + glow(100, 690, 120, '#ffc35a', .75) + thing('wine-glass', 500, 736, 130)),
    light: ['#b0401f', .1],
  },
  club: {
    // The beams fan out: the first ends at x -50 to 140 and the last at 470 to 660. The wire stops
    // at y 48, the top of the ball, 110 - 62.
    back: () => sky(['#1a0b3a', '#4b1376', '#b01e87']) +
      soft(3, [['#ff4fa3', 100], ['#46d4ff', 300], ['#ffd84a', 480]].map(([colour, x], i) => path(`M${x} 0L${x - 150 + i * 70} 900H${x + 40 + i * 70}Z`, colour, 'opacity=".22"')).join('') + lights(17, 44, ['#ff7ec2', '#6fe0ff', '#ffe27a', '#b18cff'], 60, 860, 6, 28)) +
      circle(300, 110, 62, '#d8dcf4') + each(40, i => {
        // A grid of 5 by 8 tiles is cut to a circle by the distance of each tile's centre from the
        // ball's, 300, 110. In row 0, column 0 is 62.5 away and falls out, while column 1 is 52.5
        // away and stays.
        const [row, column] = [Math.floor(i / 8), i % 8], inside = Math.hypot(252 + column * 14 - 300, 70 + row * 20 - 110) < 54;
        // Moving on three colours per row keeps equal tiles from forming columns: row 2, column 4
        // gives 10 % 4 = 2. A tile outside adds only an empty string.
        return inside ? rect(246 + column * 14, 62 + row * 20, 11, 16, ['#fff', '#f7a8d8', '#9fe6ff', '#c0b6ff'][(row * 3 + column) % 4], 2, 'opacity=".8"') : '';
      }) + rect(298, 0, 4, 48, '#888'),
    light: ['#8b1d9e', .1],
  },
  mountains: {
    // The snow caps start at the peaks 150, 220 and 390, 180 and follow their slopes, so both
    // paths must change together.
    back: () => sky(['#7fc4ee', '#dff3fb', '#5f8f8c']) + cloud(380, 130, 1) + cloud(40, 210, .7) +
      path('M-40 560L150 220L270 400L390 180L640 560Z', '#8aa3c6') + path('M150 220L196 290L160 300L130 280L104 302ZM390 180L446 266L400 280L370 258L334 276Z', '#fff') +
      soft(1.5, path('M-40 620L90 430L240 600L420 420L660 640V900H-40Z', '#5f8f8c') + path('M0 640Q300 560 600 650V900H0Z', '#7fbf75') + [40, 100, 500, 560].map((x, i) => path(`M${x} ${560 + i % 2 * 30}L${x - 40} ${720 + i % 2 * 30}H${x + 40}Z`, '#3f7f63')).join('')) +
      lights(6, 12, ['#ffe06e', '#ff9ec0', '#fff'], 740, 890, 4, 9),
  },
  books: {
    // The shelves fill x 0 to 250 and 360 to 610 and leave room for the window at 274 to 338. At
    // night the narrower beam lies over the wider one, so the light is strongest in the middle.
    back: () => sky(['#f0d9b8', '#c99b74']) + soft(2, shelf(3, 0, 60, 250, 6, 104) + shelf(11, 360, 60, 250, 6, 104) + pane(274, 180, 64, 240, ['#cfe8f2', '#fff1d0'], '') + rect(0, 700, 600, 200, '#8b5a43')) + lamp(300, 60) + glow(300, 240, 300, '#ffe2a6', .5),
    // the moon gets in through the skylight
    night: () => path('M250 0H372L520 900H30Z', '#cfdcff', 'opacity=".13"') + path('M282 0H340L400 900H150Z', '#cfdcff', 'opacity=".12"') + glow(310, 0, 360, '#dfe8ff', .5) + glow(300, 860, 260, '#cfdcff', .25),
  },
  gym: {
    // Each bar and its plates share the middle height 571, and the plates end 2 above the rack at
    // 604. Colours are matched by i, so another position needs another colour.
    back: () => sky(['#dfe8f2', '#a9bfd6']) + soft(2.2, pane(40, 120, 520, 300, ['#aee0f7', '#eefbff'], skyline(9, 430, 60, 180, '#9dbbd3', ['#fff'])) + rect(0, 640, 600, 260, '#59657c') + rect(0, 628, 600, 14, '#3d465a') +
      [70, 190, 430, 540].map((x, i) => rect(x - 44, 566, 88, 10, '#2d3445', 4) + [-46, 34].map(d => rect(x + d, 540, 14, 62, ['#ef5b6c', '#ffb545', '#39a6c9', '#ef5b6c'][i], 5)).join('')).join('') + rect(20, 604, 560, 14, '#2d3445', 4)),
  },
  autumn: {
    back: () => sky(['#ffd9a3', '#ffeccf'], 0, 600) + soft(2, skyline(15, 560, 120, 240, '#d9a28a', ['#fff0cc']) + [0, 150, 420, 590].map((x, i) => tree(x, 640, 1.35, ['#e27b3a', '#d9573f', '#f0a63c', '#d9573f'][i], '#ffc257')).join('') +
      rect(0, 630, 600, 270, '#c9998a') + path('M180 630L60 900H560L400 630Z', '#e3bda8')) + lights(19, 22, ['#e8643c', '#f5b13d'], 80, 880, 4, 9),
    light: ['#ff9a3c', .08],
  },
  snow: {
    // The flakes are drawn last and outside soft, so they fall in front of the hut and the firs.
    back: () => sky(['#7aa5dc', '#dcebfa']) + soft(1.6, [10, 110, 250, 400, 520, 610].map((x, i) => fir(x, 330 + i % 2 * 40, ['#4f86a6', '#3f7390'][i % 2], '#fff')).join('') + path('M0 610Q200 560 420 610T600 600V900H0Z', '#f5faff') +
      rect(400, 500, 130, 110, '#9a5a44') + path('M384 506L465 430L546 506Z', '#fff') + rect(446, 540, 36, 40, '#ffd87a')) + lights(23, 60, ['#fff'], 0, 890, 2, 7),
    light: ['#4b86d9', .08],
  },
};

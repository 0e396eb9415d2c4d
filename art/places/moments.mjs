// Places that one line of a story asks for, and that photos or dates then share.
import {at, circle, cloud, curtain, each, farThing, glow, line, moon, near, oval, pane, path, plant, random, rect, shaded, sky, skyline, soft, stars, streetlight, tree, water, words} from './parts.mjs';

/**
 * The passer picks from these with i % 4, written as a plain number, so a colour added here stays
 * unused until that divisor grows too.
 */
const skins = ['#f0c8a8', '#b97c54', '#7a4c34', '#e6b48c'];
/** Somebody in the distance, seen from the front or from behind. */
const passer = (x, y, scale, coat, hair, i) => at(x, y, scale, rect(-17, 96, 15, 92, '#3a3450', 6) + rect(3, 96, 15, 92, '#3a3450', 6) + path('M-34 108Q-38 20 -22 8Q0 -6 22 8Q38 20 34 108Z', coat) + rect(-9, -16, 18, 22, skins[i % 4], 6) + circle(0, -34, 22, skins[i % 4]) + path('M-24 -30Q-28 -62 0 -62Q28 -62 24 -30Q14 -46 -2 -46Q-18 -46 -24 -30Z', hair));
/**
 * The queue reads these with i % 8 and i % 5. Because the lengths differ, the ninth person repeats
 * the first coat but gets the fourth hair colour. Keep the divisors in step with the lists.
 */
const COATS = ['#c9503f', '#3f7f8f', '#e0a34e', '#6b5a9a', '#4f8a5c', '#b3476a', '#33415f', '#d98a62'], HAIR = ['#3a2820', '#c99450', '#8f8a8a', '#241a1c', '#a04e24'];

// A square with a fountain: its jets rise on both sides of whoever stands before it.
const jets = colour => each(7, i => { const reach = 70 + i * 34; return [-1, 1].map(side => line(`M300 ${170 + i * 4}Q${300 + side * reach * .62} ${110 - i * 7} ${300 + side * reach} 560`, colour, 5 - i * .4, `opacity="${.75 - i * .06}"`)).join(''); });
/**
 * Built from back to front: the column first, then the two upper bowls over it, then the ground
 * basin over its foot. The lower water is an oval 20 narrower on both sides than the shadow oval
 * beneath it, which leaves a rim showing. Day and night share this shape with other colours.
 */
const basin = (stone, shadow, wet) => rect(286, 180, 28, 380, shadow) + path('M196 330H404Q390 376 300 378Q210 376 196 330Z', stone) + oval(300, 330, 104, 13, wet) + path('M236 190H364Q352 218 300 220Q248 218 236 190Z', stone) + oval(300, 190, 64, 9, wet) +
  path('M20 566H580Q566 676 520 690H80Q34 676 20 566Z', stone) + oval(300, 566, 282, 32, shadow) + oval(300, 566, 262, 25, wet) + rect(60, 686, 480, 20, shadow, 4);
/**
 * Four house fronts, 152 apart, the odd ones 34 lower. With three colours the fourth house repeats
 * the first. The twelve windows fill three columns and four rows; the fountain's night repeats
 * this window formula to light some of them, so both must change together.
 */
const palazzo = colours => each(4, i => rect(i * 152 - 6, 130 + i % 2 * 34, 150, 460, colours[i % colours.length]) + rect(i * 152 - 12, 122 + i % 2 * 34, 162, 12, '#fff3dc') + each(12, n => rect(i * 152 + 14 + n % 3 * 44, 170 + i % 2 * 34 + Math.floor(n / 3) * 92, 24, 46, '#7f98a8', 11)));

// A wall of fifty-three bricks, no two from the same chimney
const BRICKS = ['#b5614a', '#c98a5c', '#a35242', '#d9a37a', '#8f4a40', '#c9705a', '#b98a78'];
/**
 * Rows are stacked upwards from the ground at 716, and odd rows start 26 further left. Bricks are
 * cut to the wall's edges, and pieces 8 wide or less are dropped without taking a number from
 * next. For x -10 an odd row begins at -36, so its first brick keeps 24 of its 50. The result of
 * next must stay below 1, or the colour index runs past the list.
 */
const wall = (x, w, rows) => { const next = random(53 + x); return rect(x, 716 - rows * 30, w, rows * 30, '#e6d6c0') + each(rows, row => { let bricks = ''; for (let bx = x + (row % 2 ? -26 : 0); bx < x + w; bx += 54) { const from = Math.max(x, bx), to = Math.min(x + w, bx + 50); if (to - from > 8) bricks += rect(from, 688 - row * 30, to - from, 26, BRICKS[Math.floor(next() * 7)], 3); } return bricks; }); };

/**
 * Scenes are functions, so nothing is drawn until one is called. They place things on a page 600
 * wide and 900 high and let shapes overshoot its edges, so that no gap shows there. An entry has a
 * back and may add a night, a front or a light.
 */
export const moments = {
  // Freya: what she is building, with the frame from floor nine
  garden: {
    // The brick walls and the frame all end at 716, where the grass begins. The path starts
    // exactly as wide as the opening, 372 to 500, and broadens towards the viewer. Marks on the
    // left post cycle through lengths 12, 15 and 18. Scattered dots come from remainders instead
    // of random numbers, so they stay put from one drawing to the next.
    back: () => sky(['#8fc4e6', '#ffe3bc'], 0, 520) + glow(440, 400, 260, '#fff3c4', .9) + cloud(60, 130, .9, .8) + soft(1.1, water(452, ['#7fb6cc', '#5f9ab5'], '#fff', 4) + path('M0 520Q200 478 600 516V900H0Z', '#93c27a') + path('M0 590Q300 560 600 596V900H0Z', '#7fb06a') + tree(66, 640, 1.15, '#6fa85f', '#97c97c') + each(9, i => circle(14 + i * 37 % 110, 380 + i * 53 % 120, 8, '#d9373f'))) +
      wall(-10, 340, 4) + wall(534, 80, 4) +
      path('M346 716V196H526V716H500V222H372V716Z', '#f3ead6') + path('M372 222H500V232H382V716H372Z', '#cfc0a4') + line('M346 716V196H526V716', '#b9a888', 3) + rect(338, 180, 196, 22, '#fff8ea', 3) + rect(338, 200, 196, 5, '#cfc0a4') + path('M512 420L526 400V470L516 486Z', '#c9a988') +
      each(8, i => line(`M348 ${688 - i * 42}h${12 + i % 3 * 3}`, '#6b5a6a', 3)) + each(8, i => line(`M352 ${600 - i * 26}h9`, '#b3264f', 3)) + farThing('blackbird', 478, 156, 56) + rect(0, 716, 600, 190, '#6f9f5c') + path('M372 716H500L560 900H330Z', '#e3cfa6') + each(16, i => circle(i * 41 % 600, 740 + i * 67 % 140, 5, ['#fff', '#ffe06e', '#f2a0b8'][i % 3])),
    // It has no sky, ground or brick walls of its own, so it needs a picture beneath it. The
    // frame, its marks and the path repeat the coordinates used in back and have to move with
    // them. The light in the opening is painted before the frame, so the posts stay crisp, and the
    // lantern's cord starts inside the lintel.
    night: () => stars(53, 400, 60) + moon(84, 130, 34) + each(9, i => rect(60 + i * 7 % 30, 458 + i * 6, 60 - i * 3, 3, '#dfe8ff', 2, 'opacity=".6"')) + glow(436, 330, 330, '#ffc46e', .6) + path('M372 222H500V716H372Z', '#ffd98a', 'opacity=".28"') + path('M346 716V196H526V716H500V222H372V716Z', '#f0d5a4') + rect(338, 180, 196, 22, '#f7e2b4', 3) + each(8, i => line(`M348 ${688 - i * 42}h${12 + i % 3 * 3}`, '#6b5a6a', 3) + line(`M352 ${600 - i * 26}h9`, '#b3264f', 3)) +
      line('M436 206V262', '#3a2a33', 3) + rect(418, 262, 36, 50, '#fff0b8', 8) + rect(414, 256, 44, 9, '#4a3038', 4) + rect(414, 310, 44, 9, '#4a3038', 4) + glow(436, 288, 130, '#ffdf9a', .9) + path('M372 716H500L560 900H330Z', '#ffd98a', 'opacity=".3"') + each(22, i => glow(i * 97 % 600, 470 + i * 61 % 400, 9, '#fff3a8', .9)),
  },
  // Jamal: the sea, without any edge
  shore: {
    // Squaring i / 60 crowds the glints at the horizon and spreads them towards the beach: number
    // 30 lies at 440.5, only a quarter of the way down. They also grow wider and thicker as they
    // come nearer. The sand follows the waves and hides their lower parts. Even grass blades go to
    // the left dune and odd ones to the right, where the row climbs instead of falling.
    back: () => sky(['#5fb4ea', '#bfe4f7', '#fff6e2'], 0, 400) + glow(470, 150, 330, '#fffbe6', .95) + circle(470, 150, 40, '#fffdf2') + cloud(70, 230, .7, .8) + cloud(330, 300, .45, .7) + soft(.8, sky(['#a9e0ea', '#3fa9c9', '#2f8fb8'], 372, 290) + each(60, i => rect(i * 137 % 640 - 30, 378 + (i / 60) ** 2 * 250, 16 + i * 1.6, 1.5 + i * .07, '#fff', 2, `opacity="${.35 + i % 5 * .12}"`)) +
      [590, 624, 652].map((y, i) => path(`M0 ${y}Q150 ${y - 22 + i * 6} 310 ${y + 4}T600 ${y - 6}V${y + 9}Q460 ${y + 22} 310 ${y + 14}T0 ${y + 11}Z`, '#fff', 'opacity=".85"')).join('') + path('M0 668Q160 640 320 672T600 656V900H0Z', '#f3ddb0') + path('M0 676Q160 648 320 680T600 664V690Q460 700 320 700T0 698Z', '#d9bd8c', 'opacity=".6"')) +
      path('M-10 560Q60 500 132 660Q150 750 -10 800Z', '#ecd3a0') + path('M610 520Q540 490 478 640Q450 750 610 800Z', '#ecd3a0') + each(26, i => { const right = i % 2, x = right ? 500 + i * 3.6 : 8 + i * 3.6, y = (right ? 590 - i * 2.4 : 552 + i * 2.6); return line(`M${x} ${y + 30}Q${x + 4} ${y} ${x + (i % 3 - 1) * 16} ${y - 24}`, ['#8fae5c', '#a9bf6a', '#7a9a50'][i % 3], 3); }),
  },
  // Samon: the square before his cafe
  fountain: {
    // The paving lines are 130 apart at the bottom but 70 apart at the far edge, which gives the
    // square its depth. The jets come after the basin because they fall in front of its bowls.
    back: () => sky(['#8fc9ec', '#fdebd0'], 0, 520) + cloud(420, 70, .7) + soft(1.5, palazzo(['#f0cfa0', '#e6b094', '#f3dfc4'])) + rect(0, 590, 600, 310, '#d9c4ac') + each(7, i => line(`M${i * 130 - 90} 900L${i * 70 + 90} 590`, '#c4ac94', 3)) + soft(.8, basin('#efe6da', '#c9bcae', '#9fd6e6') + jets('#f4fcff')) + rect(20, 640, 62, 96, '#4f6b5c', 8) + rect(14, 632, 74, 14, '#3f584c', 5),
    // A layer without a sky or walls. The lit windows reuse the positions from palazzo, and the
    // test on the remainder by 4 lights six of the twelve in a house, in a pattern that shifts
    // from house to house. The basin is drawn again in night colours at the same place, so it
    // covers a daytime one.
    night: () => stars(31, 130) + moon(500, 84, 30) + soft(1.5, each(4, i => each(12, n => (i * 5 + n * 7) % 4 < 2 ? rect(i * 152 + 14 + n % 3 * 44, 170 + i % 2 * 34 + Math.floor(n / 3) * 92, 24, 46, '#ffd98a', 11) : ''))) + glow(300, 560, 330, '#8fd8ff', .35) + soft(.8, basin('#7f86b8', '#4a4f86', '#a8e0f5') + jets('#dff4ff')) + glow(300, 190, 170, '#dff4ff', .5) + streetlight(52, 640, 380) + streetlight(560, 640, 380),
  },
  // Samon: after closing, with one chair left on the floor
  lastchair: {
    // The blind's slats are 11 high and 16 apart, so strips of 5 let the dark window through. The
    // tables and their upturned chairs share local coordinates with 0 at the table top: the seat
    // rests at -16 to -2, the legs point up and the chair's back hangs below. The larger pair is
    // second because it stands nearer.
    back: () => sky(['#3a2430', '#6b4038', '#4a2c30']) + soft(1, rect(0, 640, 600, 260, '#3f2a2c') + rect(30, 120, 190, 380, '#5c3a2a', 6) + rect(44, 134, 162, 352, '#2c3566') + each(22, i => rect(44, 134 + i * 16, 162, 11, '#d9a878', 2)) + line('M190 134V520', '#f3dcc0', 2.5) + rect(410, 150, 170, 120, '#2a2026', 8) + each(3, i => rect(430, 176 + i * 28, 120 - i * 22, 6, '#c9b8a8', 3))) +
      glow(116, 330, 300, '#ffb85c', .5) + line('M116 0V70', '#2b1f2c', 4) + path('M76 112Q116 36 156 112Z', '#2f6b5c') + oval(116, 112, 38, 8, '#fff0c0') + glow(116, 130, 130, '#ffdf9a', .8) + path('M80 116H152L230 640H0Z', '#ffdf9a', 'opacity=".1"') +
      soft(.6, line('M44 560V460Q44 440 64 440H96M96 440V560M44 560H124M50 560L40 690M118 560L128 690', '#c98a5c', 9) + rect(36, 552, 96, 15, '#e0a870', 6) +
        [[356, 560, .8], [470, 520, 1.1]].map(([x, y, size]) => at(x, y, size, rect(-70, 0, 170, 14, '#8a5a48', 4) + rect(8, 14, 12, 190, '#5f3c36') + line('M-40 -10L-52 -130M44 -10L56 -130M-30 -10L-34 -116M34 -10L38 -116M50 -6V90M50 40H16', '#a86e4c', 8) + rect(-50, -16, 100, 14, '#c98a5c', 5))).join('')),
  },
  // Samon: the one day with a queue
  queue: {
    // People grow by 13 percent a step, from .74 to about 1.97 for the ninth, and are painted in
    // that order so that nearer ones cover those behind. Scale also feeds x and y: the first pair
    // of feet, 188 below its origin, lands near 557, at the edge of the floor at 560.
    back: () => sky(['#f3d9b4', '#e9c79c']) + rect(0, 0, 600, 96, '#8a4a3a') + words('CAFFÈ', 180, 66, 50, '#ffe9b8') + soft(.6, pane(40, 190, 280, 300, ['#7a5444', '#a8755c'], glow(170, 250, 170, '#ffdf9a', .8) + each(3, i => rect(70 + i * 84, 400, 44, 90, '#5f3f34', 6)), {frame: '#5c3a2a', bars: false}) + rect(206, 226, 78, 104, '#fffaf0', 3, 'transform="rotate(4 245 278)"') + each(4, i => rect(i % 2 ? 232 : 216, 242 + i * 21, 42, 13, i % 2 ? '#ffb3c9' : '#dfe3f0', 6))) +
      each(13, i => path(`M${i * 48 - 12} 96H${i * 48 + 36}V158Q${i * 48 + 12} 186 ${i * 48 - 12} 158Z`, i % 2 ? '#fff6ea' : '#c9503f')) + rect(0, 560, 600, 340, '#cdb096') +
      soft(1, each(9, i => { const scale = .74 * 1.13 ** i; return passer(318 + i * 24 + scale * 30, 396 + scale * 30, scale, COATS[i % 8], HAIR[i % 5], i); })) + plant(26, 560, .7),
  },
  // Leon: half way down
  mast: {
    // The braces run from the middle of one rail to the middle of the other and are painted over
    // both. Sections repeat after 250: a cross spans -60 to 160, the bar follows at 176 and the
    // next cross starts at 190. The paler skyline lies behind the darker one.
    back: () => sky(['#7ab4e4', '#ffe3bc', '#fdf3e4'], 0, 640) + glow(470, 330, 240, '#fff3c4', .9) + cloud(80, 120, .8) + soft(2, skyline(71, 700, 120, 330, '#a9b4c9', ['#fff3c8'])) + soft(1.4, skyline(72, 860, 110, 250, '#8796b3', ['#ffeec0']) + rect(390, 620, 190, 300, '#eef2f6') + rect(462, 640, 46, 14, '#d9373f') + rect(478, 624, 14, 46, '#d9373f') + rect(0, 850, 600, 60, '#b59a7a')) +
      [60, 530].map(x => rect(x - 17, 0, 34, 900, '#f2b02c') + rect(x + 7, 0, 10, 900, '#c98a1c')).join('') + each(4, i => line(`M60 ${i * 250 - 60}L530 ${i * 250 + 160}M530 ${i * 250 - 60}L60 ${i * 250 + 160}`, '#d99a2f', 11) + line(`M60 ${i * 250 + 176}H530`, '#f2b02c', 16)),
  },
  // Dmitri: where the herring was settled. The ministers sit with their backs to the camera.
  treaty: {
    // The flags share one outline, shifted by the pole's x, with the second colour laid over the
    // first as a band. The fish and the two lines must follow the white board, or it would cover
    // them.
    back: () => sky(['#8f6b52', '#7a5844']) + soft(1, each(7, i => rect(i * 88 - 4, 0, 80, 640, i % 2 ? '#967158' : '#8a654e', 4)) + rect(0, 628, 600, 14, '#5f4234') + rect(0, 642, 600, 260, '#3f5f86') + rect(0, 642, 600, 260, '#34507a', 0, 'opacity=".4"')) +
      [[58, '#3f6fb5', '#fff'], [128, '#d9483d', '#f2c75c']].map(([x, a, b]) => line(`M${x} 620V120`, '#d9b15a', 6) + circle(x, 116, 8, '#f2d58a') + path(`M${x + 3} 132Q${x + 44} 150 ${x + 58} 190L${x + 40} 420Q${x + 20} 380 ${x + 3} 400Z`, a) + path(`M${x + 3} 216Q${x + 40} 236 ${x + 54} 262L${x + 50} 310Q${x + 34} 280 ${x + 3} 268Z`, b)).join('') +
      rect(392, 90, 180, 92, '#f7f2e6', 4) + farThing('fish', 440, 136, 62) + line('M484 122H552M484 144H540', '#3f5f86', 6),
    // The outlines are measured from x, so one number moves a whole minister. The index picks the
    // hair: 0 gets a band that starts at 664 and leaves the crown bare, anything else a full cap
    // up to 598, just above the head's top at 604. The shoulders run past the page's lower edge.
    front: () => soft(2.4, path('M-10 800H610V910H-10Z', '#5f3a2c') + rect(-10, 786, 620, 18, '#8a5a40') + rect(250, 764, 110, 24, '#fffaf0', 2) + line('M340 766L372 700', '#2b1f2c', 6) +
      [[118, '#33415f', '#b9b4b4'], [470, '#4a3a34', '#5f4030']].map(([x, coat, hair], i) => path(`M${x - 128} 910Q${x - 122} 770 ${x - 40} 744H${x + 40}Q${x + 122} 770 ${x + 128} 910Z`, coat) + rect(x - 25, 704, 50, 52, '#e0a888', 14) + circle(x, 660, 56, '#e8b496') + path(i ? `M${x - 58} 676Q${x - 66} 598 ${x} 598Q${x + 66} 598 ${x + 58} 676Q${x + 30} 706 ${x} 704Q${x - 30} 706 ${x - 58} 676Z` : `M${x - 58} 664Q${x - 52} 704 ${x} 706Q${x + 52} 704 ${x + 58} 664Q${x + 30} 682 ${x} 682Q${x - 30} 682 ${x - 58} 664Z`, hair)).join('')),
  },
  // Dmitri practises a face in the mirror
  mirror: {
    // The remainder of i * 7 by 5 is zero for every fifth tile. With six tiles in a row, the
    // lighter ones therefore move one column on from row to row and form diagonals.
    back: () => sky(['#c3d9dc', '#a9c6cb']) + soft(1.2, each(48, i => rect(i % 6 * 104 - 10, Math.floor(i / 6) * 118 - 8, 98, 112, i * 7 % 5 ? '#b9d3d6' : '#cbe0e1', 5)) + rect(396, 210, 180, 9, '#8f9ba4', 4) + rect(416, 214, 66, 190, '#f7f2ea', 5) + rect(496, 214, 58, 150, '#3f6f86', 5)) + glow(130, 60, 360, '#fff8e2', .7),
    // The glare comes first, so the frame hides its overshooting ends. The even-odd rule keeps the
    // hole open whichever way the inner outline is traced; the gold line repeats that outline and
    // must change with it. The first line draws both brushes in pink, the second repaints one in
    // blue, and the glass goes on last, in front of their handles.
    front: () => path('M90 -10L300 -10L-10 470V210ZM360 -10H410L-10 640V560Z', '#fff', 'opacity=".13"') + path('M-10 -10H610V910H-10ZM40 92V760Q40 800 80 800H520Q560 800 560 760V92Q560 40 508 40H92Q40 40 40 92Z', '#7a5038', 'fill-rule="evenodd"') + line('M40 92V760Q40 800 80 800H520Q560 800 560 760V92Q560 40 508 40H92Q40 40 40 92Z', '#d9b15a', 7) + line('M22 22H578V822H22Z', '#5a3828', 4) +
      rect(-10, 858, 620, 60, '#efe6da') + rect(-10, 852, 620, 10, '#fff') + line('M478 800L498 700M506 800L488 690', '#e2567a', 7) + line('M506 800L488 690', '#3f8fb0', 7) + rect(486, 684, 12, 26, '#fff', 3) + path('M456 772H526L518 856H464Z', '#bfe3f0', 'opacity=".9"'),
  },
  // The coast road and the avenue without the gift car, to be seen from inside one
  seafront: {
    // The sun's disc reaches down to 438 but the water starts at 420 and is painted later, so the
    // sun looks half sunk. The railing follows the road because it stands before it.
    back: () => sky(['#6a5aa8', '#f28a94', '#ffd9a0'], 0, 440) + glow(440, 390, 260, '#fff0c0', .9) + circle(440, 396, 42, '#fffbe6') + cloud(400, 130, .8, .3) + soft(1, water(420, ['#f2a094', '#5f7fb0', '#3f5a90'], '#ffe9c4') + path('M0 330Q90 340 190 424H0Z', '#6b4f80') + rect(0, 560, 600, 340, '#6b5670') + rect(0, 548, 600, 14, '#d9c0b8') + each(7, i => rect(i * 96 + 8, 500, 9, 50, '#d9c0b8')) + rect(0, 496, 600, 8, '#d9c0b8')),
  },
  boulevard: {
    // The blurred-looking dots come last, in front of the houses and lamps. Their radii cycle
    // through 8, 12, 16 and 20 while the colours alternate, and remainders scatter them between
    // 430 and 550.
    back: () => sky(['#171a48', '#54307a', '#c9608a'], 0, 600) + stars(3, 240, 30) + soft(1.6, skyline(23, 560, 150, 360, '#2f2560', ['#ffd98a', '#ff9ec0']) + rect(0, 560, 600, 340, '#33284f') + streetlight(520, 570, 340) + streetlight(60, 570, 340) + oval(300, 760, 300, 40, '#ffce7a', .16)) + soft(3, each(16, i => circle(i * 167 % 600, 430 + i * 37 % 120, 8 + i % 4 * 4, i % 2 ? '#ffb35c' : '#ff6f9c', .4))),
  },
  // Freya: staircase B, on the fourth of nine floors
  stairwell: {
    // The two wall colours meet at 470, and the narrow strip from 466 to 474 covers that seam.
    // Steps rise by 58 and lose 34 in width: the lowest ends at 236, the seventh at 32. The posts
    // follow the same rise of 58, so a change to the steps has to reach them too.
    back: () => sky(['#dfe3dc', '#c3c9c0'], 0, 470) + sky(['#9db3a2', '#849c8c'], 470, 430) + rect(0, 466, 600, 8, '#6f8576') + pane(336, 150, 176, 210, ['#bfe0f4', '#f2f6ee'], skyline(19, 372, 40, 130, '#a9b8c4', ['#dfe8ee']) + cloud(380, 200, .5)) +
      path('M-10 -10H330L-10 210Z', '#b4bbb2') + path('M-10 210L330 -10H356L-10 236Z', '#8f978e') + words('4', 120, 372, 130, '#7f9686', 'opacity=".75"') + words('B', 214, 372, 46, '#7f9686', 'opacity=".6"') +
      each(7, i => path(`M${-10} ${900 - i * 58}H${236 - i * 34}V${842 - i * 58}H-10Z`, i % 2 ? '#c9ccc4' : '#bfc3ba')) + each(8, i => line(`M${262 - i * 35} ${884 - i * 58}V${704 - i * 58}`, '#4f5a54', 5)) + line('M272 690L-14 232', '#7a4d38', 13) + each(6, i => rect(372 + i * 20, 400, 14, 74, '#e9ebe4', 6)) + rect(0, 862, 600, 60, '#a9ada4'),
  },
  // Zoe: her father's shop, before the bread
  greendoor: {
    // The two door panels share one expression: y below 400 selects the shorter upper one, 150
    // high, and otherwise it is 180. The inner panel is inset by 6 on every side, hence 138 and
    // 168. The keys hang in two rows of six, with ring and shaft using the same column and row.
    back: () => sky(['#5a5f98', '#d98a9a', '#ffc99a'], 0, 240) + soft(1, rect(-10, 90, 620, 700, '#9c5f52') + each(20, row => each(10, i => rect(i * 66 - (row % 2 ? 40 : 8), 96 + row * 34, 60, 28, ['#a8695a', '#94574b', '#b0705f'][(i * 3 + row) % 3], 2))) + rect(-10, 236, 620, 12, '#7a463c')) +
      rect(20, 262, 250, 64, '#1f4a3a', 6) + words('SERRURERIE', 145, 304, 32, '#f2d9a0') + pane(36, 350, 216, 250, ['#4a3a3c', '#2f2a36'], each(12, i => line(`M${60 + i % 6 * 34} ${386 + Math.floor(i / 6) * 96}v44`, '#d9b15a', 5) + circle(60 + i % 6 * 34, 380 + Math.floor(i / 6) * 96, 9, '#d9b15a')), {frame: '#1f4a3a', bars: false}) +
      rect(366, 292, 196, 500, '#173a2d', 4) + shaded(380, 306, 168, 486, ['#2f7355', '#1f5a41']) + [326, 560].map(y => rect(398, y, 132, y < 400 ? 150 : 180, '#194b37', 4) + rect(404, y + 6, 120, y < 400 ? 138 : 168, '#27664b', 4)).join('') + rect(424, 506, 80, 20, '#d9b15a', 4) + circle(530, 544, 11, '#e8c46a') + circle(530, 572, 5, '#e8c46a') +
      glow(-10, 520, 210, '#ffd08a', .5) + rect(0, 790, 600, 120, '#8a7f8f') + rect(340, 776, 250, 22, '#b5aab5', 3) + each(6, i => line(`M${i * 120 - 30} 900L${i * 112 + 10} 800`, '#766c7c', 3)) + path('M436 792l10 12h-20z', '#1f5a41'),
    light: ['#ff9a7a', .05],
  },
  // Oskar: the train to the radio
  train: {
    // Hills run 10 beyond the pane to the left, right and bottom, so no bare strip can appear at
    // its edge. The suitcase ends at 58, just above the rack's bar at 60. The seats start at 0 and
    // 452, both 148 wide, which puts them flush with the two sides of the page.
    back: () => shaded(0, 0, 600, 900, ['#e9e1d3', '#c9bca6']) + pane(70, 130, 460, 330, ['#9fd0ee', '#eef4e4'], cloud(140, 200, .7) + cloud(400, 170, .5) + path('M60 360Q200 300 330 350T540 330V470H60Z', '#9cc27a') + path('M60 400Q240 360 540 396V470H60Z', '#7fae62') + tree(170, 400, .3, '#5f9a50', '#86bd6c') + tree(440, 392, .26, '#5f9a50', '#86bd6c') + rect(296, 350, 40, 30, '#c9503f') + path('M290 352L316 330L342 352Z', '#8a3a30') + each(5, i => line(`M${80 + i * 100} ${428 + i % 2 * 10}h70`, '#fff', 3, 'opacity=".5"')), {frame: '#5f6f78', bars: false, round: 26}) +
      rect(60, 60, 480, 14, '#8f98a0', 6) + each(9, i => line(`M${84 + i * 54} 66V96`, '#8f98a0', 5)) + rect(60, 94, 480, 8, '#8f98a0', 4) + near('M120 58V18Q120 8 132 8H214Q226 8 226 18V58Z', '#8a5a3c') + rect(0, 486, 600, 12, '#a8977c') + [0, 452].map(x => rect(x, 470, 148, 440, '#3f6f8a', 40) + rect(x + 12, 486, 124, 90, '#dfe6ea', 22)).join(''),
  },
  // Emily: her own curtains, shut at noon
  curtains: {
    // The left curtain covers 24 to 294 and the right one starts at 306. The bright strip, 12
    // wide, fills exactly that gap, so all three must move together. The rail goes on afterwards
    // to hide the curtains' top edge at 74, and the floor at 826 covers their last 8.
    back: () => shaded(0, 0, 600, 900, ['#e9c9a4', '#c99a78']) + glow(300, 360, 420, '#fff0c4', .9) + at(0, 74, 1, curtain(24, 270, 760, '#b3425e', '#8f2f4a') + curtain(306, 270, 760, '#b3425e', '#8f2f4a')) + rect(294, 74, 12, 760, '#fff6d8') + glow(300, 430, 170, '#fff6d8', .7) + rect(0, 64, 600, 16, '#c99a4e', 8) + [10, 590].map(x => circle(x, 72, 15, '#c99a4e')).join('') + rect(0, 826, 600, 80, '#8a5a44'),
  },
};

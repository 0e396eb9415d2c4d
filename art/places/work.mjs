// The characters' workplaces. Each belongs to one story.
import {INK} from '../ink.mjs';
import {at, circle, cityLights, cloud, each, farThing, glow, lamp, line, moon, near, oval, pane, path, picture, plane, random, rect, shaded, shelf, sky, skyline, soft, stars, table, thing, through, tree, water, words} from './parts.mjs';

/**
 * Lays square tiles on a 44-unit grid, each 42 wide so that a 2-unit gap shows. Every tile is a
 * square in a with a triangle in b over half of it, and the parity of index plus row picks which
 * half. With four columns, tile 5 sits in column 1, row 1, and 5 + 1 is even, so it gets the
 * lower-left half. The two halves form a checkerboard only while columns is even; an odd count
 * would give plain vertical stripes.
 */
const foam = (x, y, columns, rows, a, b) => each(columns * rows, i => {
  const [cx, cy] = [x + i % columns * 44, y + Math.floor(i / columns) * 44];
  return rect(cx, cy, 42, 42, a, 3) + path((i + Math.floor(i / columns)) % 2 ? `M${cx} ${cy}H${cx + 42}L${cx} ${cy + 42}Z` : `M${cx} ${cy}L${cx + 42} ${cy + 42}H${cx}Z`, b);
});
/**
 * The handle starts at y 40, inside the disc of radius 52, and is drawn first so that the disc
 * hides its upper end.
 */
const paddle = (x, y, number) => at(x, y, 1, near('M-8 40H8V130H-8Z', '#a5694a') + `<circle r="52" fill="#fff6ea" stroke="${INK}" stroke-width="5"/>` + words(number, 0, 14, 40, '#a2264c'));
/** The wheel of a boat. */
const helm = () => each(8, i => `<path d="M-8 -62H8V-118Q0 -132 -8 -118Z" fill="#b5713f" stroke="${INK}" stroke-width="5" transform="rotate(${i * 45})"/>`) + `<circle r="70" fill="none" stroke="${INK}" stroke-width="30"/><circle r="70" fill="none" stroke="#c98a4f" stroke-width="20"/><circle r="20" fill="#f2c75c" stroke="${INK}" stroke-width="5"/>`;

/**
 * Each place holds functions that return SVG markup, called only when a picture needs them, and
 * some also hold a light setting. The coordinates fill a field 600 wide and 900 high. Markup that
 * comes later in a string paints over what comes earlier, so the order of the terms is the order
 * of depth.
 */
export const work = {
  // Amelie: a foley studio
  foley: {
    // The tile blocks span x -6 to 168 and 430 to 604, which leaves the middle free for the window
    // at 176 to 424. Twelve rows end at y 566, so the shelves at 560 must come after the tiles to
    // cover their lower edge. The shelf props and the red light are added outside the soft group.
    back: () => sky(['#3f4a63', '#5c4a63']) + soft(1.4,
      foam(-6, 40, 4, 12, '#4f5c7a', '#3c4762') + foam(430, 40, 4, 12, '#4f5c7a', '#3c4762') +
      rect(176, 60, 248, 150, '#1d2030', 6) + shaded(184, 68, 232, 134, ['#f2a66b', '#7d4a72']) + path('M262 202V112Q300 76 338 112V202Z', '#ffe6b4') + path('M286 202Q282 150 292 132Q300 124 304 134Q312 124 318 134Q326 156 322 202Z', '#4a2740') +
      rect(20, 560, 170, 14, '#b98a5c', 3) + rect(412, 560, 180, 14, '#b98a5c', 3) + rect(0, 700, 600, 200, '#6b5148')) +
      farThing('high-heeled-shoe', 62, 526, 74) + farThing('umbrella', 142, 506, 92) + farThing('leafy-green', 462, 516, 84) + farThing('mans-shoe', 548, 530, 68) +
      circle(540, 70, 13, '#ff5b5b') + glow(540, 70, 60, '#ff5b5b', .7) + glow(300, 140, 320, '#ffbf86', .35),
  },
  // Yuna: an air traffic control tower
  tower: {
    // Perspective comes from the index: from i = 0 to 8 the left lights move from x 268 to 124,
    // the right ones from 324 to 532, and both grow from radius 3 to 7. The dark desk from y 640
    // is painted last and hides the near end of the runway, including the lights from i = 6 on
    // (510 + 6 * 24 = 654).
    back: () => sky(['#31407f', '#a7608f', '#ffb07a'], 0, 640) + cloud(60, 190, .8, .35) + cloud(420, 130, .9, .3) + glow(470, 470, 220, '#ffe2a8', .9) +
      soft(1.2, path('M0 500Q160 470 320 492T600 480V900H0Z', '#4a3f6b') + path('M250 490L60 760H620L340 490Z', '#3a3357') +
        each(9, i => circle(268 - i * 18, 510 + i * 24, 3 + i * .5, '#ffe9a0') + circle(324 + i * 26, 510 + i * 24, 3 + i * .5, '#ffe9a0') + rect(294 - i, 508 + i * 26, 5 + i, 12 + i, '#fff', 1, 'opacity=".75"')) + plane(120, 250, .95, -18, '#fdf3ee')) +
      line('M70 0L120 660M300 0V100M530 0L480 660', '#232a45', 15) + rect(0, 0, 600, 34, '#232a45') + rect(0, 640, 600, 260, '#2b3150'),
    // Both screens are built around x, with their centre at y 832. The sweep is a wedge from that
    // centre out to about the outer ring of radius 40, and i lifts its upper corner from 808 to
    // 804 so that the two screens differ slightly.
    front: () => near('M-10 770H610V920H-10Z', '#3a4268') + [90, 510].map((x, i) => rect(x - 62, 782, 124, 100, '#101a2a', 12, `stroke="${INK}" stroke-width="5"`) + [40, 26, 12].map(r => `<circle cx="${x}" cy="832" r="${r}" fill="none" stroke="#3fe0a0" stroke-width="2" opacity=".7"/>`).join('') + path(`M${x} 832L${x + 30} ${808 - i * 4}A40 40 0 0 1 ${x + 40} 832Z`, '#3fe0a0', 'opacity=".5"') + circle(x - 18, 820, 4, '#bfffe2')).join(''),
  },
  // Ines steers the water bus
  waterbus: {
    // The cabin is painted over the river view and leaves an opening between the side panels (44
    // to 556 at the top), the red strip that ends at y 66 and the sill at 676. The night drawing
    // repeats these limits as numbers, so change both together. The second crane is the first one
    // moved 400 to the right.
    back: () => sky(['#8fd3ee', '#e5f6f2'], 0, 500) + cloud(70, 130, .9) + cloud(400, 90, .8) + soft(1.3,
      skyline(31, 470, 50, 150, '#9fb6c9', ['#e7f3f7']) + line('M60 470L250 190L470 470M250 190V470', '#f4f7f8', 9) + each(6, i => line(`M250 ${210 + i * 20}L${300 + i * 28} 470`, '#f4f7f8', 3)) +
      each(2, i => line(`M${80 + i * 400} 470V330L${40 + i * 400} 350M${80 + i * 400} 330L${150 + i * 400} 322`, '#d9603f', 9)) + water(468, ['#5fb3c4', '#2d7d96'], '#eafcff')) +
      path('M0 0H600V60H0Z', '#f6efe2') + path('M0 0H44L24 900H0ZM600 0H556L576 900H600Z', '#f6efe2') + rect(0, 58, 600, 8, '#b9483c') + rect(0, 690, 600, 210, '#b5714a') + rect(0, 676, 600, 20, '#d99a62'),
    // The box 44, 66, 512, 610 is the window opening of the day drawing: 44 + 512 = 556 and 66 +
    // 610 = 676. The numbers given to cityLights repeat those of the skyline there, and the red
    // lamps at 60 and 470 stand at the two ends of its bridge. The remainders scatter the
    // reflections without chance: for i = 3 the top is 476 + 21 % 9 = 479 and the height 40 + 111
    // % 90 = 61.
    night: () => through(44, 66, 512, 610, stars(23, 330) + moon(484, 140, 26) + soft(1.3, cityLights(31, 470, 50, 150) + each(12, i => rect(30 + i * 50, 476 + i * 7 % 9, 5, 40 + i * 37 % 90, '#ffcf8a', 3, 'opacity=".4"')) + [60, 470].map(x => circle(x, 470, 5, '#ff6b5b') + glow(x, 470, 34, '#ff6b5b', .7)).join(''))) +
      at(84, 604, .94, soft(.8, helm())) + lamp(104, 104) + glow(104, 150, 300, '#ffc46e', .35),
    // The spokes reach about 125 units from the hub, so from 96, 838 the wheel runs off the left
    // and bottom edges.
    front: () => at(96, 838, 1, helm()),
  },
  // Ines: the same river in fog
  fog: {
    // Depth is made with three degrees of softness: 10 for the city and its bridge, 26 for the fog
    // banks in front of them, and none for the railing. Moving the railing into a soft group would
    // lose the sense of a near edge.
    back: () => sky(['#e9edee', '#bccad1']) + soft(10, skyline(31, 500, 50, 170, '#cfd8dc', ['#dde5e8']) + line('M60 500L250 230L470 500', '#dbe3e6', 14) + glow(470, 250, 170, '#fff6dd', .9)) +
      soft(26, [[90, 420, 190], [430, 500, 230], [230, 640, 260]].map(([x, y, r]) => oval(x, y, r, 60, '#f4f7f8', .9)).join('')) +
      line('M0 690H600M0 770H600', '#f6efe2', 16) + each(5, i => line(`M${40 + i * 130} 690V900`, '#f6efe2', 12)) + rect(0, 850, 600, 50, '#b5714a'),
  },
  // Freya: a demolition site
  chimney: {
    // The hills are painted after the chimney and cover its foot, which ends at y 560. Cones are
    // placed by the middle of their base, so the pair 60, 640 puts the tip at y 570. The pennants
    // follow the sagging tape only roughly: i % 3 * 4 puts their tops at 708, 712 and 716 in turn,
    // while the colour alternates.
    back: () => sky(['#8cc6e8', '#fdebc8'], 0, 620) + cloud(40, 160, .9) + cloud(250, 70, .7) + soft(1.1,
      path('M452 560L468 120H516L532 560Z', '#b5614a') + each(12, i => rect(458, 136 + i * 36, 70, 3, '#8f4636', 0, 'opacity=".5"')) + rect(462, 112, 60, 18, '#7f3e31', 3) + line('M490 112V92M496 112V92M502 78Q512 66 504 58Q502 50 510 50L524 53', '#5f6b85', 3) + oval(492, 84, 15, 8, '#7d89a5') + rect(466, 190, 52, 22, '#f6efe6') + rect(464, 250, 56, 22, '#f6efe6') +
      path('M330 560V470L370 440L410 470L450 440V560Z', '#a3705f') + path('M0 540Q300 500 600 550V900H0Z', '#c9b56a') + path('M0 620Q260 570 600 640V900H0Z', '#a9b05c') +
      [[60, 640], [540, 700]].map(([x, y]) => path(`M${x - 24} ${y}L${x - 6} ${y - 70}H${x + 6}L${x + 24} ${y}Z`, '#f0743a') + rect(x - 16, y - 38, 32, 11, '#fff') + rect(x - 32, y - 2, 64, 9, '#c9552a', 3)).join('') +
      line('M0 700Q150 730 300 700T600 712', '#e2483d', 5) + each(12, i => path(`M${i * 52} ${708 + i % 3 * 4}l12 22l12 -24Z`, i % 2 ? '#fff' : '#e2483d'))),
  },
  // Priya: an auction room
  saleroom: {
    // Each label pair is the middle of a picture and a point 24 to 26 units under its lower edge.
    // The first picture spans x 36 to 166 and ends at y 192, so its label is at 100, 218. Move a
    // label along with its picture. The index numbers the lots from 85 to 88 in list order, and
    // the chair backs are 68 wide on a 92 pitch.
    back: () => sky(['#24473f', '#2f5c4f']) + soft(1.2, rect(0, 610, 600, 290, '#5f3a2c') + rect(0, 596, 600, 16, '#c99a4e') +
      picture(36, 96, 130, 96, ['#f2b27a', '#7a4a72']) + picture(44, 250, 96, 130, ['#7fc0c9', '#2f5f86']) + picture(452, 84, 104, 140, ['#f7d58c', '#c9603f']) + picture(440, 284, 134, 96, ['#c9a3e0', '#5a3f8f']) +
      [[100, 218], [92, 406], [504, 250], [506, 404]].map(([x, y], i) => rect(x - 20, y, 40, 20, '#fff6e4', 3) + words(85 + i, x, y + 16, 16, '#3a1231')).join('') +
      line('M300 0V40', '#e0b65c', 5) + path('M220 40Q300 96 380 40Z', '#e0b65c') + [232, 266, 300, 334, 368].map(x => rect(x - 4, 24, 8, 20, '#fff8e8') + glow(x, 22, 46, '#ffe2a0', .7)).join('') +
      each(7, i => path(`M${i * 92 - 20} 700Q${i * 92 + 14} 640 ${i * 92 + 48} 700V900H${i * 92 - 20}Z`, i % 2 ? '#8e2f45' : '#7d263b'))) + glow(300, 120, 340, '#ffe2a0', .3),
    // one lamp on the rostrum
    night: () => path('M430 620H600V900H410Z', '#6b4130') + rect(418, 606, 190, 18, '#a5683c', 3) + glow(500, 560, 330, '#ffc46e', .6) + path('M440 500L380 606H604L560 500Z', '#ffe2a0', 'opacity=".35"') + line('M540 606V520Q540 470 504 470', '#c99a4e', 8) + oval(540, 606, 26, 7, '#c99a4e') + path('M440 506Q446 456 502 456Q556 456 562 506Z', '#2f8f6b') + rect(440, 500, 122, 9, '#ffeeb8', 4),
    // The paddle's handle ends at 800 + 130 = 930, below the picture, so it seems to be held up by
    // someone out of sight.
    front: () => near('M-10 790H250L226 920H-10Z', '#8a5230') + near('M-10 768H262V796H-10Z', '#b5733f') + at(120, 742, 1, near('M-64 6H10V22H-64Z', '#c98a4f') + near('M10 -22H56V50H10Z', '#a5602f') + near('M-10 44H76V60H-10Z', '#7a4426'), -14) + paddle(520, 800, '88'),
  },
  // Zoe: a locksmith's van
  van: {
    // Key lengths vary by a remainder, not by chance, so they stay the same in each drawing: for i
    // = 2 in row 1 the shaft is 20 + 19 % 16 = 23 long. The shaft and its ring pick their colour
    // with the same (i + row) % 3; change both or a key gets two colours.
    back: () => sky(['#171a3d', '#3b2a5c']) + soft(1.5, skyline(17, 560, 160, 380, '#2a2350', ['#ffd98a', '#8fd8ff']) + rect(0, 560, 600, 340, '#2c2646') + oval(300, 800, 420, 60, '#ffce7a', .14)) +
      path('M96 90Q100 60 130 60H470Q500 60 504 90V760H96Z', '#e9a23b') + path('M130 96H470V700H130Z', '#3a2f45') + path('M96 110L10 150V720L96 700ZM504 110L590 150V720L504 700Z', '#d48d2c') + rect(24, 190, 54, 130, '#8fb6d0', 8) + rect(522, 190, 54, 130, '#8fb6d0', 8) +
      soft(.8, each(3, row => rect(146, 196 + row * 120, 308, 8, '#8a6a52') + each(11, i => line(`M${160 + i * 28} ${206 + row * 120}v${20 + (i * 7 + row * 5) % 16}`, ['#f2c75c', '#c9ccd8', '#e0935a'][(i + row) % 3], 7) + `<circle cx="${160 + i * 28}" cy="${212 + row * 120}" r="7" fill="none" stroke="${['#f2c75c', '#c9ccd8', '#e0935a'][(i + row) % 3]}" stroke-width="4"/>`))) +
      glow(300, 130, 260, '#ffdf9a', .55) + rect(250, 100, 100, 14, '#fff6d8', 7),
    light: ['#2f2a7a', .06],
  },
  // Mateo: the tram company's lost property office
  lostfound: {
    // Each entry is name, x, y and size, and the luggage tag is worked out from them. For the
    // umbrella at 60, 158 with size 104, the string starts at 76, 189.2 and the tag's top is 14
    // lower, 2 units above the string's end, so that they join. Between the uprights at 196 and
    // 404 only the top shelf holds things, which keeps the middle free.
    back: () => sky(['#e9d3b0', '#cfa87c']) + soft(1, each(5, row => rect(-10, 210 + row * 130, 620, 14, '#8a5c40') + rect(-10, 224 + row * 130, 620, 5, '#00000022')) + [0, 196, 404, 592].map(x => rect(x, 60, 10, 840, '#7a4f37')).join('') + rect(-10, 60, 620, 16, '#8a5c40')) +
      [['umbrella', 60, 158, 104], ['top-hat', 148, 168, 84], ['luggage', 500, 154, 100], ['teddy-bear', 556, 284, 92], ['crutch', 52, 288, 104], ['backpack', 144, 290, 86], ['violin', 470, 276, 112], ['trumpet', 62, 418, 96], ['billed-cap', 540, 428, 84], ['handbag', 72, 552, 90], ['roller-skate', 530, 554, 92], ['glasses', 262, 178, 74], ['gloves', 346, 170, 74]]
        .map(([name, x, y, size]) => farThing(name, x, y, size) + line(`M${x + 16} ${y + size * .3}l10 16`, '#6b4a38', 2) + rect(x + 16, y + size * .3 + 14, 26, 18, '#fff8e6', 2, 'stroke="#b99a6c" stroke-width="1.5"')).join('') + glow(300, 60, 330, '#fff0c4', .45),
    // The counter's top slab ends at y 798 and its front starts at 790, so the slab must be
    // painted second to cover the seam.
    front: () => near('M-10 790H610V920H-10Z', '#a5694a') + near('M-10 770H610V798H-10Z', '#c98a5f') + thing('bellhop-bell', 78, 738, 92),
  },
  // Kwame: the town hall's wedding room
  townhall: {
    // The 26 flowers go up, over and down the arch. Numbers 0 to 4 climb the left leg at x 184 in
    // steps of 74, from y 640 to 344; 5 to 20 follow a half circle of radius 118 round 300, 262;
    // 21 to 25 come down the right leg at x 416. The petal and its yellow centre repeat the same
    // position formula, so edit both. Each piece of confetti takes six next() values in a fixed
    // order, and an extra call would change all the pieces after it.
    back: () => sky(['#f4ecdc', '#e2cfb4']) + soft(1.2, [70, 530].map(x => pane(x - 60, 150, 120, 330, ['#a8d8ef', '#eef8ee'], tree(x, 560, 1.1, '#86b96f', '#a5d088'), {round: 58})).join('') + rect(0, 640, 600, 260, '#a5463f') + rect(0, 626, 600, 16, '#d9b15a') +
      path('M170 640V250Q300 90 430 250V640H400V262Q300 140 200 262V640Z', '#8fae74')) +
      each(26, i => { const a = Math.PI * (1 - i / 25), x = 300 + 118 * Math.cos(a) * 1.0, y = i < 5 || i > 20 ? 640 - (i < 5 ? i : 25 - i) * 74 : 262 - 118 * Math.sin((i - 5) / 15 * Math.PI); return circle(i < 5 ? 184 : i > 20 ? 416 : 300 - 118 * Math.cos((i - 5) / 15 * Math.PI), y, 17, ['#f6a5b8', '#fff', '#e2728f', '#ffe0b0'][i % 4]) + circle(i < 5 ? 184 : i > 20 ? 416 : 300 - 118 * Math.cos((i - 5) / 15 * Math.PI), y, 6, '#ffd76a'); }) +
      (() => { const next = random(77); return each(70, () => `<rect x="${next() * 600}" y="${next() * 900}" width="${6 + next() * 8}" height="${4 + next() * 5}" fill="${['#ff7aa2', '#ffd166', '#8fd0c5', '#b79cff', '#fff'][Math.floor(next() * 5)]}" transform="rotate(${next() * 60 - 30} 300 450)"/>`); })(),
  },
  // Leon: a tower crane
  crane: {
    // The towers are 300 high and their feet are left to the clouds: two staggered rows of ovals,
    // then a plain block from y 640 that closes the gaps between them. The cab's frame and floor
    // come last, outside the soft groups, so that they stay in front.
    back: () => sky(['#5aa5dd', '#ffe3b8', '#fdf6ea'], 0, 620) + glow(130, 330, 240, '#fff3c4', .95) + circle(130, 330, 42, '#fffbe6') + soft(1.6,
      [[210, 400, 54], [286, 350, 44], [420, 380, 60], [500, 430, 48]].map(([x, y, w]) => rect(x, y, w, 300, '#8fa5bd') + rect(x + 8, y + 14, 8, 12, '#fff3c8') + rect(x + 26, y + 40, 8, 12, '#fff3c8')).join('') + line('M396 500V190M300 214H560M396 190L470 214', '#d99a2f', 7)) +
      soft(7, each(10, i => oval(i * 70 - 10, 560 + i % 3 * 26, 110, 44, '#fff', .9) + oval(i * 70 + 20, 650 + i % 2 * 30, 130, 60, '#fdf8f0', .95)) + rect(0, 640, 600, 260, '#fdf8f0')) +
      path('M0 0H600V44H0Z', '#f2b02c') + path('M0 0H40L64 900H0ZM600 0H560L536 900H600Z', '#f2b02c') + line('M64 44V900M536 44V900', '#c98a1c', 6) + rect(0, 730, 600, 170, '#3d4257'),
    // The lever is painted before its knob, whose circle spans y 664 to 716 and so hides the
    // shaft's top at 700.
    front: () => near('M-10 800H210V920H-10Z', '#4c536e') + near('M84 800Q86 730 96 700H116Q126 730 128 800Z', '#2b2f42') + `<circle cx="106" cy="690" r="26" fill="#e2483d" stroke="${INK}" stroke-width="5"/>` + near('M420 810H610V920H420Z', '#4c536e') + [460, 510, 560].map((x, i) => `<circle cx="${x}" cy="848" r="14" fill="${['#3fe0a0', '#ffc23d', '#e2483d'][i]}" stroke="${INK}" stroke-width="5"/>`).join(''),
  },
  // Dmitri: an interpreter's booth
  booth: {
    // Each row further forward is 180 wider and seats two more people. The heads stand in the
    // middle of equal shares of the row's width: row 0 has 7 shares of 300 / 7, about 43, and row
    // 2 has 11 shares of 60. The + .5 keeps the first and last head half a share in from the ends.
    back: () => sky(['#5b4a3f', '#7a6250']) + soft(1.3, pane(50, 110, 500, 330, ['#dfe9ee', '#b9cbd6'], [0, 1, 2].map(row => oval(250, 230 + row * 66, 150 + row * 90, 22 + row * 6, ['#b98f63', '#a87e54', '#977048'][row]) + each(7 + row * 2, i => circle(250 - (150 + row * 90) + (i + .5) * (300 + row * 180) / (7 + row * 2), 214 + row * 66, 13 + row * 3, ['#3f4a63', '#6b3f4f', '#4f6b5c', '#8a6a4a'][(i + row) % 4]))).join('') +
        each(9, i => line(`M${70 + i * 45} 130V190`, '#f0f0f0', 3) + rect(72 + i * 45, 130, 26, 18, ['#d9483d', '#3f6fb5', '#f2c75c', '#4f9a6b', '#fff'][i % 5])), {frame: '#3a2d28', bars: false}) +
        each(16, i => rect(i * 38, 470, 30, 250, i % 2 ? '#6b5445' : '#634d3f', 4)) + rect(0, 0, 600, 90, '#6b5445')) + rect(232, 30, 136, 42, '#2b1f2c', 8) + words('EN › FR', 300, 59, 25, '#ffb04a'),
    // The microphone's neck is one curve stroked twice, 17 wide in ink and then 8 wide in grey,
    // which leaves a 4.5 outline on both sides. The two paths must stay identical. The microphone
    // itself follows so that it covers the neck's upper end.
    front: () => near('M-10 786H610V920H-10Z', '#8a6a52') + `<path d="M96 800Q100 700 168 668" fill="none" stroke="${INK}" stroke-width="17" stroke-linecap="round"/><path d="M96 800Q100 700 168 668" fill="none" stroke="#59627c" stroke-width="8" stroke-linecap="round"/>` + near('M152 640L196 656L184 694L142 676Z', '#3d4257') + `<circle cx="106" cy="768" r="7" fill="#ff4f4f"/>` + near('M450 800H590V846H450Z', '#3d4257') + [480, 520, 560].map((x, i) => circle(x, 823, 9, ['#3fe0a0', '#ffc23d', '#8fb6ff'][i])).join(''),
  },
  // Oskar binds books
  bindery: {
    // The order matters at the bench: floor, cabinet, drawers, bench top, then the press and the
    // books that stand on it. The three books stack downwards from y 570 in steps of 16 and end at
    // 616, just above the bench top at 618. The spools' end caps are 34 wide against 26 for the
    // thread, so they stick out 4 on both sides.
    back: () => sky(['#c99a6c', '#8f5f42']) + soft(1.3, shelf(41, -10, 70, 170, 4, 108, ['#8e2f3f', '#2f5c4f', '#d9b15a', '#3a4a7a', '#efe3cf', '#7a4a2c']) + pane(236, 120, 130, 210, ['#31407f', '#8a5a86'], circle(300, 180, 20, '#fff3d6')) +
      each(4, row => each(5, i => rect(430 + i * 32, 110 + row * 92, 26, 62, ['#e2728f', '#f2c75c', '#8fae74', '#6b8fc9', '#f6efe2', '#b9603f'][(i + row * 2) % 6], 12) + rect(426 + i * 32, 108 + row * 92, 34, 8, '#6b4632', 2) + rect(426 + i * 32, 166 + row * 92, 34, 8, '#6b4632', 2))) +
      rect(418, 480, 182, 12, '#6b4632') + rect(0, 700, 600, 200, '#6b4632') +
      rect(0, 640, 600, 120, '#80523a') + each(4, i => rect(14 + i * 148, 662, 128, 82, '#8f5f44', 5) + rect(60 + i * 148, 696, 36, 9, '#d9b15a', 4)) + rect(0, 618, 600, 24, '#b37a50', 3) +
      ['#8e2f3f', '#2f5c4f', '#d9b15a'].map((colour, i) => rect(36, 570 + i * 16, 76, 14, colour, 3)).join('') + rect(30, 556, 88, 13, '#4a4654', 3) + rect(68, 476, 12, 82, '#8f97ad') + line('M42 474H106', '#4a4654', 10) + [20, 118].map(x => rect(x, 500, 12, 118, '#4a4654', 3)).join('') + rect(12, 496, 126, 16, '#5c5868', 5) +
      line('M588 616V520Q586 492 562 494', '#d9b15a', 6) + ['#f6efe2', '#9fc3cf'].map((colour, i) => rect(494 + i * 42, 592, 28, 26, colour, 6)).join('') + path('M512 534L538 488H570L594 534Z', '#2f6b5c') + glow(548, 560, 120, '#ffe2a0', .8)) + lamp(470, 40) + lamp(140, 20) + glow(300, 320, 320, '#ffd58a', .45),
    // The book stack and the pot of tools are drawn round their own origin and then placed with
    // at, so each moves as a whole.
    front: () => table('#a5704a', at(100, 770, 1, near('M-70 0H70V22H-70Z', '#2f5c4f') + near('M-62 -22H64V0H-62Z', '#f6efe2') + near('M-70 -44H66V-22H-70Z', '#8e2f3f')) + at(510, 752, 1, near('M-30 0H30L24 54H-24Z', '#f6efe2') + near('M8 -64L20 -60L6 8L-6 4Z', '#c98a4f'))),
    light: ['#ffb04a', .05],
  },
  // Jamal teaches driving
  car: {
    // The car body is one path with the windscreen as a second outline inside it. Both outlines
    // run clockwise, so only the evenodd rule leaves the hole open; without it the street painted
    // before would be covered. The frame line repeats the windscreen's outline and has to change
    // with it. The dashboard from y 500 then covers the near part of the road.
    back: () => sky(['#8fd0ee', '#fff0cf'], 0, 470) + cloud(120, 170, .7) + cloud(400, 140, .8) + soft(1.2, skyline(64, 420, 110, 210, '#e3b99a', ['#fff6e0', '#b5d3de']) + rect(0, 404, 600, 500, '#cbb8a4') + [[40, 440, .9], [150, 424, .55], [566, 440, .9], [452, 424, .55]].map(([x, y, size]) => tree(x, y, size, '#7fae6c', '#a5cc8a')).join('') + path('M276 410H330L520 720H80Z', '#6b6f80') + each(5, i => rect(300 - i * 2, 430 + i * 44, 5 + i * 2, 20 + i * 4, '#fff')) + rect(500, 190, 8, 240, '#3a3450') + rect(486, 170, 36, 88, '#2b2638', 9) + ['#ff4b3a', '#6b5a2c', '#2c5a3c'].map((colour, i) => circle(504, 188 + i * 26, 10, colour)).join('') + glow(504, 188, 50, '#ff4b3a', .7)) +
      path('M0 0H600V900H0ZM76 110Q80 84 110 84H490Q520 84 524 110L556 440Q556 470 526 470H74Q44 470 44 440Z', '#4a5268', 'fill-rule="evenodd"') + line('M76 110Q80 84 110 84H490Q520 84 524 110L556 440Q556 470 526 470H74Q44 470 44 440Z', '#343a4c', 9) +
      path('M0 500H600V900H0Z', '#59627c') + [[104, 1], [496, 1]].map(([x]) => rect(x - 84, 470, 168, 450, '#7d5a48', 38) + rect(x - 58, 404, 116, 92, '#8a6450', 26) + line(`M${x - 40} 540V860M${x + 40} 540V860`, '#6b4a3a', 5)).join('') + line('M44 90L30 0M556 90L570 0', '#343a4c', 8),
    // The wheel's rim is the same arc stroked 44 wide in ink and 33 wide in grey, which leaves a
    // 5.5 outline. Its ends lie at y 920, below the picture, and its top at about 830.
    front: () => `<path d="M-40 920A210 170 0 0 1 330 920" fill="none" stroke="${INK}" stroke-width="44"/><path d="M-40 920A210 170 0 0 1 330 920" fill="none" stroke="#3d4257" stroke-width="33"/>`,
  },
};

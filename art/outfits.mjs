// What people wear. Every outfit takes one or two colours; all of them are clothes to go out in.
import {INK, curve, outline, shade, stroke} from './ink.mjs';

// Necklines from one shoulder to the other; the cloth hangs below them.
const NECKS = {
  crew: [[286, 850], [318, 922], [382, 972], [470, 990], [560, 968], [620, 914], [644, 846]],
  vee: [[270, 860], [340, 975], [410, 1070], [474, 1136], [540, 1062], [604, 965], [660, 850]],
  collar: [[322, 820], [350, 940], [410, 1050], [474, 1130], [540, 1044], [594, 934], [620, 820]],
  closed: [[326, 820], [356, 890], [410, 940], [474, 962], [536, 934], [586, 884], [614, 820]],
  scoop: [[296, 860], [312, 980], [368, 1066], [470, 1100], [574, 1060], [626, 970], [638, 850]],
  off: [[40, 1096], [160, 1122], [300, 1142], [470, 1150], [640, 1134], [770, 1108], [900, 1076]],
  heart: [[120, 1216], [220, 1136], [300, 1112], [392, 1128], [470, 1190], [550, 1122], [640, 1100], [720, 1120], [820, 1196]],
  high: [[318, 850], [380, 880], [470, 890], [560, 876], [616, 838]],
};

/**
 * The line is centred on the edge of the shape, so half of its width falls outside.
 */
const path = (d, fill, width = 10) => `<path d="${d}" fill="${fill}" stroke="${INK}" stroke-width="${width}" stroke-linejoin="round"/>`;
const button = (x, y, colour = '#fff') => `<circle cx="${x}" cy="${y}" r="10" fill="${colour}" stroke="${INK}" stroke-width="5"/>`;

/**
 * Both wings end at (474, 1130), the lowest point of the collar neckline, so this fits only
 * outfits with that neck. The right wing is drawn last and lies on top at the tip.
 */
const collar = colour => path('M336 838L290 880Q280 980 318 1064L380 1036L474 1130Q376 1020 336 838Z', colour) + path('M606 834L650 872Q662 970 628 1054L568 1030L474 1130Q572 1020 606 834Z', colour);
/**
 * The counterpart of collar for the closed neckline: the wings meet higher, at (474, 962), its
 * lowest point.
 */
const buttonedCollar = colour => path('M340 834L304 872Q330 980 392 1040L474 962Q380 920 340 834Z', colour, 9) + path('M602 830L638 866Q616 974 556 1036L474 962Q566 916 602 830Z', colour, 9);
/**
 * Drawn once on loading and shared by the outfits, since it depends on no colour. The line starts
 * at 1126, just above the tip of the collar at 1130, so the collar hides its beginning. The
 * buttons sit 140 apart, a little to the right of the line.
 */
const placket = stroke([[474, 1126], [479, 1500], [478, 1980]], 9) + [1270, 1410, 1550, 1690].map(y => button(499, y)).join('');

/** A jacket that stands open over what is worn beneath. */
function jacket({cloth, colour}, lapels = true) {
  // The two fronts leave a gap where the second colour shows: 266 wide at height 1120, 160 at 1420
  // and 186 at the hem. That works because outfits using jacket set under, which makes dress fill
  // the body with colour2 first. The outer sides run far past the body, to -100 and 1060.
  const left = 'M292 840L340 1120L400 1420L392 2010H-100V840Z', right = 'M646 840L606 1120L560 1420L578 2010H1060V840Z';
  // The strokes start at 1400, slightly above the corner at 1420, because a stroke has only a
  // quarter of its width at its ends. The thin beginning is covered by what comes after it.
  const edge = stroke([[400, 1400], [397, 1700], [392, 1990]], 12) + stroke([[560, 1400], [570, 1700], [578, 1990]], 12);
  // The lapels end at 1424, where the gap is narrowest. They are shaded from colour and not from
  // cloth, because shade reads hex digits; -.14 leaves 86 percent of each channel, so ff becomes
  // db. Without lapels the inner edges still need a line, which runs on to 1460 to overlap the
  // strokes below.
  const lapel = lapels ? path('M298 876L250 1010L296 1070L262 1116L400 1424L340 1120Z', shade(colour, -.14)) + path('M642 870L688 1000L644 1060L678 1104L560 1424L606 1120Z', shade(colour, -.14)) :
    `<path d="M292 840L340 1120L400 1420V1460M646 840L606 1120L560 1420V1460" fill="none" stroke="${INK}" stroke-width="10"/>`;
  // Fronts first, then edges, then lapels, so that each covers the rough start of the one before.
  return `<path d="${left}${right}" fill="${cloth}"/>${edge}${lapel}`;
}

/**
 * Each pair holds the middle of a strap at the top and at the bottom: width 18 with [278, 292]
 * runs from 269–287 at height 870 to 283–301 at height 1180. Dungarees and apron lengthen their
 * straps by replacing the text 1180 in the result, so that number has to stay in this template or
 * their straps would stop short.
 */
const straps = (cloth, width, xs) => xs.map(([top, bottom]) => `<path d="M${top - width / 2} 870H${top + width / 2}L${bottom + width / 2} 1180H${bottom - width / 2}Z" fill="${cloth}" stroke="${INK}" stroke-width="8"/>`).join('');
/**
 * The lower curve is listed from right to left, so that the outline runs round the band without
 * crossing itself. Below it hang three folds, each bent by moving its midpoint 4 to the right: the
 * first goes from (320, 1630) through (309, 1775) to (290, 1920).
 */
const waist = colour => `<path d="${outline([...curve([[150, 1490], [465, 1530], [790, 1482]]), ...curve([[790, 1544], [465, 1592], [150, 1552]])])}" fill="${shade(colour, -.3)}"/>` +
  [[320, 1630, 290, 1920], [470, 1650, 470, 1960], [610, 1630, 650, 1920]].map(([a, b, c, d]) => stroke([[a, b], [(a + c) / 2 + 4, (b + d) / 2], [c, d]], 8)).join('');
/**
 * Starts at (474, 962), the lowest point of the closed neckline, where the wings of buttonedCollar
 * meet. The collar belongs to above, so it covers the top of the knot. The short stroke near 1036,
 * where the shape is narrowest, separates the knot from the blade.
 */
const tie = colour => path('M474 962L510 996L494 1036L526 1350L478 1416L430 1352L456 1036L438 996Z', colour, 9) + stroke([[452, 1034], [474, 1042], [497, 1034]], 7);

/**
 * Nine bands, 100 apart and 42 high, with the colour beneath showing between them. The control
 * points lie lower than the ends, so the bands sag in the middle as if round a body: the first
 * starts at 1080 and passes about 1106 halfway.
 */
const stripes = colour => [1080, 1180, 1280, 1380, 1480, 1580, 1680, 1780, 1880].map(y => `<path d="M0 ${y}Q470 ${y + 56} 940 ${y - 8}V${y + 34}Q470 ${y + 98} 0 ${y + 42}Z" fill="${colour}"/>`).join('');
/**
 * Starts at 1020, below the lowest point of the crew neck at 990. The pull comes after the line,
 * so it covers it.
 */
const zip = stroke([[474, 1020], [480, 1500], [478, 1990]], 8) + `<path d="M476 1100h22v40h-22z" fill="#f2d27a" stroke="${INK}" stroke-width="5"/>`;

// neck; sleeve: covered part of the arm; loose: how far cloth stands off; under: the second colour is worn beneath the first,
// sleevesUnder: and has the sleeves; inside: what lies on the body; above: what stands over neck and shoulders
export const OUTFITS = {
  tee: {neck: 'crew', sleeve: .32, loose: 12, inside: ({folds}) => folds},
  vneck: {neck: 'vee', sleeve: .32, loose: 10, inside: ({folds}) => folds},
  tank: {neck: 'scoop', inside: ({folds}) => folds, armholes: true},
  blouse: {neck: 'collar', sleeve: .94, loose: 14, inside: ({folds}) => folds + placket, above: ({colour}) => path('M340 856C240 900 290 1100 474 1130C400 1050 356 950 340 856Z', shade(colour, .3), 9) + path('M602 854C700 894 656 1094 474 1130C548 1046 588 950 602 854Z', shade(colour, .3), 9)},
  offshoulder: {neck: 'off', sleeve: .32, sleeveFrom: .14, loose: 14, inside: ({colour, folds}) => {
    // The lower edge of the frill is the neckline itself moved down by 112, so it follows any
    // change to NECKS.off. Its middle goes from (470, 1150) to (470, 1262).
    const low = NECKS.off.map(([x, y]) => [x, y + 112]);
    // The lower curve is reversed, so that neckline and lower edge form one closed band. The five
    // pleats run from 1160 to 1236 and so stay within it. The folds come last and lie over the
    // frill.
    return `<path d="${outline([...curve(NECKS.off), ...curve(low).reverse()])}" fill="${shade(colour, .16)}"/>` + stroke(low, 11) + [250, 360, 470, 580, 690].map(x => stroke([[x, 1160], [x + 7, 1194], [x + 3, 1236]], 6)).join('') + folds;
  }},
  dress: {neck: 'heart', inside: ({colour, folds}) => folds + waist(colour), straps: 18},
  gown: {neck: 'heart', necklace: true, inside: ({colour, folds}) => folds + waist(colour)},
  sweater: {neck: 'crew', sleeve: .95, loose: 17, inside: ({colour, folds}) => {
    // Moves the neckline 36 down and 22 outwards, away from the middle: (286, 850) becomes (264,
    // 886) and (644, 846) becomes (666, 882). The ribbing therefore widens with the neck.
    const rib = NECKS.crew.map(([x, y]) => [x + (x < 470 ? -22 : 22), y + 36]);
    // Only the lower edge needs a line here, as dress has already drawn one along the neckline.
    return `<path d="${outline([...curve(NECKS.crew), ...curve(rib).reverse()])}" fill="${shade(colour, -.14)}"/>` + stroke(rib, 9) + folds;
  }},
  turtle: {neck: 'high', sleeve: .95, loose: 12, inside: ({folds}) => folds, above: ({colour}) =>
    path('M346 764C344 830 338 866 320 896C400 956 560 950 624 884C606 862 600 826 598 776C550 836 410 836 346 764Z', shade(colour, -.1)) + [390, 440, 490, 540].map(x => stroke([[x, 856], [x + 2, 890], [x, 924]], 5)).join('')},
  shirt: {neck: 'collar', sleeve: .94, loose: 12, inside: ({folds}) => folds + placket, above: ({colour}) => collar(shade(colour, .22))},
  shirtRolled: {neck: 'collar', sleeve: .38, loose: 15, inside: ({folds}) => folds + placket, above: ({colour}) => collar(shade(colour, .22))},
  blazer: {neck: 'crew', sleeve: .95, loose: 16, under: true, inside: jacket},
  hoodie: {neck: 'crew', sleeve: .95, loose: 22, inside: ({folds}) => folds + stroke([[276, 1620], [330, 1540], [600, 1536], [664, 1610]], 11), above: ({colour}) =>
    path('M346 828C210 850 190 990 300 1062C380 1112 430 1122 470 1122C530 1122 610 1092 668 1040C750 966 720 846 596 826C590 900 540 960 470 984C400 960 350 900 346 828Z', shade(colour, -.12)) +
    '<path d="M420 1122C414 1190 424 1250 418 1320M530 1114C538 1180 526 1240 532 1300" stroke="#fff" stroke-width="11" stroke-linecap="round" fill="none"/>'},
  leather: {neck: 'crew', sleeve: .95, loose: 16, under: true, inside: look => jacket(look) + [1480, 1560].map(y => stroke([[596, y], [650, y - 6], [700, y - 18]], 7)).join('')},
  stripes: {neck: 'crew', sleeve: .95, loose: 12, under: true, sleevesUnder: true, pattern: true, inside: ({colour}) => stripes(colour)},
  raincoat: {neck: 'crew', sleeve: .95, loose: 24, inside: ({folds}) => folds + zip + stroke([[270, 1600], [330, 1592], [400, 1600]], 9) + stroke([[560, 1600], [620, 1590], [690, 1592]], 9), above: ({colour}) =>
    path('M346 828C190 860 190 1010 300 1064L474 1140L656 1046C760 980 730 850 596 826C590 900 540 960 470 984C400 960 350 900 346 828Z', shade(colour, .14))},
  uniform: {neck: 'closed', sleeve: .34, loose: 14, inside: ({folds}) => folds + placket + tie('#27375e') + path('M272 1170H386V1280L329 1304L272 1280Z', 'none', 7), above: ({colour}) => buttonedCollar(shade(colour, .3)) + [[196, 948, -24], [736, 938, 24]].map(([x, y, a]) => `<g transform="translate(${x} ${y}) rotate(${a})"><rect x="-56" y="-16" width="112" height="40" rx="8" fill="#27375e" stroke="${INK}" stroke-width="8"/><path d="M-32 -12V20M-12 -12V20M8 -12V20" stroke="#f4c44a" stroke-width="9"/></g>`).join('')},
  dungarees: {neck: 'crew', sleeve: .32, loose: 12, under: true, sleevesUnder: true, inside: ({cloth, colour}) => `<path d="M270 1220H690L720 1500H1000V2010H-60V1500H236Z" fill="${cloth}" stroke="${INK}" stroke-width="12" stroke-linejoin="round"/>` +
    straps(cloth, 58, [[284, 310], [654, 646]]).replaceAll('1180', '1250') + button(309, 1226, '#f4c44a') + button(647, 1226, '#f4c44a') + path('M380 1330H580V1480L480 1516L380 1480Z', shade(colour, -.12), 9)},
  hivis: {neck: 'crew', sleeve: .32, loose: 12, under: true, sleevesUnder: true, inside: ({cloth}) => path('M246 840H318L474 1250L622 840H694Q670 1190 760 1290H1000V2010H-60V1300H180Q270 1200 246 840Z', cloth, 11) +
    path('M276 860L300 1460H352L312 960L300 860ZM664 860L644 1456H592L630 960L640 860Z', '#f3f6ea', 6) + path('M0 1420Q470 1490 940 1414V1490Q470 1566 0 1496Z', '#f3f6ea', 6) + stroke([[474, 1240], [478, 1600], [478, 1990]], 9)},
  sari: {neck: 'scoop', sleeve: .24, loose: 8, under: true, sleevesUnder: true, necklace: true, inside: ({cloth, colour}) => `<path d="M610 860H690Q680 1100 800 1260V2010H60V1720Q440 1500 610 860Z" fill="${cloth}" stroke="${INK}" stroke-width="12"/><path d="M622 860Q440 1500 60 1720V1660Q400 1440 590 860Z" fill="#f3c04b" stroke="${INK}" stroke-width="7"/>` +
    [[640, 930, 500, 1400, 220, 1760], [664, 1000, 590, 1480, 340, 1860], [700, 1240, 660, 1560, 480, 1930]].map(([a, b, c, d, e, f]) => stroke([[a, b], [c, d], [e, f]], 8)).join('')},
  waistcoat: {neck: 'collar', sleeve: .94, loose: 12, under: true, sleevesUnder: true, inside: ({cloth, colour}) => `<path d="M250 840H300L350 1120L474 1400V2010H-60V1300H180Q270 1200 250 840ZM690 840H640L596 1120L474 1400V2010H1000V1290H760Q670 1190 690 840Z" fill="${cloth}" stroke="${INK}" stroke-width="11" stroke-linejoin="round"/>` + [1480, 1590, 1700].map(y => button(452, y, '#f4c44a')).join(''), above: ({colour2}) => collar(colour2)},
  suit: {neck: 'closed', sleeve: .95, loose: 16, under: true, inside: look => (look.tied ? tie('#b3264f') : '') + jacket(look) + path('M610 1300L690 1280L696 1300L616 1322Z', '#fff', 6), above: ({colour2}) => buttonedCollar(colour2)},
  apron: {neck: 'collar', sleeve: .38, loose: 14, under: true, sleevesUnder: true, inside: ({cloth, colour}) => `<path d="M300 1190H650L676 1480Q860 1500 1000 1480V2010H-60V1500Q180 1510 262 1480Z" fill="${cloth}" stroke="${INK}" stroke-width="12" stroke-linejoin="round"/>` + straps(cloth, 34, [[300, 330], [650, 622]]).replaceAll('1180', '1200') + path('M360 1560H600V1760H360Z', shade(colour, -.12), 9), above: ({colour2}) => collar(shade(colour2, .15))},
  polo: {neck: 'closed', sleeve: .32, loose: 12, inside: ({folds}) => folds + stroke([[474, 962], [476, 1080], [474, 1190]], 9) + button(498, 1060) + button(498, 1136), above: ({colour}) => buttonedCollar(shade(colour, .2))},
  coat: {neck: 'crew', sleeve: .95, loose: 24, under: true, inside: look => jacket(look) + button(364, 1560, '#5a3a2c') + button(364, 1720, '#5a3a2c'), above: ({colour2}) =>
    path('M316 800C270 880 250 900 256 950C330 1040 600 1040 690 930C680 880 640 870 612 790C560 870 400 870 316 800Z', colour2) + path('M520 990L640 960L664 1330L560 1350Z', colour2) + stroke([[330, 900], [470, 960], [620, 890]], 8)},
  cardigan: {neck: 'scoop', sleeve: .95, loose: 19, under: true, inside: look => jacket(look, false) + [1480, 1600, 1720].map(y => button(368, y)).join('')},
  towel: {neck: 'crew', sleeve: .32, loose: 12, inside: ({folds}) => folds, above: ({colour2}) => ['M344 826C250 850 226 920 232 1020L246 1400Q316 1420 386 1396L378 1040C376 950 352 900 344 826Z', 'M598 826C690 846 716 910 710 1010L704 1340Q636 1362 566 1338L570 1030C572 950 592 900 598 826Z'].map(d => path(d, colour2)).join('') +
    '<path d="M250 1340Q316 1358 380 1336M572 1280Q636 1302 700 1282" fill="none" stroke="#5fb3c4" stroke-width="20"/>'},
};

/** The clothes over a torso: what lies on the body, and what stands above neck and shoulders. */
export function dress(outfit, look) {
  // The curve passes through the points of the neckline. With 12 steps between neighbours, seven
  // points become 73, which is smooth enough to join with straight lines. They have to run from
  // left to right, because the next line closes the shape from the right end.
  const {cloth, colour2} = look, line = curve(NECKS[outfit.neck]);
  // Everything below the neckline as one large shape: for a tee it goes from (644, 846) out to x
  // 1300, down to 2040, back to -300 and up to height 850, the level of the left end. It is much
  // wider than a torso and does not follow its sides.
  const below = outline([...line, [1300, line.at(-1)[1]], [1300, 2040], [-300, 2040], [-300, line[0][1]]]);
  // The inner edges of the two armholes, each from top to bottom, the one with the larger x first.
  const holes = [[[696, 868], [688, 1030], [742, 1190]], [[238, 868], [248, 1040], [194, 1190]]];
  const cut = !outfit.armholes ? '' : holes.map(hole => `<path d="${outline([...curve(hole), [hole[0][0] < 470 ? -200 : 1200, 1190], [hole[0][0] < 470 ? -200 : 1200, 868]])}" fill="@skin"/>` + stroke(hole, 11)).join('');
  // The order inside is the order of drawing. Straps come first, so that the cloth hides their
  // lower ends; then the cloth, the line of the neck, the details of the outfit and finally the
  // armholes. With under the body gets colour2, and the garment over it has to come from the
  // inside function of the outfit. What is in above stays separate, so that the caller can draw it
  // over neck and shoulders.
  return {
    inside: `${outfit.straps ? straps(cloth, outfit.straps, [[278, 292], [656, 648]]) : ''}<path d="${below}" fill="${outfit.under ? colour2 : cloth}"/>${stroke(NECKS[outfit.neck], 12)}${outfit.inside?.(look) ?? ''}${cut}`,
    above: outfit.above?.(look) ?? '',
  };
}

// What people wear. Every outfit takes one or two colours; all of them are clothes to go out in.
import {INK, curve, outline, shade, stroke} from './ink.mjs';

// Necklines from one shoulder to the other; the cloth hangs below them.
const NECKS = {
  crew: [[250, 880], [292, 935], [370, 990], [470, 1010], [570, 982], [640, 925], [672, 868]],
  vee: [[250, 880], [330, 985], [404, 1090], [474, 1176], [548, 1080], [612, 975], [672, 868]],
  collar: [[294, 840], [330, 975], [404, 1090], [474, 1176], [548, 1080], [612, 965], [646, 830]],
  closed: [[294, 840], [330, 930], [400, 988], [470, 1010], [545, 978], [610, 915], [646, 830]],
  scoop: [[226, 880], [262, 990], [340, 1082], [470, 1122], [602, 1072], [676, 975], [702, 868]],
  off: [[40, 1096], [160, 1122], [300, 1142], [470, 1150], [640, 1134], [770, 1108], [900, 1076]],
  heart: [[120, 1216], [220, 1136], [300, 1112], [392, 1128], [470, 1190], [550, 1122], [640, 1100], [720, 1120], [820, 1196]],
  high: [[318, 850], [380, 880], [470, 890], [560, 876], [616, 838]],
};

const path = (d, fill, width = 10) => `<path d="${d}" fill="${fill}" stroke="${INK}" stroke-width="${width}" stroke-linejoin="round"/>`;
const folds = stroke([[262, 1400], [330, 1432], [400, 1424]], 7) + stroke([[690, 1300], [640, 1352], [596, 1364]], 7) + stroke([[256, 1580], [330, 1604], [390, 1590]], 8);
const button = (x, y, colour = '#fff') => `<circle cx="${x}" cy="${y}" r="10" fill="${colour}" stroke="${INK}" stroke-width="5"/>`;

const collar = colour => path('M290 872L236 978L378 1112L474 1176L372 1036Z', colour) + path('M640 858L704 962L572 1106L474 1176L572 1030Z', colour);
const placket = stroke([[474, 1176], [479, 1500], [478, 1980]], 9) + [1270, 1410, 1550, 1690].map(y => button(499, y)).join('');

/** A jacket that stands open over what is worn beneath. */
function jacket({cloth, colour}, lapels = true) {
  const left = 'M268 840L330 1120L400 1420L392 2010H-100V840Z', right = 'M660 840L612 1120L560 1420L578 2010H1060V840Z';
  const edge = stroke([[400, 1400], [397, 1700], [392, 1990]], 12) + stroke([[560, 1400], [570, 1700], [578, 1990]], 12);
  const lapel = lapels ? path('M262 876L214 1010L268 1076L232 1120L400 1424L330 1120Z', shade(colour, -.14)) + path('M662 862L716 1000L660 1062L700 1104L560 1424L612 1120Z', shade(colour, -.14)) :
    stroke([[250, 880], [330, 1120], [400, 1424]], 12) + stroke([[676, 868], [612, 1120], [560, 1424]], 12);
  return `<path d="${left}${right}" fill="${cloth}"/>${edge}${lapel}`;
}

const straps = (cloth, width, xs) => xs.map(([top, bottom]) => `<path d="M${top - width / 2} 870H${top + width / 2}L${bottom + width / 2} 1180H${bottom - width / 2}Z" fill="${cloth}" stroke="${INK}" stroke-width="8"/>`).join('');
const waist = colour => `<path d="${outline([...curve([[150, 1490], [465, 1530], [790, 1482]]), ...curve([[790, 1544], [465, 1592], [150, 1552]])])}" fill="${shade(colour, -.3)}"/>` +
  [[320, 1630, 290, 1920], [470, 1650, 470, 1960], [610, 1630, 650, 1920]].map(([a, b, c, d]) => stroke([[a, b], [(a + c) / 2 + 4, (b + d) / 2], [c, d]], 8)).join('');
const bodice = stroke([[252, 1352], [332, 1392], [424, 1362]], 7) + stroke([[520, 1362], [610, 1384], [694, 1334]], 7);
const tie = colour => path('M446 1016L502 1014L494 1062L528 1330L480 1396L432 1332L456 1062Z', colour, 9) + stroke([[452, 1062], [474, 1070], [497, 1062]], 7);

const stripes = colour => [1080, 1180, 1280, 1380, 1480, 1580, 1680, 1780, 1880].map(y => `<path d="M0 ${y}Q470 ${y + 56} 940 ${y - 8}V${y + 34}Q470 ${y + 98} 0 ${y + 42}Z" fill="${colour}"/>`).join('');
const zip = stroke([[474, 1020], [480, 1500], [478, 1990]], 8) + `<path d="M476 1100h22v40h-22z" fill="#f2d27a" stroke="${INK}" stroke-width="5"/>`;

// neck; sleeve: covered part of the arm; loose: how far cloth stands off; under: the second colour is worn beneath the first,
// sleevesUnder: and has the sleeves; inside: what lies on the body; above: what stands over neck and shoulders
export const OUTFITS = {
  tee: {neck: 'crew', sleeve: .32, loose: 12, inside: () => folds},
  vneck: {neck: 'vee', sleeve: .32, loose: 10, inside: () => folds},
  tank: {neck: 'scoop', inside: () => folds, armholes: true},
  blouse: {neck: 'collar', sleeve: .94, loose: 14, inside: ({colour}) => folds + placket, above: ({colour}) => path('M292 872C280 960 360 1090 474 1176C400 1080 366 980 372 930Z', shade(colour, .2), 9) + path('M640 858C650 960 580 1080 474 1176C556 1070 580 990 570 926Z', shade(colour, .2), 9)},
  offshoulder: {neck: 'off', sleeve: .32, sleeveFrom: .1, loose: 14, inside: ({colour}) => {
    const low = NECKS.off.map(([x, y]) => [x, y + 112]);
    return `<path d="${outline([...curve(NECKS.off), ...curve(low).reverse()])}" fill="${shade(colour, .16)}"/>` + stroke(low, 11) + [250, 360, 470, 580, 690].map(x => stroke([[x, 1160], [x + 7, 1194], [x + 3, 1236]], 6)).join('') + folds;
  }},
  dress: {neck: 'heart', inside: ({colour}) => bodice + waist(colour), straps: 18},
  gown: {neck: 'heart', necklace: true, inside: ({colour}) => bodice + waist(colour)},
  sweater: {neck: 'crew', sleeve: .95, loose: 17, inside: ({colour}) => {
    const rib = NECKS.crew.map(([x, y]) => [x + (x < 470 ? -22 : 22), y + 36]);
    return `<path d="${outline([...curve(NECKS.crew), ...curve(rib).reverse()])}" fill="${shade(colour, -.14)}"/>` + stroke(rib, 9) + folds;
  }},
  turtle: {neck: 'high', sleeve: .95, loose: 12, inside: () => folds, above: ({colour}) =>
    path('M334 792C330 850 322 880 300 906C390 962 570 956 640 886C618 872 608 836 604 786C560 850 400 860 334 792Z', shade(colour, -.1)) + [390, 440, 490, 540].map(x => stroke([[x, 856], [x + 2, 890], [x, 924]], 5)).join('')},
  shirt: {neck: 'collar', sleeve: .94, loose: 12, inside: () => folds + placket, above: ({colour}) => collar(shade(colour, .22))},
  shirtRolled: {neck: 'collar', sleeve: .58, loose: 15, inside: () => folds + placket, above: ({colour}) => collar(shade(colour, .22))},
  blazer: {neck: 'crew', sleeve: .95, loose: 16, under: true, inside: jacket},
  hoodie: {neck: 'crew', sleeve: .95, loose: 22, inside: () => folds + stroke([[276, 1620], [330, 1540], [600, 1536], [664, 1610]], 11), above: ({colour}) =>
    path('M286 872C176 890 166 1010 290 1074C380 1122 430 1132 470 1132C530 1132 610 1100 676 1048C766 978 736 872 644 852C650 958 560 1012 470 1017C380 1012 300 960 286 872Z', shade(colour, -.12)) +
    '<path d="M420 1122C414 1190 424 1250 418 1320M530 1114C538 1180 526 1240 532 1300" stroke="#fff" stroke-width="11" stroke-linecap="round" fill="none"/>'},
  leather: {neck: 'crew', sleeve: .95, loose: 16, under: true, inside: look => jacket(look) + [1480, 1560].map(y => stroke([[596, y], [650, y - 6], [700, y - 18]], 7)).join('')},
  stripes: {neck: 'crew', sleeve: .95, loose: 12, under: true, sleevesUnder: true, pattern: true, inside: ({colour}) => stripes(colour)},
  raincoat: {neck: 'crew', sleeve: .95, loose: 24, inside: () => folds + zip + stroke([[270, 1600], [330, 1592], [400, 1600]], 9) + stroke([[560, 1600], [620, 1590], [690, 1592]], 9), above: ({colour}) =>
    path('M270 866C150 900 168 1030 300 1080L474 1150L660 1056C780 990 744 866 660 848C640 960 560 1010 470 1015C380 1012 290 960 270 866Z', shade(colour, .14))},
  uniform: {neck: 'collar', sleeve: .34, loose: 14, inside: () => folds + placket + tie('#27375e') + path('M250 1240H390V1390L320 1420L250 1390Z', 'none', 8), above: ({colour}) => collar(shade(colour, .3)), shoulders: () => [[176, 962, -24], [744, 946, 24]].map(([x, y, a]) => `<g transform="translate(${x} ${y}) rotate(${a})"><rect x="-56" y="-16" width="112" height="40" rx="8" fill="#27375e" stroke="${INK}" stroke-width="8"/><path d="M-32 -12V20M-12 -12V20M8 -12V20" stroke="#f4c44a" stroke-width="9"/></g>`).join('')},
  dungarees: {neck: 'crew', sleeve: .32, loose: 12, under: true, sleevesUnder: true, inside: ({cloth, colour}) => `<path d="M270 1220H690L720 1500H1000V2010H-60V1500H236Z" fill="${cloth}" stroke="${INK}" stroke-width="12" stroke-linejoin="round"/>` +
    straps(cloth, 58, [[250, 304], [694, 652]]).replaceAll('1180', '1250') + button(304, 1262, '#f4c44a') + button(652, 1262, '#f4c44a') + path('M380 1330H580V1480L480 1516L380 1480Z', shade(colour, -.12), 9)},
  hivis: {neck: 'vee', sleeve: .32, loose: 12, under: true, sleevesUnder: true, inside: ({cloth}) => jacket({cloth, colour: '#ffb02e'}, false) + `<path d="M0 1490Q470 1540 394 1540V1610Q300 1610 0 1570ZM566 1540Q760 1520 940 1480V1560Q760 1596 568 1610Z" fill="#f3f6ea" stroke="${INK}" stroke-width="6"/><path d="M236 900L300 1500H236L176 940ZM706 900L650 1500H712L768 930Z" fill="#f3f6ea" stroke="${INK}" stroke-width="6"/>`},
  sari: {neck: 'scoop', sleeve: .24, loose: 8, under: true, sleevesUnder: true, necklace: true, inside: ({cloth, colour}) => `<path d="M626 860L880 820V2010H60V1720Q440 1500 626 860Z" fill="${cloth}" stroke="${INK}" stroke-width="12"/><path d="M626 860Q440 1500 60 1720V1660Q400 1440 580 900Z" fill="#f3c04b" stroke="${INK}" stroke-width="7"/>` +
    [[664, 910, 500, 1400, 220, 1760], [716, 930, 590, 1480, 340, 1860], [770, 1000, 690, 1540, 480, 1930]].map(([a, b, c, d, e, f]) => stroke([[a, b], [c, d], [e, f]], 8)).join('')},
  waistcoat: {neck: 'collar', sleeve: .94, loose: 12, under: true, sleevesUnder: true, inside: ({cloth, colour}) => `<path d="M236 840L340 1120L474 1420V2010H-60V1180L190 1180L200 1000ZM700 840L604 1120L474 1420V2010H1000V1150L752 1150L744 1000Z" fill="${cloth}" stroke="${INK}" stroke-width="11" stroke-linejoin="round"/>` + [1480, 1590, 1700].map(y => button(452, y, '#f4c44a')).join(''), above: ({colour2}) => collar(colour2)},
  suit: {neck: 'closed', sleeve: .95, loose: 16, under: true, inside: look => (look.tied ? tie('#b3264f') : '') + jacket(look) + path('M610 1300L690 1280L696 1300L616 1322Z', '#fff', 6), above: ({colour2}) => path('M300 868L352 1010L452 1040L372 936Z', colour2, 8) + path('M640 856L600 1002L500 1036L576 930Z', colour2, 8)},
  apron: {neck: 'collar', sleeve: .58, loose: 14, under: true, sleevesUnder: true, inside: ({cloth, colour}) => `<path d="M300 1190H650L676 1480Q860 1500 1000 1480V2010H-60V1500Q180 1510 262 1480Z" fill="${cloth}" stroke="${INK}" stroke-width="12" stroke-linejoin="round"/>` + straps(cloth, 34, [[300, 330], [650, 622]]).replaceAll('1180', '1200') + path('M360 1560H600V1760H360Z', shade(colour, -.12), 9), above: ({colour2}) => collar(shade(colour2, .15))},
  polo: {neck: 'closed', sleeve: .32, loose: 12, inside: () => folds + stroke([[470, 1016], [474, 1120], [472, 1230]], 9) + button(496, 1080) + button(496, 1160), above: ({colour}) => path('M292 868L250 966L392 1070L470 1012L352 952Z', shade(colour, .2)) + path('M640 856L692 952L560 1064L470 1012L588 944Z', shade(colour, .2))},
  coat: {neck: 'crew', sleeve: .95, loose: 24, under: true, inside: look => jacket(look) + button(430, 1560, '#5a3a2c') + button(430, 1720, '#5a3a2c'), above: ({colour2}) =>
    path('M316 800C270 880 250 900 256 950C330 1040 600 1040 690 930C680 880 640 870 612 790C560 870 400 870 316 800Z', colour2) + path('M520 990L640 960L664 1330L560 1350Z', colour2) + stroke([[330, 900], [470, 960], [620, 890]], 8)},
  cardigan: {neck: 'scoop', sleeve: .95, loose: 19, under: true, inside: look => jacket(look, false) + [1480, 1600, 1720].map(y => button(424, y)).join('')},
  towel: {neck: 'crew', sleeve: .32, loose: 12, inside: () => folds, above: ({colour2}) => path('M272 872C190 910 200 960 214 1040L236 1420L370 1410L352 1060C380 1030 560 1030 592 1050L596 1390L724 1380L728 1020C740 940 730 900 656 858C620 960 330 960 272 872Z', colour2 === '#ffffff' ? '#f6f3ee' : colour2) + stroke([[240, 1360], [300, 1366], [364, 1356]], 7) + stroke([[600, 1336], [660, 1336], [722, 1326]], 7)},
};

/** The clothes over a torso: what lies on the body, and what stands above neck and shoulders. */
export function dress(outfit, look) {
  const {cloth, colour2} = look, line = curve(NECKS[outfit.neck]);
  const below = outline([...line, [1300, line.at(-1)[1]], [1300, 2040], [-300, 2040], [-300, line[0][1]]]);
  const holes = [[[702, 868], [690, 1010], [752, 1170]], [[226, 880], [232, 1030], [184, 1180]]];
  const cut = !outfit.armholes ? '' : holes.map(hole => `<path d="${outline([...curve(hole), [hole[0][0] < 470 ? -200 : 1200, 1180], [hole[0][0] < 470 ? -200 : 1200, 868]])}" fill="@skin"/>` + stroke(hole, 11)).join('');
  return {
    inside: `<path d="${below}" fill="${outfit.under ? colour2 : cloth}"/>${stroke(NECKS[outfit.neck], 12)}${outfit.straps ? straps(cloth, outfit.straps, [[262, 246], [668, 694]]) : ''}${outfit.inside?.(look) ?? ''}${cut}`,
    above: outfit.above?.(look) ?? '',
    shoulders: outfit.shoulders?.(look) ?? '',
  };
}

// Things worn on head and neck, drawn over hair and clothes.
import {INK, stroke} from './ink.mjs';
import {emoji} from './things.mjs';

const path = (d, fill, width = 12) => `<path d="${d}" fill="${fill}" stroke="${INK}" stroke-width="${width}" stroke-linejoin="round" stroke-linecap="round"/>`;
/**
 * Strokes one curve twice, first in ink and 20 wider, so that an outline of 10 shows on both sides
 * of the colour.
 */
const band = (d, colour, width) => `<path d="${d}" fill="none" stroke="${INK}" stroke-width="${width + 20}" stroke-linecap="round"/><path d="${d}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round"/>`;
/**
 * Shared by headphones and headset. It starts at 246, 560, under the near ear cup, and ends at
 * 730, 480, by the far one, so moving it means moving both cups.
 */
const overHead = 'M246 560C196 250 360 188 486 186C620 186 742 270 730 480';
/**
 * The far cup is seen nearly edge on, so its width is .55 of its height. It is returned through
 * behind, apart from the rest, because the head has to be painted over it.
 */
const farSide = (colour, cup) => `<ellipse cx="724" cy="536" rx="${cup * .55}" ry="${cup}" fill="${colour}" stroke="${INK}" stroke-width="12"/>`;
/**
 * Must follow the band in the string, as the cup hides the band's lower end.
 */
const earCup = (colour, rx, ry) => `<ellipse cx="246" cy="592" rx="${rx}" ry="${ry}" fill="${colour}" stroke="${INK}" stroke-width="12"/><ellipse cx="238" cy="592" rx="${rx * .5}" ry="${ry * .6}" fill="#fff" opacity=".28"/>`;
const sparkle = 'M330 250C370 216 430 200 490 200';

// A hat hides the hair above `brim`. Colours: the person's second one, or the thing's own.
export const WORN = {
  headphones: {draw: () => band(overHead, '#e2476b', 20) + earCup('#e2476b', 62, 84), behind: () => farSide('#e2476b', 76)},
  headset: {draw: () => band(overHead, '#3d4257', 10) + earCup('#3d4257', 44, 58) + band('M256 650C290 730 360 756 430 742', '#3d4257', 5) + `<ellipse cx="440" cy="738" rx="24" ry="15" fill="#3d4257" stroke="${INK}" stroke-width="9"/>`, behind: () => farSide('#3d4257', 56)},
  cap: {brim: 330, draw: () => path('M222 330C190 190 330 130 486 132C660 134 770 200 734 322C620 276 360 276 222 330Z', '#f6f3ec') + path('M226 322C370 262 610 262 732 314L728 372C600 330 360 334 232 380Z', '#26365f') +
    path('M420 352C540 330 690 344 760 398C690 388 540 384 444 402C420 396 408 370 420 352Z', '#1b2442') + emoji('anchor', 500, 226, 84, 0, 3)},
  hardhat: {brim: 322, draw: () => path('M232 340C222 200 340 128 486 128C640 128 742 210 730 330Z', '#ffc233') + path('M420 140C440 116 530 116 552 140L566 318H410Z', '#ffd566', 9) +
    path('M196 352C330 296 640 288 782 334C790 356 780 372 760 374C620 336 360 344 222 390C196 392 186 368 196 352Z', '#f5ab1f') + `<path d="${sparkle}" stroke="#fff" stroke-width="16" stroke-linecap="round" fill="none" opacity=".7"/>`},
  beanie: {brim: 320, draw: () => path('M226 320C216 170 350 112 486 112C630 112 744 190 730 312Z', '#3f7f8c') + [330, 410, 490, 570, 650].map(x => stroke([[x + (x - 486) * .1, 300], [x, 210], [486 + (x - 486) * .6, 130]], 6)).join('') + path('M216 300C370 250 610 248 738 296C746 330 744 360 734 382C600 336 360 340 226 394C214 366 210 330 216 300Z', '#56a0ac')},
  flower: {draw: () => emoji('hibiscus', 262, 452, 190, -12)},
  scarf: {draw: () => path('M316 800C270 880 250 900 256 950C330 1040 600 1040 690 930C680 880 640 870 612 790C560 870 400 870 316 800Z', '#d9434f') + path('M520 990L640 960L664 1330L560 1350Z', '#d9434f') + stroke([[330, 900], [470, 960], [620, 890]], 8), under: true},
  bowtie: {draw: () => path('M474 984L386 940V1034ZM474 984L562 936V1030Z', '#c2365b', 9) + path('M452 958H496V1010H452Z', '#a32348', 9), under: true},
  chain: {draw: () => '<path d="M342 872C350 1020 430 1096 470 1100C520 1096 590 1010 600 872" fill="none" stroke="#e0ab3a" stroke-width="8" stroke-dasharray="11 5"/>', under: true},
  pencil: {draw: () => `<g transform="translate(250 528) rotate(-24) scale(.85)">${path('M-130 -14H70L112 0L70 14H-130Z', '#ffc233', 9)}${path('M70 -14L112 0L70 14Z', '#f3dcc0', 7)}${path('M-150 -14H-120V14H-150Z', '#ef7d9b', 7)}</g>`},
  goggles: {draw: () => band('M236 430C300 330 640 318 722 400', '#2a5f9c', 14) + path('M360 330C420 300 490 310 498 352C494 402 380 412 352 376C346 356 348 340 360 330Z', '#7fd4ee', 11) + path('M546 312C610 304 660 316 668 352C660 392 560 396 540 358C536 336 538 322 546 312Z', '#7fd4ee', 11)},
};

/**
 * Turns a comma-separated list into the parts that the figure needs at different depths. Nothing
 * to wear gives brim 0 and no markup. Spaces aren't trimmed, so "cap, scarf" throws for the second
 * word, as does any name that WORN lacks.
 */
export function worn(words) {
  const things = (words ?? '').split(',').filter(Boolean).map(word => WORN[word] ?? (() => { throw Error(`unknown thing to wear "${word}"`); })());
  // The double negation makes a missing under count as false, so such things go on the head and
  // only those marked under go on the neck. Things in one layer are painted in the order of the
  // list.
  const draw = under => things.filter(thing => !!thing.under === under).map(thing => thing.draw()).join('');
  // With several hats the largest brim counts: cap and beanie give 330. The 0 keeps Math.max from
  // returning -Infinity for an empty list.
  return {brim: Math.max(0, ...things.map(thing => thing.brim ?? 0)), behindHead: things.map(thing => thing.behind?.() ?? '').join(''), onHead: draw(false), onNeck: draw(true)};
}

// Things worn on the head, in its units. `shift` is how far the middle of the forehead has moved as the head turned.
import {dot, fill, inkOf, loop, moved, pen, placed, range, ribbon, ring, shape, spline, wire} from './pen.mjs';

/**
 * The colour lies on a wider line of its own ink, which leaves a border of 2.5 on either side
 * whatever the width: 9 is drawn over 14. The ink has to come first, or it would cover the colour.
 * On a thin band the border outweighs the core, as with a boom of width 2 over 7. It suits open
 * lines such as straps and cords, while closed outlines go through `piece`. Where two bands cross,
 * the later one's border cuts through the earlier, so the order of calls decides which is in
 * front. Nothing is shifted here; callers work the shift into their points.
 */
const band = (list, colour, width) => wire(spline(list), inkOf(colour), width + 5) + wire(spline(list), colour, width);
/**
 * An opaque closed part of a hat. Parts are stacked from crown to band to peak, each hiding the
 * lower edge of the one before: the cap's crown ends at y -80, behind a band that reaches from -88
 * to -58 at the sides. Swapping the calls would bare those edges. The list is drawn as it comes,
 * so front views pass it through `turned` first. With a shift of 10 that moves a point at x 0 by 8
 * to the right, and one at x 100 or beyond by 2 to the left, which is why badges in the middle are
 * placed at shift * .8.
 */
const piece = (list, colour) => shape(loop(list), colour, 2.8);
/** The middle of a hat follows the face; its edges stay. */
const turned = (list, shift) => moved(list, ([x, y]) => [x + shift * Math.max(0, 1 - (x / 100) ** 2) - shift * .2, y]);
/**
 * An oval with a pale gloss of half its width and .6 of its height, set 2 to the left and 3 up. It
 * serves as the shell of an earphone and as either end of the telephone receiver. The gloss is not
 * clipped, so the oval must be large enough to hold it: at rx 19 and ry 27 it reaches 11.5 to the
 * left and 19.2 up, well inside, but below an rx of 4 or an ry of 7.5 it would stick out. Draw a
 * cup after the band that leads to it, since it is the cup that hides the band's end.
 */
const cup = (at, colour, rx, ry) => shape(ring(at, rx, ry), colour, 2.8) + dot([at[0] - 2, at[1] - 3], rx * .5, '#fff', .25, ry * .6);
/**
 * Gives back a draw function, so that headphones and headset share one drawing; without `boom`
 * there is no microphone. From the side one cup shows and the shift is ignored. From the front the
 * top of the arc stays while the cups change width against each other: at size 36 and shift 13 the
 * left one gets 36 * .62 = 22.3 and the right one 36 * .433 = 15.6, as if the head had turned.
 * Both widths stay positive just for shifts between about -67 and 78. The microphone moves by the
 * whole shift, to keep up with the mouth, and the cups come last, over the ends of arc and boom.
 */
const earphones = (colour, width, size, boom) => ({shift, side}) => side ?
  band('-18 0, -20 -70, -14 -134', colour, width * 1.3) + (boom ? band('-14 24, 20 70, 62 84', colour, 2) + dot([66, 84], 8, '#2b2f42') : '') + cup([-18, 12], colour, size * .9, size) :
  band([[-92 + shift * .3, 0], [-94, -70], [-52, -128], [0, -140], [52, -128], [94, -70], [90 - shift * .2, 0]], colour, width) + (boom ? band([[-82, 24], [-62 + shift * .5, 74], [-36 + shift, 90]], colour, 2) + dot([-34 + shift, 90], 8, '#2b2f42', 1, 6) : '') +
  cup([-86 + shift * .25, 8], colour, size * (.52 + shift / 130), size) + cup([88 - shift * .05, 8], colour, size * (.52 - shift / 150), size);

// A hat hides the hair above `brim`.
export const ON_THE_HEAD = {
  headphones: {draw: earphones('#e2476b', 9, 36)},
  headset: {draw: earphones('#4a5068', 4, 24, true)},
  receiver: {draw: ({shift}) => band([[-84 + shift * .25, 16], [-92 + shift * .3, 60], [-46 + shift, 112]], '#c9372f', 20) + cup([-82 + shift * .25, 6], '#d9483d', 19, 27) + cup([-42 + shift, 114], '#d9483d', 22, 17)},
  cap: {brim: -72, draw: ({shift, side}) => side ? piece('-98 -72!, -112 -118, -20 -144, 88 -138, 72 -84!', '#f6f3ec') + piece('-100 -80!, 72 -92!, 76 -62!, -100 -50!', '#26365f') + piece('40 -64!, 76 -70!, 124 -44!, 76 -48', '#1b2442') :
    piece(turned('-86 -80!, -106 -116, 0 -152, 106 -116, 86 -80!', shift), '#f6f3ec') + piece(turned('-88 -88!, 0 -100, 88 -88!, 88 -58!, 0 -70, -88 -58!', shift), '#26365f') + piece(turned('-76 -60!, 0 -74, 76 -60!, 50 -46, 0 -42, -50 -46', shift * 1.3), '#1b2442') +
    placed([shift * .8, -118], wire(spline('-12 4, 0 13, 12 4'), '#d9a436', 3.5) + wire([[0, -12], [0, 12]], '#d9a436', 3.5) + wire([[-7, -5], [7, -5]], '#d9a436', 3))},
  hardhat: {brim: -68, draw: ({shift, side}) => side ? piece('-104 -56!, -88 -120, -10 -152, 62 -124, 82 -64!', '#ffc233') + piece('-112 -62!, 80 -72, 122 -56!, 120 -46!, 70 -54, -112 -46!', '#f5ab1f') + pen(spline('-60 -112, -14 -134, 36 -122'), 8, '#fff', .6) :
    piece(turned('-92 -60!, -76 -120, 0 -152, 76 -120, 92 -60!', shift), '#ffc233') + piece(turned('-16 -154!, 16 -154!, 20 -76!, -20 -76!', shift), '#ffd566') + piece(turned('-102 -60!, 0 -80, 102 -60!, 102 -46!, 0 -56, -102 -46!', shift), '#f5ab1f') + pen(spline(turned('-70 -90, -58 -118, -32 -134', shift)), 8, '#fff', .6)},
  beanie: {brim: -66, draw: ({shift, side}) => side ? piece('-106 -36!, -104 -110, -30 -152, 46 -130, 74 -80!', '#3f7f8c') + piece('-108 -54!, -10 -84, 72 -98!, 80 -62!, -6 -48, -104 -18!', '#56a0ac') :
    piece(turned('-88 -70!, -70 -128, 0 -156, 70 -128, 88 -70!', shift), '#3f7f8c') + piece(turned('-92 -78!, 0 -100, 92 -78!, 92 -40!, 0 -62, -92 -40!', shift), '#56a0ac') + range(9, i => pen(spline(turned([[i * 19 - 76, -94 + (i - 4) ** 2], [i * 19 - 76, -66 + (i - 4) ** 2]], shift)), 2.4, '#2f6670')).join('')},
  flower: {draw: ({ear}) => placed([ear[0] - 10, -34], range(5, i => placed([0, 0], shape(loop('0 0!, -13 -16, -6 -30, 10 -28, 12 -14'), '#fff4f0', 1.8) + pen(spline('0 0, 0 -8, 1 -17'), 7, '#ff9db4'), i * 72)).join('') + dot([0, 0], 5, '#ffc23d'))},
  paperhat: {draw: ({shift}) => piece(turned('-112 -78!, 0 -214!, 112 -78!, 0 -92', shift), '#f3efe2') + piece(turned('-118 -64!, 0 -118!, 118 -64!, 0 -78', shift), '#dfe9d6') +
    [['-70 -112, -30 -126, 10 -112, 60 -120', '#d9606f'], ['-34 -156, 0 -136, 36 -152', '#5f9fc4'], ['-84 -72, -30 -92, 26 -90, 84 -74', '#c98f56']].map(([road, colour]) => wire(spline(turned(road, shift)), colour, 4)).join('')},
  pineapple: {draw: ({shift}) => [-58, 58, -36, 36, -14, 16, 0].map(turn => placed([shift * .8 + turn * .5, -124], shape(loop('-13 0!, -17 -40, 0 -88!, 17 -40, 13 0!'), Math.abs(turn) % 4 ? '#4f9a5c' : '#66b06a', 2.4), turn)).join('') + piece(turned('-46 -132!, 0 -142, 46 -132!, 42 -112, 0 -120, -42 -112', shift), '#e8a83c')},
  // A hard hat that has slipped down over the eyes
  blindhat: {brim: -68, draw: parts => `<g transform="translate(0 88) scale(1.06 1.5)">${ON_THE_HEAD.hardhat.draw(parts)}</g>`},
  // Paper hearts in the hair, in the eyebrows and on the shoulders
  confetti: {draw: ({shift}) => [[-62, -96], [-30, -128], [6, -108], [40, -132], [66, -92], [-44, -36], [44, -40], [-166, 196], [-136, 172], [-104, 160], [96, 168], [126, 182], [154, 206], [-150, 222], [132, 222]].map(([x, y], i) =>
    placed([x + (y < 0 ? shift * .7 : 0), y], shape(loop('0 12!, -12 1, -12 -8, -5 -11, 0 -5!, 5 -11, 12 -8, 12 1'), ['#ff7f9f', '#ffd34d', '#fff6ee', '#d42a48', '#a78bff'][i % 5], 1.6), i * 67 % 90 - 45, y < -30 && y > -50 ? .7 : 1)).join('')},
  // Somebody else's, and too big
  oldcap: {brim: -62, draw: ({shift, side}) => side ? piece('-112 -60!, -128 -112, -20 -150, 98 -140, 86 -74!', '#33405e') + piece('-114 -70!, 84 -84!, 88 -52!, -112 -40!', '#1d2740') + piece('50 -56!, 90 -60!, 138 -30!, 90 -36', '#12182a') :
    piece(turned('-98 -68!, -124 -112, 0 -158, 124 -112, 98 -68!', shift), '#33405e') + piece(turned('-100 -78!, 0 -92, 100 -78!, 100 -46!, 0 -60, -100 -46!', shift), '#1d2740') + piece(turned('-88 -50!, 0 -66, 88 -50!, 60 -30, 0 -24, -60 -30', shift * 1.3), '#12182a') + wire(spline(turned('-82 -56, 0 -72, 82 -56', shift)), '#c99a4e', 5) + dot([shift * .8, -104], 12, '#c99a4e')},
  bucket: {brim: -56, draw: ({shift}) => wire(spline(turned('-94 -56, -104 40, 0 122, 104 40, 94 -56', shift)), '#3a1231', 7) + wire(spline(turned('-94 -56, -104 40, 0 122, 104 40, 94 -56', shift)), '#c9ccd8', 3.5) + piece(turned('-72 -168!, 72 -168!, 100 -50!, 0 -38, -100 -50!', shift), '#9fb0c4') + piece(turned('-104 -58!, 0 -46, 104 -58!, 104 -42!, 0 -30, -104 -42!', shift), '#c3cfdc') + pen(spline(turned('-60 -152, -70 -108, -78 -70', shift)), 12, '#fff', .55)},
  ice: {draw: ({shift}) => placed([-38 + shift * .5, 41], piece('-22 -20!, 20 -24!, 25 16!, -18 22!', '#c9ecf8') + fill(loop('-15 -13!, 4 -16!, 2 0!, -13 4!'), '#fff', .8), -8)},
  // Out of the water
  drops: {draw: ({shift}) => [[-58, -92], [-16, -66], [40, -84], [-52, 26], [58, 10], [-30, 66], [30, 84], [6, -118], [-76, -30], [66, -44]].map(([x, y], i) => placed([x + shift * .8, y], shape(loop('0 -12!, 6 1, 0 8, -6 1'), '#c4e9fa', 1.4) + dot([1.5, 2], 1.6, '#fff'), 0, .8 + i % 3 * .25)).join('')},
  // A blue line in mirror writing, printed on the cheek
  ink: {draw: ({shift}) => range(3, i => wire(spline(range(7, k => [-64 + shift * .6 + k * 6, 34 + i * 9 + (k % 2 ? -2.6 : 2.6)])), '#2f4fa0', 2.2)).join('')},
  // A rose rolled from three leaves
  cabbage: {draw: ({ear}) => placed([ear[0] - 6, -34], shape(ring([0, 0], 36, 34), '#8cc47a', 2.4) + shape(loop('-34 -4, -20 -34, 22 -34, 34 0, 10 12, -12 10'), '#a9d890', 1.8) + shape(ring([2, 0], 18, 16), '#c6e8a8', 1.8) + pen(spline('-6 2, 2 -8, 12 0, 4 8, -2 4'), 3, '#5a9650'))},
  tears: {draw: ({shift}) => [[-50, 32], [-44, 54], [42, 36]].map(([x, y]) => placed([x + shift * .8, y], shape(loop('0 -11!, 5 1, 0 7, -5 1'), '#d8f1ff', 1.4) + dot([1, 2], 1.5, '#fff'))).join('')},
  pencil: {draw: ({ear, side}) => placed([ear[0] - (side ? 4 : 12), -14], piece('-40 -4!, 22 -4!, 22 4!, -40 4!', '#ffc233') + shape(loop('22 -4!, 36 0!, 22 4!'), '#f3dcc0', 1.6), side ? 20 : 62)},
  goggles: {draw: ({shift, side}) => side ? band('-98 -40, -10 -72, 60 -82', '#2a5f9c', 6) + shape(ring([66, -82], 10, 16), '#7fd4ee', 3) :
    shape(ribbon(spline([[-77 - shift * .5, -56], [shift, -84], [77, -56]]), () => 8), '#2a5f9c', 2.8) + [-28, 28].map(x => shape(turned(ring([x, -82], 24, 15), shift), '#7fd4ee', 3.4) + dot([x + shift * .7 - 6, -87], 8, '#fff', .6, 3)).join('')},
};

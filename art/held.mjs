// Hand-held props, at real size and with the people's outline. Millimetres; the origin is the grip point.
import {shade} from './ink.mjs';
import {CLOTH_SHADOW, dot, fill, haze, inkOf, loop, mirrored, pen, placed, points, range, ring, shape, spline, wire, within} from './people/pen.mjs';
import {emoji} from './things.mjs';

/**
 * Several unlike props share these colours. BRASS, for instance, is also the foil on the
 * chocolate, the print on the books and the buttons on the coats, so changing one value recolours
 * them all. LEAF is also the default colour of `leaf`.
 */
const BRASS = '#e3b24e', STEEL = '#c3c8d6', PAPER = '#fffaf0', WOOD = '#b9794a', LEAF = '#4f9a5c';
/** A filled outline with a shadow along its lower left. */
const solid = (list, colour) => {
  // A string goes through `loop`, while an array is taken as finished points and keeps its
  // straight corners. Inside this function `line` is that list of points and hides the `line`
  // helper below. The shadow step is 17% of the width and stops at 16 mm, so a shape 60 wide gets
  // 10.2 and one over about 94 wide gets 16.
  const line = typeof list === 'string' ? loop(list) : list, width = Math.max(...line.map(p => p[0])) - Math.min(...line.map(p => p[0])), step = Math.min(16, width * .17);
  // The order makes the shadow. The shape is filled, darkened all over, then covered by a copy of
  // itself moved right and up, which leaves a dark strip at the left and below. With a step of
  // 10.2 the copy moves 10.2 right and 4.08 up, as y grows downwards. `within` keeps the copy
  // inside the shape. The outline comes last and outside it, so its full width shows, and it
  // repeats the first point to close.
  return fill(line, colour) + within([line], fill(line, CLOTH_SHADOW, .2) + fill(line.map(([x, y]) => [x + step, y - step * .4]), colour)) + wire([...line, line[0]], inkOf(colour), 2.6);
};
/**
 * Four points clockwise from the top left corner, without a closing fifth. Whoever strokes them
 * with `wire` has to add the first corner again, as `book` does.
 */
const corners = (x, y, w, h) => [[x, y], [x + w, y], [x + w, y + h], [x, y + h]];
/**
 * x and y are the top left corner, not the middle, so a centred block needs x = -w / 2. The points
 * reach `solid` as an array, which keeps the corners sharp.
 */
const block = (x, y, w, h, colour) => solid(corners(x, y, w, h), colour);
/**
 * Takes the same arguments as `block` but has neither shadow nor outline. It suits stripes, labels
 * and panels that lie on something already drawn, where a second ink line would read as a separate
 * object.
 */
const flat = (x, y, w, h, colour) => fill(corners(x, y, w, h), colour);
/**
 * `ry` comes last so that a round ball can leave it out. The highlight sits up and to the right,
 * opposite the shadow of `solid`, and follows both radii: the pineapple, 68 by 94, has it at 23.8,
 * -37.6 from its centre.
 */
const ball = (x, y, r, colour, ry = r) => solid(ring([x, y], r, ry), colour) + dot([x + r * .35, y - ry * .4], r * .2, '#fff', .4, ry * .14);
/**
 * Two strokes along the same path. The ink one is 4.4 wider and has to come first, so that 2.2 of
 * it shows on either side of the colour. A rod that crosses itself shows no ink at the crossing,
 * because all its ink lies below all its colour. Closed rods repeat their first point in the list.
 */
const rod = (list, colour, width) => wire(spline(list), inkOf(colour), width + 4.4) + wire(spline(list), colour, width);
/**
 * A single stroke without ink edges, for creases, strings and print on top of a shape. `list` may
 * be a string or an array of points, as in `rod`.
 */
const line = (list, colour, width = 2.4, opacity = 1) => wire(spline(list), colour, width, opacity);
/** A rotationally symmetric object, from its right edge. */
const lathed = half => loop([...points(half), ...mirrored(half).reverse()]);
/**
 * Takes x and y apart and puts the turn and the scale last, so that both can be left out. The
 * piece turns about its own origin, so it has to be drawn around the point it should turn on.
 * `placed` has a fifth argument for mirroring that this does not pass on. Mirrored pieces call
 * `placed` directly, as `bow` does.
 */
const at = (x, y, svg, degrees = 0, scale = 1) => placed([x, y], svg, degrees, scale);
/**
 * Stands for lines of text; y is the height of the first one. The lengths come from the row number
 * and not from chance, so a prop looks the same at every drawing. i * 7 % 4 runs 0, 3, 2, 1, which
 * makes rows of 100, 64, 76 and 88 per cent of w, and then it starts again. The last row lies at y
 * + (rows - 1) * gap.
 */
const writing = (x, y, w, rows, gap = 18) => range(rows, i => line([[x, y + i * gap], [x + w * (1 - i * 7 % 4 * .12), y + i * gap]], '#7d84a8', 3, .8)).join('');
/**
 * y is where the two wisps begin, so pass a height just above the drink. They end 92 higher: the
 * mug starts them at -64 and they reach -156. Neither their width nor their height follows the
 * size of the vessel.
 */
const steam = y => [-12, 10].map(x => pen(spline([[x, y], [x - 9, y - 26], [x + 7, y - 56], [x - 3, y - 92]]), 9, '#fff', .42)).join('');
/**
 * Drawn around its middle, 92 between its outermost points at size 1, with the tip 46 below. The
 * outline scales with it: at .36 the 2.6 line becomes about 0.9. The position here has to stay 0,
 * 0, because the flag moves its heart by replacing the text `translate(0 0)` in this result, and
 * without that text the heart would stay at the grip.
 */
const heart = (colour, size) => at(0, 0, solid('0 46!, -44 4, -46 -26, -22 -40, 0 -22!, 22 -40, 46 -26, 44 4', colour), 0, size);
/**
 * x and y are the foot of the leaf, and it turns about that point; positive degrees lean it to the
 * right. Before scaling it is 80 long. The stroke widths are divided by `size` to cancel the
 * scaling that follows: at size .5 the edge is drawn 4.4 wide and comes out at 2.2. So `size` must
 * not be 0.
 */
const leaf = (x, y, degrees, size = 1, colour = LEAF) => at(x, y, shape(loop('0 0!, -17 -34, 0 -80!, 17 -34'), colour, 2.2 / size) + line('0 -4, 0 -62', shade(colour, -.3), 1.6 / size), degrees, size);
/**
 * One half is drawn for the right and mirrored for the left through the last argument of `placed`,
 * so the shadow is mirrored with it. In each half the tail comes first, so that the loop lies over
 * it. The knot comes last and covers the place where the four pieces meet at the origin.
 */
export const bow = colour => [-1, 1].map(side => placed([0, 0], solid('0 0!, 14 40, 30 66!, 36 44!, 50 46!, 26 18', shade(colour, -.1)) + solid('0 0!, 26 -30, 54 -26, 50 8, 24 10', colour), 0, 1, side)).join('') + ball(0, 0, 9, colour);

/**
 * Each entry takes a colour and returns a flower around the origin, which is the point that sits
 * on the end of the stalk. `stem` wants the finished drawing, while `bunch` wants functions
 * without arguments that it can call once for each place.
 */
const BLOOMS = {
  // The wavy edge takes its points in turn from two rings of 14, the even ones from the 34 by 32
  // ring and the odd ones from the 30 by 28 ring. The count has to be the same in all three
  // places, and even, or two points of the same ring would meet where the outline closes.
  rose: colour => solid(loop(range(14, i => ring([0, 0], i % 2 ? 30 : 34, i % 2 ? 28 : 32, 14)[i])), colour) + ['-24 -6, -10 18, 16 16, 26 -4', '-16 -16, -12 4, 8 6, 16 -12, 0 -20', '-4 -10, 4 -4, 6 -12'].map(petal => pen(spline(petal), 3, shade(colour, -.45))).join(''),
  // Three petals from back to front. The right and left ones mirror each other and each reaches 10
  // past the middle, so they overlap and the left one, drawn last, lies on top. They reach 30
  // below the origin and so hide the end of the stalk.
  tulip: colour => solid('-20 -34!, 0 -42, 20 -34!, 0 20', shade(colour, -.15)) + solid('24 -38!, 28 4, 0 30, -10 0', colour) + solid('-24 -38!, -28 4, 0 30, 10 0', colour),
  // 13 petals at 27.7 degrees make 360.1, a full turn, so the count and the angle have to change
  // together. The petals begin 8 from the centre and the eye, with its radius of 14, is drawn last
  // to cover their feet.
  daisy: (colour, eye = '#f2b53f') => range(13, i => at(0, 0, shape(loop('0 -8!, -8 -26, 0 -42!, 8 -26'), colour, 1.5), i * 27.7)).join('') + ball(0, 0, 14, eye),
};
/**
 * The stalk runs from 110 below the grip, which is the `base` of the rose and the sunflower, up to
 * `height` above it. The leaves stay at 70 and 110 whatever the height, so it has to be more than
 * 110 for both to sit on the stalk. The bloom comes last and covers the end.
 */
const stem = (bloom, height = 230) => rod([[4, 110], [0, 0], [2, -height]], LEAF, 5) + leaf(0, -70, 42, .9) + leaf(0, -110, -40, .75) + at(2, -height, bloom);
/**
 * The twelve places for blooms in a bunch, measured from the grip and listed from the back rows to
 * the front ones. The order matters twice: later blooms overlap earlier ones, and the index
 * decides which flower goes where.
 */
const SPRAY = [[-62, -262], [8, -290], [70, -256], [-104, -204], [-34, -222], [36, -220], [104, -196], [-62, -166], [4, -164], [64, -162], [-26, -116], [36, -114]];
/**
 * Returns a whole entry for THINGS. The layers go from back to front: stalks, the back of the
 * paper, leaves, blooms, the front of the paper. Wrapped, just three stalk ends show below the
 * hand, at -22.4, 0 and 22.4. Unwrapped, as in the vase, a stalk runs from the origin to each
 * place in SPRAY. The outer leaves sit lower, from -236.8 at a turn of 12 to -190 at 64.
 */
const bunch = (blooms, wrapped = true) => ({base: 110, thin: true, draw: () => (wrapped ? [-14, 0, 14].map(x => [x * 1.6, 116]) : SPRAY).map(end => rod([[0, 0], end], LEAF, 5)).join('') + (wrapped ? solid('-20 20!, -140 -190!, 0 -230, 140 -190!, 20 20!', '#e0c39a') : '') + [-62, -38, -12, 16, 40, 64].map(turn => leaf(turn * 1.1, -190 - (64 - Math.abs(turn)) * .9, turn, 1.15)).join('') +
  SPRAY.map(([x, y], i) => at(x, y, blooms[i % blooms.length](), x * .22, 1.08)).join('') + (wrapped ? solid('-20 24!, -118 -150!, 40 -84!, 20 24!', '#f1dab6') + solid('-20 24!, -30 -80!, 118 -146!, 20 24!', '#f7e6c8') : '')});
/**
 * These are functions and not drawings, because `bunch` calls them. Four kinds over twelve places
 * give three of each, with the daisies at indexes 1, 5 and 9. Adding or removing one moves the
 * flowers to other places.
 */
const MIXED = [() => BLOOMS.rose('#f2728f'), () => BLOOMS.daisy('#fff8f0'), () => BLOOMS.rose('#ffc2b0'), () => BLOOMS.rose('#c92a52')];
/**
 * `level` is the y of the surface, so a smaller number means a fuller glass: the water stands at
 * -36 under a rim at -70. The drink is a plain rectangle cut to the outline by `within`, so it
 * fills any form that stays within 90 of the middle and ends less than 300 below the level.
 * `extra` lies over the drink but under the outline.
 */
const glass = (half, drink, level, extra = '') => { const outline = lathed(half); return fill(outline, '#eaf6ff', .35) + within([outline], flat(-90, level, 180, 300, drink) + dot([0, level], 60, shade(drink, .3), 1, 4)) + extra + wire([...outline, outline[0]], '#5a4a66', 2.2); };
/**
 * The foot is at 56, which the plants in it use as their `base`. The rim overlaps the body by 8
 * and hides the feet of the leaves, so the pot has to be drawn after the plant. The ficus scales
 * it by 3 and places it at -170, which brings the foot to -2, about floor level.
 */
const pot = colour => solid(lathed('52 -40!, 40 56!'), colour) + block(-58, -56, 116, 24, shade(colour, .1));
/**
 * y is the level of the soil, and the stalk rises 60 from there. The larger pair of leaves sits
 * halfway up, the smaller one near the top. For the basil y is -56, just under the cup's rim at
 * -62, and the cup is drawn afterwards to hide the foot.
 */
const seedling = y => rod([[0, y], [2, y - 60]], LEAF, 3) + leaf(2, y - 30, -62, .55, '#6fb86a') + leaf(2, y - 34, 60, .6, '#6fb86a') + leaf(2, y - 58, -24, .5, '#86cc78') + leaf(2, y - 58, 30, .45, '#86cc78');
/**
 * A finished drawing and not a function: it is made once, when the module loads, and several props
 * reuse it. It therefore has to stay below the helpers and colours it needs. The sleeve follows
 * the taper of the cup and stands out slightly at its top edge, 39 against about 38.3 there.
 */
const paperCup = solid(lathed('42 -62!, 30 56!'), PAPER) + solid(lathed('39 -26!, 33 26!'), '#c98f56');
/**
 * y is the middle of the ellipse, not its upper edge. r changes just the width, while the depth
 * stays 14 to either side. Draw it before the food that lies on it.
 */
const plate = (y, r = 92) => solid(ring([0, y], r, 14), '#f7f3f6');
/**
 * The pages are a block drawn first and set 8 to the right, so the cover leaves a strip of 8
 * showing at the right and 2 at the bottom. Moving either block changes that strip. The frame adds
 * its first corner again to close, and everything tilts together by 6 degrees.
 */
const book = colour => at(0, -50, block(-66, -102, 150, 210, PAPER) + block(-74, -108, 150, 214, colour) + flat(-72, -106, 16, 210, shade(colour, -.25)) + wire([...corners(-36, -70, 88, 52), [-36, -70]], BRASS, 2.6) + line('-22 -44, 38 -44', BRASS, 5), 6);
/**
 * The raised panel is inset by 4 on each side, so w and h have to be more than 8. `chocolate` lays
 * these squares in pairs from the wrapper upwards, right before left, so a smaller `left` takes
 * them away from the top: with 3 there is a full row and one square on the right above it.
 */
const square = (x, y, w = 34, h = 26) => block(x, y, w, h, '#6b3a26') + flat(x + 4, y + 4, w - 8, h - 8, '#8f5338');
/** left: how many of its six squares */
const chocolate = ({left = 6, paper = '#b3264f'} = {}) => at(0, -30, range(left, i => square(i % 2 ? -38 : -1, -20 - (i >> 1) * 28, 38, 29)).join('') + solid('-44 -30!, -20 -18!, 0 -34!, 22 -20!, 44 -32!, 44 0!, -44 0!', BRASS) + block(-43, -6, 86, 96, paper) + line('-26 34, 26 34', '#fff3dc', 5, .85) + line('-18 50, 18 50', '#fff3dc', 4, .6), 10);
/**
 * The surface is an ellipse at the height and half-width of the rim, -42 and 88, so the three
 * numbers change together. Spoons and chopsticks are drawn before this, and the bowl then hides
 * their lower ends.
 */
const soup = bowl => solid(lathed('88 -42!, 72 6, 34 30!, 34 38!'), bowl) + shape(ring([0, -42], 88, 15), '#f2cf86', 2.6) + [-44, -8, 30].map(x => dot([x, -43], 11, LEAF, 1, 4)).join('') + steam(-60);
/** left: how many of its seven pieces */
const chocolateBox = (left = 7) => at(0, -90, heart('#b3264f', 2.2), -8) + block(-110, -14, 220, 40, '#b3264f') + shape(ring([0, -14], 110, 20), '#f7dfc0', 2.6) +
  range(7, i => i < left ? ball(-78 + i * 26, -22 + i % 2 * 8, 14, i % 3 ? '#6b3a26' : '#f6e3c4') : shape(ring([-78 + i * 26, -16 + i % 2 * 6], 12, 5), '#8a5a44', 2)).join('');
/**
 * The middle lies 30% of the height above the grip, so the hand holds the sheet a fifth of the way
 * up from its lower edge. A page 250 high reaches from -200 to 50, before the tilt, and 50 is its
 * `base`; another height needs another `base`. `more` is drawn from the middle of the sheet and
 * tilts with it.
 */
const sheet = (w, h, more) => at(0, -h * .3, shape(corners(-w / 2, -h / 2, w, h), PAPER, 2.4) + more, 5);
/**
 * Drawn standing on its ring, with the teeth at the top right. The ring is centred 16 below the
 * origin and drawn last, over the end of the shaft, and repeats its first point to close. In
 * `keys` each one is turned by 180 - turn, so that the teeth point down.
 */
const key = colour => rod([[0, 0], [0, -104]], colour, 7) + block(3, -104, 22, 10, colour) + block(3, -86, 16, 9, colour) + rod([...ring([0, 16], 19, 17, 8), [19, 16]], colour, 7);
/**
 * Built lying along the x axis, body left and head right, then tilted by 20 degrees so that the
 * neck rises. The neck starts at 90 and comes before the body, which covers its end. The strings
 * come last, over everything, and draw together from 19.6 off the axis at the bridge to 14 at the
 * head. `electric-guitar` uses this function itself as its `draw`; `claimed-guitar` calls it and
 * turns the result a further 54 degrees.
 */
const guitar = () => at(20, 0, block(90, -22, 520, 44, '#5f3a2a') + range(13, i => line([[150 + i * 35, -20], [150 + i * 35, 20]], STEEL, 2)).join('') + solid('606 -24!, 740 -44, 764 -10, 700 26, 606 24!', '#e3a55c') + range(5, i => ball(634 + i * 24, -38 - i * 4, 7, STEEL)).join('') +
  solid('-250 0, -214 -138, -90 -150, 0 -104, 90 -126, 176 -118, 120 -70, 110 -24!, 110 24!, 150 92, 80 118, 0 104, -90 150, -214 138', '#d42a48') + solid('104 -40, 20 -58, -70 -50, -86 40, -130 96, -40 84, 40 70, 108 84, 92 24', '#fff6ea') + [-46, 8, 62].map(x => block(x, -32, 18, 64, '#3d4257')).join('') + block(-128, -34, 34, 68, STEEL) + [-14, -5, 5, 14].map(y => line([[-110, y * 1.4], [640, y]], '#fff3dc', 1.1)).join(''), -20, .92);

// base: how far below the origin it stands; thin: a fist closes round it; handle: it hangs from this far above the origin
export const THINGS = {
  mug: {base: 48, draw: () => rod('40 -28, 70 -22, 68 18, 38 28', '#f6ece0', 10) + solid(lathed('44 -50!, 44 30, 30 48!'), '#f6ece0') + flat(-42, -14, 85, 20, '#d9587a') + shape(ring([0, -50], 44, 9), '#6b3f2a', 2.6) + steam(-64)},
  papercup: {base: 56, draw: () => paperCup + block(-46, -74, 92, 14, '#f3ece6') + steam(-84)},
  basil: {base: 56, draw: () => seedling(-56) + paperCup},
  'cup-with-straw': {base: 70, draw: () => rod('4 0, 14 -124!, 44 -140', '#ff6f9c', 6) + glass('40 -84!, 30 70!', '#ffa03c', -58) + ball(-38, -84, 22, '#ffd34d')},
  'glass-of-water': {base: 56, draw: () => glass('38 -70!, 31 56!', '#a5dcf0', -36)},
  'wine-glass': {base: 76, thin: true, draw: () => rod('0 -40, 0 72', '#e8ecf6', 4) + solid(ring([0, 74], 36, 6), '#e8ecf6') + glass('32 -146!, 43 -86, 26 -48, 3 -38', '#a8203f', -98, pen(spline('24 -134, 32 -96, 24 -66'), 5, '#fff', .6))},
  'steaming-bowl': {base: 36, draw: () => rod('-10 -40, 110 -104', WOOD, 4) + rod('0 -36, 120 -88', WOOD, 4) + soup('#d9483d')},
  soup: {base: 36, draw: () => soup('#3f6f9c')},
  'soup-with-spoon': {base: 36, draw: () => rod('-10 -36, 104 -96', STEEL, 9) + soup('#d9483d')},
  rose: {base: 110, thin: true, draw: () => stem(BLOOMS.rose('#d42a48'), 190)},
  tulip: bunch(['#e8445f', '#ffc23d', '#ff8fb0'].map(colour => () => BLOOMS.tulip(colour))),
  bouquet: bunch(MIXED),
  roses: bunch(['#d42a48', '#e8445f'].map(colour => () => BLOOMS.rose(colour))),
  sunflower: {base: 110, thin: true, draw: () => stem(at(0, 0, BLOOMS.daisy('#ffc233', '#6b3f2a'), 0, 2), 240)},
  hyacinth: {base: 56, draw: () => [-24, 26, -8].map(turn => leaf(0, -44, turn, 1.6)).join('') + range(18, i => ball((i % 3 - 1) * 17 * Math.sin(.7 + i / 9), -230 + Math.floor(i / 3) * 19 + i % 2 * 6, 13, i % 2 ? '#9a7ae0' : '#b79cf5')).join('') + pot('#cf7a54')},
  'potted-plant': {base: 56, draw: () => [-62, 60, -34, 32, 0].map(turn => leaf(0, -46, turn, 2 - Math.abs(turn) / 110)).join('') + pot('#cf7a54')},
'chocolate-bar': {base: 60, draw: () => chocolate()},
  'half-a-bar': {base: 60, draw: () => chocolate({left: 3, paper: '#8a2f4a'})},
  'bitten-bar': {base: 60, draw: () => chocolate({left: 5, paper: '#c9822f'}) + [[-20, -78], [12, -52], [-16, -44]].map(at => ball(...at, 7, '#e8b56a')).join('')},
  'labelled-bar': {base: 60, draw: () => chocolate({left: 1, paper: '#3f5a6b'}) + line('30 20, 64 26, 84 44', '#8a6a4a', 2.4) + at(96, 66, block(-34, -20, 68, 44, '#fff6dc') + writing(-22, -6, 44, 2, 14), 8)},
  'chocolate-tower': {base: 0, draw: () => range(8, i => at(i % 2 * 6 - 3, -26 - i * 24, block(-38, -22, 76, 24, '#6b3a26') + flat(-30, -16, 60, 8, '#8f5338'), (i * 5 % 7 - 3) * .7)).join('')},
  'chocolate-house': {base: 26, draw: () => range(9, i => at(-52 + i % 3 * 44, -22 - Math.floor(i / 3) * 32, i === 5 ? '' : square(-20, -14, 40, 30))).join('') + solid('-92 -96!, -10 -164!, 72 -96!', '#b3264f') + ball(-10, -118, 12, '#ffe9b8')},
  'melted-chocolate': {base: 46, draw: () => at(0, -30, solid('-78 -70!, -40 -84!, 6 -74!, 50 -86!, 80 -64!, 74 20!, 84 66!, 30 74!, -20 66!, -74 76!, -82 10!', BRASS) + range(5, i => line([[-60 + i * 28, -66 + i % 2 * 10], [-50 + i * 26, 60]], shade(BRASS, -.25), 1.6)).join('') +
    solid('-54 -44, -30 -62, 2 -50, 34 -62, 60 -40, 54 0, 62 34, 50 66, 40 92!, 32 60, 12 44, 4 70, -6 108!, -16 62, -34 46, -58 30, -50 -8', '#6b3a26') + pen(spline('-34 -38, -4 -34, 30 -42'), 9, '#a8694a', .9) + pen(spline('-38 8, -14 14, 8 6'), 7, '#a8694a', .7), 8)},
  wrapper: {base: 50, draw: () => at(0, -40, solid('-52 -48!, -24 -70!, 4 -50!, 34 -72!, 62 -40!, 50 -6!, 66 24!, 36 52!, 6 40!, -26 58!, -58 30!, -44 -2!', '#d9587a') + solid('-30 -40!, 0 -52!, 34 -38!, 24 -4!, 40 20!, 4 30!, -30 22!, -22 -6!', BRASS) + ['-52 -48!, -22 -6!, -58 30!', '34 -72!, 24 -4!, 66 24!', '-30 -40!, 8 -12!, 40 20!'].map(fold => line(fold, '#7d1f3c', 2)).join(''))},
  'small-book': {base: 40, draw: () => at(0, -34, block(-40, -56, 92, 118, PAPER) + block(-46, -60, 92, 120, '#6d2f3d') + wire([...corners(-34, -46, 68, 92), [-34, -46]], BRASS, 2.4) + heart(BRASS, .36) + line('-20 34, 20 34', BRASS, 5), -6)},
  chocolates: {base: 26, draw: () => chocolateBox()},
  'tasted-chocolates': {base: 26, draw: () => chocolateBox(2)},
  'eaten-chocolates': {base: 26, draw: () => chocolateBox(0)},
  'wrapped-gift': {base: 64, draw: () => block(-76, -56, 152, 120, '#7a55d4') + block(-84, -80, 168, 34, '#8f6ae6') + block(-13, -80, 26, 144, '#ffcf5c') + at(0, -86, bow('#ffcf5c'))},
  ribbon: {base: 30, thin: true, draw: () => rod('0 -50, -16 20, 16 90, -12 160, 14 220', '#e2335c', 11) + at(0, -62, bow('#e2335c'))},
  key: {base: 34, thin: true, draw: () => at(0, -48, key(BRASS), 12, .85)},
  'old-key': {base: 34, thin: true, draw: () => at(0, -48, key('#c99a5e'), 12, 1.15)},
  'locked-with-key': {base: 36, draw: () => rod('-20 -24, -20 -54, 0 -72, 20 -54, 20 -24', STEEL, 9) + block(-36, -30, 72, 64, BRASS) + at(0, 2, heart('#d42a48', .36))},
  // the book from the bath
  'closed-book': {base: 56, draw: () => book('#2f6b84')},
  notebook: {base: 56, draw: () => book('#2f6b5c')},
  'open-book': {base: 50, draw: () => [-1, 1].map(side => placed([0, -40], solid('0 -86!, 70 -110, 136 -104!, 136 84!, 0 100!', PAPER) + solid('0 -76!, 144 -98!, 144 92!, 0 108!', side < 0 ? '#2f5c6f' : '#3a7088'), 0, 1, side)).join('') + block(-10, -118, 20, 186, '#27505f') + line('44 -70, 110 -80', BRASS, 6) + line('54 -48, 100 -55', BRASS, 3)},
  'marked-book': {base: 50, draw: () => THINGS['open-book'].draw() + rod('-4 -120, 10 -30, -2 60, 14 150', '#e2335c', 10)},
  'page-facing-up': {base: 50, draw: () => sheet(180, 250, writing(-64, -90, 128, 9, 20))},
  memo: {base: 40, draw: () => sheet(140, 190, writing(-48, -62, 96, 6, 20))},
  clipboard: {base: 70, draw: () => at(0, -80, block(-105, -150, 210, 300, WOOD) + shape(corners(-90, -126, 180, 262), PAPER, 2) + writing(-44, -84, 110, 7, 28) + range(5, i => line([[-72, -84 + i * 28], [-66, -77 + i * 28], [-55, -93 + i * 28]].map(p => [...p, 1]), '#d42a48', 3)).join('') + block(-38, -160, 76, 36, STEEL), 6)},
  newspaper: {base: 70, draw: () => sheet(250, 320, flat(-104, -140, 208, 30, '#3d3a4c') + flat(-104, -92, 110, 92, '#9fb0c4') + writing(22, -88, 82, 13, 17) + writing(-104, 18, 108, 7, 17))},
  invitation: {base: 30, draw: () => at(20, -44, solid('-82 -50!, 0 -112!, 82 -50!', '#e9dcc4') + block(-70, -120, 140, 120, '#fffdf6') + writing(-46, -92, 92, 3, 17) + solid('-82 -50!, 0 16!, 82 -50!, 82 58!, -82 58!', PAPER) + line('-82 58!, -18 4!', '#b5a48c') + line('82 58!, 18 4!', '#b5a48c'), -8)},
  'love-letter': {base: 30, draw: () => at(20, -44, block(-82, -54, 164, 108, PAPER) + line('-82 -54!, 0 12!, 82 -54!', '#8a6a6a') + at(0, 10, heart('#c92a52', .36)), -8)},
  ticket: {base: 20, draw: () => at(30, -46, block(-90, -38, 180, 76, PAPER) + flat(-88, -36, 176, 18, '#4d74c9') + writing(-74, 0, 84, 2) + range(8, i => flat(34 + i * 6, -8, 2 + i % 2 * 2, 36, '#3d3a4c')).join(''), -22)},
  'mobile-phone': {base: 60, draw: () => at(0, -24, solid('-36 -66, -26 -76, 26 -76, 36 -66, 36 66, 26 76, -26 76, -36 66', '#4a4666') + ball(-16, -56, 8, '#1d1a2c'), 8)},
  telephone: {base: 50, draw: () => THINGS['telephone-base'].draw() + solid('-112 -34!, -106 -72, 0 -90, 106 -72, 112 -34!, 62 -36!, 56 -58, -56 -58, -62 -36!', '#d9483d')},
  // while somebody has the receiver
  'telephone-base': {base: 50, draw: () => [-44, 44].map(x => block(x - 11, -66, 22, 34, '#a32d27')).join('') + solid('-60 -40!, 60 -40!, 96 50!, -96 50!', '#c9372f') + ball(0, 6, 36, PAPER) + range(9, i => dot([24 * Math.cos(i * .6), 6 + 24 * Math.sin(i * .6)], 5, '#3d3a4c')).join('')},
  'studio-microphone': {base: 90, thin: true, draw: () => rod('0 -70, 0 90', '#3d4257', 20) + solid(lathed('6 -176, 30 -160, 32 -90, 14 -64!'), STEEL) + [-152, -136, -120].map(y => line([[-26, y], [26, y]], '#6b7088')).join('') + block(-33, -106, 66, 12, '#3d4257')},
  lipstick: {base: 40, thin: true, draw: () => block(-13, -16, 26, 60, '#3a2440') + block(-11, -40, 22, 26, BRASS) + solid('-8 -40!, -8 -76, 0 -88, 8 -78!, 8 -40!', '#c92a48')},
  pencil: {base: 60, thin: true, draw: () => at(0, 0, block(-5, -100, 10, 150, '#ffc233') + solid('-5 -100!, 0 -122!, 5 -100!', '#f3dcc0'), 14)},
  gavel: {base: 70, thin: true, draw: () => rod('0 70, 0 -160', WOOD, 14) + block(-58, -200, 116, 54, '#8a5230') + [-44, 34].map(x => flat(x, -198, 10, 50, BRASS)).join('')},
  wrench: {base: 90, thin: true, draw: () => rod('0 84, 0 -110', STEEL, 19) + solid('-12 -100, -32 -134, -18 -172!, -12 -136!, 12 -136!, 18 -172!, 32 -134, 12 -100', STEEL)},
  'hammer-and-wrench': {base: 90, thin: true, draw: () => rod('0 90, 0 -170', WOOD, 19) + solid('-56 -196!, 20 -200, 72 -164!, 20 -168, -56 -160!', '#8f97b5')},
  'carpentry-saw': {base: 60, thin: true, draw: () => solid([[-50, -50], [-20, -470], [24, -470], ...range(28, i => [28 + i * 1.3 + i % 2 * 9, -465 + i * 15.4])], STEEL) + rod('-36 -56, -40 40, 0 62, 44 40, 44 -56!, -36 -56', WOOD, 20)},
  flashlight: {base: 70, thin: true, draw: () => fill([[-26, -110], [-200, -700], [200, -700], [26, -110]], '#fff3c4', .16) + rod('0 66, 0 -60', '#3d4257', 28) + solid(lathed('29 -112!, 29 -86, 16 -62!'), STEEL) + haze([0, -116], 80, 60, '#fff3c4', .9)},
  trophy: {base: 64, thin: true, draw: () => [-1, 1].map(side => rod([[side * 56, -170], [side * 94, -160], [side * 80, -110], [side * 40, -92]], BRASS, 8)).join('') + solid(lathed('64 -190!, 54 -110, 12 -60, 10 20, 36 40!'), BRASS) + block(-48, 38, 96, 28, '#5f3a2c') + pen(spline('36 -176, 32 -130, 16 -96'), 9, '#fff', .6)},
  'closed-umbrella': {base: 90, thin: true, draw: () => rod('0 -640, 0 50, 20 86, 52 72, 56 46', WOOD, 12) + solid('-36 -90!, 0 -110!, 36 -90!, 24 -300, 4 -600!, -4 -600!, -24 -300', '#7a55d4') + line('-10 -110, -2 -560', '#4a2f96')},
  umbrella: {base: 90, thin: true, draw: () => rod('0 -660, 0 50, 20 86, 52 72, 56 46', '#5f3a2c', 10) + solid('-440 -440!, -300 -620, 0 -700, 300 -620, 440 -440!, 330 -474, 220 -446!, 110 -480, 0 -450!, -110 -480, -220 -446!, -330 -474', '#c9375a') + [-220, 0, 220].map(x => line([[0, -698], [x * .72, -600], [x, -448]], '#7d1f3c')).join('')},
  luggage: {base: 250, handle: 200, draw: () => rod('-54 -150, -50 -200, 50 -200, 54 -150', '#4a3038', 14) + solid('-170 -130, -146 -156, 146 -156, 170 -130, 170 226, 146 250, -146 250, -170 226', '#3f8fa8') + [-96, 96].map(x => block(x - 12, -156, 24, 406, '#8a5c40')).join('') + at(20, -60, block(-34, -20, 68, 40, PAPER), 14)},
  bucket: {base: 130, handle: 250, draw: () => rod('-130 -110, -96 -214, 0 -250, 96 -214, 130 -110', '#8f97b5', 4) + solid(lathed('134 -116!, 100 130!'), STEEL) + shape(ring([0, -116], 134, 20), '#7d86a5', 3) + line('-122 -40, 0 -24, 122 -40', '#7d86a5')},
  'ring-buoy': {base: 250, handle: 220, draw: () => { const round = [...ring([0, 0], 200, 200, 48), [200, 0]]; return wire(round, '#4a2030', 106) + wire(round, PAPER, 100) + range(4, i => fill([...ring([0, 0], 250, 250, 48).slice(3 + i * 12, 10 + i * 12), ...ring([0, 0], 150, 150, 48).slice(3 + i * 12, 10 + i * 12).reverse()], '#e8543d')).join(''); }},
  'red-brick': {base: 34, draw: () => block(-108, -32, 216, 66, '#c9603f') + solid('-108 -32!, -84 -58!, 124 -58!, 108 -32!', '#e5896a') + [-44, 10, 62].map(x => dot([x, -45], 16, '#7d3424', 1, 6)).join('')},
  carrot: {base: 100, thin: true, draw: () => [-24, 0, 22].map(turn => leaf(0, -104, turn, 1.3)).join('') + solid('-20 -100, 0 -112, 20 -100, 14 10, 0 104!, -14 10', '#f0862c') + [-76, -54].map(y => line([[-16, y], [2, y + 3]], '#a8501a')).join('')},
  'red-apple': {base: 36, draw: () => solid('0 -30!, 26 -38, 41 -6, 24 34, 0 34, -24 34, -41 -6, -26 -38', '#d9373f') + line('0 -30, 4 -50', '#5f3a2c', 4) + leaf(3, -42, 60, .4) + dot([18, -16], 7, '#fff', .4, 10)},
  lemon: {base: 30, draw: () => solid('-50 0!, -30 -26, 10 -31, 38 -14, 50 0!, 30 26, -10 31, -38 14', '#ffd93d') + leaf(34, -16, 30, .6)},
  tangerine: {base: 30, draw: () => ball(0, 0, 36, '#ff922c', 31) + leaf(0, -28, 56, .45)},
  bun: {base: 22, draw: () => at(0, -16, solid('-56 10, -50 -22, 0 -42, 50 -22, 56 10, 34 22, -34 22', '#d9944f') + solid('-44 -14, -30 -32, 0 -41, 30 -32, 44 -14, 24 -8, 10 2, -6 -8, -22 2', '#fff3e4') + ball(2, -44, 9, '#d42a48'))},
  cookie: {base: 20, draw: () => ball(10, -26, 38, '#dca35c') + [[-6, -40], [24, -36], [8, -20], [28, -12], [-12, -14]].map(p => dot(p, 5, '#5f3a2c')).join('')},
  gingerbread: {base: 50, draw: () => at(10, -50, heart('#b56a34', 1.7) + wire(loop('0 60!, -60 4, -62 -38, -36 -54, 0 -22!, 36 -54, 62 -38, 60 4'), '#fff', 4) + line('-30 4, -16 -8, -6 8, 8 -8, 18 8, 30 -4', '#ff9ec0', 4))},
  lollipop: {base: 50, thin: true, draw: () => rod('0 50, 0 -90', PAPER, 4) + ball(0, -120, 42, '#ff7aa2') + wire(range(40, i => [i * .92 * Math.cos(i * .42), -120 + i * .92 * Math.sin(i * .42)]), '#fff', 5)},
  sandwich: {base: 30, draw: () => at(14, -26, solid('-66 36!, 4 -56!, 74 36!', '#e0a860') + rod('-66 28, -40 36, -14 26, 14 36, 44 26, 70 32', '#6fb86a', 7) + solid('-68 22!, 0 -66!, 68 22!', '#fbe9c4'), 12)},
  shortcake: {base: 30, draw: () => plate(20) + solid('-62 16!, -62 -34!, 58 -50!, 58 16!', '#f7d9a0') + line('-58 -8, 55 -16', '#e8627f', 9) + solid('-64 -34!, 24 -70!, 60 -50!', '#fff6ee') + ball(20, -70, 15, '#d9373f')},
  popcorn: {base: 70, draw: () => range(13, i => ball(-52 + i % 7 * 17 + (i > 6 ? 9 : 0), -84 - (i > 6 ? 20 : 0) - i * 5 % 9, 15, '#fff0c4')).join('') + solid(lathed('66 -80!, 46 70!'), PAPER) + [-1, 0, 1].map(k => fill([[k * 44 - 11, -78], [k * 44 + 11, -78], [k * 30 + 8, 68], [k * 30 - 8, 68]], '#d9373f')).join('')},
  fish: {base: 30, draw: () => plate(22, 190) + solid('110 -12!, 180 -56!, 164 -12!, 180 26!', '#6f8fa8') + solid('-160 -8!, -90 -54, 20 -52, 124 -12!, 20 22, -90 22', '#a5bfd0') + ball(-118, -18, 7, '#fff') + [-50, -10, 30].map(x => line([[x, -40], [x - 14, 8]], '#5a4038', 5)).join('') + ball(70, 12, 20, '#ffd93d', 14)},
  'shallow-pan-of-food': {base: 26, draw: () => rod('130 -20, 270 -44', '#3d3a4c', 16) + solid(lathed('146 -26!, 126 24!'), '#4a4658') + shape(ring([0, -26], 146, 24), '#f2b53f', 3) + range(9, i => ball(-104 + i * 26, -32 + i * 7 % 14, 11, ['#e8643c', LEAF, '#ffe9c4'][i % 3], 8)).join('') + steam(-56)},
  'electric-guitar': {base: 150, draw: guitar},
  'claimed-guitar': {base: 0, draw: () => at(0, 60, guitar(), -54, .95) + line('-40 150, -74 190, -70 214', '#8a6a4a', 3) + at(-70, 236, block(-50, -24, 100, 52, '#fff6dc') + line('-34 -4, 34 -4', '#d42a48', 7) + line('-34 12, 20 12', '#7d84a8', 3), -8)},
  dove: {base: 76, draw: () => [-12, 12].map(x => line([[x, 40], [x, 74, 1], [x + 16, 76]], '#d9606f', 5)).join('') + solid('-150 30!, -70 -14, 0 -44, 24 -96, 56 -108, 74 -82, 72 -20, 40 40, -40 48', '#a5adc4') + fill(loop('22 -66, 72 -60, 70 -30, 10 -40'), '#5fa89a') + solid('-120 20!, -40 -24, 24 -14, 0 26', '#8790ac') + solid('70 -94!, 96 -82!, 72 -78!', '#e0a35c') + dot([54, -88], 5, '#e8643c') + dot([54, -88], 2.4, '#1d1a2c')},
  goose: {base: 60, draw: () => at(40, 0, solid('-250 -70!, -130 -110, 10 -110, 44 -200, 40 -300, 76 -346, 122 -322, 112 -270, 116 -170, 130 -40, 50 70, -120 60', '#f7f4f0') + solid('-190 -50!, -60 -76, 40 -40, -10 26, -110 16', '#e3e0e6') + solid('114 -330!, 182 -296!, 110 -286!', '#f0862c') + dot([92, -316], 6, '#1d1a2c'), 0, .9)},
  coats: {base: 0, thin: true, draw: () => rod('0 110, 0 -60, 22 -78, 36 -56', STEEL, 5) + [[-44, '#c9603f'], [30, '#3f5878']].map(([x, colour]) => at(x, 104, solid('0 0!, 120 50, 156 420!, 112 424!, 124 700!, -124 700!, -112 424!, -156 420!, -120 50', colour) + line('-40 16!, 0 170!, 40 16!', shade(colour, -.5), 3) + line('0 170, 0 696', shade(colour, -.5), 3) + [-1, 1].map(side => line([[side * 100, 130], [side * 112, 424]], shade(colour, -.5), 3)).join('') + [230, 320, 410].map(y => ball(16, y, 8, BRASS)).join(''), x * -.06)).join('')},
  // The neck of the hanger leaves room for the wrist.
  'hung-coat': {base: 0, thin: true, draw: () => rod('0 110, 0 -60, 22 -78, 36 -56', STEEL, 5) + at(0, 104, solid('0 0!, 120 50, 156 420!, 112 424!, 124 700!, -124 700!, -112 424!, -156 420!, -120 50', '#3f5878') + line('-40 16!, 0 170!, 40 16!', '#1f2c3c', 3) + line('0 170, 0 696', '#1f2c3c', 3) + [-1, 1].map(side => line([[side * 100, 130], [side * 112, 424]], '#1f2c3c', 3)).join('') + [230, 320, 410].map(y => ball(16, y, 8, BRASS)).join(''))},
  'evergreen-tree': {base: 56, draw: () => [0, 1, 2, 3].map(i => at(0, -50 - i * 70, solid('0 -150!, 60 -60, 136 0!, 60 -6, 0 10, -60 -6, -136 0!, -60 -60', shade('#2f7a55', i * .06)) + [-60, 14, 70].map((x, n) => ball(x, -22 - n % 2 * 22, 10, ['#e8445f', BRASS][(i + n) % 2])).join(''), 0, 1 - i * .18)).join('') + pot('#c9372f')},
  ficus: {base: 0, draw: () => rod('0 -300, -14 -800, 6 -1400', '#6b4636', 20) + range(34, i => leaf(Math.sin(i * 2.4) * 70, -640 - i * 24, Math.sin(i * 2.4) * 84, 2.8, i % 3 ? LEAF : '#3a7d4f')).join('') + at(0, -170, pot('#e6ddd2'), 0, 3)},
  pineapple: {base: 90, draw: () => [-44, 44, -22, 22, 0].map(turn => leaf(0, -86, turn, 1.9 - Math.abs(turn) / 70)).join('') + ball(0, 0, 68, '#e8a83c', 94) + within([ring([0, 0], 67, 93)], range(9, i => [-1, 1].map(side => line([[-80 * side, i * 32 - 190], [80 * side, i * 32 - 70]], '#96601c')).join('')).join(''))},
  cups: {base: 56, draw: () => range(11, i => at(i * i * .16, (i - 10) * 24, paperCup)).join('') + writing(-8, -8, 48, 2, 15)},
  'magnifying-glass': {base: 70, thin: true, draw: () => rod('0 66, 0 -60', '#4a3038', 15) + dot([0, -116], 52, '#dff3ff', .4) + rod([...ring([0, -116], 54, 54, 12), [54, -116]], BRASS, 7) + pen(spline('10 -152, 30 -140, 38 -118'), 6, '#fff', .7)},
  'tomato-juice': {base: 56, draw: () => rod('4 0, 14 -110!, 40 -124', PAPER, 5) + glass('38 -70!, 31 56!', '#d9402f', -46)},
  books: {base: 0, draw: () => ['#2f5c6f', '#8e2f3f', '#c9964f', '#3f6b4f'].map((colour, i) => block(-120 + i * 13 % 30, -44 - i * 44, 230 - i * 14, 44, colour) + flat(-90 + i * 13 % 30, -27 - i * 44, 90, 8, BRASS)).join('')},
  // as high as a pillow has to be
  atlases: {base: 150, draw: () => ['#2f5c6f', '#8e2f3f', '#c9964f', '#3f6b4f', '#5a4a8a', '#b5614a', '#2f6b84', '#7a3a52'].map((colour, i) => at(i * 17 % 30 - 15, 150 - i * 48, block(-175, -48, 350 - i * 23 % 40, 48, colour) + flat(-130, -30, 110, 9, BRASS) + flat(100, -46, 12, 44, BRASS))).join('')},
  vase: {base: 120, draw: () => at(0, 10, bunch(MIXED, false).draw(), 0, .85) + solid(lathed('44 -50!, 36 -20, 62 50, 40 120!'), '#7fb2d6')},
  'car-key': {base: 60, thin: true, draw: () => at(0, -30, solid('-7 -80!, -7 -136!, 0 -146!, 9 -136!, 5 -126!, 10 -116!, 5 -106!, 9 -96!, 9 -80!', STEEL) + solid(lathed('14 -84, 26 -66, 24 0, 12 14'), '#3d3a4c') + [-58, -34].map(y => dot([0, y], 7, STEEL)).join('') + rod('0 60, -6 96', STEEL, 3) + at(-6, 124, heart('#d42a48', .7)), 8, .72)},
  drawing: {base: 50, draw: () => sheet(190, 240, line('-66 70!, -66 -30!, 0 -94!, 66 -30!, 66 70!, -66 70!', '#4a5080', 3) + wire([...ring([0, -44], 17), [17, -44]], '#4a5080', 3) + dot([0, -44], 14, '#ffd34d') + range(8, i => wire([...corners(-54 + i % 4 * 29, -12 + (i >> 2) * 38, 20, 26), [-54 + i % 4 * 29, -12 + (i >> 2) * 38]], '#4a5080', 2)).join(''))},
  'crushed-cup': {base: 34, draw: () => at(0, -20, solid('-74 -22!, -40 -40!, -6 -28!, 30 -44!, 72 -24!, 56 2!, 74 26!, 30 40!, 2 26!, -34 42!, -70 22!, -52 0!', PAPER) + fill([[-50, -6], [-20, -18], [12, -6], [54, -16], [50, 6], [14, 14], [-18, 4], [-48, 14]], '#c98f56') + ['-40 -40!, -18 4!, -34 42!', '30 -44!, 14 -4!, 30 40!', '-6 -28!, 2 26!'].map(fold => line(fold, '#a08a80', 2.6)).join('') + line('-52 -16, -38 -20, -22 -14', '#7d84a8', 3) + line('-48 -4, -30 -8', '#7d84a8', 3), -10)},
  'litter-bin': {base: 0, draw: () => [-60, -14, 36].map((x, i) => at(x, -690 + i * 9, paperCup, [-24, 8, 30][i], 1.1)).join('') + solid(lathed('150 -640!, 128 -10!'), '#4f7a68') + block(-164, -668, 328, 46, '#3f6354') + [-80, 0, 80].map(x => line([[x, -600], [x * .86, -40]], '#35564a', 7)).join('')},
  'kitchen-chairs': {base: 0, draw: () => range(3, i => at(i * 350 - 330, 0, [-124, 124].map(x => rod([[x, -440], [x * 1.1, -880]], WOOD, 24)).join('') + block(-146, -880, 292, 74, '#d9a066') + block(-138, -730, 276, 54, '#d9a066') + [-124, 124].map(x => rod([[x, -420], [x * 1.08, -8]], WOOD, 26)).join('') + block(-156, -470, 312, 54, '#e8b87c'))).join('')},
  // The couple on top faces two ways.
  'wedding-cake': {base: 0, draw: () => plate(-6, 150) + [[128, -92, 84], [92, -166, 74], [58, -232, 66]].map(([half, y, h], i) => block(-half, y, half * 2, h, '#fff6ee') + range(7 - i, n => ball(-half + 14 + n * (half * 2 - 28) / (6 - i), y + 4, 12, ['#ffc2d0', '#f2728f'][n % 2], 9)).join('')).join('') +
    [[-26, '#fffdf8', -1], [26, '#3d3a4c', 1]].map(([x, clothes, side]) => at(x, -232, solid('-17 0!, -15 -44, 0 -56, 15 -44, 17 0!', clothes) + ball(side * 3, -68, 13, '#e8b48c') + fill(loop(`${side * -12} -62, ${side * -14} -80, 0 -86, ${side * 12} -80, 0 -74`), '#5f3a2c'))).join('')},
  'trophy-lid': {base: 20, draw: () => at(0, -22, solid('-84 20!, -70 -16, -30 -40, 0 -44, 30 -40, 70 -16, 84 20!', BRASS) + block(-90, 12, 180, 20, BRASS) + ball(0, -62, 20, BRASS) + pen(spline('-50 -6, -26 -26, 4 -32'), 9, '#fff', .6))},
  // In a tram, above one's head
  strap: {base: 0, thin: true, draw: () => rod([[0, -700], [0, -96]], '#3d3446', 16) + wire([[0, -98], [-62, 6], [62, 6], [0, -98]], inkOf('#f3e6cc'), 22) + wire([[0, -98], [-62, 6], [62, 6], [0, -98]], '#f3e6cc', 16)},
  // It stands on the floor, with a ribbon round it.
  broom: {base: 0, thin: true, draw: () => rod([[0, -330], [0, 1110]], WOOD, 22) + solid('-34 1090!, 34 1090!, 110 1270!, -110 1270!', '#e3b24e') + range(7, i => line([[-24 + i * 8, 1120], [-84 + i * 28, 1260]], shade('#e3b24e', -.35), 3)).join('') + block(-44, 1086, 88, 26, '#b3264f') + at(0, 130, bow('#e2335c'), 0, 1.3)},
  // One hand holds it: the ladder goes on above and below.
  ladder: {base: 0, thin: true, draw: () => [-16, -186].map(x => rod([[x, -1100], [x, 1200]], '#e0a62c', 22)).join('') + range(16, i => rod([[-186, -1060 + i * 145], [-16, -1060 + i * 145]], '#c9cfdc', 17)).join('')},
  // As tall as she is, and in a pot, with a label in old handwriting
  'lemon-tree': {base: 0, thin: true, draw: () => rod('-96 700, -84 300, -140 -40, -220 -340', '#7a5038', 46) + range(46, i => leaf(-322 + 110 * Math.sin(i * 2.4), -310 - i * 37 % 270, i * 47 % 360, 1.6, i % 3 ? LEAF : '#3a7d4f')).join('') + range(8, i => at(-316 + 118 * Math.sin(i * 2.1), -310 - i * 61 % 280, ball(0, 0, 27, '#ffd93d', 33))).join('') + line('-104 90, -150 130', '#8a6a4a', 3) + at(-172, 158, block(-60, -28, 120, 58, '#fff6dc') + writing(-42, -8, 84, 2, 16), -8)},
  'ring-on-cloth': {base: 14, draw: () => solid('-70 4!, -40 -12, 0 -6, 44 -14, 74 2!, 30 16, -34 16', '#4a2440') + rod([...ring([0, -24], 17, 17, 14), [17, -24]], BRASS, 6) + ball(0, -44, 8, '#d42a48') + haze([0, -34], 60, 50, '#fff3c4', .8)},
  candle: {base: 50, draw: () => block(-26, -50, 52, 100, '#ffeeda') + haze([0, -76], 150, 150, '#ffc46e', .6) + fill(loop('0 -116!, 15 -72, 0 -52, -15 -72'), '#ff9f2c') + fill(loop('0 -96!, 9 -70, 0 -56, -9 -70'), '#fffbe4')},
  // For dates: what somebody brings, or is given
  celery: {base: 100, thin: true, draw: () => [-16, 14, 0].map((x, i) => rod([[x * .4, 96], [x * .8, -60], [x * 1.7, -170]], ['#b9d98a', '#a8cf78', '#cbe6a0'][i], 19)).join('') + [-46, -20, 8, 34, 54].map((turn, i) => leaf(turn * .7, -160 - i % 2 * 14, turn, 1.1, i % 2 ? '#5fa850' : '#78bb5c')).join('')},
  leek: {base: 130, thin: true, draw: () => at(0, 80, [-34, 30, -12, 12].map((turn, i) => at(0, -120, solid('-15 20!, -20 -120, -6 -250!, 12 -130, 15 20!', i % 2 ? '#3f8a4c' : '#56a45c'), turn)).join('') + solid('-24 150, -23 -60, -26 -150!, 26 -150!, 23 -60, 24 150, 0 164', '#f3f6e4') + fill(loop('-25 -150!, 25 -150!, 22 -40, -22 -40'), '#9cc97c', .75) + [-14, -4, 6, 15].map(x => line([[x, 158], [x * 1.8, 192]], '#e8dfc8', 3)).join(''))},
  stopwatch: {base: 60, draw: () => block(-9, -88, 18, 26, STEEL) + at(0, -18, rod([[34, -38], [44, -48]], STEEL, 9) + ball(0, 0, 54, STEEL) + dot([0, 0], 42, PAPER) + range(12, i => line([[0, 0], [0, 0]].map((_, k) => [(34 + k * 5) * Math.sin(i * .5236), -(34 + k * 5) * Math.cos(i * .5236)]), '#3d3a4c', 3)).join('') + line('0 6, 16 -26', '#d42a48', 4))},
  'teapot-lid': {base: 10, draw: () => solid('-74 6!, -56 -26, -20 -42, 20 -42, 56 -26, 74 6!', '#5f8fb0') + block(-80, 0, 160, 14, '#5f8fb0') + ball(0, -54, 15, '#f2e6d0') + fill([[40, 14], [54, -4], [62, 14]], '#f7f2ea') + line('-44 -14, -16 -28, 14 -30', '#dcebf2', 5, .8)},
  'yoghurt-pot': {base: 56, draw: () => solid(lathed('44 -56!, 32 56!'), '#fdfdfb') + flat(-38, -18, 76, 34, '#ff7f9f') + dot([0, -2], 12, '#d42a48') + shape(ring([0, -56], 44, 8), '#dfe3ee', 2.4)},
  lavender: {base: 90, thin: true, draw: () => [-26, -14, -4, 8, 18, 30].map((turn, i) => at(0, 60, rod([[0, 20], [0, -150]], '#7fa06a', 4) + range(8, k => ball(k % 2 * 8 - 4, -150 - k * 11, 8, k % 3 ? '#8f74d0' : '#a993e4')).join(''), turn, 1 + i % 2 * .12)).join('') + at(0, 20, bow('#f2c86a'), 0, .5)},
  menu: {base: 60, draw: () => at(10, -60, block(-92, -130, 184, 250, '#8e2f3f') + flat(-78, -116, 156, 222, PAPER) + line('-44 -84, 44 -84', '#8e2f3f', 7) + writing(-52, -40, 104, 3, 24) + line('-20 66, 20 66', BRASS, 5), 6)},
  flag: {base: 100, thin: true, draw: () => rod('0 90, 0 -250', WOOD, 8) + solid('4 -246!, 60 -258, 120 -236, 176 -250!, 176 -140!, 120 -126, 60 -148, 4 -136!', '#f7f2ea') + solid('4 -246!, 60 -258, 60 -148, 4 -136!', '#d42a48') + heart('#2f5c8f', .5).replace('translate(0 0)', 'translate(118 -190)')},
  'coffee-cup': {base: 16, draw: () => solid(ring([0, 4], 74, 12), '#fffaf2') + rod('28 -36, 52 -32, 46 -10, 24 -8', '#fffaf2', 7) + solid(lathed('34 -48!, 30 -14, 18 0!'), '#fffaf2') + shape(ring([0, -48], 34, 7), '#5a3422', 2.4) + steam(-60)},
  'sugar-cubes': {base: 52, draw: () => range(12, i => block(-92 + i % 6 * 31, -78 - (i > 5 ? 24 : 0) + i * 7 % 5, 28, 28, '#ffffff')).join('') + block(-108, -56, 216, 106, '#5c8fb8') + flat(-80, -34, 160, 40, PAPER) + line('-54 -14, 54 -14', '#2f5c8f', 6)},
  'paper-plane': {base: 30, draw: () => at(20, -20, solid('-120 24!, 150 -60!, -40 64!', '#e3e6f2') + solid('-120 24!, 150 -60!, -70 -64!', PAPER) + line('-94 10, 150 -60', '#8f94ac', 2.6) + shape(ring([20, -34], 10, 9), '#7fd4ee', 2.2), -6)},
  'paper-house': {base: 0, thin: true, handle: -4, draw: () => rod('0 0, 0 120', '#f6efe0', 3.5) + at(0, 120, solid('-96 70!, 0 -4!, 96 70!', '#e2725b') + block(-80, 66, 160, 150, PAPER) + range(9, i => block(-64 + i % 3 * 46, 82 + Math.floor(i / 3) * 42, 32, 28, i === 4 ? '#ffd66b' : '#bfe0ee')).join(''))},
  keys: {base: 60, thin: true, draw: () => rod([...ring([0, 40], 46, 46, 14), [46, 40]], STEEL, 6) + [-58, -34, -12, 10, 32, 56].map((turn, i) => at(turn * .7, 82 - Math.abs(turn) * .3, key(i % 2 ? BRASS : STEEL), 180 - turn, .85)).join('')},
  carpet: {base: 40, draw: () => at(0, 0, block(-58, -330, 116, 560, '#c2263f') + flat(-50, -324, 14, 548, '#e2b45c') + flat(36, -324, 14, 548, '#e2b45c') + solid(ring([0, -330], 58, 20), '#a81e36') + wire(range(30, i => [i * 1.5 * Math.cos(i * .5), -330 + i * .5 * Math.sin(i * .5)]), '#e2b45c', 3))},
  shoebox: {base: 60, draw: () => block(-130, -52, 260, 112, '#c99a6b') + block(-138, -76, 276, 42, '#b5835a') + [-92, -40, 12, 30, 84].map(x => line([[x, -74], [x + 3, 58]], '#f6efe0', 4)).join('') + line('-134 -8, 130 4', '#f6efe0', 4) + line('-134 26, 130 14', '#f6efe0', 4) + at(0, -76, bow('#f6efe0'), 0, .7)},
  'wet-box': {base: 90, draw: () => block(-160, -110, 320, 210, '#c9a77a') + block(-170, -134, 340, 44, '#b8935f') + flat(-158, 60, 316, 38, '#a5814f') + [-110, -30, 64, 120].map((x, i) => at(x, 122 + i % 2 * 26, shape(loop('0 -16!, 8 2, 0 11, -8 2'), '#8fd0ee', 1.8))).join('')},
};
// These further names point to the same entry and not to a copy, so a change to one shows under
// the other. They stand after the literal because THINGS cannot be read while it is still being
// built; the entries that use THINGS themselves do so inside `draw`, which runs later.
THINGS['hot-beverage'] = THINGS.mug;
// This is the plant in its paper cup, with the `base` of the cup. The bare plant is the helper
// `seedling`, which takes the soil level and is no entry here.
THINGS.seedling = THINGS.basil;
// Gives the full heart-shaped box with its seven pieces, not a single sweet.
THINGS.candy = THINGS.chocolates;
// Draws two coats on one hanger, although the name is singular. The entry with a single coat is
// `hung-coat`.
THINGS.coat = THINGS.coats;

/**
 * Looks up a prop by its keyword in a book, `name` or `name:size`. A prop that is not drawn here falls back to an emoji of that size, in millimetres.
 */
export function thingOf(word) {
  // The default of 200 is a number, but a size taken from the word is text, which is why it is
  // converted with + further down. Anything after a second colon is dropped.
  const [name, size = 200] = word.split(':');
  // A prop drawn here ignores the size in the word; it counts just for the emoji. `tree:120`, a
  // name not in THINGS, would get a `base` of 54, and without a size it would be 90. A misspelt
  // name raises no error at this point but takes the emoji path. The fallback has no `handle`, so
  // `held` turns it upside down when it hangs.
  return THINGS[name] ?? {base: size * .45, draw: () => emoji(name, 0, 0, +size, 0, 2.6)};
}

/** how: see `holds` in people/poses.mjs; side: -1 in the left hand */
export function held(word, [x, y], how, {side = -1, scale = 1, tip = 0} = {}) {
  // `handle` is undefined for most props, and the next line depends on telling that apart from a
  // number. Each drawing is made afresh when `draw` is called there.
  const {base, handle, draw} = thingOf(word), hangs = how === 'hanging';
  // `beneath` lifts the prop by its `base`, so that its underside meets the point: a mug goes up
  // 48. Hanging by a handle lowers it until the handle is at the point: luggage at scale .5 goes
  // down 100. Both distances are in the prop's own millimetres and so are scaled too. A hanging
  // prop without a handle is turned over about its grip and `tip` is ignored; a handle of 0 would
  // count as none. The default side, -1, becomes 1, which leaves the drawing unmirrored.
  return placed([x, y + (how === 'beneath' ? -base : hangs ? handle ?? 0 : 0) * scale], draw(), hangs && !handle ? 180 : tip, scale, -side);
}

// The furniture that a pose sits or leans on, drawn in the person's coordinates so that it lines up exactly.
import {mixed, shade} from './ink.mjs';
import {THINGS, held} from './held.mjs';
import {CLOTH_SHADOW, fill, haze, inkOf, placed, range, ring, shape, spline, wire} from './people/pen.mjs';
import {shaded} from './places/parts.mjs';

/**
 * x and y are the top left corner. A line of 0 leaves the slab without an outline, which suits
 * surfaces that should run into their neighbours.
 */
const slab = (x, y, w, h, colour, round = 6, line = 3) => shaded(x, y, w, h, [shade(colour, .1), shade(colour, -.2)], round) + `<rect x="${x}" y="${y}" width="${w}" height="${h}" rx="${round}" fill="none" stroke="${inkOf(colour)}" stroke-width="${line}"/>`;
/**
 * Things take the spots in order, so there must be a spot for each: a third thing with two spots
 * would fail on spots[2]. The shadow comes first and lies under its thing.
 */
const standing = (things, spots) => things.map((word, i) => haze([spots[i][0], spots[i][1]], 110, 20, CLOTH_SHADOW, .4) + held(word, spots[i], 'beneath')).join('');

/**
 * The slab is laid around 0, 0, so x and y are the pillow's middle, and turn and size work from
 * there.
 */
const pillow = (x, y, turn, colour, size = 1) => `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${size})">${slab(-170, -150, 340, 300, colour, 70)}</g>`;

/**
 * y is the height of the seat and grows downwards, so y - 470 is above it. Within an entry the
 * later strings cover the earlier ones, and many parts overlap on purpose to hide their joins.
 */
const SEATS = {
  // The back reaches down to y + 50, behind the cushion that starts at y - 60. The base ends at
  // floor - 40, whatever the height of the seat.
  sofa: (y, floor, {cloth}) => slab(-900, y - 470, 1900, 520, shade(cloth, -.12), 110) + [-300, 330].map(x => wire([[x, y - 440], [x, y - 40]], shade(cloth, -.45), 4)).join('') + slab(-900, y + 90, 1900, floor - y - 130, shade(cloth, -.22), 30) + slab(-920, y - 60, 1940, 190, cloth, 60) +
    pillow(-335, y - 190, -12, mixed(cloth, '#ffd98a', .72), 1.1),
  bench: (y, floor, {wood}) => [-560, 640].map(x => slab(x, y - 420, 44, floor - y + 400, '#3d3446')).join('') + [-420, -300, -180].map(dy => slab(-760, y + dy, 1620, 88, wood, 12)).join('') + [-40, 64].map(dy => slab(-780, y + dy, 1660, 98, shade(wood, .1), 14)).join(''),
  chair: (y, floor, {cloth, metal}) => [-250, 190].map(x => slab(x, y, 34, floor - y - 20, metal)).join('') + slab(-330, y - 520, 520, 520, shade(cloth, -.12), 130) + slab(-310, y - 50, 590, 130, cloth, 56),
  // Three in a row, as Yuna has them
  chairs: y => placed([60, y + 470], THINGS['kitchen-chairs'].draw(), 0, 1.06),
  // The lid goes last and juts out 16 on either side, from -436 to 316 over a box from -420 to
  // 300.
  crate: (y, floor, {wood}) => slab(-420, y - 30, 720, floor - y, wood) + range(3, i => wire([[-416, y + 80 + i * 110], [296, y + 80 + i * 110]], shade(wood, -.45), 4)).join('') + [-420, 240].map(x => slab(x, y + 10, 60, floor - y - 40, shade(wood, .1))).join('') + slab(-436, y - 46, 752, 70, shade(wood, .18)),
  // the seat in a window: it has no back, so that one sees out
  sill: (y, floor, {cloth, wood}) => slab(-1500, y + 40, 3000, floor - y + 500, shade(wood, -.1), 0) + [-700, -100, 500].map(x => slab(x, y + 130, 500, 300, wood, 12)).join('') + slab(-1500, y - 44, 3000, 124, cloth, 50) + pillow(-420, y - 190, -14, mixed(cloth, '#ffd98a', .72)),
  // The mattress hides the lower part of the pillows, and the blanket lies on the mattress. The
  // paler strip shares the blanket's two left corners, so move those points in both shapes
  // together.
  bed: (y, floor, {cloth}) => pillow(-470, y - 230, -8, '#f6ecf4', 1.25) + pillow(-330, y - 160, 10, mixed(cloth, '#fff0f4', .62), 1.15) + slab(-1500, y - 30, 3000, floor - y + 700, mixed(cloth, '#f7e6ee', .72), 80) + shape([[-190, y - 46], [1700, y - 60], [1700, y + 1200], [60, y + 1200]], cloth, 4) + shape([[-190, y - 46], [-60, y - 48], [190, y + 1200], [60, y + 1200]], mixed(cloth, '#fff0f4', .45), 4) + range(4, i => wire(spline([[120 + i * 260, y + 20], [90 + i * 270, y + 190], [150 + i * 250, y + 420]]), shade(cloth, -.3), 5, .6)).join(''),
  // the roof of a van
  roof: (y, floor) => slab(-1000, y - 20, 1900, 1500, '#e9a52f', 120) + slab(-900, y + 250, 760, 330, '#3a4a7c', 50) + slab(-60, y + 250, 760, 330, '#3a4a7c', 50) + [-820, 20].map(x => fill([[x, y + 550], [x + 190, y + 280], [x + 270, y + 280], [x + 80, y + 550]], '#fff', .16)).join('') + slab(-1030, y - 60, 1960, 210, '#f7c45c', 60),
};

/**
 * Tables stand at fixed heights instead of following the joints: the top runs from 276 to 526, and
 * the things on it are placed near 490 to match.
 */
const TABLES = {
  wood: ({wood}) => slab(-1400, 560, 2800, 1200, shade(wood, -.25)) + slab(-1400, 520, 2800, 50, shade(wood, -.1)) + slab(-1400, 276, 2800, 250, shade(wood, .12), 0) + [352, 420, 478].map(y => wire([[-1400, y], [1400, y]], shade(wood, -.3), 2, .35)).join(''),
  // the edge of a pool, for somebody in the water
  poolside: () => fill([...spline(range(15, i => [i * 200 - 1400, 226 + i % 2 * 9])), [1400, 300], [-1400, 300]], '#58bccb', .72) + [[-250, 247, 190], [40, 256, 260], [330, 246, 150]].map(([x, y, w]) => wire(spline([[x - w / 2, y], [x, y - 5], [x + w / 2, y]]), '#eafcff', 5, .8)).join('') + slab(-1400, 520, 2800, 1200, '#2f9fb4', 0) + range(36, i => slab(-1400 + i * 78, 528, 72, 72, i % 3 ? '#3fb4c6' : '#2a7fa0', 4, 0)).join('') + slab(-1400, 276, 2800, 250, '#e9e4da', 0) + range(12, i => wire([[-1300 + i * 230, 280], [-1400 + i * 250, 522]], '#b9b2a6', 4, .8)).join(''),
};

const RED = '#d42a48', LEATHER = '#ecd2ac', CHROME = '#dfe4ee';
/**
 * The same line twice, the dark one 9 wider and underneath, so 4.5 of it shows along each side.
 */
const framed = (list, colour, width) => wire(list, '#3d3446', width + 9) + wire(list, colour, width);
/** An open car, seen from its side. Its door hides whoever sits there up to the elbow. */
function roadster(seat, elbow, passenger) {
  // Heights of the bodywork are offsets from the elbow, so that the door follows the arm. A third
  // value in a point is handed on to the spline untouched.
  const side = (list, colour) => shape(spline(list), colour, 4), at = list => list.map(([x, dy, corner]) => [x, elbow + dy, corner]);
  // The chairs hang on the seat's height instead of the elbow's. The headrest overlaps the back by
  // 30, which hides the join.
  const chair = (x, light) => slab(x - 60, seat - 800, 190, 170, shade(LEATHER, light), 60) + slab(x - 130, seat - 660, 330, 800, shade(LEATHER, light), 90) + [-36, 34, 104].map(dx => wire([[x + dx, seat - 620], [x + dx, seat]], shade('#b98f66', light), 4, .7)).join('');
  // foot runs from right to left because it is appended to sill, which runs from left to right. In
  // the other direction the two would cross instead of enclosing the lower panel.
  const windscreen = at([[520, 20], [330, -420], [450, -430], [760, 20]]), wheel = [...ring([330, elbow - 20], 44, 140), [374, elbow - 20]], sill = spline(at([[-1600, 300], [0, 250], [2200, 310]])), foot = at([[2200, 1400], [-1600, 1400]]);
  // The darker chair at 60 is drawn before the near one at -70. A passenger gets no steering
  // wheel.
  return {
    behind: side(at([[-1600, 10, 1], [-900, -50], [2200, -30], [2200, 300, 1], [-1600, 300, 1]]), shade(RED, -.5)) + chair(60, -.14) + chair(-70, 0) + fill(windscreen, '#cfe9f7', .4) + framed(windscreen, CHROME, 15),
    between: (passenger ? '' : framed(wheel, '#6b4a40', 20)) + side(at([[-1600, 60, 1], [-760, -30], [-420, 24], [0, 34], [420, 20], [640, -6], [2200, 90], [2200, 1400, 1], [-1600, 1400, 1]]), RED) +
      wire(spline(at([[-1500, 110], [-700, 40], [-420, 62], [0, 70], [420, 58], [700, 40], [2000, 130]])), '#ffb0b4', 10, .9) + fill([...sill, ...foot], '#5a0f30', .38) + wire(sill, '#ff7a8c', 7, .8) +
      [[-340, -60], [446, 40]].map(([x, bend]) => wire(spline(at([[x, 26], [x + bend * .2, 300], [x + bend, 900]])), shade(RED, -.55), 6)).join('') + slab(-290, elbow + 130, 130, 30, CHROME, 15) + slab(500, elbow - 90, 120, 84, RED, 36) + slab(548, elbow - 16, 20, 30, '#3d3446', 4),
  };
}

/** Returns the layer behind the person, and the layer between body and arms. things: objects beside the person. */
export function furniture({stance, joints, seat}, materials, things) {
  // The larger y is the lower elbow, so a rail or car door stays beneath both arms: elbows at 300
  // and 320 give 354.
  const floor = joints.floor[1], {wood, stone, metal, cloth} = materials, elbow = Math.max(joints.elbowLeft[1], joints.elbowRight[1]) + 34;
  // These are functions so that only the cases that use them draw the shadow or the things.
  const onFloor = () => haze([joints.floor[0] + (stance.seated ? 200 : 0), floor - 14], 420, 60, CLOTH_SHADOW, .5), beside = () => standing(things, [[-440, floor - 10], [480, floor - 10]]);
  const dye = mixed(cloth, '#fff0dc', .4), stripe = (y, h, colour) => fill([[-1500, y], [2100, y], [2100, y + h], [-1500, y + h]], colour);
  const rug = top => stripe(top, 1100, dye) + stripe(top + 16, 12, shade(dye, -.22)) + stripe(top + 40, 5, shade(dye, -.22));
  // Each case returns behind, but between, before and ground only where it needs them, so a caller
  // has to cope with their absence.
  switch (stance.on) {
    case 'table': return {behind: '', between: TABLES[materials.table](materials) + haze([0, 350], 330, 60, CLOTH_SHADOW, .4), before: standing(things, [[190, 490], [-190, 496]])};
    // The handrail comes last and covers the tops of the bars: it ends at elbow + 42, and they
    // begin at elbow + 30.
    case 'rail': return {behind: onFloor(), between: range(19, i => slab(-1400 + i * 156, elbow + 30, 22, floor - elbow, metal)).join('') + slab(-1400, floor - 100, 2800, 30, metal) + slab(-1400, elbow - 14, 2800, 56, wood, 14), before: standing(things, [[290, elbow], [-330, elbow]])};
    // Thirty rows of five bricks run leftwards from the shoulder, odd rows shifted by half a step
    // of 200. Those rows end at the shoulder - 40, so the pillar from -120 to -28 has to come
    // after them to hide the uneven ends. The tint follows from i, between .35 and .59, so the
    // wall looks the same on every run.
    case 'wall': return {behind: onFloor() + slab(-1400, -1400, 1400 + joints.shoulderLeft[0] - 30, floor + 1390, stone) + range(150, i => slab(joints.shoulderLeft[0] - 330 - i % 5 * 200 + (Math.floor(i / 5) % 2 ? 100 : 0), Math.floor(i / 5) * 76 - 900, 190, 66, mixed(stone, '#b5614a', .35 + i * 7 % 4 * .08), 4, 0)).join('') + slab(joints.shoulderLeft[0] - 120, -1400, 92, floor + 1390, shade(stone, .16)) + beside()};
    // The near post of a door frame, with the wall beside it
    case 'door': {
      // post is the right edge of the door post, 44 beyond the left wrist. The wall ends at post -
      // 130, tucked 20 under a post that begins at post - 150.
      const post = joints.wristLeft[0] + 44, trim = mixed(stone, '#fff6ea', .75), wall = mixed(stone, cloth, .22);
      return {behind: onFloor() + slab(-1600, -1500, 1600 + post - 130, floor + 1490, wall, 0, 0) + slab(-1600, floor - 150, 1600 + post - 130, 140, trim, 0) + slab(post - 150, -1500, 150, floor + 1490, trim, 0) + [-112, -34].map(x => wire([[post + x, -1500], [post + x, floor - 12]], shade(trim, -.2), 5)).join('') + beside()};
    }
    // The patch in between has the rug's own colour, so it merges with the ground while its wavy
    // upper edge, near 250, covers the body below.
    case 'rug': return {behind: '', ground: rug(130),
      between: fill([[-300, 700], ...spline([[-260, 262], [-120, 252], [0, 264], [140, 248], [270, 240]]), [300, 700]], dye) + haze([140, 304], 520, 62, CLOTH_SHADOW, .5), before: standing(things, [[330, 420], [-330, 330]])};
    // The car brings its own layers and leaves out the things and the floor shadow. Any other name
    // must be a key of SEATS.
    case 'seat': return materials.seat === 'roadster' ? roadster(seat, elbow, stance.passenger) : {behind: onFloor() + SEATS[materials.seat](seat, floor, materials) + standing(things, [[-310, seat + 10], [560, seat]])};
    // Steps follow every 180, upper ones first, so each tread covers the foot of the riser above.
    // The second tread, from seat - 56 to seat + 6, is the one sat on. The block at seat + 484
    // continues the same spacing.
    case 'steps': return {behind: range(4, i => slab(-1400, seat - 220 + i * 180, 2800, 190, shade(stone, -.14), 0) + slab(-1400, seat - 236 + i * 180, 2800, 62, shade(stone, .12), 8)).join('') + slab(-1400, seat + 484, 2800, 900, stone, 0) + haze([60, seat - 10], 340, 60, CLOTH_SHADOW, .4) + standing(things, [[-290, seat - 10], [520, seat - 10]])};
    // The person stands on the box, so floor is the height of its lid and the box goes on below
    // it. Things are not drawn here.
    case 'box': return {behind: slab(joints.floor[0] - 300, floor + 4, 600, 330, shade(wood, -.1)) + [-190, 0, 190].map(x => wire([[joints.floor[0] + x, floor + 40], [joints.floor[0] + x, floor + 330]], shade(wood, -.4), 4)).join('') + slab(joints.floor[0] - 330, floor - 46, 660, 62, shade(wood, .16)) + haze([joints.floor[0], floor - 18], 230, 22, CLOTH_SHADOW, .5)};
    // A low pose gets a rug from 190 above the floor point, unless the materials name a floor.
    default: return stance.low && !materials.floor ? {behind: '', ground: rug(floor - 190) + onFloor() + beside()} : {behind: onFloor() + beside()};
  }
}

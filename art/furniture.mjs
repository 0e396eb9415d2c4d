// The furniture that a pose sits or leans on, drawn in the person's coordinates so that it lines up exactly.
import {mixed, shade} from './ink.mjs';
import {held} from './held.mjs';
import {CLOTH_SHADOW, haze, inkOf, range, wire} from './people/pen.mjs';
import {shaded} from './places/parts.mjs';

const slab = (x, y, w, h, colour, round = 6, line = 3) => shaded(x, y, w, h, [shade(colour, .1), shade(colour, -.2)], round) + `<rect x="${x}" y="${y}" width="${w}" height="${h}" rx="${round}" fill="none" stroke="${inkOf(colour)}" stroke-width="${line}"/>`;
const standing = (things, spots) => things.map((word, i) => haze([spots[i][0], spots[i][1]], 110, 20, CLOTH_SHADOW, .4) + held(word, spots[i], 'beneath')).join('');

const SEATS = {
  sofa: (y, floor, {cloth}) => slab(-900, y - 470, 1900, 520, shade(cloth, -.12), 110) + [-300, 330].map(x => wire([[x, y - 440], [x, y - 40]], shade(cloth, -.45), 4)).join('') + slab(-900, y + 90, 1900, floor - y - 130, shade(cloth, -.22), 30) + slab(-920, y - 60, 1940, 190, cloth, 60) +
    `<g transform="rotate(-12 -330 ${y - 190})">${slab(-520, y - 360, 370, 340, mixed(cloth, '#ffd98a', .72), 70)}</g>`,
  bench: (y, floor, {wood}) => [-560, 640].map(x => slab(x, y - 420, 44, floor - y + 400, '#3d3446')).join('') + [-420, -300, -180].map(dy => slab(-760, y + dy, 1620, 88, wood, 12)).join('') + slab(-780, y - 40, 1660, 110, shade(wood, .1), 14),
  chair: (y, floor, {cloth, metal}) => [-250, 190].map(x => slab(x, y, 34, floor - y - 20, metal)).join('') + slab(-330, y - 520, 520, 520, shade(cloth, -.12), 130) + slab(-310, y - 50, 590, 130, cloth, 56),
  crate: (y, floor, {wood}) => slab(-420, y - 30, 720, floor - y, wood) + range(3, i => wire([[-416, y + 80 + i * 110], [296, y + 80 + i * 110]], shade(wood, -.45), 4)).join('') + [-420, 240].map(x => slab(x, y + 10, 60, floor - y - 40, shade(wood, .1))).join('') + slab(-436, y - 46, 752, 70, shade(wood, .18)),
};

/** Returns the layer behind the person, and the layer between body and arms. things: objects beside the person. */
export function furniture({stance, joints, seat}, materials, things) {
  const floor = joints.floor[1], {wood, stone, metal} = materials, elbow = Math.max(joints.elbowLeft[1], joints.elbowRight[1]) + 34;
  const onFloor = () => haze([joints.floor[0] + (stance.seated ? 200 : 0), floor - 14], 420, 60, CLOTH_SHADOW, .5), beside = () => standing(things, [[-440, floor - 10], [480, floor - 10]]);
  switch (stance.on) {
    case 'table': return {behind: '', between: slab(-1400, 560, 2800, 1200, shade(wood, -.25)) + slab(-1400, 520, 2800, 50, shade(wood, -.1)) + slab(-1400, 276, 2800, 250, shade(wood, .12), 0) + [352, 420, 478].map(y => wire([[-1400, y], [1400, y]], shade(wood, -.3), 2, .35)).join('') + haze([0, 350], 330, 60, CLOTH_SHADOW, .4), before: standing(things, [[190, 490], [-190, 496]])};
    case 'rail': return {behind: onFloor(), between: range(19, i => slab(-1400 + i * 156, elbow + 30, 22, floor - elbow, metal)).join('') + slab(-1400, floor - 100, 2800, 30, metal) + slab(-1400, elbow - 14, 2800, 56, wood, 14), before: standing(things, [[290, elbow], [-330, elbow]])};
    case 'wall': return {behind: onFloor() + slab(-1400, -1400, 1400 + joints.shoulderLeft[0] - 30, floor + 1390, stone) + range(150, i => slab(joints.shoulderLeft[0] - 330 - i % 5 * 200 + (Math.floor(i / 5) % 2 ? 100 : 0), Math.floor(i / 5) * 76 - 900, 190, 66, mixed(stone, '#b5614a', .35 + i * 7 % 4 * .08), 4, 0)).join('') + slab(joints.shoulderLeft[0] - 120, -1400, 92, floor + 1390, shade(stone, .16)) + beside()};
    case 'seat': return {behind: onFloor() + SEATS[materials.seat](seat, floor, materials) + standing(things, [[-310, seat + 10], [560, seat]])};
    case 'steps': return {behind: range(4, i => slab(-1400, seat - 220 + i * 180, 2800, 190, shade(stone, -.14), 0) + slab(-1400, seat - 236 + i * 180, 2800, 62, shade(stone, .12), 8)).join('') + slab(-1400, seat + 484, 2800, 900, stone, 0) + haze([60, seat - 10], 340, 60, CLOTH_SHADOW, .4) + standing(things, [[-290, seat - 10], [520, seat - 10]])};
    default: return {behind: onFloor() + beside()};
  }
}

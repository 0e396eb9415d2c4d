// Weather effects around the person. They avoid the face.
import {circle, each, glow, line, oval, path, random, soft} from './places/parts.mjs';

// Spread evenly: chance alone makes clumps.
const scattered = (n, [faceX, faceY], draw) => {
  // Each index steps by a fixed fraction and wraps at 1, plus a jitter below .07. Before jitter, i
  // = 1 gives x 453 and y 513.
  const next = random(2024), spread = (i, step) => (i * step + next() * .07) % 1;
  // All three random values are drawn before the distance test, so a piece skipped near the face
  // doesn't change the others.
  return each(n, i => { const [x, y, size] = [spread(i, .7549) * 600, spread(i, .5698) * 900, next()]; return Math.hypot(x - faceX, y - faceY - 40) < 165 ? '' : draw(x, y, size, i); });
};
const flakes = (colours, d) => face => scattered(46, face, (x, y, size, i) => path(d, colours[i % colours.length], `transform="translate(${x} ${y}) rotate(${i * 67}) scale(${.6 + size * .9})"`));

/**
 * Each effect takes the face's x and y and returns markup; mist ignores them.
 */
export const AIR = {
  rain: face => scattered(150, face, (x, y, size) => line(`M${x} ${y}l-7 ${24 + size * 26}`, '#dfeaff', 1.6, `opacity="${.2 + size * .3}"`)),
  // The cube keeps most flakes small: size .5 gives radius 2.35, size 1 would give 7.6.
  snow: face => soft(.8, scattered(110, face, (x, y, size) => circle(x, y, 1.6 + size ** 3 * 6, '#fff', .85))),
  petals: flakes(['#ffb3c9', '#f2728f', '#ffe0e8'], 'M-9 0Q-2 -9 10 -3Q4 8 -9 0Z'),
  leaves: flakes(['#e8643c', '#f5b13d', '#c9503a'], 'M-11 0Q0 -9 12 0Q0 9 -11 0Z'),
  confetti: flakes(['#ff7aa2', '#ffd166', '#8fd0c5', '#b79cff', '#fff'], 'M-6 -3H6V3H-6Z'),
  sparks: face => scattered(30, face, (x, y, size) => glow(x, y, 8 + size * 16, '#ffc46e', .7) + circle(x, y, 1 + size * 1.6, '#fff3c4')),
  // The shadow of a blind. The eyes are in the light.
  blinds: ([, y]) => soft(3, each(14, i => path(`M-40 ${y - 554 + i * 88}L640 ${y - 626 + i * 88}v34L-40 ${y - 520 + i * 88}Z`, '#141a4c', 'opacity=".38"'))),
  mist: () => soft(30, [[60, 760, 220], [500, 680, 200], [300, 900, 300], [560, 300, 110]].map(([x, y, r]) => oval(x, y, r, 70, '#fff', .42)).join('')),
};

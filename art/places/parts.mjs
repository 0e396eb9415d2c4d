// Building blocks for places. A place is 600 x 900 and soft, so that the person in front of it stands out.
import {emoji} from '../things.mjs';
import {INK} from '../ink.mjs';

/**
 * Shared by every drawing made in one run, so that gradients, filters and clips of several
 * pictures in one page don't collide. Ids therefore depend on the order of calls, and a finished
 * string used twice repeats its ids.
 */
let count = 0;
const newId = () => 'q' + ++count;
/** A seeded generator, so that a place looks the same in every build. */
export const random = seed => () => (seed = (seed * 16807) % 2147483647) / 2147483647;
/**
 * Calls draw in order from 0, which matters when draw takes numbers from a seeded generator. A
 * count of 0 gives an empty string.
 */
export const each = (n, draw) => Array.from({length: n}, (_, i) => draw(i)).join('');

/**
 * The sixth argument is the corner radius, while circle and oval take opacity last. Anything in
 * more is written into the tag as it stands, so it must be whole attributes.
 */
export const rect = (x, y, w, h, fill, round = 0, more = '') => `<rect x="${x}" y="${y}" width="${w}" height="${h}" rx="${round}" fill="${fill}" ${more}/>`;
export const circle = (x, y, r, fill, opacity = 1) => `<circle cx="${x}" cy="${y}" r="${r}" fill="${fill}" opacity="${opacity}"/>`;
export const oval = (x, y, rx, ry, fill, opacity = 1) => `<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" fill="${fill}" opacity="${opacity}"/>`;
export const path = (d, fill, more = '') => `<path d="${d}" fill="${fill}" ${more}/>`;
/**
 * Without fill="none" SVG would fill the shape with black. Round caps reach half the width beyond
 * each end.
 */
export const line = (d, colour, width, more = '') => `<path d="${d}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round" ${more}/>`;
/**
 * The body is scaled first, then turned, then moved, so it should be drawn around 0 0. Stroke
 * widths scale along with it, and a positive turn is clockwise.
 */
export const at = (x, y, scale, body, turn = 0) => `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${scale})">${body}</g>`;
/**
 * x is the middle of the text and y its baseline. The text goes in as markup, so an ampersand has
 * to arrive as an entity.
 */
export const words = (text, x, y, size, fill, more = '') => `<text x="${x}" y="${y}" font-family="Nunito" font-weight="800" font-size="${size}" text-anchor="middle" fill="${fill}" ${more}>${text}</text>`;

/**
 * Returns the definition and the fill that refers to it; the caller must output both. Needs at
 * least two colours, as stops are spread by i / (length - 1): three colours give 0, .5 and 1, but
 * one would divide by zero.
 */
const ramp = (colours, x2 = 0, y2 = 1) => {
  const id = newId();
  return [`<linearGradient id="${id}" x1="0" y1="0" x2="${x2}" y2="${y2}">${colours.map((c, i) => `<stop offset="${i / (colours.length - 1)}" stop-color="${c}"/>`).join('')}</linearGradient>`, `url(#${id})`];
};
export const shaded = (x, y, w, h, colours, round = 0) => { const [defs, fill] = ramp(colours); return defs + rect(x, y, w, h, fill, round); };
export const sky = (colours, y = 0, height = 900) => shaded(0, y, 600, height, colours);
/**
 * Blurs the body as one finished group. The filter area reaches 10% beyond the body on each side,
 * and blur past that edge is cut off.
 */
export const soft = (amount, body) => { const id = newId(); return `<filter id="${id}" x="-10%" y="-10%" width="120%" height="120%"><feGaussianBlur stdDeviation="${amount}"/></filter><g filter="url(#${id})">${body}</g>`; };
/**
 * Both stops have the same colour and only the opacity falls to 0, so the edge fades without a
 * dark rim.
 */
export const glow = (x, y, r, colour, strength = .8) => {
  const id = newId();
  return `<radialGradient id="${id}"><stop offset="0" stop-color="${colour}" stop-opacity="${strength}"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></radialGradient>${circle(x, y, r, `url(#${id})`)}`;
};
/**
 * Every light takes five draws, in the order x, y, radius, colour, opacity. Adding or reordering a
 * draw changes all lights for the same seed.
 */
export const lights = (seed, n, colours, top, bottom, small = 8, large = 30) => { const next = random(seed); return each(n, () => circle(next() * 600, top + next() * (bottom - top), small + next() * (large - small), colours[Math.floor(next() * colours.length)], .18 + next() * .4)); };
/** Foreground objects have the same outline as the people. */
export const near = (d, fill, width = 3) => `<path d="${d}" fill="${fill}" stroke="${INK}" stroke-width="${width}" stroke-linejoin="round"/>`;
/** Small props: outlined in the foreground, without an outline in the distance. */
export const thing = (name, x, y, size, turn = 0) => emoji(name, x, y, size, turn, 2);
export const farThing = (name, x, y, size, turn = 0) => emoji(name, x, y, size, turn, 0);

/**
 * Opacity sits on the group, not on the shapes, so that the overlaps of the circles don't show.
 */
export const cloud = (x, y, scale, opacity = .9) => `<g transform="translate(${x} ${y}) scale(${scale})" opacity="${opacity}" fill="#fff"><circle r="34"/><circle cx="40" cy="-18" r="42"/><circle cx="88" cy="0" r="32"/><rect x="-32" y="0" width="150" height="33" rx="16"/></g>`;
export const tree = (x, y, scale, leaves, lit) => at(x, y, scale, path('M-12 0L-7 -130H7L12 0Z', '#6b4636') +
  [[0, -190, 78], [-58, -150, 56], [58, -150, 58], [-30, -240, 56], [36, -236, 52]].map(c => circle(...c, leaves)).join('') + [[-18, -214, 48], [-62, -162, 34], [30, -200, 36]].map(c => circle(...c, lit)).join(''));
/**
 * Here y is the tip, not the foot as for tree; the lowest tier ends at y + 240. Each tier is wider
 * than the last and overlaps it.
 */
export const fir = (x, y, colour, snow) => [0, 60, 120].map(d => path(`M${x} ${y + d}L${x - 50 - d * .3} ${y + 120 + d}H${x + 50 + d * .3}Z`, colour) + (snow ? path(`M${x} ${y + d}L${x - 22} ${y + 54 + d}H${x + 22}Z`, snow) : '')).join('');
export const palm = (x, y, scale, lean = 26) => at(x, y, scale, path(`M-9 0Q${lean * .2} -150 ${lean} -300L${lean + 13} -298Q${lean * .5 + 18} -150 13 0Z`, '#7a4b3a') +
  [-160, -125, -90, -55, -20, 15, 195].map(turn => path('M0 0C46 -38 110 -34 160 18C108 2 50 6 0 0Z', '#2d6a55', `transform="translate(${lean + 5} -300) rotate(${turn + 20})"`)).join(''));
export const plant = (x, y, scale, leaves = '#3f8f5f', pot = '#d98a62') => at(x, y, scale, [-62, -38, -14, 12, 36, 60].map(turn => path('M0 0C-26 -60 -16 -120 0 -160C16 -120 26 -60 0 0Z', leaves, `transform="rotate(${turn})"`)).join('') + path('M-42 -8H42L32 74H-32Z', pot));
/**
 * The curve of the shade peaks at length + 1, right where the cord ends. The bulb hangs 38 lower,
 * partly below the shade.
 */
export const lamp = (x, length, light = '#ffdf9a', shade = '#40303a') => line(`M${x} 0V${length}`, '#3a2a33', 4) + path(`M${x - 34} ${length + 36}Q${x} ${length - 34} ${x + 34} ${length + 36}Z`, shade) + circle(x, length + 38, 12, '#fff4cf') + glow(x, length + 44, 130, light, .55);
export const streetlight = (x, y, height) => line(`M${x} ${y}V${y - height}`, '#2c2440', 7) + circle(x, y - height, 15, '#fff2c9') + glow(x, y - height, 95, '#ffdf9a', .7);

/**
 * The draws depend on the seed and the sizes but not on the colours, so two calls with the same
 * first four arguments give the same houses and windows. A small seed makes the first draw nearly
 * 0: seed 52 gives a first house about 46 wide.
 */
export const skyline = (seed, ground, low, high, colour, windows) => {
  const next = random(seed);
  let houses = '';
  for (let x = -20; x < 600;) {
    const w = 46 + next() * 50, h = low + next() * (high - low);
    // Walls go on 300 below the ground line, so no gap shows under the houses; a foreground
    // painted later has to cover them.
    houses += rect(x, ground - h, w, h + 300, colour);
    // The limits keep a margin around the windows. A house 60 wide gets columns at 9, 26 and 43,
    // the last ending 9 short of the wall.
    for (let wy = ground - h + 14; wy < ground - 10; wy += 22) for (let wx = x + 9; wx < x + w - 12; wx += 17)
      if (next() < .55) houses += rect(wx, wy, 8, 11, windows[Math.floor(next() * windows.length)], 1, `opacity="${.5 + next() * .5}"`);
    x += w + 3;
  }
  return houses;
};
/**
 * Books stand on the foot of their row and are .52 to .82 of gap high, 48 to 75 for the usual 92.
 * With a gap under about 56 the tallest would reach into the board above.
 */
export const shelf = (seed, x, y, w, rows, gap = 92, colours = ['#c65b5b', '#e0a34e', '#4f8a8b', '#6b6fb0', '#efe3cf', '#a9556f', '#7da26b'], wood = ['#7a4d38', '#54332a']) => {
  const next = random(seed);
  return rect(x, y, w, rows * gap + 10, wood[0], 4) + each(rows, row => {
    let books = rect(x + 8, y + 10 + row * gap, w - 16, gap - 10, wood[1]);
    // A book is at most 22 wide, so stopping 26 before the edge keeps the last one inside the
    // case.
    for (let bx = x + 12; bx < x + w - 26;) {
      const bw = 9 + next() * 13, bh = gap * (.52 + next() * .3);
      books += rect(bx, y + row * gap + gap - bh, bw, bh, colours[Math.floor(next() * colours.length)], 2);
      // About one book in ten is followed by an extra space of 24.
      bx += bw + 2 + (next() < .1 ? 24 : 0);
    }
    return books;
  });
};
/**
 * Returns clip and clipped body separately, so that pane can put its frame and glass between them.
 * Clipping doesn't move the body, which keeps picture coordinates.
 */
const opening = (x, y, w, h, body, round = 0) => { const id = newId(); return [`<clipPath id="${id}">${rect(x, y, w, h, '#000', round)}</clipPath>`, `<g clip-path="url(#${id})">${body}</g>`]; };
/** What is seen in an opening. */
export const through = (...seen) => opening(...seen).join('');
/** A window with something behind it, its crossbars in front. */
export const pane = (x, y, w, h, colours, view, {frame = '#fff7ee', bars = true, round = 0} = {}) => {
  const [clip, seen] = opening(x, y, w, h, view, round), [defs, fill] = ramp(colours);
  // Order matters: the frame is a full rectangle that the glass covers except for a 12 wide
  // border, then comes the view, then the bars on top.
  return defs + clip + rect(x - 12, y - 12, w + 24, h + 24, frame, 6 + round) + rect(x, y, w, h, fill, round) + seen +
    (bars ? rect(x + w / 2 - 4, y, 8, h, frame) + rect(x, y + h * .42, w, 7, frame) : '');
};
export const picture = (x, y, w, h, colours, frame = '#c99a4e') => rect(x - 9, y - 9, w + 18, h + 18, frame, 3) + shaded(x, y, w, h, colours) + circle(x + w * .64, y + h * .34, w * .13, '#fff3d0', .85) + path(`M${x} ${y + h * .8}Q${x + w * .3} ${y + h * .5} ${x + w * .55} ${y + h * .74}T${x + w} ${y + h * .66}V${y + h}H${x}Z`, '#00000030');
/**
 * One fold for each full 26 of width: 100 gives folds at 10, 36 and 62, and less than 26 gives
 * none.
 */
export const curtain = (x, w, height, colour, fold) => rect(x, 0, w, height, colour) + each(Math.floor(w / 26), i => rect(x + 10 + i * 26, 0, 9, height, fold, 4, 'opacity=".55"'));
/**
 * Glints grow thicker and further apart towards the viewer through i * i * .5. The last lies 322.5
 * below top, so a top beyond about 577 puts some outside the picture.
 */
export const water = (top, colours, shine, seed = 5) => { const next = random(seed); return sky(colours, top, 900 - top) + each(26, i => { const y = top + 10 + i * i * .5; return rect(next() * 560 - 20, y, 40 + next() * 90, 3 + i * .12, shine, 2, `opacity="${.25 + next() * .4}"`); }); };
export const plane = (x, y, scale, turn = -12, colour = '#fff') => at(x, y, scale, path('M-70 4C-60 -8 50 -10 74 0C50 10 -60 12 -70 4Z', colour) + path('M-8 2L-40 40H-24L26 4Z', colour) + path('M-66 2L-82 -22H-68L-48 0Z', colour), turn);
export const crate = (x, y, w, h, colour = '#c58f5c') => rect(x, y, w, h, colour, 4) + rect(x, y + h * .42, w, 7, '#00000028') + rect(x + 8, y + 6, 7, h - 12, '#00000022') + rect(x + w - 15, y + 6, 7, h - 12, '#00000022');
/** A table top across the foot of the picture. */
export const table = (colour, things = '') => near('M-10 782Q300 752 610 782V920H-10Z', colour) + line('M-10 802Q300 772 610 802', '#fff', 5, 'opacity=".35"') + things;

/**
 * Factors and offsets for red, green and blue, in that order. White becomes 76, 88, 177 and black
 * 7, 9, 34, so every result fits two hex digits.
 */
const MOONLIGHT = [.27, .31, .56], DARKNESS = [7, 9, 34];
/** The same drawing after dark, with no lamp lit. By moonlight, colours are half as strong. */
export const afterDark = svg => svg.replace(/="#(fff|[0-9a-f]{6})"/g, (_, colour) => {
  // Averaging each channel with this grey is what halves the strength of the colour. The pattern
  // takes only fff or six lower-case digits that fill the whole attribute, so translucent
  // eight-digit shades and gradient references stay as they are.
  const rgb = [0, 2, 4].map(i => colour === 'fff' ? 255 : parseInt(colour.slice(i, i + 2), 16)), grey = rgb[0] * .3 + rgb[1] * .59 + rgb[2] * .11;
  return `="#${rgb.map((value, i) => Math.round((value + grey) / 2 * MOONLIGHT[i] + DARKNESS[i]).toString(16).padStart(2, '0')).join('')}"`;
});
export const stars = (seed, bottom, n = 40) => lights(seed, n, ['#fff'], 0, bottom, .8, 2);
export const moon = (x, y, r) => glow(x, y, r * 4, '#dfe8ff', .45) + circle(x, y, r, '#fff6dc') + circle(x - r * .3, y + r * .25, r * .2, '#eadfc4') + circle(x + r * .34, y - r * .3, r * .14, '#eadfc4');
/** The windows of a skyline, lit. */
export const cityLights = (...houses) => skyline(...houses, 'none', ['#ffd98a', '#ffe9b8', '#ffb3c9']);
/**
 * Bulbs follow the same parabola as the string: at t = .5 both are sag below y, and the bulb hangs
 * 8 lower. For y 50 and sag 44 the middle bulb is at 102. The added half keeps bulbs off the
 * picture's edges.
 */
export const garland = (y, sag, n = 11) => line(`M0 ${y}Q300 ${y + sag * 2} 600 ${y}`, '#3a2a33', 2.5) + each(n, i => { const t = (i + .5) / n, at = [t * 600, y + 4 * sag * t * (1 - t) + 8]; return glow(...at, 38, '#ffd88a', .65) + circle(...at, 5.5, '#fff3c4'); });
/** A floor from y down. */
export const boards = (y, colour, gap) => rect(0, y, 600, 900 - y, colour) + each(8, i => line(`M${i * 130 - 150} 900L${i * 86} ${y}`, gap, 3));
/**
 * The angle 1.571 is a quarter turn, so the four bands are evenly spaced. Flat ends are set
 * through style because line already writes a stroke-linecap attribute, and style wins over it.
 * The hole is painted, so pass the colour behind the ring.
 */
export const lifebuoy = (x, y, r, hole) => circle(x, y, r, '#f4f7f8') + each(4, i => { const on = turn => `${x + Math.cos(i * 1.571 + turn) * r * .76} ${y + Math.sin(i * 1.571 + turn) * r * .76}`; return line(`M${on(.4)}A${r * .76} ${r * .76} 0 0 1 ${on(1.1)}`, '#e2483d', r * .48, 'style="stroke-linecap:butt"'); }) + circle(x, y, r * .52, hole);
/**
 * The halo needs no filter: six faint strokes, from 4.6 down to 1.6 times the width, overlap and
 * add up towards the tube.
 */
export const neonTube = (d, colour, width) => each(6, i => line(d, colour, width * (4.6 - i * .6), 'opacity=".12"')) + line(d, colour, width) + line(d, '#fff', width * .3);
/** A flame that burns at x, y. */
export const flame = (x, y, size) => at(x, y, size, path('M0 -110Q46 -56 34 -18Q24 4 0 4T-34 -18Q-40 -50 -14 -66Q-10 -88 0 -110Z', '#ff8a2c') + path('M2 -74Q26 -40 20 -16Q12 0 0 0T-20 -16Q-20 -40 2 -74Z', '#ffc23d') + path('M0 -40Q12 -22 8 -8Q4 0 0 0T-8 -8Q-10 -22 0 -40Z', '#fff6d0'));
/** A burning candle that stands on x, y. */
export const candle = (x, y, height) => rect(x - 8, y - height, 16, height, '#ffeeda', 3) + glow(x, y - height - 10, 60, '#ffc46e', .7) + path(`M${x} ${y - height - 24}q10 15 0 22q-10 -7 0 -22Z`, '#fff0b8');

// Eyes and mouths, and the moods that they show. The face is turned a little to the right, so the far eye is narrower.
import {INK, curve, mixed, outline, shade, stroke} from './ink.mjs';

// eyes: how each is opened, the near one first; gaze: away from us; brows: instead of the person's own, lift: how high they go
// nod: how far the head leans, in degrees
export const MOODS = {
  smile: {mouth: 'smile'},
  joy: {eyes: ['glad', 'glad'], mouth: 'grin', nod: -2},
  laugh: {eyes: ['laughing', 'laughing'], lift: 8, mouth: 'laugh', nod: -5},
  flirt: {eyes: ['half', 'half'], lift: 6, mouth: 'smirk', blush: 1.2, nod: 4},
  wink: {eyes: ['glad', 'laughing'], mouth: 'grin', nod: -4},
  dream: {eyes: ['shut', 'shut'], mouth: 'smile', nod: 4},
  kiss: {eyes: ['shut', 'shut'], mouth: 'kiss', blush: 1.4, nod: 3},
  love: {eyes: ['glad', 'glad'], sparkle: true, brows: '07', mouth: 'beam', blush: 1.7, nod: 5},
  shy: {eyes: ['half', 'half'], gaze: [17, 5], brows: '02', mouth: 'small', blush: 1.8, nod: 6},
  cool: { mouth: 'smirk', nod: -2},
  surprised: {eyes: ['wide', 'wide'], brows: '07', lift: 14, mouth: 'oh', nod: -3},
  sad: {eyes: ['half', 'half'], gaze: [6, 6], brows: '01', mouth: 'sad', blush: .6, nod: 6},
  angry: {eyes: ['half', 'half'], brows: '13', mouth: 'tight', nod: 2},
};

// How high the lids arch, and how far the outer corner rises.
const EYES = {round: {upper: 39, lower: 24, slant: 0}, almond: {upper: 36, lower: 23, slant: 9}, narrow: {upper: 32, lower: 21, slant: 11}, calm: {upper: 34, lower: 22, slant: 1}};
// Upper and lower lid, as a share of the usual.
const OPENINGS = {open: [1, 1], glad: [1, .78], half: [.76, .92], wide: [1.22, 1.2]};
/**
 * The order matches `eyes` in the moods, near eye first. `half` is half the eye's width, and
 * `inwards` is the direction of the nose: the near eye's outer corner is at 456 - 55 = 401, the
 * far one's at 650 + 36 = 686.
 */
const SOCKETS = [{x: 456, y: 522, half: 55, inwards: 1}, {x: 650, y: 514, half: 36, inwards: -1}];

/**
 * Fixed decimals keep long fractions out of the SVG text. All four measures must be numbers.
 */
const oval = (x, y, rx, ry, fill, more = '') => `<ellipse cx="${x.toFixed(1)}" cy="${y.toFixed(1)}" rx="${rx.toFixed(1)}" ry="${ry.toFixed(1)}" fill="${fill}" ${more}/>`;

/**
 * `id` must differ for each eye in a drawing, as it names the clip path that cuts the iris to the
 * shape of the lids.
 */
function eye(who, {x, y, half, inwards}, opening, {gaze = [0, 0], sparkle}, id) {
  const {upper, lower, slant} = EYES[who.eyes ?? (who.sex === 'f' ? 'almond' : 'calm')], lashes = who.sex === 'f';
  // from the outer corner to the inner one
  const lid = height => [[-1, -slant], [-.62, height * .74 - slant * .5], [0, height], [.6, height * .72 + 2], [1, 7]].map(([along, down]) => [x + along * half * inwards, y + down]);
  // Relies on the line starting at the outer corner. The wing runs from beyond that corner back
  // into the second point of the lid. It shrinks with the eye: 20 units out for the near one,
  // about 13 for the far one.
  const lashLine = line => {
    const [cx, cy] = line[0], wing = [[cx - 20 * inwards * half / 55, cy - (opening === 'shut' ? 4 : 15)], [cx + 2 * inwards, cy - 3], line[1]];
    return stroke(line, lashes ? 16 : 14) + (lashes ? stroke(wing, 14) : '');
  };
  // Openings without an entry in OPENINGS have no eyeball, only lashes. A shut lid sags by 20 and
  // a laughing one arches by 20, both moved down by 6: the near eye's middle is then at y=548 or
  // y=508.
  if (!(opening in OPENINGS)) return lashLine(lid(opening === 'shut' ? 20 : -20).map(([px, py]) => [px, py + 6]));

  // Both lids run from the outer to the inner corner, so the lower one is reversed to close the
  // shape. A glad almond eye reaches 36 up and 23 * .78, about 18, down.
  const [up, down] = OPENINGS[opening], top = lid(-upper * up), bottom = lid(lower * down), shape = outline([...curve(top), ...curve(bottom).reverse()]);
  // Only the far eye is under 50, so its iris is squeezed to .8 and moved 5 to the left. A shy
  // gaze of [17, 5] puts the near iris at (472, 522) and the far one at about (658, 514).
  const narrow = half < 50 ? .8 : 1, [ix, iy] = [x + (gaze[0] - 1) * narrow - (narrow < 1 ? 5 : 0), y - 5 + gaze[1]], iris = who.iris ?? '#7a4a2c';
  const disc = (r, fill, dy = 0) => oval(ix, iy + dy, r * narrow, r, fill);
  const glint = oval(ix + 10 * narrow, iy - 8, 6.5, 6.5, '#fff') + (sparkle ? oval(ix - 10 * narrow, iy + 9, 4.5, 4.5, '#fff') : '');
  const crease = mixed(who.skin, INK, .5);
  // Iris, shadow and glint are clipped to the shape, so a lowered lid covers the iris. The lines
  // of the lids follow outside the group, or the clip would cut away their outer half.
  return `<clipPath id="${id}"><path d="${shape}"/></clipPath><path d="${shape}" fill="#fffaf7"/><g clip-path="url(#${id})">` +
    disc(29, mixed(iris, INK, .65)) + disc(25, iris) + disc(17, shade(iris, .22), 8) + disc(sparkle ? 16 : 14, INK) + `<g opacity=".16">${stroke(top, 36)}</g>${glint}</g>` +
    stroke(bottom, 4.5, crease) + stroke(lid(-upper * Math.max(up, .95) - 15).slice(1, 4), 4.5, crease) + lashLine(top);
}

/**
 * A mood without `eyes` leaves both open.
 */
export const eyes = (who, mood, id) => SOCKETS.map((socket, i) => eye(who, socket, mood.eyes?.[i] ?? 'open', mood, `${id}e${i}`)).join('');

// The corners, how far the upper lip sags between them, and how far the mouth is open.
const MOUTHS = {
  smile: {from: [488, 678], to: [626, 668], sag: 21}, small: {from: [512, 686], to: [612, 678], sag: 14}, smirk: {from: [490, 672], to: [620, 682], sag: 16},
  sad: {from: [510, 702], to: [612, 696], sag: -10}, tight: {from: [504, 696], to: [616, 690], sag: -4}, kiss: {from: [540, 692], to: [602, 688], sag: 2, pout: 1.35},
  beam: {from: [486, 674], to: [628, 664], sag: 14, open: 26}, grin: {from: [480, 670], to: [632, 660], sag: 12, open: 40}, laugh: {from: [480, 666], to: [632, 656], sag: 8, open: 64},
  oh: {from: [534, 694], to: [596, 690], sag: -16, open: 38},
};

/**
 * Works from one line between the corners: the edges of the lips and of the opening are that line,
 * bent by different amounts.
 */
export function mouth(who, mood, id) {
  const {from, to, sag, open = 0, pout = 1} = MOUTHS[mood.mouth], painted = who.sex === 'f';
  // A point at a share of the way between the corners, `down` below the straight line. A negative
  // value lies above it, which is how a sad mouth arches.
  const along = (share, down) => [from[0] + (to[0] - from[0]) * share, from[1] + (to[1] - from[1]) * share + down];
  const lip = down => [from, along(.24, down * .76), along(.56, down), along(.84, down * .68), to];
  const between = (a, b) => outline([...curve(a), ...curve(b).reverse()]);
  // With `open` at 0 the two lines are the same.
  const top = lip(sag), bottom = lip(sag + open), dark = mixed(who.lips, INK, painted ? .6 : .8);

  // Open lips are stretched thinner, to .72. A painted kiss has 1.35, an unpainted smile .75.
  const full = (painted ? 1 : .75) * pout * (open ? .72 : 1);
  // The upper edge has two peaks, at .48 and .68, with a dip at .58. For a painted smile with a
  // sag of 21 these lie 4, 2.3 and 8 below the line of the corners.
  const bow = [from, along(.26, sag * .76 - 9 * full), along(.48, sag - 17 * full), along(.58, sag - 13 * full), along(.68, sag * .92 - 17 * full), along(.86, sag * .62 - 8 * full), to];
  // Both lips are one shape. The closing line or the opening is painted over it and parts them.
  const lips = `<path d="${between(bow, lip(sag + open + 25 * full))}" fill="${painted ? who.lips : mixed(who.skin, who.lips, .6)}"/>` +
    (painted ? oval(...along(.6, sag + open + 12 * full), 14, 3.5, '#fff', 'opacity=".4"') : '');
  // A closed mouth needs only the line between the lips, and no clip path.
  if (!open) return lips + stroke(top, painted ? 7 : 9, dark);

  // The corners are shared, so the opening tapers to a point at either end.
  const inside = between(top, bottom);
  // The ending "o" keeps this clip apart from those of the eyes, which end in "e0" and "e1" and
  // may get the same id.
  return `${lips}<clipPath id="${id}o"><path d="${inside}"/></clipPath><path d="${inside}" fill="#5e1a2c"/><g clip-path="url(#${id}o)">` +
    oval(...along(.52, sag + open), 40, open * .3, '#e8707f') + `<path d="M${from[0]} 640V${from[1] + 8}${outline(curve(lip(sag + (sag < 0 ? 10 : 26)))).replace('M', 'L').slice(0, -1)}V640Z" fill="#fff"/></g>` +
    `<path d="${inside}" fill="none" stroke="${dark}" stroke-width="${painted ? 4 : 6}" stroke-linejoin="round"/>`;
}

// Draws hair from its pieces (see hairstyles.mjs). All pieces of a layer share one outline.
import {INK, mixed, shade} from '../ink.mjs';
import {random} from '../places/parts.mjs';
import {GREY} from './features.mjs';
import {HAIRSTYLES} from './hairstyles.mjs';
import {SKIN_SHADOW, blend, clamp, distance, ease, fill, haze, known, lookUp, loop, pen, radians, range, shape, spline, stretch, under, within} from './pen.mjs';

// How far hair at this x moves when the head turns: over the face it follows the nose, beside the skull it stays.
const DEPTH = [[-130, -16], [-104, -26], [-80, -34], [-72, 26], [-56, 56], [0, 76], [40, 56], [72, 16], [100, -8], [140, -14]];

/** A closed line with round bumps, for curls. */
function scalloped(outline, size, next) {
  // The signed area gives the direction of the outline. The bumps rise to the left of the path,
  // which is outwards only when it runs clockwise on screen, so other outlines are reversed.
  const clockwise = outline.reduce((sum, p, i) => sum + outline.at(i - 1)[0] * p[1] - p[0] * outline.at(i - 1)[1], 0) > 0, line = clockwise ? outline : outline.toReversed();
  // Keeps a point only when it is .8 to 1.3 sizes from the last one kept, which makes the bumps
  // uneven.
  const marks = line.reduce((kept, p) => distance(p, kept.at(-1)) > size * (.8 + next() * .5) ? [...kept, p] : kept, [line[0]]);
  return marks.flatMap((a, i) => {
    const b = marks[(i + 1) % marks.length];
    // A bump rises to about .27 of the gap it spans. It leaves out its end point, as the next bump
    // starts there.
    return range(7, s => { const t = s / 7, bulge = Math.sin(Math.PI * t) ** .7 * .27; return [a[0] + (b[0] - a[0]) * t + (b[1] - a[1]) * bulge, a[1] + (b[1] - a[1]) * t - (b[0] - a[0]) * bulge]; });
  });
}

/** Hair that flows between two edges and parts into locks. */
function sheet({sheet: [inner, outer], locks = 4, tips = .72, wave = 0, shine = [.2], ragged = .12}, map, tones, next) {
  const [a, b] = [inner, outer].map(edge => spline(edge, false, 12));
  // The wave mirrors by the side on which the inner edge ends. It sets in lower down for inner
  // strands, from y 0 to 90 against -70 to 20 at the outer edge, so the roots lie flat.
  const waved = (line, u) => line.map(([x, y]) => map([x + wave * Math.sign(a.at(-1)[0]) * Math.sin(y / 21 + u * 1.5 + 1.2) * ease(-70 + (1 - u) * 70, 20 + (1 - u) * 70, y), y]));
  const strand = u => waved(blend(a, b, u), u);
  const shapes = range(locks, i => {
    // Each lock overlaps its neighbour by .15 of a lock. Past `tips` its edges close in on one
    // point: with a `tip` of .4 the left edge covers 40% of the width and the right one 60%. The
    // 1.0001 avoids dividing by zero when `tips` is 1, which leaves the ends blunt.
    const end = tips < 1 ? 1 - next() * ragged : 1, [left, right] = [i - (i ? .15 : 0), i + 1].map(u => stretch(strand(u / locks), 0, end)), tip = .3 + next() * .4, meet = t => clamp((t - tips) / (1.0001 - tips)) ** 2;
    return [...blend(left, right, t => meet(t) * tip), ...blend(right, left, t => meet(t) * (1 - tip)).reverse()];
  });
  const strokes = (n, draw) => range(n, i => draw((i + .3 + next() * .4) / n)).join(''), wide = clamp(distance(a[a.length >> 1], b[b.length >> 1]) / locks, 4, 12);
  const detail = pen(stretch(strand(.06), .3, 1), wide * 1.1, tones.dark, .55) + strokes(locks, u => pen(stretch(strand(u), .35 + next() * .2, .8 + next() * .2), wide * .7, tones.dark, .4)) +
    shine.map((t, n) => strokes(locks * 2, u => u < .15 || u > .92 ? '' : pen(stretch(strand(u), t - .05 - next() * .07, t + .05 + next() * .08), wide * .55, tones.light, n ? .4 : .62))).join('') +
    range(locks - 1, i => pen(stretch(strand((i + 1) / locks), next() * .3, .75 + next() * .2), 1.7, tones.ink, .6)).join('');
  // Strokes are clipped to the locks, except the line along the inner edge, which keeps its full
  // width.
  return {shapes, detail: within(shapes, detail) + pen(stretch(strand(0), 0, .85), 1.8, tones.ink, .7)};
}

function mass({mass: outline, curls, dark, thin}, map, tones, next) {
  const smooth = loop(outline), line = (curls ? scalloped(spline(outline, true, 24), curls, next) : smooth).map(map);
  const [xs, ys] = [0, 1].map(k => line.map(p => p[k])), [x0, x1, y0, y1] = [Math.min(...xs), Math.max(...xs), Math.min(...ys), Math.max(...ys)];
  // The number of coils follows the area of the box: 100 by 60 with curls of 20 gives 23. Those
  // that fall outside the outline are clipped.
  const coils = !curls ? '' : range(Math.round((x1 - x0) * (y1 - y0) / curls ** 2 * 1.5), () => {
    // A coil catches the light with a chance of .75 at the top, falling to .15 at the bottom.
    const [x, y, from, r] = [x0 + next() * (x1 - x0), y0 + next() * (y1 - y0), next() * 6, curls * (.25 + next() * .2)], lit = next() < .75 - (y - y0) / (y1 - y0) * .6;
    return pen(range(9, i => [x + r * Math.cos(from + i * .42), y + r * Math.sin(from + i * .42)]), curls * .11 + .6, lit ? tones.light : tones.ink, lit ? .45 : .55);
  }).join('');
  return {shapes: [line], colour: dark && tones.dark, thin, detail: within([line], (dark ? '' : haze([x0 + (x1 - x0) * .58, y0 + 26], (x1 - x0) * .4, 24, tones.light, .4)) + coils)};
}

function braid({braid: path, width}, map, tones) {
  const line = spline(path, false, 3).map(map);
  // One plait per point, leaning left and right by turns and narrowing downwards. The reversal
  // paints the upper ones last, over those below.
  const plaits = line.slice(0, -1).map(([x, y], i) => {
    const side = i % 2 ? 1 : -1, half = width / 2 * (1 - i / line.length * .45), at = (u, v) => [x + side * u * half, y + v];
    return {edge: loop([at(.75, -24), at(1, -2), at(.45, 20), at(-.35, 30), at(-.15, 2)]), shine: spline([at(.65, -10), at(.45, 6), at(0, 20)])};
  }).reverse();
  // The plaits are painted again as detail, each with its own outline, because the layer's shared
  // outline would merge them.
  return {shapes: plaits.map(plait => plait.edge), detail: plaits.map(plait => shape(plait.edge, tones.base, 1.4, tones.ink) + pen(plait.shine, 5, tones.light, .7)).join('')};
}

/** A hat presses the hair above its brim to the head; below, the hair spreads again. */
const pressed = (brim, [left, right]) => ([x, y]) => {
  // Above the brim the allowed half-width shrinks like a dome; below it, hair regains its width
  // over 120. At 60 below, x 110 with a limit of 82 becomes about 98.
  const edge = (x < 0 ? left : right) * Math.sqrt(1 - clamp((brim - y) / 80, 0, .9) ** 2), spread = clamp((y - brim) / 120) ** .8;
  return [Math.abs(x) > Math.abs(edge) ? edge + (x - edge) * spread : x, Math.max(y, -122)];
};

/** degrees: how far the head is turned, 90 for the profile; nod: how far it leans, against which long hair keeps hanging; brim: how low a hat sits, if there is one. */
export function hair(who, degrees, nod, brim) {
  // `next` is one sequence shared by all the layers: front takes its numbers first, then back,
  // then overBack when it is called. Another order, or one more call, changes the locks that
  // follow.
  const style = known(HAIRSTYLES, who.hair, 'hairstyle'), side = degrees === 90, {back = [], front, ears, overBack = back} = side ? style.side : style, turn = side ? 0 : Math.sin(radians(degrees)), next = random(4711);
  const tones = {base: who.hairColor, dark: mixed(shade(who.hairColor, -.3), INK, .2), light: who.sheen ?? mixed(shade(who.hairColor, .22), '#ffd9a8', .22), ink: mixed(who.hairColor, INK, .78)};
  const underHat = brim === undefined ? p => p : pressed(brim, side ? [-96, 70] : [-82, 82]);
  const turned = behind => ([x, y]) => {
    // Dividing x by the dome's width finds the right depth where the skull narrows: at y -95 the
    // dome is .8, so x 40 is looked up as 50. Long hair over the face follows the turn less, down
    // to .4 of it at y 170.
    const dome = Math.sqrt(1 - clamp((-y - 46) / 82, 0, .97) ** 2), depth = behind ? -22 : lookUp(DEPTH, x / dome), share = behind ? 1 : dome * (depth > 0 ? 1 - ease(60, 170, y) * .6 : 1);
    return underHat([x + turn * depth * share + Math.tan(radians(nod)) * Math.max(0, y - 50) * .8, y]);
  };
  // Sideburns run into a full beard without a line.
  const aboveBeard = side ? [[-300, -300], [300, -300], [300, 0], [-14, 0], [-14, 300], [-300, 300]] : [[-300, -300], [300, -300], [300, 0], [-300, 0]];
  const layer = (pieces, behind) => {
    const drawn = pieces.map(piece => (piece.sheet ? sheet : piece.braid ? braid : mass)(piece, turned(behind), tones, next));
    // Thin pieces get no outline, and cast no shadow either.
    const outline = under(drawn.flatMap(piece => piece.thin ? [] : piece.shapes), tones.ink, behind ? 2.8 : 1.9), bearded = who.beard === 'full' && !behind;
    // The outline of the whole layer goes down before any fill, so the fills hide the lines
    // between overlapping pieces.
    const svg = (bearded ? within([aboveBeard], outline) : outline) + drawn.map(piece => piece.shapes.map(line => fill(line, piece.colour || who.hairColor, piece.thin ?? 1)).join('') + piece.detail).join('') +
      (who.grey && !behind ? within(drawn.flatMap(piece => piece.shapes), (side ? [[-6, -30]] : [[-74, -34], [74, -34]]).map(at => haze(turned(false)(at), side ? 52 : 26, 54, GREY, who.grey)).join('')) : '');
    return {shapes: drawn.flatMap(piece => piece.thin ? [] : piece.shapes), svg};
  };
  const before = layer(front, false);
  // The shadow is the front hair moved 7 down in a darkened skin colour. It is returned apart,
  // since it has to lie beneath that hair.
  return {back: layer(back, true).svg, overBack: () => layer(overBack, true).svg, front: before.svg, ears, shadow: before.shapes.map(line => fill(line.map(([x, y]) => [x - 1, y + 7]), mixed(who.skin, SKIN_SHADOW, .22))).join('')};
}

// Faces and hair from the "Lorelei" set, in colour: skin, whites of the eyes, irises, blush, shadows.
import {Resvg} from '@resvg/resvg-js';
import {installed} from './installed.mjs';
import {INK, outline, shade} from './ink.mjs';

const PARTS = await import(installed('@dicebear/lorelei/lib/components/index.js'));

// An empty field keeps the character's own eyes or brows, so that a face stays recognisable.
// nod: how far the head leans, in degrees; lift: how high the brows go
export const MOODS = {
  smile: {mouth: 'happy01'}, joy: {mouth: 'happy05', nod: -2}, laugh: {eyes: '22', mouth: 'happy05', nod: -5}, flirt: {brows: '12', mouth: 'happy02', nod: 4},
  wink: {eyes: '18', mouth: 'happy06', nod: -4}, dream: {eyes: '19', mouth: 'happy01', nod: 4}, kiss: {eyes: '19', mouth: 'happy18', nod: 3}, love: {eyes: '09', mouth: 'happy05', nod: -4},
  shy: {eyes: '20', brows: '02', mouth: 'happy13', blush: 1.5, nod: 6}, cool: {eyes: '06', mouth: 'happy02', nod: -2}, surprised: {eyes: '02', brows: '07', lift: 20, mouth: 'oh', nod: -3},
  sad: {brows: '01', mouth: 'sad04', nod: 6}, angry: {brows: '13', mouth: 'sad05', nod: 2},
};

// Lower edge of each head just outside its ink: below it begins our own neck.
const JAWS = {
  '01': [[300, 697], [322, 694], [348, 734], [360, 748], [382, 771], [410, 791], [440, 807], [480, 821], [525, 826], [552, 825], [574, 826], [590, 825], [612, 826], [642, 819], [670, 804], [696, 778], [713, 749], [724, 705], [728, 640]],
  '02': [[300, 683], [318, 680], [334, 712], [344, 730], [356, 744], [372, 758], [395, 776], [425, 790], [460, 800], [500, 803], [545, 802], [580, 798], [596, 796], [614, 796], [653, 781], [684, 757], [705, 727], [722, 688], [728, 640]],
  '03': [[300, 680], [322, 678], [332, 696], [343, 714], [356, 732], [375, 749], [400, 766], [430, 778], [465, 789], [510, 796], [560, 794], [582, 790], [596, 787], [628, 782], [664, 760], [701, 721], [712, 681], [715, 640]],
  '04': [[300, 678], [326, 676], [336, 690], [349, 713], [365, 731], [385, 751], [412, 766], [440, 776], [480, 788], [510, 794], [540, 794], [566, 788], [584, 782], [603, 776], [644, 758], [675, 733], [696, 701], [709, 661], [713, 640]],
};

// Whites of the eyes (the set has none): middle height, radii; nothing where an eye is shut.
const white = (left, right) => (left ? `<ellipse cx="450" cy="${left[0]}" rx="${left[2] ?? 50}" ry="${left[1]}" fill="#fff"/>` : '') + (right ? `<ellipse cx="659" cy="${right[0]}" rx="${right[2] ?? 32}" ry="${right[1]}" fill="#fff"/>` : '');
const NARROW = white([527, 22, 44], [514, 22, 28]);
const WHITES = {'01': '', '03': '', '08': '', 13: '', 16: '', 19: '', 22: '', 15: white(0, [507, 31]), 18: white([518, 31]), 11: NARROW, 12: NARROW, 17: white([528, 22, 48], [514, 24, 28])};

/** The pupils of a pair of eyes, found in the ink itself: middle and size of each. */
const pupils = {};
function findPupils(variant, ink) {
  if (pupils[variant]) return pupils[variant];
  const shot = new Resvg(`<svg xmlns="http://www.w3.org/2000/svg" viewBox="380 440 340 140" width="340" height="140">${ink}</svg>`).render(), {pixels, width} = shot;
  return pupils[variant] = [[0, 170], [200, 340]].flatMap(([from, to]) => {
    let sum = 0, sx = 0, sy = 0, low = 0;
    const columns = new Array(width).fill(0);
    for (let y = 74; y < 118; y++) for (let x = from; x < to; x++) if (pixels[(y * width + x) * 4 + 3] > 128) { columns[x]++; low = Math.max(low, y); }
    const tall = columns.map((n, x) => [n, x]).filter(([n]) => n > 16);
    for (const [n, x] of tall) { sum += n; sx += n * x; }
    return sum < 260 || tall.length < 12 || tall.length > 84 ? [] : [{x: 380 + sx / sum, low: 440 + low, wide: tall.length / 2}];
  });
}

let clips = 0;
export function head(who, mood, {id, colours, glasses, brim}) {
  const ink = svg => svg.replace(/fill="#000(000)?"/g, `fill="${INK}"`);
  const part = (set, variant) => variant && PARTS[set]['variant' + variant] ? ink(PARTS[set]['variant' + variant]({}, colours)) : '';
  const shape = who.head ?? (who.sex === 'f' ? '04' : '01'), jaw = JAWS[shape];
  const face = {eyes: who.eyes ?? '24', brows: who.brows ?? '10', ...MOODS[mood]};
  const [hairBehind, hair] = PARTS.hair['variant' + who.hair]({head: {value: () => '@@'}}, colours).split('@@').map(ink).map(svg => brim ? `<clipPath id="${id}${++clips}"><path d="M-300 ${brim}H1300V2100H-300Z"/></clipPath><g clip-path="url(#${id}${clips})">${svg}</g>` : svg);
  const base = ink(PARTS.head['variant' + shape]({}, colours)), skinPath = base.match(/<path d="([^"]+)" fill="url[^"]+"/)[1];

  let mouth = face.mouth === 'oh' ? `<ellipse cx="566" cy="706" rx="24" ry="31" fill="#7a1f33" stroke="${colours.mouth}" stroke-width="9"/><ellipse cx="566" cy="724" rx="13" ry="9" fill="#e8707f"/>` : ink(PARTS.mouth[face.mouth]({}, colours));
  const lips = mouth.match(/ d="([^"]*?Z)/i)?.[1];
  if (/happy0[56]/.test(face.mouth) && lips) mouth = `<path d="${lips}" fill="#fff"/>` + mouth;

  const eyes = part('eyes', face.eyes), closed = WHITES[face.eyes] === '';
  const iris = closed || face.eyes === '09' ? '' : `<clipPath id="${id}e">${eyes}</clipPath><g clip-path="url(#${id}e)">` + findPupils(face.eyes, eyes).map(({x, low, wide}) =>
    `<ellipse cx="${x.toFixed(1)}" cy="${low - 13}" rx="${(wide * .78).toFixed(1)}" ry="15" fill="${who.iris ?? '#7a4a2c'}"/><ellipse cx="${x.toFixed(1)}" cy="${low - 22}" rx="${(wide * .5).toFixed(1)}" ry="14" fill="${INK}"/>`).join('') + '</g>' +
    findPupils(face.eyes, eyes).map(({x, low, wide}) => `<circle cx="${(x + wide * .34).toFixed(1)}" cy="${low - 34}" r="5.5" fill="#fff"/>`).join('');

  // a short beard or a shadow of one, cut off at the jaw
  const growth = who.beard ? 1 : who.stubble ?? 0;
  const beard = growth ? `<g clip-path="url(#${id}j)"><g clip-path="url(#${id}k)"><path d="M300 560L352 590C366 668 404 700 440 690C462 640 500 634 566 640C600 632 640 640 652 668C676 660 690 630 696 590L740 560V880H280Z" fill="${shade(who.hairColor, .06)}" opacity="${growth}"/></g></g>` : '';

  const blush = Math.min(1, (who.sex === 'f' ? .9 : .45) * (face.blush ?? 1));
  const shadow = `<clipPath id="${id}k"><path d="${skinPath}"/></clipPath><g clip-path="url(#${id}k)"><g transform="translate(4 20)" opacity=".2">${hair.replace(/ fill="[^"]*"/g, ` fill="${shade(who.skin, -.55)}"`)}</g></g>`;
  const features = `<ellipse cx="395" cy="612" rx="62" ry="42" fill="url(#${id}b)" opacity="${blush}"/><ellipse cx="655" cy="600" rx="44" ry="40" fill="url(#${id}b)" opacity="${blush}"/>` +
    (WHITES[face.eyes] ?? white([518, 31], [507, 31])) + eyes + iris + (face.lift ? `<g transform="translate(0 ${-face.lift})">${part('eyebrows', face.brows)}</g>` : part('eyebrows', face.brows)) + part('freckles', who.freckles && '01') + part('nose', who.nose ?? '01') +
    beard + mouth + part('glasses', glasses ?? who.glasses) + part('earrings', who.earrings);
  const shine = brim ? '' : `<mask id="${id}m"><g fill="#fff">${hair.replace(/fill="[^"]*"/g, 'fill="#fff"')}</g></mask><g mask="url(#${id}m)"><path d="M300 372C340 300 420 268 520 276C450 290 380 320 330 392Z" fill="${shade(who.hairColor, .55)}" opacity=".34" filter="url(#${id}f)"/></g>`;
  return {
    behind: hairBehind,
    front: `<clipPath id="${id}j"><path d="${outline([[-200, -200], [1200, -200], [1200, 640], ...jaw.slice().reverse(), [-200, jaw[0][1]]])}"/></clipPath><g clip-path="url(#${id}j)">${base}</g>${shadow}${features}${hair}${shine}`,
    chin: outline([...jaw.map(([x, y]) => [x - 6, y + 60]), [724, 500], [300, 500]]),
  };
}

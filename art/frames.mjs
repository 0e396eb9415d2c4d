// Frames, leagues and other things drawn for one screen each.
import {shade} from './ink.mjs';

/**
 * Spaces the colours evenly from 0 to 1: three give 0, .5 and 1. It needs at least two, since a
 * single one divides 0 by 0. Two ramps in the same body need different ids.
 */
const ramp = (id, colours, x2 = 0, y2 = 1) => `<linearGradient id="${id}" x2="${x2}" y2="${y2}">${colours.map((c, i) => `<stop offset="${i / (colours.length - 1)}" stop-color="${c}"/>`).join('')}</linearGradient>`;
/**
 * At size 56 the path keeps its own measure. The lower tip lies size * 30 / 56 below y, so the
 * crest's heart of 104 at y 116 ends near 172.
 */
const heart = (x, y, size, fill) => `<path d="M0 30C-44 0 -24 -32 0 -12C24 -32 44 0 0 30Z" fill="${fill}" transform="translate(${x} ${y}) scale(${size / 56})"/>`;
const piece = (name, w, h, body) => ({names: [name], box: [w, h], body});
/**
 * Each wedge fills half of its step, which leaves a gap as wide as the ray: with n = 16, 11.25
 * degrees of each.
 */
const rays = (x, y, r, n, fill, opacity) => Array.from({length: n}, (_, i) => { const a = i / n * 2 * Math.PI, b = a + Math.PI / n; return `<path d="M${x} ${y}L${x + r * Math.cos(a)} ${y + r * Math.sin(a)}L${x + r * Math.cos(b)} ${y + r * Math.sin(b)}Z" fill="${fill}" opacity="${opacity}"/>`; }).join('');

// Rare characters: 1 VIP, 2 epic, 3 legendary. The borders may be stretched along their length.
const RARE = [['#b79cff', '#7446d4', '#ffd76a'], ['#7fe3ea', '#1f7f9c', '#ffffff'], ['#ffe08a', '#e0862a', '#ff5b84']];
/**
 * The colours run across the border and nothing changes along it, which is what permits the
 * stretching. flipped mirrors both the ramp and the white line: in a width of 28 the line covers
 * 19 to 23, or 5 to 9 when flipped, so it stays 5 from the opposite edge.
 */
const border = ([light, dark], w, h, sideways, flipped) => {
  const stops = [dark, light, shade(dark, -.12)];
  return ramp('a', flipped ? stops.slice().reverse() : stops, sideways ? 1 : 0, sideways ? 0 : 1) + `<rect width="${w}" height="${h}" fill="url(#a)"/>` +
    (sideways ? `<rect x="${flipped ? 5 : w - 9}" width="4" height="${h}" fill="#fff" opacity=".75"/>` : `<rect y="${flipped ? 5 : h - 9}" width="${w}" height="4" fill="#fff" opacity=".75"/>`);
};
const cardFrames = RARE.flatMap((colours, i) => {
  const n = i + 1, [light, dark, gem] = colours;
  return [
    piece('card_left_' + n, 28, 600, border(colours, 28, 600, true, false)), piece('card_right_' + n, 28, 600, border(colours, 28, 600, true, true)),
    piece('card_top_' + n, 600, 28, border(colours, 600, 28, false, false)), piece('card_bottom_' + n, 600, 28, border(colours, 600, 28, false, true)),
    piece('card_gem_' + n, 160, 160, ramp('a', [light, dark]) + ramp('b', [shade(gem, .35), shade(gem, -.2)]) + `<path d="M80 4L138 44L146 112L80 156L14 112L22 44Z" fill="url(#a)"/><path d="M80 18L126 50L132 106L80 140L28 106L34 50Z" fill="${shade(dark, -.35)}"/><path d="M80 28L118 54L122 102L80 130L38 102L42 54Z" fill="url(#b)"/><path d="M80 28L118 54L80 72L42 54Z" fill="#fff" opacity=".5"/><path d="M80 72L122 102L80 130Z" fill="#000" opacity=".12"/>`),
    piece('card_tape_' + n, 300, 84, ramp('a', [light, dark]) + `<path d="M0 18H46V78H0L18 48ZM300 18H254V78H300L282 48Z" fill="${shade(dark, -.3)}"/><path d="M26 6H274V66H26Z" fill="url(#a)"/><path d="M26 11H274M26 61H274" stroke="#fff" stroke-width="3" opacity=".7"/>`),
  ];
});

/**
 * The order counts: a league's place becomes its number of stars, from one for bronze to five for
 * diamond. Each pair is light, then dark, and the trophy frames take their colours from here too.
 */
const LEAGUES = {bronze: ['#f2b583', '#a85a32'], silver: ['#f1f3fa', '#8e98b5'], gold: ['#ffe68f', '#e09021'], emerald: ['#8ff0bb', '#1f9a63'], diamond: ['#c9f3ff', '#4a86e0']};
/**
 * The row of stars is centred on 128 with steps of 26, so three stand at 102, 128 and 154. The
 * crest takes the ids a and b for itself, so a body that contains it must not define them again.
 */
const crest = (light, dark, stars) => ramp('a', [light, dark]) + ramp('b', [dark, shade(dark, -.35)]) +
  `<path d="M128 8L224 40V126C224 188 180 226 128 248C76 226 32 188 32 126V40Z" fill="url(#a)"/><path d="M128 28L206 54V126C206 176 172 208 128 228C84 208 50 176 50 126V54Z" fill="url(#b)"/><path d="M128 28V228C84 208 50 176 50 126V54Z" fill="#fff" opacity=".13"/>` +
  heart(128, 116, 104, light) + heart(122, 108, 62, '#ffffff66') + Array.from({length: stars}, (_, i) => { const x = 128 + (i - (stars - 1) / 2) * 26; return `<path d="M${x} 166l5 10l11 1l-8 8l2 11l-10 -5l-10 5l2 -11l-8 -8l11 -1Z" fill="${light}"/>`; }).join('');
/**
 * The first piece carries two names for one drawing. In the full version five leaves climb each
 * side: k from 0 to 4 lifts them from y 330 to 98, bows them outwards by up to 40 in the middle
 * and turns them from 62 degrees to -2. The scale of 1.17 makes the crest about 300 wide, and the
 * shift of 106 centres it in 512.
 */
const leagues = Object.entries(LEAGUES).flatMap(([name, [light, dark]], i) => [
  {names: ['league_' + name, `league_${name}_small`], box: [256, 256], body: crest(light, dark, i + 1)},
  piece(`league_${name}_full`, 512, 420, `<g>${[-1, 1].map(side => [0, 1, 2, 3, 4].map(k => `<path d="M0 0C20 -26 22 -56 0 -84C-22 -56 -20 -26 0 0Z" fill="${k % 2 ? light : shade(dark, .2)}" transform="translate(${256 + side * (120 + Math.sin(k / 4 * Math.PI) * 40)} ${330 - k * 58}) rotate(${side * (62 - k * 16)})"/>`).join('')).join('')}</g><g transform="translate(106 10) scale(1.17)">${crest(light, dark, i + 1)}</g><path d="M60 316L96 356L60 396H130V316ZM452 316L416 356L452 396H382V316Z" fill="${shade(dark, -.35)}"/><path d="M100 300Q256 334 412 300V374Q256 408 100 374Z" fill="${shade(dark, -.08)}"/><path d="M100 308Q256 342 412 308" fill="none" stroke="#fff" stroke-width="4" opacity=".6"/>`),
  piece(`league_${name}_banner`, 1030, 336, ramp('a', [shade(dark, -.25), dark, shade(light, -.1)], 1, 1) + `<rect width="1030" height="336" fill="url(#a)"/>${rays(190, 170, 1100, 16, '#fff', .13)}${[[420, 60, 30], [880, 70, 46], [760, 270, 26], [960, 240, 34], [560, 290, 22]].map(([x, y, s]) => heart(x, y, s, '#ffffff55')).join('')}`),
]);

/**
 * A radius of 114 with a stroke of 22 covers 103 to 125, so the ring stays inside the box's half
 * width of 128.
 */
const ring = (light, dark) => ramp('a', [light, dark, light, shade(dark, -.1)], .6, 1) + '<circle cx="128" cy="128" r="114" fill="none" stroke="url(#a)" stroke-width="22"/><path d="M40 84A98 98 0 0 1 128 30" fill="none" stroke="#fff" stroke-width="6" stroke-linecap="round" opacity=".7"/>';
const trophyFrames = ['bronze', 'silver', 'gold'].map(metal => piece('trophy_frame_' + metal, 256, 256, ring(...LEAGUES[metal])));

/**
 * Twenty hearts stand in five rows of four, with each odd row moved 32 to the right. They come
 * before the white disc, which hides those in the middle.
 */
const cover = (light, dark, mark) => ramp('a', [light, dark], .6, 1) + `<rect width="300" height="360" rx="40" fill="url(#a)"/>${Array.from({length: 20}, (_, i) => heart(40 + i % 4 * 74 + Math.floor(i / 4) % 2 * 32, 44 + Math.floor(i / 4) * 70, 26, '#ffffff55')).join('')}<circle cx="150" cy="180" r="62" fill="#fff"/>${heart(150, 178, 74, mark)}`;

export const frames = [
  ...cardFrames, ...leagues, ...trophyFrames,
  piece('daily_cover_today', 300, 360, cover('#ffe9a8', '#ffb52e', '#d81e5b')),
];

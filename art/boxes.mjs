// Gift boxes, closed and opened, 512 x 512.
import {shade} from './ink.mjs';

/**
 * Drawn around its own origin, about 52 units wide at scale 1, and then scaled, turned and moved
 * in that order. So `turn` spins it in place, and size 70 gives a scale of 1.25.
 */
const heart = (x, y, size, fill, turn = 0) => `<path d="M0 30C-44 0 -24 -32 0 -12C24 -32 44 0 0 30Z" fill="${fill}" transform="translate(${x} ${y}) rotate(${turn}) scale(${size / 56})"/>`;
/**
 * The four tips lie r from the centre. Each curve's control point is only .16 r away on both axes,
 * which pulls the sides inwards: with r = 42 that is 6.72.
 */
const star = (x, y, r, fill) => `<path d="M${x} ${y - r}Q${x + r * .16} ${y - r * .16} ${x + r} ${y}Q${x + r * .16} ${y + r * .16} ${x} ${y + r}Q${x - r * .16} ${y + r * .16} ${x - r} ${y}Q${x - r * .16} ${y - r * .16} ${x} ${y - r}Z" fill="${fill}"/>`;
/**
 * The ramp starts at the top left corner of the shape it fills, as x1 and y1 default to 0. The
 * default end, .7 across and 1 down, makes it slant.
 */
const ramp = (id, from, to, x2 = .7, y2 = 1) => `<linearGradient id="${id}" x2="${x2}" y2="${y2}"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>`;

/**
 * Positions are absolute in the 512 box. Marks stay left of x=218 or right of x=294, because the
 * ribbon is painted over the strip between. What crosses the edge of the body is clipped.
 */
const PATTERNS = {
  plain: () => '',
  dots: colour => [[126, 290], [182, 350], [126, 410], [330, 300], [386, 360], [330, 420], [186, 450], [392, 452], [182, 268], [388, 276]].map(([x, y]) => `<circle cx="${x}" cy="${y}" r="13" fill="${colour}" opacity=".45"/>`).join(''),
  // The last stripe runs from 409 to 429, and the clip cuts it at 420.
  stripes: colour => [120, 172, 316, 368, 420].map(x => `<rect x="${x - 11}" y="236" width="20" height="240" fill="${colour}" opacity=".4"/>`).join(''),
  hearts: colour => [[136, 306, -10], [188, 398, 12], [130, 440, 8], [332, 300, 10], [390, 372, -8], [334, 438, 6]].map(([x, y, t]) => heart(x, y, 44, colour, t)).join(''),
};

/** Takes the paper's colour, the ribbon's colour and a pattern. open: the lid flies off and light comes out. */
export function giftBox(paper, ribbon, pattern = 'plain', open = false) {
  const defs = ramp('a', shade(paper, .28), shade(paper, -.14)) + ramp('b', shade(paper, .42), shade(paper, -.02)) + ramp('r', shade(ribbon, .3), shade(ribbon, -.2)) + ramp('k', shade(ribbon, .42), shade(ribbon, -.1)) +
    `<clipPath id="c"><rect x="92" y="236" width="328" height="240" rx="26"/></clipPath><radialGradient id="g"><stop stop-color="#fff6cf"/><stop offset=".45" stop-color="#ffd76a" stop-opacity=".75"/><stop offset="1" stop-color="#ffd76a" stop-opacity="0"/></radialGradient>`;
  const bow = `<path d="M256 150C196 60 116 62 108 112C102 160 190 168 256 160Z" fill="url(#k)"/><path d="M256 150C316 60 396 62 404 112C410 160 322 168 256 160Z" fill="url(#k)"/><path d="M236 146C200 100 156 96 148 116C146 138 196 150 236 152ZM276 146C312 100 356 96 364 116C366 138 316 150 276 152Z" fill="${shade(ribbon, -.3)}" opacity=".55"/><rect x="222" y="116" width="68" height="60" rx="24" fill="url(#k)"/>`;
  // The bow is part of the lid's markup, so that one transform moves both. The lid is 22 wider
  // than the body on either side and reaches down to y=252, overlapping the body by 16.
  const lid = `<rect x="70" y="160" width="372" height="92" rx="26" fill="url(#b)"/><rect x="70" y="226" width="372" height="26" rx="13" fill="${shade(paper, -.25)}" opacity=".25"/><rect x="218" y="160" width="76" height="92" fill="url(#r)"/>${bow}`;
  // The lid's shadow runs from y=236 to 266. A closed lid covers it down to 252, so 14 units show.
  // Without a lid on top its height is 0, which draws nothing.
  const body = `<rect x="92" y="236" width="328" height="240" rx="26" fill="url(#a)"/><g clip-path="url(#c)">${PATTERNS[pattern](shade(paper, .65))}<rect x="218" y="236" width="76" height="240" fill="url(#r)"/><rect x="92" y="236" width="328" height="${open ? 0 : 30}" fill="${shade(paper, -.4)}" opacity=".3"/></g>`;
  const treasure = `<circle cx="256" cy="236" r="230" fill="url(#g)"/>${heart(180, 150, 70, '#ff5b84', -16)}${heart(322, 118, 56, '#ff8fae', 14)}${heart(256, 70, 46, '#fff', 4)}${star(246, 156, 42, '#ffe38a')}${star(368, 190, 26, '#fff')}${star(128, 210, 24, '#fff')}`;
  // Order is depth. The glow and hearts come first, then the dark and the lit opening, and the
  // body hides both of these from y=236 down. The lid's transform applies from right to left: its
  // middle (256, 206) is scaled to (169, 136), turned to (199, 108) and moved to (339, 122).
  return `<defs>${defs}</defs>` + (open ? `${treasure}<ellipse cx="256" cy="244" rx="160" ry="26" fill="${shade(paper, -.45)}"/><ellipse cx="256" cy="248" rx="140" ry="17" fill="#fff0b8"/>${body}<g transform="translate(140 14) rotate(22 256 200) scale(.66)">${lid}</g>` : body + lid);
}

/**
 * A key holds all names of one picture, separated by spaces, and the catalogue names the file
 * after the first. The values are the first three arguments of giftBox.
 */
const BOXES = {
  'PhotoGiftsBox1 lootbox1': ['#ff7da0', '#8a2fb0', 'hearts'], 'PhotoGiftsBox2 lootbox2': ['#ffb547', '#d8345f', 'dots'],
  'PhotoGiftsBox3 lootbox3': ['#39c6d6', '#1f6f9c', 'stripes'], 'PhotoGiftsBox4 lootbox4': ['#a78bff', '#ffc23d', 'hearts'],
  lootbox5: ['#d81e5b', '#ffc23d', 'dots'], ev_lootbox1: ['#ffe09a', '#d81e5b', 'plain'], ev_lootbox2: ['#ffc23d', '#7446d4', 'stripes'],
};
/**
 * Kept apart from BOXES because these get no opened picture.
 */
const PRIZES = {
  lovegame_gift1: ['#8fd6b4', '#f6f3ee', 'dots'], lovegame_gift2: ['#7fb6f2', '#ffc23d', 'stripes'], lovegame_gift3: ['#c39bff', '#ff7da0', 'hearts'], lovegame_gift4: ['#ffc23d', '#d81e5b', 'hearts'],
};
/**
 * `true` is passed after the spread look, so a look needs exactly three values. With two, it would
 * land in the place of the pattern, and the lookup would fail.
 */
export const boxes = [
  ...Object.entries({...BOXES, ...PRIZES}).map(([names, look]) => ({names: names.split(' '), box: [512, 512], body: giftBox(...look)})),
  ...Object.entries(BOXES).map(([names, look]) => ({names: names.split(' ').map(name => name + '_open'), box: [512, 512], body: giftBox(...look, true)})),
];

// Heads. Skull, ears, nose, brows and hair are the "Lorelei" set; colour, ink around the hair, jaw and shadows are ours.
import {installed} from './installed.mjs';
import {INK, SHADOW, curve, mixed, outline} from './ink.mjs';
import {eyes, mouth} from './face.mjs';

const PARTS = await import(installed('@dicebear/lorelei/lib/components/index.js'));

// The outer edge of each jaw, from below the ear to the far temple. The set's own neck is cut off along it.
const JAWS = {
  '01': [[318, 676], [348, 728], [410, 778], [490, 806], [572, 814], [640, 796], [688, 744], [714, 670], [720, 590], [718, 520], [722, 440]],
  '02': [[318, 676], [346, 726], [400, 770], [480, 796], [566, 802], [636, 782], [686, 734], [714, 664], [720, 590], [716, 520], [718, 440]],
  '03': [[322, 672], [350, 718], [404, 760], [484, 788], [562, 795], [626, 774], [678, 724], [706, 658], [714, 590], [712, 520], [714, 440]],
  '04': [[324, 670], [354, 714], [410, 756], [486, 785], [558, 793], [618, 768], [672, 720], [702, 656], [712, 590], [710, 520], [712, 440]],
};

const BEARD = 'M318 560L352 560C362 640 400 676 446 672C470 642 510 634 566 638C604 630 636 634 654 654C680 648 694 620 700 570L740 560V880H300L322 670Z';

/**
 * The closing quote in the pattern restricts this to plain black, so a fill such as #0000ff stays.
 */
const inInk = svg => svg.replace(/fill="#000(000)?"/g, `fill="${INK}"`);
/**
 * Every fill gives way to one colour, which turns a drawing into a silhouette. The edge is doubled
 * because half of a stroke falls inside the shape: 9 gives a stroke of 18.
 */
const painted = (svg, colour, edge = 0) => svg.replace(/ fill="[^"]*"/g, ` fill="${colour}"` + (edge ? ` stroke="${colour}" stroke-width="${edge * 2}" stroke-linejoin="round"` : ''));
const clipped = (id, svg) => `<g clip-path="url(#${id})">${svg}</g>`;

/** brim: a hat hides the hair above this height. */
export function head(who, mood, {id, colours, glasses, brim}) {
  // A variant that is unset or unknown yields an empty string, so optional parts simply drop out.
  const part = (set, variant) => variant && PARTS[set]['variant' + variant] ? inInk(PARTS[set]['variant' + variant]({}, colours)) : '';
  const shape = who.head ?? (who.sex === 'f' ? '04' : '01'), jaw = curve(JAWS[shape]), jawLine = outline(jaw.slice(0, -3)).slice(0, -1);
  // The hair template places the head between its two halves. The marker takes the head's place,
  // and splitting there gives the hair behind and in front. Without a marker, hair would be
  // undefined and painted would fail.
  const [hairBehind, hair] = PARTS.hair['variant' + who.hair]({head: {value: () => '@@'}}, colours).split('@@');
  // The path filled with a url serves as the outline of the face. A head variant without one fails
  // here.
  const base = part('head', shape), skin = base.match(/<path d="([^"]+)" fill="url[^"]+"/)[1];
  // The nested clips leave only what lies both within the jaw and on the skin.
  const inFace = svg => clipped(id + 'j', clipped(id + 'k', svg)), underHat = svg => brim ? clipped(id + 'u', svg) : svg;

  // All ids begin with id, which keeps several heads in one picture apart. The gradient b and the
  // filters f and w are used below but are not among these defs, so the picture must supply them
  // under the same prefix.
  const defs = `<clipPath id="${id}j"><path d="${outline([[-200, -200], [740, -200], [740, 300], ...jaw.toReversed(), [300, 700], [-200, 700]])}"/></clipPath>` +
    `<clipPath id="${id}k"><path d="${skin}"/></clipPath><clipPath id="${id}u"><path d="M-300 ${brim + 900}L226 ${brim}H724L1300 ${brim + 700}V2100H-300Z"/></clipPath>` +
    `<mask id="${id}m">${painted(hair, '#fff')}</mask><mask id="${id}n">${painted(hairBehind, '#fff')}</mask>` +
    // Hair in front has an edge against skin and sky, but none against the hair behind it.
    `<mask id="${id}g"><path d="M-300 0H1300V1300H-300Z" fill="#fff"/>${painted(hairBehind, '#000', 1)}<path d="${skin}" fill="#fff"/></mask>`;

  // Doubles as the opacity: 1 for a beard, the stubble's own value otherwise, and 0 draws nothing.
  const growth = who.beard ? 1 : who.stubble ?? 0;
  const beard = growth ? inFace(`<path d="${BEARD}" fill="${mixed(who.hairColor, INK, who.beard ? 0 : .3)}" opacity="${growth}" ${who.beard ? '' : `filter="url(#${id}f)"`}/>`) : '';
  const blush = (who.sex === 'f' ? .55 : .28) * (mood.blush ?? 1);
  const cheeks = `<g fill="url(#${id}b)" opacity="${blush}"><ellipse cx="420" cy="612" rx="72" ry="46"/><ellipse cx="668" cy="598" rx="46" ry="42"/></g>`;
  const shadows = `<g opacity=".2"><g transform="translate(4 24)">${painted(hair, SHADOW)}</g><path d="M300 420C372 520 340 690 500 810L300 800Z" fill="${SHADOW}" opacity=".55"/></g>`;
  // The jaw line runs along the edge of its clip, so about half of its 23 shows, on the inner
  // side. It follows the beard so that hair does not cover it.
  const skull = clipped(id + 'j', base) + inFace(shadows + cheeks) + beard +
    clipped(id + 'j', `<path d="${jawLine}" fill="none" stroke="${INK}" stroke-width="23" stroke-linecap="round"/>`);
  // The mood's brows win over the person's own, and those over the default. A positive lift moves
  // them up.
  const features = part('freckles', who.freckles && '01') + eyes(who, mood, id) + `<g transform="translate(0 ${-(mood.lift ?? 0)})">${part('eyebrows', mood.brows ?? who.brows ?? (who.sex === 'f' ? '07' : '03'))}</g>` +
    part('nose', who.nose ?? '01') + mouth(who, mood, id) + part('glasses', glasses ?? who.glasses) + part('earrings', who.earrings);

  const hairInk = mixed(who.hairColor, INK, .82);
  // The mask is the hair's silhouette in white, so the shine cannot spill onto skin or sky.
  const shine = brim ? '' : `<g mask="url(#${id}m)"><path d="M296 380C340 290 430 252 540 268C450 284 380 320 326 400Z" fill="${mixed(who.hairColor, '#ffe2cf', .5)}" opacity=".42" filter="url(#${id}f)"/></g>`;
  const depth = `<g mask="url(#${id}n)"><ellipse cx="470" cy="770" rx="200" ry="130" fill="${INK}" opacity=".4" filter="url(#${id}w)"/></g>`;
  // The hair behind is kept apart from the front so that other layers can go between them. chin is
  // the jaw moved 30 left and 76 down: its first point, 318, 676, lands near 288, 752.
  return {
    defs,
    behind: underHat(painted(hairBehind, hairInk, 9) + hairBehind + depth),
    front: skull + features + underHat(`<g mask="url(#${id}g)">${painted(hair, hairInk, 7)}</g>${hair}`) + shine,
    chin: outline([...jaw.map(([x, y]) => [x - 30, y + 76]), [724, 500], [300, 500]]),
  };
}

// Draws a person from the hip up: hair, body, clothes, arms, head, from back to front.
import {INK, curve, filled, gradient, inked, mixed, shade, stroke} from './ink.mjs';
import {ARMS, BUILDS, arm, torso} from './body.mjs';
import {OUTFITS, dress} from './outfits.mjs';
import {MOODS, head} from './head.mjs';
import {WORN, worn} from './worn.mjs';
export {ARMS, MOODS, OUTFITS, WORN};

const LIGHT = .1, DARK = -.08;
const TUCK = 28; // how far the neck disappears under the chin
let count = 0;

/**
 * who: {sex, hair, hairColor, skin, iris, lips, head, eyes, brows, nose, beard, stubble, glasses, earrings, freckles}
 * look: {outfit, color, color2, mood, left, right, prop, propSize, wear, glasses, nod}
 */
export const person = (who, look) => parts(who, look).whole;
/** The head in front of everything else, for a face that changes over a body that stays. */
export const faceOf = (who, look) => parts(who, look).face;

const known = (set, word, kind) => {
  if (!(word in set)) throw Error(`unknown ${kind} "${word}"`);
  return set[word];
};

// where a gradient cannot reach, such as a turned hand: its colour at that point
const skinAt = who => (x, y) => {
  const along = ((x - 300) * 260 + (y - 200) * 1700) / (260 ** 2 + 1700 ** 2);
  return mixed(shade(who.skin, LIGHT), shade(who.skin, DARK), Math.max(0, Math.min(1, along)));
};

const definitions = (id, who, colour, trunk) => gradient(id + 's', shade(who.skin, LIGHT), shade(who.skin, DARK)) +
  gradient(id + 'h', shade(who.hairColor, .2), shade(who.hairColor, -.25), 230, 900) + gradient(id + 'c', shade(colour, .12), shade(colour, -.16), 900, 1900) +
  `<filter id="${id}f" x="-30%" y="-30%" width="160%" height="160%"><feGaussianBlur stdDeviation="9"/></filter><clipPath id="${id}t"><path d="${trunk}"/></clipPath>` +
  `<radialGradient id="${id}b"><stop offset="0" stop-color="#f0506a" stop-opacity=".42"/><stop offset="1" stop-color="#f0506a" stop-opacity="0"/></radialGradient>`;

const bones = stroke([[372, 952], [420, 968], [446, 990]], 8) + stroke([[596, 940], [548, 962], [520, 986]], 8);
const necklace = '<path d="M322 930C360 1040 430 1076 470 1078C520 1076 580 1030 612 918" fill="none" stroke="#e0ab3a" stroke-width="7"/><circle cx="470" cy="1088" r="17" fill="#ff5b84" stroke="#e0ab3a" stroke-width="6"/>';

function parts(who, look) {
  const id = 'p' + ++count, build = BUILDS[who.sex], outfit = known(OUTFITS, look.outfit, 'outfit'), mood = look.mood ?? 'smile', feeling = known(MOODS, mood, 'mood');
  const skin = `url(#${id}s)`, colour = look.color, colour2 = look.color2 ?? '#ffffff', cloth = `url(#${id}c)`, sleeves = outfit.sleevesUnder ? colour2 : cloth;

  const things = worn(look.wear), face = head(who, mood, {
    id, glasses: look.glasses, brim: things.brim,
    colours: {
      skin, hair: `url(#${id}h)`, eyes: INK, eyebrows: shade(who.hairColor, -.45), mouth: who.lips ?? '#8d3440', nose: INK,
      glasses: who.glassesColor ?? INK, earrings: '#d9a436', freckles: shade(who.skin, -.35),
    },
  });
  const clothes = dress(outfit, {cloth, colour, colour2, tied: !look.wear?.includes('bowtie')});
  const trunk = torso(build, outfit.sleeve && !outfit.sleeveFrom ? outfit.loose / 4 : 0);

  const arms = [look.left ?? 'down', look.right ?? 'down'].map((pose, side) => arm(pose, side, build, {
    ...outfit, skin, skinAt: skinAt(who), cloth: sleeves, pattern: outfit.pattern && colour,
    prop: known(ARMS, pose, 'pose of an arm').hand === 'grip' && look.prop, propSize: look.propSize ?? 280,
  }));
  const behind = arms.filter(a => a.behind), before = arms.filter(a => !a.behind), drawn = some => some.map(a => a.svg).join('');

  // cloth reaches the very edge of the sides, or the skin would shine through as a thin line
  const edges = build.sides.map(side => `<path d="M${curve(side).map(p => p.map(Math.round).join(' ')).join('L')}" fill="none" stroke="${outfit.pattern ? colour2 : cloth}" stroke-width="4"/>`).join('');
  const body = inked([trunk, ...before.flatMap(a => a.silhouette)]) + filled([trunk], skin) + edges +
    `<g clip-path="url(#${id}t)"><path d="${face.chin}" fill="${shade(who.skin, -.3)}" opacity=".5"/>${bones}${clothes.inside.replaceAll('@skin', skin)}</g>` + (outfit.necklace ? necklace : '');

  const nod = look.nod ?? feeling.nod ?? 0, turned = svg => nod ? `<g transform="rotate(${nod} 470 790)">${svg}</g>` : svg;
  const defs = `<defs>${definitions(id, who, colour, trunk)}</defs>`, front = turned(face.front + things.onHead);
  return {
    whole: `${defs}${turned(face.behind)}<g transform="translate(0 ${-TUCK})">${drawn(behind)}${body}${clothes.above}${things.onNeck}${drawn(before)}${clothes.shoulders}</g>${front}`,
    face: defs + front,
  };
}

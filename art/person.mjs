// Draws a person from the hip up: hair, body, clothes, arms, head, from back to front.
import {INK, SHADOW, curve, gradient, inked, mixed, outline, shade, stroke} from './ink.mjs';
import {ARMS, BUILDS, arm, slope, torso} from './body.mjs';
import {OUTFITS, dress} from './outfits.mjs';
import {MOODS} from './face.mjs';
import {head} from './head.mjs';
import {WORN, worn} from './worn.mjs';
export {ARMS, MOODS, OUTFITS, WORN};

const LIGHT = .06, DARK = -.04;
const TUCK = 20; // how far the neck disappears under the chin
let count = 0;

/**
 * who: {sex, hair, hairColor, skin, iris, lips, head, eyes, brows, nose, beard, stubble, glasses, earrings, freckles}
 * look: {outfit, color, color2, mood, left, right, prop, propSize, wear, glasses, nod, gaze}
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
  gradient(id + 'h', mixed(who.hairColor, '#e8a583', .14), shade(who.hairColor, -.15), 230, 900) + gradient(id + 'c', shade(colour, .12), shade(colour, -.16), 900, 1900) +
  `<filter id="${id}f" x="-30%" y="-30%" width="160%" height="160%"><feGaussianBlur stdDeviation="9"/></filter><filter id="${id}w" x="-40%" y="-60%" width="180%" height="220%"><feGaussianBlur stdDeviation="34"/></filter><clipPath id="${id}t"><path d="${trunk}"/></clipPath>` +
  // the side that is turned away from the light
  `<filter id="${id}d" color-interpolation-filters="sRGB"><feOffset in="SourceAlpha" dx="46" dy="-6"/><feGaussianBlur stdDeviation="12" result="lit"/><feFlood flood-color="#4a1440" flood-opacity=".18"/><feComposite in2="lit" operator="out"/><feComposite in2="SourceGraphic" operator="atop"/></filter>` +
  `<radialGradient id="${id}b"><stop offset="0" stop-color="#f0506a" stop-opacity=".62"/><stop offset="1" stop-color="#f0506a" stop-opacity="0"/></radialGradient>`;

const bones = who => [[[350, 962], [410, 970], [446, 990]], [[606, 952], [552, 964], [516, 988]]].map(bone => stroke(bone, 7, mixed(who.skin, SHADOW, .45))).join('');
const necklace = '<path d="M342 872C350 1000 430 1072 470 1078C520 1072 590 990 600 872" fill="none" stroke="#e0ab3a" stroke-width="7"/><circle cx="470" cy="1088" r="17" fill="#ff5b84" stroke="#e0ab3a" stroke-width="6"/>';

function parts(who, look) {
  const id = 'p' + ++count, build = BUILDS[who.sex], outfit = known(OUTFITS, look.outfit, 'outfit'), mood = look.mood ?? 'smile', feeling = known(MOODS, mood, 'mood');
  const skin = `url(#${id}s)`, colour = look.color, colour2 = look.color2 ?? '#ffffff', cloth = `url(#${id}c)`, sleeves = outfit.sleevesUnder ? colour2 : cloth;

  const things = worn(look.wear), face = head(who, {gaze: look.gaze, ...feeling}, {
    id, glasses: look.glasses, brim: things.brim,
    colours: {
      skin, hair: `url(#${id}h)`, eyebrows: mixed(who.hairColor, INK, .55), nose: mixed(who.skin, INK, .8),
      glasses: who.glassesColor ?? INK, earrings: '#d9a436', freckles: mixed(who.skin, '#a8502a', .5),
    },
  });
  const clothes = dress(outfit, {cloth, colour, colour2, tied: !look.wear?.includes('bowtie'), folds: build.folds.map(fold => stroke(fold, 7, mixed(colour, INK, .5))).join('')});
  const padding = outfit.sleeve && !outfit.sleeveFrom ? outfit.loose / 4 : 0, trunk = torso(build, padding);

  const arms = [look.left ?? 'down', look.right ?? 'down'].map((pose, side) => known(ARMS, pose, 'pose of an arm') && arm(pose, side, build, {
    ...outfit, skin, skinAt: skinAt(who), cloth: sleeves, pattern: outfit.pattern && colour, prop: look.prop, propSize: look.propSize ?? 320,
  }));
  const drawn = (half, which) => arms.filter(which).map(a => a[half]).join('');

  // The edge is drawn once more over the clothes, or the skin would shine through beside it as a hairline.
  const seam = [0, 1].flatMap(side => [slope(build, side, padding), curve(build.sides[side])]).map(line => `<path d="${outline(line).slice(0, -1)}" fill="none" stroke="${INK}" stroke-width="3"/>`).join('');
  const trunkDressed = `<path d="${trunk}" fill="${skin}"/><g clip-path="url(#${id}t)"><path d="${face.chin}" fill="${SHADOW}" opacity=".2"/>${bones(who)}${clothes.inside.replaceAll('@skin', skin)}</g>`;
  const body = drawn('elbow', a => a.behind) + drawn('forearm', a => a.behind) + inked([trunk, ...arms.flatMap(a => a.silhouette)]) + trunkDressed + seam + (outfit.necklace ? necklace : '') +
    drawn('elbow', a => !a.behind) + drawn('upperArm', () => true) + clothes.above + things.onNeck + drawn('forearm', a => !a.behind && !a.late);

  const nod = look.nod ?? feeling.nod ?? 0, turned = svg => nod ? `<g transform="rotate(${nod} 470 790)">${svg}</g>` : svg;
  const tucked = svg => `<g transform="translate(0 ${-TUCK})">${svg}</g>`;
  const defs = `<defs>${definitions(id, who, colour, trunk)}${face.defs}</defs>`, front = turned(face.front + things.onHead);
  return {
    whole: defs + turned(face.behind + things.behindHead) + tucked(`<g filter="url(#${id}d)">${body}</g>`) + front + tucked(drawn('forearm', a => a.late)),
    face: defs + front,
  };
}

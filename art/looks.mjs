// What somebody puts on, takes off or holds on a date. A book switches to it with [face joy cap]: see content/writing/format.md
import {figure} from './person.mjs';
import {inkOf, loop, placed, range, ring, shape, spline, unnumbered, wire, within} from './people/pen.mjs';

/**
 * Short forms for the pose of the left arm and the prop that goes with it. What is in more comes
 * last and therefore wins: holding('paper-plane', {left: 'raise'}) ends up with a raised arm. It
 * can also add other words of a look, such as wear or gloves.
 */
const holding = (prop, more) => ({left: 'hold', prop, ...more}), lifting = (prop, more) => ({left: 'peek', prop, ...more}), hugging = (prop, more) => ({left: 'hug', prop, ...more}), white = '#fffaf2';
/**
 * The dark line goes first and is 4 wider, so it shows as an edge of 2 on either side of the
 * coloured one.
 */
const cord = (points, colour, width) => wire(points, '#3a1231', width + 4) + wire(points, colour, width);

// Over the clothes, from the pit of the neck
const whistle = cord(spline('-62 -34, -30 90, 0 150, 34 90, 66 -34'), '#2f9fc4', 5) + shape(loop('-34 156!, 26 152!, 26 170, 12 186, -6 196, -24 186'), '#c3c8d6', 2.6);
/**
 * Five loops, each drawn over the one before, with three colours taking turns, so the first and
 * fourth are alike. The extra point after each ring closes it: for the first loop x is -24 + 176 =
 * 152. The map then squeezes and tilts the loop, which takes (152, 190) to about (74, 220).
 */
const rope = range(5, i => cord([...ring([-24, 190], 176 + i % 3 * 13, 226 + i * 9, 28), [152 + i % 3 * 13, 190]].map(([x, y]) => [x * .8 - y * .25, y + x * .2]), ['#d9b070', '#c99a5a', '#e2bf86'][i % 3], 15)).join('');
// On the inside of the wrist
const stamp = placed([-26, 16], shape(loop('-52 -17!, 52 -17!, 52 17!, -52 17!'), '#fbe3d8', 4, '#c9263f') + '<text y="9" text-anchor="middle" font-family="Nunito" font-weight="800" font-size="25" fill="#c9263f">FOUND</text>', 48, .8);

// Besides the words of a photo: onChest; onWrist; gloves, by hand; glasses: false; coat: one for two, so only half of it
export const LOOKS = {
  amelie: {date: {celery: holding('celery'), crown: {wear: 'pineapple'}}, room: {leek: holding('leek', {wear: 'headphones'}), headphones: holding('studio-microphone', {wear: 'headphones'}), microphone: holding('studio-microphone')}},
  yuna: {date: {stopwatch: lifting('stopwatch')}, room: {plane: holding('paper-plane', {left: 'raise'})}},
  ines: {date: {tulips: holding('tulip'), coat: {coat: '#2f4a6b'}, crown: {wear: 'pineapple'}}, room: {rope: {wear: 'cap', onChest: rope}, capless: {onChest: rope}, cap: {wear: 'cap'}}},
  freya: {date: {brick: hugging('red-brick')}, room: {sugar: hugging('sugar-cubes')}},
  priya: {date: {lid: {left: 'raise', prop: 'teapot-lid'}, hammer: {left: 'raise', prop: 'gavel'}}, room: {eyeglass: lifting('magnifying-glass', {gloves: {Left: white, Right: white}}), gloves: {gloves: {Left: white, Right: white}}, oneglove: {gloves: {Right: white}}}},
  zoe: {room: {keys: holding('keys', {left: 'raise'})}},
  mateo: {date: {umbrella: {left: 'shoulder', prop: 'closed-umbrella'}, guitar: {left: 'strum', right: 'frets', prop: 'electric-guitar'}}, room: {shoebox: hugging('shoebox', {wear: 'scarf'}), stamp: {left: 'heart', onWrist: stamp}, glove: {left: 'heart', gloves: {Left: '#4f9a5c'}}}},
  kwame: {date: {confetti: {wear: 'confetti'}}, room: {carpet: {left: 'shoulder', prop: 'carpet'}}},
  leon: {date: {pot: lifting('yoghurt-pot')}, room: {house: {left: 'raise', prop: 'paper-house'}, blind: {left: 'raise', prop: 'paper-house', wear: 'blindhat'}, hardhat: {left: 'raise', prop: 'paper-house', wear: 'hardhat'}, landed: {wear: 'hardhat'}}},
  dmitri: {date: {menu: holding('menu'), coat: {coat: '#6b5a4a'}}, room: {flag: holding('flag')}},
  oskar: {date: {lavender: holding('lavender'), book: holding('open-book')}, room: {notebook: hugging('small-book'), ink: {wear: 'ink'}}},
  jamal: {date: {paperhat: {wear: 'paperhat'}}, room: {wet: {wear: 'drops'}}},
  marco: {date: {coffee: lifting('mug'), basil: lifting('basil')}, room: {coffee: lifting('coffee-cup')}},
  sofia: {date: {books: hugging('closed-book')}, room: {magnifier: lifting('magnifying-glass'), unmasked: {glasses: false}}},
  nadia: {date: {dish: holding('fish')}, room: {tears: {wear: 'tears'}}},
  linh: {date: {cake: lifting('shortcake')}, room: {box: hugging('wet-box', {right: 'hug'}), rose: {wear: 'cabbage'}}},
  emily: {date: {lid: lifting('trophy-lid')}, room: {whistle: {onChest: whistle}}},
};

/** figure() of somebody in an outfit, with a look of theirs. */
export function lookOf(who, outfit, {wear, onChest = '', onWrist, gloves, glasses, coat, ...look} = {}) {
  // The look is spread after the outfit and wins where both set the same word, except for wear,
  // where both are kept and joined by a comma. Only glasses: false takes the glasses off; left
  // out, they stay. This is done on a copy, so who itself is not changed. The svg collected in
  // replaced, by part name, goes in at the end.
  const dressed = {...outfit, ...look, wear: [outfit.wear, wear].filter(Boolean).join()}, made = figure(glasses === false ? {...who, glasses: undefined} : who, dressed), replaced = {};
  // Keeps the svg of the parts whose names match. A later call for the same name overwrites an
  // earlier one.
  const take = (parts, names) => { for (const part of parts) if (names.test(part.name)) replaced[part.name] = part.svg; };
  // A glove is the hand of a second figure whose skin has the colour of the glove. Only parts
  // whose names start with handLeft or handRight are taken from it, so the face and the rest keep
  // their own skin. Without gloves the loop does not run.
  for (const side in gloves) take(figure({...who, skin: gloves[side], bare: true}, dressed).parts, RegExp('^hand' + side));
  // The mark follows the svg of the hand and so lies on top of it. This sets handLeft anew from
  // the plain figure, in place of a left glove; no look in LOOKS has both.
  if (onWrist) replaced.handLeft = made.parts.find(part => part.name === 'handLeft').svg + placed(made.joints.wristLeft, onWrist);
  if (coat) {
    // The coat comes from a second figure, drawn in an overcoat of that colour. The edge is the
    // line down the chest where the coat ends.
    const wrapped = figure(who, {...dressed, outfit: 'overcoat', color: coat}), edge = spline(wrapped.on('45 -64!, 42 50, 26 170, -2 292!, -2 400, 14 700'));
    take(wrapped.parts, /armRight/i);
    // Closing the edge through x 700 leaves the side with the larger x, the same half whose arm
    // was just taken. The result replaces anything the look itself had in onChest.
    onChest = within([[...edge, [700, 900], [700, -140]]], wrapped.parts.find(part => part.name === 'torso').svg) + wire(edge, inkOf(coat), 3);
  }
  // The order of the parts is the order of drawing, so onChest goes in right after torso: over the
  // clothes, and under whatever part follows. The part is there whether or not the look has
  // something for it.
  return {...made, parts: made.parts.flatMap(part => [{...part, svg: replaced[part.name] ?? part.svg}, ...part.name === 'torso' ? [{name: 'onChest', svg: onChest}] : []])};
}

/** What is drawn otherwise than without the look. */
export const changedParts = (plain, parts) => parts.filter(({name, svg}) => unnumbered(svg) !== unnumbered(plain.find(part => part.name === name)?.svg ?? ''));

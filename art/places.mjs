// All places by name. A place has a back, perhaps things close to us, and the colour of its light.
import {everywhere} from './places/everywhere.mjs';
import {work} from './places/work.mjs';
import {evenings} from './places/evenings.mjs';

export const PLACES = {...everywhere, ...work, ...evenings};

/** colours: whose picture it is. A place that everybody visits looks a little different with each of them. */
export function place(name, colours) {
  const here = PLACES[name];
  if (!here) throw Error(`unknown place "${name}"`);
  const [tone, strength] = here.light ?? ['#fff', 0], wash = (fill, opacity) => opacity ? `<rect width="600" height="900" fill="${fill}" opacity="${opacity}"/>` : '';
  const shared = colours && name in everywhere, mirrored = shared && parseInt(colours[1].slice(1), 16) % 2;
  const back = here.back(colours);
  return {
    back: (mirrored ? `<g transform="translate(600 0) scale(-1 1)">${back}</g>` : back) + (shared ? wash(colours[1], .1) : ''),
    front: colours ? here.front?.(colours) ?? '' : '',
    light: wash(tone, strength),
  };
}

// All places by name. A place has a back, perhaps things close to us, and the colour of its light.
import {everywhere} from './places/everywhere.mjs';
import {work} from './places/work.mjs';
import {evenings} from './places/evenings.mjs';
import {dates} from './places/dates.mjs';

export const PLACES = {...everywhere, ...work, ...evenings, ...dates};

/** home: how the person in the picture lives. A place that everybody visits looks a little different with each of them. */
export function place(name, home) {
  const here = PLACES[name];
  if (!here) throw Error(`unknown place "${name}"`);
  const [tone, strength] = here.light ?? ['#fff', 0], wash = (fill, opacity) => opacity ? `<rect width="600" height="900" fill="${fill}" opacity="${opacity}"/>` : '';
  const shared = home && name in everywhere, mirrored = shared && parseInt(home.accent.slice(1), 16) % 2;
  const back = here.back(home);
  return {
    back: (mirrored ? `<g transform="translate(600 0) scale(-1 1)">${back}</g>` : back) + (shared && name !== 'home' ? wash(home.accent, .1) : ''),
    front: home ? here.front?.(home) ?? '' : '',
    light: wash(tone, strength),
  };
}

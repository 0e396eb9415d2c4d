// All places by name. A place has a back, perhaps things close to us, and the colour of its light.
import {everywhere} from './places/everywhere.mjs';
import {work} from './places/work.mjs';
import {evenings} from './places/evenings.mjs';

export const PLACES = {...everywhere, ...work, ...evenings};

export function place(name, colours) {
  const here = PLACES[name];
  if (!here) throw Error(`unknown place "${name}"`);
  const [colour, strength] = here.light ?? ['#fff', 0];
  return {back: here.back(colours), front: here.front?.(colours) ?? '', light: strength ? `<rect width="600" height="900" fill="${colour}" opacity="${strength}"/>` : ''};
}

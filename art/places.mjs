// All places by name. A place has a background, an optional foreground and a light colour.
import {mixed} from './ink.mjs';
import {everywhere} from './places/everywhere.mjs';
import {work} from './places/work.mjs';
import {evenings} from './places/evenings.mjs';
import {dates} from './places/dates.mjs';
import {outings} from './places/outings.mjs';
import {moments} from './places/moments.mjs';
import {corners} from './places/corners.mjs';
import {nights} from './places/nights.mjs';
import {afterDark} from './places/parts.mjs';

export const PLACES = {...everywhere, ...work, ...evenings, ...dates, ...outings, ...moments, ...corners, ...nights};

const byPlace = groups => Object.fromEntries(Object.entries(groups).flatMap(([value, names]) => names.split(' ').map(name => [name, value])));
// The hour that a place is painted in (see light.mjs), where its sun or moon stands, and what there is to sit on.
const HOURS = byPlace({golden: 'beach autumn tramstop shell shack menu coast lemonroof libraryroof seafront garden dust', rose: 'workshop arch', dusk: 'tower lake club footbridge afterdeck campfire',
  night: 'night cinema avenue boulevard winter roundwindow windowseat blinds greenhouse sign rooftop tarmac surf tide neon hilltop hotel fridge', lamp: 'dinner evening noodles van bindery radio foley pub juicebar landing lastchair wardrobe fireplace bedroom staircase jukebox records cabin shelves veranda pubdoor bathhouse porch lasttram'});
const SUNS = byPlace({1: 'beach night tower floornine shack menu coast avenue seafront boulevard garden mast shore wardrobe fireplace bedroom jukebox records workshop cabin campfire tide rooftop dust hotel fridge', '-1': 'tramstop crane footbridge harbour lake evening blinds shelves surf pubdoor porch'});
const SEATS = byPlace({roadster: 'seafront boulevard', sofa: 'home evening dinner club cinema radio gallery saleroom books pub lostfound wardrobe fireplace blinds jukebox records shelves hotel lasttram', sill: 'windowseat workshop', bed: 'bedroom cabin', roof: 'hilltop neon', chairs: 'kitchen', chair: 'lastchair tower cafe airport townhall booth archive noodles juicebar train', crate: 'pool foley van shell floornine chimney crane bindery harbour flowershop shack menu lemonroof greenhouse rooftop campfire surf tide dust bathhouse'});

// Dates that begin after dark. Photos name their hour themselves.
const LATE_DATES = 'waterbus tramstop shell books saleroom lemonroof fountain'.split(' ');

/**
 * home: the home style of the person in the picture. Shared places vary a little with it.
 * late: after dark, a place puts on what it has in `night`
 */
export function place(name, home, late) {
  const here = PLACES[name];
  if (!here) throw Error(`unknown place "${name}"`);
  const [tone, strength] = here.light ?? ['#fff', 0], wash = (fill, opacity) => opacity ? `<rect width="600" height="900" fill="${fill}" opacity="${opacity}"/>` : '';
  const shared = home && name in everywhere, mirrored = shared && parseInt(home.accent.slice(1), 16) % 2;
  const night = late && here.night, hour = night ? 'night' : HOURS[name] ?? 'day', dark = ['dusk', 'night'].includes(hour);
  const back = night ? afterDark(here.back(home)) + night() : here.back(home);
  return {
    back: (mirrored ? `<g transform="translate(600 0) scale(-1 1)">${back}</g>` : back) + (shared && !['home', 'kitchen'].includes(name) ? wash(home.accent, .1) : ''),
    front: home ? here.front?.(home) ?? '' : '',
    light: wash(tone, strength),
    hour,
    sun: SUNS[name] && SUNS[name] * (mirrored ? -1 : 1),
    materials: {seat: SEATS[name] ?? 'bench', table: ['pool', 'bathhouse'].includes(name) ? 'poolside' : 'wood', floor: !(['lostfound', 'bindery', 'kitchen'].includes(name) || name === 'home' && home?.room === 'kitchen'), cloth: home && ['home', 'kitchen', 'tower', 'airport', 'cafe', 'cabin'].includes(name) ? home.accent : '#a03a58', wood: dark ? '#5f4048' : '#7d4c3a', metal: '#3a3450', stone: dark ? '#5f5678' : mixed('#c4b0a4', home?.wall ?? '#c4b0a4', .3)},
  };
}

/** What a date sees behind its people. */
export function dateBackground(name) {
  const {back, light} = place(name, undefined, LATE_DATES.includes(name));
  return back + light;
}

// Neck and trunk with their clothes. Its outline runs into the round of each shoulder, so that the arms grow out of it.
import {shade} from '../ink.mjs';
import {creaseOf} from './features.mjs';
import {cloth, tuckedChain} from './outfits.mjs';
import {CLOTH_SHADOW, LINE, SKIN_SHADOW, distance, ease, fill, haze, inkOf, loop, pen, ribbon, ring, shape, spline, under, wire, within} from './pen.mjs';

/** The edge of the neck and the slope of the shoulder, up to where it touches the round of the arm, or the inner side of a raised one. */
function slope(body, side, {shoulder, cap, raised, inner}) {
  const neck = body.neck(side), last = neck.at(-1), far = distance(last, shoulder);
  const angle = Math.atan2(last[1] - shoulder[1], last[0] - shoulder[0]) + side * Math.acos(Math.min(1, cap / far));
  return spline([...neck, raised ? inner : [shoulder[0] + cap * Math.cos(angle), shoulder[1] + cap * Math.sin(angle)]]);
}

/** arms: left and right, as arm() gives them; chin: the outline of the head, for its shadow on the neck. */
export function torso(who, body, {outfit, tools, arms, stance, light, chin, bottom}) {
  const hem = outfit.skirt ? body.waist : Math.min(stance.seated ? 470 : 999, Math.max(outfit.hem ?? 0, body.waist)), woman = who.sex === 'f';
  const slopes = [-1, 1].map((side, i) => slope(body, side, arms[i])), flanks = [-1, 1].map(side => body.flank(side, 112, hem, outfit.hem ? y => (outfit.slack ?? 4) * (y > 250 ? 1.2 : .6) : undefined));
  const lowest = spline([flanks[0].at(-1), body.bent([body.sin * 40, hem + 16]), flanks[1].at(-1)]);
  const half = i => [...slopes[i], arms[i].shoulder, ...flanks[i]], outline = [...half(0), ...lowest, ...half(1).reverse()];
  const caps = arms.filter(one => !one.far), ink = inkOf(tools.colour), dressed = cloth(outfit, tools, who, stance.fromBehind);
  // A raised arm pulls the side of the body up with it.
  const webs = arms.flatMap((one, i) => one.raised && !one.far ? [[one.shoulder, one.armpit, flanks[i][12], body.bent([0, 170])]] : []), all = [outline, ...webs];

  const both = (list, width, colour, opacity) => tools.both(flat => pen(tools.line(flat), width, colour, opacity), list);
  const bones = stance.fromBehind ? pen(tools.line('0 20, 0 120, 0 220'), 2.4, creaseOf(who), .4) + both('40 70, 44 116, 72 140', 2.4, creaseOf(who), .4) :
    both('14 10, 44 4, 96 8', 2.2, creaseOf(who), .55) + both('16 16, 50 12, 90 14', 7, SKIN_SHADOW, .1) + both('28 -70, 20 -30, 9 -2', 2, creaseOf(who), woman ? 0 : .25) + haze(body.surface([light * 30, 50]), 70, 34, '#fff', .16);
  const neckShadow = fill(chin.map(([x, y]) => [x - light * 8, y + 30]), SKIN_SHADOW, .26);
  const shoulderBlades = stance.over ? pen(tools.line('0 60, 0 160, 0 270'), 2.6, ink, .3) + both('44 70, 50 124, 88 158', 18, CLOTH_SHADOW, .09) + both('46 84, 52 126, 82 152', 2.4, ink, .3) : '';
  const form = stance.fromBehind ? shoulderBlades : woman ? [-1, 1].map(side => haze(body.surface([side * 62, 228]), 66, 24, CLOTH_SHADOW, .15)).join('') + haze(body.surface([light * 12, 156]), 130, 46, '#fff', .14) : haze(body.surface([0, 220]), 170, 30, CLOTH_SHADOW, .12) + haze(body.surface([light * 20, 110]), 150, 70, '#fff', .09);
  const folds = outfit.slack > 2 ? [`108 ${hem - 110}, 84 ${hem - 50}, 52 ${hem - 10}`].map(fold => both(fold, 2.4, ink, .3)).join('') : '';
  const dark = light > 0 ? 0 : 1, nape = slopes[dark].slice(0, 20), shadow = [...nape, ...spline([nape.at(-1), ...body.on([[-light * 32, -50], [-light * 22, -200]])])];
  // Under a raised arm it begins where the cloth does.
  const armpit = arms[dark].raised ? 146 : 100, fades = y => Math.min(1, (y - armpit + 4) / 70), side = [...body.flank(-light, armpit, hem + 30, y => 30 * fades(y)), ...body.flank(-light, armpit, hem + 30, y => -46 * fades(y)).reverse()];
  const waistband = !outfit.skirt && !outfit.hem && !outfit.suit ? shape([...spline([body.flank(-1, hem - 8, hem + 20, () => 3)[0], body.bent([body.sin * 40, hem + 6]), body.flank(1, hem - 8, hem + 20, () => 3)[0]]), ...spline([body.flank(1, hem - 8, hem + 20, () => 3).at(-1), body.bent([body.sin * 40, hem + 34]), body.flank(-1, hem - 8, hem + 20, () => 3).at(-1)])], woman ? shade(bottom, -.12) : '#5a3628', 2.6) +
    (stance.fromBehind ? '' : shape(loop(body.on([[-11, hem + 8, 1], [11, hem + 8, 1], [11, hem + 32, 1], [-11, hem + 32, 1]])), '#d9b060', 2)) : '';
  const openBelow = outfit.skirt || (outfit.suit && !outfit.hem);
  const contour = caps.map(one => under([ring(one.shoulder, one.cap)], one.capInk)).join('') + under(webs, ink) + slopes.map(line => fill(ribbon(line, () => LINE * 2), inkOf(who.skin))).join('') +
    [...flanks, ...openBelow ? [] : [lowest]].map(line => stance.over ? fill(ribbon(line, t => LINE * 2 * ease(0, .16, t)), ink) : wire(line, ink, LINE * 2)).join('');
  // In front of a raised arm on the far side, cloth ends in a line.
  const armholes = within([dressed.area], arms.map((one, i) => one.far && one.raised ? wire([slopes[i].at(-1), one.shoulder, flanks[i][0]], ink, LINE * 2) : '').join(''));
  // The base layer has the sleeves' colour, with skin drawn over it. The other way round, skin would show as a hairline at every edge.
  const ground = all.map(line => fill(line, outfit.sleevesUnder ? tools.colour2 : tools.colour)).join('');
  const skin = within([dressed.bare], all.map(line => shape(line, who.skin, 1.5, who.skin)).join('')) + within(all, bones + fill(shadow, SKIN_SHADOW, .12) + neckShadow + (tools.tucked && !stance.fromBehind ? tuckedChain(tools) : ''), [dressed.bare]);
  const beneath = outfit.layered && !outfit.sleevesUnder && !stance.fromBehind ? within(all, fill(tools.area(`-70 -90!, 70 -90!, 70 300!, 70 ${outfit.buttoned ? 410 : 620}!, -70 ${outfit.buttoned ? 410 : 620}!, -70 300!`), dressed.colour), [dressed.area]) : '';
  const garment = within(all, dressed.edge + (stance.fromBehind && !outfit.allRound ? '' : outfit.inside?.(tools) ?? ''));
  // A sari or dungarees go on below the waist, where the ground beneath them would show.
  const waist = openBelow && outfit.sleevesUnder ? wire(lowest.slice(2, -2), tools.colour, 3) : '';
  return contour + armholes + ground + skin + beneath + garment + waist + within(all, form + folds, [dressed.area]) + within(all, fill(side, CLOTH_SHADOW, .17)) + waistband;
}

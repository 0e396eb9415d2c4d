// The player's avatars. Plain backgrounds set them apart from the characters' cards.
import {person} from './person.mjs';
import {shade} from './ink.mjs';

/**
 * Shared features that each look spreads first and then overrides, since the later key wins:
 * avatar_3 turns the nose from straight to broad. A list such as jaw is replaced whole, so an
 * override must give all its numbers. There is no lips colour here, and each look built on this
 * sets its own.
 */
const WOMAN = {sex: 'f', age: 30, eyes: 'almond', brows: [5, 6], nose: 'straight', mouth: [23, 1.05], cheek: 75, jaw: [58, 74], point: 13, chin: 114};
/**
 * Unlike WOMAN, this carries a lips colour, which the looks built on it all inherit.
 */
const MAN = {sex: 'm', age: 32, lips: '#b0605a', eyes: 'calm', brows: [7.5, 4], nose: 'straight', mouth: [25, .8], cheek: 75, jaw: [63, 81], point: 20, chin: 122};
/**
 * A key lists, separated by spaces, all the names under which one picture is delivered. The value
 * is the argument list of portrait in order: ground, person, outfit, colour, mood.
 */
const PLAYERS = {
  'avatar_1 girlBig girlBig@3x girlIconLeague': ['#ffc9d6', {...WOMAN, hair: 'lob', hairColor: '#6b3a22', skin: '#f3c8a8', iris: '#4f8a5c', lips: '#c23350'}, 'vneck', '#d81e5b', 'joy'],
  'avatar_2 boyBig boyBig@3x boyIconLeague': ['#c7dcfa', {...MAN, hair: 'quiff', hairColor: '#5a3a26', skin: '#f0c3a0', iris: '#4b86b5'}, 'shirt', '#4f7fc9', 'smile'],
  avatar_3: ['#ffe3ad', {...WOMAN, hair: 'topknot', hairColor: '#241820', skin: '#8f5a3a', iris: '#3a2015', lips: '#a8324a', nose: 'broad', mouth: [25, 1.3], earrings: 'hoop'}, 'vneck', '#e8862c', 'smile'],
  avatar_4: ['#cdeee0', {...MAN, hair: 'buzz', hairColor: '#1d1518', skin: '#8a5638', iris: '#2e1a10', nose: 'broad', mouth: [26, 1.1], glasses: 'round'}, 'hoodie', '#2f9a78', 'cool'],
  avatar_5: ['#ddd0fb', {...WOMAN, hair: 'long', hairColor: '#1f1a2c', skin: '#f2c9a6', iris: '#4a2c22', lips: '#c4384e', eyes: 'narrow', nose: 'small'}, 'turtle', '#7446d4', 'wink'],
  avatar_6: ['#ffd7c2', {...MAN, hair: 'quiff', hairColor: '#8a6a3c', skin: '#f8d3bb', iris: '#5c8f5a', beard: 'full'}, 'tee', '#d9603f', 'joy'],
  avatar_7: ['#cfeaf2', {...WOMAN, age: 52, hair: 'bob', hairColor: '#b9b0bc', skin: '#f1c6ae', iris: '#4b86b5', lips: '#b8465c', eyes: 'kind', glasses: 'square'}, 'blouse', '#f7f2ea', 'smile'],
  avatar_8: ['#f6d3e4', {...MAN, hair: 'mane', hairColor: '#241a1a', skin: '#b98056', iris: '#4d2f1a', nose: 'arched', beard: 'goatee'}, 'leather', '#5c2d49', 'flirt'],
  avatar_9: ['#ffe9c4', {...WOMAN, hair: 'waves', hairColor: '#e0b860', skin: '#f9d8c2', iris: '#4f93a8', lips: '#d2566a', nose: 'button', freckles: true}, 'dungarees', '#5b7fa8', 'laugh'],
  avatar_10: ['#d5e6cf', {...MAN, age: 52, hair: 'parted', hairColor: '#a9a3a6', skin: '#eab894', iris: '#5f7a5a', eyes: 'kind', stubble: .2}, 'blazer', '#37455c', 'smile'],
  avatar_11: ['#fbcfcf', {...WOMAN, hair: 'pixie', hairColor: '#3f6fd1', skin: '#d9a07a', iris: '#5a3a2a', lips: '#8e2b57', jaw: [62, 74], earrings: 'hoop'}, 'leather', '#26262b', 'cool'],
  avatar_12: ['#cfd8f7', {...MAN, hair: 'floppy', hairColor: '#2a1c2c', skin: '#f0c4a0', iris: '#4a2c22', eyes: 'narrow', nose: 'small'}, 'sweater', '#4d74c9', 'wink'],
};

// The host, who welcomes the player and appears in popups.
export const HOST = {...WOMAN, age: 33, hair: 'lob', hairColor: '#6a2c48', skin: '#e6b088', iris: '#8a5a2c', lips: '#d0405c', eyes: 'round', nose: 'soft', mouth: [24, 1.15], cheek: 77, mole: [32, 56]};

/**
 * The transforms work from right to left: the figure's point 480, 520 moves to the origin, is
 * scaled by .72 and lands at 306, 290. A point 100 to its right therefore lands 72 to the right,
 * at 378. The gradient's id is the same in every portrait, so two of them inlined in one document
 * would clash.
 */
const portrait = (ground, who, outfit, color, mood) => `<svg xmlns="http://www.w3.org/2000/svg" width="600" height="600" viewBox="0 0 600 600"><radialGradient id="ground" cy=".35"><stop stop-color="${shade(ground, .45)}"/><stop offset="1" stop-color="${ground}"/></radialGradient><rect width="600" height="600" fill="url(#ground)"/><g transform="translate(306 290) scale(.72) translate(-480 -520)">${person(who, {outfit, color, mood, view: 'front'})}</g></svg>`;

/**
 * Draws everything anew on each call: the twelve avatars, then the host once for each mood, named
 * like news_smile. Splitting the key lets one drawing carry several names, as the first one does
 * with four.
 */
export const players = () => [
  ...Object.entries(PLAYERS).map(([names, look]) => ({names: names.split(' '), svg: portrait(...look)})),
  ...['smile', 'joy', 'wink', 'shy', 'surprised', 'sad', 'dream', 'love'].map(mood => ({names: ['news_' + mood], svg: portrait('#ffd3de', HOST, 'blouse', '#f7f2ea', mood)})),
];

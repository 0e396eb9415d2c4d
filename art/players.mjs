// Faces for the player: plain grounds, so that nobody takes them for a match.
import {person} from './person.mjs';
import {shade} from './ink.mjs';

const F = 'f', M = 'm';
const PLAYERS = {
  'avatar_1 girlBig girlBig@3x girlIconLeague': ['#ffc9d6', {sex: F, hair: '42', hairColor: '#6b3a22', skin: '#f3c8a8', iris: '#4f8a5c', lips: '#c23350'}, 'vneck', '#d81e5b', 'joy'],
  'avatar_2 boyBig boyBig@3x boyIconLeague': ['#c7dcfa', {sex: M, hair: '07', hairColor: '#5a3a26', skin: '#f0c3a0', iris: '#4b86b5', lips: '#a5564a'}, 'shirt', '#4f7fc9', 'smile'],
  avatar_3: ['#ffe3ad', {sex: F, hair: '05', hairColor: '#241820', skin: '#8f5a3a', iris: '#3a2015', lips: '#a8324a', earrings: '02'}, 'vneck', '#e8862c', 'smile'],
  avatar_4: ['#cdeee0', {sex: M, hair: '44', hairColor: '#1d1518', skin: '#7a4a30', iris: '#2e1a10', lips: '#9c5048', glasses: '02'}, 'hoodie', '#2f9a78', 'cool'],
  avatar_5: ['#ddd0fb', {sex: F, hair: '23', hairColor: '#1f1a2c', skin: '#f2c9a6', iris: '#4a2c22', lips: '#c4384e', eyes: 'narrow'}, 'turtle', '#7446d4', 'wink'],
  avatar_6: ['#ffd7c2', {sex: M, hair: '08', hairColor: '#8a6a3c', skin: '#f8d3bb', iris: '#5c8f5a', lips: '#b0605a', beard: 'short'}, 'tee', '#d9603f', 'joy'],
  avatar_7: ['#cfeaf2', {sex: F, hair: '38', hairColor: '#b9a9b4', skin: '#f1c6ae', iris: '#4b86b5', lips: '#b8465c', glasses: '01'}, 'blouse', '#f7f2ea', 'smile'],
  avatar_8: ['#f6d3e4', {sex: M, hair: '22', hairColor: '#2a1a16', skin: '#c98f62', iris: '#4d2f1a', lips: '#96483e', stubble: .25}, 'leather', '#5c2d49', 'flirt'],
  avatar_9: ['#ffe9c4', {sex: F, hair: '32', hairColor: '#e0b04e', skin: '#f9d8c2', iris: '#4f93a8', lips: '#d2566a', freckles: 1}, 'dungarees', '#5b7fa8', 'laugh'],
  avatar_10: ['#d5e6cf', {sex: M, hair: '28', hairColor: '#a9a3a6', skin: '#eab894', iris: '#5f7a5a', lips: '#a5564a', stubble: .3}, 'blazer', '#37455c', 'smile'],
  avatar_11: ['#fbcfcf', {sex: F, hair: '27', hairColor: '#3f6fd1', skin: '#e9b48e', iris: '#6d5a8f', lips: '#8e2b57', earrings: '01'}, 'leather', '#26262b', 'cool'],
  avatar_12: ['#cfd8f7', {sex: M, hair: '04', hairColor: '#2a1c2c', skin: '#f0c4a0', iris: '#4a2c22', lips: '#a5564a', head: '02'}, 'sweater', '#4d74c9', 'wink'],
};

// The one who welcomes the player, and brings good and bad news in popups.
const HOST = {sex: F, hair: '31', hairColor: '#5d2d1c', skin: '#eebb95', iris: '#7a4a2c', lips: '#c23350', eyes: 'round', brows: '07', glasses: '01'};

const portrait = (ground, who, outfit, color, mood) => `<svg xmlns="http://www.w3.org/2000/svg" width="600" height="600" viewBox="0 0 600 600"><radialGradient id="ground" cy=".35"><stop stop-color="${shade(ground, .45)}"/><stop offset="1" stop-color="${ground}"/></radialGradient><rect width="600" height="600" fill="url(#ground)"/><g transform="translate(310 312) scale(.66) translate(-470 -560)">${person(who, {outfit, color, mood})}</g></svg>`;

export const players = () => [
  ...Object.entries(PLAYERS).map(([names, look]) => ({names: names.split(' '), svg: portrait(...look)})),
  ...['smile', 'joy', 'wink', 'shy', 'surprised', 'sad', 'dream', 'love'].map(mood => ({names: ['news_' + mood], svg: portrait('#ffd3de', HOST, 'blouse', '#f7f2ea', mood)})),
];

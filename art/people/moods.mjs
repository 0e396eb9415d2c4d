// eyes: how each is opened, the left one first; gaze: away from us; brows: how far their inner and outer ends rise;
// cocked: how far one brow rises above the other; nod: how far the head leans, in degrees
export const MOODS = {
  smile: {mouth: 'smile'},
  joy: {eyes: ['glad', 'glad'], brows: [1, 3], mouth: 'grin', nod: -4},
  laugh: {eyes: ['laughing', 'laughing'], brows: [4, 2], mouth: 'laugh', nod: -7},
  flirt: {eyes: ['half', 'half'], cocked: 4, mouth: 'smirk', blush: 1.2, nod: 6},
  wink: {eyes: ['glad', 'laughing'], cocked: -3, mouth: 'grin', nod: -6},
  dream: {eyes: ['shut', 'shut'], brows: [2, 0], mouth: 'smile', nod: 6},
  kiss: {eyes: ['shut', 'shut'], brows: [3, 1], mouth: 'kiss', blush: 1.5, nod: 4},
  love: {eyes: ['soft', 'soft'], sparkle: true, brows: [2.5, 1], mouth: 'beam', blush: 1.7, nod: 7},
  shy: {eyes: ['soft', 'soft'], gaze: [-6, 1.5], brows: [4, 0], mouth: 'small', blush: 2, nod: 7},
  cool: {cocked: 3, mouth: 'smirk', nod: -3},
  surprised: {eyes: ['wide', 'wide'], brows: [8, 6], mouth: 'oh', nod: -3},
  sad: {eyes: ['half', 'half'], gaze: [-2, 2], brows: [8, -3], mouth: 'sad', blush: .6, nod: 6},
  angry: {eyes: ['half', 'half'], brows: [-6, 3], mouth: 'tight', nod: 2},
  calm: {eyes: ['soft', 'soft'], mouth: 'rest', nod: 2},
};

// Upper and lower lid, as a share of the usual. Any other opening is a closed eye.
export const OPENINGS = {open: [1, 1], glad: [.98, .62], soft: [.88, .74], half: [.72, .86], lowered: [.34, .92], wide: [1.25, 1.15]};

// wide: share of the usual width; corners: how far each rises; open: the gap between the lips
export const MOUTHS = {
  rest: {wide: .96, corners: [4, 4]}, smile: {wide: 1.12, corners: [7.5, 7.5]}, small: {wide: .9, corners: [5, 5.5]}, smirk: {wide: 1.02, corners: [9, 3.5]},
  sad: {wide: .88, corners: [-3.5, -3.5]}, tight: {wide: .9, corners: [-2, -1], full: .75}, kiss: {wide: .58, corners: [0, 0], full: 1.2},
  beam: {wide: 1.1, corners: [6.5, 6.5], open: 7}, grin: {wide: 1.2, corners: [8, 8], open: 11}, laugh: {wide: 1.2, corners: [8, 8], open: 19}, oh: {wide: .6, corners: [-5, -5], open: 12},
};

// Standing and sitting poses, and arm gestures. All are defined for a person who faces right.

// For the left arm; the right one is its mirror image. elbow, wrist: from the shoulder; onBody, onHead, onLap, onKnee, inPocket: the wrist lies there instead
// aim: where the fingers point (0 inwards, 90 down), or else they follow the forearm; thumb: on which side it is
// behind: the forearm is behind the body; late: it lies over the head; underHair: the fingers are in the hair; near: it comes towards us and grows
// holds: how it takes a thing, which `tip` tilts; onThing: the hand lies on what the other hand holds
export const ARMS = {
  down: {elbow: [-36, 270], wrist: [-46, 505], hand: 'loose', thumb: -1},
  hip: {elbow: [-122, 216], onBody: [-142, 372], hand: 'flat', aim: 60, thumb: 1},
  pocket: {elbow: [-96, 232], inPocket: true, hand: 'pocketed', thumb: -1},
  back: {elbow: [-44, 268], wrist: [150, 372], behind: true},
  wave: {elbow: [-88, 254], wrist: [-120, 30], hand: 'open', aim: -104},
  peace: {elbow: [-70, 260], wrist: [-76, 30], hand: 'peace', aim: -92},
  thumb: {elbow: [-70, 262], wrist: [36, 150], hand: 'thumb', aim: -18, thumb: -1},
  point: {elbow: [-96, 250], wrist: [-140, 40], hand: 'point', aim: -122},
  heart: {elbow: [-40, 262], onBody: [-52, 178], hand: 'flat', aim: -42, thumb: -1},
  cheek: {elbow: [10, 262], onHead: [-40, 156], hand: 'loose', aim: -90, late: true, thumb: -1},
  chin: {elbow: [24, 268], onHead: [-30, 204], hand: 'fist', aim: -76, late: true, thumb: -1},
  hush: {elbow: [40, 300], onHead: [22, 168], hand: 'point', aim: -80, late: true, thumb: -1},
  tuck: {elbow: [-92, 214], onHead: [-112, 112], hand: 'loose', aim: -62, underHair: true},
  ear: {elbow: [-92, 214], onHead: [-124, 126], hand: 'loose', aim: -74, late: true},
  hair: {elbow: [-112, -214], onHead: [-10, -10], behind: true},
  overhead: {elbow: [-86, -232], wrist: [100, -438], hand: 'loose', aim: -14, behind: true},
  jamb: {elbow: [-150, -96], wrist: [-96, -330], hand: 'flat', aim: -84},
  hang: {elbow: [-128, -112], wrist: [-60, -316], hand: 'fist', aim: -82, thumb: -1, holds: 'side'},
  cross: {elbow: [-22, 236], onBody: [50, 270], hand: 'loose', aim: -16, thumb: -1},
  selfie: {elbow: [-170, 170], wrist: [-520, 430], near: 2.1},
  reach: {elbow: [-50, 240], wrist: [-70, 300], hand: 'tray', aim: 150, near: 1.3},
  finger: {elbow: [-60, 262], wrist: [-36, 60], hand: 'point', aim: -92},
  shrug: {elbow: [-44, 266], wrist: [-210, 190], hand: 'tray', aim: -172},
  rest: {elbow: [-52, 236], wrist: [100, 296], hand: 'loose', aim: 10, thumb: -1},
  lap: {elbow: [-14, 262], onLap: true, hand: 'loose', thumb: 1},
  knee: {elbow: [-10, 214], onKnee: true, hand: 'loose', aim: 62, thumb: -1},
  collar: {elbow: [-70, 250], onBody: [-6, 96], hand: 'fist', aim: -58, thumb: -1},
  prop: {elbow: [-62, 262], wrist: [-104, 490], hand: 'flat', aim: 150, thumb: -1},
  hold: {elbow: [-52, 266], wrist: [66, 236], hand: 'grip', aim: -14, thumb: -1, holds: 'side'},
  raise: {elbow: [-74, 258], wrist: [-104, 56], hand: 'grip', aim: -40, thumb: -1, holds: 'side'},
  sip: {elbow: [-20, 262], onHead: [-96, 208], hand: 'grip', aim: -26, thumb: -1, holds: 'side', late: true},
  peek: {elbow: [-40, 262], wrist: [70, 160], hand: 'grip', aim: -24, thumb: -1, holds: 'side'},
  offer: {elbow: [-56, 250], wrist: [-10, 270], hand: 'grip', aim: -20, thumb: -1, holds: 'side', near: 1.28},
  show: {elbow: [-30, 266], wrist: [-66, 148], hand: 'tray', aim: -170, holds: 'beneath'},
  carry: {elbow: [-46, 270], wrist: [-72, 500], hand: 'fist', thumb: -1, holds: 'hanging'},
  shoulder: {elbow: [-56, 258], wrist: [30, 186], hand: 'fist', aim: -30, thumb: -1, holds: 'side', tip: -32},
  hug: {elbow: [-34, 266], onBody: [-18, 296], hand: 'flat', aim: -22, thumb: -1, holds: 'against'},
  strum: {elbow: [-104, 226], onBody: [-84, 376], hand: 'loose', aim: 36, thumb: -1, holds: 'across'},
  frets: {elbow: [-52, 292], wrist: [-158, 304], hand: 'frets', aim: -108, thumb: -1, onThing: true},
};

// For each leg, the left one first: knee and ankle from the hip, where the shoe points (1 right, -1 left, 0 at us), and by how many degrees it is turned if it doesn't stand.
const STRAIGHT = [[[8, 430], [14, 830], -.3], [[-8, 430], [-14, 830], .3]];
const EASY = [[[34, 424], [-26, 812], -.4], [[-44, 436], [-80, 838], .4]];

// turn, chest, hips, sway, lean: see trunk.mjs; arms: what they do unless the look says otherwise;
// on: the furniture that it needs; hunch: how far the head sinks between the shoulders; aside: how far it is pushed over one of them
// over: seen from behind, the face looks at us over the right shoulder, which is the near one; how far it is turned from us
// farHand: where the hand that is further away lies in the lap, from that hip, and where its fingers point
// low: close to the floor, and so low in the picture; folded: on the shins; kneesUp: the knees are in front of the body; reach: how far the legs go to the right; passenger: without a wheel
export const POSES = {
  stand: {turn: 14, chest: 3, hips: -4, sway: 20, legs: EASY},
  straight: {legs: STRAIGHT},
  sway: {turn: 10, chest: -5, hips: 7, sway: -36, legs: [[[50, 436], [92, 838], -.3], [[-44, 420], [20, 806], .6]]},
  turn: {turn: 40, chest: 2, hips: -2, sway: 10, lean: -2, legs: [[[20, 432], [10, 834], .8], [[20, 424], [-50, 812], 1]]},
  walk: {turn: 26, chest: -2, hips: 3, lean: 1, legs: [[[80, 424], [150, 826], .9], [[-70, 420], [-230, 752], .7]]},
  lean: {turn: 22, chest: 5, hips: -2, sway: 30, lean: -7, on: 'wall', arms: ['cross', 'cross'], legs: [[[74, 424], [210, 800], .7], [[10, 436], [0, 846], .7]]},
  away: {turn: 30, chest: -3, hips: 4, sway: -18, fromBehind: true, legs: [[[30, 436], [50, 838], .4], [[-10, 426], [-30, 816], .7]]},
  doorway: {turn: 16, chest: 6, hips: -6, sway: 44, lean: -8, on: 'door', arms: ['jamb', 'pocket'], legs: [[[80, 424], [270, 818], .5], [[8, 436], [-30, 830], -.3]]},
  stretch: {turn: 12, chest: -4, hips: 6, sway: -30, arms: ['overhead', 'overhead'], legs: [[[50, 436], [92, 838], -.3], [[-44, 420], [20, 806], .6]]},
  lookback: {turn: 46, chest: -9, hips: 3, sway: -8, lean: 2, hunch: 8, aside: 8, fromBehind: true, over: 26, legs: [[[30, 436], [50, 838], .4], [[-10, 426], [-30, 816], .7]]},
  kneel: {turn: 26, chest: 3, lean: -1, seated: true, low: true, folded: true, arms: ['lap', 'lap'], farHand: [116, -24, 32], legs: [[[262, 104], [-34, 150], .7, 168], [[196, 90], [-90, 132], .7, 168]]},
  floor: {turn: 24, chest: 3, lean: -5, seated: true, low: true, kneesUp: true, arms: ['knee', 'back'], legs: [[[196, -262], [286, 12], .8], [[318, 26], [110, 40], -.5]]},
  prone: {turn: 12, hunch: 20, chest: 3, lean: 3, seated: true, low: true, reach: 620, on: 'rug', arms: ['cheek', 'chin'], legs: STRAIGHT},
  table: {turn: 14, hunch: 12, chest: 3, lean: 4, on: 'table', arms: ['rest', 'rest'], legs: STRAIGHT},
  rail: {turn: 28, chest: 2, lean: 11, hips: -6, sway: -24, on: 'rail', arms: ['rest', 'rest'], legs: [[[70, 424], [70, 826], .8], [[40, 416], [-110, 780], .8]]},
  sit: {turn: 24, chest: 3, lean: -4, seated: true, on: 'seat', arms: ['prop', 'lap'], farHand: [84, -66, 20], legs: [[[330, 20], [420, 410], 1], [[190, 86], [90, 480], 1]]},
  lounge: {turn: 22, chest: 6, lean: -17, hips: -8, sway: 20, seated: true, on: 'seat', arms: ['tuck', 'lap'], legs: [[[360, 60], [250, 450], 1], [[290, 30], [400, 420], 1]]},
  perch: {turn: 26, chest: 1, lean: 7, seated: true, kneesUp: true, on: 'steps', arms: ['lap', 'lap'], farHand: [204, -160, 44], legs: [[[290, -70], [300, 320], 1], [[230, -110], [290, 280], 1]]},
};

/** Beside the driver. */
POSES.ride = {...POSES.sit, passenger: true};
/** The head on a pile that the arms hug. */
POSES.pillow = {...POSES.table, hunch: 84, aside: 34, arms: ['hug', 'hug']};
/** On an auctioneer's box. */
POSES.box = {...POSES.stand, on: 'box'};

/** How far the head is turned. */
export const VIEWS = {front: 0, angle: 15, profile: 90};

// Colour icons by the names the game calls them. A recipe is the code of a 3D emoji, perhaps with
// "#hue" behind it and a treatment in front (see icon-recipes.mjs). Several names share one picture.
const signs = ['aries', 'taurus', 'gemini', 'cancer', 'leo', 'virgo', 'libra', 'scorpio', 'sagittarius', 'capricorn', 'aquarius', 'pisces'];
/**
 * Each code makes both a key and a recipe: pt-br becomes lang_pt_br with flag:lang-pt-br. The
 * replace changes only the first hyphen, which is enough while no code has two.
 */
const languages = ['en', 'es', 'de', 'fr', 'it', 'pt', 'pt-br', 'nl', 'da', 'sv', 'pl', 'ru', 'tr', 'vi', 'ja', 'ko', 'lv', 'ar', 'ta'];
/**
 * Puts the prefix before each name and leaves the recipes alone: heart becomes smile_heart.
 */
const named = (prefix, set) => Object.fromEntries(Object.entries(set).map(([name, recipe]) => [prefix + name, recipe]));

/**
 * Bare codes without a treatment, because ICONS puts pile: or grey: in front of them for the
 * reward and advert pictures. Changing a code here changes those pictures too.
 */
const currencies = {
  Coins: '1fa99', Gifts: '1f381', Exp: '2b50', Lives: '2764-fe0f', Tickets: '1f39f-fe0f', Fragments: '1f9e9',
  Energy: '26a1', PhotoGifts: '1f4f8', EventPoints: '1f9e1', Quest: '1f5dd-fe0f', Ads: '1f3ac',
};
const interests = {
  music: '1f3a7', movies: '1f37f', books: '1f4da', travel: '2708-fe0f', cooking: '1f373', coffee: '2615', dancing: '1f483', art: '1f3a8',
  photography: '1f4f7', sport: '26bd', hiking: '1f97e', games: '1f3ae', animals: '1f436', plants: '1fab4', stars: '1f52d', comedy: '1f3ad',
};
/**
 * Each code is used twice, for the trophy and for its Un variant. Adding a line here adds both,
 * with names built from the key.
 */
const trophies = {
  levels: '2b50', swipes: '1f449', matches: '1f495', dates: '1f339', dates_vip: '1f451', sympathy_level: '1f497', unlock_photo_coins: '1fa99',
  unlock_photo_gifts: '1f381', missmatches: '1f494', skip_chapter: '23e9', shop_purchases: '1f6cd-fe0f', daily: '1f4c5', spent_coins: '1f4b0',
  spent_gifts: '1f380', messages: '1f4ac', unlock_photos: '1f5bc-fe0f', smiles: '1f60d', unlock_matches: '1f511', unlock_sympathy_level: '1f49e',
  unlock_photo_coupons: '1f39f-fe0f', purchase_messages: '1f48c', league_upgrade: '1f680',
};

/**
 * Sets of names with their recipes. A space in a key separates names that share one picture, as in
 * CoinsReward DailyCoinsReward. Exp and EventPoints are set to undefined after the spread because
 * they appear again under longer keys; the loop below removes them, so the spread has to stay
 * first. In the Un trophies the treatments run from right to left: pale picture, seal, then grey
 * over both. The zodiac codes count up from 0x2648 in the order of signs, from 2648 for aries to
 * 2653 for pisces, so reordering that list would swap the pictures.
 */
export const ICONS = {
  currencies: {
    ...currencies, 'Exp Xp': currencies.Exp, 'EventPoints eventCurrency': currencies.EventPoints, Exp: undefined, EventPoints: undefined,
    eventCurrencyBig: 'pile:' + currencies.EventPoints,
    ...Object.fromEntries(['Coins', 'Gifts', 'Exp'].map(n => [`${n}Reward Daily${n}Reward`, 'pile:' + currencies[n]])),
    ...Object.fromEntries(['Lives', 'Tickets', 'Fragments', 'Energy', 'PhotoGifts', 'Quest'].map(n => [n + 'Reward', 'pile:' + currencies[n]])),
    hasAds: currencies.Ads, noAds: 'grey:' + currencies.Ads,
  },
  gifts: {GiftFlow: '1f490', GiftSweets: '1f36b', GiftLing: '1f380', GiftNecklace: 'necklace', GiftCar: '1f697', ring: '1f48d'},
  trophies: Object.fromEntries(Object.entries(trophies).flatMap(([n, code]) =>
    [[`trophy_${n} TrophiesAtlas[trophy_${n}]`, 'badge:' + code], [`trophy_${n}Un TrophiesAtlas[trophy_${n}Un]`, 'grey:badge:pale:' + code]])),
  prizes: {cup: '1f3c6', gold: '1f947', silver: '1f948', bronze: '1f949', medal: '1f3c5', crown: '1f451', gem: '1f48e', rosette: '1f396-fe0f', ferris_wheel: '1f3a1', target: '1f3af'},
  totems: {'totem totem_unlocked': '1f5ff', totem_locked: 'shadow:1f5ff', totem_2: 'tint:f4a6b8:1f5ff'},
  smiles: named('smile_', {heart: '2764-fe0f', fire: '1f525', facepalm: '1f926', devil: '1f608', love: '1f60d', kiss: '1f618', joy: '1f602', sad: '1f622', angry: '1f621', cool: '1f60e', shy: '1f633', wink: '1f609', wow: '1f62e', party: '1f973'}),
  interests,
  marks: {
    pepper: '1f336-fe0f', pepper_hot: '1f525', online: '1f7e2', offline: '26aa', heart_full: '2764-fe0f', heart_empty: 'grey:2764-fe0f', vip: '1f451', lock: '1f512', letter: '1f48c', bell: '1f514',
    cocktail: '1f379', calendar: '1f4c5', clover: '1f340', shop: '1f6cd-fe0f', date: '1f339', bow: '1f3f9', lovegame_icon: '1f498', lovegame_offer_icon: '1f49d', camera: '1f4f7', kiss: '1f48b', clock: '23f0', picture: '1f5bc-fe0f',
  },
  zodiac: Object.fromEntries(signs.map((n, i) => [n, (0x2648 + i).toString(16)])),
  languages: Object.fromEntries(languages.map(l => ['lang_' + l.replace('-', '_'), 'flag:lang-' + l])),
};
// Removes names without a recipe, here the undefined Exp and EventPoints, so that whoever goes
// through the sets meets only drawable entries. Object.keys makes its list beforehand, so deleting
// during the loop skips nothing. The currencies in ICONS are a spread copy, and the constant above
// keeps all its entries.
for (const set of Object.values(ICONS)) for (const name of Object.keys(set)) if (!set[name]) delete set[name];

// Controls: one colour, drawn by the game from their outline in a box of 256.
export const CONTROLS = 'bug plus-bold minus-bold caret-right-bold caret-left-bold house hand-tap hand-pointing arrow-left-bold gear-six storefront images lock-key lock-key-open play pause camera heart x-bold chat-circle-dots user-circle trophy gift bell speaker-high music-notes vibrate paper-plane-tilt check-bold info clock star translate sign-out-bold trash eye download-simple-bold magnifying-glass-bold pencil-simple users-three cloud-check wifi-slash question gender-female gender-male wine sun warning-circle crown film-slate arrows-clockwise-bold'.split(' ');

/** Ids of cards, skills, items and more. Create new ids with these functions, so that no two features share one. */

/**
 * Features that create ids of their own, with the numbers that keep these ids apart. `ownItem(Owner.SOCIAL, 3)` returns
 * the id of item 3 of the social features.
 */
export const Owner = {
  EQUIPMENT: 6,
  BATTLE: 7,
  SCENES: 9,
  HOME: 10,
  RECRUITING: 11,
  HEROES: 12,
  ACTIVITIES: 13,
  TASKS: 14,
  SOCIAL: 17,
  GUILD: 18,
  SPIRITS: 19,
  RUNES: 20,
  COSTUMES: 21,
  DUNGEONS: 22,
  ADVENTURE: 23,
  BOSSES: 24,
  TRIALS: 25,
  TREASURE: 26,
  CROSS_SERVER: 27,
  GUILD_GROWTH: 28,
  GUILD_WARS: 29,
  DRAWS: 31,
} as const;
type Owner = (typeof Owner)[keyof typeof Owner];

// Cards: main roles from 1, heroes from 101, monsters from 501, bosses from 601. Figure, portrait and icon of a card
// have the same id.

/** Returns the id of a card as an enemy. `rank` is 0 to 59. Each rank is 15 % stronger than the previous one. */
export const enemyId = (card: number, rank: number): number => card * 1000 + rank;
/** Added to the ids of figures that show the main role in a costume. */
const MAIN_ROLE_OFFSET = 19_000;
/** Returns the id of the figure, portrait and icon that show a hero in a costume. `n` is the number of the style. */
export const costumeModel = (card: number, n: number): number => (card < 100 ? MAIN_ROLE_OFFSET : 0) + card * 100 + n;
/**
 * Returns card and style for an id of `costumeModel`. For other ids, returns undefined or a card that does not exist.
 */
export function findCostume(model: number): { card: number; n: number } | undefined {
  const n = model % 100;
  if (!n || model <= 10_000) return undefined;
  const card = Math.floor(model / 100);
  const mainRole = card - MAIN_ROLE_OFFSET / 100;
  return { card: mainRole > 0 && mainRole < 10 ? mainRole : card, n };
}
export const spiritModel = (spirit: number): number => 13_000 + spirit;
/** Returns the id of the icon for a spirit's fragments. */
export const spiritFragmentIcon = (spirit: number): number => 13_500 + spirit;
/** Figure that speaks on the home screen. */
export const MASCOT = 18_000;
export const petModel = (n: number): number => 17_000 + n;

// Skills

export const normalSkill = (card: number): number => card * 10 + 1;
export const angerSkill = (card: number): number => card * 10 + 2;
export const combinationSkill = (card: number): number => card * 10 + 3;
/** Returns the passive skill that a hero gets with a phase. `phase` is 1-based. */
export const talent = (card: number, phase: number): number => card * 100 + phase;
/** Returns an id for skills that belong to no card, and for triggers, buffs, summoned units and drops. */
export const ownSkill = (owner: Owner, n: number): number => owner * 100_000 + n;

// Rules and scenes

/** Returns an id for unlock rules and kinds of tasks. */
export const ownRule = (owner: Owner, n: number): number => owner * 100 + n;
export const ownLink = (owner: Owner, n: number): number => 20_000 + owner * 100 + n;

export const Shop = {
  DIAMONDS: 1,
  HEROES: 2,
  EQUIPMENT: 3,
  ARENA: 4,
  GUILD: 5,
  TREASURES: 6,
  RUNES: 7,
  CROSS_SERVER: 8,
  /** Sells recruiting items and hero fragments for the currency `zhaomu_coin`, which players get when they recruit. */
  RECRUIT: 9,
} as const;
export const eventShop = (owner: Owner, n: number): number => owner * 1000 + n;

/**
 * Ids of scenes. IDLE and BATTLE are the first of several: there is one scene for each landscape in `COUNTRIES`, with
 * successive ids.
 */
export const Scene = {
  CITY: 1,
  FIELD: 2,
  GUILD: 3,
  IDLE: 11,
  BATTLE: 21,
  ARENA: 31,
  ESCORT: 41,
  GUARD: 42,
  LAIR: 3010,
} as const;
/** Landscapes of the main line. */
export const COUNTRIES = ['forest', 'dusk', 'snow', 'desert', 'lava'] as const;
export const LAST_CHECKPOINT = 300;

// Items. Their ids have eight digits; the first two are the kind.

const twoDigits = (n: number) => String(n).padStart(2, '0');
/**
 * Returns the item id of a piece. Slots 1 to 4 are equipment (weapon, boots, armour, helmet), 5 and 6 are treasures.
 * `grade` distinguishes pieces with the same slot and quality.
 */
export const piece = (slot: number, quality: number, grade = 1): number =>
  Number(`11${twoDigits(slot)}${twoDigits(quality)}${twoDigits(grade)}`);
export const rune = (kind: number, quality: number): number => Number(`12${twoDigits(kind)}${twoDigits(quality)}01`);
export const spiritItem = (spirit: number): number => 13_000_000 + spirit;
export const spiritFragment = (spirit: number): number => 13_100_000 + spirit;
export const spiritEquipment = (n: number): number => 13_200_000 + n;
export const costumeItem = (costume: number): number => 14_000_000 + costume;
export const titleItem = (title: number): number => 15_000_000 + title;
/** Returns the item of a war soul. `soul` is 100 × quality + kind. */
export const warSoulItem = (soul: number): number => 16_000_000 + 10 * (soul % 100) + Math.floor(soul / 100);
/** Reverses `warSoulItem`. */
export const soulOfItem = (item: number): number => 100 * (item % 10) + Math.floor((item % 1000) / 10);
export const petCostumeItem = (costume: number): number => 17_000_000 + costume;
export const treasureSkillItem = (skill: number): number => 18_000_000 + skill;
/** Items for the growth of heroes beyond 10 stars: stones, and skill books from `n` = 500000 on. */
export const starItem = (n: number): number => 19_000_000 + n;
export const heroItem = (card: number): number => 20_000_000 + card;
export const heroFragment = (card: number): number => 21_000_000 + card;
export const pieceFragment = (ofPiece: number): number => 22_000_000 + (ofPiece % 1_000_000);
/** Reverses `pieceFragment`. */
export const pieceOfFragment = (fragment: number): number => 11_000_000 + (fragment % 1_000_000);
export const gift = (n: number): number => 30_000_000 + n;
export const redPacket = (n: number): number => 31_000_000 + n;
/** Returns an id for an item of a single feature. `goods.ts` contains the items that several features use. */
export const ownItem = (owner: Owner, n: number): number => 40_000_000 + owner * 1000 + n;
export const adventureItem = (n: number): number => 60_000_000 + n;
/** Returns the item of a currency. `type` is the number of the currency in the client. */
export const moneyItem = (type: number): number => 90_000_100 + type;

/** Dialogues with the dragon, which is the boss of checkpoint 15: before the fight and after the victory. */
export const DRAGON_STORIES = { met: 121, won: 131 } as const;
/** Returns the dialogue with a hero who joins the player after a battle. */
export const joinStory = (card: number): number => 10 * card;

/** Id of the item that pays for a draw in recruiting. */
export const RECRUITING_TICKET = 40_000_001;

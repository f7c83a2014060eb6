/** Ids of all things in the game. Take every id from this file, so that no two features use the same one. */

/** Number range of each feature. The functions below combine it with `n`, which is unique within the feature. */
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

// Cards: main roles from 1, heroes from 101, monsters from 501, bosses from 601. The figure, the portrait, the card and
// the item icon have the same id.

/** Returns the id of an enemy. `rank` is 0 to 59; each rank is 15 % stronger than the previous one. */
export const enemyId = (card: number, rank: number): number => card * 1000 + rank;
/** Returns the id of a hero's figure, portrait and icon in a costume. The main roles have a separate range. */
export const costumeOf = (card: number, n: number): number => (card < 100 ? MAIN_COSTUMES : 0) + card * 100 + n;
export function findCostume(model: number): { card: number; n: number } | undefined {
  const own = Math.floor(model / 100) - MAIN_COSTUMES / 100;
  const n = model % 100;
  if (n && model > 10_000) return { card: own > 0 && own < 10 ? own : Math.floor(model / 100), n };
}
const MAIN_COSTUMES = 19_000;
export const spiritModel = (spirit: number): number => 13_000 + spirit;
/** Returns the icon of a spirit's fragments. */
export const spiritShard = (spirit: number): number => 13_500 + spirit;
/** Figure that speaks on the home screen. */
export const MASCOT = 18_000;
export const petModel = (n: number): number => 17_000 + n;

// Skills

export const normalSkill = (card: number): number => card * 10 + 1;
export const angerSkill = (card: number): number => card * 10 + 2;
export const combinationSkill = (card: number): number => card * 10 + 3;
/** Returns the passive skill that a card gains with a phase (from 1). */
export const talent = (card: number, phase: number): number => card * 100 + phase;
/** Returns an id for other skills, triggers, passive skills, buffs, summons and drops. */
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
} as const;
export const eventShop = (owner: Owner, n: number): number => owner * 1000 + n;

/** Ids of scenes. Idle and battle scenes have one id for each country of `COUNTRIES`, starting with the given one. */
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
export const COUNTRIES = ['forest', 'dusk', 'snow', 'desert', 'lava'] as const;
export const LAST_CHECKPOINT = 300;

// Items. Their ids have eight digits; the first two are the kind.

const twoDigits = (n: number) => String(n).padStart(2, '0');
/**
 * Slots 1 to 4 are equipment (weapon, boots, armour, helmet), 5 and 6 are treasures. `grade` distinguishes tiers of the
 * same quality.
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
export const soulOfItem = (item: number): number => 100 * (item % 10) + Math.floor((item % 1000) / 10);
export const petCostumeItem = (costume: number): number => 17_000_000 + costume;
export const treasureSkillItem = (skill: number): number => 18_000_000 + skill;
/** Stones for the growth beyond 10 stars. Their skill books start at 500000. */
export const starItem = (thing: number): number => 19_000_000 + thing;
export const heroItem = (card: number): number => 20_000_000 + card;
export const heroFragment = (card: number): number => 21_000_000 + card;
export const pieceFragment = (ofPiece: number): number => 22_000_000 + (ofPiece % 1_000_000);
export const gift = (n: number): number => 30_000_000 + n;
export const redPacket = (n: number): number => 31_000_000 + n;
/** Items of a single feature. `goods.ts` has those that several features use. */
export const ownItem = (owner: Owner, n: number): number => 40_000_000 + owner * 1000 + n;
export const adventureItem = (n: number): number => 60_000_000 + n;
/** Returns the item of a currency without an own id in `goods.ts`. */
export const moneyItem = (type: number): number => 90_000_100 + type;

/** Stories with the dragon at the end of the first page: before the fight and after the victory. */
export const DRAGON_STORIES = { met: 121, won: 131 } as const;
/** Returns the story of a hero who joins after a battle. */
export const joinStory = (card: number): number => 10 * card;

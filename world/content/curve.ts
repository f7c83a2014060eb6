import { OpenCVO } from '../../src/core/config/OpenCVO';
import { unlocks } from '../core/unlocks';
import { bosses, type Card, CardType, card as cardOf, monsters, stats } from './cast';
import { amounts, averageTier, equipment } from './goods';
import { enemyId, LAST_CHECKPOINT } from './ids';

/**
 * Progress of players and difficulty of the game. All growing values come from this file, so that no mode is too hard
 * when it opens and rewards stay useful later. The game is balanced for an average player, whose progress is defined
 * here. It depends on the server day. Day 1 is the role's first day.
 */

/** Returns the experience that a role needs to rise from this level to the next one. */
export const exp = (level: number): number => Math.round((100 * 1.1 ** (level - 1)) / 10) * 10;
export const LAST_LEVEL = 150;

/** Returns the power of an average player's complete line-up at a role level. */
export const power = (level: number): number => 400 * level + 11 * level ** 2;

/**
 * Returns the worth in diamonds of all rewards that an average player gets per day at a role level. Two thirds of them
 * are idle income, and a tenth comes from daily tasks.
 */
export const daily = (level: number): number => 30 * level;

/**
 * Progress of an average player at the end of a server day. `diamonds` is the worth of everything received until then.
 */
const PROGRESS: readonly (readonly [day: number, level: number, checkpoint: number, diamonds: number])[] = [
  [0, 1, 0, 0],
  [1, 38, 92, 1000],
  [3, 47, 128, 3000],
  [7, 57, 168, 10_000],
  [14, 66, 204, 22_000],
  [30, 76, 244, 56_000],
  [60, 84, 276, 129_000],
  [100, 91, LAST_CHECKPOINT, 234_000],
];
/**
 * Returns a row of `PROGRESS`, interpolated so that it contains `value` in this column (0 is the day, 1 the level).
 * Returns the last row for higher values.
 */
function interpolate(column: 0 | 1, value: number): readonly number[] {
  const i = PROGRESS.findIndex((row) => row[column] >= value);
  if (i < 0) return PROGRESS[PROGRESS.length - 1];
  const [from, to] = [PROGRESS[Math.max(0, i - 1)], PROGRESS[Math.max(1, i)]];
  const ratio = Math.max(0, (value - from[column]) / (to[column] - from[column]));
  return from.map((n, c) => n + ratio * (to[c] - n));
}
/** Returns the level and checkpoint of an average player at the end of a server day. */
export function averageProgress(day: number): { level: number; checkpoint: number } {
  const [, level, checkpoint] = interpolate(0, day);
  return { level: Math.round(level), checkpoint: Math.round(checkpoint) };
}
/** Returns the total worth in diamonds of everything that an average player has received until a role level. */
const receivedUntil = (level: number): number => interpolate(1, level)[3];

// Heroes

/** Values of `starGrowth` for 0 to 10 stars. */
const STARS = [0, 0, 0, 0.5, 1, 1.5, 3, 5, 8, 12, 17];
/** Returns what the stars of a hero add to his attributes, as a multiple of those at level 1. */
export const starGrowth = (star: number): number => STARS[star] ?? 17 + 2 * (star - 10);
export const LAST_PHASE = 10;
/** Returns the highest phase that a hero can have at a level. */
export const phaseAt = (heroLevel: number): number =>
  Math.min(LAST_PHASE, Math.max(0, Math.ceil((heroLevel - 40) / 20)));
/** Returns the number of stars that a phase requires. Above phase 6, only every second phase requires another star. */
export const starOfPhase = (phase: number): number => (phase <= 6 ? phase : Math.floor(3 + phase / 2));
/** Above this hero level, each level adds more attributes than the one before. */
const FASTER_GROWTH_LEVEL = 135;
/** Above this hero level, the price of the levels rises more slowly. */
const SLOWER_PRICE_LEVEL = 131;
/** Returns what the level of a hero adds to his attributes, as a multiple of those at level 1. */
export const levelGrowth = (heroLevel: number): number =>
  0.1 * (heroLevel - 1) + 0.0047 * Math.max(0, heroLevel - FASTER_GROWTH_LEVEL) ** 2;
/** Returns a hero's attributes as a multiple of those at level 1. */
export const growthAt = (heroLevel: number, phase: number, star: number): number =>
  1 + levelGrowth(heroLevel) + 0.5 * phase + starGrowth(star);
/**
 * Returns the hero experience that a hero's next level costs. Above `SLOWER_PRICE_LEVEL`, the actual price is lower:
 * see `levelCost`.
 */
const heroExpAt = (heroLevel: number): number => 8 * 1.05 ** heroLevel;
/** Returns a text of costs or rewards with this amount of hero experience and five times as many coins. */
function trainingText(heroExp: number): string {
  const hero_exp = Math.round(heroExp);
  return amounts({ hero_exp, coin: 5 * hero_exp });
}
/**
 * Returns the cost of `count` levels for five heroes who all start at the level `from`. Only correct up to
 * `SLOWER_PRICE_LEVEL`.
 */
export function levelsCost(from: number, count: number): string {
  const steps = Array.from({ length: count }, (_, i) => heroExpAt(from + i));
  return trainingText(5 * steps.reduce((sum, step) => sum + step, 0));
}
/** Returns the cost of a hero's next level. */
export const levelCost = (heroLevel: number): string =>
  trainingText(
    heroExpAt(Math.min(heroLevel, SLOWER_PRICE_LEVEL)) * 1.02 ** Math.max(0, heroLevel - SLOWER_PRICE_LEVEL),
  );
/**
 * Returns level and phase of an average player's heroes at a role level. They have at least the stars that this phase
 * requires.
 */
export function averageHero(level: number): { level: number; phase: number } {
  const heroLevel = Math.max(1, Math.round(2.1 * level));
  return { level: heroLevel, phase: phaseAt(heroLevel) };
}

// Other systems that make heroes stronger

/** Systems by name: the highest share in the power of a line-up, and the unlock rule of the system (0 for none). */
const systems = {
  equipment: [0.18, OpenCVO.$_EQM_QH_EQM],
  goals: [0.05, 0],
  treasures: [0.04, OpenCVO.$_EQM_QH_BW],
  spirits: [0.04, OpenCVO.$_JINGLING],
  runes: [0.04, OpenCVO.$_SHENWEN_QIANGHUA],
  warSouls: [0.03, OpenCVO.$_HERO_SOUL],
  awakening: [0.02, OpenCVO.$_HERO_JUEXING],
  astrolabe: [0.02, OpenCVO.$_STAR_PLATE],
  stamps: [0.02, OpenCVO.$_CAMP_STAMP],
  adventurers: [0.02, OpenCVO.$_MAOXIAN_WEIJIE],
  guild: [0.045, OpenCVO.$_GUILD],
  costumes: [0.02, OpenCVO.$_DRESS],
  titles: [0.01, OpenCVO.$_CHENGHAO],
} as const;
export type System = keyof typeof systems;
export const systemNames = Object.keys(systems) as System[];

/** Returns the role level that an unlock rule requires. */
export function opensAt(rule: number): number {
  const conditions = unlocks.find(rule)?.$_conds ?? '';
  return Number(/\blev,(\d+)/.exec(conditions)?.[1] ?? 1);
}
/**
 * Returns the share of a system in the power of an average line-up, 0 to 1. It grows from 0 at the role level at which
 * the system is unlocked to its highest value 15 levels later.
 */
export function share(system: System, level: number): number {
  const [highest, rule] = systems[system];
  return highest * Math.min(1, Math.max(0, (level - opensAt(rule)) / 15));
}
/** Role level above which `systemPower` rises faster. */
const FASTER_SYSTEMS_LEVEL = 66;
/**
 * Returns the power that an average line-up gets from a system. Above `FASTER_SYSTEMS_LEVEL`, this is more than the
 * system's `share` of `power`. Otherwise, players would hardly notice any improvement except for new levels of their
 * heroes. For equipment, `GROWTH_RATES` in `hero/equipment/balance.ts` has the same purpose.
 */
export const systemPower = (system: System, level: number): number =>
  share(system, level) * power(level) * (1 + 0.045 * Math.max(0, level - FASTER_SYSTEMS_LEVEL));
/**
 * Returns the worth in diamonds of what an average player has spent on a system until a role level. The system's prices
 * are derived from it.
 */
export const spent = (system: System, level: number): number => share(system, level) * receivedUntil(level);

/** Attributes that together give a hero 1 power, in the same proportion as those of the cards. */
const MIXED_PER_POWER = { atk: 100 / 320, hp: 1200 / 320, pdef: 50 / 320, mdef: 50 / 320 };
/** Amount of each single attribute that gives a hero 1 power. */
const SINGLE_PER_POWER = { atk: 1, hp: 10, pdef: 1, mdef: 1 };
type BasicAttribute = keyof typeof SINGLE_PER_POWER;
/**
 * Returns attributes that give one hero this much power. Without names, they have the same proportion as those of the
 * cards. Otherwise each of the named attributes adds the same power:
 * `attributes((share('runes', 60) * power(60)) / 5, 'atk')`.
 */
export function attributes(power: number, ...names: readonly BasicAttribute[]): string {
  const perPower = names.length
    ? names.map((name) => [name, SINGLE_PER_POWER[name] / names.length] as const)
    : Object.entries(MIXED_PER_POWER);
  return perPower.map(([name, amount]) => `${name},${Math.round(power * amount)}`).join('|');
}

// Enemies

/** Highest rank of an enemy. Each rank is 15 % stronger than the previous one, see `enemyId`. */
export const LAST_RANK = 59;
const rankPower = (rank: number): number => 100 * 1.15 ** rank;
const rankOf = (power: number): number =>
  Math.min(LAST_RANK, Math.max(0, Math.round(Math.log(power / 100) / Math.log(1.15))));

/**
 * Factors for the attributes of enemies. They have less HP and more attack than heroes of the same power, so that a
 * fight of three waves takes less than 40 seconds.
 */
const ENEMY_HP = 0.85;
const ENEMY_ATTACK = 1.1;
/** Returns the columns for level and attributes of an enemy. */
export function enemyStats(card: Card, rank: number) {
  const lineUpPower = 5 * rankPower(rank);
  // Solves `power(roleLevel) === lineUpPower`.
  const roleLevel = (Math.sqrt(400 ** 2 + 44 * lineUpPower) - 400) / 22;
  const heroStats = stats(card, rankPower(rank) / 320);
  return {
    lev: averageHero(roleLevel).level,
    ...heroStats,
    $_attack: Math.round(ENEMY_ATTACK * heroStats.$_attack),
    $_hpMax: Math.round(ENEMY_HP * heroStats.$_hpMax),
  };
}

/** Returns the power of a card relative to the others in its wave. A boss has four times the power of a monster. */
const weight = (card: number): number => (cardOf(card).type === CardType.BOSS ? 4 : 1);
/**
 * Returns the ids of the enemies of one wave. Their total power is `strength` times that of an average line-up at this
 * role level. An average line-up defeats one wave with strength 0.9, or three waves with strength 0.6, in 15 to 40
 * seconds.
 */
export function enemiesOfWave(level: number, strength: number, cards: readonly number[]): number[] {
  let left = strength * power(level);
  let weights = cards.reduce((sum, card) => sum + weight(card), 0);
  return cards.map((card) => {
    const rank = rankOf((left * weight(card)) / weights);
    left = Math.max(1, left - rankPower(rank));
    weights -= weight(card);
    return enemyId(card, rank);
  });
}
/** Returns the full HP of an enemy, given by one of the ids that `enemiesOfWave` returns. */
export const enemyHp = (id: number): number => enemyStats(cardOf(Math.floor(id / 1000)), id % 1000).$_hpMax;

/** Strengths for `enemiesOfWave`. */
export const Difficulty = { EASY: 0.5, NORMAL: 0.65, HARD: 0.8 } as const;
/** Returns the role level for which a stage is balanced. `unlockLevel` is the role level that unlocks the mode. */
export const stageLevel = (unlockLevel: number, stage: number): number => unlockLevel + stage / 5;
/** Returns the HP of a boss that an average line-up defeats in this many seconds. */
export const bossHp = (level: number, seconds: number): number => Math.round(0.16 * power(level) * seconds);

// The main line

/**
 * The map of the main line consists of pages. In the last boss battle of each page, one of the enemies is a large boss.
 */
export const CHECKPOINTS_PER_PAGE = 15;
export const pageOf = (checkpoint: number): number => Math.ceil(checkpoint / CHECKPOINTS_PER_PAGE);
/** Returns the name of a checkpoint on the map: 2-5 is the fifth one of page 2. */
export const checkpointName = (id: number): string => `${pageOf(id)}-${((id - 1) % CHECKPOINTS_PER_PAGE) + 1}`;
/** Number of consecutive checkpoints with the same monsters. */
const CHECKPOINTS_PER_GROUP = 3;
/** Returns the cards of a checkpoint's monsters: a tank, a warrior, a ranged fighter, a warrior, a tank and so on. */
export function monstersOf(checkpoint: number, count: number): number[] {
  const page = pageOf(checkpoint);
  const first = page - 1 + Math.floor(((checkpoint - 1) % CHECKPOINTS_PER_PAGE) / CHECKPOINTS_PER_GROUP);
  const step = 1 + Math.floor((page - 1) / 5);
  return Array.from({ length: count }, (_, i) => monsters[((first + i * step) % 5) * 4 + (i % 4)].id);
}

/**
 * Power of the enemies by checkpoint, relative to `power` at the role level of the checkpoint. The values determine
 * where players get stuck until they have made their heroes stronger. New players are stronger than `power`, because
 * they spend all gifts on a few heroes. So the first values are high. Players who develop their heroes well are a fifth
 * stronger than necessary.
 */
const STRENGTHS: readonly (readonly [checkpoint: number, strength: number])[] = [
  [2, 1.6],
  [5, 1.1],
  [9, 1.2],
  [14, 1.45],
  [15, 2.65],
  [16, 2.58],
  [20, 2.3],
  [26, 1.9],
  [30, 1.69],
  [45, 1.42],
  [52, 1.23],
  [60, 1.1],
  [80, 0.93],
  [130, 0.93],
  [170, 1.1],
  [235, 1.52],
  [LAST_CHECKPOINT, 2.15],
];
/**
 * Strength of the first bosses, by checkpoint. The first one stops players who have not improved their heroes since the
 * guide, 10 to 15 minutes after the beginning. Players who improve them before each fight defeat the first two. They
 * lose once to each of the others, and win after they have claimed rewards and spent them on their heroes.
 */
const BOSS_STRENGTHS: Readonly<Record<number, number>> = { 10: 1.7, 15: 3.2, 30: 2.3, 45: 1.85 };
/** Returns the strength of the enemies at a checkpoint, interpolated between the entries of `STRENGTHS`. */
function strengthAt(n: number): number {
  if (BOSS_STRENGTHS[n]) return BOSS_STRENGTHS[n];
  const i = Math.max(
    1,
    STRENGTHS.findIndex(([checkpoint]) => checkpoint >= n),
  );
  const [[from, low], [to, high]] = [STRENGTHS[i - 1], STRENGTHS[i]];
  return low + (high - low) * Math.max(0, (n - from) / (to - from));
}
/**
 * Returns the power with which a line-up certainly wins, as a multiple of its enemies' power. The multiple falls with
 * the role level, because strong heroes have better skills than their enemies. The values come from simulated fights.
 */
const safeRatio = (level: number): number => 1.05 - 0.0038 * Math.max(0, level - 47);
/**
 * Strength of each wave, relative to that of the checkpoint: for ordinary checkpoints, for those with a marker on the
 * map (every fifth one), and for the last one of a page, whose last wave contains the large boss.
 */
const WAVES = { plain: [1], marker: [0.55, 1], boss: [0.4, 0.6, 0.9] } as const;

/** Up to this checkpoint, a victory brings all the experience that a player needs to be ready for the next one. */
const FULL_REWARD_UNTIL = 30;
/**
 * Returns how much experience or hero experience the victory at a checkpoint brings. `cost` returns how much a player
 * at a role level needs from one checkpoint to the next. After `FULL_REWARD_UNTIL`, the reward grows more slowly than
 * this cost, but it is always at least a tenth of the cost.
 */
function victoryReward(n: number, cost: (level: number) => number): number {
  const fullCost = cost(levelAt(n));
  const slowlyGrowing = cost(levelAt(FULL_REWARD_UNTIL)) * 1.008 ** (n - FULL_REWARD_UNTIL);
  return Math.max(fullCost / 10, Math.min(fullCost, slowlyGrowing));
}

/** Returns the role level at which an average player reaches a checkpoint. */
const levelAt = (n: number): number => (n <= 60 ? n / 2 : 30 + (n - 60) / 4);
/** Returns the checkpoint that an average player reaches at a role level. */
export const checkpointAt = (level: number): number =>
  Math.min(LAST_CHECKPOINT, level <= 30 ? 2 * level : 60 + 4 * (level - 30));

/**
 * A checkpoint requires this many goal stars less than an average player has. Otherwise, players who are stronger than
 * average would have to wait for goals that take many days.
 */
const SPARE_STARS = 20;
interface Checkpoint {
  page: number;
  /** Role level at which an average player reaches it. */
  level: number;
  /** Power of a line-up that certainly wins. */
  power: number;
  /** Number of goal stars (`tasks/goals`) that an average player has when he reaches it. */
  averageStars: number;
  /** Number of goal stars that the checkpoint requires. */
  stars: number;
  /** Ids of the enemies in the boss battle, by wave. */
  waves: number[][];
  gains: string;
}
export function checkpoint(n: number): Checkpoint {
  const exactLevel = levelAt(n);
  const level = Math.ceil(exactLevel);
  const page = pageOf(n);
  const hero = averageHero(level);
  const group = monstersOf(n, Math.min(5, 2 + Math.floor(n / 4)));
  const strength = strengthAt(n);
  const isPageEnd = n % CHECKPOINTS_PER_PAGE === 0;
  const waveStrengths = isPageEnd ? WAVES.boss : n % 5 === 0 ? WAVES.marker : WAVES.plain;
  const [left, right] = group;
  const groupWithBoss = [left, bosses[(page - 1) % bosses.length].id, right];
  const waves = waveStrengths.map((waveStrength, i) =>
    enemiesOfWave(exactLevel, strength * waveStrength, isPageEnd && i === 2 ? groupWithBoss : group),
  );
  // The first victory brings two levels, which unlock recruiting and a position for another hero.
  const gained = n === 1 ? exp(1) + exp(2) : Math.round(victoryReward(n, (at) => exp(at) / 2));
  const gains = [
    amounts({ exp: gained }),
    trainingText(victoryReward(n, (at) => 5 * heroExpAt(2.1 * at))),
    `item,${equipment(1 + (n % 4), averageTier(level))},1`,
  ];
  const averageStars = 10 * Math.max(0, hero.phase - 1);
  return {
    page,
    level,
    power: Math.round(safeRatio(exactLevel) * strength * power(exactLevel)),
    averageStars,
    stars: Math.max(0, averageStars - SPARE_STARS),
    waves,
    gains: gains.join('|'),
  };
}

/** Returns the idle income at a checkpoint. */
export function idle(checkpoint: number, minutes = 1) {
  const intelligence = 5 + checkpoint / 50;
  const rates = {
    exp: 2 + checkpoint / 10,
    hero_exp: 5 + checkpoint / 5,
    coin: 50 + 2 * checkpoint,
    qingbao: intelligence,
    reward_coin: intelligence,
  };
  return Object.fromEntries(
    // Round the income per minute first, because the player sees it.
    Object.entries(rates).map(([label, rate]) => [label, Math.floor(Math.round(rate) * minutes)]),
  ) as typeof rates;
}

/**
 * Heroes who join the player, and the checkpoint after which they do. The player has the first one from the beginning.
 */
export const joiningHeroes: readonly (readonly [checkpoint: number, card: number])[] = [
  [0, 103],
  [2, 204],
  [6, 304],
  [14, 305],
];

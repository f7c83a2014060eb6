import { unlocks } from '../core/unlocks';
import { bosses, type Card, CardType, card as cardOf, monsters, stats } from './cast';
import { amounts, equipment, usualTier } from './goods';
import { enemyId, LAST_CHECKPOINT } from './ids';

/**
 * Progress of players and difficulty of the game. All growing values come from this file, so that no mode is too hard
 * when it opens and rewards stay useful later. "Usual" values are those of an average player, for whom the game is
 * balanced.
 */

/** Returns the experience for the next role level. */
export const exp = (level: number): number => Math.round((100 * 1.1 ** (level - 1)) / 10) * 10;
export const LAST_LEVEL = 150;

/** Returns the usual fighting power of a complete line-up at a role level. */
export const power = (level: number): number => 400 * level + 11 * level ** 2;

/** Returns the worth of a usual day's rewards in diamonds. Two thirds are idle income, a tenth are daily tasks. */
export const daily = (level: number): number => 30 * level;

const DAYS: readonly (readonly [day: number, level: number, checkpoint: number, diamonds: number])[] = [
  [0, 1, 0, 0],
  [1, 38, 92, 1000],
  [3, 47, 128, 3000],
  [7, 57, 168, 10_000],
  [14, 66, 204, 22_000],
  [30, 76, 244, 56_000],
  [60, 84, 276, 129_000],
  [100, 91, LAST_CHECKPOINT, 234_000],
];
/** Interpolates between the rows of the table. `column` is the one that `value` belongs to. */
function interpolate(column: 0 | 1, value: number) {
  const i = Math.max(1, DAYS.findIndex((row) => row[column] >= value) || 1);
  const [from, to] = value > DAYS[DAYS.length - 1][column] ? [DAYS.length - 1, DAYS.length - 1] : [i - 1, i];
  const way = from === to ? 0 : Math.max(0, (value - DAYS[from][column]) / (DAYS[to][column] - DAYS[from][column]));
  return DAYS[from].map((n, c) => n + way * (DAYS[to][c] - n));
}
/** Returns the level and checkpoint of an average player at the end of a server day. */
export function usualProgress(day: number): { level: number; checkpoint: number } {
  const [, level, checkpoint] = interpolate(0, day);
  return { level: Math.round(level), checkpoint: Math.round(checkpoint) };
}
/** Returns the total worth in diamonds of everything that a player has received until a role level. */
const receivedUntil = (level: number): number => interpolate(1, level)[3];

// Heroes

/** Growth by number of stars, up to ten. */
const STARS = [0, 0, 0, 0.5, 1, 1.5, 3, 5, 8, 12, 17];
/** Returns the growth of a hero by his stars, as a multiple of his attributes at level 1. */
export const starShare = (star: number): number => STARS[star] ?? 17 + 2 * (star - 10);
export const LAST_PHASE = 10;
/** Returns the phase that a hero can have at a level. */
export const phaseAt = (heroLevel: number): number =>
  Math.min(LAST_PHASE, Math.max(0, Math.ceil((heroLevel - 40) / 20)));
/** Returns the number of stars that a hero needs to enter a phase. From phase 7 on, a star is enough for two phases. */
export const starOfPhase = (phase: number): number => (phase <= 6 ? phase : Math.floor(3 + phase / 2));
/**
 * Hero level from which on each level adds more than the one before, and hero level from which on prices rise more
 * slowly.
 */
const HIGH_LEVEL = { gain: 120, price: 131 } as const;
/** Returns the growth of a hero by his level, as a multiple of his attributes at level 1. */
export const levelShare = (heroLevel: number): number =>
  0.1 * (heroLevel - 1) + 0.0045 * Math.max(0, heroLevel - HIGH_LEVEL.gain) ** 2;
/** Returns a hero's attributes as a multiple of those at level 1. */
export const growthAt = (heroLevel: number, phase: number, star: number): number =>
  1 + levelShare(heroLevel) + 0.5 * phase + starShare(star);
const trainingAt = (heroLevel: number): number => 8 * 1.05 ** heroLevel;
function trainingText(training: number): string {
  const hero_exp = Math.round(training);
  return amounts({ hero_exp, coin: 5 * hero_exp });
}
/** Returns the cost of `count` levels for five heroes who all start at the same level. */
export function levelsCost(from: number, count: number): string {
  const steps = Array.from({ length: count }, (_, i) => trainingAt(from + i));
  return trainingText(5 * steps.reduce((sum, step) => sum + step, 0));
}
/** Returns the cost of a hero's next level. */
export const levelCost = (heroLevel: number): string =>
  trainingText(trainingAt(Math.min(heroLevel, HIGH_LEVEL.price)) * 1.02 ** Math.max(0, heroLevel - HIGH_LEVEL.price));
/**
 * Returns the usual level and phase of heroes at a role level. They have at least the stars that the phase requires.
 */
export function usualHero(level: number): { level: number; phase: number } {
  const heroLevel = Math.max(1, Math.round(2.1 * level));
  return { level: heroLevel, phase: phaseAt(heroLevel) };
}

// Other systems that make heroes stronger

/** Final share of each system in the power of a line-up, and the unlock rule of the system. */
const systems = {
  equipment: [0.18, 27],
  goals: [0.05, 0],
  treasures: [0.04, 70],
  spirits: [0.04, 86],
  runes: [0.04, 33],
  warSouls: [0.03, 78],
  awakening: [0.02, 121],
  astrolabe: [0.02, 108],
  stamps: [0.02, 103],
  adventurers: [0.02, 41],
  guild: [0.02, 2],
  costumes: [0.02, 66],
  titles: [0.01, 77],
} as const;
export type System = keyof typeof systems;
export const systemNames = Object.keys(systems) as System[];

/** Returns the role level at which an unlock rule is fulfilled. */
export function opensAt(rule: number): number {
  const conditions = unlocks.rows.find(({ id }) => id === rule)?.$_conds ?? '';
  return Number(/\blev,(\d+)/.exec(conditions)?.[1] ?? 1);
}
/**
 * Returns the share of a system in a line-up's power at a role level. It increases from 0 at its opening to the full
 * value 15 levels later.
 */
export function share(system: System, level: number): number {
  const [whole, rule] = systems[system];
  return whole * Math.min(1, Math.max(0, (level - opensAt(rule)) / 15));
}
/**
 * Returns the diamonds that a player has invested in a system until a role level. The prices of the system are derived
 * from this value.
 */
export const spent = (system: System, level: number): number => share(system, level) * receivedUntil(level);

const PER_POWER = { atk: 100 / 320, hp: 1200 / 320, pdef: 50 / 320, mdef: 50 / 320 };
const ALONE = { atk: 1, hp: 10, pdef: 1, mdef: 1 };
type Basic = keyof typeof ALONE;
/**
 * Returns attributes that give one hero this much power, in the usual proportion or in equal parts of the named ones:
 * `attributes((share('runes', 60) * power(60)) / 5, 'atk')`.
 */
export function attributes(power: number, ...only: readonly Basic[]): string {
  const keys = only.length ? only : (Object.keys(PER_POWER) as Basic[]);
  return keys
    .map((key) => `${key},${Math.round(power * (only.length ? ALONE[key] / only.length : PER_POWER[key]))}`)
    .join('|');
}

// Enemies

export const LAST_RANK = 59;
const rankPower = (rank: number): number => 100 * 1.15 ** rank;
const rankOf = (power: number): number =>
  Math.min(LAST_RANK, Math.max(0, Math.round(Math.log(power / 100) / Math.log(1.15))));

/**
 * Enemies have less HP and more attack than heroes of the same power, so that a fight of three waves takes less than 40
 * seconds.
 */
const FOE_HP = 0.85;
const FOE_ATTACK = 1.1;
/** Returns level and attributes for the row of an enemy. */
export function enemyStats(card: Card, rank: number) {
  const five = 5 * rankPower(rank);
  const roleLevel = (Math.sqrt(400 ** 2 + 44 * five) - 400) / 22;
  const all = stats(card, rankPower(rank) / 320);
  return {
    lev: usualHero(roleLevel).level,
    ...all,
    $_attack: Math.round(FOE_ATTACK * all.$_attack),
    $_hpMax: Math.round(FOE_HP * all.$_hpMax),
  };
}

/** Returns the weight of a card in a wave. A boss has four times the power of a monster. */
const weight = (card: number): number => (cardOf(card).type === CardType.BOSS ? 4 : 1);
/**
 * Returns the enemies of one wave. Their total power is `share` times the usual power of a line-up. A usual line-up
 * beats one wave of 0.9, or three waves of 0.6 each, in 15 to 40 seconds.
 */
export function enemiesOfWave(level: number, share: number, cards: readonly number[]): number[] {
  let left = share * power(level);
  let weights = cards.reduce((sum, card) => sum + weight(card), 0);
  return cards.map((card) => {
    const rank = rankOf((left * weight(card)) / weights);
    left = Math.max(1, left - rankPower(rank));
    weights -= weight(card);
    return enemyId(card, rank);
  });
}

/** Share of the usual power for the enemies of a mode. */
export const Difficulty = { EASY: 0.5, NORMAL: 0.65, HARD: 0.8 } as const;
/** Returns the role level for a stage. `opens` is the level at which the mode opens. */
export const stageLevel = (opens: number, stage: number): number => opens + stage / 5;
/** Returns the HP of a boss that a usual line-up defeats in this many seconds. */
export const bossHp = (level: number, seconds: number): number => Math.round(0.16 * power(level) * seconds);

// The main line

export const PER_PAGE = 15;
export const pageOf = (checkpoint: number): number => Math.ceil(checkpoint / PER_PAGE);
/** Returns the name of a checkpoint on the map, such as 2-5. */
export const checkpointName = (id: number): string => `${pageOf(id)}-${((id - 1) % PER_PAGE) + 1}`;
/** Number of consecutive checkpoints with the same monsters. */
const PACK = 3;
/**
 * Returns the monsters of a checkpoint. In each group of four, the first is a tank and the third is a ranged fighter.
 */
export function monstersOf(checkpoint: number, count: number): number[] {
  const page = pageOf(checkpoint);
  const first = page - 1 + Math.floor(((checkpoint - 1) % PER_PAGE) / PACK);
  const step = 1 + Math.floor((page - 1) / 5);
  return Array.from({ length: count }, (_, i) => monsters[((first + i * step) % 5) * 4 + (i % 4)].id);
}

/**
 * Strength of the enemies by checkpoint, relative to the usual power of a line-up. It determines where a player gets
 * stuck and has to become stronger first. On the first day players are stronger than usual for their level, because all
 * gifts go to few heroes. From checkpoint 15 on, a player who does not develop his heroes loses. One who develops them
 * well is a fifth stronger than necessary.
 */
const STRENGTHS: readonly (readonly [checkpoint: number, strength: number])[] = [
  [2, 1.6],
  [5, 1.1],
  [14, 1.3],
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
  [170, 1.06],
  [235, 1.4],
  [LAST_CHECKPOINT, 1.9],
];
/**
 * Strength of the bosses that end the first three pages. A newcomer loses to each of them once. He wins after he has
 * claimed the reward of the previous checkpoint and spent it on levels.
 */
const PAGE_BOSS_STRENGTHS: Readonly<Record<number, number>> = { 15: 4, 30: 2.45, 45: 1.9 };
function strengthAt(n: number): number {
  if (PAGE_BOSS_STRENGTHS[n]) return PAGE_BOSS_STRENGTHS[n];
  const i = Math.max(
    1,
    STRENGTHS.findIndex(([checkpoint]) => checkpoint >= n),
  );
  const [[from, low], [to, high]] = [STRENGTHS[i - 1], STRENGTHS[i]];
  return low + (high - low) * Math.max(0, (n - from) / (to - from));
}
/** Ratio of own power to that of the enemies that makes a victory certain. With equal power it depends on luck. */
const SAFE_RATIO = 1.05;
/** Strength of each wave. The last wave of a page contains the boss. */
const WAVES = { plain: [1], marker: [0.55, 1], boss: [0.4, 0.6, 0.9] } as const;

/** Last checkpoint at which a victory brings the full reward. */
const FULL_REWARD_UNTIL = 30;
/**
 * Returns the reward of a victory. `cost` returns what a role level costs, such as its experience. The reward is this
 * cost on the first pages and falls to a tenth of it, but never below that of the previous checkpoint.
 */
function victoryReward(n: number, cost: (level: number) => number): number {
  const whole = cost(levelAt(n));
  const slow = cost(levelAt(FULL_REWARD_UNTIL)) * 1.008 ** (n - FULL_REWARD_UNTIL);
  return Math.max(whole / 10, Math.min(whole, slow));
}

/** Role level at which an average player reaches a checkpoint, and the reverse. */
const levelAt = (n: number): number => (n <= 60 ? n / 2 : 30 + (n - 60) / 4);
export const checkpointAt = (level: number): number =>
  Math.min(LAST_CHECKPOINT, level <= 30 ? 2 * level : 60 + 4 * (level - 30));

interface Checkpoint {
  page: number;
  /** Role level at which an average player reaches it. */
  level: number;
  /** Required power for a victory. */
  power: number;
  /** Required goal stars, once goals are unlocked. */
  stars: number;
  /** Enemies of the boss battle by wave. */
  waves: number[][];
  gains: string;
}
export function checkpoint(n: number): Checkpoint {
  const exactLevel = levelAt(n);
  const level = Math.ceil(exactLevel);
  const page = pageOf(n);
  const hero = usualHero(level);
  const crowd = monstersOf(n, Math.min(5, 2 + Math.floor(n / 4)));
  const strength = strengthAt(n);
  const isPageEnd = n % PER_PAGE === 0;
  const shares = isPageEnd ? WAVES.boss : n % 5 === 0 ? WAVES.marker : WAVES.plain;
  const [left, right] = crowd;
  const waves = shares.map((share, i) =>
    enemiesOfWave(
      exactLevel,
      strength * share,
      isPageEnd && i === 2 ? [left, bosses[(page - 1) % bosses.length].id, right] : crowd,
    ),
  );
  // The first victory brings two levels, which unlock recruiting and a position for another hero.
  const gained = n === 1 ? exp(1) + exp(2) : Math.round(victoryReward(n, (at) => exp(at) / 2));
  const gains = [
    amounts({ exp: gained }),
    trainingText(victoryReward(n, (at) => 5 * trainingAt(2.1 * at))),
    `item,${equipment(1 + (n % 4), usualTier(level))},1`,
  ];
  const stars = 10 * Math.max(0, hero.phase - 1);
  return {
    page,
    level,
    power: Math.round(SAFE_RATIO * strength * power(exactLevel)),
    stars,
    waves,
    gains: gains.join('|'),
  };
}

/** Returns the rewards of idling at a checkpoint. A quick fight corresponds to 120 minutes. */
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
    // Rounded first, because the player sees the income per minute.
    Object.entries(rates).map(([label, rate]) => [label, Math.floor(Math.round(rate) * minutes)]),
  ) as typeof rates;
}

/**
 * Heroes who join the player, each with the checkpoint after which this happens. The player has the first one from the
 * beginning.
 */
export const companions: readonly (readonly [checkpoint: number, card: number])[] = [
  [0, 103],
  [2, 204],
  [6, 304],
  [14, 305],
];

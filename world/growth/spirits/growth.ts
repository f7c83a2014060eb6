import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { FULL_RATE } from '../../../src/core/config/rates';
import { ItemsConst } from '../../../src/items/stores/ItemsConst';
import { opensAt } from '../../content/curve';
import { multiplyCounts } from '../../content/goods';
import { spiritItem } from '../../content/ids';
import { pseudoRandom } from '../../content/pseudoRandom';
import { kindOf } from '../../items/stores/kinds';
import { extraOf, type Thing } from '../../items/stores/things';
import { spirits } from './cast';
import { LAST_STAR, LAST_STEP, LEVELS_PER_STEP, levels, spiritRows, stars, steps } from './tables';

const { $_EXATTR_LEV, $_EXATTR_PHASE, $_EXATTR_JUEXING, $_EXATTR_HERO_POS } = ItemsConst;

export const isSpirit = ({ item }: Thing): boolean => kindOf(item).group === ItemsConst.$_GROUP_JINGLING;
/** Returns true if the spirit takes part in battles. */
export const isFighting = (thing: Thing): boolean => extraOf(thing, $_EXATTR_HERO_POS) === 1;

/** A spirit of a player, with its upgrades. */
export interface OwnedSpirit {
  /** Position in the list `spirits`, 1-based. */
  id: number;
  level: number;
  /** Number of steps taken. Each step allows `LEVELS_PER_STEP` more levels. */
  step: number;
  /** Number of awakenings. */
  star: number;
}
/** Reads a spirit from its item. */
export const spiritOf = (thing: Thing): OwnedSpirit => ({
  id: kindOf(thing.item).object,
  level: Math.max(1, extraOf(thing, $_EXATTR_LEV)),
  step: extraOf(thing, $_EXATTR_PHASE),
  star: extraOf(thing, $_EXATTR_JUEXING),
});
/** Returns the upgrades of a spirit as extra attributes, as they are stored with its item. */
export const extrasOf = ({ level, step, star }: Omit<OwnedSpirit, 'id'>): Record<number, number> => ({
  [$_EXATTR_LEV]: level,
  [$_EXATTR_PHASE]: step,
  [$_EXATTR_JUEXING]: star,
});
/** Returns the number of steps that a spirit needs for this level. */
export const stepAt = (level: number): number => Math.ceil(level / LEVELS_PER_STEP) - 1;

const qualityOf = ({ id }: OwnedSpirit): number => spirits[id - 1].quality;
const levelRow = (spirit: OwnedSpirit) =>
  levels.rows.find((row) => row.$_quality === qualityOf(spirit) && row.$_level === spirit.level);
const stepRow = (spirit: OwnedSpirit) =>
  steps.rows.find((row) => row.$_quality === qualityOf(spirit) && row.$_step === spirit.step);
const starRow = (spirit: OwnedSpirit) =>
  stars.rows.find((row) => row.$_quality === qualityOf(spirit) && row.$_star === spirit.star);

// Costs of the next level, step or awakening. Undefined if the spirit cannot get this upgrade now

const costOf = (row: { $_costGains: string; $_costMoney: string } | undefined): string =>
  row ? [row.$_costGains, `coin,${row.$_costMoney || 0}`].filter(Boolean).join('|') : '';
export const nextLevelCost = (spirit: OwnedSpirit) =>
  spirit.level < LEVELS_PER_STEP * (spirit.step + 1) ? costOf(levelRow(spirit)) : undefined;
export const nextStepCost = (spirit: OwnedSpirit) =>
  spirit.step < LAST_STEP && spirit.level >= LEVELS_PER_STEP * (spirit.step + 1) ? costOf(stepRow(spirit)) : undefined;
export const nextStarCost = (spirit: OwnedSpirit) =>
  spirit.star < LAST_STAR ? starRow(spirit)?.$_costGains : undefined;

/** Returns the costs of all upgrades that the spirit has. A rebirth gives them back. */
export function spentOnSpirit(thing: Thing): string[] {
  const spirit = spiritOf(thing);
  /** Returns the numbers from `first` to `last` - 1. */
  const upTo = (last: number, first = 0) => Array.from({ length: last - first }, (_, i) => first + i);
  return [
    ...upTo(spirit.level, 1).map((level) => costOf(levelRow({ ...spirit, level }))),
    ...upTo(spirit.step).map((step) => costOf(stepRow({ ...spirit, step }))),
    ...upTo(spirit.star).map((star) => starRow({ ...spirit, star })?.$_costGains ?? ''),
  ];
}

// Attributes, calculated as in the client

export function attributesOf(spirit: OwnedSpirit): string {
  const ratios = [levelRow(spirit), stepRow(spirit), starRow(spirit)].map((row) => row?.$_ratio ?? 0);
  return spiritRows.rows[spirit.id - 1].$_levelAttr
    .split('|')
    .map((pair) => {
      const [key, text] = pair.split(',');
      const base = Number(text);
      return `${key},${ratios.reduce((sum, ratio) => sum + Math.floor((base * ratio) / FULL_RATE), base)}`;
    })
    .join('|');
}
/** Returns the part of a spirit's attributes that the hero who wears it gets. */
export function wearerAttributes(spirit: OwnedSpirit, attributes: string): string {
  const part = (starRow(spirit)?.$_dressPercent ?? 0) / FULL_RATE;
  return multiplyCounts(attributes, part);
}

// Spirits of simulated players

/** Returns how many spirits an average player of this role level has. */
export function typicalCount(level: number): number {
  const levelsSinceUnlock = level - opensAt(OpenCVO.$_JINGLING);
  return levelsSinceUnlock < 0 ? 0 : Math.min(spirits.length, 3 + Math.floor(levelsSinceUnlock / 4));
}
/** Returns how often an average player of this role level has awakened his spirits. */
export const typicalStar = (level: number): number => Math.max(0, Math.min(LAST_STAR, Math.floor((level - 50) / 10)));
/**
 * Returns the spirit that a simulated player's hero wears at a battle position. It depends only on the player's id and
 * role level, so it need not be saved.
 */
export function typicalSpirit(id: number, level: number, position: number): OwnedSpirit | undefined {
  const count = typicalCount(level);
  if (position > count) return undefined;
  const spiritLevel = Math.max(1, Math.min(80, Math.round(1.5 * (level - opensAt(OpenCVO.$_JINGLING)))));
  // The heroes of a player wear different spirits.
  const kind = 1 + ((Math.floor(count * pseudoRandom(id, 'spirits')) + position) % count);
  return { id: kind, level: spiritLevel, step: stepAt(spiritLevel), star: typicalStar(level) };
}
/** Converts a spirit to the format in which other players see it. `inBattles` is true if it takes part in battles. */
export function spiritForOthers(spirit: OwnedSpirit, inBattles: boolean) {
  const extras = Object.entries({ ...extrasOf(spirit), [$_EXATTR_HERO_POS]: inBattles ? 1 : 0 });
  return {
    $_item: spiritItem(spirit.id),
    $_extras: extras.map(([type, $_value]) => ({ $_type: Number(type), $_value, $_target: 0, $_desc: '' })),
  };
}

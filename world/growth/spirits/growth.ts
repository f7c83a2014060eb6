import { FULL_RATE } from '../../../src/core/config/rates';
import { ItemsConst as Kind } from '../../../src/items/stores/ItemsConst';
import { opensAt } from '../../content/curve';
import { spiritItem } from '../../content/ids';
import { pseudoRandom } from '../../content/pseudoRandom';
import { kindOf } from '../../items/stores/kinds';
import { extraOf, type Thing } from '../../items/stores/things';
import { spirits } from './cast';
import { LAST_STAR, LAST_STEP, LEVELS_A_STEP, levels, rows, stars, steps } from './tables';

export const UNLOCK_RULE = 86;
const { $_EXATTR_LEV, $_EXATTR_PHASE, $_EXATTR_JUEXING, $_EXATTR_HERO_POS } = Kind;

export const isSpirit = ({ item }: Thing): boolean => kindOf(item).group === Kind.$_GROUP_JINGLING;
/** Returns true if the spirit takes part in battles. */
export const fights = (thing: Thing): boolean => extraOf(thing, $_EXATTR_HERO_POS) === 1;

/** A spirit with its upgrades. */
export interface Grown {
  id: number;
  level: number;
  step: number;
  star: number;
}
export const grownOf = (thing: Thing): Grown => ({
  id: kindOf(thing.item).object,
  level: Math.max(1, extraOf(thing, $_EXATTR_LEV)),
  step: extraOf(thing, $_EXATTR_PHASE),
  star: extraOf(thing, $_EXATTR_JUEXING),
});
export const extrasOf = ({ level, step, star }: Omit<Grown, 'id'>): Record<number, number> => ({
  [$_EXATTR_LEV]: level,
  [$_EXATTR_PHASE]: step,
  [$_EXATTR_JUEXING]: star,
});
/** Returns the step that a spirit of this level must have reached. */
export const stepAt = (level: number): number => Math.ceil(level / LEVELS_A_STEP) - 1;

const qualityOf = ({ id }: Grown): number => spirits[id - 1].quality;
const levelRow = (one: Grown) =>
  levels.rows.find((row) => row.$_quality === qualityOf(one) && row.$_level === one.level);
const stepRow = (one: Grown) => steps.rows.find((row) => row.$_quality === qualityOf(one) && row.$_step === one.step);
const starRow = (one: Grown) => stars.rows.find((row) => row.$_quality === qualityOf(one) && row.$_star === one.star);

// Costs of the next level, step or awakening; undefined if there is none

const costOf = (row: { $_costGains: string; $_costMoney: string } | undefined): string =>
  row ? [row.$_costGains, `coin,${row.$_costMoney || 0}`].filter(Boolean).join('|') : '';
export const nextLevel = (one: Grown) =>
  one.level < LEVELS_A_STEP * (one.step + 1) ? costOf(levelRow(one)) : undefined;
export const nextStep = (one: Grown) =>
  one.step < LAST_STEP && one.level >= LEVELS_A_STEP * (one.step + 1) ? costOf(stepRow(one)) : undefined;
export const nextStar = (one: Grown) => (one.star < LAST_STAR ? starRow(one)?.$_costGains : undefined);

/** Returns all costs spent on upgrades of the spirit. */
export function spentOnSpirit(thing: Thing): string[] {
  const one = grownOf(thing);
  const upTo = (last: number, first = 0) => Array.from({ length: last - first }, (_, i) => first + i);
  return [
    ...upTo(one.level, 1).map((level) => costOf(levelRow({ ...one, level }))),
    ...upTo(one.step).map((step) => costOf(stepRow({ ...one, step }))),
    ...upTo(one.star).map((star) => starRow({ ...one, star })?.$_costGains ?? ''),
  ];
}

// Attributes of the spirit, and the part that its wearer gets

export function attributesOf(one: Grown): string {
  const ratios = [levelRow(one), stepRow(one), starRow(one)].map((row) => row?.$_ratio ?? 0);
  return rows.rows[one.id - 1].$_levelAttr
    .split('|')
    .map((pair) => {
      const [key, text] = pair.split(',');
      const base = Number(text);
      return `${key},${ratios.reduce((sum, ratio) => sum + Math.floor((base * ratio) / FULL_RATE), base)}`;
    })
    .join('|');
}
export function wornPart(one: Grown, attributes: string): string {
  const part = (starRow(one)?.$_dressPercent ?? 0) / FULL_RATE;
  return attributes.replace(/\d+(?=\||$)/g, (value) => `${Math.floor(Number(value) * part)}`);
}

// Spirits of simulated players

/** Returns how many spirits an average player of this level has. */
export const usualCount = (level: number): number =>
  level < opensAt(UNLOCK_RULE) ? 0 : Math.min(spirits.length, 3 + Math.floor((level - opensAt(UNLOCK_RULE)) / 4));
export const usualStar = (level: number): number => Math.max(0, Math.min(LAST_STAR, Math.floor((level - 50) / 10)));
/**
 * Returns the spirit that a simulated player's hero wears at a position. It is derived from the player's id and level.
 */
export function typicalSpirit(id: number, level: number, position: number): Grown | undefined {
  const count = usualCount(level);
  if (position > count) return undefined;
  const reached = Math.max(1, Math.min(80, Math.round(1.5 * (level - opensAt(UNLOCK_RULE)))));
  // Every position has a different spirit.
  const spirit = 1 + ((Math.floor(count * pseudoRandom(id, 'spirits')) + position) % count);
  return { id: spirit, level: reached, step: stepAt(reached), star: usualStar(level) };
}
/** Converts a spirit to the format in which other players see it. */
export function spiritForOthers(one: Grown, isFighting: boolean) {
  const extras = Object.entries({ ...extrasOf(one), [$_EXATTR_HERO_POS]: isFighting ? 1 : 0 });
  return {
    $_item: spiritItem(one.id),
    $_extras: extras.map(([type, $_value]) => ({ $_type: Number(type), $_value, $_target: 0, $_desc: '' })),
  };
}

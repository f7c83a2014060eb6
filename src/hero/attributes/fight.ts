import { FULL_RATE } from '../../core/config/rates';
import { AttrType, isBase, isPercentage, PERCENTAGE_OFFSET } from './AttrType';

/** An attribute that counts towards the fighting power. */
export interface ScoredAttribute {
  id: number;
  score: number;
}

/**
 * Returns the attributes that count towards the fighting power, sorted by id. Percentage attributes are left out,
 * because they already raise the base stats.
 */
export function scoredOf(rows: Iterable<{ id: number; $_score: number }>): ScoredAttribute[] {
  return Array.from(rows, ({ id, $_score: score }) => ({ id, score }))
    .filter(({ id, score }) => score !== 0 && !isPercentage(id))
    .sort((a, b) => a.id - b.id);
}

/**
 * Calculates the fighting power from attribute values by id.
 *
 * The base stats (attack, HP and defences) are raised by their percentage attributes, multiplied by their scores and
 * added up. The other attributes, such as the critical rate, then raise this sum by a percentage.
 */
export function fightingPower(values: Readonly<Record<number, number>>, scored: readonly ScoredAttribute[]): number {
  let sum = 0;
  let rates = 0;
  for (let i = 0; i < scored.length; i++) {
    const { id, score } = scored[i];
    const value = Math.trunc(values[id]);
    if (!value) continue;
    if (isBase(id)) sum += score * withPercentage(value, values[id + PERCENTAGE_OFFSET]);
    else rates += (score * (id === AttrType.$_hit_Rate ? value - FULL_RATE : value)) / FULL_RATE;
  }
  return Math.round((sum * (1 + rates / FULL_RATE)) / 10);
}

/** Raises a base stat by a rate per 10,000. Rates of 0 or less have no effect. */
export function withPercentage(value: number, rate: number | undefined): number {
  return rate && rate > 0 ? value + Math.floor((value * rate) / FULL_RATE) : value;
}

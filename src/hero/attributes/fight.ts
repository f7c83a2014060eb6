import { AttrType, isBase, isPartner } from './AttrType';

/** An attribute that counts for the fighting power. */
export interface Scored {
  id: number;
  score: number;
}

/** The rows that count, in the order in which they are added up. Partners count with the stats that they raise. */
export function scoredOf(rows: Iterable<{ id: number; $_score: number }>): Scored[] {
  return Array.from(rows, ({ id, $_score: score }) => ({ id, score }))
    .filter(({ id, score }) => score !== 0 && !isPartner(id))
    .sort((a, b) => a.id - b.id);
}

/**
 * What attributes are worth in a fight, by their ids.
 *
 * Attack, HP and defences, each with its percent partner, add up by their scores; the rates raise that sum together.
 */
export function fightingPower(values: Readonly<Record<number, number>>, scored: readonly Scored[]): number {
  let sum = 0;
  let rates = 0;
  for (let i = 0; i < scored.length; i++) {
    const { id, score } = scored[i];
    const value = Math.trunc(values[id]);
    if (!value) continue;
    if (isBase(id)) sum += score * withPartner(value, values[id + 4]);
    else rates += (score * (id === AttrType.$_hit_Rate ? value - 10_000 : value)) / 10_000;
  }
  return Math.round((sum * (1 + rates / 10_000)) / 10);
}

/** A base stat, raised by what its partner says per 10000; one that is not above 0 changes nothing. */
export function withPartner(value: number, partner: number | undefined): number {
  return partner && partner > 0 ? value + Math.floor((value * partner) / 10_000) : value;
}

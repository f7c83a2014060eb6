import { FULL_RATE } from '../../../src/core/config/rates';
import { gainsOf } from '../../content/goods';
import { chanceWithGuarantee } from '../../content/pseudoRandom';

/** A possible result of a draw. */
export interface Lot {
  id: number;
  /** Chance in 10,000, including guaranteed results. The rates of all lots add up to 10,000. */
  rate: number;
  /** Empty if the player chooses the grand prize. */
  gains: string;
  /**
   * How often a player can win it; undefined for unlimited. When a lot has run out, the chances of all others increase
   * in proportion to their rates.
   */
  cap?: number;
  /** True for grand prizes, which are guaranteed after a number of draws without one. */
  isGrandPrize?: boolean;
}

/** A role's previous draws. */
export interface DrawHistory {
  /** Number of draws since the last grand prize. */
  since: number;
  /** Number of wins by lot id, only for lots with a `cap`. */
  won: Record<number, number>;
}
export const noDraws = (): DrawHistory => ({ since: 0, won: {} });

const sum = (lots: readonly Lot[]) => lots.reduce((all, { rate }) => all + rate, 0);

/**
 * Draws a lot and updates `drawn`. Returns undefined if all lots have run out. `guarantee` is the number of draws after
 * the last grand prize within which the player wins the next one; 0 for no guarantee. All draws must use this function,
 * because `describeOdds` publishes its chances.
 */
export function drawLot<L extends Lot>(
  random: () => number,
  lots: readonly L[],
  drawn: DrawHistory,
  guarantee = 0,
): L | undefined {
  const left = lots.filter(({ id, cap }) => !cap || (drawn.won[id] ?? 0) < cap);
  const grandPrizes = left.filter(({ isGrandPrize }) => isGrandPrize);
  const others = left.filter(({ isGrandPrize }) => !isGrandPrize);
  drawn.since++;
  const share = sum(grandPrizes) / (sum(left) || 1);
  const isGuaranteed = guarantee > 0 && drawn.since >= guarantee;
  const isLucky =
    grandPrizes.length > 0 && (!others.length || isGuaranteed || random() < chanceWithGuarantee(share, guarantee));
  const lot = pickByRate(random, isLucky ? grandPrizes : others);
  if (!lot) return undefined;
  if (lot.isGrandPrize) drawn.since = 0;
  if (lot.cap) drawn.won[lot.id] = (drawn.won[lot.id] ?? 0) + 1;
  return lot;
}
function pickByRate<L extends Lot>(random: () => number, lots: readonly L[]): L | undefined {
  let rest = random() * sum(lots);
  for (const lot of lots) {
    rest -= lot.rate;
    if (rest < 0) return lot;
  }
  return lots.at(-1);
}

/** Returns the chances as text for the player: a line for each lot, and the guarantee. */
export function describeOdds(lots: readonly Lot[], guarantee = 0): string {
  const whole = sum(lots) || FULL_RATE;
  const lines = lots.map(({ gains, rate, cap }) => {
    const names = gainsOf(gains).map(({ good, count }) => `${good?.name}×${count}`);
    return `${names.join('、') || '所选大奖'}  ${percent(rate / whole)}${cap ? `（限${cap}次）` : ''}`;
  });
  if (guarantee) lines.push(`连续${guarantee - 1}次未获得大奖时，下一次必得大奖（已计入上述概率）`);
  return lines.join('<br/>');
}
const percent = (part: number) => `${Number((part * 100).toFixed(2))}%`;

import { FULL_RATE } from '../../../src/core/config/rates';
import { gainsOf } from '../../content/goods';
import { chanceWithGuarantee } from '../../content/pseudoRandom';

/** A possible result of a draw. */
export interface Lot {
  id: number;
  /**
   * Weight of this lot. If it is 1 % of the sum of all rates, players win this lot in 1 % of their draws, including
   * guaranteed wins.
   */
  rate: number;
  /** Empty for the grand prize if the player has not chosen one yet. */
  gains: string;
  /**
   * How often a player can win this lot; undefined for unlimited. When he cannot win it any more, the chances of all
   * other lots increase in proportion to their rates.
   */
  cap?: number;
  /** True for grand prizes, which are guaranteed after a number of draws without one. */
  isGrandPrize?: boolean;
}

/** Data about a role's previous draws. */
export interface DrawHistory {
  /** Number of draws since the last grand prize. */
  since: number;
  /** Number of wins by lot id, only for lots with a `cap`. */
  won: Record<number, number>;
}
export const noDraws = (): DrawHistory => ({ since: 0, won: {} });

const totalRate = (lots: readonly Lot[]) => lots.reduce((sum, { rate }) => sum + rate, 0);

/**
 * Draws a lot and updates `history`. Returns undefined if the player cannot win any lot any more. The player wins a
 * grand prize at least once in `guarantee` draws; 0 means that there is no guarantee. All draws must use this function,
 * because `describeOdds` publishes its chances.
 */
export function drawLot<L extends Lot>(
  random: () => number,
  lots: readonly L[],
  history: DrawHistory,
  guarantee = 0,
): L | undefined {
  const available = lots.filter(({ id, cap }) => !cap || (history.won[id] ?? 0) < cap);
  const grandPrizes = available.filter(({ isGrandPrize }) => isGrandPrize);
  const others = available.filter(({ isGrandPrize }) => !isGrandPrize);
  history.since++;
  const chance = totalRate(grandPrizes) / (totalRate(available) || 1);
  const isGuaranteed = guarantee > 0 && history.since >= guarantee;
  const winsGrandPrize =
    grandPrizes.length > 0 && (!others.length || isGuaranteed || random() < chanceWithGuarantee(chance, guarantee));
  const lot = pickByRate(random, winsGrandPrize ? grandPrizes : others);
  if (!lot) return undefined;
  if (lot.isGrandPrize) history.since = 0;
  if (lot.cap) history.won[lot.id] = (history.won[lot.id] ?? 0) + 1;
  return lot;
}
function pickByRate<L extends Lot>(random: () => number, lots: readonly L[]): L | undefined {
  let number = random() * totalRate(lots);
  for (const lot of lots) {
    number -= lot.rate;
    if (number < 0) return lot;
  }
  return lots.at(-1);
}

/** Returns the chances as text for the player: a line for each lot, and the guarantee. */
export function describeOdds(lots: readonly Lot[], guarantee = 0): string {
  const total = totalRate(lots) || FULL_RATE;
  const lines = lots.map(({ gains, rate, cap }) => {
    const names = gainsOf(gains).map(({ good, count }) => `${good?.name}×${count}`);
    return `${names.join('、') || '所选大奖'}  ${percent(rate / total)}${cap ? `（限${cap}次）` : ''}`;
  });
  if (guarantee) lines.push(`连续${guarantee - 1}次未获得大奖时，下一次必得大奖（已计入上述概率）`);
  return lines.join('<br/>');
}
const percent = (chance: number) => `${Number((chance * 100).toFixed(2))}%`;

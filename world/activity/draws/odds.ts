import { chanceBefore } from '../../content/chance';
import { gainsOf } from '../../content/goods';

/** One of the things that a draw can bring. */
export interface Lot {
  id: number;
  /** How many of 10,000 draws bring it, the promised ones among them. All of them together are 10,000. */
  rate: number;
  /** Empty where the player chooses the great prize. */
  gains: string;
  /** How often one player can win it; without it always. What has run out leaves its rate to the others. */
  cap?: number;
  /** One of those that are promised after so many draws without. */
  isGreat?: boolean;
}

/** What somebody has drawn so far: a part of his role. */
export interface Drawn {
  /** Draws since the last great prize. */
  since: number;
  /** How often he has won what can run out, by its id. */
  won: Record<number, number>;
}
export const nothingDrawn = (): Drawn => ({ since: 0, won: {} });

const WHOLE = 10_000;
const sum = (lots: readonly Lot[]) => lots.reduce((all, { rate }) => all + rate, 0);

/**
 * One draw, which counts at once; none when everything has run out. With `promise` the draw of that number without a great
 * prize brings one. This is the only place where chance decides what a draw brings, so that it is what `stated` says.
 */
export function drawLot<L extends Lot>(
  random: () => number,
  lots: readonly L[],
  drawn: Drawn,
  promise = 0,
): L | undefined {
  const left = lots.filter(({ id, cap }) => !cap || (drawn.won[id] ?? 0) < cap);
  const great = left.filter(({ isGreat }) => isGreat);
  const others = left.filter(({ isGreat }) => !isGreat);
  drawn.since++;
  const share = sum(great) / (sum(left) || 1);
  const isPromised = promise > 0 && drawn.since >= promise;
  const isLucky = great.length > 0 && (!others.length || isPromised || random() < chanceBefore(share, promise));
  const lot = oneOf(random, isLucky ? great : others);
  if (!lot) return undefined;
  if (lot.isGreat) drawn.since = 0;
  if (lot.cap) drawn.won[lot.id] = (drawn.won[lot.id] ?? 0) + 1;
  return lot;
}
function oneOf<L extends Lot>(random: () => number, lots: readonly L[]): L | undefined {
  let rest = random() * sum(lots);
  for (const lot of lots) {
    rest -= lot.rate;
    if (rest < 0) return lot;
  }
  return lots.at(-1);
}

/** What the screen tells the player of his chances: a line for each thing, and what is promised. */
export function stated(lots: readonly Lot[], promise = 0): string {
  const whole = sum(lots) || WHOLE;
  const lines = lots.map(({ gains, rate, cap }) => {
    const names = gainsOf(gains).map(({ good, count }) => `${good?.name}×${count}`);
    return `${names.join('、') || '所选大奖'}  ${percent(rate / whole)}${cap ? `（限${cap}次）` : ''}`;
  });
  if (promise) lines.push(`连续${promise - 1}次未获得大奖时，下一次必得大奖（已计入上述概率）`);
  return lines.join('<br/>');
}
const percent = (part: number) => `${Number((part * 100).toFixed(2))}%`;

import { LAST_LEVEL, power, type System, share, spent } from '../../content/curve';

/*
 * How much the equipment of a line-up gives and takes. A piece grows with the role: at role level n strengthening
 * level n and refining level n / 10 are usual. What a usual player wears then gives what `share` says.
 */

const POSITIONS = 5;
/** The role level at which each gives its whole share; below it grows evenly. */
const FULL = { equipment: 20, treasures: 63 } as const;
const LAST_USUAL = 91;
export type Worn = keyof typeof FULL & System;
const slotsOf = { equipment: 4, treasures: 2 } as const;

/** The power of one usual piece at a role level, with all that has gone into it. */
export function piecePower(kind: Worn, level: number): number {
  const from = Math.max(level, FULL[kind]);
  const whole = share(kind, from) * power(from);
  return (whole * Math.min(1, level / from)) / (POSITIONS * slotsOf[kind]);
}

/** What has gone into one piece by then, in diamonds. */
function pieceSpent(kind: Worn, level: number): number {
  const from = Math.min(LAST_USUAL, Math.max(level, FULL[kind]));
  const early = Math.min(1, level / from) ** 3;
  const late = 1.08 ** Math.max(0, level - LAST_USUAL);
  return (spent(kind, from) * early * late) / (POSITIONS * slotsOf[kind]);
}
/** The price of the step from one role level to another. */
export const stepCost = (kind: Worn, from: number, to: number): number => pieceSpent(kind, to) - pieceSpent(kind, from);

/** How the power of a piece comes together, and its price. */
export const Part = { BASE: 0.4, STRENGTHEN: 0.3, REFINE: 0.2, MASTER: 0.1 } as const;

export const STRENGTHENINGS = LAST_LEVEL;
export const REFININGS = LAST_LEVEL / 10;
/** Who has money or stones left goes so many levels further, at the price that these have later. */
export const STRENGTHEN_AHEAD = 3;
export const REFINE_AHEAD = 4;
/** The highest levels of strengthening by quality; a tenth of them for refining. */
export const MOST: Readonly<Record<Worn, Readonly<Record<number, number>>>> = {
  equipment: { 2: 20, 3: 30, 4: 50, 5: 70, 6: 100, 7: LAST_LEVEL },
  treasures: { 2: 60, 3: 80, 4: 100, 5: 120, 6: 140, 7: LAST_LEVEL },
};
export const kindOfSlot = (slot: number): Worn => (slot > 4 ? 'treasures' : 'equipment');
/** Per 10000 of the growth attributes. */
export const strengthenRate = (level: number): number => 100 * level;
export const refineRate = (level: number): number => 1000 * level;

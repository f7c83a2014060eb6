import { LAST_LEVEL, power, type System, share, spent } from '../../content/curve';

/*
 * Power and cost of equipment. The levels of an average player's equipment follow his role level: at role level n, it
 * has the strengthening level n and the refining level n / 10. It then provides the share of his power that `share`
 * returns.
 */

const POSITIONS = 5;
/** Role level from which on the equipment provides its full share of the power. Below it, the share is smaller. */
const FULL_SHARE_LEVEL = { equipment: 20, treasures: 63 } as const;
/** Above this role level, prices rise by 8% per level instead of following the income. */
const LAST_INCOME_LEVEL = 91;
export type EquipmentKind = keyof typeof FULL_SHARE_LEVEL & System;
const SLOT_COUNTS = { equipment: 4, treasures: 2 } as const;

/** Returns the power that one piece of an average player at this role level provides, including all of its levels. */
export function piecePower(kind: EquipmentKind, level: number): number {
  const from = Math.max(level, FULL_SHARE_LEVEL[kind]);
  const fullPower = share(kind, from) * power(from);
  return (fullPower * Math.min(1, level / from)) / (POSITIONS * SLOT_COUNTS[kind]);
}

/** Returns what an average player has spent on one piece up to this role level, in diamonds. */
function pieceSpent(kind: EquipmentKind, level: number): number {
  const from = Math.min(LAST_INCOME_LEVEL, Math.max(level, FULL_SHARE_LEVEL[kind]));
  const early = Math.min(1, level / from) ** 3;
  const late = 1.08 ** Math.max(0, level - LAST_INCOME_LEVEL);
  return (spent(kind, from) * early * late) / (POSITIONS * SLOT_COUNTS[kind]);
}
/** Returns what an average player spends on one piece between two role levels, in diamonds. */
export const stepCost = (kind: EquipmentKind, from: number, to: number): number =>
  pieceSpent(kind, to) - pieceSpent(kind, from);

/** Shares of a piece's power. `MASTER` is the share of the master levels. */
export const PowerShare = { BASE: 0.4, STRENGTHEN: 0.3, REFINE: 0.2, MASTER: 0.1 } as const;

export const MAX_STRENGTHENING = LAST_LEVEL;
export const MAX_REFINING = LAST_LEVEL / 10;
/**
 * Returns the role level that a strengthening level requires. Above 70, role levels take several days, so each of them
 * allows more than one strengthening level. Otherwise, players could not strengthen anything on most days.
 */
export const roleLevelToStrengthen = (level: number): number =>
  Math.max(1, Math.ceil(Math.min(level - 3, 70 + 0.55 * (level - 73))));
/** Players can refine this many levels further than the average player of their role level. */
export const REFINE_AHEAD = 5;
/** Highest strengthening levels by quality. The highest refining level is a tenth of that. */
export const MAX_LEVELS: Readonly<Record<EquipmentKind, Readonly<Record<number, number>>>> = {
  equipment: { 2: 20, 3: 30, 4: 50, 5: 70, 6: 100, 7: LAST_LEVEL },
  treasures: { 2: 60, 3: 80, 4: 100, 5: 120, 6: 140, 7: LAST_LEVEL },
};
export const kindOfSlot = (slot: number): EquipmentKind => (slot > 4 ? 'treasures' : 'equipment');
/**
 * Rates per 10,000, by which the growth attributes of a piece are multiplied. Each level adds `step`. Above `level`,
 * each level also adds more than the one before. Otherwise, players would hardly notice a new level once their heroes
 * are strong.
 */
export const GROWTH_RATES = {
  strengthening: { step: 100, level: 50, acceleration: 10 },
  refining: { step: 1000, level: 5, acceleration: 900 },
} as const;
function rateAt(kind: keyof typeof GROWTH_RATES, n: number): number {
  const { step, level, acceleration } = GROWTH_RATES[kind];
  return step * n + acceleration * Math.max(0, n - level) ** 2;
}
/** Returns the rate by which `$_qhAttrVO` of a piece is multiplied at a strengthening level. */
export const strengthenRate = (level: number): number => rateAt('strengthening', level);
/** Returns the rate by which `$_jlAttrVO` of a piece is multiplied at a refining level. */
export const refineRate = (level: number): number => rateAt('refining', level);

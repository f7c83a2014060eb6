import type { YxslHurCVO } from './tables';

/** Limits of a damage level. */
type DamageLevel = Pick<YxslHurCVO, 'lv' | '$_hurtdown' | '$_hurtup'>;
/**
 * Returns the first level whose upper limit is higher than the damage, or the last level if no limit is higher. `goal`
 * is the upper limit of this level. `progress` is the progress within the level, from 0 to 1.
 *
 * If the damage is in a gap between two levels, returns the higher level with a `progress` of 1.
 */
export function trialLevel(
  rows: readonly DamageLevel[],
  damage: number,
): { level: number; goal: number; progress: number } {
  const passed = rows.findLastIndex((row) => damage >= row.$_hurtup);
  const { lv: level, $_hurtup: goal } = rows[Math.min(passed + 1, rows.length - 1)];
  const current = rows.findLastIndex((row) => damage >= row.$_hurtdown);
  if (current < 0) return { level, goal, progress: 0 };
  const from = rows[current - 1]?.$_hurtup ?? 0;
  return { level, goal, progress: progressBetween(damage, from, rows[current].$_hurtup) };
}

/**
 * Returns the progress of `value` from the lower limit `from` to the upper limit `to`, as a number from 0 to 1. If `to`
 * is 0, there is no upper limit, and the function returns 1.
 */
export const progressBetween = (value: number, from: number, to: number): number =>
  to <= from ? 1 : Math.min(1, Math.max(0, value - from) / (to - from));

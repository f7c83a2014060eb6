import type { YxslHurCVO } from './tables';

/** Limits of a damage level. */
type DamageLevel = Pick<YxslHurCVO, 'lv' | '$_hurtdown' | '$_hurtup'>;
/**
 * Returns the level to which this damage belongs, its upper limit (`goal`), and the progress to that limit from 0 to 1.
 * Damage above all limits belongs to the last level.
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

/** Returns the progress between two limits from 0 to 1. It is 1 if there is no upper limit. */
export const progressBetween = (value: number, from: number, to: number): number =>
  to <= from ? 1 : Math.min(1, Math.max(0, value - from) / (to - from));

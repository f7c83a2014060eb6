import type { YxslHurCVO } from './tables';

type DamageLevel = Pick<YxslHurCVO, 'lv' | '$_hurtdown' | '$_hurtup'>;
/**
 * Returns the first damage level that is not full yet, its upper limit (`goal`), and the progress to it from 0 to 1. If
 * all levels are full, returns the last one.
 */
export function trialLevel(
  rows: readonly DamageLevel[],
  damage: number,
): { level: number; goal: number; progress: number } {
  const passed = rows.findLastIndex((row) => damage >= row.$_hurtup);
  const { lv: level, $_hurtup: goal } = rows[Math.min(passed + 1, rows.length - 1)];
  const at = rows.findLastIndex((row) => damage >= row.$_hurtdown);
  if (at < 0) return { level, goal, progress: 0 };
  const from = rows[at - 1]?.$_hurtup ?? 0;
  const part = (damage - from) / (rows[at].$_hurtup - from);
  return { level, goal, progress: damage >= rows[at].$_hurtup ? 1 : Math.max(0, Math.min(part, 1)) };
}

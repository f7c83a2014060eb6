import { parts } from '../../core/registry/parts';
import type { BattleScoreChangeData } from '../../core/upcoming';
import type { GameOverWin } from '../results/GameOverWin';

/** What a fight has changed, a row each. The cross-server ladder brings the row. */
export function showScores(screen: GameOverWin, rows: readonly BattleScoreChangeData[], top?: number): void {
  const Row = parts.find('CrossPvpOverItem');
  if (!Row) return;
  for (const [i, data] of rows.entries()) {
    const row = screen.f_add(new Row());
    row.f_resize(i, top);
    row.f_setData(data, i);
  }
}

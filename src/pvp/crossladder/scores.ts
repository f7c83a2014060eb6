import type { GameOverWin } from '../../battle/results/GameOverWin';
import { type BattleScoreChangeData, CrossPvpOverItem } from './views/CrossPvpOverItem';

/**
 * Adds a row for each player to the result screen, with the change of his score. `top` is the vertical position of the
 * first row in pixels.
 */
export function showScores(screen: GameOverWin, rows: readonly BattleScoreChangeData[], top?: number): void {
  for (const [i, data] of rows.entries()) {
    const row = screen.f_add(new CrossPvpOverItem());
    row.f_resize(i, top);
    row.f_setData(data, i);
  }
}

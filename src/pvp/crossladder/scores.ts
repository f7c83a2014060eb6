import type { GameOverWin } from '../../battle/results/GameOverWin';
import { type BattleScoreChangeData, CrossPvpOverItem } from './views/CrossPvpOverItem';

/** Adds a row for each player's change of score to the result screen. */
export function showScores(screen: GameOverWin, rows: readonly BattleScoreChangeData[], top?: number): void {
  for (const [i, data] of rows.entries()) {
    const row = screen.f_add(new CrossPvpOverItem());
    row.f_resize(i, top);
    row.f_setData(data, i);
  }
}

import type { GameOverWin } from '../../battle/results/GameOverWin';
import type { YxslListView } from './views/YxslListView';

/** Adds a tally to the result screen, above the rewards. */
export function addTally(screen: GameOverWin, Tally: (new () => YxslListView) | undefined): void {
  screen.f_lowerGains();
  if (!Tally) return;
  const tally = screen.f_add(new Tally(), 85, 620, screen.$__commLayer);
  tally.f_setViewBg(false);
  tally.touchEnabled = tally.touchChildren = false;
  tally.f_showAinm();
}

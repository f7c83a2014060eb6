import type { Battle } from '../engine/Battle';
import type { BattleFlow } from '../engine/BattleFlow';

/** What ends a battle. */
export const BattleResultType = {
  WIN: 1,
  $_FAIL: 2,
  /** The player does not want to watch: it runs to its end at once. */
  $_SKIP: 3,
} as const;

/** A battle that is over, for those who tell the server of it. */
export interface Outcome {
  isWin: boolean;
  /** The units with their HP and anger, and what each has done: none of a battle that the player has left before it began. */
  battle: Battle;
  flow: BattleFlow;
  /** What the mode has handed to the battle model. */
  data: unknown;
}

/**
 * How each mode tells the server of its battles, by `SceneType`. The mode's feature brings its own; the server's answer ends
 * in `f_showResult` of the battle control. A mode without one shows the result at once.
 *
 *   reporters.set(SceneType.$_WUJIN, ({ isWin }) => isWin && send(TowerFinishCMD))
 *
 * What gives back false has nothing to wait for: the result shows at once.
 */
export const reporters = new Map<number, (outcome: Outcome) => unknown>();

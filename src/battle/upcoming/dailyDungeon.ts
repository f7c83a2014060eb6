import { SjjlConst } from '../../activity/bonuswindows/SjjlConst';
import type { GainLossVO } from '../../core/config/GainLossVO';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { ViewId } from '../../core/ViewId';
import { modes } from '../flow/modes';
import { SceneType } from '../flow/SceneType';
import { timed } from './timed';

export interface DailyDungeon {
  readonly id: number;
  readonly $_diff: number;
  readonly $_sceneId: number;
  /** By wave. */
  readonly $_bossIDs: readonly (readonly number[])[];
  /** Milliseconds. */
  readonly $_time: number;
  readonly $_gain: readonly GainLossVO[];
  readonly $_canSkip: boolean;
  readonly $_canExit: boolean;
}

/** It has been fought, not swept. */
const FOUGHT = 1;

export const enterDailyDungeon = modes.bring(SceneType.$_DAILY_DUN, {
  plan: (row: DailyDungeon) => ({ scene: row.$_sceneId, enemies: row.$_bossIDs, time: row.$_time }),
  buttons: { auto: true, skip: (row) => row.$_canSkip, exit: (row) => row.$_canExit },
  report({ isWin, data: { id, $_diff } }) {
    if (isWin) controls.find('$_dungeon')?.f_dailyDunFinish(FOUGHT, id, $_diff);
    return false;
  },
  gains: ({ data }) => timed(data.$_gain, SjjlConst.f_getFubenId(data.id)),
  back: ViewId.RICHANG_FUBEN,
});

export function f_dailyDun(id: number, difficulty: number): void {
  const row = GameManager.cvo.f_getDungeonDaily().f_getDailyDunInfo(id, difficulty);
  if (row) enterDailyDungeon(row);
}

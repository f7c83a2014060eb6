import { SjjlConst } from '../../activity/bonuswindows/SjjlConst';
import { modes } from '../../battle/flow/modes';
import { SceneType } from '../../battle/flow/SceneType';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { DailyDunOption } from './DungeonConst';
import type { DungeonDailyCVO } from './tables';

const enterDailyDungeon = modes.register(SceneType.$_DAILY_DUN, {
  plan: (row: DungeonDailyCVO) => ({ scene: row.$_sceneId, enemies: row.$_bossIDs, time: row.$_time }),
  buttons: { auto: true, skip: (row) => row.$_canSkip, exit: (row) => row.$_canExit },
  report({ isWin, data: { id, $_diff } }) {
    if (isWin) controls.$_dungeon.f_dailyDunFinish(DailyDunOption.FOUGHT, id, $_diff);
    return false;
  },
  gains: ({ data }) => models.f_getSjjl().f_changeGains(data.$_gain, SjjlConst.f_getFubenId(data.id)),
  back: ViewId.RICHANG_FUBEN,
});

/** Starts the fight for a daily dungeon. */
export function f_dailyDun(type: number, difficulty: number): void {
  const row = GameManager.cvo.f_getDungeonDaily().f_getDailyDunInfo(type, difficulty);
  if (row) enterDailyDungeon(row);
}

import { players } from '../../battle/flow/players';
import { SceneType } from '../../battle/flow/SceneType';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { Manager_T } from '../../framework/Manager_T';
import type { OpenView } from '../../framework/ui/ViewManager_T';
import { CHAMPIONSHIP, WeekLabel } from './ChampionshipConst';

interface LiveFights extends OpenView {
  f_isPlayBattle(): boolean;
}

/** Reports that the player has watched the live fight to its end. Does nothing if the next round has already begun. */
function reportWatched(): void {
  const cross = models.f_getCrossPvp();
  if (cross.f_isWeekStarting && cross.$_battleWheel === cross.$_weekWheel) {
    controls.$_crossPvp.f_battleEnd(cross.$_weekActType, cross.$_battleWheel);
  }
}

players.register(SceneType.$_KUAFU_1V1_WEEK, {
  kind: CHAMPIONSHIP,
  tableValues() {
    const table = GameManager.cvo.f_getKf1v1Week();
    return { time: 1000 * table.f_number(WeekLabel.TIME), scene: table.f_number(WeekLabel.SCENE) };
  },
  /** Shows the live fight only to players who have the live tab open. */
  begins: () => !!Manager_T.$_view.f_getView<LiveFights>(ViewId.KF1V1_WEEK)?.f_isPlayBattle(),
  report({ data, isWin }) {
    reportWatched();
    if (data.$_combatId) controls.$_record.f_sedRecord(SceneType.$_KUAFU_1V1_WEEK, 0, data.$_combatId);
    return data.$_checkResult(isWin);
  },
  watched({ $_combatId }) {
    const isFromListOfPastFights = !!$_combatId;
    if (!isFromListOfPastFights) reportWatched();
  },
  defeatScreen: 'result',
  playerBar: true,
  back: ViewId.KF1V1_WEEK,
});

import type { LabelCVO } from '../../core/config/LabelCVO';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import type { Table } from '../../core/registry/tables';
import { ViewId } from '../../core/ViewId';
import { Manager_T } from '../../framework/Manager_T';
import type { OpenView } from '../../framework/ui/ViewManager_T';
import type { KeysObject } from '../../framework/util/KeysObject';
import { players } from '../flow/players';
import { SceneType } from '../flow/SceneType';

interface LiveFights extends OpenView {
  f_isPlayBattle: boolean;
}
const label = (id: number) => GameManager.cvo.f_getKf1v1Week().f_labelObj.f_get(id)?.f_getNumber() ?? 0;

players.bring(SceneType.$_KUAFU_1V1_WEEK, {
  kind: 6,
  set: () => ({ time: 1000 * label(18), scene: label(23) }),
  /** Only whoever watches the live fights sees one. */
  begins: () => !!Manager_T.$_view.f_getView<LiveFights>(ViewId.KF1V1_WEEK)?.f_isPlayBattle,
  report({ data, isWin }) {
    const cross = models.find('f_getCrossPvp');
    if (cross?.f_isWeekStarting && cross.$_battleWheel === cross.$_weekWheel) {
      controls.find('$_crossPvp')?.f_battleEnd(cross.$_weekActType, cross.$_battleWheel);
    }
    if (data.$_combatId) GameManager.$_control.$_record.f_sedRecord(SceneType.$_KUAFU_1V1_WEEK, 0, data.$_combatId);
    return data.$_checkResult(isWin);
  },
  loss: 'result',
  header: true,
  back: ViewId.KF1V1_WEEK,
});

declare module '../../core/registry/known' {
  interface UpcomingTables {
    f_getKf1v1Week: Table & { f_labelObj: KeysObject<number, LabelCVO> };
  }
}

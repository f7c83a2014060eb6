import { BattleEvent } from '../../../battle/engine/BattleEvent';
import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { explain } from '../../../core/ui/ask';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { sortedAwards } from '../progress';
import { CheckPointTaskViewSkin } from '../skins';
import { CheckPointTaskItem } from './CheckPointTaskItem';

/** The view shows how many percent of the players this player has overtaken, but at least this number. */
const MIN_PROGRESS = 30;

/** Lists the awards for passing certain checkpoints, and shows how far the player has got. */
export class CheckPointTaskView extends skinned(ScreenView, CheckPointTaskViewSkin) {
  declare private list: Rows<number>;

  override f_configUI(): void {
    super.f_configUI();
    this.button(this.close, this.$__back);
    this.button(() => explain(word('commonIV104')), this.$__tips, this.$_question);
    const { $_role } = models;
    const current = Math.max($_role?.$_curBattleCheckPoint ?? 0, 1);
    this.$_now.value = GameManager.cvo.f_getCheckPoint().f_getCurrent(current)?.$_name ?? '';
    this.$_progress.value = `${Math.max($_role?.$_playerProgress ?? 0, MIN_PROGRESS)}%`;
    this.list = rowsIn(this.$_scroller, CheckPointTaskItem);
    this.f_fill();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(models.f_getBattle(), BattleEvent.$_BATTLE_CP_STAGE_AWARD, this.f_fill);
  }
  private f_fill(): void {
    this.list.show(sortedAwards());
  }
}

import { BattleEvent } from '../../../battle/engine/BattleEvent';
import { GameManager } from '../../../core/GameManager';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { ScrollerContainer2 } from '../../../framework/ui/scroll/ScrollerContainer2';
import { AlertPanel } from '../../../framework/ui/widgets/AlertPanel';
import { AlignType_T } from '../../../framework/ui/widgets/AlignType_T';
import { ScreenView } from '../../../framework/ui/widgets/ScreenView';
import { sortedAwards } from '../progress';
import { CheckPointTaskViewSkin } from '../skins';
import { CheckPointTaskItem } from './CheckPointTaskItem';

/** Nobody is told that he has left fewer behind. */
const LEAST_PROGRESS = 30;

/** The awards for whoever has passed certain checkpoints. */
export class CheckPointTaskView extends skinned(ScreenView, CheckPointTaskViewSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(() => Manager_T.$_view.f_hide(ViewId.CHECK_POINT_TASK), this.$__back);
    this.button(
      () => AlertPanel.f_show(word('commonIV104'), null, null, null, null, AlignType_T.$_LEFT),
      this.$__tips,
      this.$_question,
    );
    const { $_role } = GameManager.$_model;
    const current = Math.max($_role?.$_curBattleCheckPoint ?? 0, 1);
    this.$_now.value = GameManager.cvo.f_getCheckPoint().f_getCurrent(current)?.$_name ?? '';
    this.$_progress.value = `${Math.max($_role?.$_playerProgress ?? 0, LEAST_PROGRESS)}%`;
    const list = Manager_T.$_pool.f_create(ScrollerContainer2);
    list.f_initialize(CheckPointTaskItem, 600, 182);
    this.$_scroller.f_container = list;
    this.f_fill();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(GameManager.$_model.f_getBattle(), BattleEvent.$_BATTLE_CP_STAGE_AWARD, this.f_fill);
  }
  private f_fill(): void {
    (this.$_scroller.f_container as ScrollerContainer2).f_setDataProvider(sortedAwards());
  }
}

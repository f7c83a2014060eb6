import { GameManager } from '../../../core/GameManager';
import { goTo } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { Manager_T } from '../../../framework/Manager_T';
import { LayerSubIndex_T } from '../../../framework/ui/LayerSubIndex_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { AimTaskConst, GoalSetting } from '../AimTaskConst';
import type { AimTaskTaskData } from '../records';
import { AimTaskTopTipsSkin } from '../skins';

/** Seconds for which the banner stays visible if the table contains no value. */
const DEFAULT_SECONDS = 3;
/** Battle results. They must be closed before another screen opens, because it would open behind them. */
const RESULT_VIEWS = [ViewId.GAME_OVER_WIN, ViewId.GAME_OVER_FAIL, ViewId.DI_LAO_OVER_WIN];

/** Banner at the top of the screen that announces a finished goal for a few seconds. */
export class AimTaskTopTipsView extends skinned(ScreenView, AimTaskTopTipsSkin) {
  private task: AimTaskTaskData | null = null;

  protected override get f_subLayer(): number {
    return LayerSubIndex_T.$_UI_UP_COMM;
  }
  override f_resize(): void {
    Manager_T.$_stage.f_updateScale(this);
    this.f_move((Manager_T.$_stage.width - this.width * this.scaleX) / 2, 0);
  }
  override f_show(task?: AimTaskTaskData): void {
    this.task = task ?? this.task;
    super.f_show();
  }

  override f_configUI(): void {
    super.f_configUI();
    const row = this.task && GameManager.cvo.f_getAimTaskModel().f_getInfo(this.task.id);
    this.$_taskDesc.text = row?.f_text ?? '';
    this.$_icon.source = row?.$_icon ?? '';
    this.button(this.f_goView, this.$_getBack, this.$_getLabel);
    const seconds = GameManager.cvo.f_getAimTaskConst().f_getNumber(GoalSetting.BANNER) || DEFAULT_SECONDS;
    Manager_T.$_render.f_add(this.f_hideView, this, 1000 * seconds, 1);
  }
  f_goView(): void {
    const { $_view } = Manager_T;
    const hasWon = $_view.f_isOpenning(ViewId.GAME_OVER_WIN);
    for (const result of RESULT_VIEWS) if ($_view.f_isOpenning(result)) $_view.f_hide(result);
    // Closing the result leads back to the scene before the fight, which may be the city.
    if (hasWon) controls.map.f_showOnHook();
    goTo(ViewId.AIM_TASK, AimTaskConst.$_VIEW_TAB0);
  }
  f_hideView(): void {
    this.goBack();
  }

  override f_dispose(): void {
    Manager_T.$_render.f_remove(this.f_hideView, this);
    // Show the next banner, even if something else has closed this one, such as the start of a battle.
    const goals = models.f_getAimTask();
    Manager_T.$_render.f_add(goals.f_continueOpenTop, goals, 0, 1);
    super.f_dispose();
  }
}

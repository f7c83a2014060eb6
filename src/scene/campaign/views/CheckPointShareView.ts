import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { Manager_T } from '../../../framework/Manager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { CheckPointShareViewSkin } from '../skins';

/**
 * Shows which page of the checkpoint map the player has finished, and the percentage of players who have passed fewer
 * checkpoints than this role.
 */
export class CheckPointShareView extends skinned(ScreenView, CheckPointShareViewSkin) {
  override f_configUI(): void {
    super.f_configUI();
    const back = this.own(Manager_T.$_component.f_createImageRemote());
    back.f_url = GameManager.$_path.f_getBattlePath('checkPoint_shareBg.png');
    this.f_addViewChild(back, this.$_backLayer);
    const { $_checkPointShareStage, $_checkPointSharePer } = models.f_getBattle();
    this.$_stage.value = $_checkPointShareStage;
    this.$_percent.value = `${$_checkPointSharePer}%`;
    this.button(this.f_onGoOn, this.$__btn1, this.$__btnLb1);
    this.button(this.close, this.$__btn2, this.$__btnLb2);
  }
  /** Returns to the idle battle, now at the next checkpoint. */
  private f_onGoOn(): void {
    this.close();
    controls.map.f_showOnHook();
  }
}

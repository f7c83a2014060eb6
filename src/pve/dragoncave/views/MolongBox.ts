/*
 * Shows one daily task as a reward icon with the number of fights it needs. The state comes from
 * the model at each drawing or tap, so `f_drawBox` must run again after the model changes.
 */
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { MolongBoxSkin } from '../skins';
import type { MolongkuTaskCVO } from '../tables';

/** Task with its reward. A tap claims the reward. */
export class MolongBox extends skinned(EUIView_T, MolongBoxSkin) {
  /**
   * Must be set before `f_configUI`, which reads it at once.
   */
  declare $_task: MolongkuTaskCVO;

  override f_configUI(): void {
    super.f_configUI();
    this.button(this.f_onBoxTap, this.$_touch);
    this.$_iconBack.item = this.$_task.$_gains[0];
    this.$_txtValue.text = `${this.$_task.$_count}`;
    this.f_drawBox();
  }
  private get isClaimed(): boolean {
    return models.f_getMolong().f_isTaskGain(this.$_task.id);
  }
  private get isReady(): boolean {
    // With a count of 5, the reward is ready from the fifth fight until it is claimed.
    return !this.isClaimed && models.f_getMolong().$_gainTaskCnt >= this.$_task.$_count;
  }
  f_drawBox(): void {
    // The parts do not exist before `f_configUI`.
    if (!this.$_isDrawInit) return;
    this.$_selectedImg.visible = this.$_iconBack.gray = this.isClaimed;
    this.$_effLayer.visible = this.isReady;
  }
  private f_onBoxTap(): void {
    if (this.isReady) controls.$_molong.f_gainTask(this.$_task.id);
    else if (!this.isClaimed) {
      // Not ready yet, so the tap only shows what the first reward is.
      const [reward] = this.$_task.$_gains;
      if (reward?.cvo) controls.$_items.f_showItemTips(reward.cvo, reward.num);
    }
  }
}

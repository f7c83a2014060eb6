import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { skinned } from '../../../../engine';
import { ScreenView } from '../../../../framework/ui/widgets/screens/ScreenView';
import { MaoXianConst } from '../../MaoXianConst';
import { mxwf03Skin } from '../skins';

/**
 * Shows the task at the start of a mission. On the memory board, where the player looks for pairs of cards, the game
 * begins when he confirms the task.
 */
export class MaoXianTaskView extends skinned(ScreenView, mxwf03Skin) {
  override f_configUI(): void {
    super.f_configUI();
    const { f_mission: mission } = models.f_getMaoXian();
    this.$_text.text = mission?.$_taskDesc ?? '';
    this.button(this.confirm, this.$_ok);
  }
  private get isMemoryMission(): boolean {
    return models.f_getMaoXian().f_mission?.$_type === MaoXianConst.$_TYPE_CARD;
  }
  private confirm(): void {
    if (this.isMemoryMission) controls.$_maoXian.f_sendCardOpen();
    this.close();
  }
  /** A tap outside does not close the task of the memory board. */
  override f_hide(isTapOutside = false): boolean {
    return !(isTapOutside && this.isMemoryMission) && super.f_hide();
  }
}

import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { skinned } from '../../../../engine';
import { ScreenView } from '../../../../framework/ui/widgets/screens/ScreenView';
import { MaoXianConst } from '../../MaoXianConst';
import { mxwf03Skin } from '../skins';

/** Shows the task at the start of a mission. The memory board begins when the player closes this view. */
export class MaoXianTaskView extends skinned(ScreenView, mxwf03Skin) {
  override f_configUI(): void {
    super.f_configUI();
    const { f_mission: mission } = models.f_getMaoXian();
    this.$_text.text = mission?.$_taskDesc ?? '';
    this.$_gains.items = mission?.$_taskAward;
    this.button(this.begin, this.$_ok);
  }
  private get isCards(): boolean {
    return models.f_getMaoXian().f_mission?.$_type === MaoXianConst.$_TYPE_CARD;
  }
  private begin(): void {
    if (this.isCards) controls.$_maoXian.f_sendCardOpen();
    this.close();
  }
  override f_hide(isBeside = false): boolean {
    return !(isBeside && this.isCards) && super.f_hide();
  }
}

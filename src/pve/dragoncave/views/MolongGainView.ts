import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { HoleGain, MolongkuEvent } from '../MolongConst';
import { MolongGainItemSkin, MolongGainViewSkin } from '../skins';

const model = () => models.f_getMolong();
type Gain = readonly [item: number, count: number];

class MolongGainItem extends skinned(ScrollerItem2<Gain>, MolongGainItemSkin) {
  override f_drawData(gain: Gain): void {
    this.$_icon.item = gain;
  }
}

/** Rewards for the time in which the player occupied a hole of the dragon cave. Shown when this time is over. */
export class MolongGainView extends skinned(ScreenView, MolongGainViewSkin) {
  declare private gains: Rows<Gain>;

  override f_configUI(): void {
    super.f_configUI();
    this.gains = rowsIn(this.$_scroller, MolongGainItem, { columns: 4 });
    this.button(() => this.takeGains(HoleGain.TAKE), this.$_btnBack);
    this.drawGains();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [MolongkuEvent.$_UPD_HOLE_GAIN], this.drawGains);
  }
  private drawGains(): void {
    this.gains.show(model().$_holeGains);
  }
  private takeGains(type: number): void {
    controls.$_molong.f_holeGain(type, model().$_gainType);
  }
  /** If the player taps outside the view, he gets the rewards by mail. */
  override f_hide(isTapOutside = false): boolean {
    if (isTapOutside) this.takeGains(HoleGain.DISMISS);
    return super.f_hide();
  }
}

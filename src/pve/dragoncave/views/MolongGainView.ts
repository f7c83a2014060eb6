import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { HoleGain, MolongkuEvent } from '../MolongConst';
import { MolongGainViewSkin } from '../skins';

const model = () => models.f_getMolong();

/** Rewards for the time in which the player occupied a hole of the dragon cave. Shown when this time is over. */
export class MolongGainView extends skinned(ScreenView, MolongGainViewSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(() => this.takeGains(HoleGain.TAKE), this.$_btnBack);
    this.drawGains();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [MolongkuEvent.$_UPD_HOLE_GAIN], this.drawGains);
  }
  private drawGains(): void {
    this.$_gains.items = model().$_holeGains;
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

import type { GainLossVO } from '../../../core/config/GainLossVO';
import { skinned } from '../../../engine';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { GuildHelpRewardTipSkin } from '../skins';

/** Shows the content of the box that the player can open when the maximum number of requests is complete. */
export class GuildHelpRewardTip extends skinned(ScreenView, GuildHelpRewardTipSkin) {
  private gains: readonly GainLossVO[] = [];

  override f_configUI(): void {
    super.f_configUI();
    this.$_gains.items = this.gains;
    this.button(this.close, this.$_yes);
    this.button(this.close, this.$_close);
  }
  override f_show(gains?: readonly GainLossVO[]): void {
    super.f_show();
    if (!gains?.length) return;
    this.gains = gains;
    this.drawLater(() => {
      this.$_gains.items = this.gains;
    });
  }
  override f_getBackData(): unknown[] {
    return [this.gains];
  }
}

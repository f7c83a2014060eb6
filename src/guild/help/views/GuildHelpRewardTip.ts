import type { GainLossVO } from '../../../core/config/GainLossVO';
import { skinned } from '../../../engine';
import { Manager_T } from '../../../framework/Manager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { GuildHelpRewardTipSkin } from '../skins';

/** Additional scale on wide screens, where all views are scaled down. */
const WIDE_SCREEN_SCALE = 0.9;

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
  override f_resize(): void {
    const { $_stage } = Manager_T;
    const { $_uiScale } = $_stage;
    $_stage.f_layoutCenter(this);
    $_stage.f_updateScale(this, true, $_uiScale === 1 ? 1 : WIDE_SCREEN_SCALE * $_uiScale);
  }
  override f_getBackData(): unknown[] {
    return [this.gains];
  }
}

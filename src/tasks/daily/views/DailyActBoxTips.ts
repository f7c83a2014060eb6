/*
 * Keeps the rewards and their glow flags in two arrays matched by index, which a drawing step
 * requested afterwards turns into icons.
 */
import { GameManager } from '../../../core/GameManager';
import { skinned } from '../../../engine';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import type { ItemEntry } from '../../../items/icons/BaseDiamond';
import { dailyGettipSkin } from '../skins';

/** Shows the rewards in a box. */
export class DailyActBoxTips extends skinned(ScreenView, dailyGettipSkin) {
  private gains: readonly ItemEntry[] = [];
  /** True for each reward that has a glow effect. */
  private lights: readonly boolean[] = [];

  override f_configUI(): void {
    super.f_configUI();
    this.$_title.url = GameManager.$_path.f_getDailyActPath('rcrenwu_title');
    this.button(this.close, this.$_closeBtn);
  }

  /**
   * Without `gains`, whatever an earlier `f_setData` stored is kept instead of being replaced by
   * its empty default.
   */
  override f_show(gains?: readonly ItemEntry[], from?: number): void {
    super.f_show();
    if (gains) this.f_setData(gains, from);
  }
  /**
   * Leaving out `lights` resets the flags, so no glow carries over from the previous rewards.
   */
  f_setData(gains: readonly ItemEntry[] = [], _from?: number, lights: readonly boolean[] = []): void {
    this.gains = gains;
    this.lights = lights;
    this.drawLater(this.f_drawData);
  }
  f_drawData(): void {
    this.$_gains.items = this.gains;
    // With three icons and `lights` = [true], indexes 1 and 2 read undefined, which `!!` turns
    // into false.
    for (const [i, icon] of this.$_gains.icons.entries()) icon.isLit = !!this.lights[i];
  }
  override f_getBackData(): unknown[] {
    return [this.gains];
  }
}

import type { GainLossVO } from '../../../core/config/GainLossVO';
import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { ItemIcon } from '../../../items/icons/itemIcon';
import { yxslshowviewSkin } from '../skins';

/** Position of the first reward by number of rewards. With more than four, the list can be scrolled. */
const FIRST = [0, 233, 160, 75, 12];
const STEP = 122;

/** Shows the rewards of a damage level. Without `gains`, it is the one of the last trial. */
export class YxslShowView extends skinned(ScreenView, yxslshowviewSkin) {
  private gains: readonly GainLossVO[] | null = null;

  f_setData(gains: readonly GainLossVO[] | null = this.gains): void {
    this.gains = gains;
    this.drawLater(this.f_drawGifts);
  }
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.goBack, this.$_closebtn);
    this.f_drawGifts();
  }
  f_drawGifts(): void {
    const { $_score, $_chooseId, $_chooseLv } = models.f_getYxsl();
    const reached = $_score ? GameManager.cvo.f_getYxsl().f_getLevel($_chooseId, $_chooseLv)?.$_gian : null;
    const gains = this.gains ?? reached ?? [];
    const first = FIRST[Math.min(gains.length, FIRST.length - 1)];
    this.$_scrollerContain.removeChildren();
    for (const [i, gain] of gains.entries()) {
      const icon = this.$_scrollerContain.addChild(new ItemIcon());
      Object.assign(icon, { x: first + STEP * i, y: 16, item: [gain.$_baseId, gain.num] });
    }
    this.$_scrollerContain.width = first + STEP * gains.length;
  }
}

import type { GainLossVO } from '../../../core/config/GainLossVO';
import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { ItemIcon } from '../../../items/icons/itemIcon';
import { yxslshowviewSkin } from '../skins';

/**
 * Horizontal position of the first icon, by the number of rewards. If there are more than four, the list can be
 * scrolled.
 */
const FIRST_X = [0, 233, 160, 75, 12];
const ICON_DISTANCE = 122;

/**
 * Shows a list of rewards. If it opens without a list, shows the rewards for the damage in the current or last fight.
 */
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
    const first = FIRST_X[Math.min(gains.length, FIRST_X.length - 1)];
    this.$_scrollerContain.removeChildren();
    for (const [i, gain] of gains.entries()) {
      const icon = this.$_scrollerContain.addChild(Object.assign(new ItemIcon(), { minCount: 0, hasTip: false }));
      Object.assign(icon, { x: first + ICON_DISTANCE * i, y: 16, item: [gain.$_baseId, gain.num] });
    }
    this.$_scrollerContain.width = first + ICON_DISTANCE * gains.length;
  }
}

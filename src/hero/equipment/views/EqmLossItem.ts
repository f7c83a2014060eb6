import type { GainLossVO } from '../../../core/config/GainLossVO';
import { skinned } from '../../../engine';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { EqmLossItemSkin } from '../skins';

/** One item of the next level's cost, with the amounts that the player has and needs. */
export class EqmLossItem extends skinned(ScrollerItem2<GainLossVO>, EqmLossItemSkin) {
  override f_drawData(cost: GainLossVO): void {
    this.$_icon.cost = cost;
  }
  override f_clearData(): void {
    super.f_clearData();
    this.$_icon.cost = null;
  }
}

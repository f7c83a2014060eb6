/*
 * Puts the general `BagView` into a window of its own and fixes it to the adventure tab, so
 * listing the items is left to that view.
 */
import { skinned } from '../../../../engine';
import { ScreenView } from '../../../../framework/ui/widgets/screens/ScreenView';
import { BagConst } from '../../../../items/bag/BagConst';
import { BagView } from '../../../../items/bag/views/BagView';
import { maoXianBagSkin } from '../skins';

/** Bag with the player's adventure items. */
export class MaoXianBagPanel extends skinned(ScreenView, maoXianBagSkin) {
  override f_configUI(): void {
    super.f_configUI();
    const bag = this.own(new BagView());
    // `$_place` lies at y -30, so the bag sits 30 pixels higher than the window's top edge.
    this.$_place.addChild(bag);
    bag.f_setData(BagConst.$_TAB_MAOXIAN);
  }
}

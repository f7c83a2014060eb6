/*
 * Fills a scrolling list with the exchanges from the configuration table, each row showing two
 * costs, the result and a button. A tap on the button hands the id of the row's exchange to the
 * controller. The list is filled once, while the view is being configured, because it depends on
 * the table alone and not on the player's data.
 */
import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { skinned } from '../../../engine';
import { rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { StarPlateChangeItemSkin, StarPlateChangeSkin } from '../skins';
import type { StarPlateChangeCVO } from '../tables';

export class StarPlateChangeItem extends skinned(ScrollerItem2<StarPlateChangeCVO>, StarPlateChangeItemSkin) {
  override f_configUI(): void {
    super.f_configUI();
    // Reads the data at the moment of the tap, so the id belongs to the exchange shown then.
    this.button(() => this.$_data && controls.$_starPlate.f_change(this.$_data.id), this.$_btn);
  }
  override f_drawData({ $_cost1, $_cost2, $_get }: StarPlateChangeCVO): void {
    this.$_iconBack1.item = $_cost1;
    this.$_iconBack2.item = $_cost2;
    this.$_iconBack3.item = $_get;
  }
}

/** Lists the possible exchanges, such as currencies for stardust. */
export class StarPlateChangeView extends skinned(ScreenView, StarPlateChangeSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.close, this.$_closeBtn);
    rowsIn(this.$_scroller, StarPlateChangeItem).show(GameManager.cvo.f_getStarPlate().$_starPlateChangeList);
  }
  override f_getBackData(): unknown[] {
    return [];
  }
}

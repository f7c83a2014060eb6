/*
 * Fills a scroller, four items to a row, with the awards that the table returns for the dialog's
 * activity id. The list is built first and then given its data; an item takes only the gain from
 * its award and shows it as an icon.
 */
import { GameManager } from '../../../../core/GameManager';
import { skinned } from '../../../../engine';
import { rowsIn } from '../../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../../framework/ui/scroll/ScrollerItem2';
import { ActivityDialog } from '../../../framework/ActivityDialog';
import { fanpai1ItemSkin, fanpai1Skin } from '../skins';
import type { FanpaiShowAwardCVO } from '../tables';

export class FanpaiShowItem extends skinned(ScrollerItem2<FanpaiShowAwardCVO>, fanpai1ItemSkin) {
  override f_drawData({ $_gain }: FanpaiShowAwardCVO): void {
    this.$_icon.item = $_gain;
  }
}

/** Lists the items that a board can contain besides the grand prize. */
export class FanpaiShowView extends skinned(ActivityDialog, fanpai1Skin) {
  override f_configUI(): void {
    super.f_configUI();
    const list = rowsIn(this.$_scroller, FanpaiShowItem, { columns: 4 });
    list.show(GameManager.cvo.f_getFanpai().f_getAllAward(this.id));
    this.button(this.close, this.$_closebtn);
  }
}

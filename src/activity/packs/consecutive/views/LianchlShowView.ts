import { GameManager } from '../../../../core/GameManager';
import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { skinned } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { rowsIn } from '../../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../../framework/ui/scroll/ScrollerItem2';
import { ActivityDialog } from '../../../framework/ActivityDialog';
import { lianchl1Skin, lianchl2Skin } from '../skins';
import type { LianchonghlCVO } from '../tables';

/** The pack of a day. */
export class LianchlShowItem extends skinned(ScrollerItem2<LianchonghlCVO>, lianchl2Skin) {
  override f_drawData(row: LianchonghlCVO): void {
    this.$_dayimage.source = `${row.$_daystr}_png`;
    this.$_scrollerContaion.items = row.$_gain;
  }
}

/** Lists the packs of all days. */
export class LianchlShowView extends skinned(ActivityDialog, lianchl1Skin) {
  override f_configUI(): void {
    super.f_configUI();
    const table = GameManager.cvo.f_getLCHL();
    const packs = models.f_getLianchl().$_actArr.flatMap(({ id }) => table.f_getSinglyInfo(id) ?? []);
    rowsIn(this.$_scroller, LianchlShowItem).show(packs);
    const price = controls.$_charge.f_getChargeText2(table.f_getSinglyInfo(this.id)?.$_money ?? 0);
    this.$_daychargetext.html = word('lianchlIV5', price);
    this.button(this.goBack, this.$_closebtn);
  }
  /** Closes the dialog, unless the player has tapped outside it. */
  override f_hide(flag = false): boolean {
    return !flag && super.f_hide();
  }
}

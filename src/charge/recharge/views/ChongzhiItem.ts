import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { EventType, skinned } from '../../../engine';
import { InvalidationType_T } from '../../../framework/InvalidationType_T';
import { word } from '../../../framework/LangManager_T';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { ChargeEvent } from '../../purchase/ChargeConst';
import type { SysChargeCVO } from '../../purchase/tables';
import { ChonzhiItemSkin } from '../skins';

/** A diamond pack. The first purchase of each pack includes a bonus. */
export class ChongzhiItem extends skinned(ScrollerItem2<SysChargeCVO>, ChonzhiItemSkin) {
  override f_drawData(row: SysChargeCVO): void {
    this.$_img.source = row.$_gold_img;
    this.$_txt1.text = `${row.$_gold}${word('chargeIV27')}`;
    this.$_txt2.text = `${row.$_first_retrive}`;
    this.$_txt3.text = controls.$_charge.f_getChargeText(row.$_money);
    this.$_txt4.text = `${row.$_per}%`;
    const isFirst = !models.f_getCharge().f_firstList.includes(row.id);
    const bonusParts = [this.$_double, this.$_giftImg, this.$_giftBack, this.$_giftIcon, this.$_txt2, this.$_txt4];
    for (const part of bonusParts) part.visible = isFirst;
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_back, EventType.TOUCH_TAP, this.f_onTap);
    this.f_addE(models.f_getCharge(), ChargeEvent.$_FIRST_LIST, () => this.f_invalidate(InvalidationType_T.$_DATA));
  }
  private f_onTap(): void {
    if (this.$_data) controls.$_charge.f_shangchengPay(this.$_data);
  }
}

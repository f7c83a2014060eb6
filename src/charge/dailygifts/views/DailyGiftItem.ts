import { ActivityConst } from '../../../activity/framework/ActivityConst';
import { hubOfTab } from '../../../core/links/linkTargets';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { ask } from '../../../core/ui/ask';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { ViewOpenType_T } from '../../../framework/ui/ViewConst';
import { YuekaModel } from '../../monthcards/YuekaModel';
import { ChargeEvent } from '../../purchase/ChargeConst';
import { mrlbItemSkin } from '../skins';
import type { DailyGiftCVO } from '../tables';

/** A pack that is sold for money, a few times a day. Some packs require an active month card. */
export class DailyGiftItem extends skinned(ScrollerItem2<DailyGiftCVO>, mrlbItemSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.f_onBuy, this.$_buy);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.f_getCharge(), [ChargeEvent.$_UPDATE_DAILY_GIFT], this.drawCount);
  }
  override f_drawData(row: DailyGiftCVO): void {
    this.$_back.source = `${row.$_backRes}_png`;
    this.$_gift.source = `${row.$_giftRes}_png`;
    this.$_discount.source = row.$_discountRes && `${row.$_discountRes}_png`;
    this.$_worth.source = row.$_worthRes && `${row.$_worthRes}_png`;
    this.$_gains.items = row.$_gain;
    this.$_buy.price = row;
    this.drawCount();
  }
  private drawCount(): void {
    const { $_data: row } = this;
    if (!row) return;
    const purchasesLeft = row.$_amount - (models.f_getCharge().f_dailyGiftList.get(row.id) ?? 0);
    this.$_buy.purchasesLeft = purchasesLeft;
    this.$_limit.source = purchasesLeft > 0 ? `mrlb_xiangou0${purchasesLeft}_png` : '';
  }

  private f_onBuy(): void {
    const { $_data: row } = this;
    if (!row) return;
    if (!row.f_isOpen) FloatMsg.f_show(word('activityIV29'));
    else if (!row.$_limit || models.f_getYueka().f_isOpen(row.$_limit)) controls.$_charge.f_normalPay(row);
    else
      ask(word(row.$_limit === YuekaModel.$_ZUANSHI_YUEKA_ID ? 'chargeIV10' : 'chargeIV11'), () => {
        const tab = ActivityConst.$_FULI_YUEKA;
        Manager_T.$_view.f_show(hubOfTab(tab), [tab], ViewOpenType_T.$_GOTO);
      });
  }
}

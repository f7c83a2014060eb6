import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { FloatMsg } from '../../../../core/ui/FloatMsg';
import { skinned } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { ScrollerItem2 } from '../../../../framework/ui/scroll/ScrollerItem2';
import { XslgItemSkin } from '../skins';
import type { XslgCVO } from '../tables';
import { XslgEvent } from '../XslgConst';

const model = () => models.f_getXslg();

/** A pack, and the two rewards that the player can claim some days after buying it. */
export class XslgItem extends skinned(ScrollerItem2<XslgCVO>, XslgItemSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.f_onBuy, this.$_buy);
    this.button(() => this.f_claim(1), this.$_take1);
    this.button(() => this.f_claim(2), this.$_take2);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [XslgEvent.$_XSLG_UPDATE], () => this.$_data && this.f_drawData(this.$_data));
  }

  override f_drawData(row: XslgCVO): void {
    this.$_name.text = row.$_name;
    this.$_tag.source = row.$_tagSource && `${row.$_tagSource}_png`;
    this.$_gains.items = row.$_gain;
    this.$_gains.effects = row.$_gainEff;
    const pack = model().$_dataMap.get(row.id);
    const isBought = !!pack?.$_isBuy || model().f_isBuyAll();
    this.$_buy.price = row;
    this.$_buy.purchasesLeft = isBought ? 0 : 1;
    this.$_limit.text = isBought ? '' : word('packGroupLimit', row.$_limitBuyCount);
    for (const [nth, day, gain, isReady, icon, when, take, got] of [
      [1, row.$_day1, row.$_dayGain1, pack?.f_canGet1, this.$_gift1, this.$_when1, this.$_take1, this.$_got1],
      [2, row.$_day2, row.$_dayGain2, pack?.f_canGet2, this.$_gift2, this.$_when2, this.$_take2, this.$_got2],
    ] as const) {
      const isClaimed = !!pack?.$_getEdList.includes(nth);
      icon.item = gain;
      icon.gray = isClaimed;
      take.visible = !!isReady;
      got.visible = isClaimed;
      const daysLeft = day - (pack?.$_buyTimes ?? 0);
      const text = isBought ? word('packGroupDaysLeft', daysLeft) : word('packGroupGivenIn', day);
      when.text = !gain || isClaimed ? '' : isReady ? word('packGroupClaim') : text;
    }
  }
  private f_claim(nth: number): void {
    if (this.$_data) controls.$_activity.f_xslgGetReward(this.$_data.id, nth);
  }
  private f_onBuy(): void {
    if (!model().f_isShowIcon()) FloatMsg.f_show(word('xsthIV1'));
    else if (this.$_data) model().f_moneyBuy(this.$_data.id);
  }
}

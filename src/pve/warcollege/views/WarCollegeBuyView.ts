/*
 * Shows the gold price of the next ticket and sends the purchase. The number of tickets bought so
 * far is the index into the price list, so the length of that list is also the limit on purchases.
 */
import { GainLossVO } from '../../../core/config/GainLossVO';
import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { WarCollegeBuyViewSkin } from '../skins';

/** Lets the player buy a ticket. */
export class WarCollegeBuyView extends skinned(ScreenView, WarCollegeBuyViewSkin) {
  private get prices(): number[] {
    return GameManager.cvo.f_getWarCollegeConst().f_getChallengeCost();
  }
  override f_configUI(): void {
    super.f_configUI();
    const { $_buyTimes } = models.f_getWarCollege().$_allInfo;
    this.$_txtDesc1.html = word('zzxyIV11', this.prices[$_buyTimes] ?? '', 1);
    // With five prices and two purchases, 3 remain. A count beyond the list shows 0 instead of a
    // negative number.
    this.$_txtDesc2.text = word('zzxyIV12', Math.max(0, this.prices.length - $_buyTimes));
    this.button(this.close, this.$_btnCloseBack);
    this.button(this.close, this.$_btn1Back, this.$_btn1Label);
    this.button(this.buy, this.$_btn2Back, this.$_btn2Label);
  }
  private buy(): void {
    const price = this.prices[models.f_getWarCollege().$_allInfo.$_buyTimes];
    // Past the end of the list `price` is undefined, so nothing is sent. The view closes either
    // way.
    if (price && new GainLossVO(`gold,${price}`).f_isEnough(true)) controls.$_warCollege.f_sendBuyTicket();
    this.close();
  }
}

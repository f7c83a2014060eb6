import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { maxPurchases, maxPurchasesAt } from '../purchases';
import { ArenaVipTipsViewSkin } from '../skins';

/** Tells the player at which VIP level he can buy more attempts per day. */
export class ArenaVipTipsView extends skinned(ScreenView, ArenaVipTipsViewSkin) {
  override f_configUI(): void {
    super.f_configUI();
    const ownMax = maxPurchases();
    const { f_maxVip: last } = GameManager.cvo.f_getVipPrivilege();
    let level = models.$_role?.f_vipLevel ?? 0;
    while (level < last && maxPurchasesAt(level) <= ownMax) level++;
    // The picture of the letter is as wide as three digits.
    this.$_vip.value = `v  ${level}`;
    HtmlUtil_T.f_setHtml(this.$_text, word('arenaIV37', level, maxPurchasesAt(level) - ownMax));
    this.$_gains.items = GameManager.cvo.f_getVip().f_getCVO(level)?.$_dailyAward ?? [];
    this.button(this.recharge, this.$_yes);
    this.button(this.close, this.$_no);
    this.button(this.close, this.$_close);
  }
  private recharge(): void {
    this.close();
    models.f_getCharge().f_openChargeView(ViewId.ARENA);
  }
}

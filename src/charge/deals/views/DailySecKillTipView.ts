import { ActivityConst } from '../../../activity/framework/ActivityConst';
import { ViewLinkCVO } from '../../../core/config/ViewLinkCVO';
import { goTo } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { ask } from '../../../core/ui/ask';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { MrmsTipSkin } from '../skins';

/** Action of the button `$_yes`. `LATER` only closes the dialog. */
export const TipKind = { BUY: 0, DIAMONDS: 1, VIP: 2, RECHARGE: 3, LATER: 4 } as const;
/** Id of the link to the screen on which the player can get diamonds. */
const DIAMONDS_LINK = 2817;

/**
 * Asks for confirmation before a deal is bought. If the player does not meet a condition of the deal, tells him so and
 * leads to the screen on which he can meet it.
 */
export class DailySecKillTipView extends skinned(ScreenView, MrmsTipSkin) {
  private action: () => void = () => {};
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.close, this.$_close);
    this.button(this.close, this.$_no);
    this.button(() => {
      const { action } = this;
      this.close();
      action();
    }, this.$_yes);
  }
  f_setData(kind: number, text: string, activity: number, deal: number): void {
    this.$_text.html = text;
    this.action = () => runAction(kind, activity, deal);
  }
}

function runAction(kind: number, activity: number, deal: number): void {
  if (kind === TipKind.BUY) controls.$_dailyseckill.f_buy(activity, deal);
  else if (kind === TipKind.DIAMONDS) ask(word('lymsIV6'), () => ViewLinkCVO.f_gotoTo(DIAMONDS_LINK));
  else if (kind === TipKind.VIP) {
    goTo(ViewId.CHONGZHI, ActivityConst.$_VIP);
  } else if (kind === TipKind.RECHARGE) models.f_getCharge().f_openChargeView();
}

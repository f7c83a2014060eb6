/*
 * Shows the question and total that `FkgwcView` passes in, again whenever the cart refreshes while
 * the dialog is open, and on confirmation either sends the purchase or offers the recharge page.
 */
import { MrmsTipSkin } from '../../../../charge/deals/skins';
import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { ask } from '../../../../core/ui/ask';
import { skinned } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { ScreenView } from '../../../../framework/ui/widgets/screens/ScreenView';

/** Asks for confirmation before the whole cart is bought. */
export class FkgwcTipView extends skinned(ScreenView, MrmsTipSkin) {
  /** Total price in diamonds. */
  $_num = 0;

  override f_configUI(): void {
    super.f_configUI();
    this.button(this.close, this.$_close);
    this.button(this.close, this.$_no);
    this.button(this.buy, this.$_yes);
  }
  f_setData(question: string, reduction: string, price: number): void {
    // An empty reduction is dropped, so no blank line follows the question.
    this.$_text.html = [question, reduction].filter(Boolean).join('\n');
    this.$_num = price;
  }
  private buy(): void {
    this.close();
    // Exactly enough diamonds suffice; without a role the balance counts as 0.
    if ((models.$_role?.f_gold ?? 0) >= this.$_num) controls.$_fkgwc.f_sendBuy();
    else ask(word('xyzpIV6'), () => models.f_getCharge().f_openChargeView());
  }
}

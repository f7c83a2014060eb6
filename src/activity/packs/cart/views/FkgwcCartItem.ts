import { models } from '../../../../core/registry/models';
import { EventType, skinned } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { ScrollerItem2 } from '../../../../framework/ui/scroll/ScrollerItem2';
import { wholeAmount } from '../amounts';
import { FkgwcEvent } from '../FkgwcConst';
import type { FkgwcCarInfo } from '../FkgwcModel';
import { fkgwc1CarItemSkin } from '../skins';

const model = () => models.f_getFkgwc();

/** A line of the cart, with an amount that the player can change. */
export class FkgwcCartItem extends skinned(ScrollerItem2<FkgwcCarInfo>, fkgwc1CarItemSkin) {
  override f_configUI(): void {
    super.f_configUI();
    const step = (change: number) => () => this.f_setAmount(this.amount + change);
    this.button(step(1), this.$_addBtn);
    this.button(step(-1), this.$_decBtn);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_txtItemAmountInput, EventType.FOCUS_OUT, this.f_onTyped);
    this.follow(model(), [FkgwcEvent.$_INFO, FkgwcEvent.$_BUY_INFO], this.redraw);
  }
  /** True while the player is typing into the amount field. */
  get isTyping(): boolean {
    return this.$_txtItemAmountInput.focused;
  }
  private redraw(): void {
    if (this.$_data) this.f_drawData(this.$_data);
  }
  private get amount(): number {
    return model().f_getAmount(this.$_data?.$_cvo.$_itemid ?? 0);
  }
  override f_drawData({ $_cvo }: FkgwcCarInfo): void {
    const { amount } = this;
    if (!this.isTyping) this.$_txtItemAmountInput.text = '';
    this.$_txtItemAmountInput.prompt = amount ? `${amount}/${model().f_getRest($_cvo)}` : '0';
    this.$_name.html = word('fkgwcIV11', $_cvo.$_gain[0]?.f_colorName, amount);
    this.$_price.text = word('fkgwcIV5', $_cvo.f_price * amount);
  }
  /** Returns false if the amount did not change. */
  private f_setAmount(newAmount: number): boolean {
    const { $_data, amount } = this;
    if (!$_data) return false;
    const allowed = wholeAmount(newAmount, model().f_getRest($_data.$_cvo));
    if (allowed !== amount) model().f_put($_data.$_cvo.$_itemid, allowed);
    this.f_drawData($_data);
    return allowed !== amount;
  }
  private f_onTyped(): void {
    // The field loses its focus also when the page closes. Ignore that.
    if (!this.$_txtItemAmountInput.stage) return;
    const isChanged = this.f_setAmount(Number(this.$_txtItemAmountInput.text));
    // The cart panel is not updated while the player is typing, so update it now. After a change of the amount, the
    // model raises this event by itself.
    if (!isChanged) model().raise(FkgwcEvent.$_INFO);
  }
}

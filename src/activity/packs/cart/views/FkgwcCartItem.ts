import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { EventType, skinned } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { ScrollerItem2 } from '../../../../framework/ui/scroll/ScrollerItem2';
import { wholeAmount } from '../amounts';
import { FkgwcEvent } from '../FkgwcConst';
import type { FkgwcCarInfo } from '../FkgwcModel';
import { fkgwc1CarItemSkin } from '../skins';
import type { FkgwcPoolCVO } from '../tables';

const model = () => models.f_getFkgwc();

/** A line of the cart, with an amount that the player can change. */
export class FkgwcCartItem extends skinned(ScrollerItem2<FkgwcCarInfo>, fkgwc1CarItemSkin) {
  /** The amount that the line shows. The server may not have processed the latest change yet. */
  private amount = 0;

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
  override f_drawData({ $_cvo }: FkgwcCarInfo): void {
    this.amount = model().f_getAmount($_cvo.$_itemid);
    this.drawAmount($_cvo);
  }
  private drawAmount($_cvo: FkgwcPoolCVO): void {
    const { amount } = this;
    if (!this.isTyping) this.$_txtItemAmountInput.text = '';
    const isInCart = model().f_getAmount($_cvo.$_itemid) > 0;
    this.$_txtItemAmountInput.prompt = isInCart ? `${amount}/${model().f_getRest($_cvo)}` : `${amount}`;
    this.$_name.html = word('fkgwcIV11', $_cvo.$_gain[0]?.f_colorName, amount);
    this.$_price.text = word('fkgwcIV5', $_cvo.f_price * amount);
  }
  private f_setAmount(amount: number): void {
    if (!this.$_data) return;
    const { $_cvo } = this.$_data;
    this.amount = wholeAmount(amount, model().f_getRest($_cvo));
    this.drawAmount($_cvo);
    controls.$_fkgwc.f_sendPutInfo($_cvo.$_itemid, this.amount);
  }
  private f_onTyped(): void {
    // The field loses its focus also when the page closes. Ignore that.
    if (this.$_txtItemAmountInput.stage) this.f_setAmount(Number(this.$_txtItemAmountInput.text));
  }
}

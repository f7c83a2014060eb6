import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { EventType, skinned } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { ScreenView } from '../../../../framework/ui/widgets/screens/ScreenView';
import { ShopBuyViewSkin } from '../../../../items/shop/skins';
import { wholeAmount } from '../amounts';
import type { FkgwcPoolCVO } from '../tables';

const model = () => models.f_getFkgwc();
/**
 * Position of the price. The skin comes from the purchase dialog, which has two prices in this row; this dialog has
 * one.
 */
const PRICE_X = 60;

/** The dialog in which the player chooses how many of an item to put into the cart. */
export class FkgwcPushView extends skinned(ScreenView, ShopBuyViewSkin) {
  $_itemcvo: FkgwcPoolCVO | undefined;
  /** Amount that is already in the cart. */
  $_tempcount = 0;
  /** Amount that can still be added. */
  $_count = 0;
  $_itemAmount = 1;

  override f_configUI(): void {
    super.f_configUI();
    this.$_title.source = 'label_fkgwctj_png';
    this.$_buyTxt.source = 'label_btn_fkgwcjr_png';
    const step = (change: number) => () => this.f_setAmount(this.$_itemAmount + change);
    this.button(step(1), this.$_addBtn);
    this.button(step(-1), this.$_decBtn);
    this.button(() => this.f_setAmount(this.$_count), this.$_maxBtn);
    this.button(this.close, this.$_closeBtn);
    this.button(this.close, this.$_leftBtn);
    this.button(this.f_doBuy, this.$_rightBtn);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_txtItemAmountInput, EventType.FOCUS_OUT, this.f_onTyped);
  }

  /** `purchasesLeft` is the number that the player can still buy, including those in the cart. */
  f_setData(good: FkgwcPoolCVO, purchasesLeft: number): void {
    this.$_itemcvo = good;
    this.$_tempcount = model().f_getAmount(good.$_itemid);
    this.$_count = Math.max(0, purchasesLeft - this.$_tempcount);
    this.drawLater(() => this.drawGood(good));
  }
  private drawGood(good: FkgwcPoolCVO): void {
    const [gain] = good.$_gain;
    this.$_icon.minCount = 0;
    this.$_icon.item = gain;
    this.$_txtItemName.html = gain?.f_colorName ?? '';
    this.$_txtItemDesc.html = gain?.cvo?.$_desc ?? '';
    const held = models.f_getItems().f_getCountByBase(gain?.$_baseId ?? 0);
    const needed = gain?.cvo?.f_hechengNeed ?? 0;
    this.$_txtItemCount.text = word('shopIV1', held) + (needed ? word('shopIV8', Math.max(0, needed - held)) : '');
    this.$_txtBuyCount.text = this.$_count ? word('shopIV2', this.$_count) : '';
    this.$_icon1.source = good.$_loss[0]?.f_iconSource ?? '';
    this.$_firstPrice.x = PRICE_X;
    for (const part of [this.$_icon2, this.$_price2]) part.visible = false;
    this.f_setAmount(1);
  }
  private f_setAmount(amount: number): void {
    this.$_itemAmount = wholeAmount(amount, this.$_count);
    this.$_txtItemAmountInput.text = '';
    this.$_txtItemAmountInput.prompt = this.$_count ? `${this.$_itemAmount}/${this.$_count}` : `${this.$_itemAmount}`;
    this.$_price1.text = `${(this.$_itemcvo?.f_price ?? 0) * this.$_itemAmount}`;
  }
  private f_onTyped(): void {
    this.f_setAmount(Number(this.$_txtItemAmountInput.text));
  }

  f_onAutoClickBuyBtn(): void {
    this.f_doBuy();
  }
  private f_doBuy(): void {
    // Apply a number that the player has typed without leaving the field.
    if (this.$_txtItemAmountInput.text) this.f_onTyped();
    if (!this.$_itemcvo) return;
    controls.$_fkgwc.f_sendPutInfo(this.$_itemcvo.$_itemid, this.$_itemAmount + this.$_tempcount);
    this.close();
  }
}

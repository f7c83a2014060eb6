/*
 * Lets the player choose a price for one item and bid it. `setData` stores the record and starts
 * at its next possible bid; the buttons then change only `price`, and `f_onPai` checks it before
 * `pay` sends it. While the dialog is open, updates of the list replace the record and can raise
 * the price. The dialog closes when the item leaves the list or its time runs out.
 */
import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { PaimaiEvent } from '../PaimaiConst';
import type { PaimaiInfo } from '../records';
import { PaimaiTipSkin } from '../skins';
import { stateOf } from './PaimaiItem';

const HELD_COLOR = '#529E0C';
const model = () => models.f_getPaimai();

/** Dialog to bid for an item. */
export class PaimaiTip extends skinned(ScreenView, PaimaiTipSkin) {
  private info: PaimaiInfo | null = null;
  /** The selected price. */
  private price = 0;

  override f_configUI(): void {
    super.f_configUI();
    this.$_coin.source = this.$_priceIcon.source = GameManager.cvo.f_getPaimai().f_costCoin.f_iconSource;
    this.repeatingButton(this.f_onMinus, this.$_minus);
    this.repeatingButton(this.f_onPlus, this.$_plus);
    this.button(this.f_onMost, this.$_most);
    this.button(this.f_onPai, this.$_bid);
    this.button(this.goBack, this.$_close);
    this.drawAll();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(model(), PaimaiEvent.$_LIST_UPDATE, this.onList);
    this.every(1000, this.checkTime);
  }

  override f_show(info?: PaimaiInfo): void {
    super.f_show();
    if (info) this.setData(info);
  }
  setData(info: PaimaiInfo): void {
    this.info = info;
    this.price = info.f_next;
    this.drawLater(this.drawAll);
  }
  /**
   * The array has the form of the arguments of `f_show`, so the dialog can be shown again for the
   * same item.
   */
  override f_getBackData(): unknown[] {
    return this.info ? [this.info] : [];
  }
  /** Id of the item. */
  get f_sId(): number | undefined {
    return this.info?.$_sId;
  }

  /**
   * Updates the price at once, not in the next frame, because a tap right after another player's bid must use the new
   * price.
   */
  private onList(): void {
    const { info } = this;
    if (!info) return;
    // Takes the record that the model holds now, because the stored one may be outdated after an
    // update.
    const next = model().f_getInfos(info.$_type).get(info.$_sId);
    if (!next) {
      this.close();
      return;
    }
    this.info = next;
    // A higher selection is kept: with 500 selected, a next bid of 450 leaves 500, but a next bid
    // of 550 raises it to 550.
    this.price = Math.max(this.price, next.f_next);
    this.drawLater(this.drawInfo);
  }
  private checkTime(): void {
    if (this.info && !this.info.f_left) this.close();
  }

  private drawAll(): void {
    const item = this.info?.cvo?.$_item;
    // `f_configUI` draws before `f_show` has passed on the record, so the first call can find
    // none.
    if (!this.info || !item) return;
    this.$_icon.item = item;
    this.$_name.html = item.f_colorName;
    this.$_held.html = word('paimaiIV5', HtmlUtil_T.f_addColorTag(`${item.f_selfCount}`, HELD_COLOR));
    this.$_step.text = `${this.info.f_step}`;
    this.drawInfo();
  }
  /**
   * Draws what another bid can change. The item, the number held and the step are left to
   * `drawAll`.
   */
  private drawInfo(): void {
    const { info } = this;
    if (!info) return;
    const hasBidder = info.$_fromId !== 0;
    this.$_from.text = hasBidder ? `${info.$_fromName}：` : '';
    this.$_fromPrice.text = hasBidder ? `${info.$_fromPrice}` : '';
    this.$_coin.visible = hasBidder;
    this.$_state.source = stateOf(info);
    this.drawPrice();
  }
  private drawPrice(): void {
    this.$_price.text = `${this.price}`;
  }

  // Selecting a price

  private selectPrice(price: number): void {
    this.price = price;
    this.drawPrice();
  }
  /** Returns false if the lowest price is selected already. */
  private f_onMinus(): boolean {
    const { info } = this;
    // The result must not fall below `f_least`: with a least price of 100 and a step of 10, 110
    // can go down to 100, but 105 stays. The limit is not `f_next`, which `f_onPai` checks if
    // there is a bidder.
    const isPossible = !!info && this.price - info.f_step >= info.f_least;
    if (isPossible) this.selectPrice(this.price - info.f_step);
    else if (info) FloatMsg.f_show(word('paimaiIV26'));
    return isPossible;
  }
  private f_onPlus(): boolean {
    const { info } = this;
    // The test comes before the step, so the price can reach or pass the fixed price: with 1000
    // and a step of 30, 990 becomes 1020. `f_onPai` then refuses it.
    const isPossible = !!info && this.price < info.f_most;
    if (isPossible) this.selectPrice(this.price + info.f_step);
    else if (info) FloatMsg.f_show(word('paimaiIV23'));
    return isPossible;
  }
  /** Selects the highest possible bid. It is below the price for which the player can buy the item at once. */
  private f_onMost(): void {
    const { info } = this;
    if (!info) return;
    // With a fixed price of 1000 and a step of 30, this selects 970.
    const most = info.f_most - info.f_step;
    if (this.price === most) FloatMsg.f_show(word('paimaiIV27'));
    else this.selectPrice(most);
  }

  private f_onPai(): void {
    const { info, price } = this;
    if (!info) return;
    // A bid must stay below the fixed price. The next check applies only if somebody has bid,
    // since without a bidder there is no offer to beat.
    if (price >= info.f_most) FloatMsg.f_show(word('paimaiIV23'));
    else if (info.$_fromId && price < info.f_next) FloatMsg.f_show(word('paimaiIV27'));
    else this.pay(info, price);
  }
  private pay(info: PaimaiInfo, price: number): void {
    const { $_type, $_sId, $_cvoId, $_fromId, $_fromPrice, f_most } = info;
    if (!info.f_canPay(price)) return;
    // Compares the current highest bid, not the new one, with the alert share. With a share of
    // 8,000 per 10,000 and a fixed price of 1000, a current bid of 800 or more leads to
    // `f_alertBuy` instead of a direct bid. `f_canPay` comes first, so a player who cannot pay
    // does not get that far.
    if ($_fromId && GameManager.cvo.f_getPaimai().f_isShowOnceTip($_fromPrice, f_most)) {
      model().f_alertBuy(model().f_percentText, $_sId, price, $_type, $_cvoId);
    } else controls.$_paimai.f_pai(false, $_type, $_sId, price);
  }
}

import { GainLossVO } from '../../../core/config/GainLossVO';
import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { playSound } from '../../../core/resources/playSound';
import { GameUtil } from '../../../core/role/GameUtil';
import { EventType, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { GuideConst } from '../../../home/guide/GuideConst';
import { ShopBuyViewSkin } from '../skins';
import type { ShopItemCvo } from '../tables';

/** For goods without a limit, the maximum amount that the player can choose. */
const MAX_WITHOUT_LIMIT = 99;
/** Highest amount that fits into the field of the message. */
const MAX_IN_MESSAGE = 32_767;
const { $_TYPE_SHOP_BUY_BTN } = GuideConst;
/** Milliseconds for which the guide hides its pointer during the purchase. */
const GUIDE_PAUSE_MS = 3000;
/** Pixels by which a single price is shifted to the right to be in the middle. */
const SINGLE_PRICE_OFFSET = 60;

/** The purchase dialog, in which the player chooses how many of the goods he wants to buy. */
export class ShopBuyView extends skinned(ScreenView, ShopBuyViewSkin) {
  $_shopCvo: ShopItemCvo | undefined;
  $_itemAmount = 1;
  declare $_buyButton: EUIButton;

  override f_configUI(): void {
    super.f_configUI();
    const step = (change: number) => () => this.f_setAmount(this.$_itemAmount + change);
    this.button(step(1), this.$_addBtn);
    this.button(step(-1), this.$_decBtn);
    this.button(() => this.f_setAmount(this.f_maxBuyAmount()), this.$_maxBtn);
    this.button(this.close, this.$_closeBtn);
    this.button(this.close, this.$_leftBtn);
    this.$_buyButton = this.button(this.f_onBuy, this.$_rightBtn);
    this.f_checkShowGuide();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_txtItemAmountInput, EventType.FOCUS_OUT, this.f_onTyped);
    this.followHoldings(() => {
      if (!this.$_shopCvo || this.$_txtItemAmountInput.focused) return;
      this.f_drawGoods(this.$_shopCvo);
      this.f_setAmount(this.$_itemAmount);
    });
  }

  /** Shows the goods with this id. `from` is the `ViewId` of the screen that opened the dialog. */
  f_setData(goods: number, from: number): void {
    models.f_getShop().$_buyViewID = from;
    this.$_shopCvo = GameManager.cvo.f_getShopItem().f_getInfo(goods);
    if (this.$_isDrawInit) this.drawPurchase();
    else this.drawLater(this.drawPurchase);
  }
  private drawPurchase(): void {
    if (this.$_shopCvo) this.f_drawGoods(this.$_shopCvo);
    this.f_setAmount(1);
  }
  f_drawGoods({ $_base_id, $_item_count, $_limit, $_label1, $_label2, f_losses }: ShopItemCvo): void {
    const item = GameManager.cvo.f_getItem().f_getCvo($_base_id);
    this.$_icon.item = [$_base_id, $_item_count];
    HtmlUtil_T.f_setHtml(this.$_txtItemName, item?.f_colorName ?? '');
    HtmlUtil_T.f_setHtml(this.$_txtItemDesc, item?.$_desc ?? '');
    const heldCount = models.f_getItems().f_getCountByBase($_base_id);
    const neededFragments = item?.f_hechengNeed ?? 0;
    const missingText = neededFragments > 0 ? word('shopIV8', Math.max(0, neededFragments - heldCount)) : '';
    this.$_txtItemCount.text = word('shopIV1', heldCount) + missingText;
    this.$_txtBuyCount.visible = $_limit > 0;
    this.$_txtBuyCount.text = word('shopIV2', this.purchasesLeft);

    const hasTwoPrices = f_losses.length > 1;
    this.$_icon1.source = GameUtil.f_get_icon_by_label($_label1);
    this.$_icon2.source = hasTwoPrices ? GameUtil.f_get_icon_by_label($_label2) : '';
    for (const part of [this.$_icon2, this.$_price2]) part.visible = hasTwoPrices;
    this.$_firstPrice.x = hasTwoPrices ? 0 : SINGLE_PRICE_OFFSET;
  }

  // Amount

  /** How often the player can still buy the goods before he reaches the limit. */
  private get purchasesLeft(): number {
    const goods = this.$_shopCvo;
    return goods ? goods.$_limit - models.f_getShop().f_get_shop_buy_count(goods.id) : 0;
  }
  /**
   * Returns the highest amount that the player can choose. It is 1 if he cannot pay for any, so that he can tap the
   * button and is told what he lacks.
   */
  f_maxBuyAmount(): number {
    const affordableByCost = (this.$_shopCvo?.f_losses ?? []).map((cost) =>
      cost.num > 0 ? Math.floor(cost.f_selfCount / cost.num) : MAX_IN_MESSAGE,
    );
    const affordable = Math.max(1, Math.min(MAX_IN_MESSAGE, ...affordableByCost));
    return Math.min(affordable, this.$_shopCvo?.$_limit ? this.purchasesLeft : MAX_WITHOUT_LIMIT);
  }
  f_setAmount(amount: number): void {
    const maximum = this.f_maxBuyAmount();
    this.$_itemAmount = Math.max(0, Math.min(maximum, Math.floor(amount) || 0));
    this.$_txtItemAmountInput.text = '';
    this.$_txtItemAmountInput.prompt = this.$_shopCvo?.$_limit ? `${this.$_itemAmount}/${maximum}` : this.$_itemAmount;
    const [first, second] = this.$_shopCvo?.f_losses ?? [];
    this.$_price1.text = `${(first?.num ?? 0) * this.$_itemAmount}`;
    this.$_price2.text = `${(second?.num ?? 0) * this.$_itemAmount}`;
    this.$_buyButton.f_setEnable(this.$_itemAmount > 0);
  }
  f_onTyped(): void {
    this.f_setAmount(Number(this.$_txtItemAmountInput.text));
  }

  f_onBuy(): void {
    const goods = this.$_shopCvo;
    // The tap on the button can come before the text field reports its new number.
    if (this.$_txtItemAmountInput.text) this.f_onTyped();
    if (!goods || this.$_itemAmount < 1) return;
    const guide = models.f_getGuide();
    const isGuided = guide.f_isGuiding($_TYPE_SHOP_BUY_BTN);
    if (GainLossVO.f_isAllEnough(goods.f_losses, !isGuided)) {
      guide.f_checkHideGuide($_TYPE_SHOP_BUY_BTN, GUIDE_PAUSE_MS);
      controls.$_shop.buy(goods.id, this.$_itemAmount);
      playSound('xiaofei');
    } else guide.f_continueGuide($_TYPE_SHOP_BUY_BTN);
    this.close();
  }

  f_checkShowGuide(): void {
    const guide = models.f_getGuide();
    if (guide.f_toCheckShowGuide($_TYPE_SHOP_BUY_BTN)) guide.pointAt(this, this.$_rightBtn, () => this.f_onBuy());
  }
}

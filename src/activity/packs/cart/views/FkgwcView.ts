import { GameManager } from '../../../../core/GameManager';
import { open } from '../../../../core/links/open';
import { serverSeconds } from '../../../../core/net/serverTime';
import { models } from '../../../../core/registry/models';
import { explain } from '../../../../core/ui/ask';
import { FloatMsg } from '../../../../core/ui/FloatMsg';
import { ViewId } from '../../../../core/ViewId';
import { Ease, skinned, Tween } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { Manager_T } from '../../../../framework/Manager_T';
import { type Rows, rowsIn } from '../../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../../framework/ui/scroll/ScrollerItem2';
import { ChangeDetector } from '../../../../framework/ui/widgets/parts/ChangeDetector';
import { EUIView_T } from '../../../../framework/ui/widgets/parts/EUIView_T';
import { FilterUtil_T } from '../../../../framework/util/FilterUtil_T';
import { MoneyConst } from '../../../../items/money/MoneyConst';
import { FkgwcEvent } from '../FkgwcConst';
import type { FkgwcCarInfo, FkgwcShopInfo } from '../FkgwcModel';
import { fkgwc1ShopitemSkin, fkgwc1Skin, fkgwc1TextitemSkin } from '../skins';
import { FkgwcCartItem } from './FkgwcCartItem';
import { FkgwcTipView } from './FkgwcTipView';

const model = () => models.f_getFkgwc();

/** Number of discount tiers that fit side by side. */
const VISIBLE_TIERS = 4;
/** Number of items in a row. */
const COLUMNS = 3;
/** The player cannot buy during the last seconds of the activity, because the request might arrive too late. */
const CLOSED_SECONDS = 10;
/** Layout of the cart panel if the cart has one, two, or more lines. */
const PANEL_LAYOUTS = [
  { listHeight: 90, height: 128, y: 680 },
  { listHeight: 180, height: 262, y: 580 },
  { listHeight: 250, height: 324, y: 483 },
];
/** Position of the closed panel, below the visible area. */
const HIDDEN_Y = 1280;
/** Duration of the panel's slide animations in milliseconds. */
const SLIDE_DURATION = { open: 150, closeByCartButton: 500, closeByCloseButton: 100 };
const PRICE_COLOR = 0xffffff;
const CROSSED_OUT_COLOR = 0x9b7d59;
/** Distance between the original price and the reduced one. */
const PRICE_GAP = 12;
const TEN_THOUSAND = 10_000;

/** Formats a number. From ten thousand on, it is shortened: 15000 becomes 1.5万. */
function formatAmount(n: number): string {
  return n < TEN_THOUSAND ? `${n}` : `${Math.round((10 * n) / TEN_THOUSAND) / 10}${word('fkgwcIV3')}`;
}

interface Tier {
  $_index: number;
  $_str: string;
}
/** A discount tier: the minimum total and the discount. */
export class FkgwcTextItem extends skinned(ScrollerItem2<Tier>, fkgwc1TextitemSkin) {
  override f_drawData({ $_index, $_str }: Tier): void {
    this.$_back.source = `fkgwc_kuai${$_index}_png`;
    this.$_text.text = $_str;
  }
}

/** An item for sale. */
export class FkgwcShopiItem extends skinned(ScrollerItem2<FkgwcShopInfo>, fkgwc1ShopitemSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.f_onPut, this.$_add);
  }
  override f_drawData({ $_cvo, $_count }: FkgwcShopInfo): void {
    this.$_icon.item = $_cvo.$_gain[0];
    this.$_limit.text = $_count ? word('fkgwcIV4', $_count, $_cvo.$_limit) : '';
    this.$_price.text = $_count ? word('fkgwcIV5', $_cvo.f_price) : '';
    this.$_buyall.visible = !$_count;
    if ($_count) this.$_add.filters = null;
    else FilterUtil_T.f_setGrayFilter(this.$_add);
  }
  private f_onPut(): void {
    const { $_data } = this;
    if (!$_data) return;
    const { $_cvo, $_count } = $_data;
    if ($_count <= model().f_getAmount($_cvo.$_itemid)) FloatMsg.f_show(word('fkgwcIV8'));
    else open(ViewId.FKGWC_PUSH, $_cvo, $_count);
  }
}

/** Page with the items for sale, the cart and its discounts. */
export class FkgwcView extends skinned(EUIView_T, fkgwc1Skin) {
  /** Id of the activity. */
  id = 0;
  /** True while the cart panel is open. */
  $_isTouchCarBtn = false;
  /** The dialog that asks for confirmation of the purchase. */
  private confirmation: FkgwcTipView | null = null;
  declare private tiers: Rows<Tier>;
  declare private goods: Rows<FkgwcShopInfo>;
  declare private lines: Rows<FkgwcCarInfo>;
  /** Detects when an item has been added to the cart or removed from it. */
  private readonly cartItems = new ChangeDetector();

  f_setData(activity: number): void {
    this.id = activity;
    this.drawLater(this.f_drawData);
  }
  override f_configUI(): void {
    super.f_configUI();
    this.$_banner.url = GameManager.$_path.f_getDrevikgouwuchePath('banner', 'png');
    this.$_money.source = GameManager.cvo.f_getMoneyIcon().f_getByType(MoneyConst.$_MONEY_GOLD)?.$_source ?? '';
    this.tiers = rowsIn(this.$_textscroller, FkgwcTextItem);
    this.goods = rowsIn(this.$_shopscroller, FkgwcShopiItem, { columns: COLUMNS });
    this.lines = rowsIn(this.$_carscroller, FkgwcCartItem);
    this.button(this.f_onBuy, this.$_btn);
    this.button(() => explain(word('fkgwcIV1'), true), this.$_btntip);
    this.button(this.f_onCart, this.$_btncar);
    this.button(() => this.f_lower(SLIDE_DURATION.closeByCloseButton), this.$_btnclose);
    this.button(() => this.scrollTiers(-1), this.$_toLeftImg);
    this.button(() => this.scrollTiers(1), this.$_toRightImg);
    model().f_see();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [FkgwcEvent.$_INFO, FkgwcEvent.$_BUY_INFO], this.f_reFresh);
  }
  override f_dispose(): void {
    Tween.removeTweens(this.$_cargroup);
    this.confirmation = null;
    super.f_dispose();
  }

  private get end(): number {
    return model().f_runs.find(({ id }) => id === this.id)?.end ?? 0;
  }
  private get $_isEnd(): boolean {
    const { end } = this;
    const isAvailable = model().f_runs.some(({ id }) => id === this.id);
    return !isAvailable || (end > 0 && end - serverSeconds() < CLOSED_SECONDS);
  }

  private f_drawData(): void {
    this.$_timetext.end = this.end;
    this.f_updateTopview();
    this.f_reFresh();
  }
  private f_updateTopview(): void {
    const table = GameManager.cvo.f_getFkgwc();
    const tiers = table
      .f_getDisInfo(table.f_getSinglyInfo(this.id)?.$_disCountId ?? 0)
      .filter(({ $_reduce }) => $_reduce)
      .map(({ $_min, $_reduce }, i) => ({
        $_index: i % 2,
        $_str: word('fkgwcIV2', formatAmount($_min), formatAmount($_reduce)),
      }));
    this.tiers.show(tiers);
    for (const arrow of [this.$_toLeftImg, this.$_toRightImg]) arrow.visible = tiers.length > VISIBLE_TIERS;
  }
  private scrollTiers(pages: number): void {
    const { viewport, width } = this.$_textscroller;
    this.$_textscroller.f_scrollTo(viewport.scrollH + pages * width);
  }

  private f_reFresh(): void {
    this.f_updateDownView();
    if (this.$_isTouchCarBtn) this.f_updateHideView();
    // The server charges for the cart as it is when the player confirms.
    if (this.confirmation?.stage) this.drawConfirmation(this.confirmation);
  }
  private f_updateDownView(): void {
    this.goods.show(model().f_sortShopList(this.id));
    const count = model().$_infoArr.length;
    this.$_carred.visible = count > 0;
    this.$_cartext.text = `${count}`;

    const { total, reduce } = model().f_computePrize(this.id);
    this.$_money.visible = total > 0;
    this.$_originalprize.text = total ? `${total}` : '';
    this.$_originalprize.textColor = reduce ? CROSSED_OUT_COLOR : PRICE_COLOR;
    this.$_discountprize.text = reduce ? `${total - reduce}` : '';
    this.$_xian.visible = reduce > 0;
    this.$_xian.width = this.$_originalprize.textWidth + 4;
    this.$_discountprize.x = this.$_originalprize.x + this.$_originalprize.textWidth + PRICE_GAP;
    const [reduced, more] = count ? this.reductions : ['', ''];
    this.$_reducetext0.html = reduced;
    this.$_reducetext1.html = more;
  }
  /** Texts for the current discount and for the next one. */
  private get reductions(): [reduced: string, more: string] {
    const { reduce, missing, next } = model().f_computePrize(this.id);
    const more = missing > 0 ? word('fkgwcIV7', missing, next) : missing < 0 ? word('fkgwcIV13') : '';
    return [reduce ? word('fkgwcIV6', reduce) : '', more];
  }

  // Cart panel

  /** Shows the lines of the cart. The panel slides to its place in `ms` milliseconds. */
  private f_updateHideView(ms = 0): void {
    // Do not rebuild the list while the player is typing into a line, because he would lose his input.
    if (this.lines.f_showItems.some((line) => line instanceof FkgwcCartItem && line.isTyping)) return;
    const lines = model().f_getCarArr(this.id);
    const layout = PANEL_LAYOUTS[Math.min(lines.length, PANEL_LAYOUTS.length) - 1];
    if (!layout) {
      this.f_lower(0);
      return;
    }
    this.$_carscroller.height = layout.listHeight;
    this.$_carback.height = layout.height;
    // Rebuild the list only if items have been added or removed. Changed amounts redraw themselves.
    if (this.cartItems.hasChanged(lines.map(({ $_cvo }) => $_cvo.$_itemid))) this.lines.show(lines);
    this.f_slide(layout.y, ms);
  }
  /** Closes the cart panel. `ms` is the duration of the animation. */
  private f_lower(ms: number): void {
    this.$_isTouchCarBtn = false;
    this.f_slide(HIDDEN_Y, ms);
  }
  private f_slide(y: number, ms: number): void {
    Tween.removeTweens(this.$_cargroup);
    if (ms) Tween.get(this.$_cargroup).to({ y }, ms, Ease.quadOut);
    else this.$_cargroup.y = y;
  }
  private f_onCart(): void {
    if (!model().$_infoArr.length) FloatMsg.f_show(word('fkgwcIV10'));
    else if (this.$_isTouchCarBtn) this.f_lower(SLIDE_DURATION.closeByCartButton);
    else {
      this.$_isTouchCarBtn = true;
      this.f_updateHideView(SLIDE_DURATION.open);
    }
  }

  private f_onBuy(): void {
    // If the cart contains only items of other activities, the player has to buy them on the pages of those activities.
    if (!model().f_getCarArr(this.id).length) FloatMsg.f_show(word('fkgwcIV10'));
    else if (this.$_isEnd) FloatMsg.f_show(word('fkgwcIV12'));
    else {
      this.confirmation = Manager_T.$_tip.f_show(FkgwcTipView);
      this.drawConfirmation(this.confirmation);
    }
  }
  private drawConfirmation(dialog: FkgwcTipView): void {
    const { total, reduce, missing } = model().f_computePrize(this.id);
    const [reduced, more] = this.reductions;
    const texts = [reduced, missing > 0 && more].filter(Boolean).join(',');
    dialog.f_setData(word('fkgwcIV14', total - reduce), texts, total - reduce);
  }
}

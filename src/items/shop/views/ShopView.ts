import { ConditionVO } from '../../../core/config/ConditionVO';
import { GameManager } from '../../../core/GameManager';
import { serverMilliseconds, serverSeconds } from '../../../core/net/serverTime';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { GameUtil } from '../../../core/role/GameUtil';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { hideMoneyBar, showMoneyBar } from '../../../core/ui/moneyBar';
import { TabPanel } from '../../../core/ui/TabPanel';
import { ViewId } from '../../../core/ViewId';
import { EventType, skinned, stage } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { LogType_T } from '../../../framework/LogType_T';
import { Manager_T } from '../../../framework/Manager_T';
import type { Tab_T } from '../../../framework/ui/layered/Tab_T';
import { TabData_T } from '../../../framework/ui/layered/TabData_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerContainer4 } from '../../../framework/ui/scroll/ScrollerContainer4';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import { coverScreen } from '../../../framework/ui/widgets/screens/coverScreen';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { ColorUtil_T } from '../../../framework/util/ColorUtil_T';
import { DateUtil_T } from '../../../framework/util/DateUtil_T';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { HeroConst } from '../../../hero/cards/HeroConst';
import { GuideConst } from '../../../home/guide/GuideConst';
import { RedId } from '../../../home/red/RedId';
import { ShopConst, ShopEvent } from '../ShopConst';
import type { ShopModel } from '../ShopModel';
import { ShopViewSkin } from '../skins';
import type { ShopIndexCVO, ShopItemCvo } from '../tables';
import { ShopItem } from './ShopItem';
import { ShopTypeIcon } from './ShopTypeIcon';

const FIRST_SHOP = 1;
/** Id with which each visit to the first shop is reported to the server. Some goals require a visit. */
const REPORTED_PAGE = 208;
const COLUMNS = 3;
/** Size in pixels of the icons in the list of shops, scale of the selected icon, and number of visible icons. */
const ICON = { size: 117, selectedScale: 1.25, visibleCount: 5 };
/** Right edge of the tabs, and the distance between two of them. */
const TABS = { right: 708, step: 131 };
/** Upper and lower edge of the goods. If the shop has buttons for the camps, the upper edge is below these buttons. */
const GOODS = { top: 12, bottom: 838, topBelowCamps: 66 };
/** Pixels by which the label of the refresh button is shifted to the right while the button shows a price. */
const LABEL_OFFSET_WITH_PRICE = 28;
const ORANGE = ColorUtil_T.f_getHtmlColor(GameColor.$_ORANGE);
const DAY = 86_400;
const HOUR = 3600;
const MINUTE = 60;

/** The shop screen. It shows the goods of one shop at a time. */
export class ShopView extends skinned(ScreenView, ShopViewSkin) {
  $_shopID = 0;
  /** Id of the shop's table row. */
  $_shopIndex = 0;
  /** Selected camp, 0 for all. */
  $_choiceID = 0;
  /** 0-based index of the selected tab. */
  $_tabPage = 0;
  /** The numbers of the tabs by their 0-based index. */
  $_tabIndexDic: Map<number, number> = new Map();
  /** True from the call of `f_show` until the list of shops has scrolled to the shop that `f_show` opens. */
  private isOpening = false;
  /** Seconds until the player gets back a used free refresh. */
  $_freeCd = 0;
  /** Seconds until the server renews the goods. */
  $_nextTimeCd = 0;
  /** Server time in seconds at which the countdowns were last updated. */
  private countdownTime = 0;
  $_tab: Tab_T | null = null;
  declare $_refresh: EUIButton;
  declare private $_goods: Rows<ShopItemCvo>;

  private get model(): ShopModel {
    return models.f_getShop();
  }

  // Opening and closing

  /** Links pass numbers as strings. */
  override f_show(shop: number | string = FIRST_SHOP, camp: number | string = 0, tab: number | string = 0): void {
    super.f_show();
    this.$_choiceID = Number(camp);
    this.isOpening = true;
    const row = GameManager.cvo.f_getShopType().f_getInfo(Number(shop));
    this.f_showShop(row?.$_shop_id ?? FIRST_SHOP, Number(tab));
  }
  override f_hide(flag = false): boolean {
    if (flag) return false;
    this.markSeen();
    hideMoneyBar(ViewId.SHOP);
    return super.f_hide();
  }
  override f_getBackData(): unknown[] {
    return [this.$_shopID, this.$_choiceID, this.$_tabPage];
  }
  override f_resize(): void {
    super.f_resize();
    coverScreen(this, this.$_backLayer);
  }

  override f_configUI(): void {
    super.f_configUI();
    this.$_back.url = GameManager.$_path.f_getShopPath('shop_bg', 'jpg');
    this.$_goods = rowsIn(this.$_shopItemScroller, ShopItem, { columns: COLUMNS, emptyText: 'shopIsEmpty' });
    this.$_goods.f_setOffset(0, 5);
    const shops = Manager_T.$_pool.f_create(ScrollerContainer4);
    shops.f_initialize(ShopTypeIcon, ICON.size, ICON.size, ICON.selectedScale, ICON.visibleCount);
    shops.f_initArrow(this.$_arrowL, this.$_arrowR);
    this.$_shopTypeIconSscroller.f_container = shops;

    this.button(this.goBack, this.$_closeBtn);
    this.$_refresh = this.button(this.f_refreshShop, this.$_refBtn);
    for (const [camp, { back }] of this.campButtons.entries()) {
      this.f_addE(back, EventType.TOUCH_TAP, () => this.f_setCamp(camp));
    }
  }
  /** The list of shops. Its scroller releases it. */
  private get $_shops(): ScrollerContainer4 {
    return this.$_shopTypeIconSscroller.f_container as ScrollerContainer4;
  }
  /** The buttons for the camps, by camp. The first one shows all camps. */
  private get campButtons(): { back: ShopView['$_all']; text: ShopView['$_allTxt'] }[] {
    return [
      { back: this.$_all, text: this.$_allTxt },
      { back: this.$_camp1, text: this.$_campTxt1 },
      { back: this.$_camp2, text: this.$_campTxt2 },
      { back: this.$_camp3, text: this.$_campTxt3 },
    ];
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.model, ShopEvent.$_OPEN_SHOP, (shop: number) => this.f_showShop(shop));
    this.follow(this.model, [ShopEvent.$_SHOP_BUY_EVENT], this.f_drawGoods);
    this.f_addE(this.model, ShopEvent.$_SHOP_REFRESH_EVENT, () => {
      this.drawLater(this.f_drawGoods);
      this.drawLater(this.f_setDownArea);
    });
    this.every(1000, this.f_tick);
  }

  // Current shop

  f_showShop(shop: number, tab = 0): void {
    if (shop !== this.$_shopID) this.markSeen();
    this.$_shopID = shop;
    this.$_shopIndex = GameManager.cvo.f_getShopType().f_getByShopId(shop)?.id ?? 0;
    this.model.$_curShopID = shop;
    this.f_setTab(tab);
    this.f_drawShops();
    this.f_drawTab();
    if (shop === FIRST_SHOP) controls.$_aimTask.f_sendOpenView(REPORTED_PAGE);
    this.f_checkShowGuide();
  }
  f_drawShops(): void {
    const shops = GameManager.cvo.f_getShopType().f_getAllShopTypeID();
    const row = this.$_shopIndex;
    if (this.$_shops.f_getDataProvider() !== shops) this.$_shops.f_setDataProvider(shops);
    if (!shops.includes(row)) {
      this.$_shops.f_selectData = null;
      return;
    }
    // Select the icon before scrolling, because the selected icon is wider and makes the list longer.
    this.$_shops.f_selectData = row;
    if (this.isOpening) this.$_shopTypeIconSscroller.f_scrollTo((row - 1) * ICON.size, false);
    else this.showShopIcon(shops.indexOf(row));
    this.isOpening = false;
    if (this.$_shops.f_selectData !== row) this.$_shops.f_scrollToSelected(row);
  }

  /** Scrolls just far enough to make the icon with this index completely visible. */
  private showShopIcon(index: number): void {
    const scroller = this.$_shopTypeIconSscroller;
    const maximum = index * ICON.size;
    const minimum = maximum - (ICON.visibleCount - 1) * ICON.size;
    scroller.f_scrollTo(Math.min(maximum, Math.max(minimum, scroller.viewport.scrollH)), false);
  }

  /** Creates the tabs of the shop and selects the one with the 0-based index `selected`. */
  f_setTab(selected: number): void {
    this.$_tab = this.own(null, this.$_tab);
    const tabs = GameManager.cvo.f_getShopIndex().f_getShopIndexs(this.$_shopID);
    this.$_tabIndexDic = new Map(tabs.entries());
    this.$_tabPage = this.$_tabIndexDic.has(selected) ? selected : 0;
    for (const tab of tabs) this.model.f_openShop(this.$_shopID, tab);
    if (tabs.length < 2) return;
    const bar = this.own(Manager_T.$_component.f_createTab());
    this.$_tab = bar;
    for (const layer of bar.f_layers) this.$_tabLayer.addChild(layer);
    for (const [index, tab] of tabs.entries()) {
      bar.f_addAt(this.tabData(tab, index), index);
      bar.f_move(TABS.right - TABS.step * (index + 1), this.$_containGroup.y + this.$_containGroup.height);
    }
    bar.f_check((button) => this.f_checkTab(button.$_tabType), this);
    bar.f_change(this.f_onTab, this);
    this.f_drawTabRed();
  }
  private tabData(tab: number, index: number): TabData_T {
    const row = GameManager.cvo.f_getShopIndex().f_getInfo(this.$_shopID, tab);
    const data = new TabData_T(Pic.TAB, Pic.TAB_CHOSEN, row?.$_icon1 ?? '', row?.$_icon2 ?? '');
    return Object.assign(data, {
      $_width: TabPanel.$_TAB_BTN_W,
      $_height: TabPanel.$_TAB_BTN_H,
      $_upHeight: TabPanel.$_TAB_BTN_H_UP,
      $_selectHeight: TabPanel.$_TAB_BTN_H_S,
      $_labelHeight: TabPanel.$_TAB_BTN_H_L,
      $_selected: index === this.$_tabPage,
      $_showRed: false,
      $_tabType: tab,
      $_index: index,
    });
  }
  f_drawTabRed(): void {
    for (const [index, tab] of this.$_tabIndexDic) {
      this.$_tab?.f_switchRed(index, this.model.f_checkShopIsRed(this.$_shopID, tab));
    }
  }
  f_checkTab(tab: number): boolean {
    const row = GameManager.cvo.f_getShopIndex().f_getInfo(this.$_shopID, tab);
    return ConditionVO.f_isAllSatisfy(row?.$_cond, null, true);
  }
  f_onTab(_before: number, bar: Tab_T): void {
    this.markSeen();
    this.$_tabPage = bar.f_selectedIndex;
    this.f_drawTab();
  }

  // Current tab

  /** Number of the selected tab. */
  private get tab(): number {
    return this.$_tabIndexDic.get(this.$_tabPage) ?? 0;
  }
  /** Marks the goods of the selected tab as seen. */
  private markSeen(): void {
    if (this.$_shopID) this.model.markSeen(this.$_shopID, this.tab);
  }
  private get row(): ShopIndexCVO | undefined {
    return GameManager.cvo.f_getShopIndex().f_getInfo(this.$_shopID, this.tab);
  }
  f_drawTab(): void {
    this.f_drawGoods();
    this.f_setDownArea();
    this.f_setTopMoney();
    this.$_shopItemScroller.f_scrollTo(0, false);
  }
  f_setCamp(camp: number): void {
    this.$_choiceID = camp;
    this.f_drawGoods();
  }
  f_drawGoods(): void {
    const hasCamps = GameManager.cvo.f_getShopItem().f_isDiaplayCamp(this.$_shopID);
    this.$_campLayer.visible = hasCamps;
    for (const [camp, { back, text }] of this.campButtons.entries()) {
      back.source = camp === this.$_choiceID ? 'comN1_btn9_2_png' : 'comN1_btn9_1_png';
      text.text = camp ? HeroConst.f_campName(camp) : word('shopAllCamps');
    }
    const top = hasCamps ? GOODS.topBelowCamps : GOODS.top;
    this.$_shopItemScroller.y = top;
    this.$_shopItemScroller.height = GOODS.bottom - top;
    const goods = this.model.f_getShopIDs1(this.$_shopID, this.tab);
    const isShown = (camp: number) => !hasCamps || !this.$_choiceID || camp === this.$_choiceID;
    this.$_goods.show(goods.filter(({ $_camp }) => isShown($_camp)));
    this.f_drawTabRed();
  }
  f_setTopMoney(): void {
    const { $_money_icon1 = 0, $_money_icon2 = 0, $_money_icon3 = 0 } = this.row ?? {};
    showMoneyBar(ViewId.SHOP, ...[$_money_icon1, $_money_icon2, $_money_icon3].filter(Boolean));
  }

  // Refreshes

  /** How many refreshes the player can pay for in a day. */
  private get paidRefreshLimit(): number {
    const { row } = this;
    const level = models.$_role?.f_vipLevel ?? 0;
    return row ? GameManager.cvo.f_getShopIndex().getRefreshCount(level, row.$_refresh_count) : 0;
  }
  /** Draws the area below the goods: the refresh button, the time until the goods are renewed, or a description. */
  f_setDownArea(): void {
    const { row, paidRefreshLimit } = this;
    if (!row) return;
    const { $_REFRESH_BY_PLAYER, $_ALLOW_TIME } = ShopConst;
    const used = this.model.f_getRefreshShop(this.$_shopID, this.tab);
    const canRefresh = row.$_refresh_type === $_REFRESH_BY_PLAYER && (paidRefreshLimit > 0 || row.$_free_count > 0);
    this.$_redpoint.visible = false;
    this.$_refresh.f_visible = canRefresh;
    this.$_textRestCount.visible = canRefresh;
    this.$_textFreeCount.visible = canRefresh && row.$_free_count > 0;
    this.$_textDesc.visible = !canRefresh;
    this.$_freeCd = 0;
    this.$_nextTimeCd = 0;
    this.countdownTime = serverSeconds();
    if (canRefresh) {
      this.f_drawRefresh(row, used.$_freeCount >= row.$_free_count);
      HtmlUtil_T.f_setHtml(
        this.$_textRestCount,
        word('shopIV5', ORANGE, Math.max(0, paidRefreshLimit - used.$_refreshCount)),
      );
      this.$_textRestCount.y = row.$_free_count > 0 ? 890 : this.$_textDesc.y;
      const now = serverSeconds();
      this.$_freeCd = Math.max(0, used.$_shopUtime - now);
      Manager_T.$_log.f_trace(LogType_T.$_INFO, 'Time:', used.$_shopUtime);
      Manager_T.$_log.f_trace(LogType_T.$_INFO, 'ServerTime:', now);
      Manager_T.$_log.f_trace(LogType_T.$_INFO, 'CD:', this.$_freeCd);
      this.f_drawFree(row);
    } else if ($_ALLOW_TIME.includes(row.$_refresh_type)) {
      this.$_nextTimeCd = this.f_secondsToRenewal(row.$_refresh_type);
      this.$_textDesc.text = this.f_nextTimeStr(this.$_nextTimeCd);
    } else this.$_textDesc.text = row.$_desc;
  }
  /** Draws the refresh button. A free refresh has no price. */
  f_drawRefresh({ $_label, $_price }: ShopIndexCVO, hasPrice: boolean): void {
    // The player may be tapping for a free refresh when the price appears.
    if (hasPrice !== this.$_refPrice.visible) stage.input.cancelPressOn(this.$_refBtn);
    this.$_refMoney.visible = hasPrice;
    this.$_refPrice.visible = hasPrice;
    this.$_refMoney.source = GameUtil.f_get_icon_by_label($_label);
    this.$_refPrice.text = `${$_price}`;
    this.$_refLabel.horizontalCenter = hasPrice ? LABEL_OFFSET_WITH_PRICE : 0;
  }
  /** Shows how many free refreshes are left, and when the player gets back a used one. */
  f_drawFree(row: ShopIndexCVO): void {
    HtmlUtil_T.f_setHtml(this.$_textFreeCount, this.f_cdTimeText(row));
  }
  f_cdTimeText({ $_free_count }: ShopIndexCVO): string {
    const { $_freeCount } = this.model.f_getRefreshShop(this.$_shopID, this.tab);
    const left = Math.max(0, $_free_count - $_freeCount);
    const time = DateUtil_T.f_formatStr(this.$_freeCd, DateUtil_T.$_DD_HH_MM_SS);
    return word('shopIV6', ORANGE, `${left}/${$_free_count}`, left === $_free_count ? '' : ` (${time})`);
  }
  f_secondsToRenewal(type: number): number {
    const now = serverMilliseconds();
    if (type === ShopConst.$_REFRESH_TIME_DAY) return DateUtil_T.f_getNextDayDiff(now);
    if (type === ShopConst.$_REFRESH_TIME_WEEK) return DateUtil_T.f_getNextWeekDiff(now);
    return DateUtil_T.f_getNextMonthDiff(now);
  }
  f_nextTimeStr(seconds: number): string {
    if (Number.isNaN(seconds)) {
      Manager_T.$_log.f_trace(LogType_T.$_ERROR, `商店时间错误，剩余秒${seconds}`);
      return '';
    }
    if (seconds < MINUTE) return word('shopIV12', Math.floor(seconds));
    if (seconds < HOUR) return word('shopIV13', Math.floor(seconds / MINUTE));
    if (seconds < DAY) return word('shopIV14', Math.floor(seconds / HOUR));
    return word('shopIV15', Math.floor(seconds / DAY));
  }
  /** Updates the countdowns every second. When one of them ends, requests the current goods from the server. */
  f_tick(): void {
    const { row } = this;
    const seconds = serverSeconds() - this.countdownTime;
    this.countdownTime += seconds;
    if (!row || !(this.$_freeCd || this.$_nextTimeCd)) return;
    if (this.$_freeCd) {
      this.$_freeCd = Math.max(0, this.$_freeCd - seconds);
      this.f_drawFree(row);
    } else {
      this.$_nextTimeCd = Math.max(0, this.$_nextTimeCd - seconds);
      this.$_textDesc.text = this.f_nextTimeStr(this.$_nextTimeCd);
    }
    if (!this.$_freeCd && !this.$_nextTimeCd) controls.$_shop.f_query();
  }
  f_refreshShop(): void {
    const { row } = this;
    if (row?.$_refresh_type !== ShopConst.$_REFRESH_BY_PLAYER) return;
    const { $_freeCount, $_refreshCount } = this.model.f_getRefreshShop(this.$_shopID, this.tab);
    if ($_freeCount >= row.$_free_count && $_refreshCount >= this.paidRefreshLimit) FloatMsg.f_show(word('shopIV7'));
    else controls.$_shop.f_refresh(this.$_shopID, this.tab);
  }

  // Guide

  f_checkShowGuide(): void {
    const guide = models.f_getGuide();
    const { $_GROUP_SHOP, $_TYPE_HOME_SHOP, $_TYPE_SHOP_INDEX } = GuideConst;
    const { $_TYPE_SHOP_BTN, $_TYPE_SHOP_BUY_BTN, $_TYPE_SHOP_BACK } = GuideConst;
    if (models.red.f_isRed2(RedId.NEW, $_GROUP_SHOP)) guide.f_checkToGuideTips($_GROUP_SHOP, $_TYPE_HOME_SHOP);
    if (guide.f_toCheckShowGuide($_TYPE_SHOP_INDEX)) {
      const target = guide.f_lastCVO?.f_argNumber || FIRST_SHOP;
      if (target === this.$_shopID) guide.f_continueGuide($_TYPE_SHOP_INDEX);
      else {
        this.$_shops.f_scrollToSelected(target, false);
        this.$_shopItemScroller.scrollPolicyV = 'off';
        const cell = this.$_shops.f_items.find((item) => item.f_getData() === target) as ShopTypeIcon | undefined;
        if (cell) guide.pointAt(this, cell.$_commonLayer, () => cell.f_onClick());
      }
    } else if (guide.f_toCheckShowGuide($_TYPE_SHOP_BTN)) {
      const [cell] = this.$_goods.f_showItems as ShopItem[];
      if (cell?.$_data?.f_hasBuyCnt) {
        this.$_shopItemScroller.scrollPolicyV = 'off';
        guide.pointAt(this, cell.$_buyBtn, () => cell.f_onBuy());
      } else {
        guide.f_continueGuide($_TYPE_SHOP_BTN);
        guide.f_continueGuide($_TYPE_SHOP_BUY_BTN);
      }
    } else if (guide.f_toCheckShowGuide($_TYPE_SHOP_BACK)) {
      guide.pointAt(this, this.$_closeBtn, () => this.goBack());
    }
  }
}

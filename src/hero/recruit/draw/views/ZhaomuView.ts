/*
 * Lets the player choose a pool by tab and camp, draw one or ten heroes from it, and claim score
 * boxes. `f_drawInfo` is the centre: it finds the pool for the selected tab and camp, shares it
 * with the model and redraws what depends on it. Drawing a button also stores its payment type and
 * price in `oneButton` or `tenButton`, and a tap sends exactly that stored state. Model events,
 * changed holdings and a timer that runs once a second keep the display current.
 */
import { isSeenToday } from '../../../../activity/framework/seen';
import { ConditionVO } from '../../../../core/config/ConditionVO';
import type { GainLossVO } from '../../../../core/config/GainLossVO';
import { GameConst } from '../../../../core/config/GameConst';
import { GameManager } from '../../../../core/GameManager';
import { goTo, open } from '../../../../core/links/open';
import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { SaveDataUtil } from '../../../../core/save/SaveDataUtil';
import { explain } from '../../../../core/ui/ask';
import { hideMoneyBar, showMoneyBar } from '../../../../core/ui/moneyBar';
import { ViewId } from '../../../../core/ViewId';
import { type DisplayObject, EventType, type Image, type Label, skinned } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { Manager_T } from '../../../../framework/Manager_T';
import { ScrollerContainer } from '../../../../framework/ui/scroll/ScrollerContainer';
import { ScrollerEvent } from '../../../../framework/ui/scroll/ScrollerEvent';
import { GameColor } from '../../../../framework/ui/widgets/looks/GameColor';
import { ScreenView } from '../../../../framework/ui/widgets/screens/ScreenView';
import { DateUtil_T } from '../../../../framework/util/DateUtil_T';
import { GuideConst } from '../../../../home/guide/GuideConst';
import { MoneyConst } from '../../../../items/money/MoneyConst';
import { drawCost } from '../costs';
import { ZhaomuViewSkin } from '../skins';
import { type ZhaomuBoxCVO, ZhaomuCVO, ZhaomuLabel } from '../tables';
import { DrawType, ZhaomuEvent } from '../ZhaomuConst';
import type { ZhaomuModel } from '../ZhaomuModel';
import { ZhaomuTabItem } from './ZhaomuTabItem';

const { $_TYPE_ZHAOMU_FREE, $_TYPE_ZHAOMU_TEN, $_TYPE_ZHAOMU_BACK } = GuideConst;
/** Milliseconds for which touches are blocked after a guided draw, until the drawn heroes are shown. */
const TOUCH_BLOCK_TIME = 3000;
const SECOND = 1000;
const SCREEN_WIDTH = 720;
/** Scroll position of the tabs when the screen opens. */
const TAB_SCROLL = 100;
/**
 * Pixels between the icon of a price and its number.
 */
const MONEY_GAP = 6;
/** X of the label on the button for ten draws. */
const TEN_LABEL_X = { free: 41, paid: 66 };

/** Current state of one of the two draw buttons. */
interface DrawButtonState {
  /** Number of heroes. */
  count: 1 | 10;
  /** How the draw is paid: one of `DrawType`. */
  type: number;
  /**
   * Undefined for a free draw. `f_onDraw` then skips both the check of the holdings and the
   * question.
   */
  cost: GainLossVO | undefined;
  /** Step of the guide that asks a new player to tap this button. */
  guideStep: number;
}

/** The recruiting screen: tabs for the types of pools, two draw buttons with their prices, and the score box. */
export class ZhaomuView extends skinned(ScreenView, ZhaomuViewSkin) {
  /**
   * The pool on display. `f_drawInfo` looks it up again from the selected tab and `$_campType`, so
   * changing this field alone does not switch the pool.
   */
  declare $_cvo: ZhaomuCVO;
  declare $_campType: number;
  /**
   * The box that `f_drawBox` has chosen, null before that. A tap on the box icon does nothing
   * while it is null.
   */
  declare $_boxCVO: ZhaomuBoxCVO | null;
  /**
   * `count` and `guideStep` stay as `f_start` sets them. `type` and `cost` are overwritten
   * whenever the button is redrawn.
   */
  declare private oneButton: DrawButtonState;
  declare private tenButton: DrawButtonState;

  override f_start(): void {
    super.f_start();
    const table = GameManager.cvo.f_getZhaomu();
    this.$_campType = this.$_model.$_campType;
    // Falls back to the first row of the table, because the drawing methods read the pool without
    // a null check.
    this.$_cvo = this.$_model.f_getZhaomuCVO(ZhaomuCVO.$_TYPE_GAOJI, this.$_campType) ?? table.f_zhaomuCvos[0];
    this.$_boxCVO = null;
    this.oneButton = { count: 1, type: 0, cost: undefined, guideStep: $_TYPE_ZHAOMU_FREE };
    this.tenButton = { count: 10, type: 0, cost: undefined, guideStep: $_TYPE_ZHAOMU_TEN };
  }
  get $_model(): ZhaomuModel {
    return models.f_zhaomu;
  }
  override f_configUI(): void {
    super.f_configUI();
    const { $_path } = GameManager;
    this.$_bg.url = $_path.f_getZhaomuPath(GameConst.$_isMobilWeb ? 'beijing_low' : 'beijing', 'jpg');
    if (!GameConst.$_isMobilWeb) this.$_bgEffect.effect = 'zhaomu_eff_new1';
    this.button(this.f_onAutoClickBack, this.$_btnCloseBack);
    this.button(
      this.f_onAutoClickOne,
      this.$_btnOneBack,
      this.$_btnOneLabel1,
      this.$_btnOneLabel2,
      this.$_oneMoney,
      this.$_oneNumTxt,
    );
    this.button(this.f_onAutoClickTen, this.$_btnTenBack, this.$_btnTenLabel, this.$_tenMoney, this.$_tenNumTxt);
    this.button(this.f_onHelp, this.$_btnHelpBack);
    this.button(() => goTo(ViewId.TUIJIAN_TEAM), this.$_zhengrong1, this.$_zhengrong0);
    this.button(() => goTo(ViewId.JING_LING_BOOK), this.$_btnTj);
    const table = GameManager.cvo.f_getZhaomu();
    const condition = table.f_getLabel(ZhaomuLabel.BOX_CONDITIONS)?.f_getCond();
    this.$_vipLine.visible = !!condition;
    this.$_vip.value = condition?.$_value ?? 0;

    const tabs = Manager_T.$_pool.f_create(ScrollerContainer);
    tabs.f_initialize(ZhaomuTabItem);
    tabs.$_isItemScale = true;
    tabs.f_setOffset(5, 0);
    tabs.$_extOffset = 5;
    // Has to come before the first use of `this.tabs`, which reads the container back from the
    // scroller.
    this.$_tabScroller.f_container = tabs;
    tabs.f_setDataProvider(table.$_typeList);
    // The tabs are selected by pool type, not by index: each `ZhaomuTabItem` compares this value
    // with its own type.
    this.tabs.f_selectData = this.$_cvo.$_type;
    this.$_tabScroller.f_scrollTo(TAB_SCROLL, false);
    this.drawLater(this.f_drawInfo);
    this.drawLater(this.f_drawBox);
    this.every(SECOND, this.f_onSecond);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const { $_model } = this;
    this.f_addE(this.$_tabScroller, ScrollerEvent.$_ITEM_SELECTED, this.f_onTab);
    this.follow($_model, [ZhaomuEvent.$_UPDATE_INFO], this.f_drawInfo);
    this.follow($_model, [ZhaomuEvent.$_UPDATE_SCORE, ZhaomuEvent.$_UPDATE_BOX_GAIN], this.f_drawBox);
    this.f_addE($_model, ZhaomuEvent.$_SELECT_CAMP, this.f_onCamp);
    // The colour of a price depends on what the player owns, so changed holdings redraw both
    // buttons.
    this.followHoldings(this.f_drawBtn);
    this.f_addE(this.$_boxTouch, EventType.TOUCH_TAP, this.f_onClickBoxIcon);
    this.f_addE(this.$_btnCampBack, EventType.TOUCH_TAP, this.f_onCampClick);
  }

  /**
   * Shows the pool with the id `pool`, by default the advanced pool. If `pool` is 0, `campTypeOrPool` is used instead:
   * the id of a pool, or `$_TYPE_CAMP` to let the player choose a camp.
   */
  override f_show(pool?: number, campTypeOrPool = 0): void {
    // For example, `f_show(5)` shows pool 5, and `f_show(0, 7)` shows pool 7 unless 7 is the camp
    // type. `f_show(0)` passes 0 on to `f_setData`, which changes nothing if the table has no such
    // row.
    super.f_show();
    const { $_TYPE_GAOJI, $_TYPE_CAMP } = ZhaomuCVO;
    const first = (type: number) => GameManager.cvo.f_getZhaomu().f_typeToIdList(type)[0];
    if (pool === undefined || pool === null) this.f_setData(first($_TYPE_GAOJI));
    else if (pool !== 0 || !campTypeOrPool) this.f_setData(pool);
    else if (campTypeOrPool === $_TYPE_CAMP) {
      open(ViewId.ZHAOMU_CAMP_SELECT);
      // The first camp pool is set behind the camp choice. The choice itself arrives later through
      // `f_onCamp`.
      this.f_setData(first($_TYPE_CAMP));
    } else this.f_setData(campTypeOrPool);
  }
  f_setData(pool: number): void {
    const row = GameManager.cvo.f_getZhaomu().f_getCVO(pool);
    if (!row) return;
    this.$_cvo = row;
    // The camp has to follow the pool. Otherwise `f_drawInfo` would look up the pool of the
    // previous camp and replace this one.
    if (row.f_isCampZhaomu) this.$_campType = row.$_camp;
    // Until the view is initialised, storing the fields is enough: `f_configUI` selects the tab
    // from `$_cvo` and schedules the drawing.
    if (!this.$_isDrawInit) return;
    this.tabs.f_selectData = row.$_type;
    this.drawLater(this.f_drawInfo);
  }
  override f_getBackData(): unknown[] {
    // Matches the first parameter of `f_show`, so the same pool can be shown again.
    return [this.$_cvo.id];
  }
  override f_hide(isTapOutside = false): boolean {
    hideMoneyBar(ViewId.ZHAOMU);
    return super.f_hide(isTapOutside);
  }

  // Pools

  private get tabs(): ScrollerContainer {
    return this.$_tabScroller.f_container as ScrollerContainer;
  }
  private f_onTab(): void {
    this.drawLater(this.f_drawInfo);
    // The box depends on the tab too, as it is hidden for the type `$_TYPE_AIXIN`.
    this.drawLater(this.f_drawBox);
  }
  /** Marks the present camp, because the player can only leave the choice by confirming it. */
  private f_onCampClick(): void {
    open(ViewId.ZHAOMU_CAMP_SELECT, this.$_campType);
  }
  private f_onCamp([camp]: number[]): void {
    // Only the camp is stored here. `f_drawInfo` derives the pool from it, provided that the
    // selected tab has a pool for this camp.
    this.$_campType = camp;
    this.drawLater(this.f_drawInfo);
  }

  f_drawInfo(): void {
    const { $_model, $_campType } = this;
    // Keeps the present pool if there is none for this tab and camp.
    this.$_cvo = $_model.f_getZhaomuCVO(Number(this.tabs.f_selectData), $_campType) ?? this.$_cvo;
    const { $_cvo: pool } = this;
    // `ZhaomuSummary` reads this field for the price of its own draw button, so the result offers
    // another draw from the pool last shown here.
    $_model.$_zhaomuCVO = pool;
    this.$_btnCampBack.visible = this.$_campLabel.visible = pool.f_isCampZhaomu;
    this.$_btnCampBack.source = pool.f_isCampZhaomu ? `zhaomu_camp_s${$_campType}_png` : '';
    this.$_campLabel.source = pool.f_isCampZhaomu ? `label_zhaomu_camp${$_campType}_png` : '';
    this.$_bgEffect.restart();
    this.$_heroes.url = GameManager.$_path.f_getZhaomuPath(`pool${pool.id}`);
    const drawsWithBetterOdds = GameManager.cvo.f_getZhaomu().f_getLabel(ZhaomuLabel.RATE_UP)?.f_getNumber() ?? 0;
    // With a limit of 10, the image shows for totals from 0 to 9 and disappears at 10. A missing
    // label counts as 0, which hides it from the start.
    this.$_rateUpImg.visible = pool.f_isGaojiZhaomu && $_model.f_getInfo(pool.id).$_totalCnt < drawsWithBetterOdds;
    this.f_drawBaodi();
    // Depends on whether the pool has free draws at all, not on whether some are left. Once they
    // are used up, `freeText` supplies a different text.
    this.$_oneFreeTxt.visible = this.$_oneTxtBg.visible = pool.$_freeCnt > 0;
    this.$_tenFreeTxt.visible = this.$_tenTxtBg.visible = pool.$_tenFreeCnt > 0;
    this.f_drawBtn();
    this.f_addTopBtn();
    this.f_checkShowGuide();
    this.f_zhenrongShowEff();
    this.$_chongbang.update();
  }
  /** Shows the currencies of the prices at the top of the screen. */
  private f_addTopBtn(): void {
    const { $_loss1Asset, $_loss2Asset, $_loss1Item, $_loss2Item, $_loss2Item2 } = this.$_cvo;
    const costs = [$_loss1Asset, $_loss2Asset, $_loss1Item, $_loss2Item, $_loss2Item2];
    const moneys = costs.map((cost) => (cost ? controls.$_money.f_getMoneyType(cost.$_baseId) : 0));
    // Drops the zeros of absent prices and shows each currency once: types 3, 0, 3, 5, 0 become 3
    // and 5.
    showMoneyBar(ViewId.ZHAOMU, ...new Set(moneys.filter((money) => money > 0)));
  }

  /** Shows the stars of the guaranteed hero, and the number of draws within which the player gets him. */
  private f_drawBaodi(): void {
    const { $_cvo: pool, $_bichuBack: back, $_bichuCnt: count, $_bichuTxt: text, $_bichuStar: star } = this;
    const { $_baodiCnt } = this.$_model.f_getInfo(pool.id);
    const charged = models.$_role?.f_chargeAll ?? 0;
    // If the player has paid little money, he gets his heroes from another pool, for which this number is not valid.
    const isReplaced = GameManager.cvo.f_getZhaomu().f_getToId(pool.id, charged) !== pool.id;
    // Two different numbers share a name: `pool.$_baodiCnt` is the setting of the pool, while
    // `$_baodiCnt` comes from the player's info and is the one displayed.
    const isShown = !isReplaced && pool.$_baodiCnt > 0 && $_baodiCnt > 0;
    for (const part of [back, count, text, star]) part.visible = isShown;
    if (!isShown) return;
    count.value = $_baodiCnt;
    star.value = pool.$_baodiStar;
    // Read after `count.value` has been set, since the layout below needs the width of the new
    // number.
    const countWidth = count.length;
    text.text = word('zhaomuIV7');
    // The text is set twice. The first part alone is measured to find where the star belongs, then
    // the full text follows with spaces that leave room for it.
    const widthBeforeStar = text.textWidth;
    text.text = `${word('zhaomuIV7')}${' '.repeat(pool.$_baodiStar < 10 ? 4 : 8)}${word('zhaomuIV8')}`;
    // With a count 40 wide and a text 300 wide, the back is 351 wide and starts at 184.5. The
    // count then starts at 187.5 and the text at 229.5.
    back.width = countWidth + text.textWidth + 11;
    back.x = (SCREEN_WIDTH - back.width) / 2;
    count.x = back.x + 3;
    text.x = count.x + countWidth + 2;
    star.x = text.x + widthBeforeStar + 2;
  }

  // Buttons

  f_drawBtn(): void {
    this.f_drawOneBtn();
    this.f_drawTenBtn();
  }
  private f_drawOneBtn(): void {
    const { $_cvo: pool, oneButton } = this;
    const info = this.$_model.f_getInfo(pool.id);
    const wait = pool.f_getFreeCd();
    const isFree = wait === 0;
    // `cost: undefined` has to be written out: `Object.assign` would otherwise keep the price of
    // the last paid state, and a free draw would show it. The info holds the free draws already
    // used, so 1 of 3 leaves 2.
    Object.assign(oneButton, isFree ? { type: DrawType.FREE, cost: undefined } : drawCost(pool, false));
    this.$_btnOneLabel1.visible = isFree;
    this.$_btnOneLabel2.visible = !isFree;
    this.$_oneFreeTxt.text = freeText(wait, pool.$_freeCnt - info.$_freeCnt, pool.$_freeCnt);
    this.f_drawPrice(oneButton, this.$_oneMoney, this.$_oneNumTxt, this.$_btnOneBack);
    this.$_oneRedImg.visible = this.$_model.f_isShowRed1(pool);
  }
  /**
   * Works like `f_drawOneBtn`, but keeps one label and moves it, since a free draw has no price
   * beside it.
   */
  private f_drawTenBtn(): void {
    const { $_cvo: pool, tenButton } = this;
    const info = this.$_model.f_getInfo(pool.id);
    const wait = pool.f_getTenFreeCd();
    const isFree = wait === 0;
    Object.assign(tenButton, isFree ? { type: DrawType.TEN_FREE, cost: undefined } : drawCost(pool, true));
    this.$_btnTenLabel.x = isFree ? TEN_LABEL_X.free : TEN_LABEL_X.paid;
    // Needs both the flag of the pool and payment of the type `TEN_MONEY`, so a free draw hides
    // the image.
    this.$_dazeImg.visible = tenButton.type === DrawType.TEN_MONEY && !!pool.$_isDaze;
    this.$_tenFreeTxt.text = freeText(wait, pool.$_tenFreeCnt - info.$_tenFreeCnt, pool.$_tenFreeCnt);
    this.f_drawPrice(tenButton, this.$_tenMoney, this.$_tenNumTxt, this.$_btnTenBack);
    this.$_tenRedImg.visible = this.$_model.f_isShowRed10(pool);
  }
  private f_drawPrice({ cost }: DrawButtonState, icon: Image, text: Label, button: DisplayObject): void {
    icon.visible = text.visible = !!cost;
    if (!cost) return;
    icon.source = cost.f_iconSource;
    const money = GameManager.cvo.f_getMoneyIcon().f_getByItem(cost.$_baseId);
    // The icon gets its size before the layout below, which measures its width. The same holds for
    // the text and its `textWidth`.
    if (money && cost.f_isMoney) Object.assign(icon, { width: money.$_width, height: money.$_height });
    text.text = `${cost.num}`;
    text.textColor = cost.f_isEnough() ? GameColor.$_WHITE : GameColor.$_RED;
    const middle = (button.parent?.x ?? 0) + button.width / 2;
    // Centres icon, gap and number as one group. With the middle at 500, an icon of 40 and a text
    // of 54, the group is 100 wide: the icon starts at 450 and the text at 496.
    icon.x = middle - (icon.width + MONEY_GAP + text.textWidth) / 2;
    text.x = icon.x + icon.width + MONEY_GAP;
  }
  f_onAutoClickOne(): void {
    this.f_onDraw(this.oneButton, this.$_cvo.$_oneGains);
  }
  f_onAutoClickTen(): void {
    this.f_onDraw(this.tenButton, this.$_cvo.$_tenGains);
  }
  /** Starts a draw. A paid draw gives the item `bought` in addition to the heroes. */
  private f_onDraw({ count, type, cost, guideStep }: DrawButtonState, [bought]: readonly GainLossVO[]): void {
    // Ignores further taps while the model is waiting, so that a double tap does not send two
    // draws.
    if (this.$_model.f_isWaiting) return;
    const guide = models.f_getGuide();
    if (cost && !cost.f_isEnough(true)) {
      // No draw is sent here, yet the guide step is still continued, without blocking touches.
      guide.f_continueGuide(guideStep);
      return;
    }
    // Asks only if the price is in `$_ITEM_GOLD`, there is an item to name, and the flag set by
    // the check box in `ZhaomuSureTips` is off. That view sends the draw and continues the guide
    // itself, hence the return.
    if (!this.$_model.$_isDailyTips && cost?.$_baseId === MoneyConst.$_ITEM_GOLD && bought) {
      open(ViewId.ZHAOMU_SURE_TIPS, count, this.$_cvo, cost, type, bought);
      return;
    }
    controls.$_zhaomu.f_zhaomuOperate(this.$_cvo.id, type);
    guide.f_continueGuide(guideStep, TOUCH_BLOCK_TIME);
  }

  // Score box

  f_drawBox(): void {
    const type = Number(this.tabs.f_selectData);
    const { f_boxCvos: boxes } = GameManager.cvo.f_getZhaomu();
    // The check for an empty table also guarantees that `boxes[0]` below exists.
    this.$_boxLayer.visible = !GameConst.$_minGame_verify && type !== ZhaomuCVO.$_TYPE_AIXIN && boxes.length > 0;
    if (!this.$_boxLayer.visible) return;
    // The first claimable box, otherwise the next unclaimed one, or the first one if all have been claimed.
    const unclaimed = boxes.filter(({ id }) => !this.$_model.f_isBoxGot(id));
    // With boxes at 100, 200 and 300 points and the first one claimed, a score of 250 picks the
    // box at 200 because it can be claimed. A score of 150 picks it too, as the next one in table
    // order.
    const box = unclaimed.find((one) => this.$_model.f_score >= one.f_getNeedScore()) ?? unclaimed[0] ?? boxes[0];
    // Must be set before `canClaim` is read, which judges this field and not the local variable.
    this.$_boxCVO = box;
    const [gain] = box.$_gains;
    this.$_iconBack.item = gain;
    this.$_iconTxt.html = gain?.f_colorName ?? '';
    const isReady = this.canClaim;
    const isGot = this.$_model.f_isBoxGot(box.id);
    this.$_boxKlqImg.visible = isReady;
    this.$_boxEff.effect = isReady ? 'diamond_orange1' : '';
    // Passes false, because a mere redraw must not tell the player why he may not claim.
    this.$_finger.visible = isReady && this.meetsConditions(false);
    for (const part of [this.$_bideImg1, this.$_bideImg2, this.$_bide]) part.visible = !isReady && !isGot;
    // A box at 200 with a score of 150 shows 50. A score above the requirement gives 0 instead of
    // a negative number.
    this.$_bide.value = Math.max(0, box.f_getNeedScore() - this.$_model.f_score);
  }
  private get canClaim(): boolean {
    const { $_boxCVO: box, $_model } = this;
    return !!box && $_model.f_score >= box.f_getNeedScore() && !$_model.f_isBoxGot(box.id);
  }
  /** Whether the player may claim score boxes at all. If not and `showReason` is true, tells him why. */
  private meetsConditions(showReason: boolean): boolean {
    const label = GameManager.cvo.f_getZhaomu().f_getLabel(ZhaomuLabel.BOX_CONDITIONS);
    return ConditionVO.f_isAllSatisfy(label?.f_getCondArr(), null, showReason);
  }
  f_onClickBoxIcon(): void {
    const { $_boxCVO: box } = this;
    const hero = box?.$_gains[0]?.cvo;
    // The conditions come last, so the player is told a reason only for a box that his score has
    // already reached. If they fail, the details of the first reward open as well.
    if (box && this.canClaim && this.meetsConditions(true)) controls.$_zhaomu.f_gainBox(box.id);
    else if (hero) controls.$_items.f_showItemTips(hero);
  }

  private f_onHelp(): void {
    // Each pool type has its own help text: type 3 uses the key `zhaomuIV103`.
    explain(word(`zhaomuIV${100 + this.$_cvo.$_type}`), true);
  }

  // Time

  private f_onSecond(): void {
    const { $_cvo: pool, oneButton, tenButton } = this;
    // Redraw the waiting time, or the button if the free draw has become available.
    if (pool.f_getFreeCd() >= 0 && oneButton.type !== DrawType.FREE) this.f_drawOneBtn();
    // A wait of -1 means that no free draw is left today, so nothing counts down. At 0 the redraw
    // sets the type to `TEN_FREE`, which ends the redraws from this timer.
    if (pool.f_getTenFreeCd() >= 0 && tenButton.type !== DrawType.TEN_FREE) this.f_drawTenBtn();
  }
  /** The button for recommended line-ups glows until the player has opened them today. */
  private f_zhenrongShowEff(): void {
    this.$_zhengrongEff.effect = isSeenToday(SaveDataUtil.$_ZHAOMU_EFF) ? '' : 'main_icon_eff';
  }

  // Guide

  private f_checkShowGuide(): void {
    const guide = models.f_getGuide();
    const steps = [
      [$_TYPE_ZHAOMU_FREE, this.$_btnOneBack, this.f_onAutoClickOne],
      [$_TYPE_ZHAOMU_TEN, this.$_btnTenBack, this.f_onAutoClickTen],
      [$_TYPE_ZHAOMU_BACK, this.$_btnCloseBack, this.f_onAutoClickBack],
    ] as const;
    // The order of the list is the priority: only the first step that the guide wants to show gets
    // the pointer.
    const step = steps.find(([type]) => guide.f_toCheckShowGuide(type));
    if (!step) return;
    const [, target, next] = step;
    // The methods in the list are taken without their object, so `call` has to supply `this`.
    guide.pointAt(this, target, () => next.call(this));
  }
  f_onAutoClickBack(): void {
    // Runs on an ordinary tap on the back button too, not only when the guide points to it.
    models.f_getGuide().f_continueGuide($_TYPE_ZHAOMU_BACK);
    this.goBack();
  }
}

/** Returns the text below a draw button. `wait` is -1 if today's free draws are used up, otherwise in seconds. */
function freeText(wait: number, left: number, all: number): string {
  if (wait > 0) return word('recruitFreeIn', DateUtil_T.f_formatStr(wait, DateUtil_T.$_HH_MM_SS));
  // Only a wait of 0 uses the counts: 2 left of 3 fills in 2 and 3.
  return wait === 0 ? word('zhaomuIV2', left, all) : word('zhaomuIV5');
}

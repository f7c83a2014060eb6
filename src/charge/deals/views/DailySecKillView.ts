/*
 * Shows the deals of one activity and decides what a tap on a deal leads to. `f_setData` stores
 * the activity and its group, and `draw` reads everything else from the tables and the model, so
 * each event can simply trigger a full redraw. A tap never buys directly: the row picks a
 * `TipKind` and a text, and `DailySecKillTipView` carries out the action after the player
 * confirms.
 */
import { GameManager } from '../../../core/GameManager';
import { serverSeconds } from '../../../core/net/serverTime';
import { models } from '../../../core/registry/models';
import { RoleEvent } from '../../../core/role/RoleEvent';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { LayerSubIndex_T } from '../../../framework/ui/LayerSubIndex_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { shrinkToFit } from '../../../framework/ui/widgets/looks/shrinkToFit';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import { PersistentView } from '../../../framework/ui/widgets/screens/PersistentView';
import { ChargeEvent } from '../../purchase/ChargeConst';
import { DailyChargeEvent, DailySecKillCond } from '../DailySecKillConst';
import type { DailySecKillItemInfo } from '../DailySecKillModel';
import { MrmsItemSkin, MrmsSkin } from '../skins';
import { DailySecKillTipView, TipKind } from './DailySecKillTipView';

const model = () => models.f_getDailySecKill();
/** Maximum width of the description. Longer texts are scaled down, so that they stay on one line. */
const MAX_TEXT_WIDTH = 594;

/** A deal with its conditions. */
export class DailySecKillViewItem extends skinned(ScrollerItem2<DailySecKillItemInfo>, MrmsItemSkin) {
  /**
   * `declare` emits no field, so the constructor does not reset the value. `f_configUI` assigns it
   * and has to run before the first `f_drawData`.
   */
  declare private buyButton: EUIButton;

  override f_configUI(): void {
    super.f_configUI();
    this.buyButton = this.button(this.f_onBuy, this.$_btnBack, this.$_price);
  }
  override f_drawData({ $_cvo, $_cond2, $_isCanGet, $_isOver, $_chargeday, $_extracond }: DailySecKillItemInfo): void {
    const needsRechargeDays = $_cvo.$_cond2.kind === DailySecKillCond.$_CHARGEDAY;
    const [price] = $_cvo.$_lossItem;
    this.$_des.html = $_cvo.$_des;
    // Has to follow the assignment of the text, because `textWidth` measures the text that the
    // label currently holds.
    shrinkToFit(this.$_des, this.$_des.textWidth, MAX_TEXT_WIDTH);
    this.$_gains.items = $_cvo.$_gain.slice(0, 6);
    this.$_gains.effects = $_cvo.$_gaineff;
    this.$_progress.text = needsRechargeDays ? `(${$_chargeday}/${$_cvo.$_cond2.value})` : '';
    this.$_money.source = price?.f_iconSource;
    this.$_cost.text = `${price?.num ?? 0}`;
    this.$_bought.visible = $_isOver;
    // A deal that requires recharge days is lit as soon as the days are reached, even if another
    // condition is still missing. Other deals are lit only if they can be bought now.
    const isLit = !$_isOver && (needsRechargeDays ? $_cond2 : $_isCanGet);
    this.$_light.visible = isLit;
    this.$_btnBack.source = isLit ? Pic.BUTTON : Pic.BUTTON_BLUE;
    this.buyButton.f_visible = !$_isOver;
    // Enable or disable the button every time, because the list reuses this row for other deals.
    const canTap = !needsRechargeDays || $_cond2 || $_extracond;
    // Tapping an unavailable deal is normally allowed, because `f_onBuy` then explains what is
    // missing. Only a deal with too few recharge days and no `$_extracond` is disabled.
    this.buyButton.f_setEnable(canTap);
    this.buyButton.f_setGray(!canTap);
  }

  private f_onBuy(): void {
    const { $_data: deal } = this;
    if (!deal) return;
    const { $_cvo, $_actid } = deal;
    // The end itself counts as over. The check is made at the tap, because rows drawn earlier can
    // outlast the activity.
    if (model().f_getTime($_actid) <= serverSeconds()) {
      FloatMsg.f_show(word('lymsIV5'));
      return;
    }
    const tip = (kind: number, text: string) =>
      Manager_T.$_tip.f_show(DailySecKillTipView).f_setData(kind, text, $_actid, $_cvo.id);
    const { $_dailyGold } = models.f_getCharge();
    // The text for `$_cond3` names an amount of money, hence the division by 10 below: 120
    // diamonds are shown as 12元.
    const { $_cond2, $_cond3 } = $_cvo;
    // The order of the branches decides which missing condition is named first: days, then VIP
    // level, then today's recharge. The last branch relies on the others having ruled out
    // everything else.
    if (deal.$_isCanGet) {
      const price = $_cvo.$_lossItem[0]?.num ?? 0;
      // Both outcomes show the same text with the price. With 10 diamonds and a price of 60,
      // confirming leads to more diamonds instead of a purchase.
      const canPay = (models.$_role?.f_gold ?? 0) >= price;
      tip(canPay ? TipKind.BUY : TipKind.DIAMONDS, word('lymsIV1', price));
    } else if (!deal.$_cond2) {
      // A missing login day only gets a short notice, as no screen can provide it. For recharge
      // days, a player who has not recharged today is led to the recharge; one who has can only
      // continue on another day.
      if ($_cond2.kind === DailySecKillCond.$_SIGNDAY) FloatMsg.f_show(word('lymsIV2', $_cond2.value));
      else if ($_dailyGold <= 0) tip(TipKind.RECHARGE, word('lymsIV7', $_cond2.value));
      else tip(TipKind.LATER, word('lymsIV8'));
    } else if (!deal.$_cond1) tip(TipKind.VIP, word('lymsIV4'));
    else tip(TipKind.RECHARGE, word('lymsIV3', $_cond3.value / 10));
  }
}

/** The deals of an activity. The daily offers panel opens and closes this screen. */
export class DailySecKillView extends skinned(PersistentView, MrmsSkin) {
  private activity = 0;
  private groupId = 0;
  declare private list: Rows<DailySecKillItemInfo>;

  protected override get f_subLayer(): number {
    return LayerSubIndex_T.$_UI_ALERT;
  }

  override f_configUI(): void {
    super.f_configUI();
    model().$_isRed = true;
    this.list = rowsIn(this.$_scroller, DailySecKillViewItem);
    this.draw();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const { $_SECKILL_INFO, $_SECKILL_BUY } = DailyChargeEvent;
    // `$_SECKILL_BUY` is raised while the activities are still being requested again, so the
    // bought deal only changes with the answer to that request.
    this.follow(model(), [$_SECKILL_INFO, $_SECKILL_BUY], this.draw);
    this.follow(models.f_getCharge(), [ChargeEvent.$_DAILY_RMB], this.draw);
    this.follow(models.$_roleDispatcher, [RoleEvent.$_UPDATE_VIP], this.draw);
  }
  f_setData(activity: number, group: number): void {
    this.activity = activity;
    this.groupId = group;
    // The data may arrive before `f_configUI` has created the list. In that case the `draw` at the
    // end of `f_configUI` shows it.
    if (this.list) this.draw();
  }
  private draw(): void {
    const row = GameManager.cvo.f_getDailySeckill().f_getresInfo(this.activity);
    this.$_figure.url = row ? GameManager.$_path.f_getDailyCharge(row.$_renres, 'png') : null;
    this.$_caption.source = row ? `${row.$_zires}_png` : '';
    this.$_time.end = model().f_getTime(this.activity);
    this.list.show(model().f_getDeals(this.activity, this.groupId));
  }
}

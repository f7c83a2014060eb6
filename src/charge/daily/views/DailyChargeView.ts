import { ActivityEvent } from '../../../activity/framework/ActivityConst';
import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { LayerSubIndex_T } from '../../../framework/ui/LayerSubIndex_T';
import { shrinkToFit } from '../../../framework/ui/widgets/looks/shrinkToFit';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import type { ClaimState } from '../../../tasks/claim';
import { ChargeEvent } from '../../purchase/ChargeConst';
import { type DailyChargeModel, GiftState } from '../DailyChargeModel';
import { MrscSkin } from '../skins';
import type { DailyChargeCVO } from '../tables';
import { DailyChargeTab } from './DailyChargeTab';

/** Distance between the left edges of two tabs. */
const TAB_DISTANCE = 162;
/** Number of tabs that fit at full size. If there are more, all are scaled down. */
const VISIBLE_TABS = 4;
const STATES: Readonly<Record<number, ClaimState>> = {
  [GiftState.READY]: 'ready',
  [GiftState.OPEN]: 'open',
  [GiftState.CLAIMED]: 'claimed',
};

/** Gifts for players who have recharged enough today: one tab for each required amount. */
export class DailyChargeView extends skinned(ScreenView, MrscSkin) {
  /** Id of the selected gift. */
  private gift = 0;
  private tabs: DailyChargeTab[] = [];

  private get model(): DailyChargeModel {
    return models.f_getDailyCharge();
  }
  private get row(): DailyChargeCVO | undefined {
    return GameManager.cvo.f_getDailyCharge().f_getInfo(this.model.f_curId, this.gift);
  }
  protected override get f_subLayer(): number {
    return LayerSubIndex_T.$_UI_ALERT;
  }

  override f_configUI(): void {
    super.f_configUI();
    this.button(this.f_onClaim, this.$_claim);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(this.model, [ActivityEvent.$_DAILY_CHARGE], this.draw);
    this.follow(models.f_getCharge(), [ChargeEvent.$_DAILY_RMB], this.draw);
  }
  override f_show(gift?: number): void {
    super.f_show();
    this.model.f_haveEnter = true;
    this.f_setData(gift);
  }
  f_setData(gift = this.model.f_getFirstOpenGift()): void {
    this.gift = gift;
    this.draw();
  }

  private draw(): void {
    const { f_gifts } = this.model;
    // At midnight, other gifts may replace the present ones, so the selected one may be gone.
    if (!this.row) this.gift = this.model.f_getFirstOpenGift();
    const { row } = this;
    if (this.tabs.length !== f_gifts.length) this.makeTabs(f_gifts.length);
    for (const [i, { $_giftId }] of f_gifts.entries()) this.tabs[i].f_setData($_giftId, this.gift);
    const { $_dailyGold } = models.f_getCharge();
    this.$_today.text = word('rechargedToday', $_dailyGold);
    this.$_back.source = row?.$_backRes;
    this.$_need.text = row ? word('rechargeTodayFor', row.$_charge, Math.min($_dailyGold, row.$_charge)) : '';
    this.$_gains.items = row?.$_gain ?? [];
    this.$_gains.effects = row?.$_gainEff ?? [];
    this.$_claim.visible = !!row;
    this.$_claim.state = STATES[this.model.f_getGiftState(this.gift)];
  }
  private makeTabs(count: number): void {
    const tabs = Array.from({ length: count }, () => new DailyChargeTab((gift) => this.f_setData(gift)));
    this.tabs = this.own(tabs, this.tabs);
    for (const [i, tab] of tabs.entries()) {
      tab.x = i * TAB_DISTANCE * shrinkToFit(tab, count, VISIBLE_TABS);
      this.$_tabs.addChild(tab);
    }
  }
  private f_onClaim(): void {
    if (this.$_claim.state === 'ready') controls.$_activity.f_dailyChargeAward(this.gift);
    else models.f_getCharge().f_openChargeView();
  }
}

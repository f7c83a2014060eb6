/*
 * Shows the gifts of one schedule type with their progress and lets the player claim them. The
 * page gets its rows from the model and draws them again at each `$_ACC_RECHARGE` event. A tap
 * only sends a request or opens the recharge page; it changes nothing here.
 */
import { ActivityEvent } from '../../../activity/framework/ActivityConst';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { LchlItemSkin, LchlSkin } from '../skins';
import type { AccRechargeCVO } from '../tables';

const model = () => models.f_getAccRecharge();

/** A gift with its progress. */
export class AccRechargeItem extends skinned(ScrollerItem2<AccRechargeCVO>, LchlItemSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.f_onClick, this.$_claim);
  }
  override f_drawData(row: AccRechargeCVO): void {
    this.$_des.html = word('activityIV17', row.$_gold);
    this.$_gains.items = row.$_gain;
    this.$_gains.effects = row.$_gain_eff;
    // With 300 recharged, a gift for 60 shows (60/60) and one for 980 shows (300/980).
    this.$_progress.text = `(${Math.min(model().f_getAwardinfo(row.id).$_money, row.$_gold)}/${row.$_gold})`;
    this.$_claim.state = model().stateOf(row);
  }
  private f_onClick(): void {
    const { $_data: row } = this;
    if (!row) return;
    if (model().stateOf(row) === 'ready') controls.$_activity.f_accRechargeAward(row.id, row.$_giftId);
    else models.f_getCharge().f_openChargeView();
  }
}

/** Page with the gifts of all running activities whose schedule type (`$_timeType`) is `type`. */
export class AccRechargeView extends skinned(EUIView_T, LchlSkin) {
  /**
   * Set in `f_configUI`, so `draw` must not run earlier.
   */
  declare private list: Rows<AccRechargeCVO>;

  /**
   * `type` is assigned after `super()` returns, so the base constructor must not trigger `draw`.
   */
  constructor(private readonly type: number) {
    super();
  }
  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, AccRechargeItem, { emptyText: 'dailyTaskIV7' });
    this.draw();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [ActivityEvent.$_ACC_RECHARGE], this.draw);
  }
  private draw(): void {
    const rows = model().f_getIds(this.type);
    const isClaimed = (row: AccRechargeCVO) => model().stateOf(row) === 'claimed';
    // If the activity ends while the page is open, keep the picture and show a remaining time of 0.
    if (rows.length) {
      this.$_back.source = `${rows[0].$_backRes}_png`;
      // Here `id` is the schedule type, not the id of an activity.
      this.$_time.end = model().f_runs.find(({ id }) => id === this.type)?.end;
    }
    // Sorts a copy, so the model's array keeps its order. The sort is stable: claimed gifts go
    // last, and both groups otherwise stay in the model's order.
    this.list.show([...rows].sort((a, b) => Number(isClaimed(a)) - Number(isClaimed(b))));
  }
}

/*
 * Lists the rewards of the current round and handles taps on them. The model holds the state: the
 * view sorts its rows by claim state, and each item reads the number of days and its own state
 * from the model again. A tap changes nothing here by itself; the list is redrawn when the model
 * raises its award event.
 */
import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { AlertPanel } from '../../../../core/ui/AlertPanel';
import { FloatMsg } from '../../../../core/ui/FloatMsg';
import { skinned } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../../framework/ui/scroll/ScrollerItem2';
import { AlignType_T } from '../../../../framework/ui/widgets/looks/AlignType_T';
import { GameColor } from '../../../../framework/ui/widgets/looks/GameColor';
import { EUIView_T } from '../../../../framework/ui/widgets/parts/EUIView_T';
import { HtmlUtil_T } from '../../../../framework/util/HtmlUtil_T';
import { sortByClaimState } from '../../../../tasks/claim';
import { ActivityEvent } from '../../../framework/ActivityConst';
import { LjhlItemSkin, LjhlSkin } from '../skins';
import type { LjhlCVO } from '../tables';

/**
 * Looked up on each call, because `index.ts` registers the model only after this module has been
 * loaded.
 */
const model = () => models.f_getLjhl();

/** The rewards for recharging on a certain number of days. */
export class LjhlView extends skinned(EUIView_T, LjhlSkin) {
  /**
   * Set in `f_configUI`, so `f_drawData` must not run before that.
   */
  declare private list: Rows<LjhlCVO>;

  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, LjhlItem);
    this.button(
      () => AlertPanel.f_show(word('activityIV1'), null, null, null, AlertPanel.$_SUER, AlignType_T.$_LEFT),
      this.$_tips,
    );
    // The event may have been raised before the page was opened, so the first drawing cannot wait
    // for it.
    this.f_drawData();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [ActivityEvent.$_LEIJIHAOLI_AWARD], this.f_drawData);
  }
  f_drawData(): void {
    this.list.show(sortByClaimState(model().rows, (row) => model().stateOf(row)));
  }
}

export class LjhlItem extends skinned(ScrollerItem2<LjhlCVO>, LjhlItemSkin) {
  override f_initUI(): void {
    super.f_initUI();
    this.button(this.f_onClick, this.$_claim);
  }
  override f_drawData(row: LjhlCVO): void {
    const days = HtmlUtil_T.f_addColorTag(`${row.$_times}`, GameColor.$_GREEN);
    this.$_requireLabel.html = word('activityIV2', days);
    this.$_gains.items = row.$_gain;
    this.$_gains.effects = row.$_gain_eff;
    // The count is not capped here: 3 days on the row for 2 days would show "(3/2)".
    this.$_proLabel.text = `(${model().$_chargeDays}/${row.$_times})`;
    this.$_claim.state = model().stateOf(row);
  }
  f_onClick(): void {
    const row = this.$_data;
    if (!row) return;
    const charge = models.f_getCharge();
    // The order of the checks matters, since a ready reward must be claimed even if today's
    // recharge is also sufficient. Otherwise, the day's amount decides: if 6 is required, a player
    // with 6 has already earned today's day and is told to wait, while one with 5 is sent to the
    // recharge screen.
    if (model().stateOf(row) === 'ready') controls.$_activity.f_ljhlAward(row.$_times);
    else if (charge.$_dailyRmb >= row.$_requireRmb) FloatMsg.f_show(word('activityIV4'));
    else charge.f_openChargeView();
  }
}

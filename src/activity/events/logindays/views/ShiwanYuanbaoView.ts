/*
 * Lists the login gifts with their rewards, progress and claim buttons. The page takes the rows
 * and states from the model and draws them when it is set up and after each update from the
 * server. A tap on a claim button only starts the request; the row changes once the model raises
 * its event.
 */
import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { skinned } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../../framework/ui/scroll/ScrollerItem2';
import { EUIView_T } from '../../../../framework/ui/widgets/parts/EUIView_T';
import { MoneyConst } from '../../../../items/money/MoneyConst';
import { sortByClaimState } from '../../../../tasks/claim';
import { ActivityEvent } from '../../../framework/ActivityConst';
import { SwzsItemSkin, SwzsSkin } from '../skins';
import type { ShiwanYuanbaoCVO } from '../tables';

const model = () => models.f_getShiwanYuanbao();

/** List of the gifts for login days. */
export class ShiwanYuanbaoView extends skinned(EUIView_T, SwzsSkin) {
  declare private list: Rows<ShiwanYuanbaoCVO>;

  /**
   * The list is created before `f_drawData` uses it.
   */
  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, ShiwanYuanbaoItem);
    this.f_drawData();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [ActivityEvent.$_SHIWANYUANBAO_AWARD], this.f_drawData);
  }
  /**
   * Sorts again on each update, because a claim changes the state and with it the place of a gift.
   */
  f_drawData(): void {
    this.list.show(sortByClaimState(model().rows, (row) => model().stateOf(row)));
  }
}

export class ShiwanYuanbaoItem extends skinned(ScrollerItem2<ShiwanYuanbaoCVO>, SwzsItemSkin) {
  override f_initUI(): void {
    super.f_initUI();
    this.button(this.f_onClaim, this.$_claim);
  }
  override f_drawData(row: ShiwanYuanbaoCVO): void {
    const { $_day, $_exp, $_gold, $_desc } = row;
    // If the description is empty, `&&` yields the empty text itself, so no empty brackets appear.
    this.$_requireLabel.html = word('activityIV3', $_day) + ($_desc && `【${$_desc}】`);
    const gold = [MoneyConst.$_ITEM_GOLD, $_gold] as const;
    // Gold is always listed; VIP experience of 0 is left out.
    this.$_gains.items = $_exp ? [gold, [MoneyConst.$_ITEM_VIP_EXP, $_exp]] : [gold];
    // The count is not capped: after 9 login days the gift for 7 shows (9/7).
    this.$_proLabel.text = `(${model().$_loginDays}/${$_day})`;
    this.$_claim.state = model().stateOf(row);
  }
  /**
   * The required number of days serves as the id of the gift.
   */
  f_onClaim(): void {
    if (this.$_data) controls.$_activity.f_shiwanyuanbaoAward(this.$_data.$_day);
  }
}

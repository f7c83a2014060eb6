import { ActivityEvent } from '../../../activity/framework/ActivityConst';
import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { BraveConst, ROW_SIZE } from '../BraveConst';
import type { BraveModel } from '../BraveModel';
import { BraveRewardViewSkin } from '../skins';
import type { BraveRewardCVO } from '../tables';
import { BraveRewardItem } from './BraveRewardItem';

/** Tab with the levels. It opens at the first level with a reward to claim, or at the top if there is none. */
export class BraveRewardView extends skinned(EUIView_T, BraveRewardViewSkin) {
  declare private list: Rows<BraveRewardCVO>;

  private get model(): BraveModel {
    return models.f_getBraveModel();
  }
  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, BraveRewardItem);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(this.model, [ActivityEvent.$_BRAVE_UPDATE], this.f_drawLock);
  }

  f_setData(): void {
    this.drawLater(this.f_drawList);
  }
  f_drawList(): void {
    this.f_drawLock();
    const rows = GameManager.cvo.f_getBraveCVO().f_getRewardCVOList(this.model.lv);
    this.list.show(rows);
    const first = rows.findIndex(({ lv }) => this.model.f_getRewardState(lv) === BraveConst.$_REWARD_STATE_CAN_GET);
    // The row above it stays visible.
    if (first >= 2) this.$_scroller.f_scrollTo(ROW_SIZE.height * (first - 1), false);
  }
  f_drawLock(): void {
    this.$_lock.visible = !this.model.f_isVIP;
  }
}

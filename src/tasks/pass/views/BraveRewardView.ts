import { ActivityEvent } from '../../../activity/framework/ActivityConst';
import { GameManager } from '../../../core/GameManager';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { ScrollerContainer2 } from '../../../framework/ui/scroll/ScrollerContainer2';
import { EUIView_T } from '../../../framework/ui/widgets/EUIView_T';
import { BraveConst, ROW } from '../BraveConst';
import type { BraveModel } from '../BraveModel';
import { BraveRewardViewSkin } from '../skins';
import { BraveRewardItem } from './BraveRewardItem';

/** The levels of the season, from where something can be claimed on. */
export class BraveRewardView extends skinned(EUIView_T, BraveRewardViewSkin) {
  private get model(): BraveModel {
    return GameManager.$_model.f_getBraveModel();
  }
  override f_configUI(): void {
    super.f_configUI();
    this.$_expHead.text = word('braveIV7');
    this.$_freeHead.text = word('braveIV8');
    this.$_vipHead.text = word('braveIV9');
    const list = Manager_T.$_pool.f_create(ScrollerContainer2);
    list.f_initialize(BraveRewardItem, ROW.width, ROW.height);
    this.$_scroller.f_container = list;
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.model, ActivityEvent.$_BRAVE_UPDATE, () => this.later(this.f_drawLock));
  }

  f_setData(): void {
    this.later(this.f_drawList);
  }
  f_drawList(): void {
    this.f_drawLock();
    const rows = GameManager.cvo.f_getBraveCVO().f_getRewardCVOList(this.model.lv);
    this.$_scroller.f_container?.f_setDataProvider(rows);
    const first = rows.findIndex(({ lv }) => this.model.f_getRewardState(lv) === BraveConst.$_REWARD_STATE_CAN_GET);
    // It shows second from the top.
    this.$_scroller.f_scrollTo(first >= 2 ? ROW.height * (first - 1) : 0, false);
  }
  f_drawLock(): void {
    this.$_lock.visible = !this.model.f_isVIP;
  }
}

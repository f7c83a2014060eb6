import { ActivityEvent } from '../../../activity/framework/ActivityConst';
import { open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import { FilterUtil_T } from '../../../framework/util/FilterUtil_T';
import { Diamond } from '../../../items/icons/Diamond';
import type { ClaimState } from '../../claim';
import { BraveConst } from '../BraveConst';
import type { BraveModel } from '../BraveModel';
import { BraveRewardItemSkin } from '../skins';
import type { BraveRewardCVO } from '../tables';

const { $_REWARD_STATE_CAN_GET, $_REWARD_STATE_CONTINUE_GET, $_REWARD_STATE_END_GET } = BraveConst;
const STATES: Partial<Record<number, ClaimState>> = {
  [$_REWARD_STATE_CAN_GET]: 'ready',
  [$_REWARD_STATE_END_GET]: 'claimed',
};

/** A level of the battle pass with its rewards. */
export class BraveRewardItem extends skinned(ScrollerItem2<BraveRewardCVO>, BraveRewardItemSkin) {
  declare private claimButton: EUIButton;

  private get model(): BraveModel {
    return models.f_getBraveModel();
  }
  override f_initUI(): void {
    super.f_initUI();
    this.claimButton = this.button(this.f_onClaim, this.$_claim);
    this.$_claim.readyLabel = 'label_btn_klq_png';
    FilterUtil_T.f_setGrayFilter(this.$_badge);
    for (const [i, lock] of [this.$_lock1, this.$_lock2].entries()) this.button(() => this.f_onLock(i), lock);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(this.model, [ActivityEvent.$_BRAVE_UPDATE], this.f_drawLevel);
  }
  override f_dataChange(row: BraveRewardCVO): void {
    this.$_data = row;
    this.drawLater(this.f_drawLevel);
  }
  override f_clearData(): void {
    this.$_data = null;
    for (const icon of [this.$_item1, this.$_item2, this.$_item3]) icon.item = null;
  }

  f_drawLevel(): void {
    const { $_data: row, model } = this;
    if (!row) return;
    const [top, height, filled] = model.f_getProgressLengthData(row.lv);
    this.$_barBack.y = top;
    this.$_barBack.height = height;
    this.$_bar.y = top;
    this.$_bar.height = filled;
    this.$_bar.visible = filled > 0;
    this.$_needTxt.text = `${row.$_needExp}`;
    const isReached = model.$_nowExp >= row.$_needExp;
    this.$_badge.visible = !isReached;
    this.$_badgeEffect.visible = isReached;

    const state = model.f_getRewardState(row.lv);
    // If all remaining rewards need the paid track, the button offers to buy the track.
    this.$_claim.openLabel =
      state === $_REWARD_STATE_CONTINUE_GET ? 'label_btn_jixulingqu_png' : 'label_btn_lingqu3_png';
    this.$_claim.state = STATES[state] ?? 'open';
    this.claimButton.f_setEnable(isReached);
    this.f_drawRewards(row);
  }
  private f_drawRewards({ $_reward, $_vipReward }: BraveRewardCVO): void {
    const icons = [this.$_item1, this.$_item2, this.$_item3];
    const effects = [this.$_effect1, this.$_effect2, this.$_effect3];
    const locks = [null, this.$_lock1, this.$_lock2];
    for (const [i, reward] of [$_reward, $_vipReward[0], $_vipReward[1]].entries()) {
      icons[i].item = reward;
      icons[i].visible = !!reward;
      effects[i].effect = reward?.$_showEffectPath ?? '';
      effects[i].visible = !!reward?.$_showEffectPath;
      const lock = locks[i];
      if (lock) lock.visible = !!reward && !this.model.f_isVIP;
    }
  }

  f_onClaim(): void {
    const { $_data: row } = this;
    if (!row) return;
    const state = this.model.f_getRewardState(row.lv);
    if (state === $_REWARD_STATE_CAN_GET) controls.$_activity.f_getBraveReward(row.lv);
    else if (state === $_REWARD_STATE_CONTINUE_GET) open(ViewId.BRAVE_BUY_VIP_TIP)?.f_setData();
  }
  /** Called when the player taps a lock. Opens the tip of the reward below it. */
  f_onLock(i: number): void {
    const reward = this.$_data?.$_vipReward[i];
    if (reward?.cvo) Diamond.f_showItemInfoTips(reward.cvo, null, reward.num);
  }
}

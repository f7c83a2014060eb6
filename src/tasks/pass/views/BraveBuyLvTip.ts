import { ActivityEvent } from '../../../activity/framework/ActivityConst';
import { GainLossVO } from '../../../core/config/GainLossVO';
import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { GameUtil } from '../../../core/role/GameUtil';
import { EventType, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import type { BraveModel } from '../BraveModel';
import { BraveBuyLvTipSkin } from '../skins';

/** Dialog for buying levels. The player enters the number of levels and sees the rewards of these levels. */
export class BraveBuyLvTip extends skinned(ScreenView, BraveBuyLvTipSkin) {
  private count = 1;

  private get model(): BraveModel {
    return models.f_getBraveModel();
  }
  private get table() {
    return GameManager.cvo.f_getBraveCVO();
  }
  override f_configUI(): void {
    super.f_configUI();
    const step = (change: number) => () => this.f_setCount(this.count + change);
    this.repeatingButton(step(1), this.$_addBtn);
    this.repeatingButton(step(-1), this.$_decBtn);
    this.button(() => this.f_setCount(this.maxCount), this.$_maxBtn);
    this.button(this.f_onBuy, this.$_buyBack, this.$_buyLabel);
    this.button(this.close, this.$_closeBtn);
    this.f_setCount(1);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_txtItemAmountInput, EventType.FOCUS_OUT, this.f_onTyped);
    this.f_addE(this.model, ActivityEvent.$_BRAVE_UPDATE, () => this.f_setCount(this.count));
  }
  f_setData(): void {
    this.f_setCount(1);
  }

  /** Number of levels left until the highest one. */
  private get maxCount(): number {
    return (this.table.f_getRewardLvBig(this.model.lv) ?? 0) - this.model.f_nowRewardLv;
  }
  f_setCount(count: number): void {
    this.count = Math.max(1, Math.min(this.maxCount, Math.floor(count) || 1));
    this.drawLater(this.f_drawData);
  }
  f_onTyped(): void {
    if (this.$_txtItemAmountInput.text) this.f_setCount(Number(this.$_txtItemAmountInput.text));
  }
  f_drawData(): void {
    const { lv, f_nowRewardLv: now, f_isVIP } = this.model;
    const target = now + this.count;
    // A change of the model must not overwrite the number that the player is typing.
    if (!this.$_txtItemAmountInput.focused) this.$_txtItemAmountInput.text = '';
    this.$_txtItemAmountInput.prompt = `${this.count}`;
    HtmlUtil_T.f_setHtml(this.$_targetTxt, word('passRaisedTo', target));
    const gains: GainLossVO[] = [];
    for (const row of this.table.f_getRewardCVOList(lv)) {
      if (row.lv <= now || row.lv > target) continue;
      GainLossVO.f_addGains(gains, row.$_reward && [row.$_reward]);
      if (f_isVIP) GainLossVO.f_addGains(gains, row.$_vipReward);
    }
    this.$_gains.items = gains;
    const cost = this.table.f_getBuyLvCost();
    this.$_costIcon.url = cost?.cvo ? GameManager.$_path.f_getIconPath(cost.cvo.f_imgId) : null;
    this.$_costTxt.text = GameUtil.f_getNumShortStr3((cost?.num ?? 0) * this.count);
  }

  f_onBuy(): void {
    this.f_onTyped();
    const cost = this.table.f_getBuyLvCost();
    if (this.maxCount > 0 && cost?.f_isEnough(true, undefined, this.count)) {
      this.model.$_buyLv = this.count;
      controls.$_activity.f_buyBraveLv(this.count);
    }
    this.close();
  }
}

import { GainLossVO } from '../../../core/config/GainLossVO';
import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { PersistentView } from '../../../framework/ui/widgets/screens/PersistentView';
import type { SpTreaDigData } from '../messages';
import { DigConstant, SpiritTreasureEvent } from '../SpiritTreasureConst';
import { SpTreaAwardTipsSkin } from '../skins';

const doubleCosts = () => GameManager.cvo.f_getSptreaConst().f_getCosts(DigConstant.DOUBLE);

/** Shows a big reward that the player has dug up, and lets him double it. */
export class SpTreaAwardTipsView extends skinned(PersistentView, SpTreaAwardTipsSkin) {
  declare private eventId: number;
  declare private pos: number;

  override f_configUI(): void {
    super.f_configUI();
    const [cost] = doubleCosts();
    this.$_costIcon.source = cost?.f_iconSource ?? '';
    this.$_cost.text = cost ? `${cost.num}` : '';
    this.button(this.double, this.$_double);
    this.button(() => this.showReward(1), this.$_sure);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(models.f_getSpiritTreasure(), SpiritTreasureEvent.$_DOUBLE_POST, () => this.showReward(2));
  }
  /** Called with the spot where the player has dug, or on the way back with what `f_getBackData` has returned. */
  override f_show(spot?: SpTreaDigData | number, pos?: number): void {
    super.f_show();
    if (typeof spot === 'number') this.f_setData1(spot, pos ?? 0);
    else if (spot) this.f_setData(spot);
  }
  f_setData({ $_eventId, $_posId }: SpTreaDigData): void {
    this.f_setData1($_eventId, $_posId);
  }
  f_setData1(eventId: number, pos: number): void {
    this.eventId = eventId;
    this.pos = pos;
    this.$_gains.items = this.reward;
  }
  private get reward(): readonly GainLossVO[] {
    return GameManager.cvo.f_getSptreaEvent().f_getInfo(this.eventId)?.$_reward ?? [];
  }
  override f_getBackData(): unknown[] {
    return [this.eventId, this.pos];
  }
  private double(): void {
    if (GainLossVO.f_isAllEnough(doubleCosts(), true)) controls.$_spTrea.f_sendDouble(this.pos);
  }
  /** Closes the view and shows the reward once or twice in the window of gained items. */
  private showReward(times: number): void {
    const gains = Array.from({ length: times }, () => this.reward).flat();
    this.goBack();
    open(ViewId.GONG_XI_HUO_DE, gains);
  }
}

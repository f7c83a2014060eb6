import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { TuisongTipConst } from '../../home/push/TuisongTipConst';
import { TuisongTipModel } from '../../home/push/TuisongTipModel';
import { RedId } from '../../home/red/RedId';
import { ChargeEvent } from '../purchase/ChargeConst';
import type { YuekaData } from './messages';

const { TYPE_ZUANSHI_FUND, TYPE_ZUNXIANG_FUND } = TuisongTipConst;

/** Month cards. Recharging enough activates a card, which gives a reward each day for some weeks. */
export class YuekaModel extends BaseModel_T {
  /** Id of the diamond card. */
  static readonly $_ZUANSHI_YUEKA_ID = 1;
  /** Id of the supreme card. */
  static readonly $_ZHIZUN_YUEKA_ID = 2;

  /** State by card id. */
  declare $_yuekaData: Readonly<Record<number, YuekaData | undefined>>;

  override f_init(): void {
    this.$_yuekaData = {};
  }

  f_updateYuekaData(mode: number, cards: readonly YuekaData[]): void {
    const old = this.$_yuekaData;
    // Keep the pending notice that a card has expired, unless the card is active again.
    for (const card of cards) card.$_needTips = card.$_leftTime <= 0 && old[card.id]?.$_needTips;
    this.$_yuekaData = { ...(mode === 1 ? {} : old), ...Object.fromEntries(cards.map((card) => [card.id, card])) };
    this.f_yuekaEvent();
  }
  /**
   * Marks today's reward as claimed. Then recommends the VIP fund that belongs to the card: the player buys it once and
   * gets rewards on thirty days (`charge/funds`).
   */
  f_updateAward(id: number): void {
    const card = this.$_yuekaData[id];
    if (!card) return;
    card.$_dailyGain = 1;
    TuisongTipModel.ins().f_openView(id === YuekaModel.$_ZUANSHI_YUEKA_ID ? TYPE_ZUANSHI_FUND : TYPE_ZUNXIANG_FUND);
    this.f_yuekaEvent();
  }
  /** Sets or clears the notice that the card has expired. */
  f_updateTips(id: number, isDue = true): void {
    const card = this.$_yuekaData[id];
    if (!card) return;
    card.$_needTips = isDue;
    this.f_yuekaEvent();
  }
  f_yuekaEvent(): void {
    this.raise(ChargeEvent.$_YUEKA_UPDATE);
    this.f_repaint();
  }

  /** True if the card is active. */
  f_isOpen(id: number): boolean {
    return (this.$_yuekaData[id]?.$_leftTime ?? 0) > 0;
  }
  f_isChargeActive(id: number): boolean {
    return this.f_isOpen(id);
  }
  private hasReward(id: number): boolean {
    return this.f_isOpen(id) && !this.$_yuekaData[id]?.$_dailyGain;
  }
  f_zuanshiRed(): boolean {
    return this.hasReward(YuekaModel.$_ZUANSHI_YUEKA_ID);
  }
  f_zhizunRed(): boolean {
    return this.hasReward(YuekaModel.$_ZHIZUN_YUEKA_ID);
  }
  override get reds(): Reds {
    return { [RedId.MONTH_CARDS]: () => this.f_zuanshiRed() || this.f_zhizunRed() };
  }
  /** True if the cards should be marked as recommended: while none is active. */
  get isRecommended(): boolean {
    return !this.f_isOpen(YuekaModel.$_ZUANSHI_YUEKA_ID) && !this.f_isOpen(YuekaModel.$_ZHIZUN_YUEKA_ID);
  }
}

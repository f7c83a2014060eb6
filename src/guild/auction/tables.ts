import { byKey, column } from '../../core/config/columns';
import { GainLossVO, gain } from '../../core/config/GainLossVO';
import { FULL_RATE } from '../../core/config/rates';
import { i16, i32, row, text } from '../../framework/layout';
import { PaimaiConst } from './PaimaiConst';

/** Keys of the rows with settings. */
export const PaimaiLabel = {
  /** Share of the fixed price, per 10,000. A bid of at least this share counts as close to the fixed price. */
  ALERT: 3,
  /** Name of the effect that marks items for the auction on the screen of the guild boss. */
  EFFECT: 6,
} as const;

export class PaimaiLabelCVO extends row({ key: i16, $_value: text }) {}

/** Items that a guild can auction after the fight against its boss. */
export class PaimaiGuildDropCVO extends row({
  id: i16,
  // Range of guild levels, both inclusive
  $_lv1: i16,
  $_lv2: i16,
  /** Number of members who must have fought the boss. */
  $_roleCnt1: i16,
  /** Not used by the client. */
  $_roleCnt2: i16,
  $_dropList: column((t) => t.split('|').map(Number)),
}) {}

/** An item with its prices in the guild's and in the server's auction. */
export class PaimaiCVO extends row({
  id: i32,
  $_item: gain,
  $_maxCost: gain,
  $_minCost: gain,
  $_addOffset: gain,
  $_maxCost2: gain,
  $_minCost2: gain,
  $_addOffset2: gain,
}) {
  private price(type: number, ofGuild: GainLossVO | undefined, ofServer: GainLossVO | undefined): number {
    return (type === PaimaiConst.$_TYPE_SERVER ? ofServer : ofGuild)?.num ?? 0;
  }
  /** Fixed price at which the item is sold at once. */
  f_maxCost(type: number): number {
    return this.price(type, this.$_maxCost, this.$_maxCost2);
  }
  f_minCost(type: number): number {
    return this.price(type, this.$_minCost, this.$_minCost2);
  }
  /** Minimum difference between two bids. */
  f_addOffset(type: number): number {
    return this.price(type, this.$_addOffset, this.$_addOffset2);
  }
}

export class PaimaiDicCVO extends row({
  $_labelData: byKey(PaimaiLabelCVO, (r) => r.key),
  $_guildDropData: byKey(PaimaiGuildDropCVO, (r) => r.id),
  $_data: byKey(PaimaiCVO, (r) => r.id),
}) {
  /** Currency of all prices. */
  $_moneyCost?: GainLossVO;

  f_getCVO(id: number): PaimaiCVO | undefined {
    return this.$_data.f_get(id);
  }
  /**
   * Returns the currency of all prices. The object is shared, so set its amount before you check whether the player has
   * enough.
   */
  get f_costCoin(): GainLossVO {
    this.$_moneyCost ??= this.$_data.f_values[0]?.$_maxCost?.f_clone() ?? new GainLossVO();
    return this.$_moneyCost;
  }
  get f_alertPercent(): number {
    return Number(this.$_labelData.f_get(PaimaiLabel.ALERT)?.$_value) / FULL_RATE;
  }
  /** True if a bid is close to the fixed price. */
  f_isShowOnceTip(price: number, most: number): boolean {
    return price >= most * this.f_alertPercent;
  }
  /** Returns the name of the effect that marks items for the auction on the screen of the guild boss. */
  f_bossItemEff(): string {
    return this.$_labelData.f_get(PaimaiLabel.EFFECT)?.$_value ?? '';
  }
  /** Returns, for each treasure, how many members must have fought the boss before it can be auctioned. */
  f_limitRoleCount(level: number, _present?: number): number[] {
    const limits: number[] = [];
    for (const drop of [...this.$_guildDropData.f_values].sort((a, b) => a.id - b.id)) {
      if (drop.$_lv1 > level || level > drop.$_lv2) continue;
      while (limits.length < drop.$_dropList.length) limits.push(drop.$_roleCnt1);
    }
    return limits;
  }
}

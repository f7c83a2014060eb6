import { byKey, column } from '../../core/config/columns';
import { GainLossVO, gain } from '../../core/config/GainLossVO';
import { i16, i32, row, text } from '../../framework/layout';
import { PaimaiConst } from './PaimaiConst';

const RATE = 10_000;
/** Constants, by the keys of their labels. */
export const PaimaiLabel = { ALERT: 3, EFFECT: 6 } as const;

export class PaimaiLabelCVO extends row({ key: i16, $_value: text }) {}

/** What a boss leaves to a guild, and how many members must have fought for each of it. */
export class PaimaiGuildDropCVO extends row({
  id: i16,
  // Of the guild, both included
  $_lv1: i16,
  $_lv2: i16,
  $_roleCnt1: i16,
  $_roleCnt2: i16,
  $_dropList: column((t) => t.split('|').map(Number)),
}) {}

/** Something that can be sold, and its prices with the guild and with the server. */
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
  /** For this it is sold at once. */
  f_maxCost(type: number): number {
    return this.price(type, this.$_maxCost, this.$_maxCost2);
  }
  f_minCost(type: number): number {
    return this.price(type, this.$_minCost, this.$_minCost2);
  }
  /** By so much each bid is higher than the one before. */
  f_addOffset(type: number): number {
    return this.price(type, this.$_addOffset, this.$_addOffset2);
  }
}

export class PaimaiDicCVO extends row({
  $_labelData: byKey(PaimaiLabelCVO, (r) => r.key),
  $_guildDropData: byKey(PaimaiGuildDropCVO, (r) => r.id),
  $_data: byKey(PaimaiCVO, (r) => r.id),
}) {
  /** What all prices are in. */
  $_moneyCost?: GainLossVO;

  f_getCVO(id: number): PaimaiCVO | undefined {
    return this.$_data.f_get(id);
  }
  /** One for all: whoever asks whether the player has enough first sets the amount. */
  get f_costCoin(): GainLossVO {
    this.$_moneyCost ??= this.$_data.f_values[0]?.$_maxCost?.f_clone() ?? new GainLossVO();
    return this.$_moneyCost;
  }
  get f_alertPercent(): number {
    return Number(this.$_labelData.f_get(PaimaiLabel.ALERT)?.$_value) / RATE;
  }
  /** The bids have come close to the price for which it is sold at once. */
  f_isShowOnceTip(price: number, most: number): boolean {
    return price >= most * this.f_alertPercent;
  }
  /** The name of the effect on treasures that come up for auction. */
  f_bossItemEff(): string {
    return this.$_labelData.f_get(PaimaiLabel.EFFECT)?.$_value ?? '';
  }
  /** How many members must have taken part for each of a boss's treasures, in their order. */
  f_limitRoleCount(level: number, _present?: number): number[] {
    const limits: number[] = [];
    for (const drop of [...this.$_guildDropData.f_values].sort((a, b) => a.id - b.id)) {
      if (drop.$_lv1 > level || level > drop.$_lv2) continue;
      while (limits.length < drop.$_dropList.length) limits.push(drop.$_roleCnt1);
    }
    return limits;
  }
}

import { byKey, byPair, type Nested } from '../../core/config/columns';
import { GainLossVO, gains } from '../../core/config/GainLossVO';
import { GameManager } from '../../core/GameManager';
import { i8, i16, i32, row, text } from '../../framework/layout';

/** Origin of a red packet. */
export const PacketType = {
  /** Bought for money. */
  PAID: 1,
  /** Bought for diamonds. */
  GOLD: 2,
  /** Given to the members when the guild reaches a new level. */
  LEVEL: 3,
  /** Given to the members when the guild has enough points from its weekly targets. */
  TARGET: 4,
  /** Granted to a player, for example after a purchase. He gives it to the guild without paying. */
  EXTRA: 5,
} as const;

const picture = (name: string) => (name ? `${name}_png` : '');

/**
 * A red packet. `$_needVal` is a price, a guild level or a number of points from weekly targets, depending on the type.
 * For the type `EXTRA`, it is only a number that identifies the row.
 */
export class GuildRedPacketCvo extends row({
  $_needType: i8,
  $_needVal: i32,
  /** Reward for the member who gives it. */
  $_reward: gains,
  /** Currency of the shares. */
  $_rewardType: text,
  /** Sum of all shares. */
  $_total: i32,
  /** Number of shares. */
  $_count: i16,
  /** Hours until it expires. */
  $_validity: i32,
  $_word: text,
  /** Id of the guild setting for the number of red packets of this kind that a guild can receive per day. */
  $_constId: i16,
  /** Id of the offer, if it is sold for money. */
  $_chargeId: i32,
  $_offRes: text,
  $_onRes: text,
  $_desc: text,
  $_btnRes: text,
}) {
  private money?: GainLossVO;
  /** Currency and sum of all shares. */
  get $_gain(): GainLossVO {
    this.money ??= new GainLossVO(`${this.$_rewardType},${this.$_total}`);
    return this.money;
  }
  get f_getLimit(): number {
    return Number(GameManager.cvo.f_getGuild().f_getLabel(this.$_constId)?.$_valueStr ?? 0);
  }
  /** Picture of the closed red packet. */
  get f_closed(): string {
    return picture(this.$_offRes);
  }
  /** Picture of the open red packet. */
  get f_open(): string {
    return picture(this.$_onRes);
  }
  get f_label(): string {
    return picture(this.$_btnRes);
  }
}

export class GuildRedPacketDicCVO extends row({
  $_rows: byPair(
    GuildRedPacketCvo,
    (r) => r.$_needType,
    (r) => r.$_needVal,
  ),
}) {
  f_getAllInfo(): Nested<GuildRedPacketCvo> {
    return this.$_rows;
  }
  f_getTypeCvo(type: number): Readonly<Record<number, GuildRedPacketCvo>> | undefined {
    return this.$_rows[type];
  }
  f_getInfo(type: number, value: number): GuildRedPacketCvo | undefined {
    return this.$_rows[type]?.[value];
  }
}

/** Price of a red packet that is sold for real money. */
export class GuildRPChargeCVO extends row({
  id: i32,
  $_ctype: i8,
  $_money: i32,
  $_gold: i32,
  $_haiwaiId: i32,
  $_haiwaiMoney: text,
}) {}
export class GuildRPChargeDicCVO extends row({ $_offers: byKey(GuildRPChargeCVO, (r) => r.id) }) {
  f_getInfo(id: number): GuildRPChargeCVO | undefined {
    return this.$_offers.f_get(id);
  }
}

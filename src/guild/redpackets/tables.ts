import { byKey, byPair, type Nested } from '../../core/config/columns';
import { GainLossVO, gains } from '../../core/config/GainLossVO';
import { GameManager } from '../../core/GameManager';
import { i8, i16, i32, row, text } from '../../framework/layout';

/** How a red packet comes to be. */
export const PacketType = {
  /** For money. */
  PAID: 1,
  /** For diamonds. */
  GOLD: 2,
  /** The guild has reached a level … */
  LEVEL: 3,
  /** … or a target of the week. */
  TARGET: 4,
  /** A member has been granted it. */
  EXTRA: 5,
} as const;

const picture = (name: string) => (name ? `${name}_png` : '');

/** By its type and value: a price, a level, a number of points. */
export class GuildRedPacketCvo extends row({
  $_needType: i8,
  $_needVal: i32,
  /** What giving it brings. */
  $_reward: gains,
  /** The money in it, and how much of that. */
  $_rewardType: text,
  $_total: i32,
  /** Among so many it is divided. */
  $_count: i16,
  $_validity: i32,
  $_word: text,
  /** The constant of the guild that says how many it can have in a day. */
  $_constId: i16,
  /** The offer, where it costs money. */
  $_chargeId: i32,
  $_offRes: text,
  $_onRes: text,
  $_desc: text,
  $_btnRes: text,
}) {
  private money?: GainLossVO;
  get $_gain(): GainLossVO {
    this.money ??= new GainLossVO(`${this.$_rewardType},${this.$_total}`);
    return this.money;
  }
  get f_getLimit(): number {
    return Number(GameManager.cvo.f_getGuild().f_getLabel(this.$_constId)?.$_valueStr ?? 0);
  }
  get f_closed(): string {
    return picture(this.$_offRes);
  }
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

/** What those for money cost. */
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

import { picture, texts } from '../../core/config/columns';
import { gains } from '../../core/config/GainLossVO';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { i8, i16, i32, list, row, rows, text } from '../../framework/layout';

/**
 * The reward for one day of a tier. A tier is an amount of money: a player who has recharged it gets the rewards of the
 * tier. For the columns that are not explained here, see `PaidOffer`.
 */
export class ChaozhiShouchongCVO extends row({
  id: i32,
  $_ctype: i8,
  /** Number of the tier in messages. */
  $_czscType: i8,
  /** Required recharge in yuan. The client identifies the tier by it. */
  $_money: i32,
  $_gold: i32,
  /** Day of the reward, 1-based. */
  $_day: i8,
  $_gain: gains,
  /** Names of the effects around the items. */
  $_gainEff: texts,
  /** Large picture of the most valuable item. */
  $_mainGift: picture,
  /** Not used by the client. */
  $_limit: text,
  /** Picture with the name of the most valuable item. */
  $_gift: picture,
  /** Total value in diamonds, which is part of a picture's name. */
  $_worth: i16,
  // The tab of a tier has two pictures. These columns contain the beginnings of their names. The rest of the names
  // depends on whether the tab is selected.
  /** Picture with the required amount. */
  $_limit2: text,
  /** Picture with the name of the most valuable item. */
  $_gift2: text,
  /** Index of the tab. */
  $_page: i8,
  $_haiwaiId: i32,
  $_haiwaiMoney: text,
}) {}

type Days = ReadonlyMap<number, ChaozhiShouchongCVO>;

export class ChaozhiShouchongDicCVO extends row({ $_rows: list(rows(ChaozhiShouchongCVO)) }) {
  /** Rows by required recharge and by day, both in ascending order. */
  declare private tiers: ReadonlyMap<number, Days>;

  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    const sorted = [...this.$_rows].sort((a, z) => a.$_money - z.$_money || a.$_day - z.$_day);
    const tiers = new Map<number, Map<number, ChaozhiShouchongCVO>>();
    for (const row of sorted) {
      if (!tiers.has(row.$_money)) tiers.set(row.$_money, new Map());
      tiers.get(row.$_money)?.set(row.$_day, row);
    }
    this.tiers = tiers;
  }

  f_getAllInfo(): ReadonlyMap<number, Days> {
    return this.tiers;
  }
  f_getChargeInfo(money: number): Days | undefined {
    return this.tiers.get(money);
  }
  f_getInfo(money: number, day: number): ChaozhiShouchongCVO | undefined {
    return this.tiers.get(money)?.get(day);
  }
  f_getInfoById(id: number): ChaozhiShouchongCVO | undefined {
    return this.$_rows.findLast((row) => row.id === id);
  }
  /** Returns the required recharge of the tier with that tab. */
  f_getMoneyByViewIndex(page: number): number | undefined {
    return this.$_rows.find((row) => row.$_page === page)?.$_money;
  }
  /** Returns the required recharge of the tier with that number. */
  f_getMoneyByType(type: number): number | undefined {
    return this.$_rows.findLast((row) => row.$_czscType === type)?.$_money;
  }
}

import { picture, texts } from '../../core/config/columns';
import { gains } from '../../core/config/GainLossVO';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { i8, i16, i32, list, row, rows, text } from '../../framework/layout';

/** What a tier of the first-charge offer gives on one of its days. */
export class ChaozhiShouchongCVO extends row({
  id: i32,
  $_ctype: i8,
  /** By which the server names the tier. */
  $_czscType: i8,
  /** What has to be recharged, in the currency of the country: the client's name for the tier. */
  $_money: i32,
  $_gold: i32,
  $_day: i8,
  $_gain: gains,
  $_gainEff: texts,
  // Pictures: what is special of the tier, its words, and the words of its tab in two colours
  $_mainGift: picture,
  $_limit: text,
  $_gift: picture,
  $_worth: i16,
  $_limit2: text,
  $_gift2: text,
  /** The place of the tab. */
  $_page: i8,
  $_haiwaiId: i32,
  $_haiwaiMoney: text,
}) {}

type Days = ReadonlyMap<number, ChaozhiShouchongCVO>;

export class ChaozhiShouchongDicCVO extends row({ $_rows: list(rows(ChaozhiShouchongCVO)) }) {
  /** The days of each tier in their order, the cheapest tier first. */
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
  f_getMoneyByViewIndex(page: number): number | undefined {
    return this.$_rows.find((row) => row.$_page === page)?.$_money;
  }
  f_getMoneyByType(type: number): number | undefined {
    return this.$_rows.findLast((row) => row.$_czscType === type)?.$_money;
  }
}

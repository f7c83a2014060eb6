import { picture, texts } from '../../core/config/columns';
import { gains } from '../../core/config/GainLossVO';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { i8, i16, i32, list, row, rows, text } from '../../framework/layout';

/** A day of a tier of the first recharge offer. */
export class ChaozhiShouchongCVO extends row({
  id: i32,
  $_ctype: i8,
  /** Number of the tier in messages. */
  $_czscType: i8,
  /** Required recharge in the local currency. The client identifies the tier by it. */
  $_money: i32,
  $_gold: i32,
  $_day: i8,
  $_gain: gains,
  $_gainEff: texts,
  // Pictures: main gift, caption, and the caption of the tab in two colors
  $_mainGift: picture,
  $_limit: text,
  $_gift: picture,
  $_worth: i16,
  $_limit2: text,
  $_gift2: text,
  /** Index of the tab. */
  $_page: i8,
  $_haiwaiId: i32,
  $_haiwaiMoney: text,
}) {}

type Days = ReadonlyMap<number, ChaozhiShouchongCVO>;

export class ChaozhiShouchongDicCVO extends row({ $_rows: list(rows(ChaozhiShouchongCVO)) }) {
  /** Days of each tier in order. The cheapest tier comes first. */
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

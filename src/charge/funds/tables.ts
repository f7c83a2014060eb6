import { byKey, byPair } from '../../core/config/columns';
import { gain, gains } from '../../core/config/GainLossVO';
import { LabelCVO } from '../../core/config/LabelCVO';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { i8, i16, i32, list, row, rows, text } from '../../framework/layout';
import { ChargeKind } from '../purchase/ChargeConst';

/** Rewards of the growth fund at a role level. */
export class FundCVO extends row({ id: i16, lv: i16, $_gain1: gain, $_gain2: gain }) {}

export class FundDicCVO extends row({ $_rows: byKey(FundCVO, (r) => r.id) }) {
  /** Returns the rewards ordered by id. */
  f_getAllInfo(): FundCVO[] {
    return this.$_rows.f_values.sort((a, b) => a.id - b.id);
  }
  f_getInfo(id: number): FundCVO | undefined {
    return this.$_rows.f_get(id);
  }
  /** Returns the number of rows. */
  f_getRankCount(): number {
    return this.$_rows.f_length;
  }
}

/** Reward of a VIP fund on one day. */
export class FundVIPCvo extends row({
  /** Type of the fund: 1 or 2. */
  $_type: i8,
  /** Day, 1-based. */
  id: i16,
  $_gains: gain,
  /** 1 if the fund's page shows the reward. */
  $_isShown: i8,
  /** Name of the effect around the reward; may be empty. */
  $_effect: text,
}) {}

export class FundVIPCvoDict extends row({
  $_rows: byPair(
    FundVIPCvo,
    (r) => r.$_type,
    (r) => r.id,
  ),
}) {
  f_getCVO(type: number, day: number): FundVIPCvo | undefined {
    return this.$_rows[type]?.[day];
  }
  /** Returns the days whose rewards the fund's page shows. */
  f_getShowList(type: number): FundVIPCvo[] {
    return Object.values(this.$_rows[type] ?? {}).filter(({ $_isShown }) => $_isShown === 1);
  }
}

/**
 * Conditions under which the client recommends the funds. Rows by id:
 *
 * - 1 and 2: two ranges of role levels, such as "20,40". The growth fund is recommended in these ranges.
 * - 3 and 4: for each range, a number of diamonds. The growth fund is recommended if the player has fewer.
 * - 5 and 6: for each range, maximum number of recommendations per day.
 * - 7: free reward of the growth fund.
 * - 8: first and last day on which the VIP funds are recommended. Day 1 is the day on which the server opened.
 */
export class FundConditionDicCVO extends row({ $_rows: byKey(LabelCVO, (r) => r.id) }) {
  f_getInfo(id: number): string {
    return this.$_rows.f_get(id)?.$_valueStr ?? '';
  }
}

/** A fund that the player can buy. For the columns about its price, see `PaidOffer`. */
export class FundChargeCVO extends row({
  id: i32,
  $_ctype: i8,
  $_money: i32,
  $_gold: i32,
  $_name: text,
  /** Reward that the player gets immediately. */
  $_get: gains,
  /** Not used by the client. */
  $_preview: i32,
  /** Type of a VIP fund. The client does not use it for other funds. */
  $_index: i8,
  $_haiwaiId: i32,
  $_haiwaiMoney: text,
}) {}

export class FundChargeDicCVO extends row({ $_rows: list(rows(FundChargeCVO)) }) {
  declare private byId: ReadonlyMap<number, FundChargeCVO>;

  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    this.byId = new Map(this.$_rows.map((row) => [row.id, row]));
  }
  /** Returns the VIP fund of a type. */
  f_getInfo(type: number): FundChargeCVO | undefined {
    return this.$_rows.findLast(({ $_ctype, $_index }) => $_ctype === ChargeKind.VIP_FUND && $_index === type);
  }
  f_getInfo0(id: number): FundChargeCVO | undefined {
    return this.byId.get(id);
  }
  /** Returns the growth fund. */
  f_getNormalFund(): FundChargeCVO | undefined {
    return this.$_rows.findLast(({ $_ctype }) => $_ctype === ChargeKind.GROWTH_FUND);
  }
}

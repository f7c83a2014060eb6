import { picture, texts } from '../../core/config/columns';
import { gains } from '../../core/config/GainLossVO';
import { TimeRuleVO } from '../../core/config/TimeRuleVO';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { i16, i32, list, row, rows, text } from '../../framework/layout';

/** A gift for players who have recharged enough today. */
export class DailyChargeCVO extends row({
  /** Id of the set that contains the gift. Each day has one set, which the server selects. */
  id: i32,
  /** Id of the gift within its set. */
  $_giftId: i16,
  /** Required amount in diamonds. */
  $_charge: i32,
  /**
   * Days on which the gift is available: "1,7" means the days 1 to 7, "31," means day 31 and all later days. Day 1 is
   * the day on which the server opened.
   */
  $_time: text,
  $_gain: gains,
  /** Names of the effects around the rewards. */
  $_gainEff: texts,
  /** Picture above the gift. */
  $_backRes: picture,
}) {
  declare private rule?: TimeRuleVO;

  get f_isOpen(): boolean {
    const [first, last] = this.$_time.split(',');
    this.rule ??= TimeRuleVO.ofDays(Number(first), Number(last) || undefined);
    return this.rule.f_isEnough();
  }
}

type Gifts = ReadonlyMap<number, DailyChargeCVO>;

export class DailyChargeDicCVO extends row({ $_rows: list(rows(DailyChargeCVO)) }) {
  /** Gifts by set and gift id. */
  declare private sets: ReadonlyMap<number, Gifts>;

  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    const sets = new Map<number, Map<number, DailyChargeCVO>>();
    for (const row of [...this.$_rows].sort((a, z) => a.$_giftId - z.$_giftId)) {
      if (!sets.has(row.id)) sets.set(row.id, new Map());
      sets.get(row.id)?.set(row.$_giftId, row);
    }
    this.sets = sets;
  }
  f_getAllInfo(): readonly DailyChargeCVO[] {
    return this.$_rows;
  }
  /** Returns the gifts of a set. */
  f_getIdInfo(set: number): DailyChargeCVO[] {
    return [...(this.sets.get(set)?.values() ?? [])];
  }
  f_getInfo(set: number, gift: number): DailyChargeCVO | undefined {
    return this.sets.get(set)?.get(gift);
  }
}

import { byKey } from '../../core/config/columns';
import { type GainLossVO, gains } from '../../core/config/GainLossVO';
import { LabelCVO } from '../../core/config/LabelCVO';
import { serverClock } from '../../core/net/serverTime';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { i8, i16, i32, list, mapped, row, rows, text } from '../../framework/layout';

const PNG = '_png';
/** Codec for a picture. The table has its name without `_png`. */
const picture = mapped(
  text,
  (name) => name + PNG,
  (name) => name.replace(PNG, ''),
);

export class CrossPvpConstDicCVO extends row({ f_labels: byKey(LabelCVO, (r) => r.id) }) {
  /** Returns a setting. `label` is a value of `CrossPvpLabel`. */
  f_getInfo(label: number): string {
    return this.f_labels.f_get(label)?.$_valueStr ?? '';
  }
  f_number(label: number): number {
    return Number(this.f_getInfo(label)) || 0;
  }
}

/**
 * The rewards of the ladder depend on the age of the player's server. Returns the rows for its present age, sorted and
 * indexed by `key`, or undefined if there are none.
 */
function forToday<R extends { $_openDay: number }>(all: readonly R[], key: (row: R) => number) {
  const today = serverClock().f_serverOpenDays;
  const days = all.map(({ $_openDay }) => $_openDay).filter((day) => day >= today);
  if (!days.length) return undefined;
  const until = Math.min(...days);
  const own = all.filter(({ $_openDay }) => $_openDay === until).sort((a, b) => key(a) - key(b));
  return new Map(own.map((row) => [key(row), row]));
}

/** A chest that the player can open after a number of attacks in a season. */
export class CrossPvpCountAwardCVO extends row({
  id: i8,
  /** Required number of attacks. */
  $_count: i16,
  $_gain: gains,
  /** Picture of the closed chest. */
  $_giftRes: picture,
  /** Picture of the open chest. */
  $_openGiftRes: picture,
  /** Effect that plays while the chest can be opened. */
  $_ani: text,
  /** Maximum age in days of the servers for which this row is used. */
  $_openDay: i32,
}) {}
export class CrossPvpCountAwardDicCVO extends row({ $_rows: list(rows(CrossPvpCountAwardCVO)) }) {
  f_getAllInfo(): ReadonlyMap<number, CrossPvpCountAwardCVO> | undefined {
    return forToday(this.$_rows, ({ id }) => id);
  }
  f_getInfo(id: number): CrossPvpCountAwardCVO | undefined {
    return this.f_getAllInfo()?.get(id);
  }
  /** Number of chests. */
  f_getCvoLen(): number {
    return this.f_getAllInfo()?.size ?? 0;
  }
  /**
   * Returns the fill level of the progress bar after `count` attacks, from 0 to 1. The distances between its chests are
   * equal.
   */
  f_getProByCount(count: number): number {
    const chests = [...(this.f_getAllInfo()?.values() ?? [])];
    const next = chests.findIndex(({ $_count }) => $_count > count);
    if (next < 0) return 1;
    const from = chests[next - 1]?.$_count ?? 0;
    return (next + (count - from) / (chests[next].$_count - from)) / chests.length;
  }
}

/** Rewards for a band: a range of ranks. */
export class CrossPvpRankAwardCVO extends row({
  /** Last rank of the band. */
  $_rank: i16,
  $_desc: text,
  $_dailyGain: gains,
  /** Reward at the end of the season. */
  $_weekGain: gains,
  $_titleId: i16,
  /** Maximum age in days of the servers for which this row is used. */
  $_openDay: i32,
}) {
  /** First rank of the band. */
  $_beginRank = 1;
  /** Rewards that `gains` returns: 0 daily, 1 for the season. */
  $_viewIndex = 0;

  get gains(): readonly GainLossVO[] {
    return this.$_viewIndex ? this.$_weekGain : this.$_dailyGain;
  }
}
export class CrossPvpRankAwardDicCVO extends row({ $_rows: list(rows(CrossPvpRankAwardCVO)) }) {
  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    this.f_index();
  }
  /** Sets the first rank of each band: the one after the last rank of the previous band. */
  f_index(): void {
    for (const row of this.$_rows) {
      const above = this.$_rows.filter((r) => r.$_openDay === row.$_openDay && r.$_rank < row.$_rank);
      row.$_beginRank = Math.max(0, ...above.map(({ $_rank }) => $_rank)) + 1;
    }
  }
  f_getAllInfo(): ReadonlyMap<number, CrossPvpRankAwardCVO> | undefined {
    return forToday(this.$_rows, ({ $_rank }) => $_rank);
  }
  /** Returns the band of a rank. If the rank is 0 (none) or lower than all bands, returns the lowest band. */
  f_getInfo(rank: number): CrossPvpRankAwardCVO | undefined {
    const bands = [...(this.f_getAllInfo()?.values() ?? [])];
    return bands.find(({ $_beginRank, $_rank }) => $_beginRank <= rank && rank <= $_rank) ?? bands.at(-1);
  }
}

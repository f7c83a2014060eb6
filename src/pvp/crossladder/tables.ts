import { byKey } from '../../core/config/columns';
import { type GainLossVO, gains } from '../../core/config/GainLossVO';
import { LabelCVO } from '../../core/config/LabelCVO';
import { serverClock } from '../../core/net/serverTime';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { i8, i16, i32, list, mapped, row, rows, text } from '../../framework/layout';

const PNG = '_png';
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
 * Returns the rows for the present age of the player's server, sorted and indexed by `key`. Rewards depend on the server's
 * age.
 */
function forToday<R extends { $_openDay: number }>(all: readonly R[], key: (row: R) => number) {
  const today = serverClock().f_serverOpenDays;
  const days = all.map(({ $_openDay }) => $_openDay).filter((day) => day >= today);
  if (!days.length) return undefined;
  const until = Math.min(...days);
  const own = all.filter(({ $_openDay }) => $_openDay === until).sort((a, b) => key(a) - key(b));
  return new Map(own.map((row) => [key(row), row]));
}

/** A chest for a number of attacks in a season. */
export class CrossPvpCountAwardCVO extends row({
  id: i8,
  $_count: i16,
  $_gain: gains,
  $_giftRes: picture,
  $_openGiftRes: picture,
  /** Effect that plays while the chest can be opened. */
  $_ani: text,
  /** Maximum age of the server, in days. */
  $_openDay: i32,
}) {}
export class CrossPvpCountAwardDicCVO extends row({ $_rows: list(rows(CrossPvpCountAwardCVO)) }) {
  f_getAllInfo(): ReadonlyMap<number, CrossPvpCountAwardCVO> | undefined {
    return forToday(this.$_rows, ({ id }) => id);
  }
  f_getInfo(id: number): CrossPvpCountAwardCVO | undefined {
    return this.f_getAllInfo()?.get(id);
  }
  f_getCvoLen(): number {
    return this.f_getAllInfo()?.size ?? 0;
  }
  /** Fill level of the progress bar, 0 to 1. The chests are placed on it at equal distances. */
  f_getProByCount(count: number): number {
    const chests = [...(this.f_getAllInfo()?.values() ?? [])];
    const next = chests.findIndex(({ $_count }) => $_count > count);
    if (next < 0) return 1;
    const from = chests[next - 1]?.$_count ?? 0;
    return (next + (count - from) / (chests[next].$_count - from)) / chests.length;
  }
}

/** Rewards for a band of ranks. `$_rank` is the lowest one. */
export class CrossPvpRankAwardCVO extends row({
  $_rank: i16,
  $_desc: text,
  $_dailyGain: gains,
  $_weekGain: gains,
  $_titleId: i16,
  /** Maximum age of the server, in days. */
  $_openDay: i32,
}) {
  /** Highest rank of the band. */
  $_beginRank = 1;
  /** Rewards to show: 0 daily, 1 for the season. */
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
  /** Each band begins after the one above it. */
  f_index(): void {
    for (const row of this.$_rows) {
      const above = this.$_rows.filter((r) => r.$_openDay === row.$_openDay && r.$_rank < row.$_rank);
      row.$_beginRank = Math.max(0, ...above.map(({ $_rank }) => $_rank)) + 1;
    }
  }
  f_getAllInfo(): ReadonlyMap<number, CrossPvpRankAwardCVO> | undefined {
    return forToday(this.$_rows, ({ $_rank }) => $_rank);
  }
  /** Returns the band of a rank. Players without a rank, or below all bands, get the lowest one. */
  f_getInfo(rank: number): CrossPvpRankAwardCVO | undefined {
    const bands = [...(this.f_getAllInfo()?.values() ?? [])];
    return bands.find(({ $_beginRank, $_rank }) => $_beginRank <= rank && rank <= $_rank) ?? bands.at(-1);
  }
}

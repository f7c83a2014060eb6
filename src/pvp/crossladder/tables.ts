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
  /** One of `CrossPvpLabel`. */
  f_getInfo(label: number): string {
    return this.f_labels.f_get(label)?.$_valueStr ?? '';
  }
  f_number(label: number): number {
    return Number(this.f_getInfo(label)) || 0;
  }
}

/** There are rewards for servers of each age; these are the ones for the player's, in the order of their keys. */
function forToday<R extends { $_openDay: number }>(all: readonly R[], key: (row: R) => number) {
  const today = serverClock().f_serverOpenDays;
  const days = all.map(({ $_openDay }) => $_openDay).filter((day) => day >= today);
  if (!days.length) return undefined;
  const until = Math.min(...days);
  const own = all.filter(({ $_openDay }) => $_openDay === until).sort((a, b) => key(a) - key(b));
  return new Map(own.map((row) => [key(row), row]));
}

/** A chest, for so many attacks in a season. */
export class CrossPvpCountAwardCVO extends row({
  id: i8,
  $_count: i16,
  $_gain: gains,
  $_giftRes: picture,
  $_openGiftRes: picture,
  /** Plays while the chest can be opened. */
  $_ani: text,
  /** For servers up to that age, in days. */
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
  /** How far the bar is filled, from 0 to 1: the chests stand on it at equal distances. */
  f_getProByCount(count: number): number {
    const chests = [...(this.f_getAllInfo()?.values() ?? [])];
    const next = chests.findIndex(({ $_count }) => $_count > count);
    if (next < 0) return 1;
    const from = chests[next - 1]?.$_count ?? 0;
    return (next + (count - from) / (chests[next].$_count - from)) / chests.length;
  }
}

/** What ranks down to that one bring. */
export class CrossPvpRankAwardCVO extends row({
  $_rank: i16,
  $_desc: text,
  $_dailyGain: gains,
  $_weekGain: gains,
  $_titleId: i16,
  /** For servers up to that age, in days. */
  $_openDay: i32,
}) {
  /** The first rank that it is for. */
  $_beginRank = 1;
  /** Which rewards show: 0 those of each day, 1 those of the season. */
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
  /** Each row begins where the one above it ends. */
  f_index(): void {
    for (const row of this.$_rows) {
      const above = this.$_rows.filter((r) => r.$_openDay === row.$_openDay && r.$_rank < row.$_rank);
      row.$_beginRank = Math.max(0, ...above.map(({ $_rank }) => $_rank)) + 1;
    }
  }
  f_getAllInfo(): ReadonlyMap<number, CrossPvpRankAwardCVO> | undefined {
    return forToday(this.$_rows, ({ $_rank }) => $_rank);
  }
  /** Whoever has no rank, or one below them all, gets what the last ones get. */
  f_getInfo(rank: number): CrossPvpRankAwardCVO | undefined {
    const bands = [...(this.f_getAllInfo()?.values() ?? [])];
    return bands.find(({ $_beginRank, $_rank }) => $_beginRank <= rank && rank <= $_rank) ?? bands.at(-1);
  }
}

import { byGroup, byKey, ints, texts } from '../../core/config/columns';
import { gains } from '../../core/config/GainLossVO';
import { GameConst } from '../../core/config/GameConst';
import { serverClock } from '../../core/net/serverTime';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { i8, i16, i32, row, text } from '../../framework/layout';
import { windowOf } from '../framework/running';
import { QuanMingConst } from './QuanMingConst';

const DAY = 86_400;
const NEVER = [0, 0] as const;

/** A goal of a race. */
export class QuanMingCVO extends row({
  /** Goals of one group run together and share a ranking. */
  $_group: i32,
  id: i32,
  $_timeType: i16,
  /** First day: a server day or a date. */
  $_startTime: text,
  /** Last day, in the same format. */
  $_endTime: text,
  /** Length of a round in days, after which the race starts again; 0 if it does not repeat. */
  $_roundDays: i16,
  $_roundGroup: i16,
  /** Kind of the race, as in `QuanMingConst`. */
  $_condId: i32,
  $_target: i32,
  $_gain: gains,
  /** Names of the animations over the rewards, in the same order; an empty name for none. */
  $_gainEff: texts,
  $_bannerImg: text,
  /** Hub that contains the race. */
  $_viewIndex: i8,
}) {
  /**
   * Start and end of the current round in server seconds, or of the first round if it has not begun yet. If the
   * schedule uses server days, rounds begin and end at the time of day at which the server opened. Servers of the
   * sample world open at midnight.
   */
  private get window(): readonly [begin: number, end: number] {
    const { f_svrOpenTime, f_serverSecond } = serverClock();
    const { $_startTime: $_begin, $_endTime: $_end, $_roundDays: days } = this;
    const isDated = this.$_timeType === QuanMingConst.$_TIMETYPE_TIME_ROUND;
    if (!isDated && this.$_timeType !== QuanMingConst.$_TIMETYPE_SERVER_ROUND) return NEVER;
    const [first, last = 0] = isDated
      ? (windowOf({ $_timeType: GameConst.$_NORMAL_TIME, $_begin, $_end }) ?? NEVER)
      : [f_svrOpenTime + (Number($_begin) - 1) * DAY, f_svrOpenTime + Number($_end) * DAY];
    if (!days) return [first, last];
    const round = Math.max(0, Math.floor((f_serverSecond - first) / DAY / days));
    const begin = first + round * days * DAY;
    return [begin, Math.min(begin + days * DAY, last)];
  }
  f_getStartTime(): number {
    return this.window[0];
  }
  f_getEndTime(): number {
    return this.window[1];
  }
}

/** Text of the goals in one kind of race, with links to where the player can reach them. */
export class QuanMingCond extends row({
  $_condId: i32,
  /** %d is replaced by the target. */
  $_condDesc: text,
  $_linkId: ints,
  /** 1 if the links lead to activities. The client uses the last link whose activity is running. */
  $_isAct: i8,
}) {}

/** Settings of a group's ranking. */
export class QuanMingRankCond extends row({
  $_group: i32,
  /** Kind of the race. */
  $_type: i32,
  $_name: text,
  /** Condition for being ranked; {0} is replaced by the required number. */
  $_cond: text,
  $_num: i32,
  /**
   * Number of additional quick fights (in a race for quick fights) or wishes (in a race for wishes) that a player can
   * buy per day.
   */
  $_count: i16,
  $_des: text,
  $_link: i32,
}) {}

/** Ranking rewards: one row for each of the first three ranks, and one for all others. */
export class QuanMingRankAward extends row({
  $_group: i32,
  $_type: i32,
  $_rank0: i32,
  $_rank1: i32,
  $_gain: gains,
  $_gain_eff: texts,
}) {}

export class QuanMingDicCVO extends row({
  $_tasks: byKey(QuanMingCVO, (r) => r.id),
  $_conds: byKey(QuanMingCond, (r) => r.$_condId),
  $_rankConds: byGroup(QuanMingRankCond, (r) => r.$_group),
  $_ranks: byGroup(QuanMingRankAward, (r) => r.$_group),
}) {
  /** Hub of each group, taken from the last goal of the group. */
  private readonly hubs = new Map<number, number>();

  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    for (const { $_group, $_viewIndex } of this.$_tasks.f_values) this.hubs.set($_group, $_viewIndex);
  }
  f_getCvo(id: number): QuanMingCVO | undefined {
    return this.$_tasks.f_get(id);
  }
  f_getCondCvo(kind: number): QuanMingCond | undefined {
    return this.$_conds.f_get(kind);
  }
  /** Returns undefined if the group has no ranking. */
  f_getRankCondCvo(group: number, kind: number): QuanMingRankCond | undefined {
    return this.$_rankConds.get(group)?.findLast(({ $_type }) => $_type === kind);
  }
  f_getRankCvo(group: number, kind: number): QuanMingRankAward[] {
    return (this.$_ranks.get(group) ?? []).filter(({ $_type }) => $_type === kind);
  }
  f_getViewIndex(group: number): number {
    return this.hubs.get(group) ?? 0;
  }
}

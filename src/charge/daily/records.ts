import { serverSeconds } from '../../core/net/serverTime';
import { i8, i32, list, row } from '../../framework/layout';

const DAY = 86_400;

/** A VIP fund (`charge/funds`) that the player has bought. It has a reward for each day. */
export class FundVIPInfo extends row({
  $_type: i8,
  /** Start of the fund's first day in server seconds. */
  $_startTime: i32,
  /** Claimed days. */
  $_getList: list(i32),
}) {
  /** Current day of the fund, 1-based. Each day lasts 24 hours. */
  get $_currentDay(): number {
    return Math.ceil((serverSeconds() + 1 - this.$_startTime) / DAY);
  }
}

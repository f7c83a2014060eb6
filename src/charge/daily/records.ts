import { serverSeconds } from '../../core/net/serverTime';
import { i8, i32, list, row } from '../../framework/layout';

const DAY = 86_400;

/** A fund of the VIPs that the player has bought: something for each of its days. */
export class FundVIPInfo extends row({
  $_type: i8,
  /** In server seconds. */
  $_startTime: i32,
  /** The claimed days. */
  $_getList: list(i32),
}) {
  /** From 1 on; each lasts 24 hours from the moment of the purchase. */
  get $_currentDay(): number {
    return Math.ceil((serverSeconds() + 1 - this.$_startTime) / DAY);
  }
}

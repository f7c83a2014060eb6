import { serverSeconds } from '../../core/net/serverTime';
import { i8, i32, row } from '../../framework/layout';

/** A costume that the player owns. `id` is its row in the table, which depends on its stars. */
export class DressInfoData extends row({
  id: i32,
  $_isWear: i8,
  /** Server time in seconds at which a temporary costume was unlocked. */
  $_startTime: i32,
  /** Duration in seconds, 0 for a permanent costume. */
  $_timeLeft: i32,
}) {
  /** Server time in seconds at which the costume expires, 0 for a permanent one. */
  get $_endTime(): number {
    return this.$_timeLeft && this.$_startTime + this.$_timeLeft;
  }
  get f_isOutTime(): boolean {
    return this.$_timeLeft > 0 && this.$_endTime <= serverSeconds();
  }
}

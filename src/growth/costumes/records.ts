import { serverSeconds } from '../../core/net/serverTime';
import { i8, i32, row } from '../../framework/layout';

/** A costume that the player owns, by the row of its star. */
export class DressInfoData extends row({
  id: i32,
  $_isWear: i8,
  /** The server second at which its time began. */
  $_startTime: i32,
  /** How long it lasts; 0 is for ever. */
  $_timeLeft: i32,
}) {
  /** The server second; 0 for one that never ends. */
  get $_endTime(): number {
    return this.$_timeLeft && this.$_startTime + this.$_timeLeft;
  }
  get f_isOutTime(): boolean {
    return this.$_timeLeft > 0 && this.$_endTime <= serverSeconds();
  }
}

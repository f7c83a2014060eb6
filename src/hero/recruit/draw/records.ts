import { i8, i16, i32, row } from '../../../framework/layout';

/** What a player has done at one pool. */
export class ZhaomuPoolInfo extends row({
  id: i8,
  /** Free draws that are used, of one hero and of ten. */
  $_freeCnt: i8,
  $_tenFreeCnt: i8,
  /** When the next ones are due, in server seconds. */
  $_freeTs: i32,
  $_tenFreeTs: i32,
  /** Draws left until the hero that the pool promises. */
  $_baodiCnt: i16,
  /** Draws made. */
  $_totalCnt: i32,
}) {}

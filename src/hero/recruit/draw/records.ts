import { i8, i16, i32, row } from '../../../framework/layout';

/** State of the player's draws from one pool. */
export class ZhaomuPoolInfo extends row({
  id: i8,
  /** Number of free single draws used today. */
  $_freeCnt: i8,
  /** Number of free draws of ten used today. */
  $_tenFreeCnt: i8,
  /** Time of the next free single draw, in server seconds. */
  $_freeTs: i32,
  /** Time of the next free draw of ten, in server seconds. */
  $_tenFreeTs: i32,
  /** A hero with at least `ZhaomuCVO.$_baodiStar` stars is guaranteed within this many more draws. */
  $_baodiCnt: i16,
  /** Total number of draws. */
  $_totalCnt: i32,
}) {}

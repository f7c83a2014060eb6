import { GameManager } from '../../core/GameManager';
import { flag, i16, i32, i64, map, row } from '../../framework/layout';

/** Result of a fight: the damage or the survived seconds. */
export class SxmjTzjlInfo extends row({ $_hurt: i64, $_timeInterval: i32 }) {}

/** Claimed rewards of a level of the dream pass: only the free ones, or all. */
export const Claimed = { FREE: 1, ALL: 2 } as const;

/** State of the dream pass. */
export class SxmjMengJLInfo extends row({
  /** True if the player has bought the paid part. */
  $_bUnlock: flag,
  $_exp: i32,
  /** Claimed rewards by level: values of `Claimed`. */
  $_gotDic: map(i16, i16),
}) {
  private isReached(level: number): boolean {
    const row = GameManager.cvo.f_getSxmjDicCVO().f_getMengJLCvo(level);
    return !!row && this.$_exp >= row.$_num;
  }
  /** Returns whether the player can claim rewards of a level. */
  f_canReward(level: number): boolean {
    const state = this.$_gotDic.get(level);
    return this.isReached(level) && (!state || (state === Claimed.FREE && this.$_bUnlock));
  }
  /**
   * Returns true if the player has claimed the free rewards of a level and, if he has bought the paid part, also the
   * paid rewards.
   */
  f_isRewarded(level: number): boolean {
    const state = this.$_gotDic.get(level);
    return this.isReached(level) && (state === Claimed.ALL || (state === Claimed.FREE && !this.$_bUnlock));
  }
}

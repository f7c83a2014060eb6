import { GameManager } from '../../core/GameManager';
import { bool, i16, i32, i64, map, row } from '../../framework/layout';

/** Result of a fight. */
export class SxmjTzjlInfo extends row({ $_hurt: i64, $_timeInterval: i32 }) {}

/** Claimed rewards of a pass level. Levels without an entry have not been claimed. */
export const Claimed = { FREE: 1, ALL: 2 } as const;

/** State of the dream pass. */
export class SxmjMengJLInfo extends row({ $_bUnlock: bool, $_exp: i32, $_gotDic: map(i16, i16) }) {
  private isReached(level: number): boolean {
    const row = GameManager.cvo.f_getSxmjDicCVO().f_getMengJLCvo(level);
    return !!row && this.$_exp >= row.$_num;
  }
  f_canReward(level: number): boolean {
    const state = this.$_gotDic.get(level);
    return this.isReached(level) && (!state || (state === Claimed.FREE && this.$_bUnlock));
  }
  f_isRewarded(level: number): boolean {
    const state = this.$_gotDic.get(level);
    return this.isReached(level) && (state === Claimed.ALL || (state === Claimed.FREE && !this.$_bUnlock));
  }
}

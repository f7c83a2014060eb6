import { GameManager } from '../../core/GameManager';
import { serverClock } from '../../core/net/serverTime';
import { i8, i16, i32, i64, map, row, text } from '../../framework/layout';
import { DateUtil_T } from '../../framework/util/DateUtil_T';

/** Whether the reward of an invited role's step can be claimed. */
export const ERewardState = {
  eValid: 0,
  /** The role is too young or too low. */
  eNone: 1,
  eGot: 2,
} as const;

/** A role that came into the game through the player's invitation. */
export class InvitedRoleInfo extends row({
  $_roleId: i64,
  $_nickName: text,
  $_career: i8,
  $_level: i32,
  /** Server seconds. */
  $_createTime: i32,
  $_icon: i32,
  $_iconBack: i16,
  /** The reward step that it is on; 0 is the first one, too. */
  $_getId: i16,
  /** Of that step, by `ERewardState`. */
  $_state: i8,
}) {
  f_canReward(): boolean {
    return this.$_state === ERewardState.eValid;
  }
  /** Days, with their fraction, since the day began on which the role was made. */
  f_passDays(): number {
    const now = serverClock().f_svrDate;
    return DateUtil_T.f_disDay2(DateUtil_T.f_getDateBySecs(this.$_createTime), now);
  }
}

/** How many rewards the role has had for special shares of one type. */
export class RewardShareGiftInfo extends row({ $_type: i8, $_count: i16 }) {}

/** The special shares that were rewarded, by type. */
export class SpeShareDetail {
  private counts = new Map<number, RewardShareGiftInfo>();

  f_update(rewarded: readonly RewardShareGiftInfo[]): void {
    this.counts = new Map(rewarded.map((info) => [info.$_type, info]));
  }
  f_canReward(type: number): boolean {
    const info = this.counts.get(type);
    return !info || info.$_count < GameManager.cvo.f_shareParams().f_getSpeShareGiftLimit(type);
  }
}

/** What the server knows of the messages that the player accepts: by template, one of the subscribe states. */
export class DingyueDetail extends row({ $_states: map(text, text) }) {}

/** A share task: whether it is done, and whether its reward was taken. */
export class ShareCVO {
  $_hasShare = false;
  $_hasGet = false;

  f_setStatus(v: number): void {
    this.$_hasShare = v === 1;
  }
  f_setReward(v: number): void {
    this.$_hasGet = v === 1;
  }
  get f_canGet(): boolean {
    return this.$_hasShare && !this.$_hasGet;
  }
  get f_hasGet(): boolean {
    return this.$_hasGet;
  }
}

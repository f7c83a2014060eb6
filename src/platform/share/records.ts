import { GameManager } from '../../core/GameManager';
import { serverClock } from '../../core/net/serverTime';
import { i8, i16, i32, i64, map, row, text } from '../../framework/layout';
import { DateUtil_T } from '../../framework/util/DateUtil_T';

/** State of the current reward for an invited role. */
export const ERewardState = {
  /** The reward can be claimed. */
  eValid: 0,
  /** The role was created too recently, or its level is too low. */
  eNone: 1,
  /** The reward has been claimed. */
  eGot: 2,
} as const;

/** A role that the player has invited. */
export class InvitedRoleInfo extends row({
  $_roleId: i64,
  $_nickName: text,
  $_career: i8,
  $_level: i32,
  /** In seconds (server time). */
  $_createTime: i32,
  $_icon: i32,
  $_iconBack: i16,
  /** Id of the current reward in `ShareGiftNorDicCVO`. 0 also stands for the first one. */
  $_getId: i16,
  /** State of that reward, see `ERewardState`. */
  $_state: i8,
}) {
  f_canReward(): boolean {
    return this.$_state === ERewardState.eValid;
  }
  /** Number of days, with a fraction, since the beginning of the day on which the role was created. */
  f_passDays(): number {
    const now = serverClock().f_svrDate;
    return DateUtil_T.f_disDay2(DateUtil_T.f_getDateBySecs(this.$_createTime), now);
  }
}

/** Number of rewards that the player has received for one type of special share, such as sharing a recruited hero. */
export class RewardShareGiftInfo extends row({ $_type: i8, $_count: i16 }) {}

/** Rewards that the player has received for special shares, by type of share. */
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

/**
 * The player's answers to the question whether the game may send him messages. There is one answer for each message
 * template: the key is the id of the template, the value is `$_DY_STATE_ACCEPT` or a similar constant of `ShareConst`.
 */
export class DingyueDetail extends row({ $_states: map(text, text) }) {}

/** Not used by the client. */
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

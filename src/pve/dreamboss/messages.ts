import { type Answer, message } from '../../core/net/message';
import { acknowledge } from '../../core/net/outbox';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { flag, i16, i32, i64, list, rows } from '../../framework/layout';
import { rewardItem } from '../../items/stores/records';
import { SxmjMengJLInfo, SxmjTzjlInfo } from './records';

/** `$_curTime` is the number of fights today. `$_isClaimed` is 1 if the daily reward has been claimed. */
const info = { $_curTime: i32, $_isClaimed: i32 };

/** Reports the result of a fight. The server sends the rewards as `SxmjFightGiftCMD`. */
export class SxmjSendHurtCMD extends message(Protocol.$_CMD_SXMJ_SEND_HURT, {
  ask: { $_hurt: i64, $_time: i32 },
  answer: info,
}) {
  protected override f_onAnswer(answer: Answer<this>): void {
    models.f_getSxmj().f_updateInfo(answer);
  }
}
/** Claims the daily reward. The server also sends this message without a request. */
export class SxmjRewardGiftCMD extends message(Protocol.$_CMD_SXMJ_REWARD_GIFT, { once: true, answer: info }) {
  protected override f_onAnswer(answer: Answer<this>): void {
    models.f_getSxmj().f_updateInfo(answer);
  }
}
/** Results of the fights today. */
export class SxmjRecordCMD extends message(Protocol.$_CMD_SXMJ_RECORD, {
  answer: { $_list: list(rows(SxmjTzjlInfo)) },
}) {
  protected override f_onAnswer({ $_list }: Answer<this>): void {
    models.f_getSxmj().f_updateRecord($_list);
  }
}
/** Rewards of a fight. The server sends them after it has received the result. */
export class SxmjFightGiftCMD extends message(Protocol.$_CMD_SXMJ_FIGHT_GIFT_RET, {
  answer: { $_items: list(rewardItem) },
}) {
  protected override f_onAnswer({ $_items }: Answer<this>): void {
    acknowledge(SxmjSendHurtCMD);
    models.f_getSxmj().f_onFightGiftRet($_items.map(({ f_base_id, $_quantity }) => [f_base_id, $_quantity]));
  }
}

// The dream pass

export class SxmjZLInitCMD extends message(Protocol.$_CMD_SXMJ_ZL_INIT, { answer: { $_pass: rows(SxmjMengJLInfo) } }) {
  protected override f_onAnswer({ $_pass }: Answer<this>): void {
    models.f_getSxmj().f_initZLInfo($_pass);
  }
}
/** Claims the rewards of a level. `$_state` tells which of them have been claimed: a value of `Claimed`. */
export class SxmjGetGiftMJLCMD extends message(Protocol.$_CMD_SXMJ_GET_GIFT_MJL, {
  once: true,
  ask: { $_level: i16 },
  answer: { $_level: i16, $_state: i16 },
}) {
  protected override f_onAnswer({ $_level, $_state }: Answer<this>): void {
    models.f_getSxmj().f_onGetGiftMJLRet($_level, $_state);
  }
}
export class SxmjMengJLExpUpdateCMD extends message(Protocol.$_CMD_SXMJ_MENGJL_EXP_UPDATE, { answer: { $_exp: i32 } }) {
  protected override f_onAnswer({ $_exp }: Answer<this>): void {
    models.f_getSxmj().f_onMengJLExpUpdate($_exp);
  }
}
/** The player has bought the paid part. */
export class SxmjMengJLUnlockCMD extends message(Protocol.$_CMD_SXMJ_MENGJL_UNLOCK, {
  answer: { $_isUnlocked: flag },
}) {
  protected override f_onAnswer({ $_isUnlocked }: Answer<this>): void {
    models.f_getSxmj().f_onMengJLUnlock($_isUnlocked);
  }
}

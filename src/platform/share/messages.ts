import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { i8, i64, list, rows, text } from '../../framework/layout';
import { DingyueDetail, InvitedRoleInfo, RewardShareGiftInfo } from './records';

// Invitations and messages

/** The invited roles. Sent at login. */
export class MyInviteListInitCMD extends message(Protocol.$_CMD_MY_INVITE_LIST, {
  answer: { $_list: list(rows(InvitedRoleInfo)) },
}) {
  protected override f_onAnswer({ $_list }: Answer<this>): void {
    models.f_getshare().f_initInvitedList($_list);
  }
}

/** Claims the current reward for an invited role. */
export class InvitedRoleInfoCMD extends message(Protocol.$_CMD_INVITED_ROLE_INFO, {
  once: true,
  ask: { $_roleId: i64 },
  answer: rows(InvitedRoleInfo),
}) {
  protected override f_onAnswer(role: Answer<this>): void {
    models.f_getshare().f_updateInvitedRoleInfo(role);
  }
}

/** Claims the reward for a special share, such as sharing a recruited hero. */
export class RewardShareGiftCMD extends message(Protocol.$_CMD_SHARE_GIFT, {
  once: true,
  /** `$_shared` is 1 if the player has completed the share. If it is 0, he gets no reward. */
  ask: { $_type: i8, $_shared: i8 },
  answer: { $_list: list(rows(RewardShareGiftInfo)) },
}) {
  protected override f_onAnswer({ $_list }: Answer<this>): void {
    models.f_getshare().f_onRewardShareGiftRet($_list);
  }
}

/** Tells the server which kinds of messages the game may send to the player, by the ids of their templates. */
export class DingYueInitCMD extends message(Protocol.$_CMD_WX_DINGYUE, {
  ask: { $_ids: list(text) },
  answer: rows(DingyueDetail),
}) {
  protected override f_onAnswer(detail: Answer<this>): void {
    models.f_getshare().f_onInitDingyue(detail);
  }
}

// Rewards of channels. Each channel has two messages: one tells which rewards were claimed (1 if claimed), the other
// claims a reward.

const claim = { once: true, ask: { $_type: i8 }, answer: { $_type: i8 } };

export class FacebookInfoCMD extends message(Protocol.$_CMD_FACEBOOK_INFO, {
  answer: { $_share: i8, $_appraise: i8 },
}) {
  protected override f_onAnswer({ $_share, $_appraise }: Answer<this>): void {
    models.f_getFacebook().f_info($_share, $_appraise);
  }
}
/** Claims the reward for the daily share (type 0) or for liking the fan page (type 1). */
export class FacebookShareCMD extends message(Protocol.$_CMD_FACEBOOK_SHARE, claim) {
  protected override f_onAnswer({ $_type }: Answer<this>): void {
    models.f_getFacebook().f_isShareGain($_type);
  }
}

export class OstraleInfoCMD extends message(Protocol.$_CMD_OSTRALE_INFO, {
  answer: { $_guanzhu: i8, $_invite: i8, $_identity: i8 },
}) {
  protected override f_onAnswer({ $_guanzhu, $_invite, $_identity }: Answer<this>): void {
    models.f_getOstrale().f_info($_guanzhu, $_invite, $_identity);
  }
}
/** Claims the reward for following (type 0), inviting (type 1) or the identity check (type 2). */
export class OstraleShareCMD extends message(Protocol.$_CMD_OSTRALE_SHARE, claim) {
  protected override f_onAnswer({ $_type }: Answer<this>): void {
    models.f_getOstrale().f_isShareGain($_type);
  }
}

export class DrevikInfoCMD extends message(Protocol.$_CMD_DREVIK_INFO, {
  answer: { $_guanzhu: i8, $_invite: i8 },
}) {
  protected override f_onAnswer({ $_guanzhu, $_invite }: Answer<this>): void {
    models.f_getDrevik().f_info($_guanzhu, $_invite);
  }
}
/** Claims the reward for following (type 0) or inviting (type 1). */
export class DrevikShareCMD extends message(Protocol.$_CMD_DREVIK_SHARE, claim) {
  protected override f_onAnswer({ $_type }: Answer<this>): void {
    models.f_getDrevik().f_isShareGain($_type);
  }
}

import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { i8, i64, list, rows, text } from '../../framework/layout';
import { DingyueDetail, InvitedRoleInfo, RewardShareGiftInfo } from './records';

// Invitations and subscriptions

/** Pushed at the login. */
export class MyInviteListInitCMD extends message(Protocol.$_CMD_MY_INVITE_LIST, {
  answer: { $_list: list(rows(InvitedRoleInfo)) },
}) {
  protected override f_onAnswer({ $_list }: Answer<this>): void {
    models.f_getshare().f_initInvitedList($_list);
  }
}

/** Claims the reward of an invited role's step. */
export class InvitedRoleInfoCMD extends message(Protocol.$_CMD_INVITED_ROLE_INFO, {
  once: true,
  ask: { $_roleId: i64 },
  answer: rows(InvitedRoleInfo),
}) {
  protected override f_onAnswer(role: Answer<this>): void {
    models.f_getshare().f_updateInvitedRoleInfo(role);
  }
}

/** Claims the reward of a special share. */
export class RewardShareGiftCMD extends message(Protocol.$_CMD_SHARE_GIFT, {
  once: true,
  /** Shared is 1 when the share counts. */
  ask: { $_type: i8, $_shared: i8 },
  answer: { $_list: list(rows(RewardShareGiftInfo)) },
}) {
  protected override f_onAnswer({ $_list }: Answer<this>): void {
    models.f_getshare().f_onRewardShareGiftRet($_list);
  }
}

/** The templates of messages that the player accepts. */
export class DingYueInitCMD extends message(Protocol.$_CMD_WX_DINGYUE, {
  ask: { $_ids: list(text) },
  answer: rows(DingyueDetail),
}) {
  protected override f_onAnswer(detail: Answer<this>): void {
    models.f_getshare().f_onInitDingyue(detail);
  }
}

// What only a channel sees: each has the flags of what was claimed, 1 for yes, and a message that claims.

const claim = { once: true, ask: { $_type: i8 }, answer: { $_type: i8 } };

export class FacebookInfoCMD extends message(Protocol.$_CMD_FACEBOOK_INFO, {
  answer: { $_share: i8, $_appraise: i8 },
}) {
  protected override f_onAnswer({ $_share, $_appraise }: Answer<this>): void {
    models.f_getFacebook().f_info($_share, $_appraise);
  }
}
/** 0 the daily share, 1 the like. */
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
/** 0 following, 1 inviting, 2 the identity check. */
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
/** 0 following, 1 inviting. */
export class DrevikShareCMD extends message(Protocol.$_CMD_DREVIK_SHARE, claim) {
  protected override f_onAnswer({ $_type }: Answer<this>): void {
    models.f_getDrevik().f_isShareGain($_type);
  }
}

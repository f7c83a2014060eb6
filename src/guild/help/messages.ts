import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { word } from '../../framework/LangManager_T';
import { i8, i16, i32, i64, list, map, rows } from '../../framework/layout';
import { GuildHelpInfo, GuildHelpRecordInfo } from './records';

const model = () => models.f_getGuildHelp();

/**
 * The player's state. `$_free` and `$_paid` are the numbers of times that he has helped others today for free and for
 * diamonds, `$_requests` is the number of requests that he has made today. `$_posted` is the time of his last call for
 * help in the chat. For `$_claimed`, see `GuildHelpModel.$_getedRewardMap`.
 */
export class GuildHelpCMD extends message(Protocol.$_CMD_GHELP_MSG_MY, {
  answer: { $_free: i64, $_paid: i64, $_claimed: map(i64, i8), $_posted: i64, $_requests: i8 },
}) {
  protected override f_onAnswer({ $_free, $_paid, $_claimed, $_posted, $_requests }: Answer<this>): void {
    model().f_updateMyInfo($_free, $_paid, $_claimed, $_posted, $_requests);
  }
}
/** Requests and records of all members of the guild. */
export class GuildHelpRecordCMD extends message(Protocol.$_CMD_GHELP_MSG, {
  answer: { $_requests: list(rows(GuildHelpInfo), i16), $_records: list(rows(GuildHelpRecordInfo), i16) },
}) {
  protected override f_onAnswer({ $_requests, $_records }: Answer<this>): void {
    model().f_updateRecord($_requests, $_records);
  }
}

// The server sends all changes with the two messages above, so the model does not need the answers to these requests

export class GuildHelpReqCMD extends message(Protocol.$_CMD_GHELP_REQ_HELP, {
  once: true,
  ask: { id: i64, $_pos: i8, $_sendMsgFlag: i8 },
  answer: { id: i64, $_pos: i8, $_sendMsgFlag: i8, $_result: i32 },
}) {}
export class GuildHelpHelpCMD extends message(Protocol.$_CMD_GHELP_HELP_OTHER, {
  once: true,
  ask: { id: i64, $_playerId: i64 },
  answer: { id: i64, $_playerId: i64, $_result: i32 },
}) {}
/** Claims the items of the request with this id. If `id` is 0, claims the reward in the box. */
export class GuildHelpRewardCMD extends message(Protocol.$_CMD_GHELP_GET_REWARD, {
  once: true,
  ask: { id: i64 },
  answer: { id: i64, $_result: i32 },
}) {}
/** Posts a call for help in the guild's chat. The server then sends the time of this call with `GuildHelpCMD`. */
export class GuildHelpSendMsgCMD extends message(Protocol.$_CMD_GHELP_SEND_MSG, {
  once: true,
  answer: { $_result: i32 },
}) {
  protected override f_onAnswer(): void {
    FloatMsg.f_show(word('guildIV94'));
  }
}

import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { word } from '../../framework/LangManager_T';
import { flag, i8, i16, i32, i64, list, map, rows, text } from '../../framework/layout';
import { GuildEvent } from './GuildConst';
import { news, toNews } from './news';
import { GuildApplyInfo, GuildHuoyueInfo, GuildListInfo, GuildMemInfo } from './records';

/*
 * Messages about the guild. If the server refuses a request, it sends a notice with the reason instead of a response.
 * Fields that are copied to `GuildModel` have the same names as there.
 */

const model = () => models.f_getGuild();
/** Levels by skill id. */
const skillLevels = map(i16, i16);

// The guild

/** The player's guild. Sent at each login, when he joins a guild, and after some changes of the guild. */
export class GuildInfoCMD extends message(Protocol.$_CMD_GUILD_INFO, {
  answer: {
    id: i64,
    f_name: text,
    $_desc: text,
    lev: i8,
    exp: i32,
    $_jsProgress: i32,
    $_jsTotalPro: i32,
    $_memCnt: i16,
    $_masterRid: i64,
    $_guildSkills: skillLevels,
    $_isAutoJoin: flag,
    $_outNum: i16,
    $_applyFightLimit: i32,
    $_masterName: text,
  },
}) {
  protected override f_onAnswer(guild: Answer<this>): void {
    model().f_enter(guild);
  }
}
/**
 * The player's job, his skills, and what he has done in the guild today. Sent at each login, at midnight, and when he
 * joins a guild.
 */
export class GuildInfo2CMD extends message(Protocol.$_CMD_GUILD_INFO2, {
  answer: {
    $_isMidnight: flag,
    $_jobType: i8,
    $_donateType: i8,
    $_jsGains: list(i8),
    $_roleSkills: skillLevels,
    $_huoyueVal: i32,
    $_tasks: list(rows(GuildHuoyueInfo)),
    $_huoyueGains: list(i8),
    $_dailySign: i8,
  },
}) {
  protected override f_onAnswer({ $_isMidnight, $_tasks, ...own }: Answer<this>): void {
    const $_huoyueInfos = new Map($_tasks.map((task) => [task.$_type, task]));
    model().f_takeOwn({ ...own, $_huoyueInfos }, $_isMidnight);
  }
}

export class GuildListCMD extends message(Protocol.$_CMD_GUILD_LIST, {
  // The chat requests the list at every redraw. If it sent two requests before the first answer, the second answer would
  // count as a list that the server has sent by itself, and the home screen would offer to join a guild.
  once: true,
  answer: { $_isWhole: flag, $_guilds: list(rows(GuildListInfo)) },
}) {
  override f_send(failed?: () => void, thisObject?: unknown): boolean {
    const isSent = super.f_send(failed, thisObject);
    if (isSent) model().$_isClientReq = true;
    return isSent;
  }
  protected override f_onAnswer({ $_isWhole, $_guilds }: Answer<this>): void {
    model().f_updateGuildList($_guilds, $_isWhole);
  }
}
export class GuildCreateCMD extends message(Protocol.$_CMD_GUILD_CREATE, {
  once: true,
  ask: { $_name: text },
}) {}
/** Dissolves the guild. Each member receives `GuildDepartCMD`. */
export class GuildJiesanCMD extends message(Protocol.$_CMD_GUILD_JIESAN) {}
/** The player has joined a guild. Sent before `GuildInfoCMD`. */
export class GuildJoinSuccCMD extends message(Protocol.$_CMD_GUILD_JOIN_SUCC) {
  protected override f_onAnswer(): void {
    model().$_joinSucc = true;
  }
}
export class GuildLevUpCMD extends message(Protocol.$_CMD_GUILD_LEV_UP, { once: true, answer: { lev: i8, exp: i32 } }) {
  protected override f_onAnswer({ lev, exp }: Answer<this>): void {
    model().f_updateLev(lev, exp);
  }
}
export class GuildDescCMD extends message(Protocol.$_CMD_GUILD_DESC, {
  ask: { $_desc: text },
  answer: { $_desc: text },
}) {
  protected override f_onAnswer({ $_desc }: Answer<this>): void {
    model().f_take({ $_desc }, GuildEvent.$_GUILD_DESC);
  }
}
/**
 * Experience that the guild has gained while the player was away. After his login, the server sends `$_isWaiting`
 * without the amount. The client requests the amount when the player opens the guild hall.
 */
export class GuildAddExpTipsCMD extends message(Protocol.$_CMD_GUILD_ADD_EXP_TIPS, {
  answer: { $_isWaiting: flag, $_exp: i32 },
}) {
  protected override f_onAnswer({ $_isWaiting, $_exp }: Answer<this>): void {
    model().$_hasAddExpTips = $_isWaiting;
    if (!$_isWaiting && $_exp) FloatMsg.f_show(word('guildExpWhileAway', $_exp));
  }
}

// Applications

/** Applies to a guild or withdraws the application. The members of the guild receive the response, too. */
export class GuildApplyJoinCMD extends message(Protocol.$_CMD_GUILD_APPLY_JOIN, {
  ask: { $_guildId: i64, $_isApply: flag },
  answer: { rid: i64, $_guildId: i64, $_isApply: flag },
}) {
  protected override f_onAnswer({ rid, $_guildId, $_isApply }: Answer<this>): void {
    model().f_applyJoin(rid, $_guildId, $_isApply);
  }
}
/** Accepts or rejects the applicant with the role id `rid`, or all applicants if it is 0. */
export class GuildDealApplyCMD extends message(Protocol.$_CMD_GUILD_DEAL_APPLY, {
  ask: { rid: i64, $_isPass: flag },
  answer: { rid: i64 },
}) {
  protected override f_onAnswer({ rid }: Answer<this>): void {
    model().f_dealApply(rid);
  }
}
export class GuildApplyListCMD extends message(Protocol.$_CMD_GUILD_APPLY_LIST, {
  answer: { $_applicants: list(rows(GuildApplyInfo)) },
}) {
  protected override f_onAnswer({ $_applicants }: Answer<this>): void {
    model().f_updateApplyList($_applicants);
  }
}
export class GuildAutoJoinCMD extends message(Protocol.$_CMD_GUILD_AUTO_JOIN, {
  ask: { $_autoJoin: flag },
  answer: { $_isAutoJoin: flag },
}) {
  protected override f_onAnswer({ $_isAutoJoin }: Answer<this>): void {
    model().f_take({ $_isAutoJoin }, GuildEvent.$_AUTO_JOIN);
  }
}
export class GuildApplyFightLimitCMD extends message(Protocol.$_CMD_GUILD_FIGHT_LIMIT, {
  ask: { $_limit: i32 },
  answer: { $_limit: i32 },
}) {
  protected override f_onAnswer({ $_limit }: Answer<this>): void {
    model().$_applyFightLimit = $_limit;
    FloatMsg.f_show(word('guildIV167'));
  }
}

// Members

/**
 * Dismisses a member. If `rid` is 0, the player himself leaves. All members are told the role id of the one who has
 * left.
 */
export class GuildDepartCMD extends message(Protocol.$_CMD_GUILD_DEPART, {
  ask: { rid: i64 },
  answer: { $_gone: i64 },
}) {
  protected override f_onAnswer({ $_gone }: Answer<this>): void {
    model().f_depart($_gone);
  }
}
export class GuildChangeJobCMD extends message(Protocol.$_CMD_GUILD_CHANGE_JOB, {
  ask: { rid: i64, $_jobType: i8 },
  answer: { rid: i64, $_jobType: i8 },
}) {
  protected override f_onAnswer({ rid, $_jobType }: Answer<this>): void {
    model().f_changePos(rid, $_jobType);
  }
}
export class GuildMemListCMD extends message(Protocol.$_CMD_GUILD_MEM_LIST, {
  answer: { $_members: list(rows(GuildMemInfo)) },
}) {
  protected override f_onAnswer({ $_members }: Answer<this>): void {
    model().f_updateMemList($_members);
  }
}

// News

export class GuildNoticeListCMD extends message(Protocol.$_CMD_GUILD_NOTICE_LIST, {
  answer: { $_notices: news },
}) {
  protected override f_onAnswer({ $_notices }: Answer<this>): void {
    model().f_take({ $_noticeList: toNews($_notices) }, GuildEvent.$_GUILD_NOTICE_LIST);
  }
}
/** Switches the automatic welcome for new members on or off. */
export class GuildSetAutoWelcomeCMD extends message(Protocol.$_CMD_GUILD_SET_AUTO_WELCOME, {
  ask: { $_isOn: flag },
  answer: { $_autoWelcome: flag },
}) {
  protected override f_onAnswer({ $_autoWelcome }: Answer<this>): void {
    model().f_take({ $_autoWelcome }, GuildEvent.$_AUTO_WELCOME);
  }
}

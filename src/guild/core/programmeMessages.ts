import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { i8, i16, i32, list, rows } from '../../framework/layout';
import { GuildConst, GuildEvent } from './GuildConst';
import { GuildHuoyueInfo, GuildHyRankInfo, GuildHyWeekInfo, GuildMvpRankInfo, GuildTargetTaskInfo } from './records';

const { $_RED_HY, $_RED_JS, $_RED_SKILL } = GuildConst;
const model = () => models.f_getGuild();

// Messages about what guild members do every day. The screens are in `../programme`

export class GuildDailySignCMD extends message(Protocol.$_CMD_GUILD_DAILY_SIGN, { once: true }) {
  protected override f_onAnswer(): void {
    model().f_take({ $_dailySign: 1 }, GuildEvent.$_GUILD_DAILY_SIGN);
  }
}

// Donations

/** Donates to the guild. `type` is the id of a `GuildDonateCVO`. */
export class GuildDonateCMD extends message(Protocol.$_CMD_GUILD_DONATE, {
  once: true,
  ask: { type: i8 },
  answer: { $_donateType: i8 },
}) {
  protected override f_onAnswer({ $_donateType }: Answer<this>): void {
    model().f_take({ $_donateType }, GuildEvent.$_GUILD_DONATE, $_RED_JS);
  }
}
export class GuildJsProgressUpdCMD extends message(Protocol.$_CMD_GUILD_JS_PROGRESS_UPD, {
  answer: { $_jsProgress: i32, $_jsTotalPro: i32 },
}) {
  protected override f_onAnswer(progress: Answer<this>): void {
    model().f_take(progress, GuildEvent.$_GUILD_JS_PROGRESS, $_RED_JS);
  }
}
/** Opens a donation box. */
export class GuildJsGainsCMD extends message(Protocol.$_CMD_GUILD_JS_GAINS, {
  once: true,
  ask: { $_gainId: i8 },
  answer: { $_gained: i8 },
}) {
  protected override f_onAnswer({ $_gained }: Answer<this>): void {
    model().f_take({ $_jsGains: [...model().$_jsGains, $_gained] }, GuildEvent.$_GUILD_JS_GAIN, $_RED_JS);
  }
}

/** Raises a skill of the player by one level. */
export class GuildRoleSkillCMD extends message(Protocol.$_CMD_GUILD_ROLE_SKILL, {
  once: true,
  ask: { $_skillId: i16 },
  answer: { id: i16, $_lev: i16 },
}) {
  protected override f_onAnswer({ id, $_lev }: Answer<this>): void {
    const $_roleSkills = new Map(model().$_roleSkills).set(id, $_lev);
    model().f_take({ $_roleSkills }, GuildEvent.$_ROLE_SKILL, $_RED_SKILL);
  }
}

// Tasks and rewards for activity points

/**
 * Progress of one daily task. Raises an event with two parameters: the type of the task, and true if the player has
 * just claimed the activity points for a step.
 */
export class GuildHuoyueInfoCMD extends message(Protocol.$_CMD_GUILD_HUOYUE_INFO, {
  answer: { $_task: rows(GuildHuoyueInfo) },
}) {
  protected override f_onAnswer({ $_task }: Answer<this>): void {
    const guild = model();
    const hasClaimed = $_task.$_gainIdList.length > guild.f_getHuoyueGainIdx($_task.$_type).length;
    guild.$_huoyueInfos.set($_task.$_type, $_task);
    guild.f_invalidate($_RED_HY);
    guild.raise(GuildEvent.$_GUILD_HUOYUE_INFO, $_task.$_type, hasClaimed);
  }
}
/** Claims the activity points for a step of a daily task. `$_gainIdx` is the `$_index` of the `GuildHuoyueProCVO`. */
export class GuildHuoyueValCMD extends message(Protocol.$_CMD_GUILD_HUOYUE_VAL, {
  once: true,
  ask: { $_type: i8, $_gainIdx: i8 },
  answer: { $_huoyueVal: i32 },
}) {
  protected override f_onAnswer({ $_huoyueVal }: Answer<this>): void {
    model().f_take({ $_huoyueVal }, GuildEvent.$_GUILD_HUOYUE_VAL, $_RED_HY);
  }
}
/** Opens a box for today's activity points. */
export class GuildHuoyueGainCMD extends message(Protocol.$_CMD_GUILD_HUOYUE_GAIN, {
  once: true,
  ask: { $_gainId: i8 },
  answer: { $_gained: i8 },
}) {
  protected override f_onAnswer({ $_gained }: Answer<this>): void {
    model().f_take({ $_huoyueGains: [...model().$_huoyueGains, $_gained] }, GuildEvent.$_GUILD_HUOYUE_GAIN, $_RED_HY);
  }
}
/** Ranking of the members by activity points. */
export class GuildHuoyueRanksCMD extends message(Protocol.$_CMD_GUILD_HUOYUE_RANKS, {
  answer: { $_ranks: list(rows(GuildHyRankInfo)) },
}) {
  protected override f_onAnswer({ $_ranks }: Answer<this>): void {
    $_ranks.sort((a, b) => a.$_rank - b.$_rank);
    const ranks = {
      $_huoyueRanks: $_ranks,
      $_huoyueRankMap: new Map($_ranks.map((one) => [one.id, one])),
      $_guildHuoyue: $_ranks.reduce((sum, { $_weekValue }) => sum + $_weekValue, 0),
    };
    model().f_take(ranks, GuildEvent.$_GUILD_HUOYUE_RANKS);
  }
}
/** The most active members of the week. */
export class GuildMvpRanksCMD extends message(Protocol.$_CMD_GUILD_MVP_RANKS, {
  answer: { $_mvpRankInfos: list(rows(GuildMvpRankInfo)) },
}) {
  protected override f_onAnswer({ $_mvpRankInfos }: Answer<this>): void {
    $_mvpRankInfos.sort((a, b) => a.$_rank - b.$_rank);
    model().f_take({ $_mvpRankInfos }, GuildEvent.$_GUILD_MVP_RANKS);
  }
}
export class GuildHuoyueWeekInfoCMD extends message(Protocol.$_CMD_GUILD_HUOYUE_WEEK_INFO, {
  answer: { $_hyWeekRole: rows(GuildHyWeekInfo), $_hyWeekGuild: rows(GuildHyWeekInfo) },
}) {
  protected override f_onAnswer(weeks: Answer<this>): void {
    model().f_take(weeks, GuildEvent.$_GUILD_HUOYUE_WEEK_INFO, $_RED_HY);
  }
}
/**
 * Claims the weekly reward for the activity points of the player (type 1) or of the guild (type 2). The response
 * contains the new state of both rewards.
 */
export class GuildHuoyueWeekGainCMD extends message(Protocol.$_CMD_GUILD_HUOYUE_WEEK_GAIN, {
  once: true,
  ask: { $_type: i8 },
}) {}

// Weekly targets

/** All weekly targets of the guild. */
export class GuildHyTargetInitCMD extends message(Protocol.$_CMD_GUILD_TARGET_TASK_INIT, {
  answer: { $_tasks: list(rows(GuildTargetTaskInfo)) },
}) {
  protected override f_onAnswer({ $_tasks }: Answer<this>): void {
    model().f_updateTargetTaskMap(new Map($_tasks.map((task) => [task.id, task])));
  }
}
/** A weekly target on which the guild has made progress. */
export class GuildHyTargetTaskUpDateCMD extends message(Protocol.$_CMD_GUILD_TARGET_TASK_UPDATE, {
  answer: { $_task: rows(GuildTargetTaskInfo) },
}) {
  protected override f_onAnswer({ $_task }: Answer<this>): void {
    model().f_updateTargetTaskMap(null, $_task);
  }
}
/** Opens a target box. The response contains the ids of all boxes that the player has opened. */
export class GuildHyTargetRewardCMD extends message(Protocol.$_CMD_GUILD_TARGET_REWARD, {
  once: true,
  ask: { id: i16 },
  answer: { $_boxes: list(i16) },
}) {
  protected override f_onAnswer({ $_boxes }: Answer<this>): void {
    model().f_updateTargetAwardList($_boxes);
  }
}
export class GuildHyTargetPointCMD extends message(Protocol.$_CMD_GUILD_TARGET_POINT, { answer: { $_points: i32 } }) {
  protected override f_onAnswer({ $_points }: Answer<this>): void {
    model().f_updateTargetPoints($_points);
  }
}

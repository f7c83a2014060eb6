import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { GameUtil } from '../../core/role/GameUtil';
import { flag, i8, i16, i32, i64, list, row, text } from '../../framework/layout';
import type { Player } from '../../login/portrait/player';
import type { GuildTargetTaskCVO } from './tables';

/**
 * Returns the name of a guild or player. If several servers have been merged, adds the original server to the name.
 * `id` is the guild id or role id, which contains the number of that server.
 */
export function guildName(name: string, id: number): string {
  return models.f_getLogin().f_isMerge ? GameUtil.f_crossNameByRid(name, id) : name;
}

/** A guild in the list of guilds. */
export class GuildListInfo extends row({
  id: i64,
  $_name: text,
  lev: i8,
  $_memCnt: i16,
  fc: i32,
  $_rank: i16,
  $_masterName: text,
  /** True if the player has applied to it. */
  $_isApply: flag,
  /** Power that applicants must have; 0 for any. */
  $_fightLimit: i32,
}) {
  /** Maximum number of members. */
  get f_places(): number {
    return GameManager.cvo.f_getGuild().f_getLevCVO(this.lev)?.$_memCnt ?? 0;
  }
  get f_isFull(): boolean {
    return this.$_memCnt >= this.f_places;
  }
  get f_showName(): string {
    return guildName(this.$_name, this.id);
  }
}

/** Fields of a player that several messages have in common. */
const playerFields = { id: i64, $_name: text, lev: i16, sex: i8, $_icon: i32, $_iconBack: i16 };
type PlayerFields = {
  id: number;
  $_name: string;
  lev: number;
  sex: number;
  $_icon: number;
  $_iconBack: number;
  fc: number;
};
const playerOf = ({
  id,
  $_name: name,
  lev: level,
  sex,
  $_icon: icon,
  $_iconBack: frame,
  fc: power,
}: PlayerFields): Player => ({
  id,
  name,
  sex,
  icon,
  frame,
  level,
  power,
});

/** A player who has applied. */
export class GuildApplyInfo extends row({ ...playerFields, fc: i32 }) {
  get player(): Player {
    return playerOf(this);
  }
}
export class GuildMemInfo extends row({
  ...playerFields,
  /** Type of the member's donation today; 0 for none. */
  $_donateType: i8,
  job: i8,
  $_isOnline: flag,
  /** Time at which the member was last online, in server seconds. */
  $_onlineTs: i32,
  fc: i32,
}) {
  get player(): Player {
    return playerOf(this);
  }
  get f_dayActCount(): number {
    return models.f_getGuild().f_getHuoyueById(this.id)?.$_dayValue ?? 0;
  }
  get f_weekActCount(): number {
    return models.f_getGuild().f_getHuoyueById(this.id)?.$_weekValue ?? 0;
  }
}

/** News of the guild, or a chat message. */
export interface GuildNoticeInfo {
  id: number;
  /** The text as markup. */
  $_content: string;
  /** Time in server seconds. */
  ts: number;
  $_isChat?: boolean;
}

// Activities of members

/** The player's progress in one daily task. */
export class GuildHuoyueInfo extends row({
  /** The task: a value of `GuildHuoyueProCVO.$_type`. */
  $_type: i8,
  $_progress: i32,
  /** Steps whose activity points the player has claimed: values of `GuildHuoyueProCVO.$_index`. */
  $_gainIdList: list(i8),
}) {}

/** A member in the ranking by activity points. */
export class GuildHyRankInfo extends row({
  $_rank: i16,
  ...playerFields,
  $_guildJob: i8,
  fc: i32,
  $_dayValue: i32,
  $_weekValue: i32,
}) {
  get player(): Player {
    return playerOf(this);
  }
}
/** One of the most active members of the week. */
export class GuildMvpRankInfo extends row({
  $_rank: i16,
  rid: i64,
  $_name: text,
  fc: i32,
  sex: i8,
  $_icon: i32,
  $_iconBack: i16,
}) {
  get player(): Player {
    return playerOf({ ...this, id: this.rid, lev: 0 });
  }
}

/** Weekly reward for the activity points of the player or of the whole guild. */
export class GuildHyWeekInfo extends row({
  /** Job of the player. The reward depends on it. */
  job: i8,
  /** Activity points. */
  $_value: i32,
  /** Amount of the reward. */
  num: i32,
  /** True if the reward is for last week. The reward for the present week cannot be claimed yet. */
  $_isLast: flag,
  $_isGain: flag,
}) {}

/** Progress of the guild towards a weekly target. */
export class GuildTargetTaskInfo extends row({ id: i16, $_progress: i32 }) {
  get cvo(): GuildTargetTaskCVO | undefined {
    return GameManager.cvo.f_getGuildTarget().f_getTaskCVO(this.id);
  }
  get f_isFinish(): boolean {
    return this.$_progress >= (this.cvo?.$_progressAll ?? Number.POSITIVE_INFINITY);
  }
}

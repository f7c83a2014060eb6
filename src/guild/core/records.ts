import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { GameUtil } from '../../core/role/GameUtil';
import { bool, i8, i16, i32, i64, list, row, text } from '../../framework/layout';
import type { Player } from '../../login/portrait/player';
import type { GuildTargetTaskCVO } from './tables';

/** Name with the original server if several servers have been merged. */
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
  $_isApply: bool,
  /** Power that applicants must have; 0 for any. */
  $_fightLimit: i32,
}) {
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

const known = { id: i64, $_name: text, lev: i16, sex: i8, $_icon: i32, $_iconBack: i16 };
type Known = { id: number; $_name: string; lev: number; sex: number; $_icon: number; $_iconBack: number; fc: number };
const playerOf = ({
  id,
  $_name: name,
  lev: level,
  sex,
  $_icon: icon,
  $_iconBack: frame,
  fc: power,
}: Known): Player => ({
  id,
  name,
  sex,
  icon,
  frame,
  level,
  power,
});

/** A player who has applied. */
export class GuildApplyInfo extends row({ ...known, fc: i32 }) {
  get player(): Player {
    return playerOf(this);
  }
}
export class GuildMemInfo extends row({
  ...known,
  /** Type of today's donation; 0 for none. */
  $_donateType: i8,
  job: i8,
  $_isOnline: bool,
  /** Time at which he was last online, in server seconds. */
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

/** A piece of guild news or a chat message. */
export interface GuildNoticeInfo {
  id: number;
  /** Markup. */
  $_content: string;
  /** Time in server seconds. */
  ts: number;
  $_isChat?: boolean;
}

// Activities of members

/** Progress of the tasks of a type. */
export class GuildHuoyueInfo extends row({
  $_type: i8,
  $_progress: i32,
  /** Steps whose reward was claimed. */
  $_gainIdList: list(i8),
}) {}

export class GuildHyRankInfo extends row({
  $_rank: i16,
  ...known,
  $_guildJob: i8,
  fc: i32,
  $_dayValue: i32,
  $_weekValue: i32,
}) {
  get player(): Player {
    return playerOf(this);
  }
}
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

/** Weekly reward for the player's own activity or the guild's. */
export class GuildHyWeekInfo extends row({
  job: i8,
  $_value: i32,
  num: i32,
  /** True for last week. Only last week's reward can be claimed. */
  $_isLast: bool,
  $_isGain: bool,
}) {
  /** True if the reward can be claimed. A week without activity has none. */
  get isReady(): boolean {
    return this.$_isLast && !this.$_isGain && this.num > 0;
  }
}

export class GuildTargetTaskInfo extends row({ id: i16, $_progress: i32 }) {
  get cvo(): GuildTargetTaskCVO | undefined {
    return GameManager.cvo.f_getGuildTarget().f_getTaskCVO(this.id);
  }
  get f_isFinish(): boolean {
    return this.$_progress >= (this.cvo?.$_progressAll ?? Number.POSITIVE_INFINITY);
  }
}

import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { GameUtil } from '../../core/role/GameUtil';
import { bool, i8, i16, i32, i64, list, row, text } from '../../framework/layout';
import type { Player } from '../../login/portrait/player';
import type { GuildTargetTaskCVO } from './tables';

/** With the server that it comes from, once several have become one. */
export function guildName(name: string, id: number): string {
  return models.f_getLogin().f_isMerge ? GameUtil.f_crossNameByRid(name, id) : name;
}

/** A guild in the list of all. */
export class GuildListInfo extends row({
  id: i64,
  $_name: text,
  lev: i8,
  $_memCnt: i16,
  fc: i32,
  $_rank: i16,
  $_masterName: text,
  /** The player has applied to it. */
  $_isApply: bool,
  /** The power that it asks of applicants; 0 for none. */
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

/** Who would like to join. */
export class GuildApplyInfo extends row({ ...known, fc: i32 }) {
  get player(): Player {
    return playerOf(this);
  }
}
export class GuildMemInfo extends row({
  ...known,
  /** Today's donation; 0 for none. */
  $_donateType: i8,
  job: i8,
  $_isOnline: bool,
  /** When he was last there, in server seconds. */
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

/** What has happened in the guild, or what somebody has said there. */
export interface GuildNoticeInfo {
  id: number;
  /** As markup. */
  $_content: string;
  /** Server seconds. */
  ts: number;
  $_isChat?: boolean;
}

// What members do

/** How far the player is with the tasks of a type. */
export class GuildHuoyueInfo extends row({
  $_type: i8,
  $_progress: i32,
  /** The steps whose reward he has. */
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

/** What a week's activity is worth. */
export class GuildHyWeekInfo extends row({
  job: i8,
  $_value: i32,
  num: i32,
  /** Of the week that has ended: only that can be claimed. */
  $_isLast: bool,
  $_isGain: bool,
}) {
  /** A week in which nothing was done brings nothing. */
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

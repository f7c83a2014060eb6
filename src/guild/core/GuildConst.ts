import { GameManager } from '../../core/GameManager';
import { events } from '../../framework/events';
import { word } from '../../framework/LangManager_T';
import type { PathInfo_T } from '../../framework/res/PathInfo_T';
import { HtmlUtil_T } from '../../framework/util/HtmlUtil_T';
import type { Packet } from '../redpackets/views/GuildRedPacketItem';

/** For each job, the number of the text `guildIV…` that contains its name, and its colour. */
const jobs: Readonly<Record<number, readonly [text: number, color: string]>> = {
  1: [1001, '#E98112'],
  2: [1002, '#D317DE'],
  10: [1010, '#1E7ED0'],
};
/** Part of the file name of a skill's icon, by kind of skill. For the kinds, see `f_getSkillIcon`. */
const SKILL_ICONS = ['', 'ff', 'wf', 'atk', 'hp'];

export const GuildConst = {
  // Pages of the guild hall: data of the guild, members, news, applications
  $_TAB_ZD_INFO: 0,
  $_TAB_ZD_MEM: 1,
  $_TAB_ZD_DONGTAI: 2,
  $_TAB_ZD_SHENGQING: 3,

  // Pages of `GuildHyPanel`: daily tasks, ranking, weekly rewards, donations, weekly targets, red packets
  $_TAB_HUOYUE_TASK: 0,
  $_TAB_HUOYUE_RANK: 1,
  $_TAB_HUOYUE_WEEK: 2,
  $_TAB_HUOYUE_JS: 3,
  $_TAB_HUOYUE_TARGET: 4,
  $_TAB_HUOYUE_REDPACKET: 5,

  // Jobs. A smaller number is a higher job.
  $_JOB_MASTER: 1,
  /** The master's deputy. */
  $_JOB_VICE: 2,
  $_JOB_NORMAL: 10,

  /** Maximum number of recruiting messages that a leader can post in the chat per login. */
  $_ZHAOMU_COUNT: 9999,
  /** Highest power that a guild can require from applicants. */
  $_APPLY_FIGHT_LIMIT_HIGHT: 5_000_000,

  /** Mode of the list of members in which the master appoints members to jobs. */
  $_OPE_MEM_RENMING: 1,
  /** Mode of the list of members in which a leader dismisses members. */
  $_OPE_MEM_DEPART: 2,

  /** Id of the link that opens when the player taps the invitation to join a guild on the home screen. */
  $_LINK_ID_ZD: 1201,
  /** Value of `DailyActivityCVO.$_otherType` for the invitation to join a guild. */
  $_HOME_SHOW_ADD_GUILD: 3,

  // Flags for `f_invalidate`. They tell which part of the model has changed, so that only its red dots are checked.
  /** Guild hall. */
  $_RED_ZD: 1,
  /** Donations. */
  $_RED_JS: 2,
  $_RED_SKILL: 4,
  /** All pages of `GuildHyPanel` except the donations. */
  $_RED_HY: 8,
  $_RED_SHOP: 16,
  $_RED_ALL: 31,

  f_jobName(job: number): string {
    return word(`guildIV${jobs[job]?.[0] ?? 1000}`);
  },
  /** Returns the name of a job as markup, in its colour. */
  f_jobColorName(job: number): string {
    const name = GuildConst.f_jobName(job);
    return jobs[job] ? HtmlUtil_T.f_addColorTag(name, jobs[job][1]) : name;
  },
  /**
   * Returns the icon of a guild skill. `kind` is 1 for magic defence, 2 for physical defence, 3 for attack, and 4 for
   * HP. `location` is a value of `Hero_location_type`: the skills of each location of heroes have their own icons.
   */
  f_getSkillIcon(kind: number, location: number): PathInfo_T {
    return GameManager.$_path.f_getGSkillPath(`icon_${SKILL_ICONS[kind] ?? ''}_${location}`, 'png');
  },
} as const;

/** Events of `GuildModel`. */
export const GuildEvent = events<{
  $_CHANGE_JOB: [member: number];
  $_GUILD_HUOYUE_INFO: [task: number, hasClaimed: boolean];
  $_GUILD_REDPACKET_EFF: [type: number, value: number];
  $_GUILD_REDPACKET_SELECT: [packet: Packet];
  $_GUILD_REDPACKET_SELF_GET: [packet: number];
  $_GUILD_TARGET_TASK_UPDATE: [isList: boolean];
}>()(
  '$_GUILD_INFO',
  '$_GUILD_MIDNIGHT',
  '$_GUILD_LIST',
  '$_APPLY_JOIN',
  '$_APPLY_DEAL',
  '$_DEPART',
  '$_CHANGE_JOB',
  '$_GUILD_MEM_LIST',
  '$_GUILD_APPLY_LIST',
  '$_GUILD_NOTICE_LIST',
  '$_GUILD_LEV_EXP',
  '$_GUILD_DESC',
  '$_GUILD_DONATE',
  '$_GUILD_JS_GAIN',
  '$_GUILD_JS_PROGRESS',
  '$_ROLE_SKILL',
  '$_GUILD_HUOYUE_INFO',
  '$_GUILD_HUOYUE_VAL',
  '$_GUILD_HUOYUE_GAIN',
  '$_GUILD_HUOYUE_RANKS',
  '$_GUILD_HUOYUE_WEEK_INFO',
  '$_GUILD_MVP_RANKS',
  '$_AUTO_JOIN',
  '$_MEM_OPERATE',
  '$_GUILD_ZD_TAB_GUANLI',
  '$_GUILD_ZD_TAB_SHENGQING',
  '$_GUILD_ZD_TAB_DONGTAI',
  '$_GUILD_TARGET_AWARD_UPDATE',
  '$_GUILD_TARGET_TASK_UPDATE',
  '$_GUILD_TARGET_RED_UPDATE',
  '$_GUILD_TARGET_POINT_UPDATE',
  '$_GUILD_REDPACKET_SELECT',
  '$_GUILD_REDPACKET_ADD',
  '$_GUILD_REDPACKET_GET',
  '$_AUTO_WELCOME',
  '$_GUILD_REDPACKET_EFF',
  '$_GUILD_REDPACKET_SELF_GET',
  '$_GUILD_REDPACKET_EXTRA',
  '$_GUILD_ADD_EXP_TIPS',
  '$_GUILD_DAILY_SIGN',
);

import { GameManager } from '../../core/GameManager';
import { serverClock } from '../../core/net/serverTime';
import { AttrType } from '../../hero/attributes/AttrType';
import { GuildConst, GuildEvent } from './GuildConst';
import { GuildRedPackets } from './GuildRedPackets';
import {
  type GuildHuoyueInfo,
  type GuildHyRankInfo,
  GuildHyWeekInfo,
  type GuildMvpRankInfo,
  type GuildTargetTaskInfo,
} from './records';

const WEEK_SECONDS = 7 * 86400;
/** All values of `Hero_location_type`. */
const LOCATIONS = [1, 2, 3, 4, 5];
/** Each location has four guild skills. Each skill raises one of these attributes. Players buy them in this order. */
const SKILL_ORDER: readonly number[] = [AttrType.$_mag_Def, AttrType.$_phy_Def, AttrType.$_attack, AttrType.$_hp_Max];
const table = () => GameManager.cvo.f_getGuild();
/** Returns a number by which skills are sorted. */
const skillOrder = (id: number) => {
  const attribute = table().f_getSkill(id, 1)?.$_attr.f_keys[0] ?? 0;
  return SKILL_ORDER.indexOf(attribute) + 1 || attribute;
};

/**
 * Activities of the members in their guild, and their rewards: sign-in, donations, skills, activity points, weekly
 * targets.
 */
export abstract class GuildProgramme extends GuildRedPackets {
  /** Id of the player's guild; 0 if he has none. */
  declare id: number;
  declare lev: number;

  /** 1 if the player has claimed today's sign-in reward. */
  declare $_dailySign: number;

  // Donations
  /** Type of the player's donation today; 0 if he has not donated. */
  declare $_donateType: number;
  /** Progress from today's donations of all members. It opens the donation boxes. */
  declare $_jsProgress: number;
  /** Progress from all donations since the guild was created. */
  declare $_jsTotalPro: number;
  /** Ids of the donation boxes that the player has opened today. */
  declare $_jsGains: readonly number[];

  /** Skill levels that the server sends with the guild, by skill id. The client only uses `$_roleSkills`. */
  declare $_guildSkills: ReadonlyMap<number, number>;
  /** Levels of the skills that the player has bought, by skill id. */
  declare $_roleSkills: ReadonlyMap<number, number>;

  // Activity
  /** Activity points of the player today. */
  declare $_huoyueVal: number;
  /** Progress of the daily tasks, by their type. */
  declare $_huoyueInfos: Map<number, GuildHuoyueInfo>;
  /** Ids of the boxes for activity points that the player has opened today. */
  declare $_huoyueGains: readonly number[];
  declare $_huoyueRanks: readonly GuildHyRankInfo[];
  /** Rows of the activity ranking by role id. */
  declare $_huoyueRankMap: ReadonlyMap<number, GuildHyRankInfo>;
  /** Activity points of all members this week, added up. */
  declare $_guildHuoyue: number;
  /** The most active members of the week. */
  declare $_mvpRankInfos: readonly GuildMvpRankInfo[];
  /** Weekly reward for the player's own activity points. */
  declare $_hyWeekRole: GuildHyWeekInfo;
  /** Weekly reward for the activity points of the whole guild. */
  declare $_hyWeekGuild: GuildHyWeekInfo;

  // Weekly targets
  declare $_targetTaskInfoMap: ReadonlyMap<number, GuildTargetTaskInfo>;
  /** Ids of the target boxes that the player has opened. */
  declare $_targetAwardList: readonly number[];
  /** Points that the guild has earned by reaching targets. They open the target boxes. */
  declare $_targetPoints: number;
  /** True if the player can open a target box. */
  declare $_guildTargetBoxRed: boolean;

  /** Resets the values that the player keeps when he leaves his guild. Called at the start and after each logout. */
  protected resetPlayerData(): void {
    this.$_dailySign = 0;
    this.$_donateType = 0;
    this.$_jsGains = [];
    this.$_roleSkills = new Map();
    this.$_huoyueVal = 0;
    this.$_huoyueInfos = new Map();
    this.$_huoyueGains = [];
  }
  /** Resets the values that the player loses when he leaves his guild. */
  protected resetGuildActivities(): void {
    this.resetRedPackets();
    this.$_jsProgress = 0;
    this.$_jsTotalPro = 0;
    this.$_guildSkills = new Map();
    this.$_huoyueRanks = [];
    this.$_huoyueRankMap = new Map();
    this.$_guildHuoyue = 0;
    this.$_mvpRankInfos = [];
    this.$_hyWeekRole = new GuildHyWeekInfo();
    this.$_hyWeekGuild = new GuildHyWeekInfo();
    this.$_targetTaskInfoMap = new Map();
    this.$_targetAwardList = [];
    this.$_targetPoints = 0;
    this.$_guildTargetBoxRed = false;
  }

  // Donations

  /** True if the player can still donate today or open a box. */
  get f_isJsRed(): boolean {
    if (!this.id) return false;
    const isReady = (box: number) => this.$_jsProgress >= (table().f_getJsGainCVO(box)?.$_progress ?? Infinity);
    return !this.$_donateType || [1, 2, 3].some((box) => !this.$_jsGains.includes(box) && isReady(box));
  }

  // Skills. The four skills of a location must be raised in turn.

  f_roleSkillLev(id: number): number {
    return this.$_roleSkills.get(id) ?? 0;
  }
  f_sortSkillIds(a: number, b: number): number {
    return skillOrder(a) - skillOrder(b);
  }
  /** Returns the skill of a location that must be raised next, or undefined if all have the maximum level. */
  f_getNowSkillId(location: number): number | undefined {
    const ids = table()
      .f_getSkillIds2(location)
      .sort((a, b) => this.f_sortSkillIds(a, b));
    const levels = ids.map((id) => this.f_roleSkillLev(id));
    const [lowest, highest] = [Math.min(...levels), Math.max(...levels)];
    if (lowest < highest) return ids[levels.indexOf(lowest)];
    return highest < table().f_getSkillMax(ids[0]) ? ids[0] : undefined;
  }
  /** True if the next level of the skill can be bought now. */
  f_isRoleSkillIdRed(id: number): boolean {
    const next = this.id ? table().f_getSkill(id, this.f_roleSkillLev(id) + 1) : undefined;
    return !!next && this.lev >= next.$_guildLev && (next.$_loss?.f_isEnough() ?? true);
  }
  /** True if the player can raise a skill of this location now. If `location` is -1, checks all locations. */
  f_isSkillRoleRedNew(location: number): boolean {
    return (location < 0 ? LOCATIONS : [location]).some((one) => {
      const id = this.f_getNowSkillId(one);
      return id !== undefined && this.f_isRoleSkillIdRed(id);
    });
  }

  // Activity

  f_getHuoyueById(role: number): GuildHyRankInfo | undefined {
    return this.$_huoyueRankMap.get(role);
  }
  f_getHuoyueGainIdx(type: number): readonly number[] {
    return this.$_huoyueInfos.get(type)?.$_gainIdList ?? [];
  }
  f_getHuoyueProgress(type: number): number {
    return this.$_huoyueInfos.get(type)?.$_progress ?? 0;
  }
  /** True if the player can open a box for today's activity points or claim the points of a task. */
  get f_isHyTaskRed(): boolean {
    if (!this.id) return false;
    const isReady = (box: number) => this.$_huoyueVal >= (table().f_getHyGainCVO(box)?.$_progress ?? Infinity);
    return (
      [1, 2, 3].some((box) => !this.$_huoyueGains.includes(box) && isReady(box)) ||
      table().f_getHuoyueCvoList.some((task) => task.f_isCanGet)
    );
  }

  // Weekly targets

  /** Replaces all targets, or updates a single one. */
  f_updateTargetTaskMap(all: ReadonlyMap<number, GuildTargetTaskInfo> | null, one?: GuildTargetTaskInfo): void {
    this.$_targetTaskInfoMap = all ?? (one ? new Map(this.$_targetTaskInfoMap).set(one.id, one) : new Map());
    this.raise(GuildEvent.$_GUILD_TARGET_TASK_UPDATE, !!all);
  }
  f_updateTargetAwardList(boxes: readonly number[]): void {
    this.$_targetAwardList = boxes;
    this.f_checkTargetRed();
    this.raise(GuildEvent.$_GUILD_TARGET_AWARD_UPDATE);
  }
  f_updateTargetPoints(points: number): void {
    this.$_targetPoints = points;
    this.f_checkTargetRed();
    this.raise(GuildEvent.$_GUILD_TARGET_POINT_UPDATE);
  }
  f_checkTargetRed(): void {
    this.$_guildTargetBoxRed = GameManager.cvo
      .f_getGuildTarget()
      .$_rewardData.f_values.some(
        ({ id, $_pointCount }) => $_pointCount <= this.$_targetPoints && !this.$_targetAwardList.includes(id),
      );
    this.f_checkUpdHyRed();
    this.raise(GuildEvent.$_GUILD_TARGET_RED_UPDATE);
  }
  f_checkUpdHyRed(): void {
    this.f_invalidate(GuildConst.$_RED_HY);
  }
  /** End of the week in server seconds. Weeks begin on Monday. */
  get f_getWeekEndTime(): number {
    return serverClock().f_getWeekZeroSec() + WEEK_SECONDS;
  }
}

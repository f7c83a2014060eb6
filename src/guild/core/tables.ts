import { attrs, byKey, ints2 } from '../../core/config/columns';
import { gain, gains } from '../../core/config/GainLossVO';
import { LabelCVO } from '../../core/config/LabelCVO';
import { FULL_RATE } from '../../core/config/rates';
import { models } from '../../core/registry/models';
import { LogType_T } from '../../framework/LogType_T';
import { i8, i16, i32, list, mapped, row, rows, text } from '../../framework/layout';
import { Manager_T } from '../../framework/Manager_T';
import { StringUtil_T } from '../../framework/util/StringUtil_T';

/** Ids of the guild's settings in the table. */
export const GuildLabel = {
  /** Price of creating a guild. */
  PRICE: 2,
  /** Conditions for creating or joining a guild. */
  CONDITIONS: 4,
  MAX_NAME_LENGTH: 6,
  MAX_DESC_LENGTH: 12,
  /** VIP level from which a player pays `VIP_PRICE` instead of `PRICE`. */
  VIP: 22,
  VIP_PRICE: 23,
  /** Role level from which a player can buy red packets. */
  RED_PACKET_LEVEL: 30,
} as const;

/** Returns the value for a job in the guild (`GuildConst.$_JOB_…`) from pairs of job and value; 0 if it is missing. */
const valueForJob = (pairs: readonly (readonly number[])[], job: number) =>
  pairs.find(([pairJob]) => pairJob === job)?.[1] ?? 0;

export class GuildLevCVO extends row({
  lev: i8,
  /** Experience needed for the next level. */
  exp: i32,
  /** Maximum number of members. */
  $_memCnt: i16,
  /** Maximum number of members per job, as pairs of job and number: 1,1|2,2 */
  $_jobCnts: ints2,
  $_icon: text,
  /** Reward for the daily sign-in. */
  $_dailyaward: gains,
}) {
  f_getJobCnt(job: number): number {
    return valueForJob(this.$_jobCnts, job);
  }
}

// Donations

export class GuildDonateCVO extends row({
  id: i8,
  $_loss: gain,
  $_gain: gain,
  /** Experience for the guild. */
  exp: i32,
  /** How much the donation adds to the progress of the donation boxes. */
  $_progress: i32,
}) {}
/** A donation box. All members can open it when the progress from today's donations has reached `$_progress`. */
export class GuildJsGainCVO extends row({ id: i8, $_progress: i32, $_gain: gains }) {}

// Skills

export class GuildSkillCVO extends row({
  id: i16,
  $_lev: i16,
  $_icon: i16,
  /**
   * Location of the heroes whom the skill strengthens, a value of `Hero_location_type`. If the value is negative, the
   * screen with the guild skills does not show the skill.
   */
  $_localtion: i8,
  $_name: text,
  $_desc: text,
  /** Total bonus of the skill at this level. */
  $_attr: attrs,
  $_loss: gain,
  $_jsProgress: i32,
  /** Required level of the guild. */
  $_guildLev: i8,
}) {}
/** Rows by skill id, then by level. */
type SkillLevels = ReadonlyMap<number, ReadonlyMap<number, GuildSkillCVO>>;
function bySkill(all: readonly GuildSkillCVO[]): SkillLevels {
  const skills = new Map<number, Map<number, GuildSkillCVO>>();
  for (const skill of all) {
    const { id, $_lev, $_localtion } = skill;
    const levels = skills.get(id) ?? new Map<number, GuildSkillCVO>();
    const first = levels.get(1);
    if ($_lev > 1 && first && first.$_localtion !== $_localtion) {
      Manager_T.$_log.f_trace(LogType_T.$_ERROR, `军团技能 id:${id}, lev:${$_lev}, 英雄定位填表错误`);
    }
    skills.set(id, levels.set($_lev, skill));
  }
  return skills;
}
const skillRows = mapped(list(rows(GuildSkillCVO)), bySkill, (skills) =>
  [...skills.values()].flatMap((levels) => [...levels.values()]),
);

// Activity

/**
 * A step of a daily task. The steps of one task ask for the same action a different number of times, such as 1 and 5
 * draws.
 */
export class GuildHuoyueProCVO extends row({
  $_type: i8,
  $_index: i8,
  $_progress: i32,
  $_icon: text,
  /** Text of the task, with a placeholder for the progress. */
  $_desc: text,
  /** Activity points for this step. */
  $_addHuoyue: i32,
  $_viewLinkId: i32,
}) {
  get f_isAlreadyGet(): boolean {
    return models.f_getGuild().f_getHuoyueGainIdx(this.$_type).includes(this.$_index);
  }
  get f_isCanGet(): boolean {
    return !this.f_isAlreadyGet && models.f_getGuild().f_getHuoyueProgress(this.$_type) >= this.$_progress;
  }
}
/** A box that the player can open when his activity points of the day have reached `$_progress`. */
export class GuildHuoyueGainCVO extends row({ id: i8, $_progress: i32, $_gain: gains }) {}

/** Weekly reward for the activity points of the member (type 1) or of the whole guild (type 2). */
export class GuildHuoyueWeekCVO extends row({
  $_type: i8,
  $_progress: i32,
  $_gain: gain,
  /** Factor by job, per 10,000: 1,12000|2,11000|10,10000 */
  $_rates: ints2,
}) {
  f_getRate(job: number): number {
    return valueForJob(this.$_rates, job);
  }
}
/** Reward for one of the most active members of the week. */
export class GuildMvpCVO extends row({ f_rank: i8, $_gain: gains }) {}

/** Maximum number of members that can be dismissed per day, by guild level. */
export class GuildDepartCVO extends row({ lev: i8, $_count: i8 }) {}

export class GuildDicCVO extends row({
  $_labels: byKey(LabelCVO, (r) => r.id),
  $_levels: byKey(GuildLevCVO, (r) => r.lev),
  $_donates: byKey(GuildDonateCVO, (r) => r.id),
  $_jsGains: byKey(GuildJsGainCVO, (r) => r.id),
  $_skills: skillRows,
  /** Steps of the daily tasks, in the order of the table. */
  f_getHuoyueCvoList: list(rows(GuildHuoyueProCVO)),
  $_hyGains: byKey(GuildHuoyueGainCVO, (r) => r.id),
  $_weeks: list(rows(GuildHuoyueWeekCVO)),
  $_mvps: byKey(GuildMvpCVO, (r) => r.f_rank),
  $_departs: byKey(GuildDepartCVO, (r) => r.lev),
}) {
  f_getLabel(id: number): LabelCVO | undefined {
    return this.$_labels.f_get(id);
  }
  f_getLevCVO(level: number): GuildLevCVO | undefined {
    return this.$_levels.f_get(level);
  }
  /** Returns the rows of all guild levels, sorted by level. */
  get f_getAllLevCVO(): readonly GuildLevCVO[] {
    return this.$_levels.f_values.sort((a, b) => a.lev - b.lev);
  }
  get f_getMaxLev(): number {
    return Math.max(0, ...this.$_levels.f_keys);
  }
  f_getDepartLimit(level: number): number {
    return this.$_departs.f_get(level)?.$_count ?? 0;
  }
  f_getDonateCVO(id: number): GuildDonateCVO | undefined {
    return this.$_donates.f_get(id);
  }
  f_getJsGainCVO(id: number): GuildJsGainCVO | undefined {
    return this.$_jsGains.f_get(id);
  }
  f_getHyGainCVO(id: number): GuildHuoyueGainCVO | undefined {
    return this.$_hyGains.f_get(id);
  }
  f_getMvpCvo(rank: number): GuildMvpCVO | undefined {
    return this.$_mvps.f_get(rank);
  }

  f_getSkill(id: number, level: number): GuildSkillCVO | undefined {
    return this.$_skills.get(id)?.get(level);
  }
  f_getSkillMax(id: number): number {
    return Math.max(0, ...(this.$_skills.get(id)?.keys() ?? []));
  }
  /**
   * Returns the ids of the skills for a location of heroes. The location is read from the first level of each skill.
   */
  f_getSkillIds2(location: number): number[] {
    return [...this.$_skills].flatMap(([id, levels]) => {
      const [first] = levels.values();
      return first.$_localtion === location ? [id] : [];
    });
  }

  // Weekly rewards

  private weeksOf(type: number): GuildHuoyueWeekCVO[] {
    return this.$_weeks.filter((one) => one.$_type === type);
  }
  /** Returns the highest reward for which the activity points are enough. */
  private reachedWeek(value: number, type: number): GuildHuoyueWeekCVO | undefined {
    const tiers = this.weeksOf(type);
    const next = tiers.findIndex(({ $_progress }) => value < $_progress);
    return next < 0 ? tiers.at(-1) : tiers[next - 1];
  }
  /** Returns the next reward that the activity points do not reach yet, or the last one if they reach all. */
  f_nextWeekCVO(value: number, type: number): { cvo: GuildHuoyueWeekCVO; $_isLast: boolean } | undefined {
    const tiers = this.weeksOf(type);
    const next = tiers.find(({ $_progress }) => $_progress > value);
    const cvo = next ?? tiers.at(-1);
    return cvo && { cvo, $_isLast: !next };
  }
  /** Returns the amount of the weekly reward for a member's own activity points. */
  f_getHyRoleGainNum(value: number, job: number): number {
    const tier = this.reachedWeek(value, 1);
    return tier ? Math.max(1, Math.floor(((tier.$_gain?.num ?? 0) * tier.f_getRate(job)) / FULL_RATE)) : 0;
  }
  /** Returns a member's share of the guild's weekly reward. `members` contains the number of members with each job. */
  f_getHyGuildGainNum(value: number, job: number, members: readonly (readonly [job: number, count: number])[]): number {
    const tier = this.reachedWeek(value, 2);
    if (!tier) return 0;
    const sum = members.reduce((total, [memberJob, count]) => total + tier.f_getRate(memberJob) * count, 0);
    return Math.max(1, sum && Math.floor(((tier.$_gain?.num ?? 0) * tier.f_getRate(job)) / sum));
  }
}

// Weekly targets of the whole guild

/** Kind of weekly target. */
export class GuildTargetCVO extends row({
  $_typeId: i8,
  /** Text of the target, with a placeholder for the required number. */
  $_typeDesc: text,
}) {}
/** A target box. It can be opened when the guild has `$_pointCount` points. */
export class GuildTargetRewardCVO extends row({
  id: i8,
  $_pointCount: i16,
  $_reward: gains,
  $_iconOn: text,
  /** Icon of an opened box. */
  $_iconOff: text,
}) {}
/** A weekly target. It gives the guild `$_pointCount` points. */
export class GuildTargetTaskCVO extends row({ id: i16, $_taskType: i8, $_progressAll: i16, $_pointCount: i16 }) {}

export class GuildTargetCVODic extends row({
  $_types: byKey(GuildTargetCVO, (r) => r.$_typeId),
  $_rewardData: byKey(GuildTargetRewardCVO, (r) => r.id),
  $_tasks: byKey(GuildTargetTaskCVO, (r) => r.id),
}) {
  f_getTaskCVO(id: number): GuildTargetTaskCVO | undefined {
    return this.$_tasks.f_get(id);
  }
  f_taskDesc({ id, $_taskType, $_progressAll }: GuildTargetTaskCVO): string {
    const type = this.$_types.f_get($_taskType);
    if (type) return StringUtil_T.f_substitute(type.$_typeDesc, $_progressAll);
    Manager_T.$_log.f_trace(LogType_T.$_ERROR, `军团目标任务id${id}的枚举${$_taskType}不存在`);
    return '';
  }
}

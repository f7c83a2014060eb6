import { FULL_RATE } from '../../../src/core/config/rates';
import type { Answer } from '../../../src/core/net/message';
import {
  GuildDailySignCMD,
  GuildDonateCMD,
  GuildHuoyueGainCMD,
  GuildHuoyueInfoCMD,
  GuildHuoyueRanksCMD,
  GuildHuoyueValCMD,
  GuildHuoyueWeekGainCMD,
  GuildHuoyueWeekInfoCMD,
  GuildHyTargetInitCMD,
  GuildHyTargetPointCMD,
  GuildHyTargetRewardCMD,
  GuildJsGainsCMD,
  GuildMvpRanksCMD,
  GuildRoleSkillCMD,
} from '../../../src/guild/core/programmeMessages';
import {
  GuildHuoyueInfo,
  GuildHyRankInfo,
  GuildHyWeekInfo,
  GuildMvpRankInfo,
  GuildTargetTaskInfo,
} from '../../../src/guild/core/records';
import { gainsOf } from '../../content/goods';
import { type Claims, claim, mailUnclaimed, mailUnclaimedNow } from '../../core/claims';
import { countDeed, type Deeds, onDeed, progressOf, todaysStart } from '../../core/deeds';
import { Refusal } from '../../core/errorCodes';
import { defineNotice, NoticeAt, refuse } from '../../core/notices';
import type { Player } from '../../core/players';
import { rewardAndShow, spend } from '../../core/values';
import { fightersOf, heroCard, registerStrength, sendStrength } from '../../hero/lineup/strength';
import type { Feature, GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import {
  addGuildFields,
  addMemberFields,
  addNews,
  followLeaving,
  type Guild,
  guildOf,
  jobIn,
  membersOf,
  onMemberEnter,
} from '../core/guilds';
import { levelOf } from '../core/tables';
import { technologyBonus } from '../science/server';
import {
  actForMember,
  actForSimulatedMembers,
  addActivity,
  addDonation,
  countForTargets,
  pointsOf,
  progressOfTarget,
  sharedProgressOf,
  visitMinute,
} from './sharedProgress';
import {
  averageSkillLevel,
  boxes,
  deedOf,
  donationBoxes,
  donations,
  skillAt,
  skillId,
  skills,
  targetBoxes,
  targetDeeds,
  targets,
  tasks,
  weeks,
} from './tables';

/** Progress and claimed rewards of a member. */
interface Programme {
  // Today
  /** True if the member has signed in. */
  isSigned: boolean;
  /** Id of the kind of donation; 0 for none. */
  donation: number;
  /** Ids of the opened boxes for donations. */
  donationBoxes: number[];
  /** Activity points. */
  activity: number;
  /** Numbers of the claimed tasks, by type. The tasks of each type are numbered from 1. */
  claimed: Record<number, number[]>;
  /** Ids of the opened boxes for activity points. */
  boxes: number[];
  /** Deeds of the role at the start of the day. */
  since: Deeds;
  // This week
  /** Number of the week. */
  week: number;
  /** Activity points. */
  weekActivity: number;
  /** Ids of the opened boxes for the weekly targets. */
  targetBoxes: number[];
  /** Activity points of last week. */
  last: number;
  /** Claimed rewards for last week's activity, values of `Kind`. */
  lastClaimed: number[];

  /** Levels by skill id. */
  skills: Record<number, number>;
  /** Deeds that have been counted for the weekly targets. */
  counted: Deeds;
}
declare module '../../server/World' {
  interface Role {
    programme: Programme;
  }
}

const largestDonationNotice = defineNotice({
  id: 1820,
  at: NoticeAt.GUILD,
  text: '{0}为公会慷慨解囊，大家的宝箱更近了！',
});
/** Number of members in the answer to `GuildMvpRanksCMD`. */
const BEST_MEMBERS = 3;
/** Kinds of weekly rewards: for the member's own activity points, and for those of all members. */
const Kind = { OWN: 1, GUILD: 2 } as const;
type Kind = (typeof Kind)[keyof typeof Kind];

const taskTypes = [...new Set(tasks.rows.map(({ $_type }) => $_type))];
const infoOf = (role: Role, $_type: number) =>
  new GuildHuoyueInfo({
    $_type,
    $_progress: progressOf(role, deedOf($_type), role.programme.since),
    $_gainIdList: role.programme.claimed[$_type] ?? [],
  });

addMemberFields((role) => {
  const { programme } = role;
  return {
    $_donateType: programme.donation,
    $_jsGains: programme.donationBoxes,
    $_huoyueGains: programme.boxes,
    $_huoyueVal: programme.activity,
    $_dailySign: Number(programme.isSigned),
    $_roleSkills: new Map(Object.entries(programme.skills).map(([id, level]) => [Number(id), level])),
    $_tasks: taskTypes.map((type) => infoOf(role, type)),
  };
});
addGuildFields((guild, server) => {
  const { given, total } = sharedProgressOf(server, guild);
  return { $_jsProgress: given, $_jsTotalPro: total };
});
/** Sends the weekly targets. */
function sendWeek(server: GameServer, role: Role, guild: Guild): void {
  const progress = sharedProgressOf(server, guild);
  const $_tasks = targets.rows.map(
    (target) => new GuildTargetTaskInfo({ id: target.id, $_progress: progressOfTarget(progress, target) }),
  );
  server.push(GuildHyTargetInitCMD, { $_tasks }, role);
  server.push(GuildHyTargetRewardCMD, { $_boxes: role.programme.targetBoxes }, role);
  server.push(GuildHyTargetPointCMD, { $_points: pointsOf(progress) }, role);
}

// Skills strengthen the heroes of one location, technologies strengthen all heroes

const SKILL_KINDS = [1, 2, 3, 4];
registerStrength('guild', (role, position) => {
  const hero = fightersOf(role).find(({ pos }) => pos === position);
  if (!hero || !role.programme) return '';
  const { location } = heroCard(hero);
  const skills = SKILL_KINDS.flatMap((kind) => {
    const id = skillId(location, kind);
    return skillAt(id, role.programme.skills[id] ?? 0)?.$_attr ?? [];
  });
  return [...skills, technologyBonus(role)].filter(Boolean).join('|');
});
/** Returns whether this is the next skill to raise for its location: the first of the four with the lowest level. */
function isNext({ skills: levels }: Programme, id: number): boolean {
  const location = Math.floor(id / 10);
  const skillIds = SKILL_KINDS.map((kind) => skillId(location, kind));
  const lowestLevel = Math.min(...skillIds.map((skill) => levels[skill] ?? 0));
  return skillIds.find((skill) => (levels[skill] ?? 0) === lowestLevel) === id;
}

// Weekly rewards

const sum = (values: readonly number[]) => values.reduce((total, value) => total + value, 0);
/**
 * Returns the amount of a weekly reward that a member receives. It depends on the activity points and on his `job` in
 * the guild. All members share the reward of the kind `GUILD`, so `jobs` contains the jobs of all members.
 */
function amountOf(points: number, kind: Kind, job: number, jobs: readonly number[]): number {
  const reward = weeks.rows.findLast(({ $_type, $_progress }) => $_type === kind && $_progress <= points);
  if (!reward) return 0;
  const rates = new Map(reward.$_rates.split('|').map((pair) => pair.split(',').map(Number) as [number, number]));
  const rateOf = (anyJob: number) => rates.get(anyJob) ?? Number.NaN;
  const weighted = gainsOf(reward.$_gain)[0].count * rateOf(job);
  return Math.max(1, Math.floor(weighted / (kind === Kind.OWN ? FULL_RATE : sum(jobs.map(rateOf)))));
}
/**
 * Returns the activity points that count for a reward of a past week. `ownPoints` are those of the member in that week.
 */
function pointsFor(server: GameServer, role: Role, guild: Guild, kind: Kind, week: number, ownPoints: number): number {
  if (kind === Kind.OWN) return ownPoints;
  const { active = {} } = sharedProgressOf(server, guild).past?.[week] ?? {};
  // Members who collected no activity points for this guild in that week cannot claim a share.
  return role.id in active ? sum(Object.values(active)) : 0;
}
/** Returns the amount of a weekly reward for a member of the guild. */
function amountFor(server: GameServer, role: Role, guild: Guild, kind: Kind, points: number): number {
  const jobs = membersOf(server, role, guild).map(({ guildJob }) => guildJob);
  return amountOf(points, kind, jobIn(guild, role.id), jobs);
}
const weekGains = (kind: Kind, amount: number) => `${kind === Kind.OWN ? 'gold' : 'donate'},${amount}`;

/**
 * Returns last week's reward if the member can still claim it. Otherwise, returns the reward for this week's points so
 * far. If `includesClaimed` is true, returns last week's reward even after the member has claimed it.
 */
function weekInfoOf(
  server: GameServer,
  role: Role,
  guild: Guild,
  kind: Kind,
  includesClaimed = false,
): GuildHyWeekInfo {
  const { programme } = role;
  const job = jobIn(guild, role.id);
  const lastPoints = pointsFor(server, role, guild, kind, programme.week - 1, programme.last);
  const num = amountFor(server, role, guild, kind, lastPoints);
  const $_isGain = programme.lastClaimed.includes(kind);
  if (num && (!$_isGain || includesClaimed)) {
    return new GuildHyWeekInfo({ job, $_value: lastPoints, num, $_isLast: true, $_isGain });
  }
  const { active } = sharedProgressOf(server, guild);
  const points = kind === Kind.OWN ? programme.weekActivity : sum(Object.values(active).map(([, week]) => week));
  return new GuildHyWeekInfo({ job, $_value: points, num: amountFor(server, role, guild, kind, points) });
}
const weekInfosOf = (
  server: GameServer,
  role: Role,
  guild: Guild,
  includesClaimed = false,
): Answer<InstanceType<typeof GuildHuoyueWeekInfoCMD>> => ({
  $_hyWeekRole: weekInfoOf(server, role, guild, Kind.OWN, includesClaimed),
  $_hyWeekGuild: weekInfoOf(server, role, guild, Kind.GUILD, includesClaimed),
});

export const programmeServer: Feature = (server) => {
  const { answer, push, rolePart, eachDay, eachMinute, onGrowTo } = server;
  onMemberEnter(server, (role, guild) => sendWeek(server, role, guild));
  const newDay = (since: Deeds) => ({
    isSigned: false,
    donation: 0,
    donationBoxes: [],
    activity: 0,
    claimed: {},
    boxes: [],
    since,
  });
  rolePart('programme', () => ({
    ...newDay({}),
    week: 0,
    weekActivity: 0,
    targetBoxes: [],
    last: 0,
    lastClaimed: [],
    skills: {},
    counted: {},
  }));
  server.eachRole((role) => {
    // Only for new roles
    if (role.programme.week) return;
    Object.assign(role.programme, { ...newDay(todaysStart(role)), week: server.weekOf(), counted: { ...role.deeds } });
  });
  /** Returns the boxes for the weekly targets. `points` are those of the guild. */
  const targetClaims = (claimed: number[], points: number): Claims => ({
    claimed,
    rewards: targetBoxes.rows.map(({ id, $_reward: gains, $_pointCount }) => {
      return { id, gains, isReached: points >= $_pointCount };
    }),
  });
  /** Returns the boxes for the targets of the week in which the role last played. */
  const targetClaimsOf = (role: Role, guild: Guild): Claims => {
    const { week, targetBoxes: claimed } = role.programme;
    const progress = sharedProgressOf(server, guild);
    return targetClaims(claimed, week === progress.week ? pointsOf(progress) : (progress.past?.[week]?.points ?? 0));
  };
  /** Returns the rewards for the activity of a past week. `ownPoints` are those of the member in that week. */
  const weekClaims = (role: Role, guild: Guild, week: number, ownPoints: number, claimed: number[]): Claims => ({
    claimed,
    rewards: Object.values(Kind).map((kind) => {
      const points = pointsFor(server, role, guild, kind, week, ownPoints);
      const amount = amountFor(server, role, guild, kind, points);
      return { id: kind, gains: weekGains(kind, amount), isReached: amount > 0 };
    }),
  });
  /** Returns the rewards for the activity of the week before the one in which the role last played. */
  const lastWeekClaims = (role: Role, guild: Guild): Claims => {
    const { week, last, lastClaimed } = role.programme;
    return weekClaims(role, guild, week - 1, last, lastClaimed);
  };
  /** Returns the guild of a role that last played in an earlier week. Returns undefined for other roles. */
  const guildAfterWeek = (role: Role) => (role.programme.week === server.weekOf() ? undefined : guildOf(server, role));
  mailUnclaimed(server, '公会目标', (role) => {
    const guild = guildAfterWeek(role);
    return guild ? [targetClaimsOf(role, guild)] : [];
  });
  mailUnclaimed(server, '公会每周奖励', (role) => {
    const guild = guildAfterWeek(role);
    if (!guild) return [];
    const { week, weekActivity } = role.programme;
    // The rewards of a week expire at the end of the next one. If the member last played in week 5, those of week 4
    // expire when week 6 begins, and those of week 5 when week 7 begins.
    const haveBothExpired = server.weekOf() > week + 1;
    return [lastWeekClaims(role, guild), ...(haveBothExpired ? [weekClaims(role, guild, week, weekActivity, [])] : [])];
  });
  // A player who has left his guild can no longer claim its rewards. So mail them before he leaves.
  followLeaving(server, (role) => {
    const guild = guildOf(server, role);
    if (guild)
      mailUnclaimedNow(server, role, '你在原公会的活动', [targetClaimsOf(role, guild), lastWeekClaims(role, guild)]);
  });
  eachDay((role) => {
    const { programme } = role;
    Object.assign(programme, newDay(todaysStart(role)));
    const week = server.weekOf();
    if (week === programme.week) return;
    const last = week === programme.week + 1 ? programme.weekActivity : 0;
    Object.assign(programme, { week, last, lastClaimed: [], weekActivity: 0, targetBoxes: [] });
    server.after(0, () => {
      const guild = guildOf(server, role);
      if (guild) sendWeek(server, role, guild);
    });
  });
  eachMinute((serverId, minute) => actForSimulatedMembers(server, serverId, minute));

  /**
   * Creates a handler for requests that only members can make. `reply` returns the response, or a value of `Refusal` to
   * refuse the request.
   */
  const forMembers =
    <Ask, Reply>(reply: (role: Role, guild: Guild, ask: Ask) => Reply | number) =>
    (role: Role, ask: Ask): Reply | undefined => {
      const guild = guildOf(server, role);
      const result = guild ? reply(role, guild, ask) : Refusal.IMPOSSIBLE;
      if (typeof result !== 'number') return result;
      refuse(server, role, result);
      return undefined;
    };
  /** Opens a box if its progress has been reached. Returns 0, or why that is not possible. */
  const openBox = (
    role: Role,
    rows: readonly { id: number; $_gain: string }[],
    id: number,
    claimed: number[],
    isReached: (id: number) => boolean,
  ): number => {
    const rewards = rows.map((row) => ({ id: row.id, gains: row.$_gain, isReached: isReached(row.id) }));
    return claim(server, role, { claimed, rewards }, id);
  };

  answer(
    GuildDailySignCMD,
    forMembers((role, guild) => {
      if (role.programme.isSigned) return Refusal.CLAIMED;
      role.programme.isSigned = true;
      countForTargets(server, guild, 'sign', 1);
      rewardAndShow(server, role, levelOf(guild.level).$_dailyaward);
      return {};
    }),
  );

  // Donations

  answer(
    GuildDonateCMD,
    forMembers((role, guild, { type }) => {
      const donation = donations.rows.find(({ id }) => id === type);
      if (!donation) return Refusal.WRONG;
      if (role.programme.donation) return Refusal.CLAIMED;
      if (!spend(server, role, donation.$_loss)) return Refusal.ITEMS;
      role.programme.donation = type;
      addDonation(server, guild, type);
      if (type === donations.rows.length) addNews(server, guild, largestDonationNotice, role);
      rewardAndShow(server, role, donation.$_gain);
      countDeed(server, role, 'donate');
      return { $_donateType: type };
    }),
  );
  answer(
    GuildJsGainsCMD,
    forMembers((role, guild, { $_gainId }) => {
      const { given } = sharedProgressOf(server, guild);
      const isReached = (id: number) => given >= donationBoxes.rows[id - 1].$_progress;
      const refusal = openBox(role, donationBoxes.rows, $_gainId, role.programme.donationBoxes, isReached);
      return refusal || { $_gained: $_gainId };
    }),
  );

  // Skills

  answer(
    GuildRoleSkillCMD,
    forMembers((role, guild, { $_skillId: id }) => {
      const $_lev = (role.programme.skills[id] ?? 0) + 1;
      const next = skillAt(id, $_lev);
      if (!next || !isNext(role.programme, id)) return Refusal.WRONG;
      if (guild.level < next.$_guildLev) return Refusal.NOT_DONE;
      if (!spend(server, role, next.$_loss)) return Refusal.ITEMS;
      role.programme.skills[id] = $_lev;
      sendStrength(server, role);
      return { id, $_lev };
    }),
  );

  // Tasks and activity points

  onDeed(server, (role, deed) => {
    // Deeds of a new role can be counted before `programme` exists.
    if (!role.programme?.week) return;
    const { counted } = role.programme;
    const count = (role.deeds[deed] ?? 0) - (counted[deed] ?? 0);
    counted[deed] = role.deeds[deed];
    const guild = guildOf(server, role);
    if (!guild) return;
    if (count > 0 && targetDeeds.includes(deed))
      countForTargets(server, guild, deed as (typeof targetDeeds)[number], count);
    const taskType = taskTypes.find((type) => deedOf(type) === deed);
    if (taskType) push(GuildHuoyueInfoCMD, { $_task: infoOf(role, taskType) }, role);
  });
  answer(
    GuildHuoyueValCMD,
    forMembers((role, guild, { $_type, $_gainIdx }) => {
      const { programme } = role;
      const task = tasks.rows.find((row) => row.$_type === $_type && row.$_index === $_gainIdx);
      if (!task) return Refusal.WRONG;
      const claimed = programme.claimed[$_type] ?? [];
      if (claimed.includes($_gainIdx)) return Refusal.CLAIMED;
      if (infoOf(role, $_type).$_progress < task.$_progress) return Refusal.NOT_DONE;
      programme.claimed[$_type] = [...claimed, $_gainIdx];
      const points = task.$_addHuoyue;
      programme.activity += points;
      programme.weekActivity += points;
      addActivity(sharedProgressOf(server, guild), role.id, points);
      push(GuildHuoyueInfoCMD, { $_task: infoOf(role, $_type) }, role);
      return { $_huoyueVal: programme.activity };
    }),
  );
  answer(
    GuildHuoyueGainCMD,
    forMembers((role, _, { $_gainId }) => {
      const { programme } = role;
      const isReached = (id: number) => programme.activity >= boxes.rows[id - 1].$_progress;
      return openBox(role, boxes.rows, $_gainId, programme.boxes, isReached) || { $_gained: $_gainId };
    }),
  );

  // Ranking by activity points

  /** Returns all members, those with the most points of this week first. */
  const rankingOf = (role: Role, guild: Guild) => {
    const { active } = sharedProgressOf(server, guild);
    const pointsOfMember = ({ id }: Player) => active[id] ?? [0, 0];
    const byPoints = (a: Player, b: Player) => {
      const [[todayA, weekA], [todayB, weekB]] = [pointsOfMember(a), pointsOfMember(b)];
      return weekB - weekA || todayB - todayA;
    };
    return membersOf(server, role, guild)
      .sort(byPoints)
      .map((member, i) => {
        const [$_dayValue, $_weekValue] = pointsOfMember(member);
        return {
          id: member.id,
          $_name: member.name,
          sex: member.sex,
          $_icon: member.portrait,
          $_iconBack: member.frame,
          fc: member.power,
          $_rank: i + 1,
          lev: member.level,
          $_guildJob: member.guildJob,
          $_dayValue,
          $_weekValue,
        };
      });
  };
  answer(
    GuildHuoyueRanksCMD,
    forMembers((role, guild) => ({ $_ranks: rankingOf(role, guild).map((member) => new GuildHyRankInfo(member)) })),
  );
  answer(
    GuildMvpRanksCMD,
    forMembers((role, guild) => ({
      $_mvpRankInfos: rankingOf(role, guild)
        .filter(({ $_weekValue }) => $_weekValue)
        .slice(0, BEST_MEMBERS)
        .map(
          ({ id: rid, $_rank, $_name, fc, sex, $_icon, $_iconBack }) =>
            new GuildMvpRankInfo({ rid, $_rank, $_name, fc, sex, $_icon, $_iconBack }),
        ),
    })),
  );

  // Weekly rewards and targets

  answer(
    GuildHuoyueWeekInfoCMD,
    forMembers((role, guild) => weekInfosOf(server, role, guild)),
  );
  answer(
    GuildHuoyueWeekGainCMD,
    forMembers((role, guild, { $_type }) => {
      if ($_type !== Kind.OWN && $_type !== Kind.GUILD) return Refusal.WRONG;
      const { $_isLast, num } = weekInfoOf(server, role, guild, $_type);
      if (!$_isLast) return Refusal.NOT_DONE;
      role.programme.lastClaimed.push($_type);
      rewardAndShow(server, role, weekGains($_type, num));
      push(GuildHuoyueWeekInfoCMD, weekInfosOf(server, role, guild, true), role);
      return undefined;
    }),
  );
  answer(
    GuildHyTargetRewardCMD,
    forMembers((role, guild, { id }) => {
      const { targetBoxes: claimed } = role.programme;
      const claims = targetClaims(claimed, pointsOf(sharedProgressOf(server, guild)));
      return claim(server, role, claims, id) || { $_boxes: claimed };
    }),
  );

  // Gives a test role and its guild what they would usually have on this day of the week.
  onGrowTo((role, level) => {
    const { programme } = role;
    const skillLevel = averageSkillLevel(level);
    // The last two skills of each location are one level behind.
    programme.skills = Object.fromEntries(
      [...new Set(skills.rows.map(({ id }) => id))].map((id) => [id, Math.max(0, skillLevel - (id % 10 > 2 ? 1 : 0))]),
    );
    Object.assign(programme, { counted: { ...role.deeds }, since: todaysStart(role) });
    sendStrength(server, role);
    const guild = guildOf(server, role);
    if (!guild) return;
    const day = server.dayOf();
    /** Number of days of this week that are over. */
    const pastDays = (day + 3) % 7;
    const progress = sharedProgressOf(server, guild);
    const lastWeek = progress.past?.[progress.week - 1]?.active ?? {};
    progress.past = { ...progress.past, [progress.week - 1]: { points: 0, active: lastWeek } };
    if (!Object.keys(progress.active).length) {
      const others = membersOf(server, role, guild).filter(({ id }) => id !== role.id);
      const minuteOfDay = (server.seconds - server.secondsAt(day)) / 60;
      for (const { id } of others.filter((other) => visitMinute(other.id) < minuteOfDay))
        actForMember(server, guild, id, day);
      for (const { id } of others) {
        addActivity(progress, id, 0);
        const [todaysPoints] = progress.active[id];
        progress.active[id] = [todaysPoints, todaysPoints + 20 * pastDays * (1 + (id % 5))];
        lastWeek[id] = 120 * (1 + (id % 5));
      }
      const doneToday = { ...progress.done };
      for (const { $_taskType, $_progressAll } of targets.rows) {
        const deed = targetDeeds[$_taskType - 1];
        progress.done[deed] = (doneToday[deed] ?? 0) + Math.round(0.2 * pastDays * $_progressAll);
      }
    }
    programme.weekActivity = 60 * pastDays;
    programme.last = server.openDayOf(role) > 1 ? 7 * 60 : 0;
    progress.active[role.id] = [0, programme.weekActivity];
    if (programme.last) lastWeek[role.id] = programme.last;
  });

  server.onCollect('improve', ({ ask, untilNothingChanges }) => {
    // Raise all skills in turn, one level at a time.
    const ids = new Set(skills.rows.map(({ id }) => id));
    untilNothingChanges(() => {
      for (const $_skillId of ids) ask(GuildRoleSkillCMD, { $_skillId });
    });
  });
  server.onCollect('startToday', ({ role }) => {
    role.programme.since = todaysStart(role);
  });
};

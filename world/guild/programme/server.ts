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
import { type Claims, claim, mailUnclaimed } from '../../core/claims';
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
  addDone,
  doingsOf,
  pointsOf,
  progressOfTarget,
} from './doings';
import {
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
  usualSkill,
  weeks,
} from './tables';

interface Programme {
  // Today
  isSigned: boolean;
  /** Type of the donation; 0 for none. */
  donation: number;
  donationBoxes: number[];
  activity: number;
  /** Claimed steps of the tasks, by type. */
  claimed: Record<number, number[]>;
  boxes: number[];
  since: Deeds;
  // This week
  week: number;
  weekActivity: number;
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

const generous = defineNotice({ id: 1820, at: NoticeAt.GUILD, text: '{0}为公会慷慨解囊，大家的宝箱更近了！' });
const BEST = 3;
/** Weekly rewards: for the member's own activity points, and for those of all members. */
const Kind = { OWN: 1, GUILD: 2 } as const;
type Kind = (typeof Kind)[keyof typeof Kind];

const types = [...new Set(tasks.rows.map(({ $_type }) => $_type))];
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
    $_tasks: types.map((type) => infoOf(role, type)),
  };
});
addGuildFields((guild, server) => {
  const { given, total } = doingsOf(server, guild);
  return { $_jsProgress: given, $_jsTotalPro: total };
});
/** Sends the weekly targets and the state of last week's rewards. */
function sendWeek(server: GameServer, role: Role, guild: Guild): void {
  const doings = doingsOf(server, guild);
  const $_tasks = targets.rows.map(
    (target) => new GuildTargetTaskInfo({ id: target.id, $_progress: progressOfTarget(doings, target) }),
  );
  server.push(GuildHyTargetInitCMD, { $_tasks }, role);
  server.push(GuildHyTargetRewardCMD, { $_boxes: role.programme.targetBoxes }, role);
  server.push(GuildHyTargetPointCMD, { $_points: pointsOf(doings) }, role);
  server.pushOptional(GuildHuoyueWeekInfoCMD, weekOf(server, role, guild), role);
}
onMemberEnter(sendWeek);

// Skills strengthen the heroes of a position, technologies strengthen all heroes

const KINDS = [1, 2, 3, 4];
registerStrength('guild', (role, position) => {
  const hero = fightersOf(role).find(({ pos }) => pos === position);
  if (!hero || !role.programme) return '';
  const { place } = heroCard(hero);
  const skills = KINDS.flatMap((kind) => {
    const id = skillId(place, kind);
    return skillAt(id, role.programme.skills[id] ?? 0)?.$_attr ?? [];
  });
  return [...skills, technologyBonus(role)].filter(Boolean).join('|');
});
/** True if this is the next skill to raise for its position. */
function isNext({ skills: levels }: Programme, id: number): boolean {
  const all = KINDS.map((kind) => skillId(Math.floor(id / 10), kind));
  const least = Math.min(...all.map((one) => levels[one] ?? 0));
  return all.find((one) => (levels[one] ?? 0) === least) === id;
}

// Weekly rewards

function amountOf(value: number, kind: Kind, job: number, jobs: readonly number[]): number {
  const tier = weeks.rows.findLast(({ $_type, $_progress }) => $_type === kind && $_progress <= value);
  if (!tier) return 0;
  const rate = (one: number) =>
    Number(
      tier.$_rates
        .split('|')
        .find((pair) => pair.startsWith(`${one},`))
        ?.split(',')[1],
    );
  const whole = gainsOf(tier.$_gain)[0].count * rate(job);
  const share = kind === Kind.OWN ? whole / FULL_RATE : whole / jobs.reduce((sum, one) => sum + rate(one), 0);
  return Math.max(1, Math.floor(share));
}
const sum = (values: readonly number[]) => values.reduce((all, one) => all + one, 0);
/** Activity that counts for a reward of a past week. `own` is the member's activity in that week. */
function activityIn(server: GameServer, role: Role, guild: Guild, kind: Kind, week: number, own: number): number {
  if (kind === Kind.OWN) return own;
  const { active = {} } = doingsOf(server, guild).past?.[week] ?? {};
  // Members who were in another guild at that time have no share.
  return role.id in active ? sum(Object.values(active)) : 0;
}
function amountFor(server: GameServer, role: Role, guild: Guild, kind: Kind, activity: number): number {
  const jobs = membersOf(server, role, guild).map(({ guildJob }) => guildJob);
  return amountOf(activity, kind, jobIn(guild, role.id), jobs);
}
const weekGains = (kind: Kind, num: number) => `${kind === Kind.OWN ? 'gold' : 'donate'},${num}`;

/**
 * Last week's reward until it is claimed, then this week's present state. With `isClaiming`, last week's reward is returned
 * even if it was just claimed.
 */
function resultOf(server: GameServer, role: Role, guild: Guild, kind: Kind, isClaiming = false): GuildHyWeekInfo {
  const { programme } = role;
  const job = jobIn(guild, role.id);
  const before = activityIn(server, role, guild, kind, programme.week - 1, programme.last);
  const num = amountFor(server, role, guild, kind, before);
  const $_isGain = programme.lastClaimed.includes(kind);
  if (num && (!$_isGain || isClaiming)) {
    return new GuildHyWeekInfo({ job, $_value: before, num, $_isLast: true, $_isGain });
  }
  const { active } = doingsOf(server, guild);
  const now = kind === Kind.OWN ? programme.weekActivity : sum(Object.values(active).map(([, week]) => week));
  return new GuildHyWeekInfo({ job, $_value: now, num: amountFor(server, role, guild, kind, now) });
}
const weekOf = (
  server: GameServer,
  role: Role,
  guild: Guild,
  isClaiming = false,
): Answer<InstanceType<typeof GuildHuoyueWeekInfoCMD>> => ({
  $_hyWeekRole: resultOf(server, role, guild, Kind.OWN, isClaiming),
  $_hyWeekGuild: resultOf(server, role, guild, Kind.GUILD, isClaiming),
});

export const programmeServer: Feature = (server) => {
  const { answer, push, rolePart, eachDay, eachMinute, onGrowTo } = server;
  const today = (role: Role, since = todaysStart(role)) => ({
    isSigned: false,
    donation: 0,
    donationBoxes: [],
    activity: 0,
    claimed: {},
    boxes: [],
    since,
  });
  rolePart('programme', () => ({
    isSigned: false,
    donation: 0,
    donationBoxes: [],
    activity: 0,
    claimed: {},
    boxes: [],
    since: {},
    week: 0,
    weekActivity: 0,
    targetBoxes: [],
    last: 0,
    lastClaimed: [],
    skills: {},
    counted: {},
  }));
  server.eachRole((role) => {
    if (role.programme.week) return;
    Object.assign(role.programme, { ...today(role), week: server.weekOf(), counted: { ...role.deeds } });
  });
  const boxesOf = (claimed: number[], points: number): Claims => ({
    claimed,
    rewards: targetBoxes.rows.map(({ id, $_reward: gains, $_pointCount }) => {
      return { id, gains, isReached: points >= $_pointCount };
    }),
  });
  /** Guild of a member whose stored week has ended; undefined during the week. */
  const guildAfterWeek = (role: Role) => (role.programme.week === server.weekOf() ? undefined : guildOf(server, role));
  mailUnclaimed(server, '公会目标', (role) => {
    const guild = guildAfterWeek(role);
    if (!guild) return [];
    const { week, targetBoxes: claimed } = role.programme;
    return [boxesOf(claimed, doingsOf(server, guild).past?.[week]?.points ?? 0)];
  });
  mailUnclaimed(server, '公会每周奖励', (role) => {
    const guild = guildAfterWeek(role);
    if (!guild) return [];
    const { week, last, lastClaimed, weekActivity } = role.programme;
    const rewardsOf = (week: number, own: number, claimed: number[]): Claims => ({
      claimed,
      rewards: Object.values(Kind).map((kind) => {
        const num = amountFor(server, role, guild, kind, activityIn(server, role, guild, kind, week, own));
        return { id: kind, gains: weekGains(kind, num), isReached: num > 0 };
      }),
    });
    // Last week's rewards can still be claimed. Mail them only if the player has been away for more than a week.
    const isLongAgo = server.weekOf() > week + 1;
    return [rewardsOf(week - 1, last, lastClaimed), ...(isLongAgo ? [rewardsOf(week, weekActivity, [])] : [])];
  });
  eachDay((role) => {
    const { programme } = role;
    Object.assign(programme, today(role));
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

  /** Wraps an answer for members only. A number as the result refuses the request with that reason. */
  const ofMember =
    <Ask, Reply>(reply: (role: Role, guild: Guild, ask: Ask) => Reply | number) =>
    (role: Role, ask: Ask): Reply | undefined => {
      const guild = guildOf(server, role);
      const told = guild ? reply(role, guild, ask) : Refusal.IMPOSSIBLE;
      if (typeof told !== 'number') return told;
      refuse(server, role, told);
      return undefined;
    };
  /** Opens a box if the player has reached its progress. */
  const open = (
    role: Role,
    list: readonly { id: number; $_gain: string }[],
    id: number,
    claimed: number[],
    isReached: (box: number) => boolean,
  ): number => {
    const rewards = list.map(({ id, $_gain: gains }) => ({ id, gains, isReached: isReached(id) }));
    return claim(server, role, { claimed, rewards }, id);
  };

  answer(
    GuildDailySignCMD,
    ofMember((role, guild) => {
      if (role.programme.isSigned) return Refusal.CLAIMED;
      role.programme.isSigned = true;
      addDone(server, guild, 'sign', 1);
      rewardAndShow(server, role, levelOf(guild.level).$_dailyaward);
      return {};
    }),
  );

  // Donations

  answer(
    GuildDonateCMD,
    ofMember((role, guild, { type }) => {
      const kind = donations.rows.find(({ id }) => id === type);
      if (!kind) return Refusal.WRONG;
      if (role.programme.donation) return Refusal.CLAIMED;
      if (!spend(server, role, kind.$_loss)) return Refusal.ITEMS;
      role.programme.donation = type;
      addDonation(server, guild, type);
      if (type === donations.rows.length) addNews(server, guild, generous, role);
      rewardAndShow(server, role, kind.$_gain);
      countDeed(server, role, 'donate');
      return { $_donateType: type };
    }),
  );
  answer(
    GuildJsGainsCMD,
    ofMember((role, guild, { $_gainId }) => {
      const { given } = doingsOf(server, guild);
      const isReached = (id: number) => given >= donationBoxes.rows[id - 1].$_progress;
      return (
        open(role, donationBoxes.rows, $_gainId, role.programme.donationBoxes, isReached) || { $_gained: $_gainId }
      );
    }),
  );

  // Skills

  answer(
    GuildRoleSkillCMD,
    ofMember((role, guild, { $_skillId: id }) => {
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

  // Activity

  onDeed(server, (role, deed) => {
    // A new role can do things before all its parts have been created.
    if (!role.programme?.week) return;
    const { counted } = role.programme;
    const count = (role.deeds[deed] ?? 0) - (counted[deed] ?? 0);
    counted[deed] = role.deeds[deed];
    const guild = guildOf(server, role);
    if (!guild) return;
    if (count > 0 && targetDeeds.includes(deed)) addDone(server, guild, deed as (typeof targetDeeds)[number], count);
    const type = types.find((one) => deedOf(one) === deed);
    if (type) push(GuildHuoyueInfoCMD, { $_task: infoOf(role, type) }, role);
  });
  answer(
    GuildHuoyueValCMD,
    ofMember((role, guild, { $_type, $_gainIdx }) => {
      const { programme } = role;
      const task = tasks.rows.find((row) => row.$_type === $_type && row.$_index === $_gainIdx);
      if (!task) return Refusal.WRONG;
      const isClaimed = (one: typeof task) => !!programme.claimed[one.$_type]?.includes(one.$_index);
      const isDone = (one: typeof task) => infoOf(role, one.$_type).$_progress >= one.$_progress;
      if (isClaimed(task)) return Refusal.CLAIMED;
      if (!isDone(task)) return Refusal.NOT_DONE;
      // One tap claims all finished tasks.
      const ready = tasks.rows.filter((one) => isDone(one) && !isClaimed(one));
      for (const { $_type: type, $_index } of ready)
        programme.claimed[type] = [...(programme.claimed[type] ?? []), $_index];
      const activity = ready.reduce((sum, one) => sum + one.$_addHuoyue, 0);
      programme.activity += activity;
      programme.weekActivity += activity;
      addActivity(doingsOf(server, guild), role.id, activity);
      // The client starts its animation at the last type sent, so send the tapped one last.
      const others = ready.map((one) => one.$_type).filter((type) => type !== $_type);
      for (const type of new Set([...others, $_type])) push(GuildHuoyueInfoCMD, { $_task: infoOf(role, type) }, role);
      return { $_huoyueVal: programme.activity };
    }),
  );
  answer(
    GuildHuoyueGainCMD,
    ofMember((role, _, { $_gainId }) => {
      const { programme } = role;
      const isReached = (id: number) => programme.activity >= boxes.rows[id - 1].$_progress;
      return open(role, boxes.rows, $_gainId, programme.boxes, isReached) || { $_gained: $_gainId };
    }),
  );

  // Ranking by activity

  const ranked = (role: Role, guild: Guild) => {
    const { active } = doingsOf(server, guild);
    const of = ({ id }: Player) => active[id] ?? [0, 0];
    return membersOf(server, role, guild)
      .sort((a, b) => of(b)[1] - of(a)[1] || of(b)[0] - of(a)[0])
      .map((one, i) => {
        const [$_dayValue, $_weekValue] = of(one);
        const looks = { $_name: one.name, sex: one.sex, $_icon: one.portrait, $_iconBack: one.frame, fc: one.power };
        return {
          ...looks,
          id: one.id,
          $_rank: i + 1,
          lev: one.level,
          $_guildJob: one.guildJob,
          $_dayValue,
          $_weekValue,
        };
      });
  };
  answer(
    GuildHuoyueRanksCMD,
    ofMember((role, guild) => ({ $_ranks: ranked(role, guild).map((one) => new GuildHyRankInfo(one)) })),
  );
  answer(
    GuildMvpRanksCMD,
    ofMember((role, guild) => ({
      $_mvpRankInfos: ranked(role, guild)
        .filter(({ $_weekValue }) => $_weekValue)
        .slice(0, BEST)
        .map(
          ({ id: rid, $_rank, $_name, fc, sex, $_icon, $_iconBack }) =>
            new GuildMvpRankInfo({ rid, $_rank, $_name, fc, sex, $_icon, $_iconBack }),
        ),
    })),
  );

  // Weekly data

  answer(
    GuildHuoyueWeekInfoCMD,
    ofMember((role, guild) => weekOf(server, role, guild)),
  );
  answer(
    GuildHuoyueWeekGainCMD,
    ofMember((role, guild, { $_type }) => {
      if ($_type !== Kind.OWN && $_type !== Kind.GUILD) return Refusal.WRONG;
      const { $_isLast, num } = resultOf(server, role, guild, $_type);
      if (!$_isLast) return Refusal.NOT_DONE;
      role.programme.lastClaimed.push($_type);
      rewardAndShow(server, role, weekGains($_type, num));
      push(GuildHuoyueWeekInfoCMD, weekOf(server, role, guild, true), role);
      return undefined;
    }),
  );
  answer(
    GuildHyTargetRewardCMD,
    ofMember((role, guild, { id }) => {
      const { targetBoxes: claimed } = role.programme;
      return claim(server, role, boxesOf(claimed, pointsOf(doingsOf(server, guild))), id) || { $_boxes: claimed };
    }),
  );

  /** Test roles are in the middle of a week. */
  onGrowTo((role, level) => {
    const { programme } = role;
    const most = usualSkill(level);
    programme.skills = Object.fromEntries(
      [...new Set(skills.rows.map(({ id }) => id))].map((id) => [id, Math.max(0, most - (id % 10 > 2 ? 1 : 0))]),
    );
    Object.assign(programme, { counted: { ...role.deeds }, since: todaysStart(role) });
    sendStrength(server, role);
    const guild = guildOf(server, role);
    if (!guild) return;
    const day = server.dayOf();
    const doings = doingsOf(server, guild);
    const last = doings.past?.[doings.week - 1]?.active ?? {};
    doings.past = { ...doings.past, [doings.week - 1]: { points: 0, active: last } };
    if (!Object.keys(doings.active).length) {
      const others = membersOf(server, role, guild).filter(({ id }) => id !== role.id);
      for (const { id } of others.filter((_, i) => i % 2)) actForMember(server, guild, id, day);
      for (const { id } of others) {
        addActivity(doings, id, 0);
        const [own] = doings.active[id];
        doings.active[id] = [own, own + 60 * (1 + (id % 5))];
        last[id] = 120 * (1 + (id % 5));
      }
      for (const { $_taskType, $_progressAll } of targets.rows)
        doings.done[targetDeeds[$_taskType - 1]] = Math.round(0.6 * $_progressAll);
    }
    programme.weekActivity = 320;
    programme.last = server.openDayOf(role) > 1 ? 420 : 0;
    doings.active[role.id] = [0, programme.weekActivity];
    if (programme.last) last[role.id] = programme.last;
  });

  server.onCollect('improve', ({ ask, untilNothingChanges }) => {
    // Improve all skills in turn, one level at a time.
    const ids = new Set(skills.rows.map(({ id }) => id));
    untilNothingChanges(() => {
      for (const $_skillId of ids) ask(GuildRoleSkillCMD, { $_skillId });
    });
  });
  server.onCollect('startToday', ({ role }) => {
    role.programme.since = todaysStart(role);
  });
};

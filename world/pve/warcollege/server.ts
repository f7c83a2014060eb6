import { FULL_RATE } from '../../../src/core/config/rates';
import { NoticeParam, SysNoticeParamType } from '../../../src/core/links/notices';
import { AttrType } from '../../../src/hero/attributes/AttrType';
import { ItemsConst } from '../../../src/items/stores/ItemsConst';
import { windowIndex } from '../../../src/pve/warcollege/hours';
import {
  WarCollegeAttackCMD,
  WarCollegeBuyCMD,
  WarCollegeFocusCMD,
  WarCollegeFocusListCMD,
  WarCollegeFocusUpdateCMD,
  WarCollegeHurtCMD,
  WarCollegeInfoCMD,
  WarCollegeShareCMD,
  WarCollegeSummonCMD,
  WarCollegeTaskAwardCMD,
} from '../../../src/pve/warcollege/messages';
import { WarCollegeData, WarCollegeTeacher } from '../../../src/pve/warcollege/records';
import { AttackType, ShareType, TaskType } from '../../../src/pve/warcollege/WarCollegeConst';
import { openingHours } from '../../content/calendar';
import { card, qualities, stats } from '../../content/cast';
import { averageProgress, opensAt, power } from '../../content/curve';
import { amounts, goods } from '../../content/goods';
import { simulatedPlayer, simulatedPlayerNumber, simulatedPlayers } from '../../content/simulatedPlayers';
import { type Claims, claim, mailUnclaimedNow } from '../../core/claims';
import { countDeed } from '../../core/deeds';
import { Refusal } from '../../core/errorCodes';
import { onUnlock } from '../../core/gates';
import { sendMail } from '../../core/mail';
import { defineNotice, NoticeAt, notice, playing, refuse } from '../../core/notices';
import { board } from '../../core/players';
import { reward, spend } from '../../core/values';
import { fightersOf, heroCard, statValues } from '../../hero/lineup/strength';
import { uses } from '../../items/stores/server';
import { extraOf } from '../../items/stores/things';
import { pairsOf } from '../../pvp/arena/fights';
import type { Feature, GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { type Boss, fightForSimulatedPlayers } from '../worldboss/bosses';
import { BLUE_ORB, TICKET } from './goods';
import {
  CHANCES,
  costOfSummons,
  DISCOUNT_HOURS,
  ELITE_GRADE,
  events,
  GIFT_EVENT,
  gainsAt,
  giftGains,
  hpOf,
  MAX_FREE_TICKETS,
  MINUTES_PER_TICKET,
  stars,
  TICKET_PRICES,
  TICKETS_PER_ATTACK,
  tasks,
  teachers,
} from './tables';

/** A summoned teacher. */
interface Teacher extends Boss {
  id: number;
  server: number;
  /** Index in `teachers`. */
  kind: number;
  /** Id of the summoner, who can be a simulated player. */
  owner: number;
  /** Name of the summoner. */
  name: string;
  /** Ids of the players who can fight the teacher: the summoner, and those who have accepted an invitation. */
  followers: number[];
}
declare module '../../server/World' {
  interface World {
    /** `last` is the highest id of a teacher. */
    college?: { last: number; teachers: Teacher[] };
  }
  interface Role {
    college: {
      /** Number of the week to which the results below belong. */
      week: number;
      tickets: number;
      /** Time from which the role waits for the next free ticket, in server seconds. */
      ticketSince: number;
      /** Tickets bought today. */
      bought: number;
      // Results of the week: defeated teachers, elite ones among them, damage, invitations, points and claimed tasks
      kills: number;
      elites: number;
      damage: number;
      shares: number;
      score: number;
      claimed: number[];
      /** Level of the role at the beginning of the week. */
      level: number;
      /** Highest score of a week. */
      bestScore: number;
      /** Time from which the role can invite others again, in server seconds. */
      canShareFrom: number;
      /** The running fight. `cost` is the number of tickets. */
      fight?: { teacher: number; type: number; cost: number };
      /** Rewards of the last fight. */
      lastRewards: string;
      /** True if the role has received the items for its first summons. */
      hasFirstItems: boolean;
    };
  }
}

const UNLOCK_RULE = 89;
const SECONDS_BETWEEN_SHARES = 60;
/** Number of simulated players who accept an invitation. */
const INVITED_PLAYERS = 6;
/**
 * Interval in minutes at which simulated players summon a teacher. They only do so if their last one has been defeated.
 */
const INVITATION_MINUTES = 30;
/** Strength of a teacher, relative to the average power at its level. */
const STRENGTH = 0.2;
/** Additional factor for the attack. With it, an average line-up survives for about a minute. */
const ATTACK_FACTOR = 5;
/** Score of an average player at the end of a week. */
const AVERAGE_SCORE = 60;
/** `stats` expects the power divided by this number. */
const POWER_PER_STAT = 320;

const shared = defineNotice({ id: 2501, at: NoticeAt.WORLD, text: '{0}召唤了导师{1}，邀请大家一同挑战！{2}' });
const sharedInGuild = defineNotice({ id: 2502, at: NoticeAt.GUILD, text: '{0}召唤了导师{1}，邀请大家一同挑战！{2}' });
const killed = defineNotice({ id: 2503, at: NoticeAt.WORLD, text: '{0}给了导师{1}最后一击！' });

const link = (id: number) => new NoticeParam({ $_type: SysNoticeParamType.$_WAR_COLLEGE_TEACHER, $_content: `${id}` });
const nameOf = (teacher: Boss) => card(teacher.card).name;
const isOpen = (server: GameServer) => openingHours(server, 'warCollege').isOpen;
/** The cost of a double attack is divided by this number. */
const discountFactor = (server: GameServer) =>
  windowIndex(DISCOUNT_HOURS, new Date(1000 * server.seconds).getHours()) ? 2 : 1;
const canEnter = ({ values }: Role) => values.f_level >= opensAt(UNLOCK_RULE);

/** Adds up the rewards of the fight and of the victory, which contain the same items. */
function sumRewards(gains: string): [number, number][] {
  const sums = new Map<number, number>();
  for (const [item, count] of pairsOf(gains)) sums.set(item, (sums.get(item) ?? 0) + count);
  return [...sums];
}

uses.set(TICKET.id, (server, role) => {
  role.college.tickets++;
  server.atEndOfRequest(() => sendState(server, role));
  return '';
});

function addFreeTickets(server: GameServer, { college }: Role): void {
  const secondsPerTicket = 60 * MINUTES_PER_TICKET;
  if (college.tickets >= MAX_FREE_TICKETS) college.ticketSince = server.seconds;
  const newTickets = Math.min(
    MAX_FREE_TICKETS - college.tickets,
    Math.floor((server.seconds - college.ticketSince) / secondsPerTicket),
  );
  if (newTickets <= 0) return;
  college.tickets += newTickets;
  college.ticketSince =
    college.tickets >= MAX_FREE_TICKETS ? server.seconds : college.ticketSince + newTickets * secondsPerTicket;
}
/**
 * Returns the number of tickets that the role can use. This includes the cost of an unfinished fight, because the
 * player may have closed the page during the fight.
 */
const availableTickets = ({ college }: Role) => college.tickets + (college.fight?.cost ?? 0);
const infoOf = (server: GameServer, role: Role) => {
  addFreeTickets(server, role);
  const { college } = role;
  return {
    $_info: new WarCollegeData({
      $_times: availableTickets(role),
      $_buyTimes: college.bought,
      $_score: college.score,
      $_historyScore: college.bestScore,
      $_kill: college.kills,
      $_reward: college.claimed,
      $_hurt: Math.min(2e9, college.damage),
      $_share: Math.min(100, college.shares),
      $_eliteKill: college.elites,
      $_historyLv: college.level,
      $_chanllegeTime: college.ticketSince,
    }),
  };
};
function sendState(server: GameServer, role: Role): void {
  server.push(WarCollegeInfoCMD, infoOf(server, role), role);
}

export const warCollegeServer: Feature = (server) => {
  const { answer, push, rolePart, eachDay, eachMinute, onGrowTo, world } = server;
  rolePart('college', () => ({
    week: 0,
    tickets: MAX_FREE_TICKETS,
    ticketSince: 0,
    bought: 0,
    kills: 0,
    elites: 0,
    damage: 0,
    shares: 0,
    score: 0,
    claimed: [],
    level: 0,
    bestScore: 0,
    canShareFrom: 0,
    lastRewards: '',
    hasFirstItems: false,
  }));
  const collegeOfWorld = () => {
    world.college ??= { last: 0, teachers: [] };
    return world.college;
  };
  const tasksOf = ({ college }: Role): Claims => {
    const levels = tasks.rows.filter(({ $_type }) => $_type === TaskType.HURT).map(({ $_level }) => $_level);
    const level = Math.max(...levels.filter((one) => one <= college.level));
    const counts: Readonly<Record<number, number>> = {
      [TaskType.KILL]: college.kills,
      [TaskType.ELITE]: college.elites,
      [TaskType.HURT]: college.damage,
      [TaskType.SHARE]: college.shares,
      [TaskType.SCORE]: college.score,
    };
    const rewards = tasks.rows
      .filter(({ $_type, $_level }) => $_type !== TaskType.HURT || $_level === level)
      .map(({ id, $_type, $_task, $_gain: gains }) => ({ id, gains, isReached: counts[$_type] >= $_task }));
    return { claimed: college.claimed, rewards };
  };
  /**
   * Call before the college data of a role is used or changed. If a new week has begun, resets the results of all roles
   * on the role's server and sends the rewards for last week's ranking by mail.
   */
  const startNewWeek = (role: Role) => {
    const { week } = role.college;
    if (week === server.weekOf()) return;
    const roles = world.roles.filter((one) => one.server === role.server && one.college.week === week);
    const scoreOf = ({ college }: Role) => (college.week === week ? college.score : 0);
    const places = roles.map((one) => board(server, one, `college${week}`, AVERAGE_SCORE, scoreOf).place);
    for (const [i, one] of roles.entries()) {
      const gains = gainsAt(places[i]);
      const text = `你在上期战争学院积分排名中获得第${places[i]}名`;
      if (gains) sendMail(server, one.id, { title: '战争学院排名奖励', text, gains });
      mailUnclaimedNow(server, one, '战争学院', [tasksOf(one)]);
      Object.assign(one.college, { kills: 0, elites: 0, damage: 0, shares: 0, score: 0, claimed: [] });
      Object.assign(one.college, { week: server.weekOf(), level: one.values.f_level });
    }
  };
  eachDay((role) => {
    role.college.bought = 0;
    startNewWeek(role);
    if (canEnter(role)) sendState(server, role);
  });

  const giveFirstItems = (role: Role) => {
    if (!canEnter(role) || role.college.hasFirstItems) return;
    role.college.hasFirstItems = true;
    reward(server, role, `item,${BLUE_ORB.id},3`);
  };
  server.beforeEnter(giveFirstItems);
  onUnlock(server, UNLOCK_RULE, (role) => {
    giveFirstItems(role);
    startNewWeek(role);
    sendState(server, role);
  });

  // Teachers

  const countKill = ({ college }: Role, { kind }: Teacher) => {
    college.kills++;
    if (teachers[kind].grade >= ELITE_GRADE) college.elites++;
  };
  /**
   * Mails the rewards for a defeated teacher. `killer`, who dealt the final blow, gets no mail: his rewards come with
   * those of his fight.
   */
  const handleDefeat = (teacher: Teacher, killer?: Role) => {
    const { $_killGain } = events.rows[teacher.kind];
    for (const id of Object.keys(teacher.damage).map(Number)) {
      const role = server.realRole(id);
      if (!role) continue;
      startNewWeek(role);
      countKill(role, teacher);
      if (role !== killer) {
        const text = `你参与挑战的导师${nameOf(teacher)}已被击败，这是你的奖励。`;
        sendMail(server, id, { title: '战争学院', text, gains: $_killGain });
      }
      sendState(server, role);
    }
    const name =
      killer?.name ?? simulatedPlayer(teacher.server, Math.max(0, simulatedPlayerNumber(teacher.killer ?? 0)), 1).name;
    notice(server, killed, [{ id: teacher.killer ?? 0, name }, nameOf(teacher)], teacher.server);
  };
  /**
   * Returns the teachers of a server that players can attack. Before that, applies the attacks of simulated players.
   * Also removes defeated teachers, and all teachers when the college closes. A teacher that a player is still fighting
   * is not removed.
   */
  const updateTeachers = (serverId: number): Teacher[] => {
    const state = collegeOfWorld();
    const { from } = openingHours(server, 'warCollege');
    const canBeAttacked = ({ born, died }: Teacher) => isOpen(server) && born >= from && !died;
    for (const teacher of state.teachers) {
      if (teacher.server !== serverId || !canBeAttacked(teacher)) continue;
      fightForSimulatedPlayers(
        teacher,
        server.seconds,
        teacher.followers.filter((id) => simulatedPlayerNumber(id) >= 0),
      );
      if (teacher.died) handleDefeat(teacher);
    }
    const fought = new Set(world.roles.map(({ college }) => college.fight?.teacher));
    state.teachers = state.teachers.filter((teacher) => canBeAttacked(teacher) || fought.has(teacher.id));
    return state.teachers.filter((teacher) => teacher.server === serverId && canBeAttacked(teacher));
  };
  const followedTeachers = (role: Role) =>
    updateTeachers(role.server).filter(({ followers }) => followers.includes(role.id));
  const summon = (owner: { id: number; name: string; server: number }, kind: number, level: number): Teacher => {
    const state = collegeOfWorld();
    const maxHp = hpOf(teachers[kind], level);
    const now = server.seconds;
    const teacher: Teacher = {
      id: ++state.last,
      server: owner.server,
      kind,
      owner: owner.id,
      name: owner.name,
      followers: [owner.id],
      card: teachers[kind].boss,
      hp: maxHp,
      maxHp,
      born: now,
      simulatedUntil: now,
      level,
      damage: {},
    };
    state.teachers.push(teacher);
    return teacher;
  };
  const teacherData = (teacher: Teacher) => {
    const { grade, boss } = teachers[teacher.kind];
    const bossStats = stats(card(boss), (STRENGTH * power(teacher.level)) / POWER_PER_STAT);
    const values = statValues({ ...bossStats, $_attack: ATTACK_FACTOR * bossStats.$_attack, $_hpMax: teacher.maxHp });
    return new WarCollegeTeacher({
      $_teacherId: teacher.id,
      $_event: 1,
      $_type: grade,
      $_baseId: teacher.kind + 1,
      $_monsterId: boss,
      // The role id may not fit into this field. The client uses the name instead.
      $_summoner: 0,
      $_values: [...values, [AttrType.hp, teacher.hp]],
      // The client finds the player's own teacher by comparing this name with the player's present name. So send the
      // summoner's present name, not the name that he had when he summoned the teacher.
      $_summonerName: server.realRole(teacher.owner)?.name ?? teacher.name,
      $_lv: teacher.level,
    });
  };
  /** Ids and HP of the teachers in the list that each player was last sent, as JSON. */
  const sentLists = new WeakMap<Role, string>();
  const contentOf = (list: readonly Teacher[]) => JSON.stringify(list.map(({ id, hp }) => [id, hp]));
  const listOf = (role: Role) => {
    const list = followedTeachers(role);
    sentLists.set(role, contentOf(list));
    return { $_list: list.map(teacherData) };
  };
  const sendList = (role: Role) => push(WarCollegeFocusListCMD, listOf(role), role);

  answer(WarCollegeInfoCMD, (role) => {
    startNewWeek(role);
    return infoOf(server, role);
  });
  answer(WarCollegeFocusListCMD, listOf);
  answer(WarCollegeFocusUpdateCMD, () => ({}));

  answer(WarCollegeSummonCMD, (role, { $_type }) => {
    const refuse = ($_result: number) => ({ $_type, $_result, $_event: 0, $_award: [] });
    const cost = costOfSummons($_type);
    if (!cost) return refuse(Refusal.WRONG);
    if (!canEnter(role)) return refuse(Refusal.NOT_OPEN);
    if (!isOpen(server)) return refuse(Refusal.CLOSED);
    if (followedTeachers(role).some(({ owner }) => owner === role.id)) return refuse(Refusal.FULL);
    if (!spend(server, role, cost)) return refuse(Refusal.ITEMS);
    const chances = CHANCES[$_type];
    let luck = server.random() * chances.reduce((sum, one) => sum + one, 0);
    const kind = chances.findIndex((one) => {
      luck -= one;
      return luck < 0;
    });
    if (kind + 1 === GIFT_EVENT) {
      reward(server, role, giftGains);
      return { $_type, $_result: 0, $_event: GIFT_EVENT, $_award: pairsOf(giftGains) };
    }
    summon(role, kind, role.values.f_level);
    sendList(role);
    return { $_type, $_result: 0, $_event: kind + 1, $_award: [] };
  });

  answer(WarCollegeFocusCMD, (role, { $_teacherId }) => {
    const teacher = updateTeachers(role.server).find(({ id }) => id === $_teacherId);
    if (!canEnter(role) || !teacher) {
      const $_result = teacher ? Refusal.LEVEL : Refusal.OVER;
      // The client shows no text for this response.
      refuse(server, role, $_result);
      return { $_teacherId, $_result };
    }
    if (!teacher.followers.includes(role.id)) teacher.followers.push(role.id);
    sendList(role);
    return { $_teacherId, $_result: 0 };
  });

  answer(WarCollegeShareCMD, (role, { $_type }) => {
    const { college } = role;
    const teacher = followedTeachers(role).find(({ owner }) => owner === role.id);
    const isForGuild = $_type === ShareType.GUILD;
    const refuse = ($_result: number) => ({ $_result, $_seconds: 0 });
    if (!teacher) return refuse(Refusal.OVER);
    if (college.canShareFrom > server.seconds) return refuse(Refusal.TOO_SOON);
    if (isForGuild && !role.values.$_guildId) return refuse(Refusal.NO_RIGHT);
    startNewWeek(role);
    college.canShareFrom = server.seconds + SECONDS_BETWEEN_SHARES;
    college.shares++;
    const noticeParts = [role, nameOf(teacher), link(teacher.id)];
    if (isForGuild) notice(server, sharedInGuild, noticeParts, { ofGuild: role.values.$_guildId });
    else notice(server, shared, noticeParts, role.server);
    const candidates = simulatedPlayers(role.server, server.openDayOf(role)).filter(
      (one) => !teacher.followers.includes(one.id) && (!isForGuild || one.guildId === role.values.$_guildId),
    );
    const first = Math.floor(server.random() * Math.max(1, candidates.length - INVITED_PLAYERS));
    teacher.followers.push(...candidates.slice(first, first + INVITED_PLAYERS).map(({ id }) => id));
    sendState(server, role);
    return { $_result: 0, $_seconds: SECONDS_BETWEEN_SHARES };
  });

  // Fights

  answer(WarCollegeAttackCMD, (role, { $_teacherId, $_type }) => {
    const respond = ($_result: number) => ({ $_teacherId, $_type, $_result });
    const { college } = role;
    const isDouble = $_type === AttackType.DOUBLE;
    if (!isDouble && $_type !== AttackType.SINGLE) return respond(Refusal.WRONG);
    if (!canEnter(role)) return respond(Refusal.NOT_OPEN);
    if (!isOpen(server)) return respond(Refusal.CLOSED);
    if (!followedTeachers(role).some(({ id }) => id === $_teacherId)) return respond(Refusal.OVER);
    addFreeTickets(server, role);
    const available = availableTickets(role);
    const cost = isDouble
      ? TICKETS_PER_ATTACK[AttackType.DOUBLE] / discountFactor(server)
      : TICKETS_PER_ATTACK[AttackType.SINGLE];
    if (available < cost) return respond(Refusal.ATTEMPTS);
    college.tickets = available - cost;
    college.fight = { teacher: $_teacherId, type: $_type, cost };
    sendState(server, role);
    return respond(0);
  });

  const starsOf = (role: Role) =>
    fightersOf(role).reduce(
      (sum, hero) => sum + qualities[heroCard(hero).quality].star + extraOf(hero, ItemsConst.$_EXATTR_TUPO),
      0,
    );
  answer(WarCollegeHurtCMD, (role, { $_teacherId, $_hurt }) => {
    const { college } = role;
    const { fight } = college;
    // The client repeats the report if the response was lost.
    if (fight?.teacher !== $_teacherId) return { $_award: sumRewards(college.lastRewards) };
    countDeed(server, role, 'teacher', 1);
    startNewWeek(role);
    updateTeachers(role.server);
    college.fight = undefined;
    const teacher = collegeOfWorld().teachers.find(({ id }) => id === $_teacherId);
    // Other players may have attacked the teacher during the fight. So the damage can be higher than its remaining HP.
    const damage = Math.max(0, Math.min(teacher?.maxHp ?? 0, $_hurt));
    const factor = fight.type === AttackType.DOUBLE ? 2 : 1;
    const ratio = stars.rows.findLast(({ $_star }) => $_star <= starsOf(role))?.$_ratio ?? 0;
    const { f_level: level } = role.values;
    const worth = (level / 4) * factor * (1 + ratio / FULL_RATE);
    const gains = [goods(worth, 'hero_exp', 40_000_021, 'coin')];
    college.damage += damage;
    college.score += factor * (1 + Math.min(9, Math.floor((10 * damage) / (teacher?.maxHp ?? 1))));
    college.bestScore = Math.max(college.bestScore, college.score);
    if (teacher && damage) {
      const { $_killGain } = events.rows[teacher.kind];
      const hasFoughtBefore = teacher.damage[role.id] !== undefined;
      teacher.hp = Math.max(0, teacher.hp - damage);
      teacher.damage[role.id] = (teacher.damage[role.id] ?? 0) + damage;
      if (!teacher.hp && !teacher.died) {
        Object.assign(teacher, { died: server.seconds, killer: role.id });
        gains.push($_killGain);
        handleDefeat(teacher, role);
      } else if (teacher.died && !hasFoughtBefore) {
        // Another player has defeated the teacher during this role's first fight, so `handleDefeat` gave it no reward.
        gains.push($_killGain);
        countKill(role, teacher);
      }
    }
    college.lastRewards = gains.join('|');
    reward(server, role, college.lastRewards);
    sendState(server, role);
    for (const other of playing(server)) {
      if (teacher?.followers.includes(other.id)) sendList(other);
    }
    return { $_award: sumRewards(college.lastRewards) };
  });

  answer(WarCollegeBuyCMD, (role) => {
    const { college } = role;
    const price = TICKET_PRICES[college.bought];
    if (!price) return { $_result: Refusal.ATTEMPTS };
    if (!spend(server, role, amounts({ gold: price }))) return { $_result: Refusal.DIAMONDS };
    addFreeTickets(server, role);
    college.bought++;
    college.tickets++;
    sendState(server, role);
    return { $_result: 0 };
  });

  answer(WarCollegeTaskAwardCMD, (role, { $_rewardId }) => {
    startNewWeek(role);
    const $_result = claim(server, role, tasksOf(role), $_rewardId);
    // The client shows no text for this response.
    if ($_result) refuse(server, role, $_result);
    else sendState(server, role);
    return { $_rewardId, $_result };
  });

  // Simulated players attack the teachers. They also summon teachers and invite others.
  eachMinute((serverId, minute, isPast) => {
    if (isPast) return;
    const roles = playing(server).filter((role) => role.server === serverId && canEnter(role));
    for (const role of roles) if (contentOf(followedTeachers(role)) !== sentLists.get(role)) sendList(role);
    if (!isOpen(server)) return;
    const own = updateTeachers(serverId);
    if (!roles.length || minute % INVITATION_MINUTES || own.some(({ owner }) => simulatedPlayerNumber(owner) >= 0))
      return;
    const day = server.openDayOf(roles[0]);
    const summoner = simulatedPlayer(serverId, Math.floor(server.random() * 100), day);
    const teacher = summon(summoner, 2 + Math.floor(server.random() * 4), averageProgress(day).level);
    notice(server, shared, [summoner, nameOf(teacher), link(teacher.id)], serverId);
  });

  onGrowTo((role, level) => {
    if (level < opensAt(UNLOCK_RULE)) return;
    Object.assign(role.college, { week: server.weekOf(), level, kills: 3, elites: 1, score: 30, hasFirstItems: true });
    role.college.damage = 8 * hpOf(teachers[0], level);
    reward(server, role, `item,${BLUE_ORB.id},2`);
    const mate = simulatedPlayer(role.server, 60, server.openDayOf(role));
    const state = collegeOfWorld();
    if (!isOpen(server) || state.teachers.some((one) => one.owner === mate.id)) return;
    const teacher = summon(mate, 3, level);
    teacher.followers.push(role.id);
    teacher.hp = Math.round(0.4 * teacher.maxHp);
  });
};

import { GwardConst, GwardEnter, ReportSide } from '../../../src/guild/guard/GwardConst';
import {
  GwardBuyCntCMD,
  GwardCombatAssistCMD,
  GwardCombatAtkCMD,
  GwardCombatSheCMD,
  GwardEnterCMD,
  GwardGuildAssistCMD,
  GwardGuildRankCMD,
  GwardGuildScoreCMD,
  GwardOpenShouweiCMD,
  GwardReportListCMD,
  GwardRoleInfoCMD,
  GwardRoleRankCMD,
  GwardRoleScoreCMD,
  GwardTaskGainCMD,
  GwardUpdCntCMD,
} from '../../../src/guild/guard/messages';
import {
  GwardAtkInfo,
  GwardGuildRankInfo,
  GwardReportInfo,
  GwardRoleRankInfo,
  GwardShouweiInfo,
} from '../../../src/guild/guard/records';
import { DailyActivityId } from '../../../src/home/icons/IconConst';
import { openingHours } from '../../content/calendar';
import { opensAt } from '../../content/curve';
import { pseudoRandom } from '../../content/pseudoRandom';
import { GuildJob, simulatedPlayerNumber } from '../../content/simulatedPlayers';
import { adminCommands } from '../../core/admin';
import { type Claims, claim, mailUnclaimed, mailUnclaimedNow } from '../../core/claims';
import { Refusal } from '../../core/errorCodes';
import { sendMail } from '../../core/mail';
import { defineNotice, NoticeAt, notice, playing, refuse } from '../../core/notices';
import { beats, board, type Player, player, players, playersOnAllServers } from '../../core/players';
import { setValues, spend } from '../../core/values';
import { registerGuildHours, sendIconState } from '../../home/icons/server';
import { onFightEnd, startFight } from '../../pvp/arena/fights';
import type { Feature, GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { followLeaving, guildOf, membersOf, onMemberEnter } from '../core/guilds';
import { addReport, type Call, DUTY_SCORE, dutyScore, type Guard, newGuard, relativePower } from './guards';
import {
  DUTY_SECONDS,
  guildRankRewards,
  guildTasks,
  MAX_FIGHTS,
  prices,
  REFRESH_SECONDS,
  roleRankRewards,
  roleTasks,
} from './tables';

const { $_COMBAT_TYPE_ATK: ATTACK, $_COMBAT_TYPE_SHE: REVENGE, $_COMBAT_TYPE_ASSIST: ASSIST } = GwardConst;
const { AGAINST, FOR } = ReportSide;
/** Number of this mode in the messages about fights between players. */
const MODE = 1;
/** Unlock rule of the guild guard. */
const UNLOCK_RULE = 5;
/** Day of the week on which guilds of all servers take part, with 1 for Monday. */
const CROSS_DAY = 4;
/** Seconds until an attack is restored. */
const RECOVERY_SECONDS = 50 * 60;
/** For this many seconds after the end of the event, the server still accepts the results of fights. */
const GRACE_SECONDS = 15 * 60;
/** Score for a victory over an equally strong opponent. */
const EVEN_SCORE = 20;
const MAX_SCORE = 30;
const REVENGE_SCORE = 12;
const HELP_SCORE = 12;
const DEFENCE_SCORE = 3;
const VICTORY_GAINS = 'guild_coin,40';
const DEFEAT_GAINS = 'guild_coin,10';
/** Score of an average simulated player at the end of the event. */
const AVERAGE_SCORE = 250;
/** Lowest and highest power of each of the four opponents, as a ratio of the player's power. */
const OPPONENT_POWER = [
  [0.6, 0.8],
  [0.8, 0.9],
  [0.9, 1],
  [1, 1.15],
] as const;
/** Probability per minute that a simulated player attacks. */
const ATTACK_CHANCE = 1 / 90;
/** Probability per minute that a simulated player takes revenge if the player has beaten him. */
const COUNTERATTACK_CHANCE = 1 / 20;
/** Probability per minute that a simulated member asks for help. */
const CALL_CHANCE = 1 / 40;
/** Probability per minute that a simulated member answers the player's call. */
const ANSWER_CHANCE = 1 / 4;
/** Number of open calls in a guild at which simulated members stop asking for help. */
const MAX_CALLS = 6;
/** Seconds after which a simulated member's call for help ends by itself. */
const CALL_SECONDS = 90 * 60;
/** Number of simulated members who try to help with the same call. */
const MAX_TRIES = 3;
/** Number of players and of guilds in the rankings that the client gets. */
const RANKING_LENGTH = 50;

const breachNotice = defineNotice({ id: 2905, at: NoticeAt.PASSING, text: '{0}突破了你的防线！' });
const callNotice = defineNotice({ id: 2906, at: NoticeAt.GUILD, text: '{0}的防线被{1}突破，请求支援！' });

registerGuildHours(DailyActivityId.$_GWARD, 'guildGuard');

export const guildGuardServer: Feature = (server) => {
  const { answer, push, rolePart, eachMinute, after, world } = server;
  rolePart('guildGuard', newGuard);

  // Participants

  /** Returns whether guilds of all servers take part in the event. */
  const isCross = ({ from }: Guard) => !!from && ((server.dayOf(from) + 3) % 7) + 1 === CROSS_DAY;
  const participants = (role: Role) => (isCross(role.guildGuard) ? playersOnAllServers : players)(server, role);
  /** Returns the score that a real or simulated player has in an event. */
  const scoreOf = (person: Player, { from, until }: Guard): number => {
    const role = server.realRole(person.id);
    if (!person.guildId) return 0;
    if (role) return role.guildGuard.from === from ? role.guildGuard.score : 0;
    const progress = Math.min(1, Math.max(0, (server.seconds - from) / (until - from || 1)));
    const strength = 1.5 - simulatedPlayerNumber(person.id) / 210;
    // Activity varies more than strength, so that the strongest players are not always at the top.
    const activity = 0.4 + 1.2 * pseudoRandom(person.id, from);
    return Math.round(AVERAGE_SCORE * progress * strength * activity);
  };
  /** Returns the ranking of the players by score. */
  const ranksOf = (role: Role) => {
    const scoreOfRole = ({ guildGuard, values }: Role) =>
      values.$_guildId && guildGuard.from === role.guildGuard.from ? guildGuard.score : 0;
    const among = isCross(role.guildGuard) ? playersOnAllServers : players;
    return board(server, role, 'guildGuard', (one) => scoreOf(one, role.guildGuard), scoreOfRole, among);
  };
  /** Returns the ranking of the guilds by score, and the entry of the player's own guild. */
  const guildRanksOf = (role: Role) => {
    const guilds = new Map<number, { id: number; name: string; master?: Player; score: number; rank: number }>();
    const self = player(server, role, role.id);
    for (const person of [...(self ? [self] : []), ...participants(role)]) {
      if (!person.guildId) continue;
      const { guildId: id, guildName: name } = person;
      const guild = guilds.get(id) ?? { id, name, score: 0, rank: 0 };
      guild.score += scoreOf(person, role.guildGuard);
      if (person.guildJob === GuildJob.MASTER) guild.master = person;
      guilds.set(id, guild);
    }
    const list = [...guilds.values()].filter(({ score }) => score > 0).sort((a, b) => b.score - a.score);
    for (const [i, guild] of list.entries()) guild.rank = i + 1;
    return { list, ownGuild: list.find(({ id }) => id === role.values.$_guildId) };
  };
  const guildScoreOf = (role: Role): number => {
    const guild = guildOf(server, role);
    if (!guild || !role.guildGuard.from) return 0;
    return membersOf(server, role, guild).reduce((sum, one) => sum + scoreOf(one, role.guildGuard), 0);
  };

  /** Returns the rewards for the player's own score (0) or for the guild's (1). */
  const tasksOf = (role: Role, guard: Guard, ofGuild: 0 | 1): Claims => {
    const score = ofGuild ? guildScoreOf(role) : guard.score;
    const takesPart = !!role.values.$_guildId && !!guard.from;
    const tasks = (ofGuild ? guildTasks : roleTasks).rows;
    const rewards = tasks.map(({ id, $_score, $_gains: gains }) => ({
      id,
      gains,
      isReached: takesPart && score >= $_score,
    }));
    return { claimed: guard.claimed[ofGuild], rewards };
  };

  // Messages to players

  const sendScore = (role: Role) => {
    if (!role.values.$_guildId) return;
    push(GwardRoleScoreCMD, { $_curScore: role.guildGuard.score }, role);
    push(GwardGuildScoreCMD, { $_curGuildScore: guildScoreOf(role) }, role);
  };
  const sendInfo = (role: Role) => {
    const { used, bought, claimed, next } = role.guildGuard;
    const [$_atkCnt, $_sheCnt, $_assistCnt] = used;
    const [$_atkBuy, $_sheBuy, $_assistBuy] = bought;
    const counts = { $_atkCnt, $_sheCnt, $_assistCnt, $_atkBuy, $_sheBuy, $_assistBuy };
    const [$_roleTaskIds, $_guildTaskIds] = claimed;
    push(GwardRoleInfoCMD, { ...counts, $_roleTaskIds, $_guildTaskIds, $_combatAddTs: next }, role);
    sendScore(role);
  };
  const sendCount = (role: Role, kind: number) => {
    const { used, bought, next } = role.guildGuard;
    push(GwardUpdCntCMD, { $_key: kind, $_value: used[kind] }, role);
    push(GwardUpdCntCMD, { $_key: kind + 10, $_value: bought[kind] }, role);
    push(GwardUpdCntCMD, { $_key: 100, $_value: next }, role);
  };
  const addScore = (role: Role, more: number) => {
    role.guildGuard.score += more;
    sendScore(role);
  };
  /**
   * Adds score that does not come from the player's own fights. The player also gets one guard coin (`f_shouwei`) for
   * each point. Do not call this after his own fights, because their rewards already contain these coins.
   */
  const earn = (role: Role, more: number) => {
    addScore(role, more);
    setValues(server, role, { f_shouwei: role.values.f_shouwei + more });
  };

  // Start and end of the event

  const rewardForRank = (rewards: typeof roleRankRewards, rank: number) =>
    rewards.rows.find(({ $_rank1 = 0, $_rank2 = 0 }) => $_rank1 <= rank && rank <= $_rank2)?.$_gains ?? '';
  const mailRankRewards = (role: Role) => {
    role.guildGuard.isOver = true;
    if (!role.values.$_guildId || !role.guildGuard.score) return;
    const { place } = ranksOf(role);
    const title = '公会守卫';
    const roleText = `你在公会守卫的个人排名中获得第${place}名，这是你的奖励。`;
    if (place) sendMail(server, role.id, { title, text: roleText, gains: rewardForRank(roleRankRewards, place) });
    const guildRank = guildRanksOf(role).ownGuild?.rank ?? 0;
    const guildText = `你的公会在公会守卫中获得第${guildRank}名，这是每位守卫者的奖励。`;
    const gains = rewardForRank(guildRankRewards, guildRank);
    if (gains) sendMail(server, role.id, { title, text: guildText, gains });
  };
  /** Returns the open calls for help in the player's guild. */
  const guildCalls = (role: Role): Call[] => {
    const guild = guildOf(server, role);
    if (!guild) return [];
    const { from } = role.guildGuard;
    if (guild.guard?.from !== from) guild.guard = { from, calls: [] };
    return guild.guard.calls;
  };
  /**
   * Returns the player's data for the running event, or for the last one. Begins a new event for the player when it
   * opens, and mails the rewards for his rank when the last one is over.
   */
  const guardOf = (role: Role): Guard => {
    const { from, until, isOpen } = openingHours(server, 'guildGuard');
    const last = role.guildGuard;
    if (last.from && !last.isOver && server.seconds >= last.until + GRACE_SECONDS) mailRankRewards(role);
    if (!isOpen || last.from === from || !role.values.$_guildId) return last;
    role.guildGuard = newGuard(from, until, server.seconds);
    sendScore(role);
    // Add some attacks and calls for help from the time before the player came.
    for (let at = from + 45 * 60; at < server.seconds && role.guildGuard.reports.length < 4; at += 90 * 60)
      attackRole(role, at);
    for (let i = 0; i < 2 && guildCalls(role).length < 2; i++) addSimulatedCall(role, server.seconds - 60 * i);
    return role.guildGuard;
  };
  const allTasksOf = (role: Role) => [tasksOf(role, role.guildGuard, 0), tasksOf(role, role.guildGuard, 1)];
  mailUnclaimed(server, '公会守卫', (role) => (role.guildGuard.until > server.seconds ? [] : allTasksOf(role)));
  // Players without a guild cannot claim these rewards.
  followLeaving(server, (role) => mailUnclaimedNow(server, role, '你在原公会的守卫', allTasksOf(role)));
  const isRunning = ({ from, until }: Guard, at = server.seconds) => from <= at && at < until;

  // Opponents of a player

  const enemies = (role: Role) =>
    participants(role).filter(({ guildId }) => guildId && guildId !== role.values.$_guildId);
  const scoreFor = (role: Role, foe: Player) =>
    Math.min(MAX_SCORE, Math.max(EVEN_SCORE / 2, Math.round(EVEN_SCORE * relativePower(role, foe))));
  /**
   * Selects four opponents, one for each range of `OPPONENT_POWER`. If a range is empty, selects the player whose power
   * is closest to it.
   */
  const selectTargets = (role: Role) => {
    const guard = role.guildGuard;
    // The number of selections is part of the random seed, so that each selection is different.
    guard.looks++;
    const unbeaten = enemies(role).filter(({ id }) => !guard.beaten.includes(id));
    guard.targets = [];
    for (const [i, [low, high]] of OPPONENT_POWER.entries()) {
      const free = unbeaten.filter(({ id }) => !guard.targets.some((target) => target.id === id));
      const inRange = free.filter((foe) => low <= relativePower(role, foe) && relativePower(role, foe) < high);
      const distance = (foe: Player) => Math.abs(relativePower(role, foe) - (low + high) / 2);
      const target = inRange.length
        ? inRange[Math.floor(pseudoRandom(role.id, guard.from, guard.looks, i) * inRange.length)]
        : free.sort((a, b) => distance(a) - distance(b))[0];
      if (target) guard.targets.push({ id: target.id, score: scoreFor(role, target) });
    }
  };
  /** Returns the fields that describe an enemy, both in the list of opponents and in a call for help. */
  const enemyFields = (foe: Player) => ({
    rid: foe.id,
    $_srvId: foe.server,
    $_name: foe.name,
    $_guildName: foe.guildName,
    fc: foe.power,
    $_masterBase: foe.card,
  });
  answer(GwardEnterCMD, (role, { $_type }) => {
    if ($_type === GwardEnter.LEAVE || !role.values.$_guildId) return;
    const guard = guardOf(role);
    if (!isRunning(guard)) return { $_isCross: isCross(guard), $_atkList: [] };
    const { looked: lastRefresh } = guard;
    const areAllBeaten = guard.targets.every(({ score }) => !score);
    const canRefresh = $_type === GwardEnter.REFRESH && server.seconds >= lastRefresh + REFRESH_SECONDS;
    if (canRefresh) guard.looked = server.seconds;
    if (canRefresh || areAllBeaten) selectTargets(role);
    const $_atkList = guard.targets.flatMap(({ id, score }) => {
      const target = player(server, role, id);
      return target ? new GwardAtkInfo({ ...enemyFields(target), $_canGetScore: score }) : [];
    });
    return { $_isCross: isCross(guard), $_atkList };
  });

  // Fights

  /** Restores the attacks that are due. */
  const recover = (role: Role) => {
    const guard = role.guildGuard;
    if (!guard.next || guard.next > server.seconds) return;
    while (guard.next && guard.next <= server.seconds) {
      guard.used[ATTACK] = Math.max(0, guard.used[ATTACK] - 1);
      guard.next = guard.used[ATTACK] ? guard.next + RECOVERY_SECONDS : 0;
    }
    sendCount(role, ATTACK);
    recoverLater(role);
  };
  const recoverLater = (role: Role) => {
    const { next } = role.guildGuard;
    if (next) after(next - server.seconds, () => recover(role));
  };
  /** Returns why the player cannot begin a fight of this kind, or 0 if he can. */
  const refusal = (role: Role, kind: number): number => {
    if (!role.values.$_guildId) return Refusal.IMPOSSIBLE;
    if (role.values.f_level < opensAt(UNLOCK_RULE)) return Refusal.LEVEL;
    const guard = guardOf(role);
    if (!isRunning(guard)) return Refusal.CLOSED;
    recover(role);
    return guard.used[kind] >= MAX_FIGHTS[kind] ? Refusal.ATTEMPTS : 0;
  };
  const fight = (role: Role, kind: number, foe: Player, about: { score: number; by?: number }) => {
    const guard = role.guildGuard;
    guard.used[kind]++;
    if (kind === ATTACK && !guard.next) {
      guard.next = server.seconds + RECOVERY_SECONDS;
      recoverLater(role);
    }
    sendCount(role, kind);
    startFight(server, role, { kind: MODE, foe, about: { ...about, kind, from: guard.from } });
  };
  answer(GwardCombatAtkCMD, (role, { $_tarRid }) => {
    const why = refusal(role, ATTACK);
    const target = role.guildGuard.targets.find(({ id }) => id === $_tarRid);
    const foe = player(server, role, $_tarRid);
    if (why || !target?.score || !foe || foe.guildId === role.values.$_guildId)
      return { $_result: why || Refusal.WRONG };
    fight(role, ATTACK, foe, { score: target.score });
    return { $_result: 0 };
  });
  answer(GwardCombatSheCMD, (role, { $_tarRid }) => {
    const why = refusal(role, REVENGE);
    const foe = player(server, role, $_tarRid);
    const isOpen = role.guildGuard.breaches.includes($_tarRid);
    if (why || !isOpen || !foe) return { $_result: why || Refusal.AVENGED };
    fight(role, REVENGE, foe, { score: REVENGE_SCORE });
    return { $_result: 0 };
  });
  answer(GwardCombatAssistCMD, (role, { $_assistRid, $_tarRid }) => {
    const why = refusal(role, ASSIST);
    const call = guildCalls(role).find(({ by, foe }) => by === $_assistRid && foe === $_tarRid);
    const foe = player(server, role, $_tarRid);
    if (why || !call || !foe || call.by === role.id) {
      // The player's list may be out of date, because the client gets it only once a minute.
      push(GwardOpenShouweiCMD, guardDutyOf(role), role);
      return { $_result: why || Refusal.AVENGED };
    }
    fight(role, ASSIST, foe, { score: HELP_SCORE, by: call.by });
    return { $_result: 0 };
  });

  /** Removes a member's call for help against an enemy. `by` is the id of the member. */
  const closeCall = (role: Role, by: number, foe: number) => {
    const calls = guildCalls(role);
    const i = calls.findIndex((call) => call.by === by && call.foe === foe);
    if (i >= 0) calls.splice(i, 1);
  };
  /**
   * Called when the player or a member of his guild has beaten an enemy who had beaten the player. Removes the enemy
   * from `breaches`, and the player's call for help against him.
   */
  const resolveBreach = (role: Role, foe: number) => {
    const guard = role.guildGuard;
    guard.breaches = guard.breaches.filter((id) => id !== foe);
    closeCall(role, role.id, foe);
  };
  const reportsOf = (role: Role) => ({
    $_reportList: guardOf(role).reports.flatMap(({ type, other, isWin, score, time, friend }) => {
      const enemy = player(server, role, other);
      const member = friend ? player(server, role, friend) : undefined;
      if (!enemy) return [];
      const { id: rid, server: $_srvId, name: $_name, level: lev, sex, portrait, frame, power: fc } = enemy;
      return new GwardReportInfo({
        rid,
        $_srvId,
        $_name,
        lev,
        sex,
        $_icon: portrait,
        $_iconBack: frame,
        fc,
        $_isBattleWin: isWin,
        $_changeScore: score,
        ts: time,
        $_type: type,
        $_assRid: member?.id ?? 0,
        $_assSrvId: member?.server ?? 0,
        $_assName: member?.name ?? '',
      });
    }),
  });
  /** Updates the list of reports, which the player may have open. */
  const sendReports = (role: Role) => {
    if (playing(server).includes(role)) push(GwardReportListCMD, reportsOf(role), role);
  };
  /**
   * Records that the player with the id `by` has attacked a real player (`role`). `isWin` is true if the attacker has
   * won. If the attacker has fought for another member of his guild, `friend` is the id of that member.
   */
  const recordDefence = (role: Role, kind: number, by: number, isWin: boolean, time: number, friend = 0) => {
    const guard = role.guildGuard;
    const isNew = isWin && !guard.breaches.includes(by);
    const before = dutyScore(guard);
    if (isNew) guard.breaches.push(by);
    const score = isWin ? before - dutyScore(guard) : DEFENCE_SCORE;
    addReport(role, { type: kind + AGAINST, other: by, isWin, score, time, friend });
    if (!isWin) earn(role, DEFENCE_SCORE);
    // Announce only attacks that happen now. `guardOf` also adds earlier ones, which appear only in the reports.
    if (time !== server.seconds) return;
    sendReports(role);
    const attacker = player(server, role, by);
    if (isWin && attacker) notice(server, breachNotice, [attacker], role);
  };
  /** Records that the member with the id `by` has fought for a real player (`role`) who had asked for help. */
  const recordHelp = (role: Role, by: number, foe: number, isWin: boolean, score = 0) => {
    if (isWin) resolveBreach(role, foe);
    addReport(role, { type: ASSIST + FOR, other: foe, isWin, score, time: server.seconds, friend: by });
    sendReports(role);
  };
  onFightEnd(MODE, (_, role, { isWin, foe, about }) => {
    const guard = role.guildGuard;
    const { kind, score, by = 0, from } = about;
    // Ignore results that arrive after the rewards for ranks have been mailed or the next event has begun.
    if (!foe || from !== guard.from || guard.isOver) return {};
    const time = server.seconds;
    const other = server.realRole(foe.id);
    if (other && guardOf(other).from === from) recordDefence(other, kind, role.id, isWin, time, by);
    if (kind === ASSIST) {
      addReport(role, { type: ASSIST, other: foe.id, isWin, score: isWin ? score : 0, time, friend: by });
      const caller = server.realRole(by);
      if (caller) recordHelp(caller, role.id, foe.id, isWin, score);
      if (isWin) closeCall(role, by, foe.id);
    } else if (isWin) {
      addReport(role, { type: kind, other: foe.id, isWin, score, time, friend: 0 });
      if (kind === REVENGE) resolveBreach(role, foe.id);
      else if (!other) guard.grudges.push(foe.id);
    }
    if (isWin && kind === ATTACK) {
      guard.beaten.push(foe.id);
      for (const target of guard.targets) if (target.id === foe.id) target.score = 0;
    }
    if (isWin) addScore(role, score);
    return { gains: isWin ? `shouwei,${score}|${VICTORY_GAINS}` : DEFEAT_GAINS };
  });
  /** Makes a used fight available again. */
  const giveBack = (role: Role, kind: number) => {
    const guard = role.guildGuard;
    guard.used[kind] = Math.max(0, guard.used[kind] - 1);
    if (kind === ATTACK && !guard.used[ATTACK]) guard.next = 0;
    sendCount(role, kind);
  };
  answer(GwardBuyCntCMD, (role, { $_type }) => {
    const guard = guardOf(role);
    if (!role.values.$_guildId || !isRunning(guard)) return { $_result: Refusal.CLOSED };
    if (!guard.used[$_type]) return { $_result: Refusal.WRONG };
    const row = prices.rows.find(({ $_count }) => $_count === guard.bought[$_type] + 1);
    const price = row && [row.$_atk, row.$_she, row.$_assist][$_type];
    if (!price || price === '0') return { $_result: Refusal.OVER };
    if (!spend(server, role, price)) return { $_result: Refusal.DIAMONDS };
    guard.bought[$_type]++;
    giveBack(role, $_type);
    return { $_result: 0 };
  });

  // Calls for help

  answer(GwardGuildAssistCMD, (role, { $_tarRid }) => {
    const guard = guardOf(role);
    if (!isRunning(guard)) return { $_result: Refusal.CLOSED };
    if (!guard.breaches.includes($_tarRid)) return { $_result: Refusal.AVENGED };
    const calls = guildCalls(role);
    if (calls.some(({ by, foe }) => by === role.id && foe === $_tarRid)) return { $_result: Refusal.CALLED };
    calls.unshift({ by: role.id, foe: $_tarRid, time: server.seconds });
    const foe = player(server, role, $_tarRid);
    if (foe) notice(server, callNotice, [role, foe], { ofGuild: role.values.$_guildId });
    return { $_result: 0 };
  });
  const simulatedMembers = (role: Role) => {
    const guild = guildOf(server, role);
    return guild ? membersOf(server, role, guild).filter(({ id }) => !server.realRole(id)) : [];
  };
  /** Selects an element at random. The same keys always give the same one. */
  const pick = <T>(all: readonly T[], ...keys: number[]): T | undefined =>
    all[Math.floor(pseudoRandom(...keys) * all.length)];
  /**
   * Selects a simulated enemy who is not among those that have beaten the player. `minPower` and `maxPower` limit his
   * power, as ratios of the player's power.
   */
  const similarEnemy = (role: Role, at: number, minPower: number, maxPower: number) => {
    const { breaches } = role.guildGuard;
    const isSimilar = (foe: Player) => minPower <= relativePower(role, foe) && relativePower(role, foe) <= maxPower;
    const free = enemies(role).filter(
      (foe) => !server.realRole(foe.id) && !breaches.includes(foe.id) && isSimilar(foe),
    );
    return pick(free, role.id, at);
  };
  function addSimulatedCall(role: Role, at: number): void {
    const by = pick(simulatedMembers(role), at, role.id);
    const foe = similarEnemy(role, at + 1, 0.6, 1.05);
    const calls = guildCalls(role);
    if (by && foe && !calls.some((call) => call.by === by.id)) calls.push({ by: by.id, foe: foe.id, time: at });
  }
  /**
   * Lets simulated members answer the player's calls for help, beginning with the strongest. Also closes calls of
   * simulated members after `CALL_SECONDS`.
   */
  const answerCalls = (role: Role, at: number) => {
    const calls = guildCalls(role);
    const close = ({ by, foe }: Call) => closeCall(role, by, foe);
    for (const call of [...calls]) {
      if (call.by !== role.id) {
        if (!server.realRole(call.by) && at - call.time > CALL_SECONDS) close(call);
        continue;
      }
      if (!role.guildGuard.breaches.includes(call.foe)) close(call);
      if (at - call.time < 60 || pseudoRandom(role.id, call.foe, at) >= ANSWER_CHANCE) continue;
      const strongest = simulatedMembers(role).sort((a, b) => b.power - a.power);
      const [helper, foe] = [strongest[call.tries ?? 0], player(server, role, call.foe)];
      if (!helper || !foe) continue;
      const isWin = beats(helper, foe, at);
      recordHelp(role, helper.id, foe.id, isWin, HELP_SCORE);
      call.tries = (call.tries ?? 0) + 1;
      if (isWin || call.tries >= MAX_TRIES) close(call);
    }
  };

  // Attacks by simulated players

  /** Lets a simulated player attack: one whom the player has beaten, or else one of similar strength. */
  function attackRole(role: Role, at: number): void {
    const guard = role.guildGuard;
    const avenger = guard.grudges.length ? player(server, role, guard.grudges[0]) : undefined;
    const foe = avenger ?? similarEnemy(role, at, 0.88, 1.12);
    const self = player(server, role, role.id);
    if (avenger) guard.grudges.shift();
    if (foe && self) recordDefence(role, avenger ? REVENGE : ATTACK, foe.id, beats(foe, self, at), at);
  }
  /**
   * Returns the members who ask for help, and the score that the player earns without a fight (guard duty) every
   * `DUTY_SECONDS` during the event.
   */
  const guardDutyOf = (role: Role) => {
    const guard = guardOf(role);
    const isOpen = isRunning(guard);
    const finishedPeriods = Math.floor((server.seconds - guard.from) / DUTY_SECONDS);
    const $_shouweiList = (isOpen ? guildCalls(role) : []).flatMap(({ by, foe }) => {
      const [caller, enemy] = [by, foe].map((id) => player(server, role, id));
      if (!caller || !enemy) return [];
      return new GwardShouweiInfo({ ...enemyFields(enemy), $_assRid: caller.id, $_assName: caller.name });
    });
    return {
      $_shouweiTs: isOpen ? guard.from + (finishedPeriods + 1) * DUTY_SECONDS : 0,
      $_shouweiAdd1: dutyScore(guard),
      $_shouweiAdd2: DUTY_SCORE.max,
      $_shouweiList,
    };
  };
  /** True if the event was open when `eachMinute` last ran, by server id. */
  const wasOpen = new Map<number, boolean>();
  eachMinute((serverId, minute) => {
    const at = server.seconds;
    const { isOpen } = openingHours(server, 'guildGuard');
    const hasChanged = wasOpen.get(serverId) !== isOpen;
    wasOpen.set(serverId, isOpen);
    const online = playing(server);
    for (const role of world.roles) {
      if (role.server !== serverId || !role.values.$_guildId) continue;
      const isOnline = online.includes(role);
      const eventBefore = role.guildGuard.from;
      // A player who is offline when the event begins takes part from his next login on.
      if (isOnline || (eventBefore && !role.guildGuard.isOver)) guardOf(role);
      const guard = role.guildGuard;
      if (isOnline && hasChanged) {
        sendIconState(server, role, DailyActivityId.$_GWARD);
        push(GwardOpenShouweiCMD, guardDutyOf(role), role);
      }
      if (isOnline && guard.from !== eventBefore) sendInfo(role);
      if (!guard.from || guard.isOver) continue;
      recover(role);
      const periods = Math.floor((Math.min(at, guard.until) - guard.from) / DUTY_SECONDS);
      const paidPeriods = Math.floor((guard.paid - guard.from) / DUTY_SECONDS);
      if (periods > paidPeriods) {
        guard.paid = Math.min(at, guard.until);
        earn(role, (periods - paidPeriods) * dutyScore(guard));
      }
      if (!isRunning(guard, at)) continue;
      if (pseudoRandom(role.id, minute, 'raid') < (guard.grudges.length ? COUNTERATTACK_CHANCE : ATTACK_CHANCE))
        attackRole(role, at);
      if (guildCalls(role).length < MAX_CALLS && pseudoRandom(role.id, minute, 'call') < CALL_CHANCE)
        addSimulatedCall(role, at);
      answerCalls(role, at);
      if (!isOnline) continue;
      push(GwardGuildScoreCMD, { $_curGuildScore: guildScoreOf(role) }, role);
      push(GwardOpenShouweiCMD, guardDutyOf(role), role);
    }
  });
  onMemberEnter(server, (role) => {
    guardOf(role);
    recover(role);
    recoverLater(role);
    sendInfo(role);
  });

  // Lists

  answer(GwardOpenShouweiCMD, guardDutyOf);
  answer(GwardReportListCMD, reportsOf);
  answer(GwardRoleRankCMD, (role) => {
    if (!guardOf(role).from) return { $_rankList: [], $_rank: 0, $_scoreTotal: 0 };
    const { list, place, value } = ranksOf(role);
    const $_rankList = list.slice(0, RANKING_LENGTH).map(
      (person) =>
        new GwardRoleRankInfo({
          rid: person.id,
          $_srvId: person.server,
          $_name: person.name,
          $_guildName: person.guildName,
          $_guildJob: person.guildJob,
          $_rank: person.place,
          $_scoreTotal: person.value,
        }),
    );
    return { $_rankList, $_rank: place, $_scoreTotal: value };
  });
  answer(GwardGuildRankCMD, (role) => {
    if (!guardOf(role).from) return { $_guildRankList: [], $_guildRank: 0, $_guildScoreTotal: 0 };
    const { list, ownGuild } = guildRanksOf(role);
    const $_guildRankList = list.slice(0, RANKING_LENGTH).map(
      ({ id, name, master, rank, score }) =>
        new GwardGuildRankInfo({
          $_guildId: id,
          $_guildName: name,
          $_rank: rank,
          $_scoreTotal: score,
          $_masterSrvId: master?.server ?? 0,
          $_masterName: master?.name ?? '',
        }),
    );
    return { $_guildRankList, $_guildRank: ownGuild?.rank ?? 0, $_guildScoreTotal: ownGuild?.score ?? 0 };
  });
  answer(GwardTaskGainCMD, (role, { $_type, $_taskId }) => {
    const guard = guardOf(role);
    const why = claim(server, role, tasksOf(role, guard, $_type ? 1 : 0), $_taskId, Refusal.NOT_DONE);
    if (!why) return { $_type, $_taskId };
    refuse(server, role, why);
    return undefined;
  });
  raids.set(server, (role) => {
    if (!isRunning(guardOf(role))) return '公会守卫尚未开始';
    attackRole(role, server.seconds);
    return `${role.guildGuard.reports[0]?.isWin}`;
  });
};

/**
 * For each server, the function that carries out the command `raid`: a simulated player attacks the role. The texts of
 * the game describe such an attack as a raid on the grain wagon (粮车) that each player guards.
 */
const raids = new WeakMap<GameServer, (role: Role) => string>();
adminCommands.push({
  type: '公会',
  cmd: 'raid',
  desc: '有人来进攻粮车',
  example: 'raid',
  run: (server, role) => raids.get(server)?.(role) ?? '',
});

import { SjjlConst } from '../../../src/activity/bonuswindows/SjjlConst';
import { LoginRoleSelectCMD } from '../../../src/login/messages';
import { CombatExtra } from '../../../src/pvp/arena/ArenaCombatInfo';
import { ScoreExtra, SeasonGain } from '../../../src/pvp/crossladder/CrossPvpConst';
import {
  CrossPvpAtkCountCMD,
  CrossPvpCombatCMD,
  CrossPvpEnterViewCMD,
  CrossPvpGainCMD,
  CrossPvpGetWeeklyAwardCMD,
  CrossPvpGiftCMD,
  CrossPvpInfoCMD,
  CrossPvpListCMD,
  CrossPvpRank3ListCMD,
  CrossPvpRank3ZanCMD,
  CrossPvpRankListCMD,
  CrossPvpReportListCMD,
  CrossPvpRoleInfoCMD,
  CrossPvpSelfRankCMD,
} from '../../../src/pvp/crossladder/messages';
import {
  CrossPvpAtkData,
  CrossPvpData,
  CrossPvpGainData,
  CrossPvpReportData,
  CrossPvpSelfRankData,
  LADDER,
} from '../../../src/pvp/crossladder/records';
import { rewardsWithBonus } from '../../activity/bonuswindows/tables';
import { opensAt } from '../../content/curve';
import { pick, pseudoRandom } from '../../content/pseudoRandom';
import { simulatedPlayerNumber } from '../../content/simulatedPlayers';
import { adminCommands } from '../../core/admin';
import { type Claims, claim, mailUnclaimed } from '../../core/claims';
import { Refusal } from '../../core/errorCodes';
import { onUnlock } from '../../core/gates';
import { sendMail } from '../../core/mail';
import { beats, type Player, player, playersOnAllServers } from '../../core/players';
import { rewardAndShow, spend } from '../../core/values';
import type { Feature, GameServer } from '../../server/GameServer';
import type { Session } from '../../server/Session';
import type { Role } from '../../server/World';
import { onFightEnd, shortLineup, startFight } from '../arena/fights';
import { currentSeason, FIRST_SCORE, type Standings, seasonNow, standingsOf } from './season';
import { bandAt, chestsAt, FREE, PRICE } from './tables';

/** A past fight. */
interface Report {
  id: number;
  /** Time of the fight, in seconds. */
  ts: number;
  // Role ids
  attacker: number;
  defender: number;
  // Score of the attacker before and after the fight
  before: number;
  after: number;
}
declare module '../../server/World' {
  interface Role {
    crossLadder: {
      /** Start of the season to which `score` and `fights` belong, in seconds. */
      season: number;
      score: number;
      /** Number of attacks in this season. */
      fights: number;
      /** Ids of the chests that the player has opened. */
      chests: number[];
      /** True if he has liked one of last season's top three. */
      hasLiked: boolean;
      /** Number of attacks today. */
      used: number;
      /** The player's best rank ever; 0 if he has never had one. */
      bestRank: number;
      /** The player's rank when he last opened the ladder. */
      seenRank: number;
      /** State of the reward for last season, a value of `SeasonGain`. */
      gain: number;
      /** Final rank of last season, on which the reward depends. */
      gainRank: number;
      /** True if the server has already opened the view in which the player can claim the reward. */
      isTold: boolean;
      /** Role ids of the opponents whom the player can attack. */
      foes: number[];
      /** Number of times that opponents have been chosen. Used as a seed. */
      draws: number;
      /** Latest first. */
      reports: Report[];
      /** Id of the latest report. */
      lastReport: number;
    };
  }
}

/** Unlock rule of the ladder. */
export const UNLOCK_RULE = 80;
/** Day of the server on which the ladder opens. */
const FIRST_DAY = 7;
const MAX_REPORTS = 20;
/** Number of players in the ranking. */
const RANKING_SIZE = 50;
const WIN_GAINS = 'honor,20|coin,10000';
const LOSS_GAINS = 'honor,10|coin,5000';
/** Seconds from the login until the player is in the city. */
const SECONDS_TO_CITY = 5;
/** Interval in minutes at which a simulated player attacks the role. */
const ATTACK_MINUTES = 8 * 60;

/**
 * Returns the change of the attacker's score. If his opponent has a higher score, he wins more with a victory and loses
 * less with a defeat.
 */
function attackerChange(own: number, other: number, isWin: boolean): number {
  const lead = (other - own) / 40;
  if (isWin) return Math.round(Math.min(40, Math.max(12, 25 + lead)));
  return -Math.min(own, Math.round(Math.min(20, Math.max(5, 12 - lead))));
}
/** Returns the change of the defender's score: half of the attacker's, with the opposite sign. */
const defenderChange = (won: number) => -Math.round(won / 2);

/** Powers of the three opponents, relative to the player's. The screen shows the first opponent in the middle. */
const FOE_STRENGTHS = [0.85, 0.75, 0.95];
/** Each opponent is chosen at random from this many players of similar power. */
const SIMILAR_PLAYERS = 30;

export const isOpenFor = (server: GameServer, role: Role): boolean =>
  role.values.f_level >= opensAt(UNLOCK_RULE) && server.openDayOf(role) >= FIRST_DAY;

// The messages of the ladder also contain values of the weekly championship (`pvp/championship`), in which the best
// players of the ladder fight.

interface Championship {
  $_isWeekOpen: boolean;
  $_isWeekZan: boolean;
  /** Rank with which the player qualified. If undefined, his rank in the ladder is sent. */
  $_weekScoreRank?: number;
}
let championshipOf = (_server: GameServer, _role: Role): Championship => ({ $_isWeekOpen: false, $_isWeekZan: false });
export function provideChampionship(describe: typeof championshipOf): void {
  championshipOf = describe;
}

/** Returns the rank of a role in the season; 0 before its first attack. */
export const ladderRank = (server: GameServer, role: Role): number => placeIn(ladder(server).standings, role.id);
const placeIn = (standings: Standings, id: number) => standings.findIndex((one) => one.id === id) + 1;

/**
 * Returns the season with the scores of all players. If a season has just ended, makes its rewards ready to be claimed.
 */
export function ladder(server: GameServer) {
  const season = currentSeason(server, (standings, from) => {
    for (const role of server.world.roles) {
      const own = role.crossLadder;
      if (own.season !== from || !own.fights) continue;
      if (own.gain === SeasonGain.READY) sendUnclaimed(server, role);
      Object.assign(own, { gain: SeasonGain.READY, gainRank: placeIn(standings, role.id), isTold: false });
    }
  });
  return { season, standings: standingsOf(server, season) };
}
function sendUnclaimed(server: GameServer, role: Role): void {
  const { gainRank } = role.crossLadder;
  sendMail(server, role.id, {
    title: '天梯赛季奖励',
    text: `你在上个赛季的天梯赛中排名第${gainRank}名，奖励尚未领取`,
    gains: bandAt(gainRank, server.openDayOf(role)).$_weekGain,
  });
}

/** If a new season has begun, resets the role's values. */
function startSeason(server: GameServer, role: Role): void {
  const { season } = ladder(server);
  const own = role.crossLadder;
  if (own.season === season.from) return;
  Object.assign(own, { season: season.from, score: FIRST_SCORE, fights: 0, chests: [], hasLiked: false, seenRank: 0 });
}

// Data for the client

function sendSeason(server: GameServer, role: Role): void {
  const { until } = seasonNow(server);
  const { $_isWeekOpen, $_weekScoreRank = ladderRank(server, role) } = championshipOf(server, role);
  server.push(CrossPvpInfoCMD, { $_isCross: 1, $_endTime: until, $_isWeekOpen, $_weekScoreRank }, role);
}
function sendRole(server: GameServer, role: Role): void {
  const { chests, hasLiked, seenRank } = role.crossLadder;
  const { $_isWeekZan } = championshipOf(server, role);
  server.push(
    CrossPvpRoleInfoCMD,
    { $_weekGift: chests, $_isZan: hasLiked ? 1 : 0, $_lastRank: seenRank, $_isWeekZan },
    role,
  );
}
/**
 * Sends the player's rank. Also sends `CrossPvpInfoCMD`, which tells the client whether the player takes part in the
 * championship.
 */
export function sendRank(server: GameServer, role: Role): void {
  if (!isOpenFor(server, role)) return;
  sendSeason(server, role);
  const own = role.crossLadder;
  const rank = ladderRank(server, role);
  if (rank && (!own.bestRank || rank < own.bestRank)) own.bestRank = rank;
  const values = { $_highestRank: own.bestRank, $_rank: rank, $_score: own.score };
  server.push(CrossPvpSelfRankCMD, new CrossPvpSelfRankData(values), role);
}
function sendAttacks(server: GameServer, role: Role): void {
  const { used, fights } = role.crossLadder;
  server.push(CrossPvpAtkCountCMD, new CrossPvpAtkData({ $_atkCount: used, $_weekAtkCount: fights }), role);
}
function sendGain(server: GameServer, role: Role): void {
  const { gain, gainRank } = role.crossLadder;
  server.push(CrossPvpGainCMD, new CrossPvpGainData({ $_isGain: gain, $_gainRank: gainRank }), role);
}
/** Pushes all data that the client does not request. */
export function sendLadder(server: GameServer, role: Role): void {
  if (!isOpenFor(server, role)) return;
  startSeason(server, role);
  sendRole(server, role);
  sendRank(server, role);
  sendAttacks(server, role);
  sendGain(server, role);
}

const scoreIn = (standings: Standings, id: number) => standings.find((one) => one.id === id)?.score ?? FIRST_SCORE;
/** Returns the fields of a player that all lists contain. */
const playerFields = (one: Player) => ({
  $_roleId: one.id,
  $_srvId: one.server,
  $_roleName: one.name,
  $_heroBase: one.card,
  $_heroStar: one.star,
});
const topThree = (server: GameServer, role: Role) =>
  ladder(server).season.best.flatMap(({ id, likes }, i) => {
    const one = player(server, role, id);
    return one ? [new CrossPvpData({ ...playerFields(one), $_lastRank: i + 1, $_zanCount: likes })] : [];
  });

// Fights

/** Chooses new opponents: simulated players of similar power from other servers. */
function chooseFoes(server: GameServer, role: Role): void {
  const own = role.crossLadder;
  const strangers = playersOnAllServers(server, role).filter(
    ({ id, server: home }) => home !== role.server && simulatedPlayerNumber(id) >= 0,
  );
  own.draws++;
  own.foes = [];
  for (const [i, share] of FOE_STRENGTHS.entries()) {
    const power = share * role.values.f_fight;
    const candidates = strangers
      .filter(({ id }) => !own.foes.includes(id))
      .sort((a, b) => Math.abs(a.power - power) - Math.abs(b.power - power))
      .slice(0, SIMILAR_PLAYERS);
    own.foes.push(pick(candidates, pseudoRandom(role.id, own.draws, i, 'foe')).id);
  }
}
function foesOf(server: GameServer, role: Role) {
  const { standings } = ladder(server);
  const all = role.crossLadder.foes.flatMap((id) => player(server, role, id) ?? []);
  const list = all.map(
    (one) => new CrossPvpData({ ...playerFields(one), $_fight: one.power, $_score: scoreIn(standings, one.id) }),
  );
  return { $_list: list };
}

function addReport(role: Role, report: Omit<Report, 'id'>): void {
  const own = role.crossLadder;
  own.reports = [{ id: ++own.lastReport, ...report }, ...own.reports].slice(0, MAX_REPORTS);
}
/** Changes the score of a real or simulated player. */
function changeScore(server: GameServer, id: number, by: number): void {
  const { season } = ladder(server);
  const real = server.realRole(id);
  if (real) real.crossLadder.score = Math.max(0, real.crossLadder.score + by);
  else season.changes[id] = (season.changes[id] ?? 0) + by;
}

onFightEnd(LADDER, (server, role, { isWin, foe, about }) => {
  const own = role.crossLadder;
  // If the season has ended during the fight, scores do not change.
  if (!foe || about.season !== own.season || !seasonNow(server).isOpen)
    return { gains: isWin ? WIN_GAINS : LOSS_GAINS };
  const before = own.score;
  const other = scoreIn(ladder(server).standings, foe.id);
  const won = attackerChange(before, other, isWin);
  own.score += won;
  changeScore(server, foe.id, defenderChange(won));
  const report = { ts: server.seconds, attacker: role.id, defender: foe.id, before, after: own.score };
  own.reports = [{ id: about.report, ...report }, ...own.reports].slice(0, MAX_REPORTS);
  chooseFoes(server, role);
  sendRank(server, role);
  server.push(CrossPvpListCMD, foesOf(server, role), role);
  return {
    gains: rewardsWithBonus(server, SjjlConst.$_ID_PVP_1v1, isWin ? WIN_GAINS : LOSS_GAINS),
    extras: [
      [ScoreExtra.OWN, own.score],
      [ScoreExtra.OWN_BEFORE, before],
      [ScoreExtra.OTHER, other + defenderChange(won)],
      [ScoreExtra.OTHER_BEFORE, other],
    ],
  };
});

/** Lets one of the role's opponents attack it. */
function attackRole(server: GameServer, role: Role, minute: number): boolean {
  const own = role.crossLadder;
  const [defender, rival] = [
    player(server, role, role.id),
    player(server, role, own.foes[(minute / ATTACK_MINUTES) % FOE_STRENGTHS.length]),
  ];
  if (!defender || !rival) return false;
  const before = scoreIn(ladder(server).standings, rival.id);
  const won = attackerChange(before, own.score, beats(rival, defender, minute));
  changeScore(server, rival.id, won);
  own.score = Math.max(0, own.score + defenderChange(won));
  addReport(role, { ts: 60 * minute, attacker: rival.id, defender: role.id, before, after: before + won });
  sendRank(server, role);
  return true;
}

const reportsOf = (server: GameServer, role: Role) =>
  role.crossLadder.reports.flatMap(({ id, ts, attacker, defender, before, after }) => {
    const [attackingPlayer, defendingPlayer] = [player(server, role, attacker), player(server, role, defender)];
    if (!attackingPlayer || !defendingPlayer) return [];
    return new CrossPvpReportData({
      $_reportId: id,
      $_roleId: attackingPlayer.id,
      $_serverId: attackingPlayer.server,
      $_roleName: attackingPlayer.name,
      $_sex: attackingPlayer.sex,
      $_icon: attackingPlayer.portrait,
      $_iconBack: attackingPlayer.frame,
      $_battleInfo: shortLineup(server, attackingPlayer),
      $_tarRoleId: defendingPlayer.id,
      $_tarServerId: defendingPlayer.server,
      $_tarName: defendingPlayer.name,
      $_tarSex: defendingPlayer.sex,
      $_tarIcon: defendingPlayer.portrait,
      $_tarIconBack: defendingPlayer.frame,
      $_tarBattleInfo: shortLineup(server, defendingPlayer),
      $_lastScore: before,
      $_curScore: after,
      $_timestamp: ts,
    });
  });

const chestsOf = (server: GameServer, role: Role): Claims => ({
  claimed: role.crossLadder.chests,
  rewards: chestsAt(server.openDayOf(role)).map(({ id, $_count, $_gain: gains }) => {
    return { id, gains, isReached: role.crossLadder.fights >= $_count };
  }),
});

export const crossLadderServer: Feature = (server) => {
  const { answer, push, rolePart, eachDay, eachNight, onEnter, eachMinute, onGrowTo } = server;
  rolePart('crossLadder', () => ({
    season: 0,
    score: FIRST_SCORE,
    fights: 0,
    chests: [],
    hasLiked: false,
    used: 0,
    bestRank: 0,
    seenRank: 0,
    gain: SeasonGain.NONE,
    gainRank: 0,
    isTold: false,
    foes: [],
    draws: 0,
    reports: [],
    lastReport: 0,
  }));
  /** Connections of the players who have the ladder open. */
  const openLadders = new WeakSet<Session>();
  /** Value of `season.isOver` when `eachMinute` last ran. If it has changed, a season has ended or begun since then. */
  let wasOver: boolean | undefined;

  const sendTopThree = (role: Role, $_isOpen = false) =>
    push(CrossPvpRank3ListCMD, { $_unused: 0, $_list: topThree(server, role), $_isOpen }, role);
  onEnter((role) => {
    wasOver ??= ladder(server).season.isOver;
    sendLadder(server, role);
  });
  // Let the client open the view in which the player claims his reward. It can only do so in the city.
  server.afterRequest(LoginRoleSelectCMD, (role, { $_curIsReConnect }) => {
    if ($_curIsReConnect) return;
    server.after(SECONDS_TO_CITY, () => {
      const { gain, isTold } = role.crossLadder;
      if (isOpenFor(server, role) && gain === SeasonGain.READY && !isTold) sendTopThree(role, true);
    });
  });
  // Pays the daily reward for the rank at the end of the day. After a season, the final rank counts.
  eachNight((role) => {
    const own = role.crossLadder;
    if (!own.fights || !isOpenFor(server, role)) return;
    const { season } = ladder(server);
    const isRunning = own.season === season.from && !season.isOver;
    const rank = isRunning ? ladderRank(server, role) : own.gainRank;
    if (!rank) return;
    const { $_dailyGain: gains } = bandAt(rank, server.openDayOf(role));
    sendMail(server, role.id, { title: '天梯赛每日奖励', text: `你在天梯赛中以第${rank}名结束了这一天`, gains });
  });
  eachDay((role) => {
    role.crossLadder.used = 0;
    sendLadder(server, role);
  });
  mailUnclaimed(server, '天梯赛', (role) =>
    role.crossLadder.season === ladder(server).season.from ? [] : [chestsOf(server, role)],
  );
  onUnlock(server, UNLOCK_RULE, (role) => sendLadder(server, role));
  eachMinute((serverId, minute, isPast) => {
    // Computing the scores of all players takes milliseconds. For many missed minutes, that would be too slow.
    if (isPast && minute % ATTACK_MINUTES) return;
    const { season } = ladder(server);
    const { isOpen } = seasonNow(server);
    for (const role of server.world.roles.filter((one) => one.server === serverId && isOpenFor(server, one))) {
      const { season: own, fights } = role.crossLadder;
      const takesPart = isOpen && own === season.from && fights > 0;
      if (takesPart && minute % ATTACK_MINUTES === 0) attackRole(server, role, minute);
    }
    if (isPast) return;
    const hasSeasonChanged = season.isOver !== wasOver;
    wasOver = season.isOver;
    for (const session of server.sessions) {
      const { role } = session;
      if (role && hasSeasonChanged) {
        sendLadder(server, role);
        sendTopThree(role);
      } else if (role && openLadders.has(session)) sendRank(server, role);
    }
  });

  answer(CrossPvpEnterViewCMD, (role, { $_type }, session) => {
    if ($_type === 0) openLadders.delete(session);
    else if (isOpenFor(server, role)) {
      openLadders.add(session);
      startSeason(server, role);
      role.crossLadder.seenRank = ladderRank(server, role);
      sendRank(server, role);
      sendRole(server, role);
    }
  });
  answer(CrossPvpListCMD, (role, { $_type }) => {
    if (!isOpenFor(server, role)) return { $_list: [] };
    if ($_type === 1 || !role.crossLadder.foes.length) chooseFoes(server, role);
    return foesOf(server, role);
  });
  answer(CrossPvpCombatCMD, (role, { $_roleId }) => {
    if (!isOpenFor(server, role)) return { $_result: Refusal.NOT_OPEN };
    startSeason(server, role);
    if (!seasonNow(server).isOpen) return { $_result: Refusal.OVER };
    const own = role.crossLadder;
    const foe = player(server, role, $_roleId);
    if (!foe || !own.foes.includes($_roleId)) {
      push(CrossPvpListCMD, foesOf(server, role), role);
      return { $_result: Refusal.EXPIRED };
    }
    const price = own.used < FREE ? '' : PRICE;
    if (!spend(server, role, price)) return { $_result: Refusal.ITEMS };
    own.used++;
    own.fights++;
    sendAttacks(server, role);
    const report = ++own.lastReport;
    const about = { season: own.season, report, price };
    startFight(server, role, { kind: LADDER, foe, about, extras: [[CombatExtra.ID, report]] });
  });
  answer(CrossPvpReportListCMD, (role) => ({ $_list: reportsOf(server, role) }));

  answer(CrossPvpRankListCMD, (role) => ({
    $_list: ladder(server)
      .standings.slice(0, RANKING_SIZE)
      .flatMap(({ id, score }) => {
        const one = player(server, role, id);
        if (!one) return [];
        const look = { $_sex: one.sex, $_icon: one.portrait, $_iconBack: one.frame, $_fight: one.power };
        return new CrossPvpData({ ...playerFields(one), ...look, $_score: score });
      }),
  }));
  answer(CrossPvpRank3ListCMD, (role) => {
    // The view requests the list when it opens.
    role.crossLadder.isTold = true;
    return { $_unused: 0, $_list: topThree(server, role), $_isOpen: false };
  });
  answer(CrossPvpRank3ZanCMD, (role, { $_rank }) => {
    startSeason(server, role);
    const liked = ladder(server).season.best[$_rank - 1];
    if (!isOpenFor(server, role) || !liked) return { $_result: Refusal.IMPOSSIBLE };
    if (role.crossLadder.hasLiked) return { $_result: Refusal.CLAIMED };
    role.crossLadder.hasLiked = true;
    liked.likes++;
    sendTopThree(role);
    return { $_result: 0 };
  });

  answer(CrossPvpGiftCMD, (role, { id }) => {
    startSeason(server, role);
    const isOpen = isOpenFor(server, role);
    return { $_result: isOpen ? claim(server, role, chestsOf(server, role), id) : Refusal.WRONG, id };
  });
  answer(CrossPvpGetWeeklyAwardCMD, (role) => {
    const own = role.crossLadder;
    if (own.gain === SeasonGain.CLAIMED) return { $_result: Refusal.CLAIMED };
    if (own.gain !== SeasonGain.READY) return { $_result: Refusal.NOT_DONE };
    own.gain = SeasonGain.CLAIMED;
    rewardAndShow(server, role, bandAt(own.gainRank, server.openDayOf(role)).$_weekGain);
    return { $_result: 0 };
  });

  /** Puts a test role into the middle of a season, with an unclaimed reward for the previous season. */
  onGrowTo((role) => {
    if (!isOpenFor(server, role)) return;
    startSeason(server, role);
    const own = role.crossLadder;
    Object.assign(own, { fights: 9, score: FIRST_SCORE + 150, used: 2, chests: [1], isTold: true });
    Object.assign(own, { gain: SeasonGain.READY, gainRank: ladderRank(server, role), reports: [] });
    chooseFoes(server, role);
    for (const [i, foe] of own.foes.entries()) {
      const [before, after] = [
        [1130, 1150],
        [1142, 1130],
        [1114, 1142],
      ][i];
      addReport(role, { ts: server.seconds - 3600 * (3 - i), attacker: role.id, defender: foe, before, after });
    }
  });
};

adminCommands.push({
  type: '天梯赛',
  cmd: 'ladderscore',
  desc: '天梯积分',
  example: 'ladderscore 1500',
  run(server, role, score) {
    if (!(score >= 0 && score <= 9999)) return '0 ~ 9999';
    startSeason(server, role);
    Object.assign(role.crossLadder, { score, fights: Math.max(1, role.crossLadder.fights) });
    sendLadder(server, role);
    return `第${ladderRank(server, role)}名`;
  },
});

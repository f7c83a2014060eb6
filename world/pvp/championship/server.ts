import { FULL_RATE } from '../../../src/core/config/rates';
import { DailyActivityId } from '../../../src/home/icons/IconConst';
import { DailyActivityCVO } from '../../../src/home/icons/tables';
import { CombatExtra } from '../../../src/pvp/arena/ArenaCombatInfo';
import { CHAMPIONSHIP, GROUPS, Stage } from '../../../src/pvp/championship/ChampionshipConst';
import {
  Kf1v1Week6Rank64ListCMD,
  Kf1v1WeekBattleEndCMD,
  Kf1v1WeekBattleInfoCMD,
  Kf1v1WeekEnterCMD,
  Kf1v1WeekGroup8ListCMD,
  Kf1v1WeekGroup64ListCMD,
  Kf1v1WeekGuessCMD,
  Kf1v1WeekGuessInfoCMD,
  Kf1v1WeekGuessListCMD,
  Kf1v1WeekLastRank3ListCMD,
  Kf1v1WeekPushWeekTsCMD,
  Kf1v1WeekRank3ZanCMD,
  Kf1v1WeekRankCMD,
  Kf1v1WeekReportListCMD,
  Kf1v1WeekStartCMD,
  Kf1v1WeekWheelInfoCMD,
} from '../../../src/pvp/championship/messages';
import {
  Kf1v1GroupInfo,
  Kf1v1GuessInfo,
  type Kf1v1HeroCombat,
  Kf1v1LastRank3Info,
  Kf1v1ReportInfo,
  Kf1v1RoleInfo,
  Kf1v1WheelGuess,
} from '../../../src/pvp/championship/records';
import { pseudoRandom } from '../../content/pseudoRandom';
import { Refusal } from '../../core/errorCodes';
import { onUnlock } from '../../core/gates';
import { sendMail } from '../../core/mail';
import { defineNotice, NoticeAt, notice, playing, refuse } from '../../core/notices';
import { lineup, type Player, player } from '../../core/players';
import { reward, spend } from '../../core/values';
import { registerIconState, sendIconState } from '../../home/icons/server';
import type { Feature, GameServer } from '../../server/GameServer';
import type { Session } from '../../server/Session';
import type { Role } from '../../server/World';
import { startFight } from '../arena/fights';
import { seasonNow } from '../crossladder/season';
import { isOpenFor, ladderRank, provideChampionship, sendLadder, sendRank, UNLOCK_RULE } from '../crossladder/server';
import { bandAt, MAX_BET } from './tables';
import {
  championship,
  type Fight,
  IN_KNOCK_OUT,
  lastRounds,
  placesOf,
  publicRounds,
  ROUNDS,
  roundNow,
  roundTimes,
  scores,
  seeds,
  timesOf,
  type Week,
} from './week';

interface Bet {
  /** Start of the championship's week, in seconds. */
  week: number;
  stage: number;
  /** Number of the round in the stage, 1-based. */
  wheel: number;
  /** Index of the fight in the round. */
  fight: number;
  /** 1-based index of the fight in `Round.slots`, which lists the fights on which players can bet. */
  slot: number;
  /** Role ids of both players. */
  pair: [number, number];
  /** Role id of the player on whom the bet was placed. */
  on: number;
  /** Number of betting coins. */
  count: number;
  /** Payout factor, per 10,000. */
  rate: number;
  /** Role id of the winner; undefined until the result is public. */
  winner?: number;
  /** Payout in betting coins; undefined until the result is public. */
  gain?: number;
}
declare module '../../server/World' {
  interface Role {
    championship: {
      /** Start of the week for which the player has received his betting coins, in seconds. */
      granted: number;
      // Championships, saved as the time of their end in seconds
      /** The last one after which the player has liked one of the top three. */
      liked: number;
      /** The last one whose top three the player has been shown. */
      seen: number;
      /** The player's best rank ever; 0 if he has never taken part. */
      bestPlace: number;
      /** Latest first. */
      bets: Bet[];
    };
  }
}

/** Number of betting coins that each player gets per week. */
const WEEKLY_COINS = 1000;
/** Number of unused betting coins that are exchanged for one shop coin after the final. */
const COINS_PER_SHOP_COIN = 50;
/** Reward for liking one of the top three. */
const LIKE_REWARD = 'coin,5000';
/** Number of bets that are saved for each player. */
const MAX_BETS = 30;
/** Interval in milliseconds at which the server checks whether a new phase has begun. */
const CHECK_INTERVAL = 500;

/** Tabs of the championship screen, the `$_type` of `Kf1v1WeekEnterCMD`. `AWAY` means that the screen is closed. */
const OpenTab = { AWAY: 0, BEST: 1, LIVE: 2, KNOCK_OUT: 3, BETS: 4 } as const;

interface ScreenState {
  /** The open tab, a value of `OpenTab`. */
  openTab: number;
  /** Start of the last round whose live fight the server has sent, in seconds; 0 if it has sent none. */
  shownRound: number;
}

const won = defineNotice({ id: 2701, at: NoticeAt.PASSING, text: '竞猜成功，获得{0}竞猜币' });
const lost = defineNotice({ id: 2702, at: NoticeAt.PASSING, text: '竞猜失败，你支持的选手落败了' });
const granted = defineNotice({ id: 2704, at: NoticeAt.PASSING, text: '获得本周的{0}竞猜币' });
const champion = defineNotice({ id: 2703, at: NoticeAt.BAR_AND_WORLD, text: '{0}夺得了{1}的冠军！' });

const { $_STATE_IN, $_STATE_PRE, $_STATE_END } = DailyActivityCVO;

// Players as the messages describe them

const heroes = (server: GameServer, one: Player) =>
  lineup(server, one).map(({ $_heroBase, $_pos, $_lev, $_tupo, $_dressBase, $_attrs }) => ({
    $_heroBase,
    $_pos,
    $_lev,
    $_tupo,
    $_dressBase,
    $_attrs,
  })) as Kf1v1HeroCombat[];
const playerFields = (one: Player) => ({
  rid: one.id,
  $_srvId: one.server,
  $_name: one.name,
  lev: one.level,
  sex: one.sex,
  $_icon: one.portrait,
  $_iconBack: one.frame,
  fc: one.power,
  $_guildName: one.guildName,
  $_titleId: one.title,
});
function fighters(server: GameServer, role: Role, ids: readonly number[]): Kf1v1RoleInfo[] {
  return ids
    .flatMap((id) => player(server, role, id) ?? [])
    .map((one) => new Kf1v1RoleInfo({ ...playerFields(one), $_heroCombats: heroes(server, one) }));
}
/** Returns both players of a past fight with invented statistics of their heroes: damage, healing, damage taken. */
function playersWithStatistics(server: GameServer, role: Role, [a, b, winner]: Fight): Kf1v1RoleInfo[] {
  const both = fighters(server, role, [a, b]);
  for (const one of both) {
    for (const hero of one.$_heroCombats as Kf1v1HeroCombat[]) {
      const part = (kind: number) => pseudoRandom(a, b, one.rid, hero.$_pos, kind);
      const strength = one.fc * (one.rid === winner ? 1.6 : 1);
      hero.$_tongjiList = [
        [1, Math.round(strength * (0.5 + part(1)))],
        [2, part(2) < 0.3 ? Math.round(strength * part(3)) : 0],
        [3, Math.round(both[0].fc * (0.5 + part(4)))],
      ];
    }
  }
  return both;
}
const reportId = (server: GameServer, week: Week, stage: number, wheel: number, fight: number) =>
  100_000 * server.weekOf(server.dayOf(week.from)) + 10_000 * stage + 1000 * wheel + fight;

export const championshipServer: Feature = (server) => {
  const { answer, push, rolePart, eachDay, onEnter, eachMinute, onGrowTo } = server;
  rolePart('championship', () => ({ granted: 0, liked: 0, seen: 0, bestPlace: 0, bets: [] }));
  /** State of the championship screen on each connection. After a reconnect, the client sends the open tab again. */
  const screens = new WeakMap<Session, ScreenState>();
  const screenOf = (role: Role): ScreenState => {
    const session = [...server.sessions].find((one) => one.role === role);
    const screen = (session && screens.get(session)) ?? { openTab: OpenTab.AWAY, shownRound: 0 };
    if (session) screens.set(session, screen);
    return screen;
  };
  let timer: ReturnType<typeof setTimeout> | undefined;

  // The week

  /** Pays out a role's bets. Skips bets whose result is not public yet: `isKnown` returns false for them. */
  const payBets = (role: Role, week: Week, isKnown: (bet: Bet) => boolean) => {
    const due = role.championship.bets.filter((bet) => !bet.winner && bet.week === week.from && isKnown(bet));
    for (const bet of due) {
      const [, , winner] = week.rounds[bet.stage - 1][bet.wheel - 1].fights[bet.fight];
      bet.winner = winner;
      bet.gain = winner === bet.on ? Math.floor((bet.count * bet.rate) / FULL_RATE) : 0;
      if (bet.gain) reward(server, role, `kf1v1_guess,${bet.gain}`);
      if (bet.gain) notice(server, won, [bet.gain], role);
      else notice(server, lost, [], role);
    }
    if (due.length) push(Kf1v1WeekGuessListCMD, betsOf(role), role);
  };
  const betsOf = (role: Role) => {
    const $_list = role.championship.bets.map((bet) => {
      const { stage: $_type, wheel: $_wheel, pair, winner = 0, on: $_guessRid, count: $_guessCnt, gain = 0 } = bet;
      const week = { from: bet.week } as Week;
      const about = {
        $_reportId: reportId(server, week, $_type, $_wheel, bet.fight),
        $_type,
        $_wheel,
        $_winRid: winner,
      };
      const $_roleList = playersWithStatistics(server, role, [...pair, winner]);
      return Object.assign(new Kf1v1GuessInfo({ ...about, $_roleList }), { $_guessRid, $_guessCnt, $_gainCnt: gain });
    });
    return { $_list };
  };
  /** Exchanges the unused betting coins of a role for shop coins. `event` names the championship in the mail. */
  const exchangeCoins = (role: Role, event: string) => {
    const held = role.values.f_kf1v1Guess;
    const coins = Math.floor(held / COINS_PER_SHOP_COIN);
    if (!held || !spend(server, role, `kf1v1_guess,${held}`) || !coins) return;
    const text = `${event}已经结束，你剩余的${held}竞猜币兑换为${coins}跨服币`;
    sendMail(server, role.id, { title: '竞猜币兑换', text, gains: `kf1v1_coin,${coins}` });
  };
  const end = (week: Week) => {
    const places = placesOf(week, ROUNDS, ROUNDS);
    // The mails contain the date, because a player who was away receives them weeks later.
    const final = new Date(1000 * timesOf(server, week.from).stages[1].from);
    const event = `${final.getMonth() + 1}月${final.getDate()}日冠军赛`;
    for (const role of server.world.roles) {
      payBets(role, week, () => true);
      exchangeCoins(role, event);
      const place = 1 + places.findIndex(({ id }) => id === role.id);
      const band = place && bandAt(place);
      if (!band) continue;
      updateBestPlace(role, place);
      const text = `你在${event}中获得第${place}名（${band.$_desc}），这是你的奖励`;
      sendMail(server, role.id, { title: '冠军赛排名奖励', text, gains: band.$_gains });
    }
    const [first] = places;
    const best = player(server, server.world.roles[0], first.id);
    if (best) notice(server, champion, [best, event], undefined);
  };
  const updateBestPlace = ({ championship: own }: Role, place: number) => {
    if (place && (!own.bestPlace || place < own.bestPlace)) own.bestPlace = place;
  };
  /**
   * Returns this week's championship and, for both stages, the number of rounds whose results are public. Pays the bets
   * on these rounds first.
   */
  const currentWeek = () => {
    const state = championship(server, end);
    const { week } = state;
    const publicCounts = [publicRounds(server, week, Stage.SCORE), publicRounds(server, week, Stage.KNOCK_OUT)];
    for (const role of server.world.roles) payBets(role, week, ({ stage, wheel }) => wheel <= publicCounts[stage - 1]);
    return { ...state, publicCounts };
  };

  // Data for the client

  const placeOf = (role: Role) => {
    const { week, publicCounts } = currentWeek();
    // Before the first results, the participants are in the order of the ladder.
    const places = placesOf(week, publicCounts[0], publicCounts[1]);
    const i = places.findIndex(({ id }) => id === role.id);
    return { place: i + 1, score: places[i]?.score ?? 0, wins: places[i]?.wins ?? 0 };
  };
  provideChampionship((_server, role) => {
    const { week, settled } = currentWeek();
    const entrant = 1 + week.entrants.indexOf(role.id);
    const values = { $_isWeekOpen: true, $_isWeekZan: role.championship.liked === settled };
    if (!week.entrants.length) return values;
    // The participants keep their ranks. All others rank below them, even if they are higher on the ladder by now.
    const rank = ladderRank(server, role);
    return { ...values, $_weekScoreRank: entrant || (rank && Math.max(rank, week.entrants.length + 1)) };
  });

  const sendTimes = (role: Role) => {
    const [saturday, sunday] = timesOf(server, currentWeek().week.from).stages;
    const times = { $_week6StartTs: saturday.from, $_week6EndTs: saturday.until };
    push(Kf1v1WeekPushWeekTsCMD, { ...times, $_week7StartTs: sunday.from, $_week7EndTs: sunday.until }, role);
  };
  const sendPlace = (role: Role) => {
    const { place, score, wins } = placeOf(role);
    const own = { $_weekRank: place, $_weekScore: score, $_week6WinCnt: wins };
    push(Kf1v1WeekRankCMD, { $_weekHisRank: role.championship.bestPlace, ...own }, role);
  };
  const sendRound = (role: Role) => {
    const round = roundNow(server);
    if (!round) return;
    const { stage, wheel } = round;
    const { bets, fights, next } = roundTimes(server, currentWeek().week.from, stage, wheel);
    const times = { $_weekGuessTs: bets, $_weekBattleTs: fights, $_weekNextTs: next };
    push(Kf1v1WeekWheelInfoCMD, { $_weekWarType: stage, $_weekWheel: wheel, ...times }, role);
  };
  const slotsFor = (role: Role): Kf1v1WheelGuess[] => {
    const round = roundNow(server);
    if (!round) return [];
    const { week, publicCounts } = currentWeek();
    const { stage, wheel } = round;
    const { from, bets, next } = roundTimes(server, week.from, stage, wheel);
    const { fights, slots } = week.rounds[stage - 1][wheel - 1];
    return slots.map(({ fight, rates }, i) => {
      const [a, b, winner] = fights[fight];
      const own = betOn(role, week, stage, wheel, i + 1);
      const rivals = fighters(server, role, [a, b]);
      for (const [side, one] of rivals.entries()) one.$_guessRate = rates[side];
      return new Kf1v1WheelGuess({
        $_guessIdx: i + 1,
        $_guessTarList: rivals,
        $_winRid: wheel <= publicCounts[stage - 1] ? winner : 0,
        $_guessStartTs: bets,
        $_guessNextTs: wheel < ROUNDS ? next + bets - from : 0,
        $_guessRid: own?.on ?? 0,
        $_guessNum: own?.count ?? 0,
      });
    });
  };
  const betOn = (role: Role, week: Week, stage: number, wheel: number, slot: number) =>
    role.championship.bets.find(
      (bet) => bet.week === week.from && bet.stage === stage && bet.wheel === wheel && bet.slot === slot,
    );
  const sendSlots = (role: Role) => {
    const round = roundNow(server);
    if (round) push(Kf1v1WeekGuessInfoCMD, { $_wheel: round.wheel, $_list: slotsFor(role) }, role);
  };

  /**
   * Returns the live fight for a player: his own, or else the one in which both players have almost the same chance.
   */
  const liveFight = (role: Role) => {
    const round = roundNow(server);
    if (!round) return undefined;
    const { week, publicCounts } = currentWeek();
    const { fights, slots } = week.rounds[round.stage - 1][round.wheel - 1];
    const own = fights.findIndex(([a, b]) => a === role.id || b === role.id);
    const i = own < 0 ? slots[0].fight : own;
    const times = roundTimes(server, week.from, round.stage, round.wheel);
    return { ...round, ...times, week, i, fight: fights[i], isKnown: round.wheel <= publicCounts[round.stage - 1] };
  };
  const sendFight = (role: Role) => {
    const live = liveFight(role);
    if (!live) return;
    const [a, b, winner] = live.fight;
    const about = { $_battleList: fighters(server, role, [a, b]), $_battleWinRid: live.isKnown ? winner : 0 };
    push(Kf1v1WeekBattleInfoCMD, { $_battleWheel: live.wheel, ...about }, role);
  };
  /** Starts the live fight of the round in the client if the player has the live tab open. Does so once per round. */
  const showFight = (role: Role) => {
    const live = liveFight(role);
    const isOn = live && live.fights <= server.seconds && server.seconds < live.known;
    const screen = screenOf(role);
    if (!isOn || screen.openTab !== OpenTab.LIVE || screen.shownRound === live.from) return;
    const [a, b, winner] = live.fight;
    const [attacker, foe] = [a, b].map((id) => player(server, role, id));
    if (!attacker || !foe) return;
    screen.shownRound = live.from;
    const id = reportId(server, live.week, live.stage, live.wheel, live.i);
    startFight(server, role, {
      kind: CHAMPIONSHIP,
      attacker,
      foe,
      isWin: winner === a,
      extras: [[CombatExtra.ID, id]],
    });
  };

  const topThree = (role: Role, $_settleTs = 0) => ({
    $_isCross: true,
    $_list: currentWeek().best.flatMap(({ id, likes }, i) => {
      const one = player(server, role, id);
      if (!one) return [];
      const look = { $_heroBase: one.card, $_heroStar: one.star, $_lastRank: i + 1, $_zanCnt: likes };
      const { rid: $_rid, $_srvId, $_name, lev: $_lev, sex: $_sex, $_icon, $_iconBack } = playerFields(one);
      return new Kf1v1LastRank3Info({ $_rid, $_srvId, $_name, $_lev, $_sex, $_icon, $_iconBack, ...look });
    }),
    $_settleTs,
  });
  /**
   * Returns the top three. If `$_settleTs` is not 0, the client presents them in a window. This happens once after each
   * championship. The server waits until no stage is running, because the window would cover the live fight and the
   * bets.
   */
  const topThreeAndEnd = (role: Role) => {
    const { settled } = currentWeek();
    const own = role.championship;
    const isNew = own.seen < settled && !roundNow(server);
    if (isNew) own.seen = settled;
    return topThree(role, isNew ? settled : 0);
  };

  const knockOutPlayers = () => {
    const { week, publicCounts } = currentWeek();
    const wheels = lastRounds(week, publicCounts[1]);
    const all = week.rounds[0].length < ROUNDS || publicCounts[0] < ROUNDS ? [] : seeds(week);
    return all.map((id, i) => ({
      id,
      group: 1 + Math.floor(i / GROUPS),
      pos: 1 + (i % GROUPS),
      wheel: wheels.get(id) ?? 1,
    }));
  };
  const lists = {
    all: (role: Role) => ({
      $_list: knockOutPlayers().flatMap(({ id, group, pos, wheel }) => {
        const one = player(server, role, id);
        const place = { $_groupId: group, $_pos: pos, $_wheel: wheel };
        return one ? [new Kf1v1GroupInfo({ $_rid: id, $_srvId: one.server, $_name: one.name, ...place })] : [];
      }),
    }),
    eight: (role: Role) => ({
      $_list: knockOutPlayers()
        .filter(({ wheel }) => wheel > 3)
        .flatMap(({ id, group, wheel }) => {
          const one = player(server, role, id);
          if (!one) return [];
          const look = { $_sex: one.sex, $_icon: one.portrait, $_iconBack: one.frame };
          const place = { $_pos: group, $_wheel: wheel };
          return [new Kf1v1GroupInfo({ $_rid: id, $_srvId: one.server, $_name: one.name, ...place, ...look })];
        }),
    }),
    scores: (role: Role) => {
      const { week, publicCounts } = currentWeek();
      const isFinal = publicCounts[0] === ROUNDS;
      const ranking = publicCounts[0] ? scores(week, publicCounts[0]) : week.entrants.map((id) => ({ id, score: 0 }));
      const $_list = ranking.flatMap(({ id, score }, i) => {
        const isListed = i < IN_KNOCK_OUT || id === role.id;
        const one = isListed ? player(server, role, id) : undefined;
        return one ? [new Kf1v1RoleInfo({ ...playerFields(one), $_rank: i + 1, $_score: score })] : [];
      });
      return { $_list, $_type: isFinal ? 1 : 2 };
    },
  };

  onGrowTo((role) => {
    if (isOpenFor(server, role)) role.championship.seen = currentWeek().settled;
  });

  // Pushed messages

  const sendAll = (role: Role) => {
    if (!isOpenFor(server, role)) return;
    sendTimes(role);
    sendPlace(role);
    sendRound(role);
    push(Kf1v1WeekLastRank3ListCMD, topThree(role), role);
  };
  eachDay((role) => {
    if (isOpenFor(server, role)) sendAll(role);
  });
  onUnlock(server, UNLOCK_RULE, (role) => {
    sendAll(role);
    sendIconState(server, role, DailyActivityId.$_KF1V1WEEK);
  });
  onEnter((role) => {
    sendAll(role);
    if (isOpenFor(server, role)) sendSlots(role);
  });

  /**
   * Returns the state of the current round. `step` is 0 at its beginning, 1 when betting opens, 2 when the fights begin
   * and 3 when the results are public. The key changes with each round and each step.
   */
  const roundState = (): { key: string; stage: number; step?: number } => {
    const round = roundNow(server);
    if (!round) return { key: '', stage: 0 };
    const times = roundTimes(server, currentWeek().week.from, round.stage, round.wheel);
    const step = [times.bets, times.fights, times.known].filter((second) => second <= server.seconds).length;
    return { key: `${times.from}-${step}`, stage: round.stage, step };
  };
  /** Key of the last round state that has been sent, by server id. */
  const sentStates = new Map<number, string>();
  /** The last state of the icon that has been sent, by server id: the stage, and whether participants are known. */
  const sentIcons = new Map<number, string>();
  const advance = (serverId: number) => {
    if (!server.world.roles.some((role) => isOpenFor(server, role))) return;
    const { key, stage, step } = roundState();
    const online = playing(server).filter((one) => one.server === serverId && isOpenFor(server, one));
    // The icon already appears on Friday evening, when the ladder has decided the participants.
    const icon = [stage, timesOf(server, seasonNow(server).from).drawn <= server.seconds].join();
    if (sentIcons.get(serverId) !== icon) {
      sentIcons.set(serverId, icon);
      for (const role of online) {
        sendIconState(server, role, DailyActivityId.$_KF1V1WEEK);
        push(Kf1v1Week6Rank64ListCMD, lists.scores(role), role);
      }
    }
    const before = sentStates.get(serverId);
    if (before === key) return;
    sentStates.set(serverId, key);
    const isStageChange = !before !== !key;
    for (const role of online) {
      sendRoundState(role, step);
      if (isStageChange) push(Kf1v1WeekStartCMD, { $_value: stage }, role);
    }
  };
  eachMinute((serverId, _minute, isPast) => {
    if (!isPast) advance(serverId);
  });
  /**
   * While players have the screen open, checks every half second whether a new step has begun, so that they see it on
   * time.
   */
  const watchRound = () => {
    timer ??= setTimeout(() => {
      timer = undefined;
      const watching = playing(server).filter((role) => screenOf(role).openTab !== OpenTab.AWAY);
      for (const id of new Set(watching.map((role) => role.server))) advance(id);
      if (watching.length) watchRound();
    }, CHECK_INTERVAL);
    timer.unref?.();
  };
  const sendRoundState = (role: Role, step: number | undefined) => {
    const { openTab } = screenOf(role);
    if (step === undefined) {
      sendPlace(role);
      // After the final, the player can like one of the new top three. `sendLadder` tells the client so.
      sendLadder(server, role);
      push(Kf1v1WeekLastRank3ListCMD, openTab ? topThreeAndEnd(role) : topThree(role), role);
      return;
    }
    sendRound(role);
    if (step !== 2) sendSlots(role);
    if (openTab) sendFight(role);
    if (step === 2) showFight(role);
    if (step !== 3) return;
    sendPlace(role);
    if (openTab !== OpenTab.KNOCK_OUT) return;
    push(Kf1v1WeekGroup64ListCMD, lists.all(role), role);
    push(Kf1v1WeekGroup8ListCMD, lists.eight(role), role);
  };

  registerIconState(DailyActivityId.$_KF1V1WEEK, (_server, role) => {
    if (!isOpenFor(server, role)) return { status: $_STATE_END, left: 0 };
    const { drawn, stages } = timesOf(server, seasonNow(server).from);
    const second = server.seconds;
    const running = stages.find(({ from, until }) => from <= second && second < until);
    if (running) return { status: $_STATE_IN, left: running.until - second };
    const next = stages.find(({ from }) => second < from);
    return next && drawn <= second
      ? { status: $_STATE_PRE, left: next.from - second }
      : { status: $_STATE_END, left: 0 };
  });

  // Requests of the screen

  answer(Kf1v1WeekEnterCMD, (role, { $_type }) => {
    if (!isOpenFor(server, role)) return { $_weekStatus: 0, $_weekActType: 0, $_weekStartTs: 0, $_weekRoleWheel: 0 };
    screenOf(role).openTab = $_type;
    if ($_type !== OpenTab.AWAY) watchRound();
    const { week, publicCounts } = currentWeek();
    const { drawn, stages } = timesOf(server, week.from);
    const second = server.seconds;
    const own = role.championship;
    if ($_type !== OpenTab.AWAY && own.granted !== week.from && drawn <= second && second < stages[1].until) {
      own.granted = week.from;
      reward(server, role, `kf1v1_guess,${WEEKLY_COINS}`);
      notice(server, granted, [WEEKLY_COINS], role);
    }
    if ($_type !== OpenTab.AWAY) {
      sendTimes(role);
      sendPlace(role);
      sendRound(role);
      sendSlots(role);
      sendFight(role);
      showFight(role);
    }
    const $_weekActType = second < stages[0].until ? Stage.SCORE : Stage.KNOCK_OUT;
    const $_weekRoleWheel = lastRounds(week, publicCounts[1]).get(role.id) ?? 0;
    const $_weekStartTs = stages[$_weekActType - 1].from;
    return { $_weekStatus: roundNow(server) ? 1 : 0, $_weekActType, $_weekStartTs, $_weekRoleWheel };
  });
  answer(Kf1v1WeekBattleEndCMD, (role) => {
    const live = liveFight(role);
    if (live) screenOf(role).shownRound = live.from;
  });

  server.afterRequest(Kf1v1WeekEnterCMD, (role) => sendRank(server, role));
  answer(Kf1v1WeekLastRank3ListCMD, topThreeAndEnd);
  answer(Kf1v1WeekRank3ZanCMD, (role, { $_rank }) => {
    const { best: three, settled } = currentWeek();
    const liked = three[$_rank - 1];
    const own = role.championship;
    if (!liked || !isOpenFor(server, role)) {
      refuse(server, role, Refusal.IMPOSSIBLE);
      return;
    }
    if (own.liked !== settled) {
      own.liked = settled;
      liked.likes++;
      reward(server, role, LIKE_REWARD);
      push(Kf1v1WeekLastRank3ListCMD, topThree(role), role);
    }
    return {};
  });
  answer(Kf1v1WeekGroup64ListCMD, lists.all);
  answer(Kf1v1WeekGroup8ListCMD, lists.eight);
  answer(Kf1v1Week6Rank64ListCMD, lists.scores);
  answer(Kf1v1WeekReportListCMD, (role, { $_warType: stage, $_type: group }) => {
    const { week, publicCounts } = currentWeek();
    const isInList = (wheel: number, i: number, [a, b]: Fight) => {
      if (stage === Stage.SCORE) return a === role.id || b === role.id;
      if (wheel > 3) return group === 0;
      // The fights are sorted by group. Each group has 4 fights in round 1, 2 in round 2 and 1 in round 3.
      return group === 1 + Math.floor((i * 2 ** wheel) / GROUPS);
    };
    const $_list = (week.rounds[stage - 1] ?? []).slice(0, publicCounts[stage - 1]).flatMap(({ fights }, r) =>
      fights.flatMap((fight, i) => {
        if (!isInList(r + 1, i, fight)) return [];
        const $_roleList = playersWithStatistics(server, role, fight);
        const about = { $_reportId: reportId(server, week, stage, r + 1, i), $_type: stage, $_wheel: r + 1 };
        return [new Kf1v1ReportInfo({ ...about, $_roleList, $_winRid: fight[2] })];
      }),
    );
    return { $_list: $_list.reverse() };
  });

  // Bets

  answer(Kf1v1WeekGuessCMD, (role, { $_rid, $_guessCnt, $_wheel, $_guessIdx }) => {
    const { week } = currentWeek();
    const round = roundNow(server);
    const rounds = round && week.rounds[round.stage - 1][round.wheel - 1];
    const slot = rounds?.slots[$_guessIdx - 1];
    const own = round && betOn(role, week, round.stage, round.wheel, $_guessIdx);
    const previousBet = { $_wheel, $_rid: own?.on ?? 0, $_guessCnt: own?.count ?? 0, $_guessIdx };
    const refuseWith = (reason: number) => {
      refuse(server, role, reason);
      return previousBet;
    };
    if (!isOpenFor(server, role)) return refuseWith(Refusal.NOT_OPEN);
    if (!round || !slot || !rounds || round.wheel !== $_wheel) return refuseWith(Refusal.EXPIRED);
    const { bets, fights } = roundTimes(server, week.from, round.stage, round.wheel);
    if (server.seconds < bets) return refuseWith(Refusal.TOO_SOON);
    if (server.seconds >= fights) return refuseWith(Refusal.EXPIRED);
    if (own) return refuseWith(Refusal.CLAIMED);
    const [a, b] = rounds.fights[slot.fight];
    const side = [a, b].indexOf($_rid);
    if (side < 0 || $_guessCnt < 1 || $_guessCnt > MAX_BET) return refuseWith(Refusal.WRONG);
    if (!spend(server, role, `kf1v1_guess,${$_guessCnt}`)) return refuseWith(Refusal.ITEMS);
    const about = { week: week.from, stage: round.stage, wheel: round.wheel, fight: slot.fight, slot: $_guessIdx };
    const bet: Bet = { ...about, pair: [a, b], on: $_rid, count: $_guessCnt, rate: slot.rates[side] };
    role.championship.bets = [bet, ...role.championship.bets].slice(0, MAX_BETS);
    return { $_wheel, $_rid, $_guessCnt, $_guessIdx };
  });
  answer(Kf1v1WeekGuessListCMD, (role) => {
    currentWeek();
    return betsOf(role);
  });
};

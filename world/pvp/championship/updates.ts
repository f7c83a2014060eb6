import { DailyActivityId } from '../../../src/home/icons/IconConst';
import { DailyActivityCVO } from '../../../src/home/icons/tables';
import { Stage } from '../../../src/pvp/championship/ChampionshipConst';
import {
  Kf1v1Week6Rank64ListCMD,
  Kf1v1WeekGroup8ListCMD,
  Kf1v1WeekGroup64ListCMD,
  Kf1v1WeekLastRank3ListCMD,
  Kf1v1WeekPushWeekTsCMD,
  Kf1v1WeekStartCMD,
  Kf1v1WeekWheelInfoCMD,
} from '../../../src/pvp/championship/messages';
import { playing } from '../../core/notices';
import { repeatWhile } from '../../core/viewers';
import { sendIconState } from '../../home/icons/server';
import type { GameServer } from '../../server/GameServer';
import { perServer } from '../../server/perServer';
import type { Role } from '../../server/World';
import { isOpenFor } from '../crossladder/progress';
import { seasonNow } from '../crossladder/season';
import { sendLadder } from '../crossladder/updates';
import { grantCoins } from './bets';
import { currentRound, currentWeek } from './currentWeek';
import { sendFight, showFight } from './fights';
import { lastRounds } from './pairings';
import { allGroups, groupWinners, scoreRanking, sendPlace } from './rankings';
import { Step, scheduledRound, timesOf } from './schedule';
import { OpenTab, screenOf } from './screens';
import { sendSlots } from './slots';
import { presentTopThree, sendTopThree } from './topthree';

// Sends the players the state of the championship, and what changes when a stage, a round or a step of it begins

/** Interval in milliseconds at which the server checks whether a new step has begun. */
const CHECK_INTERVAL = 500;

function sendTimes(server: GameServer, role: Role): void {
  const [saturday, sunday] = timesOf(server, currentWeek(server).week.from).stages;
  const times = { $_week6StartTs: saturday.from, $_week6EndTs: saturday.until };
  server.push(Kf1v1WeekPushWeekTsCMD, { ...times, $_week7StartTs: sunday.from, $_week7EndTs: sunday.until }, role);
}
function sendRound(server: GameServer, role: Role): void {
  const round = currentRound(server);
  if (!round) return;
  const { bets, fights, next } = round.times;
  const times = { $_weekGuessTs: bets, $_weekBattleTs: fights, $_weekNextTs: next };
  server.push(Kf1v1WeekWheelInfoCMD, { $_weekWarType: round.stage, $_weekWheel: round.wheel, ...times }, role);
}
/** Returns the state of the championship for an open screen. */
export function weekStatus(server: GameServer, role: Role) {
  const { week, publicCounts } = currentWeek(server);
  const { stages } = timesOf(server, week.from);
  const $_weekActType = server.seconds < stages[0].until ? Stage.SCORE : Stage.KNOCK_OUT;
  return {
    $_weekStatus: scheduledRound(server) ? 1 : 0,
    $_weekActType,
    $_weekStartTs: stages[$_weekActType - 1].from,
    $_weekRoleWheel: lastRounds(week, publicCounts[1]).get(role.id) ?? 0,
  };
}
/** Sends the state of the championship to a player who has unlocked it. */
export function sendState(server: GameServer, role: Role): void {
  if (!isOpenFor(server, role)) return;
  sendTimes(server, role);
  sendPlace(server, role);
  sendRound(server, role);
  sendTopThree(server, role);
}

/** Sends what changes when a stage has ended. */
function sendStageEnd(server: GameServer, role: Role): void {
  sendPlace(server, role);
  // After the final, the player can like one of the new top three. `sendLadder` tells the client so.
  sendLadder(server, role);
  if (screenOf(server, role).openTab === OpenTab.AWAY) sendTopThree(server, role);
  else server.push(Kf1v1WeekLastRank3ListCMD, presentTopThree(server, role), role);
}
/** Sends what changes when a step of the current round begins. */
function sendStep(server: GameServer, role: Role, step: number): void {
  const { openTab } = screenOf(server, role);
  sendRound(server, role);
  if (step !== Step.FIGHTS) sendSlots(server, role);
  if (openTab !== OpenTab.AWAY) sendFight(server, role);
  if (step === Step.FIGHTS) showFight(server, role);
  if (step !== Step.RESULTS) return;
  sendPlace(server, role);
  if (openTab !== OpenTab.KNOCK_OUT) return;
  server.push(Kf1v1WeekGroup64ListCMD, allGroups(server, role), role);
  server.push(Kf1v1WeekGroup8ListCMD, groupWinners(server, role), role);
}

/** What the server has last announced to the players on a server. The values only serve to notice changes. */
interface Announced {
  /** The stage, and whether the participants are known. */
  stage?: string;
  /** The round and its step; empty if no stage is running. */
  step?: string;
}
const announcedOn = perServer(() => new Map<number, Announced>());
function lastAnnounced(server: GameServer, serverId: number): Announced {
  const announced = announcedOn(server);
  const last = announced.get(serverId) ?? {};
  announced.set(serverId, last);
  return last;
}
/** Sends the players on a server what has changed since the last call. */
export function announceChanges(server: GameServer, serverId: number): void {
  if (!server.world.roles.some((role) => isOpenFor(server, role))) return;
  const round = currentRound(server);
  const online = playing(server, serverId).filter((role) => isOpenFor(server, role));
  const last = lastAnnounced(server, serverId);

  // The icon already appears on Friday evening, when the ladder has decided the participants.
  const areDrawn = timesOf(server, seasonNow(server).from).drawn <= server.seconds;
  const stage = `${round?.stage},${areDrawn}`;
  if (last.stage !== stage) {
    last.stage = stage;
    for (const role of online) {
      sendIconState(server, role, DailyActivityId.$_KF1V1WEEK);
      server.push(Kf1v1Week6Rank64ListCMD, scoreRanking(server, role), role);
    }
  }

  const step = round ? `${round.times.from},${round.step}` : '';
  if (last.step === step) return;
  const hasBegunOrEnded = !last.step !== !step;
  last.step = step;
  for (const role of online) {
    if (round) sendStep(server, role, round.step);
    else sendStageEnd(server, role);
    if (hasBegunOrEnded) server.push(Kf1v1WeekStartCMD, { $_value: round?.stage ?? 0 }, role);
  }
}

/**
 * While players have the screen open, checks every half second whether a new step has begun, so that they see it on
 * time.
 */
const watchRounds = repeatWhile(CHECK_INTERVAL, (server) => {
  const watching = playing(server).filter((role) => screenOf(server, role).openTab !== OpenTab.AWAY);
  for (const id of new Set(watching.map((role) => role.server))) announceChanges(server, id);
  return watching.length > 0;
});
/** Called when a player opens the screen or another tab of it. */
export function openScreen(server: GameServer, role: Role): void {
  watchRounds(server);
  grantCoins(server, role, currentWeek(server).week);
  sendTimes(server, role);
  sendPlace(server, role);
  sendRound(server, role);
  sendSlots(server, role);
  sendFight(server, role);
  showFight(server, role);
}

/**
 * Returns the state of the icon on the home screen. It appears when the participants are known, and counts down to the
 * next stage or to the end of the current one.
 */
export function iconState(server: GameServer, role: Role): { status: number; left: number } {
  const { $_STATE_IN, $_STATE_PRE, $_STATE_END } = DailyActivityCVO;
  const now = server.seconds;
  const { drawn, stages } = timesOf(server, seasonNow(server).from);
  const stage = stages.find(({ until }) => now < until);
  if (!stage || now < drawn || !isOpenFor(server, role)) return { status: $_STATE_END, left: 0 };
  return now < stage.from
    ? { status: $_STATE_PRE, left: stage.from - now }
    : { status: $_STATE_IN, left: stage.until - now };
}

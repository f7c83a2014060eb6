import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { DailyActivityId } from '../../../src/home/icons/IconConst';
import {
  Kf1v1Week6Rank64ListCMD,
  Kf1v1WeekBattleEndCMD,
  Kf1v1WeekEnterCMD,
  Kf1v1WeekGroup8ListCMD,
  Kf1v1WeekGroup64ListCMD,
  Kf1v1WeekGuessCMD,
  Kf1v1WeekGuessListCMD,
  Kf1v1WeekLastRank3ListCMD,
  Kf1v1WeekRank3ZanCMD,
  Kf1v1WeekReportListCMD,
} from '../../../src/pvp/championship/messages';
import { onUnlock } from '../../core/gates';
import { refuse } from '../../core/notices';
import { registerIconState, sendIconState } from '../../home/icons/server';
import type { Feature } from '../../server/GameServer';
import { isOpenFor } from '../crossladder/progress';
import { provideChampionship, sendRank } from '../crossladder/updates';
import { betList } from './bets';
import { currentRound, currentWeek } from './currentWeek';
import { reportList } from './fights';
import { allGroups, groupWinners, scoreRanking, valuesForLadder } from './rankings';
import { OpenTab, screenOf } from './screens';
import { betOn, placeBet, sendSlots } from './slots';
import { like, presentTopThree } from './topthree';
import { announceChanges, iconState, openScreen, sendState, weekStatus } from './updates';

export const championshipServer: Feature = (server) => {
  const { answer, rolePart, eachDay, onEnter, eachMinute, onGrowTo } = server;
  rolePart('championship', () => ({ granted: 0, liked: 0, seen: 0, bestPlace: 0, bets: [] }));
  provideChampionship(valuesForLadder);
  registerIconState(DailyActivityId.$_KF1V1WEEK, iconState);

  eachDay((role) => sendState(server, role));
  onUnlock(server, OpenCVO.$_CROSS_PVP, (role) => {
    sendState(server, role);
    sendIconState(server, role, DailyActivityId.$_KF1V1WEEK);
  });
  onEnter((role) => {
    sendState(server, role);
    if (isOpenFor(server, role)) sendSlots(server, role);
  });
  eachMinute((serverId, _minute, isPast) => {
    if (!isPast) announceChanges(server, serverId);
  });

  // The screen

  answer(Kf1v1WeekEnterCMD, (role, { $_type }) => {
    if (!isOpenFor(server, role)) return { $_weekStatus: 0, $_weekActType: 0, $_weekStartTs: 0, $_weekRoleWheel: 0 };
    screenOf(server, role).openTab = $_type;
    if ($_type !== OpenTab.AWAY) openScreen(server, role);
    return weekStatus(server, role);
  });
  server.afterRequest(Kf1v1WeekEnterCMD, (role) => sendRank(server, role));
  answer(Kf1v1WeekBattleEndCMD, (role) => {
    const round = currentRound(server);
    if (round) screenOf(server, role).shownRound = round.times.from;
  });

  // Rankings and reports

  answer(Kf1v1WeekLastRank3ListCMD, (role) => presentTopThree(server, role));
  answer(Kf1v1WeekRank3ZanCMD, (role, { $_rank }) => like(server, role, $_rank) || {});
  answer(Kf1v1WeekGroup64ListCMD, (role) => allGroups(server, role));
  answer(Kf1v1WeekGroup8ListCMD, (role) => groupWinners(server, role));
  answer(Kf1v1Week6Rank64ListCMD, (role) => scoreRanking(server, role));
  answer(Kf1v1WeekReportListCMD, (role, { $_warType, $_type }) => reportList(server, role, $_warType, $_type));

  // Bets

  answer(Kf1v1WeekGuessCMD, (role, { $_rid, $_guessCnt, $_wheel, $_guessIdx }) => {
    currentWeek(server);
    const refusal = placeBet(server, role, { wheel: $_wheel, slot: $_guessIdx, on: $_rid, count: $_guessCnt });
    if (refusal) refuse(server, role, refusal);
    // If the bet was refused, the client gets the previous one.
    const { on = 0, count = 0 } = betOn(server, role, $_guessIdx) ?? {};
    return { $_wheel, $_rid: on, $_guessCnt: count, $_guessIdx };
  });
  answer(Kf1v1WeekGuessListCMD, (role) => {
    currentWeek(server);
    return betList(server, role);
  });

  // A test role has already seen the top three of the last championship.
  onGrowTo((role) => {
    if (isOpenFor(server, role)) role.championship.seen = currentWeek(server).settled;
  });
};

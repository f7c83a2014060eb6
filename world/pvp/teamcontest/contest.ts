import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { opensAt } from '../../content/curve';
import { Refusal } from '../../core/errorCodes';
import { sendMail } from '../../core/mail';
import { reward } from '../../core/values';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { chooseFighters, playersWithoutTeam } from './candidates';
import { newParticipant, runningContest, takesPartNow } from './participants';
import { sendAttempts, sendRanking, sendReports, sendTeam } from './state';
import { ATTEMPTS, RESTORE_SECONDS, ranks } from './tables';
import { CONTEST_SECONDS, ranking, scoreOf, teamOf, tierAt, totalOf } from './teams';

// The course of the contest for a player: he signs up, fights, and gets rewards at the end

const MAX_REPORTS = 20;
/** A test role has a team if its level is at least this many levels above the one at which the contest opens. */
const TEAM_LEVELS = 10;

/**
 * Pays all players the rewards of a contest that has ended. Computes all results first, because each payment resets a
 * player's data.
 */
function payOut(server: GameServer): void {
  const over = server.world.roles.filter(({ teamContest: own }) => {
    return own.isEnrolled && server.seconds >= own.season + CONTEST_SECONDS;
  });
  const results = over.map((role) => {
    const { season } = role.teamContest;
    const team = teamOf(server, role.id, season);
    const place = ranking(server, role, season).find((one) => one.team.includes(role.id))?.place ?? 0;
    return { role, tier: tierAt(totalOf(server, team, season)), place };
  });
  for (const { role, tier, place } of results) {
    const tierText = `你的队伍在最强小队中达到${tier.$_name}段位`;
    sendMail(server, role.id, { title: '最强小队段位奖励', text: tierText, gains: tier.$_gain });
    const row = place && ranks.rows.find(({ $_rank }) => $_rank >= place);
    if (row) {
      const text = `你的队伍在最强小队中获得第${place}名`;
      sendMail(server, role.id, { title: '最强小队排名奖励', text, gains: row.$_gain });
    }
    role.teamContest = newParticipant();
  }
}
/** Pays the rewards of the last contest if it is over. Then resets the player's values if a new one has begun. */
export function startContest(server: GameServer, role: Role): void {
  payOut(server);
  const season = runningContest(server);
  if (season && role.teamContest.season !== season) role.teamContest = newParticipant(season);
}
export function enroll(server: GameServer, role: Role): void {
  role.teamContest.isEnrolled = true;
  role.teamContest.fighters = chooseFighters(server, role);
}
/** Restores the attempts that are due. Returns true if there were any. */
export function restoreAttempts(server: GameServer, role: Role): boolean {
  const own = role.teamContest;
  const before = own.left;
  while (own.left < ATTEMPTS && server.seconds >= own.next) {
    own.left++;
    own.next += RESTORE_SECONDS;
  }
  if (own.left >= ATTEMPTS) own.next = 0;
  return own.left > before;
}

/** Counts the result of a fight that the client has reported. Returns 0, or the reason why the fight does not count. */
export function endFight(server: GameServer, role: Role, isWin: boolean): number {
  const own = role.teamContest;
  if (!takesPartNow(server, role)) return Refusal.OVER;
  if (own.left < 1) return Refusal.ATTEMPTS;
  const team = teamOf(server, role.id, own.season);
  const tier = tierAt(totalOf(server, team, own.season));
  const change = isWin ? tier.$_winScore : tier.$_failScore;
  own.score += change;
  own.left--;
  own.next ||= server.seconds + RESTORE_SECONDS;
  own.fights++;
  reward(server, role, isWin ? tier.$_challAward : tier.$_challFailAward);

  const [helper, thirdPlayer, ...foes] = own.fighters;
  const report = { own: [role.id, own.mate || helper, thirdPlayer], foes, isWin, change };
  own.fighters = chooseFighters(server, role);
  for (const member of team.flatMap((id) => server.realRole(id) ?? [])) {
    member.teamContest.reports = [report, ...member.teamContest.reports].slice(0, MAX_REPORTS);
    sendTeam(server, member);
    sendReports(server, member);
    sendRanking(server, member);
  }
  sendAttempts(server, role);
  return 0;
}

/** Gives a test role a team-mate and some past fights if a contest is running. */
export function growRole(server: GameServer, role: Role, level: number): void {
  startContest(server, role);
  if (!runningContest(server) || level < opensAt(OpenCVO.$_TOP_TEAM) + TEAM_LEVELS) return;
  enroll(server, role);
  const own = role.teamContest;
  const [mate] = playersWithoutTeam(server, role, own.season);
  own.score = scoreOf(server, mate.id, own.season);
  own.mate = mate.id;
  own.reports = [true, false, true].map((isWin) => {
    own.fights++;
    const [, thirdPlayer, ...foes] = chooseFighters(server, role);
    return { own: [role.id, mate.id, thirdPlayer], foes, isWin, change: isWin ? 20 : 5 };
  });
}

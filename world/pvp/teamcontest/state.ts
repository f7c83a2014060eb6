import { OpenCVO } from '../../../src/core/config/OpenCVO';
import {
  TopTeamApplyListCMD,
  TopTeamChallCountCMD,
  TopTeamCombatCMD,
  TopTeamInfoCMD,
  TopTeamRankCMD,
  TopTeamReportCMD,
  TopTeamSelfInviteListCMD,
  TopTeamStateCMD,
} from '../../../src/pvp/teamcontest/messages';
import { TopTeamMateData, TopTeamRankData, TopTeamReportData, TopTeamRole } from '../../../src/pvp/teamcontest/records';
import { sideOf } from '../../battle/pvp/fights';
import { openingHours } from '../../content/calendar';
import { isOpen } from '../../core/gates';
import { player } from '../../core/players';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { runningContest, takesPartNow } from './participants';
import { ranking, scoreOf, teamOf } from './teams';

// Sends the players the state of the contest and of their teams

const MINUTE = 60;

/** Returns players with their line-ups. */
export const playerList = (server: GameServer, role: Role, ids: readonly number[]): TopTeamRole[] =>
  ids.flatMap((id) => {
    const one = player(server, role, id);
    if (!one) return [];
    return new TopTeamRole({ ...sideOf(server, one), $_guildName: one.guildName, $_titleId: one.title });
  });
/** Returns players by name only. */
const mates = (server: GameServer, role: Role, ids: readonly number[]): TopTeamMateData[] =>
  ids.map((id) => new TopTeamMateData({ $_rId: id, $_name: player(server, role, id)?.name ?? '' }));

export function sendAttempts(server: GameServer, role: Role): void {
  const { left, next } = role.teamContest;
  // The server restores attempts once a minute, so round the time up to the next minute.
  const $_ts = MINUTE * Math.ceil(next / MINUTE);
  server.push(TopTeamChallCountCMD, { $_atkCount: runningContest(server) ? left : 0, $_ts }, role);
}
/** Sends the members of the player's team with their scores. */
export function sendMembers(server: GameServer, role: Role): void {
  const { season } = role.teamContest;
  const team = teamOf(server, role.id, season);
  const $_list = playerList(server, role, team);
  for (const one of $_list) {
    Object.assign(one, { $_score: scoreOf(server, one.rid, season), $_isLeader: one.rid === team[0] });
  }
  server.push(TopTeamInfoCMD, { $_list }, role);
}
/** Sends the members of the player's team and the other players in his next fight. */
export function sendTeam(server: GameServer, role: Role): void {
  sendMembers(server, role);
  const { fighters, mate } = role.teamContest;
  const others = mate ? [mate, ...fighters.slice(1)] : fighters;
  server.push(TopTeamCombatCMD, { $_list: playerList(server, role, others) }, role);
}
/** Sends the applications that the player has received, and those that he has sent. */
export function sendApplications(server: GameServer, role: Role): void {
  const { applicants, asked } = role.teamContest;
  server.push(TopTeamApplyListCMD, { $_list: playerList(server, role, applicants) }, role);
  server.push(TopTeamSelfInviteListCMD, { $_ids: asked }, role);
}
export function sendReports(server: GameServer, role: Role): void {
  const { season, reports } = role.teamContest;
  const withCaptains = (ids: readonly number[]) =>
    mates(server, role, ids).map((mate) => {
      const [$_captainId = mate.$_rId] = teamOf(server, mate.$_rId, season);
      return Object.assign(mate, { $_captainId });
    });
  const $_list = reports.map(({ own, foes, isWin, change }) => {
    const sides = { $_team1: withCaptains(own), $_team2: withCaptains(foes) };
    return new TopTeamReportData({ ...sides, $_isWin: isWin, $_score: change });
  });
  server.push(TopTeamReportCMD, { $_list }, role);
}
export function sendRanking(server: GameServer, role: Role): void {
  const $_list = ranking(server, role, role.teamContest.season).map(
    ({ place, value, team }) =>
      new TopTeamRankData({ $_rank: place, $_teamId: team[0], $_mate: mates(server, role, team), $_score: value }),
  );
  server.push(TopTeamRankCMD, { $_list }, role);
}

export function sendState(server: GameServer, role: Role): void {
  if (!isOpen(server, role, OpenCVO.$_TOP_TEAM)) return;
  const $_actType = runningContest(server) ? 1 : 0;
  const { from: $_startTime, until: $_endTime } = openingHours(server, 'teamContest');
  server.push(TopTeamStateCMD, { $_actType, $_startTime, $_endTime }, role);
  sendAttempts(server, role);
  if (!takesPartNow(server, role)) {
    for (const List of [TopTeamInfoCMD, TopTeamReportCMD, TopTeamRankCMD]) server.push(List, { $_list: [] }, role);
    return;
  }
  sendTeam(server, role);
  sendApplications(server, role);
  sendReports(server, role);
  sendRanking(server, role);
}

import { CrossPvpReportData } from '../../../src/pvp/crossladder/records';
import { shortLineup } from '../../battle/pvp/fights';
import { player } from '../../core/players';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';

// Reports of a player's fights

export interface Report {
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
const MAX_REPORTS = 20;

/** Adds a report, by default with a new id. */
export function addReport(role: Role, report: Omit<Report, 'id'>, id = ++role.crossLadder.lastReport): void {
  const own = role.crossLadder;
  own.reports = [{ id, ...report }, ...own.reports].slice(0, MAX_REPORTS);
}
/** Returns the reports for the client. */
export const reportList = (server: GameServer, role: Role): CrossPvpReportData[] =>
  role.crossLadder.reports.flatMap((report) => {
    const [attacker, defender] = [report.attacker, report.defender].map((id) => player(server, role, id));
    if (!attacker || !defender) return [];
    return new CrossPvpReportData({
      $_reportId: report.id,
      $_roleId: attacker.id,
      $_serverId: attacker.server,
      $_roleName: attacker.name,
      $_sex: attacker.sex,
      $_icon: attacker.portrait,
      $_iconBack: attacker.frame,
      $_battleInfo: shortLineup(server, attacker),
      $_tarRoleId: defender.id,
      $_tarServerId: defender.server,
      $_tarName: defender.name,
      $_tarSex: defender.sex,
      $_tarIcon: defender.portrait,
      $_tarIconBack: defender.frame,
      $_tarBattleInfo: shortLineup(server, defender),
      $_lastScore: report.before,
      $_curScore: report.after,
      $_timestamp: report.ts,
    });
  });

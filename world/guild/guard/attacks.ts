import { GwardConst, ReportSide } from '../../../src/guild/guard/GwardConst';
import { GwardReportListCMD } from '../../../src/guild/guard/messages';
import { GwardReportInfo } from '../../../src/guild/guard/records';
import { defineNotice, NoticeAt, notice, playing } from '../../core/notices';
import { beats, ownPlayer, player } from '../../core/players';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { dutyScore, type Report } from './guards';
import { similarEnemy } from './opponents';
import { earn } from './score';

// Attacks of other players on a player, and the reports of all his fights

const { $_COMBAT_TYPE_ATK: ATTACK, $_COMBAT_TYPE_SHE: REVENGE } = GwardConst;
const MAX_REPORTS = 30;
const DEFENCE_SCORE = 3;

const breachNotice = defineNotice({ id: 2905, at: NoticeAt.PASSING, text: '{0}突破了你的防线！' });

export function addReport(role: Role, report: Report): void {
  role.guildGuard.reports = [report, ...role.guildGuard.reports].slice(0, MAX_REPORTS);
}
/** Returns the reports for the client. */
export const reportList = (server: GameServer, role: Role) => ({
  $_reportList: role.guildGuard.reports.flatMap(({ type, other, isWin, score, time, friend }) => {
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
export function sendReports(server: GameServer, role: Role): void {
  if (playing(server).includes(role)) server.push(GwardReportListCMD, reportList(server, role), role);
}

/** A fight in which somebody has attacked a real player. */
interface Attack {
  kind: number;
  /** Role id of the attacker. */
  by: number;
  /** True if the attacker has won. */
  isWin: boolean;
  time: number;
  /** If the attacker has fought for another member of his guild, the role id of that member. */
  friend?: number;
}
/** Records that a real player (`role`) has been attacked. */
export function recordAttack(server: GameServer, role: Role, { kind, by, isWin, time, friend = 0 }: Attack): void {
  const guard = role.guildGuard;
  const isNew = isWin && !guard.breaches.includes(by);
  const before = dutyScore(guard);
  if (isNew) guard.breaches.push(by);
  const score = isWin ? before - dutyScore(guard) : DEFENCE_SCORE;
  addReport(role, { type: kind + ReportSide.AGAINST, other: by, isWin, score, time, friend });
  if (!isWin) earn(server, role, DEFENCE_SCORE);
  // Announce only attacks that happen now. When a player joins the event, earlier ones are added, too.
  if (time !== server.seconds) return;
  sendReports(server, role);
  const attacker = player(server, role, by);
  if (isWin && attacker) notice(server, breachNotice, [attacker], role);
}
/** Lets a simulated player attack: one whom the player has beaten, or else one of similar strength. */
export function attackBySimulatedPlayer(server: GameServer, role: Role, time: number): void {
  const guard = role.guildGuard;
  const avenger = guard.grudges.length ? player(server, role, guard.grudges[0]) : undefined;
  const foe = avenger ?? similarEnemy(server, role, time, 0.88, 1.12);
  if (avenger) guard.grudges.shift();
  if (!foe) return;
  const isWin = beats(foe, ownPlayer(server, role), time);
  recordAttack(server, role, { kind: avenger ? REVENGE : ATTACK, by: foe.id, isWin, time });
}

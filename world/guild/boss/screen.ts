import {
  GbossBaozhangListCMD,
  GbossCombatInfoCMD,
  GbossPaimaiPreviewCMD,
  GbossRoleInfoCMD,
} from '../../../src/guild/boss/messages';
import { GbossRankInfo } from '../../../src/guild/boss/records';
import type { GameServer } from '../../server/GameServer';
import { perServer } from '../../server/perServer';
import type { Role } from '../../server/World';
import { guildOf, membersOf } from '../core/guilds';
import { guildBossOf, huntOf, participantsOf, progressOf } from './hunts';
import { playerFields, type Rankings, rankingsOf, sendRankings } from './score';
import { treasuresOf } from './treasures';

// What the boss screen shows, and which players have it open

/** Number of other members who are shown around the boss. */
const SHOWN_MEMBERS = 12;

/** Sends the player how often he has attacked, and when he can attack again. */
function sendCounts(server: GameServer, role: Role): void {
  const { attacks, rest, grabs, restGrab } = progressOf(server, role);
  const counts = { $_bossAtkCnt: attacks, $_atkBossTs: rest, $_roleAtkCnt: grabs, $_atkRoleTs: restGrab };
  server.push(GbossRoleInfoCMD, counts, role);
}
/** Sends the boss of the player's guild and his treasures: items that the guild auctions after the event. */
export function sendBoss(server: GameServer, role: Role): void {
  const boss = guildBossOf(server, role);
  if (boss) server.push(GbossCombatInfoCMD, { $_bossId: boss.card, $_hpMax: boss.maxHp, hp: boss.hp }, role);
  const { level = 1 } = guildOf(server, role) ?? {};
  const $_treasures = treasuresOf(level);
  // The number of participants decides how many treasures the guild gets. Send 0 after the event, because the treasures
  // are in the auction then.
  const $_joinMemCnt = boss && !huntOf(server, role.server)?.isOver ? participantsOf(boss).length : 0;
  server.push(GbossBaozhangListCMD, { $_paimaiLv: level, $_treasures }, role);
  server.push(GbossPaimaiPreviewCMD, { $_joinMemCnt, $_baozangCount: $_treasures.length }, role);
}
/** Sends the player everything that the boss screen shows, except the other members. */
export function sendState(server: GameServer, role: Role, rankings?: Rankings): void {
  sendCounts(server, role);
  sendBoss(server, role);
  sendRankings(server, role, rankings);
}
/** Returns other members of the player's guild with their costumes. */
export function shownMembers(server: GameServer, role: Role): GbossRankInfo[] {
  const guild = guildOf(server, role);
  const others = guild ? membersOf(server, role, guild).filter(({ id }) => id !== role.id) : [];
  return others
    .slice(0, SHOWN_MEMBERS)
    .map((one) => new GbossRankInfo({ ...playerFields(one), $_dressBase: one.costume }));
}

/** Returns the players who have the boss screen open. */
export const viewersOf = perServer(() => new Set<Role>());
/** Sends the boss and the rankings to the players on a server who have the boss screen open. */
export function sendToViewers(server: GameServer, serverId: number): void {
  const roles = [...viewersOf(server)].filter((role) => role.server === serverId);
  if (!roles.length) return;
  const rankings = rankingsOf(server, roles[0]);
  for (const role of roles) {
    sendBoss(server, role);
    sendRankings(server, role, rankings);
  }
}

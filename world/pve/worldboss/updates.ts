import { VivoDmgListCMD, VivoOpenPanelCMD } from '../../../src/pve/worldboss/messages';
import { VivoBossData, VivoKiller, VivoRankInfo } from '../../../src/pve/worldboss/records';
import { playing } from '../../core/notices';
import { player } from '../../core/players';
import type { GameServer } from '../../server/GameServer';
import { perServer } from '../../server/perServer';
import type { Role } from '../../server/World';
import { RESPAWN_SECONDS, roleLevelOf, bosses as table } from './tables';
import { bossesOf, pointRanking, pointsOf } from './worldBosses';

// The messages about the bosses and their rankings. Players who are watching a boss get every change

const RANKS_SHOWN = 50;

function bossData(server: GameServer, role: Role, id: number): VivoBossData {
  const boss = bossesOf(server, role.server)[id];
  const killer = boss.killer && player(server, role, boss.killer);
  const killerData = killer && {
    $_rid: killer.id,
    $_name: killer.name,
    $_sex: killer.sex,
    lv: killer.level,
    fc: killer.power,
    $_icon: killer.portrait,
    $_iconBack: killer.frame,
  };
  return new VivoBossData({
    id,
    hp: boss.hp,
    $_hpMax: boss.maxHp,
    $_rebornTs: boss.died ? boss.died + RESPAWN_SECONDS : 0,
    $_fight: roleLevelOf(id),
    $_gainRids: new Map(Object.entries(boss.rewardRanks).map(([rid, place]) => [Number(rid), place ? 0 : 1])),
    $_killers: killerData ? [new VivoKiller(killerData)] : [],
  });
}
/** Returns the state of these bosses for the client, by default of all. */
export const bossList = (server: GameServer, role: Role, ids = table.rows.map(({ id = 0 }) => id)) => ({
  $_flag: 0,
  $_bosses: ids.map((id) => bossData(server, role, id)),
});
function sendBoss(server: GameServer, role: Role, id: number): void {
  server.push(VivoOpenPanelCMD, bossList(server, role, [id]), role);
}
function sendRanking(server: GameServer, role: Role, id: number): void {
  const boss = bossesOf(server, role.server)[id];
  const { list, place } = pointRanking(server, role, boss);
  const shown = list.slice(0, RANKS_SHOWN);
  // Add the role itself if it is not among the first.
  const own = place > RANKS_SHOWN && player(server, role, role.id);
  if (own) shown.push({ ...own, place, value: pointsOf(boss, role.id) });
  const $_list = shown.map(
    (one) =>
      new VivoRankInfo({
        rid: one.id,
        $_name: one.name,
        $_guildId: one.guildId,
        $_guildName: one.guildName,
        $_masterBase: one.card,
        $_rank: one.place,
        $_score: one.value,
        dmg: boss.damage[one.id] ?? 0,
      }),
  );
  server.push(VivoDmgListCMD, { $_vivoId: id, $_list }, role);
}

/** Returns the id of the boss that each player is watching. */
export const watchedBosses = perServer(() => new Map<Role, number>());
/** Sends the boss that a player is watching, and its ranking. */
export function sendWatchedBoss(server: GameServer, role: Role, id: number): void {
  sendBoss(server, role, id);
  sendRanking(server, role, id);
}
export function sendToWatchers(server: GameServer, serverId: number, id: number): void {
  for (const [role, watchedId] of watchedBosses(server))
    if (role.server === serverId && watchedId === id) sendWatchedBoss(server, role, id);
}
/** Sends a boss that was defeated or has returned to all players on the server. */
export function sendToAll(server: GameServer, serverId: number, id: number): void {
  for (const role of playing(server, serverId)) sendBoss(server, role, id);
  sendToWatchers(server, serverId, id);
}

import { GMingGetDataCMD, GMingPlayerDataCMD, GMingUpdateCMD } from '../../../src/guild/mining/messages';
import { GMingInfo } from '../../../src/guild/mining/records';
import { HeroConst } from '../../../src/hero/cards/HeroConst';
import { sideOf } from '../../battle/pvp/fights';
import { mainRoles } from '../../content/cast';
import { player } from '../../core/players';
import type { GameServer } from '../../server/GameServer';
import { perServer } from '../../server/perServer';
import type { Role } from '../../server/World';
import type { Miner } from './miners';
import { hasMajority, minerOf, minersAt } from './positions';
import { points } from './tables';

// The map of the mines: the client gets all players when the map opens, and then every change

/** Maximum number of players per message, because each contains his line-up. */
const MAX_PLAYERS = 30;

/** The players who have opened the map since the server started. */
export const viewersOf = perServer(() => new Set<Role>());

/** Returns a player on the map for the client of `viewer`. */
export function infoOf(server: GameServer, viewer: Role, id: number, miner: Miner): GMingInfo | undefined {
  const person = player(server, viewer, id);
  if (!person) return undefined;
  // The client shows the first hero in the pit. Only the main role has the name of the player.
  const heroes = sideOf(server, person).$_heroCombats;
  // The ids of spirits and of cards overlap.
  const isMain = ({ $_heroBase, $_pos }: (typeof heroes)[number]) =>
    $_pos !== HeroConst.$_BATTLE_JINGLING_POS && mainRoles.some(({ id }) => id === $_heroBase);
  return new GMingInfo({
    $_playerId: id,
    $_serverId: person.server,
    $_playerName: person.name,
    $_playerLv: person.level,
    $_playerSex: person.sex,
    $_playerHeadId: person.portrait,
    $_playerHeadKuangId: person.frame,
    $_playerFight: person.power,
    $_guildName: person.guildName,
    $_titleId: person.title,
    $_guildId: person.guildId,
    $_heroList: [...heroes].sort((a, b) => Number(isMain(b)) - Number(isMain(a))),
    $_point: miner.point,
    $_pit: miner.pit,
    $_rewardStartTime: miner.since,
    hp: miner.hp,
    $_hpStartTime: miner.hpAt,
    $_isHold: hasMajority(server, id, miner),
  });
}
/** Sends the player his own state on the map. */
export function sendOwnInfo(server: GameServer, role: Role): void {
  const info = infoOf(server, role, role.id, role.mining);
  if (info) server.push(GMingUpdateCMD, info, role);
}
/** Sends all players on the map, the player himself first. A single message can contain only `MAX_PLAYERS`. */
export function sendPlayers(server: GameServer, role: Role): void {
  const miners = points.rows
    .flatMap(({ id }) => minersAt(server, id))
    .sort(([a], [b]) => Number(b === role.id) - Number(a === role.id));
  const infos = miners.flatMap(([id, miner]) => infoOf(server, role, id, miner) ?? []);
  server.push(GMingPlayerDataCMD, { $_players: infos.slice(0, MAX_PLAYERS) }, role);
  for (let i = MAX_PLAYERS; i < infos.length; i += MAX_PLAYERS) {
    server.push(GMingGetDataCMD, { $_players: infos.slice(i, i + MAX_PLAYERS) }, role);
  }
}
/**
 * Sends the new state of a player to all who have opened the map. `changedPoints` are the points that he has left or
 * reached. Those who work there also get their own state, because their reward may have changed.
 */
export function sendChange(server: GameServer, id: number, ...changedPoints: number[]): void {
  const miner = minerOf(server, id);
  for (const { role } of server.sessions) {
    if (!role || !viewersOf(server).has(role)) continue;
    const info = miner && infoOf(server, role, id, miner);
    if (info) server.push(GMingUpdateCMD, info, role);
    const { point, pit } = role.mining;
    if (role.id !== id && pit && changedPoints.includes(point)) sendOwnInfo(server, role);
  }
}

import type { ArenaCombatRole } from '../../../src/battle/pvp/ArenaCombatInfo';
import { GPointPointListCMD } from '../../../src/guild/strongholds/messages';
import { GPointState } from '../../../src/guild/strongholds/records';
import { shortLineup } from '../../battle/pvp/fights';
import { Refusal } from '../../core/errorCodes';
import { player } from '../../core/players';
import type { GameServer } from '../../server/GameServer';
import { perServer } from '../../server/perServer';
import type { Role } from '../../server/World';
import { matchOf, type Pair, rolesInPair, type Side } from './contest';
import { points } from './tables';

// The map with the strongholds of both guilds

/** Returns the players who have the map open. */
export const viewersOf = perServer(() => new Set<Role>());

export function sendMap(server: GameServer, role: Role): void {
  const match = matchOf(server, role);
  if (match) {
    for (const side of match.pair.sides) sendSide(server, role, side);
    return;
  }
  // Without a contest, the map shows both sides without defenders.
  const $_points = points.rows.map(({ id }) => new GPointState({ id }));
  for (const $_guildId of [role.values.$_guildId, 0]) {
    server.push(GPointPointListCMD, { $_guildId, $_isBlue: Number(!$_guildId), $_isUpdate: 0, $_points }, role);
  }
}
/** Sends a changed stronghold to all players who have the map open. `at` is its index. */
export function sendStronghold(server: GameServer, pair: Pair, side: Side, at: number): void {
  for (const role of rolesInPair(pair, viewersOf(server))) sendSide(server, role, side, [at]);
}
/** Sends all strongholds of a side, or only those with the given indexes. */
function sendSide(server: GameServer, role: Role, side: Side, only?: readonly number[]): void {
  const $_points = (only ?? side.strongholds.map((_, i) => i)).map((i) => stateOf(server, role, side, i));
  const values = { $_guildId: side.guild, $_isBlue: Number(side.isBlue), $_isUpdate: Number(!!only), $_points };
  server.push(GPointPointListCMD, values, role);
}
function stateOf(server: GameServer, viewer: Role, { strongholds }: Side, i: number): GPointState {
  const { by, pass, attackers = {} } = strongholds[i];
  const defender = player(server, viewer, by);
  return new GPointState({
    id: i + 1,
    pId: by,
    $_serverId: defender?.server ?? 0,
    $_playerName: defender?.name ?? '',
    $_fightNum: defender?.power ?? 0,
    $_passLv: pass,
    isOnBattle: Object.values(attackers).some((end) => end > server.seconds),
  });
}

/** Returns a stronghold with its defender's heroes for the client, or the reason why this is not possible. */
export function strongholdDetails(server: GameServer, role: Role, { isSelf, id }: { isSelf: number; id: number }) {
  const match = matchOf(server, role);
  const stronghold = (isSelf ? match?.mine : match?.theirs)?.strongholds[id - 1];
  const defender = stronghold && player(server, role, stronghold.by);
  if (!defender) return match ? Refusal.WRONG : Refusal.CLOSED;
  const $_heroes = shortLineup(server, defender).map(
    ({ $_isMonster, $_pos, $_psSkills, ...hero }) => hero,
  ) as ArenaCombatRole['$_heroCombats'];
  const { id: $_playerId, server: $_serverId, name: $_playerName } = defender;
  return { $_isSelf: isSelf, id, $_playerId, $_serverId, $_playerName, $_heroes };
}

import { GuildBaseInfo } from '../../../src/guild/war/records';
import { servers } from '../../content/servers';
import { guilds as simulatedGuilds } from '../../content/simulatedPlayers';
import { playing } from '../../core/notices';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { serverOf } from '../core/guilds';
import type { WarSimulation } from './simulation';

// The guilds of all servers, which take part in each war

let simulatedNames: Map<number, string> | undefined;
/** Names of the simulated guilds of all servers, by id. */
function simulatedGuildNames(): Map<number, string> {
  simulatedNames ??= new Map(
    servers.flatMap(({ serverID }) => simulatedGuilds(serverID, 1)).map(({ id, name }): [number, string] => [id, name]),
  );
  return simulatedNames;
}
/** Returns the name of a guild on any server. */
export const guildName = ({ world }: GameServer, id: number): string =>
  world.guilds?.[id]?.name ?? simulatedGuildNames().get(id) ?? '';

/** Returns all guilds for the client, sorted by server. */
export function guildList(server: GameServer, simulation: WarSimulation): GuildBaseInfo[] {
  const real = server.world.roles.flatMap(({ values }) => values.$_guildId || []);
  const ids = new Set([...simulation.guilds.keys(), ...simulatedGuildNames().keys(), ...real]);
  return [...ids]
    .map((id) => new GuildBaseInfo({ $_serverId: serverOf(id), $_guildName: guildName(server, id) }))
    .sort((a, b) => a.$_serverId - b.$_serverId);
}
/** Returns the members of all guilds who are in the game now. */
export const playingMembers = (server: GameServer): Role[] => playing(server).filter(({ values }) => values.$_guildId);

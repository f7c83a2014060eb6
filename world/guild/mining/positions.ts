import { pick, pseudoRandom } from '../../content/pseudoRandom';
import { servers } from '../../content/servers';
import { GUILDS_PER_SERVER, SIMULATED_PLAYERS, simulatedPlayerId } from '../../content/simulatedPlayers';
import { player } from '../../core/players';
import type { GameServer } from '../../server/GameServer';
import { canMine, type Miner } from './miners';
import { mines, pitsOf, points } from './tables';

// The positions of all players in the mines. Simulated players of all servers work in many of the pits

/** Ratio of pits that simulated players occupy. */
export const OCCUPIED_RATIO = 0.62;
/**
 * Range of simulated players who work in a mine, by its quality. The numbers are places in the order of strength on
 * their server, with 0 for the strongest.
 */
const STRENGTH_RANGES = [
  [0, 0],
  [110, SIMULATED_PLAYERS - 2 * GUILDS_PER_SERVER],
  [80, 140],
  [40, 100],
  [0, 60],
];

/** Returns the state of a real or simulated player. Returns undefined for simulated players outside the mines. */
export const minerOf = (server: GameServer, id: number): Miner | undefined =>
  server.realRole(id)?.mining ?? simulatedMiners(server)[id];
/** Returns all players at a point, also those without a pit. */
export function minersAt(server: GameServer, point: number): [id: number, miner: Miner][] {
  const roles = server.world.roles.filter((role) => canMine(server, role));
  const all = [
    ...roles.map(({ id, mining }): [number, Miner] => [id, mining]),
    ...Object.entries(simulatedMiners(server)).map(([id, miner]): [number, Miner] => [Number(id), miner]),
  ];
  return all.filter(([, miner]) => miner.point === point);
}
/** Returns the id of the player who works in a pit, or undefined if it is free. */
export const holderOf = (server: GameServer, point: number, pit: number): number | undefined =>
  minersAt(server, point).find(([, miner]) => miner.pit === pit)?.[0];
/** Returns the number of the first free pit at a mine, or undefined if there is none. */
export const freePitAt = (server: GameServer, point: number): number | undefined =>
  pitsOf(point).find((pit) => holderOf(server, point, pit) === undefined);

/** Returns the id of a player's guild; 0 for none. */
export const guildIdOf = (server: GameServer, id: number): number =>
  server.realRole(id)?.values.$_guildId ?? player(server, server.world.roles[0], id)?.guildId ?? 0;
/** Returns whether the guild of a player in a pit holds most of the occupied pits at his mine. */
export function hasMajority(server: GameServer, id: number, { point, pit }: Miner): boolean {
  if (!point || !pit) return false;
  const holders = minersAt(server, point).filter(([, miner]) => miner.pit);
  const guild = guildIdOf(server, id);
  return 2 * holders.filter(([other]) => guildIdOf(server, other) === guild).length > holders.length;
}

// Simulated players

/** Returns the simulated players in the mines, by id. Places them in the pits at the first call. */
export function simulatedMiners(server: GameServer): Record<number, Miner> {
  const { world } = server;
  if (!world.miners) {
    world.miners = { of: {}, minute: 0 };
    for (const { id: point } of mines)
      for (const pit of pitsOf(point))
        if (pseudoRandom(point, pit, 'taken') < OCCUPIED_RATIO) placeSimulatedPlayer(server, point, pit);
  }
  return world.miners.of;
}
/**
 * Places a simulated player of suitable strength in a pit and returns his id. Returns undefined if all suitable players
 * work already. In half of the mines, they all come from the same guild. In each other mine, the players in the even
 * pits come from one guild, and those in the odd pits from another.
 */
export function placeSimulatedPlayer(server: GameServer, point: number, pit: number): number | undefined {
  const miners = simulatedMiners(server);
  // For each mine, there is a 50% chance that it only gets simulated players from servers with real players.
  const realServers = [...new Set(server.world.roles.map((role) => role.server))];
  const isNear = pseudoRandom(point, 'near') < 0.5 && realServers.length;
  const candidates = isNear ? realServers : servers.map(({ serverID }) => serverID);
  const side = pseudoRandom(point, 'sides') < 0.5 ? 0 : pit % 2;
  const serverId = pick(candidates, pseudoRandom(point, side, 'home'));
  const guild = Math.floor(pseudoRandom(point, side, 'guild') * GUILDS_PER_SERVER);
  const [from, until] = STRENGTH_RANGES[points.rows[point].$_quality];
  const free = Array.from({ length: until - from }, (_, i) => from + i)
    .filter((number) => number % GUILDS_PER_SERVER === guild)
    .map((number) => simulatedPlayerId(serverId, number))
    .filter((id) => !miners[id]);
  const id: number | undefined = pick(free, pseudoRandom(server.seconds, point, pit));
  if (id === undefined) return undefined;
  const hp = 40 + Math.floor(60 * pseudoRandom(id, 'hp'));
  miners[id] = { point, pit, since: server.seconds, hp, hpAt: server.seconds };
  return id;
}

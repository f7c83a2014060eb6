import { openingHours } from '../../content/calendar';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { type Boss, newBoss, ranking } from './bosses';
import { hoursAliveOf, roleLevelOf, bosses as table } from './tables';

// The world bosses of each server, and the points that players earn with them

interface WorldBoss extends Boss {
  /** Points that a player has taken from others, by player id. Negative if others have taken more from him. */
  stolenPoints: Record<number, number>;
  /** Ids of the players who have cheered for those who fight the boss. This has no effect on the fights. */
  cheers: number[];
  /** For defeated VIP bosses: the rank of each role with a reward, 0 after the role has claimed it. */
  rewardRanks: Record<number, number>;
}
declare module '../../server/World' {
  interface World {
    /** World bosses by server id and boss id. */
    worldBosses?: Record<number, Record<number, WorldBoss>>;
  }
}

/** Points for reducing the HP of a boss from full to 0. Each player gets the part that he has earned by his damage. */
const POINTS_PER_BOSS = 10_000;

/** `born` is the time of its arrival in server seconds. */
export const newWorldBoss = (id: number, born: number): WorldBoss => ({
  ...newBoss(table.get(id).$_bossId, roleLevelOf(id), born, hoursAliveOf(id)),
  stolenPoints: {},
  cheers: [],
  rewardRanks: {},
});
/** Returns the bosses of a server by id. */
export function bossesOf(server: GameServer, serverId: number): Record<number, WorldBoss> {
  const { world } = server;
  world.worldBosses ??= {};
  world.worldBosses[serverId] ??= {};
  const all = world.worldBosses[serverId];
  const { from, isOpen } = openingHours(server, 'worldBoss');
  for (const { id = 0 } of table.rows) all[id] ??= newWorldBoss(id, isOpen ? from : server.seconds);
  return all;
}

export const pointsOf = ({ damage, maxHp, stolenPoints }: WorldBoss, playerId: number): number =>
  Math.max(0, Math.ceil((POINTS_PER_BOSS * (damage[playerId] ?? 0)) / maxHp) + (stolenPoints[playerId] ?? 0));
/** Returns the ranking of the players by points. */
export const pointRanking = (server: GameServer, role: Role, boss: WorldBoss): ReturnType<typeof ranking> =>
  ranking(server, role, boss, (playerId) => pointsOf(boss, playerId));

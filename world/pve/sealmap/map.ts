import { FyywOneInfoCMD } from '../../../src/pve/sealmap/messages';
import { FyywBossInfo, FyywInfo } from '../../../src/pve/sealmap/records';
import { openingHours } from '../../content/calendar';
import { enemyHp } from '../../content/curve';
import { pseudoRandom } from '../../content/pseudoRandom';
import { SIMULATED_PLAYERS } from '../../content/simulatedPlayers';
import { sendMail } from '../../core/mail';
import { player, rolesOn } from '../../core/players';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { simulatedPlayerIds } from '../worldboss/bosses';
import { spendChallenge } from './challenges';
import { points } from './tables';

/*
 * The map of a server has several points, which are guarded by monsters. The first player to attack a point holds it.
 * He gets the reward when he has held it long enough or sealed all of its monsters. Until then, other players can take
 * it from him. The map is reset several times a day, when new monsters arrive.
 */

export interface Point {
  /** The player who holds the point, 0 if there is none. */
  owner: number;
  /** Start of the occupation in server seconds. */
  occupiedAt: number;
  /** Remaining HP of each monster, undefined while all have full HP. */
  hp?: number[];
  /** The reward has been given to the owner. */
  isPaid?: boolean;
}
export interface SealMap {
  /** Arrival of the monsters in server seconds. */
  arrivedAt: number;
  points: Record<number, Point>;
}
declare module '../../server/World' {
  interface World {
    /** Maps by server id. */
    sealMaps?: Record<number, SealMap>;
  }
}

/** Seconds for which simulated players stay away from a point where a player fights. */
const FIGHT_SECONDS = 180;
/** Share of the points that simulated players take, from 0 to 1. */
const TAKEN_SHARE = 0.4;
/** Share of the taken points whose monsters are sealed, from 0 to 1. */
const SEALED_SHARE = 0.5;

// Points

/** Returns the ids of the monsters at a point. */
export const monstersAt = (id: number) => points.get(id).$_bosslist.split('|').map(Number);
/** Returns the remaining HP of each monster at a point. */
export const hpOf = (id: number, { hp }: Point): number[] => hp ?? monstersAt(id).map(enemyHp);
/** Returns whether all monsters at a point have been beaten. */
export const isSealed = (id: number, point: Point) => hpOf(id, point).every((hp) => !hp);
/** Returns the time at which the holder gets the reward, in server seconds. */
export const rewardedAt = (id: number, { occupiedAt }: Point) => occupiedAt + points.get(id).$_occupytime;

/**
 * Call when a player has held the point long enough or sealed its monsters. Uses up a challenge. If the monsters are
 * sealed, the caller must give the reward. Otherwise this function sends it by mail.
 */
export function completePoint(server: GameServer, id: number, point: Point): void {
  const owner = server.realRole(point.owner);
  if (point.isPaid || !owner) return;
  point.isPaid = true;
  spendChallenge(server, owner);
  if (isSealed(id, point)) return;
  const { $_name, $_award } = points.get(id);
  const text = `你成功占领了${$_name}所在的封印之地，这是你的奖励。`;
  sendMail(server, owner.id, { title: '封印妖王', text, gains: $_award });
}

// Map

/**
 * Returns the map of a server. Before that, resets it if new monsters have arrived, lets simulated players take points,
 * and pays the rewards that are due.
 */
export function mapOf(server: GameServer, serverId: number): SealMap {
  server.world.sealMaps ??= {};
  const maps = server.world.sealMaps;
  const { from: arrivedAt } = openingHours(server, 'sealMap');
  if (maps[serverId]?.arrivedAt !== arrivedAt) {
    // At the reset, players also get the rewards of the points that they still hold.
    if (maps[serverId]) payRewards(server, maps[serverId], Number.POSITIVE_INFINITY);
    const empty = points.rows.map(({ id }) => [id, { owner: 0, occupiedAt: 0 }]);
    maps[serverId] = { arrivedAt, points: Object.fromEntries(empty) };
  }
  const map = maps[serverId];
  occupyBySimulatedPlayers(server, serverId, map);
  payRewards(server, map, server.seconds);
  return map;
}
/** Gives the players the rewards that are due at `time`. */
function payRewards(server: GameServer, map: SealMap, time: number): void {
  for (const [key, point] of Object.entries(map.points)) {
    const id = Number(key);
    if (point.owner && time >= rewardedAt(id, point)) completePoint(server, id, point);
  }
}
/** Lets simulated players take some of the points, each at a random time after the monsters' arrival. */
function occupyBySimulatedPlayers(server: GameServer, serverId: number, map: SealMap): void {
  const { arrivedAt } = map;
  const people = simulatedPlayerIds(serverId);
  const isFoughtFor = (id: number) =>
    rolesOn(server, serverId).some(
      ({ sealMap: { fight } }) => fight?.id === id && server.seconds < fight.startedAt + FIGHT_SECONDS,
    );
  for (const { id, $_escapetime } of points.rows) {
    const random = (key: string) => pseudoRandom(arrivedAt, serverId, id, key);
    const occupiedAt = arrivedAt + Math.floor($_escapetime * random('when'));
    const point = map.points[id];
    if (random('taken') > TAKEN_SHARE || server.seconds < occupiedAt || point.owner || point.hp || isFoughtFor(id))
      continue;
    // Stronger players take harder points.
    const i = Math.floor(
      (1 - id / points.rows.length) * 0.7 * SIMULATED_PLAYERS + 0.3 * SIMULATED_PLAYERS * random('who'),
    );
    const sealsMonsters = random('sealed') < SEALED_SHARE;
    const hp = hpOf(id, point).map((one) => (sealsMonsters ? 0 : Math.ceil(one * (0.3 + 0.5 * random('left')))));
    Object.assign(point, { owner: people[Math.min(i, SIMULATED_PLAYERS - 1)], occupiedAt, hp });
  }
}

// Messages to the client

/** Returns a point with its holder and monsters. */
export function pointInfo(server: GameServer, role: Role, id: number): FyywInfo {
  const map = mapOf(server, role.server);
  const { owner, occupiedAt, hp } = map.points[id];
  const holder = owner ? player(server, role, owner) : undefined;
  return new FyywInfo({
    id,
    $_roleid: holder?.id ?? 0,
    $_rolehead: holder?.portrait ?? 0,
    $_rolekuang: holder?.frame ?? 0,
    $_rolename: holder?.name ?? '',
    $_rolelev: holder?.level ?? 0,
    $_refresh: map.arrivedAt,
    $_occupy: occupiedAt,
    $_bossInfo: hp ? monstersAt(id).map((monster, i) => new FyywBossInfo({ id: monster, hp: hp[i] })) : [],
  });
}
export const mapInfo = (server: GameServer, role: Role) => ({
  $_points: points.rows.map(({ id }) => pointInfo(server, role, id)),
});
/** Tells all players of a server that a point has changed. */
export function sendPoint(server: GameServer, serverId: number, id: number): void {
  for (const role of rolesOn(server, serverId)) server.push(FyywOneInfoCMD, pointInfo(server, role, id), role);
}

import { GMingLabel } from '../../../src/guild/mining/GMingConst';
import { Refusal } from '../../core/errorCodes';
import { sendMail } from '../../core/mail';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { sendChange } from './map';
import { canMine, type Miner } from './miners';
import { holderOf } from './positions';
import { earnedReward, payReward } from './rewards';
import { heal, restore, sendSupplies } from './supplies';
import { pitsOf, points, settings, wayBetween } from './tables';

// Players walk from point to point, occupy a pit, and return to the base when they are beaten

/** Returns the points on the player's way to another point. Returns an empty list if he cannot go there. */
export const wayTo = (server: GameServer, role: Role, point: number): number[] =>
  canMine(server, role) && points.rows[point] ? wayBetween(role.mining.point, point) : [];

/**
 * Moves the player to the end of a way. `way` comes from `wayTo`. Returns 0, or the reason why this is not possible.
 */
export function walk(server: GameServer, role: Role, way: readonly number[]): number {
  const { mining } = role;
  const cost = (way.length - 1) * settings[GMingLabel.MOVE_COST];
  heal(server, mining);
  if (!way.length) return Refusal.IMPOSSIBLE;
  if (!mining.point && mining.hp < settings[GMingLabel.MIN_HP_OUTSIDE]) return Refusal.NOT_DONE;
  restore(server, role);
  if (mining.moves.count < cost) return Refusal.ATTEMPTS;
  payReward(server, role);
  mining.moves.count -= cost;
  const [from, to] = [way[0], way[way.length - 1]];
  Object.assign(mining, { point: to, pit: 0, since: 0, hpAt: server.seconds });
  sendSupplies(server, role);
  sendChange(server, role.id, from, to);
  return 0;
}
/** Lets the player work in a free pit. Returns 0, or the reason why this is not possible. */
export function occupyPit(server: GameServer, role: Role, point: number, pit: number): number {
  const { mining } = role;
  if (!canMine(server, role)) return Refusal.NOT_OPEN;
  if (mining.point !== point || !point || !pitsOf(point).includes(pit)) return Refusal.IMPOSSIBLE;
  if (holderOf(server, point, pit) !== undefined) return Refusal.LATE;
  // A player who only changes his pit keeps the reward for his work so far.
  if (!mining.pit) mining.since = server.seconds;
  mining.pit = pit;
  sendChange(server, role.id, point);
  return 0;
}

/**
 * Returns a player to the base. A real player gets the reward for his work by mail, with the reason for his return.
 */
export function returnToBase(server: GameServer, id: number, miner: Miner, now: number, reason: string): void {
  const amount = server.realRole(id) ? earnedReward(server, id, miner, now) : 0;
  if (amount) {
    const text = `${reason}，已从${points.rows[miner.point].$_name}返回大本营。这是你在那里采得的贡献。`;
    sendMail(server, id, { title: '跨服矿区', text, gains: `donate,${amount}` });
  }
  Object.assign(miner, { point: 0, pit: 0, since: 0, hpAt: now });
}
/** Called when a player leaves his guild. */
export function leaveMines(server: GameServer, role: Role): void {
  const { point } = role.mining;
  if (!point) return;
  returnToBase(server, role.id, role.mining, server.seconds, '你离开了公会');
  sendChange(server, role.id, point);
}

import type { GameServer } from '../server/GameServer';
import type { Role } from '../server/World';
import { Refusal } from './errorCodes';
import { rewardAndShow } from './values';

/*
 * Rewards that a player claims, each once. A feature says once what there is for a role:
 *
 *   const claims = (role: Role): Claims => ({
 *     claimed: role.flood.claimed,
 *     rewards: steps.rows.map(({ id, $_need, $_gain: gains }) => ({ id, gains, isReached: role.flood.score >= $_need })),
 *   });
 *   answer(FloodRewardCMD, (role, { id }) => ({ id, $_result: claim(server, role, claims(role), id) }));
 */

export interface Claims {
  /** The ids of those that he has had. */
  claimed: number[];
  rewards: readonly { id: number; gains: string; isReached: boolean }[];
}

/** Gives a reward and shows it; 0, or one of `Refusal`: `unknown` when there is none of that id. */
export function claim(
  server: GameServer,
  role: Role,
  { claimed, rewards }: Claims,
  id: number,
  unknown: number = Refusal.WRONG,
): number {
  const reward = rewards.find((one) => one.id === id);
  if (!reward) return unknown;
  if (claimed.includes(id)) return Refusal.CLAIMED;
  if (!reward.isReached) return Refusal.NOT_DONE;
  claimed.push(id);
  rewardAndShow(server, role, reward.gains);
  return 0;
}

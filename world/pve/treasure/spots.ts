import { DigConstant, SpotStatus, SpiritTreasureConst as Type } from '../../../src/pve/treasure/SpiritTreasureConst';
import { Refusal } from '../../core/errorCodes';
import { hasRoomFor, reward, spend } from '../../core/values';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { costOf, eventOf, phases } from './tables';

// The spots on the current map: the role digs at them and gets what is buried there

export interface Spot {
  pos: number;
  event: number;
  status: number;
  /** True after the role has received the reward of a fight, or has doubled a big reward (`$_EVENT_TYPE_AWARD`). */
  isSettled: boolean;
}

/** Seconds between two digs. */
const DIG_PAUSE = 3;

const spotAt = ({ dig }: Role, pos: number) => dig.spots.find((spot) => spot.pos === pos);
export const typeOf = ({ event }: Spot) => eventOf(event).$_type;
export const rewardOf = ({ event }: Spot): string => eventOf(event).$_reward;
/** Returns whether the role has dug up a monster and has not received the reward of the fight yet. */
export const hasUnpaidFight = (spot: Spot): boolean =>
  typeOf(spot) === Type.$_EVENT_TYPE_FIGHT && spot.status === SpotStatus.DUG && !spot.isSettled;
/** Returns at how many more spots of the current map the role can dig. */
export function digsLeft({ dig }: Role): number {
  if (!dig.map) return 0;
  const dug = dig.spots.filter(({ status }) => status === SpotStatus.DUG).length;
  return phases.get(dig.phase).num - dug;
}

// Each of these functions returns 0, or the reason why the action is not possible

export function digAt(server: GameServer, role: Role, pos: number): number {
  const { dig } = role;
  const spot = spotAt(role, pos);
  if (!spot || spot.status === SpotStatus.DUG) return Refusal.IMPOSSIBLE;
  if (digsLeft(role) <= 0) return Refusal.ATTEMPTS;
  if (dig.pausedUntil > server.seconds) return Refusal.TOO_SOON;
  const gains = rewardOf(spot);
  if (!hasRoomFor(role, gains)) return Refusal.FULL;
  spot.status = SpotStatus.DUG;
  dig.pausedUntil = server.seconds + DIG_PAUSE;
  dig.score += eventOf(spot.event).$_score;
  // The client claims the reward of a fight when the fight has ended.
  if (typeOf(spot) !== Type.$_EVENT_TYPE_FIGHT) reward(server, role, gains);
  return 0;
}
export function claimFightReward(server: GameServer, role: Role, pos: number): number {
  const spot = spotAt(role, pos);
  const isDug = spot?.status === SpotStatus.DUG && typeOf(spot) === Type.$_EVENT_TYPE_FIGHT;
  if (!spot || !isDug) return Refusal.IMPOSSIBLE;
  // The client repeats the request if the response was lost.
  if (hasUnpaidFight(spot)) reward(server, role, rewardOf(spot));
  spot.isSettled = true;
  return 0;
}
/** Gives a big reward a second time, for diamonds. */
export function doubleReward(server: GameServer, role: Role, pos: number): number {
  const spot = spotAt(role, pos);
  const isFound = spot?.status === SpotStatus.DUG && typeOf(spot) === Type.$_EVENT_TYPE_AWARD;
  if (!spot || !isFound) return Refusal.IMPOSSIBLE;
  if (spot.isSettled) return Refusal.CLAIMED;
  if (!spend(server, role, costOf(DigConstant.DOUBLE))) return Refusal.DIAMONDS;
  spot.isSettled = true;
  reward(server, role, rewardOf(spot));
  return 0;
}
/** Reveals where the big reward is buried. Uses up a lens. */
export function scan(server: GameServer, role: Role): number {
  const awards = role.dig.spots.filter((spot) => typeOf(spot) === Type.$_EVENT_TYPE_AWARD);
  if (digsLeft(role) <= 0 || awards.some(({ status }) => status !== SpotStatus.HIDDEN)) return Refusal.IMPOSSIBLE;
  if (!spend(server, role, costOf(DigConstant.SCAN))) return Refusal.ITEMS;
  for (const spot of awards) spot.status = SpotStatus.REVEALED;
  return 0;
}

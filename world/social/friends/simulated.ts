import { pseudoRandom } from '../../content/pseudoRandom';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { addHeart } from './hearts';
import { isFull } from './lists';
import { addRequest } from './requests';
import { recommendedPlayers } from './strangers';

const DAY_MINUTES = 24 * 60;
/** Returns true in one minute of each day. Which minute it is depends on the keys. */
const isMinuteOf = (minute: number, ...keys: number[]) =>
  Math.floor(pseudoRandom(...keys) * DAY_MINUTES) === minute % DAY_MINUTES;

/**
 * Called every minute. Once a day, each simulated friend of the role sends a heart, and two other simulated players send
 * a friend request.
 */
export function actAsSimulatedPlayers(server: GameServer, role: Role, minute: number): void {
  for (const friend of role.friends.list) {
    if (friend.hasHeart || server.realRole(friend.id) || !isMinuteOf(minute, role.id, friend.id)) continue;
    addHeart(server, role, friend);
  }
  for (const n of [1, 2]) {
    if (!isMinuteOf(minute, role.id, n) || isFull(role)) continue;
    const [stranger] = recommendedPlayers(server, role).filter(({ id }) => !server.realRole(id));
    if (stranger) addRequest(server, role, stranger.id);
  }
}

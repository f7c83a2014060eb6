import { playing } from '../../core/notices';
import { ownPlayer } from '../../core/players';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { friendOf, sendFriend, strangerInfo } from './lists';

/** The data of each real player that his friends have received last, as JSON. */
const lastSent = new WeakMap<Role, string>();
/**
 * Tells the friends of a real player who are in the game if he has entered or left it, or if his name, portrait, title
 * or strength has changed.
 */
export function informFriends(server: GameServer, role: Role): void {
  const one = ownPlayer(server, role);
  const data = JSON.stringify(strangerInfo(one));
  const before = lastSent.get(role);
  lastSent.set(role, data);
  // If the player is offline, his friends received his current data when they logged in.
  if (data === before || (!before && !one.isOnline)) return;
  for (const other of playing(server)) {
    const friend = friendOf(other, role.id);
    if (friend) sendFriend(server, other, friend);
  }
}

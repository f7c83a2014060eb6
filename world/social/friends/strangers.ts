import { type Player, players } from '../../core/players';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { friendOf, hasRequestFrom } from './lists';

// Players who are not in any list of a role: recommendations and the search

/** Number of players who are recommended at once. */
const RECOMMENDED_COUNT = 8;
/** The recommended players are chosen from this many whose power is similar to that of the role. */
const SIMILAR_PLAYERS = 40;

const isStranger = (role: Role, { id }: Player) =>
  !friendOf(role, id) && !hasRequestFrom(role, id) && ![...role.friends.black, ...role.friends.asked].includes(id);
/** Returns a random selection of players whose power is similar to that of the role, those who are online first. */
export function recommendedPlayers(server: GameServer, role: Role): Player[] {
  const strangers = players(server, role).filter((one) => isStranger(role, one));
  const firstWeaker = strangers.findIndex(({ power }) => power <= role.values.f_fight);
  const middle = firstWeaker < 0 ? strangers.length : firstWeaker;
  const from = Math.max(0, Math.min(middle, strangers.length - SIMILAR_PLAYERS / 2) - SIMILAR_PLAYERS / 2);
  return strangers
    .slice(from, from + SIMILAR_PLAYERS)
    .map((one) => ({ one, priority: server.random() + Number(one.isOnline) }))
    .sort((a, b) => b.priority - a.priority)
    .slice(0, RECOMMENDED_COUNT)
    .map(({ one }) => one);
}
/** Finds a player by his id, his name or a part of it. */
export function findPlayer(server: GameServer, role: Role, text: string): Player | undefined {
  const candidates = players(server, role);
  return (
    candidates.find(({ id, name }) => name === text || `${id}` === text) ??
    candidates.find(({ name }) => name.includes(text))
  );
}

import type { GameServer } from '../server/GameServer';
import type { Role } from '../server/World';
import { reward } from './values';

export interface Letter {
  title: string;
  text: string;
  /** What comes with it: "gold,50|item,40000021,5" */
  gains?: string;
  /** One of `MailConst`, for a kind of mail that the client tells apart. */
  template?: number;
}

type Post = (role: Role, letter: Letter) => void;
const posts = new WeakMap<GameServer, Post>();
/** The mailbox takes over what is sent on a server. */
export function bringPost(server: GameServer, post: Post): void {
  posts.set(server, post);
}

/**
 * Writes to the player with an id, in the game or not; whoever is no real player gets nothing.
 *
 *   sendMail(server, role.id, { title: '竞技场', text: '你获得第3名', gains: 'honor,100' });
 */
export function sendMail(server: GameServer, playerId: number, letter: Letter): void {
  const role = server.world.roles.find(({ id }) => id === playerId);
  if (!role) return;
  const post = posts.get(server);
  if (post) post(role, letter);
  // Without a mailbox nothing that was won is lost.
  else if (letter.gains) reward(server, role, letter.gains);
}

import { FyywDanMuCMD } from '../../../src/pve/sealmap/messages';
import { pseudoRandom } from '../../content/pseudoRandom';
import type { GameServer } from '../../server/GameServer';
import { perServer } from '../../server/perServer';
import type { Role } from '../../server/World';

// Comments that players and simulated players send while they look at the map

/** Times of the simulated players' comments, in seconds after a player has opened the map. */
const COMMENT_TIMES = [6, 11, 19, 27, 41, 55, 72, 90];
/** Seconds from a player's comment to each reply of a simulated player. */
const REPLY_TIMES = [4, 9];
/** Number of different comments. */
const COMMENTS = 3;

/** Lets simulated players comment after each of these delays in seconds. */
function commentLater(server: GameServer, serverId: number, delays: readonly number[]): void {
  const randomComment = () => 1 + Math.floor(COMMENTS * pseudoRandom(server.seconds, serverId));
  const send = () => server.push(FyywDanMuCMD, { id: randomComment() }, serverId);
  for (const seconds of delays) server.after(seconds, send);
}

/** For each server id: until when comments are scheduled, in server seconds. */
const scheduledUntil = perServer(() => new Map<number, number>());
/** Schedules comments of simulated players, unless some are still pending. */
export function scheduleComments(server: GameServer, serverId: number): void {
  const times = scheduledUntil(server);
  if ((times.get(serverId) ?? 0) > server.seconds) return;
  times.set(serverId, server.seconds + Math.max(...COMMENT_TIMES));
  commentLater(server, serverId, COMMENT_TIMES);
}
/** Shows a player's comment to all players on his server. `id` is the number of the comment. */
export function comment(server: GameServer, role: Role, id: number): void {
  if (id < 1 || id > COMMENTS) return;
  server.push(FyywDanMuCMD, { id }, role.server);
  commentLater(server, role.server, REPLY_TIMES);
}

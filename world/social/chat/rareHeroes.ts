import { heroes, type Quality } from '../../content/cast';
import { heroItem } from '../../content/ids';
import { pick, pseudoRandom } from '../../content/pseudoRandom';
import { SIMULATED_PLAYERS, simulatedPlayer } from '../../content/simulatedPlayers';
import { defineNotice, NoticeAt, notice, playing } from '../../core/notices';
import type { Thing } from '../../items/stores/things';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';

// Notices to all players on a server that somebody has got a rare hero

const announcedQualities: readonly Quality[] = ['SS', 'SSR', 'SSS'];
export const rareHeroes = heroes.filter(({ quality }) => announcedQualities.includes(quality));
export const heroNotice = defineNotice({
  id: 1701,
  at: NoticeAt.BAR_AND_WORLD,
  text: '星光闪耀！恭喜{0}获得了{1}！',
});

/** Announces the item of a player if it is a rare hero whom he has just got. */
export function announceIfRare(server: GameServer, role: Role, { id, item }: Thing): void {
  if (!playing(server).includes(role) || id <= role.chat.news) return;
  role.chat.news = id;
  if (rareHeroes.some((hero) => heroItem(hero.id) === item)) notice(server, heroNotice, [role, { item }], role.server);
}
/** Announces that a simulated player has got a rare hero. */
export function announceSimulatedPlayer(server: GameServer, serverId: number, minute: number): void {
  const lucky = simulatedPlayer(serverId, Math.floor(pseudoRandom(minute, serverId) * SIMULATED_PLAYERS), 1);
  const { id } = pick(rareHeroes, pseudoRandom(minute, 'hero'));
  notice(server, heroNotice, [lucky, { item: heroItem(id) }], serverId);
}

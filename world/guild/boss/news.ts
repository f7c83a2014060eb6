import { GbossNoticeListCMD } from '../../../src/guild/boss/messages';
import { brightParamOf, defineNotice, NoticeAt, type NoticeValue } from '../../core/notices';
import type { Player } from '../../core/players';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { huntOf, type News } from './hunts';
import { viewersOf } from './screen';

// News about the fights of an event

const MAX_NEWS = 100;

const news = (n: number, text: string) => defineNotice({ id: 2840 + n, at: NoticeAt.GUILD, text });
export const struck = news(1, '{0}重创了公会首领，获得{1}积分！');
export const defeated = news(2, '{0}击倒了公会首领，但它又咆哮着站了起来！');
export const robbed = news(3, '{0}击败{1}，夺走了{2}积分！');

const newsFields = ({ id, told, time }: News) => ({ id, $_params: told.map(brightParamOf), ts: time });

/**
 * Adds news about players and shows it to the members of their guilds. `notice` is one of the texts above. The names of
 * the players are inserted into it, followed by `values`.
 */
export function addNews(
  server: GameServer,
  serverId: number,
  notice: { id: number },
  about: readonly Player[],
  ...values: NoticeValue[]
): void {
  const hunt = huntOf(server, serverId);
  if (!hunt) return;
  const told = [...about.map(({ id, name }) => ({ id, name })), ...values];
  const players = about.map(({ id }) => id);
  const guilds = about.map(({ guildId }) => guildId);
  const entry = { id: notice.id, told, time: server.seconds, players, guilds };
  hunt.news = [entry, ...hunt.news].slice(0, MAX_NEWS);
  for (const role of viewersOf(server)) {
    if (guilds.includes(role.values.$_guildId))
      server.push(GbossNoticeListCMD, { $_notices: [newsFields(entry)] }, role);
  }
}
/** Returns the news of the event: about the player himself, and about other members of his guild. */
export function newsFor(server: GameServer, role: Role) {
  const all = huntOf(server, role.server)?.news ?? [];
  const own = all.filter(({ players }) => players.includes(role.id));
  const others = all.filter((one) => !own.includes(one) && one.guilds.includes(role.values.$_guildId));
  return { $_own: own.map(newsFields), $_guild: others.map(newsFields) };
}

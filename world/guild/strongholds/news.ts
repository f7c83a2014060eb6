import { SysNoticeParamType as Kind, NoticeParam } from '../../../src/core/links/notices';
import { GPointNewRecordCMD } from '../../../src/guild/strongholds/messages';
import { defineNotice, NoticeAt, paramOf, playing } from '../../core/notices';
import type { Player } from '../../core/players';
import type { GameServer } from '../../server/GameServer';
import { perServer } from '../../server/perServer';
import type { Role } from '../../server/World';
import { type Match, matchOf, type News, type Pair, rolesInPair } from './contest';

// News about attacks, which the members of both guilds can read

const MAX_NEWS = 60;
/** Quality levels whose colours the news uses for the players' names. */
const [BLUE, RED] = [3, 5];

const taken = defineNotice({
  id: 2920,
  at: NoticeAt.GUILD,
  text: '{0}攻破{1}驻守的{2}，夺得{4}面旗帜（守军{3}）',
});
const beaten = defineNotice({ id: 2921, at: NoticeAt.GUILD, text: '{0}再次攻下{1}驻守的{2}（守军{3}）' });
const held = defineNotice({ id: 2922, at: NoticeAt.GUILD, text: '{1}守住{2}，击退了{0}（守军{3}）' });

interface Result {
  attacker: Player;
  defender: Player;
  /** Index of the stronghold. */
  at: number;
  difficulty: number;
  isWin: boolean;
  /** Number of flags that the attacker has taken. Only the first victory at a stronghold brings flags. */
  flags: number;
  time: number;
}
/** Adds a report about an attack to the news of both guilds. */
export function reportAttack(server: GameServer, { pair, mine }: Match, result: Result): void {
  const { attacker, defender, at, difficulty, isWin, flags, time } = result;
  const text = flags ? taken : isWin ? beaten : held;
  const told = [
    ...[attacker, defender].map(({ id, name }) => ({ id, name })),
    new NoticeParam({ $_type: Kind.$_GJUDIAN_ID, $_content: `${at + 1}` }),
    new NoticeParam({ $_type: Kind.$_GJUDIAN_DEGREE, $_content: `${difficulty}` }),
    ...(flags ? [flags] : []),
  ];
  const news = { id: text.id, told, time, players: [attacker.id, defender.id], isBlue: mine.isBlue };
  pair.news = [news, ...pair.news].slice(0, MAX_NEWS);
  if (flags) announceNews(server, pair);
}

/** Players whose clients have to be told that there is news. */
const playersToInform = perServer(() => new Set<Role>());
/** Tells the members of both guilds that there is news. Several calls at the same time result in one message. */
function announceNews(server: GameServer, pair: Pair): void {
  const toInform = playersToInform(server);
  if (!toInform.size) {
    server.after(0, () => {
      for (const role of toInform) server.push(GPointNewRecordCMD, {}, role);
      toInform.clear();
    });
  }
  for (const role of rolesInPair(pair, playing(server))) toInform.add(role);
}

/** Returns the news about the player's match: about his own fights, and about all. */
export function newsFor(server: GameServer, role: Role) {
  const news = matchOf(server, role)?.pair.news ?? [];
  const ownNews = news.filter(({ players }) => players.includes(role.id));
  return { $_own: ownNews.map(toMessage), $_guild: news.map(toMessage) };
}
const toMessage = ({ id, told, time, isBlue }: News) => ({
  id,
  $_params: told.map((value, i) => {
    const param = paramOf(value);
    // The first player is the attacker.
    if (param.$_type === Kind.$_PLAYER) param.$_content += `,${(i === 0) === isBlue ? BLUE : RED}`;
    return param;
  }),
  ts: time,
});

import { QualityConst } from '../../src/core/config/QualityConst';
import { SysNoticeParamType as Kind, NoticeParam } from '../../src/core/links/notices';
import { ChatNoticeCMD } from '../../src/social/chat/messages';
import { NoticePosition } from '../../src/social/chat/notices';
import { TextDataCVO } from '../../src/social/chat/tables';
import type { GameServer } from '../server/GameServer';
import type { Role } from '../server/World';
import { block, type TableRows } from '../tables/write';
import { player } from './players';

/** Where a notice shows. */
export const NoticeAt = NoticePosition;

interface Notice {
  /** The number of the feature's part of the client, then two digits: 1801. */
  id: number;
  at: (typeof NoticeAt)[keyof typeof NoticeAt];
  /** With {0}, {1}, … for what is told with it. */
  text: string;
}
const brought: Notice[] = [];
/** A feature names what it has to tell, and keeps it for `notice`. */
export function bringNotice(one: Notice): Notice {
  if (brought.some(({ id }) => id === one.id)) throw new Error(`There are two notices ${one.id}`);
  brought.push(one);
  return one;
}
/** The texts of everybody who has brought some: they are put together when the file is written. */
export const noticeTables: TableRows = {
  get f_getTextData() {
    const rows = brought.map(({ id, at, text }) => ({ id, $_content: text, $_position: at }));
    return [block(TextDataCVO, rows)];
  },
};

/** A number or text, a player or an item, of which the last two become links; or any other link. */
export type Told = number | string | NoticeParam | { id: number; name: string } | { item: number; count?: number };
export function paramOf(told: Told): NoticeParam {
  if (told instanceof NoticeParam) return told;
  if (typeof told === 'object') {
    if ('item' in told)
      return new NoticeParam({ $_type: Kind.$_GOODS, $_content: `${told.item},0,${told.count ?? 1}` });
    const name = told.name.replaceAll(',', '，');
    return new NoticeParam({ $_type: Kind.$_PLAYER, $_content: `${told.id},0,${name}` });
  }
  return new NoticeParam({ $_type: typeof told === 'number' ? Kind.$_NUMBER : Kind.$_STRING, $_content: `${told}` });
}
/** As it reads well on dark ground: players have a brighter colour there. */
export function brightParamOf(told: Told): NoticeParam {
  const param = paramOf(told);
  if (param.$_type === Kind.$_PLAYER) param.$_content += `,${QualityConst.$_ORANGE}`;
  return param;
}

/** One player, all on the server of an id, everybody, or the members of a guild. */
type Audience = Role | number | undefined | { ofGuild: number };

/**
 * Tells players who are in the game of something:
 *
 *   const won = bringNotice({ id: 2901, at: NoticeAt.BAR_AND_WORLD, text: '{0}率领{1}赢得了公会战！' });
 *   notice(server, won, [role, guild.name], role.server);
 *   notice(server, joined, [role], { ofGuild: guild.id });
 */
export function notice(server: GameServer, one: Notice, told: readonly Told[], to: Audience): void {
  const values = filled(one, told);
  if (typeof to !== 'object' || !('ofGuild' in to)) server.push(ChatNoticeCMD, values, to as Role | number | undefined);
  else for (const role of guildMates(server, to.ofGuild)) server.push(ChatNoticeCMD, values, role);
}
/** The message itself, for `tell`, which waits for a player who is away. */
export const filled = ({ id }: Notice, told: readonly Told[]) => ({ $_id: id, $_params: told.map(paramOf) });
/** Tells a player why something cannot be, where the answer has no place for that: one of `Refusal`. */
export function refuse(server: GameServer, role: Role, why: number): void {
  server.push(ChatNoticeCMD, { $_id: why, $_params: [] }, role);
}

export const playing = (server: GameServer): Role[] => [...server.sessions].flatMap(({ role }) => role ?? []);
export const guildMates = (server: GameServer, guild: number): Role[] =>
  playing(server).filter((role) => guild && player(server, role, role.id)?.guildId === guild);

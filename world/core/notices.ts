import { QualityConst } from '../../src/core/config/QualityConst';
import { SysNoticeParamType as Kind, NoticeParam } from '../../src/core/links/notices';
import { ChatNoticeCMD } from '../../src/social/chat/messages';
import { NoticePosition } from '../../src/social/chat/notices';
import { TextDataCVO } from '../../src/social/chat/tables';
import type { GameServer } from '../server/GameServer';
import type { Role } from '../server/World';
import { block, type TableRows } from '../tables/write';
import { Refusal } from './errorCodes';
import { ownPlayer } from './players';

/** Where a notice is shown. */
export const NoticeAt = NoticePosition;

interface Notice {
  /** Usually a number from `Owner` (`content/ids.ts`) and two digits: 1801, for example, belongs to the guilds. */
  id: number;
  at: (typeof NoticeAt)[keyof typeof NoticeAt];
  /** Contains {0}, {1}, … for the parameters. */
  text: string;
  /** If true, the client also asks whether the player wants to buy diamonds. */
  offersDiamonds?: boolean;
}
const notices: Notice[] = [];
/** Defines a notice. Call it once per notice at the top level of a module, and pass the result to `notice`. */
export function defineNotice(one: Notice): Notice {
  if (notices.some(({ id }) => id === one.id)) throw new Error(`Two notices have the id ${one.id}`);
  notices.push(one);
  return one;
}
/** Also opens the question whether the player wants to buy diamonds. */
defineNotice({ id: Refusal.DIAMONDS, at: NoticeAt.PASSING, text: '钻石不足', offersDiamonds: true });
/**
 * Table rows of all notices. They are created when the data file is written, after all features have defined their
 * notices.
 */
export const noticeTables: TableRows = {
  get f_getTextData() {
    const rows = notices.map(({ id, at, text, offersDiamonds }) => {
      return { id, $_content: text, $_position: at, $_showArgs: offersDiamonds ? '1' : '' };
    });
    return [block(TextDataCVO, rows)];
  },
};

/**
 * A parameter of a notice: a number, a text, a player or an item. Players and items become links. Use `NoticeParam` for
 * other links.
 */
export type NoticeValue =
  number | string | NoticeParam | { id: number; name: string } | { item: number; count?: number };
export function paramOf(value: NoticeValue): NoticeParam {
  if (typeof value === 'object') {
    // Saved parameters are not instances of `NoticeParam` any more.
    if ('$_type' in value) return new NoticeParam(value);
    if ('item' in value)
      return new NoticeParam({ $_type: Kind.$_GOODS, $_content: `${value.item},0,${value.count ?? 1}` });
    const name = value.name.replaceAll(',', '，');
    return new NoticeParam({ $_type: Kind.$_PLAYER, $_content: `${value.id},0,${name}` });
  }
  return new NoticeParam({ $_type: typeof value === 'number' ? Kind.$_NUMBER : Kind.$_STRING, $_content: `${value}` });
}
/** Creates a parameter for a dark background, on which the names of players are brighter. */
export function brightParamOf(value: NoticeValue): NoticeParam {
  const param = paramOf(value);
  if (param.$_type === Kind.$_PLAYER) param.$_content += `,${QualityConst.$_ORANGE}`;
  return param;
}

/** Receivers of a notice: one role, all players on a server (its id), all players (undefined), or a guild's members. */
type Audience = Role | number | undefined | { ofGuild: number };

/**
 * Shows a notice to players who are in the game:
 *
 *   const won = defineNotice({ id: 2901, at: NoticeAt.BAR_AND_WORLD, text: '{0}率领{1}赢得了公会战！' });
 *   notice(server, won, [role, guild.name], role.server);
 *   notice(server, joined, [role], { ofGuild: guild.id });
 */
export function notice(server: GameServer, one: Notice, params: readonly NoticeValue[], to: Audience): void {
  const values = noticeMessage(one, params);
  if (typeof to !== 'object' || !('ofGuild' in to)) server.push(ChatNoticeCMD, values, to as Role | number | undefined);
  else for (const role of guildMates(server, to.ofGuild)) server.push(ChatNoticeCMD, values, role);
}
/** Returns the message of a notice, for `GameServer.sendOrQueue`, which delivers it later if the player is offline. */
export const noticeMessage = ({ id }: Notice, params: readonly NoticeValue[]) => ({
  $_id: id,
  $_params: params.map(paramOf),
});
/**
 * Tells a player why his request was refused. `refusal` is a constant of `Refusal`. Call this if the request also needs
 * a response that has no field for the reason. Otherwise return the reason from the handler.
 */
export function refuse(server: GameServer, role: Role, refusal: number): void {
  server.push(ChatNoticeCMD, { $_id: refusal, $_params: [] }, role);
  server.noteResult(0);
}

/** Returns all roles that are in the game now, or only those on the server with this id. */
export const playing = (server: GameServer, serverId?: number): Role[] =>
  [...server.sessions]
    .flatMap(({ role }) => role ?? [])
    .filter((role) => serverId === undefined || role.server === serverId);
/** Returns the members of a guild who are in the game now. */
export const guildMates = (server: GameServer, guild: number): Role[] =>
  playing(server).filter((role) => guild && ownPlayer(server, role).guildId === guild);

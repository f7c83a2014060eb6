import { GuildBattleGetBoxCMD } from '../../../src/guild/war/messages';
import { GuildBattleBoxData } from '../../../src/guild/war/records';
import { openingHours } from '../../content/calendar';
import { gainsOf } from '../../content/goods';
import { pick, pseudoRandom } from '../../content/pseudoRandom';
import { simulatedPlayerNumber } from '../../content/simulatedPlayers';
import { Refusal } from '../../core/errorCodes';
import { refuse } from '../../core/notices';
import { player } from '../../core/players';
import { rewardAndShow } from '../../core/values';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { otherMembers, pushToGuild, realMembers } from '../core/guilds';
import { type WarState, warOf } from './event';
import { BOXES, boxContents } from './tables';
import { type Box, type GuildBoxes, ownChallenges, progressOf, sendProgress } from './wars';

// Each guild gets boxes after a war. Every member who has fought can open one of them

export const toBoxData = ({ index, name, item, count }: Box): GuildBattleBoxData =>
  new GuildBattleBoxData({ id: index, $_nickName: name, $_itemBase: item, $_itemCount: count });

/** Opens a box of a guild. `name` is the name of the member who opens it. Returns the box and the text of its content. */
function open({ war, simulation }: WarState, guild: number, index: number, name: string): { box: Box; gains: string } {
  const rank = simulation.guildRanking().find(({ id }) => id === guild)?.rank;
  const gains = pick(boxContents(rank ?? Number.POSITIVE_INFINITY), pseudoRandom(war.from, guild, index));
  const [{ good, count }] = gainsOf(gains);
  const box = { index, name, item: good?.id ?? 0, count };
  war.boxes[guild].opened.push(box);
  return { box, gains };
}
/** Returns the opened boxes of the player's guild. First lets simulated members open theirs, up to now. */
export function boxesOf(server: GameServer, role: Role): GuildBoxes {
  const state = warOf(server);
  const { war, simulation } = state;
  const { $_guildId: guild } = role.values;
  war.boxes[guild] ??= { opened: [], had: [] };
  const boxes = war.boxes[guild];
  const { from, until, isOpen } = openingHours(server, 'guildWarBoxes');
  if (!isOpen || from !== war.from) return boxes;
  // Keep a box for each real member who can still open one.
  const waiting = realMembers(server, { id: guild }).filter(
    (member) => ownChallenges(server, member) && !member.guildWar.hasBox,
  );
  const simulated = [...simulation.members].flatMap(([id, member]) =>
    member.guild === guild && simulatedPlayerNumber(id) >= 0 && !boxes.had.includes(id)
      ? { id, at: war.until + (until - war.until) * pseudoRandom(war.from, id, 'box') }
      : [],
  );
  for (const { id, at } of simulated.sort((a, b) => a.at - b.at)) {
    if (at > server.seconds || boxes.opened.length + waiting.length >= BOXES) break;
    boxes.had.push(id);
    const closed = Array.from({ length: BOXES }, (_, i) => i).filter((i) => !boxes.opened.some((b) => b.index === i));
    const index = pick(closed, pseudoRandom(id, war.from));
    const { box } = open(state, guild, index, player(server, role, id)?.name ?? '');
    pushToGuild(server, { id: guild }, GuildBattleGetBoxCMD, toBoxData(box));
  }
  return boxes;
}

/** Returns the reason why the player cannot open a box now, or 0 if he can. */
function refusalFor(server: GameServer, role: Role): number {
  const { war } = warOf(server);
  const isOpen = openingHours(server, 'guildWarBoxes').isOpen && server.seconds >= war.until;
  if (!role.values.$_guildId) return Refusal.IMPOSSIBLE;
  if (!isOpen) return Refusal.CLOSED;
  if (!ownChallenges(server, role)) return Refusal.NOT_DONE;
  return progressOf(server, role).hasBox ? Refusal.CLAIMED : 0;
}
/**
 * Lets the player open a box. Returns the box for the client, also if another member has opened it first, or undefined if
 * the player cannot open any.
 */
export function openBox(server: GameServer, role: Role, index: number): GuildBattleBoxData | undefined {
  const refusal = refusalFor(server, role) || (index < 0 || index >= BOXES ? Refusal.WRONG : 0);
  if (refusal) {
    refuse(server, role, refusal);
    return undefined;
  }
  const opened = boxesOf(server, role).opened.find((box) => box.index === index);
  if (opened) {
    refuse(server, role, Refusal.LATE);
    return toBoxData(opened);
  }
  progressOf(server, role).hasBox = true;
  const { $_guildId: guild } = role.values;
  const { box, gains } = open(warOf(server), guild, index, role.name);
  rewardAndShow(server, role, gains);
  sendProgress(server, role);
  const data = toBoxData(box);
  for (const member of otherMembers(server, { id: guild }, role)) server.push(GuildBattleGetBoxCMD, data, member);
  return data;
}

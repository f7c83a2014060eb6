import { LinkType } from '../../../src/core/links/LinkType';
import { HelpLabel } from '../../../src/guild/help/tables';
import { Refusal } from '../../core/errorCodes';
import { defineNotice, NoticeAt, notice } from '../../core/notices';
import { rewardAndShow, spend } from '../../core/values';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { guildOf } from '../core/guilds';
import { labelOf } from '../core/tables';
import { sendOwnState, sendToAll } from './lists';
import { BOX, claimableItems, endRequests, helpOf, isComplete, recordHelp } from './requests';
import { CHAT_COOLDOWN, FREE_HELPS, MAX_REQUESTS, PAID_HELPS, requestableItems } from './tables';

// What a player can do: request items, call for help in the chat, help others, and claim the items.
// The functions return 0, or the reason why this is not possible

const callNotice = defineNotice({
  id: 2821,
  at: NoticeAt.GUILD,
  text: `{0}正在求助，一起来帮忙吧！ <u><a href='event:panel|${LinkType.$_GUILD_HELP}|2'>前往帮助</a></u>`,
});

/** Requests the item with this id of the table. `pos` is the position of the request on the player's page. */
export function addRequest(server: GameServer, role: Role, id: number, pos: number): number {
  const guild = guildOf(server, role);
  const { guildHelp } = role;
  if (!guild) return Refusal.IMPOSSIBLE;
  if (!requestableItems.find(id) || pos < 1 || pos > MAX_REQUESTS) return Refusal.WRONG;
  if (guildHelp.requests >= MAX_REQUESTS) return Refusal.ATTEMPTS;
  const { requests } = helpOf(server, guild);
  if (requests.some((one) => one.player === role.id && (one.id === id || one.pos === pos))) return Refusal.WRONG;
  requests.push({ id, player: role.id, pos, time: server.seconds, progress: 0, seen: 0 });
  guildHelp.requests++;
  sendOwnState(server, role);
  sendToAll(server, guild);
  return 0;
}
/** Posts the player's call for help in the guild's chat. */
export function callForHelp(server: GameServer, role: Role): number {
  const guild = guildOf(server, role);
  const { guildHelp } = role;
  if (!guild) return Refusal.IMPOSSIBLE;
  if (server.seconds - guildHelp.posted <= CHAT_COOLDOWN) return Refusal.TOO_SOON;
  const { requests } = helpOf(server, guild);
  if (!requests.some((one) => one.player === role.id && !isComplete(one))) return Refusal.NOT_DONE;
  guildHelp.posted = server.seconds;
  notice(server, callNotice, [role], { ofGuild: guild.id });
  sendOwnState(server, role);
  return 0;
}

/** Helps the member `to` once with his request for the item `id`. The first helps of each day are free. */
export function giveHelp(server: GameServer, role: Role, id: number, to: number): number {
  const guild = guildOf(server, role);
  const { guildHelp } = role;
  if (!guild || to === role.id) return Refusal.IMPOSSIBLE;
  const help = helpOf(server, guild);
  const request = help.requests.find((one) => one.id === id && one.player === to);
  if (!request || isComplete(request)) return Refusal.LATE;
  if (guildHelp.free < FREE_HELPS) guildHelp.free++;
  else if (guildHelp.paid >= PAID_HELPS) return Refusal.ATTEMPTS;
  else if (!spend(server, role, labelOf(HelpLabel.PRICE))) return Refusal.DIAMONDS;
  else guildHelp.paid++;
  recordHelp(help, request, role.id, server.seconds);
  rewardAndShow(server, role, labelOf(HelpLabel.HELPER_REWARD));
  sendOwnState(server, role);
  sendToAll(server, guild);
  return 0;
}

/** Claims the items of the player's request with this id, or the box if `id` is `BOX`. */
export function claim(server: GameServer, role: Role, id: number): number {
  const guild = guildOf(server, role);
  const { claimed } = role.guildHelp;
  if (!guild) return Refusal.IMPOSSIBLE;
  const ownRequests = helpOf(server, guild).requests.filter((one) => one.player === role.id);
  if (id === BOX) {
    if (BOX in claimed) return Refusal.CLAIMED;
    if (ownRequests.filter(isComplete).length < MAX_REQUESTS) return Refusal.NOT_DONE;
    claimed[BOX] = 1;
    rewardAndShow(server, role, labelOf(HelpLabel.BOX));
  } else {
    const request = ownRequests.find((one) => one.id === id);
    if (!request) return Refusal.WRONG;
    const gains = claimableItems(request, role);
    if (!gains) return Refusal.CLAIMED;
    claimed[id] = request.progress;
    rewardAndShow(server, role, gains);
  }
  sendOwnState(server, role);
  return 0;
}

/** Ends the player's requests, because he leaves his guild. */
export function withdrawRequests(server: GameServer, role: Role): void {
  const guild = guildOf(server, role);
  if (!guild) return;
  endRequests(server, helpOf(server, guild), (request) => request.player === role.id);
  sendToAll(server, guild, role);
}

import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { ChatChannelType, ChatConst } from '../../../src/social/chat/ChatConst';
import { ChatPrivateCMD } from '../../../src/social/chat/messages';
import { recruitingGuild } from '../../../src/social/chat/messageText';
import { GuildJob } from '../../content/simulatedPlayers';
import { Refusal } from '../../core/errorCodes';
import { isOpen } from '../../core/gates';
import { ownPlayer, player } from '../../core/players';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { hasBlocked, listenersOf, messageFrom, privateMessage, sendTo } from './messages';
import { ANSWER_DELAY, nextAnswer, simulatedWriter } from './simulatedMessages';

// Messages that real players write. Simulated players answer them

const { $_WORLD, $_CORPS, $_SERVER } = ChatChannelType;
/** Probability that a simulated player answers a message in a channel. */
const ANSWER_CHANCE = 0.6;

const hasValidLength = (text: string) => !!text && [...text].length <= 2 * ChatConst.MAX_LENGTH;

/** Returns why the player cannot write this text in the channel, or 0 if he can. */
function refusalFor(server: GameServer, role: Role, channel: number, text: string): number {
  const recruitsFor = channel === $_WORLD ? recruitingGuild(text) : undefined;
  // A guild leader can send a recruiting message before he has reached the level for the channel.
  if (recruitsFor === undefined && !isOpen(server, role, OpenCVO.$_CHAT_SHOUT)) return Refusal.LEVEL;
  if (!hasValidLength(text)) return Refusal.WRONG;
  const { guildId, guildJob } = ownPlayer(server, role);
  if (recruitsFor !== undefined) {
    return guildId && recruitsFor === guildId && guildJob <= GuildJob.VICE ? 0 : Refusal.NO_RIGHT;
  }
  if (channel === $_CORPS) return guildId ? 0 : Refusal.IMPOSSIBLE;
  if (channel === $_SERVER) return 0;
  if (channel !== $_WORLD) return Refusal.WRONG;
  return server.seconds - role.chat.spoken < ChatConst.COOLDOWN ? Refusal.TOO_SOON : 0;
}
/** Sends a player's message to a channel. Returns 0, or the reason why this is not possible. */
export function writeInChannel(server: GameServer, role: Role, channel: number, text: string): number {
  const refusal = refusalFor(server, role, channel, text);
  if (refusal) return refusal;
  if (channel === $_WORLD && recruitingGuild(text) === undefined) role.chat.spoken = server.seconds;
  const listeners = listenersOf(server, role, channel);
  sendTo(server, listeners, channel, messageFrom(ownPlayer(server, role), text));
  const writer = simulatedWriter(server, role, channel, server.seconds);
  if (writer && server.random() < ANSWER_CHANCE) {
    server.after(ANSWER_DELAY, () => sendTo(server, listeners, channel, messageFrom(writer, nextAnswer(server, text))));
  }
  return 0;
}

/** Sends a private message to another player. Returns 0, or the reason why this is not possible. */
export function writePrivately(server: GameServer, role: Role, partnerId: number, text: string): number {
  const partner = partnerId === role.id ? undefined : player(server, role, partnerId);
  if (!isOpen(server, role, OpenCVO.$_CHAT)) return Refusal.LEVEL;
  if (!partner || !hasValidLength(text)) return Refusal.WRONG;
  const sender = ownPlayer(server, role);
  const said = messageFrom(sender, text);
  server.push(ChatPrivateCMD, privateMessage(partner, said), role);
  const realPartner = server.realRole(partnerId);
  if (realPartner) {
    // A partner who has blocked the sender does not receive the message. The sender is not told.
    if (!hasBlocked(realPartner, role.id)) server.sendOrQueue(ChatPrivateCMD, privateMessage(sender, said), partnerId);
    return 0;
  }
  server.after(ANSWER_DELAY, () => {
    if (hasBlocked(role, partnerId)) return;
    const answer = messageFrom(partner, nextAnswer(server, text));
    server.sendOrQueue(ChatPrivateCMD, privateMessage(partner, answer), role.id);
  });
  return 0;
}

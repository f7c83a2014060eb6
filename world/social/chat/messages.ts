import type { Answer } from '../../../src/core/net/message';
import { ChatChannelType } from '../../../src/social/chat/ChatConst';
import { ChatChannelMsgCMD, type ChatPrivateCMD } from '../../../src/social/chat/messages';
import { recruitingGuild } from '../../../src/social/chat/messageText';
import { guildMates, playing } from '../../core/notices';
import { ownPlayer, type Player } from '../../core/players';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';

// Chat messages as the client receives them, and the players who receive them

const { $_CORPS, $_SERVER } = ChatChannelType;

type SentMessage = Answer<ChatPrivateCMD>['$_said'];
const noPortrait = { f_headID: 0, f_headID2: 0, $_level: 0, $_platDatas: [] };
export function messageFrom(one: Player, f_htmlText: string): SentMessage {
  // A guild's recruiting message is sent without the sender's portrait.
  const isRecruiting = recruitingGuild(f_htmlText) !== undefined;
  return {
    f_fromID: one.id,
    f_fromName: one.name,
    f_career: one.sex,
    unused: 0,
    f_vipLvl: one.vip,
    f_htmlText,
    ...(isRecruiting
      ? noPortrait
      : { ...noPortrait, f_headID: one.portrait, f_headID2: one.frame, $_level: one.level }),
  };
}
export const messageFromServer = (f_htmlText: string): SentMessage => ({
  f_fromID: 0,
  f_fromName: '',
  f_career: 0,
  unused: 0,
  f_vipLvl: 0,
  f_htmlText,
  ...noPortrait,
});
/** Returns a message of a private conversation. `partner` is the player with whom the receiver talks. */
export const privateMessage = (partner: Player, $_said: SentMessage) => ({
  $_partner: partner.id,
  $_name: partner.name,
  $_sex: partner.sex,
  $_said,
});

export const hasBlocked = (role: Role, id: number): boolean => role.friends.black.includes(id);
/** Returns the players who receive what `speaker` writes in a channel. He is one of them. */
export function listenersOf(server: GameServer, speaker: Role, channel: number): Role[] {
  if (channel === $_CORPS) return guildMates(server, ownPlayer(server, speaker).guildId);
  return playing(server, channel === $_SERVER ? undefined : speaker.server);
}
/** Sends a message in a channel to these players, except to those who have blocked the sender. */
export function sendTo(server: GameServer, listeners: readonly Role[], $_channel: number, $_said: SentMessage): void {
  for (const role of listeners) {
    if (!hasBlocked(role, $_said.f_fromID)) server.push(ChatChannelMsgCMD, { $_channel, $_said }, role);
  }
}

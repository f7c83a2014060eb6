import { ChatChannelMsgCMD, ChatNoticeCMD, ChatPrivateCMD } from '../../../src/social/chat/messages';
import { heroItem } from '../../content/ids';
import { SIMULATED_PLAYERS, simulatedPlayer } from '../../content/simulatedPlayers';
import { noticeMessage } from '../../core/notices';
import { type Player, player } from '../../core/players';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { messageFrom, privateMessage } from './messages';
import { heroNotice, rareHeroes } from './rareHeroes';
import { channels } from './simulatedMessages';
import { type ChatPlace, simulatedText } from './talk';

/** Maximum number of players who send private messages. */
const MAX_PARTNERS = 5;

/**
 * Fills a player's chat for tests by hand: sends him `count` messages in each channel, a notice about a rare hero, and
 * private messages. `text` replaces the usual texts in the channels.
 */
export function sendSampleMessages(server: GameServer, role: Role, count: number, text?: string): void {
  const speakerAt = (n: number) =>
    player(server, role, simulatedPlayer(role.server, n % SIMULATED_PLAYERS, 1).id) as Player;
  for (const [place, $_channel] of Object.entries(channels) as [ChatPlace, number][]) {
    for (let n = 0; n < count; n++) {
      const $_said = messageFrom(speakerAt(7 * n), text ?? simulatedText(place, n));
      server.sendOrQueue(ChatChannelMsgCMD, { $_channel, $_said }, role.id);
    }
  }
  const hero = { item: heroItem(rareHeroes[0].id) };
  server.sendOrQueue(ChatNoticeCMD, noticeMessage(heroNotice, [speakerAt(0), hero]), role.id);
  for (let n = 0; n < Math.min(MAX_PARTNERS, count); n++) {
    const partner = speakerAt(n);
    for (const said of ['你好呀！', simulatedText('world', n)]) {
      server.sendOrQueue(ChatPrivateCMD, privateMessage(partner, messageFrom(partner, said)), role.id);
    }
  }
}

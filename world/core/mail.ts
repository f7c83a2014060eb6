import type { GameServer } from '../server/GameServer';
import { perServer } from '../server/perServer';
import type { Role } from '../server/World';
import { reward } from './values';

export interface Letter {
  title: string;
  text: string;
  /** Attached rewards, such as "gold,50|item,40000021,5" */
  gains?: string;
  /** A constant of `MailConst`, for mails that the client treats specially. */
  template?: number;
}

type Deliver = (role: Role, letter: Letter) => void;
const mailboxOf = perServer((): { deliver?: Deliver } => ({}));
/** Registers the function that delivers mails. Called by the mail feature. */
export function registerMailbox(server: GameServer, deliver: Deliver): void {
  mailboxOf(server).deliver = deliver;
}

/**
 * Sends a mail to a player, who may be offline. Does nothing for simulated players.
 *
 *   sendMail(server, role.id, { title: '竞技场', text: '你获得第3名', gains: 'honor,100' });
 */
export function sendMail(server: GameServer, playerId: number, letter: Letter): void {
  const role = server.realRole(playerId);
  if (!role) return;
  const { deliver } = mailboxOf(server);
  if (deliver) deliver(role, letter);
  // Without the mail feature, give the rewards directly, so that they are not lost.
  else if (letter.gains) reward(server, role, letter.gains);
}

import { ChatChannelType } from '../../../src/social/chat/ChatConst';
import { pick, pseudoRandom } from '../../content/pseudoRandom';
import { servers } from '../../content/servers';
import { SIMULATED_PLAYERS, simulatedPlayer } from '../../content/simulatedPlayers';
import { playing } from '../../core/notices';
import { ownPlayer, type Player, player } from '../../core/players';
import type { GameServer } from '../../server/GameServer';
import { perServer } from '../../server/perServer';
import type { Role } from '../../server/World';
import { hasBlocked, messageFrom, sendTo } from './messages';
import { answerTo, type ChatPlace, simulatedText } from './talk';

// When simulated players write, and which of them. `talk.ts` contains their texts

const { $_WORLD, $_CORPS, $_SERVER } = ChatChannelType;
/** Numbers of the channels in messages. */
export const channels: Readonly<Record<ChatPlace, number>> = { world: $_WORLD, guild: $_CORPS, servers: $_SERVER };

/** Seconds until a simulated player answers. */
export const ANSWER_DELAY = 10;
/**
 * Average number of minutes between two messages of simulated players in a channel. Most messages come in bursts, with
 * quiet periods between them. In each period of `BURST_MINUTES` minutes, a burst takes place with the probability
 * `BURST_CHANCE`.
 */
const MESSAGE_INTERVALS: Readonly<Record<ChatPlace, number>> = { world: 3, guild: 10, servers: 10 };
const places = Object.keys(MESSAGE_INTERVALS) as ChatPlace[];
const BURST_MINUTES = 5;
const BURST_CHANCE = 0.3;
/** Ratio of messages that are part of a burst. */
const BURST_RATIO = 0.8;
/** Maximum number of messages that simulated players send in a channel in one minute. */
const MAX_MESSAGES = 3;

/** Returns the seconds of a minute (0 to 59) at which simulated players send a message. */
export function messageSeconds(serverId: number, place: ChatPlace, minute: number): number[] {
  const isBurst = pseudoRandom(serverId, place, Math.floor(minute / BURST_MINUTES)) < BURST_CHANCE;
  const relativeRate = isBurst ? BURST_RATIO / BURST_CHANCE : (1 - BURST_RATIO) / (1 - BURST_CHANCE);
  const seconds = Array.from({ length: MAX_MESSAGES }, (_, n) => {
    const isSent = pseudoRandom(serverId, place, minute, n) < relativeRate / MESSAGE_INTERVALS[place] / MAX_MESSAGES;
    return isSent ? [Math.floor(60 * pseudoRandom(minute, place, serverId, n))] : [];
  });
  return seconds.flat().sort((a, b) => a - b);
}

/**
 * Returns a simulated player who is online, can write in the channel and has not been blocked by the role. `turn` selects
 * him.
 */
export function simulatedWriter(server: GameServer, role: Role, channel: number, turn: number): Player | undefined {
  const { guildId } = ownPlayer(server, role);
  const home = channel === $_SERVER ? pick(servers, pseudoRandom(turn, 'home')).serverID : role.server;
  const from = Math.floor(pseudoRandom(turn, home, channel) * SIMULATED_PLAYERS);
  for (let n = 0; n < SIMULATED_PLAYERS; n++) {
    const { id } = simulatedPlayer(home, (from + n) % SIMULATED_PLAYERS, 1);
    const one = player(server, role, id);
    if (one?.isOnline && (channel !== $_CORPS || one.guildId === guildId) && !hasBlocked(role, id)) return one;
  }
  return undefined;
}

/** Numbers of answers and of messages in each channel that simulated players have written. They select the next text. */
const textCounts = perServer((): { answers: number } & Partial<Record<ChatPlace, number>> => ({ answers: 0 }));
/** Returns what a simulated player answers to a message. */
export const nextAnswer = (server: GameServer, said: string): string => answerTo(said, textCounts(server).answers++);
function nextTurn(server: GameServer, place: ChatPlace): number {
  const counts = textCounts(server);
  // Start with the server time instead of 0, so that the texts are not the same after each restart.
  const turn = (counts[place] ?? server.seconds) + 1;
  counts[place] = turn;
  return turn;
}

/** Sends the role a message of a simulated player. `turn` selects the player and the text. */
function sendSimulatedMessage(server: GameServer, role: Role, place: ChatPlace, turn: number): void {
  if (place === 'guild' && !ownPlayer(server, role).guildId) return;
  const writer = simulatedWriter(server, role, channels[place], turn);
  if (writer) sendTo(server, [role], channels[place], messageFrom(writer, simulatedText(place, turn)));
}
/** Lets simulated players write in all channels during the minute that begins. */
export function writeDuringMinute(server: GameServer, serverId: number, minute: number): void {
  const listeners = playing(server, serverId);
  for (const place of places) {
    for (const second of messageSeconds(serverId, place, minute)) {
      server.after(second, () => {
        const turn = nextTurn(server, place);
        for (const role of listeners)
          if (playing(server).includes(role)) sendSimulatedMessage(server, role, place, turn);
      });
    }
  }
}
/** Lets a simulated player write in each channel soon after the role has entered the game. */
export function writeAfterEntry(server: GameServer, role: Role): void {
  for (const [n, place] of places.entries()) {
    server.after((n + 1) * ANSWER_DELAY, () => sendSimulatedMessage(server, role, place, nextTurn(server, place)));
  }
}

import type { GameServer } from '../../world/server/GameServer';
import type { Message } from '../core/net/message';
import { Protocol, protocolName } from '../core/net/Protocol';
import { clock } from '../engine';
import { Manager_T } from '../framework/Manager_T';

/** Milliseconds that each message needs from the server to the client. */
const DELAY = 200;
/**
 * With up to this many pending messages, one arrives per frame. With more, several arrive, so that the login ends in
 * reasonable time.
 */
const MESSAGES_AT_NORMAL_RATE = 10;

/** Returns whether the message belongs to the login. The order of these messages must not change. */
const isOfLogin = (protocol: number) => areaOf(protocol) === areaOf(Protocol.$_LOGIN);
/** Returns the area of a message. The protocol numbers of an area are in the same thousand. */
const areaOf = (protocol: number) => Math.floor(protocol / 1000);
export const protocolOf = (message: ArrayBuffer): number => new DataView(message).getInt16(2);
/** Messages that report an event instead of a state. A second message would mean that the event has happened twice. */
const EVENT_MESSAGES: readonly number[] = [
  Protocol.$_CMD_GPOINT_NEW_RECORD,
  // The player has cleared a stage of the crawl. The client closes the preparation for the stage.
  Protocol.$_CMD_QXDL_INFO,
  // A day or a season of the battle pass has begun. The client sorts the tasks again.
  Protocol.$_CMD_BRAVE_INFO,
];
/** Requests whose response must not arrive before the other messages, because it refers to their data. */
const ANSWERED_AFTER_DATA: readonly number[] = [
  Protocol.$_CMD_NSHILIAN_BATTLE_START,
  Protocol.$_CMD_ITEM_COMBINE,
  // The response completes the item list. The client then deletes all items that it has not received.
  Protocol.$_CMD_ITEM_QUERY_INFO,
];
/**
 * Requests that the client sends whenever it receives the state of their area. After them, the state is not sent again,
 * because that would be an endless loop.
 */
const CAUSED_BY_STATE: readonly number[] = [
  Protocol.$_CMD_GUILD_RED_PACKET_INFO,
  Protocol.$_CMD_MOLONG_ENTER,
  Protocol.$_CMD_NSHILIAN_SHOW_TYPE,
  Protocol.$_CMD_NSHILIAN_RANK_LIST,
  Protocol.$_CMD_RANK_LIST,
];
/** Returns whether the message contains a state of the same area as the request. */
const isStateFor = (request: number, protocol: number) =>
  areaOf(protocol) === areaOf(request) && !EVENT_MESSAGES.includes(protocol);

/** If the client sends more than `count` equal requests in `within` milliseconds, it must be in an endless loop. */
const REPETITION_LIMIT = { count: 10, within: 3000 };

/** Splits a WebSocket frame into its messages. */
export function splitMessages(frame: ArrayBuffer): ArrayBuffer[] {
  const view = new DataView(frame);
  const messages = [];
  for (let at = 0, next = 0; at < frame.byteLength; at = next) {
    next = at + 4 + view.getUint16(at);
    messages.push(frame.slice(at, next));
  }
  return messages;
}

export interface SlowConnection extends Pick<GameServer, 'isOpen' | 'accept'> {
  /** Time at which the latest message of the server arrives at the client, in milliseconds of `clock.now`. */
  readonly last: number;
}

/**
 * Simulates a connection to a distant server: messages arrive late and one at a time.
 *
 * `isReordered` also changes the order of the messages that a request causes: the response arrives first, then all
 * other messages. After them, the server sends the complete state of the request's area.
 */
export function slowConnection(server: GameServer, isReordered = false): SlowConnection {
  let last = 0;
  /** Areas whose state the server does not send at login. */
  const areasWithoutState = new Set<number>();
  return {
    get isOpen() {
      return server.isOpen;
    },
    get last() {
      return last;
    },
    accept(line) {
      /** Messages on their way to the client, each with the time of its arrival. */
      let queue: { at: number; messages: ArrayBuffer[] }[] = [];
      /** Called in each frame. Passes on the messages that have arrived. */
      const deliverDue = (now: number) => {
        if (!queue.length) return;
        const due = queue.slice(0, Math.ceil(queue.length / MESSAGES_AT_NORMAL_RATE)).filter(({ at }) => at <= now);
        queue = queue.slice(due.length);
        if (queue.length) last = Math.max(last, now + 1);
        for (const message of due.flatMap(({ messages }) => messages)) line.send(message);
      };
      clock.start(deliverDue);
      const enqueue = (messages: ArrayBuffer[]) => {
        if (!messages.length) return;
        queue.push({ at: clock.now() + DELAY, messages });
        last = clock.now() + DELAY;
      };
      /** Protocol number of the request that the server is handling, or 0. */
      let request = 0;
      /** Protocol numbers of the messages that the server has sent because of this request. */
      let sent: number[] = [];
      /** Collects the messages while the server sends the complete state again. */
      let recorded: ArrayBuffer[] | null = null;
      const send = (frame: ArrayBuffer) => {
        const messages = splitMessages(frame);
        if (recorded) {
          recorded.push(...messages);
          return;
        }
        sent.push(...messages.map(protocolOf));
        const hasNewOrder = isReordered && !isOfLogin(request) && !ANSWERED_AFTER_DATA.includes(request);
        const isFirst = (message: ArrayBuffer) => hasNewOrder && protocolOf(message) === request;
        for (const message of messages.filter(isFirst)) enqueue([message]);
        for (const message of messages.filter((other) => !isFirst(other))) enqueue([message]);
      };
      const playingRole = () => [...server.sessions].find((session) => session.line === delayedLine)?.role;
      /** Sends the complete state of the request's area, except what the server has just sent. */
      const resendState = () => {
        const role = playingRole();
        if (!isReordered || !role || isOfLogin(request) || areasWithoutState.has(areaOf(request))) return;
        if (CAUSED_BY_STATE.includes(request)) return;
        // Do not resend the state during a fight: the server would end the fight, as it does after a new login.
        if (role.fights.open) return;
        recorded = [];
        server.sendInitialState(role);
        const states = recorded.filter((message) => isStateFor(request, protocolOf(message)));
        recorded = null;
        if (!states.length) areasWithoutState.add(areaOf(request));
        enqueue(states.filter((message) => !sent.includes(protocolOf(message))));
      };
      let recentRequests: { content: string; time: number }[] = [];
      /** Returns whether the client has sent this request so often that it must be in an endless loop. */
      const isEndlessLoop = (frame: Uint8Array) => {
        // Requests that spend or claim something may be repeated on purpose, by holding a button.
        if (!isReordered || request === Protocol.$_SYSTEM_HEART) return false;
        if ((Manager_T.$_socket.f_getCMD(request) as Message<object, object>)?.f_once) return false;
        const content = `${request} ${frame.subarray(5)}`;
        const now = clock.now();
        recentRequests = recentRequests.filter(({ time }) => time > now - REPETITION_LIMIT.within);
        recentRequests.push({ content, time: now });
        return recentRequests.filter((other) => other.content === content).length > REPETITION_LIMIT.count;
      };
      const delayedLine = {
        send,
        close() {
          clock.stop(deliverDue);
          line.close();
        },
      };
      const session = server.accept(delayedLine);
      return {
        receive(frame) {
          // Before each request, the server does what has become due, such as the last minute. The messages about this
          // must arrive before the response, so let the server send them before the request begins.
          if (playingRole()) server.passTime();
          request = new DataView(frame.buffer, frame.byteOffset).getInt16(2);
          if (isEndlessLoop(frame)) {
            server.onFault(new Error(`The client sends ${protocolName(request)} in an endless loop`));
          }
          sent = [];
          session.receive(frame);
          resendState();
          request = 0;
        },
        end() {
          clock.stop(deliverDue);
          session.end();
        },
      };
    },
  };
}

import type { GameServer } from '../../world/server/GameServer';
import { Protocol, protocolName } from '../core/net/Protocol';
import { clock } from '../engine';
import { Manager_T } from '../framework/Manager_T';

/** Milliseconds that each message takes. */
const DELAY = 200;
/**
 * With up to this many pending messages, one arrives per frame. With more, several arrive, so that the login ends in
 * reasonable time.
 */
const MESSAGES_AT_NORMAL_RATE = 10;

/** Whether the message belongs to the login. The order of those messages must not change. */
const isOfLogin = (protocol: number) => areaOf(protocol) === areaOf(Protocol.$_LOGIN);
const areaOf = (protocol: number) => Math.floor(protocol / 1000);
const protocolOf = (message: ArrayBuffer) => new DataView(message).getInt16(2);
/** Messages about events. Sending them twice would mean that the event has happened twice. */
const EVENT_MESSAGES: readonly number[] = [Protocol.$_CMD_GPOINT_NEW_RECORD];
/** Responses that refer to data which the server must send before them, such as the run that begins. */
const ANSWERED_AFTER_DATA: readonly number[] = [Protocol.$_CMD_NSHILIAN_BATTLE_START, Protocol.$_CMD_ITEM_COMBINE];
const isToldAgain = (protocol: number, asked: number) =>
  areaOf(protocol) === areaOf(asked) && !EVENT_MESSAGES.includes(protocol);

/**
 * If the client sends `count` equal requests within this many milliseconds, it repeats them by itself, which is an
 * error.
 */
const REPETITION_LIMIT = { count: 10, within: 3000 };

/** Splits a frame into one frame per message. */
function splitMessages(frame: ArrayBuffer): ArrayBuffer[] {
  const view = new DataView(frame);
  const messages = [];
  for (let at = 0, next = 0; at < frame.byteLength; at = next) {
    next = at + 4 + view.getUint16(at);
    messages.push(frame.slice(at, next));
  }
  return messages;
}

export interface SlowConnection extends Pick<GameServer, 'isOpen' | 'accept'> {
  /** When the last message that the server has sent so far will arrive. */
  readonly last: number;
}

/**
 * Simulates a connection to a distant server: messages arrive late and one at a time. With `isReordered`, the response
 * also arrives before the changes that it causes, and every response is followed by the complete state of its area.
 */
export function slowConnection(server: GameServer, isReordered = false): SlowConnection {
  let last = 0;
  /** Areas without any state at login. */
  const silent = new Set<number>();
  return {
    get isOpen() {
      return server.isOpen;
    },
    get last() {
      return last;
    },
    accept(line) {
      let coming: { at: number; messages: ArrayBuffer[] }[] = [];
      const arrive = (now: number) => {
        if (!coming.length) return;
        const due = coming.slice(0, Math.ceil(coming.length / MESSAGES_AT_NORMAL_RATE)).filter(({ at }) => at <= now);
        coming = coming.slice(due.length);
        if (coming.length) last = Math.max(last, now + 1);
        for (const message of due.flatMap(({ messages }) => messages)) line.send(message);
      };
      clock.start(arrive);
      const say = (messages: ArrayBuffer[]) => {
        if (!messages.length) return;
        coming.push({ at: clock.now() + DELAY, messages });
        last = clock.now() + DELAY;
      };
      /** Protocol number of the client's latest request. */
      let asked = 0;
      /** Protocol numbers of the messages that the server has sent because of this request. */
      let told: number[] = [];
      /** Collects the messages while the server sends the complete state again. */
      let again: ArrayBuffer[] | null = null;
      const send = (frame: ArrayBuffer) => {
        const messages = splitMessages(frame);
        if (again) {
          again.push(...messages);
          return;
        }
        const isBefore = isReordered && !isOfLogin(asked) && !ANSWERED_AFTER_DATA.includes(asked);
        const isFirst = (message: ArrayBuffer) => isBefore && protocolOf(message) === asked;
        told.push(...messages.map(protocolOf));
        for (const message of [...messages.filter(isFirst), ...messages.filter((one) => !isFirst(one))]) say([message]);
      };
      const tellAgain = () => {
        const role = [...server.sessions].find((session) => session.line === far)?.role;
        if (!isReordered || !role || isOfLogin(asked) || silent.has(areaOf(asked))) return;
        again = [];
        server.sendInitialState(role);
        const states = again.filter((message) => isToldAgain(protocolOf(message), asked));
        again = null;
        if (!states.length) silent.add(areaOf(asked));
        say(states.filter((message) => !told.includes(protocolOf(message))));
      };
      let asks: { question: string; at: number }[] = [];
      const isAskedAgain = (frame: Uint8Array) => {
        // Requests that spend or claim something may be repeated on purpose, by holding a button.
        if (!isReordered || Manager_T.$_socket.f_getCMD(asked)?.f_once) return false;
        const question = `${asked} ${frame.subarray(5)}`;
        asks = [...asks.filter(({ at }) => at > clock.now() - REPETITION_LIMIT.within), { question, at: clock.now() }];
        return asks.filter((ask) => ask.question === question).length > REPETITION_LIMIT.count;
      };
      const far = {
        send,
        close() {
          clock.stop(arrive);
          line.close();
        },
      };
      const session = server.accept(far);
      return {
        receive(frame) {
          asked = new DataView(frame.buffer, frame.byteOffset).getInt16(2);
          if (isAskedAgain(frame)) server.onFault(new Error(`The client asks ${protocolName(asked)} without end`));
          told = [];
          session.receive(frame);
          tellAgain();
          asked = 0;
        },
        end() {
          clock.stop(arrive);
          session.end();
        },
      };
    },
  };
}

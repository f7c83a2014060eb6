import type { GameServer } from '../../world/server/GameServer';
import { Protocol, protocolName } from '../core/net/Protocol';
import { clock } from '../engine';
import { Manager_T } from '../framework/Manager_T';

/** Milliseconds. */
const DELAY = 200;
/** So many messages come one a frame; of more the line takes several, or nobody would ever come into the game. */
const CROWD = 10;

/** The messages that the login is about: what comes with them has its order. */
const isOfLogin = (protocol: number) => areaOf(protocol) === areaOf(Protocol.$_LOGIN);
const areaOf = (protocol: number) => Math.floor(protocol / 1000);
const protocolOf = (message: ArrayBuffer) => new DataView(message).getInt16(2);
/** What has happened, not how something is: told twice it would have happened twice. */
const HAPPENED: readonly number[] = [Protocol.$_CMD_GPOINT_NEW_RECORD];
/** What these answers are about has been told before: the run that begins, the box that is opened at once. */
const ANSWERED_LAST: readonly number[] = [Protocol.$_CMD_NSHILIAN_BATTLE_START, Protocol.$_CMD_ITEM_COMBINE];
const isToldAgain = (protocol: number, asked: number) =>
  areaOf(protocol) === areaOf(asked) && !HAPPENED.includes(protocol);

/** So many equal questions within so many milliseconds are asked by nobody's finger. */
const ENDLESS = { count: 10, within: 3000 };

/** Each message of a frame in a frame of its own. */
function apart(frame: ArrayBuffer): ArrayBuffer[] {
  const view = new DataView(frame);
  const messages = [];
  for (let at = 0, next = 0; at < frame.byteLength; at = next) {
    next = at + 4 + view.getUint16(at);
    messages.push(frame.slice(at, next));
  }
  return messages;
}

export interface Way extends Pick<GameServer, 'isOpen' | 'accept'> {
  /** When the last of what the server has said so far arrives. */
  readonly last: number;
}

/**
 * The way to a server that is far away: what it says comes late and in pieces. A contrary one gives the answer before it
 * tells what that has changed, and with each answer tells again how all else of that area is.
 */
export function farAway(server: GameServer, isContrary = false): Way {
  let last = 0;
  /** Areas of which an entry tells nothing. */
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
        const due = coming.slice(0, Math.ceil(coming.length / CROWD)).filter(({ at }) => at <= now);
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
      /** What the client has just asked, and what it is told because of that. */
      let asked = 0;
      let told: number[] = [];
      /** While the server tells again how all is. */
      let again: ArrayBuffer[] | null = null;
      const send = (frame: ArrayBuffer) => {
        const messages = apart(frame);
        if (again) {
          again.push(...messages);
          return;
        }
        const isBefore = isContrary && !isOfLogin(asked) && !ANSWERED_LAST.includes(asked);
        const isFirst = (message: ArrayBuffer) => isBefore && protocolOf(message) === asked;
        told.push(...messages.map(protocolOf));
        for (const message of [...messages.filter(isFirst), ...messages.filter((one) => !isFirst(one))]) say([message]);
      };
      const tellAgain = () => {
        const role = [...server.sessions].find((session) => session.line === far)?.role;
        if (!isContrary || !role || isOfLogin(asked) || silent.has(areaOf(asked))) return;
        again = [];
        server.sendInitialState(role);
        const states = again.filter((message) => isToldAgain(protocolOf(message), asked));
        again = null;
        if (!states.length) silent.add(areaOf(asked));
        say(states.filter((message) => !told.includes(protocolOf(message))));
      };
      let asks: { question: string; at: number }[] = [];
      const isAskedAgain = (frame: Uint8Array) => {
        // What spends or claims is asked for on purpose, with a button that is held.
        if (!isContrary || Manager_T.$_socket.f_getCMD(asked)?.f_once) return false;
        const question = `${asked} ${frame.subarray(5)}`;
        asks = [...asks.filter(({ at }) => at > clock.now() - ENDLESS.within), { question, at: clock.now() }];
        return asks.filter((ask) => ask.question === question).length > ENDLESS.count;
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

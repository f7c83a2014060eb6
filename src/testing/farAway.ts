import type { GameServer } from '../../world/server/GameServer';
import { clock } from '../engine';

/** Milliseconds. */
const DELAY = 200;
/** So many messages come one a frame; of more the line takes several, or nobody would ever come into the game. */
const CROWD = 10;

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

/** The way to a server that is far away: what it says comes late and in pieces. */
export function farAway(server: GameServer): Way {
  let last = 0;
  return {
    get isOpen() {
      return server.isOpen;
    },
    get last() {
      return last;
    },
    accept(line) {
      let coming: { at: number; message: ArrayBuffer }[] = [];
      const arrive = (now: number) => {
        if (!coming.length) return;
        const due = coming.slice(0, Math.ceil(coming.length / CROWD)).filter(({ at }) => at <= now);
        coming = coming.slice(due.length);
        if (coming.length) last = Math.max(last, now + 1);
        for (const { message } of due) line.send(message);
      };
      clock.start(arrive);
      const far = server.accept({
        send(frame) {
          coming.push(...apart(frame).map((message) => ({ at: clock.now() + DELAY, message })));
          last = clock.now() + DELAY;
        },
        close() {
          clock.stop(arrive);
          line.close();
        },
      });
      return {
        receive: far.receive,
        end() {
          clock.stop(arrive);
          far.end();
        },
      };
    },
  };
}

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

/** The way to a server that is far away: what it says comes late and in pieces. */
export function farAway(server: GameServer): Pick<GameServer, 'isOpen' | 'accept'> {
  return {
    get isOpen() {
      return server.isOpen;
    },
    accept(line) {
      let coming: { at: number; message: ArrayBuffer }[] = [];
      const arrive = (now: number) => {
        const due = coming.slice(0, Math.ceil(coming.length / CROWD)).filter(({ at }) => at <= now);
        coming = coming.slice(due.length);
        for (const { message } of due) line.send(message);
      };
      clock.start(arrive);
      const far = server.accept({
        send: (frame) => void coming.push(...apart(frame).map((message) => ({ at: clock.now() + DELAY, message }))),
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

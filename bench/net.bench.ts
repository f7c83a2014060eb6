import { message } from '../src/core/net/message';
import { SocketManager_T } from '../src/core/net/SocketManager_T';
import { network } from '../src/engine/net';
import { ByteArrayExtend_T } from '../src/framework/ByteArrayExtend_T';
import { frames, setUpBasics } from '../src/framework/fixture';
import { type Codec, i8, i16, i32, i64, list, row, rows, text } from '../src/framework/layout';
import { Manager_T } from '../src/framework/Manager_T';
import { GameServer } from '../world/server/GameServer';
import { MemorySocket } from '../world/server/MemorySocket';
import { ratio } from './ratio';

let lastAnswer: unknown;
/** Exported, so that the compiler does not remove the code that reads the packets. */
export const kept = () => lastAnswer;

class Item extends row({ $_id: i64, $_base: i32, $_pos: i16, $_count: i32 }) {}
class ItemsCMD extends message(1, { answer: { $_store: i8, $_items: list(rows(Item)) } }) {
  protected override f_onAnswer(answer: object): void {
    lastAnswer = answer;
  }
}
class ChatCMD extends message(2, { answer: { $_role: i64, $_name: text, $_level: i16, $_text: text } }) {
  protected override f_onAnswer(answer: object): void {
    lastAnswer = answer;
  }
}

setUpBasics();
const server = new GameServer({ features: [] });
network.openSocket = () => new MemorySocket(server);
const socket = new SocketManager_T();
Manager_T.$_socket = socket;
socket.f_addCMD(1, ItemsCMD);
socket.f_addCMD(2, ChatCMD);
socket.f_connect('bench', 1);
frames(1);

const PACKETS = 100;

/** Creates a network frame with packets of a single type. */
function frame<T extends object>(type: { protocol: number; answer: Codec<T> }, content: (i: number) => T): ArrayBuffer {
  const out = new ByteArrayExtend_T();
  for (let i = 0; i < PACKETS; i++) {
    const body = new ByteArrayExtend_T();
    type.answer.write(body, content(i));
    out.writeShort(body.length);
    out.writeShort(type.protocol);
    out.writeBytes(body);
  }
  return out.f_buffer;
}
const numbers = frame(ItemsCMD, (i) => {
  const item = new Item({ $_id: 2 ** 33 + i, $_base: 4000 + i, $_pos: 3, $_count: i });
  return { $_store: 1, $_items: [item, item] };
});
const texts = frame(ChatCMD, (i) => ({
  $_role: 2 ** 40 + i,
  $_name: '龙骑士',
  $_level: 80,
  $_text: '今晚八点公会战，不要迟到！',
}));

const decoder = new TextDecoder();
/** Reads the same packets with code that was written for these two messages only. */
function readByHand(frame: ArrayBuffer): void {
  const view = new DataView(frame);
  let position = 0;
  const long = () => {
    position += 8;
    return view.getUint32(position - 8) * 2 ** 32 + view.getUint32(position - 4);
  };
  const string = () => {
    const count = view.getUint16(position);
    position += 2 + count;
    return decoder.decode(new Uint8Array(frame, position - count, count));
  };
  while (position < view.byteLength) {
    const end = position + 4 + view.getUint16(position);
    const id = view.getInt16(position + 2);
    position += 4;
    if (id === 1) {
      const $_store = view.getInt8(position);
      const $_items = [];
      let n = view.getInt16(position + 1);
      for (position += 3; n > 0; n--) {
        $_items.push({
          $_id: long(),
          $_base: view.getInt32(position),
          $_pos: view.getInt16(position + 4),
          $_count: view.getInt32(position + 6),
        });
        position += 10;
      }
      lastAnswer = { $_store, $_items };
    } else {
      const $_role = long();
      const $_name = string();
      position += 2;
      lastAnswer = { $_role, $_name, $_level: view.getInt16(position - 2), $_text: string() };
    }
    position = end;
  }
}

function compare(name: string, frame: ArrayBuffer, limit: number): void {
  ratio(
    `receiving ${PACKETS} packets with ${name}`,
    () => {
      socket.$_socket?.emit('message', frame);
      socket.f_render();
    },
    () => readByHand(frame),
    limit,
  );
}
// The limit for numbers is higher, because hand-written code reads them almost for free.
compare('numbers', numbers, 10);
compare('texts', texts, 2);
socket.f_close();

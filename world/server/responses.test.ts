import { expect, it, vi } from 'vitest';
import { GREETING } from '../../src/core/net/SocketManager_T';
import { ByteArrayExtend_T } from '../../src/framework/ByteArrayExtend_T';
import { growTo } from '../core/testers';
import { type AnyMessage, GameServer } from './GameServer';

// Do not write `import.meta.glob<…>(…)`: see `core/unclaimed.test.ts`.
const messageFiles = import.meta.glob('../../src/**/*essages.ts', { eager: true }) as Record<
  string,
  Record<string, AnyMessage>
>;

it('answers or refuses each request with `once`, also if it contains wrong values', () => {
  const server = new GameServer();
  const role = server.newRole('a', 10001, 'A');
  growTo(server, role, 30);
  const connection = server.accept({ send() {}, close() {} });
  const [session] = server.sessions;
  server.enter(session, role);
  connection.receive(new TextEncoder().encode(GREETING));
  const push = vi.spyOn(session, 'push');

  let sent = 0;
  const isAnswered = (type: AnyMessage, value: number) => {
    const zero: object = type.ask.zero();
    const ask = Object.entries(zero).map(([name, first]) => [name, typeof first === 'number' ? value : first]);
    const body = new ByteArrayExtend_T();
    type.ask.write(body, Object.fromEntries(ask));
    const frame = new ByteArrayExtend_T();
    frame.writeShort(body.length);
    frame.writeShort(type.protocol);
    frame.writeByte(sent++ % 128);
    frame.writeBytes(body);
    push.mockClear();
    connection.receive(new Uint8Array(frame.f_buffer));
    return push.mock.calls.length > 0;
  };
  const unanswered = Object.values(messageFiles)
    .flatMap((module) => Object.entries(module))
    .filter(([, type]) => type.protocol && new type().f_once && ![0, 1, 99].every((value) => isAnswered(type, value)));
  expect(unanswered.map(([name]) => name)).toEqual([]);
});

import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { GameServer } from '../../../world/server/GameServer';
import { MemorySocket } from '../../../world/server/MemorySocket';
import { getTimer } from '../../engine/clock';
import { faults } from '../../engine/events';
import { network } from '../../engine/net';
import { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { frames, setUpBasics } from '../../framework/fixture';
import { i8, i16, i32, list, text } from '../../framework/layout';
import { Manager_T } from '../../framework/Manager_T';
import { LoaderManager_T } from '../../framework/res/LoaderManager_T';
import { type Answer, message, requestRefused, send } from './message';
import { Protocol } from './Protocol';
import { SocketManager_T } from './SocketManager_T';

/** Values from the responses and callbacks of the connection, in the order in which they arrived. */
let events: unknown[];

class PingCMD extends message(Protocol.$_SYSTEM_HEART) {}
class BuyCMD extends message(Protocol.$_CMD_SHOP_BUY, {
  ask: { $_count: i8 },
  answer: { $_left: i16, $_names: list(text) },
}) {
  protected override f_onAnswer({ $_left }: Answer<this>): void {
    events.push($_left);
  }
}
/** Reads only the first byte of its response, which may be longer. */
class LazyCMD extends message(Protocol.$_CMD_SHOP_DELETE, { answer: { $_first: i8 } }) {}
class FaultyCMD extends message(Protocol.$_CMD_SHOP_REFRESH, { answer: { $_id: i32 } }) {
  protected override f_onAnswer(): void {
    throw new Error('no such shop');
  }
}

/** Spends something. The server answers only if the id is above 0. */
class SpendCMD extends message(Protocol.$_CMD_ITEM_COMBINE, {
  once: true,
  ask: { id: i8, $_count: i8 },
  answer: { id: i8, $_count: i16 },
}) {
  $_isRepeated = false;
  protected override f_onAnswer({ id, $_count }: Answer<this>): void {
    events.push(`received ${id}`);
    // A response handler may send the same request again.
    if (id !== 9 || this.$_isRepeated) return;
    this.$_isRepeated = true;
    events.push(send(SpendCMD, { id, $_count }));
  }
}
/** The server never answers it. */
class ClaimCMD extends message(Protocol.$_GET_HOOK_REWARD, { once: true }) {}

let server: GameServer;
let socket: SocketManager_T;
let attempts: number;

beforeEach(() => {
  setUpBasics();
  events = [];
  attempts = 0;
  server = new GameServer({
    features: [
      ({ answer, answerSession }) => {
        answerSession(PingCMD, () => ({}));
        answerSession(BuyCMD, (_, { $_count }) => ({ $_left: $_count, $_names: ['a', 'b'] }));
        answer(LazyCMD, () => undefined);
      },
    ],
  });
  network.openSocket = () => {
    attempts++;
    return new MemorySocket(server);
  };
  Manager_T.$_loader = new LoaderManager_T('', false);
  socket = new SocketManager_T();
  Manager_T.$_socket = socket;
  for (const type of [PingCMD, BuyCMD, LazyCMD, FaultyCMD, SpendCMD, ClaimCMD]) socket.f_addCMD(type.protocol, type);
  socket.f_setIgnoreId(Protocol.$_SYSTEM_HEART);
  socket.f_setHeart(Protocol.$_SYSTEM_HEART);
  socket.f_onConnnectCB(() => events.push('connected'));
  socket.f_openReconnect(() => events.push('lost'));
  socket.f_addBreakNetSendFun(() => events.push('offline'));
  vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.spyOn(console, 'log').mockImplementation(() => {});
});
afterEach(() => {
  socket.f_close();
  vi.restoreAllMocks();
});

function connect(): void {
  socket.f_connect('game', 1);
  frames(1);
  expect(events.splice(0)).toEqual(['connected']);
}
function buy(count: number): void {
  send(BuyCMD, { $_count: count });
}
/** Returns the bytes of a packet from the server. */
function packet(type: { protocol: number }, ...body: number[]): number[] {
  return [0, body.length, type.protocol >> 8, type.protocol & 255, ...body];
}
/** Sends a frame from the server to the client. */
function receive(...bytes: number[]): void {
  for (const session of server.sessions) session.line.send(new Uint8Array(bytes).buffer);
}

it('sends the greeting and the packet numbers that the server expects', () => {
  connect();
  for (let i = 0; i < 130; i++) buy(i % 100);
  frames(1);
  expect(events.splice(0)).toHaveLength(130);
  server.drop();
  frames(6);
  expect(events.splice(0)).toEqual(['connected']);
  buy(7);
  frames(1);
  expect(events).toEqual([7]);
  expect(socket.$_isSocketReConnect).toBe(true);
  // The server reports a fault if the greeting or a packet number is wrong.
  expect(server.faults).toEqual([]);
});

describe('a request that spends or claims', () => {
  /** Returns whether the request was sent. The server does not answer the id 0. */
  const spend = (id: number, $_count = 1) => send(SpendCMD, { id, $_count });

  beforeEach(() => {
    server.answerSession(SpendCMD, (_, ask) => (ask.id > 0 ? ask : undefined));
    server.answerSession(ClaimCMD, () => undefined);
  });

  it('is not sent again while it waits for its response', () => {
    connect();
    expect(spend(1)).toBe(true);
    expect(spend(1)).toBe(false);
    expect(spend(1, 2)).toBe(true);
    expect(spend(2)).toBe(true);
    expect(spend(2)).toBe(false);
    frames(1);
    expect(events.splice(0)).toEqual(['received 1', 'received 1', 'received 2']);
    expect(server.received(SpendCMD)).toHaveLength(3);
    expect(spend(1)).toBe(true);
    expect(spend(9)).toBe(true);
    expect(spend(9)).toBe(false);
    frames(1);
    expect(events.splice(0)).toEqual(['received 1', 'received 9', true]);
    frames(12, 100);
    expect(events).toEqual(['received 9']);
  });

  it('can be sent again after ten seconds if the server answers no heartbeats but has sent something else', () => {
    server.answerSession(PingCMD, () => undefined);
    connect();
    spend(0);
    receive(...packet(BuyCMD, 0, 1, 0, 0));
    frames(50, 100);
    receive(...packet(BuyCMD, 0, 1, 0, 0));
    frames(45, 100);
    expect(spend(0)).toBe(false);
    receive(...packet(BuyCMD, 0, 1, 0, 0));
    frames(6, 100);
    expect([spend(0), spend(0)]).toEqual([true, false]);
  });

  it('can be sent again when the server has processed it, even if it never answers it', () => {
    connect();
    const [session] = server.sessions;
    const serve = session.receive.bind(session);
    const delayed: Uint8Array[] = [];
    session.receive = (frame) => void delayed.push(frame);
    expect(send(ClaimCMD)).toBe(true);
    // Meanwhile, another message arrives for another reason.
    receive(...packet(BuyCMD, 0, 1, 0, 0));
    frames(1);
    expect(send(ClaimCMD)).toBe(false);
    for (const frame of delayed) serve(frame);
    frames(1);
    expect(send(ClaimCMD)).toBe(true);
  });

  it('can be sent again after a reconnection', () => {
    connect();
    spend(0);
    server.drop();
    frames(6);
    expect([spend(0), spend(0)]).toEqual([true, false]);
  });

  it('can be sent again after the server has refused it with a notice', () => {
    connect();
    expect([spend(0, 5), spend(0, 5)]).toEqual([true, false]);
    requestRefused();
    expect(spend(0, 5)).toBe(true);
  });
});

it('calls the callback of a request when it has been processed, but not after a refusal or a lost connection', () => {
  const buyAndTell = ($_count: number) => send(BuyCMD, { $_count }, () => events.push('done'));
  connect();
  buyAndTell(1);
  frames(1);
  expect(events.splice(0)).toEqual([1, 'done']);
  server.answerSession(BuyCMD, () => undefined);
  buyAndTell(2);
  requestRefused();
  receive(...packet(BuyCMD, 0, 8, 0, 0));
  frames(1);
  buyAndTell(3);
  server.drop();
  frames(6);
  receive(...packet(BuyCMD, 0, 9, 0, 0));
  frames(1);
  expect(events.splice(0)).toEqual([8, 'connected', 9]);
  socket.isInGame = true;
  buyAndTell(4);
  frames(1);
  expect(events).toEqual(['done']);
});

it('reads all packets of a frame in order, even if one of them fails', () => {
  connect();
  receive(
    ...packet(BuyCMD, 0, 1, 0, 0),
    ...packet(LazyCMD, 1, 2, 3, 4),
    ...packet(FaultyCMD, 0, 0, 0, 1),
    ...packet({ protocol: 32000 }, 9, 9),
    ...packet(BuyCMD, 0),
    ...packet(BuyCMD, 0, 2, 0, 0),
  );
  frames(1);
  expect(events).toEqual([1, 2]);
});

it('reconnects when the server is silent and has not answered two heartbeats', () => {
  server.answerSession(PingCMD, () => {
    events.push('heartbeat');
  });
  connect();
  /** Returns the events of the next `ms` milliseconds, each with its time rounded to 100 ms. */
  const watch = (ms: number) => {
    const seen: [unknown, number][] = [];
    for (let t = 0; t < ms; t += 10) {
      frames(1, 10);
      for (const e of events.splice(0)) seen.push([e, Math.round(t / 100) * 100]);
    }
    return seen;
  };
  expect(watch(6000)).toEqual([['heartbeat', 5000]]);
  receive(...packet(BuyCMD, 0, 1, 0, 0));
  expect(watch(9300)).toEqual([
    [1, 0],
    ['heartbeat', 5000],
    ['heartbeat', 7000],
    ['lost', 9000],
    ['connected', 9100],
  ]);
});

it.each([
  ['while files are being downloaded', 20, 20, 28],
  ['for a minute at most, even if downloads take longer', 200, 60, 68],
])('keeps a silent connection %s', (_, downloadSeconds, min, max) => {
  server.answerSession(PingCMD, () => undefined);
  connect();
  let seconds = 0;
  for (; !events.includes('lost') && seconds < 100; seconds++) {
    if (seconds < downloadSeconds) Manager_T.$_loader.lastDataAt = getTimer();
    frames(10, 100);
  }
  expect(seconds).toBeGreaterThanOrEqual(min);
  expect(seconds).toBeLessThanOrEqual(max);
});

it('reconnects when something is sent without a connection', () => {
  connect();
  socket.f_setAutoReconnect(false);
  server.drop();
  frames(10);
  attempts = 0;
  new BuyCMD().f_send(() => events.push('failed'));
  expect(events.splice(0)).toEqual(['failed', 'offline', 'lost']);
  socket.f_send(Protocol.$_SYSTEM_HEART);
  expect(events).toEqual([]);
  frames(3);
  expect(attempts).toBe(0);
  frames(2);
  expect(events.splice(0)).toEqual(['connected']);
  buy(3);
  frames(1);
  expect(events).toEqual([3]);
});

it('reports the loss with each attempt after the tenth', () => {
  connect();
  server.isOpen = false;
  server.drop();
  attempts = 0;
  frames(105, 10);
  expect([attempts, events]).toEqual([10, []]);
  frames(20, 10);
  expect([attempts, events]).toEqual([12, ['lost', 'lost']]);
});

it('does not reconnect while `$_needReconnect` is false', () => {
  connect();
  server.isOpen = false;
  server.drop();
  frames(1000, 10);
  socket.$_needReconnect = false;
  attempts = 0;
  frames(1000, 10);
  expect(attempts).toBe(0);

  socket.$_needReconnect = true;
  server.isOpen = true;
  events = [];
  buy(1);
  frames(12, 10);
  expect(events).toEqual(['offline', 'lost', 'connected']);
  expect(socket.$_reConnectCount).toBe(0);
});

it('if a socket reports `onopen` while it is not ready yet, waits for it up to a second', () => {
  const alert = vi.fn();
  vi.stubGlobal('alert', alert);
  let ready = false;
  network.openSocket = () => {
    const memorySocket = new MemorySocket(server);
    return Object.defineProperty(memorySocket, 'readyState', { get: () => (ready ? 1 : 0), set() {} });
  };
  socket.f_connect('game', 1);
  frames(25, 10);
  expect(events).toEqual([]);
  ready = true;
  frames(10, 10);
  expect([events.splice(0), server.faults]).toEqual([['connected'], []]);

  ready = false;
  socket.f_close();
  socket.f_connect('game', 1);
  frames(105, 10);
  expect([events, alert.mock.calls]).toEqual([[], []]);
  frames(10, 10);
  expect(alert).toHaveBeenCalledExactlyOnceWith('登录失败，请刷新重新登录。');
  vi.unstubAllGlobals();
});

it('stays closed after f_close', () => {
  connect();
  receive(...packet(BuyCMD, 0, 1, 0, 0));
  socket.f_close();
  frames(1000);
  expect(events).toEqual([]);
  expect(attempts).toBe(1);
  expect(server.sessions.size).toBe(0);
});

it('does not reconnect by itself after `f_setAutoReconnect(false)`', () => {
  connect();
  socket.f_setAutoReconnect(false);
  server.drop();
  frames(1000);
  expect([events, attempts]).toEqual([[], 1]);
});

it('reads the last messages before the server closes the connection, up to one after which the client closes it', () => {
  class KickCMD extends message(Protocol.$_SYSTEM_KICK) {
    protected override f_onAnswer(): void {
      socket.f_close();
    }
  }
  socket.f_addCMD(KickCMD.protocol, KickCMD);
  connect();
  receive(...packet(BuyCMD, 0, 1, 0, 0), ...packet(KickCMD), ...packet(BuyCMD, 0, 2, 0, 0));
  server.drop();
  frames(1000);
  expect([events, attempts]).toEqual([[1], 1]);
});

it('keeps the first message class that was registered for an id', () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  Manager_T.$_log.$_CAN_TRACE_WARNING = true;
  const first = socket.f_getCMD(BuyCMD.protocol);
  socket.f_addCMD(BuyCMD.protocol, LazyCMD);
  expect(socket.f_getCMD(BuyCMD.protocol)).toBe(first);
  socket.f_removeCMD(BuyCMD.protocol);
  socket.f_addCMD(BuyCMD.protocol, LazyCMD);
  expect(warn.mock.calls.map((c) => c[1])).toEqual([
    '协议号重复注册 protocol= 5011',
    '协议号不一致 protocol= 5011, cmd.protocol=5012',
  ]);
});

it('reads later frames correctly after a message that was split between two frames', () => {
  connect();
  const stream = [...packet(BuyCMD, 0, 1, 0, 1, 0, 1, 97), ...packet(LazyCMD, 1), ...packet(BuyCMD, 0, 2, 0, 0)];
  for (let at = 1; at < stream.length; at++) {
    events = [];
    receive(...stream.slice(0, at));
    receive(...stream.slice(at));
    receive(...packet(BuyCMD, 0, 99, 0, 0));
    frames(1);
    expect(events.filter((e) => e === 1)).toHaveLength(at >= 11 ? 1 : 0);
    expect(events.at(-1)).toBe(99);
  }
});

it('still sends requests and reads responses after receiving 10,000 random frames', () => {
  connect();
  const report = vi.spyOn(faults, 'report').mockImplementation(() => {});
  const pick = (n: number) => Math.floor(server.random() * n);
  for (let i = 0; i < 10_000; i++) {
    const frame = new ByteArrayExtend_T();
    for (let packets = pick(4); packets >= 0; packets--) {
      const bytes = pick(40);
      frame.writeShort(pick(8) ? bytes : pick(65536));
      frame.writeShort(pick(8) ? [BuyCMD, LazyCMD, FaultyCMD][pick(3)].protocol : pick(65536));
      for (let n = bytes; n > 0; n--) frame.writeByte(pick(3) ? 0 : pick(256));
    }
    receive(...new Uint8Array(frame.f_buffer).subarray(0, pick(8) ? undefined : pick(frame.length)));
    if (i % 50 === 0) frames(1);
  }
  frames(1);
  expect(report.mock.calls.length).toBeGreaterThan(1000);
  expect(report.mock.calls.filter(([where]) => !/CMD |socket frame/.test(where))).toEqual([]);
  events = [];
  buy(5);
  frames(1);
  expect(events).toEqual([5]);
  expect(socket.$_pkgs).toEqual([]);
});

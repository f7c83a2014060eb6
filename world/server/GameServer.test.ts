import { fork } from 'node:child_process';
import { mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { WebSocket } from 'ws';
import { message } from '../../src/core/net/message';
import { Protocol } from '../../src/core/net/Protocol';
import { GREETING, SocketManager_T } from '../../src/core/net/SocketManager_T';
import { clock } from '../../src/engine/clock';
import { network, type SocketLike } from '../../src/engine/net';
import { ByteArrayExtend_T } from '../../src/framework/ByteArrayExtend_T';
import { setUpBasics } from '../../src/framework/fixture';
import { i8, text } from '../../src/framework/layout';
import { Manager_T } from '../../src/framework/Manager_T';
import { LoginCMD, LoginPushFinishCMD, LoginRoleCreateCMD, LoginRoleSelectCMD } from '../../src/login/messages';
import { system } from '../core/system';
import { settings } from '../login/settings/server';
import { type AnyMessage, type Feature, GameServer } from './GameServer';
import { listen } from './listen';
import type { Role } from './World';

/** A role with the data of the test feature. */
type Buyer = Role & { stock: { left: number } };

class BuyCMD extends message(Protocol.$_CMD_SHOP_BUY, { ask: { $_count: i8 }, answer: { $_left: i8 } }) {}
class EnterCMD extends message(Protocol.$_LOGIN, { ask: { $_account: text } }) {}

const shop: Feature = (server) => {
  server.eachRole((role) => {
    (role as Buyer).stock ??= { left: 10 };
  });
  server.answer(BuyCMD, (role, { $_count }) => {
    const { stock } = role as Buyer;
    stock.left -= $_count;
    return { $_left: stock.left };
  });
  server.answerSession(EnterCMD, (session, { $_account }) => {
    const role = server.world.roles.find((r) => r.account === $_account) ?? server.newRole($_account, 10001, 'A');
    server.enter(session, role);
  });
};
const features = [system, shop];

/*
 * The tests write frames as hexadecimal numbers: the length of the body (2 bytes), the message id (2 bytes), in
 * requests a number that grows by 1 each time (1 byte), and the body. 0bbc is the heartbeat, 0fb2 is `EnterCMD`, 1393
 * is `BuyCMD`. 61 and 62 are the accounts a and b.
 */

/** A client that sends arbitrary bytes and records all responses. */
function client(server: GameServer) {
  const frames: string[] = [];
  let closed = false;
  const connection = server.accept({
    send: (frame) => frames.push(Buffer.from(frame).toString('hex')),
    close: () => {
      closed = true;
    },
  });
  return {
    frames,
    get closed() {
      return closed;
    },
    send: (hex: string) => connection.receive(Buffer.from(hex, 'hex')),
  };
}
const greeting = Buffer.from(GREETING).toString('hex');
const enter = (verify: string) => `00030fb2${verify}000161`;

describe('frames', () => {
  it.each([
    ['WrongGreeting', ['00000bbc00']],
    ['WrongLength', [greeting, '0000']],
    ['WrongLength', [greeting, '00020fb200000161']],
    ['WrongLength', [greeting, '00020fb2000005']],
    ['WrongLength', [greeting, '00040fb20000016100']],
    ['WrongVerify', [greeting, enter('00'), enter('02')]],
    ['UnknownMessage', [greeting, '00007d0000']],
  ])('rejects an invalid request with %s', (name, sent) => {
    const server = new GameServer({ features });
    const c = client(server);
    for (const frame of sent) c.send(frame);
    expect(server.faults).toMatchObject([{ name }]);
    // An unknown message does not close the connection.
    expect(c.closed).toBe(name.startsWith('Wrong'));
  });

  it('answers each request with one frame', () => {
    const server = new GameServer({ features });
    server.now = () => 1_700_000_000_000;
    const c = client(server);
    for (const frame of [greeting, '00000bbc00', enter('01'), '0001139302' + '03']) c.send(frame);
    expect(server.faults).toEqual([]);
    expect(c.frames).toEqual(['00040bbc6553f100', `00080bbd6553f100${server.secondsAt().toString(16)}`, '0001139307']);
    expect(server.received(BuyCMD)).toEqual([{ $_count: 3 }]);
  });
});

it('sends messages only to the newest connection of a role', () => {
  const server = new GameServer({ features });
  const clients = ['61', '62', '61'].map((account) => {
    const c = client(server);
    c.send(greeting);
    c.send(`00030fb2000001${account}`);
    c.frames.length = 0;
    return c;
  });
  expect(clients.map((c) => c.closed)).toEqual([true, false, false]);
  server.push(BuyCMD, { $_left: 1 });
  server.push(BuyCMD, { $_left: 2 }, server.world.roles[1]);
  expect(clients.map((c) => c.frames.length)).toEqual([0, 2, 1]);
});

it('reports a value in a response that does not fit into its field', () => {
  const server = new GameServer({ features });
  const c = client(server);
  for (const frame of [greeting, enter('00'), '0001139301' + '8a']) c.send(frame);
  // The request buys -118 of 10 items, so 128 would be left.
  expect(server.faults.map(String)).toEqual(['RangeError: $_CMD_SHOP_BUY: $_left cannot hold 128']);
  expect(c.closed).toBe(false);
});

/** Connects a client to a complete server and sends these requests. */
function play(server: GameServer, ...asks: [type: AnyMessage, ask: object][]) {
  const c = client(server);
  c.send(greeting);
  for (const [verify, [type, ask]] of asks.entries()) {
    const body = new ByteArrayExtend_T();
    type.ask.write(body, { ...type.ask.zero(), ...ask });
    const frame = new ByteArrayExtend_T();
    frame.writeShort(body.length);
    frame.writeShort(type.protocol);
    frame.writeByte(verify);
    frame.writeBytes(body);
    c.send(Buffer.from(frame.f_buffer).toString('hex'));
  }
  return c;
}

it('lets a role enter even if its data does not fit into the messages', () => {
  const server = new GameServer();
  const role = server.newRole('a', 10001, 'A');
  role.values.f_gold = 5e9;
  role.portraits.backs = [70_000];
  role.config.text = '长'.repeat(30_000);
  const c = play(server, [LoginCMD, { $_account: 'a' }], [LoginRoleSelectCMD, { $_roleID: role.id }]);
  expect(server.faults.map(String)).toEqual([
    'RangeError: $_ROLE_ICON_LIST: $_backs.0 cannot hold 70000',
    'RangeError: $_CMD_SYS_SETTING: cannot hold its value: the text has 90000 bytes, but the maximum is 65535',
    'RangeError: $_LOGIN_ROLE_BASE_INFO: f_gold cannot hold 5000000000',
  ]);
  // The last message of the login was sent.
  expect(c.frames.at(-1)).toMatch(new RegExp(`0000${LoginPushFinishCMD.protocol.toString(16)}$`));
});

it('begins a new day for each role once, at midnight or when the role comes back', () => {
  const days: string[] = [];
  const daily: Feature = ({ eachDay, eachMinute, sessions }) => {
    eachDay(({ account }) => days.push(account));
    // When `eachMinute` runs, the day must have begun for all players in the game.
    eachMinute((_, minute, isPast) => {
      const today = Math.floor(minute / 1440 - new Date(60_000 * minute).getTimezoneOffset() / 1440);
      if (!isPast) expect([...sessions].every(({ role }) => !role || role.day === today)).toBe(true);
    });
  };
  const server = new GameServer({ features: [...features, daily] });
  const at = (day: number, hour: number) => {
    server.now = () => new Date(2024, 4, day, hour).getTime();
  };
  at(8, 23);
  const [a, b] = ['61', '62'].map((account) => {
    const c = client(server);
    c.send(greeting);
    c.send(`00030fb2000001${account}`);
    return c;
  });
  a.send('00000bbc01');
  expect(days).toEqual([]);
  at(9, 0);
  a.send('00000bbc02');
  a.send('00000bbc03');
  expect(days.splice(0)).toEqual(['a', 'b']);
  expect(server.faults).toEqual([]);
  server.drop();
  at(11, 5);
  const back = client(server);
  for (const frame of [greeting, '00030fb200000162', '00000bbc01']) back.send(frame);
  expect([days, b.closed]).toEqual([['b'], true]);
});

describe('catching up on the time in which nobody played', () => {
  /** The events since the last check, each with the day of May and the server's time. */
  let events: string[] = [];
  let minutes: number[] = [];
  const clockOf = (server: GameServer) => {
    const time = new Date(1000 * server.seconds);
    expect(server.dayOf()).toBe(Math.floor(Date.UTC(2024, 4, time.getDate()) / 864e5));
    return `${time.getDate()} ${time.toTimeString().slice(0, 8)}`;
  };
  const diary: Feature = (server) => {
    const note = (event: string) => events.push(`${event} ${clockOf(server)}`);
    server.eachNight(({ account }) => note(`night of ${account}`));
    server.beforeEachDay(({ account, day }) => note(`${server.dayOf() - day} day(s) later for ${account}`));
    server.eachDay(({ account }) => {
      note(`day of ${account}`);
      server.after(5, () => note(`greeting of ${account}`));
    });
    server.eachMinute((serverId, minute, isPast) => {
      expect(isPast).toBe(minute < Math.floor(server.present / 60));
      if (isPast) expect(server.seconds).toBe(60 * minute);
      if (serverId === 10001) minutes.push(minute);
    });
  };
  const start = () => {
    events = [];
    minutes = [];
    const server = new GameServer({ features: [...features, diary] });
    const at = (day: number, hour: number, minute = 0) => {
      server.now = () => new Date(2024, 4, day, hour, minute, 20).getTime();
    };
    const enterAs = (account: string) => {
      const c = client(server);
      for (const frame of [greeting, `00030fb2000001${account}`]) c.send(frame);
      expect(server.faults).toEqual([]);
      return c;
    };
    at(8, 21);
    enterAs('61');
    enterAs('62');
    server.drop();
    return { server, at, enterAs };
  };
  const minuteOf = (day: number, hour: number, minute = 0) => new Date(2024, 4, day, hour, minute).getTime() / 60_000;

  it('runs missed minutes and midnights in order, also for players who are offline', () => {
    const { server, at, enterAs } = start();
    // This function is called between two missed minutes.
    server.after(3600, () => events.push(`later ${clockOf(server)}`));
    at(9, 9);
    const a = enterAs('61');
    expect(events.splice(0)).toEqual([
      'later 8 22:01:00',
      'night of a 8 23:59:59',
      'night of b 8 23:59:59',
      '1 day(s) later for a 9 00:00:00',
      'day of a 9 00:00:00',
    ]);
    const missed = 12 * 60;
    expect(minutes.splice(0)).toEqual(Array.from({ length: missed }, (_, i) => minuteOf(8, 21, 1) + i));
    at(9, 9, 1);
    a.send('00000bbc01');
    // The delay of the greeting began at 9:00:20, when the player came back, and not at midnight.
    expect([events.splice(0), minutes.splice(0)]).toEqual([['greeting of a 9 09:01:20'], [minuteOf(9, 9, 1)]]);
    at(9, 10, 30);
    enterAs('62');
    expect(events.splice(0)).toEqual(['1 day(s) later for b 9 10:30:20', 'day of b 9 10:30:20']);
    expect(minutes).toHaveLength(89);
  });

  it('after a long break, runs only the missed minutes of the first day and of the last 24 hours', () => {
    const { at, enterAs } = start();
    at(13, 9);
    enterAs('61');
    expect(events).toEqual([
      'night of a 8 23:59:59',
      'night of b 8 23:59:59',
      '5 day(s) later for a 13 00:00:00',
      'day of a 13 00:00:00',
    ]);
    const gap = minutes.findIndex((minute, i) => minute - minutes[i - 1] > 1);
    expect(minutes[0]).toBe(minuteOf(8, 21, 1));
    expect(minutes[gap - 1]).toBe(minuteOf(9, 0));
    expect(minutes[gap]).toBe(minuteOf(12, 9, 1));
    expect(minutes.at(-1)).toBe(minuteOf(13, 9));
  });

  it('runs missed minutes before it creates a new role', () => {
    const { server, at } = start();
    at(9, 9);
    const newRole = server.newRole('c', 10001, 'C');
    expect([events.filter((event) => event.includes('c ')), newRole.day]).toEqual([[], server.dayOf()]);
    expect(minutes).toHaveLength(12 * 60);
  });
});

it('delivers a message to another player immediately, or when he enters the game', () => {
  const server = new GameServer({ features });
  const role = server.newRole('a', 10001, 'A');
  const other = server.newRole('b', 10002, 'B');
  const enterAs = (account: string) => {
    const c = client(server);
    for (const frame of [greeting, `00030fb2000001${account}`]) c.send(frame);
    return c;
  };
  const b = enterAs('62');
  for (const { id } of [role, other]) server.sendOrQueue(BuyCMD, { $_left: 5 }, id);
  // Messages to simulated players, such as this one, are ignored.
  server.sendOrQueue(BuyCMD, { $_left: 5 }, 100_019_000_003);
  expect(b.frames.at(-1)).toBe('0001139305');
  // Simulate saving and loading the role.
  Object.assign(role, JSON.parse(JSON.stringify(role)));
  const a = enterAs('61');
  expect(a.frames.at(-1)).toMatch(/0001139305$/);
  for (const serverId of [10001, 10002]) server.push(BuyCMD, { $_left: 7 }, serverId);
  a.send('00000bbc01');
  expect([a, b].map(({ frames }) => frames.filter((frame) => frame === '0001139307').length)).toEqual([1, 1]);
  expect(a.frames.filter((frame) => frame.includes('1139305'))).toHaveLength(1);
});

it('sends a message again if the connection was broken before the client received it', async () => {
  const game = new GameServer({ features });
  const server = listen(game, { port: 0 });
  await new Promise((done) => server.once('listening', done));
  const { port } = server.address() as AddressInfo;
  /** Enters the game. Without `autoPong`, the client does not answer, like a phone that has lost its network. */
  const enterGame = async (autoPong = true) => {
    const frames: string[] = [];
    const socket = new WebSocket(`ws://127.0.0.1:${port}`, { autoPong });
    socket.on('message', (data: Buffer) => frames.push(data.toString('hex')));
    await new Promise((done) => socket.once('open', done));
    for (const frame of [greeting, enter('00')]) socket.send(Buffer.from(frame, 'hex'));
    await vi.waitFor(() => expect(frames).toHaveLength(1));
    return frames;
  };
  await enterGame(false);
  const [{ id }] = game.world.roles;
  game.sendOrQueue(BuyCMD, { $_left: 5 }, id);
  // This connection also breaks before the client has received the response.
  await enterGame(false);
  const frames = await enterGame();
  expect(frames[0]).toMatch(/0001139305$/);
  game.sendOrQueue(BuyCMD, { $_left: 6 }, id);
  await vi.waitFor(() => expect([...game.sessions].map(({ unreceived }) => unreceived.size)).toEqual([0]));
  expect(frames[1]).toBe('0001139306');
  expect((await enterGame())[0]).not.toContain('00011393');
  game.close();
  server.close();
});

it('generates the same random numbers for the same seed', () => {
  const draw = (seed: number) => {
    const { random } = new GameServer({ seed, features });
    return [random(), random(), random()];
  };
  expect(draw(5)).toEqual(draw(5));
  expect(draw(5)).not.toEqual(draw(6));
  for (const n of draw(7)) expect(n >= 0 && n < 1).toBe(true);
});

describe('the world file', () => {
  let folder: string;
  beforeEach(() => {
    folder = mkdtempSync(join(tmpdir(), 'world-'));
  });
  afterEach(() => rmSync(folder, { recursive: true }));

  it('keeps roles after a restart and adds the data of new features', () => {
    const file = join(folder, 'world.json');
    const first = new GameServer({ file, features: [] });
    first.newRole('a', 10001, 'Old');
    first.close();
    const second = new GameServer({ file, features });
    expect(second.world).toMatchObject({
      roles: [{ name: 'Old', stock: { left: 10 } }],
    });
    expect(second.newRole('b', 10001, 'New').id).toBe(second.world.roles[0].id + 1);

    // The file may contain an older version of a feature's data.
    Object.assign(second.world.roles[0], { config: { text: 'old' } });
    second.close();
    const [old] = new GameServer({ file, features: [settings] }).world.roles;
    expect(old.config).toEqual({ text: 'old', hints: [], codes: [] });
  });

  it('is not overwritten if it is damaged', () => {
    const file = join(folder, 'world.json');
    writeFileSync(file, '{');
    expect(() => new GameServer({ file })).toThrow(file);
    expect(readFileSync(file, 'utf8')).toBe('{');
  });

  it('is written immediately when a role is created', () => {
    const file = join(folder, 'world.json');
    play(new GameServer({ file }), [LoginCMD, { $_account: 'a' }], [LoginRoleCreateCMD, { $_name: '云中鹤' }]);
    expect(JSON.parse(readFileSync(file, 'utf8')).roles).toMatchObject([{ account: 'a', name: '云中鹤' }]);
  });

  it('is written later if the folder is not available', () => {
    vi.useFakeTimers();
    const server = new GameServer({ file: join(folder, 'later', 'world.json'), features });
    const c = client(server);
    for (const frame of [greeting, enter('00')]) c.send(frame);
    vi.runAllTimers();
    expect(server.faults).toMatchObject([{ code: 'ENOENT' }]);
    mkdirSync(join(folder, 'later'));
    c.send('00000bbc01');
    vi.runAllTimers();
    vi.useRealTimers();
    expect(readFileSync(join(folder, 'later', 'world.json'), 'utf8')).toContain('"account":"a"');
  });

  it('contains the messages that a client had not received when its connection ended', () => {
    vi.useFakeTimers();
    const file = join(folder, 'world.json');
    const server = new GameServer({ file, features });
    const role = server.newRole('a', 10001, 'A');
    const connection = server.accept({ send() {}, close() {}, whenReceived() {} });
    for (const session of server.sessions) server.enter(session, role);
    server.sendOrQueue(BuyCMD, { $_left: 5 }, role.id);
    connection.end();
    vi.runAllTimers();
    vi.useRealTimers();
    expect(JSON.parse(readFileSync(file, 'utf8')).roles[0].waiting).toMatchObject([{ protocol: BuyCMD.protocol }]);
  });

  it('is always complete, even if the process is killed while saving', async () => {
    const file = join(folder, 'world.json');
    const script = join(folder, 'save.mts');
    writeFileSync(
      script,
      `import { SavedFile } from ${JSON.stringify(new URL('SavedFile.ts', import.meta.url))};
      const saved = new SavedFile(${JSON.stringify(file)});
      for (let i = 0; ; i++) {
        saved.save({ list: Array(50_000).fill(i) });
        if (i === 3) process.send('ready');
      }`,
    );
    for (let i = 0; i < 3; i++) {
      const child = fork(script, { execArgv: ['--import', 'tsx'] });
      await new Promise((done) => child.once('message', done));
      await new Promise((done) => setTimeout(done, i * 7));
      child.kill('SIGKILL');
      await new Promise((done) => child.once('exit', done));
      const { list } = JSON.parse(readFileSync(file, 'utf8'));
      expect([list.length, new Set(list).size]).toEqual([50_000, 1]);
    }
  });
});

it('communicates with the client over the network, also after a restart', async () => {
  setUpBasics();
  Manager_T.$_log.$_CAN_TRACE_ERROR = false;
  const start = performance.now();
  clock.now = () => performance.now() - start;
  network.openSocket = (url) => new WebSocket(url) as unknown as SocketLike;
  const socket = new SocketManager_T();
  Manager_T.$_socket = socket;
  const until = async (test: () => unknown) => {
    while (!test()) {
      await new Promise((done) => setTimeout(done, 5));
      clock.tick();
    }
  };

  let port = 0;
  let heartbeats = 0;
  class HeartbeatCMD extends message(Protocol.$_SYSTEM_HEART, { answer: { $_time: i8 } }) {
    protected override f_onAnswer(): void {
      heartbeats++;
    }
  }
  socket.f_addCMD(HeartbeatCMD.protocol, HeartbeatCMD);
  socket.f_onConnnectCB(() => socket.f_send(Protocol.$_SYSTEM_HEART));
  for (const run of [1, 2]) {
    const game = new GameServer({ features });
    const server = listen(game, { port });
    await new Promise((done) => server.once('listening', done));
    port = (server.address() as AddressInfo).port;
    if (run === 1) socket.f_connect('127.0.0.1', port);
    await until(() => heartbeats === run);
    expect(game.faults).toEqual([]);
    game.close();
    await new Promise((done) => server.close(done));
    await until(() => !socket.f_isConnected);
  }
  expect(socket.$_isSocketReConnect).toBe(true);
  socket.f_close();
});

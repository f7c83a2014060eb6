import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { get, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { WebSocket } from 'ws';
import { Resources } from './resources';
import { GameServer } from './server/GameServer';
import { folderClient, openSite } from './site';

let folder: string;
let game: GameServer;
let server: Server;
let port: number;
const reported: string[] = [];

beforeAll(async () => {
  folder = mkdtempSync(join(tmpdir(), 'site-'));
  mkdirSync(join(folder, 'client/shell'), { recursive: true });
  mkdirSync(join(folder, 'art'));
  for (const file of ['secret.txt', 'art/sheets.json']) writeFileSync(join(folder, file), 'secret');
  writeFileSync(join(folder, 'client/index.html'), '<html>');
  writeFileSync(join(folder, 'client/shell/config.js'), 'var Config = {};');
  game = new GameServer();
  const site = {
    client: folderClient(join(folder, 'client')),
    resources: new Resources(join(folder, 'art')),
    game,
    onPageError: (line: string) => void reported.push(line),
  };
  server = await openSite(site, 0);
  port = (server.address() as AddressInfo).port;
});
afterAll(() => {
  server?.close();
  rmSync(folder, { recursive: true });
});

/** Requests a path without normalising it. */
const ask = (path: string) =>
  new Promise<[status: number | undefined, body: string]>((done, failed) => {
    get({ host: '127.0.0.1', port, path }, async (answer) => {
      const parts: Buffer[] = [];
      for await (const part of answer) parts.push(part);
      done([answer.statusCode, Buffer.concat(parts).toString()]);
    }).on('error', failed);
  });
const call = async (path: string, form?: Record<string, string>) => {
  const answer = await fetch(
    `http://127.0.0.1:${port}/api/${path}`,
    form && { method: 'POST', body: new URLSearchParams(form) },
  );
  return answer.ok ? JSON.parse((await answer.text()) || 'null') : answer.status;
};

test('serves the client with the settings for the sample world', async () => {
  expect(await ask('/')).toEqual([200, '<html>']);
  const config = (await ask('/shell/config.js?v=1'))[1];
  const page = [{ protocol: 'http:' }, {}, vi.fn(), { sendBeacon: vi.fn() }];
  const run = new Function('location', 'console', 'addEventListener', 'navigator', `${config}; return Config;`);
  expect(run(...page)).toMatchObject({ isWss: false, apiHttpUrl: 'api/', resourceUrl: 'resource/resource/' });
});

test('serves no files outside the folders of the client and the resources', async () => {
  for (const path of [
    '/../secret.txt',
    '/shell/../../secret.txt',
    '/%2e%2e/secret.txt',
    '/..%2fsecret.txt',
    `/${join(folder, 'secret.txt')}`,
    '/resource/resource/../../../secret.txt',
    '/resource/resource/compress/sheet/..%2f..%2fsheets.json',
    '/resource/resource/sheets.json',
    '/shell',
    '/%',
    '//',
  ]) {
    expect([path, (await ask(path))[0]]).toEqual([path, 404]);
  }
});

test('uses the time zone of the first player, unless the variable TZ is set', async () => {
  const { TZ } = process.env;
  /** Sends these time zones. Returns the start of 2 January 1970 on the server, in hours since the epoch (UTC). */
  const secondDay = async (...zones: string[]) => {
    for (const body of zones) await fetch(`http://127.0.0.1:${port}/world/zone`, { method: 'POST', body });
    return new Date(1970, 0, 2).getTime() / 3_600_000;
  };
  try {
    delete process.env.TZ;
    expect(await secondDay('nowhere', ':/etc/passwd', 'Asia/Shanghai', 'America/New_York')).toBe(16);
    process.env.TZ = 'UTC';
    expect(await secondDay('Asia/Tokyo')).toBe(24);
  } finally {
    if (TZ === undefined) delete process.env.TZ;
    else process.env.TZ = TZ;
  }
});

test('reports errors of the page and missing resources', async () => {
  reported.length = 0;
  const config = (await ask('/shell/config.js'))[1];
  const page = { log: vi.fn(), error: vi.fn() };
  const sendBeacon = vi.fn();
  new Function('console', 'navigator', 'location', 'addEventListener', config)(page, { sendBeacon }, {}, vi.fn());
  sendBeacon.mockClear();
  page.log('[00:00:01.2]【错误：】', 'no picture');
  page.log('well');
  const [[path, line]] = sendBeacon.mock.calls;
  await fetch(`http://127.0.0.1:${port}/${path}`, { method: 'POST', body: `${line}\u001b[2J\nat once` });
  await ask('/resource/resource/nothing.txt');
  expect([reported, sendBeacon.mock.calls.length]).toEqual([
    ['[00:00:01.2]【错误：】 no picture [2J\nat once', 'The sample world has no "resource/resource/nothing.txt"'],
    1,
  ]);
});

test('the HTTP API provides version, notice and server list, and handles orders and payments', async () => {
  expect(await call('def/version_info.php', { version: '20210309000000' })).toEqual({});
  expect(await call('def/version_info.php')).toBe(404);
  expect(await call('client/index_loss.php', { type: '3' })).toBeNull();
  expect(await call('client/index_loss.php', { type: 'x'.repeat(70_000) })).toBe(413);
  expect(await call('client/login_notice.php?username=a')).toMatchObject({ items: [], is_award: false });

  const role = game.newRole('a&b', 10002, '旅人');
  game.newRole('a&b', 10001, '归客').loginTime = 1;
  expect(await call('client/login_notice.php?username=a%26b')).toMatchObject({ is_award: true });
  const { items } = await call(`client/server_list.php?username=${encodeURIComponent('a&b')}&v=0.5`);
  expect(items[0].list).toMatchObject([
    { serverID: 10001, nick_name: '归客' },
    { serverID: 10002, nick_name: '旅人', level: 1, host: '127.0.0.1', port },
  ]);
  expect(items[1].list.length).toBeGreaterThan(1);
  expect((await call('client/server_list.php?username=')).items[0].list).toEqual([]);

  const order = { role_id: String(role.id), uid: 'a&b', type: '1', money: '6', chargeId: '1' };
  const orders = [await call('def/pay_order.php', order), await call('def/pay_order.php', order)];
  expect(orders).toMatchObject([{ code: 0 }, { code: 0 }]);
  expect(orders[0].message).not.toBe(orders[1].message);
  for (const wrong of [{ role_id: '5' }, { uid: 'b' }, { money: '1' }, { chargeId: '99' }, { type: '0' }]) {
    expect(await call('def/pay_order.php', { ...order, ...wrong })).toMatchObject({ code: 1 });
  }

  const { f_gold } = role.values;
  const reportPayment = (result: string, i = 0) =>
    call('def/pay_order_result.php', { order_id: orders[i].message, result });
  for (const result of ['fail', 'success', 'success']) await reportPayment(result);
  // The first purchase gives twice the diamonds
  expect(role.values).toMatchObject({ f_gold: f_gold + 120, f_vipExp: 60, f_vipLevel: 1, f_chargeAll: 60 });
  await reportPayment('success', 1);
  expect(role.values.f_gold).toBe(f_gold + 180);
});

test('accepts game connections on the same port', async () => {
  const socket = new WebSocket(`ws://127.0.0.1:${port}`);
  await new Promise((done) => socket.once('open', done));
  await expect.poll(() => game.sessions.size).toBe(1);
  socket.close();
  await expect.poll(() => game.sessions.size).toBe(0);
});

test('fails to start if the port is in use', async () => {
  const site = { client: () => undefined, resources: {} as Resources, game };
  await expect(openSite(site, port)).rejects.toMatchObject({ code: 'EADDRINUSE' });
});

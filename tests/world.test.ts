import { mkdtempSync, rmSync } from 'node:fs';
import type { Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { buildClient, bytesBeforeLogin, MAX_BYTES_BEFORE_LOGIN } from '../tools/build';
import { Resources } from '../world/resources';
import { GameServer } from '../world/server/GameServer';
import { folderClient, openSite } from '../world/site';
import { openPage } from './harness';

let folder: string;
let server: Server;
const game = new GameServer();

beforeAll(async () => {
  folder = mkdtempSync(join(tmpdir(), 'world-'));
  await buildClient(join(folder, 'client'));
  server = await openSite({ client: folderClient(join(folder, 'client')), resources: new Resources(), game }, 0);
});
afterAll(() => {
  game.close();
  server?.close();
  rmSync(folder, { recursive: true });
});

test('only a small part of the scripts loads before the login screen', () => {
  expect(bytesBeforeLogin(join(folder, 'client'))).toBeLessThan(MAX_BYTES_BEFORE_LOGIN);
});

test('the server has all files that the client requests before the login', async () => {
  const page = await openPage('about:blank');
  const answers = new Map<string, boolean>();
  page.page.on('response', (answer) => answers.set(new URL(answer.url()).pathname, answer.ok()));
  // Offer an update. The client then shows the update screen and does not load the game.
  await page.page.route('**/version_info.php', (route) => route.fulfill({ json: { url: 'update.zip', size: 5 } }));
  await page.goto(`http://127.0.0.1:${(server.address() as AddressInfo).port}/`);
  const last = '/resource/resource/effect/login_yanjing.png';
  await expect.poll(() => answers.has(last)).toBe(true);
  await page.page.waitForTimeout(500);
  await page.shot('world');
  expect([...answers].filter(([, isThere]) => !isThere)).toEqual([]);
  expect([...answers.keys()]).toEqual(expect.arrayContaining(['/resource/resource/figure/denglu_ske.dbbin', last]));
  expect(game.faults).toEqual([]);
  // Close the page, because its animations would slow down the page of the next test.
  await page.close();
});

test('the client reaches its login screen even if requests fail at first and the browser blocks its storage', async () => {
  const page = await openPage('about:blank');
  await page.page.addInitScript(() => {
    const get = () => {
      throw new DOMException('forbidden', 'SecurityError');
    };
    for (const store of ['localStorage', 'sessionStorage']) Object.defineProperty(window, store, { get });
  });
  page.allow(/Failed to load resource|cannot be loaded|加载失败/);
  // After four failed requests for a resource, the client shows an error and tries again. So let five requests fail.
  const failures = { 'manifest.json': 1, 'default.res.json': 5, 'data.txt': 5 };
  for (const [file, times] of Object.entries(failures)) {
    await page.page.route(`**/${file}*`, (route) => route.fulfill({ status: 500 }), { times });
  }
  await page.goto(`http://127.0.0.1:${(server.address() as AddressInfo).port}/`);
  // The client marks the steps of its start. Step 3 requests the resources, and step 10 opens the login screen.
  await page.page.waitForFunction(() => performance.getEntriesByName('start 3').length > 0);
  await page.shot('start-again');
  await page.page.waitForFunction(() => performance.getEntriesByName('start 10').length > 0);
  expect(await page.page.locator('#loading').count()).toBe(0);
});

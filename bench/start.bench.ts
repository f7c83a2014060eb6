import { mkdirSync, mkdtempSync, rmSync } from 'node:fs';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { chromium, type Page } from 'playwright-core';
import { browserArgs, findBrowser } from '../tools/browser';
import { buildClient } from '../tools/build';
import { Resources } from '../world/resources';
import { GameServer } from '../world/server/GameServer';
import { folderClient, openSite } from '../world/site';

/** What start-up does up to each of its marks. */
const STAGES: Record<string, string> = {
  'start 1': 'page and scripts',
  'start 2': 'font',
  'start 3': 'engine, services and managers',
  'start 4': 'resource table',
  'start 5.5': 'configuration data: loading',
  'start 7': 'configuration data: reading',
  'start 8': 'login background',
  'start 9': 'channel',
  'start 10': 'version check',
};

async function load(page: Page, url: string): Promise<Record<string, number>> {
  await page.goto(url);
  await page.waitForFunction(() => performance.getEntriesByName('start 10').length > 0);
  return page.evaluate(() =>
    Object.fromEntries(performance.getEntriesByType('mark').map((m) => [m.name, m.startTime])),
  );
}

const folder = mkdtempSync(join(tmpdir(), 'start-'));
const client = join(folder, 'client');
const world = fileURLToPath(new URL('../.cache/world', import.meta.url));
mkdirSync(world, { recursive: true });
await buildClient(client);
const game = new GameServer();
const server = await openSite({ client: folderClient(client), resources: await Resources.open(world), game }, 0);
server.prependListener('request', (_, response) => {
  const { writeHead } = response;
  response.writeHead = ((status: number, headers: object) => writeHead.call(response, status, { ...headers, 'cache-control': 'max-age=3600' })) as never;
});
const context = await chromium.launchPersistentContext(join(folder, 'browser'), {
  executablePath: findBrowser(), args: browserArgs, viewport: { width: 720, height: 1280 }, isMobile: true, hasTouch: true,
});
const [page] = context.pages();
const url = `http://127.0.0.1:${(server.address() as AddressInfo).port}/`;
for (let i = 0; i < 8; i++) {
  const marks = await load(page, url);
  console.log(JSON.stringify(marks, (_, v) => typeof v === 'number' ? Math.round(v) : v));
}
await context.close();
game.close();
server.close();
rmSync(folder, { recursive: true });

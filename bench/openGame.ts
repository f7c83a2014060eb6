import { mkdtempSync, rmSync } from 'node:fs';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { chromium, type Page } from 'playwright-core';
import type {} from '../tests/client';
import { browserArgs, findBrowser } from '../tools/browser';
import { buildClient } from '../tools/build';
import { makeTester } from '../world/core/testers';
import { Resources } from '../world/resources';
import { GameServer } from '../world/server/GameServer';
import { folderClient, openSite } from '../world/site';

/** Opens the game in a browser and enters with a tester's account, such as "day30". Returns the result of `play`. */
export async function runInGame<T>(role: string, play: (page: Page) => Promise<T>): Promise<T> {
  const client = mkdtempSync(join(tmpdir(), 'bench-'));
  await buildClient(client, 'tests/client.ts');
  const game = new GameServer();
  makeTester(game, role, 10001);
  const resources = await Resources.open();
  const server = await openSite({ client: folderClient(client), resources, game }, 0);
  const browser = await chromium.launch({ executablePath: findBrowser(), args: browserArgs });
  try {
    const page = await browser.newPage({ viewport: { width: 720, height: 1280 } });
    await page.goto(`http://127.0.0.1:${(server.address() as AddressInfo).port}/`, { waitUntil: 'commit' });
    await page.waitForFunction((account) => globalThis.gameDriver?.enter(account), role);
    await page.waitForFunction(() => gameDriver.isReady());
    return await play(page);
  } finally {
    await browser.close();
    server.closeAllConnections();
    server.close();
    game.close();
    rmSync(client, { recursive: true });
  }
}

/** Prints the median frame time and makes the run fail if it exceeds the limit. */
export function report(name: string, times: readonly number[], limit: number): void {
  const median = times.toSorted((a, b) => a - b)[times.length >> 1];
  const failed = !(median < limit);
  if (failed) process.exitCode = 1;
  console.log(`${failed ? '✗' : '✓'} ${name}: ${median.toFixed(1)} ms, limit ${limit}`);
}

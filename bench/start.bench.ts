import { mkdtempSync, rmSync } from 'node:fs';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { chromium } from 'playwright-core';
import { browserArgs, findBrowser } from '../tools/browser';
import { buildClient } from '../tools/build';
import { Resources } from '../world/resources';
import { GameServer } from '../world/server/GameServer';
import { folderClient, openSite } from '../world/site';

// Measures the time from opening the page to the login screen, with all files in the browser's cache. The result
// depends on the machine, so it is only printed and has no limit.

/** Maps each performance mark of the start-up to what the client does before it. */
const STAGES = {
  'start 1': 'page and scripts',
  'start 2': 'font',
  'start 3': 'engine, services and managers',
  'start 4': 'resource table',
  'start 5.5': 'loading the configuration data',
  'start 7': 'reading the configuration data',
  'start 8': 'login background',
  'start 9': 'channel',
  'start 10': 'version check',
};
/** These starts are not measured. They fill the browser's cache, which also contains the compiled scripts. */
const WARM_UPS = 3;
const STARTS = 10;

const folder = mkdtempSync(join(tmpdir(), 'start-'));
process.once('exit', () => rmSync(folder, { recursive: true, force: true }));
await buildClient(folder);
const game = new GameServer();
const server = await openSite({ client: folderClient(folder), resources: await Resources.open(), game }, 0);
// The sample server disables caching, so enable it again.
server.prependListener('request', (_, response) => {
  const writeHead = response.writeHead.bind(response);
  Object.assign(response, {
    writeHead: (status: number, headers?: object) => writeHead(status, { ...headers, 'cache-control': 'max-age=3600' }),
  });
});

const browser = await chromium.launch({ executablePath: findBrowser(), args: browserArgs });
const context = await browser.newContext({ viewport: { width: 720, height: 1280 } });

/** Starts the client and returns the duration of each stage in milliseconds. */
async function start(): Promise<number[]> {
  const page = await context.newPage();
  await page.goto(`http://127.0.0.1:${(server.address() as AddressInfo).port}/`);
  await page.waitForFunction(() => performance.getEntriesByName('start 10').length > 0);
  const times = await page.evaluate(
    (marks) => marks.map((mark) => performance.getEntriesByName(mark)[0].startTime),
    Object.keys(STAGES),
  );
  await page.close();
  return times.map((time, i) => time - (times[i - 1] ?? 0));
}

for (let i = 0; i < WARM_UPS; i++) await start();
const starts: number[][] = [];
for (let i = 0; i < STARTS; i++) starts.push(await start());
await browser.close();
game.close();
server.close();

const best = Object.values(STAGES).map((name, i) => ({ name, ms: Math.min(...starts.map((stages) => stages[i])) }));
const longest = best.reduce((a, b) => (b.ms > a.ms ? b : a));
console.log(`  from the page to the login screen: ${best.reduce((sum, { ms }) => sum + ms, 0).toFixed(0)} ms`);
for (const stage of best) {
  console.log(`  ${stage.ms.toFixed(0).padStart(6)} ms  ${stage.name}${stage === longest ? ' (the longest)' : ''}`);
}

import { fork } from 'node:child_process';
import { once } from 'node:events';
import { mkdirSync, mkdtempSync, rmSync } from 'node:fs';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { parseArgs } from 'node:util';
import type {} from '../tests/client';

const USAGE = `npm run shot -- 191 298          takes pictures of screens, by number or name of ViewId, and prints their paths;
                                'now' is the screen after login and must come first
  --role day7                  account: 'day1' to 'day999' and 'all' are test roles (world/core/testers.ts), others are new players, who begin in the first battle (--do skip skips it)
  --do 'item 40000001 10'      commands of the tester's console that run first, in this order
  --tap '$_btnAdd'             parts to tap first, in this order: '$_row:2' is the third one with this name, '领取' one with this text,
                               'outside' the corner of the screen, which closes windows such as the one with rewards
  --wait 5                     seconds to wait before the picture is taken, for example during a fight
  --size 720x1600              size of the screen
  --args '[3]'                 data for the screens, as a JSON array`;

const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    role: { type: 'string', default: 'day7' },
    do: { type: 'string', multiple: true, default: [] },
    tap: { type: 'string', multiple: true, default: [] },
    wait: { type: 'string', default: '0' },
    size: { type: 'string', default: '720x1280' },
    args: { type: 'string', default: 'null' },
  },
});
const { role, tap } = values;
const [width, height] = values.size.split('x').map(Number);
if (!positionals.length || !(width && height)) {
  console.error(USAGE);
  process.exit(2);
}

/** Id of the server on which `tests/client.ts` logs in. */
const SERVER = 10001;
/** Screen pixels per CSS pixel. */
const DENSITY = 2;
/** Duration of opening animations in milliseconds. */
const ANIMATION_TIME = 800;
const ANIMATION_FRAMES = 40;
/** Timeout in milliseconds. */
const TIMEOUT = 60_000;

/** Returns the texts that are drawn on pictures, by picture name. With them, `--tap` finds a button by its text. */
function textsOnPictures(): Record<string, string> {
  return Object.fromEntries(
    pictureNames().flatMap((name) => {
      try {
        return [[name, wordOf(name)]];
      } catch {
        return [];
      }
    }),
  );
}

/**
 * Returns true if the look of a picture is guessed from its name. Pictures of the effects in `sequences` do not count.
 */
const isUndescribed = (picture: string) => isGuessed(picture) && !sequences.includes(picture.replace(/_\d+_png$/, ''));

const root = fileURLToPath(new URL('..', import.meta.url));
const shotFolder = join(root, '.cache/shots');
mkdirSync(shotFolder, { recursive: true });
const client = mkdtempSync(join(tmpdir(), 'shot-'));

// Start everything in parallel, because this takes most of the time.
const build = once(fork(join(root, 'tools/build.ts'), [client, 'tests/client.ts']), 'exit');
const { chromium } = await import('playwright-core');
const { browserArgs, findBrowser } = await import('./browser');
const launch = chromium.launch({ executablePath: findBrowser(), args: browserArgs });
const { advise } = await import('../world/advice');
const { Resources } = await import('../world/resources');
const { GameServer } = await import('../world/server/GameServer');
const { folderClient, openSite } = await import('../world/site');
const { makeTester } = await import('../world/core/testers');
const { runCommand } = await import('../world/core/admin');
const { isGuessed } = await import('../world/art/pictures');
const { wordOf } = await import('../world/art/words');
const { pictureNames } = await import('../world/names');
const { sequences } = await import('../world/tables/effects');
const { ViewId } = await import('../src/core/ViewId');

const game = new GameServer();
makeTester(game, role, SERVER);
const player = game.world.roles.at(0) ?? game.newRole(role, SERVER, role.slice(0, 5));
for (const command of values.do) console.log(`${command}: ${runCommand(game, player, command)}`);
const fail = (error: unknown): void => {
  console.error(error);
  process.exitCode = 1;
};
game.onFault = fail;
const resources = await Resources.open();
const [code] = await build;
if (code) process.exit(1);
const server = await openSite({ client: folderClient(client), resources, game }, 0);
const browser = await launch;

try {
  const page = await browser.newPage({
    // Use the resolution of a phone, where the page has fewer CSS pixels than the stage has units.
    viewport: { width: Math.round(width / DENSITY), height: Math.round(height / DENSITY) },
    deviceScaleFactor: DENSITY,
    hasTouch: true,
    isMobile: true,
  });
  page.setDefaultTimeout(TIMEOUT);
  page.on('pageerror', fail);
  page.on('console', (message) => {
    if (message.text().includes('【错误：】')) fail(advise(message.text()));
  });
  await page.goto(`http://127.0.0.1:${(server.address() as AddressInfo).port}/`, { waitUntil: 'commit' });
  await page.waitForFunction(() => globalThis.gameDriver);
  await page.evaluate(() => gameDriver.paintEvery(6));
  await page.waitForFunction((account) => gameDriver.enter(account), role);
  const isReady = () => page.waitForFunction(() => gameDriver.isReady());
  /**
   * Waits until everything is loaded. Lists request their pictures only after an opening animation, so it checks twice.
   */
  const waitUntilReady = async () => {
    await isReady();
    await page.waitForTimeout(ANIMATION_TIME);
    // On a busy machine, only a few frames pass in that time.
    await page.evaluate(async (count) => {
      for (let i = 0; i < count; i++) await new Promise(requestAnimationFrame);
    }, ANIMATION_FRAMES);
    await isReady();
  };
  await waitUntilReady();
  await page.evaluate((words) => gameDriver.setPictureTexts(words), textsOnPictures());

  for (const name of positionals) {
    if (name !== 'now') {
      const view = Number(name) || ViewId[name as keyof typeof ViewId];
      if (!view) throw new Error(`There is no screen ${name} in src/core/ViewId.ts`);
      await page.evaluate(([v, a]) => gameDriver.open(v, a), [view, JSON.parse(values.args)] as const);
      await waitUntilReady();
      if (!(await page.evaluate((v) => gameDriver.isOpen(v), view))) fail(`${name} has not opened`);
    }
    for (const part of tap) {
      const [what, index] = part.split(':');
      const { x, y } =
        what === 'outside'
          ? { x: 1, y: 1 }
          : await page.evaluate(([n, i]) => gameDriver.touchPosition(n, i), [what, Number(index ?? 0)] as const);
      await page.touchscreen.tap(x, y);
      await waitUntilReady();
    }
    await page.waitForTimeout(1000 * Number(values.wait));
    const path = join(shotFolder, `${[name, role, ...tap].join('-').replace(/[^\w\p{L}-]|_(?=_)|(?<=-)_/gu, '')}.png`);
    await page.screenshot({ path });
    console.log(path);
    const undescribed = (await page.evaluate(() => gameDriver.visiblePictures())).filter(isUndescribed);
    if (undescribed.length) console.log(`  Pictures without a description: ${undescribed.join(', ')}`);
  }
} catch (error) {
  fail(error);
} finally {
  await browser.close();
  server.closeAllConnections();
  server.close();
  game.close();
  rmSync(client, { recursive: true });
}

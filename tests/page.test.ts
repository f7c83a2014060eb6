/*
 * Serves the real index page and shell from a temporary folder, with a game script that does
 * nothing, and checks what the page itself does: loading, reloading, error messages, safe areas
 * and payments. One site, opened before the tests, serves them all, while each test opens its own
 * browser page. Tests provoke failures by intercepting requests and mostly replace the page's
 * clock, so long timeouts pass at once. The payment test also uses the shared `world` directly, to
 * create orders and to see the diamonds arrive.
 */
import { cpSync, mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { createServer, type Server, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { copyFolder } from '../tools/copyFolder';
import { order, PayKind } from '../world/core/payments';
import type { Resources } from '../world/resources';
import { GameServer } from '../world/server/GameServer';
import { folderClient, openSite } from '../world/site';
import { openPage } from './harness';

/**
 * Both names exist only inside the browser page, in functions passed to `evaluate`. The payment
 * test itself creates `hostCalls` there.
 */
declare const hostApp: { call(name: string, text: string): void };
declare const hostCalls: string[];

let folder: string;
let server: Server;
/**
 * The default is evaluated at each call, so the function may be defined before `beforeAll` has set
 * `server`.
 */
const address = (ofServer = server) => `http://127.0.0.1:${(ofServer.address() as AddressInfo).port}/`;
const world = new GameServer();

beforeAll(async () => {
  folder = mkdtempSync(join(tmpdir(), 'page-'));
  cpSync('index.html', join(folder, 'index.html'));
  copyFolder('shell', join(folder, 'shell'));
  mkdirSync(join(folder, 'scripts'));
  // The manifest has no `late` list, so loading ends with `game.js`. The test of a removed script
  // answers this request itself to add one.
  writeFileSync(join(folder, 'manifest.json'), '{"initial":[],"game":["scripts/game.js"]}');
  writeFileSync(join(folder, 'scripts/game.js'), 'globalThis.startGame = async () => {};');
  const site = { client: folderClient(folder), resources: {} as Resources, game: world };
  server = await openSite(site, 0);
});
afterAll(() => {
  // Connections that the browsers keep open would otherwise keep the server from closing.
  server.closeAllConnections();
  server.close();
  rmSync(folder, { recursive: true });
});

test.each(['shell/load.js', 'shell/config.js', 'manifest.json', 'scripts/game.js'])(
  'if %s cannot be loaded, the page reloads once by itself and then shows a button to reload it again',
  async (file) => {
    const game = await openPage('about:blank');
    // The pattern matches any message that is not empty, because the failures below are intended.
    game.allow(/./);
    const { page } = game;
    await page.clock.install();
    // The first pass fails the request at once. The second leaves it pending, so that only a
    // timeout can notice it.
    for (const neverAnswers of [false, true]) {
      let requestCount = 0;
      await page.route(`**/${file}*`, (route) => {
        // Request 1 is the first load, request 2 the automatic reload, and request 3 follows the
        // tap on the button. Only the third gets through.
        if (++requestCount > 2) return route.continue();
        return neverAnswers ? undefined : route.abort();
      });
      // Waiting for the load event could hang here, because a pending script holds it back.
      await page.goto(address(), { waitUntil: 'commit' });
      await expect.poll(() => requestCount).toBe(1);
      // The first failure must not show the button yet. It belongs to the state after the
      // automatic reload.
      expect(await page.locator('#again').isVisible()).toBe(false);
      await page.clock.runFor(30_000);
      await page.getByText('网络不稳定，已为您重新加载').waitFor();
      await expect.poll(() => requestCount).toBe(2);
      if (neverAnswers) await game.shot('page-again');
      await page.locator('#again').tap();
      await page.locator('#loading').waitFor({ state: 'detached' });
      // The handler counts for this pass only. The next pass registers its own, starting at zero.
      await page.unroute(`**/${file}*`);
    }
  },
);

test('the page does not reload while a slow download makes progress', async () => {
  const answers: ServerResponse[] = [];
  const slow = createServer((_, answer) => {
    answer.setHeader('content-type', 'text/javascript').write('globalThis.startGame = ');
    // `push` returns the new length, so the first answer stays open after half a statement. A
    // second request, which only a reload would cause, is completed at once and then shows up in
    // `pages`.
    if (answers.push(answer) > 1) answer.end('async () => {};');
  });
  await new Promise<void>((done) => slow.listen(0, '127.0.0.1', done));
  const game = await openPage('about:blank');
  game.allow(/./);
  const { page } = game;
  await page.clock.install({ time: 0 });
  // The page's clock only advances in `runFor`, so timeouts do not depend on the load of the machine.
  await page.clock.pauseAt(1000);
  await page.route('**/scripts/game.js', (route) => route.continue({ url: `${address(slow)}game.js` }));
  let pages = 0;
  page.on('domcontentloaded', () => pages++);
  // Counts the reads of response streams in the page, so the test knows when a piece has been
  // consumed. It must be installed before the page's own scripts run.
  await page.addInitScript(() => {
    const read = ReadableStreamDefaultReader.prototype.read;
    ReadableStreamDefaultReader.prototype.read = function (this: ReadableStreamDefaultReader) {
      Object.assign(globalThis, { reads: ((globalThis as { reads?: number }).reads ?? 0) + 1 });
      return read.call(this);
    } as typeof read;
  });
  await page.goto(address(), { waitUntil: 'commit' });
  // The first read gets the opening piece and the second waits, hence the start at 2. Each space
  // written allows one more read. Four rounds of 9 seconds make 36 seconds, longer than the 30
  // after which a silent download leads to a reload in the test above, but no single pause exceeds
  // 9.
  for (let pieces = 2; pieces < 6; pieces++) {
    await expect.poll(() => page.evaluate('globalThis.reads')).toBe(pieces);
    await page.clock.runFor(9000);
    expect(await page.locator('#again').isVisible()).toBe(false);
    // A space is valid between the equals sign and the function, so the script still parses when
    // it is complete.
    answers[0].write(' ');
  }
  answers[0].end('async () => {};');
  await page.locator('#loading').waitFor({ state: 'detached' });
  // The listener was added after the blank page had opened, so 1 means the first load and no
  // reload.
  expect(pages).toBe(1);
  slow.close();
});

test('a browser that cannot run the scripts shows a message and does not reload', async () => {
  const game = await openPage('about:blank');
  game.allow(/./);
  const { page } = game;
  await page.clock.install();
  await page.addInitScript(() => {
    // Whatever code the page passes to `Function` now fails, as new syntax does in an old browser.
    globalThis.Function = (() => {
      throw new SyntaxError();
    }) as unknown as FunctionConstructor;
  });
  await page.goto(address());
  // Twice the time that triggers a reload in the first test, so a wrong reload would have happened
  // by now.
  await page.clock.runFor(60_000);
  await page.getByText('浏览器或系统版本过低，更新后即可进入游戏').waitFor();
  expect(await page.locator('#again').isVisible()).toBe(false);
});

test('the page reloads immediately if a new release has removed the script that it loads after the login screen', async () => {
  const game = await openPage('about:blank');
  game.allow(/./);
  const { page } = game;
  // The late script contains everything that the login screen does not need. The page loads it afterwards.
  const late = ['scripts/gone.js'];
  let requestCount = 0;
  // Only the first answer names the late script. Later ones lack it, like the manifest of a newer
  // release, so the reloaded page has nothing missing to load.
  await page.route('**/manifest.json*', (route) =>
    route.fulfill({ json: { initial: [], game: ['scripts/game.js'], ...(requestCount++ ? {} : { late }) } }),
  );
  await page.route('**/scripts/game.js', (route) =>
    route.fulfill({
      contentType: 'text/javascript',
      body: 'globalThis.startGame = async (_, loadLate) => void loadLate?.(() => {});',
    }),
  );
  await page.goto(address());
  // The three requests of the manifest: at the start, after the late script has failed to load, and after the reload.
  await expect.poll(() => requestCount).toBe(3);
});

test('the game avoids the notch and the bottom bar of a phone', async () => {
  const game = await openPage('about:blank');
  game.allow(/./);
  const { page } = game;
  await page.goto(address());
  const devtools = await page.context().newCDPSession(page);
  // The override goes through the DevTools protocol, so this test needs Chromium.
  await devtools.send('Emulation.setSafeAreaInsetsOverride', { insets: { top: 44, bottom: 34 } });
  const place = () => page.locator('#player').evaluate((player) => player.getBoundingClientRect().toJSON());
  // With a page 1280 high, 1280 - 44 - 34 leaves 1202 for the game, starting at 44.
  await expect.poll(place).toMatchObject({ top: 44, height: 1280 - 44 - 34, left: 0, width: 720 });
});

test('the page shows a dialog for payments, in which the player pays or cancels', async () => {
  const game = await openPage('about:blank');
  // The font of the page is not available here.
  game.allow(/404|ERR_FAILED/);
  const { page } = game;
  // The first report of the payment fails, so the page must repeat it
  let calls = 0;
  await page.route('**/pay_order_result.php', (route) => (calls++ ? route.continue() : route.abort()));
  await page.goto(address());
  const role = world.newRole('a', 10001, 'A');
  const { f_gold } = role.values;
  await page.evaluate(() =>
    Object.assign(globalThis, { hostCalls: [], hostCallback: (name: string) => hostCalls.push(name) }),
  );
  // Escape closes the dialog without an answer.
  for (const answer of ['Escape', '取消', '支付']) {
    // The order is made directly on the server, because the game script of this page does nothing.
    // Each round needs a new one.
    const created = order(world, role, PayKind.PRODUCT, 1);
    const purchase = JSON.stringify({ name: '60', money: 6, order: created?.id, ctype: PayKind.PRODUCT, id: 1 });
    // Opening and clicking happen in one call, so no time passes between them.
    await page.evaluate((text) => {
      hostApp.call('doPay', text);
      // The second tap of a double tap on the price does not pay.
      document.querySelector<HTMLElement>('.pay button:last-child')?.click();
    }, purchase);
    await page.getByText('60钻石　¥6').waitFor();
    if (answer === '支付') await game.shot('page-pay');
    if (answer === 'Escape') await page.keyboard.press(answer);
    else await page.getByText(answer, { exact: true }).tap();
    // The next round looks for the same texts, so the old dialog must be gone first.
    await page.locator('dialog').waitFor({ state: 'detached' });
    if (answer !== '支付') expect(role.values.f_gold).toBe(f_gold);
  }
  // The first purchase of a pack brings twice the diamonds.
  await expect.poll(() => role.values.f_gold).toBe(f_gold + 120);
  // Two reports were sent, the aborted one and its repetition. The three dialogs together caused a
  // single callback to the host.
  expect([calls, await page.evaluate(() => hostCalls)]).toEqual([2, ['payErro']]);
});

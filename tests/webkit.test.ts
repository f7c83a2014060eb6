import { expect, test, vi } from 'vitest';
import { ViewId } from '../src/core/ViewId';
import { missingWebKitPackages } from '../tools/browser';
import type { GamePage, Shot } from './harness';
import { Player } from './player';
import { WebKitPage } from './webkit';

/** Timeout in milliseconds, long enough for a busy machine. */
const TIMEOUT = 120_000;
/** Share of pixels that may differ, because of animations, clocks and the edges of letters. Usually, 1 to 5 % do. */
const MAX_DIFFERENCE = 0.15;

/** Closes the notice, enters the game as a prepared role, and takes pictures of the home screen and two others. */
async function photograph(page: Pick<GamePage, 'run' | 'tap' | 'shot'>, browser: string): Promise<Shot[]> {
  const reach = (name: string) => vi.waitFor(() => page.run((n) => gameDriver.touchPosition(n), name), TIMEOUT);
  const isReady = () => vi.waitFor(async () => expect(await page.run(() => gameDriver.isReady())).toBe(true), TIMEOUT);
  const takePicture = async (name: string) => {
    await isReady();
    // Lists request their pictures only after an opening animation.
    await new Promise((done) => setTimeout(done, 2000));
    await isReady();
    return page.shot(`${browser}-${name}`);
  };
  const { x, y } = await reach('$_closeNoticeBtn');
  await page.tap(x, y);
  await reach('$_btnEnter');
  await page.run(() => gameDriver.enter('day7'));
  const pictures = [await takePicture('home')];
  for (const name of ['HERO', 'SHOP'] as const) {
    await page.run((view) => gameDriver.open(view, null), ViewId[name]);
    pictures.push(await takePicture(name));
  }
  return pictures;
}

test.skipIf(missingWebKitPackages().length)('the game looks the same in WebKit as in Chromium', async () => {
  const player = await Player.begin();
  const webKit = await WebKitPage.open(player.address);
  const actual = await photograph(webKit, 'webkit').finally(() => webKit.close());
  const expected = await photograph(player.page, 'chromium');
  for (const [i, picture] of actual.entries()) expect(picture.difference(expected[i])).toBeLessThan(MAX_DIFFERENCE);
  await player.end();
});

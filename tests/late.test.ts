import { afterAll, beforeAll, expect, test } from 'vitest';
import { Player } from './player';

// The late script contains everything that the login screen does not need. The page loads it when that screen is open.

let player: Player;

beforeAll(async () => {
  player = await Player.begin();
});
afterAll(() => player.end());

test('if the player logs in before the late script has loaded, the game starts when the script arrives', async () => {
  const { page } = player;
  const { late } = await (await fetch(`${player.address}manifest.json`)).json();
  let requestCount = 0;
  let release = () => {};
  const releasePromise = new Promise<void>((done) => {
    release = done;
  });
  await page.page.route(`**/${late[0]}*`, async (route) => {
    if (++requestCount === 1) return route.abort();
    await releasePromise;
    return route.continue();
  });
  page.allow(/ERR_FAILED/);
  await page.goto(player.address);

  await player.tap('$_closeNoticeBtn');
  await player.tap('$_serverBack');
  await expect.poll(() => requestCount).toBe(2);
  await player.tap('$_btnEnter');
  await new Promise((done) => setTimeout(done, 1000));
  await page.shot('late');
  // A new player can already create his role.
  await player.tap('$_icon1');
  await player.tap('$_btnStart');
  await player.until(() => expect(player.game.world.roles).toHaveLength(1));
  expect(player.playing).toEqual([]);
  release();
  await player.until(() => expect(player.playing).toHaveLength(1));
});

import { afterAll, beforeAll, expect, test } from 'vitest';
import { ViewId } from '../src/core/ViewId';
import { PayKind } from '../world/core/payments';
import { Player } from './player';

let player: Player;

beforeAll(async () => {
  player = await Player.begin();
});
afterAll(() => player.end());

/** Waits a second, so that a screenshot does not show a half-open window or missing pictures. */
const waitForAnimations = () => new Promise((done) => setTimeout(done, 1000));

test('a new player creates a role and keeps it through connection losses', async () => {
  const { page } = player;
  await player.reach('$_closeNoticeBtn');
  await page.shot('journey-1-notice');
  await player.tap('$_closeNoticeBtn');
  await player.reach('$_btnEnter');
  await waitForAnimations();
  await page.shot('journey-2-login');
  await player.tap('$_btnEnter');

  await player.tap('$_icon1');
  await player.tap('$_dice');
  await waitForAnimations();
  await page.shot('journey-3-role');
  const name = (await player.read('$_input')) as string;
  await player.tap('$_btnStart');

  // The first battle starts automatically.
  const waitForRole = () => player.until(() => expect(player.playing).toEqual([name]));
  await waitForRole();
  await waitForAnimations();
  await page.shot('journey-4-game');
  expect(player.game.world.roles).toMatchObject([{ name, values: { $_career: 1 } }]);

  // While the server is down, the client cannot connect, and the battle cannot load its files. Both cause errors.
  page.allow(
    /socket (?:close|error) \.\.\.|ERR_(?:CONNECTION_RE(?:FUSED|SET)|SOCKET_NOT_CONNECTED)|加载失败|Sound Error/,
  );
  player.game.drop();
  await waitForRole();
  const { port } = player;
  await player.close();
  await new Promise((done) => setTimeout(done, 4000));
  await page.shot('journey-5-lost');
  await player.open(port);
  await waitForRole();
});

test('a returning player enters the game directly', async () => {
  const [{ name }] = player.game.world.roles;
  await player.page.goto(player.address);
  await player.tap('$_btnEnter');
  await player.until(() => expect([player.playing, player.game.world.roles.length]).toEqual([[name], 1]));
  await waitForAnimations();
  await player.page.shot('journey-6-again');
});

test('each paid purchase is delivered once, even if the page is closed before the payment ends', async () => {
  const { page } = player;
  const enter = async () => {
    await page.goto(player.address);
    await player.until(async () => expect(await page.run(() => gameDriver.enter('day7'))).toBe(true));
    await player.until(async () => expect(await page.run(() => gameDriver.isReady())).toBe(true));
  };
  /** Orders a purchase and taps a button of the payment dialog. `leave` closes the dialog without an answer instead. */
  const buy = async (answer: '支付' | '取消' | 'leave') => {
    const button = page.page.getByRole('button', { name: answer === 'leave' ? '取消' : answer });
    // The shop does not open the dialog while the previous payment is being processed, so tap the offer again.
    await player.until(async () => {
      if (!(await button.isVisible())) {
        await page.run((view) => gameDriver.open(view, null), ViewId.CHONGZHI);
        await player.tap('$_back');
        await new Promise((done) => setTimeout(done, 1000));
      }
      expect(await button.isVisible()).toBe(true);
    });
    if (answer === 'leave') await page.page.keyboard.press('Escape');
    else await button.click();
  };
  const purchasesAndDiamonds = () => {
    const role = player.game.world.roles.find(({ account }) => account === 'day7');
    return [role?.paid.count[`${PayKind.PRODUCT}_1`] ?? 0, role?.values.f_gold ?? 0];
  };
  await enter();
  const [, gold] = purchasesAndDiamonds();
  await buy('取消');
  await buy('leave');
  expect(purchasesAndDiamonds()).toEqual([0, gold]);
  // The first purchase is doubled.
  await buy('支付');
  await player.until(() => expect(purchasesAndDiamonds()).toEqual([1, gold + 120]));
  await waitForAnimations();
  await page.shot('journey-7-paid');

  // The page is closed while the payment is being processed.
  await buy('支付');
  await enter();
  await player.until(() => expect(purchasesAndDiamonds()).toEqual([2, gold + 180]));
});

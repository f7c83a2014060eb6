import { afterAll, beforeAll, expect, test } from 'vitest';
import { ActivityConst } from '../src/activity/framework/ActivityConst';
import { FkgwcCMD } from '../src/activity/packs/cart/messages';
import { ViewId } from '../src/core/ViewId';
import { GuildCreateCMD } from '../src/guild/core/messages';
import { ShopBuyCMD } from '../src/items/shop/messages';
import { ChatPrivateCMD } from '../src/social/chat/messages';
import { BraveBuyLvCMD } from '../src/tasks/pass/messages';
import { runCommand } from '../world/core/admin';
import { growTo } from '../world/core/testers';
import type { AnyMessage } from '../world/server/GameServer';
import { Player } from './player';

const SERVER = 10001;
const [FIRST, SECOND] = ['晨光', '晚星'];
/** Indices of tabs: two on the friend screen and one in the rankings. */
const [ADD, REQUESTS, LEVELS] = [2, 3, 2];

let first: Player;
let second: Player;

beforeAll(async () => {
  first = await Player.begin();
  second = await first.another();
  for (const name of [FIRST, SECOND]) {
    const role = first.game.newRole(name, SERVER, name);
    growTo(first.game, role, 1);
    runCommand(first.game, role, 'level 150');
    // Remove all friends and requests, so that the two players do not know each other.
    Object.assign(role.friends, { list: [], requests: [] });
  }
  const { game } = first;
  const [founder] = game.world.roles;
  // In the second test, the first player buys things, uses the cart event and founds a guild. Only players without a
  // guild can found one.
  founder.values.$_guildId = 0;
  for (const command of ['vip 8', 'gold 100000', 'event cart']) runCommand(game, founder, command);
  await Promise.all([enter(first, FIRST), enter(second, SECOND)]);
});
afterAll(() => first.end());

async function enter({ page, until }: Player, account: string): Promise<void> {
  await until(async () => expect(await page.run((a) => globalThis.gameDriver?.enter(a), account)).toBe(true));
  await page.run(() => gameDriver.paintEvery(6));
  await until(async () => expect(await page.run(() => gameDriver.isReady())).toBe(true));
}
async function open({ page }: Player, view: number, tab?: number): Promise<void> {
  await page.run(([v, args]) => gameDriver.open(v, args), [view, tab ? [tab] : null] as const);
}
/**
 * Types a text into a field. The first tap may miss a view that is still being animated, so it is repeated until the
 * text has arrived.
 */
async function type(player: Player, text: string): Promise<void> {
  const { keyboard } = player.page.page;
  await player.until(async () => {
    await player.tap('$_input');
    await keyboard.press('ControlOrMeta+A');
    await keyboard.type(text);
    expect(await player.read('$_input')).toBe(text);
  });
}

const waitForText = (player: Player, text: string) =>
  player.until(async () => expect(await player.read(text)).toBe(text));

test('two players see each other in the friend list, the chat and the rankings', async () => {
  await open(first, ViewId.FRIENDS, ADD);
  await type(first, SECOND);
  await first.tap('查找');
  await first.until(async () => expect(await first.read('$_name')).toBe(SECOND));
  await first.tap('$_add');

  await open(second, ViewId.FRIENDS, REQUESTS);
  await waitForText(second, FIRST);
  await second.tap('同意');

  await open(first, ViewId.FRIENDS);
  await waitForText(first, SECOND);
  await first.tap('$_chat');
  await type(first, '一起去打首领吧');
  await first.tap('$_sendBack');

  await open(second, ViewId.FRIENDS);
  await second.tap('$_chat');
  await waitForText(second, '一起去打首领吧');

  for (const player of [first, second]) {
    await open(player, ViewId.RANK, LEVELS);
    for (const name of [FIRST, SECOND]) await waitForText(player, name);
  }
});

test('a button sends the visible text of an input, including a word that is still being composed', async () => {
  const AMOUNT = '$_txtItemAmountInput';
  const cart = [ViewId.ACTIVITY_TITLE2, ActivityConst.$_DREVIKGOUWUCHE2] as const;
  for (const [message, [view, tab], taps, input, text, button, received] of [
    [ChatPrivateCMD, [ViewId.FRIENDS], ['$_chat'], '$_input', '你好', '$_sendBack', { $_text: '你好' }],
    [FkgwcCMD, cart, ['$_add'], AMOUNT, '4', '$_rightBtn', { $_num: 4 }],
    [GuildCreateCMD, [ViewId.GUILD_CREATE_TIPS], [], '$_input', '晨曦', '$_create', { $_name: '晨曦' }],
    [BraveBuyLvCMD, [ViewId.BATTLE_PASS_LEVELS], [], AMOUNT, '3', '$_buyBack', { lv: 3 }],
    [ShopBuyCMD, [ViewId.SHOP], ['$_buyBtn'], AMOUNT, '2', '$_rightBtn', { $_count: 2 }],
  ] as const) {
    await open(first, view, tab);
    for (const part of [...taps, input]) await first.tap(part);
    await first.page.compose(text);
    await first.tap(button);
    await first.until(() => expect(first.game.received<AnyMessage>(message).at(-1)).toMatchObject(received));
  }
});

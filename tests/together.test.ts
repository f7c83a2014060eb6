import { afterAll, beforeAll, expect, test } from 'vitest';
import { ViewId } from '../src/core/ViewId';
import { runCommand } from '../world/core/admin';
import { growTo } from '../world/core/testers';
import { Player } from './player';

const SERVER = 10001;
const [FIRST, SECOND] = ['晨光', '晚星'];
/** Tabs of the friend screen, and a ranking. */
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
    // They know nobody yet.
    Object.assign(role.friends, { list: [], requests: [] });
  }
  await Promise.all([enter(first, FIRST), enter(second, SECOND)]);
});
afterAll(() => first.end());

async function enter({ page, until }: Player, account: string): Promise<void> {
  await until(async () => expect(await page.run((a) => globalThis.gameHand?.enter(a), account)).toBe(true));
  await until(async () => expect(await page.run(() => gameHand.isReady())).toBe(true));
}
async function open({ page }: Player, view: number, tab?: number): Promise<void> {
  await page.run(([v, args]) => gameHand.open(v, args), [view, tab ? [tab] : null] as const);
}
/** A window that is still coming in may miss the first tap. */
async function type(player: Player, text: string): Promise<void> {
  const { keyboard } = player.page.page;
  await player.until(async () => {
    await player.tap('$_input');
    await keyboard.press('ControlOrMeta+A');
    await keyboard.type(text);
    expect(await player.read('$_input')).toBe(text);
  });
}

const sees = (player: Player, text: string) => player.until(async () => expect(await player.read(text)).toBe(text));

test('two players find each other, talk, and stand side by side in the rankings', async () => {
  await open(first, ViewId.FRIENDS, ADD);
  await type(first, SECOND);
  await first.tap('查找');
  await first.until(async () => expect(await first.read('$_name')).toBe(SECOND));
  await first.tap('$_add');

  await open(second, ViewId.FRIENDS, REQUESTS);
  await sees(second, FIRST);
  await second.tap('同意');

  await open(first, ViewId.FRIENDS);
  await sees(first, SECOND);
  await first.tap('$_chat');
  await type(first, '一起去打首领吧');
  await first.tap('$_sendBack');

  await open(second, ViewId.FRIENDS);
  await second.tap('$_chat');
  await sees(second, '一起去打首领吧');

  for (const player of [first, second]) {
    await open(player, ViewId.RANK, LEVELS);
    for (const name of [FIRST, SECOND]) await sees(player, name);
  }
});

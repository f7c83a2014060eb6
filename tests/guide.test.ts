import { afterAll, beforeAll, expect, test } from 'vitest';
import { LAST_GUIDE } from '../world/home/guide/tables';
import { Player } from './player';

let player: Player;

beforeAll(async () => {
  player = await Player.begin();
});
afterAll(() => player.end());

async function enter(...taps: readonly string[]): Promise<void> {
  for (const name of taps) await player.tap(name);
  await player.until(() => expect(player.playing).toHaveLength(1));
}
/**
 * Follows the tutorial until the step `last`, or to its end. Returns all steps. With `SHOTS=1`, saves a picture of each
 * step.
 */
async function follow(last = ''): Promise<string[]> {
  const steps: string[] = [];
  while (steps.at(-1) !== last) {
    steps.push(await player.page.run(() => gameDriver.followGuide()));
    if (!process.env.SHOTS) continue;
    await new Promise((done) => setTimeout(done, 1000));
    await player.page.shot(`guide-${steps.at(-1) || 'end'}`);
  }
  return steps;
}

test('a new player can complete the tutorial by following the pointing finger, even if he leaves in between', async () => {
  await enter('$_closeNoticeBtn', '$_btnEnter', '$_icon1', '$_dice', '$_btnStart');
  expect(await follow('5-1')).toEqual(['2-1', '2-2', '2-3', '2-4', '2-5', '3-1', '3-2', '4-1', '4-2', '5-1']);
  await player.page.goto(player.address);
  await enter('$_btnEnter');
  expect(await follow()).toEqual(['5-1', '5-2', '6-1', '6-2', '7-1', '8-1', '8-2', '']);
  const [{ values }] = player.game.world.roles;
  expect([values.f_checkPoint, values.$_guideIdList.at(-1)]).toEqual([2, LAST_GUIDE]);
});

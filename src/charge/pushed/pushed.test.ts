import { expect, test, vi } from 'vitest';
import { runCommand } from '../../../world/core/admin';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { stage } from '../../engine';
import { isOpen, play } from '../../testing/play';
import { FftsInfoCMD } from './messages';
import type { FftsResCVO } from './tables';

const model = () => models.f_getFufeits();

test('a recharge offer points at the diamond pack that is enough for the next VIP level', async () => {
  const game = await play({ level: 52 });
  expect([model().f_isOpen(), model().$_isShow]).toEqual([true, false]);
  runCommand(game.world, game.role, 'level 53');
  game.run();
  expect([model().f_isOpen(), model().$_isShow]).toEqual([true, true]);
  game.close();
  game.open(ViewId.FFTS);
  expect(game.text('$_des0')).toBe('再充值6元即可成为');
  expect(model().$_isShow).toBe(false);
  expect(game.sees('$_vipImgae2')).toBe(false);
  game.tap('充值6元');
  expect([ViewId.FFTS, ViewId.CHONGZHI, ViewId.FFTS_GUIDE].map(isOpen)).toEqual([false, true, true]);
  // A touch anywhere closes the hint.
  stage.input.frameDrawn();
  stage.input.begin(0, 1, 1);
  stage.input.end(0, 1, 1);
  expect(isOpen(ViewId.FFTS_GUIDE)).toBe(false);

  runCommand(game.world, game.role, 'pay 1 2');
  game.run();
  expect(model().$_idArr).toEqual([1, 2]);
  expect(model().f_offer?.$_vip).toBe(3);
  expect(model().$_isShow).toBe(true);
  // After the player has opened the offer, a new role level does not draw attention to it again.
  game.open(ViewId.FFTS);
  runCommand(game.world, game.role, 'level 54');
  game.run();
  expect(model().$_isShow).toBe(false);
});

test('a recharge offer names the missing amount in whole yuan, rounded down', async () => {
  await play({ level: 53 });
  vi.spyOn(models.f_getCharge(), 'f_vipExp', 'get').mockReturnValue(5);
  // 55 diamonds are missing, and one yuan brings 10.
  expect(model().f_missing({ $_vip: 1 } as FftsResCVO)).toBe(5);
});

test.each([
  { gold: 150, completed: [2], next: 3 },
  { gold: 150, completed: [1], next: 2 },
  { gold: 150, completed: [], next: 1 },
  { gold: 5000, completed: [1, 2, 3, 4, 5], next: 6 },
])('a player who has recharged $gold diamonds and completed the offers $completed sees offer $next', async (offer) => {
  const { gold, completed, next } = offer;
  const game = await play({ level: 30 });
  Object.assign(game.role.values, { f_chargeAll: gold });
  if (models.$_role) models.$_role.f_chargeAll = gold;
  game.server.push(FftsInfoCMD, { $_ids: completed });
  expect(model().f_offer?.$_onlyid).toBe(next);
  if (models.$_role) models.$_role.f_chargeAll = 30_000;
  expect(model().f_isOpen()).toBe(false);
});

/*
 * Plays the page for recharge days against a simulated server. The first test takes one reward
 * from locked to claimed, so each step relies on the state that the earlier ones left. The second
 * pushes states directly and checks that the tab and its red mark follow the round.
 */
import { expect, it, vi } from 'vitest';
import { order, PayKind, paid } from '../../../../world/core/payments';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { RedId } from '../../../home/red/RedId';
import { play } from '../../../testing/play';
import { ActivityConst } from '../../framework/ActivityConst';
import { activities } from '../../framework/activities';
import { LjhlCMD } from './messages';

const isRed = () => models.red.f_isRed(RedId.RECHARGE_DAYS);

it('the player can claim a reward when he has recharged on enough days', async () => {
  const game = await play({ level: 20 });
  game.open(ViewId.ACTIVITY, ActivityConst.$_LEIJIHAOLI);
  // The stub keeps the recharge screen closed and counts the calls, which tells apart the two
  // outcomes of tapping a reward that is not ready.
  const recharge = vi.spyOn(models.f_getCharge(), 'f_openChargeView').mockReturnValue();
  game.tap('$_claim');
  expect(game.text('$_proLabel')).toBe('(0/1)');
  expect(recharge.mock.calls).toHaveLength(1);
  expect(isRed()).toBe(false);
  // Two recharges on the same day count as one day.
  for (const _ of [1, 2]) {
    paid(game.world, order(game.world, game.role, PayKind.PRODUCT, 1)?.id ?? '');
    game.run(400);
  }
  game.close(ViewId.GONG_XI_HUO_DE);
  expect([game.text('$_proLabel', 1), isRed()]).toEqual(['(1/2)', true]);
  // The second reward requires another day.
  game.tap('$_claim', 1);
  // Today's recharge already meets the required amount, so the tap shows a message and the count
  // stays at the 1 from before.
  expect([game.toasts(), recharge.mock.calls.length]).toEqual([['今天已经累计过了，明天再来吧'], 1]);
  game.tap('$_claim');
  game.close(ViewId.GONG_XI_HUO_DE);
  game.run(400);
  expect(game.server.received(LjhlCMD)).toEqual([{ id: 1 }]);
  // The claimed reward has left the top of the list, so the first row is now the one for 2 days.
  expect(game.text('$_requireLabel')).toBe('累计充值2天');
  expect(isRed()).toBe(false);
});

it('the rewards for recharge days are only available while a round is running', async () => {
  const game = await play({ level: 20 });
  const pushRound = ($_round: number) =>
    game.server.push(LjhlCMD, { $_round, $_chargeDays: 9, $_unused: 0, $_claimed: [] });
  // With 9 days and nothing claimed there are rewards to claim, so only the round decides the
  // outcome below.
  pushRound(2);
  expect([activities.f_getIsOpenByIndex(ActivityConst.$_LEIJIHAOLI), isRed()]).toEqual([true, true]);
  pushRound(0);
  expect([activities.f_getIsOpenByIndex(ActivityConst.$_LEIJIHAOLI), isRed()]).toEqual([false, false]);
});

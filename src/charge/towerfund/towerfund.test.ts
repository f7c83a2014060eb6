/*
 * Follows a player through the tower fund: a claim refused before the purchase, the purchase
 * itself, then two claims. It checks the page, the requests that reach the server and the role's
 * stored state.
 */
import { expect, test } from 'vitest';
import { provideCompletedFloors } from '../../../world/charge/towerfund/server';
import { ActivityConst } from '../../activity/framework/ActivityConst';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { BaseModel_T } from '../../framework/BaseModel_T';
import { RedId } from '../../home/red/RedId';
import { play } from '../../testing/play';
import { ChargeKind } from '../purchase/ChargeConst';
import { TowerFunCMD } from './messages';
import { TOWER_FUND_ID } from './TowerFunConst';

const isRed = () => models.red.f_isRed(RedId.TOWER_FUND);

test('after buying the tower fund, the player claims rewards for completed floors', async () => {
  const game = await play({ level: 30 });
  // Server and client read the completed floors from different places, so both are set to 12. The
  // fund reads only `f_towerId` from the dungeon model.
  provideCompletedFloors(() => 12);
  models.register('f_getDungeon', () => Object.assign(new BaseModel_T(), { f_towerId: 12 }) as never);
  game.open(ViewId.QIANDAO, ActivityConst.$_TOWERFUN);
  game.run();
  game.tap('$_claim');
  expect(game.toasts()).toEqual(['请先购买基金']);
  // The page stops this claim itself, so no request is sent.
  expect(game.server.received(TowerFunCMD)).toEqual([]);
  expect(isRed()).toBe(false);
  game.tap('$_buy');
  game.close(ViewId.GONG_XI_HUO_DE);
  expect([models.f_getCharge().f_isChargeActive(ChargeKind.TOWER_FUND, TOWER_FUND_ID), isRed()]).toEqual([true, true]);
  for (let i = 0; i < 2; i++) {
    game.tap('$_claim');
    game.close(ViewId.GONG_XI_HUO_DE);
    game.run();
  }
  expect(game.server.received(TowerFunCMD)).toEqual([{ $_id: 1 }, { $_id: 2 }]);
  expect(game.role.towerFund.got).toEqual([1, 2]);
  expect(isRed()).toBe(false);
  // The claimed rewards have moved back. The first row now needs floor 15, and 12 floors are not
  // enough.
  expect([game.text('$_desc'), game.text('$_progress')]).toEqual(['通关无尽之塔第15层', '(0/1)']);
});

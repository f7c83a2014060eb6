import { expect, it, vi } from 'vitest';
import { ActivityConst } from '../../activity/framework/ActivityConst';
import { activities } from '../../activity/framework/activities';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { tables } from '../../core/registry/tables';
import { ViewId } from '../../core/ViewId';
import { type DisplayObject, stage } from '../../engine';
import { BaseModel_T } from '../../framework/BaseModel_T';
import { Manager_T } from '../../framework/Manager_T';
import type { ItemIcon } from '../../items/icons/itemIcon';
import { findParts } from '../../testing/parts';
import { play } from '../../testing/play';
import { FundWelfareRewardCMD } from './messages';
import { TuisongTipConst as Type } from './TuisongTipConst';
import { TuisongTipModel } from './TuisongTipModel';

const PLAYER = { level: 30, values: { f_checkPoint: 60 } };
const isOpen = () => Manager_T.$_view.f_isOpenning(ViewId.TUISONG_TIP);
/** Replaces the table `FundConditionDicCVO`. `conditions` contains the texts of its rows by id. */
function replaceFundConditions(conditions: Record<number, string>): void {
  const table = { f_getInfo: (id: number) => conditions[id] };
  tables.register('f_getFundCondition', () => table as never);
  Object.defineProperty(GameManager.cvo, 'f_getFundCondition', { value: () => table, configurable: true });
}

it('a role sees the recommendation for quick fights at most three times', async () => {
  const game = await play(PLAYER);
  const shown = [1, 2, 3, 4].map(() => {
    TuisongTipModel.ins().f_openView(Type.TYPE_QUICK_FIGHT);
    game.run(100);
    const wasOpen = isOpen();
    if (wasOpen) game.tap('$_goBack0');
    return wasOpen;
  });
  expect([shown, isOpen()]).toEqual([[true, true, true, false], false]);
});

it('a tap on the background picture does not close the recommendation', async () => {
  const game = await play(PLAYER);
  TuisongTipModel.ins().f_openView(Type.TYPE_QUICK_FIGHT);
  game.run(500);
  const [back] = findParts('$_back') as DisplayObject[];
  const { x, y } = back.localToGlobal(300, 20);
  stage.input.begin(0, x, y);
  stage.input.end(0, x, y);
  game.run();
  expect(isOpen()).toBe(true);
});

it('the free gift of the fund flies into the bag before the page of the fund opens', async () => {
  // A real state of the fund would not fit the simple model of this test.
  const game = await play({ ...PLAYER, server: 'normal' });
  replaceFundConditions({ 7: 'item,40000021,5|coin,300' });
  const fund = Object.assign(new BaseModel_T(), { $_isGetWelfare: false, f_isShowIcon: () => false });
  models.register('f_getFund', () => fund as never);
  const hub = vi.fn(() => ViewId.ACTIVITY);
  vi.spyOn(activities, 'f_getParentViewIdByView').mockImplementation(hub);
  game.world.answer(FundWelfareRewardCMD, () => {});

  TuisongTipModel.ins().f_openView(Type.TYPE_FUND);
  game.run();
  const icons = Reflect.get(Manager_T.$_view.f_getView(ViewId.TUISONG_TIP) as object, 'icons') as ItemIcon[];
  expect([icons.map(({ x }) => x), game.sees('$_goBack0')]).toEqual([[258, 381], false]);
  game.tapQuickly('$_goBack');
  game.tapQuickly('$_goBack');
  expect(game.server.received(FundWelfareRewardCMD)).toHaveLength(1);
  expect(isOpen()).toBe(true);
  expect(hub.mock.calls).toEqual([]);
  game.run(800);
  expect([isOpen(), hub.mock.calls]).toEqual([false, [[ActivityConst.$_FULI_FUND]]]);
});

it('a VIP fund is only recommended on certain server days and to players who do not own it', async () => {
  const game = await play({ ...PLAYER, openDay: 8 });
  // Row 8 contains the first and the last server day on which VIP funds are recommended.
  replaceFundConditions({ 8: '2,8' });
  const funds: Record<number, object> = { 2: {} };
  models.register('f_getDailyCharge', () => Object.assign(new BaseModel_T(), { $_fundVipObject: funds }) as never);
  /** Returns for each of the two VIP funds whether it can be recommended now. */
  const canRecommend = () =>
    [Type.TYPE_ZUANSHI_FUND, Type.TYPE_ZUNXIANG_FUND].map((t) => TuisongTipModel.ins().f_getForeverIsShow(t));
  expect(canRecommend()).toEqual([true, false]);
  replaceFundConditions({ 8: '2,7' });
  expect(canRecommend()).toEqual([false, false]);
  game.run(0);
});

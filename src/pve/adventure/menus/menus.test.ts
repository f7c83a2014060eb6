/*
 * Drives the menus around the adventure board in a simulated game: a test opens a view or pushes a
 * server message, taps parts by name or text, then reads what is shown or what the server
 * received. `beforeEach` replaces the shared `game` with a new one at level 38 and starts mission
 * 1 in it. Calls of `game.run` let game time pass between an action and its check.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { setValues } from '../../../../world/core/values';
import { giveItem } from '../../../../world/items/stores/things';
import { rowOf, startMission } from '../../../../world/pve/adventure/missions';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { EventType, type Label } from '../../../engine';
import { Manager_T } from '../../../framework/Manager_T';
import { ShopBuyCMD } from '../../../items/shop/messages';
import { findParts } from '../../../testing/parts';
import { type Game, isOpen, play } from '../../../testing/play';
import { MaoXianConst } from '../MaoXianConst';
import { MaoXianFinishCMD, MaoXianHeroHPCMD } from '../messages';
import { MaoXianFinishData } from '../records';
import type { MaoXianView } from '../views/MaoXianView';
import type { MaoXianBottomMenuView } from './views/MaoXianBottomMenuView';
import type { MaoXianHelpPanel } from './views/MaoXianHelpPanel';

let game: Game;
/**
 * Asks the registry at each call, because no game has started yet when this module loads.
 */
const model = () => models.f_getMaoXian();
beforeEach(async () => {
  game = await play({ level: 38 });
  const row = rowOf(1);
  if (row) startMission(game.world, game.role, row);
  game.run(300);
});

it('the bottom menu lets the player choose a living hero for another view', () => {
  const board = game.open<MaoXianView>(ViewId.MAO_XIAN);
  game.close(ViewId.MAO_XIAN_TECH_T_IPS);
  game.run(800);
  // Accepts heroes by default and records every list that the menu reports.
  const view = { f_canPutIn: vi.fn(() => true), f_updateChooseList: vi.fn() };
  // Scale the stage, as on a phone with fewer pixels than the game's design size.
  const { f_root } = Manager_T.$_layer;
  Object.assign(f_root, { scaleX: 0.5, scaleY: 0.5 });
  const heroes = (board.$_bottom as MaoXianBottomMenuView).$_team;
  // Two points of the team, 100 units apart in its own coordinates. The first shows a wrong
  // position, the second also a wrong scale, after the team has moved to another layer.
  const position = () => [heroes.localToGlobal(0, 0), heroes.localToGlobal(100, 0)].map(({ x, y }) => [x, y]);
  const before = position();
  board.$_bottom?.f_conectView(view, 1);
  expect(position()).toEqual(before);
  Object.assign(f_root, { scaleX: 1, scaleY: 1 });
  const team = model().$_saveData;
  const chosen = () => view.f_updateChooseList.mock.lastCall?.[0];
  game.tap('$_area', 0);
  // The limit is 1, so hero 1 replaces hero 0.
  game.tap('$_area', 1);
  expect(chosen()).toEqual([team[1]]);
  // A second tap on a selected hero deselects it.
  game.tap('$_area', 1);
  expect(chosen()).toEqual([]);
  game.tap('$_area', 1);
  // The previous choice ends even if the view refuses the new hero.
  view.f_canPutIn.mockReturnValueOnce(false);
  game.tap('$_area', 0);
  expect(chosen()).toEqual([]);
  // Select a hero again, so that the HP message below has a selection to clear.
  game.tap('$_area', 1);

  // The first hero gets 0 HP and counts as dead; the others get their maximum.
  const $_heroes = [...model().$_selfsHP].map(([id, [, $_hpMax]], i) => ({ id, hp: i ? $_hpMax : 0, $_hpMax }));
  game.server.push(MaoXianHeroHPCMD, { $_heroes });
  expect(chosen()).toEqual([]);
  game.tap('$_area', 0);
  // The dead hero causes a message and is not offered to the view. The 5 calls come from the
  // earlier taps on 0, 1, 1, 0 and 1; the tap that deselected hero 1 made no call.
  expect([game.toasts().length, view.f_canPutIn.mock.calls.length]).toEqual([1, 5]);
});

it('the adventure shop sells the goods of the merchants whom the player has met', () => {
  // Without gold, the first purchase below must fail.
  setValues(game.world, game.role, { f_gold: 0 });
  // The window for an item that the player needs has a link to the shop.
  game.open(ViewId.MAO_XIAN_CONSUME, [MaoXianConst.$_ITEM_MAGIC], 1, 0, 1);
  const link = game.part<Label>('$_link');
  // Takes the target after `event:` out of the label's HTML and emits it, as a tap on the link
  // would.
  link.emit(EventType.LINK, /event:([^"]*)/.exec(link.html)?.[1]);
  game.run(300);
  // The shop opens without goods, because the player has not met a merchant yet.
  expect([isOpen(ViewId.MAO_XIAN_SHOP1), game.sees('$_buy')]).toEqual([true, false]);
  models.f_getShop().f_updateMxwf([6003]);
  game.run();
  expect([game.sees('$_flag'), game.sees('$_soldOut')]).toEqual([true, false]);
  game.tap('$_buy');
  // The request reaches the server even without enough gold, and the player is asked whether to
  // recharge.
  expect([game.sees('钻石不足，是否前往充值？'), game.server.received(ShopBuyCMD).length]).toEqual([true, 1]);
  game.tap('取消');
  setValues(game.world, game.role, { f_gold: 100 });
  game.run(1000);
  game.tap('$_buy');
  // One purchase uses up the limit of this item, so the sold-out mark replaces the button.
  expect([game.sees('$_buy'), game.sees('$_soldOut')]).toEqual([false, true]);
});

// A time of -1 means no limit, so the line is the caption for victories. With 45, the duration
// takes its place.
it.each([
  ['without a time limit', '胜利次数', -1, 2],
  ['with a time limit', '用时45秒', 45, 1],
])('the result of a mission %s contains the line %s', (_mission, line, $_costTime, count) => {
  // Experience takes a place among the rewards: 20 gives 2 icons together with the potion item, 0
  // leaves 1.
  const $_getExp = $_costTime < 0 ? 20 : 0;
  const $_data = new MaoXianFinishData({
    $_missionId: 1,
    $_isFinish: true,
    $_progress: 50,
    $_leftEvent: 3,
    $_battleCount: 2,
    $_getExp,
    $_costTime,
    $_itemInfoList: [{ f_base_id: MaoXianConst.$_ITEM_HP, $_quantity: 2, $_attrs: [] }],
  });
  game.server.push(MaoXianFinishCMD, { $_data });
  game.run(300);
  // The full bar is 250 pixels wide, so 50% gives 125.
  expect([game.text('$_cardLabel1'), game.part<{ width: number }>('$_bar').width]).toEqual([line, 125]);
  expect(findParts('$_iconBack')).toHaveLength(count);
});

it('the bag button of the board opens the adventure bag', () => {
  giveItem(game.world, game.role, MaoXianConst.$_ITEM_MAGIC, 3);
  game.open(ViewId.MAO_XIAN);
  game.close(ViewId.MAO_XIAN_TECH_T_IPS);
  game.run(800);
  expect(game.text('$_specCnt')).toBe('3');
  game.tap('$_bag');
  expect(isOpen(ViewId.MAO_XIAN_BAG)).toBe(true);
});

it('the help panel has two tabs and says that no heroes are available', () => {
  const panel = game.open<MaoXianHelpPanel>(ViewId.MAO_XIAN_HELP);
  // Without a tab argument, the panel starts with the friends.
  expect(panel.f_getBackData()).toEqual([MaoXianConst.$_TAB_FRIEND]);
  game.tap('公会');
  expect(panel.f_getBackData()).toEqual([MaoXianConst.$_TAB_CLUB]);
  expect(game.sees('暂时没有人能派英雄来援助')).toBe(true);
});

/*
 * Checks three parts of the interface in a running test game: the currency bar that full screens
 * request, the row of entries at the bottom of the home screen, and which home screen icons a full
 * screen hides. A test calls `start` first, changes role values, models or open screens, lets time
 * pass with `game.run`, and then reads what is drawn. The guild and dungeon models and the list of
 * notices are module variables. The replaced getters read them at each call, so a test can change
 * them after the game has started.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { setValues } from '../../../world/core/values';
import { ViewLinkCVO } from '../../core/config/ViewLinkCVO';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { tables } from '../../core/registry/tables';
import { hideMoneyBar, showMoneyBar, showTopBar } from '../../core/ui/moneyBar';
import { ViewId } from '../../core/ViewId';
import { BaseModel_T } from '../../framework/BaseModel_T';
import { Manager_T } from '../../framework/Manager_T';
import { KeysObject } from '../../framework/util/KeysObject';
import { MoneyConst } from '../../items/money/MoneyConst';
import { type Game, isOpen, play } from '../../testing/play';
import { DailyActivityId } from '../icons/IconConst';
import { ActivityCenterView } from '../icons/views/ActivityCenterView';
import { activity } from './fixture';
import type { TopInfoView } from './TopInfoView';

const { $_MONEY_GOLD, $_MONEY_COIN, $_MONEY_HONOR, $_MONEY_SOUL } = MoneyConst;
let game: Game;
const start = async () => {
  game = await play({ level: 30, values: { f_checkPoint: 60, f_coin: 99_999, f_gold: 5 } });
};

it('the top bar shows the currencies that the topmost full screen requests', async () => {
  await start();
  showMoneyBar(ViewId.SHOP, $_MONEY_GOLD, $_MONEY_COIN, $_MONEY_HONOR);
  const bar = Manager_T.$_view.f_getView<TopInfoView>(ViewId.TOP_INFO);
  if (!bar) throw new Error('There is no bar');
  // The cells are read anew at each call because the bar rebuilds this list. `Reflect.get` finds
  // the members by name, so the compiler does not report a renamed member here.
  const cells = () =>
    bar.$_moneyInfos.map((cell) => [cell.f_moneyType, Reflect.get(cell, 'x'), Reflect.get(cell, 'amount').f_text]);
  // The first requested currency is at the right and each further one 195 to its left: 520, 325,
  // 130. Honor shows 0 because `start` gives the role none.
  expect(cells()).toEqual([
    [$_MONEY_GOLD, 520, '5'],
    [$_MONEY_COIN, 325, '99999'],
    [$_MONEY_HONOR, 130, '0'],
  ]);
  const [first] = bar.$_moneyInfos;

  // Now a second screen opens above it.
  showTopBar(ViewId.EQM, (request) => {
    Object.assign(request, { $_roleInfo: true, $_isShowFc: true });
    request.f_addBtn($_MONEY_COIN);
    // The second argument leaves out the button for getting more, so `buttons` below is true for
    // coins and false for this currency.
    request.f_addBtn($_MONEY_SOUL, false);
  });
  // Gold changes too, but the upper screen did not request it, so it must not come back. Coins are
  // now shortened: 123,456 is 12.3456 times 万 (10,000) and appears as 12.3万, whereas 99,999 was
  // written out.
  setValues(game.world, game.role, { f_coin: 123_456, f_gold: 6 });
  game.run(100);
  // The bar must reuse the cell object of the first request and only give it another currency.
  expect([bar.$_moneyInfos[0] === first, cells()]).toEqual([
    true,
    [
      [$_MONEY_COIN, 520, '12.3万'],
      [$_MONEY_SOUL, 325, '0'],
    ],
  ]);
  const buttons = bar.$_moneyInfos.map((cell) => !!Reflect.get(cell, 'addButton'));
  const role = () => Reflect.get(bar, 'role') as { level: { f_text: string; visible: boolean } };
  expect(buttons).toEqual([true, false]);
  expect(role().level.f_text).toBe('30级');
  expect(!!Reflect.get(bar, 'power')).toBe(true);

  // Each screen has its own request. Removing the lower one leaves the bar open for `EQM`; it
  // closes only when that request is removed as well.
  hideMoneyBar(ViewId.SHOP);
  expect(isOpen(ViewId.TOP_INFO)).toBe(true);
  // This request replaces the earlier one of `EQM` and does not ask for the role. The level is
  // therefore hidden, and its text stays at 30 although the role reaches 31. Four currencies are
  // closer together, 175 apart instead of 195.
  showMoneyBar(ViewId.EQM, ...[1, 2, 3, 4].map(() => $_MONEY_GOLD));
  setValues(game.world, game.role, { f_level: 31 });
  game.run(100);
  expect(cells().map(([, x]) => x)).toEqual([533, 358, 183, 8]);
  expect(role().level.f_text).toBe('30级');
  expect(role().level.visible).toBe(false);
  hideMoneyBar(ViewId.EQM);
  expect(isOpen(ViewId.TOP_INFO)).toBe(false);
});

it('a tap on a currency opens the screen where the player can get more', async () => {
  await start();
  showMoneyBar(ViewId.SHOP, $_MONEY_COIN);
  const openLink = vi.spyOn(ViewLinkCVO, 'f_gotoTo').mockReturnValue(true);
  Manager_T.$_view.f_getView<TopInfoView>(ViewId.TOP_INFO)?.$_moneyInfos[0].f_click();
  // The expected link comes from the configuration, so the test still holds if the coin's link is
  // changed there.
  expect(openLink.mock.lastCall?.[0]).toBe(GameManager.cvo.f_getMoneyIcon().f_getByType($_MONEY_COIN)?.$_viewLinkId);
});

// The row of entries at the bottom of the home screen. `HomeView2` always hides it, so the test switches it on.
const NOTICE = DailyActivityId.$_ACT_NOTICE;
let notices: ReturnType<typeof activity>[];
let guild: { f_addGuildTip: boolean; f_redPacketSendRed: boolean };
let dungeon: { f_needHomeShowHp: boolean; f_needHomeShowReward: boolean; f_nowLv: number; f_getPassRewardId: number };
beforeEach(() => {
  notices = [];
  guild = Object.assign(new BaseModel_T(), { f_addGuildTip: false, f_redPacketSendRed: false });
  dungeon = Object.assign(new BaseModel_T(), {
    f_needHomeShowHp: false,
    f_needHomeShowReward: false,
    f_nowLv: 7,
    f_getPassRewardId: 3,
  });
});

it('the bottom row lists the functions, guild tips and timed activities that the player can open', async () => {
  await start();
  const timed = { $_showType: 2, f_countdown: 3661 };
  // Activity 3 is left out because its `f_isShow` returns false, and activity 4 because its
  // position is 2 instead of 3. Activity 21 appears only after the player has joined a guild.
  const activities = [
    activity(NOTICE, 3),
    activity(35, 3, timed),
    activity(21, 3, timed),
    activity(3, 3, { ...timed, f_isShow: () => false }),
    activity(4, 2, timed),
  ];
  const table = {
    f_getCvo: (id: number) => activities.find((row) => row.id === id),
    f_getShowPosIds: () => activities.filter((row) => row.$_showPos === 3).map((row) => row.id),
    f_getTypeIds: () => activities.filter((row) => row.$_showType === 2).map((row) => row.id),
    f_getTitleActivityAllInfo: () => new KeysObject(),
    f_getTitleRankActivityAllInfo: () => new KeysObject(),
  };
  tables.register('f_getDailyActivity', () => table as never);
  // Registering the table does not reach a client that has already loaded it, so the loaded one is
  // overridden too.
  Object.defineProperty(GameManager.cvo, 'f_getDailyActivity', { value: () => table });
  vi.spyOn(ActivityCenterView, 'f_getSortDatas').mockImplementation(() => notices);
  models.register('f_getGuild', () => guild as never);
  models.register('f_getGuildCopy', () => dungeon as never);

  const home = models.f_getGame().$_home;
  const row = home?.f_downCenter;
  if (!row) throw new Error('There is no row');
  // Remove the icons at the lower right, which cover the row.
  home.f_leftDown.f_actIcon.f_delAllIcons();
  row.f_switch(true);
  game.run(100);
  /** Returns the ids of the entries (negative for guild tips), whether the arrows are visible, and the width. */
  const list = () => {
    // Drawing directly avoids the delay that `f_updateIcons` has, which the end of this test
    // checks.
    row.f_drawList();
    game.run(100);
    const { $_scroller, $_leftArrow } = row;
    const entries = row.$_list.f_getDataProvider() as { id: number; $_otherType?: number }[];
    return [
      $_scroller.visible ? entries.map((e) => e.id || -(e.$_otherType ?? 0)) : [],
      $_leftArrow.visible,
      $_scroller.width,
    ];
  };
  // A player without a guild does not see the guild's entries.
  expect(list()).toEqual([[35], false, 122]);
  notices = [activity(50, 5)];
  // A single notice is listed as itself. An entry is 122 wide, so two take 244.
  expect(list()).toEqual([[50, 35], false, 244]);
  // Two or more activities of `ActivityCenterView` share the entry `NOTICE`.
  notices.push(activity(51, 5));
  Object.assign(dungeon, { f_needHomeShowHp: true, f_needHomeShowReward: true });
  guild.f_addGuildTip = true;
  if (models.$_role) models.$_role.$_guildId = 1;
  // The three flags set above add the three negative entries. The width stays at 244 for six
  // entries, and an arrow shows that there are more.
  expect(list()).toEqual([[NOTICE, -1, -2, -3, 35, 21], true, 244]);
  expect([game.sees('$_cdTxt', 0), game.sees('$_iconImg', 1)]).toEqual([false, true]);

  const openLink = vi.spyOn(ViewLinkCVO, 'f_gotoTo').mockReturnValue(true);
  game.tap('$_iconImg', 1);
  // The '7' is `f_nowLv` of the dungeon model, passed as text.
  expect(openLink.mock.lastCall?.slice(0, 2)).toEqual([5500, ['7']]);

  const draw = vi.spyOn(row, 'f_drawList');
  // Ten requests in a row must lead to one drawing: none after 900, and exactly one after another
  // 1200.
  for (let i = 0; i < 10; i++) row.f_updateIcons();
  game.run(900);
  const drawnTooEarly = draw.mock.calls.length;
  game.run(1200);
  expect([drawnTooEarly, draw.mock.calls.length]).toEqual([0, 1]);
});

it('a full screen hides the icons of the home screen, but not the bar at the bottom', async () => {
  await start();
  const home = models.f_getGame().$_home;
  const seen = () => [home?.f_leftTop, home?.f_leftCenter, home?.f_bottom].map((part) => part?.f_layers[0].visible);
  const before = seen();
  // Whether the part at the left centre is visible is left open here. The test only requires that
  // closing the screen restores the state from before.
  expect(before).toEqual([true, expect.any(Boolean), true]);
  game.open(ViewId.RANK);
  game.run(200);
  expect(seen()).toEqual([false, false, true]);
  game.close(ViewId.RANK);
  game.run(200);
  expect(seen()).toEqual(before);
});

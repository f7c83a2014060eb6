import { expect, test } from 'vitest';
import { flashDeals } from '../../../world/charge/deals/tables';
import { ActivityEvent } from '../../activity/framework/ActivityConst';
import { activities } from '../../activity/framework/activities';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { EventFunManager } from '../../framework/EventFunManager';
import { DailyActivityId } from '../../home/icons/IconConst';
import { type Game, isOpen, play } from '../../testing/play';
import { DailyChargeInfoCMD } from '../daily/messages';
import { DailySecKillInfoCMD, DailySecKillTimeInfo } from '../deals/messages';

const SCREENS = [ViewId.DAILY_CHARGE, ViewId.DAILY_SEC_KILL, ViewId.DAILY_CHARGE_GIFTS];
const openScreens = () => SCREENS.map(isOpen);
const soldOut = (game: Game, ...groups: number[]) =>
  groups.map((id) => {
    const ids = flashDeals.rows.filter(({ $_groupid }) => $_groupid === id).map((row) => row.id);
    return new DailySecKillTimeInfo({ id, $_groupid: id, $_endtime: game.world.seconds + 3600, $_award: ids });
  });

test('the daily offers panel opens and closes the screen of the selected offer', async () => {
  const game = await play({ level: 30, openDay: 3 });
  game.open(ViewId.DAILY_CHARGE);
  game.run();
  expect([openScreens(), [0, 1, 2].map((i) => game.sees('$_select', i))]).toEqual([
    [true, true, false],
    [true, false, false],
  ]);
  game.tap('$_back', 2);
  expect(openScreens()).toEqual([true, false, true]);
  game.tap('$_close');
  expect(openScreens()).toEqual([false, false, false]);
});

test('sold-out offers disappear from the daily offers panel', async () => {
  const game = await play({ level: 30, openDay: 3 });
  game.open(ViewId.DAILY_CHARGE);
  game.run();
  const running = models.f_getDailySecKill().f_getAct(4) as DailySecKillTimeInfo;
  game.server.push(DailySecKillInfoCMD, { $_list: [...soldOut(game, 1), running] });
  expect([openScreens(), game.text('$_des')]).toEqual([
    [true, true, false],
    '价值300钻石　需本周登录3天　需今日充值60钻石',
  ]);
  game.server.push(DailySecKillInfoCMD, { $_list: soldOut(game, 1, 4) });
  expect(openScreens()).toEqual([true, false, true]);
  game.server.push(DailyChargeInfoCMD, { $_set: 99, $_gifts: [] });
  EventFunManager.f_dispatchFun(models.$_roleDispatcher, ActivityEvent.$_ACTIVITY_VIEW_UPDATE);
  game.run(300);
  expect([openScreens(), activities.runsOfIcon(DailyActivityId.$_DAILY_CHARGE)]).toEqual([[false, false, false], []]);
});

import { expect, it, vi } from 'vitest';
import { ActivityEvent } from '../activity/framework/ActivityConst';
import { models } from '../core/registry/models';
import { BaseModel_T } from '../framework/BaseModel_T';
import { EventFunManager, type Hashed } from '../framework/EventFunManager';
import { DungeonEvent } from '../pve/dungeon/DungeonConst';
import { play } from '../testing/play';
import { SystemMidnightCMD } from './messages';

it('at midnight, the clock is set, then the features are notified in a fixed order', async () => {
  const game = await play();
  const { $_roleDispatcher: role, f_getLogin, f_getItems, f_getMolong } = models;
  const calls: unknown[] = [];
  const $_time = new Date(2024, 4, 9).getTime() / 1000;
  vi.spyOn(f_getMolong(), 'f_doMidnight').mockImplementation(() => {
    calls.push(f_getLogin().$_serverTimeInfo.f_getZeroSec());
  });
  vi.spyOn(f_getItems(), 'f_onMidnight').mockImplementation(() => calls.push('items'));
  const listener = new BaseModel_T();
  const record = (sender: Hashed, event: string) =>
    EventFunManager.f_addFun(sender, event, (...data: unknown[]) => calls.push([event, ...data]), listener);
  record(models.f_getDungeon(), DungeonEvent.$_UPDATE_DUN_COUNT);
  record(models.f_getDungeon(), DungeonEvent.$_DILAO_INIT);
  record(role, ActivityEvent.$_FUFEI_TUISONG);
  record(role, ActivityEvent.$_ACTIVITY_VIEW_UPDATE);
  game.server.push(SystemMidnightCMD, { $_time });
  expect(calls.slice(0, 6)).toEqual([
    $_time,
    [ActivityEvent.$_ACTIVITY_VIEW_UPDATE],
    [DungeonEvent.$_DILAO_INIT],
    [ActivityEvent.$_FUFEI_TUISONG],
    [DungeonEvent.$_UPDATE_DUN_COUNT],
    'items',
  ]);
});

it('notifies the models of a new day once if the player was offline at midnight', async () => {
  const game = await play({ date: new Date(2024, 4, 8, 23, 59, 50) });
  const days: number[] = [];
  const model = new BaseModel_T();
  model.f_newDay = () => days.push(new Date(models.f_getLogin().$_serverTimeInfo.f_serverTime).getDate());
  const goOffline = (ms: number) => {
    game.world.isOpen = false;
    game.world.drop();
    game.run(ms);
    game.world.isOpen = true;
    game.run(2000);
  };
  goOffline(1000);
  expect(days).toEqual([]);
  goOffline(5000);
  goOffline(1000);
  expect(days).toEqual([9]);
});

it('notices a new day even if the timer of the device has stopped and the server sends its time last', async () => {
  const game = await play({ date: new Date(2024, 4, 8, 23), login: false });
  const clock = models.f_getLogin().$_serverTimeInfo;
  const setTime = clock.f_updateServerTime.bind(clock);
  vi.spyOn(clock, 'f_updateServerTime').mockImplementation((time) => setTimeout(setTime, 100, time));
  game.enter();
  const newDay = vi.spyOn(new BaseModel_T(), 'f_newDay');
  const countAfterReconnection = () => {
    game.world.drop();
    game.run(2000);
    return newDay.mock.calls.length;
  };
  expect(countAfterReconnection()).toBe(0);
  const { now } = game.world;
  game.world.now = () => now() + 8 * 3_600_000;
  expect([countAfterReconnection(), countAfterReconnection()]).toEqual([1, 1]);
});

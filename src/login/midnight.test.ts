import { expect, it } from 'vitest';
import { ActivityEvent } from '../activity/framework/ActivityConst';
import { models } from '../core/registry/models';
import { BaseModel_T } from '../framework/BaseModel_T';
import { EventFunManager } from '../framework/EventFunManager';
import { play } from '../testing/play';
import { SystemMidnightCMD } from './messages';

it('at midnight, the clock is set, then the activity lists are updated, then the models are notified', async () => {
  const game = await play();
  const { $_roleDispatcher, f_getLogin } = models;
  const calls: unknown[] = [];
  const model = new BaseModel_T();
  const record = (what: string) => () => calls.push([what, f_getLogin().$_serverTimeInfo.f_getZeroSec()]);
  model.f_newDay = record('models');
  EventFunManager.f_addFun($_roleDispatcher, ActivityEvent.$_ACTIVITY_VIEW_UPDATE, record('lists'), model);
  const $_time = new Date(2024, 4, 9).getTime() / 1000;
  game.server.push(SystemMidnightCMD, { $_time });
  expect(calls.slice(0, 2)).toEqual([
    ['lists', $_time],
    ['models', $_time],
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

import { expect, it } from 'vitest';
import { ActivityEvent } from '../activity/framework/ActivityConst';
import { models } from '../core/registry/models';
import { BaseModel_T } from '../framework/BaseModel_T';
import { EventFunManager } from '../framework/EventFunManager';
import { play } from '../testing/play';
import { SystemMidnightCMD } from './messages';

it('sets the clock, tells the models of a new day, and then those who list activities', async () => {
  const game = await play();
  const { $_roleDispatcher, f_getLogin } = models;
  const told: unknown[] = [];
  const model = new BaseModel_T();
  model.f_newDay = () => told.push(f_getLogin().$_serverTimeInfo.f_getZeroSec());
  EventFunManager.f_addFun($_roleDispatcher, ActivityEvent.$_ACTIVITY_VIEW_UPDATE, () => told.push('list'), model);
  const $_time = new Date(2024, 4, 9).getTime() / 1000;
  game.server.push(SystemMidnightCMD, { $_time });
  expect(told.slice(0, 2)).toEqual([$_time, 'list']);
});

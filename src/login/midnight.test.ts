import { expect, it } from 'vitest';
import { ActivityEvent } from '../activity/framework/ActivityConst';
import { GameManager } from '../core/GameManager';
import { type Models, models } from '../core/registry/models';
import { CampDunEvent, DungeonEvent, GuildBattleEvent } from '../core/upcoming';
import { EventDispatcher } from '../engine';
import { EventFunManager, type Hashed } from '../framework/EventFunManager';
import { ActIconEvent, DailyActivityId } from '../home/icons/IconConst';
import { play } from '../testing/play';
import { SystemMidnightCMD } from './messages';

it('tells the features of a new day in their order', async () => {
  const game = await play();
  const told: unknown[] = [];
  const bring = (name: keyof Models, operation?: string) => {
    const model = Object.assign(new EventDispatcher(), operation && { [operation]: () => told.push(operation) });
    models.bring(name, () => model as never);
    return model;
  };
  const listen = (model: Hashed, ...events: string[]) => {
    for (const event of events) EventFunManager.f_addFun(model, event, (...args) => told.push([event, ...args]), model);
  };
  bring('f_getMolong', 'f_doMidnight');
  bring('f_getChaozhishouchong', 'f_updateEvent');
  bring('f_getItems', 'f_onMidnight');
  listen(bring('f_getSevenLogin'), ActivityEvent.$_SEVEN_LOGIN_INFO);
  listen(bring('f_getGuildBattle'), GuildBattleEvent.$_CHALLENGE_INFO);
  listen(bring('f_getDungeon'), DungeonEvent.$_DILAO_INIT, DungeonEvent.$_UPDATE_DUN_COUNT);
  listen(bring('f_getCampDun'), CampDunEvent.$_MID_NIGHT);
  const { $_roleDispatcher, f_getLogin, f_getActIcon } = GameManager.$_model;
  listen(f_getActIcon(), ActIconEvent.$_SINGLE_UPDATE);
  listen($_roleDispatcher, ActivityEvent.$_ACTIVITY_VIEW_UPDATE, ActivityEvent.$_FUFEI_TUISONG);
  const $_time = new Date(2024, 4, 9).getTime() / 1000;
  game.server.push(SystemMidnightCMD, { $_time });
  expect(f_getLogin().$_serverTimeInfo.f_getZeroSec()).toBe($_time);
  // What some of them tell later is theirs.
  expect(told.slice(0, 11)).toEqual([
    'f_doMidnight',
    'f_updateEvent',
    [ActivityEvent.$_ACTIVITY_VIEW_UPDATE],
    [ActivityEvent.$_SEVEN_LOGIN_INFO],
    [GuildBattleEvent.$_CHALLENGE_INFO],
    [DungeonEvent.$_DILAO_INIT],
    [CampDunEvent.$_MID_NIGHT],
    [ActivityEvent.$_FUFEI_TUISONG],
    [ActIconEvent.$_SINGLE_UPDATE, DailyActivityId.$_DAILY_CHARGE],
    [DungeonEvent.$_UPDATE_DUN_COUNT],
    'f_onMidnight',
  ]);
});

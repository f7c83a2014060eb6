import { expect, it } from 'vitest';
import { countDeed } from '../../../world/core/deeds';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { RedId } from '../../home/red/RedId';
import { play } from '../../testing/play';
import { ActivityConst } from '../framework/ActivityConst';
import { activities } from '../framework/activities';
import { SxylTaskInfo, SxylTaskInfoCMD } from './messages';

const isRed = () => models.red.f_isRed(RedId.TASK_LIST);
const firstTask = () => models.f_getSxyl().f_getTasks(1)[0].$_task_id;

it('a finished task can be claimed and then moves to the end', async () => {
  const game = await play({ level: 60, openDay: 8 });
  // The red dot shows because the player has not opened the list today.
  expect(isRed()).toBe(true);
  game.open(ViewId.ACTIVITY_TITLE, ActivityConst.$_SXYL);
  game.run();
  expect(isRed()).toBe(false);
  expect(game.text('$_desc')).toBe('登录5天');
  expect(game.text('$_count')).toBe('进度(1/5)');

  countDeed(game.world, game.role, 'draw', 10);
  game.run();
  expect(isRed()).toBe(true);
  expect(firstTask()).toBe(107);
  expect(game.text('$_desc')).toBe('招募英雄10次');
  expect(game.text('$_count')).toBe('进度(10/10)');
  game.tap('$_claim');
  game.close(ViewId.GONG_XI_HUO_DE);
  game.run();
  expect([game.server.received(SxylTaskInfoCMD), isRed()]).toEqual([[{ id: 107 }], false]);
  expect(models.f_getSxyl().f_getTasks(1).at(-1)?.$_task_id).toBe(107);
  // Tasks that are not in the table are ignored.
  game.server.push(SxylTaskInfoCMD, { $_tasks: [new SxylTaskInfo({ id: 9, $_progress: 9 })] });
  game.run();
  expect([isRed(), firstTask()]).toEqual([false, 101]);
  // The server decides which tasks the player sees.
  const $_tasks = [103, 102].map((id) => new SxylTaskInfo({ id, $_progress: 0 }));
  game.server.push(SxylTaskInfoCMD, { $_tasks });
  expect(models.f_getSxyl().f_getTasks(1)).toMatchObject([{ $_task_id: 102 }, { $_task_id: 103 }]);
});

it('the tasks of a permanent list can be claimed', async () => {
  const game = await play({ level: 60, openDay: 8 });
  const act = GameManager.cvo.f_getSxyl().f_getSinglyInfo(1) as { $_end: string };
  const { $_end } = act;
  act.$_end = '';
  try {
    countDeed(game.world, game.role, 'draw', 10);
    game.open(ViewId.ACTIVITY_TITLE, ActivityConst.$_SXYL);
    game.tap('$_claim');
    expect(game.server.received(SxylTaskInfoCMD)).toEqual([{ id: 107 }]);
  } finally {
    act.$_end = $_end;
  }
});

it.each([
  [7, false],
  [14, true],
  [15, false],
])('on server day %i the task list is available: %s', async (openDay, isAvailable) => {
  await play({ level: 40, openDay });
  const tabs = [ActivityConst.$_SXYL, ActivityConst.$_SXYL2].map((tab) => activities.f_getIsOpenByIndex(tab));
  expect([tabs, isRed()]).toEqual([[isAvailable, false], isAvailable]);
});

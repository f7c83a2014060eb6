import { beforeEach, describe, expect, it } from 'vitest';
import { opensAt } from '../../../world/content/curve';
import { reward, setValues } from '../../../world/core/values';
import { BADGE, LAST_RANK, MEDAL } from '../../../world/hero/adventurer/tables';
import { OpenCVO } from '../../core/config/OpenCVO';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { EventFunManager } from '../../framework/EventFunManager';
import { Manager_T } from '../../framework/Manager_T';
import { RedId } from '../../home/red/RedId';
import { type Game, play } from '../../testing/play';
import {
  YongzheExchangeCMD,
  YongzheGuildTaskAwardCMD,
  YongzheGuildTaskCMD,
  YongzheHeroChangeCMD,
  YongzheMaoxianzheCMD,
} from './messages';
import type { YongzheBuyView } from './views/YongzheBuyView';
import type { YongzheMaoxianzheView } from './views/YongzheMaoxianzheView';
import { YongzheConst, YongzheEvent } from './YongzheConst';

const { $_VIEW_TYPE_GUILD_TASK, $_TAB_TYPE_02 } = YongzheConst;
let game: Game;
const rank = () => models.f_getYongzheMaoxianzhe();
const tasks = () => models.f_getYongzheGuildTask();
const reds = () => [RedId.ADVENTURERS, RedId.ADVENTURERS_GUILD].map((id) => models.red.f_isRed(id));
const give = (gains: string) => {
  reward(game.world, game.role, gains);
  game.run(700);
};

beforeEach(async () => {
  game = await play({ level: 60 });
});

describe('the adventurer rank', () => {
  it('advances as long as the player can pay, one rank for each response', () => {
    setValues(game.world, game.role, { f_coin: 1_000_000 });
    give(`item,${BADGE},3`);
    expect(reds()[0]).toBe(true);
    game.open(ViewId.YONGZHE);
    const page = (Manager_T.$_view.f_getView(ViewId.YONGZHE) as unknown as { $__currentView: YongzheMaoxianzheView })
      .$__currentView;
    const power = game.role.values.f_fight;
    expect([game.text('$_curName'), game.text('$_needLabel0')]).toEqual(['见习冒险者', '3/1']);
    for (let tick = 0; tick < 4; tick++) {
      page.f_advance();
      page.f_advance();
      game.run(300);
    }
    expect([rank().$_curLv, game.server.received(YongzheMaoxianzheCMD).length]).toEqual([4, 3]);
    expect(game.role.values.f_fight).toBeGreaterThan(power);
    expect(game.sees('$_curStar3')).toBe(true);
    expect(game.sees('$_curStar4')).toBe(false);
    expect(reds()[0]).toBe(false);
  });

  it('cannot advance beyond the last rank', () => {
    game.server.push(YongzheMaoxianzheCMD, { $_result: 0, lv: LAST_RANK });
    game.open(ViewId.YONGZHE);
    expect(game.sees('$_yimanji')).toBe(true);
    expect(game.sees('$_advanceBtn')).toBe(false);
    expect(game.sees('$_nextGroup')).toBe(false);
  });

  it('does not change if the server refuses the request', () => {
    game.server.push(YongzheMaoxianzheCMD, { $_result: 0, lv: LAST_RANK });
    game.server.push(YongzheMaoxianzheCMD, { $_result: 7, lv: 3 });
    expect([rank().$_curLv, game.toasts()]).toEqual([LAST_RANK, ['道具不足']]);
  });

  it('is reset on logout', () => {
    game.server.push(YongzheMaoxianzheCMD, { $_result: 0, lv: LAST_RANK });
    rank().f_init();
    expect(rank().$_curLv).toBe(0);
  });
});

describe('commissions', () => {
  const task = ($_taskType: number, $_getIndex: number, $_progress: number) => ({ $_taskType, $_getIndex, $_progress });
  const push = ($_mode: number, ...$_tasks: ReturnType<typeof task>[]) =>
    game.server.push(YongzheGuildTaskCMD, { $_mode, $_tasks });

  it('move to the top of the list when their reward can be claimed', () => {
    // The progress of this commission is the player's place in the ranking, so it is reached when the number is small
    // enough. At first, many players of the server are stronger.
    expect(tasks().f_getTask(6)?.$_progress).toBeGreaterThan(100);
    setValues(game.world, game.role, { f_fight: 1_000_000 });
    game.run(400);
    expect(tasks().f_getTask(6)?.$_progress).toBe(1);
    push(0, task(5, 0, 19), task(6, 0, 100), task(7, 0, 0));
    game.run(400);
    expect(reds()[1]).toBe(true);
    expect(tasks().f_tabViewRed(1)).toBe(true);
    expect(tasks().f_tabViewRed(0)).toBe(false);
    game.open(ViewId.YONGZHE, $_VIEW_TYPE_GUILD_TASK, $_TAB_TYPE_02);
    // Close the banner that announces a finished goal, because it covers the panel.
    game.close(ViewId.AIM_TASK_TOP_TIPS);
    expect([0, 1, 2, 3].map((i) => game.text('$_taskDesc', i))).toEqual([
      '战力排名进入本服前100名',
      '通关主线20关',
      '上阵5名英雄',
      '击败主线首领25次',
    ]);
    expect([0, 1, 2].map((i) => game.text('$_progress', i))).toEqual(['当前：100', '(19/20)', '(0/1)']);
    game.tap('$_layerBack', 0);
    expect(game.server.received(YongzheGuildTaskAwardCMD)).toEqual([{ $_taskType: 6, $_index: 1 }]);
    expect(tasks().f_getTask(6)?.$_getIndex).toBe(1);
  });

  it.each([
    ['progress below the target is not claimable', 9, 0, 2, false],
    ['progress at the target is claimable', 9, 0, 3, true],
    ['a commission to reach place 100 in the ranking is claimable at place 100', 6, 0, 100, true],
    ['a commission to reach place 100 in the ranking is not claimable at place 101', 6, 0, 101, false],
    ['a commission whose last reward has been claimed is not claimable', 7, 1, 1, false],
  ] as const)('%s', (_, type, claimed, progress, expected) => {
    push(0);
    push(1, task(type, claimed, progress));
    push(1, task(type, claimed, progress));
    expect([tasks().$_taskList.length, tasks().f_singleRed(type)]).toEqual([1, expected]);
  });
});

it.each([
  ['ten badges buy one medal', 1, 25, [1, 2], 2],
  ['one medal buys five crystals', 5, 3, [5, 15], 3],
])('the amount to buy is always a multiple of what one trade gives: %s', (_, id, held, [first, maxAmount], trades) => {
  give(`item,${id === 1 ? BADGE : MEDAL},${held}`);
  const view = game.open<YongzheBuyView & { f_hide(): boolean }>(ViewId.YONGZHE_BUY);
  view.f_setData(id);
  expect(view.$_buyNum).toBe(first);
  game.tap('$_maxBtn');
  expect(view.$_buyNum).toBe(maxAmount);
  view.f_setNum(maxAmount - 0.5);
  expect(view.$_buyNum % first).toBe(0);
  game.tap('$_maxBtn');
  game.tap('$_rightBtn');
  expect(game.server.received(YongzheExchangeCMD)).toEqual([{ id, $_count: trades }]);
});

it('the last level of a grade leads to the next grade', () => {
  const grade = models.f_getWeijie();
  grade.f_updateLv(1, 5);
  expect(grade.f_nextGrade).toBe(2);
  expect(grade.f_nextLv).toBe(1);
  expect(grade.f_weijieRed()).toBe(false);
  grade.f_updateLv(3, 5);
  expect(grade.f_getNextLvConfig()).toBeUndefined();
});

it('when the server has replaced a hero with another one, the client raises an event with the data of both', () => {
  const grade = models.f_getWeijie();
  const heard: unknown[] = [];
  EventFunManager.f_addFun(grade, YongzheEvent.$_YONGZHE_HERO_CHANGE, (change: unknown) => heard.push(change), grade);
  const change = { $_oldId: 1, $_curId: 3, $_oldAttr: new Map(), $_curAttr: new Map([[1, 5]]) };
  game.server.push(YongzheHeroChangeCMD, change);
  expect(heard).toEqual([change]);
});

it('a player who has just unlocked the adventurers’ guild can earn the badges for his next rank', async () => {
  game = await play({ level: opensAt(OpenCVO.$_MAOXIAN_WEIJIE), values: { f_coin: 0 } });
  game.open(ViewId.YONGZHE, $_VIEW_TYPE_GUILD_TASK, YongzheConst.$_TAB_TYPE_03);
  game.tap('$_layerBack');
  game.open(ViewId.YONGZHE);
  game.tap('$_advanceBack');
  expect(rank().$_curLv).toBe(2);
});

import { beforeEach, expect, it } from 'vitest';
import { heroItem } from '../../../world/content/ids';
import { growTo } from '../../../world/core/testers';
import { giveItem, itemsOf } from '../../../world/items/stores/things';
import { GameManager } from '../../core/GameManager';
import { serverSeconds } from '../../core/net/serverTime';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { Manager_T } from '../../framework/Manager_T';
import { RedId } from '../../home/red/RedId';
import { type Game, isOpen, play } from '../../testing/play';
import * as messages from './messages';
import { Help, RewardTaskConst } from './RewardTaskConst';
import type { RewardTaskInfoView } from './views/RewardTaskInfoView';
import { RewardTaskLevelTips } from './views/RewardTaskLevelTips';

const { $_REWARD_TASK_PERSON: OWN, $_REWARD_TASK_TEAM: TEAM } = RewardTaskConst;
/**
 * Tasks for a role of level 60. The first needs a hero of the camp 曙光 with one star, the second a team, the third the
 * hero 103.
 */
const EASY = 2010;
const JOINT = 2100;
const NAMED = 2200 + 106;

let game: Game;
const model = () => models.f_getRewardTask();
const offer = (board: number, ...tasks: number[]) => {
  game.role.bounty.boards[board] = tasks.map((task, i) => ({ slot: i + 1, task, start: 0, isCut: false, heroes: [] }));
};

/** Lets the first task run for this many seconds. */
function pass(seconds: number): void {
  game.role.bounty.boards[OWN][0].start -= seconds;
  controls.$_rewardTask.f_sendSort(OWN);
  game.run();
}

beforeEach(async () => {
  game = await play({ level: 60, openDay: 10 });
  for (const card of [103, 106, 204, 304, 305]) giveItem(game.world, game.role, heroItem(card));
  game.role.values.f_rewardCoin = 20_000;
  offer(OWN, EASY, NAMED, EASY + 1);
  offer(TEAM, JOINT);
  game.world.drop();
  game.runUntil(() => game.world.sessions.size > 0 && models.f_getLogin().$_isLogin, 'the player is logged in again');
  game.run(2000);
});

it("the select button finds a matching hero, the task ends by the server's clock and pays its reward once", () => {
  game.open(ViewId.REWARD_TASK);
  game.run();
  game.tap('$_button');
  game.tap('$_btn2');
  expect(game.toasts()).toEqual(['派遣的英雄尚未满足任务要求']);
  game.tap('$_add');
  game.tap('$_btn2');
  expect([game.toasts(), isOpen(ViewId.REWARD_TASK_INFO), model().f_getWorkingList(OWN).length]).toEqual([
    ...[['英雄们出发了！'], false, 1],
  ]);
  // Hero 106 must not be chosen, because another task of the board asks for it by name.
  const [{ $_heroIdList }] = game.server.received(messages.RewardTaskStartCMD);
  expect(game.role.items.things.find(({ id }) => id === $_heroIdList[0])?.item).toBe(heroItem(103));
  controls.$_rewardTask.f_sendGetAward(OWN, 1);
  game.run();
  expect(game.toasts()).toEqual(['条件尚未达到']);

  pass(3600);
  for (let i = 0; i < 2; i++) {
    controls.$_rewardTask.f_sendGetAward(OWN, 1);
    game.run();
  }
  expect([game.role.bounty.boards[OWN][0].start, game.toasts(), game.role.deeds.bounty]).toEqual([
    -1,
    ['奖励已领取'],
    1,
  ]);
  expect(model().f_getWorkingList(OWN)).toEqual([]);
});

it('finishing a task early costs diamonds in proportion to the remaining time', () => {
  const hero = game.role.items.things.find(({ item }) => item === heroItem(103))?.id ?? 0;
  controls.$_rewardTask.f_sendStart(OWN, 1, [hero]);
  game.run();
  pass(900);
  const { f_gold } = game.role.values;
  controls.$_rewardTask.f_sendTaskBeQuick(OWN, 1);
  game.run();
  expect(f_gold - game.role.values.f_gold).toBe(2);
  expect(model().f_getLeft(model().f_getTask(OWN, 1))).toBeLessThanOrEqual(1);
  game.run(12_000);
  expect(models.red.f_isRed(RedId.BOUNTY)).toBe(true);
  controls.$_rewardTask.f_sendGetAll(OWN);
  game.run();
  expect(game.role.bounty.boards[OWN][0].start).toBe(-1);
});

it('the server rejects heroes that do not match the task, do not exist or are listed twice', () => {
  const idOf = (card: number) => game.role.items.things.find(({ item }) => item === heroItem(card))?.id ?? 0;
  const tries: readonly (readonly [slot: number, heroes: number[], answer: string])[] = [
    [1, [idOf(204)], '条件尚未达到'],
    [1, [999_999], '暂时无法这样操作'],
    [2, [idOf(106), idOf(106)], '暂时无法这样操作'],
    [9, [idOf(103)], '操作失败，请稍后再试'],
  ];
  for (const [slot, heroes, answer] of tries) {
    controls.$_rewardTask.f_sendStart(OWN, slot, heroes);
    game.run();
    expect([slot, game.toasts()]).toEqual([slot, [answer]]);
  }
  expect(game.role.values.f_rewardCoin).toBe(20_000);
});

it('a team task needs a hero that another player lends', () => {
  game.open(ViewId.REWARD_TASK, TEAM);
  game.run();
  game.tap('$_button');
  game.tap('$_area');
  game.tap('$_btn2');
  expect(game.toasts()).toEqual(['组队悬赏需要自己的英雄和一名援助英雄']);
  game.tap('$_frame', 1);
  expect(isOpen(ViewId.REWARD_TASK_SELECT)).toBe(true);
  game.tap('$_choose');
  game.tap('$_btn2');
  expect([game.toasts(), game.role.bounty.boards[TEAM][0].start > 0]).toEqual([['英雄们出发了！'], true]);
});

it('team tasks that were sent yesterday do not use up the limit of today', () => {
  const board = game.role.bounty.boards;
  const yesterday = game.world.seconds - 24 * 3600;
  board[TEAM] = [1, 2, 3].map((slot) => ({ slot, task: JOINT, start: yesterday, isCut: false, heroes: [] }));
  board[TEAM].push({ slot: 4, task: JOINT, start: 0, isCut: false, heroes: [] });
  controls.$_rewardTask.f_sendSort(TEAM);
  game.run();
  controls.$_rewardTask.f_sendGetAll(TEAM);
  game.run();
  expect([model().f_getTaskIdList(TEAM), board[TEAM].map(({ slot }) => slot)]).toEqual([[4], [4]]);
});

it('a hero that has just left for a task cannot be chosen for the next one', () => {
  const idOf = (card: number) => game.role.items.things.find(({ item }) => item === heroItem(card))?.id ?? 0;
  const first = idOf(103);
  const release = game.server.hold();
  controls.$_rewardTask.f_sendStart(OWN, 1, [first]);
  const isFree = (id: number) =>
    model()
      .f_getFreeHeroes(OWN)
      .some((hero) => hero.id === id);
  expect(isFree(first)).toBe(false);
  release();
  game.run();
  game.open(ViewId.REWARD_TASK_INFO, GameManager.cvo.f_getRewardTask().f_getCVO(EASY + 1), OWN, 3);
  game.tap('$_add');
  const view = Manager_T.$_view.f_getView<RewardTaskInfoView>(ViewId.REWARD_TASK_INFO);
  const [second = 0] = view?.$_choosingList ?? [];
  expect([second > 0, second === first]).toEqual([true, false]);
  // The second hero leaves for a task while the window is open.
  game.server.push(messages.RewardTaskWorkingCMD, { $_type: OWN, $_heroIdList: [first, second] });
  game.run();
  expect(view?.$_choosingList).toEqual([]);
});

it('a lent hero can neither be sent on tasks nor be used as material until the player takes it back', () => {
  const { id = 0 } = game.role.items.things.find(({ item }) => item === heroItem(305)) ?? {};
  controls.$_rewardTask.f_sendSetHelp(Help.LEND, id, 0);
  game.run();
  expect([game.toasts(), model().f_isHelp({ id }), model().f_helpLeft]).toEqual([
    ['该英雄已经可以援助其他玩家了'],
    true,
    5,
  ]);
  expect(
    model()
      .f_getFreeHeroes(OWN)
      .some((hero) => hero.id === id),
  ).toBe(false);
  expect(models.f_getItems().f_getHeroItem(id)?.f_isCanSmelt).toBe(false);
  controls.$_rewardTask.f_sendSetHelp(Help.TAKE_BACK, id, 0);
  game.run();
  expect([model().f_isHelp({ id }), game.toasts()]).toEqual([false, []]);
});

it('lists heroes of real players, which are free again when their task is finished early', () => {
  const other = game.world.newRole('other', game.role.server, '伙伴');
  growTo(game.world, other, 9);
  const hero =
    itemsOf(other).find(({ item }) => item === heroItem(305)) ?? giveItem(game.world, other, heroItem(305))[0];
  game.world.askAs(other, messages.RewardTaskHelpCMD, { $_type: Help.LEND, $_heroID: hero.id, $_index: 0 });
  controls.$_rewardTask.f_sendGetHelpList();
  game.run();
  const lent = () => [...model().$_helpHeroData.values()].filter(({ $_playerId }) => $_playerId === other.id);
  expect(lent()).toHaveLength(1);
  const own = game.role.items.things.find(({ item }) => item === heroItem(103))?.id ?? 0;
  controls.$_rewardTask.f_sendStart(TEAM, 1, [own, lent()[0].id]);
  game.run();
  expect(other.bounty.lent[0].until).toBeGreaterThan(serverSeconds());
  controls.$_rewardTask.f_sendTaskBeQuick(TEAM, 1);
  game.run();
  expect(other.bounty.lent[0].until).toBeLessThanOrEqual(serverSeconds());
});

it('a refresh replaces only tasks that have not begun, and asks first if a valuable one would be lost', () => {
  const hero = game.role.items.things.find(({ item }) => item === heroItem(103))?.id ?? 0;
  controls.$_rewardTask.f_sendStart(OWN, 1, [hero]);
  game.run();
  game.open(ViewId.REWARD_TASK);
  game.run();
  game.tap('$_refresh');
  game.tap('确定');
  const [running, ...offered] = game.role.bounty.boards[OWN];
  expect([running.task, running.start > 0, offered.length, model().f_getFree(OWN)]).toEqual([EASY, true, 6, 1]);
});

it('ignores unknown tasks, and announces a new level except when the first level arrives', () => {
  const state = (slot: number, task: number) => ({ $_slot: slot, $_task: task, $_start: 0, $_isCut: false });
  const tasks = [state(1, EASY), state(2, 32_000)].map((one) => new messages.RewardTaskState(one));
  game.server.push(messages.RewardTaskRefreshCMD, { type: OWN, $_tasks: tasks });
  game.server.push(messages.RewardTaskInfoCMD, { $_type: OWN, $_serverIndex: 2, $_start: 5, $_isCut: false });
  expect([model().f_getTaskIdList(OWN), model().f_getTask(OWN, 2)]).toEqual([[1], [0, 0, false]]);

  const level = ($_level: number) => {
    game.server.push(messages.RewardTaskLevelCMD, { $_level, $_personCnt: 0, $_teamCnt: 0 });
    return Manager_T.$_tip.f_isOpenning(RewardTaskLevelTips);
  };
  model().$_levelData = {};
  expect([level(3), level(3), level(4)]).toEqual([false, false, true]);
  expect([game.text('$_before'), game.text('$_after')]).toEqual(['LV.3', 'LV.4']);
});

it('a privilege shortens a task, and the red dot appears one second after its end', () => {
  const now = serverSeconds();
  const whole = model().f_getDuration([EASY, now, false]);
  expect(model().f_getDuration([EASY, now, true])).toBeLessThan(whole);
  const isLit = (start: number) => {
    model().$_personTaskData.set(1, [EASY, start, false]);
    return model().f_havePerAward();
  };
  expect([isLit(now - whole), isLit(now - whole - 1), isLit(-1)]).toEqual([false, true, false]);
});

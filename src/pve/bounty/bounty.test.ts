import { beforeEach, expect, it } from 'vitest';
import { heroItem } from '../../../world/content/ids';
import { growTo } from '../../../world/core/testers';
import { giveItem, itemsOf } from '../../../world/items/stores/things';
import { serverSeconds } from '../../core/net/serverTime';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { Manager_T } from '../../framework/Manager_T';
import { RedId } from '../../home/red/RedId';
import { type Game, isOpen, play } from '../../testing/play';
import * as messages from './messages';
import { Help, RewardTaskConst, RewardTaskEvent } from './RewardTaskConst';
import { RewardTaskInfoView } from './views/RewardTaskInfoView';
import { RewardTaskLevelTips } from './views/RewardTaskLevelTips';

const { $_REWARD_TASK_PERSON: OWN, $_REWARD_TASK_TEAM: TEAM } = RewardTaskConst;
// Tasks for a role of level 60
/** Requires a hero of the camp 曙光 (dawn). */
const CAMP_TASK = 2010;
const TEAM_TASK = 2100;
/** Requires the hero with the card 106. */
const CARD_TASK = 2200 + 106;

let game: Game;
const model = () => models.f_getRewardTask();
/** Replaces the tasks of a board. None of the new ones has begun. */
const setTasks = (board: number, ...tasks: number[]) => {
  game.role.bounty.boards[board] = tasks.map((task, i) => ({ slot: i + 1, task, start: 0, isCut: false, heroes: [] }));
};

/** Continues as if the first task had begun this many seconds earlier. */
function letTaskRun(seconds: number): void {
  game.role.bounty.boards[OWN][0].start -= seconds;
  controls.$_rewardTask.f_sendSort(OWN);
  game.run();
}

beforeEach(async () => {
  game = await play({ level: 60, openDay: 10 });
  for (const card of [103, 106, 204, 304, 305]) giveItem(game.world, game.role, heroItem(card));
  game.role.values.f_rewardCoin = 20_000;
  setTasks(OWN, CAMP_TASK, CARD_TASK, CAMP_TASK + 1);
  setTasks(TEAM, TEAM_TASK);
  game.run();
  game.world.drop();
  game.runUntil(() => game.world.sessions.size > 0 && models.f_getLogin().$_isLogin, 'the player is logged in again');
  game.run(2000);
});

it('the player sends an automatically selected hero on a task and claims the reward', () => {
  game.open(ViewId.REWARD_TASK);
  game.run();
  game.tap('$_button');
  game.tap('$_btn2');
  expect(game.toasts()).toEqual(['派遣的英雄尚未满足任务要求']);
  game.tap('$_add');
  game.tap('$_btn2');
  expect(game.toasts()).toEqual(['英雄们出发了！']);
  expect(isOpen(ViewId.REWARD_TASK_INFO)).toBe(false);
  expect(model().f_getWorkingList(OWN)).toHaveLength(1);
  // Hero 106 must stay, because another task on the board requires him.
  const [{ $_heroIdList }] = game.server.received(messages.RewardTaskStartCMD);
  expect(game.role.items.things.find(({ id }) => id === $_heroIdList[0])?.item).toBe(heroItem(103));
  controls.$_rewardTask.f_sendGetAward(OWN, 1);
  game.run();
  expect(game.toasts()).toEqual(['条件尚未达到']);

  letTaskRun(3600);
  for (let i = 0; i < 2; i++) {
    controls.$_rewardTask.f_sendGetAward(OWN, 1);
    game.run();
  }
  expect(game.role.bounty.boards[OWN][0].start).toBe(-1);
  expect(game.toasts()).toEqual(['奖励已领取']);
  expect(game.role.deeds.bounty).toBe(1);
  expect(model().f_getWorkingList(OWN)).toEqual([]);
});

it('if the player cannot do a task, the automatic selection takes the suitable heroes whom he has', () => {
  // Requires two heroes with enough stars and three heroes of a camp, but the player has only hero 204 of this camp.
  setTasks(OWN, CAMP_TASK + 51);
  game.open(ViewId.REWARD_TASK);
  game.run();
  game.tap('$_button');
  const chosen = () =>
    RewardTaskInfoView.$_chooseList.map((id) => game.role.items.things.find((one) => one.id === id)?.item);
  game.tap('$_add');
  expect([chosen(), game.toasts()]).toEqual([[103, 103, 204].map(heroItem), []]);
  // Now enough heroes have the stars, so another tap only selects heroes of the camp.
  game.tap('$_add');
  expect(chosen()).toEqual([heroItem(204)]);
});

it('the player is told once that his heroes have left, even if the connection breaks when he starts the task', () => {
  const hero = game.role.items.things.find(({ item }) => item === heroItem(103))?.id ?? 0;
  game.server.breakAfter(messages.RewardTaskStartCMD);
  controls.$_rewardTask.f_sendStart(OWN, 1, [hero]);
  game.run(10_000);
  expect(game.toasts()).toContain('英雄们出发了！');
  controls.$_rewardTask.f_sendTaskBeQuick(OWN, 1);
  game.run();
  expect(game.toasts()).toEqual([]);
});

it('finishing a task early costs diamonds in proportion to the remaining time', () => {
  const hero = game.role.items.things.find(({ item }) => item === heroItem(103))?.id ?? 0;
  controls.$_rewardTask.f_sendStart(OWN, 1, [hero]);
  game.run();
  letTaskRun(900);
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

it('the server refuses a team that does not meet the requirements of the task', () => {
  const idOf = (card: number) => game.role.items.things.find(({ item }) => item === heroItem(card))?.id ?? 0;
  const attempts: readonly (readonly [slot: number, heroes: number[], message: string])[] = [
    [1, [idOf(204)], '条件尚未达到'],
    [1, [999_999], '操作失败，请稍后再试'],
    [2, [idOf(106), idOf(106)], '操作失败，请稍后再试'],
    [9, [idOf(103)], '暂时无法这样操作'],
  ];
  for (const [slot, heroes, message] of attempts) {
    controls.$_rewardTask.f_sendStart(OWN, slot, heroes);
    game.run();
    expect([slot, game.toasts()]).toEqual([slot, [message]]);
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

it("a claimed team task does not count towards today's limit if it began yesterday", () => {
  const board = game.role.bounty.boards;
  const yesterday = game.world.seconds - 24 * 3600;
  board[TEAM] = [1, 2, 3].map((slot) => ({ slot, task: TEAM_TASK, start: yesterday, isCut: false, heroes: [] }));
  board[TEAM].push({ slot: 4, task: TEAM_TASK, start: 0, isCut: false, heroes: [] });
  controls.$_rewardTask.f_sendSort(TEAM);
  game.run();
  controls.$_rewardTask.f_sendGetAll(TEAM);
  game.run();
  // The client counts every claimed task on the board towards today's limit. So the server removes yesterday's tasks
  // when the player claims their rewards.
  expect([model().f_getTaskIdList(TEAM), board[TEAM].map(({ slot }) => slot)]).toEqual([[4], [4]]);
});

it('the server sells no refresh when the player has done all team tasks of the day', () => {
  game.role.bounty.free = [0, 0];
  game.role.bounty.boards[TEAM] = [1, 2, 3].map((slot) => ({
    slot,
    task: TEAM_TASK,
    start: -1,
    isCut: false,
    heroes: [],
  }));
  const { f_gold } = game.role.values;
  controls.$_rewardTask.f_sendRefresh(TEAM);
  game.run();
  expect([game.toasts().length, game.role.values.f_gold]).toEqual([1, f_gold]);
});

it('the player cannot use a hero while he lends him to others', () => {
  const { id = 0 } = game.role.items.things.find(({ item }) => item === heroItem(305)) ?? {};
  controls.$_rewardTask.f_sendSetHelp(Help.LEND, id, 0);
  game.run();
  expect(game.toasts()).toEqual(['该英雄已经可以援助其他玩家了']);
  expect(model().f_isHelp({ id })).toBe(true);
  expect(model().f_helpLeft).toBe(5);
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

it("another player's hero is free again when the team task is finished early", () => {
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

it('the player is told if somebody else has borrowed the hero whom he had chosen', () => {
  const other = game.world.newRole('other', game.role.server, '伙伴');
  growTo(game.world, other, 9);
  const [hero] = giveItem(game.world, other, heroItem(305));
  game.world.askAs(other, messages.RewardTaskHelpCMD, { $_type: Help.LEND, $_heroID: hero.id, $_index: 0 });
  game.open(ViewId.REWARD_TASK, TEAM);
  game.run();
  game.tap('$_button');
  game.tap('$_area');
  game.tap('$_frame', 1);
  const lent = [...model().$_helpHeroData.values()].find(({ $_playerId }) => $_playerId === other.id);
  model().raise(RewardTaskEvent.$_REWARD_TASK_SELECT, [lent, 1]);
  game.close(ViewId.REWARD_TASK_SELECT);
  // A third player takes the hero.
  other.bounty.lent[0].until = game.world.seconds + 3600;
  game.tap('$_btn2');
  expect(game.toasts()).toEqual(['来晚了一步，已被他人抢先']);
});

it('a refresh replaces only the tasks that have not begun', () => {
  const hero = game.role.items.things.find(({ item }) => item === heroItem(103))?.id ?? 0;
  controls.$_rewardTask.f_sendStart(OWN, 1, [hero]);
  game.run();
  game.open(ViewId.REWARD_TASK);
  game.run();
  game.tap('$_refresh');
  game.tap('确定');
  const [running, ...offered] = game.role.bounty.boards[OWN];
  expect(running.task).toBe(CAMP_TASK);
  expect(running.start).toBeGreaterThan(0);
  expect(offered).toHaveLength(6);
  expect(model().f_getFree(OWN)).toBe(1);
});

it('the client ignores tasks that its table does not contain', () => {
  const state = (slot: number, task: number) =>
    new messages.RewardTaskState({ $_slot: slot, $_task: task, $_start: 0, $_isCut: false });
  const tasks = [state(1, CAMP_TASK), state(2, 32_000)];
  game.server.push(messages.RewardTaskRefreshCMD, { type: OWN, $_tasks: tasks });
  game.server.push(messages.RewardTaskInfoCMD, { $_type: OWN, $_serverIndex: 2, $_start: 5, $_isCut: false });
  expect([model().f_getTaskIdList(OWN), model().f_getTask(OWN, 2)]).toEqual([[1], [0, 0, false]]);
});

it('a new bounty level is announced, but not the level that arrives at login', () => {
  const isAnnounced = ($_level: number) => {
    game.server.push(messages.RewardTaskLevelCMD, { $_level, $_personCnt: 0, $_teamCnt: 0 });
    return Manager_T.$_tip.f_isOpenning(RewardTaskLevelTips);
  };
  model().$_levelData = {};
  expect(isAnnounced(3)).toBe(false);
  expect(isAnnounced(3)).toBe(false);
  expect(isAnnounced(4)).toBe(true);
  expect([game.text('$_before'), game.text('$_after')]).toEqual(['LV.3', 'LV.4']);
});

it('the bounty privilege shortens a task', () => {
  const now = serverSeconds();
  const duration = model().f_getDuration([CAMP_TASK, now, false]);
  expect(model().f_getDuration([CAMP_TASK, now, true])).toBeLessThan(duration);
});

it('the red dot appears after the end of a task and disappears when the reward is claimed', () => {
  const now = serverSeconds();
  const duration = model().f_getDuration([CAMP_TASK, now, false]);
  const hasRedDot = (start: number) => {
    model().$_personTaskData.set(1, [CAMP_TASK, start, false]);
    return model().f_havePerAward();
  };
  expect(hasRedDot(now - duration)).toBe(false);
  expect(hasRedDot(now - duration - 1)).toBe(true);
  expect(hasRedDot(-1)).toBe(false);
});

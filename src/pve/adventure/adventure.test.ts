import { beforeEach, expect, it, vi } from 'vitest';
import { growTo } from '../../../world/core/testers';
import { setValues } from '../../../world/core/values';
import { giveItem } from '../../../world/items/stores/things';
import { createBoards } from '../../../world/pve/adventure/boards';
import { GOLD_KEY } from '../../../world/pve/adventure/goods';
import { finishMission, rowOf, startMission } from '../../../world/pve/adventure/missions';
import { missions } from '../../../world/pve/adventure/tables';
import { SceneType } from '../../battle/flow/SceneType';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import { ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import { fightOut } from '../../testing/fights';
import { type Game, isOpen, play } from '../../testing/play';
import { CELLS, COLUMNS, MaoXianConst as Event, ROWS } from './MaoXianConst';
import type { MaoXianOverView } from './menus/views/MaoXianOverView';
import {
  MaoXianEnemyCMD,
  MaoXianFightHandlerCMD,
  MaoXianInitCMD,
  MaoXianMoneyHandlerCMD,
  MaoXianSingleCMD,
} from './messages';
import type { MaoXianFinishData } from './records';
import { findPath } from './views/findPath';
import { MaoXianEnterView } from './views/MaoXianEnterView';
import type { MaoXianView } from './views/MaoXianView';

let game: Game;
const model = () => models.f_getMaoXian();
const run = () => game.role.adventure.run as NonNullable<typeof game.role.adventure.run>;
const board = () => Manager_T.$_view.f_getView<MaoXianView>(ViewId.MAO_XIAN) as MaoXianView;
const tapCell = (cell: number) => board().f_walkTo(cell % COLUMNS, Math.floor(cell / COLUMNS));
const cellActions = () => game.server.received(MaoXianSingleCMD).map(({ $_gridId, $_type }) => [$_gridId, $_type]);

/** Enters the first mission and opens its board with these events on its cells. */
function begin(events: Readonly<Record<number, number>> = {}): void {
  game.open(ViewId.MAO_XIAN_ENTER1);
  game.tap('$_button');
  game.tap('$_ok');
  game.run(1000);
  game.close(ViewId.MAO_XIAN_TASK);
  game.close(ViewId.MAO_XIAN_TECH_T_IPS);
  run().pages = [0, 1].map(() => Array.from({ length: CELLS }, (_, cell) => events[cell] ?? Event.$_WALK));
  run().open = Array.from({ length: CELLS }, (_, cell) => cell);
  run().groups = Object.fromEntries(Object.keys(events).map((cell) => [cell, 1]));
  game.world.drop();
  game.run(20_000);
  game.toasts();
}
beforeEach(async () => {
  game = await play({ login: false });
  growTo(game.world, game.role, 1);
  game.enter();
});

it('after a tap, the hint on the intelligence gauge only appears while the gauge is more than half full', () => {
  const isHintShownWith = (f_qingbao: number) => {
    setValues(game.world, game.role, { f_qingbao });
    game.run();
    return model().f_isQingbaoRed;
  };
  expect(isHintShownWith(4000)).toBe(true);
  model().f_resetAni();
  // The gauge holds 10,000. At 0, the hint is hidden, because the player cannot pay for a mission. When he can pay
  // again, the hint appears in spite of the earlier tap.
  expect([4000, 9000, 4500, 0, 4000].map(isHintShownWith)).toEqual([false, true, false, false, true]);
});

it('the path search finds a short way over free cells', () => {
  const isAnyFree = () => true;
  const path = (from: [number, number], to: [number, number], isFree: (x: number, y: number) => boolean = isAnyFree) =>
    findPath(isFree, from, to)
      ?.map(({ X, Y }) => `${X}${Y}`)
      .join(' ');
  // Cells are written as column and row.
  expect(path([0, 0], [1, 1])).toBe('00 10 11');
  expect(path([0, 4], [1, 2])).toBe('04 03 13 12');
  // Only the cells in the first column, the first row and the last row are free.
  expect(path([1, 0], [1, 4], (x, y) => x === 0 || y === 0 || y === 4)).toBe('10 00 01 02 03 04 14');
  expect(path([0, 0], [3, 4], (x) => x !== 2)).toBeUndefined();
  // Each cell is checked at most once for each of its neighbours.
  const isFree = vi.fn(isAnyFree);
  path([0, 0], [3, 4], isFree);
  expect(isFree.mock.calls.length).toBeLessThanOrEqual(4 * COLUMNS * ROWS);
});

it('every board has a portal, except in missions whose goal is to beat all monsters', () => {
  for (const type of [Event.$_TYPE_NORMAL, Event.$_TYPE_BOX, Event.$_TYPE_MONSTER, Event.$_TYPE_BOSS]) {
    for (let i = 0; i < 50; i++) {
      const events = createBoards(type, Math.random).flat();
      const portals = events.filter((event) => event === Event.$_PORTAL_OUT).length;
      expect(portals).toBe(type === Event.$_TYPE_MONSTER ? 0 : 2);
    }
  }
});

it('the player can change the destination while the explorer is walking', () => {
  begin();
  const before = cellActions().length;
  tapCell(1);
  game.run();
  // The path is 17, 13, 9, 5, 1. The explorer is now moving to cell 9.
  expect(model().$_currentIndex).toBe(9);
  tapCell(11);
  game.run(2000);
  expect(model().$_currentIndex).toBe(11);
  expect(run().at).toBe(11);
  expect(cellActions().slice(before)).toEqual([[11, 0]]);
});

it('the player removes chests and barriers with an item, with diamonds or with a hero', () => {
  begin({ 0: Event.$_BOX_GOLD, 1: Event.$_BOX_COPPER, 2: Event.$_ROADBLOCK, 3: Event.$_A_NO_OPEN });
  giveItem(game.world, game.role, GOLD_KEY);
  game.run();
  tapCell(0);
  game.run();
  game.tap('$_use');
  game.run();
  expect(game.toasts().join()).toMatch(/英雄经验\+\d+，金币\+\d+/);
  tapCell(1);
  game.run();
  game.tap('$_use');
  expect([game.server.received(MaoXianMoneyHandlerCMD), run().task]).toEqual([[{ $_gridId: 1 }], 2]);

  // The player chooses the hero in the bottom menu.
  tapCell(2);
  game.run();
  game.tap('$_fight');
  expect(game.toasts()).toContain('请先在下方选择一名英雄');
  game.tap('$_area');
  game.tap('$_fight');
  expect(game.toasts()).toContain('英雄解决了难题，但受了些轻伤');
  expect(run().team.filter(({ hp, maxHp }) => hp < maxHp)).toHaveLength(1);

  for (let i = 0; i < 4; i++) tapCell(3);
  game.run(1000);
  expect(run().pages[0].slice(0, 4)).toEqual([0, 0, 0, 0]);
  expect(run().task).toBe(3);
});

it('an average player always has a hero who can remove a barrier', () => {
  const daysWithoutHero = [1, 5, 9, 20, 45, 100].filter((day) => {
    const role = game.world.newRole(`player${day}`, game.role.server, `玩家${day}`);
    growTo(game.world, role, day);
    const mission = missions.rows.find((row) => row.$_diff === role.adventure.level);
    if (mission) startMission(game.world, role, mission);
    const { pages: [board] = [], team = [], open } = role.adventure.run ?? {};
    board[0] = Event.$_ROADBLOCK;
    open?.push(0);
    for (const { id } of team) game.world.askAs(role, MaoXianFightHandlerCMD, { $_gridId: 0, $_heroId: id });
    return board[0] !== Event.$_WALK;
  });
  expect(daysWithoutHero).toEqual([]);
});

it('the number of heroes in a fight is limited to the number of monsters', () => {
  begin({ 5: Event.$_FIGHT });
  tapCell(5);
  game.run();
  game.tap('$_ok');
  expect(game.toasts()).toEqual(['请选择出战的英雄']);
  for (const hero of [0, 1, 2]) game.tap('$_area', hero);
  expect(game.toasts()).toEqual(['出战的英雄不能比怪物多']);
});

it('heroes who fall in a fight have no HP left afterwards', () => {
  begin({ 5: Event.$_FIGHT });
  const [first, second] = model().$_saveData;
  tapCell(5);
  game.run();
  for (const hero of [0, 1]) game.tap('$_area', hero);
  game.tap('$_ok');
  fightOut(game, 'enemies');
  game.run();
  expect([first, second].map(({ id }) => model().f_getHp(id))).toEqual([0, 0]);
  expect([isOpen(ViewId.GAME_OVER_FAIL), run().enemies[5]]).toEqual([true, expect.any(Object)]);
});

it('a fight after a talk can be won against other monsters than the first time', () => {
  begin({ 3: Event.$_TALK_FIGHT });
  const fight = (group: number, hp: number) => {
    const cards = GameManager.cvo.f_getMaoXianMonster().f_getCVO(group)?.$_monster ?? [];
    controls.$_maoXian.f_sendMaoXianEnenmyHp(3, new Map(cards.map((card) => [card, hp])));
    controls.$_maoXian.f_sendMaoXianBattle();
    game.run();
    return run().beaten;
  };
  expect([fight(1, 1), fight(2, 0)]).toEqual([0, 1]);
});

it('when the next board begins, the client forgets the beaten monsters, but keeps living ones', () => {
  begin({ 5: Event.$_FIGHT });
  const { $_missionId, $_page } = model();
  const [beaten, wounded] = [1, 2].map((group) => GameManager.cvo.f_getMaoXianMonster().f_getCVO(group));
  const hpOfAll = (hp: number, cards: readonly number[] = []) => cards.map((card): [number, number] => [card, hp]);
  const $_cells = [
    { $_gridId: 5, $_group: 1, $_hp: hpOfAll(0, beaten?.$_monster) },
    { $_gridId: 6, $_group: 2, $_hp: hpOfAll(1, wounded?.$_monster) },
  ];
  game.server.push(MaoXianEnemyCMD, { $_cells });
  const pushBoard = (page: number) =>
    game.server.push(MaoXianInitCMD, { $_currentIndex: 17, $_time: 0, $_missionId, $_page: page, $_events: [] });
  pushBoard($_page);
  expect(model().f_isBeaten(5)).toBe(true);
  // The server sends the monsters of a board before the board itself, so living monsters may already belong to the new
  // one.
  pushBoard($_page + 1);
  expect([5, 6].map((cell) => model().f_getMonsterGroup(cell))).toEqual([undefined, 2]);
});

it('the heroes of a running mission have their line-up positions after a login', async () => {
  game = await play({ login: false });
  growTo(game.world, game.role, 1);
  const mission = rowOf(1);
  if (mission) startMission(game.world, game.role, mission);
  game.enter();
  const positions = models
    .f_getItems()
    .f_getHeroStore()
    .f_getBattleList()
    .flatMap((hero) => hero?.pos ?? []);
  expect(model().$_saveData.map(({ pos }) => pos)).toEqual(positions);
});

it('a talk that leads to a fight closes without the fight if the mission ends', () => {
  begin({ 3: Event.$_TALK_FIGHT });
  tapCell(3);
  game.run();
  expect(isOpen(ViewId.NPC_TALK)).toBe(true);
  finishMission(game.world, game.role, true);
  game.run(3000);
  expect(isOpen(ViewId.MAO_XIAN_OVER)).toBe(true);
  expect(isOpen(ViewId.NPC_TALK)).toBe(false);
  expect(models.f_getBattle().$_curType).not.toBe(SceneType.$_MAOXIAN);
});

it('the last portal ends the mission', () => {
  begin({ 3: Event.$_PORTAL_OUT, 7: Event.$_KEY });
  tapCell(3);
  expect(game.toasts()).toEqual(['传送门关闭着，找到钥匙才能打开']);
  tapCell(7);
  game.run(1000);
  tapCell(3);
  game.run(1000);
  expect([model().$_page, model().$_currentIndex]).toEqual([2, 17]);
  run().open = run().pages[1].map((_, cell) => cell);
  run().pages[1][3] = Event.$_PORTAL_OUT;
  giveItem(game.world, game.role, Event.$_ITEM_KEY);
  game.world.drop();
  game.run(20_000);
  tapCell(3);
  game.run(1000);
  expect(model().$_missionId).toBe(0);
  expect(model().f_isFinished(1)).toBe(true);
  expect(model().exp).toBe(20);
  expect([isOpen(ViewId.MAO_XIAN_OVER), isOpen(ViewId.MAO_XIAN_ENTER1)]).toEqual([true, true]);
  // The result must not list the key, because it is lost at the end of the mission.
  const result = Manager_T.$_view.f_getView<MaoXianOverView>(ViewId.MAO_XIAN_OVER)?.f_getBackData()[0];
  expect((result as MaoXianFinishData).$_itemInfoList.map((one) => one.f_base_id)).not.toContain(Event.$_ITEM_KEY);
});

it('each tap sweeps an explored mission once', () => {
  game.role.adventure.passed = { 1: 100 };
  game.world.drop();
  game.run(20_000);
  game.open(ViewId.MAO_XIAN_ENTER1);
  const cost = model().f_costOf(GameManager.cvo.f_getMaoXianMission().f_getMissions(model().$_level)[0]);
  setValues(game.world, game.role, { f_qingbao: 1.5 * cost });
  for (let i = 0; i < 2; i++) {
    game.tap('$_button');
    game.close(ViewId.GONG_XI_HUO_DE);
    game.run(500);
  }
  expect(game.role.values.f_qingbao).toBe(0.5 * cost);
  expect(game.toasts().at(-1)).toBe(word('maoXianIV22', cost));
});

it('the magic item removes the monsters that the player taps', () => {
  begin({ 5: Event.$_FIGHT, 6: Event.$_A_HAVE });
  giveItem(game.world, game.role, Event.$_ITEM_MAGIC);
  game.run();
  game.tap('$_spec');
  game.run(1000);
  expect([board().$_spec?.y, board().$_lifted.numChildren]).toEqual([1090, 1]);
  tapCell(5);
  game.run(1000);
  expect(run().beaten).toBe(1);
  expect(model().f_getEventInfo(5).$_eventId).toBe(0);
  expect(board().$_mask.visible).toBe(false);
  expect(board().$_lifted.numChildren).toBe(0);
});

it('the mission list `MaoXianEnterView` refuses difficulties for which the player is too weak', () => {
  const { $_view } = Manager_T;
  const { $_VIEW1 } = ViewLevel_T;
  // The game shows `MaoXianEnterView1` on this screen, so register the other class for this test.
  $_view.f_registerView(ViewId.MAO_XIAN_ENTER1, MaoXianEnterView, $_VIEW1, 0, 0, null, ViewSizeType_T.$_FULL);
  const missions = GameManager.cvo.f_getMaoXianMission();
  game.role.adventure.passed = { 1: 100 };
  game.world.drop();
  game.run(20_000);
  game.open(ViewId.MAO_XIAN_ENTER1);
  expect(game.text('$_chosen')).toBe('难度1');
  expect(game.sees('$_sweep')).toBe(true);
  expect(game.sees('$_sweep', 1)).toBe(false);
  const power = game.role.values.f_fight;
  const line = (difficulty: number) => `难度${difficulty} 战力要求${missions.f_getDiffCombat(difficulty)}`;
  const highest = [...missions.$_diffList.keys()].filter((key) => missions.f_getDiffCombat(key) <= power).length;
  game.tap('$_difficulty');
  game.tap(line(highest + 1));
  expect([game.toasts(), game.text('$_chosen')]).toEqual([['战力不足，无法挑战该难度'], '难度1']);
  game.run();
  game.tap('$_difficulty');
  game.tap(line(highest));
  expect([game.text('$_chosen'), game.text('$_name')]).toEqual([
    `难度${highest}`,
    missions.f_getMissions(highest)[0].$_name,
  ]);
  expect(isOpen(ViewId.MAO_XIAN_DIFF_SELECT)).toBe(false);
});

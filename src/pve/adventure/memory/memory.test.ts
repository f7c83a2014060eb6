import { beforeEach, expect, it } from 'vitest';
import { giveItem } from '../../../../world/items/stores/things';
import { EYE, HOURGLASS } from '../../../../world/pve/adventure/goods';
import { rowOf, startMission } from '../../../../world/pve/adventure/missions';
import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import type { Image } from '../../../engine';
import { Manager_T } from '../../../framework/Manager_T';
import { type Game, isOpen, play } from '../../../testing/play';
import { MaoXianConst } from '../MaoXianConst';
import { MaoXianBoxAllInfoCMD, MaoXianBoxOpenCMD } from '../messages';
import { MaoXianBoxInfo } from '../records';

const { $_BOX_STATE_CLOSE, $_BOX_STATE_HAVE_OPEN, $_BOX_STATE_ALPHA } = MaoXianConst;
const MISSION = 4;
// Milliseconds
/** Slightly more than the 10 seconds for which all cards are face up at the beginning. */
const MEMORIZING_TIME = 11_000;
/** Time in which an opened card turns over, and turns back if it does not match. */
const TURNING_TIME = 1500;

let game: Game;
const model = () => models.f_getMaoXian();
const timeLeft = () => model().$_boxTime - game.world.seconds;
const stateOf = (card: number) => model().$_boxAllInfo.get(card)?.$_state;
const isFound = (card: number) => [$_BOX_STATE_HAVE_OPEN, $_BOX_STATE_ALPHA].some((state) => state === stateOf(card));
/** Returns the indices of the cards, grouped by picture. */
const pairs = () => {
  const all = [...model().$_boxAllInfo.values()];
  return [...new Set(all.map(({ $_eventId }) => $_eventId))].map((picture) =>
    all.filter(({ $_eventId }) => $_eventId === picture).map(({ $_index }) => $_index),
  );
};
const open = (...cards: number[]) => {
  for (const card of cards) {
    game.tap(`$_shiban${card}`);
    game.run(TURNING_TIME);
  }
};
/** Confirms the task, which starts the game. */
const begin = () => {
  game.tap('$_ok');
};

beforeEach(async () => {
  game = await play({ level: 38, adventure: { level: 1, exp: 0, passed: { 1: 100, 2: 100, 3: 100 } } });
  GameManager.$_save.put(model().f_getSaveKey(MaoXianConst.$_TYPE_CARD) ?? '', 1);
  game.open(ViewId.MAO_XIAN_ENTER1);
  const row = rowOf(MISSION);
  if (row) startMission(game.world, game.role, row);
  game.run(800);
});

it('the mission succeeds when all pairs have been found', () => {
  expect([isOpen(ViewId.MAO_XIAN2), isOpen(ViewId.MAO_XIAN_TASK)]).toEqual([true, true]);
  begin();
  game.tap('$_icon0');
  expect(game.server.received(MaoXianBoxOpenCMD)).toEqual([]);
  game.run(MEMORIZING_TIME);

  const [[a, twin], [b]] = pairs();
  const before = timeLeft();
  open(a, b);
  expect(stateOf(a)).toBe($_BOX_STATE_CLOSE);
  expect(stateOf(b)).toBe($_BOX_STATE_CLOSE);
  expect(timeLeft()).toBeLessThan(before - 2);
  open(a, twin);
  expect(isFound(twin)).toBe(true);
  expect(model().$_taskProgress).toBe(1);
  expect(model().$_search).toBe(10);

  for (const pair of pairs().slice(1)) open(...pair);
  game.run(2500);
  expect(isOpen(ViewId.MAO_XIAN2)).toBe(false);
  expect(isOpen(ViewId.MAO_XIAN_ENTER1)).toBe(true);
  expect(game.text('$_tar')).toBe('冒险成功');
  expect(game.role.adventure.passed[MISSION]).toBe(100);
});

it('a card shows its picture even if the server only sends it when the card is opened', () => {
  begin();
  game.run(MEMORIZING_TIME);
  const $_boxes = [...model().$_boxAllInfo.values()].map(({ $_index }) => new MaoXianBoxInfo({ $_index }));
  const picture = model().$_boxAllInfo.get(0)?.$_eventId;
  game.server.push(MaoXianBoxAllInfoCMD, { $_showTime: 0, $_boxes });
  open(0);
  expect(game.part<Image>('$_icon0').source).toBe(`mxwf_card_${picture}_png`);
});

it('the player can still open cards after he has used the eye while two cards were face up', () => {
  begin();
  game.run(MEMORIZING_TIME);
  giveItem(game.world, game.role, EYE, 1);
  game.run();
  const [[a], [b]] = pairs();
  game.tap(`$_shiban${a}`);
  game.run(TURNING_TIME);
  game.tap(`$_shiban${b}`);
  game.run(400);
  // Use the eye, an item that shows all cards for a few seconds.
  game.tap('$_spec');
  game.run(6000);
  open(a);
  expect(stateOf(a)).toBe(MaoXianConst.$_BOX_STATE_OPEN);
});

it('the cards turn over when the server sends them again in another state', () => {
  begin();
  game.run(MEMORIZING_TIME);
  const [[a, twin]] = pairs();
  open(a);
  const $_boxes = [...model().$_boxAllInfo.values()].map((card) => {
    const $_state = card.$_index === twin ? $_BOX_STATE_ALPHA : $_BOX_STATE_CLOSE;
    return new MaoXianBoxInfo({ ...card, $_state });
  });
  game.server.push(MaoXianBoxAllInfoCMD, { $_showTime: 0, $_boxes });
  game.run(TURNING_TIME);
  expect([a, twin].map((card) => game.part<Image>(`$_icon${card}`).visible)).toEqual([false, true]);
});

it('the game continues after the player has left the board and returned', () => {
  begin();
  game.run(MEMORIZING_TIME);
  game.tap('$_close');
  Manager_T.$_view.f_show(ViewId.MAO_XIAN2);
  game.run(1500);
  const [pair] = pairs();
  open(...pair);
  expect(isFound(pair[0])).toBe(true);
});

it('the mission fails if the time runs out while the player is not looking at the board', () => {
  game.tap('$_ok');
  game.tap('$_close');
  game.run(200_000);
  expect(model().$_missionId).toBe(MISSION);
  Manager_T.$_view.f_show(ViewId.MAO_XIAN2);
  game.run(1500);
  expect(model().$_missionId).toBe(0);
  expect(game.text('$_tar')).toBe('冒险结束');
  expect(game.role.adventure.passed[MISSION]).toBeUndefined();
});

it('the player can still confirm the task and start the game after a new login', () => {
  game.world.drop();
  game.enter();
  // The mission list must lead to the memory board.
  Manager_T.$_view.f_show(ViewId.MAO_XIAN_ENTER1);
  game.run();
  expect([isOpen(ViewId.MAO_XIAN), isOpen(ViewId.MAO_XIAN2)]).toEqual([false, true]);
  begin();
  expect(model().$_boxAllInfo.size).toBe(20);
});

it('the task stays open until the server has begun the game', () => {
  // Some servers send the cards before the player confirms the task.
  const $_boxes = Array.from({ length: 20 }, (_, $_index) => new MaoXianBoxInfo({ $_index }));
  game.server.push(MaoXianBoxAllInfoCMD, { $_showTime: 0, $_boxes });
  // The connection is lost before the server receives the confirmation.
  game.world.drop();
  begin();
  game.run(30_000);
  begin();
  game.run();
  expect([model().$_boxTime > 0, isOpen(ViewId.MAO_XIAN_TASK)]).toEqual([true, false]);
});

it('the task does not cover the cards while the player memorizes them, even if the time limit arrives later', () => {
  begin();
  model().$_boxTime = 0;
  game.tap('$_close');
  Manager_T.$_view.f_show(ViewId.MAO_XIAN2);
  game.run();
  expect([model().$_isInMemoryTime, isOpen(ViewId.MAO_XIAN_TASK)]).toEqual([true, false]);
});

it('the hourglass adds time, and the eye shows all cards again', () => {
  begin();
  game.run(MEMORIZING_TIME);
  game.tap('$_hp');
  expect(game.toasts().at(-1)).toBe('没有时光沙漏了，可以在商店购买');
  for (const item of [HOURGLASS, EYE]) giveItem(game.world, game.role, item, 1);
  game.run(1100);
  const before = timeLeft();
  game.tap('$_hp');
  expect(timeLeft()).toBeGreaterThan(before + 7);
  game.tap('$_spec');
  expect(model().$_isInMemoryTime).toBe(true);
  game.run(5000);
  expect(model().$_isInMemoryTime).toBe(false);
});

import { beforeEach, expect, it, vi } from 'vitest';
import { growTo } from '../../../world/core/testers';
import { GameManager } from '../../core/GameManager';
import { serverSeconds } from '../../core/net/serverTime';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import { type Game, isOpen, play } from '../../testing/play';
import { GTradeConst, GTradeLabel } from './GTradeConst';
import type { GTradeView } from './views/GTradeView';

const { $_DIDUI_FUCHOU, $_DIDUI_XIEZHU, $_DIDUI_TUFEI_LOSS, $_DIDUI_TUFEI_WIN } = GTradeConst;
/** Number of days since the server opened. The role has the progress of an average player on this day. */
const DAY = 30;
let game: Game;
const model = () => models.f_getGTrade();
const setting = (id: number) => GameManager.cvo.f_getGTrade().f_number(id);
/** Returns the lines that `run` writes to the log. */
function loggedBy(run: () => void): string[] {
  const trace = vi.spyOn(Manager_T.$_log, 'f_trace').mockImplementation(() => {});
  run();
  const lines = trace.mock.calls.map(([, text]) => String(text)).filter((text) => text.startsWith('** '));
  trace.mockRestore();
  return lines;
}

beforeEach(async () => {
  game = await play({ openDay: DAY, login: false });
  growTo(game.world, game.role, DAY);
  game.enter();
  game.run();
});

it('the generated caravans, enemies and calls for help are sorted and have valid values', () => {
  const { $_shangduiList: cars, $_diduiList: enemies, $_xiezhuList: calls } = model();
  expect(cars).toHaveLength(10);
  expect(enemies).toHaveLength(10);
  expect(calls).toHaveLength(10);
  for (const { $_carId, $_goodsCount, $_robCount, $_startTime } of cars) {
    expect([1, 2, 3]).toContain($_carId);
    expect($_goodsCount >= 20_000 && $_goodsCount < 40_000).toBe(true);
    expect($_robCount).toBe(Math.floor($_goodsCount / 10));
    expect(serverSeconds() - $_startTime >= 1000 && serverSeconds() - $_startTime < 2001).toBe(true);
  }
  const isSorted = (list: number[]) => list.every((value, i) => !i || list[i - 1] <= value);
  expect(isSorted(cars.map(({ $_goodsCount }) => -$_goodsCount))).toBe(true);
  const types = enemies.map(({ $_type }) => $_type);
  expect(types.every((type) => [$_DIDUI_FUCHOU, $_DIDUI_TUFEI_LOSS, $_DIDUI_TUFEI_WIN].includes(type as 1))).toBe(true);
  expect(isSorted(types)).toBe(true);
  expect(calls.every(({ $_type }) => $_type === $_DIDUI_XIEZHU)).toBe(true);
  expect(isSorted(calls.map(({ $_startTime }) => $_startTime))).toBe(true);
});

it('the actions of the player only write to the log', () => {
  const enemy = model().$_diduiList[0].id;
  const act = () => {
    controls.$_gTrade.f_startCar(2);
    controls.$_gTrade.f_rob(1);
    controls.$_gTrade.f_reveng(enemy);
    controls.$_gTrade.f_help(5);
  };
  const lines = ['** 开始押镖，镖车id: 2', '** 抢夺镖车，id: 1', `** 复仇，镖车id: ${enemy}`, '** 协助，镖车id: 5'];
  expect([loggedBy(act), loggedBy(act)]).toEqual([lines, lines]);
  model().$_atkCnt = setting(GTradeLabel.ATTACKS);
  expect(loggedBy(act)).toEqual([lines[0], lines[3]]);
  model().$_isRunning = false;
  expect(loggedBy(act)).toEqual([lines[0]]);
  game.run();
  expect(game.toasts()).toEqual([...Array(2).fill('抢夺次数不足'), ...Array(3).fill(word('gtradeIV34'))]);
});

it('the map shows the remaining time of the journey and of its present section, and the caravans with the most goods', () => {
  model().$_timeRunStart = serverSeconds() - (setting(GTradeLabel.LENGTH) - 600);
  const view = game.open<GTradeView>(ViewId.G_TRADE);
  game.run();
  expect(view.$_headList.map(({ f_data }) => f_data)).toEqual(model().$_shangduiList.slice(0, 3));
  expect([game.text('$_lbLeftTime'), game.text('$_lbTimeBuji')]).toEqual([
    expect.stringMatching(/00:(10:00|09:5\d)$/),
    expect.stringMatching(/00:(10:00|09:5\d)$/),
  ]);
});

it('the map stays open when other screens open', () => {
  game.open(ViewId.G_TRADE);
  expect(game.close(ViewId.G_TRADE, { outside: true })).not.toBe(true);
  expect(isOpen(ViewId.G_TRADE)).toBe(true);
});

it('the buttons of the map show a sample caravan and the rewards of the guild guard', () => {
  game.open(ViewId.G_TRADE);
  game.run();
  game.tap('$_imgBuji');
  expect([isOpen(ViewId.G_TRADE_JIESUAN), game.sees('$_scroller2')]).toEqual([true, true]);
  game.close(ViewId.G_TRADE_JIESUAN);
  game.tap('$_imgReward');
  expect(isOpen(ViewId.GWARD_RANK)).toBe(true);
});

it('an offer of supplies waits until the map is open', () => {
  model().f_onBujiEvtPush();
  expect([isOpen(ViewId.G_TRADE_BUJI_EVT), model().$_lastBujiEvtState]).toEqual([false, 1]);
  game.open(ViewId.G_TRADE);
  game.run();
  expect(isOpen(ViewId.G_TRADE_BUJI_EVT)).toBe(true);
  game.close(ViewId.G_TRADE_BUJI_EVT);
  model().f_onBujiEvtPush();
  game.run();
  expect([isOpen(ViewId.G_TRADE_BUJI_EVT), model().$_lastBujiEvtState]).toEqual([true, 0]);
});

it('the player cannot choose a cart when no runs are left', () => {
  game.open(ViewId.G_TRADE_SELECT_CAR);
  game.run();
  expect(loggedBy(() => game.tap('$_imgGo', 1))).toEqual(['** 开始押镖，镖车id: 2']);
  model().$_yabiaoCnt = setting(GTradeLabel.RUNS);
  expect(loggedBy(() => game.tap('$_imgGo', 1))).toEqual([]);
  expect(game.toasts()).toEqual(['今天的护送次数已用完']);
});

it('a player who has used no attempts cannot buy any', () => {
  for (const kind of [0, 1, 2]) model().f_showCheckBuy(kind);
  game.run();
  expect(game.toasts()).toEqual(['进攻次数充足，无需购买', '复仇次数充足，无需购买', '协助次数充足，无需购买']);
});

it('the table returns the last cart if the number is too high', () => {
  const table = GameManager.cvo.f_getGTrade();
  expect([0, 2, 9].map((kind) => table.f_getCarConfById(kind)?.id)).toEqual([undefined, 2, 3]);
});

it('closing the map returns to the previous scene', () => {
  controls.map.f_showGuild();
  game.run(3000);
  game.close();
  const scene = models.f_getScene();
  const before = scene.f_sceneId;
  game.open(ViewId.G_TRADE);
  game.run();
  expect(scene.f_sceneId).not.toBe(before);
  game.tap('$_btnCloseBack');
  expect([isOpen(ViewId.G_TRADE), scene.f_sceneId]).toEqual([false, before]);
});

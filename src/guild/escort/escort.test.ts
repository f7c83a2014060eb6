import { beforeEach, expect, it, vi } from 'vitest';
import { growTo } from '../../../world/core/testers';
import { ATTACKS, RECOVERY } from '../../../world/guild/escort/tables';
import { completeGuides } from '../../../world/home/guide/completeGuides';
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
/** Progress that the device stores for each role. */
const progress = () => {
  const { $_isRunning, f_leftYaBiaoCnt, f_leftAtkCnt, $_curScore, $_curGuildScore } = model();
  return [$_isRunning, f_leftYaBiaoCnt, f_leftAtkCnt, $_curScore, $_curGuildScore];
};
/** Logs out and starts the client again with this role. */
const enterAgain = (role = game.role) => {
  controls.$_login.f_doLoginOut(false, false);
  game = game.playAs(role);
  game.enter();
  game.run();
};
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
  expect([cars.length, enemies.length, calls.length]).toEqual([10, 10, 10]);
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

it('the player can only fight while his own caravan is on its way', () => {
  const fightAll = () => {
    controls.$_gTrade.f_rob(1);
    controls.$_gTrade.f_reveng(model().$_diduiList[0].id);
    controls.$_gTrade.f_help(5);
  };
  expect(loggedBy(fightAll)).toEqual([]);
  game.run();
  expect(game.toasts()).toEqual(Array(3).fill(word('gtradeIV34')));
  const enemy = model().$_diduiList[0].id;
  expect(loggedBy(() => controls.$_gTrade.f_startCar(2))).toEqual(['** 开始押镖，镖车id: 2']);
  expect(loggedBy(fightAll)).toEqual(['** 抢夺镖车，id: 1', `** 复仇，镖车id: ${enemy}`, '** 协助，镖车id: 5']);
  const { $_shangduiList, $_diduiList, $_xiezhuList, f_leftAtkCnt, f_leftAssistCnt, $_curScore } = model();
  expect([$_shangduiList.length, $_diduiList.length, $_xiezhuList.length]).toEqual([9, 9, 9]);
  // Revenge uses up an attempt to rob.
  expect([f_leftAtkCnt, f_leftAssistCnt, $_curScore > 3]).toEqual([ATTACKS - 2, 2, true]);
});

it('the player regains his attempts to rob one by one', () => {
  controls.$_gTrade.f_startCar(2);
  controls.$_gTrade.f_rob(1);
  controls.$_gTrade.f_rob(2);
  const { $_curScore } = model();
  expect(model().f_leftAtkCnt).toBe(ATTACKS - 2);
  // The client's copy of the server's clock may be a second late.
  game.run(RECOVERY * 1000 + 1000);
  expect(model().f_leftAtkCnt).toBe(ATTACKS - 1);
  game.run(RECOVERY * 1000);
  expect([model().f_leftAtkCnt, model().f_arrive()?.$_carId]).toEqual([ATTACKS, 2]);
  expect([model().$_isRunning, model().$_curScore > $_curScore + 15]).toEqual([false, true]);
  controls.$_gTrade.f_startCar(1);
  controls.$_gTrade.f_rob(3);
  expect(model().f_leftAtkCnt).toBe(ATTACKS - 1);
});

it('the map shows the remaining time of the journey and of its present section, and the caravans with the most goods', () => {
  controls.$_gTrade.f_startCar(1);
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
  expect(Manager_T.$_view.f_hide(ViewId.G_TRADE, false, true)).not.toBe(true);
  expect(isOpen(ViewId.G_TRADE)).toBe(true);
});

it('the buttons of the map show the rewards of the caravan and of the score', () => {
  controls.$_gTrade.f_startCar(1);
  game.open(ViewId.G_TRADE);
  game.run();
  game.tap('$_imgBuji');
  expect([isOpen(ViewId.G_TRADE_JIESUAN), game.sees('$_scroller2')]).toEqual([true, true]);
  Manager_T.$_view.f_hide(ViewId.G_TRADE_JIESUAN);
  game.tap('$_imgReward');
  expect(game.sees('护送积分：0/20')).toBe(true);
});

it('an offer of guards waits until the map is open', () => {
  model().f_onBujiEvtPush();
  expect([isOpen(ViewId.G_TRADE_BUJI_EVT), model().$_lastBujiEvtState]).toEqual([false, 1]);
  game.open(ViewId.G_TRADE);
  game.run();
  expect(isOpen(ViewId.G_TRADE_BUJI_EVT)).toBe(true);
  Manager_T.$_view.f_hide(ViewId.G_TRADE_BUJI_EVT);
  model().f_onBujiEvtPush();
  game.run();
  expect([isOpen(ViewId.G_TRADE_BUJI_EVT), model().$_lastBujiEvtState]).toEqual([true, 0]);
});

it('the player can send three caravans per day', () => {
  game.open(ViewId.G_TRADE_SELECT_CAR);
  game.run();
  expect(loggedBy(() => game.tap('$_imgGo', 1))).toEqual(['** 开始押镖，镖车id: 2']);
  expect(isOpen(ViewId.G_TRADE_SELECT_CAR)).toBe(false);
  model().$_yabiaoCnt = setting(GTradeLabel.RUNS);
  game.open(ViewId.G_TRADE_SELECT_CAR);
  game.run();
  game.tap('$_imgGo', 1);
  expect(game.toasts()).toEqual([word('escortSent'), '今天的护送次数已用完']);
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
  Manager_T.$_view.f_hideAll();
  const scene = models.f_getScene();
  const before = scene.f_sceneId;
  game.open(ViewId.G_TRADE);
  game.run();
  expect(scene.f_sceneId).not.toBe(before);
  game.tap('$_btnCloseBack');
  expect([isOpen(ViewId.G_TRADE), scene.f_sceneId]).toEqual([false, before]);
});

it('new caravans replace those that have arrived', () => {
  game.open(ViewId.G_TRADE);
  const { $_shangduiList: before } = model();
  before[3].$_startTime = serverSeconds() - setting(GTradeLabel.LENGTH);
  game.run(2000);
  const { $_shangduiList: now } = model();
  expect([now.length, now.includes(before[3]), before.filter((car) => now.includes(car)).length]).toEqual([
    10,
    false,
    9,
  ]);
});

it('the chat icon returns to its position when the map closes', () => {
  const position = () => [models.f_getChat().chatIcon.$_touchGroup.x, models.f_getChat().chatIcon.$_touchGroup.y];
  const before = position();
  game.open(ViewId.G_TRADE);
  expect(position()).not.toEqual(before);
  Manager_T.$_view.f_hide(ViewId.G_TRADE);
  game.run();
  expect(position()).toEqual(before);
});

it('if the caravan arrives while the map is closed, its rewards are shown as soon as the map opens', () => {
  controls.$_gTrade.f_startCar(1);
  model().$_timeRunStart = serverSeconds() - setting(GTradeLabel.LENGTH) - 10;
  game.open(ViewId.G_TRADE);
  game.run(500);
  expect(isOpen(ViewId.G_TRADE_JIESUAN)).toBe(true);
  Manager_T.$_view.f_hide(ViewId.G_TRADE_JIESUAN);
  game.run(100);
  expect([game.sees('$_imgStart'), game.sees('$_lbLeftTime')]).toEqual([true, false]);
});

it('the device saves the progress of each role', () => {
  const { role } = game;
  const other = game.world.newRole('other', role.server, '阿强');
  completeGuides(other);
  controls.$_gTrade.f_startCar(1);
  controls.$_gTrade.f_rob(1);
  const saved = progress();
  expect(saved.slice(0, 3)).toEqual([true, setting(GTradeLabel.RUNS) - 1, ATTACKS - 1]);
  enterAgain(other);
  expect(progress()).toEqual([false, setting(GTradeLabel.RUNS), ATTACKS, 0, 0]);
  enterAgain(role);
  expect(progress()).toEqual(saved);
});

it("the guild's score is reset every Monday, and the rest of the progress every day", () => {
  const HOUR = 3_600_000;
  controls.$_gTrade.f_startCar(1);
  controls.$_gTrade.f_rob(1);
  const { $_curScore: scoreOfRobbery } = model();
  // The game begins on a Wednesday morning. In the evening, the caravan has arrived.
  game.sleep(12 * HOUR);
  game.open(ViewId.G_TRADE);
  game.run();
  const score = model().$_curScore;
  expect([isOpen(ViewId.G_TRADE_JIESUAN), score > scoreOfRobbery]).toEqual([true, true]);
  game.sleep(12 * HOUR);
  expect(progress()).toEqual([false, setting(GTradeLabel.RUNS), ATTACKS, 0, score]);
  controls.$_login.f_doLoginOut(false, false);
  game.sleep(4 * 24 * HOUR);
  enterAgain();
  expect(progress()).toEqual([false, setting(GTradeLabel.RUNS), ATTACKS, 0, 0]);
});

it('an open list updates when attempts are regained and when entries expire', () => {
  game.open(ViewId.G_TRADE);
  controls.$_gTrade.f_startCar(1);
  controls.$_gTrade.f_rob(1);
  game.tap('$_imgEnermy');
  expect(game.text('$_lbNumReveng')).toBe(`剩余复仇：${ATTACKS - 1}/${ATTACKS}`);
  const { $_diduiList: enemies, $_xiezhuList: calls } = model();
  game.sleep(RECOVERY * 1000);
  game.run(2000);
  expect(game.text('$_lbNumReveng')).toBe(`剩余复仇：${ATTACKS}/${ATTACKS}`);
  game.sleep(RECOVERY * 1000);
  game.run(2000);
  for (const [before, now] of [
    [enemies, model().$_diduiList],
    [calls, model().$_xiezhuList],
  ]) {
    expect([now.length, now.some((one) => before.includes(one))]).toEqual([10, false]);
    expect(now.every(({ $_startTime }) => model().f_leftTimeYab($_startTime) > 0)).toBe(true);
  }
});

it('only a caravan that has not been robbed brings the extra rewards', () => {
  game.open(ViewId.G_TRADE);
  controls.$_gTrade.f_startCar(2);
  /** Returns what the dialog with the rewards shows, and closes it. */
  const readAndClose = () => {
    const content = [game.text('$_lbGoodsNum'), game.sees('完好送达')];
    game.tap('$_imgOk');
    return content;
  };
  game.run();
  game.tap('$_imgBuji');
  expect(readAndClose()).toEqual(['货物：32000', true]);
  // With high random numbers, the caravan is robbed as often as possible.
  const random = vi.spyOn(Math, 'random').mockReturnValue(0.99);
  game.sleep(setting(GTradeLabel.LENGTH) * 1000);
  game.run(2000);
  random.mockRestore();
  expect(readAndClose()).toEqual(['货物：25600', false]);
});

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
const DAY = 30;
let game: Game;
const model = () => models.f_getGTrade();
const label = (id: number) => GameManager.cvo.f_getGTrade().f_number(id);
/** Returns what `run` writes to the log. */
function noted(run: () => void): string[] {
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

it('generates caravans, enemies and calls for help within their ranges, and sorts them', () => {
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

it('robbing, revenge and helping need an active caravan and bring score', () => {
  const all = () => {
    controls.$_gTrade.f_rob(1);
    controls.$_gTrade.f_reveng(model().$_diduiList[0].id);
    controls.$_gTrade.f_help(5);
  };
  expect(noted(all)).toEqual([]);
  game.run();
  expect(game.toasts()).toEqual(Array(3).fill(word('gtradeIV34')));
  const enemy = model().$_diduiList[0].id;
  expect(noted(() => controls.$_gTrade.f_startCar(2))).toEqual(['** 开始押镖，镖车id: 2']);
  expect(noted(all)).toEqual(['** 抢夺镖车，id: 1', `** 复仇，镖车id: ${enemy}`, '** 协助，镖车id: 5']);
  const { $_shangduiList, $_diduiList, $_xiezhuList, f_leftAtkCnt, f_leftAssistCnt, $_curScore } = model();
  expect([$_shangduiList.length, $_diduiList.length, $_xiezhuList.length]).toEqual([9, 9, 9]);
  // Revenge counts as a robbery.
  expect([f_leftAtkCnt, f_leftAssistCnt, $_curScore > 3]).toEqual([ATTACKS - 2, 2, true]);

  // Attempts come back one by one, and only while some are missing.
  game.run(RECOVERY * 1000);
  expect(model().f_leftAtkCnt).toBe(ATTACKS - 1);
  game.run(RECOVERY * 1000);
  expect([model().f_leftAtkCnt, model().f_arrive()?.$_carId]).toEqual([ATTACKS, 2]);
  expect([model().$_isRunning, model().$_curScore > $_curScore + 15]).toEqual([false, true]);
  controls.$_gTrade.f_startCar(1);
  controls.$_gTrade.f_rob(2);
  expect(model().f_leftAtkCnt).toBe(ATTACKS - 1);
});

it('the map shows the richest caravans and both countdowns', () => {
  controls.$_gTrade.f_startCar(1);
  model().$_timeRunStart = serverSeconds() - (label(GTradeLabel.LENGTH) - 600);
  const view = game.open<GTradeView>(ViewId.G_TRADE);
  game.run();
  expect(view.$_headList.map(({ f_data }) => f_data)).toEqual(model().$_shangduiList.slice(0, 3));
  expect([game.text('$_lbLeftTime'), game.text('$_lbTimeBuji')]).toEqual([
    expect.stringMatching(/00:(10:00|09:5\d)$/),
    expect.stringMatching(/00:(10:00|09:5\d)$/),
  ]);
  // Opening other screens does not close the map.
  expect(Manager_T.$_view.f_hide(ViewId.G_TRADE, false, true)).not.toBe(true);
  expect(isOpen(ViewId.G_TRADE)).toBe(true);

  game.tap('$_imgBuji');
  expect([isOpen(ViewId.G_TRADE_JIESUAN), game.sees('$_scroller2')]).toEqual([true, true]);
  Manager_T.$_view.f_hide(ViewId.G_TRADE_JIESUAN);
  game.tap('$_imgReward');
  expect(game.sees('护送积分：0/20')).toBe(true);
  game.tap('$_imgClose');
  model().f_onBujiEvtPush();
  game.run();
  expect([isOpen(ViewId.G_TRADE_BUJI_EVT), model().$_lastBujiEvtState]).toEqual([true, 0]);
});

it('an offer of supplies waits until the map opens, and a cart that cannot be sent names the reason', () => {
  model().f_onBujiEvtPush();
  expect([isOpen(ViewId.G_TRADE_BUJI_EVT), model().$_lastBujiEvtState]).toEqual([false, 1]);
  game.open(ViewId.G_TRADE);
  game.run();
  expect(isOpen(ViewId.G_TRADE_BUJI_EVT)).toBe(true);
  Manager_T.$_view.f_hide(ViewId.G_TRADE_BUJI_EVT);

  game.open(ViewId.G_TRADE_SELECT_CAR);
  game.run();
  expect(noted(() => game.tap('$_imgGo', 1))).toEqual(['** 开始押镖，镖车id: 2']);
  expect(isOpen(ViewId.G_TRADE_SELECT_CAR)).toBe(false);
  model().$_yabiaoCnt = label(GTradeLabel.RUNS);
  game.open(ViewId.G_TRADE_SELECT_CAR);
  game.run();
  game.tap('$_imgGo', 1);
  expect(game.toasts()).toEqual([word('escortSent'), '今天的护送次数已用完']);
  // The player has used no attempts, so he cannot buy any.
  for (const kind of [0, 1, 2]) model().f_showCheckBuy(kind);
  game.run();
  expect(game.toasts()).toEqual(['进攻次数充足，无需购买', '复仇次数充足，无需购买', '协助次数充足，无需购买']);
  const { f_getGTrade } = GameManager.cvo;
  const table = f_getGTrade.call(GameManager.cvo);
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

it('replaces caravans that have arrived', () => {
  game.open(ViewId.G_TRADE);
  const { $_shangduiList: before } = model();
  before[3].$_startTime = serverSeconds() - label(GTradeLabel.LENGTH);
  game.run(2000);
  const { $_shangduiList: now } = model();
  expect([now.length, now.includes(before[3]), before.filter((car) => now.includes(car)).length]).toEqual([
    10,
    false,
    9,
  ]);
});

it('returns the chat icon to its position when the map closes', () => {
  const place = () => [models.f_getChat().chatIcon.$_touchGroup.x, models.f_getChat().chatIcon.$_touchGroup.y];
  const before = place();
  game.open(ViewId.G_TRADE);
  expect(place()).not.toEqual(before);
  Manager_T.$_view.f_hide(ViewId.G_TRADE);
  game.run();
  expect(place()).toEqual(before);
});

it('an opened map immediately shows that a run has ended in the meantime', () => {
  controls.$_gTrade.f_startCar(1);
  model().$_timeRunStart = serverSeconds() - label(GTradeLabel.LENGTH) - 10;
  game.open(ViewId.G_TRADE);
  game.run(500);
  expect(isOpen(ViewId.G_TRADE_JIESUAN)).toBe(true);
  Manager_T.$_view.f_hide(ViewId.G_TRADE_JIESUAN);
  game.run(100);
  expect([game.sees('$_imgStart'), game.sees('$_lbLeftTime')]).toEqual([true, false]);
});

it("saves run, attempts and score for each role on the device, and resets them by day, the guild's score by week", () => {
  const HOUR = 3_600_000;
  const enterAgain = (role = game.role) => {
    controls.$_login.f_doLoginOut(false, false);
    game = game.playAs(role);
    game.enter();
    game.run();
  };
  const known = () => {
    const { $_isRunning, f_leftYaBiaoCnt, f_leftAtkCnt, $_curScore, $_curGuildScore } = model();
    return [$_isRunning, f_leftYaBiaoCnt, f_leftAtkCnt, $_curScore, $_curGuildScore];
  };
  const { role } = game;
  const other = game.world.newRole('other', role.server, '阿强');
  completeGuides(other);
  controls.$_gTrade.f_startCar(1);
  controls.$_gTrade.f_rob(1);
  const sent = known();
  expect(sent.slice(0, 3)).toEqual([true, label(GTradeLabel.RUNS) - 1, ATTACKS - 1]);
  enterAgain(other);
  expect(known()).toEqual([false, label(GTradeLabel.RUNS), ATTACKS, 0, 0]);
  enterAgain(role);
  expect(known()).toEqual(sent);

  // Wednesday evening: the caravan has arrived.
  game.sleep(12 * HOUR);
  game.open(ViewId.G_TRADE);
  game.run();
  const score = model().$_curScore;
  expect([isOpen(ViewId.G_TRADE_JIESUAN), score > Number(sent[3])]).toEqual([true, true]);
  game.sleep(12 * HOUR);
  expect(known()).toEqual([false, label(GTradeLabel.RUNS), ATTACKS, 0, score]);
  controls.$_login.f_doLoginOut(false, false);
  game.sleep(4 * 24 * HOUR);
  enterAgain();
  expect(known()).toEqual([false, label(GTradeLabel.RUNS), ATTACKS, 0, 0]);
});

it('a list that stays open shows regained attempts, and replaces enemies and calls for help whose time is up', () => {
  game.open(ViewId.G_TRADE);
  controls.$_gTrade.f_startCar(1);
  controls.$_gTrade.f_rob(1);
  game.tap('$_imgEnermy');
  expect(game.text('$_lbNumReveng')).toBe(`复仇次数：${ATTACKS - 1}/${ATTACKS}`);
  const { $_diduiList: enemies, $_xiezhuList: calls } = model();
  game.sleep(RECOVERY * 1000);
  game.run(2000);
  expect(game.text('$_lbNumReveng')).toBe(`复仇次数：${ATTACKS}/${ATTACKS}`);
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
  const shown = () => {
    const seen = [game.text('$_lbGoodsNum'), game.sees('完好送达')];
    game.tap('$_imgOk');
    return seen;
  };
  game.run();
  game.tap('$_imgBuji');
  expect(shown()).toEqual(['货物：32000', true]);
  const chance = vi.spyOn(Math, 'random').mockReturnValue(0.99);
  game.sleep(label(GTradeLabel.LENGTH) * 1000);
  game.run(2000);
  chance.mockRestore();
  expect(shown()).toEqual(['货物：25600', false]);
});

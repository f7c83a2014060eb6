import { beforeEach, expect, it, vi } from 'vitest';
import { growTo } from '../../../world/core/testers';
import { ATTACKS } from '../../../world/guild/escort/tables';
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
/** What has been noted in the log meanwhile. */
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

it('who is on the road is made up, in order', () => {
  model().f_init();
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

it('what the player does is noted and comes to nothing, or why he can not do it is said', () => {
  const all = () => {
    controls.$_gTrade.f_startCar(2);
    controls.$_gTrade.f_rob(1);
    controls.$_gTrade.f_reveng(3);
    controls.$_gTrade.f_askHelp(4);
    controls.$_gTrade.f_help(5);
  };
  expect(noted(all)).toEqual([
    ...[
      '** 开始押镖，镖车id: 2',
      '** 抢夺镖车，id: 1',
      '** 复仇，镖车id: 3',
      '** 求援，镖车id: 4',
      '** 协助，镖车id: 5',
    ],
  ]);
  game.run();
  const [sent, robbed, avenged, called, helped] = (
    ['escortCannotStart', 'escortRobMissed', 'escortRevengeMissed', 'escortNoHelp', 'escortHelpMissed'] as const
  ).map((text) => word(text));
  expect([model().f_leftAtkCnt, game.toasts()]).toEqual([ATTACKS, [sent, robbed, avenged, called, helped]]);

  // Revenge counts as a robbery.
  model().$_atkCnt = ATTACKS;
  expect(noted(all)).toEqual(['** 开始押镖，镖车id: 2', '** 求援，镖车id: 4', '** 协助，镖车id: 5']);
  game.run();
  expect(game.toasts()).toEqual([sent, '抢夺次数不足', '抢夺次数不足', called, helped]);
  model().$_isRunning = false;
  expect(noted(all)).toEqual(['** 开始押镖，镖车id: 2', '** 求援，镖车id: 4']);
  game.run();
  expect(game.toasts()).toEqual([sent, ...Array(2).fill(word('gtradeIV34')), called, word('gtradeIV34')]);
});

it('the map shows the richest caravans, and counts down to the end of the way and of its part', () => {
  model().$_timeRunStart = serverSeconds() - (label(GTradeLabel.LENGTH) - 600);
  const view = game.open<GTradeView>(ViewId.G_TRADE);
  game.run();
  expect(view.$_headList.map(({ f_data }) => f_data)).toEqual(model().$_shangduiList.slice(0, 3));
  expect([game.text('$_lbLeftTime'), game.text('$_lbTimeBuji')]).toEqual([
    expect.stringMatching(/00:(10:00|09:5\d)$/),
    expect.stringMatching(/00:(10:00|09:5\d)$/),
  ]);
  // Nobody closes it by the way.
  expect(Manager_T.$_view.f_hide(ViewId.G_TRADE, false, true)).not.toBe(true);
  expect(isOpen(ViewId.G_TRADE)).toBe(true);

  game.tap('$_imgBuji');
  expect([isOpen(ViewId.G_TRADE_JIESUAN), game.sees('$_scroller2')]).toEqual([true, true]);
  Manager_T.$_view.f_hide(ViewId.G_TRADE_JIESUAN);
  // The rewards are those of the guard.
  game.tap('$_imgReward');
  expect([isOpen(ViewId.GWARD_RANK), game.text('$_txtDesc')]).toEqual([true, expect.stringMatching(/^守卫积分：/)]);
  Manager_T.$_view.f_hide(ViewId.GWARD_RANK);
  model().f_onBujiEvtPush();
  game.run();
  expect([isOpen(ViewId.G_TRADE_BUJI_EVT), model().$_lastBujiEvtState]).toEqual([true, 0]);
});

it('offers of supplies wait until the map is open; a cart says why it can not be sent', () => {
  model().f_onBujiEvtPush();
  expect([isOpen(ViewId.G_TRADE_BUJI_EVT), model().$_lastBujiEvtState]).toEqual([false, 1]);
  game.open(ViewId.G_TRADE);
  game.run();
  expect(isOpen(ViewId.G_TRADE_BUJI_EVT)).toBe(true);
  Manager_T.$_view.f_hide(ViewId.G_TRADE_BUJI_EVT);

  game.open(ViewId.G_TRADE_SELECT_CAR);
  game.run();
  expect(noted(() => game.tap('$_imgGo', 1))).toEqual(['** 开始押镖，镖车id: 2']);
  model().$_yabiaoCnt = label(GTradeLabel.RUNS);
  game.tap('$_imgGo', 1);
  expect(game.toasts()).toEqual([word('escortCannotStart'), '今天的护送次数已用完']);
  // Nothing has been used that could be bought back.
  for (const kind of [0, 1, 2]) model().f_showCheckBuy(kind);
  game.run();
  expect(game.toasts()).toEqual(['进攻次数充足，无需购买', '复仇次数充足，无需购买', '协助次数充足，无需购买']);
  const { f_getGTrade } = GameManager.cvo;
  const table = f_getGTrade.call(GameManager.cvo);
  expect([0, 2, 9].map((kind) => table.f_getCarConfById(kind)?.id)).toEqual([undefined, 2, 3]);
});

it('a closed map leads back to the scene from before', () => {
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

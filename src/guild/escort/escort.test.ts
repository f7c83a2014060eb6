import { beforeEach, expect, it, vi } from 'vitest';
import { guildId } from '../../../world/content/people';
import { runCommand } from '../../../world/core/admin';
import { growTo } from '../../../world/core/testers';
import { type Caravan, caravanOf, lootOf, roadOf } from '../../../world/guild/escort/road';
import { ATTACKS, LENGTH, PART, RECOVERY } from '../../../world/guild/escort/tables';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { Manager_T } from '../../framework/Manager_T';
import { fightOut } from '../../testing/fights';
import { type Game, isOpen, play } from '../../testing/play';
import { GTradeConst, GTradeDeed } from './GTradeConst';
import { GTradeDeedCMD } from './messages';
import { GTradeHeadIcon } from './views/GTradeHeadIcon';

const REACTION = 800;
const MINUTE = 60_000;
const DAY = 30;
let game: Game;
const model = () => models.f_getGTrade();
const control = () => controls.get('$_gTrade');
const road = () => roadOf(game.world, game.role.server);
const own = () => caravanOf(game.world, game.role) as Caravan;
/** Somebody else's, by its place in the list. */
const theirs = (i = 0) => road().caravans.find(({ id }) => id === model().$_shangduiList[i].id) as Caravan;

async function begin(date = new Date(2024, 4, 8, 10)): Promise<void> {
  game = await play({ openDay: DAY, login: false, date });
  growTo(game.world, game.role, DAY);
  game.enter();
  game.run(REACTION);
}
function rob(caravan: Caravan, winner: 'own' | 'enemies'): void {
  control().f_rob(caravan.id);
  game.run(REACTION);
  fightOut(game, winner);
  game.run(REACTION);
}
beforeEach(() => begin());

it('a caravan sets out, arrives after two hours, and brings more when nobody has robbed it', () => {
  road().caravans = road().caravans.filter((one) => one !== own());
  game.role.escort.runs = 0;
  game.run(MINUTE);
  game.open(ViewId.G_TRADE);
  controls.get('$_gTrade').f_refreshShangd();
  // Before the next news of the server it still seems to be on the way.
  runCommand(game.world, game.role, 'escort 60');
  game.run(REACTION);
  expect([model().$_isRunning, game.sees('$_imgStart'), game.sees('$_imgBuji')]).toEqual([false, true, false]);
  game.tap('$_imgStart');
  game.run(REACTION);
  const { f_gold } = game.role.values;
  game.tap('$_imgGo', 1);
  game.run(REACTION);
  expect([own().cart, f_gold - game.role.values.f_gold, game.toasts()]).toEqual([2, 20, ['商队出发了！']]);
  expect([isOpen(ViewId.G_TRADE_SELECT_CAR), game.text('$_lbLeftTime'), game.sees('$_imgStart')]).toEqual([
    false,
    '抵达还需 02:00:00',
    false,
  ]);

  Object.assign(own(), { passed: 3 });
  const { f_guildCoin } = game.role.values;
  own().start -= LENGTH - 60;
  game.run(2 * MINUTE);
  expect([isOpen(ViewId.G_TRADE_JIESUAN), game.sees('$_scroller2'), model().$_isRunning]).toEqual([true, true, false]);
  expect([game.role.values.f_guildCoin - f_guildCoin, model().$_curScore > 20]).toEqual([360, true]);
});

it('who robs others takes a tenth, sees that one change, and is robbed in return', () => {
  game.open(ViewId.G_TRADE);
  game.run(REACTION);
  const caravan = theirs();
  const { goods } = caravan;
  const { f_coin } = game.role.values;
  const loot = lootOf(caravan);
  rob(caravan, 'own');
  expect([goods - caravan.goods, own().avengers.length, model().f_leftAtkCnt]).toEqual([loot, 1, ATTACKS - 1]);
  expect(game.role.values.f_coin - f_coin).toBe(loot);
  expect(model().$_shangduiList.find(({ id }) => id === caravan.id)?.$_goodsCount).toBe(caravan.goods);
  control().f_rob(caravan.id);
  game.run(REACTION);
  expect(game.toasts()).toContain('冷却中，请稍后再试');

  game.run(2 * MINUTE);
  expect(own().avengers).toEqual([]);
  expect(game.toasts().some((text) => /抢走了你的一部分货物|被打退了/.test(text))).toBe(true);
  game.run((RECOVERY / 60) * MINUTE);
  expect(model().f_leftAtkCnt).toBe(ATTACKS);
});

it('a change of one caravan draws that one alone', () => {
  game.open(ViewId.G_TRADE);
  game.run(REACTION);
  const drawn = vi.spyOn(GTradeHeadIcon.prototype, 'f_setPlayer');
  const caravan = theirs(1);
  const [, known] = model().$_shangduiList;
  model().f_updateCar(Object.assign(Object.create(Object.getPrototypeOf(known)), known, { $_goodsCount: 5 }));
  game.run(REACTION);
  expect(drawn.mock.calls.map(([{ id, $_goodsCount }]) => [id, $_goodsCount])).toEqual([[caravan.id, 5]]);
});

it('what ends during a fight lets the player finish, and he hears of it then', async () => {
  await begin(new Date(2024, 4, 8, 21, 59, 35));
  game.open(ViewId.G_TRADE);
  const caravan = theirs();
  control().f_rob(caravan.id);
  game.run(REACTION);
  // Meanwhile both caravans arrive, and the hours end.
  for (const one of [caravan, own()]) one.start = game.world.seconds - LENGTH;
  const { f_coin } = game.role.values;
  game.run(MINUTE / 2);
  expect([isOpen(ViewId.G_TRADE_JIESUAN), road().caravans.includes(caravan)]).toEqual([false, false]);
  fightOut(game, 'own');
  game.run(REACTION);
  expect([game.role.values.f_coin > f_coin, game.toasts()]).toEqual([
    true,
    expect.arrayContaining(['战斗期间护送已经结束，这场战斗照常有效']),
  ]);
  GameManager.$_control.$_battle.f_leaveMode(models.f_getBattle().$_curType, true);
  game.run(5000);
  expect([isOpen(ViewId.G_TRADE), isOpen(ViewId.G_TRADE_JIESUAN)]).toEqual([true, true]);
});

it('outside the hours nobody sets out or robs, unless the console opens the road', async () => {
  await begin(new Date(2024, 4, 8, 8));
  game.open(ViewId.G_TRADE);
  game.run(REACTION);
  expect([model().$_isOpening, game.sees('$_imgShangdui')]).toEqual([false, false]);
  const ask = ($_type: number, id = 0) => game.world.askAs(game.role, GTradeDeedCMD, { $_type, id });
  road().caravans = [];
  ask(GTradeDeed.START, 1);
  expect(road().caravans).toEqual([]);
  runCommand(game.world, game.role, 'escort 30');
  ask(GTradeDeed.START, 1);
  game.run(REACTION);
  expect([own().cart, model().$_isOpening, game.sees('$_imgShangdui')]).toEqual([1, true, true]);
  // Not his own guild's, and not without a guild
  const mate = Object.assign(theirs(), { guild: game.role.values.$_guildId });
  ask(GTradeDeed.ROB, mate.id);
  game.role.values.$_guildId = 0;
  ask(GTradeDeed.ROB, theirs(1).id);
  expect([game.role.escort.attacks, game.role.fights.open]).toEqual([0, undefined]);
});

it('supplies keep ambushes away for a part of the way; the guild answers a call for help', () => {
  game.role.values.f_guildCoin = 500;
  control().f_buyBuji();
  control().f_buyBuji();
  game.run(REACTION);
  control().f_buyBuji();
  game.run(REACTION);
  expect([own().supplied, game.role.values.f_guildCoin, game.toasts()]).toEqual([
    1,
    200,
    ['护卫已经就位', '已经售出了'],
  ]);
  const { goods } = own();
  own().start -= PART / 2;
  game.run(2 * MINUTE);
  expect([own().goods, own().passed]).toEqual([goods, 2]);

  const [enemy] = model().$_diduiList;
  expect(enemy.$_type).toBe(GTradeConst.$_DIDUI_FUCHOU);
  control().f_askHelp(enemy.id);
  game.run(4 * MINUTE);
  expect(road().calls.some(({ id }) => id === enemy.id)).toBe(false);
  expect(game.toasts().some((text) => /夺回/.test(text))).toBe(true);
});

it('where no server tells of it, it shows what is made up, and asks for nothing', () => {
  model().f_init();
  const before = game.server.got(GTradeDeedCMD).length;
  const { $_shangduiList, $_diduiList, $_xiezhuList } = model();
  const goods = $_shangduiList.map(({ $_goodsCount }) => $_goodsCount);
  expect([goods.length, goods]).toEqual([10, [...goods].sort((a, b) => b - a)]);
  expect($_diduiList.map(({ $_type }) => $_type)).toEqual($_diduiList.map(({ $_type }) => $_type).sort());
  expect($_xiezhuList.every(({ $_type }) => $_type === GTradeConst.$_DIDUI_XIEZHU)).toBe(true);
  control().f_rob(1);
  control().f_startCar(1);
  model().$_isRunning = false;
  control().f_help(1);
  game.run(REACTION);
  expect([game.server.got(GTradeDeedCMD).length - before, model().f_leftAtkCnt, game.toasts()]).toEqual([
    0,
    ATTACKS,
    ['护送途中才能出战，先派出一支商队吧'],
  ]);
  const { f_getGTrade } = GameManager.cvo;
  const table = f_getGTrade.call(GameManager.cvo);
  expect([0, 2, 9].map((kind) => table.f_getCarConfById(kind)?.id)).toEqual([undefined, 2, 3]);
});

it('a closed map leads back to the scene from before', () => {
  GameManager.$_control.map.f_showGuild();
  game.run(3000);
  Manager_T.$_view.f_hideAll();
  const scene = models.f_getScene();
  const before = scene.f_sceneId;
  game.open(ViewId.G_TRADE);
  game.run(REACTION);
  expect(scene.f_sceneId).not.toBe(before);
  game.tap('$_btnCloseBack');
  game.run(REACTION);
  expect([isOpen(ViewId.G_TRADE), scene.f_sceneId]).toEqual([false, before]);
  expect(game.role.values.$_guildId).toBe(guildId(game.role.server, 4));
});

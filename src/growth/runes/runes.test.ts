import { expect, test, vi } from 'vitest';
import { rune } from '../../../world/content/ids';
import { reward } from '../../../world/core/values';
import { positionAttributes } from '../../../world/hero/lineup/strength';
import { extraOf, itemsOf } from '../../../world/items/stores/things';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { Manager_T } from '../../framework/Manager_T';
import type { Scroller_TT } from '../../framework/ui/scroll/Scroller_TT';
import { RedId } from '../../home/red/RedId';
import type { GongXiHuoDe } from '../../items/gains/views/GongXiHuoDe';
import { ItemsConst } from '../../items/stores/ItemsConst';
import { type Game, isOpen, type PlayOptions, play } from '../../testing/play';
import {
  ShenwenActCMD,
  ShenwenInfoCMD,
  ShenwenJieCMD,
  ShenwenStrengCMD,
  ShenwenWearCMD,
  ShenwenXilianCMD,
} from './messages';
import { ShenwenInfo, wornRune, XilianInfo } from './records';
import { ShenwenRedPoint } from './ShenwenRedPoint';

/** Item that runes are composed of and upgraded with. */
const ESSENCE = 40_000_041;
/** Item that re-rolling costs. */
const STONE = 40_000_042;
/** The kind of rune that is made for the main role. */
const MAIN = 3;
/**
 * Index for `game.text` and `game.tap`. The tabs for strengthening and for ranks have parts with the same names. Index
 * 0 selects the part of the first tab, index 1 the part of the second.
 */
const RANK_TAB = 1;
const model = () => models.f_getShenwen();
const power = (game: Game) => game.role.values.f_fight;

async function playWithMaterials(
  essences: number,
  stones = 0,
  level = 50,
  server?: PlayOptions['server'],
): Promise<Game> {
  const game = await play({ level, server });
  reward(game.world, game.role, `coin,1000000${essences ? `|item,${ESSENCE},${essences}` : ''}`);
  if (stones) reward(game.world, game.role, `item,${STONE},${stones}`);
  game.run();
  return game;
}
/** Composes a rune for the main role and puts it on. */
async function playWithWornRune(essences: number, stones = 0, server?: PlayOptions['server']): Promise<Game> {
  const game = await playWithMaterials(essences + 3, stones, 50, server);
  game.open(ViewId.SHENWEN_MAIN);
  game.run();
  game.tap('$_btnButton');
  game.tap('$_goBtn');
  game.run(1200);
  game.close(ViewId.GONG_XI_HUO_DE);
  return game;
}

test('a rune adds power when it is put on and with each upgrade', async () => {
  const game = await playWithMaterials(30);
  const before = power(game);
  expect(models.red.f_isRed(RedId.RUNES_CITY)).toBe(true);
  game.open(ViewId.SHENWEN_MAIN);
  game.run();
  expect([game.sees('$_composeGroup'), game.sees('$_wearGroup')]).toEqual([true, false]);
  expect([game.text('$_needTxt'), game.text('$_wearTxt')]).toEqual(['30/3', '佩戴者：无']);
  game.tap('$_btnButton');
  game.tap('$_goBtn');
  game.run(1200);
  expect([game.server.received(ShenwenActCMD), game.server.received(ShenwenWearCMD)]).toEqual([
    [{ pos: MAIN }],
    [{ $_wearPos: 1, $_itemId: rune(MAIN, 3) }],
  ]);
  expect([isOpen(ViewId.GONG_XI_HUO_DE), model().f_getPosByWearpos(1)]).toEqual([true, MAIN]);
  const worn = power(game);
  expect(worn).toBeGreaterThan(before);

  game.close(ViewId.GONG_XI_HUO_DE);
  game.run();
  const promisedAttack = game.text('$_nextAtk');
  game.tap('$_btnBack');
  expect(game.server.received(ShenwenStrengCMD)).toEqual([{ $_itemid: rune(MAIN, 3), $_type: 2 }]);
  expect([game.text('$_lv'), game.text('$_curAtk')]).toEqual(['强化等级:5/10', promisedAttack]);
  const strengthened = power(game);
  expect(strengthened).toBeGreaterThan(worn);

  game.tap('$_tabBack1');
  const promisedAtRank = game.text('$_nextAtk', RANK_TAB);
  const { viewport } = game.part<Scroller_TT>('$_skillScroller');
  viewport.scrollV = 50;
  game.tap('$_btnBack', RANK_TAB);
  expect(viewport.scrollV).toBe(0);
  expect(game.server.received(ShenwenJieCMD)).toHaveLength(1);
  expect([game.text('$_lv', RANK_TAB), game.text('$_curAtk', RANK_TAB)]).toEqual(['B·1阶', promisedAtRank]);
  expect(power(game)).toBeGreaterThan(strengthened);
});

test('a composed rune is shown exactly once and put on, even if the connection is lost before the response', async () => {
  const game = await playWithMaterials(3);
  game.open(ViewId.SHENWEN_MAIN);
  game.run();
  game.tap('$_btnButton');
  game.server.breakAfter(ShenwenActCMD);
  game.tap('$_goBtn');
  game.run(5000);
  const gained = Manager_T.$_view.f_getView<GongXiHuoDe>(ViewId.GONG_XI_HUO_DE)?.$_infos;
  expect(isOpen(ViewId.SHENWEN_COMPOSE)).toBe(false);
  expect(gained).toEqual([[rune(MAIN, 3), 1]]);
  expect(model().f_getPosByWearpos(1)).toBe(MAIN);
});

test('the server gives the wearer the attributes that the client calculates for the rune', async () => {
  const game = await playWithWornRune(40);
  const item = rune(MAIN, 3);
  controls.$_shenwen.f_streng(item, 2);
  game.run();
  controls.$_shenwen.f_jie(item);
  game.run();
  const withRune = positionAttributes(game.role, 1);
  controls.$_shenwen.f_wear(1, 0);
  game.run();
  const withoutRune = positionAttributes(game.role, 1);
  for (const id of [1, 2, 3, 4]) {
    const base = GameManager.cvo.f_getItem().f_getCvo(item)?.$_attr.f_getAttrValue(id) ?? 0;
    const expected = base + model().f_getQianghuaAttr(MAIN, id) + model().f_getShengjieAttr(MAIN, id);
    expect(withRune.f_getAttrValue(id) - withoutRune.f_getAttrValue(id)).toBe(expected);
  }
  expect(models.red.f_isRed(RedId.RUNES)).toBe(true);
});

test('the player can take a rune from another hero, who then gets the replaced one', async () => {
  const game = await playWithWornRune(10);
  game.open(ViewId.SHENWEN_SELECT_ITEM, 0, 2, ViewId.SHENWEN_MAIN);
  game.run();
  game.tap('$_btnBack1');
  expect(game.server.received(ShenwenWearCMD).at(-1)).toEqual({ $_wearPos: 2, $_itemId: rune(MAIN, 3) });
  controls.$_shenwen.f_compose(2);
  game.run();
  controls.$_shenwen.f_wear(1, rune(2, 3));
  game.run();
  controls.$_shenwen.f_wear(1, rune(MAIN, 3));
  game.run();
  expect([model().f_getPosByWearpos(1), model().f_getPosByWearpos(2)]).toEqual([MAIN, 2]);
});

test('a rune keeps its wearer and its ranks when it reaches the next grade', async () => {
  const game = await playWithWornRune(60, 10);
  for (let i = 0; i < 5; i++) {
    controls.$_shenwen.f_jie(rune(MAIN, 3));
    game.run();
  }
  game.tap('$_tabBack1');
  expect(game.text('$_lv', RANK_TAB)).toBe('B·5阶');
  game.tap('$_btnBack', RANK_TAB);
  game.run(3000);
  const [thing] = itemsOf(game.role, rune(MAIN, 4));
  expect([thing.pos, extraOf(thing, ItemsConst.$_EXATTR_PHASE)]).toEqual([1, 5]);
  expect([isOpen(ViewId.SHENWEN_SHENGPIN2), game.text('$_xilianOpenLabel')]).toEqual([true, '二']);
});

test('a rune at a position without a hero can be taken off and upgraded', async () => {
  const game = await playWithWornRune(40);
  const heroes = models.f_getItems().f_getHeroStore();
  vi.spyOn(heroes, 'f_getItemByPos').mockReturnValue(undefined);
  expect(ShenwenRedPoint.ins.f_allStreng).toBe(true);
  game.tap('$_changeBtn');
  expect(isOpen(ViewId.SHENWEN_SELECT_ITEM)).toBe(true);
  game.tap('$_btnBack1');
  expect(game.server.received(ShenwenWearCMD).at(-1)).toEqual({ $_wearPos: 1, $_itemId: 0 });
  vi.restoreAllMocks();
});

test('if the rune screen is opened for a position, its button strengthens the rune of that position', async () => {
  const game = await playWithMaterials(40);
  for (const [position, kind] of [1, 2].entries()) {
    controls.$_shenwen.f_compose(kind);
    game.run();
    controls.$_shenwen.f_wear(position + 1, rune(kind, 3));
    game.run();
  }
  game.open(ViewId.SHENWEN_MAIN, 2, 0);
  game.run();
  game.tap('$_btnBack');
  expect(game.server.received(ShenwenStrengCMD)).toMatchObject([{ $_itemid: rune(2, 3) }]);
});

test('taps on the strengthening button send nothing while the client waits for a response', async () => {
  const game = await playWithWornRune(20);
  const release = game.server.hold();
  for (let i = 0; i < 5; i++) game.tap('$_btnBack');
  expect(game.server.received(ShenwenStrengCMD)).toHaveLength(1);
  release();
  expect(model().f_shenwenInfoArr[MAIN]?.$_strengLv).toBe(5);
});

// Re-rolling

async function openRolling(stones: number, server?: PlayOptions['server']): Promise<Game> {
  const game = await playWithWornRune(10, stones, server);
  game.tap('$_tabBack2');
  game.tap('洗炼');
  return game;
}
const slot = () => model().f_shenwenInfoArr[MAIN]?.$_xilianInfo[0] as XilianInfo;
/** The `$_type` of each re-roll request that the server has received: 0 rolls, 1 accepts. */
const rollTypes = (game: Game) => game.server.received(ShenwenXilianCMD).map(({ $_type }) => $_type);

test('only the first roll for a slot is accepted automatically', async () => {
  const game = await openRolling(10);
  expect(isOpen(ViewId.SHENWEN_XILIAN)).toBe(true);
  game.tap('$_changeBtn');
  expect(rollTypes(game)).toEqual([]);
  game.tap('$_xilianBtn0');
  expect(rollTypes(game)).toEqual([0, 1]);
  expect(slot().$_type).toBeGreaterThan(0);
  expect(slot().$_tempType).toBe(0);

  // The player accepts all further rolls himself.
  const [thing] = itemsOf(game.role, rune(MAIN, 3));
  const { value, type } = game.role.runes[MAIN].holes[0];
  const good = slot().row?.$_attrNum ?? 0;
  Object.assign(game.role.runes[MAIN].holes[0], { newType: type, newValue: good });
  game.world.push(ShenwenInfoCMD, { $_lines: [runeWithRoll(thing.item, value, type, good)] }, game.role);
  game.run();
  game.tap('$_changeBtn');
  expect([rollTypes(game), slot().$_value]).toEqual([[0, 1, 1], good]);
});
const runeWithRoll = ($_itemId: number, $_value: number, $_type: number, $_tempValue: number) =>
  new ShenwenInfo({
    $_itemId,
    $_wearPos: 1,
    $_xilianInfo: [new XilianInfo({ $_index: 1, $_type, $_value, $_tempType: $_type, $_tempValue })],
  });

test.each([
  ['', undefined],
  [', even if the server sends each roll before the new number of stones', 'contrary'],
] as const)('automatic re-rolling stops when the stones are used up%s', async (_, server) => {
  const game = await openRolling(12, server);
  // A server may answer the heartbeat that follows a roll before the roll itself.
  vi.spyOn(Manager_T.$_socket, 'sendHeartbeat').mockReturnValue(0);
  game.tap('$_xilianBtn0');
  // No roll can be better than this, so re-rolling does not stop early.
  game.role.runes[MAIN].holes[0].value = 9999;
  model().$_xilianTips.quality = 0;
  game.tap('$_checkBox');
  game.tap('$_xilianBtn0');
  game.run(3000);
  expect([itemsOf(game.role, STONE), game.toasts()]).toEqual([[], ['洗炼石不足']]);
  expect(rollTypes(game)).toHaveLength(13);
  expect(slot().$_tempType).toBeGreaterThan(0);
});

test('the server checks level, materials and ownership before a rune is composed or worn', async () => {
  const game = await playWithMaterials(2, 0, 37);
  const control = controls.$_shenwen;
  control.f_compose(1);
  game.run();
  game.role.values.f_level = 50;
  control.f_compose(1);
  game.run();
  control.f_wear(1, rune(1, 3));
  game.run();
  expect(game.toasts()).toEqual(['玩家等级不足', '道具不足', '暂时无法这样操作']);
  expect(itemsOf(game.role, rune(1, 3))).toEqual([]);
});

test("a rune of another player's hero includes its level, rank and rolled attributes", async () => {
  await play();
  const extra = ($_type: number, $_value: number, $_target = 0, $_desc = '') => ({ $_type, $_value, $_target, $_desc });
  const { $_EXATTR_LEV, $_EXATTR_PHASE, $_EXATTR_FIGHT_ATTRS } = ItemsConst;
  const extras = [extra($_EXATTR_LEV, 12), extra($_EXATTR_PHASE, 7), extra($_EXATTR_FIGHT_ATTRS, 20, 1, '2')];
  const upgraded = wornRune({ id: 1, item: rune(2, 4), pos: 4, extras });
  expect(upgraded).toMatchObject({ pos: 2, $_wearPos: 4, $_strengLv: 12, $_jieLv: 7, $_isOtherRole: true });
  const withoutUpgrades = wornRune({ id: 1, item: rune(2, 4), pos: 4, extras: [] });
  expect(model().f_shenwenPower2(upgraded)).toBeGreaterThan(model().f_shenwenPower2(withoutUpgrades));
});

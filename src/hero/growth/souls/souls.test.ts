import { beforeEach, describe, expect, it } from 'vitest';
import { heroItem, warSoulItem } from '../../../../world/content/ids';
import { reward, setValues } from '../../../../world/core/values';
import { soulId } from '../../../../world/hero/growth/souls/goods';
import { SOUL_BOX } from '../../../../world/items/stores/gifts';
import { uses } from '../../../../world/items/stores/server';
import { giveItem, itemsOf } from '../../../../world/items/stores/things';
import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { HuishouConst } from '../../../items/recycle/HuishouConst';
import { findParts, isSeen } from '../../../testing/parts';
import { type Game, isOpen, play } from '../../../testing/play';
import { HeroConst } from '../../cards/HeroConst';
import { HeroSoulOpenCMD, HeroSoulTakeOffCMD, HeroSoulWearCMD } from '../../lineup/messages';
import { HeroViewConst } from '../../screens/HeroViewConst';
import type { HeroView } from '../../screens/views/HeroView';
import type { HeroSoulBagView } from './HeroSoulBagView';
import type { HeroSoulPreview } from './HeroSoulPreview';

/** Kinds of war souls. `soulId(LION, 3)` is the lion of quality 3. */
const [LION, WOLF, BULL] = [1, 2, 10];
/** Battle position of the main role. */
const MAIN = 1;
let game: Game;
const team = () => models.f_hero;
const give = (...souls: number[]) => {
  reward(game.world, game.role, souls.map((soul) => `item,${warSoulItem(soul)},1`).join('|'));
  game.run(400);
};
const idOf = (soul: number) => team().$_soulItemList.find(({ $_baseId }) => $_baseId === soul)?.id ?? 0;
const openSockets = (count: number) => {
  for (let socket = 1; socket <= count; socket++) controls.$_hero.f_sendSoulOpen(MAIN, socket);
  game.run(400);
};
/** Returns the souls in the bag, and whether each has a red dot. */
const offers = () => {
  const bag = Manager_T.$_view.f_getView<HeroSoulBagView>(ViewId.HERO_SOUL_BAG);
  return bag?.f_getList(0).map(([soul, , , number]) => [soul.$_baseId, team().$_soulBagViewRed.includes(number)]);
};

beforeEach(async () => {
  game = await play({ level: 60 });
  setValues(game.world, game.role, { f_coin: 1_000_000 });
});

describe('a socket for war souls', () => {
  it('strengthens the hero at its position when the player puts a soul into it', () => {
    give(soulId(LION, 3));
    game.open(ViewId.HERO, HeroViewConst.$_TAB_SOUL, MAIN);
    game.run(400);
    // The first socket is free, so there is no confirmation.
    game.tap('$_back', 0);
    expect(game.server.received(HeroSoulOpenCMD)).toEqual([{ pos: MAIN, $_place: 1 }]);
    expect(game.role.values.f_coin).toBe(1_000_000);
    const before = game.role.values.f_fight;
    game.tap('$_back', 0);
    expect(offers()).toEqual([[soulId(LION, 3), true]]);
    controls.$_hero.f_sendSoulWear(idOf(soulId(LION, 3)), MAIN, 1);
    game.run(400);
    const power = GameManager.cvo.f_getSoul().f_getCVO(soulId(LION, 3))?.$_fight ?? 0;
    // The power of each hero is rounded down.
    expect(Math.abs(game.role.values.f_fight - before - power)).toBeLessThanOrEqual(1);
  });

  it('gives the portrait of its hero a red dot until the player has looked at it', () => {
    game.run(1000);
    game.open(ViewId.HERO, HeroViewConst.$_TAB_SOUL, MAIN);
    const portraits = () => findParts('$_redImg').slice(-HeroConst.$_BATTLE_CNT).map(isSeen);
    expect(portraits()).toEqual([true, true, false, false, false]);
    game.run(1000);
    expect(portraits()).toEqual([false, true, false, false, false]);
  });

  it.each([
    ['the hero has too few stars', { f_coin: 1_000_000 }, 6, '该阵位的英雄需要达到6星'],
    ['the role level is too low', { f_coin: 1_000_000, f_level: 49 }, 2, '玩家50级可开启'],
  ])('tells the player why it cannot be opened: %s', (_, values, socket, reason) => {
    setValues(game.world, game.role, values);
    game.run(400);
    game.toasts();
    const table = GameManager.cvo.f_getSoulPlace();
    expect([table.f_getCanOpen(MAIN, socket, true), game.toasts()]).toEqual([false, [reason]]);
    expect([table.f_getCanOpen(0, 1), table.f_getCanOpenOnlyPhase(MAIN, 2)]).toEqual([false, true]);
  });
});

describe('the bag of war souls', () => {
  it('can be opened for a closed socket, but the server then refuses the soul', () => {
    give(soulId(LION, 3));
    game.open(ViewId.HERO, HeroViewConst.$_TAB_SOUL, MAIN);
    game.run(400);
    game.tap(word('heroIV290'));
    expect(offers()).toEqual([[soulId(LION, 3), true]]);
    game.toasts();
    game.tap('$_btnBack');
    expect([game.toasts(), team().f_getSoulWear(MAIN, 1)]).toEqual([['条件尚未达到'], undefined]);
  });

  it('recommends and accepts only souls that the position can wear', () => {
    openSockets(3);
    give(soulId(LION, 3), soulId(LION, 4), soulId(WOLF, 3), soulId(BULL, 3));
    controls.$_hero.f_sendSoulWear(idOf(soulId(LION, 3)), MAIN, 1);
    game.run(400);
    game.open(ViewId.HERO_SOUL_BAG);
    const bag = Manager_T.$_view.f_getView<HeroSoulBagView>(ViewId.HERO_SOUL_BAG);
    bag?.f_setPos(MAIN, 1);
    game.run(100);
    expect(offers()).toEqual([
      [soulId(LION, 3), false],
      [soulId(LION, 4), true],
      [soulId(BULL, 3), false],
      [soulId(WOLF, 3), false],
    ]);
    bag?.f_setPos(MAIN, 2);
    game.run(100);
    // The wolf is first, because it is the only soul that the position can wear now: the position already wears a lion,
    // and only tanks can wear the bull. The other souls are sorted by quality.
    expect(offers()?.map(([soul]) => soul)).toEqual([soulId(WOLF, 3), soulId(LION, 4), soulId(BULL, 3)]);
    const requestCount = game.server.received(HeroSoulWearCMD).length;
    game.toasts();
    game.tap('$_btnBack', 1);
    game.tap('$_btnBack', 2);
    expect(game.toasts()).toEqual(['同类战灵只能佩戴一个', expect.stringContaining('英雄可用')]);
    expect(game.server.received(HeroSoulWearCMD)).toHaveLength(requestCount);
    game.tap('$_btnBack', 0);
    expect(team().f_getSoulWear(MAIN, 2)?.$_baseId).toBe(soulId(WOLF, 3));
    expect(isOpen(ViewId.HERO_SOUL_BAG)).toBe(false);
  });

  it('swaps its soul for the one of another socket', () => {
    openSockets(2);
    give(soulId(LION, 3), soulId(WOLF, 3));
    for (const [i, soul] of [soulId(LION, 3), soulId(WOLF, 3)].entries()) {
      controls.$_hero.f_sendSoulWear(idOf(soul), MAIN, i + 1);
      game.run(400);
    }
    controls.$_hero.f_sendSoulWear(idOf(soulId(WOLF, 3)), MAIN, 1);
    game.run(400);
    const worn = [1, 2].map((socket) => team().f_getSoulWear(MAIN, socket)?.$_baseId);
    expect(worn).toEqual([soulId(WOLF, 3), soulId(LION, 3)]);
  });

  it('takes off the soul in the socket', () => {
    openSockets(1);
    give(soulId(LION, 3));
    controls.$_hero.f_sendSoulWear(idOf(soulId(LION, 3)), MAIN, 1);
    game.run(400);
    game.open<HeroSoulBagView>(ViewId.HERO_SOUL_BAG).f_setPos(MAIN, 1);
    game.run(100);
    game.tap('$_btnBack');
    expect(game.server.received(HeroSoulTakeOffCMD)).toHaveLength(1);
    expect([team().f_getSoulWear(MAIN, 1), team().$_haveSoulWear]).toEqual([undefined, true]);
  });
});

it('the book lists all souls of a category', () => {
  game.open(ViewId.HERO_SOUL_BOOK);
  game.tap('$_tab4');
  expect(game.text('$_nameTxt')).toContain('幼牛');
});

it('the preview lists the souls that a position wears', () => {
  openSockets(1);
  give(soulId(LION, 3));
  controls.$_hero.f_sendSoulWear(idOf(soulId(LION, 3)), MAIN, 1);
  game.run(400);
  const preview = game.open<HeroSoulPreview>(ViewId.HERO_SOUL_PREVIEW);
  preview.f_setData(MAIN);
  game.run(100);
  expect(game.text('$_txt')).toContain('幼狮战灵');
});

it('the tab stays selected when the player looks at a hero who cannot wear souls', () => {
  giveItem(game.world, game.role, heroItem(101), 1, { pos: 3 });
  game.run(400);
  const view = game.open<HeroView>(ViewId.HERO, HeroViewConst.$_TAB_SOUL, MAIN);
  game.tap('$_commonLayer', 2);
  expect([view.$_heroPos, view.$_tabType]).toEqual([3, HeroViewConst.$_TAB_SOUL]);
});

const fragments = () => itemsOf(game.role, 40_000_062).reduce((sum, { count }) => sum + count, 0);

it('five fragments make a box, which contains a random soul', () => {
  reward(game.world, game.role, 'item,40000062,5');
  // The box opens immediately.
  controls.$_items.f_hecheng(SOUL_BOX, 1);
  game.run(400);
  expect([fragments(), team().$_soulItemList.length]).toEqual([0, 1]);
});

it('boxes can contain souls of all qualities', () => {
  const rolls = [0, 0.9, 0.97, 0.995, 0.9999];
  const items = rolls.map((roll) => {
    // The first random number decides about the kind, the second one about the quality.
    const numbers = [0, roll];
    return uses.get(SOUL_BOX)?.({ random: () => numbers.shift() ?? 0 } as never, game.role);
  });
  expect(items).toEqual([3, 4, 5, 6, 7].map((quality) => `item,${warSoulItem(soulId(LION, quality))},1`));
});

it('a decomposed soul gives fragments', () => {
  give(soulId(LION, 3));
  controls.$_items.f_huishouFj(false, HuishouConst.$_ZHANLING_FJ, [team().$_soulItemList[0].id]);
  game.run(400);
  expect([fragments() > 0, team().$_soulItemList]).toEqual([true, []]);
});

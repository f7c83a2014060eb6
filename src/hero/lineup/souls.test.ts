/*
 * Drives the hero team model through a simulated game to check war souls, awakening and the red
 * dots for both. Before each test, a new game starts with small fixed tables in place of three
 * configuration tables, so the expected dots follow from a few known numbers. The tests then
 * either grant items through the simulated world or pass a state directly to the model, and read
 * back its dots, bag list or events. `game`, `cost` and the replaced tables are set up again each
 * time.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { heroItem } from '../../../world/content/ids';
import { reward } from '../../../world/core/values';
import { GainLossVO } from '../../core/config/GainLossVO';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { tables } from '../../core/registry/tables';
import { EventFunManager } from '../../framework/EventFunManager';
import { RedId } from '../../home/red/RedId';
import { ItemsConst } from '../../items/stores/ItemsConst';
import { type Game, play } from '../../testing/play';
import { HeroEvent } from './HeroEvent';

let game: Game;
const team = () => models.f_hero;
const isRed = (id: number) => models.red.f_isRed(id);

/** Replaces a table of another feature by a minimal one with only the values that the red dots read. */
function replaceTable(name: 'f_getSoul' | 'f_getSoulPlace' | 'f_getHeroJueXing', table: object): void {
  // The table goes in twice, so that code finds the same object through the registry and through
  // `GameManager.cvo`.
  tables.register(name, () => table as never);
  Object.defineProperty(GameManager.cvo, name, { value: () => table });
}
/**
 * A `location` of 0 lets any hero wear the soul.
 */
const soul = (type: number, power: number, location = 0) => ({ $_type: type, $_fight: power, $_onlyHero: location });
/**
 * Souls 1 and 2 share a type and differ in power, 10 against 30. Souls 3 and 4 share type and
 * power and differ only in who can wear them.
 */
const souls: Record<number, ReturnType<typeof soul>> = {
  1: soul(1, 10),
  2: soul(1, 30),
  3: soul(2, 20, 4),
  4: soul(2, 20),
};
let cost: GainLossVO;

beforeEach(async () => {
  game = await play({ level: 70 });
  cost = GainLossVO.f_parseOne('item,40000061,1') as GainLossVO;
  replaceTable('f_getSoul', { f_getCVO: (id: number) => souls[id] });
  replaceTable('f_getSoulPlace', {
    // Sockets 1 to 6 can be opened, 7 and 8 cannot.
    f_getCanOpen: (_: number, socket: number) => socket < 7,
    f_getCanOpenOnlyPhase: () => true,
  });
  replaceTable('f_getHeroJueXing', {
    f_costGain: cost,
    f_juexingLimit: 5,
    f_getMaxLv: () => 3,
    f_getCostOnce: () => 4,
  });
  reward(game.world, game.role, `item,${heroItem(106)},1`);
  game.run();
});

describe('war souls', () => {
  // The first number of each tuple is the base id, a key of `souls`. The soul's own id is 100 plus
  // its index in the list, so two souls with the same base id stay distinct.
  const soulsOf = (...list: [id: number, pos: number, $_place: number][]) =>
    list.map(([$_baseId, pos, $_place], i) => ({ id: 100 + i, $_baseId, pos, $_place }));
  // Opens the given sockets at position 1 only, then recalculates the dots explicitly.
  const update = (open: number[], ...list: Parameters<typeof soulsOf>) => {
    team().f_updateSoulInfo({ $_open: open.map(($_place) => ({ pos: 1, $_place })), $_souls: soulsOf(...list) });
    team().f_updateRed();
  };

  it('a position with an openable socket has a red dot until the player looks at its sockets', () => {
    update([]);
    // A function, because the dots must be read again after the clicks.
    const reds = () => [
      team().$_soulRed[1],
      ...[1, 2].map((socket) => team().f_getSoulPlaceRed(1, socket)),
      isRed(RedId.WAR_SOULS),
    ];
    // With nothing open, only socket 1 is next in line, so socket 2 has no dot.
    expect(reds()).toEqual([true, true, false, true]);
    for (const position of [1, 2]) team().f_clickSoulTab(position);
    game.run();
    // The clicks clear the dot of the position and the overall one, but socket 1 keeps its own.
    expect(reds()).toEqual([undefined, true, false, false]);
    // From the fifth socket on, an openable socket no longer adds a red dot to the position.
    update([1, 2, 3, 4]);
    expect([team().$_soulRed, team().f_getSoulPlaceRed(1, 5)]).toEqual([{}, true]);
  });

  // Each case gives a title, the souls as base id, position and socket, the socket to check and
  // the expected dot. For example, socket 1 holds soul 1 with power 10 and soul 2 with power 30 is
  // spare, so the dot is on. With the two exchanged, it is off.
  it.each([
    ['an empty socket gets a red dot for an unused soul', [[1, 0, 0]], 1, true],
    [
      'a socket gets a red dot for an unused soul that any hero can wear',
      [
        [3, 0, 0],
        [4, 0, 0],
      ],
      1,
      true,
    ],
    ['a socket gets no red dot for a soul that only other heroes can wear', [[3, 0, 0]], 1, false],
    [
      'a socket gets no red dot for a soul of a type that another socket wears',
      [
        [1, 1, 2],
        [2, 0, 0],
      ],
      1,
      false,
    ],
    [
      'a socket gets a red dot for a stronger soul of the same type',
      [
        [1, 1, 1],
        [2, 0, 0],
      ],
      1,
      true,
    ],
    [
      'a socket gets no red dot for a weaker soul of the same type',
      [
        [2, 1, 1],
        [1, 0, 0],
      ],
      1,
      false,
    ],
  ] as const)('%s', (_, list, socket, expected) => {
    update([1, 2], ...(list as unknown as Parameters<typeof soulsOf>));
    expect(team().f_getSoulPlaceRed(1, socket)).toBe(expected);
  });

  it('are listed in the bag with the position that wears them', () => {
    update([1], [1, 1, 1], [2, 0, 0]);
    // Relies on the list starting with the worn soul.
    const [worn, free] = team().f_getSoulBagInfoList();
    const item = GameManager.cvo.f_getItem().f_getItemBase(ItemsConst.$_GROUP_ZHANLING, 0, 1);
    expect(worn.f_base_id).toBe(item);
    expect(worn.pos).toBe(1);
    expect(free.pos).toBe(0);
  });
});

it('awakening has a red dot for each position that can awaken further', () => {
  team().f_checkJuexingRed();
  expect([team().$_juexingRed[1], isRed(RedId.AWAKENING)]).toEqual([false, false]);
  // Four items match the table above: a cost of one item, times the 4 of `f_getCostOnce`.
  reward(game.world, game.role, 'item,40000061,4');
  game.run();
  // The hero at the second position has too few initial stars, and the third position is empty.
  expect(team().$_juexingRed[1]).toBe(true);
  expect(team().$_juexingRed[2]).toBe(false);
  expect(team().$_juexingRed[3]).toBe(false);
  expect(isRed(RedId.AWAKENING)).toBe(true);
  // Level 3 is the maximum that the replaced table returns, so the dot goes out although the test
  // has spent none of the items.
  team().f_juexingDataChange({ $_pos: 1, lv: 3, $_num: 0 }, true);
  expect(team().$_juexingRed[1]).toBe(false);
});

it('awakening reports each gain of progress, except when the position reaches a new level', () => {
  const heard: unknown[] = [];
  EventFunManager.f_addFun(team(), HeroEvent.$_JUEXING_VALUE_UPDATE, (gained: unknown) => heard.push(gained), team());
  team().f_juexingDataChange({ $_pos: 1, lv: 0, $_num: 20 }, false);
  // `$_num` is the total progress, not the gain: going from 20 to 50 reports 30. The last call,
  // which reaches a new level, reports nothing.
  team().f_juexingDataChange({ $_pos: 1, lv: 0, $_num: 50 }, false);
  team().f_juexingDataChange({ $_pos: 1, lv: 3, $_num: 0 }, true);
  expect(heard).toEqual([[20], [30]]);
});

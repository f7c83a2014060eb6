import { beforeEach, describe, expect, it } from 'vitest';
import { heroItem } from '../../../world/content/ids';
import { reward } from '../../../world/core/values';
import { GainLossVO } from '../../core/config/GainLossVO';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { tables } from '../../core/registry/tables';
import { EventFunManager } from '../../framework/EventFunManager';
import { ItemsConst } from '../../items/stores/ItemsConst';
import { type Game, play } from '../../testing/play';
import { HeroEvent } from './HeroEvent';

let game: Game;
const team = () => models.f_hero;
const reds = () => [7, 8].map((id) => models.red.f_isRed(id));

/** Replaces a table of another feature by a minimal one with only the values that the red dots read. */
function replaceTable(name: 'f_getSoul' | 'f_getSoulPlace' | 'f_getHeroJueXing', table: object): void {
  tables.register(name, () => table as never);
  Object.defineProperty(GameManager.cvo, name, { value: () => table });
}
const soul = (type: number, fight: number, only = 0) => ({ $_type: type, $_fight: fight, $_onlyHero: only });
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

describe('the red dots of war souls', () => {
  const held = (...list: [id: number, pos: number, $_place: number][]) =>
    list.map(([$_baseId, pos, $_place], i) => ({ id: 100 + i, $_baseId, pos, $_place }));
  const update = (open: number[], ...list: Parameters<typeof held>) => {
    team().f_updateSoulInfo({ $_open: open.map(($_place) => ({ pos: 1, $_place })), $_souls: held(...list) });
    team().f_updateRed();
  };

  it('show a socket that can be opened until the player has seen it', () => {
    update([]);
    const seen = () => [team().$_soulRed[1], ...[1, 2].map((socket) => team().f_getSoulPlaceRed(1, socket)), reds()[0]];
    expect(seen()).toEqual([true, true, false, true]);
    for (const position of [1, 2]) team().f_clickSoulTab(position);
    game.run();
    expect(seen()).toEqual([undefined, true, false, false]);
    // From the fifth socket on, an openable socket no longer adds a red dot to the position.
    update([1, 2, 3, 4]);
    expect([team().$_soulRed, team().f_getSoulPlaceRed(1, 5)]).toEqual([{}, true]);
  });

  it.each([
    ['an unused soul of a new type', [[1, 0, 0]], 1, true],
    [
      'an unused soul for all heroes after one for other heroes',
      [
        [3, 0, 0],
        [4, 0, 0],
      ],
      1,
      true,
    ],
    ['only a soul for other heroes', [[3, 0, 0]], 1, false],
    [
      'a soul of a type that is already worn',
      [
        [1, 1, 2],
        [2, 0, 0],
      ],
      1,
      false,
    ],
    [
      'a stronger soul of the same type',
      [
        [1, 1, 1],
        [2, 0, 0],
      ],
      1,
      true,
    ],
    [
      'a weaker soul of the same type',
      [
        [2, 1, 1],
        [1, 0, 0],
      ],
      1,
      false,
    ],
  ] as const)('update a socket for %s', (_, list, socket, expected) => {
    update([1, 2], ...(list as unknown as Parameters<typeof held>));
    expect(team().f_getSoulPlaceRed(1, socket)).toBe(expected);
  });

  it('are based on items that contain the position in which a soul is worn', () => {
    update([1], [1, 1, 1], [2, 0, 0]);
    const [worn, free] = team().f_getSoulBagInfoList();
    const item = GameManager.cvo.f_getItem().f_getItemBase(ItemsConst.$_GROUP_ZHANLING, 0, 1);
    expect([worn.f_base_id, worn.pos, free.pos]).toEqual([item, 1, 0]);
  });
});

it('the red dot of awakening shows which positions can advance, and an event reports the gained progress', () => {
  const heard: unknown[] = [];
  EventFunManager.f_addFun(team(), HeroEvent.$_JUEXING_VALUE_UPDATE, (gained: unknown) => heard.push(gained), team());
  team().f_checkJuexingRed();
  expect([team().$_juexingRed[1], reds()[1]]).toEqual([false, false]);
  reward(game.world, game.role, 'item,40000061,4');
  game.run();
  // The hero at the second position has too few initial stars.
  expect([team().$_juexingRed[1], team().$_juexingRed[2], team().$_juexingRed[3], reds()[1]]).toEqual([
    true,
    false,
    false,
    true,
  ]);
  team().f_juexingDataChange({ $_pos: 1, lv: 0, $_num: 20 }, false);
  team().f_juexingDataChange({ $_pos: 1, lv: 0, $_num: 50 }, false);
  team().f_juexingDataChange({ $_pos: 1, lv: 3, $_num: 0 }, true);
  expect([heard, team().$_juexingRed[1]]).toEqual([[[20], [30]], false]);
});

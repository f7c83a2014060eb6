import { expect, test } from 'vitest';
import { GameManager } from '../../src/core/GameManager';
import { controls } from '../../src/core/registry/controls';
import { models } from '../../src/core/registry/models';
import { EquipJinglianCMD } from '../../src/hero/equipment/messages';
import { HeroPhaseCMD, HeroUpLevCMD } from '../../src/hero/lineup/messages';
import { RedId } from '../../src/home/red/RedId';
import { ItemsConst } from '../../src/items/stores/ItemsConst';
import { SceneConst } from '../../src/scene/scenes/SceneConst';
import { play } from '../../src/testing/play';
import { slotOf, wornAt } from '../hero/equipment/worn';
import { fightersOf } from '../hero/lineup/strength';
import { extraOf } from '../items/stores/things';
import { GameServer } from '../server/GameServer';
import { STARS_PER_GRADE } from '../tasks/goals/goals';
import { makeTester } from './testers';
import { reward } from './values';

test('a role that has been played for two weeks shows red dots only for things that are new every day', async () => {
  const game = await play({ login: false });
  const { roles } = game.world.world;
  roles.length = 0;
  makeTester(game.world, 'day14', 10_001);
  game.playAs(roles[0]).enter();
  // Request how many likes the player can still give in the rankings, because the server may not push it.
  controls.$_rank.f_rankInfo();
  game.run();
  const city = SceneConst.$_SCENE_TYPE_MAIN;
  const buildings = GameManager.cvo.f_getMap().f_getCvos(city) ?? [];
  const marked = buildings.filter((building) => models.red.f_isBuildShowRed(city, building)).map(({ id }) => id);
  // A free recruitment, shops that were not visited today, and likes in the rankings
  const { $_BUILD_ZHAOMU, $_BUILD_SHOP, $_BUILD_RANK } = SceneConst;
  expect(marked.sort()).toEqual([$_BUILD_ZHAOMU, $_BUILD_SHOP, $_BUILD_RANK].sort());
  const lasting = [
    'GOALS',
    'ACHIEVEMENTS',
    'TASKS_WEEKLY',
    'ADVENTURERS_GUILD',
    'KNIGHTS',
    'HERO_LEVEL',
    'HERO_STAR',
    'HERO_BETTER',
    'EQUIPMENT_BETTER',
    'SPIRITS',
    'ITEMS',
    'TITLES',
    'FLASH_WEEKLY',
    'FLASH_MONTHLY',
    'CUSTOM_PACKS',
    'GASHAPON',
    'BOSS_LADDER',
    'RACE_2_EQUIPMENT',
    'THEME_NEW',
    'RACE_THEME_NEW',
  ] as const;
  expect(lasting.filter((name) => models.red.f_isRed(RedId[name]))).toEqual([]);
});

test.each([14, 20])(
  'a player can improve all heroes and pieces on day %i if he gets goal stars, stones, experience and coins',
  (day) => {
    const server = new GameServer();
    makeTester(server, `day${day}`, 10_001);
    const [role] = server.world.roles;
    role.goals.stars += STARS_PER_GRADE;
    reward(server, role, 'hero_exp,500000|coin,50000000|item,40000021,500|item,40000031,5000');
    const worn = wornAt(role, 1).filter((piece) => ItemsConst.f_isEqm(slotOf(piece)));
    const strength = () => [
      ...fightersOf(role).map((hero) => extraOf(hero, ItemsConst.$_EXATTR_LEV)),
      ...worn.map((piece) => extraOf(piece, ItemsConst.$_EXATTR_REFINE)),
    ];
    const before = strength();
    for (const { id: $_heroId } of fightersOf(role)) {
      server.askAs(role, HeroPhaseCMD, { $_heroId });
      for (let n = 0; n < 2; n++) server.askAs(role, HeroUpLevCMD, { $_heroId, $_addLev: 1 });
      server.askAs(role, HeroPhaseCMD, { $_heroId });
      server.askAs(role, HeroUpLevCMD, { $_heroId, $_addLev: 1 });
    }
    server.askAs(role, EquipJinglianCMD, { $_eqmIds: worn.map(({ id }) => id) });
    const after = strength();
    expect(before.filter((level, i) => after[i] <= level)).toEqual([]);
  },
);

import { expect, test } from 'vitest';
import { GameManager } from '../../src/core/GameManager';
import { controls } from '../../src/core/registry/controls';
import { models } from '../../src/core/registry/models';
import { RedId } from '../../src/home/red/RedId';
import { SceneConst } from '../../src/scene/scenes/SceneConst';
import { play } from '../../src/testing/play';
import { collectAll } from './collector';
import { growTo } from './testers';

test('who has collected and spent his things finds only what the day brings', async () => {
  const game = await play({ login: false });
  growTo(game.world, game.role, 7);
  collectAll(game.world, game.role);
  game.enter();
  // Nobody promises that whom he can like is told before he asks.
  controls.$_rank.f_rankInfo();
  game.run();
  const city = SceneConst.$_SCENE_TYPE_MAIN;
  const buildings = GameManager.cvo.f_getMap().f_getCvos(city) ?? [];
  const lit = buildings.filter((building) => models.red.f_isBuildShowRed(city, building)).map(({ id }) => id);
  // A free hero, shops that he has not seen today, and likes that he can give
  const daily = [SceneConst.$_BUILD_ZHAOMU, SceneConst.$_BUILD_SHOP, SceneConst.$_BUILD_RANK];
  expect(lit.sort()).toEqual(daily.sort());
  const others = [RedId.GOALS, RedId.HERO_LEVEL, RedId.HERO_STAR, RedId.ITEMS, RedId.EQUIPMENT_BETTER];
  expect(others.filter((id) => models.red.f_isRed(id))).toEqual([]);
});

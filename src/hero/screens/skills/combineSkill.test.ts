import { expect, it } from 'vitest';
import { heroItem } from '../../../../world/content/ids';
import { reward } from '../../../../world/core/values';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { FigureAction } from '../../../framework/anim/FigureAction';
import { play } from '../../../testing/play';
import type { CardSkeletal } from '../../cards/CardSkeletal';

const HERO = 106;
/** Duration of a frame in milliseconds. */
const FRAME = 33;

it('enemies defeated by a combination skill stay on the ground until they have faded out', async () => {
  const game = await play({ level: 30 });
  reward(game.world, game.role, `item,${heroItem(HERO)},1`);
  game.run();
  const [hero] = models.f_getItems().f_getHeroStore().f_getInfoListByBase(heroItem(HERO), true);
  const { enemies } = game.open(ViewId.COMBINE_SKILL, hero) as unknown as { enemies: CardSkeletal[] };
  game.runUntil(() => enemies[0].f_action === FigureAction.$_DEAD, 'the enemies are defeated');
  const actions = new Set<string | undefined>();
  for (; enemies[0].alpha > 0.1; game.run(FRAME)) for (const foe of enemies) actions.add(foe.f_action);
  expect([...actions]).toEqual([FigureAction.$_DEAD]);
});

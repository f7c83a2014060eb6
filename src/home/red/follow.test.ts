import { expect, it } from 'vitest';
import { growTo } from '../../../world/core/testers';
import { setValues } from '../../../world/core/values';
import { activities } from '../../activity/framework/activities';
import { models } from '../../core/registry/models';
import { BaseModel_T } from '../../framework/BaseModel_T';
import { play } from '../../testing/play';

const places = (lit: unknown): string => {
  const all = lit instanceof Map ? [...lit] : typeof lit === 'object' ? Object.entries(lit ?? {}) : [['', lit]];
  return `${all.flatMap(([place, isLit]) => (isLit ? `${place}!` : [])).sort()}`;
};
/** Lists the red dots whose current state differs from what their model calculates now. */
function stale(): string[] {
  return BaseModel_T.$_dic.flatMap((model) =>
    Object.entries(model.reds ?? {}).flatMap(([red, isLit]) => {
      const due = !activities.isRedOver(Number(red)) && isLit?.();
      return places(due) === places(models.red.$_redData.get(Number(red))) ? [] : `${model.constructor.name} ${red}`;
    }),
  );
}

it('red dots match their models after every change of money', async () => {
  const game = await play({ login: false, openDay: 30 });
  growTo(game.world, game.role, 30);
  game.enter();
  for (const f_coin of [90_000_000, 0, 90_000_000]) {
    setValues(game.world, game.role, { f_coin, f_gold: f_coin });
    game.run(2000);
    expect(stale()).toEqual([]);
  }
});

import { expect, it } from 'vitest';
import { growTo } from '../../../world/core/testers';
import { setValues } from '../../../world/core/values';
import { activities } from '../../activity/framework/activities';
import { models } from '../../core/registry/models';
import { BaseModel_T } from '../../framework/BaseModel_T';
import { play } from '../../testing/play';

/**
 * Converts the state of a red dot to text, so that two states can be compared. A state is a boolean, or a map
 * or object of booleans.
 */
const keysOn = (state: unknown): string => {
  let entries: [key: unknown, isOn: unknown][] = [['', state]];
  if (state instanceof Map) entries = [...state];
  else if (typeof state === 'object') entries = Object.entries(state ?? {});
  return `${entries.flatMap(([key, isOn]) => (isOn ? `${key}!` : [])).sort()}`;
};
/** Lists the red dots whose stored state differs from what their model calculates now. */
function outdatedReds(): string[] {
  return BaseModel_T.$_dic.flatMap((model) =>
    Object.entries(model.reds ?? {}).flatMap(([red, getState]) => {
      const expected = !activities.isRedOver(Number(red)) && getState?.();
      const stored = models.red.$_redData.get(Number(red));
      return keysOn(expected) === keysOn(stored) ? [] : `${model.constructor.name} ${red}`;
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
    expect(outdatedReds()).toEqual([]);
  }
});

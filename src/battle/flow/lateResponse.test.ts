import { expect, it } from 'vitest';
import { fightOut } from '../../testing/fights';
import { play } from '../../testing/play';
import { fightRats } from '../controls/fixture';
import { type Gains, modes } from './modes';
import { SceneType } from './SceneType';

it('the result screen shows the gains as soon as a late response arrives', async () => {
  const game = await play({ level: 60, openDay: 10 });
  const gains: Gains = [[40000021, 5]];
  /** Value of `isCounted` each time that the result screen is drawn. */
  const drawn: boolean[] = [];
  fightRats(game, 0.1, {
    report: () => true,
    defeatScreen: 'result',
    gains: () => gains,
    draw: (_, { isCounted }) => drawn.push(isCounted),
  });
  fightOut(game, 'enemies');
  const items = () => game.part<{ items: unknown[] }>('$__gainsRow').items;
  game.run(10_500);
  expect([items(), drawn]).toEqual([[], [false]]);
  modes.settle(SceneType.$_NORMAL);
  game.run(400);
  expect(items()).toEqual(gains);
  expect(drawn).toEqual([false, true]);
  expect(game.sees('$_shenglitu')).toBe(false);
});

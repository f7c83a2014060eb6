import { expect, it } from 'vitest';
import { trialLevel } from './heroTrial';

it('the damage levels of the hero trial', () => {
  const rows = [
    { lv: 1, $_hurtdown: 0, $_hurtup: 100 },
    { lv: 2, $_hurtdown: 100, $_hurtup: 300 },
    { lv: 3, $_hurtdown: 300, $_hurtup: 900 },
  ];
  expect([0, 50, 100, 200, 600, 900, 5000].map((damage) => Object.values(trialLevel(rows, damage)))).toEqual([
    [1, 100, 0],
    [1, 100, 0.5],
    [2, 300, 0],
    [2, 300, 0.5],
    [3, 900, 0.5],
    [3, 900, 1],
    [3, 900, 1],
  ]);
});

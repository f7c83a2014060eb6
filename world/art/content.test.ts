import { expect, it } from 'vitest';
import { cards } from '../content/cast';
import { allGoods } from '../content/goods';
import { angerSkill, combinationSkill, normalSkill, talent } from '../content/ids';
import { hasFigure, outline } from './canvas';
import { draw } from './looks';
import { characterOf } from './people';
import { skillIcon } from './skills';

it('has a picture for everything that the game shows', async () => {
  for (const { sign } of allGoods()) if (sign) outline(sign);
  for (const { being, weapon } of cards) {
    expect([being, hasFigure(being)]).toEqual([being, true]);
    if (weapon) outline(weapon);
  }
  const skills = cards.flatMap(({ id }) => [normalSkill(id), angerSkill(id), combinationSkill(id)]);
  const talents = Array.from({ length: 10 }, (_, i) => talent(101, i + 1));
  await Promise.all([...skills, ...talents].map((skill) => draw(skillIcon(`${skill}`))));
});

it.each([
  ['a card', '103', 'guard-maidun'],
  ['a foe', '601059', 'boss-dragon'],
  ['a costume', '10302', 'guard-maidun-2'],
  ['a main role', '2', 'boy-1'],
  ['a spirit', '13003', 'spirit-3'],
  ['a pet', '17001', 'pet-1'],
])('shows %s the same by number and by figure', (_, number, figure) => {
  expect(characterOf(number)).toEqual(characterOf(figure));
});

it('a costume looks different from the clothes that it replaces', () => {
  expect(new Set(['103', '10301', '10302'].map((name) => characterOf(name).cloth)).size).toBe(3);
});

import { expect, it } from 'vitest';
import { cards } from '../content/cast';
import { allGoods } from '../content/goods';
import { angerSkill, combinationSkill, normalSkill, talent } from '../content/ids';
import { hasCharacterIcon, iconPath } from './canvas';
import { draw } from './looks';
import { characterOf } from './people';
import { skillIcon } from './skills';

it('all items, cards, weapons and skills have an icon', async () => {
  for (const { sign } of allGoods()) if (sign) iconPath(sign);
  for (const { being, weapon } of cards) {
    expect([being, hasCharacterIcon(being)]).toEqual([being, true]);
    if (weapon) iconPath(weapon);
  }
  const skills = cards.flatMap(({ id }) => [normalSkill(id), angerSkill(id), combinationSkill(id)]);
  const talents = Array.from({ length: 10 }, (_, i) => talent(101, i + 1));
  await Promise.all([...skills, ...talents].map((skill) => draw(skillIcon(`${skill}`))));
});

it.each([
  ['a card', '103', 'guard-maidun'],
  ['an enemy', '601059', 'boss-dragon'],
  ['a costume', '10302', 'guard-maidun-2'],
  ['a main role', '2', 'boy-1'],
  ['a spirit', '13003', 'spirit-3'],
  ['a pet', '17001', 'pet-1'],
])('characterOf returns the same character for the id of %s and for the name of its figure', (_, id, figure) => {
  expect(characterOf(id)).toEqual(characterOf(figure));
});

it('a hero wears different clothes in each costume', () => {
  expect(new Set(['103', '10301', '10302'].map((name) => characterOf(name).cloth)).size).toBe(3);
});

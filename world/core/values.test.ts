import { expect, it } from 'vitest';
import { findGood, findMoney, type Good } from '../content/goods';
import { GameServer } from '../server/GameServer';
import { amountHeld, reward, spend } from './values';

const ticket = findGood(40_000_001) as Good;
const jade = findMoney('gouyu') as Good;

it('gives rewards and takes costs, both currencies and items', () => {
  const server = new GameServer();
  const role = server.newRole('a', 10001, 'A');
  const { f_gold, f_coin } = role.values;
  reward(server, role, 'gold,50|item,40000001,3|gouyu,20|item,90000002,7');
  expect([role.values.f_gold - f_gold, role.values.f_coin - f_coin]).toEqual([50, 7]);
  expect([amountHeld(role, ticket), amountHeld(role, jade)]).toEqual([3, 20]);

  // Several entries of the same item are added up.
  expect(spend(server, role, 'gouyu,5|item,40000001,2|item,40000001,2')).toBe(false);
  expect([amountHeld(role, ticket), amountHeld(role, jade)]).toEqual([3, 20]);
  expect(spend(server, role, 'gouyu,5|item,40000001,1', 3)).toBe(true);
  expect([amountHeld(role, ticket), amountHeld(role, jade)]).toEqual([0, 5]);
  expect(() => reward(server, role, 'item,1001,1')).toThrow('item,1001,1');
});

it('experience raises the level', () => {
  const server = new GameServer();
  const role = server.newRole('a', 10001, 'A');
  reward(server, role, 'exp,215');
  expect(role.values).toMatchObject({ f_level: 3, exp: 5, $_expMax: 120 });
});

import { expect, it } from 'vitest';
import { findGood, findMoney, type Good } from '../content/goods';
import { GameServer } from '../server/GameServer';
import { makeTester } from './testers';
import { held, reward, spend } from './values';

const ticket = findGood(40_000_001) as Good;
const jade = findMoney('gouyu') as Good;

it('gives rewards and takes costs, of the record and of the bag', () => {
  const server = new GameServer();
  const role = server.newRole('a', 10001, 'A');
  const { f_gold, f_coin } = role.values;
  reward(server, role, 'gold,50|item,40000001,3|gouyu,20|item,90000002,7');
  expect([role.values.f_gold - f_gold, role.values.f_coin - f_coin]).toEqual([50, 7]);
  expect([held(role, ticket), held(role, jade)]).toEqual([3, 20]);

  // Two entries of one good count together.
  expect(spend(server, role, 'gouyu,5|item,40000001,2|item,40000001,2')).toBe(false);
  expect([held(role, ticket), held(role, jade)]).toEqual([3, 20]);
  expect(spend(server, role, 'gouyu,5|item,40000001,1', 3)).toBe(true);
  expect([held(role, ticket), held(role, jade)]).toEqual([0, 5]);
  expect(() => reward(server, role, 'item,1001,1')).toThrow('item,1001,1');
});

it('raises the level with the experience', () => {
  const server = new GameServer();
  const role = server.newRole('a', 10001, 'A');
  reward(server, role, 'exp,215');
  expect(role.values).toMatchObject({ f_level: 3, exp: 5, $_expMax: 120 });
});

it.each([
  ['day1', { f_level: 38, f_checkPoint: 92, f_battleCnt: 5, f_assistCnt: 0 }, 1],
  ['day30', { f_level: 76, f_checkPoint: 244, f_battleCnt: 5, f_assistCnt: 8 }, 30],
  ['all', { f_level: 91, f_vipLevel: 15, f_checkPoint: 300 }, 100],
])('%s is an account with a role that is so far', (account, values, day) => {
  const server = new GameServer();
  const levels: number[] = [];
  server.grown((_, level) => levels.push(level));
  for (const name of [account, account, `${account}-anna`]) makeTester(server, name, 10001);
  const [role, other] = server.world.roles;
  expect(server.world.roles).toHaveLength(2);
  expect(other.name).toBe('anna');
  expect(role.values).toMatchObject(values);
  expect(server.openDayOf(role)).toBe(day);
  expect(levels).toEqual([values.f_level, values.f_level]);
});

it('leaves other accounts alone', () => {
  const server = new GameServer();
  for (const account of ['day0', 'daylight', 'overall', 'day7anna']) makeTester(server, account, 10001);
  expect(server.world.roles).toEqual([]);
});

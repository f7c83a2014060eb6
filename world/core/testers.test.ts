import { expect, it } from 'vitest';
import { averageProgress } from '../content/curve';
import { GameServer } from '../server/GameServer';
import { makeTester } from './testers';

it.each([
  ['day1', { f_level: 38, f_battleCnt: 5, f_assistCnt: 0 }, 1],
  ['day30', { f_level: 76, f_battleCnt: 5, f_assistCnt: 8 }, 30],
  ['all', { f_level: 91, f_vipLevel: 15 }, 100],
])('the account %s gets a role with the expected progress', (account, values, day) => {
  const server = new GameServer();
  const levels: number[] = [];
  server.onGrowTo((_, level) => levels.push(level));
  for (const name of [account, account, `${account}-anna`]) makeTester(server, name, 10001);
  const [role, other] = server.world.roles;
  expect(server.world.roles).toHaveLength(2);
  expect(other.name).toBe('anna');
  expect(role.values).toMatchObject(values);
  expect(role.values.f_checkPoint).toBeGreaterThanOrEqual(averageProgress(day).checkpoint);
  expect(server.openDayOf(role)).toBe(day);
  expect(levels).toEqual([values.f_level, values.f_level]);
});

it('creates no roles for accounts whose names only resemble those of test accounts', () => {
  const server = new GameServer();
  for (const account of ['day0', 'daylight', 'overall', 'day7anna']) makeTester(server, account, 10001);
  expect(server.world.roles).toEqual([]);
});

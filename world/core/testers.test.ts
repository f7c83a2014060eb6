import { expect, it } from 'vitest';
import { currentPeriod } from '../content/calendar';
import { averageProgress } from '../content/curve';
import { findGood, findMoney, type Good } from '../content/goods';
import { GameServer } from '../server/GameServer';
import { adminCommands } from './admin';
import { makeTester } from './testers';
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

it('runs the console commands for events, time and payments', () => {
  const server = new GameServer();
  server.now = () => new Date(2024, 4, 8, 21, 10).getTime();
  makeTester(server, 'day7', 10001);
  const [role] = server.world.roles;
  const run = (text: string) => {
    const [cmd, ...words] = text.split(' ');
    const [value, second] = words.map(Number);
    return adminCommands.find((command) => command.cmd === cmd)?.run(server, role, value, second, words);
  };
  expect(run('event flop')).toContain('flip');
  run('event flip');
  expect([server.openDayOf(role), currentPeriod(server, role, 'flip')?.n]).toEqual([8, 1]);
  run('event flip');
  expect([server.openDayOf(role), currentPeriod(server, role, 'flip')?.n]).toEqual([15, 2]);

  // `event` changes the day on which the server opened, not the clock. So it is still Wednesday, 8 May, 21:10.
  for (const [text, day, hour] of [
    ['clock 5 20', 10, 20],
    ['clock 3 21', 15, 21],
    ['clock 3 21', 22, 21],
  ] as const) {
    run(text);
    expect(new Date(1000 * server.seconds)).toEqual(new Date(2024, 4, day, hour));
  }
  const { f_gold } = role.values;
  expect([run('pay 1 1'), run('pay 1 99')]).toEqual(['已支付 1 1', '无法购买: 1 99']);
  expect(role.values.f_gold).toBe(f_gold + 120);
});

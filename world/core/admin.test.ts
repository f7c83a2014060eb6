import { expect, it } from 'vitest';
import { currentPeriod } from '../content/calendar';
import { GameServer } from '../server/GameServer';
import { adminCommands } from './admin';
import { makeTester } from './testers';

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

import { expect, test } from 'vitest';
import { GameServer } from '../server/GameServer';
import { countDeed, onDeed, progressOf, reached, todaysStart } from './deeds';
import { setValues, spend } from './values';

test('draws before the start of a task do not count for it, but levels do', () => {
  let now = new Date(2030, 0, 1, 12).getTime();
  const server = new GameServer();
  server.now = () => now;
  const role = server.newRole('anna', 1, 'Anna');
  const notifiedDeeds: string[] = [];
  onDeed(server, (_, deed) => notifiedDeeds.push(deed));

  countDeed(server, role, 'draw', 10);
  setValues(server, role, { f_level: 12, f_gold: 500 });
  expect(spend(server, role, 'gold,200')).toBe(true);
  expect(spend(server, role, 'gold,400')).toBe(false);
  now += 24 * 60 * 60 * 1000;
  server.renew(role);
  const since = todaysStart(role);
  countDeed(server, role, 'draw');
  reached(server, role, 'level', 11);

  // The power changes together with the level.
  expect(notifiedDeeds.filter((deed) => deed !== 'power')).toEqual(['draw', 'level', 'spend', 'login', 'draw']);
  expect(progressOf(role, 'draw')).toBe(11);
  expect(progressOf(role, 'draw', since)).toBe(1);
  expect(progressOf(role, 'login', since)).toBe(1);
  expect(progressOf(role, 'level', since)).toBe(12);
  expect(progressOf(role, 'spend')).toBe(200);
});

test('only the power at the end of a request counts as reached', () => {
  const server = new GameServer();
  const role = server.newRole('anna', 1, 'Anna');
  server.runAsOneRequest(() => {
    setValues(server, role, { f_fight: 29_000 });
    setValues(server, role, { f_fight: 24_000 });
  });
  expect(progressOf(role, 'power')).toBe(24_000);
});

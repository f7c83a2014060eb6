import { expect, it } from 'vitest';
import { GameServer } from '../../server/GameServer';

it('players get different ranks in a finished race, whether they were online at its end or not', () => {
  const server = new GameServer();
  let now = new Date(2024, 4, 6, 12).getTime();
  server.now = () => now;
  const enter = (role: (typeof roles)[number]) => {
    server.accept({ send() {}, close() {} });
    server.enter([...server.sessions].slice(-1)[0], role);
  };
  const roles = ['first', 'second', 'third'].map((name) => server.newRole(name, 10001, name));
  for (const role of roles) enter(role);
  // The first race counts draws and ends after the seventh day.
  for (const [i, role] of roles.entries()) role.deeds.draw = 50_000 - i;
  const [first, second, third] = roles;
  now = new Date(2024, 4, 12, 23, 59).getTime();
  server.drop();
  enter(first);
  enter(second);
  now = new Date(2024, 4, 13, 0, 1).getTime();
  enter(first);
  now = new Date(2024, 4, 15, 12).getTime();
  enter(third);
  const letters = roles.map(({ mail }) => mail.mails.filter(({ title }) => title === '全民招募排行'));
  expect(letters.map((all) => all.map(({ text }) => text))).toEqual(
    [1, 2, 3].map((place) => [`恭喜你获得第${place}名，请领取你的奖励！`]),
  );
});

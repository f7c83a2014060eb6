import { expect, it } from 'vitest';
import { usual } from '../../world/content/curve';
import { type Fought, UsualPlayer } from './UsualPlayer';

/** The end of the first page. */
const FIRST_PAGE = 15;
const median = (numbers: readonly number[]) => [...numbers].sort((a, b) => a - b)[numbers.length >> 1];
const lost = (fights: readonly Fought[]) => fights.filter(({ isWin }) => !isWin);

it('the first day brings usual players as far as is planned, by fights that last', () => {
  // One alone may be lucky.
  const players = [1, 2, 3].map((seed) => new UsualPlayer(seed));
  for (const player of players) player.playDay();
  const { level, checkpoint } = usual(1);
  expect(median(players.map(({ role }) => role.values.f_level)) / level).toBeCloseTo(1, 0.5);
  const reached = median(players.map(({ role }) => role.values.f_checkPoint)) / checkpoint;
  expect(reached).toBeGreaterThan(0.8);
  expect(reached).toBeLessThan(1.3);
  const later = players.flatMap(({ fights }) => fights.filter((fight) => fight.checkpoint > FIRST_PAGE));
  const seconds = median(later.map((fight) => fight.seconds));
  expect(seconds).toBeGreaterThan(15);
  expect(seconds).toBeLessThan(40);
  // It is a foe who ends the day.
  expect(players.flatMap(({ fights }) => lost(fights.slice(-4)))).not.toEqual([]);
});

it('who does nothing for his heroes loses from the second page on, and wins when they have grown', () => {
  const early = (isCareful: boolean) => {
    const player = new UsualPlayer(1, isCareful);
    player.playDay();
    expect(player.role.values.f_checkPoint).toBeGreaterThan(60);
    return player.fights.filter(({ checkpoint }) => checkpoint > FIRST_PAGE && checkpoint <= 3 * FIRST_PAGE);
  };
  expect(lost(early(true))).toEqual([]);
  const failed = lost(early(false)).map(({ checkpoint }) => checkpoint);
  expect(failed.length).toBeGreaterThan(1);
  // Never twice in a row by the same boss
  expect(new Set(failed).size).toBe(failed.length);
});

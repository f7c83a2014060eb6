import { beforeAll, expect, it } from 'vitest';
import { averageProgress, daily, idle } from '../../world/content/curve';
import { amounts, goods } from '../../world/content/goods';
import { claimAndSpendAll } from '../../world/core/collector';
import { makeTester } from '../../world/core/testers';
import { reward } from '../../world/core/values';
import { STARDUST } from '../../world/growth/astrolabe/goods';
import { GameServer } from '../../world/server/GameServer';
import { type FightRecord, PlayerBot } from './PlayerBot';

/** Number of checkpoints on each page of the campaign. The last one of a page has an especially strong boss. */
const PAGE_SIZE = 15;
/** Minutes of idle income per day. A free quick fight adds the income of two hours. */
const DAY_MINUTES = (24 + 2) * 60;
/**
 * Two thirds of a day's rewards are idle income. The test pays the other third in these materials: stones for phases,
 * stones for refining, crystals, stardust, hero experience and coins.
 */
const MATERIALS = [40_000_021, 40_000_031, 40_000_061, STARDUST, 'hero_exp', 'coin'];
const median = (numbers: readonly number[]) => [...numbers].sort((a, b) => a - b)[numbers.length >> 1];
const defeatsIn = (fights: readonly FightRecord[]) => fights.filter(({ isWin }) => !isWin);

/** Three bots after their first day. The tests use the median, because a single one may be lucky. */
const players = [1, 2, 3].map((seed) => new PlayerBot(seed));
beforeAll(() => {
  for (const player of players) player.playDay();
}, 120_000);

it('an average player reaches the planned level and checkpoint on the first day', () => {
  const { level, checkpoint } = averageProgress(1);
  expect(median(players.map(({ role }) => role.values.f_level)) / level).toBeCloseTo(1, 0.5);
  const reached = median(players.map(({ role }) => role.values.f_checkPoint)) / checkpoint;
  expect(reached).toBeGreaterThan(0.8);
  expect(reached).toBeLessThan(1.3);
  const later = players.flatMap(({ fights }) => fights.filter((fight) => fight.checkpoint > PAGE_SIZE));
  const seconds = median(later.map((fight) => fight.seconds));
  expect(seconds).toBeGreaterThan(15);
  expect(seconds).toBeLessThan(40);
  // At the end of the day, the enemies must be too strong.
  expect(players.flatMap(({ fights }) => defeatsIn(fights.slice(-4)))).not.toEqual([]);
});

it('a boss stops a beginner who only does what the guide shows, after 10 to 15 minutes', () => {
  const player = new PlayerBot(1, 'never');
  player.playDay();
  const [defeat] = defeatsIn(player.fights);
  expect(defeat).toMatchObject({ checkpoint: 10 });
  expect(defeat.minute).toBeGreaterThan(10);
  expect(defeat.minute).toBeLessThan(15);
  expect(player.role.values.f_checkPoint).toBeLessThan(PAGE_SIZE);
});

it('a beginner who improves his heroes before each fight loses only to the last bosses of campaign pages 2 and 3', () => {
  const failed = players.map(({ fights }) =>
    defeatsIn(fights.filter(({ checkpoint }) => checkpoint <= 3 * PAGE_SIZE)).map(({ checkpoint }) => checkpoint),
  );
  const bosses = [2, 3].map((page) => page * PAGE_SIZE);
  expect(failed.flat().filter((checkpoint) => !bosses.includes(checkpoint))).toEqual([]);
  for (const boss of bosses) {
    const defeats = failed.map((checkpoints) => checkpoints.filter((checkpoint) => checkpoint === boss).length);
    expect([boss, median(defeats)]).toEqual([boss, 1]);
  }
});

it('a beginner who improves his heroes only after a defeat does not get stuck', () => {
  const player = new PlayerBot(1, 'afterDefeats');
  player.playDay();
  expect(player.role.values.f_checkPoint).toBeGreaterThan(60);
  const failed = defeatsIn(player.fights.filter(({ checkpoint }) => checkpoint <= 3 * PAGE_SIZE));
  expect(failed.length).toBeGreaterThan(3);
  for (const { checkpoint } of failed)
    expect(failed.filter((other) => other.checkpoint === checkpoint).length).toBeLessThan(4);
});

it.each([14, 30, 60])('on day %i, the income of a day makes a role 1.5 to 5 percent stronger', (day) => {
  const server = new GameServer({ seed: 1 });
  makeTester(server, `day${day}`, 10_001);
  const [role] = server.world.roles;
  const { f_fight: before, f_level, f_checkPoint } = role.values;
  const { hero_exp, coin } = idle(f_checkPoint, DAY_MINUTES);
  reward(server, role, `${amounts({ hero_exp, coin })}|${goods(daily(f_level) / 3, ...MATERIALS)}`);
  claimAndSpendAll(server, role);
  const gained = role.values.f_fight / before - 1;
  expect(gained).toBeGreaterThan(0.015);
  expect(gained).toBeLessThan(0.05);
});

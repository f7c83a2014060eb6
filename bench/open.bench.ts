import { ViewId } from '../src/core/ViewId';
import { report, runInGame } from './openGame';

// Measures the longest frame while a screen opens, for screens that players open often.

/** Maximum duration of the longest frame in milliseconds, by screen. */
const LIMITS = { HERO: 20, HERO_SOUL_BOOK: 25 };
const ROUNDS = 14;
/** The first rounds do not count, because pictures are loaded. */
const SKIPPED_ROUNDS = 4;
const FRAMES = 15;
/**
 * The third fastest round counts (index 2). Slower rounds depend on the load of the machine, and the fastest one may be
 * an outlier.
 */
const RANK = 2;

const names = Object.keys(LIMITS) as (keyof typeof LIMITS)[];
const times = await runInGame('all', (page) =>
  page.evaluate(
    async ({ views, rounds, frames }) => {
      const longest: number[][] = views.map(() => []);
      for (let round = 0; round < rounds; round++) {
        for (const [i, view] of views.entries()) {
          gameDriver.open(view, null);
          longest[i].push(Math.max(...(await gameDriver.runFrames(frames))));
        }
      }
      return longest;
    },
    { views: names.map((name) => ViewId[name]), rounds: ROUNDS, frames: FRAMES },
  ),
);
for (const [i, name] of names.entries()) {
  const sorted = times[i].slice(SKIPPED_ROUNDS).sort((a, b) => a - b);
  report(`the longest frame when ${name} opens again`, [sorted[RANK]], LIMITS[name]);
}

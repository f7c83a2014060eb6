import { ViewId } from '../src/core/ViewId';
import { inGame, report } from './openGame';

// Measures views that players open all the time: the longest frame until the view is open. Only one of the fastest rounds
// counts, so the load of the machine hardly matters.

const LIMITS = { HERO: 20, HERO_SOUL_BOOK: 25 };
const ROUNDS = 14;
/** Skip the first rounds, in which pictures are loaded. */
const START = 4;
const FRAMES = 15;
/** Index of the round that counts: the third fastest, because the very fastest may be an outlier. */
const COUNTED = 2;

const names = Object.keys(LIMITS) as (keyof typeof LIMITS)[];
const times = await inGame('all', (page) =>
  page.evaluate(
    async ({ views, rounds, frames }) => {
      const longest: number[][] = views.map(() => []);
      for (let round = 0; round < rounds; round++) {
        for (const [i, view] of views.entries()) {
          gameDriver.open(view, null);
          longest[i].push(Math.max(...(await gameDriver.frames(frames))));
        }
      }
      return longest;
    },
    { views: names.map((name) => ViewId[name]), rounds: ROUNDS, frames: FRAMES },
  ),
);
for (const [i, name] of names.entries()) {
  const sorted = times[i].slice(START).sort((a, b) => a - b);
  report(`the longest frame when ${name} opens again`, [sorted[COUNTED]], LIMITS[name]);
}

import { ViewId } from '../src/core/ViewId';
import { inGame, report } from './openGame';

// Screens that players open all day long: the longest frame until one stands there again, as that is what one feels.
// One of the quickest rounds counts, so that a busy machine matters little.

const LIMITS = { HERO: 20, HERO_SOUL_BOOK: 25 };
const ROUNDS = 14;
/** In the first rounds pictures arrive. */
const START = 4;
const FRAMES = 15;
/** The third quickest: the very first may be luck. */
const COUNTED = 2;

const names = Object.keys(LIMITS) as (keyof typeof LIMITS)[];
const times = await inGame('all', (page) =>
  page.evaluate(
    async ({ views, rounds, frames }) => {
      const longest: number[][] = views.map(() => []);
      for (let round = 0; round < rounds; round++) {
        for (const [i, view] of views.entries()) {
          gameHand.open(view, null);
          longest[i].push(Math.max(...(await gameHand.frames(frames))));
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

import { enemyId, Scene } from '../world/content/ids';
import { inGame, report } from './openGame';

// Measures a battle of the real game with more figures than two full teams have. Only the client's own work counts, not that of
// the graphics card.

/** Maximum time per frame in milliseconds. */
const LIMIT = 4;
const FRAMES = 600;
/** Skip the first frames, in which both teams enter and files are loaded. */
const START = 120;

const team = (first: number) => [0, 1, 2, 3, 4, 5, 6].map((i) => enemyId(first + i, 40));
const times = await inGame('day30', async (page) => {
  await page.evaluate(([scene, own, enemies]) => gameDriver.fight(scene, own, enemies), [
    Scene.BATTLE,
    team(501),
    team(508),
  ] as const);
  return page.evaluate((count) => gameDriver.frames(count), FRAMES);
});
report("a frame of the game's battle with 14 figures", times.slice(START), LIMIT);

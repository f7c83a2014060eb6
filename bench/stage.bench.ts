import { enemyId, Scene } from '../world/content/ids';
import { report, runInGame } from './openGame';

// Measures a battle of the real game with more figures than two full teams have. Only the client's own work counts, not
// that of the graphics card.

/** Maximum time per frame in milliseconds. */
const LIMIT = 4;
const FRAMES = 600;
/** The first frames do not count, because both teams enter and files are loaded. */
const SKIPPED_FRAMES = 120;

const team = (first: number) => [0, 1, 2, 3, 4, 5, 6].map((i) => enemyId(first + i, 40));
const times = await runInGame('day30', async (page) => {
  await page.evaluate(([scene, own, enemies]) => gameDriver.startFight(scene, own, enemies), [
    Scene.BATTLE,
    team(501),
    team(508),
  ] as const);
  return page.evaluate((count) => gameDriver.runFrames(count), FRAMES);
});
report("a frame of the game's battle with 14 figures", times.slice(SKIPPED_FRAMES), LIMIT);

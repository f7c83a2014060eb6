import { report, runInGame } from './openGame';

// Measures the home screen with all functions unlocked while nobody touches it. Its work drains the battery of phones.

/** Maximum time per frame in milliseconds. */
const LIMIT = 1;
const FRAMES = 600;
/** The first frames do not count, because pictures are loaded and buttons are animated. */
const SKIPPED_FRAMES = 150;

const times = await runInGame('all', (page) => page.evaluate((count) => gameDriver.runFrames(count), FRAMES));
report('a frame of the home screen at rest', times.slice(SKIPPED_FRAMES), LIMIT);

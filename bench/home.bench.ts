import { inGame, report } from './openGame';

// Measures the home screen with all functions unlocked while nobody touches it. Its work drains the battery of phones.

/** Maximum time per frame in milliseconds. */
const LIMIT = 1;
const FRAMES = 600;
/** Skip the first frames, in which pictures are loaded and buttons are animated. */
const START = 150;

const times = await inGame('all', (page) => page.evaluate((count) => gameDriver.frames(count), FRAMES));
report('a frame of the home screen at rest', times.slice(START), LIMIT);

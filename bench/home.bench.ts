import { inGame, report } from './openGame';

// The home screen at rest, with every function open. Phones pay with their battery for what it does then.

const LIMIT = 1;
const FRAMES = 600;
/** Before that pictures arrive, and lights run around buttons. */
const START = 150;

const times = await inGame('all', (page) => page.evaluate((count) => gameHand.frames(count), FRAMES));
report('a frame of the home screen at rest', times.slice(START), LIMIT);

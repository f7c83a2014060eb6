import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import { fight } from '../src/battle/engine/fight';
import { BattleCardItem } from '../src/battle/units/BattleCardItem';
import { readyToFight } from '../world/battle/readyToFight';
import { enemyId } from '../world/content/ids';

// Measures battles that run without a screen: their speed, and the memory that they do not release. Each side has six
// fighters, one more than a line-up.

/** Minimum speed, relative to real time. */
const MIN_SPEED = 200;
const BATTLES = 1000;
/** Maximum growth of the heap, relative to its size after the first battles. */
const MAX_GROWTH = 1.1;

readyToFight();
const team = (cards: readonly number[]) =>
  cards.map((card) => {
    const item = new BattleCardItem();
    item.f_setValue(card);
    return item;
  });
const own = team([103, 110, 111, 304, 403, 401]);
const enemies = team([501, 502, 503, 504, 505, 506].map((card) => enemyId(card, 12)));
setFlagsFromString('--expose-gc');
const collectGarbage = runInNewContext('gc');
const heapSize = () => {
  collectGarbage();
  return process.memoryUsage().heapUsed;
};

for (let seed = 0; seed < 10; seed++) fight({ seed, own, enemies });
const before = heapSize();
const start = performance.now();
let simulatedTime = 0;
for (let seed = 0; seed < BATTLES; seed++) simulatedTime += fight({ seed, own, enemies }).time;
const speed = simulatedTime / (performance.now() - start);
const growth = heapSize() / before;

const report = (name: string, isFine: boolean, text: string) => {
  if (!isFine) process.exitCode = 1;
  console.log(`${isFine ? '✓' : '✗'} ${name}: ${text}`);
};
const seconds = (simulatedTime / BATTLES / 1000).toFixed();
report(
  `a battle of ${seconds} s without a screen`,
  speed >= MIN_SPEED,
  `${speed.toFixed()} times as fast as real time, at least ${MIN_SPEED}`,
);
report(
  `the heap after ${BATTLES} battles`,
  growth < MAX_GROWTH,
  `${growth.toFixed(2)} times its size after 10 battles, limit ${MAX_GROWTH}`,
);

import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import { fight } from '../src/battle/engine/fight';
import { BattleCardItem } from '../src/battle/units/BattleCardItem';
import { readyToFight } from '../world/battle/readyToFight';
import { enemyId } from '../world/content/ids';

// Measures battles of six against six without a screen: how much faster than real time they run, and how much memory they leak.

/** Minimum speed, relative to real time. */
const SPEED = 200;
const BATTLES = 1000;
/** Maximum growth of the heap, relative to its size after the first battles. */
const GROWTH = 1.1;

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
const collect = runInNewContext('gc');
const heap = () => {
  collect();
  return process.memoryUsage().heapUsed;
};

for (let seed = 0; seed < 10; seed++) fight({ seed, own, enemies });
const before = heap();
const start = performance.now();
let played = 0;
for (let seed = 0; seed < BATTLES; seed++) played += fight({ seed, own, enemies }).time;
const speed = played / (performance.now() - start);
const growth = heap() / before;

const report = (name: string, isFine: boolean, text: string) => {
  if (!isFine) process.exitCode = 1;
  console.log(`${isFine ? '✓' : '✗'} ${name}: ${text}`);
};
const seconds = (played / BATTLES / 1000).toFixed();
report(
  'a battle without a screen',
  speed >= SPEED,
  `${speed.toFixed()} times as fast as its ${seconds} s, at least ${SPEED}`,
);
report(`the heap after ${BATTLES} battles`, growth < GROWTH, `${growth.toFixed(2)} of that after 10, limit ${GROWTH}`);

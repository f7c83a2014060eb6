import { chromium } from 'playwright-core';
import type {} from '../tests/engine';
import { servePages } from '../tests/site';
import { browserArgs, findBrowser } from '../tools/browser';

// Measures the frames of a full battle in a browser. Only the client's own work counts, not that of the graphics card.

/**
 * Maximum time per frame in milliseconds. With it, phones that are six times slower than this machine still reach 30
 * frames per second.
 */
const LIMIT = 4;
const SECONDS = 8;

const site = await servePages(['tests/engine.html']);
const browser = await chromium.launch({ executablePath: findBrowser(), args: browserArgs });
const page = await browser.newPage({ viewport: { width: 720, height: 1280 } });
await page.goto(`${site.address}tests/engine.html#battle`);
await page.waitForSelector('body[data-scene=battle]', { state: 'attached' });

const frames = await page.evaluate(async (ms) => {
  const times: number[] = [];
  const tick = lab.clock.tick.bind(lab.clock);
  lab.clock.tick = () => {
    const start = performance.now();
    tick();
    times.push(performance.now() - start);
  };
  await new Promise((done) => setTimeout(done, ms));
  return times.sort((a, b) => a - b);
}, SECONDS * 1000);
await browser.close();
await site.close();

const median = frames[frames.length >> 1];
const failed = !(median < LIMIT);
if (failed) process.exitCode = 1;
const rate = Math.round(frames.length / SECONDS);
console.log(
  `${failed ? '✗' : '✓'} a frame of a full battle: ${median.toFixed(1)} ms, limit ${LIMIT} (${rate} a second)`,
);

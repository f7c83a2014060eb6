import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { clock, Tween } from '../../engine';
import { Landing, PLACES } from './landing';

const now = vi.spyOn(clock, 'now');
const done = vi.fn();
let time = 0;
/** Steps with the time at which they were reached. */
let steps: [at: number, time: number][];
let landing: Landing;

function pass(ms: number): void {
  for (const end = time + ms; time < end; ) {
    time += 10;
    now.mockReturnValue(time);
    Tween.advance(time);
  }
}
beforeEach(() => {
  steps = [];
  landing = new Landing(done);
  now.mockReturnValue(time);
  landing.run({ from: 0, to: 104, ms: 2000, great: PLACES, step: (at) => steps.push([at, time]) });
});
afterEach(() => {
  landing.end();
  done.mockClear();
});

it('gathers speed, slows down, almost stops beside the great prize, and lands', () => {
  pass(5000);
  const at = (step: number) => steps.find(([one]) => one === step)?.[1] ?? 0;
  const long = (step: number) => at(step + 1) - at(step);
  expect(steps.at(-1)?.[0]).toBe(104);
  expect(at(2)).toBeGreaterThan(at(30) - at(28));
  expect(long(99)).toBeGreaterThan(500);
  for (const step of [60, 97, 101, 102]) expect(long(step), `${step}`).toBeLessThan(long(99));
  expect(done).toHaveBeenCalledTimes(1);
});

it('one tap hurries it, and a closed screen ends it at once', () => {
  pass(300);
  landing.hurry();
  pass(100);
  landing.hurry();
  pass(200);
  expect([steps.at(-1)?.[0], landing.isRunning, done.mock.calls.length]).toEqual([104, false, 1]);

  landing.run({ from: 0, to: 104, ms: 2000, step: () => {} });
  pass(300);
  landing.f_dispose();
  pass(5000);
  expect(done).toHaveBeenCalledTimes(2);
});

import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { clock, Tween } from '../../engine';
import { DrawAnimation, RING_SLOTS } from './DrawAnimation';

const now = vi.spyOn(clock, 'now');
const done = vi.fn();
let time = 0;
/** Steps with the time at which they were reached. */
let steps: [at: number, time: number][];
let animation: DrawAnimation;

function passTime(ms: number): void {
  for (const end = time + ms; time < end; ) {
    time += 10;
    now.mockReturnValue(time);
    Tween.advance(time);
  }
}
beforeEach(() => {
  steps = [];
  animation = new DrawAnimation(done);
  now.mockReturnValue(time);
  animation.run({ from: 0, to: 104, ms: 2000, grandPrize: RING_SLOTS, onStep: (at) => steps.push([at, time]) });
});
afterEach(() => {
  animation.end();
  done.mockClear();
});

it('accelerates, slows down, almost stops next to the grand prize, and lands on the result', () => {
  passTime(5000);
  const at = (step: number) => steps.find(([one]) => one === step)?.[1] ?? 0;
  const duration = (step: number) => at(step + 1) - at(step);
  expect(steps.at(-1)?.[0]).toBe(104);
  expect(at(2)).toBeGreaterThan(at(30) - at(28));
  expect(duration(99)).toBeGreaterThan(500);
  for (const step of [60, 97, 101, 102]) expect(duration(step), `${step}`).toBeLessThan(duration(99));
  expect(done).toHaveBeenCalledTimes(1);
});

it('a tap shortens the animation, and disposing the view ends it at once', () => {
  passTime(300);
  animation.speedUp();
  passTime(100);
  animation.speedUp();
  passTime(200);
  expect([steps.at(-1)?.[0], animation.isRunning, done.mock.calls.length]).toEqual([104, false, 1]);

  animation.run({ from: 0, to: 104, ms: 2000, onStep: () => {} });
  passTime(300);
  animation.f_dispose();
  passTime(5000);
  expect(done).toHaveBeenCalledTimes(2);
});

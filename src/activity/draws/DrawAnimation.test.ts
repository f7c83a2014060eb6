import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { clock, Tween } from '../../engine';
import { DrawAnimation, RING_SLOTS } from './DrawAnimation';

const now = vi.spyOn(clock, 'now');
const done = vi.fn();
let time = 0;
/** Steps that the light has reached, each with its time in milliseconds. */
let steps: [step: number, time: number][];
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
  animation.run({ from: 0, to: 104, ms: 2000, grandPrize: RING_SLOTS, onStep: (step) => steps.push([step, time]) });
});
afterEach(() => {
  animation.end();
  done.mockClear();
});

it('the light almost stops next to the grand prize before it lands on the result', () => {
  passTime(5000);
  const timeOf = (step: number) => steps.find(([reached]) => reached === step)?.[1] ?? 0;
  const duration = (step: number) => timeOf(step + 1) - timeOf(step);
  expect(steps.at(-1)?.[0]).toBe(104);
  expect(timeOf(2)).toBeGreaterThan(timeOf(30) - timeOf(28));
  expect(duration(99)).toBeGreaterThan(500);
  for (const step of [60, 97, 101, 102]) expect(duration(step), `${step}`).toBeLessThan(duration(99));
  expect(done).toHaveBeenCalledTimes(1);
});

it('speeding up shortens the animation of a draw', () => {
  passTime(300);
  animation.speedUp();
  passTime(100);
  animation.speedUp();
  passTime(200);
  expect([steps.at(-1)?.[0], animation.isRunning, done.mock.calls.length]).toEqual([104, false, 1]);
});

it('disposing a running draw animation calls its callback exactly once', () => {
  passTime(300);
  animation.f_dispose();
  passTime(5000);
  expect(done).toHaveBeenCalledTimes(1);
});

import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { clock, Tween } from '../../engine';
import { DrawAnimation } from './DrawAnimation';

const now = vi.spyOn(clock, 'now');
const done = vi.fn();
const onStep = vi.fn();
let time = 0;
let animation: DrawAnimation;

function passTime(ms: number): void {
  for (const end = time + ms; time < end; ) {
    time += 10;
    now.mockReturnValue(time);
    Tween.advance(time);
  }
}
beforeEach(() => {
  animation = new DrawAnimation(done);
  now.mockReturnValue(time);
  animation.run({ from: 1, to: 104, ms: 1000, onStep }, { from: 0, to: 107, ms: 2000, onStep });
});
afterEach(() => {
  animation.end();
  vi.clearAllMocks();
});

it('the animation of a draw ends when the last light has landed', () => {
  passTime(1500);
  expect(onStep.mock.calls.flat()).toContain(104);
  expect(animation.isRunning).toBe(true);
  expect(done.mock.calls).toHaveLength(0);
  passTime(600);
  expect(onStep.mock.lastCall).toEqual([107]);
  expect(animation.isRunning).toBe(false);
  expect(done.mock.calls).toHaveLength(1);
});

it('disposing a running draw animation calls its callback exactly once', () => {
  passTime(300);
  animation.f_dispose();
  passTime(5000);
  expect(done).toHaveBeenCalledTimes(1);
});

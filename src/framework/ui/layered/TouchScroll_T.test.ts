/*
 * Simulates drags and checks the positions and end calls that `TouchScroll_T` reports. The update
 * callback stores the position, and `swipe` passes it back with the next movement, as an owner
 * would. Speed samples and animations advance when `frames` runs the clock, by 33 ms a frame.
 */
import { beforeEach, describe, expect, test } from 'vitest';
import { frames, setUpBasics } from '../../fixture';
import { TouchScroll_T } from './TouchScroll_T';

/** Maximum scroll position. */
const MAX = 100;
let position: number;
/** Number of calls of the end callback. */
let endCount: number;
let scroll: TouchScroll_T;

beforeEach(() => {
  setUpBasics();
  endCount = 0;
  scroll = new TouchScroll_T(
    (newPosition) => {
      position = newPosition;
    },
    () => endCount++,
    null,
  );
});
/** Simulates a drag: the finger goes down, moves by these distances, one per frame, and is lifted. */
function swipe(from: number, ...distances: number[]): void {
  position = from;
  let finger = 0;
  scroll.f_start(finger);
  for (const distance of distances) {
    finger += distance;
    scroll.f_update(finger, MAX, position);
    frames(1);
  }
  scroll.f_finish(position, MAX);
}

// If a movement leads beyond an end, the content moves only half as far as the finger.
test.each([
  [0, 40, -20],
  [50, 30, 20],
  [90, -20, 100],
])('at position %i, moving the finger by %i scrolls to %i', (from, distance, to) => {
  // The whole step is halved, not just the part beyond the end: from 90, a step of 20 leads to
  // 110, so 10 is taken off and the result is 100.
  for (const bounces of [true, false]) {
    scroll.f_bounces = bounces;
    scroll.f_start(0);
    scroll.f_update(distance, MAX, from);
    expect(position).toBe(bounces ? to : Math.min(Math.max(0, to), MAX));
  }
});

describe('when the finger is lifted', () => {
  test('the content stays where it is if the finger has rested', () => {
    // Only the last four samples are kept. Six frames push the movement of 10 out of them, so the
    // speed is 0 and the end callback already runs within `f_finish`.
    swipe(50, 10, 0, 0, 0, 0, 0);
    expect(position).toBe(40);
    expect(endCount).toBe(1);
    expect(scroll.f_isPlaying).toBe(false);
  });

  test('the content continues to move if the finger was moving', () => {
    // The samples are about -0.061, -0.045 and -0.030 units per millisecond, and their weighted
    // mean is -0.037. This gives a target near 65, inside the range, reached after about 312 ms.
    swipe(0, -2, -3, -3);
    const positionWhenLifted = position;
    let last = position;
    for (let i = 0; i < 60 && !endCount; i++) {
      frames(1);
      expect(position).toBeGreaterThanOrEqual(last);
      last = position;
    }
    expect(position).toBeGreaterThan(positionWhenLifted + 10);
    expect(position).toBeLessThanOrEqual(MAX);
    expect(endCount).toBe(1);
  });

  test('content that was dragged beyond its end returns within 300 ms', () => {
    swipe(0, 40, 0, 0, 0, 0, 0);
    expect([position, endCount]).toEqual([-20, 0]);
    frames(5);
    expect(position).toBeGreaterThan(-20);
    frames(5);
    expect([position, endCount]).toEqual([0, 1]);
  });

  test('content that continues to move always ends within its range', () => {
    const reached = [true, false].map((bounces) => {
      endCount = 0;
      scroll.f_bounces = bounces;
      // This speed carries the content past 100. With bouncing it overshoots and then returns;
      // otherwise the target is limited to 100 before the animation starts.
      swipe(40, -20, -20);
      let farthest = 0;
      for (let i = 0; i < 200 && !endCount; i++) {
        frames(1);
        farthest = Math.max(farthest, position);
      }
      expect([position, endCount]).toEqual([MAX, 1]);
      return farthest;
    });
    expect([reached[0] > MAX, reached[1]]).toEqual([true, MAX]);
  });
});

test('an animation reaches its target in the given time, even while a finger touches the content', () => {
  frames(10);
  scroll.f_start(0);
  scroll.f_update(0, MAX, 0);
  scroll.f_tweenTo(80, 99);
  frames(1);
  // One frame is a third of the 99 ms, and the easing turns 1/3 into 1 - (2/3)³, which is about
  // 56.3 of 80.
  expect(position).toBeCloseTo(80 * (1 - (2 / 3) ** 3));
  frames(2);
  expect([position, endCount]).toEqual([80, 1]);
  scroll.f_tweenTo(80);
  expect([scroll.f_isPlaying, endCount]).toEqual([false, 2]);
});

import { beforeEach, describe, expect, test } from 'vitest';
import { frames, setUpBasics } from '../../fixture';
import { TouchScroll_T } from './TouchScroll_T';

const MAX = 100;
let at: number;
let ended: number;
let scroll: TouchScroll_T;

beforeEach(() => {
  setUpBasics();
  ended = 0;
  scroll = new TouchScroll_T(
    (position) => {
      at = position;
    },
    () => ended++,
    null,
  );
});
/** Simulates a drag: the finger goes down, moves by these distances, one per frame, and is lifted. */
function swipe(from: number, ...ways: number[]): void {
  at = from;
  let finger = 0;
  scroll.f_start(finger);
  for (const way of ways) {
    finger += way;
    scroll.f_update(finger, MAX, at);
    frames(1);
  }
  scroll.f_finish(at, MAX);
}

test.each([
  [0, 40, -20],
  [50, 30, 20],
  [90, -20, 100],
])('from %i, moving the finger by %i scrolls to %i, or to the end', (from, way, to) => {
  for (const bounces of [true, false]) {
    scroll.f_bounces = bounces;
    scroll.f_start(0);
    scroll.f_update(way, MAX, from);
    expect(at).toBe(bounces ? to : Math.min(Math.max(0, to), MAX));
  }
});

describe('when the finger lifts', () => {
  test('slowly, the content stays where it is', () => {
    swipe(50, 10, 0, 0, 0, 0, 0);
    expect([at, ended, scroll.f_isPlaying]).toEqual([40, 1, false]);
  });

  test('quickly, the content continues to move and then stops', () => {
    swipe(0, -2, -3, -3);
    const thrownFrom = at;
    let last = at;
    for (let i = 0; i < 60 && !ended; i++) {
      frames(1);
      expect(at).toBeGreaterThanOrEqual(last);
      last = at;
    }
    expect([at > thrownFrom + 10, at <= MAX, ended]).toEqual([true, true, 1]);
  });

  test('beyond an end, the content returns within 300 ms', () => {
    swipe(0, 40, 0, 0, 0, 0, 0);
    expect([at, ended]).toEqual([-20, 0]);
    frames(5);
    expect(at).toBeGreaterThan(-20);
    frames(5);
    expect([at, ended]).toEqual([0, 1]);
  });

  test('a throw beyond an end returns, or stops at the end if bouncing is disabled', () => {
    const reached = [true, false].map((bounces) => {
      ended = 0;
      scroll.f_bounces = bounces;
      swipe(40, -20, -20);
      let farthest = 0;
      for (let i = 0; i < 200 && !ended; i++) {
        frames(1);
        farthest = Math.max(farthest, at);
      }
      expect([at, ended]).toEqual([MAX, 1]);
      return farthest;
    });
    expect([reached[0] > MAX, reached[1]]).toEqual([true, MAX]);
  });
});

test('an animation keeps its duration, even during a touch', () => {
  frames(10);
  scroll.f_start(0);
  scroll.f_update(0, MAX, 0);
  scroll.f_tweenTo(80, 99);
  frames(1);
  expect(at).toBeCloseTo(80 * (1 - (2 / 3) ** 3));
  frames(2);
  expect([at, ended]).toEqual([80, 1]);
  scroll.f_tweenTo(80);
  expect([scroll.f_isPlaying, ended]).toEqual([false, 2]);
});

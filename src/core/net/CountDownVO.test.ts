import { beforeEach, expect, test } from 'vitest';
import { frames, setUpBasics } from '../../framework/fixture';
import { mockFeatures } from '../registry/fixture';
import { CountDownVO } from './CountDownVO';

let serverSecond = 0;
const clock = {
  get f_serverSecond() {
    return serverSecond;
  },
};
let calls: number[] = [];
const callback = (_countDown: CountDownVO, secondsLeft: number) => calls.push(secondsLeft);

/** Advances the clock by `ms`, in frames of 20 ms. */
const run = (ms: number) => frames(ms / 20, 20);

mockFeatures({
  f_getLogin: () => ({ $_serverTimeInfo: clock }),
});

beforeEach(() => {
  setUpBasics();
  calls = [];
});

test('calls its callback every second until it is stopped', () => {
  const c = CountDownVO.f_create(2);
  c.f_updateCallback(callback);
  run(3000);
  expect(calls).toEqual([1, 0, -1]);
  c.f_stop();
  run(2000);
  expect(calls.length).toBe(3);
});

test('rounds the remaining seconds down', () => {
  const c = CountDownVO.f_create(10);
  // The engine counts time in whole milliseconds. After the first frame, it still counts 0.
  frames(1, 0.5);
  expect(c.f_countdown).toBe(10);
  frames(1, 0.5);
  expect(c.f_countdown).toBe(9);
  frames(1, 1019);
  expect(c.f_countdown).toBe(8);
});

test('does not call its callback while no time is set', () => {
  const c = CountDownVO.f_create();
  c.f_updateCallback(callback);
  run(2000);
  expect(calls).toEqual([]);
  c.f_updateCdSec(5, true);
  expect(calls).toEqual([5]);
  c.f_pool();
  run(2000);
  expect(calls).toEqual([5]);
});

test('setting the same end time again has no effect, unless the countdown is at least 3 seconds off', () => {
  const c = CountDownVO.f_create();
  c.f_updateCallback(callback);
  serverSecond = 1000;
  c.f_updateCdTs(1100, true);
  serverSecond = 1002;
  c.f_updateCdTs(1100, true);
  expect([c.f_countdown, calls]).toEqual([100, [100]]);
  serverSecond = 1003;
  c.f_updateCdTs(1100, true);
  expect([c.f_countdown, calls]).toEqual([97, [100, 97]]);
});

test('allows the callback to set the same end time again', () => {
  const c = CountDownVO.f_create();
  serverSecond = 1000;
  c.f_updateCallback((_c, left) => {
    calls.push(left);
    c.f_updateCdTs(1100, true);
  });
  c.f_updateCdTs(1100, true);
  expect(calls).toEqual([100]);
});

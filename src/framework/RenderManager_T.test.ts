/*
 * Checks when and in which order `RenderManager_T` runs its timers, by advancing simulated frames
 * and comparing the entries in `ran`. A frame lasts 33 ms unless `frames` gets another duration.
 * Callbacks made by `note` record their name and the elapsed time they receive, so "a 132" means
 * that four frames had passed. Several tests add, replace or remove timers from inside a running
 * callback, where the order within the frame matters most.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { faults } from '../engine';
import { frames, setUpBasics } from './fixture';
import { Manager_T } from './Manager_T';
import type { RenderManager_T } from './RenderManager_T';

let render: RenderManager_T;
let ran: string[];
/**
 * Reads the variable `ran` at each call, so it writes to the array of the current test. End
 * callbacks receive no time and leave only the name.
 */
const note = (name: string) => (elapsed?: number) => {
  ran.push(elapsed === undefined ? name : `${name} ${elapsed}`);
};

beforeEach(() => {
  setUpBasics();
  render = Manager_T.$_render;
  ran = [];
});

test('a delayed timer runs in the first frame after its delay and then waits for the whole delay again', () => {
  render.f_add(note('a'), null, 100);
  // Three frames make 99 ms, just below the delay. The fourth reaches 132 ms, and the next run
  // needs four more frames.
  frames(3);
  expect(ran).toEqual([]);
  frames(5);
  expect(ran).toEqual(['a 132', 'a 132']);
  // 350 ms would cover the delay three times, but the timer runs only once and receives the whole
  // time.
  frames(1, 350);
  expect(ran).toEqual(['a 132', 'a 132', 'a 350']);
});

test('a timer runs as often as requested and then calls its end callback', () => {
  const target = { f: vi.fn(), end: vi.fn() };
  // After the callback and its target come the delay, the number of runs, the end callback, the
  // `replace` flag and the extra arguments for the callback.
  render.f_add(target.f, target, 0, 2, target.end, false, 'x', 7);
  frames(4);
  expect(target.f.mock.calls).toEqual(Array(2).fill([33, 'x', 7]));
  expect(target.f.mock.contexts[0]).toBe(target);
  expect(target.end.mock.calls).toEqual([[]]);
  expect(render.$_callBacks).toEqual([]);
});

test('a callback that is added again keeps its position among the timers', () => {
  const [a, b] = [note('a'), note('b')];
  render.f_add(a);
  render.f_add(b);
  // The timer exists already and `replace` is not set, so this call has no effect.
  render.f_add(a, undefined, 1000);
  frames(1);
  render.f_add(a, undefined, 60, 0, null, true);
  // The new delay of 60 ms is not reached after 33 ms, so only b runs in the first frame. In the
  // second, a runs at 66 ms and still comes before b.
  frames(2);
  expect(ran).toEqual(['a 33', 'b 33', 'b 33', 'a 66', 'b 33']);
});

test('timers added by a callback run in the same frame, after all existing ones', () => {
  const late = note('late');
  render.f_add(() => render.f_add(late), null, 0, 1);
  render.f_add(note('b'));
  frames(1);
  expect(ran).toEqual(['b 33', 'late 33']);
});

test('a timer added after a long suspension still waits for its delay', () => {
  // Simulates a connection that is lost every 3 seconds and opens again after 100 milliseconds.
  const lose = () => {
    ran.push('lose');
    // The limit ends the test if both callbacks keep triggering each other within one long frame.
    if (ran.length < 9) render.f_add(open, null, 100, 1);
  };
  const open = () => {
    ran.push('open');
    render.f_add(lose, null, 3000, 1);
  };
  render.f_add(lose, null, 3000, 1);
  // The 90 seconds count for `lose` but not for `open`, which is added during this frame and must
  // still wait 100 ms.
  frames(1, 90_000);
  expect(ran).toEqual(['lose']);
  frames(4);
  expect(ran).toEqual(['lose', 'open']);
});

test('a callback that removes itself and adds itself again runs in the next frame, before all others', () => {
  const again = () => {
    ran.push('again');
    render.f_remove(again);
    render.f_add(again);
  };
  render.f_add(note('a'));
  render.f_add(again);
  frames(2);
  expect(ran).toEqual(['a 33', 'again', 'again', 'a 33']);
});

test('a callback that replaces itself keeps the new timer when the old one ends', () => {
  const end = note('end');
  const again = () => {
    ran.push('again');
    render.f_add(again, null, 0, 1, end, true);
    // This call must not reuse the object of the old timer, which is still running.
    render.f_add(other, null, 0, 1);
  };
  const other = note('other');
  render.f_add(again, null, 0, 1);
  frames(1);
  // `end` is missing here and below, because each run replaces the timer before it can finish.
  expect(ran).toEqual(['again', 'other 33']);
  frames(1);
  expect(ran).toEqual(['again', 'other 33', 'again', 'other 33']);
});

test('a timer that is removed before its turn does not run', () => {
  const [a, target] = [note('a'), { f: note('f'), g: note('g') }];
  render.f_add(() => {
    render.f_removeAll(target);
    render.f_remove(a);
    expect(render.f_contains(a)).toBe(-1);
  });
  for (const f of [target.f, target.g]) render.f_add(f, target);
  render.f_add(a);
  // The same callback with another target is a separate timer. It survives `f_remove(a)` and
  // causes the single entry in `ran`.
  render.f_add(a, {});
  frames(1);
  expect(ran).toEqual(['a 33']);
});

test('an exception in a timer is reported and does not stop the other timers', () => {
  faults.report = vi.fn();
  class Spinner {
    turn() {
      throw new Error('stuck');
    }
  }
  const s = new Spinner();
  // The failed run still counts, so the timer is finished after it and calls its end callback.
  render.f_add(s.turn, s, 0, 1, note('end'));
  render.f_add(note('a'));
  frames(2);
  expect(ran).toEqual(['end', 'a 33', 'a 33']);
  // The report names the class of the target and the method, which is why the test uses a named
  // class.
  expect(faults.report).toHaveBeenCalledExactlyOnceWith('Spinner turn', new Error('stuck'));
});

/*
 * Checks the order and the fault handling of a tick, and how display objects subscribe to it. Both
 * tests use the one shared clock, so what the first one adds is still registered in the second.
 */
import { expect, test, vi } from 'vitest';
import { clock } from './clock';
import { DisplayObject } from './display';
import { EventType, faults } from './events';

test('each frame calls functions, listeners and engine steps in this order, even if one of them throws', () => {
  const report = vi.spyOn(faults, 'report').mockReturnValue();
  const ran: string[] = [];
  const note = (name: string) => () => ran.push(name);
  const late = note('late');
  const broken = () => {
    // These calls change the list while the tick walks it: `stopped` is marked as gone and skipped
    // at once, but `late` goes into a new array and first runs in the next tick.
    clock.stop(broken);
    clock.stop(stopped);
    clock.start(late);
    throw new Error('broken');
  };
  const stopped = note('stopped');
  clock.now = () => 350;
  clock.addStep(5, note('second'));
  clock.addStep(1, note('first'));
  clock.on(EventType.ENTER_FRAME, (e) => ran.push(`frame ${e.data}`));
  for (const fun of [broken, stopped]) clock.start(fun);
  clock.tick();
  expect(ran.splice(0)).toEqual(['frame 350', 'first', 'second']);
  expect(report).toHaveBeenCalledOnce();
  clock.tick();
  expect(ran).toEqual(['late', 'frame 350', 'first', 'second']);
  report.mockRestore();
});

test('a display object receives frame events while it has a listener, even if it is not on the stage', () => {
  const o = new DisplayObject();
  const listener = vi.fn();
  o.on(EventType.ENTER_FRAME, listener, o, true);
  o.on(EventType.ENTER_FRAME, listener, o);
  // One of the two registrations remains, so the object must stay subscribed to the clock.
  o.off(EventType.ENTER_FRAME, listener, o, true);
  clock.tick();
  o.offAll(o);
  clock.tick();
  expect(listener).toHaveBeenCalledOnce();
});

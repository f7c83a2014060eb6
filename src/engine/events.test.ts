/*
 * Checks the order in which `EventDispatcher` calls listeners, what happens when they change the
 * list or throw during a dispatch, and which of them are listed afterwards. Each `Listener`
 * appends its name and the event's data to `calls`, and `listenersCalled` starts a fresh array,
 * emits "go" and joins the result into one string.
 */
import { expect, test, vi } from 'vitest';
import { type EngineEvent, EventDispatcher, faults } from './events';

let calls: string[] = [];

class Listener {
  act?: () => void;
  constructor(readonly name: string) {}
  onEvent(e: EngineEvent): void {
    calls.push(`${this.name}${e.data ?? ''}`);
    // Runs after the name is recorded, so a listener whose `act` throws still appears in the
    // result.
    this.act?.();
  }
}
const listenersCalled = (sender: EventDispatcher, data?: unknown) => {
  calls = [];
  sender.emit('go', data);
  return calls.join(' ');
};

test('listeners run by priority, then in the order in which they were added; adding one twice has no effect', () => {
  const sender = new EventDispatcher();
  const [a, b, c] = [...'abc'].map((name) => new Listener(name));
  for (const l of [a, b, a]) sender.on('go', l.onEvent, l);
  sender.on('go', c.onEvent, c, false, 1);
  // `a` also listens in the capture phase, which comes first.
  sender.on('go', a.onEvent, a, true);
  expect(listenersCalled(sender, 1)).toBe('a1 c1 a1 b1');
  // Without the capture argument only the ordinary registration goes; the capture one still puts
  // `a` first.
  sender.off('go', a.onEvent, a);
  expect(listenersCalled(sender)).toBe('a c b');
});

test('an event reaches the remaining listeners even if one of them throws or changes the list', () => {
  const report = vi.spyOn(faults, 'report').mockReturnValue();
  const sender = new EventDispatcher();
  const [a, b, c, late] = ['a', 'b', 'c', 'late'].map((name) => new Listener(name));
  sender.once('go', a.onEvent, a);
  sender.on('go', b.onEvent, b);
  sender.on('go', c.onEvent, c);
  // `b` is marked as gone and skipped at once, while `late` joins a copy of the list and first
  // runs in the next dispatch. `a` was registered with `once`, so it is missing then.
  a.act = () => {
    sender.offAll(b);
    sender.on('go', late.onEvent, late);
    throw new Error('in a');
  };
  expect(listenersCalled(sender)).toBe('a c');
  expect(report).toHaveBeenCalledOnce();
  expect(listenersCalled(sender)).toBe('c late');
  report.mockRestore();
});

test('listeners() returns the listeners of a phase by event type, without those that have been removed', () => {
  const sender = new EventDispatcher();
  const [a, b] = [...'ab'].map((name) => new Listener(name));
  sender.on('go', a.onEvent, a, true);
  sender.on('go', a.onEvent, a);
  sender.on('stay', b.onEvent, b);
  expect(sender.listeners(true).get('go')).toMatchObject([{ fun: a.onEvent, thisObject: a }]);
  sender.offAll(a);
  expect([[...sender.listeners(true)], [...sender.listeners(false).keys()]]).toEqual([[], ['stay']]);
  expect([sender.hasListener('go'), sender.hasListener('stay')]).toEqual([false, true]);
});

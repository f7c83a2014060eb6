/*
 * Checks the event bus and its use by `EventManager_T`: call order, changes to the subscriptions
 * during a dispatch, nested dispatches, removal and exceptions. A `View` writes its name to the
 * shared `calls` and then runs its optional `act`, which lets a test add, remove or raise
 * something in the middle of a dispatch. `raised` empties `calls`, raises `A` on the current
 * `sender` and returns what was recorded.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { EventDispatcher, EventType, faults } from '../engine';
import { BaseModel_T } from './BaseModel_T';
import { EventFunManager as bus } from './EventFunManager';
import { EventManager_T } from './EventManager_T';
import { events } from './events';
import { setUpBasics } from './fixture';

const { A, B } = events('A', 'B');

let calls: string[];
let sender: EventDispatcher;
class View extends EventDispatcher {
  act?: () => void;
  constructor(readonly name: string) {
    super();
  }
  f_hear(value?: unknown) {
    calls.push(value === undefined ? this.name : `${this.name} ${value}`);
    this.act?.();
  }
  f_other() {
    calls.push(`${this.name} other`);
  }
}
/**
 * Subscribes at once to the current `sender`, so the view created last is the first to be called.
 */
const view = (name: string, act?: () => void) => {
  const v = new View(name);
  v.act = act;
  bus.f_addFun(sender, A, v.f_hear, v);
  return v;
};
const raised = (...args: unknown[]) => {
  calls = [];
  bus.f_dispatchFun(sender, A, ...args);
  return calls;
};

beforeEach(() => {
  setUpBasics();
  sender = new EventDispatcher();
  calls = [];
});

test('a new listener is called before older ones; a listener that subscribes twice is called once', () => {
  const a = view('a');
  view('b');
  // This repeated subscription is ignored and does not move `a` to the front. One removal is
  // therefore enough.
  bus.f_addFun(sender, A, a.f_hear, a);
  expect(raised(7)).toEqual(['b 7', 'a 7']);
  bus.f_removeFun(sender, A, a.f_hear, a);
  expect(raised()).toEqual(['b']);
  expect(bus.typeKeys.has(bus.f_ownerKey(a))).toBe(false);
});

test('listeners can be added and removed during an event', () => {
  const a = view('a');
  const b = view('b');
  const c = view('c', () => {
    c.act = undefined;
    // Together with the next line, this turns the list a, b, c into a, c, new. The loop goes on at
    // index 1, where it finds `c` again and skips it because of its `runCnt`, and then calls `a`.
    bus.f_removeFun(sender, A, b.f_hear, b);
    view('new');
  });
  expect(raised()).toEqual(['c', 'a']);
  expect(raised()).toEqual(['new', 'c', 'a']);
  // `c` removes `a`, which changes the index of `c` in the list of listeners. `c` must still be called only once.
  c.act = () => {
    bus.f_removeFunAll2(a);
    view('late');
  };
  expect(raised()).toEqual(['new', 'c']);
});

test('if a listener raises the same event again, the outer dispatch calls no more listeners', () => {
  const other = new EventDispatcher();
  view('a');
  const b = view('b', () => {
    // Without this, the inner dispatch would run `act` again, and the recursion would not end.
    b.act = undefined;
    bus.f_dispatchFun(sender, A, 'inner');
  });
  expect(raised()).toEqual(['b', 'b inner', 'a inner']);
  // A dispatch of another sender also increases the dispatch number, but it does not mark the
  // subscription of `a`, so the outer dispatch still reaches `a`.
  bus.f_addFun(other, A, b.f_other, b);
  b.act = () => bus.f_dispatchFun(other, A);
  expect(raised()).toEqual(['b', 'b other', 'a']);
});

test('a listener can remove its subscriptions to one sender or to all', () => {
  const other = new EventDispatcher();
  const v = view('v');
  for (const type of [A, 'B']) bus.f_addFun(other, type, v.f_hear, v);
  bus.f_addFun(sender, A, v.f_other, v);
  bus.f_removeFunAll(sender, v);
  expect(raised()).toEqual([]);
  expect(bus.typeKeys.get(bus.f_ownerKey(v))).toEqual([bus.f_ownerKey(other)]);
  bus.f_removeFunAll2(v);
  for (const type of [A, 'B']) bus.f_dispatchFun(other, type);
  expect(calls).toEqual([]);
  expect([bus.typeKeys, bus.typeKeyCnt].map((m) => m.has(bus.f_ownerKey(v)))).toEqual([false, false]);
  // An event name without subscriptions is deleted, but the map of its sender stays, hence 0 and
  // not undefined.
  expect([sender, other].map((o) => bus.dic.get(bus.f_ownerKey(o))?.size)).toEqual([0, 0]);
});

test('an exception in a listener is reported and does not stop the others', () => {
  faults.report = vi.fn();
  view('a');
  // `b` subscribed last, so it throws before `a` has its turn.
  view('b', () => {
    throw new Error('no part');
  });
  expect(raised()).toEqual(['b', 'a']);
  expect(faults.report).toHaveBeenCalledWith(`View EventDispatcher.${A}`, new Error('no part'));
});

test('`f_remove` removes listeners for engine events, such as taps, but not for events that `events()` created', () => {
  const service = new EventManager_T();
  const button = new EventDispatcher();
  const model = new BaseModel_T();
  const owner = new View('v');
  service.f_add(owner, button, EventType.TOUCH_TAP, owner.f_hear, owner);
  // A second listener on the same button does not add the button to the owner's list again.
  service.f_add(owner, button, EventType.TOUCH_TAP, owner.f_other, owner, true);
  service.f_add(owner, sender, A, owner.f_hear, owner);
  service.f_add(owner, model, B, owner.f_hear, owner);
  expect(service.$_eventDisplayList.get(service.f_ownerKey(owner))).toEqual([button]);
  expect(model.hasListener(B)).toBe(false);
  bus.f_dispatchFun(model, B);
  expect(calls).toEqual(['v']);
  service.f_remove(owner);
  expect(button.hasListener(EventType.TOUCH_TAP)).toBe(false);
  expect(raised()).toEqual(['v']);
});

import { expect, test, vi } from 'vitest';
import { type EngineEvent, EventDispatcher, faults } from './events';

let heard: string[] = [];

class Listener {
  act?: () => void;
  constructor(readonly name: string) {}
  hear(e: EngineEvent): void {
    heard.push(`${this.name}${e.data ?? ''}`);
    this.act?.();
  }
}
const raised = (sender: EventDispatcher, data?: unknown) => {
  heard = [];
  sender.emit('go', data);
  return heard.join(' ');
};

test('adding the same listener twice has no effect; listeners run by priority, then in the order in which they were added', () => {
  const sender = new EventDispatcher();
  const [a, b, c] = [...'abc'].map((name) => new Listener(name));
  for (const l of [a, b, a]) sender.on('go', l.hear, l);
  sender.on('go', c.hear, c, false, 1);
  sender.on('go', a.hear, a, true);
  expect(raised(sender, 1)).toBe('a1 c1 a1 b1');
  sender.off('go', a.hear, a);
  expect(raised(sender)).toBe('a c b');
});

test('listeners can be added and removed during an event, and an exception does not stop the others', () => {
  const report = vi.spyOn(faults, 'report').mockReturnValue();
  const sender = new EventDispatcher();
  const [a, b, c, late] = ['a', 'b', 'c', 'late'].map((name) => new Listener(name));
  sender.once('go', a.hear, a);
  sender.on('go', b.hear, b);
  sender.on('go', c.hear, c);
  a.act = () => {
    sender.offAll(b);
    sender.on('go', late.hear, late);
    throw new Error('in a');
  };
  expect(raised(sender)).toBe('a c');
  expect(report).toHaveBeenCalledOnce();
  expect(raised(sender)).toBe('c late');
  report.mockRestore();
});

test('listeners can be queried by phase and type; types without listeners are removed', () => {
  const sender = new EventDispatcher();
  const [a, b] = [...'ab'].map((name) => new Listener(name));
  sender.on('go', a.hear, a, true);
  sender.on('go', a.hear, a);
  sender.on('stay', b.hear, b);
  expect(sender.listeners(true).get('go')).toMatchObject([{ fun: a.hear, thisObject: a }]);
  sender.offAll(a);
  expect([[...sender.listeners(true)], [...sender.listeners(false).keys()]]).toEqual([[], ['stay']]);
  expect([sender.hasListener('go'), sender.hasListener('stay')]).toEqual([false, true]);
});

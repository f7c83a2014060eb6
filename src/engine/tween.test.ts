import { beforeEach, expect, test } from 'vitest';
import { clock } from './clock';
import { EventType } from './events';
import { Tween } from './tween';

let now = 0;
clock.now = () => now;

function pass(ms: number): void {
  now += ms;
  clock.tick();
}

let o = { x: 0, y: 0, alpha: 1 };
beforeEach(() => {
  o = { x: 0, y: 0, alpha: 1 };
});

test('each step starts from the current value, as soon as the previous step ends', () => {
  Tween.get(o).wait(100).to({ x: 100 }, 100).to({ x: 0 }, 100);
  pass(50);
  o.x = 50;
  pass(100);
  expect(o.x).toBe(75);
  pass(100);
  expect(o.x).toBe(50);
  pass(1000);
  expect(o.x).toBe(0);
  expect(Tween.has(o)).toBe(false);
});

test('a new tween only replaces the running animation of the same property', () => {
  Tween.get(o).to({ x: 100, y: 100 }, 100);
  pass(50);
  Tween.get(o).to({ x: 0 }, 100);
  pass(50);
  expect(o).toMatchObject({ x: 25, y: 100 });
  pass(50);
  expect(o.x).toBe(0);
});

test('onChange is called with the final value before the tween ends', () => {
  const calls: string[] = [];
  Tween.get(o, { onChange: () => calls.push(`x${o.x}`) })
    .to({ x: 0.3 }, 100)
    .call((s) => calls.push(`${s} ${Tween.has(o)}`), null, 'end');
  pass(350);
  pass(50);
  expect(calls).toEqual(['x0.3', 'end false']);
});

test('tweens of equal duration that start in the same frame also end in the same frame, in the same order', () => {
  const cards = [1, 2, 3].map((id) => ({ id, x: 0 }));
  const seen: string[] = [];
  for (const c of cards) {
    Tween.get(c)
      .to({ x: 10 }, 100)
      .call(() => seen.push(`${c.id}:${cards.map((d) => d.x)}`));
    now += 3;
  }
  pass(91);
  expect(seen).toEqual(['1:10,0,0', '2:10,10,0', '3:10,10,10']);
});

test('tweens that start at different times of a slow frame end in the same frame', () => {
  const frame = now + 10;
  const ended: string[] = [];
  const start = (name: string) => {
    Tween.get({ x: 0 })
      .to({ x: 10 }, 100)
      .call(() => ended.push(name));
  };
  clock.once(EventType.ENTER_FRAME, () => {
    now += 5;
    start('listener');
  });
  Tween.get(o).call(() => start('end of another'));
  pass(10);
  now = frame + 100;
  clock.tick();
  expect(ended).toEqual(['listener', 'end of another']);
});

test('removeTweens keeps the current values and calls no callbacks', () => {
  let ended = 0;
  Tween.get(o)
    .to({ x: 100 }, 100)
    .call(() => ended++);
  Tween.get({ y: 0 })
    .wait(50)
    .call(() => Tween.removeTweens(o));
  pass(50);
  pass(100);
  expect([o.x, ended]).toEqual([50, 0]);
});

test('a tween that a callback starts does not run before the next frame', () => {
  let rounds = 0;
  const again = () => {
    rounds++;
    Tween.get(o).to({ x: rounds }, 0).call(again);
  };
  again();
  pass(0);
  pass(0);
  expect([o.x, rounds]).toEqual([2, 3]);
  Tween.removeTweens(o);
});

test('a loop skips the passes that it missed during a long pause', () => {
  let calls = 0;
  Tween.get(o, { loop: true })
    .to({ x: 100 }, 100)
    .call(() => calls++);
  pass(50);
  pass(75);
  expect(o.x).toBe(25);
  pass(1_000_000);
  expect([o.x, calls]).toEqual([25, 2]);
  Tween.removeTweens(o);
});

test('a tween calls setters, and sets values that are not numbers', () => {
  const steps: number[] = [];
  const dragon = {
    face: 'left',
    get t() {
      return 0;
    },
    set t(v: number) {
      steps.push(v);
    },
  };
  Tween.get(dragon).set({ face: 'right' }).to({ t: 1 }, 100);
  pass(0);
  pass(50);
  pass(60);
  expect(steps).toEqual([0, 0.5, 1]);
  expect(dragon.face).toBe('right');
});

/*
 * Checks that pooled objects come back in the right order, once each, and without traces of their
 * last use. Each test takes objects from the pool, changes or returns them, and takes again to see
 * whether it gets the same object. Requesting an object matters even when the result is ignored,
 * because only a request makes the pool keep returned objects of that class. The helpers in the
 * middle alter a display object and take a snapshot of it, so that its state before and after
 * reuse can be compared.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Bitmap, ColorMatrix, Container, type DisplayObject, Rect, Shape, Sprite, TextField } from '../engine';
import { ByteArrayExtend_T } from './ByteArrayExtend_T';
import { setUpBasics } from './fixture';
import { Manager_T } from './Manager_T';
import type { ObjectPoolManager_T } from './ObjectPoolManager_T';

let pool: ObjectPoolManager_T;
beforeEach(() => {
  setUpBasics();
  pool = Manager_T.$_pool;
});

/**
 * The mocks are instance fields, so each packet counts its own calls.
 */
class Packet {
  f_reuse = vi.fn();
  f_unuse = vi.fn();
  f_dispose = vi.fn();
}

test('the pool disposes a returned object if no object of that class was ever requested', () => {
  const stray = new Packet();
  pool.f_push(stray);
  expect(stray.f_dispose).toHaveBeenCalledOnce();
});

test('the pool keeps 200 objects of a class and reuses the oldest first', () => {
  // Nothing is returned in between, so these are 201 different objects. Returning them fills the
  // pool with numbers 0 to 199, and number 200 finds it full.
  const all = Array.from({ length: 201 }, () => pool.f_create(Packet));
  for (const p of all) pool.f_push(p);
  // An object that is returned again keeps its place in the pool, even if the pool is full.
  pool.f_push(all[0]);
  expect(all[0].f_dispose).not.toHaveBeenCalled();
  expect(all[200].f_dispose).toHaveBeenCalledOnce();
  expect(all[199].f_unuse).toHaveBeenCalledOnce();
  expect(pool.f_create(Packet)).toBe(all[0]);
  expect(all[0].f_reuse).toHaveBeenCalledOnce();
  expect(pool.f_create(Packet)).toBe(all[1]);
});

test('an object that is returned twice is stored once', () => {
  const p = pool.f_create(Packet);
  pool.f_push(p);
  pool.f_push(p);
  // The second return runs `f_unuse` again, and only then does the pool ignore the duplicate. So
  // `f_unuse` has to tolerate repeated calls.
  expect(p.f_unuse).toHaveBeenCalledTimes(2);
  expect([pool.f_create(Packet), pool.f_create(Packet)].filter((x) => x === p)).toEqual([p]);
});

/** Changes every property that a reused object must not keep. */
function changeProperties<T extends DisplayObject>(o: T): T {
  // Gives the object a parent, from which the pool has to remove it.
  new Container().addChild(o);
  if (o instanceof Container) {
    o.touchChildren = true;
    o.addChild(new Shape());
  }
  if (o instanceof Sprite || o instanceof Shape) o.graphics.drawRect(0, 0, 9, 9);
  return Object.assign(o, {
    x: 1,
    y: 2,
    scaleX: 3,
    scaleY: 4,
    skewX: 5,
    skewY: 6,
    rotation: 7,
    alpha: 0,
    visible: false,
    touchEnabled: true,
    anchorX: 1,
    anchorY: 1,
    width: 8,
    height: 88,
    mask: new Shape(),
    scrollRect: new Rect(),
    blendMode: 'add',
    filters: [new ColorMatrix([])],
  });
}
/** Returns the values of all properties. */
const propertiesOf = (o: DisplayObject) => {
  const seen: Record<string, unknown> = {};
  // Walks up the prototype chain to include inherited getters. It stops before `Object.prototype`,
  // whose `__proto__` is a getter as well.
  for (let p = Object.getPrototypeOf(o); p !== Object.prototype; p = Object.getPrototypeOf(p)) {
    for (const [name, d] of Object.entries(Object.getOwnPropertyDescriptors(p))) if (d.get) seen[name] = d.get.call(o);
  }
  // The touch flags and the number of children are added by name, so that they are compared even
  // if they have no getter.
  return { ...seen, touch: o.touchEnabled, children: o instanceof Container && [o.touchChildren, o.numChildren] };
};

// The table is built when the module loads, but `pool` is only assigned before each test. The
// functions delay the access until then.
test.each([
  ['sprite', () => pool.f_createSprite(), (o: DisplayObject) => pool.f_pushSprite(o as Sprite)],
  ['shape', () => pool.f_createShape(), (o: DisplayObject) => pool.f_pushShape(o as Shape)],
  [
    'container',
    () => pool.f_createDisplayObjectContainer(),
    (o: DisplayObject) => pool.f_pushDisplayObjectContainer(o as Container),
  ],
  ['bitmap', () => pool.f_createBitmap(), (o: DisplayObject) => pool.f_pushBitmap(o as Bitmap)],
  ['text field', () => pool.f_createTextField(), (o: DisplayObject) => pool.f_pushTextField(o as TextField)],
])('a reused %s is in its initial state', (_name, take, giveBack) => {
  const o = take();
  // Must be recorded before the changes, because it is the state that the reused object has to
  // match.
  const fresh = propertiesOf(o);
  changeProperties(o);
  if (o instanceof Bitmap) Object.assign(o, { smoothing: false, fillMode: 'repeat', scale9Grid: new Rect() });
  if (o instanceof TextField) {
    Object.assign(o, {
      html: '<b>a</b>',
      size: 50,
      textColor: 1,
      bold: true,
      type: 'input',
      password: true,
      stroke: 2,
    });
    Object.assign(o, { textAlign: 'right', verticalAlign: 'middle', border: true, wordWrap: false, prompt: '?' });
  }
  giveBack(o);
  expect(o.parent).toBeNull();
  // This call also completes the reset of a text field: returning it clears only the text, while
  // `f_createTextField` restores the rest. So the properties can be compared only afterwards.
  expect(take()).toBe(o);
  expect(propertiesOf(o)).toEqual(fresh);
});

test('an object that is returned to the pool of another class is not reused there', () => {
  const log = vi.spyOn(console, 'log').mockImplementation(() => {});
  class Badge extends Sprite {}
  // Makes the pool accept sprites, so that the badge is refused for its class and not because no
  // sprite was ever requested.
  pool.f_createSprite();
  pool.f_pushSprite(new Badge());
  expect(log).toHaveBeenCalledWith(expect.stringContaining('错误'), '回收对象与实际方法不符', 'Badge');
  expect(pool.f_createSprite()).not.toBeInstanceOf(Badge);
  log.mockRestore();
});

test('a reused byte buffer is empty', () => {
  const b = pool.f_createByteArray();
  b.writeInt(7);
  b.f_pool();
  expect(pool.f_createByteArray()).toBe(b);
  expect([b.length, b.position]).toEqual([0, 0]);
  expect(b).toBeInstanceOf(ByteArrayExtend_T);
});

test('a reused point has the requested position', () => {
  const p = pool.f_createPoint(1, 2);
  pool.f_pushPoint(p);
  // Points are reset when they are taken, not when they are returned. The omitted y becomes 0 and
  // replaces the old 2.
  expect(pool.f_createPoint(3)).toBe(p);
  expect(p).toEqual({ x: 3, y: 0 });
});

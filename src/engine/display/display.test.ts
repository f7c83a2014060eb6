/*
 * Checks the display tree against the shared `stage`: when objects learn that they joined or left
 * it, how child order and sizes behave, and how points convert between an object and the stage.
 * `named` builds small trees whose listeners write to `log`, and the tests compare that log with
 * the expected order of events. Stage and log outlive a single test, so both are reset before the
 * next one.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { EventType, faults } from '../events';
import { Rect } from '../geometry';
import { Bitmap, Shape, Sprite, Texture, TextureImage } from '../index';
import { stage } from '../stage';
import { Container, type DisplayObject } from '.';

let log: string[] = [];

/** Names an object, adds children to it, and logs when it is added to the stage or removed from it. */
function named<T extends DisplayObject>(name: string, o: T, ...children: DisplayObject[]): T {
  o.name = name;
  o.on(EventType.ADDED_TO_STAGE, () => log.push(`+${name}`));
  o.on(EventType.REMOVED_FROM_STAGE, () => log.push(`-${name}`));
  if (o instanceof Container) for (const c of children) o.addChild(c);
  return o;
}
const names = (c: Container) => c.$children.map((child) => child.name).join('');
const square = (size: number) => {
  const s = new Shape();
  s.graphics.beginFill(0).drawRect(0, 0, size, size);
  return s;
};

// The stage is emptied first, because objects left there by the last test still log their removal.
// In the opposite order these entries would end up in the next test's log.
beforeEach(() => {
  stage.removeChildren();
  log = [];
});

test('adding and removing an object immediately notifies it and its descendants, but not its ancestors', () => {
  const leaf = named('leaf', new Shape());
  const branch = named('branch', new Container(), leaf);
  const root = named('root', new Container());
  root.addChild(branch);
  expect([log, leaf.stage]).toEqual([[], null]);
  stage.addChild(root);
  // `splice(0)` returns the entries and empties the log, so the next check sees only what happened
  // since.
  expect([log.splice(0), leaf.stage]).toEqual([['+root', '+branch', '+leaf'], stage]);
  root.addChild(branch);
  expect(log).toEqual([]);
  stage.addChild(branch);
  expect([log.splice(0), root.numChildren]).toEqual([['-branch', '-leaf', '+branch', '+leaf'], 0]);
  branch.removeFromParent();
  expect(log).toEqual(['-branch', '-leaf']);
  expect(branch.parent).toBeNull();
  expect(leaf.stage).toBeNull();
});

test('a listener may remove objects that have not been notified yet', () => {
  const leaf = named('leaf', new Shape());
  const branch = named('branch', new Container(), leaf);
  // This runs after the listener from `named`, hence "+branch" comes first. The leaf is off the
  // stage before its turn, so it logs a removal without an addition.
  branch.on(EventType.ADDED_TO_STAGE, () => branch.removeChildren());
  stage.addChild(branch);
  expect(log).toEqual(['+branch', '-leaf']);
});

test('a child is inserted at its index, or at the end if the index is too high', () => {
  const c = named('', new Container(), ...[...'abc'].map((name) => named(name, new Shape())));
  const [a, b] = c.$children;
  c.addChildAt(named('d', new Shape()), 40);
  expect(names(c)).toBe('abcd');
  // The index counts without the moved child: taking `a` out of "abcd" leaves "bcd", and position
  // 2 there gives "bcad".
  c.setChildIndex(a, 2);
  expect(names(c)).toBe('bcad');
  c.addChild(b);
  expect(names(c)).toBe('cadb');
  c.setChildIndex(b, 0);
  expect(names(c)).toBe('bcad');
  expect(c.getChildIndex(a)).toBe(2);
  expect(c.getChildAt(9)).toBeUndefined();
  expect(() => c.addChild(named('', new Container(), c))).toThrow('its own descendant');
});

test("width and height are the size that was set, or else that of the content, and ignore the object's own scale", () => {
  // Mirrored and doubled, the square covers x from 10 - 100 = -90 to 10, which makes the container
  // 100 wide.
  const inner = Object.assign(square(50), { x: 10, scaleX: -2 });
  const c = new Container();
  c.addChild(inner);
  c.scaleX = c.scaleY = 0.5;
  expect([c.width, c.height]).toEqual([100, 50]);
  Object.assign(c, { width: 720, height: 30 });
  expect(c.width).toBe(720);
  expect(c.height).toBe(30);
  expect(c.scaleX).toBe(0.5);
  expect(inner.width).toBe(50);
  expect(inner.scaleX).toBe(-2);
  c.width = undefined;
  expect([c.width, c.height]).toEqual([100, 30]);

  const texture = new Texture(new TextureImage(null, 40, 20));
  const picture = Object.assign(new Bitmap(texture), { width: 100 });
  expect([picture.width, picture.height]).toEqual([100, 20]);
  texture.dispose();
  texture.dispose();
  expect([picture.width, picture.height]).toEqual([100, 0]);
});

test('localToGlobal considers anchor, scale, rotation, skew and scroll rectangle', () => {
  const branch = Object.assign(new Sprite(), { x: 100, y: 50, scaleX: -2, scaleY: 2, rotation: 90 });
  const leaf = Object.assign(new Shape(), { x: 5, anchorX: 10, anchorY: 20, skewX: 45 });
  stage.addChild(branch).addChild(leaf);
  const toStage = (x: number, y: number) => {
    const p = leaf.localToGlobal(x, y);
    const back = leaf.globalToLocal(p.x, p.y);
    expect([back.x, back.y]).toEqual([expect.closeTo(x), expect.closeTo(y)]);
    return [p.x, p.y].map((n) => +n.toFixed(3));
  };
  // (10, 20) is the leaf's anchor, so it lands on the leaf's position (5, 0). The branch scales
  // that to (-10, 0), turns it to (0, -10) and moves it to (100, 40).
  expect(toStage(10, 20)).toEqual([100, 40]);
  expect(toStage(13, 20)).toEqual([100, 34]);
  // Scrolling by 7 shifts the content to (5, -7) before scaling: (-10, -14), turned to (14, -10),
  // gives (114, 40).
  branch.scrollRect = new Rect(0, 7, 100, 100);
  expect(toStage(10, 20)).toEqual([114, 40]);
});

test('a rotation of NaN is replaced with 0 and reported', () => {
  const report = vi.spyOn(faults, 'report').mockReturnValue();
  const o = Object.assign(new Shape(), { rotation: 20 });
  o.rotation = Number.NaN;
  expect([o.rotation, report.mock.lastCall]).toEqual([0, ['Shape.rotation', new Error('旋转值为NaN了')]]);
  report.mockRestore();
});

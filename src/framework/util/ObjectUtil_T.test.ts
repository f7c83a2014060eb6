/*
 * Checks how `ObjectUtil_T` releases display objects, views and pooled objects, and which
 * remaining listeners it logs. `TaskView` and `taskSkin` supply a disposable badge, a button, a
 * container inside a scroller and a looping timeline, so releasing one view takes several paths.
 * Errors sent to the mocked `f_trace` collect in `logged`, which starts empty for each test.
 * Listener checks made by `f_removeFromParent` run in a later frame, so a test has to advance the
 * frames before it looks at `logged`.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Container, EventType, Sprite, Tween } from '../../engine';
import { Button, button, Component, custom, group, Scroller, skin, type TweenGroup } from '../../engine/kit';
import { BaseModel_T } from '../BaseModel_T';
import { frames, setUpBasics } from '../fixture';
import { LogType_T } from '../LogType_T';
import { Manager_T } from '../Manager_T';
import type { LayerManager_T } from '../ui/LayerManager_T';
import { ObjectUtil_T } from './ObjectUtil_T';

class Badge extends Container {
  f_dispose = vi.fn();
}
/**
 * `ObjectUtil_T` recognises a scroller by the presence of this method, so an empty body is enough.
 * It is what keeps `$_rows` in its parent.
 */
class ListScroller extends Scroller {
  f_addScollEvent(): void {}
}
/**
 * The method `f_drawInit` marks this class as a view, so its name is stored in parts that get
 * listeners. The fields use `declare` and emit no code; the skin fills them.
 */
class TaskView extends Component {
  declare $_badge: Badge | null;
  declare $_go: Button | null;
  declare $_rows: Container | null;
  declare $_blink: TweenGroup | null;
  f_drawInit(): void {}
}
const taskSkin = skin(
  { width: 100, height: 100 },
  {
    $_badge: custom(Badge),
    $_go: button({ x: 5 }),
    $_scroller: custom(ListScroller, {}, { $_rows: group({}) }),
  },
  { timelines: { $_blink: [{ part: '$_badge', to: { alpha: 0 }, ms: 1000 }] } },
);

let logged: string[] = [];

beforeEach(() => {
  setUpBasics();
  logged = [];
  vi.spyOn(Manager_T.$_log, 'f_trace').mockImplementation((level, text) => {
    if (level === LogType_T.$_ERROR) logged.push(`${text}`);
  });
});

test('f_removeFromParent leaves an object in its parent if it is called with another parent', () => {
  const parent = new Container();
  const sprite = parent.addChild(new Sprite());
  sprite.graphics.drawRect(0, 0, 5, 5);
  sprite.mask = new Sprite();
  // The container passed here is not the parent, so the sprite is cleaned but not detached.
  // `f_removes` below passes no parent, which detaches it.
  ObjectUtil_T.f_removeFromParent(sprite, new Container());
  expect(sprite.parent).toEqual(parent);
  expect(sprite.mask).toBeNull();
  expect(sprite.graphics.steps).toEqual([]);
  ObjectUtil_T.f_removes(null, sprite);
  expect(sprite.parent).toBeNull();
});

test('an object returns to its pool if it has one and is disposed otherwise', () => {
  const hooks = () => ({ f_reuse: vi.fn(), f_unuse: vi.fn(), f_dispose: vi.fn() });
  class Pooled {
    f_reuse = vi.fn();
    f_unuse = vi.fn();
    f_dispose = vi.fn();
  }
  // Has the three pool hooks as well as `f_pool`. `f_pool` is tested first, so the pool manager
  // never gets this object and `f_unuse` is not called.
  const own = { ...hooks(), f_pool: vi.fn() };
  const kept = Manager_T.$_pool.f_create(Pooled);
  // `$_isPool: false` overrides the three hooks, so this object is disposed instead of pooled.
  const single = { ...hooks(), $_isPool: false };
  const plain = { f_dispose: vi.fn() };
  const list: unknown[] = [own, kept, null, single, plain];
  ObjectUtil_T.f_disposeArray(list);
  expect(list).toEqual([]);
  expect([own, kept, single, plain].map((o) => o.f_dispose.mock.calls.length)).toEqual([0, 0, 1, 1]);
  expect(own.f_pool.mock.calls).toHaveLength(1);
  expect(own.f_unuse.mock.calls).toHaveLength(0);
  expect(kept.f_unuse.mock.calls).toHaveLength(1);
});

test('a view releases the parts of its skin, but the content of a scroller stays in the scroller', () => {
  const view = new TaskView();
  view.skinName = taskSkin;
  // Read the parts before the release, which sets these fields of the view to null.
  const { $_badge, $_go, $_rows, $_blink } = view;
  const scroller = $_rows?.parent;
  $_blink?.play();
  ObjectUtil_T.f_removeSkinProperties(view);
  expect($_badge?.f_dispose.mock.calls.length).toBe(1);
  expect($_blink?.isPlaying).toBe(false);
  expect(view.numChildren).toBe(0);
  expect(view.$_badge).toBeNull();
  expect(view.$_rows).toBeNull();
  expect(view.$_blink).toBeNull();
  expect($_rows?.parent).toBe(scroller);
  expect($_go?.hasListener(EventType.TOUCH_BEGIN)).toBe(false);
  // The release only schedules the listener checks. Without this frame, the log would be empty
  // even if listeners remained.
  frames(1);
  expect(logged).toEqual([]);
});

test('a view stops the endless tweens of its parts when it releases them, but not those that end by themselves', () => {
  const view = new TaskView();
  view.skinName = taskSkin;
  const { $_badge, $_go } = view as { $_badge: object; $_go: object };
  Tween.get($_badge, { loop: true }).to({ y: 10 }, 500).to({ y: 0 }, 500);
  Tween.get($_go).to({ y: 10 }, 500);
  ObjectUtil_T.f_removeSkinProperties(view);
  expect([Tween.has($_badge), Tween.has($_go)]).toEqual([false, true]);
});

test('remaining listeners of a released object are logged with the name of its view', () => {
  const view = new TaskView();
  const part = view.addChild(new Container()).addChild(new Sprite());
  // The part must already be inside the view, because `f_addE` looks up the view's name by
  // climbing the parents at this moment.
  ObjectUtil_T.f_addE(part, EventType.TOUCH_TAP, () => {}, view);
  // Listeners that belong to a model are skipped, so only the one above is logged.
  ObjectUtil_T.f_addE(part, EventType.TOUCH_TAP, () => {}, new BaseModel_T());
  ObjectUtil_T.f_removeFromParent(part);
  expect(logged).toEqual([]);
  frames(2);
  expect(logged).toEqual([
    '【需移除事件】显示对象 [Sprite] 还存在其他事件监听 [touchTap], thisObject:[TaskView] [] [TaskView]',
  ]);
  // This check is not deferred, so it logs at once. The button's own `TOUCH_BEGIN` listener
  // selects the other message, and the view name is empty because nothing has stored one.
  ObjectUtil_T.f_checkAnyE(new Button());
  expect(logged[1]).toBe('【需移除对象】显示对象 [Button] 需使用 ObjectUtil_T.f_removeSkinProperties(n), []');
  Manager_T.$_log.$_isRelease = true;
  ObjectUtil_T.f_checkAnyE(part);
  expect(logged.length).toBe(2);
});

test('f_getGlobalPos updates pending layouts before it converts a position', () => {
  const f_root = new Container();
  f_root.x = 50;
  Manager_T.$_layer = { f_root } as LayerManager_T;
  const view = f_root.addChild(new Container()).addChild(new TaskView());
  view.skinName = taskSkin;
  view.x = 10;
  view.scaleX = 2;
  const go = view.$_go as Button;
  go.right = 20;
  go.width = 30;
  // The pending layout moves the button from x = 5 to 100 - 20 - 30 = 50. The local x of 1 makes
  // 51, doubled by `scaleX` and shifted by 10. The root's own x of 50 cancels out, because the
  // result is relative to the root.
  expect(ObjectUtil_T.f_getGlobalPos(go, 1, 2)).toEqual({ x: 10 + 2 * 51, y: 2 });
});

test('f_className accepts an object, a class or null', () => {
  expect([
    ObjectUtil_T.f_className(new Badge()),
    ObjectUtil_T.f_className(Badge),
    ObjectUtil_T.f_className(null),
  ]).toEqual(['Badge', 'Badge', '']);
});

test('f_removeTweens stops all tweens of an object', () => {
  const o = { x: 0 };
  Tween.get(o).to({ x: 5 }, 100);
  ObjectUtil_T.f_removeTweens(null, o);
  expect(Tween.has(o)).toBe(false);
});

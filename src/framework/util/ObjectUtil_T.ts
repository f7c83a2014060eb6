import {
  DisplayObject,
  type EngineEvent,
  EventDispatcher,
  EventType,
  type ListenerFun,
  type Point,
  Sprite,
  Tween,
} from '../../engine';
import { Button, type Component, updateLayouts } from '../../engine/kit';
import { LogType_T } from '../LogType_T';
import { Manager_T } from '../Manager_T';
import { DisposeType_T } from './DisposeType_T';
import { PoolType_T } from './PoolType_T';

type Maybe<T> = T | null | undefined;
/** In debug builds, an object with listeners has the name of the view to which it belongs. */
type Tagged = { ___viewName?: string };

/**
 * Releases objects: removes them from their parent and returns them to the pool. The owner of an object removes its
 * listeners. In debug builds, those that remain are logged as errors.
 */
export class ObjectUtil_T {
  /** Clears the mask, filters, scroll rectangle and drawing of an object. */
  static f_removeDisplayCite(o: Maybe<DisplayObject>): void {
    if (!o) return;
    o.mask = null;
    o.filters = null;
    o.scrollRect = null;
    if (o instanceof Sprite) o.graphics.clear();
  }

  /**
   * Removes the object from its parent. If `parent` is given, does so only if the object is in that parent. If `clean`
   * is true, also clears the object's mask, filters and drawing, and logs the listeners that remain in the next frame.
   */
  static f_removeFromParent(o: Maybe<DisplayObject>, parent: Maybe<DisplayObject> = null, clean = true): void {
    if (!o) return;
    if (clean) {
      ObjectUtil_T.f_remBtnE(o);
      ObjectUtil_T.f_checkAnyE(o, true);
      ObjectUtil_T.f_removeDisplayCite(o);
    }
    if (!parent || parent === o.parent) o.removeFromParent();
  }

  /** Removes the objects, starting with the last one. */
  static f_removes(...objects: Maybe<DisplayObject>[]): void {
    for (const o of objects.toReversed()) ObjectUtil_T.f_removeFromParent(o);
  }

  static f_dispose(o: Maybe<{ f_dispose(): void }>): void {
    o?.f_dispose();
  }

  /** Converts a point from the coordinates of the object to those of the root layer. Updates pending layouts first. */
  static f_getGlobalPos(o: DisplayObject, x = 0, y = 0): Point {
    updateLayouts();
    const p = o.localToGlobal(x, y);
    return Manager_T.$_layer.f_root.globalToLocal(p.x, p.y, p);
  }

  /** Dispatches an event. */
  static f_disE(target: EventDispatcher, event: EngineEvent): boolean {
    return target.emit(event);
  }
  static f_addE(
    target: EventDispatcher,
    type: string,
    fun: ListenerFun,
    thisObject?: unknown,
    capture = false,
    priority = 0,
  ): void {
    target.on(type, fun, thisObject, capture, priority);
    ObjectUtil_T.f_checkAddViewName(target, target);
  }
  static f_remE(
    target: Maybe<EventDispatcher>,
    type: string,
    fun: ListenerFun,
    thisObject?: unknown,
    capture = false,
  ): void {
    target?.off(type, fun, thisObject, capture);
  }
  static f_hasE(target: EventDispatcher, type: string): boolean {
    return target.hasListener(type);
  }

  /** Removes the listeners that a `Button` has added to itself. */
  static f_remBtnE(o: unknown): void {
    if (o instanceof Button) o.offAll(o);
  }

  /**
   * Logs the remaining listeners of an object that is being released. With `deferred`, checks in the next frame, when
   * its owner has finished cleaning up.
   */
  static f_checkAnyE(o: unknown, deferred = false): void {
    if (!(o instanceof EventDispatcher) || isModel(o) || Manager_T.$_log.$_isRelease) return;
    if (deferred) Manager_T.$_render.f_add(logListeners, o, 1, 1);
    else logListeners.call(o);
  }

  /**
   * Finds the view to which `display` belongs, and stores the name of that view in `o`. `f_checkAnyE` writes this name
   * into the log.
   */
  static f_checkAddViewName(o: object, display: unknown): void {
    if (!(display instanceof DisplayObject) || Manager_T.$_log.$_isRelease) return;
    for (let p = display.parent; p; p = p.parent) {
      if (!isView(p)) continue;
      (o as Tagged).___viewName = ObjectUtil_T.f_className(p);
      return;
    }
  }

  static f_isFunction<K extends string>(o: unknown, name: K): o is Record<K, () => unknown> {
    return typeof (o as Maybe<Record<string, unknown>>)?.[name] === 'function';
  }

  /** Returns the name of an object's class, or of the class itself. Returns an empty string for null and undefined. */
  static f_className(o: unknown): string {
    if (o === null || o === undefined) return '';
    return typeof o === 'function' ? o.name : o.constructor.name;
  }

  /**
   * Releases all named parts of a view with a skin, clears its references to them, and removes its children. Also stops
   * their endless tweens, which would otherwise run in every frame until the page is closed.
   */
  static f_removeSkinProperties(view: Maybe<Component>): void {
    if (!view) return;
    view.stopTimelines();
    const parts = view as unknown as Record<string, unknown>;
    for (const name of view.skinParts) {
      const part = parts[name];
      parts[name] = null;
      if (part) Tween.removeLoops(part);
      // A scroller releases its content itself.
      if (part instanceof DisplayObject && isScroller(part.parent)) continue;
      if (DisposeType_T.f_isDispose(part)) part.f_dispose();
      if (part instanceof DisplayObject) ObjectUtil_T.f_removeFromParent(part);
    }
    view.removeChildren();
  }

  static f_disposeList(...objects: unknown[]): void {
    for (const o of objects) ObjectUtil_T.f_disposeOne(o);
  }

  /** Returns the object to its pool if it has one, otherwise disposes it. */
  static f_disposeOne(o: unknown): void {
    if (ObjectUtil_T.f_isFunction(o, 'f_pool')) o.f_pool();
    else if (PoolType_T.f_isPool(o) && (o.$_isPool ?? true)) Manager_T.$_pool.f_push(o);
    else if (DisposeType_T.f_isDispose(o)) o.f_dispose();
  }

  static f_disposeArray(list: Maybe<unknown[]>): void {
    if (!list?.length) return;
    ObjectUtil_T.f_disposeList(...list);
    list.length = 0;
  }

  static f_removeTweens(...objects: Maybe<object>[]): void {
    for (const o of objects) if (o) Tween.removeTweens(o);
  }
}

// Models, views and scrollers import this file, so importing them here would cause a cycle. Recognise them by their
// methods instead.
function isModel(o: unknown): boolean {
  return ObjectUtil_T.f_isFunction(o, 'raise');
}
function isView(o: unknown): boolean {
  return ObjectUtil_T.f_isFunction(o, 'f_drawInit');
}
function isScroller(o: unknown): boolean {
  return ObjectUtil_T.f_isFunction(o, 'f_addScollEvent');
}

function viewNameOf(o: unknown): string {
  return (o as Maybe<Tagged>)?.___viewName ?? '';
}

function logListeners(this: EventDispatcher): void {
  const name = ObjectUtil_T.f_className(this);
  const view = viewNameOf(this);
  for (const capture of [true, false]) {
    for (const [type, list] of this.listeners(capture)) {
      for (const { thisObject } of list.toReversed()) {
        if (isModel(thisObject)) continue;
        const isOwnListener = this instanceof Button && thisObject === this && type === EventType.TOUCH_BEGIN;
        Manager_T.$_log.f_trace(
          LogType_T.$_ERROR,
          isOwnListener
            ? `【需移除对象】显示对象 [${name}] 需使用 ObjectUtil_T.f_removeSkinProperties(n), [${view}]`
            : `【需移除事件】显示对象 [${name}] 还存在其他事件监听 [${type}], thisObject:[${ObjectUtil_T.f_className(thisObject)}] [${viewNameOf(thisObject)}] [${view}]`,
        );
      }
    }
  }
}

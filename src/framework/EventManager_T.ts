import { type EngineEvent, EventDispatcher, type ListenerFun } from '../engine';
import { EventFunManager, type Hashed } from './EventFunManager';
import { isFeatureEvent } from './events';
import { ObjectUtil_T } from './util/ObjectUtil_T';

/**
 * Adds and removes the event listeners of views. Listeners for events of features are added to `EventFunManager`, all
 * others to the engine object (`target`) that raises the event. The manager remembers these engine objects for each
 * view (`owner`), so that `f_remove` can remove the view's listeners from all of them. The manager itself raises global
 * events (`f_disE`).
 */
export class EventManager_T extends EventDispatcher {
  /** Engine objects to which an owner listens, by the key of the owner. */
  $_eventDisplayList = new Map<string, EventDispatcher[]>();

  f_ownerKey(o: Hashed): string {
    return EventFunManager.f_ownerKey(o);
  }

  f_add(
    owner: Hashed,
    target: Hashed,
    type: string,
    fun: ListenerFun,
    thisObject: Hashed,
    capture = false,
    priority = 0,
  ): void {
    if (isFeatureEvent(type)) {
      EventFunManager.f_addFun(target, type, fun, thisObject);
      return;
    }
    const dispatcher = target as EventDispatcher;
    ObjectUtil_T.f_addE(dispatcher, type, fun, thisObject, capture, priority);
    const key = this.f_ownerKey(owner);
    const targets = this.$_eventDisplayList.get(key);
    if (!targets) this.$_eventDisplayList.set(key, [dispatcher]);
    else if (!targets.includes(dispatcher)) targets.push(dispatcher);
  }

  /** Removes the owner's listeners from all engine objects. Its subscriptions in `EventFunManager` remain. */
  f_remove(owner: Hashed): void {
    const key = this.f_ownerKey(owner);
    for (const target of this.$_eventDisplayList.get(key) ?? []) target.offAll(owner);
    this.$_eventDisplayList.delete(key);
  }

  // Global events

  f_disE(event: EngineEvent): boolean {
    return this.emit(event);
  }
  f_addE(type: string, fun: ListenerFun, thisObject?: unknown, capture = false, priority = 0): void {
    this.on(type, fun, thisObject, capture, priority);
  }
  f_remE(type: string, fun: ListenerFun, thisObject?: unknown, capture = false): void {
    this.off(type, fun, thisObject, capture);
  }
  f_hasE(type: string): boolean {
    return this.hasListener(type);
  }
}

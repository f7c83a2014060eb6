import { faults } from '../engine';
import type { CallBack } from './CallBackInfo_T';
import { Manager_T } from './Manager_T';
import { PoolObject } from './PoolObject';
import { ArrayUtil_T } from './util/ArrayUtil_T';
import { ObjectUtil_T } from './util/ObjectUtil_T';

/**
 * Object that can raise events or listen to them: engine objects, models, and everything with a number from
 * `nextHashCode`.
 */
export interface Hashed {
  readonly hashCode: number;
}

/**
 * One subscription: `owner` raises the event `type`, and `doFun` is then called with `thisObject`, the listener, as
 * `this`.
 */
export class EventFunObj extends PoolObject {
  owner: Hashed | null = null;
  type = '';
  doFun: CallBack | null = null;
  thisObject: Hashed | null = null;
  /** Number of the dispatch that last called the function, or during which the subscription was added. */
  runCnt = 0;

  static create(owner: Hashed, type: string, doFun: CallBack, thisObject: Hashed): EventFunObj {
    const o = Manager_T.$_pool.f_create(EventFunObj);
    o.owner = owner;
    o.type = type;
    o.doFun = doFun;
    o.thisObject = thisObject;
    return o;
  }
  static f_dispose(o: EventFunObj): void {
    o.f_pool();
  }

  override f_disposeSelf(): void {
    this.owner = null;
    this.type = '';
    this.doFun = null;
    this.thisObject = null;
    this.runCnt = 0;
  }
}

/**
 * Event bus for features. `f_dispatchFun` calls all functions that are subscribed to an event of a sender, the latest
 * subscription first. The bus also knows to which senders each listener is subscribed, so that a closing view can
 * remove all its subscriptions at once.
 */
export class EventFunManager {
  /** Subscriptions by sender key (`f_ownerKey`) and event name, oldest first. */
  static dic = new Map<string, Map<string, EventFunObj[]>>();
  /** Keys of the senders that each listener is subscribed to, by listener key. */
  static typeKeys = new Map<string, string[]>();
  /** Number of subscriptions by listener key and sender key. */
  static typeKeyCnt = new Map<string, Map<string, number>>();
  /** Number of the latest dispatch. Each call of `f_dispatchFun` increases it. */
  static runCnt = 1;

  static f_ownerKey(o: Hashed): string {
    return `${ObjectUtil_T.f_className(o)}@${o.hashCode}`;
  }

  static f_addFun(sender: Hashed, type: string, doFun: CallBack, listener: Hashed): void {
    const senderKey = EventFunManager.f_ownerKey(sender);
    let names = EventFunManager.dic.get(senderKey);
    if (!names) {
      names = new Map();
      EventFunManager.dic.set(senderKey, names);
    }
    let list = names.get(type);
    if (!list) {
      list = [];
      names.set(type, list);
    }
    if (list.some((o) => o.thisObject === listener && o.doFun === doFun)) return;
    const added = EventFunObj.create(sender, type, doFun, listener);
    // Prevents a running dispatch from calling the new listener, even if removals move it within the list.
    added.runCnt = EventFunManager.runCnt;
    list.push(added);
    EventFunManager.count(EventFunManager.f_ownerKey(listener), senderKey, 1);
  }

  static f_removeFun(sender: Hashed, type: string, doFun: CallBack, listener: Hashed): void {
    const senderKey = EventFunManager.f_ownerKey(sender);
    const list = EventFunManager.dic.get(senderKey)?.get(type);
    const found = list?.find((o) => o.thisObject === listener && o.doFun === doFun);
    if (!found) return;
    EventFunManager.drop(senderKey, type, (o) => o === found);
    EventFunManager.count(EventFunManager.f_ownerKey(listener), senderKey, -1);
  }

  /** Removes all subscriptions of the listener. */
  static f_removeFunAll2(listener: Hashed): void {
    const key = EventFunManager.f_ownerKey(listener);
    for (const senderKey of EventFunManager.typeKeys.get(key) ?? []) EventFunManager.dropAll(senderKey, listener);
    EventFunManager.typeKeys.delete(key);
    EventFunManager.typeKeyCnt.delete(key);
  }

  /** Removes all subscriptions of the listener to one sender. */
  static f_removeFunAll(sender: Hashed, listener: Hashed): void {
    const key = EventFunManager.f_ownerKey(listener);
    const senderKey = EventFunManager.f_ownerKey(sender);
    EventFunManager.dropAll(senderKey, listener);
    EventFunManager.count(key, senderKey, -(EventFunManager.typeKeyCnt.get(key)?.get(senderKey) ?? 0));
  }

  /**
   * Calls all listeners of an event. If a listener raises the same event again, the second dispatch calls all
   * listeners. The first dispatch then skips the remaining listeners, because the second dispatch has already called
   * them.
   */
  static f_dispatchFun(sender: Hashed, type: string, ...args: unknown[]): void {
    const names = EventFunManager.dic.get(EventFunManager.f_ownerKey(sender));
    if (!names) return;
    const serial = ++EventFunManager.runCnt;
    const list = names.get(type);
    if (!list) return;
    for (let i = list.length - 1; i >= 0; i--) {
      const o = list[i];
      if (!o || o.runCnt >= serial) continue;
      o.runCnt = serial;
      try {
        o.doFun?.apply(o.thisObject, args);
      } catch (error) {
        faults.report(`${ObjectUtil_T.f_className(o.thisObject)} ${ObjectUtil_T.f_className(sender)}.${type}`, error);
      }
    }
  }

  /** Removes the listener's subscriptions to all events of one sender. */
  private static dropAll(senderKey: string, listener: Hashed): void {
    for (const type of [...(EventFunManager.dic.get(senderKey)?.keys() ?? [])]) {
      EventFunManager.drop(senderKey, type, (o) => o.thisObject === listener);
    }
  }

  /** Removes the matching subscriptions. Modifies the list in place, because a dispatch may be iterating over it. */
  private static drop(senderKey: string, type: string, test: (o: EventFunObj) => boolean): void {
    const names = EventFunManager.dic.get(senderKey);
    const list = names?.get(type);
    if (!names || !list) return;
    for (let i = list.length - 1; i >= 0; i--) if (test(list[i])) EventFunObj.f_dispose(list.splice(i, 1)[0]);
    if (!list.length) names.delete(type);
  }

  /** Adds `change` to the number of subscriptions that a listener has to one sender. */
  private static count(key: string, senderKey: string, change: number): void {
    let counts = EventFunManager.typeKeyCnt.get(key);
    let senders = EventFunManager.typeKeys.get(key);
    if (!counts || !senders) {
      if (change <= 0) return;
      counts = new Map();
      senders = [];
      EventFunManager.typeKeyCnt.set(key, counts);
      EventFunManager.typeKeys.set(key, senders);
    }
    const before = counts.get(senderKey) ?? 0;
    counts.set(senderKey, before + change);
    if (before === 0 && change > 0) senders.push(senderKey);
    if (before > 0 && before + change === 0) ArrayUtil_T.f_deleteObject(senders, senderKey);
    if (!senders.length) {
      EventFunManager.typeKeyCnt.delete(key);
      EventFunManager.typeKeys.delete(key);
    }
  }
}

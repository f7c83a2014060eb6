import { getTimer } from '../../engine';
import { CallBackInfo_T } from '../CallBackInfo_T';
import { PoolObject } from '../PoolObject';
import type { LoadFun, ProgressFun } from './BaseLoader_T';

/**
 * Base class of loaders: manages the callbacks and the reference count of a resource. Each caller that uses the
 * resource, or waits for it, has a reference.
 */
export abstract class LoaderHolders extends PoolObject {
  /** Number of references. */
  $_count = 0;
  /** Time at which the resource was last requested. */
  $_useTimer = 0;
  /** Time at which the last reference was released or loading failed, whichever happened last. */
  $_unUseTimer = 0;
  readonly $_callBacks: CallBackInfo_T[] = [];
  readonly $_errorCallBacks: CallBackInfo_T[] = [];
  /** Error callbacks of `LoaderManager_T`. They run after each failed cycle; `BaseLoader_T` explains cycles. */
  readonly $_errorCallBacks2: CallBackInfo_T[] = [];
  readonly $_propressCB: CallBackInfo_T[] = [];
  /** True after the error callbacks have run. */
  $_dispatchLoadErrorEvent = false;

  /**
   * Number of references that each waiting caller has. The key is the result of `f_add`. All callers without callbacks
   * share the key null.
   */
  private readonly referencesByCallback = new Map<CallBackInfo_T | null, number>();
  /** True while callbacks run. A callback may call `f_checkGc`, which must not release this loader then. */
  protected isCallingBack = false;

  /**
   * Adds the callbacks of a caller. Those that were added last are called first. Returns the entry that identifies the
   * caller, or null if there are no callbacks.
   */
  f_add(
    done: LoadFun | null,
    doneTarget: unknown,
    error: LoadFun | null = null,
    errorTarget: unknown = null,
    duplicate = false,
    progress: ProgressFun | null = null,
    progressTarget: unknown = null,
  ): CallBackInfo_T | null {
    this.$_useTimer = getTimer();
    addTo(this.$_propressCB, progress, progressTarget, duplicate, true);
    const failed = addTo(this.$_errorCallBacks, error, errorTarget, duplicate, true);
    return addTo(this.$_callBacks, done, doneTarget, duplicate, true) ?? failed;
  }
  /** Adds the callbacks of `LoaderManager_T`, which are called last. */
  f_add2(
    done: LoadFun | null,
    doneTarget: unknown,
    error: LoadFun | null = null,
    errorTarget: unknown = null,
    duplicate = false,
    progress: ProgressFun | null = null,
    progressTarget: unknown = null,
  ): void {
    this.$_useTimer = getTimer();
    addTo(this.$_callBacks, done, doneTarget, duplicate, false);
    addTo(this.$_propressCB, progress, progressTarget, duplicate, false);
    addTo(this.$_errorCallBacks2, error, errorTarget, duplicate, false);
  }

  /** Adds a reference for a waiting caller. `holder` is the result of `f_add`. */
  f_hold(holder: CallBackInfo_T | null): void {
    this.f_addCount();
    this.referencesByCallback.set(holder, (this.referencesByCallback.get(holder) ?? 0) + 1);
  }

  /**
   * Removes the `done` and `error` callbacks of a waiting caller and returns the number of its references. Call
   * `f_removeCount` once for each of them.
   */
  f_remove(
    done: LoadFun | null,
    doneTarget: unknown,
    error: LoadFun | null = null,
    errorTarget: unknown = null,
  ): number {
    const removed = [
      ...removeFrom(this.$_callBacks, done, doneTarget),
      ...removeFrom(this.$_errorCallBacks, error, errorTarget),
      ...removeFrom(this.$_errorCallBacks2, error, errorTarget),
    ];
    let references = 0;
    for (const holder of done || error ? removed : [null]) {
      references += this.referencesByCallback.get(holder) ?? 0;
      this.referencesByCallback.delete(holder);
      holder?.f_pool();
    }
    return references;
  }

  /** Call when the resource has loaded. */
  f_callBack(): void {
    this.referencesByCallback.clear();
    for (const list of [this.$_errorCallBacks, this.$_errorCallBacks2, this.$_propressCB]) releaseAll(list);
    this.isCallingBack = true;
    this.callAll(this.$_callBacks);
    this.isCallingBack = false;
  }
  f_errorCallBack(): void {
    this.$_dispatchLoadErrorEvent = true;
    this.callAll(this.$_errorCallBacks);
  }
  /** Takes the callbacks from the list one by one, because a callback may remove others. */
  private callAll(list: CallBackInfo_T[]): void {
    for (let c = list.shift(); c; c = list.shift()) {
      c.f_callSafely([this]);
      c.f_pool();
    }
  }

  /** Removes all callbacks and clears `referencesByCallback`. The reference count stays the same. */
  protected removeCallbacks(): void {
    for (const list of [this.$_callBacks, this.$_errorCallBacks, this.$_errorCallBacks2, this.$_propressCB])
      releaseAll(list);
    this.referencesByCallback.clear();
  }

  f_addCount(): void {
    this.$_count++;
  }
  f_removeCount(): void {
    if (--this.$_count <= 0) this.$_unUseTimer = getTimer();
  }
}

/** Adds a callback unless it is already in the list. Returns its entry. */
function addTo(
  list: CallBackInfo_T[],
  fun: LoadFun | ProgressFun | null,
  target: unknown,
  duplicate: boolean,
  front: boolean,
): CallBackInfo_T | null {
  if (!fun) return null;
  const at = duplicate ? -1 : CallBackInfo_T.f_contains(list, fun, target);
  if (at >= 0) return list[at];
  const added = CallBackInfo_T.f_create(fun, target);
  if (front) list.unshift(added);
  else list.push(added);
  return added;
}

/** Removes all entries with this callback and returns them. */
function removeFrom(list: CallBackInfo_T[], fun: LoadFun | null, target: unknown): CallBackInfo_T[] {
  const removed: CallBackInfo_T[] = [];
  for (let i = list.length - 1; fun && i >= 0; i--)
    if (list[i].f_equals(fun, target)) removed.push(...list.splice(i, 1));
  return removed;
}

function releaseAll(list: CallBackInfo_T[]): void {
  for (const c of list.splice(0)) c.f_pool();
}

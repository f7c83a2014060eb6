import { getTimer } from '../../engine';
import { CallBackInfo_T } from '../CallBackInfo_T';
import { PoolObject } from '../PoolObject';
import type { LoadFun, ProgressFun } from './BaseLoader_T';

/** Who waits for a resource, and how many references are held on it. */
export abstract class LoaderHolders extends PoolObject {
  /** References that holders hold. */
  $_count = 0;
  $_useTimer = 0;
  /** Since when nobody has held it, or when the last cycle failed. */
  $_unUseTimer = 0;
  readonly $_callBacks: CallBackInfo_T[] = [];
  readonly $_errorCallBacks: CallBackInfo_T[] = [];
  /** The queue's own: told of every failed cycle. */
  readonly $_errorCallBacks2: CallBackInfo_T[] = [];
  readonly $_propressCB: CallBackInfo_T[] = [];
  $_dispatchLoadErrorEvent = false;

  /** The references that the requests of waiting holders have taken, by their callbacks. */
  private readonly taken = new Map<CallBackInfo_T | null, number>();
  /** While callbacks run it must not be released: they may sweep. */
  protected settling = false;

  /** The holder who comes last is called first. Gives the record that stands for the holder, none without callbacks. */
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
  /** The queue's own, at the end of the lists. */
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

  /** Takes a reference for a holder that waits. */
  f_hold(holder: CallBackInfo_T | null): void {
    this.f_addCount();
    this.taken.set(holder, (this.taken.get(holder) ?? 0) + 1);
  }

  /** Takes a holder's callbacks away and tells how many references its requests had taken. */
  f_remove(
    done: LoadFun | null,
    doneTarget: unknown,
    error: LoadFun | null = null,
    errorTarget: unknown = null,
  ): number {
    const gone = [
      ...takeFrom(this.$_callBacks, done, doneTarget),
      ...takeFrom(this.$_errorCallBacks, error, errorTarget),
      ...takeFrom(this.$_errorCallBacks2, error, errorTarget),
    ];
    let references = 0;
    for (const holder of done || error ? gone : [null]) {
      references += this.taken.get(holder) ?? 0;
      this.taken.delete(holder);
      holder?.f_pool();
    }
    return references;
  }

  /** The resource is there. */
  f_callBack(): void {
    this.taken.clear();
    for (const list of [this.$_errorCallBacks, this.$_errorCallBacks2, this.$_propressCB]) clear(list);
    this.settling = true;
    this.callAll(this.$_callBacks);
    this.settling = false;
  }
  f_errorCallBack(): void {
    this.$_dispatchLoadErrorEvent = true;
    this.callAll(this.$_errorCallBacks);
  }
  /** One by one: a holder may make another withdraw before its turn. */
  private callAll(list: CallBackInfo_T[]): void {
    for (let c = list.shift(); c; c = list.shift()) {
      c.f_runApart([this]);
      c.f_pool();
    }
  }

  /** Nobody is called any more, and what the waiting have taken is forgotten. */
  protected dropWaiting(): void {
    for (const list of [this.$_callBacks, this.$_errorCallBacks, this.$_errorCallBacks2, this.$_propressCB])
      clear(list);
    this.taken.clear();
  }

  f_addCount(): void {
    this.$_count++;
  }
  f_removeCount(): void {
    if (--this.$_count <= 0) this.$_unUseTimer = getTimer();
  }
}

/** Enters a callback unless the same is there; gives the record that now stands for it. */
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

/** Takes all records of this callback off the list. */
function takeFrom(list: CallBackInfo_T[], fun: LoadFun | null, target: unknown): CallBackInfo_T[] {
  const gone: CallBackInfo_T[] = [];
  for (let i = list.length - 1; fun && i >= 0; i--) if (list[i].f_equals(fun, target)) gone.push(...list.splice(i, 1));
  return gone;
}

function clear(list: CallBackInfo_T[]): void {
  for (const c of list.splice(0)) c.f_pool();
}

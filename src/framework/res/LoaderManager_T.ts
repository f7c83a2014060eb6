import type { CallBackInfo_T } from '../CallBackInfo_T';
import { LogType_T } from '../LogType_T';
import { Manager_T } from '../Manager_T';
import { ArrayUtil_T } from '../util/ArrayUtil_T';
import { AnimationLoader_T } from './AnimationLoader_T';
import { BaseLoader_T, LoaderState_T, type LoadFun, type ProgressFun } from './BaseLoader_T';
import { BatchLoader_T } from './BatchLoader_T';
import { ByteLoader_T } from './ByteLoader_T';
import { ImageLoader_T } from './ImageLoader_T';
import { MapLoader_T } from './MapLoader_T';
import { MovieClipLoader_T } from './MovieClipLoader_T';
import { LoaderType_T, type PathInfo_T } from './PathInfo_T';
import { ResourceGCType_T } from './ResourceGCType_T';
import { ResPriorityType_T } from './ResPriorityType_T';
import { SkeletonLoader_T } from './SkeletonLoader_T';
import { TextLoader_T } from './TextLoader_T';
import { TextureLoader_T } from './TextureLoader_T';

const LOADERS = new Map<unknown, new () => BaseLoader_T>([
  [LoaderType_T.$_TEXT, TextLoader_T],
  [LoaderType_T.$_TEXTURE, TextureLoader_T],
  [LoaderType_T.$_BIN, ByteLoader_T],
  [LoaderType_T.$_IMAGE, ImageLoader_T],
  [LoaderType_T.$_MAP_DATA, MapLoader_T],
  [LoaderType_T.$_ANI, AnimationLoader_T],
  [LoaderType_T.$_DRAGON, SkeletonLoader_T],
  [LoaderType_T.$_MOVIE_CLIP, MovieClipLoader_T],
]);

/** Arguments of an `f_load` call that will be repeated because the file has failed. */
interface Retry {
  path: PathInfo_T;
  done: LoadFun | null;
  doneTarget: unknown;
  error: LoadFun | null;
  errorTarget: unknown;
  timer?: ReturnType<typeof setTimeout>;
}

/** Interval at which the queue is checked, in milliseconds. */
const QUEUE_INTERVAL = 100;
/** Milliseconds after which `f_load` requests a failed file again. */
const RETRY_DELAY = 500;
/** Factor that reduces `LoaderManager_T.slowness` after each response, so that the timeouts slowly return to normal. */
const SLOWNESS_DECAY = 0.9;

/**
 * Loads all files of the client. Each file has one loader, which all callers share. Loaders start by priority while
 * fewer than four requests are running.
 *
 * Each `f_load` with a callback adds a reference, even while the file is loading, and `f_remove` releases it.
 * `f_checkGc` frees unused files after the time that `ResourceGCType_T` sets for them.
 */
export class LoaderManager_T {
  $_isTrace = false;
  /** If true, also logs each release. */
  $_traceResDispose = false;
  readonly $_maxThread = 4;
  /** Factor by which the timeouts are extended on this connection, at least 1. */
  slowness = 1;
  /** Time at which data were last received for any file. */
  lastDataAt = Number.NEGATIVE_INFINITY;
  /** Loaders by `PathInfo_T.$_key`. Loaders with `ResourceGCType_T.$_NEVER` are in the second map. */
  private readonly $_loadersCanGC = new Map<string, BaseLoader_T>();
  private readonly $_loadersCannotGC = new Map<string, BaseLoader_T>();
  /** Loaders that wait to be started. */
  private $_queues: BaseLoader_T[] = [];
  private $_needSort = false;
  /** URLs of the running requests. */
  readonly $_curLoaderList: string[] = [];
  /** Keys of all files that have ever been loaded. */
  private readonly $_loadSucceedKey = new Set<string>();
  /** Requests for failed files that are waiting to be repeated. */
  private readonly retries = new Set<Retry>();
  /**
   * For each caller, the files that could not be loaded for it. `f_remove` releases nothing for these files, because
   * the caller has no reference to them.
   */
  private readonly failedPaths = new WeakMap<object, Set<PathInfo_T>>();

  constructor(
    readonly $_resourceUrl = '',
    readonly $_needVersion = true,
    private $_md5Url?: Record<string, string>,
  ) {
    Manager_T.$_render.f_add(this.f_render, this, QUEUE_INTERVAL);
  }

  /** True while files are queued, downloading or being decoded. */
  get f_isLoading(): boolean {
    if (this.$_curLoaderList.length || this.$_queues.some((loader) => loader.f_isCanLoad)) return true;
    const loaders = [...this.$_loadersCannotGC.values(), ...this.$_loadersCanGC.values()];
    return loaders.some(({ $_state }) => $_state === LoaderState_T.$_LOADING);
  }
  set f_md5Url(v: Record<string, string> | undefined) {
    this.$_md5Url = v;
  }

  /** Returns the URL of a path below the resource root, using its hashed name if there is one. */
  f_rootToURL(path: string): string {
    const root = this.$_resourceUrl;
    const key = root && path.includes(root) ? path.slice(root.length) : path;
    const hashed = this.$_md5Url && Object.hasOwn(this.$_md5Url, key) ? this.$_md5Url[key] : path;
    return hashed.includes(root) ? hashed : root + hashed;
  }

  /**
   * Adapts the timeouts to the speed of the connection. Call after each response. `pause` is the longest time without
   * data during the request, divided by the normal timeout.
   */
  noteSlowness(pause: number): void {
    this.slowness = Math.max(1, 2 * pause, SLOWNESS_DECAY * this.slowness);
  }
  f_addLoadThread(url: string): void {
    this.$_curLoaderList.push(url);
  }
  f_deleteLoadThread(url: string): void {
    ArrayUtil_T.f_deleteObject(this.$_curLoaderList, url);
  }

  /** Loads a file. If it is already loaded, the callback runs during this call. */
  f_load(
    path: PathInfo_T,
    done: LoadFun | null = null,
    doneTarget: unknown = null,
    gcType: number = ResourceGCType_T.$_NOW,
    priority: number = ResPriorityType_T.$_LOAD_LEVEL1,
    error: LoadFun | null = null,
    errorTarget: unknown = null,
    duplicate = false,
    progress: ProgressFun | null = null,
    progressTarget: unknown = null,
    count = true,
  ): void {
    this.failedPaths.get(holderOf(doneTarget))?.delete(path);
    const existing = this.f_getLoaderByPath(path);
    const loader = existing ?? this.start(path, gcType, priority);
    if (!loader) return;
    if (loader.$_state === LoaderState_T.$_SUCESS) {
      if (count) loader.f_addCount();
      done?.call(doneTarget, loader);
      return;
    }
    if (loader.$_state === LoaderState_T.$_FAIL) {
      // Wait, release the failed loader and request the file again.
      const retry: Retry = { path, done, doneTarget, error, errorTarget };
      retry.timer = setTimeout(() => {
        this.retries.delete(retry);
        this.f_checkGc();
        this.f_load(
          path,
          done,
          doneTarget,
          gcType,
          priority,
          error,
          errorTarget,
          duplicate,
          progress,
          progressTarget,
          count,
        );
      }, RETRY_DELAY);
      this.retries.add(retry);
    } else {
      if (priority > loader.$_priority) loader.f_setPriority(priority);
      // A call without `done` and `error` only counts if it creates the loader.
      if (done || error || !existing) {
        const holder = loader.f_add(done, doneTarget, error, errorTarget, duplicate, progress, progressTarget);
        if (count) loader.f_hold(holder);
      }
    }
    this.f_render();
  }

  private start(path: PathInfo_T, gcType: number, priority: number): BaseLoader_T | null {
    const loader = this.f_getLoader(path, priority, gcType);
    if (!loader) return null;
    loader.f_add2(this.f_complete, this, this.f_error, this);
    const table = gcType === ResourceGCType_T.$_NEVER ? this.$_loadersCannotGC : this.$_loadersCanGC;
    table.set(path.$_key, loader);
    this.enqueue(loader);
    this.trace(`加入下载队列:${path.$_key} ${priority}`);
    return loader;
  }

  f_getLoader(path: PathInfo_T, priority: number, gcType: number): BaseLoader_T | null {
    const type = LOADERS.get(path.$_loaderType);
    return type ? BaseLoader_T.f_create(type, path, priority, gcType) : null;
  }

  private find(key: string): BaseLoader_T | undefined {
    return this.$_loadersCannotGC.get(key) ?? this.$_loadersCanGC.get(key);
  }
  f_getLoaderByPath(path: PathInfo_T): BaseLoader_T | undefined {
    return this.find(path.$_key);
  }
  f_has(path: PathInfo_T): boolean {
    return !!this.f_getLoaderByPath(path);
  }
  f_hasComplete(path: PathInfo_T): boolean {
    return this.$_loadSucceedKey.has(path.$_key);
  }

  /** Adds or releases one reference to a file. */
  f_makeCount(key: string, add: boolean): void {
    const loader = this.find(key);
    if (add) loader?.f_addCount();
    else loader?.f_removeCount();
  }

  /** Removes the `done` and `error` callbacks of a caller and releases its references. */
  f_remove(
    path: PathInfo_T,
    done: LoadFun | null = null,
    doneTarget: unknown = null,
    error: LoadFun | null = null,
    errorTarget: unknown = null,
  ): void {
    const hadRetries = this.cancelRetries(path, done, doneTarget, error, errorTarget);
    if (this.failedPaths.get(holderOf(doneTarget))?.delete(path)) return;
    const loader = this.f_getLoaderByPath(path);
    if (!loader) return;
    let references = loader.f_remove(done, doneTarget, error, errorTarget);
    // If the file has loaded, release one reference. A caller that was still waiting for a retry has no reference.
    if (loader.$_state === LoaderState_T.$_SUCESS) references = hadRetries ? 0 : 1;
    for (let i = 0; i < references; i++) loader.f_removeCount();
  }

  /** Removes the callbacks, but keeps the reference for another object that takes over the file. */
  f_remove2(
    path: PathInfo_T,
    done: LoadFun | null = null,
    doneTarget: unknown = null,
    error: LoadFun | null = null,
    errorTarget: unknown = null,
  ): void {
    this.cancelRetries(path, done, doneTarget, error, errorTarget);
    this.f_getLoaderByPath(path)?.f_remove(done, doneTarget, error, errorTarget);
  }

  /** Cancels the caller's pending retries. Returns false if there were none. */
  private cancelRetries(
    path: PathInfo_T,
    done: LoadFun | null,
    doneTarget: unknown,
    error: LoadFun | null,
    errorTarget: unknown,
  ): boolean {
    let any = false;
    for (const r of this.retries) {
      if (r.path !== path || r.done !== done || r.doneTarget !== doneTarget) continue;
      if (!done && (r.error !== error || r.errorTarget !== errorTarget)) continue;
      clearTimeout(r.timer);
      this.retries.delete(r);
      any = true;
    }
    return any;
  }

  f_loadBatch(...args: Parameters<typeof BatchLoader_T.f_create>): BatchLoader_T {
    return BatchLoader_T.f_create(...args);
  }

  // Queue

  f_complete(loader: BaseLoader_T): void {
    if (loader.$_path) this.$_loadSucceedKey.add(loader.$_path.$_key);
    this.f_render();
  }
  f_error(loader: BaseLoader_T): void {
    if (loader.f_canErroReload) this.enqueue(loader);
    else if (loader.$_path) this.giveUp(loader.$_path, loader.$_callBacks);
    this.f_render();
  }
  /** Remembers in `failedPaths` which callers were waiting for a file when its loader gave up. */
  private giveUp(path: PathInfo_T, waiting: readonly CallBackInfo_T[]): void {
    for (const { f_target } of waiting) {
      const holder = holderOf(f_target);
      this.failedPaths.set(holder, (this.failedPaths.get(holder) ?? new Set()).add(path));
    }
  }
  f_addFail(_key: string): void {}

  private enqueue(loader: BaseLoader_T): void {
    this.$_queues.push(loader);
    this.$_needSort = true;
  }

  f_render(): void {
    if (this.$_queues.length) this.f_next();
  }

  f_next(): void {
    if (this.$_needSort) {
      this.$_needSort = false;
      this.$_queues.sort((a, b) => this.f_sortQueues(a, b));
    }
    for (const loader of [...this.$_queues]) {
      if (this.$_curLoaderList.length >= this.$_maxThread) break;
      if (loader.f_isCanLoad) this.begin(loader);
    }
    // Files that have been loaded before come from the browser's cache, so they do not have to wait for a free
    // connection.
    for (const loader of [...this.$_queues]) {
      if (loader.$_state === LoaderState_T.$_WAITING && this.f_hasComplete(loader.$_path as PathInfo_T)) {
        this.begin(loader);
      }
    }
  }

  private begin(loader: BaseLoader_T): void {
    if (!ArrayUtil_T.f_deleteObject(this.$_queues, loader)) return;
    this.trace(`开始下载:${loader.$_path?.$_key} ${loader.$_priority}`);
    loader.f_load();
  }

  /**
   * Compares two loaders. The one with the higher priority comes first; of two failed loaders, the one that failed
   * first.
   */
  f_sortQueues(a: BaseLoader_T, b: BaseLoader_T): number {
    const error = ResourceGCType_T.$_ERROR;
    if (a.$_resourceGCType === error && b.$_resourceGCType === error) return a.$_unUseTimer - b.$_unUseTimer;
    return b.$_priority - a.$_priority;
  }

  /** Releases the files that have been unused for longer than their idle time, and the loaders that have given up. */
  f_checkGc(): void {
    for (const table of [this.$_loadersCanGC, this.$_loadersCannotGC]) {
      for (const [key, loader] of table) if (loader.f_gc()) table.delete(key);
    }
  }

  private trace(line: string): void {
    if (this.$_isTrace) Manager_T.$_log.f_trace(LogType_T.$_INFO, line);
  }
}

const NO_CALLER = {};
function holderOf(target: unknown): object {
  return typeof target === 'object' && target ? target : NO_CALLER;
}

import { type EngineEvent, EventType, getTimer, type HttpRequest, type ImageDecoder, TextureImage } from '../../engine';
import { LogType_T } from '../LogType_T';
import { Manager_T } from '../Manager_T';
import { LoaderHolders } from './LoaderHolders';
import type { PathInfo_T } from './PathInfo_T';
import { ResourceGCType_T } from './ResourceGCType_T';

export const LoaderState_T = { $_WAITING: 0, $_LOADING: 1, $_SUCESS: 2, $_FAIL: 3 } as const;

/** Format into which a file is converted. */
export type FileKind = 'text' | 'json' | 'bytes' | 'image';

// biome-ignore lint/suspicious/noExplicitAny: each callback declares the loader class that it expects
export type LoadFun = (loader: any) => void;
export type ProgressFun = (loaded: number, total: number) => void;

/** Assumed size in bytes of a file whose download has not begun. */
const ASSUMED_SIZE = 1048576;

/**
 * Loads one resource, which can consist of several files, and keeps it as long as it is in use. The files are requested
 * in parallel. When all have arrived, the result is built and the callbacks run.
 *
 * In a cycle, each file is requested up to four times. If a file still fails, the cycle has failed: the error callbacks
 * run, and the loader gives up. If there are no error callbacks, `LoaderManager_T` starts a second cycle after one
 * second, and the loader only gives up if that fails, too.
 */
export abstract class BaseLoader_T extends LoaderHolders {
  /**
   * Timeout without progress, in milliseconds. It doubles with each retry of a file and is longer on a slow connection;
   * see `LoaderManager_T.slowness`.
   */
  static $_reqTimeout = 5000;
  /** Maximum factor by which the timeout grows. */
  private static readonly MAX_SLOWNESS = 8;
  /** Maximum number of retries per file and cycle. */
  static readonly $_MAX_ERROR = 3;
  /** Maximum number of failed cycles. */
  static readonly $_RELOAD_MAX_ERROR = 2;
  /** Pause between two cycles in milliseconds. */
  static readonly $_RELOAD_TIME = 1000;

  $_path: PathInfo_T | null = null;
  $_priority = 0;
  $_resourceGCType: number = ResourceGCType_T.$_NOW;
  $_state: number = LoaderState_T.$_WAITING;
  /** Running requests with the index of their file. */
  readonly $_httpReqs = new Map<HttpRequest, number>();
  /** For each running request: the time of its last progress and its longest pause so far, in milliseconds. */
  private readonly pauses = new Map<HttpRequest, { since: number; longest: number }>();
  /** Progress of each file in bytes. */
  $_httpReqProgress: [loaded: number, total: number][] = [];
  $_errorCount: number[] = [];
  /** Number of failed cycles. */
  $_reloadCound = 0;
  /** True if the server answered the latest request, even if the answer was that the file does not exist. */
  $_isAnswered = false;

  /** Images that are being decoded, with the index of their file. */
  private readonly decoders = new Map<ImageDecoder, number>();
  /** Converted files by index; undefined until they have arrived. */
  private readonly parts: unknown[] = [];

  /** Formats of the resource's files, in the order of their URLs. */
  protected abstract readonly files: readonly FileKind[];
  /** Creates the result from the converted files. Throws if they are invalid. */
  protected abstract f_build(parts: readonly unknown[]): void;
  /** Releases the result. */
  protected abstract f_release(): void;

  static f_create<T extends BaseLoader_T>(type: new () => T, path: PathInfo_T, priority: number, gcType: number): T {
    const loader = Manager_T.$_pool.f_create(type);
    // The pool calls `f_start` for loaders that it reuses, but not for new ones.
    loader.f_start();
    loader.$_path = path;
    loader.$_priority = priority;
    loader.$_resourceGCType = gcType;
    return loader;
  }

  override f_start(): void {
    this.$_state = LoaderState_T.$_WAITING;
    this.$_count = 0;
    this.$_dispatchLoadErrorEvent = false;
    this.$_reloadCound = 0;
    this.$_isAnswered = false;
    this.$_httpReqProgress = this.files.map(() => [0, ASSUMED_SIZE]);
    this.$_errorCount = this.files.map(() => 0);
  }

  // Accessors

  get f_needLoadNum(): number {
    return this.files.length;
  }
  /** Loaded bytes and total bytes. */
  get f_loadpersent(): [number, number] {
    const sum: [number, number] = [0, 0];
    for (const [loaded, total] of this.$_httpReqProgress) {
      sum[0] += loaded;
      sum[1] += total;
    }
    return sum;
  }
  f_setPriority(v: number): void {
    this.$_priority = v;
  }
  get f_getPriority(): number {
    return this.$_priority;
  }
  get f_getResourceGCType(): number {
    return this.$_resourceGCType;
  }
  get f_getUnUseTimer(): number {
    return this.$_unUseTimer;
  }
  get f_getUseTimer(): number {
    return this.$_useTimer;
  }
  get f_getPath(): PathInfo_T | null {
    return this.$_path;
  }
  get f_getState(): number {
    return this.$_state;
  }

  // Requests

  f_load(): void {
    this.$_state = LoaderState_T.$_LOADING;
    for (const i of this.files.keys()) this.f_loadImp(i);
  }
  f_reload(index: number): void {
    this.$_state = LoaderState_T.$_LOADING;
    this.$_path?.f_reload(index);
    this.f_loadImp(index);
  }

  f_loadImp(index: number): void {
    const url = this.$_path?.$_urls[index] ?? '';
    const kind = this.files[index];
    Manager_T.$_loader.f_addLoadThread(url);
    const request = Manager_T.$_pool.f_createHttpRequest();
    request.responseType = kind === 'text' || kind === 'json' ? 'text' : 'bytes';
    request.timeout = BaseLoader_T.$_reqTimeout * this.slownessOf(index);
    request.on(EventType.PROGRESS, this.f_loaderProgress, this);
    request.on(EventType.COMPLETE, this.f_httpReqComplete, this);
    request.on(EventType.IO_ERROR, this.f_httpReqErrorComplete, this);
    this.$_httpReqs.set(request, index);
    this.pauses.set(request, { since: getTimer(), longest: 0 });
    request.open(url, 'GET');
    request.setHeader('Content-Type', 'application/x-www-form-urlencoded;charset=UTF-8');
    request.send();
  }

  /** Returns the factor by which the timeout of a file is longer than `$_reqTimeout`. */
  private slownessOf(index: number): number {
    return Math.min(Manager_T.$_loader.slowness * 2 ** this.$_errorCount[index], BaseLoader_T.MAX_SLOWNESS);
  }
  /** Updates the longest pause of a request. Call whenever data have arrived. */
  private progressed(request: HttpRequest): void {
    const pause = this.pauses.get(request);
    if (!pause) return;
    const now = getTimer();
    pause.longest = Math.max(pause.longest, now - pause.since);
    pause.since = now;
  }

  f_getHttpReqIndex(request: HttpRequest): number {
    return this.$_httpReqs.get(request) ?? 0;
  }

  f_loaderProgress(e: EngineEvent): void {
    const { loaded, total } = e.data as { loaded: number; total: number };
    Manager_T.$_loader.lastDataAt = getTimer();
    this.progressed(e.target as HttpRequest);
    this.$_httpReqProgress[this.f_getHttpReqIndex(e.target as HttpRequest)] = [loaded, total];
    for (const c of [...this.$_propressCB]) c.f_callSafely([loaded, total]);
  }

  f_httpReqComplete(e: EngineEvent): void {
    const request = e.target as HttpRequest;
    const index = this.f_getHttpReqIndex(request);
    const answer = request.response;
    const progress = this.$_httpReqProgress[index];
    progress[0] = progress[1];
    this.$_isAnswered = true;
    this.progressed(request);
    Manager_T.$_loader.noteSlowness((this.pauses.get(request)?.longest ?? 0) / BaseLoader_T.$_reqTimeout);
    this.f_unuseHttpReq(request);
    this.f_analyzeData(index, answer);
  }
  f_httpReqErrorComplete(e: EngineEvent): void {
    const request = e.target as HttpRequest;
    const index = this.f_getHttpReqIndex(request);
    this.$_isAnswered = request.status > 0;
    this.f_unuseHttpReq(request);
    this.attemptFailed(index);
  }

  private attemptFailed(index: number, reason?: unknown): void {
    const details = reason ? [reason] : [];
    Manager_T.$_log.f_trace(LogType_T.$_ERROR, `加载失败:${this.$_path?.$_urls[index]}`, ...details);
    this.f_error(index);
  }

  // Converting files

  /** Converts a response according to its file format. If that fails, it counts as a failed attempt. */
  f_analyzeData(index: number, answer: string | ArrayBuffer | null): void {
    const kind = this.files[index];
    if (kind === 'image') {
      this.decodeImage(index, answer as ArrayBuffer);
      return;
    }
    let part: unknown = answer;
    try {
      if (kind === 'json') part = JSON.parse(answer as string);
    } catch (error) {
      this.attemptFailed(index, error);
      return;
    }
    this.f_parse(index, part);
  }

  private decodeImage(index: number, bytes: ArrayBuffer): void {
    const decoder = Manager_T.$_pool.f_createImageLoader();
    const settle = (): void => {
      const { image } = decoder;
      this.releaseDecoder(decoder);
      if (image) this.f_parse(index, image);
      else this.attemptFailed(index, 'not an image');
    };
    this.decoders.set(decoder, index);
    decoder.on(EventType.COMPLETE, settle, this);
    decoder.on(EventType.IO_ERROR, settle, this);
    decoder.decode(bytes);
  }
  private releaseDecoder(decoder: ImageDecoder): void {
    this.decoders.delete(decoder);
    decoder.cancel();
    decoder.offAll(this);
    Manager_T.$_pool.f_pushImageLoader(decoder);
  }

  f_parse(index: number, part: unknown): void {
    free(this.parts[index]);
    this.parts[index] = part;
    this.f_checkFinish(index);
  }

  /** Builds the result if all files have arrived. */
  f_checkFinish(index: number): void {
    for (const i of this.files.keys()) if (this.parts[i] === undefined) return;
    const parts = this.parts.splice(0);
    try {
      this.f_build(parts);
    } catch (error) {
      parts.forEach(free);
      this.attemptFailed(index, error);
      return;
    }
    // A second cycle requests all files, even those that have already been loaded. Cancel these requests.
    this.f_unuseHttpReqs();
    for (const progress of this.$_httpReqProgress) progress[0] = progress[1];
    this.$_state = LoaderState_T.$_SUCESS;
    this.f_callBack();
  }

  // Errors

  /** Called when an attempt has failed. Requests the file again, or ends the cycle after the last attempt. */
  f_error(index: number): void {
    if (this.$_errorCount[index] < BaseLoader_T.$_MAX_ERROR && this.f_canErroReload) {
      this.$_errorCount[index]++;
      this.reloadMissing(index);
      return;
    }
    this.f_unuseHttpReqs();
    this.$_reloadCound++;
    this.$_errorCount.fill(0);
    this.$_state = LoaderState_T.$_FAIL;
    this.$_resourceGCType = ResourceGCType_T.$_ERROR;
    this.$_unUseTimer = getTimer();
    if (this.$_path) Manager_T.$_loader.f_addFail(this.$_path.$_key);
    this.isCallingBack = true;
    if (this.$_errorCallBacks.length) {
      // The callers decide themselves whether they try again, so there is no second cycle.
      this.$_reloadCound = BaseLoader_T.$_RELOAD_MAX_ERROR;
      if (!this.$_dispatchLoadErrorEvent) this.f_errorCallBack();
    }
    for (const c of [...this.$_errorCallBacks2]) c.f_callSafely([this]);
    this.isCallingBack = false;
    if (this.f_canErroReload) return;
    this.removeCallbacks();
    this.f_removeCount();
  }

  /**
   * Requests the failed file again. If `f_build` has failed, requests all files again, because their data have been
   * released.
   */
  private reloadMissing(failed: number): void {
    const pending = new Set([...this.$_httpReqs.values(), ...this.decoders.values()]);
    for (const i of this.files.keys()) {
      if (i === failed || (this.parts[i] === undefined && !pending.has(i))) this.f_reload(i);
    }
  }

  // Queue and release

  /** True if the loader is new, or if its last cycle failed and the pause before the next one is over. */
  get f_isCanLoad(): boolean {
    return (
      this.$_state === LoaderState_T.$_WAITING ||
      (this.$_resourceGCType === ResourceGCType_T.$_ERROR &&
        getTimer() - this.$_unUseTimer >= BaseLoader_T.$_RELOAD_TIME)
    );
  }
  /** False if the loader has given up. */
  get f_canErroReload(): boolean {
    return this.$_reloadCound < BaseLoader_T.$_RELOAD_MAX_ERROR;
  }

  /**
   * Releases the loader and returns true if it has given up, or if it has been unused for longer than its idle time.
   */
  f_gc(): boolean {
    if (this.isCallingBack) return false;
    const key = this.$_path?.$_key;
    if (this.$_state === LoaderState_T.$_FAIL && !this.f_canErroReload) {
      Manager_T.$_log.f_trace(LogType_T.$_DEBUG, '失败资源释放', key);
    } else if (
      this.$_state === LoaderState_T.$_SUCESS &&
      this.$_count <= 0 &&
      getTimer() - this.$_unUseTimer >= ResourceGCType_T.f_getGCTime(this.$_resourceGCType)
    ) {
      if (Manager_T.$_loader.$_traceResDispose) Manager_T.$_log.f_trace(LogType_T.$_DEBUG, '资源释放', key);
    } else return false;
    this.f_pool();
    return true;
  }

  // Releasing

  /** Cancels all requests and decoders, the newest request first. */
  f_unuseHttpReqs(): void {
    for (const request of [...this.$_httpReqs.keys()].reverse()) this.f_unuseHttpReq(request);
    for (const decoder of [...this.decoders.keys()]) this.releaseDecoder(decoder);
  }
  f_unuseHttpReq(request: HttpRequest): void {
    Manager_T.$_loader.f_deleteLoadThread(request.url);
    this.$_httpReqs.delete(request);
    this.pauses.delete(request);
    request.abort();
    request.offAll(this);
    Manager_T.$_pool.f_pushHttpRequest(request);
  }

  override f_disposeSelf(): void {
    this.f_unuseHttpReqs();
    this.removeCallbacks();
    this.parts.splice(0).forEach(free);
    this.f_release();
    this.$_path = null;
  }
}

/** Frees the memory of an image that is not part of a result. */
function free(part: unknown): void {
  if (part instanceof TextureImage) part.free();
}

import { type CallBackInfo_T, replaceCallback } from '../CallBackInfo_T';
import { Manager_T } from '../Manager_T';
import { PoolObject } from '../PoolObject';
import type { BaseLoader_T, LoadFun } from './BaseLoader_T';
import type { PathInfo_T } from './PathInfo_T';

/** Loads a list of files. One callback runs when all have loaded or failed. `f_persent` is their total progress. */
export class BatchLoader_T extends PoolObject {
  private $_paths: readonly PathInfo_T[] | null = null;
  private $_total = 0;
  private $_succeedNum = 0;
  private $_failNum = 0;
  private $_callBack: CallBackInfo_T | null = null;
  private $_oneComplete: CallBackInfo_T | null = null;
  private $_oneError: CallBackInfo_T | null = null;

  /** Loads the files. For those that are already loaded, the callbacks run during this call. */
  static f_create(
    paths: readonly PathInfo_T[],
    gcType: number,
    priority: number,
    allDone: (() => void) | null,
    allTarget: unknown,
    oneDone: LoadFun | null = null,
    oneTarget: unknown = null,
    oneError: LoadFun | null = null,
    errorTarget: unknown = null,
  ): BatchLoader_T {
    const batch = Manager_T.$_pool.f_create(BatchLoader_T);
    batch.$_paths = paths;
    batch.$_total = paths.length;
    batch.$_callBack = replaceCallback(null, allDone, allTarget);
    batch.$_oneComplete = replaceCallback(null, oneDone, oneTarget);
    batch.$_oneError = replaceCallback(null, oneError, errorTarget);
    for (const path of paths) {
      Manager_T.$_loader.f_load(path, batch.f_loadOneComplete, batch, gcType, priority, batch.f_error, batch, true);
    }
    return batch;
  }

  /** Loaded bytes and total bytes, or null if the batch has ended. */
  get f_persent(): [number, number] | null {
    if (!this.$_paths) return null;
    const sum: [number, number] = [0, 0];
    for (const path of this.$_paths) {
      const [loaded, total] = Manager_T.$_loader.f_getLoaderByPath(path)?.f_loadpersent ?? [0, 0];
      sum[0] += loaded;
      sum[1] += total;
    }
    return sum;
  }

  f_loadOneComplete(loader: BaseLoader_T): void {
    this.$_succeedNum++;
    this.$_oneComplete?.f_callSafely([loader]);
    this.f_oneComplete();
  }
  f_error(loader: BaseLoader_T): void {
    this.$_failNum++;
    this.$_oneError?.f_callSafely([loader]);
    this.f_oneComplete();
  }
  private f_oneComplete(): void {
    if (!this.$_paths || this.$_succeedNum + this.$_failNum < this.$_total) return;
    this.$_callBack?.f_callSafely();
    this.f_pool();
  }

  override f_start(): void {
    this.$_succeedNum = 0;
    this.$_failNum = 0;
  }
  /** Releases the batch and its references to the files. */
  override f_disposeSelf(): void {
    for (const path of this.$_paths ?? []) {
      Manager_T.$_loader.f_remove(path, this.f_loadOneComplete, this, this.f_error, this);
    }
    this.$_paths = null;
    this.$_callBack = replaceCallback(this.$_callBack, null);
    this.$_oneComplete = replaceCallback(this.$_oneComplete, null);
    this.$_oneError = replaceCallback(this.$_oneError, null);
  }
}

import { type CallBackInfo_T, replaceCallback } from '../CallBackInfo_T';
import { Manager_T } from '../Manager_T';
import type { BatchLoader_T } from '../res/BatchLoader_T';
import type { PathInfo_T } from '../res/PathInfo_T';
import { ResourceGCType_T } from '../res/ResourceGCType_T';
import { ResPriorityType_T } from '../res/ResPriorityType_T';
import { ViewLoadingPropress_T } from './ViewLoadingPropress_T';

/**
 * Files that must be loaded before a view is shown. Loading ends when all files have loaded or one of them has failed,
 * because a missing file must not prevent the view from being shown.
 */
export class PreloadPanelItem {
  $_batchLoader: BatchLoader_T | null = null;
  private $_isLoad = false;
  private $_compleFun: CallBackInfo_T | null = null;

  constructor(readonly $_paths: readonly PathInfo_T[] | null) {}

  /** True if loading has ended, even with an error. */
  get f_isLoadSucceess(): boolean {
    return !this.$_paths?.length || this.$_isLoad;
  }

  /**
   * Loads the files and then calls `fun`. If called again while the files are loading, only the new `fun` is called.
   */
  f_load(fun: () => void, target: unknown): void {
    this.$_compleFun = replaceCallback(this.$_compleFun, fun, target);
    if (this.f_isLoadSucceess) {
      this.endLoading();
      return;
    }
    if (this.$_batchLoader) return;
    const loader = Manager_T.$_loader.f_loadBatch(
      this.$_paths as PathInfo_T[],
      ResourceGCType_T.$_COMMON,
      ResPriorityType_T.$_LOWER,
      this.endLoading,
      this,
      null,
      null,
      this.f_error,
      this,
    );
    // If all files were already loaded, `f_loadBatch` has called `endLoading` before it returned.
    if (this.f_isLoadSucceess) return;
    this.$_batchLoader = loader;
    this.f_showPropress();
  }

  f_showPropress(): void {
    if (this.$_batchLoader) ViewLoadingPropress_T.f_getInstance().f_show(this.$_batchLoader);
  }

  private f_error(): void {
    this.endLoading();
    Manager_T.$_view.f_callLoadErroFun();
  }

  private endLoading(): void {
    this.$_isLoad = true;
    this.$_batchLoader = null;
    const complete = this.$_compleFun;
    if (!complete) return;
    this.$_compleFun = null;
    complete.f_runCallBack();
    complete.f_pool();
  }
}

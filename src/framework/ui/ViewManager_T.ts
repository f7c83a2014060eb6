import { type DisplayObject, DOUBLE_TAP_TIME, EventType, getTimer, stage, type TouchEvent, typing } from '../../engine';
import { type CallBackInfo_T, replaceCallback } from '../CallBackInfo_T';
import { LogType_T } from '../LogType_T';
import { Manager_T } from '../Manager_T';
import { LibConst_T } from '../Model_T';
import type { PathInfo_T } from '../res/PathInfo_T';
import { Dictionary_T } from '../util/Dictionary_T';
import { LayerSubIndex_T } from './LayerSubIndex_T';
import type { Image_T } from './layered/Image_T';
import { PreloadPanelItem } from './PreloadPanelItem';
import {
  type ModalType,
  ModalType_T,
  type ViewExtArgKey,
  ViewLevel_T,
  type ViewOpenType,
  ViewOpenType_T,
  ViewSizeType_T,
} from './ViewConst';
import { ViewLoadingPropress_T } from './ViewLoadingPropress_T';
import { ViewRegistry } from './ViewRegistry';

/** Interface that a view must implement to be opened by the view manager. */
export interface OpenView {
  /** Shows the view on its layer. Called again if the view is requested while it is open. */
  // biome-ignore lint/suspicious/noExplicitAny: each view takes its own arguments
  f_show(...args: any[]): void;
  /**
   * Closes and disposes the view and returns true. `flag` is true if the player tapped outside the view: many views
   * then stay open and return false.
   */
  f_hide(flag: boolean): boolean | undefined;
  /** Returns the arguments of `f_show` for reopening the view when the player goes back. */
  f_getBackData?(): unknown[] | null | undefined;
  // biome-ignore lint/suspicious/noExplicitAny: each view takes its own arguments
  f_setData?(...args: any[]): void;
  /** Display objects of the view. Undefined if the view itself is its only display object. */
  readonly f_layers?: readonly unknown[];
  /** Id of another view that has opened this one and also closes it; see `f_checkHide`. */
  $_fromId?: number | null;
  /** True if the view stays open when all screens are closed. */
  readonly outlastsScreens?: boolean;
  /** True if going back does not reopen the view. */
  readonly staysClosed?: boolean;
}

export type ViewClass = new () => OpenView;

/** Passes data to a view. Called before its `f_show`. */
type GiveData = (instance: OpenView) => void;
/** The views that are reopened when the player goes back once, with the arguments of `f_show` and the data of each. */
type BackRecord = [view: number, args: unknown[] | null, giveData?: GiveData][];

/** How a view was last opened, and the arguments with which it can be reopened. */
interface OpenData {
  $_type: ViewOpenType;
  $_args: unknown[] | null;
}

/** Layer of the dark backdrop behind a modal view, by modal type. */
const MODAL_LAYERS: Partial<Record<ModalType, number>> = {
  [ModalType_T.$_PANEL]: LayerSubIndex_T.$_UI_PANEL_DARK,
  [ModalType_T.$_CHAT]: LayerSubIndex_T.$_UI_CHAT_MODE,
  [ModalType_T.$_ALERT1]: LayerSubIndex_T.$_UI_ALERT_MODE,
  [ModalType_T.$_ALERT2]: LayerSubIndex_T.$_UI_ALERT_MODE2,
  [ModalType_T.$_ALERT3]: LayerSubIndex_T.$_UI_ALERT_MODE3,
  [ModalType_T.$_TIP_0]: LayerSubIndex_T.$_UI_TIP_MODE_0,
  [ModalType_T.$_TIP]: LayerSubIndex_T.$_UI_TIP_MODE,
};

/** Default opacity of the backdrop. */
const MODAL_ALPHA = 0.7;
/** Maximum number of arguments that a function receives one by one; see `f_callFunc`. */
const MAX_SEPARATE_ARGS = 10;

/**
 * Opens and closes all views by their number.
 *
 * A view counts as open as soon as it has been created, but it is only shown after its files have loaded.
 *
 * Each view has a back stack: a list of back records, the latest one last. Opening a view with `$_GOTO` adds a record
 * of the current views to its back stack and closes the views that it replaces. Closing it with `back` removes the
 * latest record and reopens the views in it.
 *
 * Modal views have a dark backdrop, an image that covers everything below them. There is only one, below the topmost
 * modal view.
 */
export class ViewManager_T extends ViewRegistry {
  readonly $_openningViews = new Map<number, OpenView>();
  /** Views that are being closed. */
  readonly $_hidingViews = new Set<number>();
  /** The back stack of each view. */
  readonly $_fromViewArgs = new Map<number, BackRecord[]>();
  /** Back records that were added while a view's files were loading. They move to its back stack when it is shown. */
  private readonly pendingBackRecords = new Map<number, BackRecord[]>();
  readonly $_viewOpenDatas = new Map<number, OpenData>();
  /** Views that `f_saveFromArgs` has stored. */
  readonly $_viewExtArgs = new Map<ViewExtArgKey, BackRecord>();
  /** Opacity of the backdrop for views that do not use the default. */
  readonly $_modalAlpha = new Map<number, number>();
  /** Views that are being reopened by going back. Other views that open at the same time do not close them. */
  $_notAutoHideView: number[] = [];
  /** Open modal views, in the order in which they were last shown. */
  readonly $_openningModalViews = new Dictionary_T<number, OpenView>();
  /** Current modal types of the open tips. They can be higher than the registered ones; see `raiseTip`. */
  private readonly raisedModals = new Map<number, ModalType>();
  /** Arguments and data with which each open view was last opened. */
  private readonly openedWith = new Map<number, { args: unknown[] | null; giveData?: GiveData }>();
  /** The files that each open view needs. Undefined if it needs none. */
  private readonly openBatches = new Map<number, PreloadPanelItem | undefined>();

  /** Number of the current scene. */
  $_sceneViewID = 0;
  /** Number of the previous scene. */
  $_lastSceneViewID = 0;
  /** Object on which the last touch began. */
  private touched: DisplayObject | null = null;
  /** True if the last touch was outside the text field that the player was editing, which ends the editing. */
  private hasEndedTyping = false;
  /** Number of the topmost modal view, or 0. */
  $_modalViewID = 0;
  /** When a modal view was last shown, in milliseconds of `getTimer()`. */
  private modalShownAt = 0;
  /** Number of times that `f_show` has opened a view with a level. */
  private openCount = 0;
  /** When a view other than a toast last opened, in milliseconds of `getTimer()`. */
  private viewOpenedAt = 0;
  /** The backdrop. */
  readonly $_modal: Image_T;
  /** Called with the number of a view before it opens. If the result is falsy, the view does not open. */
  $_checkCallback: CallBackInfo_T | null = null;
  /** Called with the view's number and true or false after a view has been shown or closed. */
  $_showCallback: CallBackInfo_T | null = null;
  /**
   * Returns files that must be loaded in addition to the registered ones, because of the data that the view will show.
   */
  $_preloadPathsFun: ((view: number) => PathInfo_T[] | null | undefined) | null = null;
  $_isTrace = false;
  private $_loadErroFun: CallBackInfo_T | null = null;

  constructor() {
    super();
    const { width, height } = Manager_T.$_stage;
    this.$_modal = Manager_T.$_component.f_createImage(null, 0, 0, width, height);
    this.$_modal.alpha = MODAL_ALPHA;
    const layer = this.$_modal.f_layers[0];
    layer.touchEnabled = true;
    layer.on(EventType.TOUCH_TAP, this.f_touchTap, this);
    Manager_T.$_stage.f_add(this.f_resize, this);
    // With priority 2, this listener runs before the one that ends the editing of a text field. So `typing.field` is
    // still set.
    stage.on(EventType.TOUCH_BEGIN, this.noteTouch, this, true, 2);
  }
  private noteTouch({ target }: TouchEvent): void {
    this.touched = target as DisplayObject;
    this.hasEndedTyping = !!typing.field && target !== typing.field;
  }

  // Opening

  /**
   * Opens the view, or shows it again if it is open. Returns undefined if `$_checkCallback` refuses or the view is not
   * registered. `giveData` is called before the view is shown, so that the view never draws without its data.
   */
  f_show<V extends OpenView = OpenView>(
    view: number,
    args: unknown[] | null = null,
    type: ViewOpenType = ViewOpenType_T.$_NONE,
    giveData?: GiveData,
  ): V | undefined {
    const firstBefore = this.f_firstViewID;
    const { openCount } = this;
    if (this.$_checkCallback && !this.$_checkCallback.f_runCallBack(view)) {
      // If the callback has opened another view instead, that one has already replaced the current views.
      if (this.openCount === openCount) {
        this.f_updateFromViews(view, type, firstBefore);
        if (type === ViewOpenType_T.$_GOTO) this.f_hideOtherView(view);
        this.f_updateViewData(view, type);
      }
      return undefined;
    }
    if (this.f_isLevelView(this.f_getViewLevel(view))) this.openCount++;
    let openArgs = args;
    if (type === ViewOpenType_T.$_MANUAL_BACK && !args) openArgs = this.$_viewOpenDatas.get(view)?.$_args ?? null;

    const open = this.$_openningViews.get(view);
    if (open) {
      if (openArgs || giveData) this.openedWith.set(view, { args: openArgs, giveData });
      try {
        giveData?.(open);
      } finally {
        if (this.isLoading(view)) this.openBatches.get(view)?.f_showPropress();
        else this.f_open(view, open, openArgs, type);
      }
      return open as V;
    }
    const created = this.f_createView(view);
    if (!created) return undefined;
    const batch = this.f_getPreloadPaths(view);
    this.openBatches.set(view, batch);
    this.openedWith.set(view, { args: openArgs, giveData });
    const showLoaded = () => {
      ViewLoadingPropress_T.f_getInstance().f_hide();
      // The view may have been closed while its files were loading.
      if (this.$_openningViews.get(view) !== created) return;
      this.f_updateFromViews(view, type, firstBefore);
      for (const record of this.pendingBackRecords.get(view) ?? []) this.backStackOf(view).push(record);
      this.pendingBackRecords.delete(view);
      this.f_open(view, created, openArgs, type);
      if (!this.takesTouches(view)) return;
      this.viewOpenedAt = getTimer();
      stage.input.screenChanged();
    };
    try {
      giveData?.(created);
    } finally {
      // Show the view even if its data cause an error. It counts as open, and the player could not close an invisible
      // view.
      if (batch) batch.f_load(showLoaded, this);
      else showLoaded();
    }
    return created as V;
  }

  /**
   * Returns false for views that only display something for a moment, such as toasts. They have neither a level nor a
   * modal type.
   */
  private takesTouches(view: number): boolean {
    return this.f_getViewLevel(view) !== ViewLevel_T.$_NONE || this.f_getViewModal(view) !== ModalType_T.$_NONE;
  }

  private f_createView(view: number): OpenView | undefined {
    const cls = this.$_viewCls.get(view);
    if (!cls) {
      Manager_T.$_log.f_trace(LogType_T.$_ERROR, `没有注册的界面 viewID:${view}`);
      return undefined;
    }
    const created = new cls();
    this.$_openningViews.set(view, created);
    return created;
  }

  private f_open(view: number, instance: OpenView, args: unknown[] | null, type: ViewOpenType): void {
    if (type === ViewOpenType_T.$_GOTO) this.f_hideOtherView(view);
    this.f_updateViewData(view, type);
    this.f_showView(view, instance, args);
  }

  private f_showView(view: number, instance: OpenView, args: unknown[] | null): void {
    if (this.$_tips.has(view)) this.raiseTip(view);
    this.f_callFunc(instance.f_show, instance, args ?? []);
    // The view may have closed itself because there is nothing to show.
    if (this.$_openningViews.get(view) !== instance) return;
    if (this.f_getViewModal(view) !== ModalType_T.$_NONE) {
      this.$_openningModalViews.f_add(view, instance);
      this.modalShownAt = getTimer();
      this.f_checkAddTopModal();
    }
    this.$_showCallback?.f_runCallBack(view, true);
  }

  /** Calls the function with the arguments. If there are more than ten, it receives them as a single array instead. */
  // biome-ignore lint/suspicious/noExplicitAny: calls any function with any arguments
  f_callFunc(fun: (...args: any[]) => unknown, target: unknown, args: unknown[]): unknown {
    return args.length > MAX_SEPARATE_ARGS ? fun.call(target, args) : fun.apply(target, args);
  }

  /** Returns the registered files of the view, plus those for the data that it will show. */
  private f_getPreloadPaths(view: number): PreloadPanelItem | undefined {
    const fixed = this.$_preloadPath.f_get(view);
    const paths = this.$_preloadPathsFun?.(view);
    return paths?.length ? new PreloadPanelItem([...(fixed?.$_paths ?? []), ...paths]) : fixed;
  }

  /** Returns true if the view is open but not visible yet, because its files are loading. */
  private isLoading(view: number): boolean {
    return this.openBatches.get(view)?.f_isLoadSucceess === false;
  }

  private f_updateViewData(view: number, type: ViewOpenType): void {
    const data = this.$_viewOpenDatas.get(view);
    if (data) data.$_type = type;
    else this.$_viewOpenDatas.set(view, { $_type: type, $_args: null });
  }
  private f_updateViewArgs(view: number, args: unknown[] | null): void {
    const data = this.$_viewOpenDatas.get(view);
    if (data) data.$_args = args;
  }

  // Closing

  /** Closes the view. If `back` is true, the previous views open again. `flag` is passed to the view's `f_hide`. */
  f_hide(view: number, back = false, flag = false): void {
    const instance = this.$_openningViews.get(view);
    if (!instance || this.$_hidingViews.has(view)) return;
    this.$_hidingViews.add(view);
    const isTouched = !!this.touched && this.f_getViewOf(this.touched) === view;
    let closed = false;
    let backData: unknown[] | null = null;
    try {
      backData = this.f_backData(instance);
      closed = !!instance.f_hide(flag);
    } finally {
      this.$_hidingViews.delete(view);
    }
    if (!closed) return;
    this.f_updateViewArgs(view, backData);
    this.$_openningViews.delete(view);
    this.openedWith.delete(view);
    this.openBatches.delete(view);
    this.raisedModals.delete(view);
    this.pendingBackRecords.delete(view);
    this.$_openningModalViews.f_remove(view);
    if (this.takesTouches(view)) stage.input.screenChanged(this.viewOpenedAt);
    // The player has closed a toast by tapping it.
    else if (isTouched) stage.input.screenChanged();
    this.f_checkAddTopModal();
    this.$_showCallback?.f_runCallBack(view, false);
    if (back) this.f_backToLastView(view);
  }

  /**
   * Closes all open views, except those in `keep`, those that belong to a view in `keep` by `$_fromId`, and those with
   * `outlastsScreens`.
   */
  f_hideAll(keep: number[] | null = null, flag = false): void {
    for (const view of this.openViews()) {
      const open = this.$_openningViews.get(view);
      const owner = open?.$_fromId ?? view;
      if (!keep?.includes(view) && !keep?.includes(owner) && !open?.outlastsScreens) this.f_hide(view, false, flag);
    }
  }

  /** Closes `view`, unless a view other than `opener` has opened it. */
  f_checkHide(view: number, opener: number, back = false, flag = false): void {
    const openedBy = this.$_openningViews.get(view)?.$_fromId ?? opener;
    if (openedBy === opener) this.f_hide(view, back, flag);
  }

  /** Closes the view if it is open, and opens it otherwise. */
  f_switch(view: number, args: unknown[] | null = null, type: ViewOpenType = ViewOpenType_T.$_NONE): void {
    if (this.f_isOpenning(view)) this.f_hide(view);
    else this.f_show(view, args, type);
  }

  /**
   * Closes the views that a newly opened one replaces. Each view of level `$_VIEW1` forms a group with its children.
   * - A view of level `$_VIEW1` closes views of the levels `$_VIEW1` to `$_VIEW4` outside its group.
   * - A view of level `$_VIEW2` to `$_VIEW4` closes views of the levels `$_VIEW1` to `$_OTHER_VIEW` outside its group.
   *   In its group, it closes the views of the same or a higher level.
   * - A view without a group closes no other views.
   */
  f_hideOtherView(view: number): void {
    const level = this.f_getViewLevel(view);
    const group = this.f_getParent1ViewID(view);
    if (!this.f_isLevelView(level) || !group) return;
    for (const other of this.openViews()) {
      if (other === view || this.$_notAutoHideView.includes(other)) continue;
      const otherLevel = this.f_getViewLevel(other);
      if (otherLevel === ViewLevel_T.$_NONE || otherLevel === ViewLevel_T.$_SCENE) continue;
      const isSameGroup = this.f_getParent1ViewID(other) === group;
      const staysOpen =
        level === ViewLevel_T.$_VIEW1
          ? isSameGroup || !this.f_isShowView(otherLevel)
          : isSameGroup && otherLevel < level;
      if (!staysOpen) this.f_hide(other);
    }
  }

  // Going back

  /**
   * Updates the back stack of a view that is opening: `$_GOTO` adds a record, `$_NONE` and `$_MANUAL_BACK` remove all.
   */
  private f_updateFromViews(view: number, type: ViewOpenType, firstBefore: number | undefined): void {
    if (view === firstBefore || type === ViewOpenType_T.$_BACK) return;
    if (type === ViewOpenType_T.$_GOTO) {
      const level = this.f_getViewLevel(view);
      if (level === ViewLevel_T.$_NONE || level === ViewLevel_T.$_SCENE) return;
      const record = this.f_getFromViewArgs(view);
      this.backStackOf(view).push(record);
      this.f_traceFromViews(`updateFromViews viewId:${view}`, record);
      return;
    }
    if (!this.$_fromViewArgs.get(view)?.length) return;
    this.$_fromViewArgs.set(view, []);
    this.trace(` ------------ 清空打开记录 viewID:${view}, viewCls:${this.f_getViewClsName(view)}`);
  }

  private backStackOf(view: number): BackRecord[] {
    let stack = this.$_fromViewArgs.get(view);
    if (!stack) {
      stack = [];
      this.$_fromViewArgs.set(view, stack);
    }
    return stack;
  }

  /**
   * Returns the views to reopen when the player goes back from `view`. Usually, these are the open views. If an open
   * view has a key in `$_viewExtArgKeys`, returns the views that `f_saveFromArgs` has stored under this key.
   */
  f_getFromViewArgs(view = 0): BackRecord {
    const open = this.openViews();
    if (view) {
      for (const other of open) {
        const saved = this.$_viewExtArgs.get(this.f_getViewExtArgKey(other));
        if (!saved) continue;
        this.f_traceFromViews(`getFromViewArgs[viewID:${view}, openViewID:${other}]`, saved);
        return saved;
      }
    }
    const level = this.f_getViewLevel(view);
    const group = this.f_getParent1ViewID(view);
    const record: BackRecord = [];
    for (const other of open) {
      if (other === view || this.isLoading(other)) continue;
      const otherLevel = this.f_getViewLevel(other);
      const otherGroup = this.f_getParent1ViewID(other);
      const isChild = otherGroup === view;
      const isHigherWithoutGroup = !otherGroup && !group && otherLevel > level;
      // In both cases, `other` stays open when `view` opens.
      if (view && (isChild || isHigherWithoutGroup)) continue;
      if (!this.f_isShowView(otherLevel) || this.$_openningViews.get(other)?.staysClosed) continue;
      record.push(this.backEntry(other));
    }
    return record;
  }

  /**
   * Returns the arguments for reopening a view: the result of its `f_getBackData`. If this is null, two kinds of views
   * receive their last arguments and data again: all dialogs, and views that were opened with `giveData`.
   */
  private backEntry(view: number): BackRecord[number] {
    const data = this.f_backData(this.$_openningViews.get(view));
    const { args = null, giveData } = this.openedWith.get(view) ?? {};
    if (data || (!giveData && !this.$_dialogs.has(view))) return [view, data];
    return giveData ? [view, args, giveData] : [view, args];
  }
  private f_backData(instance: OpenView | undefined): unknown[] | null {
    return instance?.f_getBackData?.() ?? null;
  }

  /** Reopens the views of the latest back record and removes it. Returns false if there is none. */
  f_backToLastView(view: number): boolean {
    const record = this.$_fromViewArgs.get(view)?.pop();
    const cls = this.f_getViewClsName(view);
    if (!record) {
      this.trace(`------------- viewID:${view}, viewCls:${cls}, 没有界面可返回`);
      return false;
    }
    const opened = this.reopen(record);
    this.trace(`------------- viewID:${view}, viewCls:${cls}, 可返回的界面列表：${opened}`);
    return true;
  }

  /**
   * Reopens the views that `f_saveFromArgs` has stored. Returns false if there are none, or if the view `required` is
   * not one of them.
   */
  f_backToExtViews(key: ViewExtArgKey, required = 0): boolean {
    const record = this.$_viewExtArgs.get(key);
    if (!record || (required && !record.some(([v]) => v === required))) return false;
    this.trace(`------------- backToExtViews 返回的界面列表：${this.reopen(record)}`);
    return true;
  }

  /** Reopens the views and returns their numbers for the log. */
  private reopen(record: BackRecord): string {
    const outer = this.$_notAutoHideView;
    this.$_notAutoHideView = [...outer];
    try {
      for (const [view, args, giveData] of record) {
        this.$_notAutoHideView.push(view);
        this.f_show(view, args, ViewOpenType_T.$_BACK, giveData);
      }
    } finally {
      this.$_notAutoHideView = outer;
    }
    return record.map(([view]) => view).join(',');
  }

  /**
   * Moves the latest back record of the view `source` to the view `target`, which replaces `source`. If `pop` is false,
   * `source` also keeps the record.
   */
  f_saveToFromArgs(target: number, source: number, pop = true): void {
    const stack = this.$_fromViewArgs.get(source);
    const record = pop ? stack?.pop() : stack?.at(-1);
    if (!record) return;
    this.addBackRecord(target, record);
    this.f_traceFromViews(`updateFromViews viewId:${target}`, record);
  }

  /**
   * Sets which view opens when the player goes back from the newly opened `view`. Without `backView`, going back only
   * closes `view`.
   */
  f_addToFromArgs(view: number, backView?: number | null): void {
    const record: BackRecord = [];
    if (backView) {
      const open = this.$_openningViews.get(backView);
      const args = open ? this.f_backData(open) : this.$_viewOpenDatas.get(backView)?.$_args;
      record.push([backView, args ?? null]);
    }
    this.addBackRecord(view, record);
  }
  private addBackRecord(view: number, record: BackRecord): void {
    if (!this.isLoading(view)) this.backStackOf(view).push(record);
    else this.pendingBackRecords.set(view, [...(this.pendingBackRecords.get(view) ?? []), record]);
  }

  /** Stores the open views, without dialogs, for `f_backToExtViews`. */
  f_saveFromArgs(key: ViewExtArgKey): void {
    this.$_viewExtArgs.set(
      key,
      this.f_getFromViewArgs().filter(([view]) => !this.$_dialogs.has(view)),
    );
  }

  f_clearFromView(): void {
    this.pendingBackRecords.clear();
    this.$_fromViewArgs.clear();
    this.$_viewExtArgs.clear();
    this.$_viewOpenDatas.clear();
  }

  private f_traceFromViews(label: string, record: BackRecord): void {
    this.trace(`------- ${label}, back_view_ids:[${record.map(([v]) => v).join(', ')}]`);
  }

  // Backdrop

  override f_getViewModal(view: number): ModalType {
    return this.raisedModals.get(view) ?? super.f_getViewModal(view);
  }
  /** Raises a tip's modal type to the highest one that is open, so that the tip appears above it. */
  private raiseTip(view: number): void {
    const others = [...this.$_openningModalViews.f_keys()].filter((other) => other !== view);
    const types = [super.f_getViewModal(view), ...others.map((other) => this.f_getViewModal(other))];
    if (Manager_T.$_tip?.f_currentTip) types.push(ModalType_T.$_TIP);
    this.raisedModals.set(view, Math.max(...types) as ModalType);
  }
  /**
   * Moves the backdrop below the open view with the highest modal type. If several views have this type, it moves below
   * the one that was shown last.
   */
  f_checkAddTopModal(): void {
    let top = 0;
    let topType: ModalType = ModalType_T.$_NONE;
    for (const view of [...this.$_openningModalViews.f_keys()].reverse()) {
      const type = this.f_getViewModal(view);
      if (type <= topType) continue;
      top = view;
      topType = type;
    }
    this.f_checkAddModal(topType, top);
  }

  private f_checkAddModal(type: ModalType, view: number): void {
    this.$_modalViewID = view;
    const layer = this.$_modal.f_layers[0];
    const under = MODAL_LAYERS[type];
    if (under === undefined) {
      layer.removeFromParent();
      return;
    }
    this.$_modal.source = LibConst_T.$_MODE_TEXTURE_NAME;
    Manager_T.$_layer.f_addUI(under, layer);
    this.$_modal.alpha = this.f_getModalAlpha(view);
  }

  /** Returns the layer for an open view. For modal views it is the one directly above the layer of the backdrop. */
  f_getSubLayer(instance: OpenView): number {
    if (Manager_T.$_tip?.f_currentTip === (instance as unknown)) return LayerSubIndex_T.$_UI_TIP;
    for (const [view, open] of this.$_openningViews) {
      const backdropLayer = open === instance ? MODAL_LAYERS[this.f_getViewModal(view)] : undefined;
      if (backdropLayer !== undefined) return backdropLayer + 1;
    }
    return LayerSubIndex_T.$_UI_COMMON;
  }

  f_getModalAlpha(view: number): number {
    return this.$_modalAlpha.get(view) ?? MODAL_ALPHA;
  }

  /** Handles a tap on the backdrop: closes the topmost modal view, unless it refuses, and goes back. */
  private f_touchTap({ time }: TouchEvent): void {
    // The player only wanted to end the editing of a text field, so the view stays open.
    if (this.hasEndedTyping) return;
    // Ignore the second half of the double tap that opened the view.
    if (time - this.modalShownAt < DOUBLE_TAP_TIME) return;
    if (this.$_modalViewID) this.f_hide(this.$_modalViewID, true, true);
  }

  private f_resize(width: number, height: number): void {
    this.$_modal.f_setSize(width, height);
  }

  // Scene and names

  f_setSceneViewID(view = 0): void {
    const name = this.f_getViewClsName(view);
    if (view === this.$_sceneViewID) {
      this.trace(`------- 设置相同的场景 viewId:${view}, name:${name}`);
      return;
    }
    this.$_lastSceneViewID = this.$_sceneViewID;
    this.$_sceneViewID = view;
    const old = this.$_lastSceneViewID;
    this.trace(
      `------- 场景切换 viewId:${view}, name:${name}, oldViewId:${old}, oldName:${this.f_getViewClsName(old)}`,
    );
  }
  f_getSceneViewID(): number {
    return this.$_sceneViewID;
  }

  // Queries

  f_isOpenning(view: number): boolean {
    return this.$_openningViews.has(view);
  }
  /** Returns the number of the open view that contains this object, or 0. */
  f_getViewOf(part: DisplayObject): number {
    for (let o: DisplayObject | null = part; o; o = o.parent) {
      for (const [view, open] of this.$_openningViews)
        if (open === (o as unknown) || open.f_layers?.includes(o)) return view;
    }
    return 0;
  }
  f_getView<V extends OpenView = OpenView>(view: number): V | undefined {
    return this.$_openningViews.get(view) as V | undefined;
  }
  /** Number of the open view of the first level. If several are open, the lowest number. */
  get f_firstViewID(): number | undefined {
    return this.openViews().find((v) => this.f_getViewLevel(v) === ViewLevel_T.$_VIEW1);
  }
  /** True if a view covers the whole scene. */
  get f_isCovered(): boolean {
    const first = this.f_firstViewID;
    return !!first && this.f_getViewSizeType(first) === ViewSizeType_T.$_FULL;
  }
  /** Number of any open view, except scenes and views without a level, such as toasts. */
  get f_anyViewID(): number | undefined {
    return this.openViews().find((v) => this.f_getViewLevel(v) > ViewLevel_T.$_SCENE);
  }
  /** Number of the view of level 1 to 4 that was opened last. */
  get f_topViewID(): number | undefined {
    return [...this.$_openningViews.keys()].findLast((v) => this.f_isLevelView(this.f_getViewLevel(v)));
  }
  private openViews(): number[] {
    return [...this.$_openningViews.keys()].sort((a, b) => a - b);
  }

  // Loading errors

  /** Sets the function that is called when a file of a view fails to load. */
  f_addLoadErroFun(fun: () => void, target: unknown): void {
    this.$_loadErroFun = replaceCallback(this.$_loadErroFun, fun, target);
  }
  f_callLoadErroFun(): void {
    this.$_loadErroFun?.f_runCallBack();
  }

  private trace(line: string): void {
    if (this.$_isTrace) Manager_T.$_log.f_trace(LogType_T.$_DEBUG, line);
  }
}

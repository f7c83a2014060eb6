import { type DisplayObject, DOUBLE_TAP, EventType, getTimer, stage, type TouchEvent, typing } from '../../engine';
import { type CallBackInfo_T, replaced } from '../CallBackInfo_T';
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
import { ViewRegistry } from './ViewRegistry';

/** What a registered view answers. */
export interface OpenView {
  /** Shows itself on its layer; runs again whenever the view is asked for while it is open. */
  // biome-ignore lint/suspicious/noExplicitAny: each view takes its own arguments
  f_show(...args: any[]): void;
  /** True when it closed and disposed itself; with the flag set many views stay. */
  f_hide(flag: boolean): boolean | undefined;
  /** The arguments with which going back opens it again. */
  f_getBackData?(): unknown[] | null | undefined;
  // biome-ignore lint/suspicious/noExplicitAny: as above
  f_setData?(...args: any[]): void;
  /** Where its parts stand, if it is no single display object. */
  readonly f_layers?: readonly unknown[];
  /** The view that has opened this one along with itself; see `f_checkHide`. */
  $_fromId?: number | null;
  /** For so many milliseconds a tap beside it may still be meant for what it has covered, and does not close it. */
  readonly staysFor?: number;
  /** It still has something to say when all screens close. */
  readonly outlastsScreens?: boolean;
}

export type ViewClass = new () => OpenView;

/** Hands a view what it shows, before it first draws. */
type GiveData = (instance: OpenView) => void;
/** Views to open again, each with the arguments of its `f_show` and with its data. */
type BackRecord = [view: number, args: unknown[] | null, giveData?: GiveData][];

interface OpenData {
  $_type: ViewOpenType;
  $_args: unknown[] | null;
}

const MODAL_LAYERS: Partial<Record<ModalType, number>> = {
  [ModalType_T.$_PANEL]: LayerSubIndex_T.$_UI_PANEL_DARK,
  [ModalType_T.$_CHAT]: LayerSubIndex_T.$_UI_CHAT_MODE,
  [ModalType_T.$_ALERT1]: LayerSubIndex_T.$_UI_ALERT_MODE,
  [ModalType_T.$_ALERT2]: LayerSubIndex_T.$_UI_ALERT_MODE2,
  [ModalType_T.$_ALERT3]: LayerSubIndex_T.$_UI_ALERT_MODE3,
  [ModalType_T.$_TIP_0]: LayerSubIndex_T.$_UI_TIP_MODE_0,
  [ModalType_T.$_TIP]: LayerSubIndex_T.$_UI_TIP_MODE,
};

const MODAL_ALPHA = 0.7;
const SPREAD_LIMIT = 10;

/**
 * Opens and closes every screen by its number.
 *
 * An open view counts from the moment it is created; it shows once its preload batch has settled. A go-to open leaves a
 * record of the screens that it came from on the view's back stack and closes those that it displaces; closing with
 * `back` opens them again.
 */
export class ViewManager_T extends ViewRegistry {
  readonly $_openningViews = new Map<number, OpenView>();
  /** Views in the middle of their close. */
  readonly $_hidingViews = new Set<number>();
  readonly $_fromViewArgs = new Map<number, BackRecord[]>();
  /** The ways back that a view is given while its files load: its own are settled when it shows. */
  private readonly waysToCome = new Map<number, BackRecord[]>();
  readonly $_viewOpenDatas = new Map<number, OpenData>();
  readonly $_viewExtArgs = new Map<ViewExtArgKey, BackRecord>();
  readonly $_modalAlpha = new Map<number, number>();
  /** Views being opened again by going back; nothing that opens meanwhile displaces them. */
  $_notAutoHideView: number[] = [];
  /** The open views that dim what lies beneath, in the order in which they last showed. */
  readonly $_openningModalViews = new Dictionary_T<number, OpenView>();
  /** What open tips dim, which may be more than they do by themselves. */
  private readonly risen = new Map<number, ModalType>();
  /** With which arguments and data each open view was opened last. */
  private readonly openedWith = new Map<number, { args: unknown[] | null; giveData?: GiveData }>();
  /** What each open view has waited for or still does. */
  private readonly openBatches = new Map<number, PreloadPanelItem | undefined>();

  $_sceneViewID = 0;
  $_lastSceneViewID = 0;
  /** Where the last touch began. */
  private touched: DisplayObject | null = null;
  /** The last touch has taken the focus from a text field. */
  private hasEndedTyping = false;
  /** The view that the dimming belongs to, 0 for none. */
  $_modalViewID = 0;
  private modalShown = 0;
  private screenShown = 0;
  readonly $_modal: Image_T;
  /** Asked with the view's number before it opens. */
  $_checkCallback: CallBackInfo_T | null = null;
  /** Told (number, shown) after a view is shown or closed. */
  $_showCallback: CallBackInfo_T | null = null;
  /** The player has asked for a view that nobody has registered. */
  $_missingCallback: (() => void) | null = null;
  /** Names the files that a view needs depending on what it will show. */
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
    // With a higher priority than the listener that ends the typing.
    stage.on(EventType.TOUCH_BEGIN, this.noteTouch, this, true, 2);
  }
  private noteTouch({ target }: TouchEvent): void {
    this.touched = target as DisplayObject;
    this.hasEndedTyping = !!typing.field && target !== typing.field;
  }

  // Opening

  /**
   * Opens the view or shows it again. Returns undefined if the gate refuses. `giveData` gets the instance before it shows, so
   * that the view never draws without its data.
   */
  f_show<V extends OpenView = OpenView>(
    view: number,
    args: unknown[] | null = null,
    type: ViewOpenType = ViewOpenType_T.$_NONE,
    giveData?: GiveData,
  ): V | undefined {
    const first = this.f_firstViewID;
    // A refused view closes no other views: the player reads why it is locked and stays where he is.
    if (this.$_checkCallback && !this.$_checkCallback.f_runCallBack(view)) return undefined;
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
    const made = this.f_createView(view);
    if (!made) return undefined;
    const batch = this.f_getPreloadPaths(view);
    this.openBatches.set(view, batch);
    this.openedWith.set(view, { args: openArgs, giveData });
    const ready = () => {
      // It may have been closed while its files were loading.
      if (this.$_openningViews.get(view) !== made) return;
      this.f_updateFromViews(view, type, first);
      for (const record of this.waysToCome.get(view) ?? []) this.stackOf(view).push(record);
      this.waysToCome.delete(view);
      this.f_open(view, made, openArgs, type);
      if (!this.takesTouches(view)) return;
      this.screenShown = getTimer();
      stage.input.screenChanged();
    };
    try {
      giveData?.(made);
    } finally {
      // It opens even if the data cause an error: a view that counts as open but does not show could not be closed.
      if (batch) batch.f_load(ready, this);
      else ready();
    }
    return made as V;
  }

  /** False for views that only show something in passing, such as toasts. */
  private takesTouches(view: number): boolean {
    return this.f_getViewLevel(view) !== ViewLevel_T.$_NONE || this.f_getViewModal(view) !== ModalType_T.$_NONE;
  }

  private f_createView(view: number): OpenView | undefined {
    const cls = this.$_viewCls.get(view);
    if (!cls) {
      Manager_T.$_log.f_trace(LogType_T.$_ERROR, `没有注册的界面 viewID:${view}`);
      this.$_missingCallback?.();
      return undefined;
    }
    const made = new cls();
    this.$_openningViews.set(view, made);
    return made;
  }

  private f_open(view: number, instance: OpenView, args: unknown[] | null, type: ViewOpenType): void {
    if (type === ViewOpenType_T.$_GOTO) this.f_hideOtherView(view);
    this.f_updateViewData(view, type);
    this.f_showView(view, instance, args);
  }

  private f_showView(view: number, instance: OpenView, args: unknown[] | null): void {
    if (this.$_tips.has(view)) this.rise(view);
    this.f_callFunc(instance.f_show, instance, args ?? []);
    // It may have found nothing to show and closed itself.
    if (this.$_openningViews.get(view) !== instance) return;
    if (this.f_getViewModal(view) !== ModalType_T.$_NONE) {
      this.$_openningModalViews.f_add(view, instance);
      this.modalShown = getTimer();
      this.f_checkAddTopModal();
    }
    this.$_showCallback?.f_runCallBack(view, true);
  }

  /** A list of more than ten arguments is passed as one. */
  // biome-ignore lint/suspicious/noExplicitAny: calls any function with any arguments
  f_callFunc(fun: (...args: any[]) => unknown, target: unknown, args: unknown[]): unknown {
    return args.length > SPREAD_LIMIT ? fun.call(target, args) : fun.apply(target, args);
  }

  /** The files that the view always needs, together with those that the game names for this opening. */
  private f_getPreloadPaths(view: number): PreloadPanelItem | undefined {
    const fixed = this.$_preloadPath.get(view);
    const paths = this.$_preloadPathsFun?.(view);
    return paths?.length ? new PreloadPanelItem([...(fixed?.$_paths ?? []), ...paths]) : fixed;
  }

  /** An open view that the player has not seen yet. */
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
    this.openBatches.get(view)?.f_hidePropress();
    this.openBatches.delete(view);
    this.risen.delete(view);
    this.waysToCome.delete(view);
    this.$_openningModalViews.f_remove(view);
    if (this.takesTouches(view)) stage.input.screenChanged(this.screenShown);
    else if (isTouched) stage.input.screenChanged();
    this.f_checkAddTopModal();
    this.$_showCallback?.f_runCallBack(view, false);
    if (back) this.f_backToLastView(view);
  }

  /** Closes every open view but the listed ones, what these have opened along with themselves, and what is being said. */
  f_hideAll(keep: number[] | null = null, flag = false): void {
    for (const view of this.openViews()) {
      const open = this.$_openningViews.get(view);
      const origin = open?.$_fromId ?? view;
      if (!keep?.includes(view) && !keep?.includes(origin) && !open?.outlastsScreens) this.f_hide(view, false, flag);
    }
  }

  /** Closes what the closing view had opened along with itself, unless it has come to belong to another view. */
  f_checkHide(view: number, closing: number, back = false, flag = false): void {
    const origin = this.$_openningViews.get(view)?.$_fromId ?? closing;
    if (origin === closing) this.f_hide(view, back, flag);
  }

  f_switch(view: number, args: unknown[] | null = null, type: ViewOpenType = ViewOpenType_T.$_NONE): void {
    if (this.f_isOpenning(view)) this.f_hide(view);
    else this.f_show(view, args, type);
  }

  /** Closes what a go-to open displaces: other families, and of its own family what stands as high or higher. */
  f_hideOtherView(view: number): void {
    const level = this.f_getViewLevel(view);
    const head = this.f_getParent1ViewID(view);
    if (!this.f_isLevelView(level) || !head) return;
    for (const other of this.openViews()) {
      if (other === view || this.$_notAutoHideView.includes(other)) continue;
      const otherLevel = this.f_getViewLevel(other);
      if (otherLevel === ViewLevel_T.$_NONE || otherLevel === ViewLevel_T.$_SCENE) continue;
      const sameFamily = this.f_getParent1ViewID(other) === head;
      const keep =
        level === ViewLevel_T.$_VIEW1 ? sameFamily || !this.f_isShowView(otherLevel) : sameFamily && otherLevel < level;
      if (!keep) this.f_hide(other);
    }
  }

  // The way back

  private f_updateFromViews(view: number, type: ViewOpenType, firstBefore: number | undefined): void {
    if (view === firstBefore || type === ViewOpenType_T.$_BACK) return;
    if (type === ViewOpenType_T.$_GOTO) {
      const level = this.f_getViewLevel(view);
      if (level === ViewLevel_T.$_NONE || level === ViewLevel_T.$_SCENE) return;
      const record = this.f_getFromViewArgs(view);
      this.stackOf(view).push(record);
      this.f_traceFromViews(`updateFromViews viewId:${view}`, record);
      return;
    }
    if (!this.$_fromViewArgs.get(view)?.length) return;
    this.$_fromViewArgs.set(view, []);
    this.trace(` ------------ 清空打开记录 viewID:${view}, viewCls:${this.f_getViewClsName(view)}`);
  }

  private stackOf(view: number): BackRecord[] {
    let stack = this.$_fromViewArgs.get(view);
    if (!stack) {
      stack = [];
      this.$_fromViewArgs.set(view, stack);
    }
    return stack;
  }

  /** The screens that an opening view will lead back to. */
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
    const head = this.f_getParent1ViewID(view);
    const record: BackRecord = [];
    for (const other of open) {
      if (other === view || this.isLoading(other)) continue;
      const otherLevel = this.f_getViewLevel(other);
      const otherHead = this.f_getParent1ViewID(other);
      if (view && (otherHead === view || (!otherHead && !head && otherLevel > level))) continue;
      if (!this.f_isShowView(otherLevel)) continue;
      record.push(this.backEntry(other));
    }
    // Dialogs come back above the screens, in the order in which they lay on each other.
    const dialogs = [...this.$_openningModalViews.f_keys()].filter((other) => this.$_dialogs.has(other));
    return record.sort(([a], [b]) => dialogs.indexOf(a) - dialogs.indexOf(b));
  }

  /** A dialog without back data comes back as it was opened. */
  private backEntry(view: number): BackRecord[number] {
    const data = this.f_backData(this.$_openningViews.get(view));
    const { args = null, giveData } = this.openedWith.get(view) ?? {};
    if (data || (!giveData && !this.$_dialogs.has(view))) return [view, data];
    return giveData ? [view, args, giveData] : [view, args];
  }
  private f_backData(instance: OpenView | undefined): unknown[] | null {
    return instance?.f_getBackData?.() ?? null;
  }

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

  f_backToExtViews(key: ViewExtArgKey, required = 0): boolean {
    const record = this.$_viewExtArgs.get(key);
    if (!record || (required && !record.some(([v]) => v === required))) return false;
    this.trace(`------------- backToExtViews 返回的界面列表：${this.reopen(record)}`);
    return true;
  }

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

  /** Hands the last way back of one view to another that takes its place. */
  f_saveToFromArgs(target: number, source: number, pop = true): void {
    const stack = this.$_fromViewArgs.get(source);
    const record = pop ? stack?.pop() : stack?.at(-1);
    if (!record) return;
    this.giveWayBack(target, record);
    this.f_traceFromViews(`updateFromViews viewId:${target}`, record);
  }

  /** Makes going back from a view that has just opened lead to the given one, without one to where the player is. */
  f_addToFromArgs(view: number, backView?: number | null): void {
    const record: BackRecord = [];
    if (backView) {
      const open = this.$_openningViews.get(backView);
      const args = open ? this.f_backData(open) : this.$_viewOpenDatas.get(backView)?.$_args;
      record.push([backView, args ?? null]);
    }
    this.giveWayBack(view, record);
  }
  private giveWayBack(view: number, record: BackRecord): void {
    if (!this.isLoading(view)) this.stackOf(view).push(record);
    else this.waysToCome.set(view, [...(this.waysToCome.get(view) ?? []), record]);
  }

  /** Keeps the screens that are open now, to be opened again by `f_backToExtViews`; dialogs are done with. */
  f_saveFromArgs(key: ViewExtArgKey): void {
    this.$_viewExtArgs.set(
      key,
      this.f_getFromViewArgs().filter(([view]) => !this.$_dialogs.has(view)),
    );
  }

  f_clearFromView(): void {
    this.waysToCome.clear();
    this.$_fromViewArgs.clear();
    this.$_viewExtArgs.clear();
    this.$_viewOpenDatas.clear();
  }

  private f_traceFromViews(label: string, record: BackRecord): void {
    this.trace(`------- ${label}, back_view_ids:[${record.map(([v]) => v).join(', ')}]`);
  }

  // Dimming

  override f_getViewModal(view: number): ModalType {
    return this.risen.get(view) ?? super.f_getViewModal(view);
  }
  /** A tip dims as much as the highest that is open, so that it stands above it. */
  private rise(view: number): void {
    const others = [...this.$_openningModalViews.f_keys()].filter((other) => other !== view);
    const types = [super.f_getViewModal(view), ...others.map((other) => this.f_getViewModal(other))];
    if (Manager_T.$_tip?.f_currentTip) types.push(ModalType_T.$_TIP);
    this.risen.set(view, Math.max(...types) as ModalType);
  }
  /** One dimming serves all: it lies under the open view of the highest modal type, the latest among equals. */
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

  /** Where an open view belongs: right above its dimming, or with the panels. Tips have no number, but a layer. */
  f_getSubLayer(instance: OpenView): number {
    if (Manager_T.$_tip?.f_currentTip === (instance as unknown)) return LayerSubIndex_T.$_UI_TIP;
    for (const [view, open] of this.$_openningViews) {
      const dimming = open === instance ? MODAL_LAYERS[this.f_getViewModal(view)] : undefined;
      if (dimming !== undefined) return dimming + 1;
    }
    return LayerSubIndex_T.$_UI_COMMON;
  }

  f_getModalAlpha(view: number): number {
    return this.$_modalAlpha.get(view) ?? MODAL_ALPHA;
  }

  /** A tap beside the top view asks it to close and, if it does, leads back. */
  private f_touchTap({ time }: TouchEvent): void {
    // The player has put the keyboard away, and goes on in the dialog.
    if (this.hasEndedTyping) return;
    // The second of two quick taps on a button does not close what the first has opened.
    const { staysFor = DOUBLE_TAP } = this.$_openningViews.get(this.$_modalViewID) ?? {};
    if (time - this.modalShown < staysFor) return;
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
  /** The open view that this is, or is a part of; 0 for none. */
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
  /** The open first-level view. */
  get f_firstViewID(): number | undefined {
    return this.openViews().find((v) => this.f_getViewLevel(v) === ViewLevel_T.$_VIEW1);
  }
  /** A screen covers the whole scene. */
  get f_isCovered(): boolean {
    const first = this.f_firstViewID;
    return !!first && this.f_getViewSizeType(first) === ViewSizeType_T.$_FULL;
  }
  /** An open view, not counting scenes and what has no level, such as toasts. */
  get f_anyViewID(): number | undefined {
    return this.openViews().find((v) => this.f_getViewLevel(v) > ViewLevel_T.$_SCENE);
  }
  /** The screen opened last. */
  get f_topViewID(): number | undefined {
    return [...this.$_openningViews.keys()].findLast((v) => this.f_isLevelView(this.f_getViewLevel(v)));
  }
  private openViews(): number[] {
    return [...this.$_openningViews.keys()].sort((a, b) => a - b);
  }

  // Preload failures

  f_addLoadErroFun(fun: () => void, target: unknown): void {
    this.$_loadErroFun = replaced(this.$_loadErroFun, fun, target);
  }
  f_callLoadErroFun(): void {
    this.$_loadErroFun?.f_runCallBack();
  }

  private trace(line: string): void {
    if (this.$_isTrace) Manager_T.$_log.f_trace(LogType_T.$_DEBUG, line);
  }
}

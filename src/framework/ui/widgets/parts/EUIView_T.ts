import {
  Component,
  type Container,
  type DisplayObject,
  EventType,
  type Image,
  Label,
  type ListenerFun,
} from '../../../../engine';
import { BaseModel_T } from '../../../BaseModel_T';
import { EventFunManager, type Hashed } from '../../../EventFunManager';
import { HoldingsEvent, holdings } from '../../../holdings';
import { InvalidationType_T, isInvalid } from '../../../InvalidationType_T';
import { LogType_T } from '../../../LogType_T';
import { Manager_T } from '../../../Manager_T';
import { DisposeType_T } from '../../../util/DisposeType_T';
import { HtmlUtil_T } from '../../../util/HtmlUtil_T';
import { ObjectUtil_T } from '../../../util/ObjectUtil_T';
import { PoolType_T } from '../../../util/PoolType_T';
import type { View_T } from '../../layered/View_T';
import { Pic } from '../looks/Pic';
import { EUIBtnGroup } from './EUIBtnGroup';
import { type Click, EUIButton } from './EUIButton';
import { OwnedParts } from './OwnedParts';
import type { TabName } from './tabName';

type Resize = (width: number, height: number) => void;
type Tick = (elapsed: number) => void;
/** Arguments of `f_addE`. The function is called on `thisObject`, by default the subscriber. */
export type Subscription = [
  target: Hashed,
  type: string,
  fun: ListenerFun,
  thisObject?: Hashed,
  capture?: boolean,
  priority?: number,
];

/** A tab for `tabRow`: its id and its parts in the skin. The red dot moves with the tab. */
type Tab = readonly [id: number, back: Image, name: TabName, red?: DisplayObject];

/** In debug builds, texts of skins begin with this mark. It shows developers which texts the code has not replaced. */
const SKIN_TEXT_MARK = '$@';
const MARK_COLOR = 0xff2524;

/**
 * Base class of every screen, dialog and row with a skin.
 *
 * `f_configUI` and `f_addEvent` run once, when the skin is complete and the view is on the stage. After that, call
 * `f_invalidate` to mark changes; `f_draw` draws them in the next frame. Add listeners with `f_addE`, and register
 * objects that the view creates with `own`. `f_dispose` releases both, and the parts of the skin. If a subclass
 * overrides `f_dispose` and still needs them there, it calls the base method last.
 *
 * The constructor calls `f_start` before the fields of a subclass are initialised. So declare the fields that `f_start`
 * sets, without initial values.
 */
export class EUIView_T extends Component {
  declare $_loadComplete: boolean;
  declare $_isPool: boolean;
  declare $_invalid: number;
  declare $_isDrawInit: boolean;
  /** True if a repaint was requested before the skin was complete. */
  declare $_isRepain: boolean;
  declare $_resizeFun: Resize | null;
  declare $$$_initLabel: boolean;
  declare private owned: OwnedParts;
  /** The functions that `drawLater` will call in the next frame. */
  declare private pendingDraws: Set<() => void>;
  /** The functions that `every` calls at intervals. */
  declare private timers: Set<Tick>;

  constructor() {
    super();
    this.$_loadComplete = false;
    this.f_start();
  }

  f_start(): void {
    this.$_isPool = false;
    this.$_invalid = InvalidationType_T.$_INIT;
    this.$_isDrawInit = false;
    this.$_isRepain = false;
    this.$_resizeFun = null;
    this.owned = new OwnedParts();
    this.pendingDraws = new Set();
    this.timers = new Set();
    this.touchEnabled = false;
    this.touchChildren = true;
    this.on(EventType.SKIN_COMPLETE, this.f_complete, this);
    this.on(EventType.ADDED_TO_STAGE, this.f_addedToStage, this);
    this.on(EventType.REMOVED_FROM_STAGE, this.f_removedFromStage, this);
  }

  // Initialising

  f_addedToStage(): void {
    this.f_checkInit();
  }
  f_complete(): void {
    this.$_loadComplete = true;
    this.f_clearLabel();
    this.f_checkInit();
    if (!this.$_isRepain) return;
    this.$_isRepain = false;
    this.f_repaint0();
  }
  /** Initialises the view if the skin is complete and the view is on the stage. */
  f_checkInit(): void {
    if (this.$_isDrawInit) return;
    this.f_invalidate(InvalidationType_T.$_INIT);
    if (this.stage && this.$_loadComplete) {
      const isOnlyInit = this.$_invalid === InvalidationType_T.$_INIT;
      if (isOnlyInit) this.f_validate();
      this.f_drawInit();
      if (!isOnlyInit) this.f_startCallLater();
    } else this.f_startCallLater();
  }
  f_drawInit(): void {
    if (this.$_isDrawInit) return;
    this.$_isDrawInit = true;
    this.f_clearLabel();
    this.f_configUI();
    // `f_configUI` may have closed the view because there is nothing to show.
    if (this.$_isDrawInit) this.f_addEvent();
  }
  /** Override it to create what the skin does not contain. */
  f_configUI(): void {}
  /** Override it to add the event listeners of the view. */
  f_addEvent(): void {}

  // Drawing

  f_startCallLater(): void {
    if (this.stage && this.$_loadComplete) this.f_addRender();
  }
  f_addRender(delay = 0): void {
    Manager_T.$_render.f_add(this.f_repaint0, this, delay);
  }
  /** Draws immediately, or as soon as the skin is complete. */
  f_repaint(): void {
    if (this.$_loadComplete) this.f_repaint0();
    else this.$_isRepain = true;
  }
  f_repaint0(): void {
    const draws: (() => void)[] = [];
    try {
      this.f_draw();
      draws.push(...this.pendingDraws);
      this.pendingDraws.clear();
    } finally {
      // Clear the marks even if drawing has failed. Otherwise, the scheduler would repeat the error in every frame.
      this.f_clearValidate();
      if (this.pendingDraws.size) this.f_startCallLater();
    }
    // Changes requested by these functions are drawn in the next frame.
    for (const draw of draws) {
      // A previous function may have closed the view.
      if (!this.$_isDrawInit) break;
      draw.call(this);
    }
  }
  /** Clears the marks of changes and cancels the scheduled redraw. */
  f_clearValidate(): void {
    this.f_validate();
    Manager_T.$_render.f_remove(this.f_repaint0, this);
  }
  f_validate(): void {
    this.$_invalid = InvalidationType_T.$_EMPTY;
  }
  /** Marks changes and schedules a redraw for the next frame. */
  f_invalidate(bits: number): void {
    this.$_invalid |= bits;
    this.f_startCallLater();
  }
  /** Calls a draw function in the next frame. If it is requested several times before that, it is still called once. */
  protected drawLater(draw: () => void): void {
    this.pendingDraws.add(draw);
    this.f_startCallLater();
  }
  f_isInvalid(bits: number, ...more: number[]): boolean {
    return isInvalid(this.$_invalid, bits, ...more);
  }
  /** Draws the marked changes. Subclasses call the base method first. */
  f_draw(): void {
    if (this.f_isInvalid(InvalidationType_T.$_INIT)) this.f_drawInit();
  }

  f_move(x: number, y: number): void {
    this.x = x;
    this.y = y;
  }

  // Events

  /** Adds an event listener, which is removed when the view is disposed. */
  f_addE(...[target, type, fun, thisObject = this, capture, priority]: Subscription): void {
    Manager_T.$_event.f_add(this, target, type, fun, thisObject, capture, priority);
  }
  /**
   * Calls `draw` in the next frame after any of these events. Does nothing if the sender is null or undefined. Call it
   * in `f_addEvent`:
   *
   *   this.follow(model, [ArenaEvent.$_LIST, ArenaEvent.$_SCORE], this.drawRanks);
   */
  protected follow(sender: Hashed | null | undefined, events: readonly string[], draw: () => void): void {
    if (sender) for (const event of events) this.f_addE(sender, event, () => this.drawLater(draw));
  }
  /**
   * Calls `draw` in the next frame after the player's items or money have changed. Use it for costs, amounts, and red
   * dots that depend on them. Call it in `f_addEvent`:
   *
   *   this.followHoldings(this.drawCosts);
   */
  protected followHoldings(draw: () => void): void {
    this.follow(holdings, [HoldingsEvent.$_CHANGE], draw);
  }
  /**
   * Calls a function at this interval in milliseconds while the view is open. The first call follows after one
   * interval. In a row of a list, call it in `f_addEvent`, which runs again when the row is reused.
   */
  protected every(ms: number, run: Tick): void {
    this.timers.add(run);
    Manager_T.$_render.f_add(run, this, ms);
  }
  f_removeEvent(): void {
    for (const run of this.timers) Manager_T.$_render.f_remove(run, this);
    this.timers.clear();
    this.f_addResize(null);
    Manager_T.$_event.f_remove(this);
    EventFunManager.f_removeFunAll2(this);
  }
  /** Sets the callback for changes of the screen size. Replaces the previous one. */
  f_addResize(fun: Resize | null): void {
    if (this.$_resizeFun) Manager_T.$_stage.f_remove(this.$_resizeFun, this);
    this.$_resizeFun = fun;
    if (fun) Manager_T.$_stage.f_add(fun, this);
  }

  // Layered components

  /** Adds each layer of the component to the group with the same index, or to the view if there is none. */
  f_addViewChild(component: View_T, ...groups: Container[]): void {
    for (const [i, layer] of component.f_layers.entries()) (groups[i] ?? this).addChild(layer);
    component.viewParent = this;
  }
  f_addViewChildAt(component: View_T, index: number, ...groups: Container[]): void {
    for (const [i, layer] of component.f_layers.entries()) (groups[i] ?? this).addChildAt(layer, index + i);
    component.viewParent = this;
  }

  // Closing

  /** Closes the screen that contains this view: `this.button(this.close, this.$_closeBtn)`. */
  protected close(): void {
    this.closeScreen(false);
  }
  /** Closes the screen and reopens the previous ones. */
  protected goBack(): void {
    this.closeScreen(true);
  }
  private closeScreen(back: boolean): void {
    const { $_view, $_tip } = Manager_T;
    const view = $_view.f_getViewOf(this);
    if (view) $_view.f_hide(view, back);
    else if ($_tip.f_currentTip === (this as unknown)) $_tip.f_hide();
  }

  // Releasing

  /**
   * Registers a part that the view has created. It is disposed together with the view, and members that refer to it are
   * set to null. `old` is the part that it replaces, which is disposed immediately:
   *
   *   this.$_icon = this.own(makeIcon(), this.$_icon);
   *   this.$_icon = this.own(null, this.$_icon);
   *   this.$_stars = this.own(stars.map(makeStar), this.$_stars);
   */
  protected own<T extends object | null>(part: T, old?: object | null): T {
    return this.owned.add(part, old);
  }
  /** Adds a layered component, like `f_addViewChild`, and disposes it together with the view. */
  protected addOwned<T extends View_T>(component: T, ...groups: Container[]): T {
    this.f_addViewChild(component, ...groups);
    return this.own(component);
  }
  /** Creates a button from parts of the skin. The first one is its hit area. */
  protected button(click: Click, back: DisplayObject, ...parts: DisplayObject[]): EUIButton {
    return this.own(EUIButton.create(this, click, back, ...parts));
  }
  /**
   * Creates a button that repeats its action while the player holds it. `step` runs the action once. It returns false
   * to end the repetition. `isHeld` is false for a tap.
   */
  protected repeatingButton(
    step: (isHeld: boolean) => unknown,
    back: DisplayObject,
    ...parts: DisplayObject[]
  ): EUIButton {
    const button = this.button(() => step.call(this, false), back, ...parts);
    button.f___longClick((_, isOver) => {
      if (!isOver && step.call(this, true) === false) button.f_stopLongClick();
    }, this);
    return button;
  }
  /**
   * Creates a row of tabs from parts of the skin. `select` is called with each tab that is selected:
   *
   *   this.tabs = this.tabRow(this.onTab, [1, this.$_tab1, this.$_tabName1], [2, this.$_tab2, this.$_tabName2]);
   *   this.tabs.f_selectId = 1;
   */
  protected tabRow(select: (tab: EUIButton | undefined) => void, ...tabs: readonly Tab[]): EUIBtnGroup {
    const buttons = tabs.map(([id, back, name, red]) => {
      const button = this.button(() => {}, back, name);
      button.$_id = id;
      button.f_redImg = red ?? null;
      button.f_setStyle(0, 'source', Pic.TAB, Pic.TAB_CHOSEN);
      button.f_setStyle(1, 'source', name.plain, name.chosen);
      return button;
    });
    const row = this.own(Manager_T.$_pool.f_create(EUIBtnGroup));
    row.f_initialize(...buttons);
    row.f___afterSelected(select, this);
    return row;
  }
  /**
   * Sets the parts of the skin to null. Override it with an empty method if the view is shown again after `f_dispose`.
   */
  protected releaseSkin(): void {
    ObjectUtil_T.f_removeSkinProperties(this);
  }
  private get members(): [name: string, value: unknown][] {
    return Object.entries(this).filter(([name]) => name !== '$children');
  }

  f_dispose(): void {
    this.pendingDraws.clear();
    this.$_isRepain = false;
    this.$_isDrawInit = false;
    this.f_clearValidate();
    this.f_removeEvent();
    this.stopTimelines();
    this.removeFromParent();
    this.off(EventType.SKIN_COMPLETE, this.f_complete, this);
    this.off(EventType.ADDED_TO_STAGE, this.f_addedToStage, this);
    this.off(EventType.REMOVED_FROM_STAGE, this.f_removedFromStage, this);
    this.owned.release(this, this.members);
    this.releaseSkin();
    this.f_checkDispose();
  }
  f_removedFromStage(): void {
    Manager_T.$_render.f_remove(this.f_repaint0, this);
    this.f_onRemoveFromStage();
  }
  f_onRemoveFromStage(): void {}

  // Checks in debug builds

  /** Adds the mark for skin texts. */
  f_clearLabel(): void {
    const { $_isRelease, $_marksSkinTexts } = Manager_T.$_log;
    if ($_isRelease || !$_marksSkinTexts || this.$$$_initLabel) return;
    this.$$$_initLabel = true;
    for (const name of this.skinParts) {
      const part = (this as Record<string, unknown>)[name];
      if (part instanceof Label && part.text && !part.word) {
        HtmlUtil_T.f_setHtml(
          part,
          HtmlUtil_T.f_addColorTag(SKIN_TEXT_MARK, MARK_COLOR) + HtmlUtil_T.f_escape(part.text),
        );
      }
    }
  }
  f_checkDispose(): void {
    if (!Manager_T.$_log.$_isRelease) Manager_T.$_render.f_add(this.f_checkDispose0, this, 1, 1);
  }
  /** Logs members that were not released. */
  f_checkDispose0(): void {
    for (const [name, value] of this.members) {
      if (value === null || typeof value !== 'object') continue;
      ObjectUtil_T.f_checkAnyE(value);
      const element = Array.isArray(value) ? value[0] : value;
      if (value instanceof BaseModel_T || PoolType_T.f_isPool(element) || DisposeType_T.f_isDispose(element)) {
        Manager_T.$_log.f_trace(LogType_T.$_ERROR, '类:', this.constructor.name, '的变量', name, '没有释放或移除引用');
      }
    }
  }
}

import { Component, type Container, type DisplayObject, EventType, Label, type ListenerFun } from '../../../../engine';
import { BaseModel_T } from '../../../BaseModel_T';
import { EventFunManager, type Hashed } from '../../../EventFunManager';
import { HoldingsEvent, holdings } from '../../../holdings';
import { InvalidationType_T, isInvalid } from '../../../InvalidationType_T';
import { LogType_T } from '../../../LogType_T';
import { LineEvent, line } from '../../../line';
import { Manager_T } from '../../../Manager_T';
import { DisposeType_T } from '../../../util/DisposeType_T';
import { HtmlUtil_T } from '../../../util/HtmlUtil_T';
import { ObjectUtil_T } from '../../../util/ObjectUtil_T';
import { PoolType_T } from '../../../util/PoolType_T';
import type { View_T } from '../../layered/View_T';
import { type Click, EUIButton } from './EUIButton';
import { OwnedParts } from './OwnedParts';

type Resize = (width: number, height: number) => void;
type Tick = (elapsed: number) => void;
/** What `f_addE` takes. Without an object the function runs on the one that subscribes. */
export type Subscription = [
  target: Hashed,
  type: string,
  fun: ListenerFun,
  thisObject?: Hashed,
  capture?: boolean,
  priority?: number,
];

/** Marks texts that only the skin has supplied, so that a forgotten one is seen. */
const MARK = '$@';
const MARK_COLOR = 0xff2524;
/** Milliseconds between two looks at the state on which the data of a view depend. */
const STATE_CHECK = 1000;

/**
 * Base of every screen, dialog and row that is built from a skin.
 *
 * `f_configUI` and `f_addEvent` run once, as soon as the skin is complete and the view on the stage. From then on
 * `f_invalidate` collects what to redraw and one `f_draw` on the scheduler's next pass does it. What the view listens
 * to goes through `f_addE`, and what it makes beside its skin through `own`: `f_dispose` drops both and the parts of the
 * skin. A subclass that still needs any of them there calls the base last.
 *
 * The constructor runs `f_start` before a subclass's own fields exist: declare them and give them their values there.
 */
export class EUIView_T extends Component {
  declare $_loadComplete: boolean;
  declare $_isPool: boolean;
  declare $_invalid: number;
  declare $_isDrawInit: boolean;
  /** A repaint was asked for before the skin was complete. */
  declare $_isRepain: boolean;
  declare $_resizeFun: Resize | null;
  declare $$$_initLabel: boolean;
  declare private owned: OwnedParts;
  declare private waiting: Set<() => void>;
  declare private ticking: Set<Tick>;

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
    this.waiting = new Set();
    this.ticking = new Set();
    this.touchEnabled = false;
    this.touchChildren = true;
    this.on(EventType.SKIN_COMPLETE, this.f_complete, this);
    this.on(EventType.ADDED_TO_STAGE, this.f_addedToStage, this);
    this.on(EventType.REMOVED_FROM_STAGE, this.f_removedFromStage, this);
  }

  // Becoming ready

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
  /** The first draw waits for both the skin and the stage. */
  f_checkInit(): void {
    if (this.$_isDrawInit) return;
    this.f_invalidate(InvalidationType_T.$_INIT);
    if (this.stage && this.$_loadComplete) {
      const nothingElse = this.$_invalid === InvalidationType_T.$_INIT;
      if (nothingElse) this.f_validate();
      this.f_drawInit();
      if (!nothingElse) this.f_startCallLater();
    } else this.f_startCallLater();
  }
  f_drawInit(): void {
    if (this.$_isDrawInit) return;
    this.$_isDrawInit = true;
    this.f_clearLabel();
    this.f_configUI();
    // It may have found nothing to show and closed itself.
    if (this.$_isDrawInit) this.f_addEvent();
  }
  /** Builds what the skin does not hold. */
  f_configUI(): void {}
  /** Subscribes to everything the view follows. */
  f_addEvent(): void {}

  // Redrawing

  f_startCallLater(): void {
    if (this.stage && this.$_loadComplete) this.f_addRender();
  }
  f_addRender(delay = 0): void {
    Manager_T.$_render.f_add(this.f_repaint0, this, delay);
  }
  /** Draws at once, or as soon as the skin is complete. */
  f_repaint(): void {
    if (this.$_loadComplete) this.f_repaint0();
    else this.$_isRepain = true;
  }
  f_repaint0(): void {
    const parts: (() => void)[] = [];
    try {
      this.f_draw();
      parts.push(...this.waiting);
      this.waiting.clear();
    } finally {
      // Even a draw that fails is done: the scheduler would repeat it, and its fault, every frame.
      this.f_clearValidate();
      if (this.waiting.size) this.f_startCallLater();
    }
    // What these ask for is drawn with the next frame.
    for (const draw of parts) {
      // One of them may have closed the view.
      if (!this.$_isDrawInit) break;
      draw.call(this);
    }
  }
  f_clearValidate(): void {
    this.f_validate();
    Manager_T.$_render.f_remove(this.f_repaint0, this);
  }
  f_validate(): void {
    this.$_invalid = InvalidationType_T.$_EMPTY;
  }
  f_invalidate(bits: number): void {
    this.$_invalid |= bits;
    this.f_startCallLater();
  }
  /** Draws a part of the view with the next frame, once, however often it is asked for until then. */
  protected later(draw: () => void): void {
    this.waiting.add(draw);
    this.f_startCallLater();
  }
  f_isInvalid(bits: number, ...more: number[]): boolean {
    return isInvalid(this.$_invalid, bits, ...more);
  }
  /** Subclasses call it first and then draw the parts whose flags are set. */
  f_draw(): void {
    if (this.f_isInvalid(InvalidationType_T.$_INIT)) this.f_drawInit();
  }

  f_move(x: number, y: number): void {
    this.x = x;
    this.y = y;
  }

  // Listening

  f_addE(...[target, type, fun, thisObject = this, capture, priority]: Subscription): void {
    Manager_T.$_event.f_add(this, target, type, fun, thisObject, capture, priority);
  }
  /**
   * Draws a part of the view again after each of these events: with the next frame, once for all of them. Without a
   * sender, which may be yet to come, there is nothing to follow. For `f_addEvent`:
   *
   *   this.follow(model, [ArenaEvent.$_LIST, ArenaEvent.$_SCORE], this.drawRanks);
   */
  protected follow(sender: Hashed | null | undefined, events: readonly string[], draw: () => void): void {
    if (sender) for (const event of events) this.f_addE(sender, event, () => this.later(draw));
  }
  /**
   * Draws a part of the view again whenever the player has more or less of anything: for costs, how much of them is held,
   * and the red dots of what he can pay. For `f_addEvent`:
   *
   *   this.followHeld(this.drawCosts);
   */
  protected followHeld(draw: () => void): void {
    this.follow(holdings, [HoldingsEvent.$_CHANGE], draw);
  }
  /**
   * Asks the server for the data of the view: now, after a lost connection (the server no longer knows who is looking, and
   * an answer may have been lost), when a day begins, and when `state` returns another value. That is for data that change
   * with a round, a season or an event; the answer itself must not change the value, or the view asks every second.
   *
   *   this.asking(() => controls.$_rank.f_rankInfo());
   *   this.asking(() => controls.$_crossPvp.f_sendRank(), () => model().$_baseInfo.$_endTime);
   */
  protected asking(ask: () => void, state?: () => unknown): void {
    ask.call(this);
    this.askingAgain(ask, state);
  }
  /** The same without the first question, for views that ask it at another moment. */
  protected askingAgain(ask: () => void, state?: () => unknown): void {
    this.follow(line, [LineEvent.$_BACK, LineEvent.$_NEW_DAY], ask);
    if (!state) return;
    let known = state.call(this);
    this.every(STATE_CHECK, () => {
      const current = state.call(this);
      if (current === known) return;
      known = current;
      this.later(ask);
    });
  }
  /** Runs every so many ms for as long as the view listens, first when they have passed. For `f_addEvent`. */
  protected every(ms: number, run: Tick): void {
    this.ticking.add(run);
    Manager_T.$_render.f_add(run, this, ms);
  }
  f_removeEvent(): void {
    for (const run of this.ticking) Manager_T.$_render.f_remove(run, this);
    this.ticking.clear();
    this.f_addResize(null);
    Manager_T.$_event.f_remove(this);
    EventFunManager.f_removeFunAll2(this);
  }
  /** The one callback that follows the size of the screen; a new one takes its place. */
  f_addResize(fun: Resize | null): void {
    if (this.$_resizeFun) Manager_T.$_stage.f_remove(this.$_resizeFun, this);
    this.$_resizeFun = fun;
    if (fun) Manager_T.$_stage.f_add(fun, this);
  }

  // Layered components inside

  /** Puts each layer of the component into its group, and into the view itself where there is none. */
  f_addViewChild(component: View_T, ...groups: Container[]): void {
    for (const [i, layer] of component.f_layers.entries()) (groups[i] ?? this).addChild(layer);
    component.viewParent = this;
  }
  f_addViewChildAt(component: View_T, index: number, ...groups: Container[]): void {
    for (const [i, layer] of component.f_layers.entries()) (groups[i] ?? this).addChildAt(layer, index + i);
    component.viewParent = this;
  }

  // Closing

  /** Closes the screen that this is, or stands in: `this.button(this.close, this.$_closeBtn)`. */
  protected close(): void {
    this.leave(false);
  }
  /** Closes it and opens those again that have made room for it. */
  protected goBack(): void {
    this.leave(true);
  }
  private leave(back: boolean): void {
    const { $_view, $_tip } = Manager_T;
    const view = $_view.f_getViewOf(this);
    if (view) $_view.f_hide(view, back);
    else if ($_tip.f_currentTip === (this as unknown)) $_tip.f_hide();
  }

  // Release

  /**
   * Releases the part with the view, whose members then forget it. What it takes the place of is released at once:
   *
   *   this.$_icon = this.own(makeIcon(), this.$_icon);
   *   this.$_icon = this.own(null, this.$_icon);
   *   this.$_stars = this.own(stars.map(makeStar), this.$_stars);
   */
  protected own<T extends object | null>(part: T, old?: object | null): T {
    return this.owned.add(part, old);
  }
  /** Adds a layered component as `f_addViewChild` does, and releases it with the view. */
  protected put<T extends View_T>(component: T, ...groups: Container[]): T {
    this.f_addViewChild(component, ...groups);
    return this.own(component);
  }
  /** A button over parts of the skin: the first is its hit area. */
  protected button(click: Click, back: DisplayObject, ...parts: DisplayObject[]): EUIButton {
    return this.own(EUIButton.over(this, click, back, ...parts));
  }
  /** A button that does the same again and again while a finger holds it, until that says false: there is no more. */
  protected repeating(step: () => unknown, back: DisplayObject, ...parts: DisplayObject[]): EUIButton {
    const button = this.button(() => step.call(this), back, ...parts);
    button.f___longClick((_, isOver) => {
      if (!isOver && step.call(this) === false) button.f_stopLongClick();
    }, this);
    return button;
  }
  /** Empty in views that are shown again. */
  protected releaseSkin(): void {
    ObjectUtil_T.f_removeSkinProperties(this);
  }
  private get members(): [name: string, value: unknown][] {
    return Object.entries(this).filter(([name]) => name !== '$children');
  }

  f_dispose(): void {
    this.waiting.clear();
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

  // Checks outside release builds

  f_clearLabel(): void {
    const { $_isRelease, $_marksSkinTexts } = Manager_T.$_log;
    if ($_isRelease || !$_marksSkinTexts || this.$$$_initLabel) return;
    this.$$$_initLabel = true;
    for (const name of this.skinParts) {
      const part = (this as Record<string, unknown>)[name];
      if (part instanceof Label && part.text && !part.word) {
        HtmlUtil_T.f_setHtml(part, HtmlUtil_T.f_addColorTag(MARK, MARK_COLOR) + HtmlUtil_T.f_escape(part.text));
      }
    }
  }
  f_checkDispose(): void {
    if (!Manager_T.$_log.$_isRelease) Manager_T.$_render.f_add(this.f_checkDispose0, this, 1, 1);
  }
  /** Tells of members that the view has kept although it is gone. */
  f_checkDispose0(): void {
    for (const [name, value] of this.members) {
      if (value === null || typeof value !== 'object') continue;
      ObjectUtil_T.f_checkAnyE(value);
      const kept = Array.isArray(value) ? value[0] : value;
      if (value instanceof BaseModel_T || PoolType_T.f_isPool(kept) || DisposeType_T.f_isDispose(kept)) {
        Manager_T.$_log.f_trace(LogType_T.$_ERROR, '类:', this.constructor.name, '的变量', name, '没有释放或移除引用');
      }
    }
  }
}

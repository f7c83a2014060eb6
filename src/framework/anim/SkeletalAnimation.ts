import {
  type Atlas,
  type Container,
  type EngineEvent,
  EventType,
  type Figure,
  skeletons,
  type TouchEvent,
} from '../../engine';
import { type CallBack, type CallBackInfo_T, replaceCallback } from '../CallBackInfo_T';
import { LogType_T } from '../LogType_T';
import { Manager_T } from '../Manager_T';
import type { PathInfo_T } from '../res/PathInfo_T';
import { ResourceGCType_T } from '../res/ResourceGCType_T';
import { ResPriorityType_T } from '../res/ResPriorityType_T';
import { RetryDelay } from '../res/RetryDelay';
import { SkeletonLoader_T } from '../res/SkeletonLoader_T';
import { Component_T } from '../ui/layered/Component_T';
import { clearParts, type View_T } from '../ui/layered/View_T';
import { ObjectUtil_T } from '../util/ObjectUtil_T';
import { FigureAction, WrapMode } from './FigureAction';
import { PlayerPool } from './PlayerPool';

/**
 * Shows a figure with a skeleton and plays its actions. `f_path` is the file of the skeleton. All properties can be set
 * before it has loaded.
 */
export class SkeletalAnimation extends Component_T {
  declare $_layer: Container;
  declare $_path: PathInfo_T | null;
  declare $_display: Figure | null;
  declare private retry: RetryDelay;
  declare $_playSpeed: number;
  /** If true, the figure disposes itself after an action with `WrapMode.$_DISPOSE`. */
  declare $_isAutoDispose: boolean;
  /** Name of the current action. */
  declare $_action: string | undefined;
  /** Played after every action that plays only once. */
  declare $_defAction: string | undefined;
  /**
   * Maximum number of times that the current action is played, 0 if none is set. It applies until `f_play` sets another
   * maximum or starts another action.
   */
  declare $_playTimes: number;
  declare $_playComplete: CallBackInfo_T | null;
  declare $_frameEvent: CallBackInfo_T | null;
  declare $_clickFun: CallBackInfo_T | null;
  /** While true, no new action starts. */
  declare $_stopWaitPlay: boolean;
  /**
   * Increases each time the figure is released. Used to detect that a callback has released it, even if it is already
   * in use again.
   */
  declare protected generation: number;

  /** Returns an unused figure of this class, or a new one. */
  static override f_create<T extends View_T = SkeletalAnimation>(): T {
    return SkeletalPool.f_create() as View_T as T;
  }
  static f_pool(figure: SkeletalAnimation | null | undefined): void {
    SkeletalPool.f_push(figure);
  }
  protected get pool(): PlayerPool<SkeletalAnimation> {
    return SkeletalPool;
  }

  override f_initLayer(): void {
    this.$_layer = this.f_createLayer();
  }
  override f_start(): void {
    // A figure from the pool still has its skeleton.
    this.$_path ??= null;
    this.$_display ??= null;
    this.generation ??= 0;
    this.retry ??= new RetryDelay();
    this.$_playSpeed = 1;
    this.$_isAutoDispose = true;
    this.$_playComplete = null;
    this.$_frameEvent = null;
    this.$_clickFun = null;
    this.resetAction();
    super.f_start();
  }
  private resetAction(): void {
    this.$_action = undefined;
    this.$_defAction = undefined;
    this.$_playTimes = 0;
    this.$_stopWaitPlay = false;
  }

  get f_action(): string | undefined {
    return this.$_action;
  }
  get f_pathKey(): string | undefined {
    return this.$_path?.$_key;
  }
  /** Name under which the data of the skeleton are registered in `skeletons`. */
  get $_source(): string {
    return this.$_path ? SkeletonLoader_T.f_getSource(this.$_path.$_key) : '';
  }
  /** Used by `PlayerPool`. */
  get loaded(): object | null {
    return this.$_display;
  }
  set loaded(v: object | null) {
    this.$_display = v as Figure | null;
  }

  // Loading the skeleton

  /**
   * Sets the skeleton to show. Null stops the current skeleton but keeps it visible. If the skeleton is still loading,
   * null cancels the loading.
   */
  set f_path(path: PathInfo_T | null) {
    const old = this.$_display;
    if (path && path === this.$_path) {
      if (old && !old.parent) this.attach();
      return;
    }
    if (old && this.pool.f_changePath(this, path)) {
      this.detach(old);
      this.attach();
      return;
    }
    if (old) this.detach(old);
    if (!old || !this.pool.f_checkAdd(this)) this.releaseFile();
    this.$_display = null;
    this.$_path = path;
    this.retry.reset();
    if (path) this.f_loadData();
  }

  f_loadData(): void {
    if (!this.$_path) return;
    Manager_T.$_loader.f_load(
      this.$_path,
      this.f___complete,
      this,
      ResourceGCType_T.$_ANIMATION,
      ResPriorityType_T.$_LOAD_LEVEL1,
      this.f___error,
      this,
    );
  }
  /** Called when loading has failed. Tries again as long as the figure is needed. */
  f___error(): void {
    Manager_T.$_render.f_add(this.f_loadData, this, this.retry.next(), 1);
  }
  /** Releases the skeleton, or cancels loading it. */
  private releaseFile(): void {
    Manager_T.$_render.f_remove(this.f_loadData, this);
    if (this.$_path) Manager_T.$_loader.f_remove(this.$_path, this.f___complete, this, this.f___error, this);
  }

  f___complete(loader: SkeletonLoader_T): void {
    if (!this.$_layer) return;
    const { $_source } = this;
    try {
      if (!skeletons.has($_source)) {
        const { $_bytes, $_json, $_texture } = loader;
        if ($_bytes && $_texture) skeletons.add($_source, $_bytes, $_json as Atlas, $_texture.image);
      }
      this.$_display = skeletons.build($_source);
      this.attach();
    } catch {
      Manager_T.$_log.f_trace(LogType_T.$_INFO, `文件有问题：${this.f_pathKey}`);
      return;
    }
    if (this.$_layer?.stage) this.f_play(this.$_action);
  }

  /** Adds the loaded skeleton to the display and listens to its events. */
  private attach(): void {
    const display = this.$_display;
    if (!display || !this.$_layer) return;
    display.on(EventType.COMPLETE, this.f___playComplete, this);
    display.on(EventType.FRAME_EVENT, this.f___onFrameEvent, this);
    display.timeScale = this.$_playSpeed;
    this.$_layer.addChild(display);
  }
  private detach(display: Figure): void {
    display.offAll(this);
    display.stop();
    display.removeFromParent();
  }

  f_setTimeScale(scale = 1): void {
    this.$_playSpeed = scale;
    if (this.$_display) this.$_display.timeScale = scale;
  }

  // Actions

  override f_addToStage(): void {
    this.f_play(this.$_action);
  }
  override f_removeFromStage(): void {
    this.f_stop();
  }

  /**
   * Plays an action. Without `restart`, an action that is already playing continues. With `restart`, the action starts
   * again at its second frame.
   *
   * `times` limits how often a repeating action is played, see `$_playTimes`. 0 sets no new limit.
   */
  f_play(action?: string, restart = false, times = 0): void {
    this.start(action, restart ? 1 : undefined, times);
  }
  /** Plays an action, beginning at a frame (0-based). */
  f_playByFrame(action: string, frame: number, times = 0): void {
    this.start(action, frame, times);
  }
  /** Shows a frame (0-based) of the current action and stops there. */
  f_stopByFrame(_action: string, frame: number): void {
    this.$_display?.gotoAndStop(this.$_action, frame);
  }
  f_stop(action?: string): void {
    this.$_display?.stop(action);
  }

  private start(action: string | undefined, frame: number | undefined, requestedTimes: number): void {
    if (this.$_stopWaitPlay) return;
    const display = this.$_display;
    if (action && display && !display.hasAction(action)) {
      Manager_T.$_log.f_trace(LogType_T.$_WARNING, `骨骼[${this.f_pathKey ?? ''}]不存在动作[${action}]`);
      return;
    }
    // `$_playTimes` belongs to the previous action and must not limit this one.
    if (action !== this.$_action) this.$_playTimes = 0;
    this.$_action = action;
    const times = this.timesOf(action, requestedTimes);
    if (frame === undefined) display?.play(action, times);
    else display?.gotoAndPlay(action, frame, times);
  }
  /**
   * Returns how many times an action is played. 0 means forever. Actions without a `WrapMode` are treated like those
   * with `$_LOOP`.
   */
  private timesOf(action: string | undefined, requestedTimes: number): number {
    const mode = FigureAction.f_getWrapMode(action);
    if (mode === WrapMode.$_ONCE || mode === WrapMode.$_DISPOSE) return 1;
    if (requestedTimes >= 1) this.$_playTimes = requestedTimes;
    return this.$_playTimes;
  }

  f___playComplete(): void {
    const mode = FigureAction.f_getWrapMode(this.$_action);
    if (mode === WrapMode.$_DISPOSE && this.$_isAutoDispose) {
      this.f_dispose();
      return;
    }
    if (mode === WrapMode.$_ONCE && this.$_defAction) this.f_play(this.$_defAction);
    const complete = this.$_playComplete;
    this.$_playComplete = null;
    complete?.f_callSafely();
    complete?.f_pool();
  }
  f___onFrameEvent(e: EngineEvent): void {
    this.$_frameEvent?.f_runCallBack(e.data);
  }

  /** Sets the callback for the events that an action contains. It receives the name of the event. */
  f__onFrameEvent(fun?: ((name: string) => void) | null, target?: unknown): void {
    this.$_frameEvent = replaceCallback(this.$_frameEvent, target ? fun : null, target);
  }
  /** Sets a callback that is called once, when the action ends. A figure that disposes itself does not call it. */
  f__playComplete(fun?: CallBack | null, target?: unknown): void {
    this.$_playComplete = replaceCallback(this.$_playComplete, target ? fun : null, target);
  }
  f__click(fun: ((e: TouchEvent, figure: SkeletalAnimation) => void) | null, target?: unknown): void {
    if (!this.$_clickFun) {
      this.$_layer.touchEnabled = true;
      ObjectUtil_T.f_addE(this.$_layer, EventType.TOUCH_TAP, this.f___click, this);
    }
    this.$_clickFun = replaceCallback(this.$_clickFun, fun, target);
  }
  f___click(e: TouchEvent): void {
    this.$_clickFun?.f_runCallBack(e, this);
  }

  // Releasing

  override f_pool(): void {
    this.pool.f_push(this);
  }
  /** Stops the figure and removes its callbacks, but keeps the loaded skeleton for the next use. */
  override f_unuse(): void {
    this.clearPlayback();
    super.f_unuse();
  }
  override f_dispose(): void {
    this.f_disposeSelf();
    super.f_dispose();
  }
  f_disposeSelf(): void {
    this.releaseFile();
    this.$_path = null;
    this.clearPlayback();
    this.$_display = null;
  }
  private clearPlayback(): void {
    this.generation++;
    if (this.$_display) this.detach(this.$_display);
    this.$_layer?.off(EventType.TOUCH_TAP, this.f___click, this);
    this.$_clickFun = replaceCallback(this.$_clickFun, null);
    this.f__playComplete();
    this.f__onFrameEvent();
    this.resetAction();
    clearParts(this, '$_layer');
  }
}

export const SkeletalPool = new PlayerPool(SkeletalAnimation);

import {
  type Atlas,
  type Container,
  type EngineEvent,
  EventType,
  type Figure,
  skeletons,
  type TouchEvent,
} from '../../engine';
import { type CallBack, type CallBackInfo_T, replaced } from '../CallBackInfo_T';
import { LogType_T } from '../LogType_T';
import { Manager_T } from '../Manager_T';
import type { PathInfo_T } from '../res/PathInfo_T';
import { ResourceGCType_T } from '../res/ResourceGCType_T';
import { ResPriorityType_T } from '../res/ResPriorityType_T';
import { RetryWait } from '../res/RetryWait';
import { SkeletonLoader_T } from '../res/SkeletonLoader_T';
import { Component_T } from '../ui/layered/Component_T';
import { forget, type View_T } from '../ui/layered/View_T';
import { ObjectUtil_T } from '../util/ObjectUtil_T';
import { FigureAction, WrapMode } from './FigureAction';
import { PlayerPool } from './PlayerPool';

/** Shows the skeleton of a path and plays its actions. All may be set before the skeleton is there. */
export class SkeletalAnimation extends Component_T {
  declare $_layer: Container;
  declare $_path: PathInfo_T | null;
  declare $_display: Figure | null;
  declare private retry: RetryWait;
  declare $_playSpeed: number;
  /** The figure disposes itself at the end of an action that is played for its sake. */
  declare $_isAutoDispose: boolean;
  declare $_action: string | undefined;
  /** Follows every action that is played once. */
  declare $_defAction: string | undefined;
  /** The count asked for the current action; later plays of it go by that. */
  declare $_playTimes: number;
  declare $_playComplete: CallBackInfo_T | null;
  declare $_frameEvent: CallBackInfo_T | null;
  declare $_clickFun: CallBackInfo_T | null;
  /** While set, nothing new is played. */
  declare $_stopWaitPlay: boolean;
  /** Rises with every release, as callbacks may give the figure away and even see it taken again. */
  declare protected turn: number;

  /** An idle figure of this class, or a new one. */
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
    // A pooled figure comes back with its skeleton.
    this.$_path ??= null;
    this.$_display ??= null;
    this.turn ??= 0;
    this.retry ??= new RetryWait();
    this.$_playSpeed = 1;
    this.$_isAutoDispose = true;
    this.$_playComplete = null;
    this.$_frameEvent = null;
    this.$_clickFun = null;
    this.forgetAction();
    super.f_start();
  }
  private forgetAction(): void {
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
  /** The name of the skeleton's data. */
  get $_source(): string {
    return this.$_path ? SkeletonLoader_T.f_getSource(this.$_path.$_key) : '';
  }
  /** The pool's. */
  get loaded(): object | null {
    return this.$_display;
  }
  set loaded(v: object | null) {
    this.$_display = v as Figure | null;
  }

  // The skeleton

  /** Without a path a figure stands still and keeps its skeleton. */
  set f_path(path: PathInfo_T | null) {
    const old = this.$_display;
    if (path && path === this.$_path) {
      if (old && !old.parent) this.appear();
      return;
    }
    if (old && this.pool.f_changePath(this, path)) {
      this.detach(old);
      if (path) this.appear();
      else this.attach();
      return;
    }
    if (old) this.detach(old);
    if (!old || !this.pool.f_checkAdd(this)) this.giveBack();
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
  /** As long as the figure is to show, its files are asked for. */
  f___error(): void {
    Manager_T.$_render.f_add(this.f_loadData, this, this.retry.next(), 1);
  }
  /** Gives up the hold on the skeleton, or the wait for it. */
  private giveBack(): void {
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
    } catch (error) {
      Manager_T.$_log.f_trace(LogType_T.$_INFO, `文件有问题：${this.f_pathKey}`, error);
      return;
    }
    this.playSeen();
  }

  /** Shows a skeleton that was there already. */
  private appear(): void {
    this.attach();
    this.playSeen();
  }
  private playSeen(): void {
    if (this.$_layer?.stage) this.f_play(this.$_action);
  }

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

  /** Goes on with the action if it is playing already, unless `restart` is set. */
  f_play(action?: string, restart = false, times = 0): void {
    this.start(action, restart ? 1 : undefined, times);
  }
  f_playByFrame(action: string, frame: number, times = 0): void {
    this.start(action, frame, times);
  }
  /** Shows a frame of the current action. */
  f_stopByFrame(_action: string, frame: number): void {
    this.$_display?.gotoAndStop(this.$_action, frame);
  }
  f_stop(action?: string): void {
    this.$_display?.stop(action);
  }

  private start(action: string | undefined, frame: number | undefined, asked: number): void {
    if (this.$_stopWaitPlay) return;
    const display = this.$_display;
    if (action && display && !display.hasAction(action)) {
      Manager_T.$_log.f_trace(LogType_T.$_WARNING, `骨骼[${this.f_pathKey ?? ''}]不存在动作[${action}]`);
      return;
    }
    // A loop that follows an action with a count is not to end with it.
    if (action !== this.$_action) this.$_playTimes = 0;
    this.$_action = action;
    const times = this.timesOf(action, asked);
    if (frame === undefined) display?.play(action, times);
    else display?.gotoAndPlay(action, frame, times);
  }
  /** How often to play: actions without a rule go on for ever, and how often the default one plays it says itself. */
  private timesOf(action: string | undefined, asked: number): number | undefined {
    const mode = FigureAction.f_getWrapMode(action);
    if (mode === WrapMode.$_ONCE || mode === WrapMode.$_DISPOSE) return 1;
    if (asked >= 1) this.$_playTimes = asked;
    return this.$_playTimes || (action ? 0 : undefined);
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
    complete?.f_runApart();
    complete?.f_pool();
  }
  f___onFrameEvent(e: EngineEvent): void {
    this.$_frameEvent?.f_runCallBack(e.data);
  }

  /** Called with the name of each event that the action passes. */
  f__onFrameEvent(fun?: ((name: string) => void) | null, target?: unknown): void {
    this.$_frameEvent = replaced(this.$_frameEvent, target ? fun : null, target);
  }
  /** Called once. */
  f__playComplete(fun?: CallBack | null, target?: unknown): void {
    this.$_playComplete = replaced(this.$_playComplete, target ? fun : null, target);
  }
  f__click(fun: ((e: TouchEvent, figure: SkeletalAnimation) => void) | null, target?: unknown): void {
    if (!this.$_clickFun) {
      this.$_layer.touchEnabled = true;
      ObjectUtil_T.f_addE(this.$_layer, EventType.TOUCH_TAP, this.f___click, this);
    }
    this.$_clickFun = replaced(this.$_clickFun, fun, target);
  }
  f___click(e: TouchEvent): void {
    this.$_clickFun?.f_runCallBack(e, this);
  }

  // Release

  override f_pool(): void {
    this.pool.f_push(this);
  }
  /** Keeps the skeleton, with the hold on it. */
  override f_unuse(): void {
    this.letGo();
    super.f_unuse();
  }
  override f_dispose(): void {
    this.f_disposeSelf();
    super.f_dispose();
  }
  f_disposeSelf(): void {
    this.giveBack();
    this.$_path = null;
    this.letGo();
    this.$_display = null;
  }
  private letGo(): void {
    this.turn++;
    if (this.$_display) this.detach(this.$_display);
    this.$_layer?.off(EventType.TOUCH_TAP, this.f___click, this);
    this.$_clickFun = replaced(this.$_clickFun, null);
    this.f__playComplete();
    this.f__onFrameEvent();
    this.forgetAction();
    forget(this, '$_layer');
  }
}

export const SkeletalPool = new PlayerPool(SkeletalAnimation);

import { type BlendMode, Image } from '../../engine';
import { type CallBack, type CallBackInfo_T, replaceCallback } from '../CallBackInfo_T';
import { Manager_T } from '../Manager_T';
import type { AnimationLoader_T } from '../res/AnimationLoader_T';
import type { PathInfo_T } from '../res/PathInfo_T';
import { ResourceGCType_T } from '../res/ResourceGCType_T';
import { ResPriorityType_T } from '../res/ResPriorityType_T';
import { RetryDelay } from '../res/RetryDelay';
import { Component_T } from '../ui/layered/Component_T';
import type { AnimationData_T } from './AnimationData_T';
import type { AnimationCVO } from './AnimationDicCVO';
import { framePlayer } from './FramePlayer';
import { PlayerPool } from './PlayerPool';

/** Plays an effect whose pictures are in a sheet. */
export class Animation_T extends framePlayer(Component_T) {
  declare $_image: Image;
  declare $_path: PathInfo_T | null;
  /** The loaded sheet. Its loader releases it. */
  declare $_data: AnimationData_T | null;
  declare private retry: RetryDelay;
  declare $_resourceGCType: number;
  declare $_resPriorityType: number;
  /** Null unless a blend mode has been set. */
  declare $_blendModel: BlendMode | null;
  /** Plays the pictures in reverse order. */
  declare $_isOppositePlay: boolean;
  /** Advances by exactly one frame per tick, regardless of the elapsed time. */
  declare $_isStaticInterval: boolean;
  declare $_loadCompleteFun: CallBackInfo_T | null;
  declare $_failFun: CallBackInfo_T | null;
  declare $_indexFun: CallBackInfo_T | null;

  override f_start(): void {
    // An object from the pool still has its sheet.
    this.$_path ??= null;
    this.$_data ??= null;
    this.retry ??= new RetryDelay();
    this.$_resourceGCType = ResourceGCType_T.$_COMMON;
    this.$_resPriorityType = ResPriorityType_T.$_LOWER;
    this.$_blendModel = null;
    this.$_isOppositePlay = false;
    this.$_isStaticInterval = false;
    this.$_loadCompleteFun = null;
    this.$_failFun = null;
    this.$_indexFun = null;
    super.f_start();
    this.$_image = this.$_layer.addChild(new Image());
  }

  get $_isLoadCompleted(): boolean {
    return !!this.$_data;
  }
  /** Used by `PlayerPool`. */
  get loaded(): object | null {
    return this.$_data;
  }
  set loaded(v: object | null) {
    this.$_data = v as AnimationData_T | null;
  }
  get f_url(): string {
    return this.$_path?.$_urls[0] ?? '';
  }

  /** Sets a callback for when the sheet has loaded. */
  f_loadComplete(fun: CallBack | null | undefined, target: unknown): void {
    if (fun && target) this.$_loadCompleteFun = replaceCallback(this.$_loadCompleteFun, fun, target);
  }
  /** Sets a callback for each time that loading has failed. */
  f_fail(fun: CallBack | null, target?: unknown, ...args: unknown[]): void {
    this.$_failFun = replaceCallback(this.$_failFun, fun, target, ...args);
  }
  /** Sets a callback for each key frame that is shown. It gets this object and the index of the key frame. */
  f_indexPlay(fun?: ((player: Animation_T, position: number) => void) | null, target?: unknown): void {
    this.$_indexFun = replaceCallback(this.$_indexFun, fun, target);
  }

  // Loading the sheet

  /**
   * Shows the effect that `cvo` describes, with the pictures of the sheet at `path`. If the path is unchanged, the
   * animation continues where it is.
   */
  f_update(
    path: PathInfo_T | null,
    cvo: AnimationCVO,
    priority: number,
    gcType: number = ResourceGCType_T.$_COMMON,
    autoPlay = true,
    playCompleteDispose = true,
    blendMode: BlendMode = 'normal',
  ): void {
    this.$_resPriorityType = priority;
    this.$_resourceGCType = gcType;
    if (path && path === this.$_path) {
      this.$_blendModel ??= blendMode;
      this.setRow(cvo, autoPlay, playCompleteDispose);
      if (this.$_isLoadCompleted) this.$_loadCompleteFun?.f_runCallBack();
      return;
    }
    this.f_stop();
    this.f_init();
    this.touchEnabled = false;
    this.touchChildren = false;
    this.$_image.source = null;
    this.f_setPlayCompleteFun(null);
    this.f_fail(null);
    this.cancelPostponedCalls();
    this.$_blendModel = blendMode;
    this.setRow(cvo, autoPlay, playCompleteDispose);

    if (path && !this.$_isLoadCompleted) this.releaseFile();
    if (AnimationPool.f_changePath(this, path)) {
      if (this.$_isLoadCompleted) this.f_loadcomplete2();
      return;
    }
    if (this.$_isLoadCompleted && !AnimationPool.f_checkAdd(this)) this.releaseFile();
    this.$_path = path;
    this.$_data = null;
    this.retry.reset();
    this.f_load();
  }

  f_load(): void {
    if (!this.$_path) return;
    Manager_T.$_loader.f_load(
      this.$_path,
      this.f_loadcomplete,
      this,
      this.$_resourceGCType,
      this.$_resPriorityType,
      this.f_loadfail,
      this,
    );
  }
  /** Releases the sheet, or cancels loading it. */
  private releaseFile(): void {
    Manager_T.$_render.f_remove(this.f_load, this);
    if (this.$_path) Manager_T.$_loader.f_remove(this.$_path, this.f_loadcomplete, this, this.f_loadfail, this);
  }
  f_loadcomplete(loader: AnimationLoader_T): void {
    this.$_data = loader.$_sheet;
    this.f_loadcomplete2();
  }
  f_loadcomplete2(): void {
    this.$_loadCompleteFun?.f_callSafely();
    this.onPicturesLoaded();
  }
  /** Called when loading has failed. Tries again as long as the effect is needed. */
  f_loadfail(loader: AnimationLoader_T): void {
    if (loader.$_path !== this.$_path) return;
    Manager_T.$_render.f_add(this.f_load, this, this.retry.next(), 1);
    this.$_failFun?.f_runCallBack();
  }

  // Playing

  override f_play(): void {
    Manager_T.$_render.f_remove(this.f_play, this);
    super.f_play();
  }
  /** Starts after this many milliseconds. */
  f_delayPlay(ms: number): void {
    Manager_T.$_render.f_add(this.f_play, this, ms, 1);
  }
  protected override halt(): void {
    Manager_T.$_render.f_remove(this.f_play, this);
    super.halt();
  }

  protected override get step(): number {
    return this.$_isStaticInterval ? Animation_T.$_ANIMATION_INTERVAL : super.step;
  }
  protected override advanceOf(elapsed: number): number {
    return this.$_isStaticInterval ? this.step : super.advanceOf(elapsed);
  }

  /** Returns the frame number of the key frame with this index. In reverse playback, index 0 is the last key frame. */
  f_getFrame(position: number): number | undefined {
    return (this.$_isOppositePlay ? this.$_cvo?.f_frames2 : this.$_cvo?.$_frames)?.[position];
  }

  showKey(position: number): void {
    const { $_cvo, $_data, $_image } = this;
    if (!$_cvo || !$_data) return;
    const at = this.$_isOppositePlay ? $_cvo.$_frames.length - 1 - position : position;
    const frame = $_data.f_getKeyFrameData(at + 1);
    $_image.x = frame.$_offX - $_cvo.$_offsetX;
    $_image.y = frame.$_offY - $_cvo.$_offsetY;
    $_image.source = frame.$_texture;
    $_image.blendMode = this.$_blendModel ?? 'normal';
    this.$_indexFun?.f_callSafely([this, at]);
  }

  // Releasing

  override f_pool(): void {
    AnimationPool.f_push(this);
  }
  override f_unuse(): void {
    this.f_unuseImp();
    super.f_unuse();
  }
  /** Stops the effect and removes its callbacks, but keeps the loaded sheet for the next use. */
  f_unuseImp(): void {
    this.clearPlayback();
  }
  override f_dispose(): void {
    this.f_disposeSelf();
    super.f_dispose();
  }
  f_disposeSelf(): void {
    this.releaseFile();
    this.clearPlayback();
    this.$_path = null;
    this.$_data = null;
    this.$_cvo = null;
  }
  protected override clearPlayback(): void {
    super.clearPlayback();
    this.f_fail(null);
    this.f_indexPlay(null);
    this.$_loadCompleteFun = replaceCallback(this.$_loadCompleteFun, null);
    this.$_isOppositePlay = false;
    this.$_isStaticInterval = false;
  }
}

export const AnimationPool = new PlayerPool(Animation_T);

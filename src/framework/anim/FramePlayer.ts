import type { Container } from '../../engine';
import { type CallBack, CallBackInfo_T, replaceCallback } from '../CallBackInfo_T';
import { InvalidationType_T } from '../InvalidationType_T';
import { Manager_T } from '../Manager_T';
import type { Component_T } from '../ui/layered/Component_T';
import { clearParts } from '../ui/layered/View_T';
import { MathUtil_T } from '../util/MathUtil_T';
import type { AnimationCVO } from './AnimationDicCVO';

/** Duration of an effect frame in milliseconds. */
const INTERVAL = 33;
/** Value of `$_nextFrame` if no key frame follows. */
const NO_FRAME = 10000;

// biome-ignore lint/suspicious/noExplicitAny: TypeScript requires this constructor type for a mixin
type Base = abstract new (...args: any[]) => Component_T;

/**
 * Mixin that plays an effect as its table row describes it. It counts the frames (1-based) in real time. On each key
 * frame, the subclass shows another picture. If a tick of the scheduler is late, the effect still advances by at most
 * one key frame, so that none is skipped.
 */
export function framePlayer<B extends Base>(BaseClass: B) {
  abstract class FramePlayer extends BaseClass {
    static readonly $_ANIMATION_INTERVAL = INTERVAL;

    declare $_layer: Container;
    declare $_cvo: AnimationCVO | null;
    /** How many times the effect still has to be played, -1 for unlimited. */
    declare $_repeate: number;
    declare $_currentFrame: number;
    /** Number of the next key frame, or `NO_FRAME`. */
    declare $_nextFrame: number;
    /** Milliseconds since the first frame was shown. Starts again each time the effect is repeated. */
    declare $_currentTime: number;
    /** If true, the effect starts as soon as its pictures have loaded and it is on the stage. */
    declare $_autoPlay: boolean;
    /** If true, the effect returns to the pool after it has been played for the last time. */
    declare $_playCompleteDispose: boolean;
    /** Calls of `f_gotoAndStop` and `f_gotoAndPlay` that wait until the pictures have loaded. */
    declare $_loadCompletes: CallBackInfo_T[];
    declare $_playCompleteFun: CallBackInfo_T | null;
    /**
     * Increases each time this object is released. Used to detect that a callback has released it, even if it is
     * already in use again.
     */
    declare private generation: number;

    /** True if the pictures have loaded. */
    abstract get $_isLoadCompleted(): boolean;
    /** Shows the picture of a key frame, given by its index in the list of key frames. */
    abstract showKey(position: number): void;

    override f_initLayer(): void {
      this.$_layer = this.f_createLayer();
    }
    override f_start(): void {
      super.f_start();
      this.$_cvo ??= null;
      this.generation ??= 0;
      this.$_repeate = -1;
      this.$_autoPlay = true;
      this.$_playCompleteDispose = true;
      this.$_loadCompletes = [];
      this.$_playCompleteFun = null;
      this.f_init();
    }
    f_init(): void {
      this.$_currentFrame = 1;
      this.$_nextFrame = NO_FRAME;
      this.$_currentTime = 0;
    }

    get f_cvo(): AnimationCVO | null {
      return this.$_cvo;
    }
    get f_currentFrame(): number {
      return this.$_currentFrame;
    }

    /** Sets the row to play and applies its scale and number of repetitions. */
    protected setRow(cvo: AnimationCVO, autoPlay: boolean, playCompleteDispose: boolean): void {
      this.$_cvo = cvo;
      this.$_autoPlay = autoPlay;
      this.$_playCompleteDispose = playCompleteDispose;
      this.resetCycles();
      this.scaleX = cvo.$_scale;
      this.scaleY = cvo.$_scale;
    }
    private resetCycles(): void {
      const cycles = this.$_cvo?.$_wrapMode ?? 0;
      this.$_repeate = cycles > 0 ? cycles : -1;
    }

    f_setPlayCompleteFun(fun: CallBack | null, target?: unknown, ...args: unknown[]): void {
      this.$_playCompleteFun = replaceCallback(this.$_playCompleteFun, fun, target, ...args);
    }

    // Playing

    override f_addToStage(): void {
      if (this.$_autoPlay) this.f_play();
    }
    override f_removeFromStage(): void {
      this.halt();
    }

    f_play(): void {
      if (!this.$_isLoadCompleted || !this.$_layers[0]?.stage || !this.$_cvo) return;
      if (this.$_cvo.$_totalFrame > 1) Manager_T.$_render.f_add(this.f_render, this);
      else if (this.$_cvo.$_totalFrame === 1) this.f_gotoAndStop(1);
    }
    f_stop(): void {
      this.halt();
    }
    /** Stops the timer that plays the frames. */
    protected halt(): void {
      Manager_T.$_render.f_remove(this.f_render, this);
    }

    f_gotoAndStop(frame: number): void {
      if (this.postponeUntilLoaded(this.f_gotoAndStop, frame)) return;
      this.f_stop();
      this.showFrame(frame);
    }
    f_gotoAndPlay(frame: number): void {
      if (this.postponeUntilLoaded(this.f_gotoAndPlay, frame)) return;
      this.f_play();
      this.showFrame(frame);
    }
    /** If the pictures have not loaded yet, postpones the call until they have, and returns true. */
    private postponeUntilLoaded(action: CallBack, frame: number): boolean {
      if (!this.$_isLoadCompleted) this.$_loadCompletes.push(CallBackInfo_T.f_create(action, this, frame));
      return !this.$_isLoadCompleted;
    }
    private showFrame(frame: number): void {
      this.$_currentTime = frame * this.step;
      // Between two key frames, the picture of the earlier one is shown.
      const key = this.$_cvo?.$_frames.findLast((f) => f <= frame);
      if (key) this.f_goto(key);
      if (key !== frame) this.f_goto(frame);
    }
    /** Call when the pictures have loaded. */
    protected onPicturesLoaded(): void {
      const actions = this.$_loadCompletes.splice(0);
      for (const action of actions) {
        action.f_callSafely();
        action.f_pool();
      }
      if (!actions.length && this.$_autoPlay) this.f_play();
    }
    protected cancelPostponedCalls(): void {
      for (const action of this.$_loadCompletes.splice(0)) action.f_pool();
    }

    /** Minimum time in milliseconds by which a tick advances the effect. */
    protected get step(): number {
      return Manager_T.$_stage.f_frameTime;
    }
    /** Returns how far a tick advances the effect, in milliseconds. `elapsed` is the time since the previous tick. */
    protected advanceOf(elapsed: number): number {
      return Math.max(elapsed, this.step);
    }

    f_goto(frame: number): void {
      const row = this.$_cvo;
      if (!row) return;
      this.$_currentFrame = MathUtil_T.f_clamb(1, row.$_totalFrame, frame);
      const keys = row.$_frames;
      let next = 0;
      while (keys[next] <= this.$_currentFrame) next++;
      this.$_nextFrame = keys[next] ?? NO_FRAME;
      if (next > 0 && keys[next - 1] === this.$_currentFrame) this.showKey(next - 1);
    }

    f_render(elapsed: number): void {
      const { generation, $_cvo: row } = this;
      this.f_goto(this.$_currentFrame);
      // `showKey` may have called a callback that has released this object or started another effect.
      if (!row || row !== this.$_cvo || generation !== this.generation) return;
      this.$_currentTime += this.advanceOf(elapsed);
      this.$_currentFrame = Math.min(Math.ceil(this.$_currentTime / INTERVAL), this.$_nextFrame);
      if (this.$_currentFrame <= row.$_totalFrame) return;
      this.$_currentTime = this.step;
      this.$_currentFrame = 1;
      if (this.$_repeate > 0 && --this.$_repeate === 0) this.f_playComplete();
    }

    f_playComplete(): void {
      if (!this.$_playCompleteDispose) {
        this.f_stop();
        this.resetCycles();
      }
      const { generation } = this;
      this.$_playCompleteFun?.f_callSafely();
      if (this.$_playCompleteDispose && generation === this.generation) this.f_pool();
    }

    override f_draw(): void {
      super.f_draw();
      if (this.f_isInvalid(InvalidationType_T.$_SIZE)) this.f_drawSize();
    }
    f_drawSize(): void {
      this.$_layer.width = this.$_width;
      this.$_layer.height = this.$_height;
    }

    /** Stops playing and removes all postponed calls and callbacks. Used when this object is released or disposed. */
    protected clearPlayback(): void {
      this.generation++;
      this.halt();
      this.cancelPostponedCalls();
      this.f_setPlayCompleteFun(null);
      clearParts(this, '$_layer');
    }
  }
  return FramePlayer;
}

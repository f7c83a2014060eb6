import { clock, getTimer } from '../../../engine';
import { type CallBackInfo_T, replaceCallback } from '../../CallBackInfo_T';

/** Number of speed samples that count when the finger is lifted. */
const $_MAX_VELOCITY_COUNT = 4;
/** Weights of these samples, oldest first. */
const $_VELOCITY_WEIGHTS = [1, 1.5, 2, 2.5];
/** Additional weight of the latest sample. */
const $_CURRENT_VELOCITY_WEIGHT = 3;
/** Scrolling stops below this speed, in units per millisecond. */
const $_MINIMUM_VELOCITY = 0.02;
/** The speed is multiplied by this factor each millisecond. */
const $_FRICTION = 0.998;
/** Additional factor while the position is beyond an end of the content. */
const $_EXTRA_FRICTION = 0.95;
const $_FRICTION_LOG = Math.log($_FRICTION);

/** Time at the beginning of a touch in which no speed samples are taken, in milliseconds. */
const SAMPLE_DELAY = 10;
/** Duration of the movement back into the range, in milliseconds. */
const RETURN_TIME = 300;

/**
 * Calculates a scroll position along one axis. While a finger drags the content, the scroll position follows the
 * finger. Beyond the ends of the content, the position moves at half the speed of the finger. When the finger is
 * lifted, the position continues to move, slows down, and finally returns to the range from 0 to the maximum. The owner
 * reports the movements of the finger and scrolls the content to the positions that the `update` callback receives.
 *
 * If the position is still moving when the next touch begins, call `f_stop` before `f_start`.
 */
export class TouchScroll_T {
  $_updateFun: CallBackInfo_T | null;
  $_endFun: CallBackInfo_T | null;
  $_bounces = true;
  /** True before the first touch, and while a finger is on the content. */
  $_isStarted = true;
  $_isPlaying = false;
  /** Current position of the finger. */
  $_currentPosition = 0;
  /** Position of the finger at the last speed sample. */
  $_previousPosition = 0;
  /** Position of the finger at the last call of `f_update`. */
  $_offsetPoint = 0;
  $_maxScrollPos = 0;
  $_currentScrollPos = 0;
  /** Units per millisecond. */
  $_velocity = 0;
  $_previousVelocity: number[] = [];
  $_startTime = 0;
  $_scrollFactor = 1;
  // The running animation.
  $_duration = 500;
  $_from = 0;
  $_to = 0;
  $_playStartTime = 0;
  $_currentValue = 0;

  constructor(
    update: (position: number, scroll: TouchScroll_T) => void,
    end: ((scroll: TouchScroll_T) => void) | null,
    owner: unknown,
  ) {
    this.$_updateFun = replaceCallback(null, update, owner);
    this.$_endFun = replaceCallback(null, end, owner);
  }

  get f_isPlaying(): boolean {
    return this.$_isPlaying;
  }
  set f_bounces(v: boolean) {
    this.$_bounces = v;
  }
  f_isStarted(): boolean {
    return this.$_isStarted;
  }
  /** Factor for the distance that the content moves after the finger has been lifted. */
  get f_scrollFactor(): number {
    return this.$_scrollFactor;
  }
  set f_scrollFactor(v: number) {
    this.$_scrollFactor = v;
  }

  /** Call when the finger touches the content. `touch` is its position. */
  f_start(touch: number): void {
    this.$_isStarted = true;
    this.$_velocity = 0;
    this.$_previousVelocity = [];
    this.$_currentPosition = touch;
    this.$_previousPosition = touch;
    this.$_offsetPoint = touch;
    this.$_startTime = getTimer();
    clock.start(this.f_render, this);
  }
  f_stop(): void {
    this.$_isPlaying = false;
    this.$_isStarted = false;
    clock.stop(this.f_render, this);
  }

  /** Call when the finger has moved. `scroll` is the current scroll position, `maxScroll` the maximum one. */
  f_update(touch: number, maxScroll: number, scroll: number): void {
    const max = Math.max(maxScroll, 0);
    this.$_maxScrollPos = max;
    this.$_currentPosition = touch;
    const distance = this.$_offsetPoint - touch;
    this.$_offsetPoint = touch;
    let next = scroll + distance;
    if (next < 0) next = this.$_bounces ? next - distance * 0.5 : 0;
    if (next > max) next = this.$_bounces ? next - distance * 0.5 : max;
    this.setPosition(next);
  }
  private setPosition(position: number): void {
    this.$_currentScrollPos = position;
    this.$_updateFun?.f_runCallBack(position, this);
  }

  /** Call when the finger has been lifted. The position continues to move and stops within the range. */
  f_finish(scroll: number, maxScroll: number): void {
    this.$_isStarted = false;
    this.$_currentScrollPos = scroll;
    this.$_maxScrollPos = Math.max(maxScroll, 0);
    let velocity = this.averageVelocity();
    let target = scroll;
    let duration = 0;
    if (Math.abs(velocity) > $_MINIMUM_VELOCITY) {
      target += ((velocity - $_MINIMUM_VELOCITY) / $_FRICTION_LOG) * 2 * this.$_scrollFactor;
      if (target >= 0 && target <= maxScroll) {
        duration = Math.log($_MINIMUM_VELOCITY / Math.abs(velocity)) / $_FRICTION_LOG;
      } else {
        // Beyond an end, the speed drops faster, so calculate the target millisecond by millisecond.
        for (target = scroll; Math.abs(velocity) > $_MINIMUM_VELOCITY; duration++) {
          target -= velocity;
          velocity *= target < 0 || target > maxScroll ? $_FRICTION * $_EXTRA_FRICTION : $_FRICTION;
        }
      }
    }
    if (duration > 0) this.f_tweenTo(this.$_bounces ? target : clamp(target, maxScroll), duration);
    else this.f_finishScrolling();
  }
  private averageVelocity(): number {
    let sum = this.$_velocity * $_CURRENT_VELOCITY_WEIGHT;
    let weights = $_CURRENT_VELOCITY_WEIGHT;
    for (const [i, v] of this.$_previousVelocity.entries()) {
      sum += v * $_VELOCITY_WEIGHTS[i];
      weights += $_VELOCITY_WEIGHTS[i];
    }
    return sum / weights;
  }

  /** Moves to the position with an animation. The duration is in milliseconds. */
  f_tweenTo(position: number, duration = 500): void {
    if (this.$_currentScrollPos === position) {
      this.$_endFun?.f_runCallBack(this);
      return;
    }
    this.$_from = this.$_currentScrollPos;
    this.$_to = position;
    this.$_duration = duration;
    this.$_isPlaying = true;
    this.$_playStartTime = getTimer();
    this.$_currentValue = 0;
  }
  /** Moves the position back into the range if it is outside. */
  f_finishScrolling(): void {
    this.f_tweenTo(clamp(this.$_currentScrollPos, this.$_maxScrollPos), RETURN_TIME);
  }

  f_render(now: number): boolean {
    if (this.$_isStarted) this.sample(now - this.$_startTime);
    if (this.$_isPlaying) this.play(now - this.$_playStartTime);
    return true;
  }
  /**
   * Takes a speed sample: the distance since the previous sample, divided by the duration of the whole touch. So the
   * same movement counts less the longer the touch lasts.
   */
  private sample(elapsed: number): void {
    if (elapsed <= SAMPLE_DELAY) return;
    if (this.$_previousVelocity.length >= $_MAX_VELOCITY_COUNT) this.$_previousVelocity.shift();
    this.$_velocity = (this.$_currentPosition - this.$_previousPosition) / elapsed;
    this.$_previousVelocity.push(this.$_velocity);
    this.$_previousPosition = this.$_currentPosition;
  }
  private play(elapsed: number): void {
    const t = this.f_easeOut(this.$_duration ? Math.min(elapsed, this.$_duration) / this.$_duration : 1);
    this.$_currentValue = this.$_from + (this.$_to - this.$_from) * t;
    this.setPosition(this.$_currentValue);
    // The callback may have stopped the animation.
    if (elapsed < this.$_duration || !this.$_isPlaying) return;
    this.$_isPlaying = false;
    this.f_finishScrolling();
  }
  f_easeOut(t: number): number {
    return (t - 1) ** 3 + 1;
  }

  f_dispose(): void {
    this.f_stop();
    this.$_updateFun = replaceCallback(this.$_updateFun, null);
    this.$_endFun = replaceCallback(this.$_endFun, null);
  }
}

function clamp(position: number, max: number): number {
  return Math.min(Math.max(0, position), max);
}

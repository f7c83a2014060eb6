import { getTimer } from '../../engine';
import { type CallBack, type CallBackInfo_T, replaceCallback } from '../../framework/CallBackInfo_T';
import { Manager_T } from '../../framework/Manager_T';
import { PoolObject } from '../../framework/PoolObject';
import { serverSeconds } from './serverTime';

/**
 * A countdown that calls a callback every second with itself and the remaining seconds. After the end, the callback
 * gets negative numbers until `f_stop` is called.
 */
export class CountDownVO extends PoolObject {
  /** Length of the countdown in seconds. 0 or -1 if no time is set. */
  private $__cdSec = 0;
  /** Start of the countdown on the engine's timer, in milliseconds. */
  private $__cdTimer = 0;
  /** End of the countdown in seconds (server time), if it was set with `f_updateCdTs`. Otherwise 0. */
  $_cdTs = 0;
  private $_callback: CallBackInfo_T | null = null;

  static f_create(seconds = 0): CountDownVO {
    const countDown = Manager_T.$_pool.f_create(CountDownVO);
    countDown.f_updateCdSec(seconds);
    return countDown;
  }

  /** Restarts the countdown with this number of seconds. `fireNow` also calls the callback immediately. */
  f_updateCdSec(seconds: number, fireNow = false): void {
    this.$_cdTs = 0;
    if (seconds > 0) {
      this.$__cdSec = seconds;
      this.$__cdTimer = getTimer();
      if (this.$_callback) this.startTick();
    } else {
      this.$__cdSec = -1;
      this.stopTick();
    }
    if (fireNow) this.tick();
  }

  /**
   * Counts down to `end` (server time in seconds). If `end` has not changed, the countdown restarts only if it is wrong
   * by 3 seconds or more.
   */
  f_updateCdTs(end: number, fireNow = false): void {
    const left = end - serverSeconds();
    if (end === this.$_cdTs && Math.abs(left - this.f_countdown) < 3) return;
    this.f_updateCdSec(left);
    this.$_cdTs = end;
    if (fireNow) this.tick();
  }

  /** Calls the callback every second from now on, if the countdown has not ended. */
  f_checkCounddown(): void {
    if (this.f_countdown >= 0) this.startTick();
  }

  f_updateCallback(fun: CallBack, target?: unknown, ...args: unknown[]): void {
    this.$_callback = replaceCallback(this.$_callback, fun, target, ...args);
    this.f_checkCounddown();
  }

  /** With `dropCallback` false, the callback is kept and called again when a new time is set. */
  f_stop(dropCallback = true): void {
    if (dropCallback) this.dropCallback();
    this.$_cdTs = 0;
    this.stopTick();
  }

  /** Remaining seconds. Negative after the end. */
  get f_countdown(): number {
    return this.$__cdSec - Math.ceil((getTimer() - this.$__cdTimer) / 1000);
  }

  override f_start(): void {
    this.$__cdSec = 0;
    this.$__cdTimer = 0;
    this.$_cdTs = 0;
  }
  override f_disposeSelf(): void {
    this.stopTick();
    this.f_start();
    this.dropCallback();
  }

  private startTick(): void {
    Manager_T.$_render.f_add(this.tick, this, 1000, 0, null, true);
  }
  private stopTick(): void {
    Manager_T.$_render.f_remove(this.tick, this);
  }
  private tick(): void {
    this.$_callback?.f_runCallBack(this, this.f_countdown);
  }
  private dropCallback(): void {
    this.$_callback = replaceCallback(this.$_callback, null);
  }
}

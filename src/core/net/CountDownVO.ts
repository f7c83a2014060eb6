import { getTimer } from '../../engine';
import { type CallBack, type CallBackInfo_T, replaced } from '../../framework/CallBackInfo_T';
import { Manager_T } from '../../framework/Manager_T';
import { PoolObject } from '../../framework/PoolObject';
import { serverSeconds } from './serverTime';

/**
 * Counts seconds down and calls its owner every second with itself and the seconds left. What is left is always reckoned
 * from the engine's timer; at 0 it goes on below until the owner stops it.
 */
export class CountDownVO extends PoolObject {
  /** Seconds to count from at the start mark; -1 when there was nothing to count. */
  private $__cdSec = 0;
  /** The start mark, in the engine's milliseconds. */
  private $__cdTimer = 0;
  /** The end in server seconds, when the count was aimed at one. */
  $_cdTs = 0;
  private $_callback: CallBackInfo_T | null = null;

  static f_create(seconds = 0): CountDownVO {
    const countDown = Manager_T.$_pool.f_create(CountDownVO);
    countDown.f_updateCdSec(seconds);
    return countDown;
  }

  /** Counts anew from so many seconds; with `fireNow` the owner is called at once too. */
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
   * Counts towards a time of the server. The same time given again only counts when the device's clock and the server's
   * have drifted apart by 3 seconds.
   */
  f_updateCdTs(end: number, fireNow = false): void {
    const left = end - serverSeconds();
    if (end === this.$_cdTs && Math.abs(left - this.f_countdown) < 3) return;
    this.f_updateCdSec(left);
    this.$_cdTs = end;
    if (fireNow) this.tick();
  }

  f_checkCounddown(): void {
    if (this.f_countdown >= 0) this.startTick();
  }

  f_updateCallback(fun: CallBack, target?: unknown, ...args: unknown[]): void {
    this.$_callback = replaced(this.$_callback, fun, target, ...args);
    this.f_checkCounddown();
  }

  f_stop(dropCallback = true): void {
    if (dropCallback) this.dropCallback();
    this.$_cdTs = 0;
    this.stopTick();
  }

  /** The seconds left, below 0 once the end has passed. */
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
    this.$_callback = replaced(this.$_callback, null);
  }
}

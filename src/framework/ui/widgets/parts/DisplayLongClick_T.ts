import { type DisplayObject, EventType, type TouchEvent } from '../../../../engine';
import { type CallBackInfo_T, replaceCallback } from '../../../CallBackInfo_T';
import { Manager_T } from '../../../Manager_T';
import { PoolObject } from '../../../PoolObject';
import { PRESS_EVENTS } from './EUIButton';

/** Interval between the first calls of the long press callback, in milliseconds. */
const SLOW_INTERVAL = 300;
/** Number of calls at `SLOW_INTERVAL`. */
const SLOW_CALLS = 3;
/** Interval between all later calls, in milliseconds. */
const FAST_INTERVAL = 30;

/**
 * Handles taps and long presses on a display object. The long press callback is called repeatedly while the finger is
 * down, and once more with `finished` = true after it has been lifted. This last call also follows a short tap.
 */
export class DisplayLongClick_T extends PoolObject {
  $_display: DisplayObject | null = null;
  $_isAddEvt = false;
  $_isDown = false;
  $_longClickCnt = 0;
  $_longClickFun: CallBackInfo_T | null = null;
  $_longClickObj: unknown;
  $_clickFun: CallBackInfo_T | null = null;
  $_clickObj: unknown;

  set f_display(v: DisplayObject | null) {
    this.f_removeEvent();
    this.$_display = v;
    this.f_addEvent();
  }
  f_setLongClickCB<T>(fn: (arg: T, finished: boolean) => void, obj: unknown, arg?: T): void {
    this.$_longClickFun = replaceCallback(this.$_longClickFun, fn, obj);
    this.$_longClickObj = arg;
  }
  f_click<T>(fn: (event: TouchEvent, arg: T) => void, obj: unknown, arg?: T): void {
    this.$_clickFun = replaceCallback(this.$_clickFun, fn, obj);
    this.$_clickObj = arg;
  }

  f_addEvent(): void {
    if (this.$_isAddEvt || !this.$_display) return;
    this.$_isAddEvt = true;
    this.$_display.touchEnabled = true;
    for (const type of PRESS_EVENTS) this.$_display.on(type, this.f_handleEvent, this);
  }
  f_removeEvent(): void {
    this.$_isAddEvt = false;
    for (const type of PRESS_EVENTS) this.$_display?.off(type, this.f_handleEvent, this);
  }

  f_handleEvent(e: TouchEvent): void {
    if (e.type === EventType.TOUCH_BEGIN) {
      this.$_isDown = true;
      this.$_longClickCnt = 0;
      if (this.$_longClickFun) Manager_T.$_render.f_add(this.f_checkLongClick, this, SLOW_INTERVAL);
      return;
    }
    this.$_isDown = false;
    if (e.type === EventType.TOUCH_END && !this.$_longClickCnt) this.$_clickFun?.f_runCallBack(e, this.$_clickObj);
  }

  f_checkLongClick(): void {
    if (!this.$_isDown) {
      Manager_T.$_render.f_remove(this.f_checkLongClick, this);
      this.$_longClickFun?.f_runCallBack(this.$_longClickObj, true);
      return;
    }
    this.$_longClickCnt++;
    this.$_longClickFun?.f_runCallBack(this.$_longClickObj, false);
    // The callback may have released this object.
    if (this.$_isDown && this.$_longClickCnt >= SLOW_CALLS) {
      Manager_T.$_render.f_add(this.f_checkLongClick, this, FAST_INTERVAL, 0, null, true);
    }
  }

  override f_start(): void {
    this.$_isDown = false;
    this.$_longClickCnt = 0;
    this.$_isAddEvt = false;
  }
  override f_disposeSelf(): void {
    this.$_isDown = false;
    Manager_T.$_render.f_remove(this.f_checkLongClick, this);
    this.f_removeEvent();
    this.$_longClickFun = replaceCallback(this.$_longClickFun, null);
    this.$_clickFun = replaceCallback(this.$_clickFun, null);
    this.$_longClickObj = undefined;
    this.$_clickObj = undefined;
    this.$_display = null;
  }
}

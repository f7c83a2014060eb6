import { type DisplayObject, EventType, stage, type TouchEvent } from '../../../../engine';
import { type CallBackInfo_T, replaceCallback } from '../../../CallBackInfo_T';
import { Manager_T } from '../../../Manager_T';
import { PoolObject } from '../../../PoolObject';
import { TOUCHES } from './EUIButton';

/** Interval between the first reports of a long press, in milliseconds. */
const FIRST_TICKS = 300;
/** Interval between the later, faster reports, in milliseconds. */
const NEXT_TICKS = 30;
/** Number of reports after which they become fast. */
const FAST_FROM = 3;

/**
 * Handles taps and long presses on a display object. A long press is reported repeatedly while the finger stays, and once more
 * when it is lifted. After a short tap, that is the only report.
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
  private finger = -1;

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
    for (const type of TOUCHES) this.$_display.on(type, this.f_handleEvent, this);
  }
  f_removeEvent(): void {
    this.$_isAddEvt = false;
    for (const type of TOUCHES) this.$_display?.off(type, this.f_handleEvent, this);
  }

  f_handleEvent(e: TouchEvent): void {
    if (e.type === EventType.TOUCH_BEGIN) {
      this.$_isDown = true;
      this.finger = e.touchId;
      this.$_longClickCnt = 0;
      if (this.$_longClickFun) Manager_T.$_render.f_add(this.f_checkLongClick, this, FIRST_TICKS);
      return;
    }
    this.$_isDown = false;
    if (e.type === EventType.TOUCH_END && !this.$_longClickCnt) this.$_clickFun?.f_runCallBack(e, this.$_clickObj);
  }

  f_checkLongClick(): void {
    if (!this.$_isDown || !stage.input.isPressing(this.finger)) {
      this.$_isDown = false;
      Manager_T.$_render.f_remove(this.f_checkLongClick, this);
      this.$_longClickFun?.f_runCallBack(this.$_longClickObj, true);
      return;
    }
    this.$_longClickCnt++;
    this.$_longClickFun?.f_runCallBack(this.$_longClickObj, false);
    // The callback may have released this object.
    if (this.$_isDown && this.$_longClickCnt >= FAST_FROM) {
      Manager_T.$_render.f_add(this.f_checkLongClick, this, NEXT_TICKS, 0, null, true);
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

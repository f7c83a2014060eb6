import { clock, type DisplayObject, EventType, type Stage } from '../engine';
import { type CallBack, CallBackInfo_T } from './CallBackInfo_T';
import { ArrayUtil_T } from './util/ArrayUtil_T';

/** Object with a position, a size and a scale: a display object, or a component of `ui/layered`. */
type Box = Pick<DisplayObject, 'x' | 'y' | 'width' | 'height' | 'scaleX' | 'scaleY'>;

/**
 * The area in which all screens are laid out: 720 wide and up to 1280 high, depending on the device. Notifies screens
 * when it changes, and can centre and scale objects.
 */
export class StageManager_T {
  readonly $_contentWidth = 720;
  /** Set by `ScreenAdapter` before every resize. */
  $_contentHeight = 1280;
  /**
   * Scale at which a window of full height fits into the content area: `$_contentHeight` / 1280. Set by
   * `GameContainer`.
   */
  $_uiScale = 1;
  readonly $_stage: Stage;
  readonly $_frameTime = 1000 / clock.frameRate;
  $_callBacks0: CallBackInfo_T[] = [];
  $_callBacks1: CallBackInfo_T[] = [];
  $_scaleList: DisplayObject[] = [];

  constructor(stage: Stage) {
    this.$_stage = stage;
    stage.on(EventType.RESIZE, this.f_resize, this);
  }

  /** Size of the content area, which can differ from that of the stage. */
  get width(): number {
    return this.$_contentWidth;
  }
  get height(): number {
    return this.$_contentHeight;
  }
  get f_frameRate(): number {
    return clock.frameRate;
  }
  get f_frameTime(): number {
    return this.$_frameTime;
  }

  /** Adds a callback for resizes. It runs before the callbacks of `f_add`, which are for screens. */
  f_add0(callBack: CallBack, target?: unknown): void {
    add(this.$_callBacks0, callBack, target);
  }
  f_remove0(callBack: CallBack, target?: unknown): void {
    remove(this.$_callBacks0, callBack, target);
  }
  f_add(callBack: CallBack, target?: unknown): void {
    add(this.$_callBacks1, callBack, target);
  }
  f_remove(callBack: CallBack, target?: unknown): void {
    remove(this.$_callBacks1, callBack, target);
  }

  /**
   * Adds an object to which `f_updateScale` is applied on every resize, after the callbacks of `f_add`. One of these
   * callbacks must reset the object's position.
   */
  f_addScale(o: DisplayObject): void {
    if (!this.$_scaleList.includes(o)) this.$_scaleList.push(o);
  }
  f_removeScale(o: DisplayObject): void {
    ArrayUtil_T.f_deleteObject(this.$_scaleList, o);
  }

  f_resize(): void {
    for (const list of [this.$_callBacks0, this.$_callBacks1]) {
      // Copy the list, because callbacks may add and remove others.
      for (const info of [...list].reverse()) {
        if (list.includes(info)) info.f_callSafely([this.$_contentWidth, this.$_contentHeight]);
      }
    }
    for (const o of [...this.$_scaleList].reverse()) this.f_updateScale(o);
  }

  /** Centres the object in the content area. If no size is given, the size of the object is used. */
  f_layoutCenter(o: Box, width?: number, height?: number): void {
    o.x = (this.$_contentWidth - (width ?? o.width)) >> 1;
    o.y = (this.$_contentHeight - (height ?? o.height)) >> 1;
  }

  /**
   * Scales the object, by default to `$_uiScale`. If `keepCentre` is set, the object also moves so that its centre
   * stays in place. This assumes that the position is that of the unscaled object, so reset the position before each
   * call.
   */
  f_updateScale(o: Box | null | undefined, keepCentre = true, scale?: number, width?: number, height?: number): void {
    if (!o) return;
    const s = scale || this.$_uiScale;
    if (s !== 1 && keepCentre) {
      const w = width ?? o.width;
      const h = height ?? o.height;
      o.x += Math.floor((w - w * s) / 2);
      o.y += Math.floor((h - h * s) / 2);
    }
    o.scaleX = s;
    o.scaleY = s;
  }
}

function add(list: CallBackInfo_T[], callBack: CallBack, target: unknown): void {
  if (CallBackInfo_T.f_contains(list, callBack, target) < 0) list.push(CallBackInfo_T.f_create(callBack, target));
}

/**
 * Removes a callback. Its `CallBackInfo_T` is not returned to the pool: a running resize may still refer to it and
 * would then call whatever reuses it.
 */
function remove(list: CallBackInfo_T[], callBack: CallBack, target: unknown): void {
  const at = CallBackInfo_T.f_contains(list, callBack, target);
  if (at >= 0) list.splice(at, 1);
}

import { type DisplayObject, EventType, type TouchEvent } from '../../../../engine';
import { type CallBackInfo_T, replaceCallback } from '../../../CallBackInfo_T';
import { longPresses } from '../../../longPresses';
import { Manager_T } from '../../../Manager_T';
import { Model_T } from '../../../Model_T';
import { PoolObject } from '../../../PoolObject';
import { FilterUtil_T } from '../../../util/FilterUtil_T';
import { ObjectUtil_T } from '../../../util/ObjectUtil_T';
import { EUIBtnStyle } from './EUIBtnStyle';

type Position = readonly [x: number, y: number];
export type Click = (event: TouchEvent, button: EUIButton) => void;
/**
 * Called repeatedly during a long press. `count` is the number of the call. If the press ends in any other way than by
 * lifting the finger on the button, there is one more call with `finished` = true and without `count`. `stopped` is
 * true if code has ended the press.
 */
type LongClick = (button: EUIButton, finished: boolean, stopped: boolean, count?: number) => void;

/** The events that begin or end a press. */
export const PRESS_EVENTS = [
  EventType.TOUCH_BEGIN,
  EventType.TOUCH_CANCEL,
  EventType.TOUCH_END,
  EventType.TOUCH_RELEASE_OUTSIDE,
] as const;

/** Default distance by which a part moves while the button is pressed. */
const PRESS_OFFSET: Position = [1, 1];
/** Time until a press becomes a long press, in milliseconds. */
const LONG_PRESS_DELAY = 600;
/** Intervals between the calls of the callback for a long press, in milliseconds. The last interval is repeated. */
const LONG_PRESS_INTERVALS = [200, 150, 100, 50, 25];
/** Minimum for `$_longSpeed`, in milliseconds. */
const MIN_INTERVAL = 10;

/**
 * Turns display objects of a skin into a button. The first one is the hit area. All of them move slightly while the
 * button is pressed, and can have other styles in that state.
 *
 * If the player lifts the finger on the button, that is a click. If he holds the button and it has a callback for long
 * presses, that is called at decreasing intervals instead. A long press also ends when the server refuses a request.
 */
export class EUIButton extends PoolObject {
  declare $__back: DisplayObject | null;
  declare $__displayList: DisplayObject[];
  /** Positions of the parts while the button is not pressed. */
  declare $__posList: Position[];
  declare $__redImg: DisplayObject | null;
  declare $__redPos: Position | null;
  /** For each part, the styles by the name of the property that they change. */
  declare $__styleList: Map<string, EUIBtnStyle>[];
  /** For each part, the distance by which it moves while the button is pressed. */
  declare $__offsetList: Position[];
  declare $__exClickDisplay: DisplayObject | null;
  declare $__closeOffset: boolean;
  declare $__selected: boolean;
  declare $__isDown: boolean;
  /** True while the parts are shifted. */
  declare private isShifted: boolean;
  declare $__longClickCnt: number;
  declare $__clickFun: CallBackInfo_T | null;
  declare $__longClickFun: CallBackInfo_T | null;
  /** Identifies the button within a group. */
  declare $_id: number;
  // biome-ignore lint/suspicious/noExplicitAny: any data that the owner needs in its callbacks
  declare $_data: any;
  /** Interval between the calls of the callback for long presses, in milliseconds. With 0, the interval decreases. */
  declare $_longSpeed: number;
  declare $_isGray: boolean;

  constructor() {
    super();
    this.f_start();
  }
  /** Creates a button from the hit area `back` and other parts. A tap calls `click` with `owner` as `this`. */
  static create(owner: unknown, click: Click, back: DisplayObject, ...parts: DisplayObject[]): EUIButton {
    const button = Manager_T.$_pool.f_create(EUIButton);
    button.f_initialize(back, ...parts);
    button.f___click(click, owner);
    return button;
  }

  get f_displayList(): readonly DisplayObject[] {
    return this.$__displayList;
  }

  f_initialize(back: DisplayObject, ...parts: DisplayObject[]): void {
    this.$__back = back;
    this.$__displayList = [back, ...parts];
    this.f_refreshPos(true);
    for (const part of parts) part.touchEnabled = false;
    this.f_addEvent();
    ObjectUtil_T.f_checkAddViewName(this, back);
  }

  /** Moves the hit area to this position, and the other parts by the same distance. */
  f_moveTo(x: number, y: number): void {
    this.f_refreshPos();
    const [oldX, oldY] = this.$__posList[0];
    const move = ([partX, partY]: Position): Position => [partX + x - oldX, partY + y - oldY];
    this.$__posList = this.$__posList.map(move);
    this.$__redPos &&= move(this.$__redPos);
    this.placeParts();
  }

  // Styles

  /**
   * Sets the values of a part's property `key` for the normal and for the selected button. `part` is the index of the
   * part.
   */
  f_setStyle(part: number, key: string, normalValue: unknown, selectedValue: unknown): void {
    const style = this.f_getOneStyle(part, key);
    style.$_normalVal = normalValue;
    style.$_selectedVal = selectedValue;
  }
  /** Sets the values of a part's property `key` for the normal and for the pressed button. */
  f_setDownStyle(part: number, key: string, normalValue: unknown, downValue: unknown, canDown = true): void {
    const style = this.f_getOneStyle(part, key);
    style.$_normalVal = normalValue;
    style.$_downVal = downValue;
    style.$_isCanDown = canDown;
  }
  f_getStyle(part: number, create = true): Map<string, EUIBtnStyle> | undefined {
    if (create) this.$__styleList[part] ??= new Map();
    return this.$__styleList[part];
  }
  f_getOneStyle(part: number, key: string): EUIBtnStyle {
    const styles = this.f_getStyle(part) as Map<string, EUIBtnStyle>;
    let style = styles.get(key);
    if (!style) {
      style = Manager_T.$_pool.f_create(EUIBtnStyle);
      style.$_key = key;
      styles.set(key, style);
    }
    return style;
  }
  f_forEachStyle(fn: (part: DisplayObject, style: EUIBtnStyle) => void): void {
    for (const [i, part] of this.$__displayList.entries()) {
      for (const style of this.$__styleList[i]?.values() ?? []) fn.call(this, part, style);
    }
  }
  f_selectStyle(part: DisplayObject, style: EUIBtnStyle): void {
    style.apply(part, this.$__selected ? style.$_selectedVal : style.$_normalVal);
  }
  f_downStyle(part: DisplayObject, style: EUIBtnStyle): void {
    if (style.$_isCanDown) style.apply(part, style.$_downVal);
  }
  f_upStyle(part: DisplayObject, style: EUIBtnStyle): void {
    if (style.$_isCanDown) style.apply(part, style.$_normalVal);
  }

  // Positions

  /** Sets the distance by which a part moves while the button is pressed. */
  f_setDisplayOffset(part: number, dx: number, dy: number): void {
    this.$__offsetList[part] = [dx, dy];
  }
  private currentOffset(part: number): Position {
    return this.isShifted ? (this.$__offsetList[part] ?? PRESS_OFFSET) : [0, 0];
  }

  /** Red dot on the button. `f_moveTo` moves it, too. */
  get f_redImg(): DisplayObject | null {
    return this.$__redImg;
  }
  set f_redImg(v: DisplayObject | null) {
    this.$__redImg = v;
    this.$__redPos = v && [v.x, v.y];
  }

  /**
   * Stores the positions that the parts have while the button is not pressed. Call it when the view has moved the
   * parts. The small shift during a press is not stored.
   */
  f_refreshPos(force = false): void {
    if (this.$__closeOffset && !force) return;
    this.$__posList = this.$__displayList.map((part, i) => {
      const [x, y] = this.$__posList[i] ?? [];
      const [dx, dy] = this.currentOffset(i);
      return [part.x === x + dx ? x : part.x, part.y === y + dy ? y : part.y];
    });
    if (this.$__redImg) this.$__redPos = [this.$__redImg.x, this.$__redImg.y];
  }

  /** Moves the parts to their positions for the pressed or the normal button. */
  f_setOffset(down: boolean): void {
    if (this.$__closeOffset) return;
    this.f_refreshPos();
    this.isShifted = down;
    this.placeParts();
  }
  private placeParts(): void {
    for (const [i, part] of this.$__displayList.entries()) {
      const [x, y] = this.$__posList[i];
      const [dx, dy] = this.currentOffset(i);
      part.x = x + dx;
      part.y = y + dy;
    }
    if (this.$__redImg && this.$__redPos) [this.$__redImg.x, this.$__redImg.y] = this.$__redPos;
  }

  /** If true, the parts do not move when the button is pressed, and their stored positions are not updated. */
  get f_closeOffset(): boolean {
    return this.$__closeOffset;
  }
  set f_closeOffset(v: boolean) {
    if (v && this.isShifted) this.f_setOffset(false);
    this.$__closeOffset = v;
  }

  // State

  get f_selected(): boolean {
    return this.$__selected;
  }
  set f_selected(v: boolean) {
    this.$__selected = v;
    this.f_forEachStyle(this.f_selectStyle);
  }

  f_setEnable(enabled: boolean): void {
    this.f_touchEnabled = enabled;
    this.f_setGray(!enabled);
  }
  f_setGray(gray: boolean): void {
    this.$_isGray = gray;
    for (const part of this.$__displayList) {
      if (gray) FilterUtil_T.f_setGrayFilter(part);
      else part.filters = null;
    }
  }
  get f_isGray(): boolean {
    return this.$_isGray;
  }
  get f_visible(): boolean {
    return !!this.$__back?.visible;
  }
  set f_visible(v: boolean) {
    for (const part of this.$__displayList) part.visible = v;
  }
  get f_touchEnabled(): boolean {
    return !!this.$__back?.touchEnabled;
  }
  set f_touchEnabled(v: boolean) {
    if (this.$__back) this.$__back.touchEnabled = v;
  }

  // Touches

  f___click(fn: Click, obj: unknown): void {
    this.$__clickFun = replaceCallback(this.$__clickFun, fn, obj);
  }
  f___longClick(fn: LongClick, obj: unknown): void {
    this.$__longClickFun = replaceCallback(this.$__longClickFun, fn, obj);
  }

  /** Additional object that receives touches for the button, such as the label of a check box. */
  set f_exClickDisplay(v: DisplayObject) {
    this.$__exClickDisplay = v;
    this.listen(v);
  }
  f_addEvent(): void {
    if (this.$__back) this.listen(this.$__back);
  }
  private listen(o: DisplayObject): void {
    o.touchEnabled = true;
    for (const type of PRESS_EVENTS) ObjectUtil_T.f_addE(o, type, this.f____handleEvent, this);
  }
  f_removeEvent(): void {
    for (const o of [this.$__back, this.$__exClickDisplay]) {
      for (const type of PRESS_EVENTS) ObjectUtil_T.f_remE(o, type, this.f____handleEvent, this);
    }
  }

  f____handleEvent(e: TouchEvent): void {
    if (e.type === EventType.TOUCH_BEGIN) this.press();
    else if (e.type === EventType.TOUCH_END) this.lift(e);
    else if (this.$__isDown) this.release();
  }

  /** Begins a press. A second finger restarts it. */
  private press(): void {
    if (!this.f_touchEnabled) return;
    this.f_forEachStyle(this.f_downStyle);
    this.f_setOffset(true);
    this.$__isDown = true;
    this.$__longClickCnt = 0;
    if (this.$__longClickFun) this.callAfter(LONG_PRESS_DELAY);
  }
  private release(): void {
    longPresses.delete(this);
    this.f_forEachStyle(this.f_upStyle);
    this.$__isDown = false;
    this.f_setOffset(false);
  }
  private lift(e: TouchEvent): void {
    this.stopCalls();
    if (!this.$__isDown) return;
    this.release();
    if (this.$__longClickCnt || !this.$__clickFun) return;
    this.$__clickFun.f_runCallBack(e, this);
    Manager_T.$_sound.f_playEffectSound(Model_T.soundPath('btn_click'));
  }

  private callAfter(ms: number): void {
    Manager_T.$_render.f_add(this.f____checkLongClick, this, ms, 0, null, true);
  }
  private stopCalls(): void {
    Manager_T.$_render.f_remove(this.f____checkLongClick, this);
  }

  f____checkLongClick(): void {
    if (!this.$__isDown) {
      this.stopCalls();
      this.endLongClick(false);
      return;
    }
    const count = ++this.$__longClickCnt;
    longPresses.add(this);
    this.$__longClickFun?.f_runCallBack(this, false, false, count);
    // The callback may have ended the press.
    if (!this.$__isDown) return;
    if (this.$_longSpeed > 0) this.callAfter(Math.max(MIN_INTERVAL, this.$_longSpeed));
    else if (count <= LONG_PRESS_INTERVALS.length) this.callAfter(LONG_PRESS_INTERVALS[count - 1]);
  }
  private endLongClick(stopped: boolean): void {
    if (this.$__longClickCnt) this.$__longClickFun?.f_runCallBack(this, true, stopped);
  }

  /** Ends a press while the finger is still down, for example when a limit has been reached. */
  f_stopLongClick(): void {
    if (!this.$__isDown) return;
    this.release();
    this.stopCalls();
    this.endLongClick(true);
  }

  // Initialising and releasing

  override f_start(): void {
    this.$__back = null;
    this.$__displayList = [];
    this.$__posList = [];
    this.$__redImg = null;
    this.$__redPos = null;
    this.$__styleList = [];
    this.$__offsetList = [];
    this.$__exClickDisplay = null;
    this.$__closeOffset = false;
    this.$__selected = false;
    this.$__isDown = false;
    this.isShifted = false;
    this.$__longClickCnt = 0;
    this.$__clickFun = null;
    this.$__longClickFun = null;
    this.$_id = 0;
    this.$_data = null;
    this.$_longSpeed = 0;
    this.$_isGray = false;
  }

  /** Releases the parts, which belong to the skin and may be used for another button. */
  override f_disposeSelf(): void {
    if (this.$__isDown) this.release();
    this.stopCalls();
    this.f_removeEvent();
    this.$__clickFun?.f_pool();
    this.$__longClickFun?.f_pool();
    for (const styles of this.$__styleList) for (const style of styles?.values() ?? []) style.f_pool();
    this.f_start();
  }
}

import { type DisplayObject, EventType, nextHashCode } from '../../../../engine';
import { type CallBackInfo_T, replaceCallback } from '../../../CallBackInfo_T';
import { EventFunManager } from '../../../EventFunManager';
import { events } from '../../../events';
import { PoolObject } from '../../../PoolObject';
import { ObjectUtil_T } from '../../../util/ObjectUtil_T';

/**
 * Sender of the selection event. All tabs on the screen share it. So a tap on a tab also selects the tab with the same
 * index in other rows.
 */
export class TabSelectModel {
  static readonly ins = new TabSelectModel();
  readonly hashCode = nextHashCode();
}

export const TabSelectEvent = events('SELECT');

/**
 * Tab that consists of parts of a skin: the area that the player taps, the mark of the selected tab, and the red dot.
 */
export class TabSelectItem extends PoolObject {
  readonly hashCode = nextHashCode();
  $_model = TabSelectModel.ins;
  $_back: DisplayObject | null = null;
  $_selectImg: DisplayObject | null = null;
  $_red: DisplayObject | null = null;
  $_index = 0;
  /** Index of the selected tab. */
  $_selectIndex = 0;
  $_clickFun: CallBackInfo_T | null = null;
  $_checkFun: CallBackInfo_T | null = null;

  f_initialize(
    back: DisplayObject,
    selectImage: DisplayObject,
    red: DisplayObject,
    index: number,
    selectedIndex: number,
  ): void {
    this.$_back = back;
    this.$_selectImg = selectImage;
    this.$_red = red;
    this.$_index = index;
    selectImage.touchEnabled = false;
    this.f_setSelect(selectedIndex);
    this.f_addEvent();
  }
  /** Sets the function that is called when the player selects this tab. It receives the index of the tab. */
  f_click(fn: (index: number) => void, obj: unknown): void {
    this.$_clickFun = replaceCallback(this.$_clickFun, fn, obj);
  }
  /** Sets the function that decides whether the player may select this tab. Without it, taps have no effect. */
  f_check(fn: (index: number) => unknown, obj: unknown): void {
    this.$_checkFun = replaceCallback(this.$_checkFun, fn, obj);
  }
  f_setSelect(index: number): void {
    this.$_selectIndex = index;
    if (this.$_selectImg) this.$_selectImg.visible = index === this.$_index;
  }
  f_setRed(visible: boolean): void {
    if (this.$_red) this.$_red.visible = visible;
  }

  f_addEvent(): void {
    if (this.$_back) ObjectUtil_T.f_addE(this.$_back, EventType.TOUCH_TAP, this.f_onTap, this);
    EventFunManager.f_addFun(this.$_model, TabSelectEvent.SELECT, this.f_dispatchSelect, this);
  }
  f_removeEvent(): void {
    ObjectUtil_T.f_remE(this.$_back, EventType.TOUCH_TAP, this.f_onTap, this);
    EventFunManager.f_removeFun(this.$_model, TabSelectEvent.SELECT, this.f_dispatchSelect, this);
  }
  f_onTap(): void {
    if (this.$_index === this.$_selectIndex || !this.$_checkFun?.f_runCallBack(this.$_index)) return;
    EventFunManager.f_dispatchFun(this.$_model, TabSelectEvent.SELECT, this.$_index);
    this.$_clickFun?.f_runCallBack(this.$_index);
  }
  f_dispatchSelect(index: number): void {
    this.f_setSelect(index);
  }

  override f_start(): void {}
  override f_disposeSelf(): void {
    this.f_removeEvent();
    this.$_clickFun = replaceCallback(this.$_clickFun, null);
    this.$_checkFun = replaceCallback(this.$_checkFun, null);
    this.$_back = null;
    this.$_selectImg = null;
    this.$_red = null;
    this.$_index = 0;
  }
}

import type { TouchEvent } from '../../../../engine';
import { type CallBackInfo_T, replaceCallback } from '../../../CallBackInfo_T';
import { PoolObject } from '../../../PoolObject';
import { KeysObject } from '../../../util/KeysObject';
import { type AlignType, AlignType_T } from '../looks/AlignType_T';
import type { EUIButton } from './EUIButton';

/** Value of `f_selectId` if no button is selected. */
const NONE = -1;

/**
 * Group of buttons, such as tabs, one of which is selected. Each button must have its own `$_id`. The owner of the
 * group disposes the buttons.
 */
export class EUIBtnGroup extends PoolObject {
  $_startX = 0;
  $_startY = 0;
  /** Distance between the left edges of two buttons. */
  $_offset = 0;
  $_alignType: AlignType | undefined;
  $__btnList = new KeysObject<number, EUIButton>();
  $__selectId = NONE;
  $__clickFun: CallBackInfo_T | null = null;
  $__beforeFun: CallBackInfo_T | null = null;
  $__afterFun: CallBackInfo_T | null = null;
  $__repeatFun: CallBackInfo_T | null = null;

  f_initialize(...buttons: EUIButton[]): void {
    for (const button of buttons) {
      this.$__btnList.f_put(button.$_id, button);
      button.f___click(this.f_onBtnClick, this);
    }
  }

  // Arrangement

  /**
   * Tells `f_switchTabHide` where to place the row of buttons. `startX` is the left end of the row, or its right end if
   * `align` is `AlignType_T.$_RIGHT`.
   */
  f_initAlign(startX: number, startY: number, offset: number, align: AlignType = AlignType_T.$_RIGHT): void {
    this.$_startX = startX;
    this.$_startY = startY;
    this.$_offset = offset;
    this.$_alignType = align;
  }
  /** Shows or hides a button and moves the others, so that there is no gap between them. */
  f_switchTabHide(id: number, visible: boolean): void {
    const button = this.f_getBtn(id);
    if (button) button.f_visible = visible;
    const row = this.$__btnList.f_values.filter((b) => b.f_visible);
    const first = this.$_alignType === AlignType_T.$_RIGHT ? this.$_startX - this.$_offset * row.length : this.$_startX;
    for (const [i, b] of row.entries()) b.f_moveTo(first + i * this.$_offset, this.$_startY);
  }

  // Selection

  f_getBtn(id: number): EUIButton | undefined {
    return this.$__btnList.f_get(id);
  }
  /** Id of the selected button, or -1. Setting the same id again calls the callback of `f___afterSelected` again. */
  get f_selectId(): number {
    return this.$__selectId;
  }
  set f_selectId(id: number) {
    this.f_setSelected(this.f_getBtn(id));
  }
  f_getSelected(): EUIButton | undefined {
    return this.$__btnList.f_values.find((b) => b.f_selected);
  }
  f_onBtnClick(_event: TouchEvent, button: EUIButton): void {
    this.f_setSelected(button, true, false);
  }

  /**
   * Selects a button, or none. `fromTap` is true if the player has tapped the button. If `force` is false and the
   * button is already selected, only the callback for repeated taps is called.
   */
  f_setSelected(button: EUIButton | null | undefined, fromTap = false, force = true): void {
    const id = button?.$_id;
    if (!force && id === this.$__selectId) {
      this.$__repeatFun?.f_runCallBack(button);
      return;
    }
    const isAllowed = !button || !this.$__beforeFun || !!this.$__beforeFun.f_runCallBack(button, fromTap);
    let selected: EUIButton | undefined;
    for (const b of this.$__btnList.f_values) {
      const wasSelected = b.f_selected;
      const isSelected = isAllowed ? b.$_id === id : wasSelected;
      b.f_selected = isSelected;
      if (isSelected) selected = b;
      if (isSelected !== wasSelected) this.$__clickFun?.f_runCallBack(b);
    }
    this.$__selectId = selected?.$_id ?? NONE;
    if (isAllowed) this.$__afterFun?.f_runCallBack(selected);
  }

  /** Sets the function that is called for each button that has been selected or deselected. */
  f___click(fn: (button: EUIButton) => void, obj: unknown): void {
    this.$__clickFun = replaceCallback(this.$__clickFun, fn, obj);
  }
  /**
   * Sets the function that decides whether a button may be selected. If its result is falsy, the selection does not
   * change.
   */
  f___beforeSelected(fn: (button: EUIButton, fromTap: boolean) => unknown, obj: unknown): void {
    this.$__beforeFun = replaceCallback(this.$__beforeFun, fn, obj);
  }
  /** Sets the function that is called after each selection. */
  f___afterSelected(fn: (button: EUIButton | undefined) => void, obj: unknown): void {
    this.$__afterFun = replaceCallback(this.$__afterFun, fn, obj);
  }
  /** Sets the function that is called when the player taps the button that is already selected. */
  f___repeatedSelected(fn: (button: EUIButton) => void, obj: unknown): void {
    this.$__repeatFun = replaceCallback(this.$__repeatFun, fn, obj);
  }

  // Initialising and releasing

  override f_start(): void {
    this.$_startX = 0;
    this.$_startY = 0;
    this.$_offset = 0;
    this.$_alignType = undefined;
    this.$__selectId = NONE;
    this.$__btnList = new KeysObject();
  }
  override f_disposeSelf(): void {
    this.$__btnList.f_removeAll();
    this.$__clickFun = replaceCallback(this.$__clickFun, null);
    this.$__beforeFun = replaceCallback(this.$__beforeFun, null);
    this.$__afterFun = replaceCallback(this.$__afterFun, null);
    this.$__repeatFun = replaceCallback(this.$__repeatFun, null);
  }
}

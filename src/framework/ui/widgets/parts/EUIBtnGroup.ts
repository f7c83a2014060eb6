import type { TouchEvent } from '../../../../engine';
import { type CallBackInfo_T, replaceCallback } from '../../../CallBackInfo_T';
import { PoolObject } from '../../../PoolObject';
import { KeysObject } from '../../../util/KeysObject';
import { type AlignType, AlignType_T } from '../looks/AlignType_T';
import type { EUIButton } from './EUIButton';

const NONE = -1;

/** Group of buttons, such as tabs, of which one is selected by its id. The buttons belong to the owner. */
export class EUIBtnGroup extends PoolObject {
  $_startX = 0;
  $_startY = 0;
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
   * Sets the layout for `f_switchTabHide`. With right alignment, the row ends at the start position; otherwise it begins there.
   */
  f_initAlign(startX: number, startY: number, offset: number, align: AlignType = AlignType_T.$_RIGHT): void {
    this.$_startX = startX;
    this.$_startY = startY;
    this.$_offset = offset;
    this.$_alignType = align;
  }
  /** Shows or hides a button and closes the gap. */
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
  /** Id of the selected button, or -1. Setting it calls all callbacks, even if the id is unchanged. */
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

  f_setSelected(button: EUIButton | null | undefined, fromTap = false, force = true): void {
    const id = button?.$_id;
    if (!force && id === this.$__selectId) {
      this.$__repeatFun?.f_runCallBack(button);
      return;
    }
    const allowed = !button || !this.$__beforeFun || !!this.$__beforeFun.f_runCallBack(button, fromTap);
    let selected: EUIButton | undefined;
    for (const b of this.$__btnList.f_values) {
      const before = b.f_selected;
      const now = allowed ? b.$_id === id : before;
      b.f_selected = now;
      if (now) selected = b;
      if (now !== before) this.$__clickFun?.f_runCallBack(b);
    }
    this.$__selectId = selected?.$_id ?? NONE;
    if (allowed) this.$__afterFun?.f_runCallBack(selected);
  }

  /** Sets the callback for each button whose selection has changed. */
  f___click(fn: (button: EUIButton) => void, obj: unknown): void {
    this.$__clickFun = replaceCallback(this.$__clickFun, fn, obj);
  }
  /** Sets a callback that runs before a button is selected. A falsy result prevents the selection. */
  f___beforeSelected(fn: (button: EUIButton, fromTap: boolean) => unknown, obj: unknown): void {
    this.$__beforeFun = replaceCallback(this.$__beforeFun, fn, obj);
  }
  f___afterSelected(fn: (button: EUIButton | undefined) => void, obj: unknown): void {
    this.$__afterFun = replaceCallback(this.$__afterFun, fn, obj);
  }
  /** Sets the callback for taps on the selected button. */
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

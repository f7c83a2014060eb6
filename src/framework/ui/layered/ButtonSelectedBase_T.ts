import { PoolObject } from '../../PoolObject';
import type { ButtonImage_T } from './ButtonImage_T';
import { ButtonState_T } from './ComponentConst';

/** Selects and deselects a toggle button. Each button of a class made with `selectable` has such an object. */
export class ButtonSelectedBase_T extends PoolObject {
  $_button: ButtonImage_T | null = null;

  set f_button(v: ButtonImage_T) {
    this.$_button = v;
  }

  get f_selected(): boolean {
    return this.$_button?.f_buttonState === ButtonState_T.$_SELECTED;
  }
  set f_selected(v: boolean) {
    const button = this.$_button;
    if (!button || button.isDisabled || v === this.f_selected) return;
    button.f_buttonState = v ? ButtonState_T.$_SELECTED : ButtonState_T.$_UP;
  }

  override f_disposeSelf(): void {
    this.$_button = null;
  }
}

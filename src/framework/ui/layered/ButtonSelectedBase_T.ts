import { Manager_T } from '../../Manager_T';
import type { ButtonImage_T } from './ButtonImage_T';
import { ButtonState_T } from './ComponentConst';

/** Reads and sets whether a button is selected. */
export class ButtonSelectedBase_T {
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

  f_pool(): void {
    Manager_T.$_pool.f_push(this);
  }
  f_reuse(): void {}
  f_unuse(): void {
    this.$_button = null;
  }
  f_dispose(): void {
    this.$_button = null;
  }
}

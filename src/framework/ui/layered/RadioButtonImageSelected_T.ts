/*
 * On a tap, makes this button the selected view of its selector and then passes the event to the
 * inherited handling; other touch events go there directly.
 */
import { EventType, type TouchEvent } from '../../../engine';
import type { RadioSelector_T } from '../RadioSelector_T';
import { ButtonImageSelected_T } from './ButtonImageSelected_T';
import { clearParts } from './View_T';

/** Radio button: selecting it deselects the other buttons of its group. */
export class RadioButtonImageSelected_T extends ButtonImageSelected_T {
  declare $_selector: RadioSelector_T | null;

  override f_start(): void {
    super.f_start();
    this.$_selector = null;
  }
  f_setSelector(selector: RadioSelector_T): void {
    this.$_selector = selector;
  }

  override f_handleEvent(e: TouchEvent): void {
    if (e.type === EventType.TOUCH_TAP) {
      // A tap on a selected or disabled button ends here, so neither the selector nor
      // `f_handleEventImp` gets it.
      if (this.f_getSelected() || this.isDisabled) return;
      if (this.$_selector) this.$_selector.f_selectedView = this;
    }
    this.f_handleEventImp(e);
  }

  protected override release(): void {
    clearParts(this, '$_selector');
    super.release();
  }
}

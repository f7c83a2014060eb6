import { ScreenView } from './ScreenView';

/** A screen that a tap beside it does not close. */
export class LastingView extends ScreenView {
  override f_hide(flag = false): boolean {
    return !flag && super.f_hide();
  }
}

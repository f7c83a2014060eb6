import { ScreenView } from './ScreenView';

/** Screen that is not closed by a tap outside. */
export class PersistentView extends ScreenView {
  override f_hide(flag = false): boolean {
    return !flag && super.f_hide();
  }
}

import { ScreenView } from './ScreenView';

/** Screen that stays open when the player taps outside. */
export class PersistentView extends ScreenView {
  override f_hide(flag = false): boolean {
    return !flag && super.f_hide();
  }
}

import { ScreenView } from '../../framework/ui/widgets/screens/ScreenView';

/** Base class of dialogs that are opened with the id of an activity. */
export class ActivityDialog extends ScreenView {
  id = 0;

  override f_show(id = 0): void {
    this.id = id;
    super.f_show();
  }
  override f_getBackData(): unknown[] {
    return [this.id];
  }
}

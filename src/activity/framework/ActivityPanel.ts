import { ViewId } from '../../core/ViewId';
import { ActivityConst } from './ActivityConst';
import { EUIActBasePanel } from './EUIActBasePanel';

/** The main activity hub. */
export class ActivityPanel extends EUIActBasePanel {
  constructor() {
    super(ViewId.ACTIVITY, ActivityConst.$_PANEL_ACTIVITY);
  }
  /** Opens a tab and passes `value` to its page. Some links pass this value as the third argument, `otherValue`. */
  override f_show(tab?: number, value?: number, otherValue?: number): void {
    super.f_show(tab, otherValue ?? value);
  }
}

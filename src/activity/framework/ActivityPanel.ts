import { ViewId } from '../../core/ViewId';
import { ActivityConst } from './ActivityConst';
import { EUIActBasePanel } from './EUIActBasePanel';

/** The main activity hub. */
export class ActivityPanel extends EUIActBasePanel {
  constructor() {
    super(ViewId.ACTIVITY, ActivityConst.$_PANEL_ACTIVITY);
  }
  /** Some links pass the value for the page as the third argument instead of the second. */
  override f_show(tab?: number, value?: number, otherValue?: number): void {
    super.f_show(tab, otherValue ?? value);
  }
}

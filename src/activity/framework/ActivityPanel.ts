import { ViewId } from '../../core/ViewId';
import { ActivityConst } from './ActivityConst';
import { EUIActBasePanel } from './EUIActBasePanel';

/** The main activity hub. */
export class ActivityPanel extends EUIActBasePanel {
  constructor() {
    super(ViewId.ACTIVITY, ActivityConst.$_PANEL_ACTIVITY);
  }
  /** Links may pass an entry of the page as the third argument. The page then receives it instead of `value`. */
  override f_show(tab?: number, value?: number, entry?: number): void {
    super.f_show(tab, entry ?? value);
  }
}

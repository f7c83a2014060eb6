import { ViewId } from '../../core/ViewId';
import { ActivityConst } from './ActivityConst';
import { EUIActBasePanel } from './EUIActBasePanel';

/** The main activity hub. */
export class ActivityPanel extends EUIActBasePanel {
  constructor() {
    super(ViewId.ACTIVITY, ActivityConst.$_PANEL_ACTIVITY);
  }
  /** Links pass the entry of the page as the third argument, after the part of the tab. */
  override f_show(tab?: number, value?: number, entry?: number): void {
    super.f_show(tab, entry ?? value);
  }
}

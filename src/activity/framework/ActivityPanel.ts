import { ViewId } from '../../core/ViewId';
import { ActivityConst } from './ActivityConst';
import { EUIActBasePanel } from './EUIActBasePanel';

/** The hub of most activities. */
export class ActivityPanel extends EUIActBasePanel {
  constructor() {
    super(ViewId.ACTIVITY, ActivityConst.$_PANEL_ACTIVITY);
  }
  /** Links name an entry of the page after its part. */
  override f_show(tab?: number, value?: number, entry?: number): void {
    super.f_show(tab, entry ?? value);
  }
}

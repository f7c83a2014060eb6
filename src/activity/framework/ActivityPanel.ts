import { ViewId } from '../../core/ViewId';
import { ActivityConst } from './ActivityConst';
import { EUIActBasePanel } from './EUIActBasePanel';

/** The hub of most activities. */
export class ActivityPanel extends EUIActBasePanel {
  constructor() {
    super(ViewId.ACTIVITY, ActivityConst.$_PANEL_ACTIVITY);
  }
}

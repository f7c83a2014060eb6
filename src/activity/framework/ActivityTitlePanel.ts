import { ViewId } from '../../core/ViewId';
import { ActivityConst } from './ActivityConst';
import { EUIActBasePanel } from './EUIActBasePanel';

/** The two hubs for themes. A theme is a festival with several activities. Its hub closes when it ends. */
export class ActivityTitlePanel extends EUIActBasePanel {
  constructor() {
    super(ViewId.ACTIVITY_TITLE, ActivityConst.$_PANEL_TITLE);
  }
}
export class ActivityTitlePanel2 extends EUIActBasePanel {
  constructor() {
    super(ViewId.ACTIVITY_TITLE2, ActivityConst.$_PANEL_TITLE2);
  }
}

/** The hub of goal races. It closes when no race is left. */
export class ActivityTitleRankPanel extends EUIActBasePanel {
  constructor() {
    super(ViewId.ACTIVITY_TITLE_RANK, ActivityConst.$_PANEL_TITLE_RANK);
  }
  protected override get closesWithoutTabs(): boolean {
    return true;
  }
}

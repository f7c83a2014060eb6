import { ViewId } from '../../core/ViewId';
import { ActivityConst } from './ActivityConst';
import { EUIActBasePanel } from './EUIActBasePanel';

/** The hubs of the themes. They close with theirs. */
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

/** The hub of races. It closes when none is left. */
export class ActivityTitleRankPanel extends EUIActBasePanel {
  constructor() {
    super(ViewId.ACTIVITY_TITLE_RANK, ActivityConst.$_PANEL_TITLE_RANK);
  }
}

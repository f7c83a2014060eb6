import { ActivityConst } from '../../../activity/framework/ActivityConst';
import { EUIActBasePanel } from '../../../activity/framework/EUIActBasePanel';
import { ViewId } from '../../../core/ViewId';

const PAGE_TOP = 250;

/** Hub of the VIP funds. */
export class FundVipActPanel extends EUIActBasePanel {
  constructor() {
    super(ViewId.FUND_VIP_ACT, ActivityConst.$_PANEL_ZUNXIANG);
  }
  /** The hub keeps its tabs while it is open. */
  protected override get restartEvent(): undefined {
    return undefined;
  }
  override f_layoutView(): void {
    super.f_layoutView();
    if (this.$__currentView) this.$__currentView.y = PAGE_TOP;
  }
}

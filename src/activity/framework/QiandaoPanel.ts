import { models } from '../../core/registry/models';
import { TabPanel } from '../../core/ui/TabPanel';
import { ViewId } from '../../core/ViewId';
import { GuideConst } from '../../home/guide/GuideConst';
import { QiandaoConst } from '../events/signin/QiandaoConst';
import { ActivityConst } from './ActivityConst';
import { EUIActBasePanel } from './EUIActBasePanel';

/** The welfare hub: sign-in, month cards and similar. */
export class QiandaoPanel extends EUIActBasePanel {
  constructor() {
    super(ViewId.QIANDAO, ActivityConst.$_PANEL_FULI);
  }

  /** Lets the guide point at the second tab of the sign-in page, which has the rewards for players who recharge. */
  override f_checkShowGuide(): void {
    const guide = models.f_getGuide();
    const { $_TAB_SIGN_NOBLE } = QiandaoConst;
    const step = GuideConst.$_TYPE_QIANDAO_TAB2;
    const index = this.f_getTabIndex($_TAB_SIGN_NOBLE);
    if (!this.$__tab || index === undefined) return;
    const { $_TAB_BTN_W: width, $_TAB_BTN_H: height } = TabPanel;
    if (this.f_tabIndex === index) guide.f_continueGuide(step);
    else if (guide.f_toCheckShowGuide(step)) {
      guide.pointAt(this, this.$__tab, () => this.f_setTabByType($_TAB_SIGN_NOBLE), {
        x: index * width,
        width,
        height,
      });
    }
  }
}

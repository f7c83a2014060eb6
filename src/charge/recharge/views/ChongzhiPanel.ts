import { ActivityConst, ActivityEvent } from '../../../activity/framework/ActivityConst';
import { EUIActBasePanel } from '../../../activity/framework/EUIActBasePanel';
import { GameManager } from '../../../core/GameManager';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { Manager_T } from '../../../framework/Manager_T';
import type { PathInfo_T } from '../../../framework/res/PathInfo_T';
import type { ScrollerBaseContainer } from '../../../framework/ui/scroll/ScrollerBaseContainer';
import { ScrollerContainer } from '../../../framework/ui/scroll/ScrollerContainer';
import { EUIItemList } from '../../../framework/ui/widgets/lists/EUIItemList';
import { ChonzhiPanelListSkin } from '../skins';
import { ChongzhiTopItem } from './ChongzhiTopItem';

const STRIP_TOP = 118;
const PAGE_TOP = 250;

class ChongzhiPanelList extends skinned(EUIItemList, ChonzhiPanelListSkin) {}

/** The recharge hub. */
export class ChongzhiPanel extends EUIActBasePanel {
  constructor() {
    super(ViewId.CHONGZHI, ActivityConst.$_PANEL_CHONGZHI);
  }
  protected override get restartEvent(): string {
    return ActivityEvent.$_CHONGZHI_VIEW_UPDATE;
  }
  /** Uses a container that supports entries of different widths, because the selected entry is wider. */
  protected override f_makeStrip(): ScrollerBaseContainer {
    this.f_initItemList(this.$__commonLayer, ChongzhiPanelList, 0, STRIP_TOP);
    const entries = Manager_T.$_pool.f_create(ScrollerContainer);
    entries.f_initialize(ChongzhiTopItem);
    entries.$_isItemScale = true;
    return entries;
  }
  protected override get f_ground(): PathInfo_T {
    return GameManager.$_path.f_getCommPath('recharge', 'jpg');
  }
  override f_layoutView(): void {
    super.f_layoutView();
    if (this.$__currentView) this.$__currentView.y = PAGE_TOP;
  }
}

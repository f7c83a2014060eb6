import { Panel4 } from '../../../../core/ui/Panel4';
import { ViewId } from '../../../../core/ViewId';
import { skinned } from '../../../../engine';
import { type Rows, rowsIn } from '../../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../../framework/ui/scroll/ScrollerItem2';
import { EUIView_T } from '../../../../framework/ui/widgets/parts/EUIView_T';
import { MaoXianConst } from '../../MaoXianConst';
import { mxwfHelpHeroSkin, mxwfHelpItemSkin, mxwfHelpSkin } from '../skins';

const { $_TAB_FRIEND, $_TAB_CLUB } = MaoXianConst;
/** Number of rows without content that `f_setData` shows by default. The client never calls this method. */
const PLACEHOLDERS = 8;

/**
 * Lists heroes that friends and guild members lend for adventures. The list is always empty, because no message of the
 * server contains such heroes. No button opens this panel.
 */
export class MaoXianHelpPanel extends Panel4 {
  constructor() {
    super(ViewId.MAO_XIAN_HELP, true);
  }
  override f_start(): void {
    this.$__addToAlert = true;
    super.f_start();
    this.f_start2();
    this.f_setBackSize(720, 943);
    this.f_setTitle('label_haoyou_title4_png', 148, 40);
    this.f_add($_TAB_FRIEND, 'label_haoyou_tab4_png', 'label_haoyou_tabb4_png');
    this.f_add($_TAB_CLUB, 'label_tab_member1_png', 'label_tab_member2_png');
  }
  override f_show(tab?: unknown): void {
    super.f_show();
    this.f_setTabByType(typeof tab === 'number' && !Number.isNaN(tab) ? tab : $_TAB_FRIEND);
  }
  f_getBackData(): unknown[] {
    return [this.$__tabType];
  }
  override f_createSubView(tab: number | undefined): void {
    super.f_createSubView(tab);
    this.$__currentView = this.$__commonLayer.addChild(new MaoXianHelpView());
  }
}

/** List of the players who lend heroes. */
export class MaoXianHelpView extends skinned(EUIView_T, mxwfHelpSkin) {
  declare private list: Rows<unknown>;

  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, MaoXianHelpItemView, { emptyText: 'adventureNoHelpers' });
    this.list.show([]);
  }
  f_setData(offers: readonly unknown[] = Array.from({ length: PLACEHOLDERS }, (_, i) => i)): void {
    this.drawLater(() => this.list.show(offers));
  }
}
export class MaoXianHelpItemView extends skinned(ScrollerItem2<unknown>, mxwfHelpItemSkin) {}
export class MaoXianHelpHeroItem extends skinned(ScrollerItem2<unknown>, mxwfHelpHeroSkin) {}

/*
 * Wraps the settings page in a panel frame: the constructor passes the view id, `f_start`
 * registers the tab, and `f_createSubView` builds the page and sets title and size.
 */
import { Panel4 } from '../../core/ui/Panel4';
import { ViewId } from '../../core/ViewId';
import { ConfigConst } from './ConfigConst';
import { ConfigView } from './ConfigView';

const TAB = 'label_tab_shezhi2_png';

/** The settings screen: a panel with a single tab. */
export class ConfigPanel extends Panel4 {
  constructor() {
    super(ViewId.CONFIG, true);
  }
  override f_start(): void {
    super.f_start();
    this.f_start2();
    this.f_add(ConfigConst.$_TabMain, TAB, TAB, true);
  }
  /**
   * `tabType` does not affect which page is built, as there is one tab.
   */
  override f_createSubView(tabType: number | undefined): void {
    super.f_createSubView(tabType);
    this.f_clearView();
    const page = new ConfigView();
    this.$__currentView = page;
    this.f_setTitle('label_shezhi_title_png', 148, 40);
    this.f_setBackSize(720, 920);
    this.$__commonLayer.addChild(page);
  }
  f_getBackData(): null {
    return null;
  }
}

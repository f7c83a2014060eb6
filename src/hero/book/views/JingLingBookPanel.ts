import { GameManager } from '../../../core/GameManager';
import { skinned } from '../../../engine';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { type BookTab, BookTabId, bookTabs } from '../bookTabs';
import { JingLingBookIconSkin, JingLingBookPanelSkin } from '../skins';

/** Distance between the left edges of two tabs, in pixels. */
const TAB_DISTANCE = 104;

/** Button that opens a collection. */
export class JingLingBookIconItem extends skinned(EUIView_T, JingLingBookIconSkin) {
  f_setData(tab: BookTab, choose: () => void): void {
    this.$_icon.source = tab.icon;
    this.$_red.reds = tab.red;
    this.button(choose, this.$_icon);
  }
}

/** Screen of the player's collections. Each page is created once and keeps its state while another one is shown. */
export class JingLingBookPanel extends skinned(ScreenView, JingLingBookPanelSkin) {
  private tab: number = BookTabId.HEROES;
  private argument: unknown = null;
  private pages: Map<number, ReturnType<BookTab['page']>> = new Map();
  private icons: Map<number, JingLingBookIconItem> = new Map();

  override f_configUI(): void {
    super.f_configUI();
    this.$_bg.url = GameManager.$_path.f_getHeroBookPath('bg2', 'jpg');
    this.button(this.close, this.$_closeBtn);
    for (const [i, [id, tab]] of bookTabs.shown().entries()) {
      const icon = this.$_tabs.addChild(this.own(new JingLingBookIconItem()));
      icon.f_move(i * TAB_DISTANCE, 0);
      icon.f_setData(tab, () => this.f_showTab(id));
      this.icons.set(id, icon);
    }
    this.drawLater(() => this.f_showTab(this.tab));
  }
  override f_show(tab?: number): void {
    super.f_show();
    if (tab) this.f_setData(tab);
  }
  /** `argument` is passed to the page when it is created. */
  f_setData(tab: number, argument: unknown = null): void {
    this.tab = tab;
    this.argument = argument;
    this.drawLater(() => this.f_showTab(this.tab));
  }
  override f_getBackData(): unknown[] {
    return [this.tab, this.pages.get(this.tab)?.f_getBackData?.()];
  }

  /** Shows a collection, or the heroes if it is still locked. */
  f_showTab(wanted: number): void {
    const id = bookTabs.get(wanted)?.isShown() ? wanted : BookTabId.HEROES;
    const tab = bookTabs.get(id);
    if (!tab) return;
    this.tab = id;
    this.$_topTxtImg.source = tab.title;
    if (!this.pages.has(id)) {
      const page = this.$_viewLayer.addChild(this.own(tab.page()));
      this.pages.set(id, page);
      page.f_setData(this.argument);
    }
    for (const [other, page] of this.pages) page.visible = other === id;
    for (const [other, icon] of this.icons) icon.$_select.visible = other === id;
  }
}

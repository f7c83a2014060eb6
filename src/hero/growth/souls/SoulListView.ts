import type { Image } from '../../../engine';
import type { Scroller_TT } from '../../../framework/ui/scroll/Scroller_TT';
import type { ScrollerBaseContainer } from '../../../framework/ui/scroll/ScrollerBaseContainer';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';

/** Base class of the bag and the book of war souls. Both have a tab for all souls and one for each category. */
export abstract class SoulListView extends ScreenView {
  /** Selected category, 0 for all. */
  $_category = 0;
  declare $_scroller: Scroller_TT;
  declare $_tab0: Image;
  declare $_tab1: Image;
  declare $_tab2: Image;
  declare $_tab3: Image;
  declare $_tab4: Image;

  abstract f_getList(category: number): readonly unknown[];
  protected abstract makeList(): ScrollerBaseContainer;

  private get tabs(): Image[] {
    return [this.$_tab0, this.$_tab1, this.$_tab2, this.$_tab3, this.$_tab4];
  }
  override f_configUI(): void {
    super.f_configUI();
    this.$_scroller.f_container = this.makeList();
    for (const [category, tab] of this.tabs.entries()) this.button(() => this.f_choose(category), tab);
    this.f_choose(0);
  }
  /** Selects a category and scrolls to the top. */
  f_choose(category: number): void {
    this.$_category = category;
    for (const [i, tab] of this.tabs.entries()) tab.source = `comN1_tab_0${i === category ? 1 : 2}_png`;
    this.drawLater(this.f_drawList);
  }
  protected f_drawList(): void {
    this.$_scroller.f_container?.f_setDataProvider(this.f_getList(this.$_category));
    this.$_scroller.f_scrollTo(0);
  }
}

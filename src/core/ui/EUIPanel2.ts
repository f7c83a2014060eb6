import type { Container } from '../../engine';
import { EventFunManager } from '../../framework/EventFunManager';
import { ScrollerEvent } from '../../framework/ui/scroll/ScrollerEvent';
import type { EUIItemList } from '../../framework/ui/widgets/lists/EUIItemList';
import { EUIPanel } from './EUIPanel';

/**
 * A panel with a strip of entries above its content. The selected entry and the selected tab together determine the
 * view.
 */
export abstract class EUIPanel2 extends EUIPanel {
  declare $__itemList: EUIItemList | null;

  /** Type of the selected entry, or NaN if no entry is selected. */
  abstract f_getViewType(): number;
  /** Data of the entry with this type. */
  abstract f_getData(viewType: number): unknown;

  override f_start(): void {
    this.$__itemList = null;
    super.f_start();
  }

  /** Call in `f_start`, before `f_start2`. */
  f_initItemList(parent: Container, listClass: new () => EUIItemList, x: number, y: number): void {
    const list = new listClass();
    this.$__itemList = list;
    list.f_move(x, y);
    const comm2 = list.f_getComm2Layer();
    const comm = list.f_getCommLayer();
    if (comm2) this.$__common2Layer.addChild(comm2);
    if (comm) this.$__commonLayer.addChild(comm);
    parent.addChild(list);
  }

  f_setViewData(tabType: number, viewType: number, force: unknown = null): void {
    const isTab = this.f_tabIndex === this.f_getTabIndex(tabType);
    const isEntry = this.f_getViewType() === viewType;
    if (isTab && isEntry && !force) return;
    if (isTab || !isEntry) this.selectEntry(viewType);
    if (!isTab) this.f_setTabByType(tabType);
  }
  private selectEntry(viewType: number): void {
    const container = this.$__itemList?.f_getScroller().f_container;
    if (container) container.f_selectData = this.f_getData(viewType);
  }

  override f_addEvent(): void {
    super.f_addEvent();
    const scroller = this.$__itemList?.f_getScroller();
    if (scroller) EventFunManager.f_addFun(scroller, ScrollerEvent.$_ITEM_SELECTED, this.f_onItemSelected, this);
  }
  /** Called when another entry is selected. Recreates the view of the current tab. */
  f_onItemSelected(): void {
    const type = this.f_getTabType(this.f_tabIndex);
    this.f_changeViewType();
    this.f_change(type, type);
    this.f_createSubView(type);
  }

  override f_dispose(): void {
    super.f_dispose();
    this.$__itemList?.f_dispose();
    this.$__itemList = null;
  }
}

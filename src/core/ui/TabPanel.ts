import { EventFunManager } from '../../framework/EventFunManager';
import { Manager_T } from '../../framework/Manager_T';
import type { ButtonImage_T } from '../../framework/ui/layered/ButtonImage_T';
import { StyleName_T } from '../../framework/ui/layered/ComponentConst';
import { Container_T } from '../../framework/ui/layered/Container_T';
import type { Tab_T } from '../../framework/ui/layered/Tab_T';
import type { TabButtonIconSelected_T } from '../../framework/ui/layered/TabButtonIconSelected_T';
import { TabData_T } from '../../framework/ui/layered/TabData_T';
import type { View_T } from '../../framework/ui/layered/View_T';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import type { EUIView_T, Subscription } from '../../framework/ui/widgets/parts/EUIView_T';
import { ObjectUtil_T } from '../../framework/util/ObjectUtil_T';
import { models } from '../registry/models';
import type { TabParams } from './TabParams';

const UP_BACK = Pic.TAB;
const SELECTED_BACK = Pic.TAB_CHOSEN;

/** Base class of `EUIPanel` and `Panel4`: a panel with a back button and a row of tabs. Each tab has its own view. */
export abstract class TabPanel extends Container_T {
  static readonly $_TAB_BTN_W = 126;
  static readonly $_TAB_BTN_H = 57;
  /** Height of a selected tab. */
  static readonly $_TAB_BTN_H_S = 57;
  /** Height of an unselected tab. */
  static readonly $_TAB_BTN_H_UP = 57;
  /** Height of the area for the label of a tab. */
  static readonly $_TAB_BTN_H_L = 45;
  /** Right edge of the row of tabs. */
  static readonly $_TAB_RIGHT = 715;

  declare $__viewID: number;
  declare $__isUpdateScale: boolean;
  /** Index of the tab that was added as selected, or -1. */
  declare $__defTabIdx: number;
  /** Maps `tabIndex_<type>` to the index of a tab, and `tabType_<index>` to its type. */
  declare $__tabDict: Map<string, number>;
  declare $__tab: Tab_T | null;
  declare $__tabType: number | undefined;
  /** The view of the selected tab. */
  declare $__currentView: EUIView_T | View_T | null;
  declare $__closeBtn: ButtonImage_T | null;

  /** Creates the view of a tab. */
  abstract f_createSubView(tabType: number | undefined): void;
  /** Called when another tab has been selected. */
  abstract f_____change(previousIndex: number, tab: Tab_T): void;
  /** Lays out the panel for the current size of the screen. */
  abstract f____resize(width?: number, height?: number): void;

  override f_start(): void {
    super.f_start();
    this.$__defTabIdx = -1;
    this.$__tabDict = new Map();
    this.$__tab = null;
    this.$__tabType = undefined;
    this.$__currentView = null;
    this.$__closeBtn = null;
  }

  get f_viewID(): number {
    return this.$__viewID;
  }
  /** Whether the panel is scaled down on small screens. */
  set f_isUpdateScale(v: boolean) {
    this.$__isUpdateScale = v;
    this.f____resize();
  }
  f_invalidScaleNow(): void {
    if (this.$__isUpdateScale) Manager_T.$_stage.f_updateScale(this);
  }

  // Tabs

  protected makeTab(): Tab_T {
    const tab = Manager_T.$_component.f_createTab();
    tab.f_paddingH = 0;
    tab.f_change(this.f_____change, this);
    tab.f_check(this.f_____check, this);
    this.$__tab = tab;
    return tab;
  }

  /** Adds a tab. If `selected` is true, its view is shown immediately. */
  protected addTab(
    tabType: number,
    upLabel: string,
    selectedLabel: string,
    selected: boolean,
    showRed: boolean,
    { $_upBackSkin = UP_BACK, $_selectedBackSkin = SELECTED_BACK, $_width, $_height }: TabParams = {},
  ): TabButtonIconSelected_T | undefined {
    const tab = this.$__tab;
    if (!tab) return undefined;
    const data = new TabData_T($_upBackSkin, $_selectedBackSkin, upLabel, selectedLabel);
    const index = tab.f_numChildren;
    data.$_width = $_width || TabPanel.$_TAB_BTN_W;
    data.$_height = $_height || TabPanel.$_TAB_BTN_H;
    data.$_upHeight = TabPanel.$_TAB_BTN_H_UP;
    data.$_selectHeight = TabPanel.$_TAB_BTN_H_S;
    data.$_labelHeight = TabPanel.$_TAB_BTN_H_L;
    data.$_selected = selected;
    data.$_showRed = showRed;
    data.$_tabType = tabType;
    data.$_index = index;
    if (selected) this.$__defTabIdx = index;
    this.$__tabDict.set(`tabIndex_${tabType}`, index);
    this.$__tabDict.set(`tabType_${index}`, tabType);
    return tab.f_add(data);
  }
  f_clearTabs(): void {
    this.$__tab?.f_clear();
    this.$__tabDict.clear();
    this.$__defTabIdx = -1;
  }

  f_getTabIndex(tabType: number): number | undefined {
    return this.$__tabDict.get(`tabIndex_${tabType}`);
  }
  f_getTabType(tabIndex: number): number | undefined {
    return this.$__tabDict.get(`tabType_${tabIndex}`);
  }
  get f_tabIndex(): number {
    return this.$__tab?.f_selectedIndex ?? -1;
  }
  set f_tabIndex(v: number) {
    if (this.$__tab) this.$__tab.f_selectedIndex = v;
  }
  /**
   * Selects the tab with this type. If it does not exist, selects the tab that was added as selected, or the first one.
   */
  f_setTabByType(tabType: number): void {
    this.f_tabIndex = this.f_getTabIndex(tabType) ?? Math.max(0, this.$__defTabIdx);
  }
  f_switchTabRed(tabType: number, show: boolean): void {
    const index = this.f_getTabIndex(tabType);
    if (index !== undefined) this.$__tab?.f_switchRed(index, show);
  }

  f_____check(button: TabButtonIconSelected_T): boolean {
    return this.f_check(button.$_tabType);
  }
  /** Override to return false for tabs that the player may not open. */
  f_check(_tabType: number): boolean {
    return true;
  }

  /** Removes the view of the current tab. */
  f_clearView(): void {
    ObjectUtil_T.f_disposeOne(this.$__currentView);
    this.$__currentView = null;
  }

  // Events

  f_addE(...[target, type, fun, thisObject = this, capture, priority]: Subscription): void {
    Manager_T.$_event.f_add(this, target, type, fun, thisObject, capture, priority);
  }
  f_addEvent(): void {
    Manager_T.$_stage.f_add(this.f____resize, this);
  }
  f_removeEvent(): void {
    Manager_T.$_stage.f_remove(this.f____resize, this);
    Manager_T.$_event.f_remove(this);
    EventFunManager.f_removeFunAll2(this);
  }

  // Closing

  protected makeCloseButton(): ButtonImage_T {
    const button = Manager_T.$_component.f_createButtonImage('comN1_btn_back_01_png', 95, 79, -15, 822);
    button.f_setStyleOffset(StyleName_T.$_DOWN_BACK_SKIN, 1, 1);
    button.f_click(this.f____click, this);
    this.$__closeBtn = button;
    return button;
  }
  f____click(): void {
    this.f_onClickClose();
  }
  f_onClickClose(): void {
    this.f_hidding();
  }
  /** Closes the panel and returns to the previous screen. */
  f_hidding(): void {
    Manager_T.$_view.f_hide(this.$__viewID, true);
  }
  f_hide(_flag = false): boolean {
    this.f_dispose();
    return true;
  }

  /** Lets the guide point to the area from the left edge of the panel to the right edge of the back button. */
  f_backGuideInfo(): boolean {
    const button = this.$__closeBtn;
    const info = models.f_getGuide().$_guideInfo;
    if (!button || !info) return false;
    info.f_updatePos(button.f_layers[0], -button.x);
    info.$_width = button.x + button.width;
    info.$_height = button.height;
    return true;
  }
}

import type { Container } from '../../../engine';
import { type CallBackInfo_T, replaceCallback } from '../../CallBackInfo_T';
import { InvalidationType_T } from '../../InvalidationType_T';
import { RadioSelector_T } from '../RadioSelector_T';
import { Container_T } from './Container_T';
import { TabButtonIconSelected_T } from './TabButtonIconSelected_T';
import type { TabData_T } from './TabData_T';
import { clearParts, View_T } from './View_T';

/**
 * Row of tabs, one of which is selected. When the selection changes, the callback set with `f_change` receives the
 * index of the previously selected tab.
 */
export class Tab_T extends Container_T {
  /** Contains the backgrounds of all tabs. */
  declare $_commLayer: Container;
  /** Contains the labels of all tabs. */
  declare $_uiLayer: Container;
  /** Contains the red dots of all tabs. */
  declare $_redLayer: Container;
  declare $_selectedIndex: number;
  declare $_selector: RadioSelector_T<TabButtonIconSelected_T>;
  declare $_paddingH: number;
  /** Number of tabs per row. */
  declare $_col: number;
  declare $_change: CallBackInfo_T | null;
  declare $_check: CallBackInfo_T | null;

  override f_initLayer(): void {
    this.$_commLayer = this.f_createLayer();
    this.$_uiLayer = this.f_createLayer();
    this.$_redLayer = this.f_createLayer();
    this.$_commLayer.touchChildren = true;
  }
  override f_start(): void {
    super.f_start();
    this.$_selectedIndex = -1;
    this.$_selector = new RadioSelector_T();
    this.$_selector.f_setChangeCB(this.f_onSelected, this);
    this.$_selector.f_setCheckCB(this.f_onCheck, this);
    this.$_paddingH = 5;
    this.$_col = 5;
    this.$_change = null;
    this.$_check = null;
  }

  get f_selectedIndex(): number {
    return this.$_selectedIndex;
  }
  set f_selectedIndex(v: number) {
    if (v === this.$_selectedIndex) return;
    const previous = this.$_selectedIndex;
    this.$_selectedIndex = v;
    if (this.$_selector.f_selectedIndex !== v) this.$_selector.f_selectedIndex = v;
    this.$_change?.f_runCallBack(previous, this);
  }
  /** Resets the index. Also call `$_selector.f_cancel()`, or a tap on the same tab will not call the callback. */
  f_resetSelectedIndex(): void {
    this.$_selectedIndex = -1;
  }
  f_onSelected(_item: TabButtonIconSelected_T): void {
    this.f_selectedIndex = this.$_selector.f_selectedIndex;
  }
  f_onCheck(item: TabButtonIconSelected_T): boolean {
    return this.$_check ? !!this.$_check.f_runCallBack(item) : true;
  }

  get f_paddingH(): number {
    return this.$_paddingH;
  }
  set f_paddingH(v: number) {
    this.$_paddingH = v;
    this.f_invalidate(InvalidationType_T.$_LAYOUT);
  }

  f_add(data: TabData_T): TabButtonIconSelected_T {
    return this.f_addAt(data, this.$_selector.f_selecteds.length);
  }
  /** Adds a tab at the end. `index` must be the current number of tabs. */
  f_addAt(data: TabData_T, index: number): TabButtonIconSelected_T {
    const button = View_T.f_create(TabButtonIconSelected_T);
    button.f_setSkins(data);
    button.f_setAllSize(data.$_width, data.$_upHeight, data.$_height, data.$_labelHeight);
    button.$_tabType = data.$_tabType;
    this.f_addChild(button, ...this.$_layers);
    this.$_selector.f_addAt(button, index);
    button.f_setSelector(this.$_selector);
    if (data.$_showRed) button.f_switchRed(true);
    if (data.$_selected) this.f_selectedIndex = index;
    return button;
  }
  f_getAt(index: number): TabButtonIconSelected_T | null {
    return this.$_selector.f_getAt(index);
  }
  f_switchRed(index: number, show: boolean): void {
    this.f_getAt(index)?.f_switchRed(show);
  }
  f_removeAt(index: number, pool = false): void {
    this.$_selector.f_removeAt(index);
    this.f_removeChildAt(index, pool);
  }
  f_clear(): void {
    this.$_selector.f_clear();
    this.f_removeChildren();
    this.f_resetSelectedIndex();
  }

  override f_draw(): void {
    super.f_draw();
    if (this.f_isInvalid(InvalidationType_T.$_LAYOUT)) this.f_drawLayout();
  }
  /**
   * Arranges the tabs. The first row runs from left to right. All further rows begin at the right end and run from
   * right to left.
   */
  f_drawLayout(): void {
    let x = 0;
    let y = 0;
    let right = 0;
    let bottom = 0;
    for (const [i, tab] of this.$_children.entries()) {
      const distance = tab.width + this.$_paddingH;
      if (i > 0 && i % this.$_col === 0) {
        x = right - distance;
        y += tab.height;
      }
      tab.f_move(x, y);
      right = Math.max(right, x + tab.width);
      bottom = Math.max(bottom, y + tab.height);
      x += i < this.$_col ? distance : -distance;
    }
    this.$_width = right;
    this.$_height = bottom;
  }

  /** Sets the function that is called when another tab has been selected. */
  f_change(fun: (previousIndex: number, tab: this) => void, owner: unknown): void {
    this.$_change = replaceCallback(this.$_change, fun, owner);
  }
  /** Sets the function that decides whether the player may select a tab. */
  f_check(fun: (button: TabButtonIconSelected_T) => boolean, owner: unknown): void {
    this.$_check = replaceCallback(this.$_check, fun, owner);
  }

  protected override release(): void {
    this.$_selector?.f_dispose();
    this.$_change?.f_pool();
    this.$_check?.f_pool();
    clearParts(this, '$_selector', '$_change', '$_check', '$_commLayer', '$_uiLayer', '$_redLayer');
    super.release();
  }
}

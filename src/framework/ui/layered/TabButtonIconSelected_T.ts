import { type Container, EventType, type TouchEvent } from '../../../engine';
import type { RadioSelector_T } from '../RadioSelector_T';
import { Pic } from '../widgets/looks/Pic';
import { ButtonIconSelected_T } from './ButtonIconSelected_T';
import { ButtonState_T, StyleName_T } from './ComponentConst';
import { Image_T } from './Image_T';
import type { TabData_T } from './TabData_T';
import { clearParts, View_T } from './View_T';

const RED_DOT = Pic.RED;
/** Distance from the left edge of the red dot to the right edge of the tab. */
const RED_RIGHT = 28;
/** y position of the red dot in the tab. */
const RED_Y = -12;
/** Horizontal offset of the label in the first tab. */
const FIRST_LABEL_X = -18;

/** Tab whose label is a picture. A selected tab can have another height, and a tab can show a red dot. */
export class TabButtonIconSelected_T extends ButtonIconSelected_T {
  static readonly $_RED_SKIN = 'redSkin';

  /** Height of the tab while it is not selected. */
  declare $_upHeight: number;
  /** Height of the tab while it is selected. */
  declare $_selectHeight: number;
  /** The label is centred vertically in the upper part of the tab. This is the height of that part. */
  declare $_labelHeight: number;
  declare $_commonLayer1: Container;
  /** The red dot. It is created when it is first shown, and is only a child while it is visible. */
  declare $_red: Image_T | null;
  declare $_selector: RadioSelector_T | null;
  declare $_tabType: number;
  declare $_index: number;

  override f_initLayer(): void {
    super.f_initLayer();
    this.$_commonLayer1 = this.f_createLayer();
  }
  override f_start(): void {
    super.f_start();
    this.$_upHeight = 0;
    this.$_selectHeight = 0;
    this.$_labelHeight = 0;
    this.$_red = null;
    this.$_selector = null;
    this.$_index = 0;
    this.$_downOffset = false;
  }
  override f_setDefaultStyle(): void {
    super.f_setDefaultStyle();
    this.f_setStyle(TabButtonIconSelected_T.$_RED_SKIN, null);
  }

  f_setAllSize(width: number, upHeight: number, selectHeight: number, labelHeight: number): void {
    this.f_setSize(width, upHeight);
    this.$_upHeight = upHeight;
    this.$_selectHeight = selectHeight;
    this.$_labelHeight = labelHeight;
  }
  f_setSkins(data: TabData_T): void {
    this.f_setStyle(TabButtonIconSelected_T.$_RED_SKIN, RED_DOT);
    this.f_setStyle(StyleName_T.$_UP_BACK_SKIN, data.$_upBackSkin);
    this.f_setStyle(StyleName_T.$_SELECT_BACK_SKIN, data.$_selectedBackSkin);
    this.f_setStyle(StyleName_T.$_UP_ICON_SKIN, data.$_upIconSkin);
    this.f_setStyle(StyleName_T.$_SELECT_ICON_SKIN, data.$_selectedfIconSkin);
  }

  override f_stateChange(): void {
    super.f_stateChange();
    if (this.$_buttonState === ButtonState_T.$_UP) this.height = this.$_upHeight;
    else if (this.f_getSelected()) this.height = this.$_selectHeight;
  }
  protected override get iconAreaHeight(): number {
    return this.$_labelHeight;
  }

  /** Shows or hides the red dot. */
  f_switchRed(show: boolean): void {
    if (!show) {
      if (this.$_red) this.f_removeChild(this.$_red);
      return;
    }
    if (!this.$_red) {
      this.$_red = View_T.f_create(Image_T);
      this.$_red.source = this.f_getStyle(TabButtonIconSelected_T.$_RED_SKIN);
      this.$_red.f_move(this.$_width - RED_RIGHT, RED_Y);
    }
    if (!this.$_red.parent) this.f_addChild(this.$_red, this.$_commonLayer1);
  }

  f_setSelector(selector: RadioSelector_T): void {
    this.$_selector = selector;
  }
  /** Called by a `List_T` whose items are tabs. There, a selected tab has the same height as the others. */
  f_setData(data: TabData_T): void {
    this.f_setAllSize(data.$_width, data.$_height, data.$_height, data.$_labelHeight);
    this.f_setSkins(data);
    this.f_setIconOffset(data.$_index === 0 ? FIRST_LABEL_X : 0, 0);
    this.f_switchRed(data.$_showRed);
    if (data.$_selected && this.$_selector) this.$_selector.f_selectedView = this;
  }
  f_clearData(): void {}

  /** Selects the tab after a tap, unless the check function of the selector forbids it. */
  override f_handleEvent(e: TouchEvent): void {
    if (e.type === EventType.TOUCH_TAP) {
      if (this.f_getSelected()) {
        if (this.$_isSelectedClick) this.$_clickFun?.f_runCallBack(e, this);
        return;
      }
      if (!this.$_selector?.f_doCheck(this)) return;
      this.$_selector.f_selectedView = this;
    }
    this.f_handleEventImp(e);
  }

  protected override release(): void {
    this.$_red?.f_pool();
    clearParts(this, '$_red', '$_commonLayer1', '$_selector', '$_tabType');
    super.release();
  }
}

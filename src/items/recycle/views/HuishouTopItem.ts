/*
 * Draws the entries of the selector for the kind of items and turns a tap into a new selection.
 * `HuishouPanel` builds the data, fills the list and reads `$_viewType` back from the selected
 * entry.
 */
import { models } from '../../../core/registry/models';
import { EventType, skinned } from '../../../engine';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { HuishouTopItemSkin } from '../skins';

/** A kind of items, such as heroes. The player selects one at the top of the tab for rebirths. */
export class HuishouTopData {
  constructor(
    readonly $_viewType: number,
    readonly $_icon: string,
    readonly $_desc: string,
  ) {}
}

export class HuishouTopItem extends skinned(ScrollerItem2<HuishouTopData>, HuishouTopItemSkin) {
  static readonly W = 158;
  static readonly H = 143;

  override f_initUI(): void {
    super.f_initUI();
    this.f_canSelected = true;
  }
  override f_drawData(data: HuishouTopData): void {
    this.$_iconImg.source = data.$_icon;
    this.$_txt.text = data.$_desc;
    // The highlight depends on `$_data`, so it must be worked out again when the cell gets other
    // data.
    this.f_onItemSelected();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_back, EventType.TOUCH_TAP, this.f_onTap);
  }
  f_onTap(): void {
    // Tapping the selected entry again must not discard the chosen item.
    if (this.f_selectData === this.$_data) return;
    const model = models.f_huishou;
    // Clear the choice before switching, so that an item of the old kind is not carried over to
    // the new one.
    model.$_uiSelectInfo = null;
    model.f_selectItemId = 0;
    this.f_setSelectData(this.$_data);
  }
  override f_onItemSelected(): void {
    this.$_selectImg.visible = this.f_selectData === this.$_data;
  }
}

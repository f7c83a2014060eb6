/*
 * Draws one tab of `ComposeView`, which supplies the slot and index through `f_setData`, reports
 * the chosen index through `f_setSelect` and learns of taps through `$_onClick`. The red mark
 * follows compose and item events.
 */
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { ItemsEvent } from '../../../items/stores/ItemsConst';
import { EqmEvent } from '../EqmConst';
import { ZbhcTabSkin } from '../skins';

const icons = ['zbhc_wuqi_png', 'zbhc_xiezi_png', 'zbhc_yifu_png', 'zbhc_toukui_png'];

/** Tab of the compose screen with the pieces for one slot. */
export class ComposeTab extends skinned(EUIView_T, ZbhcTabSkin) {
  $_part = 0;
  $_index = 0;
  /** Called with `$_index`. */
  $_onClick: ((index: number) => void) | null = null;

  override f_configUI(): void {
    super.f_configUI();
    this.button(() => this.$_onClick?.(this.$_index), this.$_btnBack, this.$_iconImg);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.eqm, [EqmEvent.$_UPDATE_COMPOSE], this.f_showRed);
    // The server may send the changed items after its answer.
    this.follow(models.f_getItems(), [ItemsEvent.$_ITEM_UPDATE_EVENT], this.f_showRed);
  }
  f_setData(slot: number, index: number): void {
    this.$_part = slot;
    this.$_index = index;
    // Slots count from 1, so slot 3 uses `icons[2]`.
    this.$_iconImg.source = icons[slot - 1];
    // Draws the mark at once, as the events only cover later changes. It reads `$_part`, which
    // must be set before.
    this.f_showRed();
  }
  f_setSelect(selected: number): void {
    this.$_pointImg.source = selected === this.$_index ? 'zbhc_point_green_png' : 'zbhc_point_png';
  }
  f_showRed(): void {
    this.$_redImg.visible = models.eqm.f_composePartRed(this.$_part);
  }
}

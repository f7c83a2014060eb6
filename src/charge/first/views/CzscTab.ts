/*
 * Shows one tier's tab and reports taps on it. The view owns the selection and calls back to
 * redraw the pictures and red dot.
 */
import { models } from '../../../core/registry/models';
import { EventType, skinned } from '../../../engine';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { CzscTabSkin } from '../skins';
import type { ChaozhiShouchongCVO } from '../tables';

/** The tab of a tier: an amount of money that the player must recharge to get its rewards. */
export class CzscTab extends skinned(EUIView_T, CzscTabSkin) {
  constructor(
    private readonly row: ChaozhiShouchongCVO,
    private readonly choose: () => void,
  ) {
    super();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    // A tap changes nothing here; the view calls `f_select` on its tabs if the page changes.
    this.f_addE(this.$_back, EventType.TOUCH_TAP, () => this.choose());
  }
  f_select(isSelected: boolean): void {
    const { $_limit2, $_gift2 } = this.row;
    this.$_back.source = isSelected ? 'czsc_di07_png' : 'czsc_di08_png';
    // The suffixes differ: selected, `$_limit2` gets none but `$_gift2` gets `2`; otherwise both
    // get `1`.
    this.$_limit.source = isSelected ? `${$_limit2}_png` : `${$_limit2}1_png`;
    this.$_gift.source = isSelected ? `${$_gift2}2_png` : `${$_gift2}1_png`;
  }
  f_drawRed(): void {
    this.$_red.visible = models.f_getChaozhishouchong().f_isReady(this.row.$_money);
  }
}

import { controls } from '../../../core/registry/controls';
import { skinned } from '../../../engine';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { CellAction, SPRING_PRICE } from '../MaoXianConst';
import { mxwf07Skin } from '../skins';

/** A spring that restores the HP of the whole team for diamonds. */
export class MaoXianMagicView extends skinned(ScreenView, mxwf07Skin) {
  private cell = 0;

  override f_configUI(): void {
    super.f_configUI();
    this.$_price.text = `${SPRING_PRICE}`;
    this.button(this.drink, this.$_ok);
  }
  f_setGridId(cell: number): void {
    this.cell = cell;
  }
  private drink(): void {
    controls.$_maoXian.f_sendHandlerEvent(this.cell, CellAction.HANDLED);
    this.close();
  }
}

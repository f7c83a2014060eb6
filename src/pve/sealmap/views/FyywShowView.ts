import { skinned } from '../../../engine';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { fyyw4Skin } from '../skins';
import type { FfywInfoCVO } from '../tables';

/** Window with the possible rewards of a point on the seal map. */
export class FyywShowView extends skinned(ScreenView, fyyw4Skin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.close, this.$_sureBtn);
    this.button(this.close, this.$_close);
  }
  f_setData(row: FfywInfoCVO): void {
    this.$_scrollerContain0.items = row.$_award;
    this.$_scrollerContain1.items = row.f_drops;
  }
}

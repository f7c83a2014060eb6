import { skinned } from '../../../engine';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { SpTreaTipsItemSkin } from '../skins';

/** The figure beside a spot where the player can dig. It gives a hint about the spot. */
export class SpTreaTipsItem extends skinned(EUIView_T, SpTreaTipsItemSkin) {
  private text = '';

  override f_configUI(): void {
    super.f_configUI();
    this.$_text.text = this.text;
  }
  f_setData(text: string): void {
    this.text = text;
    if (this.$_text) this.$_text.text = text;
  }
}

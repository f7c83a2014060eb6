import { skinned } from '../../engine';
import { ItemRenderer_TT } from '../../framework/ui/widgets/lists/ItemRenderer_TT';
import { GMContentItemSkin } from './skins';

/** One line of the console's output. */
export class GMContentItem extends skinned(ItemRenderer_TT<string>, GMContentItemSkin) {
  protected override dataChanged(): void {
    this.$_text.text = this.data;
    this.height = this.$_text.textHeight + 5;
  }
}

import { skinned } from '../../../engine';
import { ItemRenderer_TT } from '../../../framework/ui/widgets/lists/ItemRenderer_TT';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { mbxt4ItemSkin } from '../skins';

/** A line of the text about the bonus that an artifact has at its highest grade. */
export class AimTaskLevelItem extends skinned(ItemRenderer_TT<string>, mbxt4ItemSkin) {
  protected override dataChanged(): void {
    this.f_dataChange(this.data);
  }
  f_dataChange(text: string): void {
    HtmlUtil_T.f_setHtml(this.$_fullleveltext, text);
  }
}

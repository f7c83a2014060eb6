import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { MaoXianConst } from '../MaoXianConst';
import { maoXianSpecSkin } from '../skins';

/** Space around the count, in pixels. */
const COUNT_PADDING = 16;

/** Replaces the bottom menu while the player chooses the monsters that the magic item removes. */
export class MaoXianSpecBottomView extends skinned(EUIView_T, maoXianSpecSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.$_icon.item = MaoXianConst.$_ITEM_MAGIC;
    this.drawCount();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.followHoldings(this.drawCount);
  }
  private drawCount(): void {
    const count = models.f_getItems().f_getMaoXianStore().f_getCountByBase(MaoXianConst.$_ITEM_MAGIC);
    this.$_cnt.text = `${count}`;
    this.$_cntBack.width = this.$_cnt.width + COUNT_PADDING;
  }
}

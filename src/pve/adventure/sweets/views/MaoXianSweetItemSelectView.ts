import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { ViewId } from '../../../../core/ViewId';
import { skinned } from '../../../../engine';
import { InvalidationType_T } from '../../../../framework/InvalidationType_T';
import { word } from '../../../../framework/LangManager_T';
import { rowsIn } from '../../../../framework/ui/scroll/rowsIn';
import type { ScrollerContainer2 } from '../../../../framework/ui/scroll/ScrollerContainer2';
import { ScrollerItem2 } from '../../../../framework/ui/scroll/ScrollerItem2';
import { ItemSelectView } from '../../../../hero/equipment/views/ItemSelectView';
import { ItemsEvent } from '../../../../items/stores/ItemsConst';
import type { ItemsModelInfo } from '../../../../items/stores/ItemsModelInfo';
import { likedSweetsOf } from '../portraits';
import { mxwfSweetSelectSkin } from '../skins';

/** Lets the player give a hero one of the sweets that the hero likes. */
export class MaoXianSweetItemSelectView extends ItemSelectView {
  /** Card of the hero who gets the sweet. */
  static $_selectId = 0;

  private card = 0;

  f_setHeroId(card: number): void {
    this.card = card;
    MaoXianSweetItemSelectView.$_selectId = card;
    this.f_invalidate(InvalidationType_T.$_DATA);
  }
  override f_configUI(): void {
    super.f_configUI();
    this.$_titleImg.source = 'label_mxwf_sweet_png';
  }
  protected override makeList(): ScrollerContainer2 {
    return rowsIn(this.$_scroller, MaoXianSweetSelectItem);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const redraw = () => this.f_invalidate(InvalidationType_T.$_DATA);
    this.f_addE(models.f_getItems(), ItemsEvent.$_ITEM_UPDATE_EVENT, redraw);
  }
  override f_getDatas(): readonly ItemsModelInfo[] {
    const liked = likedSweetsOf(this.card);
    const all = models.f_getItems().f_getMaoXianStore().f_getMaoXianList();
    const sweets = all.filter(({ f_base_id }) => liked.includes(f_base_id));
    this.$_descTxt.visible = !sweets.length;
    if (!sweets.length) this.$_descTxt.html = word('maoXianIV2');
    return sweets;
  }
  override f_getViewID(): number {
    return ViewId.MAO_XIAN_SWEET;
  }
  override f_onClickCloseBtn(): void {
    this.close();
  }
}

export class MaoXianSweetSelectItem extends skinned(ScrollerItem2<ItemsModelInfo>, mxwfSweetSelectSkin) {
  override f_initUI(): void {
    this.button(this.give, this.$_ok);
  }
  override f_drawData(sweet: ItemsModelInfo): void {
    this.$_icon.item = sweet;
    this.$_text.html = `${sweet.f_colorName}<br/>${word('maoXianIV1')}${sweet.$_quantity}`;
  }
  private give(): void {
    const { $_selectId } = MaoXianSweetItemSelectView;
    if (this.$_data) controls.$_maoXian.f_sendGift($_selectId, this.$_data.f_base_id);
  }
}

import { models } from '../../../core/registry/models';
import { EventType, skinned } from '../../../engine';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import type { ItemsModelInfo } from '../../stores/ItemsModelInfo';
import { HuishouEvent } from '../HuishouConst';
import { HouseItemSkin } from '../skins';

/** An item in the list. A tap puts it into a slot for decomposing, and a second tap removes it. */
export class HouseItem extends skinned(ScrollerItem2<ItemsModelInfo>, HouseItemSkin) {
  override f_drawData(item: ItemsModelInfo): void {
    this.$_icon.item = item;
    HtmlUtil_T.f_setHtml(this.$_nameTxt, item.f_colorName);
    this.f_onItemSelect();
  }
  override f_clearData(): void {
    super.f_clearData();
    this.$_icon.item = null;
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(models.f_huishou, HuishouEvent.$_UPDATE_SLEECTED, this.f_onItemSelect);
    this.f_addE(this.$_iconBack, EventType.TOUCH_TAP, this.f_onClick);
  }
  f_onClick(): void {
    models.f_getHeroHouse().f_changeSelectHeroID = this.$_data?.id ?? 0;
  }
  f_onItemSelect(): void {
    this.$_selectLayer.visible = !!this.$_data && models.f_huishou.$_selectIds.includes(this.$_data.id);
  }
}

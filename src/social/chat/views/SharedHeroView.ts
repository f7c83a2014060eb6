import { skinned } from '../../../engine';
import { HeroInfoView } from '../../../hero/screens/views/HeroInfoView';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import type { ItemsCVO } from '../../../items/stores/tables';
import { SharedHeroViewSkin } from '../skins';

/** Shows a hero that another player has shared, with his equipment. */
export class SharedHeroView extends skinned(HeroInfoView, SharedHeroViewSkin) {
  override f_setData(hero: ItemsModelInfo, items?: string | readonly ItemsModelInfo[]): void;
  override f_setData(hero: ItemsModelInfo | ItemsCVO, items?: string | readonly ItemsModelInfo[]): void {
    super.f_setData(hero, '$_playerName' in hero ? hero.$_playerName : undefined);
    const { $_item1, $_item2, $_item3, $_item4, $_item5, $_item6 } = this;
    for (const [i, icon] of [$_item1, $_item2, $_item3, $_item4, $_item5, $_item6].entries()) {
      icon.item = Array.isArray(items) ? items[i] : null;
      icon.visible = !!icon.item;
    }
  }
}

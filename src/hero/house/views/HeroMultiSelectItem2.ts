import { models } from '../../../core/registry/models';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { HeroMultiSelectItem } from '../../growth/star/HeroMultiSelectItem';
import { HeroHouseEvent } from '../HeroHouseConst';

/** A hero that the player can select as material for an exchange. */
export class HeroMultiSelectItem2 extends HeroMultiSelectItem {
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.f_getHeroHouse(), [HeroHouseEvent.$_EXCHANGE_SELECTED], this.drawSelected);
  }
  protected override isSelected(hero: ItemsModelInfo): boolean {
    return models.f_getHeroHouse().f_getChangeIsSelect(hero);
  }
  protected override toggle(): void {
    if (this.$_data) models.f_getHeroHouse().f_changeSelect(this.$_data);
  }
}

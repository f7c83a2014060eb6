import { GameManager } from '../../../core/GameManager';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { HeroMultiSelectItem } from '../../growth/star/HeroMultiSelectItem';
import { HeroHouseEvent } from '../HeroHouseConst';

/** A copy that an exchange can take. */
export class HeroMultiSelectItem2 extends HeroMultiSelectItem {
  override f_addEvent(): void {
    super.f_addEvent();
    const draw = () => this.later(this.drawPicked);
    this.f_addE(GameManager.$_model.f_getHeroHouse(), HeroHouseEvent.$_EXCHANGE_SELECTED, draw);
  }
  protected override f_isPicked(hero: ItemsModelInfo): boolean {
    return GameManager.$_model.f_getHeroHouse().f_getChangeIsSelect(hero);
  }
  protected override pick(): void {
    if (this.$_data) GameManager.$_model.f_getHeroHouse().f_changeSelect(this.$_data);
  }
}

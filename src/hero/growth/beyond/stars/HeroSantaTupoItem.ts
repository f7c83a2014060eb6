import { ItemsConst } from '../../../../items/stores/ItemsConst';
import { ItemsModelInfo } from '../../../../items/stores/ItemsModelInfo';
import type { ItemsCVO } from '../../../../items/stores/tables';
import { HeroTupoItem } from '../../star/HeroTupoItem';
import { starsOfCopies } from '../../star/StarSubject';

/**
 * An entry in the list of costs for a star above the tenth. Such a star can cost copies of the hero. Each copy must
 * have had a certain number of star-ups.
 */
export class HeroSantaTupoItem extends HeroTupoItem {
  override f_getNeedTupo(hero: ItemsModelInfo): number {
    return starsOfCopies(hero);
  }
  override f_setIconInfo(
    copy: ItemsModelInfo | undefined,
    row: ItemsCVO | undefined,
    hero: ItemsModelInfo | undefined,
  ): void {
    if (copy || !hero || row?.$_group !== ItemsConst.$_GROUP_HERO) {
      super.f_setIconInfo(copy, row, hero);
      return;
    }
    const wanted = new ItemsModelInfo();
    wanted.f_base_id = row.id;
    wanted.f_tupo = this.f_getNeedTupo(hero);
    this.$_icon.item = wanted;
  }
}

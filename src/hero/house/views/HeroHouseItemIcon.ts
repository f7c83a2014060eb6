import { GainLossVO } from '../../../core/config/GainLossVO';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import type { CardTupoOtherCntCVO } from '../../cards/growthTables';
import { HeroTupoItem, heldOfNeeded } from '../../growth/star/HeroTupoItem';
import type { StarSubject } from '../../growth/star/StarSubject';
import { heroStore } from '../../lineup/heroStore';

/** Value of `num` that marks the first entry in the list of costs. This entry shows the hero who gets the new star. */
const MAIN = -1;
/** Creates the first entry in the list of costs. `item` is the item id of the hero. */
export const mainCost = (item: number): GainLossVO => {
  const cost = new GainLossVO(`item,${item},1`);
  cost.num = MAIN;
  return cost;
};

/** An entry in the list of costs on the compose tab of the hero house. Composing adds a star to a hero. */
export class HeroHouseItemIcon extends HeroTupoItem {
  override f_getSubject(): StarSubject | undefined {
    return models.f_getHeroHouse().f_subject;
  }
  protected override get selectionView() {
    return ViewId.HERO_MULTI_SELECT3;
  }
  protected override needsSelection(needed: CardTupoOtherCntCVO, selected: number): boolean {
    return selected < needed.$_count && super.needsSelection(needed, selected);
  }
  protected override drawCost(cost: GainLossVO): void {
    const subject = this.f_getSubject();
    if (cost.num !== MAIN) {
      super.drawCost(cost);
      if (subject?.item !== cost.$_baseId) return;
      const copies = models.f_hero.f_getSelfLossIdList(cost.$_baseId, cost.num, subject.id);
      this.$_nameTxt.html = heldOfNeeded(copies.length, cost.num);
      return;
    }
    const main = heroStore().f_getItemById(subject?.id ?? 0);
    this.f_setIconInfo(main, cost.cvo, main);
    this.$_icon.isMissing = !main;
    this.$_nameTxt.html = heldOfNeeded(main ? 1 : 0, 1);
  }
}

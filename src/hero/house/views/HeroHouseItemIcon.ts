import { GainLossVO } from '../../../core/config/GainLossVO';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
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
  override f_configUI(): void {
    super.f_configUI();
    this.$_nameTxt.textColor = GameColor.$_WHITE;
  }
  override f_getSubject(): StarSubject | undefined {
    return models.f_getHeroHouse().f_subject;
  }
  protected override get selectionView() {
    return ViewId.HERO_MULTI_SELECT3;
  }
  /** Returns the name of the required heroes, in the colour of their own quality. */
  protected override nameOf(needed: CardTupoOtherCntCVO): string {
    return needed.f_itemsCVO?.f_colorName ?? '';
  }
  protected override needsSelection({ $_itemBase, $_star, $_count }: CardTupoOtherCntCVO, selected: number): boolean {
    const { $_isHeroCanTupo, $_tupoSelfNeed, $_tupoSelectList } = models.f_hero;
    if (selected >= $_count || !$_isHeroCanTupo) return false;
    const card = this.f_getSubject()?.item;
    return heroStore().f_getStarCount($_itemBase, $_star, card, $_tupoSelfNeed, $_tupoSelectList) >= $_count;
  }
  protected override drawCost(cost: GainLossVO): void {
    const { $_baseId: item, num } = cost;
    const subject = this.f_getSubject();
    const isMain = num === MAIN;
    const needed = isMain ? 1 : num;
    let held = cost.f_selfCount;
    if (isMain) held = subject?.id ? 1 : 0;
    else if (subject?.item === item) held = models.f_hero.f_getSelfLossIdList(item, num, subject.id).length;
    this.$_icon.item = cost.cvo;
    this.$_icon.isMissing = held < needed;
    this.$_nameTxt.html = heldOfNeeded(held, needed);
  }
}

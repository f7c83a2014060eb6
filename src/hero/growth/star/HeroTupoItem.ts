import type { GainLossVO } from '../../../core/config/GainLossVO';
import { QualityConst } from '../../../core/config/QualityConst';
import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { models } from '../../../core/registry/models';
import { GameUtil } from '../../../core/role/GameUtil';
import { ViewId } from '../../../core/ViewId';
import { EventType, skinned } from '../../../engine';
import { InvalidationType_T } from '../../../framework/InvalidationType_T';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { ItemCountType } from '../../../items/stores/ItemsConst';
import { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import type { ItemsCVO } from '../../../items/stores/tables';
import { CardTupoOtherCntCVO } from '../../cards/growthTables';
import { HeroConst } from '../../cards/HeroConst';
import { HeroEvent } from '../../lineup/HeroEvent';
import { heroStore } from '../../lineup/heroStore';
import { type StarSubject, subjectOf } from './StarSubject';
import { HeroTupoItemSkin } from './skins';

/** Returns a text such as `3/5`: 3 held, 5 needed. The first number is red if it is too small. */
export const heldOfNeeded = (held: number, needed: number) => {
  const text = GameUtil.f_getNumShortStr3(held);
  const coloured = held < needed ? HtmlUtil_T.f_addColorTag(text, GameColor.$_RED) : text;
  return `${coloured}/${GameUtil.f_getNumShortStr3(needed)}`;
};

/** Returns a hero with the required card and stars, for the icon. */
function heroWithStars({ $_itemBase, $_star }: CardTupoOtherCntCVO): ItemsModelInfo {
  const hero = ItemsModelInfo.from({ f_base_id: $_itemBase, $_quantity: 1 });
  hero.f_tupo = $_star - (hero.cvo?.f_baseStar ?? 0);
  return hero;
}

/** An entry in the list of costs of a star: items, or heroes that the player selects after a tap. */
export class HeroTupoItem extends skinned(ScrollerItem2<GainLossVO | CardTupoOtherCntCVO>, HeroTupoItemSkin) {
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_click, EventType.TOUCH_TAP, this.openSelection);
    this.f_addE(models.f_hero, HeroEvent.$_TUPO_SELECTED, () => this.f_invalidate(InvalidationType_T.$_DATA));
  }
  override f_clearData(): void {
    super.f_clearData();
    this.$_icon.item = null;
  }

  /**
   * A star can cost copies of the hero: other heroes with the same card. Returns how many star-ups each copy must
   * have had. The number is always 0 for the first ten stars. `growth/beyond` overrides this method for higher stars.
   */
  f_getNeedTupo(_hero: ItemsModelInfo): number {
    return 0;
  }
  f_getSubject(): StarSubject | undefined {
    return subjectOf(models.f_hero.f_getSelectHero());
  }
  /** Id of the view in which the player selects heroes. */
  protected get selectionView(): typeof ViewId.HERO_MULTI_SELECT | typeof ViewId.HERO_MULTI_SELECT3 {
    return ViewId.HERO_MULTI_SELECT;
  }
  /** Shows the hero `copy` or, if it is undefined, the item `row`. */
  f_setIconInfo(copy: ItemsModelInfo | undefined, row: ItemsCVO | undefined, _hero: ItemsModelInfo | undefined): void {
    this.$_icon.item = copy ?? row ?? null;
  }

  override f_drawData(data: GainLossVO | CardTupoOtherCntCVO): void {
    const isHeroes = data instanceof CardTupoOtherCntCVO;
    this.$_anyImg.visible = isHeroes;
    this.$_anyTxt.visible = isHeroes;
    this.$_campImg.visible = isHeroes && data.$_camp > 0;
    this.$_redImg.visible = false;
    this.$_countTxt.text = '';
    this.$_starLayer.stars = 0;
    // If the player has to select heroes, this entry handles taps instead of its icon.
    this.$_icon.touchChildren = !isHeroes;
    this.$_icon.touchEnabled = false;
    if (isHeroes) this.drawHeroes(data);
    else this.drawCost(data);
  }
  protected drawCost(cost: GainLossVO): void {
    const team = models.f_hero;
    const subject = this.f_getSubject();
    const hero = subject && heroStore().f_getItemById(subject.id);
    const isCopy = subject?.item === cost.$_baseId;
    const copyTupo = hero ? this.f_getNeedTupo(hero) : 0;
    const copies = isCopy ? team.f_getSelfLossList(cost.$_baseId, -1, subject.id, copyTupo) : [];
    const free = copies.filter((copy) => copy.f_isCanLoss());
    const held = isCopy ? free.length : models.f_getItems().f_getSelfCount(cost.$_baseId, ItemCountType.$_NONE);
    this.f_setIconInfo(free[0], cost.cvo, hero);
    this.$_icon.isMissing = held < cost.num;
    this.$_nameTxt.html = heldOfNeeded(held, cost.num);
  }
  private drawHeroes(needed: CardTupoOtherCntCVO): void {
    const team = models.f_hero;
    const selected = team.f_getTupoSelectCnt(needed.$_itemBase, needed.$_star, needed.$_index);
    this.$_icon.item = needed.$_itemBase ? heroWithStars(needed) : null;
    this.$_anyTxt.visible = !needed.$_itemBase;
    this.$_starLayer.stars = needed.$_itemBase ? 0 : needed.$_star;
    this.$_campImg.source = HeroConst.f_campSource2(needed.$_camp);
    this.$_countTxt.html = heldOfNeeded(selected, needed.$_count);
    this.$_nameTxt.html = this.nameOf(needed);
    this.$_redImg.visible = this.needsSelection(needed, selected);
  }
  /** Returns the name of the required heroes, in the colour of the required star. */
  protected nameOf({ $_star, f_itemsCVO: row }: CardTupoOtherCntCVO): string {
    const quality = GameManager.cvo.f_getCardTupoColor().f_getQuality($_star);
    return HtmlUtil_T.f_addColorTag(row?.f_name ?? '', QualityConst.f_getHtmlColor(quality));
  }
  /** Returns whether the entry has a red dot. `selected` is the number of heroes that are selected for it. */
  protected needsSelection(needed: CardTupoOtherCntCVO, _selected: number): boolean {
    return this.hasEnough(needed);
  }
  /** Returns whether the player has enough heroes that he has not selected yet. */
  private hasEnough({ $_itemBase, $_star, $_count }: CardTupoOtherCntCVO): boolean {
    const team = models.f_hero;
    const subject = this.f_getSubject();
    if (!subject || !team.$_isHeroCanTupo) return false;
    const hero = heroStore().f_getItemById(subject.id);
    const excluded = hero ? [hero, ...team.$_tupoSelectList] : team.$_tupoSelectList;
    return heroStore().f_getStarCount($_itemBase, $_star, subject.item, team.$_tupoSelfNeed, excluded) >= $_count;
  }
  private openSelection(): void {
    const { $_data: data } = this;
    if (data instanceof CardTupoOtherCntCVO) {
      open(this.selectionView, data, !this.hasEnough(data));
    }
  }
}

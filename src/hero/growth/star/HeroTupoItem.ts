import type { GainLossVO } from '../../../core/config/GainLossVO';
import { GameManager } from '../../../core/GameManager';
import { GameUtil } from '../../../core/role/GameUtil';
import { ViewId } from '../../../core/ViewId';
import { EventType, skinned } from '../../../engine';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { GameColor } from '../../../framework/ui/widgets/GameColor';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { ItemCountType } from '../../../items/stores/ItemsConst';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { showWith } from '../../../items/stores/showWith';
import type { ItemsCVO } from '../../../items/stores/tables';
import { CardTupoOtherCntCVO } from '../../cards/growthTables';
import { HeroConst } from '../../cards/HeroConst';
import { HeroEvent } from '../../lineup/HeroEvent';
import { HeroTupoItemSkin } from './skins';

const part = (have: number, need: number) => {
  const held = GameUtil.f_getNumShortStr3(have);
  return `${have < need ? HtmlUtil_T.f_addColorTag(held, GameColor.$_RED) : held}/${GameUtil.f_getNumShortStr3(need)}`;
};

/** One thing that a star takes: a cost, or heroes that the player picks by a tap. */
export class HeroTupoItem extends skinned(ScrollerItem2, HeroTupoItemSkin) {
  declare $_data: GainLossVO | CardTupoOtherCntCVO | null;

  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_click, EventType.TOUCH_TAP, this.pick);
    this.f_addE(GameManager.$_model.f_hero, HeroEvent.$_TUPO_SELECTED, () => this.later(this.drawItem));
  }
  override f_dataChange(data: GainLossVO | CardTupoOtherCntCVO): void {
    this.$_data = data;
    this.later(this.drawItem);
  }
  override f_clearData(): void {
    this.$_data = null;
    this.$_icon.item = null;
  }

  /** How often a copy must have been starred up. */
  f_getNeedTupo(_hero: ItemsModelInfo): number {
    return 0;
  }
  /** Shows a copy that would be spent, or the item. */
  f_setIconInfo(copy: ItemsModelInfo | undefined, row: ItemsCVO | undefined, _hero: ItemsModelInfo | undefined): void {
    this.$_icon.item = copy ?? row ?? null;
  }

  private drawItem(): void {
    const { $_data: data } = this;
    const isHeroes = data instanceof CardTupoOtherCntCVO;
    this.$_anyImg.visible = isHeroes;
    this.$_anyTxt.visible = isHeroes;
    this.$_campImg.visible = isHeroes && data.$_camp > 0;
    this.$_redImg.visible = false;
    this.$_countTxt.text = '';
    // Taps on heroes to be picked are for the slot.
    this.$_icon.touchChildren = !isHeroes;
    this.$_icon.touchEnabled = false;
    if (isHeroes) this.drawHeroes(data);
    else if (data) this.drawCost(data);
  }
  private drawCost(cost: GainLossVO): void {
    const team = GameManager.$_model.f_hero;
    const hero = team.f_getSelectHero();
    const isOwn = !!hero && hero.f_base_id === cost.$_baseId;
    const copies = isOwn ? team.f_getSelfLossList(cost.$_baseId, -1, hero.id, this.f_getNeedTupo(hero)) : [];
    const free = copies.filter((copy) => copy.f_isCanLoss());
    const held = isOwn
      ? free.length
      : GameManager.$_model.f_getItems().f_getSelfCount(cost.$_baseId, ItemCountType.$_NONE);
    this.f_setIconInfo(free[0], cost.cvo, hero);
    this.$_nameTxt.html = part(held, cost.num);
  }
  private drawHeroes(needed: CardTupoOtherCntCVO): void {
    const team = GameManager.$_model.f_hero;
    const row = needed.f_itemsCVO;
    const picked = team.$_tupoSelectList.filter((hero) => team.f_isPickedFor(hero, needed.$_index));
    this.$_icon.item = picked[0] ?? (needed.$_itemBase ? row : null);
    this.$_anyTxt.visible = !picked.length;
    this.$_campImg.source = HeroConst.f_campSource2(needed.$_camp);
    this.$_countTxt.html = part(picked.length, needed.$_count);
    this.$_nameTxt.html = row?.f_colorName ?? '';
    this.$_redImg.visible = picked.length < needed.$_count && this.hasEnough(needed);
  }
  private hasEnough({ $_itemBase, $_star, $_count }: CardTupoOtherCntCVO): boolean {
    const team = GameManager.$_model.f_hero;
    const hero = team.f_getSelectHero();
    if (!hero || !team.$_isHeroCanTupo) return false;
    const out = [hero, ...team.$_tupoSelectList];
    const store = GameManager.$_model.f_getItems().f_getHeroStore();
    return store.f_getStarCount($_itemBase, $_star, hero.f_base_id, team.$_tupoSelfNeed, out) >= $_count;
  }
  private pick(): void {
    const { $_data: data } = this;
    if (data instanceof CardTupoOtherCntCVO) {
      showWith(ViewId.HERO_MULTI_SELECT, 'f_setData', data, !this.hasEnough(data));
    }
  }
}

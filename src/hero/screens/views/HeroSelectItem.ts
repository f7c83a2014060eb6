import { models } from '../../../core/registry/models';
import { EventType, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { HeroConst } from '../../cards/HeroConst';
import { HeroSelectItemSkin } from '../skins';

export interface HeroChoice {
  hero: ItemsModelInfo;
  /** Position for which the hero can be selected. */
  position: number;
  choose(hero: ItemsModelInfo): void;
}

/** A candidate for a position, with a tag if it would activate a combination skill. */
export class HeroSelectItem extends skinned(ScrollerItem2<HeroChoice>, HeroSelectItemSkin) {
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_clickLayer, EventType.TOUCH_TAP, () => this.$_data?.choose(this.$_data.hero));
  }
  override f_drawData({ hero, position }: HeroChoice): void {
    const team = models.f_hero;
    this.$_iconBack.item = hero;
    this.$_locationImg.source = HeroConst.f_locationSource(hero.f_heroCVO?.$_location ?? 0);
    const name = hero.f_heroCVO?.$_name ?? '';
    this.$_letter.source = `label_herobook_${hero.f_heroCVO?.$_quality.toLowerCase()}_png`;
    this.$_nameTxt.text = hero.pos > 0 ? word('heroAssists', name) : name;
    this.$_fight.value = hero.f_fight;
    this.$_zjImg.visible = team.f_isCSkillActive(hero, true, position);
    this.$_zuheImg.visible = team.f_isCSkillActive(hero, false, position);
  }
}

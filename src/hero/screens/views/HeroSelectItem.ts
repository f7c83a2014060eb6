import { models } from '../../../core/registry/models';
import { EventType, skinned } from '../../../engine';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { HeroConst } from '../../cards/HeroConst';
import { HeroSelectItemSkin } from '../skins';

/** Space in which the power is centred: its distance from the left edge of `$_fightImg`, and its width. */
const POWER = { x: 22, width: 80 };

export interface HeroChoice {
  hero: ItemsModelInfo;
  /** Position for which the player selects a hero. */
  position: number;
  /** Called when the player selects this hero. */
  choose(hero: ItemsModelInfo): void;
}

/**
 * A hero whom the player can select for a position. Two tags are possible: one if his own combination skill would be
 * active there, and one if he would activate the combination skill of another hero.
 */
export class HeroSelectItem extends skinned(ScrollerItem2<HeroChoice>, HeroSelectItemSkin) {
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_clickLayer, EventType.TOUCH_TAP, () => this.$_data?.choose(this.$_data.hero));
  }
  override f_drawData({ hero, position }: HeroChoice): void {
    const { f_hero: lineUp } = models;
    this.$_iconBack.item = hero;
    this.$_locationImg.source = HeroConst.f_locationSource(hero.f_heroCVO?.$_location ?? 0);
    this.$_fight.value = hero.f_fight;
    const space = POWER.width - this.$_fight.length * this.$_fight.scaleX;
    this.$_fight.x = this.$_fightImg.x + POWER.x + Math.max(0, Math.floor(space / 2));
    this.$_zjImg.visible = lineUp.f_isCSkillActive(hero, true, position);
    this.$_zuheImg.visible = lineUp.f_isCSkillActive(hero, false, position);
  }
}

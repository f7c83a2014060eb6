import { GameManager } from '../../../../core/GameManager';
import { models } from '../../../../core/registry/models';
import { EventType, skinned } from '../../../../engine';
import { ScrollerItem2 } from '../../../../framework/ui/scroll/ScrollerItem2';
import { bagItemsOf } from '../bagItems';
import { HeroSantaEvent } from '../HeroSantaConst';
import { HeroSantaSkillScrItemSkin } from './skins';

/**
 * A skill book in the list below the skill wheel. The wheel has holes into which the player puts these books. A book is
 * grey if he does not have it.
 */
export class HeroSantaSkillScrollerItem extends skinned(ScrollerItem2<number>, HeroSantaSkillScrItemSkin) {
  override f_addEvent(): void {
    super.f_addEvent();
    const model = models.f_getHeroSanta();
    this.f_addE(this.$_click, EventType.TOUCH_TAP, () =>
      model.raise(HeroSantaEvent.$_SKILL_SELECT_BOTTOM, this.$_data),
    );
    this.f_addE(model, HeroSantaEvent.$_SKILL_SELECT_BOTTOM, (skill: number) => {
      this.$_selectImg.visible = skill === this.$_data;
    });
  }
  override f_drawData(skill: number): void {
    const row = GameManager.cvo.f_getSanTaSkill().f_getInfo(skill);
    const held = bagItemsOf('f_santaSkill').find((book) => book.f_base_id === row?.$_itemId);
    this.$_icon.item = row?.book ?? null;
    this.$_icon.gray = !held;
    this.$_countTxt.text = held && held.$_quantity > 1 ? `${held.$_quantity}` : '';
    this.$_selectImg.visible = skill === this.f_selectData;
  }
}

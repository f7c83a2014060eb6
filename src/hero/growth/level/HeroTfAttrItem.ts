import type { PassiveSkillCVO } from '../../../battle/skills/tables';
import { Component, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { drawBand } from '../rows';
import { HeroTfAttrItemSkin } from './skins';

export interface Talent {
  /** Index in the list of talents. The hero learns it with phase `index` + 1. */
  index: number;
  hero: ItemsModelInfo;
  skill: PassiveSkillCVO;
  isActive: boolean;
  isLast: boolean;
}
const [ACTIVE_COLOR, INACTIVE_COLOR] = [0x26e300, 0x9d9d9d];
const TEXT = { x: 16, width: 540 };
/** Width of the tag in front of the text. */
const TAG_WIDTH = 65;

export class HeroTfAttrItem extends skinned(Component, HeroTfAttrItemSkin) {
  f_show({ index, hero, skill, isActive, isLast }: Talent): void {
    const isTagged = skill.$_tfType !== 0;
    this.$_tagImg.visible = isTagged;
    this.$_txt.x = TEXT.x + (isTagged ? TAG_WIDTH : 0);
    this.$_txt.width = TEXT.width - (isTagged ? TAG_WIDTH : 0);
    const text = skill.$_name + word('commonIV47') + skill.f_getDesc(hero.f_heroCVO);
    this.$_txt.html = HtmlUtil_T.f_addColorTag(text, isActive ? ACTIVE_COLOR : INACTIVE_COLOR);
    this.height = Math.max(40, this.$_txt.height + 20);
    drawBand(this.$_back, index, isLast, this.height);
  }
}

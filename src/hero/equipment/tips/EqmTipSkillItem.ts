import { Component, label, skin, skinned } from '../../../engine';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { skillIcon } from '../../screens/skills/skillIcon';
import type { EqmSkillCVO } from '../EqmSkillCVO';

const MIN_HEIGHT = 123;

const EqmTipSkillItemSkin = skin(
  { width: 477, height: MIN_HEIGHT },
  {
    $_icon: skillIcon({ y: 5, imageSize: 98 }),
    $_titleTxt: label({
      x: 112,
      y: 8,
      width: 360,
      size: 22,
      bold: true,
      textColor: 0x4fe4f2,
      stroke: 2,
      strokeColor: 0x277273,
    }),
    $_descTxt: label({ x: 112, y: 42, width: 360, size: 20, lineSpacing: 6, textColor: GameColor.$_DARK }),
  },
);

/**
 * Row in the tip of a piece of equipment. The row shows one skill of the piece, and the heroes for whom the skill
 * works, for example only tanks.
 */
export class EqmTipSkillItem extends skinned(Component, EqmTipSkillItemSkin) {
  f_setData(skill: EqmSkillCVO): void {
    const row = skill.f_skillCVO;
    this.$_icon.skill = row;
    this.$_icon.back = row && row.$_iconBack >= 2 && row.$_iconBack <= 7 ? `comN2_diamond_${row.$_iconBack}_png` : '';
    this.$_titleTxt.text = `${row?.f_skillName ?? ''}（${skill.f_locationDesc}）`;
    this.$_descTxt.html = row?.f_desc ?? '';
    this.height = Math.max(MIN_HEIGHT, this.$_descTxt.y + Math.ceil(this.$_descTxt.textHeight));
  }
}

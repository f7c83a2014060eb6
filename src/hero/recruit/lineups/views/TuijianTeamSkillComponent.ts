import { GameManager } from '../../../../core/GameManager';
import { skinned } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { EUIView_T } from '../../../../framework/ui/widgets/parts/EUIView_T';
import { ItemsModelInfo } from '../../../../items/stores/ItemsModelInfo';
import { TuijianTeamSkillItemSkin, TuijianTeamSkillSkin } from '../skins';
import type { TuijianTeamCVO } from '../tables';

const FIRST_SKILL_Y = 48;
const SKILL_GAP = 10;
/** Distance from the description of a skill to the line below it. */
const LINE_GAP = 15;

/** A combination skill with the names of its two heroes. */
export class TuijianTeamSkillItem extends skinned(EUIView_T, TuijianTeamSkillItemSkin) {
  /** `pair` contains the card ids of the hero who has the skill and of his partner. */
  f_setData(pair: readonly number[], isLast: boolean): void {
    const [card, partner] = pair.map((id) => GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(id));
    const skill = card?.f_getCombineSkill();
    this.$_skillName.visible = this.$_skillDesc.visible = !!skill;
    this.$_skillIcon.hero = card && ItemsModelInfo.from({ f_base_id: card.f_itemBase });
    this.$_skillIcon.skill = skill;
    this.$_skillName.html = `${skill?.f_skillName ?? ''}(${card?.f_colorName ?? ''}+${partner?.f_colorName ?? ''})`;
    this.$_skillDesc.html = skill?.f_desc ?? '';
    this.$_line.visible = !isLast;
    this.$_line.y = this.$_skillDesc.y + this.$_skillDesc.textHeight + LINE_GAP;
    this.height = this.$_line.y;
  }
}

/** Section with the combination skills of the line-up. */
export class TuijianTeamSkillComponent extends skinned(EUIView_T, TuijianTeamSkillSkin) {
  private items: TuijianTeamSkillItem[] = [];

  f_setData({ $_composeSkill: pairs }: TuijianTeamCVO): void {
    this.$_tagTxt.text = word('heroIV291');
    let y = FIRST_SKILL_Y;
    for (const item of this.items) item.visible = false;
    for (const [i, pair] of pairs.entries()) {
      this.items[i] ??= this.addChild(this.own(new TuijianTeamSkillItem()));
      const item = this.items[i];
      item.visible = true;
      item.y = y;
      item.f_setData(pair, i === pairs.length - 1);
      y += item.height + SKILL_GAP;
    }
    this.height = y;
  }
}

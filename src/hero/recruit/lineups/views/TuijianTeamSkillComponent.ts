import { GameManager } from '../../../../core/GameManager';
import { skinned } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { EUIView_T } from '../../../../framework/ui/widgets/parts/EUIView_T';
import { TuijianTeamSkillItemSkin, TuijianTeamSkillSkin } from '../skins';
import type { TuijianTeamCVO } from '../tables';

const FIRST = 56;
const GAP = 10;
const LINE = 15;
/** Minimum height, which is that of the icon. */
const MIN_HEIGHT = 100;

/** A combination skill, with its two heroes. */
export class TuijianTeamSkillItem extends skinned(EUIView_T, TuijianTeamSkillItemSkin) {
  f_setData([one, other]: readonly number[], isLast: boolean): void {
    const [card, partner] = [one, other].map((id) => GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(id));
    const skill = card?.f_getCombineSkill();
    this.$_skillName.visible = this.$_skillDesc.visible = !!skill;
    this.$_skillIcon.hero = card;
    this.$_skillIcon.skill = skill;
    this.$_skillName.html = `${skill?.f_skillName ?? ''}(${card?.f_colorName ?? ''}+${partner?.f_colorName ?? ''})`;
    this.$_skillDesc.html = skill?.f_desc ?? '';
    const foot = Math.max(MIN_HEIGHT, this.$_skillDesc.y + this.$_skillDesc.textHeight);
    this.$_line.visible = !isLast;
    this.$_line.y = foot + LINE;
    this.height = foot + LINE;
  }
}

/** List of a line-up's combination skills. */
export class TuijianTeamSkillComponent extends skinned(EUIView_T, TuijianTeamSkillSkin) {
  private items: TuijianTeamSkillItem[] = [];

  f_setData({ $_composeSkill: pairs }: TuijianTeamCVO): void {
    this.$_tagTxt.text = word('heroIV291');
    let y = FIRST;
    for (const item of this.items) item.visible = false;
    for (const [i, pair] of pairs.entries()) {
      this.items[i] ??= this.addChild(this.own(new TuijianTeamSkillItem()));
      const item = this.items[i];
      item.visible = true;
      item.y = y;
      item.f_setData(pair, i === pairs.length - 1);
      y += item.height + GAP;
    }
    this.height = y;
  }
}

import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { SkillTipSkin } from '../skins';
import type { SkillRow } from './SkillBaseCVO';

const BOTTOM_PADDING = 20;
/** The text `itemDescIV2000` is the name of skill type 0, `itemDescIV2001` that of type 1, and so on. */
const TYPE_TEXTS = 2000;

/** Tip with the description of a skill. */
export class SkillTip extends skinned(ScreenView, SkillTipSkin) {
  $_cvo: SkillRow | null = null;
  $_unLockDesc = '';

  set f_cvo(row: SkillRow) {
    if (row === this.$_cvo) return;
    this.$_cvo = row;
    this.f_drawData();
  }
  /** Text about what unlocks the skill. The tip shows it instead of the name of the skill type. */
  set f_unLockDesc(text: string) {
    this.$_unLockDesc = text;
  }

  f_drawData(): void {
    const { $_cvo: row } = this;
    if (!row) return;
    this.$_skill.skill = row;
    this.$_nameTxt.text = row.f_skillName;
    this.$_typeTxt.html = this.$_unLockDesc || word('commonIV45', word(`itemDescIV${TYPE_TEXTS + row.f_skillSubType}`));
    this.$_descTxt.html = row.f_desc;
    const height = Math.ceil(this.$_descTxt.textHeight);
    this.$_descTxt.height = height;
    this.height = this.$_descTxt.y + height + BOTTOM_PADDING;
    this.f_resize();
  }
}

import type { PassiveSkillCVO, SkillCVO } from '../../../battle/skills/tables';

/** What a screen makes up to show as a skill: an icon and what it does. */
export class SkillBaseCVO {
  id = 0;
  $_skillIcon: number | string = 0;
  f_skillName = '';
  /** Of `SkillSubType`. */
  f_skillSubType = 0;
  f_desc = '';

  constructor(values?: Partial<SkillBaseCVO>) {
    Object.assign(this, values);
  }
}

/** Whatever is shown as a skill. */
export type SkillRow = SkillCVO | PassiveSkillCVO | SkillBaseCVO;

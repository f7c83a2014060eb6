import type { PassiveSkillCVO, SkillCVO } from '../../../battle/skills/tables';

/** Something that is not a skill, but is shown like one, with an icon and a description. */
export class SkillBaseCVO {
  id = 0;
  $_skillIcon: number | string = 0;
  f_skillName = '';
  /** One of `SkillSubType`. */
  f_skillSubType = 0;
  f_desc = '';

  constructor(values?: Partial<SkillBaseCVO>) {
    Object.assign(this, values);
  }
}

/** Anything that can be displayed as a skill. */
export type SkillRow = SkillCVO | PassiveSkillCVO | SkillBaseCVO;

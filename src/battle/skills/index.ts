// Effects of skills in battles: buffs, passive skills and summoned units. Also the tables of all skills.

import { register } from '../../core/registry';
import { BuffDicCVO } from './buffTable';
import { BuffControl, PassiveSkillControl } from './controls';
import { PassiveSkillDicCvo, SkillDicCVO, SkillExtendAddDicCVO, SkillTriggerDicCVO, SummonDicCVO } from './tables';

declare module '../../core/registry/known' {
  interface KnownControls {
    $_buff: BuffControl;
    $_passSkill: PassiveSkillControl;
  }
  interface KnownTables {
    f_getSkill: SkillDicCVO;
    f_getSkillTigger: SkillTriggerDicCVO;
    f_getPassiveSkill: PassiveSkillDicCvo;
    f_getSkillExtendAdd: SkillExtendAddDicCVO;
    f_getSummon: SummonDicCVO;
    f_getBuff: BuffDicCVO;
  }
}

register({
  controls: { $_buff: BuffControl, $_passSkill: PassiveSkillControl },
  tables: {
    f_getSkill: SkillDicCVO,
    f_getSkillTigger: SkillTriggerDicCVO,
    f_getPassiveSkill: PassiveSkillDicCvo,
    f_getSkillExtendAdd: SkillExtendAddDicCVO,
    f_getSummon: SummonDicCVO,
    f_getBuff: BuffDicCVO,
  },
});

// Effects of skills in battles: buffs, passive skills and summoned units. Also the tables of all skills.
// A combination skill replaces a hero's anger skill while a suitable partner fights on his side. A talent is a passive
// skill that a hero learns with a new phase.

import { type Instances, register } from '../../core/registry';
import { BuffDicCVO } from './buffTable';
import { BuffControl, PassiveSkillControl } from './controls';
import { PassiveSkillDicCvo, SkillDicCVO, SkillExtendAddDicCVO, SkillTriggerDicCVO, SummonDicCVO } from './tables';

const classes = {
  controls: { $_buff: BuffControl, $_passSkill: PassiveSkillControl },
  tables: {
    f_getSkill: SkillDicCVO,
    f_getSkillTigger: SkillTriggerDicCVO,
    f_getPassiveSkill: PassiveSkillDicCvo,
    f_getSkillExtendAdd: SkillExtendAddDicCVO,
    f_getSummon: SummonDicCVO,
    f_getBuff: BuffDicCVO,
  },
};
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
}

register(classes);

import type { WorldFeature } from '../../WorldFeature';
import { buffs } from './buffs';
import { extensions, skills, triggers } from './cards';
import { bringSkills, skillTables } from './rows';
import { talents } from './talents';

bringSkills({ skills, triggers, extensions, passives: talents, buffs });

export const skillFeature: WorldFeature = { tables: skillTables };

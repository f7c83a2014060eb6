import type { WorldFeature } from '../../WorldFeature';
import { buffs } from './buffs';
import { extensions, skills, triggers } from './cards';
import { registerSkills, skillTables } from './rows';
import { talents } from './talents';

registerSkills({ skills, triggers, extensions, passives: talents, buffs });

export const skillFeature: WorldFeature = { tables: skillTables };

import { BuffCVO } from '../../../src/battle/skills/buffTable';
import {
  PassiveSkillCVO,
  SkillCVO,
  SkillExtendAddCVO,
  SkillTriggerCVO,
  SummonCVO,
} from '../../../src/battle/skills/tables';
import type { Fields } from '../../../src/framework/layout';
import { block, type TableRows } from '../../tables/write';

type Rows<F extends Fields> = Parameters<typeof block<F>>[1];

/** Rows that a feature adds to the tables of skills, passive skills, buffs and summons. */
export interface SkillRows {
  skills?: Rows<(typeof SkillCVO)['fields']>;
  triggers?: Rows<(typeof SkillTriggerCVO)['fields']>;
  passives?: Rows<(typeof PassiveSkillCVO)['fields']>;
  extensions?: Rows<(typeof SkillExtendAddCVO)['fields']>;
  summons?: Rows<(typeof SummonCVO)['fields']>;
  buffs?: Rows<(typeof BuffCVO)['fields']>;
}

const registeredRows: SkillRows[] = [];
/** Adds skills, passive skills and buffs of a feature. Get their ids from `ownSkill`. */
export function registerSkills(rows: SkillRows): void {
  registeredRows.push(rows);
}

/** Returns the rows of all features for one of these tables. Throws an error if an id occurs twice. */
function all<K extends keyof SkillRows>(kind: K): NonNullable<SkillRows[K]> {
  const rows = registeredRows.flatMap((part) => (part[kind] ?? []) as readonly { id?: number }[]);
  const ids = new Set<number | undefined>();
  for (const { id } of rows) {
    if (ids.has(id)) throw new Error(`The id ${id} occurs twice in the ${kind}. Get a free id from ownSkill().`);
    ids.add(id);
  }
  return rows as unknown as NonNullable<SkillRows[K]>;
}

/** The tables with the rows of all features. Getters collect the rows when the data file is written, not earlier. */
export const skillTables: TableRows = {
  get f_getSkill() {
    return [block(SkillCVO, all('skills'))];
  },
  get f_getSkillTigger() {
    return [block(SkillTriggerCVO, all('triggers'))];
  },
  get f_getPassiveSkill() {
    return [block(PassiveSkillCVO, all('passives'))];
  },
  get f_getSkillExtendAdd() {
    return [block(SkillExtendAddCVO, all('extensions'))];
  },
  get f_getSummon() {
    return [block(SummonCVO, all('summons'))];
  },
  get f_getBuff() {
    return [block(BuffCVO, all('buffs'))];
  },
};

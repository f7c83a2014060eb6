import type { SkillRows } from '../../../world/battle/skills/rows';
import { block } from '../../../world/tables/write';
import { GameManager } from '../../core/GameManager';
import { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import type { Row as AnyRow, Fields, RowClass } from '../../framework/layout';
import type { Battle } from '../engine/Battle';
import type { CardGameObject } from '../units/CardGameObject';
import { BuffCVO } from './buffTable';
import { PassiveSkillCVO, SkillCVO, SkillExtendAddCVO, SkillTriggerCVO, SummonCVO } from './tables';

/** Rows in the form in which the sample world writes them. */
type RowValues<F extends Fields> = Parameters<typeof block<F>>[1];
/** Returns table rows in the binary format of the data file, from which a table can parse them. */
export function bytesOf<F extends Fields>(type: RowClass<F>, values: RowValues<F>): ByteArrayExtend_T {
  const bytes = new ByteArrayExtend_T();
  bytes.writeShort(values.length);
  for (const row of block(type, values).rows) {
    Object.create(type.prototype, Object.getOwnPropertyDescriptors(row)).f_write(bytes);
  }
  bytes.position = 0;
  return bytes;
}
/** Creates a row from values in the form in which the sample world writes them. Missing values are 0 or empty. */
export function readRow<R extends AnyRow, F extends Fields>(
  type: (new () => R) & { readonly fields: F },
  values: RowValues<F>[number],
): R {
  const bytes = bytesOf(type as unknown as RowClass<F>, [values]);
  bytes.readShort();
  const row = new type();
  row.f_parse(bytes);
  return row;
}

type Row<K extends keyof SkillRows> = NonNullable<SkillRows[K]>[number];
let lastId = 900_000;
/** Adds a row to a loaded table. `skill` and `trigger` return the row, the other functions return its id. */
export const add = {
  buff(values: Row<'buffs'>): number {
    const row = readRow(BuffCVO, { id: ++lastId, $_superposition: 1, $_lastTime: -1, ...values });
    GameManager.cvo.f_getBuff().$_cvos.f_put(row.id, row);
    return row.id;
  },
  trigger(values: Row<'triggers'>): SkillTriggerCVO {
    const row = readRow(SkillTriggerCVO, { id: ++lastId, $_ratio: 100, ...values });
    GameManager.cvo.f_getSkillTigger().$_cvos.f_put(row.id, row);
    return row;
  },
  passive(values: Row<'passives'>): number {
    const row = readRow(PassiveSkillCVO, { id: ++lastId, ...values });
    GameManager.cvo.f_getPassiveSkill().$_cvos.f_put(row.id, row);
    return row.id;
  },
  extension(values: Row<'extensions'>): number {
    const row = readRow(SkillExtendAddCVO, { id: ++lastId, $_ratio: 100, ...values });
    GameManager.cvo.f_getSkillExtendAdd().$_cvos.f_put(row.id, row);
    return row.id;
  },
  summon(values: Row<'summons'>): number {
    const row = readRow(SummonCVO, { id: ++lastId, ...values });
    GameManager.cvo.f_getSummon().$_cvos.f_put(row.id, row);
    return row.id;
  },
  skill(values: Row<'skills'>): SkillCVO {
    const row = readRow(SkillCVO, { id: ++lastId, f_skillSubType: 1, ...values });
    GameManager.cvo.f_getSkill().$_cvos.f_put(row.id, row);
    return row;
  },
};

/** Stops all units from moving and attacking. Buffs and passive skills still act. */
export function preventActions(battle: Battle): void {
  battle.f_objectList.f_enterFrame = () => {};
}
export const buffsOf = (battle: Battle, unit: CardGameObject): number[] => battle.$_buff.f_getBuffsByOnlyId(unit.$_id);

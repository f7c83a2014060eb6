import { SkillSubType } from '../../battle/skills/tables';
import { attrs, byGroup, byPair, ints } from '../../core/config/columns';
import { gains } from '../../core/config/GainLossVO';
import { i8, i16, row, text } from '../../framework/layout';
import { AttrVO } from '../../hero/attributes/AttrVO';
import { SkillBaseCVO } from '../../hero/screens/skills/SkillBaseCVO';

type AttributeRows = Readonly<Record<number, { $_attr: AttrVO }>>;
/** Adds up the attributes of all levels or phases up to `last`. `rows` has them by number. */
function sumUpTo(rows: AttributeRows = {}, last: number): AttrVO {
  const sum = new AttrVO();
  for (const [number, { $_attr }] of Object.entries(rows)) if (Number(number) <= last) sum.f_addAttrVO($_attr);
  return sum;
}

/** A level of a camp stamp. */
export class CampStampLevCVO extends row({
  /** The camp. */
  $_type: i8,
  $_lev: i16,
  /** Cost of this level. */
  $_loss: gains,
  /**
   * Level that the stamp of the main role's camp (`MAIN_ROLE_CAMP`) must have before the stamp of this camp can rise to
   * `$_lev`. 0 if there is no such condition.
   */
  $_limit: i16,
  $_attr: attrs,
  /** Stamp skill that this level teaches, 0 if there is none. */
  $_skill: i16,
}) {}
export class CampStampLevDicCVO extends row({
  rows: byPair(
    CampStampLevCVO,
    (r) => r.$_type,
    (r) => r.$_lev,
  ),
}) {
  f_getInfo(camp: number, level: number): CampStampLevCVO | undefined {
    return this.rows[camp]?.[level];
  }
  /** Returns the attributes that a stamp of this level gives. */
  f_getCurAttr(camp: number, level: number): AttrVO {
    return sumUpTo(this.rows[camp], level);
  }
  /** Returns the level that teaches a skill. */
  f_getSkillulInfo(skill: number): CampStampLevCVO | undefined {
    const rows = Object.values(this.rows).flatMap((levels) => Object.values(levels ?? {}));
    return rows.findLast(({ $_skill }) => $_skill === skill);
  }
}

/** A level of a stamp skill. */
export class CampStampSkillCVO extends row({
  id: i16,
  $_lev: i8,
  /** Passive skills that the heroes of the camp get. */
  $_skillId: ints,
  /** Cost of the next level. */
  $_loss: gains,
  /** Camp to which the skill belongs. */
  $_needType: i8,
  /** Level of the camp's stamp that the next skill level requires. */
  $_needLev: i16,
  $_skillName: text,
  $_skillIcon: text,
  $_skillDesc: text,
  $_skillColor: text,
}) {
  /** The skill in the form that skill icons and tooltips use. */
  get f_getSkillCvo(): SkillBaseCVO {
    const { id, $_lev, $_skillIcon, $_skillName: f_skillName, $_skillDesc: f_desc } = this;
    // Each level must have another id, because its description is different.
    const levelId = 100 * id + $_lev;
    return new SkillBaseCVO({ id: levelId, $_skillIcon, f_skillName, f_desc, f_skillSubType: SkillSubType.PASSIVE });
  }
}
export class CampStampSkillDicCVO extends row({ camps: byGroup(CampStampSkillCVO, (r) => r.$_needType) }) {
  /**
   * Returns the row of a skill at this level. If there is none, returns the row of the highest level, or undefined if
   * `isStrict` is true.
   */
  f_getInfo(skill: number, level: number, isStrict = false): CampStampSkillCVO | undefined {
    const levels = this.f_getSkillIdArr(skill);
    return levels.find(({ $_lev }) => $_lev === level) ?? (isStrict ? undefined : levels.at(-1));
  }
  /** Returns all levels of a skill, lowest first. */
  f_getSkillIdArr(skill: number): CampStampSkillCVO[] {
    const rows = [...this.camps.values()].flat().filter(({ id }) => id === skill);
    return rows.sort((a, b) => a.$_lev - b.$_lev);
  }
  /** Returns the ids of a camp's skills in the order of the table. An id of 0 is a placeholder for a future skill. */
  f_getCampSkill(camp: number): number[] {
    return [...new Set((this.camps.get(camp) ?? []).map(({ id }) => id))];
  }
}

/** A phase of a stamp. At some levels, the stamp must advance to the next phase before its level can rise further. */
export class CampStampPhaseCVO extends row({
  /** The camp. */
  $_type: i8,
  $_phase: i16,
  $_loss: gains,
  $_attr: attrs,
  /** Maximum level of a stamp that has not reached this phase. */
  $_limitLev: i16,
}) {}
export class CampStampPhaseDicCVO extends row({
  rows: byPair(
    CampStampPhaseCVO,
    (r) => r.$_type,
    (r) => r.$_phase,
  ),
}) {
  f_getInfo(camp: number, phase: number): CampStampPhaseCVO | undefined {
    return this.rows[camp]?.[phase];
  }
  f_getTypeInfo(camp: number): CampStampPhaseCVO[] {
    return Object.values(this.rows[camp] ?? {});
  }
  /** Returns the attributes that a stamp in this phase gives, in addition to those of its level. */
  f_getCurAttr(camp: number, phase: number): AttrVO {
    return sumUpTo(this.rows[camp], phase);
  }
}

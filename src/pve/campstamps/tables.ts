import { SkillSubType } from '../../battle/skills/tables';
import { attrs, byGroup, byPair, ints } from '../../core/config/columns';
import { gains } from '../../core/config/GainLossVO';
import { i8, i16, row, text } from '../../framework/layout';
import { AttrVO } from '../../hero/attributes/AttrVO';
import { SkillBaseCVO } from '../../hero/screens/skills/SkillBaseCVO';

type Steps = Readonly<Record<number, { $_attr: AttrVO }>>;
/** Returns the sum of the attributes of all steps up to `last`. */
function sumUpTo(steps: Steps = {}, last: number): AttrVO {
  const sum = new AttrVO();
  for (const [step, { $_attr }] of Object.entries(steps)) if (Number(step) <= last) sum.f_addAttrVO($_attr);
  return sum;
}

export class CampStampLevCVO extends row({
  /** Camp. */
  $_type: i8,
  $_lev: i16,
  $_loss: gains,
  /** Required level of the main role's stamp, see `CAMPS`. */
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
  f_getCurAttr(camp: number, level: number): AttrVO {
    return sumUpTo(this.rows[camp], level);
  }
  /** Returns the level that teaches a skill. */
  f_getSkillulInfo(skill: number): CampStampLevCVO | undefined {
    const all = Object.values(this.rows).flatMap((levels) => Object.values(levels ?? {}));
    return all.findLast(({ $_skill }) => $_skill === skill);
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
  /** Camp, and the level of its stamp that the next skill level requires. */
  $_needType: i8,
  $_needLev: i16,
  $_skillName: text,
  $_skillIcon: text,
  $_skillDesc: text,
  $_skillColor: text,
}) {
  /** The skill in the form that skill icons and tooltips use. */
  get f_getSkillCvo(): SkillBaseCVO {
    const { id, $_lev, $_skillIcon, $_skillName: f_skillName, $_skillDesc: f_desc } = this;
    // Each level needs an id of its own, because its description is different.
    const own = 100 * id + $_lev;
    return new SkillBaseCVO({ id: own, $_skillIcon, f_skillName, f_desc, f_skillSubType: SkillSubType.PASSIVE });
  }
}
export class CampStampSkillDicCVO extends row({ camps: byGroup(CampStampSkillCVO, (r) => r.$_needType) }) {
  /** Returns this level of a skill. If it does not exist, returns the highest one, or undefined with `isStrict`. */
  f_getInfo(skill: number, level: number, isStrict = false): CampStampSkillCVO | undefined {
    const all = this.f_getSkillIdArr(skill);
    return all.find(({ $_lev }) => $_lev === level) ?? (isStrict ? undefined : all.at(-1));
  }
  f_getSkillIdArr(skill: number): CampStampSkillCVO[] {
    const rows = [...this.camps.values()].flat().filter(({ id }) => id === skill);
    return rows.sort((a, b) => a.$_lev - b.$_lev);
  }
  /** Returns the skills of a camp in the order of its rows. An id of 0 reserves the place for a future skill. */
  f_getCampSkill(camp: number): number[] {
    return [...new Set((this.camps.get(camp) ?? []).map(({ id }) => id))];
  }
}

/** A phase of a stamp. At some levels, the stamp must advance to the next phase before it can rise further. */
export class CampStampPhaseCVO extends row({
  $_type: i8,
  $_phase: i16,
  $_loss: gains,
  $_attr: attrs,
  /** Stamp level at which the phase is required. */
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
  f_getCurAttr(camp: number, phase: number): AttrVO {
    return sumUpTo(this.rows[camp], phase);
  }
}

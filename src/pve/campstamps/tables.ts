import { SkillSubType } from '../../battle/skills/tables';
import { attrs, byGroup, byPair, ints } from '../../core/config/columns';
import { gains } from '../../core/config/GainLossVO';
import { i8, i16, row, text } from '../../framework/layout';
import { AttrVO } from '../../hero/attributes/AttrVO';
import { SkillBaseCVO } from '../../hero/screens/skills/SkillBaseCVO';

type Steps = Readonly<Record<number, { $_attr: AttrVO }>>;
/** What all steps give up to this one. */
function gainedBy(steps: Steps = {}, last: number): AttrVO {
  const sum = new AttrVO();
  for (const [step, { $_attr }] of Object.entries(steps)) if (Number(step) <= last) sum.f_addAttrVO($_attr);
  return sum;
}

export class CampStampLevCVO extends row({
  /** The camp. */
  $_type: i8,
  $_lev: i16,
  $_loss: gains,
  /** The level that the stamp of the main role must have first. */
  $_limit: i16,
  $_attr: attrs,
  /** A stamp skill that comes with it, 0 for none. */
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
    return gainedBy(this.rows[camp], level);
  }
  /** The level that brings a skill. */
  f_getSkillulInfo(skill: number): CampStampLevCVO | undefined {
    const all = Object.values(this.rows).flatMap((levels) => Object.values(levels ?? {}));
    return all.findLast(({ $_skill }) => $_skill === skill);
  }
}

/** A level of a stamp skill. */
export class CampStampSkillCVO extends row({
  id: i16,
  $_lev: i8,
  /** The passive skills that heroes of the camp have then. */
  $_skillId: ints,
  /** What the next level costs. */
  $_loss: gains,
  /** The camp, and the level that its stamp must have for the next one. */
  $_needType: i8,
  $_needLev: i16,
  $_skillName: text,
  $_skillIcon: text,
  $_skillDesc: text,
  $_skillColor: text,
}) {
  /** As icons show it. */
  get f_getSkillCvo(): SkillBaseCVO {
    const { id, $_lev, $_skillIcon, $_skillName: f_skillName, $_skillDesc: f_desc } = this;
    // Each level tells something else.
    const own = 100 * id + $_lev;
    return new SkillBaseCVO({ id: own, $_skillIcon, f_skillName, f_desc, f_skillSubType: SkillSubType.PASSIVE });
  }
}
export class CampStampSkillDicCVO extends row({ camps: byGroup(CampStampSkillCVO, (r) => r.$_needType) }) {
  /** Without such a level the highest, unless it must be that one. */
  f_getInfo(skill: number, level: number, isStrict = false): CampStampSkillCVO | undefined {
    const all = this.f_getSkillIdArr(skill);
    return all.find(({ $_lev }) => $_lev === level) ?? (isStrict ? undefined : all.at(-1));
  }
  f_getSkillIdArr(skill: number): CampStampSkillCVO[] {
    const rows = [...this.camps.values()].flat().filter(({ id }) => id === skill);
    return rows.sort((a, b) => a.$_lev - b.$_lev);
  }
  /** Returns the skills of a camp in the order of its rows. Several camps can have a 0, which keeps the place of a later one. */
  f_getCampSkill(camp: number): number[] {
    return [...new Set((this.camps.get(camp) ?? []).map(({ id }) => id))];
  }
}

/** Stamps break through at some levels before they rise further. */
export class CampStampPhaseCVO extends row({
  $_type: i8,
  $_phase: i16,
  $_loss: gains,
  $_attr: attrs,
  /** The stamp level at which it is due. */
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
    return gainedBy(this.rows[camp], phase);
  }
}

import { FULL_RATE } from '../../core/config/rates';
import { AttrType } from '../../hero/attributes/AttrType';
import type { CardGameObject } from '../units/CardGameObject';
import type { SkillTriggerCVO } from './tables';

// A skill can add buffs and attributes under a condition: the equation of a table row. It compares a quantity of the
// caster or target, such as its HP, with fixed values or with another quantity.

export const SkillTiggerType1 = { HP: 1, $_MAX_HP: 2, $_HERO_ID: 3, $_TUPO_LEV: 4 } as const;
export const SkillTiggerType2 = { $_greater: 1, $_less: 2, $_equal: 3 } as const;

type Equation = Pick<
  SkillTriggerCVO,
  '$_equationL' | '$_equationL1' | '$_equation' | '$_equationR' | '$_equationR1' | '$_equationValue'
>;
/** Value of `$_equationL` and `$_equationR` for the caster. `tables.ts` explains the other values. */
const CASTER = 1;

export function quantityOf(unit: CardGameObject, code: number): number {
  switch (code) {
    case SkillTiggerType1.HP:
      return unit.f_hp;
    case SkillTiggerType1.$_MAX_HP:
      return unit.f_getAttrValue(AttrType.$_hp_Max);
    case SkillTiggerType1.$_HERO_ID:
      return unit.$_modelId;
    case SkillTiggerType1.$_TUPO_LEV:
      return unit.f_getAttrValue(AttrType.$_TUPO_LEV);
    default:
      return 0;
  }
}

/**
 * Returns true if the equation of a row is true with at least one of the values in `$_equationValue`. Returns false if
 * it needs a target and there is none. Do not call it for rows without a comparison (`$_equationL` is 0).
 */
export function isEquationTrue(row: Equation, caster: CardGameObject, target: CardGameObject | undefined): boolean {
  const leftUnit = row.$_equationL === CASTER ? caster : target;
  const rightUnit = row.$_equationR === CASTER ? caster : target;
  if (!leftUnit || (row.$_equationR && !rightUnit)) return false;
  const left = quantityOf(leftUnit, row.$_equationL1);
  const right = row.$_equationR && rightUnit ? quantityOf(rightUnit, row.$_equationR1) : 0;
  const { isDifference, values } = row.$_equationValue;
  return values.some((value) =>
    isDifference
      ? compare(row.$_equation, left - right, value)
      : compare(row.$_equation, left, (value / FULL_RATE) * right),
  );
}

function compare(operator: number, left: number, right: number): boolean {
  if (operator === SkillTiggerType2.$_greater) return left > right;
  if (operator === SkillTiggerType2.$_less) return left < right;
  return operator === SkillTiggerType2.$_equal && left === right;
}

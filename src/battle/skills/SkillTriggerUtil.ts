import { GameManager } from '../../core/GameManager';
import { AttrType } from '../../hero/attributes/AttrType';
import type { BattleSingleHurtItem } from '../units/BattleSingleHurtItem';
import type { CardGameObject } from '../units/CardGameObject';
import { SCTType } from '../units/SCTType';
import { BuffType } from './buffTable';
import { isEquationTrue, quantityOf } from './equation';
import type { SkillCVO, SkillTriggerCVO } from './tables';

const NO_TRIGGERS: readonly SkillTriggerCVO[] = [];
/** Value of `$_condition`: the skill must not have missed the target, and the equation (if any) must be true. */
const EQUATION = 1;

/**
 * Values of `$_targetSelectType3`: rules that select units by a criterion. `MOST_HP` can select several units, all
 * others select one. 0 and 1 select units at random.
 */
const Rule = {
  FARTHEST: 2,
  LEAST_HP: 3,
  MOST_HP: 4,
  MOST_DEFENCE: 5,
  LEAST_DEFENCE: 6,
  MOST_ATTACK: 7,
  LEAST_ATTACK: 8,
} as const;

type Score = (unit: CardGameObject, caster: CardGameObject) => number;
const attribute = (unit: CardGameObject, id: number) => unit.f_getAttrValue(id, true);
const defences = (unit: CardGameObject) => [attribute(unit, AttrType.$_phy_Def), attribute(unit, AttrType.$_mag_Def)];
/**
 * Functions that compute a unit's score, for the rules that select one unit. The unit with the highest score is
 * selected.
 */
const scoresByRule: Readonly<Record<number, Score>> = {
  [Rule.FARTHEST]: (unit, caster) => caster.battle.attacks.f_distance(caster, unit),
  [Rule.LEAST_HP]: (unit) => -unit.f_hp,
  [Rule.MOST_DEFENCE]: (unit) => Math.max(...defences(unit)),
  [Rule.LEAST_DEFENCE]: (unit) => -Math.min(...defences(unit)),
  [Rule.MOST_ATTACK]: (unit) => attribute(unit, AttrType.$_attack),
  [Rule.LEAST_ATTACK]: (unit) => -attribute(unit, AttrType.$_attack),
};

/**
 * Decides which buffs a skill adds, and which units get them. A trigger (`SkillTriggerCVO`) describes one of these
 * buffs.
 */
export class SkillTriggerUtil {
  static readonly f_instance = new SkillTriggerUtil();

  /** Triggers of each skill, grouped by their `$_timing`. */
  private readonly f_skillDic = new WeakMap<SkillCVO, Map<number, SkillTriggerCVO[]>>();

  /** Returns a skill's triggers whose `$_timing` is 1 (before the hits) or 0 (after them or after a summon). */
  f_getRelateBuffBy(skill: number, timing: number): readonly SkillTriggerCVO[] {
    const row = GameManager.cvo.f_getSkill().f_getCVO(skill);
    if (!row) return NO_TRIGGERS;
    let triggers = this.f_skillDic.get(row);
    if (!triggers) {
      triggers = new Map();
      this.f_skillDic.set(row, triggers);
      for (const id of row.$_relationBuff) {
        const trigger = GameManager.cvo.f_getSkillTigger().f_getCVO(id);
        if (trigger) triggers.set(trigger.$_timing, [...(triggers.get(trigger.$_timing) ?? []), trigger]);
      }
    }
    return triggers.get(timing) ?? NO_TRIGGERS;
  }

  /**
   * Returns true if a trigger adds its buff. This depends on the chance of the trigger. If the trigger has a condition,
   * its equation must also be true, and the target must neither have dodged nor have absorbed all damage.
   */
  f_isActive(
    caster: CardGameObject,
    target: CardGameObject | undefined,
    hurt: BattleSingleHurtItem | undefined,
    trigger: SkillTriggerCVO,
  ): boolean {
    if (!testChance(caster, trigger)) return false;
    if (!trigger.$_condition) return true;
    if (trigger.$_condition !== EQUATION) return false;
    // Do not use `f_isHit`: it is also false for skills that heal or do no damage.
    if (hurt?.$_isSuccessDodge || hurt?.$_attackedSctType === SCTType.$_TYPE_DIKAN) return false;
    // A shield can turn the damage to an enemy into healing.
    if (hurt && hurt.$_attackedHurt < 0 && target?.f_isSelfReal() !== caster.f_isSelfReal()) return false;
    return !trigger.$_equationL || isEquationTrue(trigger, caster, target);
  }

  f_getRelationEquationValue(unit: CardGameObject, code: number): number {
    return quantityOf(unit, code);
  }

  /** Selects from `units` the units that get the buff of a trigger. */
  f_filteTargetRang(
    caster: CardGameObject,
    units: readonly CardGameObject[],
    trigger: SkillTriggerCVO,
  ): readonly CardGameObject[] {
    const { $_targetSelectType1, $_targetSelectType2: locations, $_targetSelectType3: rule, $_targetNums } = trigger;
    // The rules only apply to a whole side (`$_targetSelectType1` is 3 or 4). Numbers above those of `Rule` select all
    // units.
    if ($_targetSelectType1 <= 2 || rule > Rule.LEAST_ATTACK) return units;
    const score = scoresByRule[rule];
    if (score) {
      const best = units.reduce<CardGameObject | undefined>(
        (most, unit) => (most && score(most, caster) >= score(unit, caster) ? most : unit),
        undefined,
      );
      return best ? [best] : [];
    }
    const hasLocations = rule >= 0 && !locations.isAny;
    const candidates = hasLocations ? units.filter((unit) => locations.has(unit.f_cvo?.$_location ?? 0)) : units;
    if ($_targetNums <= 0 || $_targetNums >= candidates.length) return candidates;
    if (rule === Rule.MOST_HP) return candidates.toSorted((a, b) => b.f_hp - a.f_hp).slice(0, $_targetNums);
    return caster.battle.random.pickSome(candidates, $_targetNums);
  }
}

/**
 * Returns true if the chance of a `SkillTriggerCVO` or `SkillExtendAddCVO` succeeds. A buff of the caster may increase
 * the chance.
 */
export function testChance(caster: CardGameObject, row: { id: number; $_ratio: number }): boolean {
  const luck = caster.battle.$_buff.f_getBuffByType(caster.$_id, BuffType.$_SkillTriggerRate);
  const added = luck?.$_skillTriggerId === row.id ? luck.$_addRate : 0;
  return caster.battle.random.testPercent(row.$_ratio + added);
}

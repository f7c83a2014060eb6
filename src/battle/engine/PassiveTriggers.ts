import { GameManager } from '../../core/GameManager';
import { PassiveSkillDicCvo } from '../skills/tables';
import type { CardGameObject } from '../units/CardGameObject';

const {
  $_ATTACK_TRIGGER,
  $_ATTACKED_TRIGGER,
  $_SKILL_TRIGGER,
  $_DODGE_TRIGGER,
  $_COUNT_TRIGGER,
  $_HPLESS_TRIGGER,
  $_COUNT_TRIGGER2,
} = PassiveSkillDicCvo;

const NONE: readonly number[] = [];
/** Highest value of `$_condition` in the table of passive skills. */
const MAX_CONDITION = $_COUNT_TRIGGER2;

interface UnitPassives {
  /** Ids of the passive skills, grouped by the condition that triggers them. */
  readonly byCondition: readonly number[][];
  /** Battle time at which each passive skill has acted last, by its id. */
  readonly lastUses: Map<number, number>;
  /** For passive skills that act after several attacks: number of attacks since the last time, by the skill's id. */
  readonly counters: Map<number, number>;
}

/**
 * Groups the passive skills of all units by the condition that triggers them. Also stores when each passive skill has
 * acted last. For skills that act after several attacks, it counts the attacks.
 */
export class PassiveTriggers {
  private readonly units = new Map<number, UnitPassives>();

  /** Adds a unit with its passive skills, except those without a table row or with an unknown condition. */
  f_setPskillData(unit: CardGameObject): void {
    const byCondition: number[][] = Array.from({ length: MAX_CONDITION + 1 }, () => []);
    const table = GameManager.cvo.f_getPassiveSkill();
    for (const id of unit.$_battleCardItem?.$_psSkillList ?? []) {
      const condition = table.f_getCvo(id)?.$_condition ?? 0;
      if (condition > 0) byCondition[condition]?.push(id);
    }
    this.units.set(unit.$_id, { byCondition, lastUses: new Map(), counters: new Map() });
  }
  /**
   * Call when a unit has been removed. Otherwise the idle battle, which creates units endlessly, would fill the memory.
   */
  f_forget(unit: CardGameObject): void {
    this.units.delete(unit.$_id);
  }

  private passivesOf(unit: CardGameObject, condition: number): readonly number[] {
    return this.units.get(unit.$_id)?.byCondition[condition] ?? NONE;
  }
  f_getPskill_Ack(unit: CardGameObject): readonly number[] {
    return this.passivesOf(unit, $_ATTACK_TRIGGER);
  }
  f_getPskill_Acked(unit: CardGameObject): readonly number[] {
    return this.passivesOf(unit, $_ATTACKED_TRIGGER);
  }
  f_getPskill_Skill(unit: CardGameObject): readonly number[] {
    return this.passivesOf(unit, $_SKILL_TRIGGER);
  }
  f_getPskill_dodge(unit: CardGameObject): readonly number[] {
    return this.passivesOf(unit, $_DODGE_TRIGGER);
  }
  f_getPskill_count(unit: CardGameObject): readonly number[] {
    return this.passivesOf(unit, $_COUNT_TRIGGER);
  }
  f_getPskill_hpLess(unit: CardGameObject): readonly number[] {
    return this.passivesOf(unit, $_HPLESS_TRIGGER);
  }

  /** Stores the battle time at which a passive skill has acted. */
  f_passiveSkillUse(unit: number, passive: number, now: number): void {
    this.units.get(unit)?.lastUses.set(passive, now);
  }
  /** Returns the battle time of the last use; undefined before the first one. */
  f_passiveUsed(unit: number, passive: number): number | undefined {
    return this.units.get(unit)?.lastUses.get(passive);
  }
  /** Increases the counter of a passive skill by 1, or sets it to `value`. */
  f_passiveCountREC(unit: number, passive: number, value = this.f_getPassiveCountREC(unit, passive) + 1): void {
    this.units.get(unit)?.counters.set(passive, value);
  }
  f_getPassiveCountREC(unit: number, passive: number): number {
    return this.units.get(unit)?.counters.get(passive) ?? 0;
  }
}

import { GameManager } from '../../core/GameManager';
import type { CardGameObject } from '../units/CardGameObject';

const NONE: readonly number[] = [];

/** What makes a passive skill act, as its row says it. */
const CONDITIONS = 7;

interface Held {
  /** By condition. */
  readonly lists: readonly number[][];
  /** By passive skill: when it has acted last, and how often. */
  readonly uses: Map<number, number>;
  readonly counts: Map<number, number>;
}

/** The passive skills of a battle's units that hits set off, by what sets them off, and how often each has acted. */
export class PassiveTriggers {
  private readonly units = new Map<number, Held>();

  /** Sorts the unit's passive skills in; those without a row or with another condition stay out. */
  f_setPskillData(unit: CardGameObject): void {
    const lists: number[][] = Array.from({ length: CONDITIONS + 1 }, () => []);
    const table = GameManager.cvo.f_getPassiveSkill();
    for (const id of unit.$_battleCardItem?.$_psSkillList ?? []) {
      const condition = table.f_getCvo(id)?.$_condition ?? 0;
      if (condition > 0) lists[condition]?.push(id);
    }
    this.units.set(unit.$_id, { lists, uses: new Map(), counts: new Map() });
  }
  /** It has left the ground. In the endless battle others come again and again. */
  f_forget(unit: CardGameObject): void {
    this.units.delete(unit.$_id);
  }

  private of(unit: CardGameObject, condition: number): readonly number[] {
    return this.units.get(unit.$_id)?.lists[condition] ?? NONE;
  }
  f_getPskill_Ack(unit: CardGameObject): readonly number[] {
    return this.of(unit, 1);
  }
  f_getPskill_Acked(unit: CardGameObject): readonly number[] {
    return this.of(unit, 2);
  }
  f_getPskill_Skill(unit: CardGameObject): readonly number[] {
    return this.of(unit, 3);
  }
  f_getPskill_dodge(unit: CardGameObject): readonly number[] {
    return this.of(unit, 4);
  }
  f_getPskill_count(unit: CardGameObject): readonly number[] {
    return this.of(unit, 5);
  }
  f_getPskill_hpLess(unit: CardGameObject): readonly number[] {
    return this.of(unit, 6);
  }

  /** Notes that a unit's passive skill acts at a moment of battle time. */
  f_passiveSkillUse(unit: number, passive: number, now: number): void {
    this.units.get(unit)?.uses.set(passive, now);
  }
  /** When it acted last; none before it has. */
  f_passiveUsed(unit: number, passive: number): number | undefined {
    return this.units.get(unit)?.uses.get(passive);
  }
  /** Counts one more, or puts the count at that value. */
  f_passiveCountREC(unit: number, passive: number, value = this.f_getPassiveCountREC(unit, passive) + 1): void {
    this.units.get(unit)?.counts.set(passive, value);
  }
  f_getPassiveCountREC(unit: number, passive: number): number {
    return this.units.get(unit)?.counts.get(passive) ?? 0;
  }
}

import { GameManager } from '../../core/GameManager';
import type { CardGameObject } from '../units/CardGameObject';

const NONE: readonly number[] = [];

/** What makes a passive skill act, as its row says it. */
const CONDITIONS = 7;

const keyOf = (unit: number, passive: number) => passive * 1000 + unit;

/** The passive skills of a battle's units that hits set off, by what sets them off, and how often each has acted. */
export class PassiveTriggers {
  /** By unit, then by condition. */
  private readonly lists = new Map<number, number[][]>();
  private readonly uses = new Map<number, number>();
  private readonly counts = new Map<number, number>();

  /** Sorts the unit's passive skills in; those without a row or with another condition stay out. */
  f_setPskillData(unit: CardGameObject): void {
    const lists: number[][] = Array.from({ length: CONDITIONS + 1 }, () => []);
    const table = GameManager.cvo.f_getPassiveSkill();
    for (const id of unit.$_battleCardItem?.$_psSkillList ?? []) {
      const condition = table.f_getCvo(id)?.$_condition ?? 0;
      if (condition > 0) lists[condition]?.push(id);
    }
    this.lists.set(unit.$_id, lists);
  }

  private of(unit: CardGameObject, condition: number): readonly number[] {
    return this.lists.get(unit.$_id)?.[condition] ?? NONE;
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
    this.uses.set(keyOf(unit, passive), now);
  }
  /** When it acted last; none before it has. */
  f_passiveUsed(unit: number, passive: number): number | undefined {
    return this.uses.get(keyOf(unit, passive));
  }
  /** Counts one more, or puts the count at that value. */
  f_passiveCountREC(unit: number, passive: number, value = this.f_getPassiveCountREC(unit, passive) + 1): void {
    this.counts.set(keyOf(unit, passive), value);
  }
  f_getPassiveCountREC(unit: number, passive: number): number {
    return this.counts.get(keyOf(unit, passive)) ?? 0;
  }

  f_passiveUSEClear(): void {
    this.uses.clear();
  }
  f_clearPassiveCountREC(): void {
    this.counts.clear();
  }
}

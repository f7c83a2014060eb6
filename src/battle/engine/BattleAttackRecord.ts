import { Manager_T } from '../../framework/Manager_T';
import { PoolObject } from '../../framework/PoolObject';

/** One use of a skill: attacker, targets and time. It is needed until the last hit of the skill. */
export class BattleAttackRecord extends PoolObject {
  /** Milliseconds of battle time after which a skill use can have no further effect. */
  static readonly $_loseEffectTime = 30_000;

  $_attackId = 0;
  $_attackedIds: readonly number[] = [];
  $_skillId = 0;
  $_attackKey = 0;
  $_createTime = 0;
  /** True if the screen has already been shaken for this skill use. */
  $_isShake = false;

  static f_create(attacker: number, targets: readonly number[], skill: number, key: number, now: number) {
    const record = Manager_T.$_pool.f_create(BattleAttackRecord);
    record.$_attackId = attacker;
    record.$_attackedIds = targets;
    record.$_skillId = skill;
    record.$_attackKey = key;
    record.$_createTime = now;
    record.$_isShake = false;
    return record;
  }
  f_isLoseEffect(now: number): boolean {
    return now - this.$_createTime > BattleAttackRecord.$_loseEffectTime;
  }
  override f_disposeSelf(): void {
    this.$_attackedIds = [];
  }
}

/** Recent uses of skills. The attack key, a number, identifies each use. */
export class AttackKeys {
  private readonly $_attackKeyList = new Map<number, BattleAttackRecord>();

  /** Adds a skill use. Does nothing if the key already exists. */
  f_addAttackKey(attacker: number, targets: readonly number[], skill: number, key: number, now: number): void {
    if (this.$_attackKeyList.has(key)) return;
    this.f_ckeckRemoveAttackKey(now);
    this.$_attackKeyList.set(key, BattleAttackRecord.f_create(attacker, targets, skill, key, now));
  }
  f_get(key: number): BattleAttackRecord | undefined {
    return this.$_attackKeyList.get(key);
  }
  /** Removes old records. A map keeps the order in which elements were added, so the oldest come first. */
  private f_ckeckRemoveAttackKey(now: number): void {
    for (const [key, record] of this.$_attackKeyList) {
      if (!record.f_isLoseEffect(now)) return;
      this.$_attackKeyList.delete(key);
      record.f_pool();
    }
  }
  f_clearAttackKey(): void {
    for (const record of this.$_attackKeyList.values()) record.f_pool();
    this.$_attackKeyList.clear();
  }
}

// Battle records and skill rows contain these numbers, so they must not change.

/** Phases of one use of a skill. */
export enum BattleAttackType {
  $_START = 1,
  HIT,
  /** A projectile starts. */
  FLY,
  /** Reserved. The client uses `HIT` for all hits. */
  $_POINT_HIT,
}

/** Side at which a skill aims: the enemies of the caster, or its own side. */
export const BattleSkillChoice2 = { $_ENEMY: 1, $_SELF: 2 } as const;

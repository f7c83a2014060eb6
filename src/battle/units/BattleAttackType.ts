// Battle records and skill rows contain these numbers, so they must not change.

/** Steps of one skill use. */
export enum BattleAttackType {
  $_START = 1,
  HIT,
  FLY,
  /** The hit takes place in the middle of all targets. */
  $_POINT_HIT,
}

export const BattleSkillChoice2 = { $_ENEMY: 1, $_SELF: 2 } as const;

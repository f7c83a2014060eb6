// These numbers stand in battle records and skill rows: those that are stored rely on them.

/** How far one use of a skill has come. */
export enum BattleAttackType {
  $_START = 1,
  HIT,
  FLY,
  /** At the middle of all targets. */
  $_POINT_HIT,
}

export const BattleSkillChoice2 = { $_ENEMY: 1, $_SELF: 2 } as const;

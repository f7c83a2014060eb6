// Stored battle records contain these numbers, so they must not change.

/** Kinds of floating numbers. */
export enum SCTType {
  $_TYPE_NORMAL = 1,
  /** Critical hit. */
  $_TYPE_BAGJI,
  $_TYPE_SHANBI,
  $_TYPE_ZHILIAO,
  /** Reflected damage. */
  $_TYPE_FANTAN,
  /** Instant death. */
  $_TYPE_MIAOSHA,
  /** HP that the attacker gains from his damage. */
  $_TYPE_XIXUE,
  /** Absorbed by a shield. */
  $_TYPE_DIKAN,
  $_TYPE_ANGER_SKILL,
  $_TYPE_COMPOSE_SKILL,
  // Damage of a spirit
  $_TYPE_NORMAL_JL,
  $_TYPE_ANGER_SKILL_JL,
}

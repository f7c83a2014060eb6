// Stored battle records contain these numbers, so they must not change.

/** Kinds of scrolling combat text (SCT): numbers and words that float up from a unit that is hit or healed. */
export enum SCTType {
  /** Damage of a normal attack or a buff. */
  $_TYPE_NORMAL = 1,
  /** Damage of a critical hit. */
  $_TYPE_BAGJI,
  /** The unit has dodged. */
  $_TYPE_SHANBI,
  /** Healing. */
  $_TYPE_ZHILIAO,
  /** Reflected damage. */
  $_TYPE_FANTAN,
  /** Instant death. */
  $_TYPE_MIAOSHA,
  /** HP that the attacker gains by his hit. */
  $_TYPE_XIXUE,
  /** A shield has absorbed all damage. */
  $_TYPE_DIKAN,
  $_TYPE_ANGER_SKILL,
  $_TYPE_COMPOSE_SKILL,
  // Damage of a spirit's normal attack and anger skill
  $_TYPE_NORMAL_JL,
  $_TYPE_ANGER_SKILL_JL,
}

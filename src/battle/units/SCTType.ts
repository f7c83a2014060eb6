// These numbers stand in battle records: those that are stored rely on them.

/** The kinds of floating numbers. */
export enum SCTType {
  $_TYPE_NORMAL = 1,
  /** A critical hit. */
  $_TYPE_BAGJI,
  $_TYPE_SHANBI,
  $_TYPE_ZHILIAO,
  /** Thrown back. */
  $_TYPE_FANTAN,
  /** Killed at once. */
  $_TYPE_MIAOSHA,
  /** HP gained from damage done. */
  $_TYPE_XIXUE,
  /** Absorbed. */
  $_TYPE_DIKAN,
  $_TYPE_ANGER_SKILL,
  $_TYPE_COMPOSE_SKILL,
  // A spirit's
  $_TYPE_NORMAL_JL,
  $_TYPE_ANGER_SKILL_JL,
}

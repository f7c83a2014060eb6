import { opensAt } from '../../content/curve';

/** Unlock rule of the technologies. */
export const UNLOCK_RULE = 125;

/**
 * A guild makes the heroes of its members stronger with skills and with technologies. `technologyShare` returns which
 * part of this additional power comes from the technologies. When they are unlocked, it is 0. It rises with the role
 * level and reaches `MAX_SHARE` after `GROWTH_LEVELS` levels.
 */
const MAX_SHARE = 0.3;
const GROWTH_LEVELS = 25;
/** Returns the share at a role level, from 0 to `MAX_SHARE`. */
export const technologyShare = (level: number): number =>
  MAX_SHARE * Math.min(1, Math.max(0, (level - opensAt(UNLOCK_RULE)) / GROWTH_LEVELS));

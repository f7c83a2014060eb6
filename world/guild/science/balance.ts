import { opensAt } from '../../content/curve';

/** Unlock rule of the technologies. */
export const UNLOCK_RULE = 125;

/**
 * Heroes get power from the skills and the technologies of their guild. The share of the technologies (0 to 1) grows from 0
 * to `MAX_SHARE` during the first `GROWTH_LEVELS` role levels after they have been unlocked.
 */
const MAX_SHARE = 0.3;
const GROWTH_LEVELS = 25;
/** Share of the technologies at a role level. */
export const technologyShare = (level: number): number =>
  MAX_SHARE * Math.min(1, Math.max(0, (level - opensAt(UNLOCK_RULE)) / GROWTH_LEVELS));

import { opensAt } from '../../content/curve';

/**
 * The power that heroes get from their guild comes from its skills at first. Technologies provide up to this part of it,
 * after this number of levels.
 */
const MAX_SHARE = 0.3;
const GROWTH_LEVELS = 25;
/** Part of that power which comes from technologies at a role level. */
export const ofTechnology = (level: number): number =>
  MAX_SHARE * Math.min(1, Math.max(0, (level - opensAt(125)) / GROWTH_LEVELS));

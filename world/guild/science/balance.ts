import { opensAt } from '../../content/curve';

/**
 * The power that heroes get from their guild comes from its skills at first. Technologies provide up to this part of it,
 * after this number of levels.
 */
const WHOLE = 0.3;
const GROWS = 25;
/** Part of that power which comes from technologies at a role level. */
export const ofTechnology = (level: number): number => WHOLE * Math.min(1, Math.max(0, (level - opensAt(125)) / GROWS));

import { opensAt } from '../../content/curve';

/**
 * Heroes get power from the skills and the technologies of their guild. The part from technologies grows from 0 to
 * `MAX_SHARE` within `GROWTH_LEVELS` role levels.
 */
const MAX_SHARE = 0.3;
const GROWTH_LEVELS = 25;
/** Part of that power which comes from technologies at a role level. */
export const ofTechnology = (level: number): number =>
  MAX_SHARE * Math.min(1, Math.max(0, (level - opensAt(125)) / GROWTH_LEVELS));

import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { opensAt } from '../../content/curve';

/**
 * Heroes gain power from guild skills and guild technologies. Of this power, the technologies provide at most this
 * share.
 */
const MAX_SHARE = 0.3;
/** Number of role levels in which the share rises from 0 to `MAX_SHARE`. */
const GROWTH_LEVELS = 25;
/** Returns the share of the technologies at a role level, from 0 to `MAX_SHARE`. */
export const technologyShare = (level: number): number =>
  MAX_SHARE * Math.min(1, Math.max(0, (level - opensAt(OpenCVO.$_GSCIENCE)) / GROWTH_LEVELS));

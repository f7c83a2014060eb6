import { opensAt } from '../../content/curve';

/** What a guild gives its members comes from its skills, and more and more from its technologies. */
const WHOLE = 0.3;
const GROWS = 25;
/** The part of that which technologies have at a role level. */
export const ofTechnology = (level: number): number => WHOLE * Math.min(1, Math.max(0, (level - opensAt(125)) / GROWS));

import { events } from '../../framework/events';

export const SxmjEvent = events('$_SXMJ_INFO_UPDATE', '$_MENG_JL_UPDATE', '$_SXMJ_FIGHT_GIFT_RET');

/** What counts in the fight against a boss: the damage, or how long the line-up lasts. */
export const DreamType = { DAMAGE: 1, TIME: 2 } as const;

/** What the double dream multiplies: the rewards of fights, those of the day, or both. */
export const Doubled = { FIGHT: 1, DAY: 2, BOTH: 3 } as const;

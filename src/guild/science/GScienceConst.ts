import { events } from '../../framework/events';

/** Types of technologies. Each type has a tab. */
export const GScienceConst = { $_TYPE_1: 1, $_TYPE_2: 2, $_TYPE_3: 3, $_TYPE_4: 4 } as const;
export const TYPES = Object.values(GScienceConst);

/**
 * Events of `GScienceModel`. The last three control the animation in which the rows appear: the next row drops in, a
 * row has landed, all rows have landed.
 */
export const GScienceEvent = events('$_RED', '$_UPGRADE', '$_TUPO', '$_ANIM_START', '$_ANIM_TAN', '$_ANIM_ZUAN');

import { events } from '../../framework/events';

/** The types of technologies, which are also the tabs. */
export const GScienceConst = { $_TYPE_1: 1, $_TYPE_2: 2, $_TYPE_3: 3, $_TYPE_4: 4 } as const;
export const TYPES = Object.values(GScienceConst);

/** Raised on the model. The last three are the rows' entrance. */
export const GScienceEvent = events('$_RED', '$_UPGRADE', '$_TUPO', '$_ANIM_START', '$_ANIM_TAN', '$_ANIM_ZUAN');

import { events } from '../../framework/events';

export const YxslEvent = events('$_YXSL_INFO');

/**
 * Ids in the table of numbers: free attempts a day, attempts that can be bought, price of one in diamonds, and scene.
 */
export const YxslNumber = { FREE: 1, MAX_BOUGHT: 2, PRICE: 3, SCENE: 5 } as const;

/** Values of `$_viewIndex`. There are two pages for trials, and each trial appears on one of them. */
export const TitleActivityConst = { $_VIEWINDEX0: 0, $_VIEWINDEX1: 1 } as const;

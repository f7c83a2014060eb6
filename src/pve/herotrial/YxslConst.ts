import { events } from '../../framework/events';

export const YxslEvent = events('$_YXSL_INFO');

/**
 * Ids in the table of numbers: free attempts a day, attempts that can be bought, price of one in diamonds, and scene.
 */
export const YxslNumber = { FREE: 1, MAX_BOUGHT: 2, PRICE: 3, SCENE: 5 } as const;

/** Values of `$_viewIndex`: the two tabs on which trials can appear. */
export const TitleActivityConst = { $_VIEWINDEX0: 0, $_VIEWINDEX1: 1 } as const;

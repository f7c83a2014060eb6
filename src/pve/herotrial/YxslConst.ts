import { events } from '../../framework/events';

export const YxslEvent = events('$_YXSL_INFO');

/** Ids in the table of numbers. */
export const YxslNumber = { FREE: 1, MOST_BOUGHT: 2, PRICE: 3, SCENE: 5 } as const;

/** Positions of the two tabs for trials in the activity hub. */
export const TitleActivityConst = { $_VIEWINDEX0: 0, $_VIEWINDEX1: 1 } as const;

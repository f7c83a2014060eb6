import { events } from '../../framework/events';

export const YxslEvent = events('$_YXSL_INFO');

/** Rows of the table of numbers. */
export const YxslNumber = { FREE: 1, MOST_BOUGHT: 2, PRICE: 3, SCENE: 5 } as const;

/** The tab that shows a trial, of the two in its hub. */
export const TitleActivityConst = { $_VIEWINDEX0: 0, $_VIEWINDEX1: 1 } as const;

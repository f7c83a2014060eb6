import { events } from '../../../framework/events';
import { ActivityConst } from '../../framework/ActivityConst';

/** The hubs that can contain a cart. */
export const FkgwcConst = {
  $_viewIndex0: ActivityConst.$_PANEL_ACTIVITY,
  $_viewIndex1: ActivityConst.$_PANEL_TITLE,
  $_viewIndex2: ActivityConst.$_PANEL_TITLE2,
} as const;

/** Raised on the model when the content of the cart has changed, and when the purchase counts have changed. */
export const FkgwcEvent = events('$_INFO', '$_BUY_INFO');

import { events } from '../../../framework/events';
import { ActivityConst } from '../../framework/ActivityConst';

/** The hubs in which a cart can stand. */
export const FkgwcConst = {
  $_viewIndex0: ActivityConst.$_PANEL_ACTIVITY,
  $_viewIndex1: ActivityConst.$_PANEL_TITLE,
  $_viewIndex2: ActivityConst.$_PANEL_TITLE2,
} as const;

/** What lies in the cart, and how much of everything was bought. */
export const FkgwcEvent = events('$_INFO', '$_BUY_INFO');

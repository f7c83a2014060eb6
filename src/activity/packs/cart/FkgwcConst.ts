import { events } from '../../../framework/events';
import { ActivityConst } from '../../framework/ActivityConst';

/** Activity hubs that can contain a shopping cart. */
export const FkgwcConst = {
  $_viewIndex0: ActivityConst.$_PANEL_ACTIVITY,
  $_viewIndex1: ActivityConst.$_PANEL_TITLE,
  $_viewIndex2: ActivityConst.$_PANEL_TITLE2,
} as const;

/** Raised on the model. */
export const FkgwcEvent = events(
  /** The content of the cart has changed. */
  '$_INFO',
  /** The purchase counts have changed. */
  '$_BUY_INFO',
);

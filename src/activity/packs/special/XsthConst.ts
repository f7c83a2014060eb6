import { events } from '../../../framework/events';
import { ActivityConst } from '../../framework/ActivityConst';

/** The hubs that can contain special offers. */
export const XsthConst = {
  $_VIEWINDEX0: ActivityConst.$_PANEL_ACTIVITY,
  $_VIEWINDEX1: ActivityConst.$_PANEL_TITLE,
  $_VIEWINDEX2: ActivityConst.$_PANEL_TITLE2,
} as const;

/** Raised on the model. */
export const XsthEvent = events(
  /** The purchase counts of the packs for real money have changed. */
  '$_INFO',
  /** The purchase counts of the diamond packs have changed. */
  '$_INFO1',
  /** The server has answered the purchase of a diamond pack. */
  '$_ZS_BUY',
);

import { events } from '../../../framework/events';
import { ActivityConst } from '../../framework/ActivityConst';

/** The hubs that can contain special offers. */
export const XsthConst = {
  $_VIEWINDEX0: ActivityConst.$_PANEL_ACTIVITY,
  $_VIEWINDEX1: ActivityConst.$_PANEL_TITLE,
  $_VIEWINDEX2: ActivityConst.$_PANEL_TITLE2,
} as const;

/**
 * Raised on the model: purchase counts of money packs have changed, those of diamond packs have changed, and a diamond
 * purchase has been answered.
 */
export const XsthEvent = events('$_INFO', '$_INFO1', '$_ZS_BUY');

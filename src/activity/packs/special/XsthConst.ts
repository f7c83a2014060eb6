import { events } from '../../../framework/events';
import { ActivityConst } from '../../framework/ActivityConst';

/** The hubs in which packs are sold. */
export const XsthConst = {
  $_VIEWINDEX0: ActivityConst.$_PANEL_ACTIVITY,
  $_VIEWINDEX1: ActivityConst.$_PANEL_TITLE,
  $_VIEWINDEX2: ActivityConst.$_PANEL_TITLE2,
} as const;

/** How often packs were bought for money, and for diamonds; and that a purchase for diamonds has been answered. */
export const XsthEvent = events('$_INFO', '$_INFO1', '$_ZS_BUY');

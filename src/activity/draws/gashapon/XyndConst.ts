import { events } from '../../../framework/events';
import { ActivityConst } from '../../framework/ActivityConst';

/** Raised on the model. */
export const XyndEvent = events(
  /** Another great prize has been chosen. */
  '$_CHOOSE_ITEM',
  /** What a draw has brought. */
  '$_TURN',
  '$_INFO',
  '$_LIST_INFO',
);

export const XyndConst = {
  /** The hubs of its two tabs; only the first has an icon on the home screen. */
  $_VIEWINDEX0: ActivityConst.$_PANEL_TITLE,
  $_VIEWINDEX2: ActivityConst.$_PANEL_TITLE2,
} as const;

/** The kind of prize that can be chosen; all others are small. */
export const GREAT = 3;

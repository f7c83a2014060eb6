import { events } from '../../../framework/events';
import { ActivityConst } from '../../framework/ActivityConst';

/** Events that the model raises. */
export const XyndEvent = events(
  /** The player has chosen another grand prize. */
  '$_CHOOSE_ITEM',
  /** The result of a draw has arrived. */
  '$_TURN',
  '$_INFO',
  '$_LIST_INFO',
);

export const XyndConst = {
  /** The two hubs that can contain a capsule machine. */
  $_VIEWINDEX0: ActivityConst.$_PANEL_TITLE,
  $_VIEWINDEX2: ActivityConst.$_PANEL_TITLE2,
} as const;

// Values of `$_type`
/** A grand prize. The player chooses one of them. */
export const GRAND_PRIZE = 3;
export const SMALL_PRIZES: readonly number[] = [1, 2];

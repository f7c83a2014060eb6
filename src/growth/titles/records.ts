import { i32, row } from '../../framework/layout';

/** A title that the player owns. */
export class TitleListItem extends row({
  id: i32,
  /** Server time in seconds at which a temporary title was unlocked. */
  $_startTime: i32,
  /** Duration in seconds, 0 for a permanent title. */
  $_seconds: i32,
}) {}

import { i32, row } from '../../framework/layout';

/** A title that the player owns. */
export class TitleListItem extends row({
  id: i32,
  /** The server second at which its time began. */
  $_startTime: i32,
  /** How long it lasts; 0 is for ever. */
  $_seconds: i32,
}) {}

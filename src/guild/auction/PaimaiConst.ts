import { events } from '../../framework/events';

export const PaimaiConst = {
  /** Auction for the members of the guild. */
  $_TYPE_GUILD: 0,
  /** Auction for the whole server. */
  $_TYPE_SERVER: 1,
} as const;

/** Events of `PaimaiModel`. */
export const PaimaiEvent = events('$_LIST_UPDATE', '$_RECORD_UPDATE', '$_FENHONG_UPDATE', '$_GUANZHU_UPDATE');

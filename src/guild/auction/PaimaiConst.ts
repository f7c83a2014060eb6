import { events } from '../../framework/events';

export const PaimaiConst = {
  /** What the guild has won. */
  $_TYPE_GUILD: 0,
  /** What its members have left, for all on the server. */
  $_TYPE_SERVER: 1,
} as const;

/** Raised on the model. */
export const PaimaiEvent = events('$_LIST_UPDATE', '$_RECORD_UPDATE', '$_FENHONG_UPDATE', '$_GUANZHU_UPDATE');

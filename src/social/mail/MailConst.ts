import { events } from '../../framework/events';

export const MailConst = {
  // What has become of the attachments; any other status means that there are none
  $_UN_FETCH: 1,
  $_HAS_FETCH: 2,
  /** The template by which the auction sends each member's share. */
  $_MAIL_ID_PAIMAI_FENHONG: 28001,
} as const;

/** Raised on the model whenever the list has changed. */
export const MailEvent = events('$_MAIL_RECEIVE');

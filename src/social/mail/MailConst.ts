import { events } from '../../framework/events';

export const MailConst = {
  // Status of a mail's attachments: not claimed, or claimed. Other values mean that the mail has none.
  $_UN_FETCH: 1,
  $_HAS_FETCH: 2,
  /** Template of the mails that contain a member's share of a guild auction. */
  $_MAIL_ID_PAIMAI_FENHONG: 28001,
} as const;

/** Event of `MailModel`: a mail or the list of mails has changed. */
export const MailEvent = events('$_MAIL_RECEIVE');

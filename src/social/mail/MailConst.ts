import { events } from '../../framework/events';

export const MailConst = {
  // Status of the attachments; any other value means that there are none
  $_UN_FETCH: 1,
  $_HAS_FETCH: 2,
  /** Template of the mails with a member's share of a guild auction. */
  $_MAIL_ID_PAIMAI_FENHONG: 28001,
} as const;

/** Raised by `MailModel` whenever the list changes. */
export const MailEvent = events('$_MAIL_RECEIVE');

import { MailConst } from '../../../src/social/mail/MailConst';
import { MailContentCVO } from '../../../src/social/mail/tables';
import { block } from '../../tables/write';

export const LETTER = 1;

/** Both templates only contain placeholders, so the server passes the whole title and text. */
export const templates = block(
  MailContentCVO,
  [LETTER, MailConst.$_MAIL_ID_PAIMAI_FENHONG].map((id) => ({ id, $_title: '{0}', $_content: '{0}' })),
);

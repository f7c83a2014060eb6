import { MailConst } from '../../../src/social/mail/MailConst';
import { MailContentCVO } from '../../../src/social/mail/tables';
import { block } from '../../tables/write';

/** Id of the template for most mails. */
export const LETTER = 1;

/** The templates contain nothing but placeholders, because the server sends the whole title and text. */
export const templates = block(
  MailContentCVO,
  [LETTER, MailConst.$_MAIL_ID_PAIMAI_FENHONG].map((id) => ({ id, $_title: '{0}', $_content: '{0}' })),
);

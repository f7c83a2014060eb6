import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { i64, list, rows } from '../../framework/layout';
import { MailInfo } from './records';

const model = () => models.f_getMail();
const mailId = { $_uniqueID: i64 };
/**
 * Ids of the mails whose attachments were claimed. If some attachments could not be claimed, the server also sends a
 * notice with the reason.
 */
const claimed = { $_ids: list(i64) };

/** The latest mails. The server sends them after the login, and whenever it has changed the list by itself. */
export class MailListCMD extends message(Protocol.$_MAIL_LIST, { answer: { $_mails: list(rows(MailInfo)) } }) {
  protected override f_onAnswer({ $_mails }: Answer<this>): void {
    model().f_initMailInfo($_mails);
  }
}
export class MailReceiveCMD extends message(Protocol.$_MAIL_RECEIVE, { answer: rows(MailInfo) }) {
  protected override f_onAnswer(mail: Answer<this>): void {
    model().f_addOneMail(mail);
  }
}
export class MailReadCMD extends message(Protocol.$_MAIL_READ, { ask: mailId, answer: mailId }) {
  protected override f_onAnswer({ $_uniqueID }: Answer<this>): void {
    model().f_readMail($_uniqueID);
  }
}
export class MailFetchCMD extends message(Protocol.$_MAIL_FETCH, { once: true, ask: mailId, answer: claimed }) {
  protected override f_onAnswer({ $_ids }: Answer<this>): void {
    model().f_fetchMail($_ids);
  }
}
export class MailAllFetchCMD extends message(Protocol.$_MAIL_ALL_FETCH, { once: true, answer: claimed }) {
  protected override f_onAnswer({ $_ids }: Answer<this>): void {
    model().f_fetchMail($_ids);
  }
}
export class MailDeleteCMD extends message(Protocol.$_MAIL_DELETE, { answer: { $_ids: list(i64) } }) {
  protected override f_onAnswer({ $_ids }: Answer<this>): void {
    model().f_deleteMail($_ids);
  }
}

import { send } from '../../core/net/message';
import { BaseControl_T } from '../../framework/BaseControl_T';
import { MailAllFetchCMD, MailDeleteCMD, MailFetchCMD, MailReadCMD } from './messages';

export class MailControl extends BaseControl_T {
  f_read($_uniqueID: number): void {
    send(MailReadCMD, { $_uniqueID });
  }
  /** Deletes all mails that have been read and have no attachments to claim. */
  f_delete(): void {
    send(MailDeleteCMD);
  }
  /** Claims the attachments of a mail. */
  f_fetch($_uniqueID: number): void {
    send(MailFetchCMD, { $_uniqueID });
  }
  f_allFetch(): void {
    send(MailAllFetchCMD);
  }
}

import { send } from '../../core/net/message';
import { BaseControl_T } from '../../framework/BaseControl_T';
import { MailAllFetchCMD, MailDeleteCMD, MailFetchCMD, MailReadCMD } from './messages';

export class MailControl extends BaseControl_T {
  f_read($_uniqueID: number): void {
    send(MailReadCMD, { $_uniqueID });
  }
  /** Deletes mails. The server decides which ones can be deleted. */
  f_delete(): void {
    send(MailDeleteCMD);
  }
  f_fetch($_uniqueID: number): void {
    send(MailFetchCMD, { $_uniqueID });
  }
  f_allFetch(): void {
    send(MailAllFetchCMD);
  }
}

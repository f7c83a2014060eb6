import { open } from '../../core/links/open';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { BaseModel_T } from '../../framework/BaseModel_T';
import { MailConst, MailEvent } from './MailConst';
import { MailInfo } from './records';

export class MailModel extends BaseModel_T {
  /** All mails, in display order. */
  declare $_mails: MailInfo[];

  override f_init(): void {
    this.$_mails = [];
  }

  get f_getMail(): readonly MailInfo[] {
    return this.$_mails;
  }
  find(id: number): MailInfo | undefined {
    return this.$_mails.find((mail) => mail.$_uniqueID === id);
  }
  /** True if a mail has attachments to claim. */
  get f_is_get(): boolean {
    return this.$_mails.some((mail) => mail.canClaim);
  }
  /** True if the delete button works. Unread mails count, too, although the server does not delete them. */
  get f_is_delete(): boolean {
    return this.$_mails.some((mail) => !mail.$_hasRead || !mail.canClaim);
  }
  get f_isRedPoint(): boolean {
    return this.$_mails.some((mail) => !mail.$_hasRead);
  }

  f_initMailInfo(mails: readonly MailInfo[]): void {
    this.change([...mails]);
  }
  f_addOneMail(mail: MailInfo): void {
    this.change([...this.$_mails, mail]);
  }
  /** Marks a mail as read. Does not sort the list, so that the mail stays where the player has tapped it. */
  f_readMail(id: number): void {
    const mail = this.find(id);
    if (mail) mail.$_hasRead = true;
    this.raiseChange();
  }
  f_fetchMail(ids: readonly number[]): void {
    if (!ids.length) return;
    const claimed = ids.flatMap((id) => this.find(id) ?? []);
    for (const mail of claimed) {
      mail.$_hasRead = true;
      mail.$_attachStatus = MailConst.$_HAS_FETCH;
    }
    const gains = claimed.flatMap((mail) => mail.$_itemArr.map(({ $_base_id, $_amount }) => [$_base_id, $_amount]));
    if (gains.length) open(ViewId.GONG_XI_HUO_DE, gains as [number, number][]);
    this.change(this.$_mails);
  }
  f_deleteMail(ids: readonly number[]): void {
    this.change(this.$_mails.filter((mail) => !ids.includes(mail.$_uniqueID)));
  }

  private change(mails: MailInfo[]): void {
    this.$_mails = mails.sort(MailInfo.f_sortMails);
    this.raiseChange();
  }
  private raiseChange(): void {
    this.raise(MailEvent.$_MAIL_RECEIVE);
    this.checkReds();
  }
  private checkReds(): void {
    models.red.$_checkRed?.f_checkMailRedIcon();
    models.f_getPaimai().$_fenhongRed = this.$_mails.some(
      (mail) => mail.$_mailID === MailConst.$_MAIL_ID_PAIMAI_FENHONG && mail.f_isTodayMail && !mail.$_hasRead,
    );
  }
}

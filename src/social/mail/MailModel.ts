import { open } from '../../core/links/open';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { BaseModel_T } from '../../framework/BaseModel_T';
import { MailConst, MailEvent } from './MailConst';
import { MailInfo } from './records';

export class MailModel extends BaseModel_T {
  /** In the order in which they show. */
  declare $_mails: MailInfo[];

  override f_init(): void {
    this.$_mails = [];
  }
  /** Yesterday's shares need no red dot any more. */
  override f_newDay(): void {
    this.checkReds();
  }

  get f_getMail(): readonly MailInfo[] {
    return this.$_mails;
  }
  find(id: number): MailInfo | undefined {
    return this.$_mails.find((mail) => mail.$_uniqueID === id);
  }
  /** Something can be taken out. */
  get f_is_get(): boolean {
    return this.$_mails.some((mail) => mail.isWaiting);
  }
  get f_is_delete(): boolean {
    return this.$_mails.some((mail) => !mail.$_hasRead || !mail.isWaiting);
  }
  get f_isRedPoint(): boolean {
    return this.$_mails.some((mail) => !mail.$_hasRead);
  }

  f_initMailInfo(mails: readonly MailInfo[]): void {
    this.change([...mails]);
  }
  f_addOneMail(mail: MailInfo): void {
    // The list of the entry may have it already.
    this.change([...this.$_mails.filter(({ $_uniqueID }) => $_uniqueID !== mail.$_uniqueID), mail]);
  }
  /** It stays where it is until the list changes otherwise. */
  f_readMail(id: number): void {
    const mail = this.find(id);
    if (mail) mail.$_hasRead = true;
    this.tell();
  }
  f_fetchMail(ids: readonly number[]): void {
    if (!ids.length) return;
    const claimed = ids.flatMap((id) => this.find(id) ?? []);
    for (const mail of claimed) {
      mail.$_hasRead = true;
      mail.$_attachStatus = MailConst.$_HAS_FETCH;
    }
    // One pile of each item, however many mails had it.
    const gains = new Map<number, number>();
    for (const { $_base_id, $_amount } of claimed.flatMap((mail) => mail.$_itemArr)) {
      gains.set($_base_id, (gains.get($_base_id) ?? 0) + $_amount);
    }
    if (gains.size) open(ViewId.GONG_XI_HUO_DE, [...gains]);
    this.change(this.$_mails);
  }
  f_deleteMail(ids: readonly number[]): void {
    this.change(this.$_mails.filter((mail) => !ids.includes(mail.$_uniqueID)));
  }

  private change(mails: MailInfo[]): void {
    this.$_mails = mails.sort(MailInfo.f_sortMails);
    this.tell();
  }
  private tell(): void {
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

import { GameManager } from '../../core/GameManager';
import { NoticeParam } from '../../core/links/notices';
import { serverMilliseconds, serverSeconds } from '../../core/net/serverTime';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { word } from '../../framework/LangManager_T';
import { flag, i8, i32, i64, list, row, rows, text } from '../../framework/layout';
import { MailConst } from './MailConst';

/** An attachment: an item and its number. */
export class MailGoodsItemInfo extends row({ $_base_id: i32, $_amount: i32 }) {}

const MINUTE = 60;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

export class MailInfo extends row({
  $_uniqueID: i64,
  /** Id of the template. */
  $_mailID: i32,
  /** Time of sending in server seconds. */
  $_date: i32,
  $_receiverID: i64,
  $_receiverName: text,
  $_hasRead: flag,
  $_titleParams: list(rows(NoticeParam)),
  $_contentParams: list(rows(NoticeParam)),
  $_itemArr: list(rows(MailGoodsItemInfo)),
  $_attachStatus: i8,
}) {
  declare $_title: string;
  /** Content as markup. */
  declare $_content: string;

  override f_parse(buffer: ByteArrayExtend_T): void {
    super.f_parse(buffer);
    const template = GameManager.cvo.f_getMailContent().f_getCVO(this.$_mailID);
    const fill = (content: string, params: readonly NoticeParam[]) =>
      GameManager.$_link.f_parseLink(content, params, false);
    this.$_title = template ? fill(template.$_title, this.$_titleParams) : `${this.$_mailID}`;
    this.$_content = template ? fill(template.$_content, this.$_contentParams) : '';
  }

  /** True if there are attachments to claim. */
  get canClaim(): boolean {
    return this.$_attachStatus === MailConst.$_UN_FETCH;
  }
  get isClaimed(): boolean {
    return this.$_attachStatus === MailConst.$_HAS_FETCH;
  }
  get f_mailIcon(): string {
    return `mail_icon_0${(this.$_hasRead ? 1 : 3) + (this.canClaim ? 0 : 1)}_png`;
  }
  /** Text with the time since the mail was sent. */
  get f_mailTime(): string {
    const age = serverSeconds() - this.$_date;
    if (age < MINUTE) return word('mailIV6');
    if (age < HOUR) return `${Math.floor(age / MINUTE)}${word('mailIV4')}`;
    if (age < DAY) return `${Math.floor(age / HOUR)}${word('mailIV7')}`;
    return `${Math.floor(age / DAY)}${word('mailIV5')}`;
  }
  get f_isTodayMail(): boolean {
    return new Date(this.$_date * 1000).toDateString() === new Date(serverMilliseconds()).toDateString();
  }

  /**
   * Compares two mails by read state (unread first), then by whether they have attachments to claim, then by date
   * (latest first).
   */
  static f_sortMails(a: MailInfo, b: MailInfo): number {
    return Number(a.$_hasRead) - Number(b.$_hasRead) || Number(b.canClaim) - Number(a.canClaim) || b.$_date - a.$_date;
  }
}

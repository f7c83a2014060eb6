/*
 * Fills one row of the mail list from a `MailInfo` and opens that mail on a tap. The icon, time
 * and claim state come from getters of the mail, so the row holds no state of its own beyond the
 * mail it shows.
 */
import { open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { ViewId } from '../../../core/ViewId';
import { EventType, skinned } from '../../../engine';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import type { MailInfo } from '../records';
import { MailTitleSkin } from '../skins';

const TITLE = { y: 24, size: 24 };
/** Position and font size of a title with two lines. */
const LONG_TITLE = { y: 10, size: 20 };
/** Maximum height of a title with one line. */
const MAX_LINE_HEIGHT = 40;

/** A row in the list of mails. */
export class MailTitle extends skinned(ScrollerItem2<MailInfo>, MailTitleSkin) {
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_back, EventType.TOUCH_TAP, this.open);
  }
  override f_drawData(mail: MailInfo): void {
    this.$_icon.source = mail.f_mailIcon;
    // Undoes `LONG_TITLE` from an earlier mail, and must come before the height is measured at
    // normal size.
    Object.assign(this.$_title, TITLE);
    HtmlUtil_T.f_setHtml(this.$_title, mail.$_title);
    if (this.$_title.height > MAX_LINE_HEIGHT) Object.assign(this.$_title, LONG_TITLE);
    this.$_time.text = mail.f_mailTime;
    this.$_red.visible = !mail.$_hasRead;
    // Shades mails that need nothing more: read, with no attachments left to claim.
    this.$_done.visible = mail.$_hasRead && !mail.canClaim;
  }
  private open(): void {
    const mail = this.$_data;
    if (!mail) return;
    // Reports the mail as read even if it was read before.
    controls.$_mail.f_read(mail.$_uniqueID);
    open(ViewId.MAIL_CONTENT, mail);
  }
}

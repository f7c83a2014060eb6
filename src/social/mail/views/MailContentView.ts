import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { MailEvent } from '../MailConst';
import type { MailInfo } from '../records';
import { MailContentSkin } from '../skins';

/** Height of the frame without text and attachments, in pixels. */
const FRAME_HEIGHT = 250;
const MAX_TEXT_HEIGHT = 440;
const TITLE_SIZE = 30;
const LONG_TITLE_SIZE = 18;
/** Maximum height of a title with one line. Longer titles get a smaller font. */
const MAX_LINE_HEIGHT = 50;

/** Dialog that shows a mail and claims its attachments. */
export class MailContentView extends skinned(ScreenView, MailContentSkin) {
  $_mail: MailInfo | null = null;

  override f_configUI(): void {
    super.f_configUI();
    this.button(this.claim, this.$_claim);
    this.button(this.close, this.$_close);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    // The attachments of this mail may also have been claimed by the button that claims those of all mails.
    this.follow(models.f_getMail(), [MailEvent.$_MAIL_RECEIVE], () => {
      const current = this.$_mail && models.f_getMail().find(this.$_mail.$_uniqueID);
      if (current) this.$_mail = current;
      this.drawMail();
    });
  }
  override f_show(mail?: MailInfo): void {
    super.f_show();
    if (mail) this.f_setData(mail);
  }
  override f_getBackData(): unknown[] | null {
    return this.$_mail && [this.$_mail];
  }
  f_setData(mail: MailInfo): void {
    this.$_mail = mail;
    this.drawLater(this.drawMail);
  }

  private drawMail(): void {
    const mail = this.$_mail;
    if (!mail) return;
    this.$_title.size = TITLE_SIZE;
    HtmlUtil_T.f_setHtml(this.$_title, mail.$_title);
    if (this.$_title.height > MAX_LINE_HEIGHT) this.$_title.size = LONG_TITLE_SIZE;
    HtmlUtil_T.f_setHtmlH(this.$_content, mail.$_content);
    this.$_scroller.height = Math.min(this.$_content.height, MAX_TEXT_HEIGHT);

    const hasAttachments = mail.$_itemArr.length > 0;
    this.$_attached.visible = hasAttachments;
    this.$_gains.items = mail.$_itemArr.map(({ $_base_id, $_amount }) => [$_base_id, $_amount] as const);
    for (const icon of this.$_gains.icons) icon.gray = mail.isClaimed;
    this.$_stamp.visible = mail.isClaimed;
    this.$_claim.word = mail.canClaim ? 'label_btn_lingqu_png' : 'label_btn_ok_png';

    this.height = FRAME_HEIGHT + this.$_scroller.height + (hasAttachments ? this.$_attached.height : 0);
    this.f_resize();
  }
  private claim(): void {
    const mail = this.$_mail;
    if (mail?.canClaim) controls.$_mail.f_fetch(mail.$_uniqueID);
    this.close();
  }
}

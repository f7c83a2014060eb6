/*
 * Shows the mails held by the mail model, with buttons to delete or claim them all at once. The
 * buttons only send requests through the mail controller. The answers change the model, and the
 * list is drawn again when the model reports `$_MAIL_RECEIVE`.
 */
import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { ask } from '../../../core/ui/ask';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { MailEvent } from '../MailConst';
import type { MailInfo } from '../records';
import { MailViewSkin } from '../skins';
import { MailTitle } from './MailTitle';

const model = () => models.f_getMail();

/** The list of mails. */
export class MailView extends skinned(ScreenView, MailViewSkin) {
  declare private list: Rows<MailInfo>;

  override f_configUI(): void {
    super.f_configUI();
    this.$_empty.url = GameManager.$_path.f_getMailPath('no_mail_back');
    this.list = rowsIn(this.$_scroller, MailTitle);
    this.button(this.delete, this.$_delete);
    this.button(this.claimAll, this.$_claimAll);
    this.button(this.close, this.$_close);
    // Needs `list`, so it must come after `rowsIn`.
    this.drawList();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [MailEvent.$_MAIL_RECEIVE], this.drawList);
  }
  private drawList(): void {
    const mails = model().f_getMail;
    // The picture for an empty list appears only while there are no mails.
    this.$_empty.visible = !mails.length;
    this.list.show(mails);
  }

  private delete(): void {
    // Deleting asks for confirmation first, while claiming does not. If the model has nothing to
    // delete, a short message appears and no request is sent.
    if (model().f_is_delete) ask(word('mailIV3'), () => controls.$_mail.f_delete());
    else FloatMsg.f_show(word('mailIV1'));
  }
  private claimAll(): void {
    if (model().f_is_get) controls.$_mail.f_allFetch();
    else FloatMsg.f_show(word('mailIV2'));
  }
  /** Also closes the mail that is open above the list. */
  protected override close(): void {
    Manager_T.$_view.f_hide(ViewId.MAIL_CONTENT);
    super.close();
  }
}

/*
 * Requests the event's news once, when the view is configured, and shows the two lists that the
 * model keeps. The view draws them on opening and again when `$_NOTICE_REC_LIST` reports a change.
 */
import { reportsPanel } from '../../../battle/records/reportsPanel';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { RecordsView } from '../../core/views/RecordsView';
import { GbossEvent } from '../GbossConst';
import { Gboss2RecViewSkin } from '../skins';

/** News about the player and his guild from the event "guild boss". */
export class Gboss2RecPanel extends reportsPanel(ViewId.GBOSS2_REC, () => new Gboss2RecView()) {}

class Gboss2RecView extends skinned(RecordsView, Gboss2RecViewSkin) {
  override f_configUI(): void {
    super.f_configUI();
    controls.$_gboss.f_noticeRec();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.f_getGboss(), [GbossEvent.$_NOTICE_REC_LIST], this.draw);
    // Shows what the model already holds, without waiting for the answer to the request.
    this.draw();
  }
  /**
   * Both lists go to the inherited `showRecords` together, so a change in either redraws both.
   */
  private draw(): void {
    const { $_noticeRecList1, $_noticeRecList2 } = models.f_getGboss();
    this.showRecords($_noticeRecList1, $_noticeRecList2, word('guildBossIV208'));
  }
}

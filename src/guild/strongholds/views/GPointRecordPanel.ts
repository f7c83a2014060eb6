/*
 * Shows two lists of news about the stronghold fights, both held in the shared model. Opening the
 * view lowers the model's record flag and calls the controller. The lists are drawn at once from
 * what the model already holds and again after each change event, so records that arrive later
 * replace the first drawing.
 */
import { reportsPanel } from '../../../battle/records/reportsPanel';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { RecordsView } from '../../core/views/RecordsView';
import { GPointEvent } from '../GPointConst';
import { GPointRecordViewSkin } from '../skins';

/** News about the fights for the strongholds: the player's own fights, then all fights between the two guilds. */
export class GPointRecordPanel extends reportsPanel(ViewId.G_POINT_RECORD, () => new GPointRecordView()) {}

class GPointRecordView extends skinned(RecordsView, GPointRecordViewSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.$_title1.text = word('gPointIV8');
    this.$_title2.text = word('gPointIV9');
    const model = models.f_getGPoint();
    // Opening the view counts as having read the news, so the flag is lowered before the check
    // that follows.
    model.$_recordRed = false;
    model.f_checkRed();
    controls.$_gPoint.f_noticeRec();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.f_getGPoint(), [GPointEvent.CHANGE_RECORD_LIST], this.draw);
    // Without this first call, the lists would wait for the next change event.
    this.draw();
  }
  private draw(): void {
    const { $_noticeRecList1, $_noticeRecList2 } = models.f_getGPoint();
    this.showRecords($_noticeRecList1, $_noticeRecList2, word('gPointIV10'));
  }
}

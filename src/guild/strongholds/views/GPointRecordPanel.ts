import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Panel4 } from '../../../framework/ui/widgets/Panel4';
import { RecordsView } from '../../core/views/RecordsView';
import { GPointEvent } from '../GPointConst';
import { GPointRecordViewSkin } from '../skins';

/** What has happened in the contest. */
export class GPointRecordPanel extends Panel4 {
  constructor() {
    super(ViewId.G_POINT_RECORD, true);
  }
  override f_start(): void {
    this.$__addToAlert = true;
    super.f_start();
    this.f_start2(false);
    this.f_setBackSize(720, 970);
    this.f_setTitle('jdqdz_label_zdjl_png', 148, 40);
  }
  override f_show(): void {
    super.f_show();
    this.$__currentView ??= this.$__commonLayer1.addChild(new GPointRecordView());
  }
}

class GPointRecordView extends skinned(RecordsView, GPointRecordViewSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.$_title1.text = word('gPointIV8');
    this.$_title2.text = word('gPointIV9');
    const model = models.f_getGPoint();
    model.$_recordRed = false;
    model.f_checkRed();
    GameManager.$_control.$_gPoint.f_noticeRec();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.f_getGPoint(), [GPointEvent.CHANGE_RECORD_LIST], this.draw);
    this.draw();
  }
  private draw(): void {
    const { $_noticeRecList1, $_noticeRecList2 } = models.f_getGPoint();
    this.showRecords($_noticeRecList1, $_noticeRecList2, word('gPointIV10'));
  }
}

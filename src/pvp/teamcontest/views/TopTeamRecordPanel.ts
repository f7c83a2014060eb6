import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { EUIView_T } from '../../../framework/ui/widgets/EUIView_T';
import { Panel4 } from '../../../framework/ui/widgets/Panel4';
import { TopTeamRecordViewSkin } from '../skins';

/** The fights of the player and his team. */
export class TopTeamRecordPanel extends Panel4 {
  constructor() {
    super(ViewId.TOP_TEAM_RECORD, true);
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
    this.$__currentView ??= this.$__commonLayer1.addChild(new TopTeamRecordView());
  }
}

class TopTeamRecordView extends skinned(EUIView_T, TopTeamRecordViewSkin) {
  override f_configUI(): void {
    super.f_configUI();
    const lines = models.f_getTopTeam().$_report.map((report) => `${report.f_reportStr}\n`);
    this.$_text.html = lines.join('') || word('gPointIV10');
  }
}

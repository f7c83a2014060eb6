import { reportsPanel } from '../../../battle/records/reportsPanel';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { TopTeamRecordViewSkin } from '../skins';

/** The team's past fights, as one text. */
export class TopTeamRecordPanel extends reportsPanel(ViewId.TOP_TEAM_RECORD, () => new TopTeamRecordView()) {}

class TopTeamRecordView extends skinned(EUIView_T, TopTeamRecordViewSkin) {
  override f_configUI(): void {
    super.f_configUI();
    const reports = models.f_getTopTeam().$_report.map(({ f_reportStr }) => `${f_reportStr}\n`);
    this.$_text.html = reports.join('') || word('gPointIV10');
  }
}

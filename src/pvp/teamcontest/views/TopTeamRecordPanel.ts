import { reportsPanel } from '../../../battle/records/reportsPanel';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import type { TopTeamReportData } from '../records';
import { TopTeamRecordItemSkin, TopTeamRecordViewSkin } from '../skins';

/** List of the team's past fights. */
export class TopTeamRecordPanel extends reportsPanel(ViewId.TOP_TEAM_RECORD, () => new TopTeamRecordView()) {}

class TopTeamRecordView extends skinned(EUIView_T, TopTeamRecordViewSkin) {
  override f_configUI(): void {
    super.f_configUI();
    rowsIn(this.$_scroller, TopTeamRecordItem, { emptyText: 'gPointIV10' }).show(models.f_getTopTeam().$_report);
  }
}

class TopTeamRecordItem extends skinned(ScrollerItem2<TopTeamReportData>, TopTeamRecordItemSkin) {
  override f_drawData(report: TopTeamReportData): void {
    this.$_sign.source = report.$_isWin ? 'kfyvy_img_win_png' : 'kfyvy_img_lose_png';
    this.$_text.html = report.f_reportStr;
  }
}

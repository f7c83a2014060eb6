/*
 * Requests the fight reports when the view is built and fills the list when the model announces
 * them. Each row compares the two scores of its report, works out the result from the player's own
 * side and can start the replay.
 */
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { DateUtil_T } from '../../../framework/util/DateUtil_T';
import { CrossPvpEvent } from '../CrossPvpConst';
import type { CrossPvpReportData } from '../records';
import { CrossPvpRecordItemSkin, CrossPvpRecordSkin } from '../skins';

const model = () => models.f_getCrossPvp();

/** List of the player's past fights, with a button to watch each of them. */
export class CrossPvpRecordView extends skinned(ScreenView, CrossPvpRecordSkin) {
  declare private reports: Rows<CrossPvpReportData>;

  override f_configUI(): void {
    super.f_configUI();
    this.reports = rowsIn(this.$_scroller, CrossPvpRecordItem);
    this.button(this.goBack, this.$_close);
    controls.$_crossPvp.f_sendReport();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [CrossPvpEvent.$_REPORT_INFO], this.f_setListData);
  }
  f_setListData(): void {
    // The list receives a copy of the array, so later changes to the model's array do not reach
    // the rows unnoticed.
    this.reports.show([...model().$_reportList]);
  }
}

class CrossPvpRecordItem extends skinned(ScrollerItem2<CrossPvpReportData>, CrossPvpRecordItemSkin) {
  override f_initUI(): void {
    super.f_initUI();
    // The button is set up once per row and reads $_data at the press, so it plays the report that
    // the row holds at that time.
    this.button(() => this.$_data?.f_replayReport(), this.$_btnPlay);
  }
  override f_drawData(report: CrossPvpReportData): void {
    const change = report.$_curScore - report.$_lastScore;
    // f_isWin counts as it is if $_roleId is the player's own id and is reversed otherwise: false
    // in a report with another id means that the player has won.
    const hasWon = report.f_isWin() === (report.$_roleId === models.$_role?.id);
    this.$_atker.player = report.attackingPlayer;
    this.$_defer.player = report.defendingPlayer;
    this.$_winImg.visible = report.f_isWin();
    this.$_resultImg.source = hasWon ? 'kfyvy_img_win_png' : 'kfyvy_img_lose_png';
    this.$_resultLabel.source = hasWon ? 'label_kfyvy_jgcg_png' : 'label_kfyvy_jgsb_png';
    const time = DateUtil_T.f_formatDate(report.$_timestamp, DateUtil_T.$_YYYY_MM_DD_HH_MM_SS);
    // From 1200 to 1215 this gives "+15", and from 1200 to 1185 it gives -15 with its own minus
    // sign. A change of 0 is replaced by a word.
    const changeText = change > 0 ? `+${change}` : change || word('kuafu1v1IV6');
    this.$_infoTxt.text = `${time}\n${word('kuafu1v1IV5')}${changeText}`;
  }
}

import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { Panel4 } from '../../../core/ui/Panel4';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { DateUtil_T } from '../../../framework/util/DateUtil_T';
import { MolongkuEvent } from '../MolongConst';
import type { MolongReportInfo } from '../records';
import { MolongReportItemSkin, MolongReportViewSkin } from '../skins';

const model = () => models.f_getMolong();

/** Reports about the fights for one hole of the dragon cave, or about the player's own fights. */
export class MolongReportPanel extends Panel4 {
  constructor() {
    super(ViewId.MOLONG_REPORT, true);
  }
  override f_start(): void {
    this.$__addToAlert = true;
    super.f_start();
    this.f_start2(false);
    this.f_setBackSize(720, 970);
    this.f_setTitle('label_kfyvy_tzjl_png', 148, 40);
  }
  override f_show(hole?: unknown): void {
    super.f_show();
    if (typeof hole === 'number') this.f_setData(hole);
  }
  f_setData(hole: number): void {
    this.$__currentView ??= this.$__commonLayer1.addChild(new MolongReportView());
    (this.$__currentView as MolongReportView).f_setData(hole);
  }
}

class MolongReportView extends skinned(EUIView_T, MolongReportViewSkin) {
  /** Hole of the reports, 0 for the player's own fights. -1 before it is set. */
  private hole = -1;
  declare private reports: Rows<MolongReportInfo>;

  f_setData(hole: number): void {
    this.hole = hole;
    if (hole !== model().$_reportHoleId) model().$_reportList = [];
    controls.$_molong.f_reportList(hole);
    this.drawLater(this.drawReports);
  }
  override f_configUI(): void {
    super.f_configUI();
    this.reports = rowsIn(this.$_scroller, MolongReportItem, { emptyText: 'caveNoFights' });
    model().f_isSelfCombat = false;
    this.drawReports();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [MolongkuEvent.$_REPORT_LIST], this.drawReports);
  }
  private drawReports(): void {
    this.reports.show(model().$_reportHoleId === this.hole ? model().$_reportList : []);
  }
}

class MolongReportItem extends skinned(ScrollerItem2<MolongReportInfo>, MolongReportItemSkin) {
  override f_drawData({ f_atker, f_defer, f_isAtkWin, ts }: MolongReportInfo): void {
    this.$_atker.player = f_atker?.player;
    this.$_defer.player = f_defer?.player;
    this.$_winImg.visible = f_isAtkWin;
    this.$_loseImg.visible = !f_isAtkWin;
    const isAttacker = !!f_atker?.f_isSelf;
    this.$_descWinImg.visible = isAttacker && f_isAtkWin;
    this.$_descLoseImg.visible = isAttacker && !f_isAtkWin;
    this.$_txtDesc.html = isAttacker ? '' : word(f_isAtkWin ? 'molongkuIV27' : 'molongkuIV26');
    this.$_timeTxt.text = DateUtil_T.f_formatDate(ts, DateUtil_T.$_YYYY_MM_DD_HH_MM_SS, '-', '\n');
  }
}

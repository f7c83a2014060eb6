import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { Panel4 } from '../../../core/ui/Panel4';
import { ViewId } from '../../../core/ViewId';
import { type EngineEvent, EventType, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { DateUtil_T } from '../../../framework/util/DateUtil_T';
import { openPlayerCard } from '../../../login/portrait/player';
import { GwardConst, GwardEvent, ReportSide } from '../GwardConst';
import type { GwardReportInfo } from '../records';
import { GwardReportItemSkin, GwardReportViewSkin } from '../skins';
import { drawFightsLeft } from './fightsLeft';

const { $_COMBAT_TYPE_ATK, $_COMBAT_TYPE_SHE, $_COMBAT_TYPE_ASSIST } = GwardConst;
const { AGAINST, FOR } = ReportSide;
/** Tells the server that a player's card was opened from a report. */
const OPENED_FROM_REPORT = 2;
/** Space above the first report, in pixels. */
const TOP_SPACE = 5;
const model = () => models.f_getGward();

/** List of the player's past fights. */
export class GwardReportPanel extends Panel4 {
  constructor() {
    super(ViewId.GWARD_REPORT, true);
  }
  override f_start(): void {
    this.$__addToAlert = true;
    super.f_start();
    this.f_start2(false);
    this.f_setTitle('label_ghsw_zhanbao_png', 76, 40);
    this.f_setBackSize(720, 943);
  }
  override f_show(): void {
    super.f_show();
    this.$__currentView ??= this.$__commonLayer1.addChild(new GwardReportView());
  }
  f_getBackData(): unknown[] {
    return [];
  }
}

class GwardReportView extends skinned(EUIView_T, GwardReportViewSkin) {
  declare private list: Rows<GwardReportInfo>;

  override f_start(): void {
    super.f_start();
    controls.$_gward.f_reportList();
  }
  override f_configUI(): void {
    super.f_configUI();
    this.button(() => model().f_showCheckBuy($_COMBAT_TYPE_ASSIST), this.$_btn2);
    this.button(() => model().f_showCheckBuy($_COMBAT_TYPE_SHE), this.$_btn3);
    this.list = rowsIn(this.$_scroller, GwardReportItem, { emptyText: 'guardNoReports' });
    this.list.f_setOffset(0, TOP_SPACE);
    this.drawList();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [GwardEvent.$_REPORT_LIST], this.drawList);
    this.follow(model(), [GwardEvent.$_UPD_CNT, GwardEvent.$_ROLE_INFO], this.f_drawCount);
  }
  private drawList(): void {
    this.list.show(model().$_reportList);
    this.f_drawCount();
  }
  private f_drawCount(): void {
    drawFightsLeft(this.$_assCntTxt, this.$_sheCntTxt);
  }
}

/**
 * Text and title of a report. A number such as 100 stands for the text `guildShouweiIV100`, a string for a picture.
 * `parameters` returns the values for the text, by default the enemy's name and the score.
 */
type ReportText = readonly [
  text: number,
  title: number | string,
  parameters?: (report: GwardReportInfo) => (string | number)[],
];
const LOST = 'label_ghsw_swsmsb_png';
const AVENGED = 'label_ghsw_fccg_png';
const enemyAndScore = ({ f_showName, $_changeScore }: GwardReportInfo) => [f_showName, $_changeScore];
// Values for texts about help between members. They also contain the name of the member who got or gave the help
const memberFirst = ({ f_showAssName, f_showName, $_changeScore }: GwardReportInfo) => [
  f_showAssName,
  f_showName,
  $_changeScore,
];
const enemyFirst = ({ f_showName, f_showAssName, $_changeScore }: GwardReportInfo) => [
  f_showName,
  f_showAssName,
  $_changeScore,
];
/** Texts by type of the report, see `ReportSide`. `won` and `lost` refer to the attacker. */
const reportTexts: Readonly<Record<number, readonly [won: ReportText, lost: ReportText]>> = {
  [$_COMBAT_TYPE_ATK]: always([100, 109]),
  [$_COMBAT_TYPE_ATK + AGAINST]: [
    [101, LOST],
    [102, 113],
  ],
  [$_COMBAT_TYPE_SHE]: always([103, AVENGED]),
  [$_COMBAT_TYPE_SHE + AGAINST]: [
    [104, LOST],
    [105, 113],
  ],
  [$_COMBAT_TYPE_ASSIST]: [
    [106, 111, memberFirst],
    [117, 112, memberFirst],
  ],
  [$_COMBAT_TYPE_ASSIST + AGAINST]: [
    [107, LOST, enemyFirst],
    [108, 113, enemyFirst],
  ],
  [$_COMBAT_TYPE_ASSIST + FOR]: [
    [115, 111, memberFirst],
    [116, 114, memberFirst],
  ],
};
/** Text for the player's own attacks and revenges. The server reports only those that he has won. */
function always(text: ReportText): readonly [ReportText, ReportText] {
  return [text, text];
}

// Targets of the links in these texts
const ASK_FOR_HELP = '1';
const TAKE_REVENGE = '2';

class GwardReportItem extends skinned(ScrollerItem2<GwardReportInfo>, GwardReportItemSkin) {
  override f_initUI(): void {
    super.f_initUI();
    this.button(() => this.$_data && openPlayerCard(this.$_data.player, OPENED_FROM_REPORT), this.$_btnLookBack);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_txtDesc, EventType.LINK, ({ data }: EngineEvent) => this.followLink(`${data}`));
  }
  private followLink(link: string): void {
    const { rid } = this.$_data ?? {};
    if (!rid) return;
    if (link === ASK_FOR_HELP) controls.$_gward.f_guildAssist(rid);
    else if (link === TAKE_REVENGE) controls.$_gward.f_combatShe(rid);
  }
  override f_drawData(report: GwardReportInfo): void {
    this.$_headBack.player = report.player;
    this.$_timeTxt.text = DateUtil_T.f_formatDate(report.ts, DateUtil_T.$_HH_MM_SS);
    const reportText = reportTexts[report.$_type]?.[report.f_isAtkWin ? 0 : 1];
    if (!reportText) {
      this.$_txtDesc.text = '';
      return;
    }
    const [text, title, parameters = enemyAndScore] = reportText;
    this.$_txtDesc.html = word(`guildShouweiIV${text}`, ...parameters(report));
    const isPicture = typeof title === 'string';
    this.$_titleImg.visible = isPicture;
    this.$_titleTxt.visible = !isPicture;
    if (isPicture) this.$_titleImg.source = title;
    else this.$_titleTxt.text = word(`guildShouweiIV${title}`);
  }
}

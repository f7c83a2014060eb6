import { skinned } from '../../engine';
import { InvalidationType_T } from '../../framework/InvalidationType_T';
import { word } from '../../framework/LangManager_T';
import { rowsIn } from '../../framework/ui/scroll/rowsIn';
import type { ScrollerContainer2 } from '../../framework/ui/scroll/ScrollerContainer2';
import { ScreenView } from '../../framework/ui/widgets/screens/ScreenView';
import { HtmlUtil_T } from '../../framework/util/HtmlUtil_T';
import { BattleTongjiItem, type ReportHero } from './BattleTongjiItem';
import { BattleTongjiViewSkin } from './skins';

/** A fight between two players, with the statistics of their heroes. */
export interface FightReport {
  readonly f_atkRoleName: string;
  readonly f_defRoleName: string;
  readonly f_atkHeros: readonly ReportHero[];
  readonly f_defHeros: readonly ReportHero[];
  /** True if the attacker has won. */
  readonly f_isBattleWin: boolean;
  readonly f_isCanReplay: boolean;
  f_replayReport(): void;
}

/** Report of a fight in the weekly championship (`pvp/championship`), with the statistics of all heroes. */
export class BattleTongjiView extends skinned(ScreenView, BattleTongjiViewSkin) {
  $_data: FightReport | null = null;
  private lists: ScrollerContainer2[] = [];

  override f_show(report?: FightReport): void {
    super.f_show();
    if (report) this.f_setData(report);
  }
  f_setData(report: FightReport): void {
    this.$_data = report;
    this.f_invalidate(InvalidationType_T.$_DATA);
  }
  override f_getBackData(): [FightReport] | null {
    return this.$_data && [this.$_data];
  }

  override f_configUI(): void {
    super.f_configUI();
    this.button(this.close, this.$_btnCloseBack);
    this.button(this.f_onReplay, this.$_btnReplayBack, this.$_btnReplayLabel);
    this.lists = [this.$_scroller1, this.$_scroller2].map((scroller) => rowsIn(scroller, BattleTongjiItem));
    HtmlUtil_T.f_setHtml(this.$_valTxt0, word('kf1v1WeekIV51'));
    HtmlUtil_T.f_setHtml(this.$_valTxt1, word('kf1v1WeekIV52'));
    HtmlUtil_T.f_setHtml(this.$_valTxt2, word('kf1v1WeekIV53'));
    this.f_invalidate(InvalidationType_T.$_DATA);
  }
  private f_onReplay(): void {
    if (this.$_data?.f_isCanReplay) this.$_data.f_replayReport();
  }

  override f_draw(): void {
    super.f_draw();
    const { $_data: report } = this;
    if (!report || !this.lists.length || !this.f_isInvalid(InvalidationType_T.$_DATA)) return;
    HtmlUtil_T.f_setHtml(this.$_nameTxt0, report.f_atkRoleName);
    HtmlUtil_T.f_setHtml(this.$_nameTxt1, report.f_defRoleName);
    this.$_winImg0.visible = report.f_isBattleWin;
    this.$_winImg1.visible = !report.f_isBattleWin;
    BattleTongjiItem.$_tongjiMax = maximaOf([...report.f_atkHeros, ...report.f_defHeros]);
    this.lists[0].f_setDataProvider([...report.f_atkHeros]);
    this.lists[1].f_setDataProvider([...report.f_defHeros]);
  }
  override f_dispose(): void {
    this.$_data = null;
    this.lists = [];
    super.f_dispose();
  }
}

/** Returns the highest single value of each kind among these heroes. */
function maximaOf(heroes: readonly ReportHero[]): Map<number, number> {
  const maxima = new Map<number, number>();
  for (const hero of heroes) {
    for (const [kind, value] of hero.$_tongjiList) maxima.set(kind, Math.max(maxima.get(kind) ?? value, value));
  }
  return maxima;
}

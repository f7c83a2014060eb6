import { OpenCVO } from '../../../core/config/OpenCVO';
import { models } from '../../../core/registry/models';
import { Panel4 } from '../../../core/ui/Panel4';
import { ViewId } from '../../../core/ViewId';
import { YongzheMaoxianzheView } from '../../../hero/adventurer/views/YongzheMaoxianzheView';
import { GuideConst } from '../../../home/guide/GuideConst';
import { RedId } from '../../../home/red/RedId';
import { followRed } from '../../../home/red/redDot';
import { DailyActConst } from '../DailyTaskConst';
import { DailyActView } from './DailyActView';
import { DailyCJView } from './DailyCJView';
import type { SavedListView } from './SavedListView';
import { WeeklyActView } from './WeeklyActView';

const { $_DAILY_ACTIVITY_TASK, $_WEEKLY_ACTIVITY_TASK, $_DAILY_ACHIEVEMENT, $_MAOXIANZHE } = DailyActConst;
const { $_TYPE_HOME_TASK, $_GROUP_TASK } = GuideConst;
const REDS: readonly (readonly [tab: number, red: number])[] = [
  [$_DAILY_ACTIVITY_TASK, RedId.TASKS_DAILY],
  [$_WEEKLY_ACTIVITY_TASK, RedId.TASKS_WEEKLY],
  [$_DAILY_ACHIEVEMENT, RedId.ACHIEVEMENTS],
  [$_MAOXIANZHE, RedId.ADVENTURERS],
];

/** Panel with four tabs: daily tasks, weekly tasks, achievements, and the player's rank as an adventurer. */
export class DailyActPanel extends Panel4 {
  constructor() {
    super(ViewId.DAILY_ACT, true);
  }
  override f_start(): void {
    super.f_start();
    this.f_start2();
    this.f_setBackSize(716, 943);
    this.f_setTitle('label_rcrenwu_renwu_0_png', 76, 40);
    this.f_add($_DAILY_ACTIVITY_TASK, 'label_tab_renwurichang1_png', 'label_tab_renwurichang2_png');
    this.f_add($_WEEKLY_ACTIVITY_TASK, 'label_tab_renwuzhouchang1_png', 'label_tab_renwuzhouchang2_png');
    this.f_add($_DAILY_ACHIEVEMENT, 'label_tab_chengjiu1_png', 'label_tab_chengjiu2_png');
    this.f_add($_MAOXIANZHE, 'label_tab_mxwj1_png', 'label_tab_mxwj2_png');
    models.f_getGuide().f_checkSaveGuide($_TYPE_HOME_TASK);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    for (const [tab, red] of REDS) followRed(this, red, (isRed) => this.f_switchTabRed(tab, isRed));
  }

  override f_show(tab?: unknown, isRestoring?: boolean): void {
    super.f_show();
    if (tab !== undefined || !this.$__currentView) this.f_setData(tab, isRestoring);
  }
  f_setData(tab: unknown, isRestoring = false): void {
    this.f_setTabByType(typeof tab === 'number' ? tab : $_DAILY_ACTIVITY_TASK);
    if (!isRestoring) return;
    (this.$__currentView as SavedListView | null)?.f_setScrollerV?.(models.f_getDailyTask().$_scrollerV);
  }
  /** Returns the tab, and true to restore the scroll position of its list. */
  f_getBackData(): unknown[] {
    return [this.$__tabType, true];
  }

  override f_check(tab: number): boolean {
    if (tab === $_WEEKLY_ACTIVITY_TASK) return OpenCVO.f_isOpenOne(OpenCVO.$_WEEKLY_TASK, true);
    if (tab === $_MAOXIANZHE) return OpenCVO.f_isOpenOne(OpenCVO.$_MAOXIAN_WEIJIE, true);
    return true;
  }
  override f_createSubView(tab: number | undefined): void {
    super.f_createSubView(tab);
    this.$__currentView = this.$__commonLayer.addChild(this.f_makeView(tab));
    const guide = models.f_getGuide();
    if (models.red.f_isRed2(RedId.NEW, $_GROUP_TASK)) guide.f_checkToGuideTips($_GROUP_TASK, $_TYPE_HOME_TASK);
    if (guide.f_isGuiding($_TYPE_HOME_TASK)) guide.f_closeGuideModal();
  }
  private f_makeView(tab: number | undefined) {
    if (tab === $_WEEKLY_ACTIVITY_TASK) return new WeeklyActView();
    if (tab === $_DAILY_ACHIEVEMENT) return new DailyCJView();
    if (tab === $_MAOXIANZHE) return new YongzheMaoxianzheView();
    return new DailyActView();
  }

  override f_dispose(): void {
    if (!this.$__commonLayer) return;
    models.f_getGuide().f_continueGuide($_TYPE_HOME_TASK);
    super.f_dispose();
  }
}

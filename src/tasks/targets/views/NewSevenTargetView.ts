import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { type Image, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { coverScreen } from '../../../framework/ui/widgets/screens/coverScreen';
import { PersistentView } from '../../../framework/ui/widgets/screens/PersistentView';
import { DailyTaskEvent } from '../../daily/DailyTaskConst';
import type { NewSevenTargetModel } from '../NewSevenTargetModel';
import { SeverTarSkin } from '../skins';
import type { SevenDayNewDictCvo, SevenDayNewResCvo, SevenDayNewTaskCvo } from '../tables';
import { NewSevenTargetBoxView } from './NewSevenTargetBoxView';
import { NewSevenTarHeadItem } from './NewSevenTarHeadItem';
import { NewSeverTarItem } from './NewSeverTarItem';

/** Width of the points bar. */
const BAR_WIDTH = 500;
/** Distance from the left edge of a day to that of the next one. */
const DAY_DISTANCE = 100;
/** Distance from the left edge of a box to its centre. */
const BOX_CENTRE = 39;
/**
 * Returns the id with which a visit to this page is reported to the server. Some goals of `tasks/goals` require a visit
 * to page 2 or 3.
 */
const reportedPage = (day: number, page: number): number | undefined =>
  page === 2 || page === 3 ? 99 + page + 2 * day : undefined;

/** Screen of the seven-day targets: the days, the points with their boxes, and the tasks of a day in several pages. */
export class NewSevenTargetView extends skinned(PersistentView, SeverTarSkin) {
  $_heads: NewSevenTarHeadItem[] = [];
  $_boxes: NewSevenTargetBoxView[] = [];
  /** Id of the activity that is shown. */
  $_actId = 0;
  declare private list: Rows<SevenDayNewTaskCvo>;
  declare private activity: SevenDayNewResCvo | undefined;
  private day = 0;
  private page = 0;

  private get model(): NewSevenTargetModel {
    return models.f_getNewSevenTarget();
  }
  private get table(): SevenDayNewDictCvo {
    return GameManager.cvo.f_getNewSevenTarget();
  }
  private get pages(): readonly (readonly [back: Image, label: Image, red: Image])[] {
    return [
      [this.$_page0, this.$_pageLabel0, this.$_red0],
      [this.$_page1, this.$_pageLabel1, this.$_red1],
      [this.$_page2, this.$_pageLabel2, this.$_red2],
      [this.$_page3, this.$_pageLabel3, this.$_red3],
    ];
  }

  /** Shows a page of a day. By default the first day with a red dot, or the current day if there is none. */
  override f_show(day?: number, page = 1): void {
    const { model } = this;
    // Midnight may have passed since the last server message.
    model.f_initActId();
    const { f_days: days } = model;
    const shown = day ?? days.find((candidate) => model.f_getDayRed(candidate)) ?? model.$_day;
    model.$_showDay = Math.min(Math.max(shown, days[0]), days[days.length - 1]);
    model.$_page = page;
    super.f_show();
  }
  override f_getBackData(): unknown[] {
    return [this.model.$_showDay, this.model.$_page];
  }
  override f_resize(): void {
    super.f_resize();
    coverScreen(this, this.$_backLayer);
  }

  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, NewSeverTarItem);
    for (const [i, [back, label]] of this.pages.entries()) this.button(() => this.f_choosePage(i + 1), back, label);
    this.button(this.goBack, this.$_close);
    this.drawActivity();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(this.model, [DailyTaskEvent.$_MUBIAO_POINT_UPDATE], this.f_drawBar);
    this.follow(this.model, [DailyTaskEvent.$_MUBIAO_RED_UPDATE], this.f_updateScroller);
  }

  /** When the server sends the tasks of the next activity, the model closes this screen. */
  private drawActivity(): void {
    this.$_actId = this.model.$_actId;
    this.activity = this.table.f_getSinglyresCVO(this.$_actId);
    if (!this.activity) return;
    this.$_back.url = GameManager.$_path.f_getSevenDaysTarPath(this.activity.$_bg, 'jpg');
    const { $_iconresArr, $_titleresArr } = this.activity;
    const heads = this.model.f_days.slice(0, $_iconresArr.length).map((day, i) => {
      const head = this.$_headG.addChild(new NewSevenTarHeadItem((chosen) => this.f_onHead(chosen)));
      head.f_setDay(day, $_iconresArr[i], $_titleresArr);
      head.x = i * DAY_DISTANCE;
      return head;
    });
    this.$_heads = this.own(heads);
    const boxes = this.table.f_getAwardCVO(this.$_actId).map((row) => {
      const box = this.$_boxG.addChild(new NewSevenTargetBoxView(row));
      box.x = (BAR_WIDTH * row.$_progress) / this.maxPoints - BOX_CENTRE;
      return box;
    });
    this.$_boxes = this.own(boxes);
    this.f_drawBar();
    this.f_chooseDay(this.model.$_showDay, this.model.$_page);
  }

  // Points

  /** Number of points that opens the last box. */
  private get maxPoints(): number {
    return this.table.f_getAwardCVO(this.$_actId).at(-1)?.$_progress || 1;
  }
  f_drawBar(): void {
    this.$_progress.width = BAR_WIDTH * Math.min(1, this.model.$_num / this.maxPoints);
  }

  // Days and pages

  f_onHead(day: number): void {
    if (day <= this.model.$_day) this.f_chooseDay(day, 1);
    else FloatMsg.f_show(word('dailyTaskIV8', day));
  }
  f_chooseDay(day: number, page: number): void {
    if (day === this.day) return;
    this.day = day;
    for (const head of this.$_heads) head.f_choose(head.$_day === day);
    const groups = this.table.f_getSinglyGroupCVO(this.$_actId, day);
    for (const [i, [back, label]] of this.pages.entries()) {
      const [first] = groups.get(i + 1) ?? [];
      back.visible = !!first;
      label.visible = !!first;
      label.source = first ? `${first.$_groupres}_png` : '';
    }
    this.page = 0;
    this.f_choosePage(page);
  }
  f_choosePage(page: number): void {
    if (page === this.page) return;
    this.page = page;
    const [plain, chosen] = this.activity?.$_btnresArr ?? [];
    for (const [i, [back]] of this.pages.entries()) back.source = `${i + 1 === page ? chosen : plain}_png`;
    const reportedId = reportedPage(this.day, page);
    if (reportedId) controls.$_aimTask.f_sendOpenView(reportedId);
    this.f_updateScroller();
    this.$_scroller.f_scrollTo(0, false);
  }

  f_updateScroller(): void {
    const { model, table } = this;
    model.$_showDay = this.day;
    model.$_page = this.page;
    this.$_count.text = `${model.$_num}`;
    for (const [i, [, , red]] of this.pages.entries()) red.visible = model.f_getPageRed(this.day, i + 1);
    // Among tasks with the same `$_order`, claimable ones come first, then the others by their progress. Claimed tasks
    // have a negative progress, so they come last.
    const rank = (id: number) => {
      const progress = model.f_getProgress(id);
      return table.f_getOnlytaskCVO(id)?.f_isReached(progress) ? Number.MAX_SAFE_INTEGER : progress;
    };
    const order = (id: number) => table.f_getOnlytaskCVO(id)?.$_order ?? 0;
    const ids = table.f_getTaskList(this.$_actId, this.day, this.page);
    ids.sort((a, b) => order(a) - order(b) || rank(b) - rank(a));
    this.list.show(ids.map((id) => table.f_getOnlytaskCVO(id) ?? null));
  }
}

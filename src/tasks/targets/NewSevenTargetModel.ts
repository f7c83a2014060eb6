import { GameManager } from '../../core/GameManager';
import { serverClock, serverMilliseconds } from '../../core/net/serverTime';
import { ViewId } from '../../core/ViewId';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { Manager_T } from '../../framework/Manager_T';
import { RedId } from '../../home/red/RedId';
import { DailyTaskEvent } from '../daily/DailyTaskConst';
import type { newSevenTartgetInfo } from './messages';
import { DAYS_PER_ACTIVITY } from './TargetConst';

const { $_MUBIAO_POINT_UPDATE, $_MUBIAO_SINGLE_UPDATE, $_MUBIAO_SINGLE_STAGE } = DailyTaskEvent;
const { $_MUBIAO_DAY_UPDATE, $_MUBIAO_RED_UPDATE } = DailyTaskEvent;
const CHANGE_EVENTS = [$_MUBIAO_POINT_UPDATE, $_MUBIAO_SINGLE_UPDATE, $_MUBIAO_SINGLE_STAGE, $_MUBIAO_DAY_UPDATE];

/**
 * Seven-day targets: tasks for the first weeks of a server. An activity has seven days, each with several pages of
 * tasks. The player can do the tasks of a day from that day on. They give points, which open boxes.
 */
export class NewSevenTargetModel extends BaseModel_T {
  /** Progress of the tasks by their id. */
  declare $_info: Map<number, newSevenTartgetInfo>;
  /** Claimed boxes, each given by the number of points that opens it. */
  declare $_awardarr: readonly number[];
  /** The player's points. */
  declare $_num: number;
  /** Id of the running activity, 0 for none. */
  declare $_actId: number;
  /** The current server day. */
  declare $_day: number;
  /** For each day, the pages with a red dot. */
  declare $_popData: Map<number, Set<number>>;
  // The day and page that the player last viewed
  declare $_showDay: number;
  declare $_page: number;
  /** True after the login. Until then, `f_initActId` raises no event. */
  declare $_isLogin: boolean;

  override f_init(): void {
    this.$_info = new Map();
    this.$_awardarr = [];
    this.$_num = 0;
    this.$_popData = new Map();
    this.$_showDay = 0;
    this.$_page = 0;
    this.$_isLogin = false;
    this.redsDependOn(this, CHANGE_EVENTS);
    this.$_actId = 0;
    this.$_day = 0;
  }
  override f_draw(): void {
    this.f_drawRed();
  }
  private get table() {
    return GameManager.cvo.f_getNewSevenTarget();
  }

  // Current activity and day

  override f_afterLogin(): void {
    this.$_isLogin = true;
    this.f_initActId();
  }
  f_initActId(): void {
    this.$_actId = this.f_getActIDArr()[0] ?? 0;
    this.$_day = serverClock().f_serverOpenDays;
    if (this.$_isLogin) this.raise($_MUBIAO_DAY_UPDATE);
  }
  /** Returns the ids of the running activities. */
  f_getActIDArr(): number[] {
    const running = this.table.f_getAllresCVO().f_values.filter((activity) => activity.$_timeRule.f_isEnough());
    return running.map((activity) => activity.$_actid).sort((a, b) => a - b);
  }
  f_isOpen(): boolean {
    return this.f_getActIDArr().length > 0;
  }
  /** Server days of the running activity. */
  get f_days(): number[] {
    return Array.from({ length: DAYS_PER_ACTIVITY }, (_, i) => DAYS_PER_ACTIVITY * (this.$_actId - 1) + 1 + i);
  }

  // Server messages

  f_setInfo(tasks: Map<number, newSevenTartgetInfo>, boxes: readonly number[]): void {
    // The screen is closed only for new tasks. After a reconnect, the server sends the same tasks again.
    const areNewTasks = tasks.size !== this.$_info.size || [...tasks.keys()].some((id) => !this.$_info.has(id));
    this.$_info = tasks;
    this.$_awardarr = boxes;
    this.f_initActId();
    this.raise($_MUBIAO_SINGLE_UPDATE);
    const { $_view } = Manager_T;
    if (areNewTasks && $_view.f_isOpenning(ViewId.NEW_SEVEN_TARGET)) $_view.f_hide(ViewId.NEW_SEVEN_TARGET);
  }
  f_setSinglyInfo(task: newSevenTartgetInfo): void {
    this.$_info.set(task.id, task);
    this.raise($_MUBIAO_SINGLE_UPDATE);
  }
  f_setArr(points: number): void {
    this.$_awardarr = [...this.$_awardarr, points];
    this.raise($_MUBIAO_SINGLE_STAGE);
  }
  f_setPoint(points: number): void {
    this.$_num = points;
    this.raise($_MUBIAO_POINT_UPDATE);
  }
  f_setTimeInfo(): void {
    this.f_initActId();
  }
  f_getProgress(task: number): number {
    return this.$_info.get(task)?.$_progress ?? 0;
  }

  // Red dots

  f_drawRed(): void {
    this.$_popData = new Map();
    for (const { id, $_progress } of this.$_info.values()) {
      const task = this.table.f_getOnlytaskCVO(id);
      if (!task || task.$_openday > this.$_day || !task.f_hasRedDot($_progress)) continue;
      const pages = this.$_popData.get(task.$_openday);
      if (pages) pages.add(task.$_groupid);
      else this.$_popData.set(task.$_openday, new Set([task.$_groupid]));
    }
    this.raise($_MUBIAO_RED_UPDATE);
  }
  override get reds(): Reds {
    const canOpenAnyBox = () =>
      this.table.f_getAwardCVO(this.$_actId).some(({ $_progress }) => this.f_canOpenBox($_progress));
    return { [RedId.TARGETS]: () => this.$_popData.size > 0 || canOpenAnyBox() };
  }
  /** `points` is the number of points that opens the box. */
  f_canOpenBox(points: number): boolean {
    return this.$_num >= points && !this.$_awardarr.includes(points);
  }
  f_getDayRed(day: number): boolean {
    return day <= this.$_day && this.$_popData.has(day);
  }
  f_getPageRed(day: number, page: number): boolean {
    return !!this.$_popData.get(day)?.has(page);
  }

  /** Returns the seconds until the running activity ends, or 0 if none is running. */
  f_updateTime(): number {
    const [activity] = this.f_getActIDArr();
    const end = this.table.f_getSinglyresCVO(activity)?.$_timeRule.f_getEndTime();
    if (!end) return 0;
    return Math.floor(Math.max(0, end - serverMilliseconds() / 1000));
  }
}

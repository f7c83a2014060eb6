import { modes } from '../../battle/flow/modes';
import { SceneType } from '../../battle/flow/SceneType';
import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import { goTo } from '../../core/links/open';
import { ScheduledRefresh } from '../../core/net/ScheduledRefresh';
import { serverMilliseconds, serverSeconds } from '../../core/net/serverTime';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { Manager_T } from '../../framework/Manager_T';
import { RedId } from '../../home/red/RedId';
import { ItemsEvent } from '../../items/stores/ItemsConst';
import { openingTimes } from './hours';
import { WarCollegeData, type WarCollegeTeacher } from './records';
import type { WarCollegeTaskCVO } from './tables';
import { CollegeConstant, TaskType, WarCollegeConst, WarCollegeEvent } from './WarCollegeConst';

/** From Monday, 0:00 to the next Monday, 0:00. Used if the table has no opening hours. */
const ALWAYS_OPEN = '1,0,8,0';
type Award = readonly [item: number, count: number][];
const constants = () => GameManager.cvo.f_getWarCollegeConst();
const tasks = () => GameManager.cvo.f_getWarCollegeTask();

/** State of the war college: the teachers that the player can fight, his tickets and tasks. */
export class WarCollegeModel extends BaseModel_T {
  declare $_allInfo: WarCollegeData;
  /** Teachers that the player can fight, in the server's order. */
  declare $_focusList: readonly WarCollegeTeacher[];
  /** The same teachers by id. */
  declare $_focusObj: Readonly<Record<number, WarCollegeTeacher | undefined>>;
  declare $_fightAward: Award;
  /** True if the player has just accepted an invitation to fight a teacher. */
  declare $_isShareEnter: boolean;
  /** Id of the teacher in this invitation. */
  declare $_shareTeacherId: number;
  /** True if the player has just lost a fight. */
  declare $_isFailBack: boolean;
  /** Id of the teacher in the player's last fight. */
  declare $_failBackId: number;
  /** True if the player has just won a fight. */
  declare $_isSuccessBack: boolean;
  /** Time in server seconds from which the player can invite others again. */
  declare private canShareFrom: number;
  /** Requests the free tickets when they are due. */
  declare private ticketRefresh: ScheduledRefresh;
  /** Minute of the last update of the red dots. */
  declare private minute: number;

  override f_init(): void {
    this.$_allInfo = new WarCollegeData();
    this.$_focusList = [];
    this.$_focusObj = {};
    this.$_fightAward = [];
    this.$_isShareEnter = false;
    this.$_shareTeacherId = 0;
    this.canShareFrom = 0;
    this.$_isFailBack = false;
    this.$_failBackId = 0;
    this.$_isSuccessBack = false;
    this.ticketRefresh = new ScheduledRefresh(() => controls.$_warCollege.f_sendGetInfo());
    this.minute = 0;
    Manager_T.$_render.f_add(this.onSecond, this, 1000);
    this.redsDependOn(models.f_getItems(), [ItemsEvent.$_ITEM_UPDATE_EVENT]);
  }
  override f_afterLogin(): void {
    this.requestState();
  }
  requestState(): void {
    if (!OpenCVO.f_isOpenOne(OpenCVO.$_WarCollege)) return;
    controls.$_warCollege.f_sendGetInfo();
    controls.$_warCollege.f_sendGetFocusList();
  }
  /** Requests free tickets when they are due. Checks the red dots every minute, because they depend on the time. */
  private onSecond(): void {
    const { $_times, $_chanllegeTime } = this.$_allInfo;
    if (!$_chanllegeTime) return;
    if ($_times < constants().f_getNumber(CollegeConstant.MAX_FREE_TICKETS))
      this.ticketRefresh.checkDue($_chanllegeTime);
    const minute = Math.floor(serverSeconds() / 60);
    if (minute !== this.minute) this.updateReds();
    this.minute = minute;
  }
  private changed(event: string, ...args: unknown[]): void {
    this.raise(event, ...args);
    this.updateReds();
  }

  // Updates from the server

  f_postAllInfo(info: WarCollegeData): void {
    this.$_allInfo = info;
    this.changed(WarCollegeEvent.$_UPDATE_INFO);
  }
  f_postSummonEvent(_type: number, event: number, award: Award): void {
    this.raise(WarCollegeEvent.$_POST_SUMMON_EVENT, [event, award]);
  }
  f_postFocusList(list: readonly WarCollegeTeacher[]): void {
    // Ignore teachers that the table does not contain.
    this.$_focusList = list.filter(({ $_baseId }) => GameManager.cvo.f_getWarCollegeSummonInfo().f_getInfo($_baseId));
    this.$_focusObj = Object.fromEntries(this.$_focusList.map((teacher) => [teacher.$_teacherId, teacher]));
    this.changed(WarCollegeEvent.$_UPDATE_LIST);
  }
  /** Called before a fight begins. */
  f_postAttack(id: number, _type: number): void {
    this.$_isFailBack = false;
    this.$_isSuccessBack = false;
    this.$_failBackId = id;
  }
  f_setOutcome(id: number, isWin: boolean): void {
    this.$_isFailBack = !isWin;
    this.$_isSuccessBack = isWin;
    this.$_failBackId = id;
  }
  f_postFightAward(award: Award): void {
    this.$_fightAward = award;
    this.raise(WarCollegeEvent.$_FIGHT_AWARD);
    modes.settle(SceneType.$_WAR_COLLEGE, undefined, award);
  }
  /** Called when the player has claimed the reward of a task. */
  f_postTaskAward(id: number): void {
    if (!this.$_allInfo.$_reward.includes(id)) this.$_allInfo.$_reward.push(id);
    this.changed(WarCollegeEvent.$_UPDATE_TASK);
  }
  f_postShare(seconds: number): void {
    this.canShareFrom = serverSeconds() + seconds;
  }
  /** Called when the player has accepted an invitation. Replaces the chat by the college and selects the teacher. */
  f_postFocus(id: number): void {
    this.$_isShareEnter = true;
    this.$_shareTeacherId = id;
    this.raise(WarCollegeEvent.$_FOCUS, id);
    const { $_view } = Manager_T;
    if ($_view.f_isOpenning(ViewId.WAR_COLLEGE)) $_view.f_hide(ViewId.WAR_COLLEGE);
    goTo(ViewId.WAR_COLLEGE, WarCollegeConst.$_TAB_CHALLENGE);
  }
  /** Called when the player taps an invitation to a teacher. */
  f_focusTeacher(id: number): void {
    controls.$_warCollege.f_sendFocus(id);
  }
  /** Seconds until the player can invite others again. */
  get $_shareCd(): number {
    return Math.max(0, this.canShareFrom - serverSeconds());
  }

  // Status

  /** Returns the closing time in server seconds, 0 if the college is closed. */
  f_getEnd(): number {
    const [from, until] = openingTimes(
      constants().f_getInfo(CollegeConstant.OPENING_HOURS) || ALWAYS_OPEN,
      serverMilliseconds(),
    );
    return from <= serverMilliseconds() && serverMilliseconds() < until ? until / 1000 : 0;
  }
  f_getLeftTime(): number {
    return Math.max(0, this.f_getEnd() - serverSeconds());
  }
  f_haveSelfTeacher(): boolean {
    return this.$_focusList.some(({ f_isSelf }) => f_isSelf);
  }
  /** Returns the total number of stars of the line-up, and the bonus on rewards that depends on it, per 10,000. */
  f_getStarAndRatio(): readonly [star: number, ratio: number] {
    const heroes = models.f_getItems().f_getHeroStore().f_getBattleList();
    const stars = heroes.reduce((sum, hero) => sum + (hero?.f_getStar() ?? 0), 0);
    return [stars, GameManager.cvo.f_getWarCollegeStar().f_getInfo(stars)];
  }
  /**
   * Returns the number of tickets for an attack. `label` is a value of `CollegeConstant`. In the discount hours, the
   * number is halved. For a single attack, the method then returns 0.5, although the attack still costs 1 ticket. So do
   * not show that number to the player.
   */
  f_getCost(label: number): number {
    return constants().f_getNumber(label) / (constants().f_isInQualityTime() ? 2 : 1);
  }

  // Tasks

  /**
   * The role level whose tasks are valid this week. Only some levels have tasks. This is the highest of them that the
   * player had reached when the week began.
   */
  private get taskLevel(): number {
    return Math.max(
      0,
      ...tasks()
        .f_getLevMap()
        .filter((level) => level <= this.$_allInfo.$_historyLv),
    );
  }
  /** Returns the ids of the valid tasks. */
  f_getTypeList(): number[] {
    return [...tasks().f_getTypeList(this.taskLevel).values()].flat().map(({ id }) => id);
  }
  f_getTask(id: number): WarCollegeTaskCVO | undefined {
    return tasks().f_getAllInfo(this.taskLevel).get(id);
  }
  f_getProgress({ $_type }: WarCollegeTaskCVO): number {
    const { $_kill, $_hurt, $_share, $_eliteKill, $_score } = this.$_allInfo;
    const counts: Readonly<Record<number, number>> = {
      [TaskType.KILL]: $_kill,
      [TaskType.HURT]: $_hurt,
      [TaskType.SHARE]: $_share,
      [TaskType.ELITE]: $_eliteKill,
      [TaskType.SCORE]: $_score,
    };
    return counts[$_type] ?? 0;
  }
  f_isClaimed(id: number): boolean {
    return this.$_allInfo.$_reward.includes(id);
  }
  f_isDone(id: number): boolean {
    const task = this.f_getTask(id);
    return !!task && this.f_getProgress(task) >= task.$_task;
  }
  f_canGetAward(): boolean {
    return this.f_getTypeList().some((id) => this.f_isDone(id) && !this.f_isClaimed(id));
  }

  // Red dots

  f_summonRed(): boolean {
    const canPay = () =>
      GameManager.cvo
        .f_getWarCollegeSummon()
        .f_getAllInfo()
        .some(({ $_loss }) => $_loss?.f_isEnough());
    return this.f_getLeftTime() > 0 && !this.f_haveSelfTeacher() && canPay();
  }
  f_challengeRed(): boolean {
    const canFight = () =>
      this.$_focusList.length > 0 && this.$_allInfo.$_times >= this.f_getCost(CollegeConstant.SINGLE_ATTACK);
    return this.f_canGetAward() || (this.f_getLeftTime() > 0 && canFight());
  }
  override get reds(): Reds {
    const isOpen = () => OpenCVO.f_isOpenOne(OpenCVO.$_WarCollege);
    return { [RedId.WAR_COLLEGE]: () => isOpen() && (this.f_summonRed() || this.f_challengeRed()) };
  }
}

import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import { open } from '../../core/links/open';
import { serverSeconds } from '../../core/net/serverTime';
import { ViewId } from '../../core/ViewId';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { LogType_T } from '../../framework/LogType_T';
import { Manager_T } from '../../framework/Manager_T';
import { KeysObject } from '../../framework/util/KeysObject';
import { RedId } from '../../home/red/RedId';
import { MolongkuEvent, MolongLabel, MolongNotice, TASKS } from './MolongConst';
import { MolongHoleInfo, type MolongRankInfo, type MolongReportInfo } from './records';

const DAY = 86_400;
/** At midnight, a season that ends within this number of seconds counts as ended. */
const MIDNIGHT_TOLERANCE = 10;
const table = () => GameManager.cvo.f_getMolong();

/** State of the dragon cave: its holes, the player's attempts, tasks, rewards and reports. */
export class MolongkuModel extends BaseModel_T {
  declare $_isCanEnter: boolean;
  /** True if players of several servers share the cave in this season. */
  declare $_isCross: boolean;
  /** End of the season in server seconds. */
  declare $_endTs: number;

  /** Attempts that the player has used today. */
  declare $_combatCnt: number;
  /** Attempts that the player has bought today. */
  declare $_buyCnt: number;
  /** Number of fights today that count for the tasks. */
  declare $_gainTaskCnt: number;
  /** Ids of the tasks whose reward has been claimed. */
  declare $_gainTaskIds: readonly number[];

  declare $_holeList: KeysObject<number, MolongHoleInfo>;
  /** The hole whose details are shown. */
  declare $_detailHoleId: number;
  /** The hole in the dialog in which the player chooses for how long to occupy it. */
  declare $_dongkuHoleId: number;

  /** True if there is a report that the player has not read. */
  declare $_isSelfCombat: boolean;
  /** True if the player has opened the cave. */
  declare $_isFirstEnterNotRed: boolean;
  /** Hole of the reports in the list, 0 for the player's own fights. */
  declare $_reportHoleId: number;
  declare $_reportList: readonly MolongReportInfo[];
  /** Type of the rewards in `$_holeGains`. The client returns it to the server. */
  declare $_gainType: number;
  /** Rewards of a hole that the player no longer holds. */
  declare $_holeGains: readonly (readonly [item: number, count: number])[];
  declare $_rankList: readonly MolongRankInfo[];
  /** The player's place in the ranking, 0 if he is not in it. */
  declare $_selfRank: number;
  /** Number of minutes for which the player has occupied holes of the cave in this season. */
  declare $_selfMin: number;
  /**
   * Notices that the server has sent. The keys are values of `MolongNotice`; a notice is active if its value is not 0.
   */
  declare $_ownStatusList: ReadonlyMap<number, number>;

  override f_init(): void {
    this.$_isCanEnter = false;
    this.$_isCross = false;
    this.$_endTs = 0;
    this.$_combatCnt = 0;
    this.$_buyCnt = 0;
    this.$_gainTaskCnt = 0;
    this.$_gainTaskIds = [];
    this.$_holeList = new KeysObject();
    this.$_detailHoleId = 0;
    this.$_dongkuHoleId = 0;
    this.$_isSelfCombat = false;
    this.$_isFirstEnterNotRed = false;
    this.$_reportHoleId = 0;
    this.$_reportList = [];
    this.$_gainType = 0;
    this.$_holeGains = [];
    this.$_rankList = [];
    this.$_selfRank = 0;
    this.$_selfMin = 0;
    this.$_ownStatusList = new Map();
  }
  override f_afterLogin(_isFirst: boolean): void {
    this.$_holeGains = [];
    this.$_rankList = [];
  }
  /** Called on each new day. If the season has ended, calculates the end of the next one. The server sends it later. */
  f_doMidnight(): void {
    if (this.$_endTs <= serverSeconds() + MIDNIGHT_TOLERANCE)
      this.$_endTs += DAY * table().f_number(MolongLabel.SEASON_DAYS);
  }

  // Updates from the server

  /** Sets several fields of this model and raises an event with these arguments. */
  f_setValues(values: Partial<this> | object, event?: string, ...args: unknown[]): void {
    Object.assign(this, values);
    this.updateReds();
    if (event) this.raise(event, ...args);
  }
  f_enter(isCross: boolean): void {
    this.$_isCross = isCross;
    Manager_T.$_log.f_trace(LogType_T.$_INFO, '魔龙窟', isCross ? '开启了跨服' : '没有跨服');
  }
  /** Sets the end of the season. If a new season has begun, removes the notices of the previous one. */
  f_setEnd(end: number): void {
    const isNewSeason = end !== this.$_endTs;
    this.$_endTs = end;
    if (isNewSeason) this.f_clearLastInfo();
    this.raise(MolongkuEvent.$_UPD_END_TS);
  }
  /** Updates holes. If `isAll` is true, removes all others. */
  f_setHoles(holes: readonly MolongHoleInfo[], isAll = false): void {
    if (isAll) {
      const listed = new Set(holes.map(({ $_holeId }) => $_holeId));
      for (const id of [...this.$_holeList.f_keys]) if (!listed.has(id)) this.$_holeList.f_remove(id);
    }
    for (const hole of holes) Object.assign(this.f_getHole(hole.$_holeId), hole);
    this.updateReds();
    this.raise(MolongkuEvent.$_UPD_HOLE_LIST);
  }
  /** `type` is one of `HoleDetail`. */
  f_setDetails(type: number, hole: MolongHoleInfo): void {
    Object.assign(this.f_getHole(hole.$_holeId), hole);
    this.f_setValues({ $_detailHoleId: hole.$_holeId }, MolongkuEvent.$_UPD_HOLE_DETAIL, type);
  }

  // Notices

  f_clearLastInfo(): void {
    this.$_ownStatusList = new Map();
    this.f_afterOwnStatus();
  }
  f_afterOwnStatus(): void {
    this.updateReds();
    this.raise(MolongkuEvent.$_OWN_STATUS_LIST);
  }
  get f_isMailTips(): boolean {
    return !!this.$_ownStatusList.get(MolongNotice.MAIL);
  }
  get f_isRobTips(): boolean {
    return !!this.$_ownStatusList.get(MolongNotice.ROBBED);
  }

  // Attempts

  get f_freeCnt(): number {
    return table().f_number(MolongLabel.ATTEMPTS);
  }
  get f_totalCnt(): number {
    return this.f_freeCnt + this.$_buyCnt;
  }
  get f_leftCnt(): number {
    return this.f_totalCnt - this.$_combatCnt;
  }
  /** True if the player has an attempt left and there is a hole that is empty or held by a monster. */
  get f_hasNonePoint(): boolean {
    return this.f_leftCnt > 0 && this.$_holeList.f_values.some((hole) => !hole.f_isRoleOwn);
  }

  // Holes

  get f_selfHoleInfo(): MolongHoleInfo | null {
    return this.$_holeList.f_values.find((hole) => hole.f_isSelf) ?? null;
  }
  f_isSelfHole(hole: number): boolean {
    return this.f_selfHoleInfo?.$_holeId === hole;
  }
  /** Returns a hole. If the server has not sent it yet, the hole is empty. */
  f_getHole(id: number): MolongHoleInfo {
    const existing = this.$_holeList.f_get(id);
    if (existing) return existing;
    const hole = new MolongHoleInfo({ $_holeId: id });
    this.$_holeList.f_put(id, hole);
    return hole;
  }
  get f_holeDetail(): MolongHoleInfo {
    return this.f_getHole(this.$_detailHoleId);
  }
  get f_dongkuHole(): MolongHoleInfo {
    return this.f_getHole(this.$_dongkuHoleId);
  }
  /** Lets the player choose for how long to occupy a hole. */
  f_showDongku(id: number): void {
    const hole = this.$_holeList.f_get(id);
    if (hole) open(ViewId.MOLONG_DONGKU, hole);
  }
  /** Returns whether the reward of a task has been claimed. */
  f_isTaskGain(id: number): boolean {
    return this.$_gainTaskIds.includes(id);
  }
  f_getRankInfo(rank: number): MolongRankInfo | null {
    return this.$_rankList.find(({ $_rank }) => $_rank === rank) ?? null;
  }

  // Red dots

  get f_isSelfCombat(): boolean {
    return this.$_isSelfCombat;
  }
  set f_isSelfCombat(v: boolean) {
    if (v === this.$_isSelfCombat) return;
    this.f_setValues({ $_isSelfCombat: v }, MolongkuEvent.$_UPD_REPORT_RED);
  }
  /** Call when the player has opened the cave. */
  f_mapIconClick(): void {
    this.f_setValues({ $_isFirstEnterNotRed: true });
  }
  f_invalidRed(): void {
    this.updateReds();
  }
  get f_isCombatRed(): boolean {
    return this.$_isCanEnter && !this.f_selfHoleInfo && this.$_combatCnt < this.f_totalCnt;
  }
  get f_isTaskRed(): boolean {
    const isReady = (id: number) => {
      const task = table().f_taskCvos.f_get(id);
      return !!task && this.$_gainTaskCnt >= task.$_count && !this.f_isTaskGain(id);
    };
    return this.$_isCanEnter && TASKS.some(isReady);
  }
  get f_isReportRed(): boolean {
    return this.$_isCanEnter && this.$_isSelfCombat;
  }
  override get reds(): Reds {
    const hasAllReds = () => this.$_isCanEnter && OpenCVO.f_isOpenOne(table().f_number(MolongLabel.RED_DOTS_RULE));
    const isAnyRed = () => this.f_isCombatRed || this.f_isTaskRed || this.f_isReportRed;
    return {
      [RedId.DRAGON_CAVE]: () => (hasAllReds() ? isAnyRed() : this.$_isCanEnter && !this.$_isFirstEnterNotRed),
      [RedId.DRAGON_CAVE_TIP]: () => hasAllReds() && this.f_isTaskRed,
      [RedId.DRAGON_CAVE_NEWS]: () => this.f_isMailTips || this.f_isRobTips,
    };
  }
}

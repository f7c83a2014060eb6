import { BattleEvent } from '../../battle/engine/BattleEvent';
import { ConditionVO } from '../../core/config/ConditionVO';
import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { RoleEvent } from '../../core/role/RoleEvent';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { ViewId } from '../../core/ViewId';
import type { Reds } from '../../framework/BaseModel_T';
import { EventFunManager } from '../../framework/EventFunManager';
import { word } from '../../framework/LangManager_T';
import { RedId } from '../../home/red/RedId';
import { CrawlModel } from '../crawl/CrawlModel';
import { DungeonEvent } from './DungeonConst';
import type { DailyDunInfo } from './records';
import type { DungeonDailyCVO, DungeonDailyTypeCVO } from './tables';

/** Invalidation flag for the red dot of the tower. */
const TOWER_CHECK = 2;
const daily = () => GameManager.cvo.f_getDungeonDaily();
const tower = () => GameManager.cvo.f_getDungeonTower();

/** State of the endless tower and the daily dungeons. The base class contains the dungeon crawl. */
export class DungeonModel extends CrawlModel {
  /** Invalidation flag for the red dot of the daily dungeons. */
  static readonly $_RED_CHECK = 1;

  /** The cleared difficulties of all daily dungeons. */
  declare $_dailyDunInfos: readonly DailyDunInfo[];
  declare private $_choseIcon: number;
  /** Difficulties that have just been unlocked, as ids of `f_getDunID`. */
  declare $_isFirstOpen: ReadonlySet<number>;

  declare private $_towerId: number;
  declare private towerAward: number;
  /** True if the highest floor has been passed. */
  declare f_isTowerFinish: boolean;
  /** True if the last victory has completed a group of floors. The tower then animates the change to the next group. */
  declare $_haveAnim: boolean;
  /** Floor after which the tower fund is offered, 0 if there is no offer. */
  declare $_prrShowTipId: number;
  declare private wasOffered: boolean;
  /**
   * Not 0 if the tower has just opened the rankings. `RankPanel` then resets the value to 0, and its back button
   * returns to the tower.
   */
  declare $_IS_BACK_TO: number;

  override f_init(): void {
    super.f_init();
    this.$_dailyDunInfos = [];
    this.$_choseIcon = 0;
    this.$_isFirstOpen = new Set();
    this.$_towerId = 0;
    this.towerAward = -1;
    this.f_isTowerFinish = false;
    this.$_haveAnim = false;
    this.$_prrShowTipId = 0;
    this.wasOffered = false;
    this.$_IS_BACK_TO = 0;
    const { $_roleDispatcher: role } = models;
    EventFunManager.f_addFun(role, RoleEvent.$_UPDATE_FIGHT, this.onPowerChanged, this);
    EventFunManager.f_addFun(role, BattleEvent.$_BATTLE_CHECKPOINT_UPDATE, this.f_invalidTowerRed, this);
  }
  private onPowerChanged(): void {
    this.f_invalidCheckRed();
    this.f_invalidTowerRed();
  }
  override get reds(): Reds {
    return {
      ...super.reds,
      ...(this.f_isInvalid(DungeonModel.$_RED_CHECK) && { [RedId.DUNGEONS]: () => this.f_checkRed() }),
      ...(this.f_isInvalid(TOWER_CHECK) && { [RedId.TOWER]: () => this.f_checkTowerRed() }),
    };
  }

  // Daily dungeons

  /** Type of the selected dungeon. */
  get f_choseIcon(): number {
    return this.$_choseIcon || (daily().f_getIconInfo()[0]?.id ?? 0);
  }
  set f_choseIcon(type: number) {
    this.$_choseIcon = type;
  }
  f_setDailyDunInfos(infos: readonly DailyDunInfo[]): void {
    this.$_dailyDunInfos = infos;
    this.raise(DungeonEvent.$_SET_DAILY_DUN_BUTTON);
    this.f_invalidCheckRed();
  }
  f_updateDailyDunInfo(info: DailyDunInfo): void {
    const existing = this.f_dailyDunInfo(info.$_dun_type, info.$_diff_type);
    if (existing) {
      existing.$_enter_count = info.$_enter_count;
      this.raise(DungeonEvent.$_UPDATE_DUN_COUNT);
    } else {
      this.$_dailyDunInfos = [...this.$_dailyDunInfos, info];
      this.raise(DungeonEvent.$_SET_DAILY_DUN_BUTTON);
    }
    this.f_invalidCheckRed();
  }
  f_updateFirstOpen(type: number, difficulty: number): void {
    this.$_isFirstOpen = new Set([...this.$_isFirstOpen, daily().f_getDunID(type, difficulty)]);
  }

  f_dailyDunInfo(type: number, difficulty: number): DailyDunInfo | undefined {
    return this.$_dailyDunInfos.find((info) => info.$_dun_type === type && info.$_diff_type === difficulty);
  }
  /** Returns whether the selected dungeon has been cleared at this difficulty. */
  f_isPass(difficulty: number): boolean {
    return !!this.f_dailyDunInfo(this.f_choseIcon, difficulty);
  }
  private clearedOf(type: number): DailyDunInfo[] {
    return this.$_dailyDunInfos.filter((info) => info.$_dun_type === type);
  }
  /** Returns the highest difficulty that has been cleared, 0 if there is none. */
  f_dailyDunInfo2(type: number): number {
    return Math.max(0, ...this.clearedOf(type).map((info) => info.$_diff_type));
  }
  /** Returns the next difficulty, or the highest cleared one if the player's level or power is too low for the next. */
  f_dailyDunMaxPassDiff(type = this.f_choseIcon): number {
    const cleared = this.f_dailyDunInfo2(type);
    const next = Math.min(cleared + 1, daily().f_getTypeAmount(type));
    return mayEnter(daily().f_getDailyDunInfo(type, next)) ? next : cleared;
  }
  /** Returns the number of sweeps of a dungeon today. */
  f_getDunBattleCountByType(type: number): number {
    return this.clearedOf(type).reduce((sum, info) => sum + info.$_enter_count, 0);
  }
  /** Returns the number of sweeps of the selected dungeon today. */
  f_getDunBattleCount(): number {
    return this.f_getDunBattleCountByType(this.f_choseIcon);
  }
  f_isCanEnter(row: DungeonDailyTypeCVO): boolean {
    return this.f_isCanEnter2(row.id);
  }
  /** Returns whether there is an uncleared difficulty for which the player's level and power are high enough. */
  f_isCanEnter2(type: number): boolean {
    return daily()
      .f_getMapData(type)
      .some((row) => !this.f_dailyDunInfo(type, row.$_diff) && mayEnter(row));
  }
  f_checkDailyDunEnterCount(row: DungeonDailyTypeCVO): boolean {
    return this.f_checkDailyDunEnterCount2(row.id);
  }
  /** Returns whether the player has a free sweep left today. */
  f_checkDailyDunEnterCount2(type: number): boolean {
    const used = this.f_getDunBattleCountByType(type);
    return daily()
      .f_getMapData(type)
      .some((row) => row.f_freeCount > used && mayEnter(row));
  }
  /** Returns whether the tab of a dungeon has a red dot. */
  f_singleRed(type: number): boolean {
    return this.f_isCanEnter2(type) || this.f_checkDailyDunEnterCount2(type);
  }
  f_checkRed(): boolean {
    const isOpen = OpenCVO.f_isOpenOne(OpenCVO.$_DAILY_DUN);
    return (
      isOpen &&
      daily()
        .f_getIconInfo()
        .some((row) => this.f_isCanEnter(row) || (this.f_checkDailyDunEnterCount(row) && mayEnter(row.$_cvo)))
    );
  }
  f_invalidCheckRed(): void {
    this.f_invalidate(DungeonModel.$_RED_CHECK);
  }

  // Tower

  f_setTower(floor: number, isFinished: boolean): void {
    const hasChanged = floor !== this.$_towerId;
    // The first value after a login does not mean that the player has just passed a floor.
    if (hasChanged && this.$_towerId && tower().f_getCVO(floor)?.$_showTip) {
      this.$_prrShowTipId = floor;
      this.wasOffered = false;
    }
    this.$_towerId = floor;
    // The server may have more floors than this release.
    this.f_isTowerFinish = isFinished || floor >= (tower().$_missionIds.at(-1) ?? Number.POSITIVE_INFINITY);
    if (hasChanged) this.raise(DungeonEvent.$_TOWER_MISSION_UPDATE);
    this.f_invalidTowerRed();
  }
  /** The highest floor that has been passed, 0 if there is none. */
  get f_towerId(): number {
    return this.$_towerId;
  }
  /** The highest floor whose special reward has been claimed. */
  get f_towerAwardId(): number {
    return this.towerAward;
  }
  set f_towerAwardId(floor: number) {
    const isNew = floor !== this.towerAward;
    this.towerAward = floor;
    if (isNew) this.raise(DungeonEvent.$_TOWER_AWARD_UPDATE);
    this.f_invalidTowerRed();
  }
  /** The floor of the next special reward, and whether it can be claimed. If all have been claimed, the last one. */
  get f_nextAward(): { floor: number; canClaim: boolean } {
    const { $_specIds } = tower();
    const next = $_specIds.find((id) => id > this.towerAward);
    return { floor: next ?? $_specIds.at(-1) ?? 0, canClaim: !!next && next <= this.$_towerId };
  }
  /** Returns whether the player can fight for a floor. If he cannot, tells him why. */
  f_isCanEnterTower(floor: number): boolean {
    const missing = tower().f_getCVO(floor)?.f_missing;
    if (this.f_isTowerFinish) FloatMsg.f_show(word('dungeonIV2'));
    else if (this.$_towerId + 1 < floor) FloatMsg.f_show(word('dungeonIV1'));
    else if (missing !== undefined) FloatMsg.f_show(word('dungeonIV66', missing));
    else return true;
    return false;
  }
  f_checkTowerRed(): boolean {
    if (!GameManager.$_module.f_isOpen(ViewId.TOWER)) return false;
    const next = tower().f_getCVO(this.$_towerId + 1);
    const canFight = !!next && next.f_missing === undefined && (models.$_role?.f_fight ?? 0) >= next.$_showCombat;
    return canFight || this.f_nextAward.canClaim;
  }
  f_invalidTowerRed(): void {
    this.f_invalidate(TOWER_CHECK);
  }
  /** Returns whether the player has seen the offer of `$_prrShowTipId`. */
  f_getTowerhaveTips(): boolean {
    return this.wasOffered;
  }
  /** Call when the player has seen that offer. */
  f_setTowerTipValue(): void {
    this.wasOffered = true;
  }
}

/** Returns whether the player meets the conditions of a difficulty and has the required power. */
function mayEnter(row: DungeonDailyCVO | undefined): boolean {
  return !!row && ConditionVO.f_isAllSatisfy(row.$_enterCond) && row.fc <= (models.$_role?.f_fight ?? 0);
}

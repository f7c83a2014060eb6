import type { Run } from '../../activity/framework/activities';
import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import { open } from '../../core/links/open';
import { serverSeconds } from '../../core/net/serverTime';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { RoleEvent } from '../../core/role/RoleEvent';
import { LocalStorageManager } from '../../core/save/LocalStorageManager';
import { ViewId } from '../../core/ViewId';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { DailyActivityId } from '../../home/icons/IconConst';
import { RedId } from '../../home/red/RedId';
import { BabyBossConst, BabyBossEvent, LvState, type Variant } from './BabyBossConst';
import { BabyBossBattleInfo, f_enterBattleBabyBoss } from './battle';
import type { BabyBossCreateInfo, BabyBossInfo } from './records';
import type { Level } from './tables';

const { $_BABYBOSS_OLD, $_BABYBOSS_NEW } = BabyBossConst;
/** A group of levels. Each level is a boss of the recurring ladder. */
interface LadderGroup {
  /** Levels by id. */
  $_data: ReadonlyMap<number, BabyBossInfo>;
  /** Levels by number within the group. */
  $_lvData: ReadonlyMap<number, BabyBossInfo>;
  /** Id of the lowest level that has not been beaten, or of the highest one if all have been beaten. */
  $_nowId: number;
}
const EMPTY: LadderGroup = { $_data: new Map(), $_lvData: new Map(), $_nowId: 0 };

const table = () => GameManager.cvo.f_getBabyBossCVO();
/** Returns the usual picture of the home screen's icon, which replaces a missing picture of a boss. */
const usualIcon = () => GameManager.cvo.f_getDailyActivity().f_getCvo(DailyActivityId.$_BABYBOSS_CREATE)?.f_icon ?? '';

/**
 * The two ladders of treasure bosses: a recurring one, and one for new roles. The levels of a ladder are divided into
 * groups. When the player has beaten a group, the server sends the next one. The next group begins when the player
 * closes the screen of the ladder. An animation then announces it: its icon flies to the home screen.
 */
export class BabyBossModel extends BaseModel_T {
  // Recurring ladder
  declare private group: LadderGroup;
  /** Server seconds. */
  declare $_endTime: number;
  /** The next group, if it still has to be announced. Otherwise null. */
  declare $_tempData: LadderGroup | null;
  /** True if the current group or the next one (`$_tempData`) still has to be announced. */
  declare $_isChangeGroup: boolean;

  // Ladder for new roles. The fields have the same meaning as above
  declare $_createData: BabyBossCreateInfo | null;
  declare $_tempCreateData: BabyBossCreateInfo | null;
  declare $_isChangeCreateGroup: boolean;

  /** The ladder that the screen shows. */
  declare $_type: Variant;
  /** Id of the selected level, 0 if none is selected. */
  declare $_selectInfoId: number;
  /** Cards of the bosses that `BabyBossShowView` shows. */
  declare $_bossArr: readonly number[];
  /** True if the player is returning from a fight. */
  declare $_backFromBattle: boolean;
  /** True if the player has won that fight. */
  declare $_isWin: boolean;
  /** True until the player's first fight since entering the game. */
  declare f_oneOpenRed: boolean;

  override f_init(): void {
    this.group = EMPTY;
    this.$_endTime = 0;
    this.$_tempData = null;
    this.$_isChangeGroup = false;
    this.$_createData = null;
    this.$_tempCreateData = null;
    this.$_isChangeCreateGroup = false;
    this.$_type = $_BABYBOSS_NEW;
    this.$_selectInfoId = 0;
    this.$_bossArr = [];
    this.$_backFromBattle = false;
    this.$_isWin = false;
    this.f_oneOpenRed = true;
    this.redsDependOn(models.$_roleDispatcher, [RoleEvent.$_UPDATE_FIGHT]);
  }
  f_fightChange(): void {
    this.updateReds();
  }

  // Groups that have been announced. The game saves them on the device

  /** Numbers of the groups, by role and ladder. */
  private get announced(): Record<string, number[]> {
    return Object(GameManager.$_localStorage.f_getItem(LocalStorageManager.$_babyBoss));
  }
  private keyOf(variant: Variant): string {
    return `${models.$_role?.id ?? 0}_${variant}`;
  }
  /** Returns true if this group has never been announced. */
  isFirstOpen(variant: Variant, group: number): boolean {
    return !this.announced[this.keyOf(variant)]?.includes(group);
  }
  /** Saves that a group has been announced. */
  saveLocal(variant: Variant, group: number): void {
    const key = this.keyOf(variant);
    const announced = { ...this.announced, [key]: [...(this.announced[key] ?? []), group] };
    GameManager.$_localStorage.f_setItem(LocalStorageManager.$_babyBoss, announced);
  }

  // Updates from the server

  f_setLevels(levels: readonly BabyBossInfo[]): void {
    const inTable = levels.filter(({ f_cvo }) => f_cvo);
    const byNumber = new Map(inTable.map((info) => [info.f_cvo?.lv ?? 0, info] as const));
    const sorted = [...byNumber].sort(([a], [b]) => a - b).map(([, info]) => info);
    const current = sorted.find(({ isBeaten }) => !isBeaten) ?? sorted.at(-1);
    if (!current) return;
    const $_data = new Map(inTable.map((info) => [info.id, info]));
    this.f_update({ $_data, $_lvData: byNumber, $_nowId: current.id }, levels.at(-1)?.$_endTime ?? 0);
  }
  /** Updates the recurring ladder. `end` is in server seconds. */
  f_update(next: LadderGroup, end: number): void {
    const { group: old } = this;
    const isFirst = !old.$_data.size;
    const groupNumber = table().f_getCVO(next.$_nowId)?.$_group ?? 0;
    const isOtherGroup = groupNumber !== table().f_getCVO(old.$_nowId)?.$_group;
    const mustAnnounce = isOtherGroup && this.isFirstOpen($_BABYBOSS_OLD, groupNumber);
    if (mustAnnounce) this.$_isChangeGroup = true;
    if (mustAnnounce && !isFirst) this.$_tempData = next;
    else {
      this.group = next;
      if (this.$_type === $_BABYBOSS_OLD) this.$_selectInfoId = next.$_nowId;
    }
    this.$_endTime = end;
    if (isFirst) this.f_closeAct($_BABYBOSS_OLD);
    this.changed();
  }
  /** Updates the ladder for new roles. */
  f_updateCreate(info: BabyBossCreateInfo): void {
    const { $_createData: old } = this;
    const mustAnnounce = info.$_groupId !== old?.$_groupId && this.isFirstOpen($_BABYBOSS_NEW, info.$_groupId);
    if (mustAnnounce) this.$_isChangeCreateGroup = true;
    if (mustAnnounce && old) {
      this.$_tempCreateData = info;
      // Until the announcement, show the old group with all levels beaten.
      Object.assign(old, { $_endTime: info.$_endTime, $_reward: info.$_reward });
    } else this.$_createData = info;
    if (!old) this.f_closeAct($_BABYBOSS_NEW);
    this.changed();
  }
  private changed(): void {
    this.raise(BabyBossEvent.$_BABYBOSS_UPDATE);
    this.updateReds();
  }
  /** Begins the next group of the recurring ladder. */
  f_update2(): void {
    if (this.$_tempData) this.group = this.$_tempData;
    this.$_tempData = null;
    this.$_isChangeGroup = false;
    this.updateReds();
  }
  /** Begins the next group of the ladder for new roles. */
  f_updateCreate2(): void {
    if (this.$_tempCreateData) this.$_createData = this.$_tempCreateData;
    this.$_tempCreateData = null;
    this.$_isChangeCreateGroup = false;
    this.updateReds();
  }
  /** Returns whether the next group of the ladder for new roles still has to be announced. */
  get f_isCreateWaiting(): boolean {
    return !!this.$_tempCreateData;
  }
  /** Ends the ladder if the last level of the last group has been beaten. */
  f_closeAct(variant: Variant): void {
    const { $_nowId, $_createData: progress } = this;
    if (variant === $_BABYBOSS_OLD) {
      if (this.f_getInfo($_nowId)?.isBeaten && table().f_isEndGroup($_nowId)) this.$_endTime = serverSeconds();
    } else if (progress && progress.f_nowId === progress.$_reward && table().f_isEndCreateGroup(progress.$_reward))
      progress.$_endTime = serverSeconds();
    this.updateReds();
  }

  // Recurring ladder

  get $_data(): ReadonlyMap<number, BabyBossInfo> {
    return this.group.$_data;
  }
  get $_nowId(): number {
    return this.group.$_nowId;
  }
  /** Numbers of the levels within the group, lowest first. */
  private get numbers(): number[] {
    return [...this.group.$_lvData.keys()].sort((a, b) => a - b);
  }
  get $_firstLv(): number {
    return this.numbers[0] ?? 0;
  }
  get $_lastLv(): number {
    return this.numbers.at(-1) ?? 0;
  }
  f_getInfo(id: number): BabyBossInfo | undefined {
    return this.$_data.get(id);
  }
  /** Returns the selected level, or the current one if none is selected. */
  f_getSelectInfo(): BabyBossInfo | undefined {
    return this.f_getInfo(this.$_selectInfoId || this.$_nowId);
  }
  f_getInfoByLv(lv: number): BabyBossInfo | undefined {
    return this.group.$_lvData.get(lv);
  }
  /** Returns the number of the previous level, 0 if there is none. */
  f_getLastLv(lv: number): number {
    return this.numbers.findLast((other) => other < lv) ?? 0;
  }
  /** Returns the number of the next level, 0 if there is none. */
  f_getNextLv(lv: number): number {
    return this.numbers.find((other) => other > lv) ?? 0;
  }
  /** Returns how many levels the player has beaten, counted from the lowest one to the first that is not beaten. */
  f_getProgressIdx(): number {
    const firstUnbeaten = this.numbers.findIndex((lv) => !this.f_getInfoByLv(lv)?.isBeaten);
    return firstUnbeaten < 0 ? this.numbers.length : firstUnbeaten;
  }

  // Both ladders

  /** Returns the state of a level, or of the selected one if `id` is 0. The state is one of `LvState`. */
  getLvState(variant: Variant, id = 0): number {
    if (variant === $_BABYBOSS_NEW) {
      const { $_createData: progress } = this;
      const level = id || this.$_selectInfoId;
      if (progress?.isLvPass(level)) return LvState.BEATEN;
      return progress && level !== progress.f_nowId ? LvState.LOCKED : LvState.OPEN;
    }
    const info = id ? this.f_getInfo(id) : this.f_getSelectInfo();
    if (info?.isBeaten) return LvState.BEATEN;
    const previous = this.f_getInfoByLv(this.f_getLastLv(info?.f_cvo?.lv ?? 0));
    return previous && !previous.isBeaten ? LvState.LOCKED : LvState.OPEN;
  }
  f_levelOf(variant: Variant, id: number): Level | undefined {
    return variant === $_BABYBOSS_NEW ? table().f_getCreateCVO(id) : table().f_getCVO(id);
  }
  /** Returns the id of the level that the player can fight next. */
  f_currentOf(variant: Variant): number {
    return variant === $_BABYBOSS_NEW ? (this.$_createData?.f_nowId ?? 0) : this.$_nowId;
  }
  /** Returns false while the next group still has to be announced. */
  f_canFight(_id: number): boolean {
    return !this.$_tempData;
  }
  /** The same as `f_canFight`, for the ladder for new roles. */
  f_canFightCreate(_id: number): boolean {
    return !this.$_tempCreateData;
  }
  /** Returns the end of the ladder in server seconds. */
  f_endOf(variant: Variant): number {
    return variant === $_BABYBOSS_NEW ? (this.$_createData?.$_endTime ?? 0) : this.$_endTime;
  }
  /** Returns whether the ladder ends too soon for another fight. */
  f_isTooLate(variant: Variant): boolean {
    return this.f_endOf(variant) - serverSeconds() < GameManager.cvo.f_getBabyBossCVO().$_endTimeLimit;
  }
  /** Returns true if a group of this ladder still has to be announced. */
  f_isWaiting(variant: Variant): boolean {
    return variant === $_BABYBOSS_NEW ? this.$_isChangeCreateGroup : this.$_isChangeGroup;
  }

  /** Call when the player has fought a boss. Removes the red dot for a new group. */
  f_fought(): void {
    this.f_oneOpenRed = false;
    this.updateReds();
  }
  /** Called when the screen announces the next group. Begins the group, and saves that it has been announced. */
  f_announce(variant: Variant): void {
    if (variant === $_BABYBOSS_NEW) this.f_updateCreate2();
    else this.f_update2();
    this.saveLocal(variant, this.f_levelOf(variant, this.f_currentOf(variant))?.$_group ?? 0);
  }
  f_challenge(variant: Variant, id: number): void {
    const level = this.f_levelOf(variant, id);
    if (level) f_enterBattleBabyBoss(new BabyBossBattleInfo(variant, level));
  }
  /** Called when the player has won a fight. Claims the reward at once, so that a reload of the page cannot lose it. */
  f_won(variant: Variant, id: number): void {
    this.$_isWin = true;
    if (variant === $_BABYBOSS_NEW) controls.$_activity.f_babyBossCreateReward(id);
    else controls.$_activity.f_babyBossReward(id);
  }

  // Icon, tab and red dots

  f_isShowCreateIcon(): boolean {
    const { $_createData: progress } = this;
    if (!progress || progress.$_endTime <= serverSeconds()) return false;
    if (!OpenCVO.f_isOpenOne(OpenCVO.$_BABYBOSS_CREATE)) return false;
    return !(progress.$_reward === progress.f_lastCVO?.id && table().f_isEndCreateGroup(progress.$_reward));
  }
  /** Picture of the next boss, which is the icon of the ladder for new roles on the home screen. */
  f_createIconSource(): string {
    return this.$_createData?.f_cvo?.$_topIcon || usualIcon();
  }
  /** Picture of the next boss of the recurring ladder. */
  f_iconSource(): string {
    return table().f_getCVO(this.$_nowId)?.$_topIcon || usualIcon();
  }
  get f_createRuns(): Run[] {
    const { $_createData: progress } = this;
    if (!progress || !this.f_isShowCreateIcon()) return [];
    return [{ id: progress.$_groupId, end: progress.$_endTime, picture: this.f_createIconSource() }];
  }
  get f_runs(): Run[] {
    const isOn = this.$_endTime > serverSeconds() && OpenCVO.f_isOpenOne(OpenCVO.$_BABYBOSS);
    return isOn ? [{ id: 1, end: this.$_endTime }] : [];
  }
  /**
   * Returns whether a red dot leads to the current boss. That is the case if the player has the recommended power, or
   * if it is the first boss of a group and the player has not fought since entering the game.
   */
  f_isRed(variant: Variant): boolean {
    const id = this.f_currentOf(variant);
    const level = this.f_levelOf(variant, id);
    if (!level || this.getLvState(variant, id) !== LvState.OPEN) return false;
    const isNewGroup = this.f_oneOpenRed && this.f_levelOf(variant, id - 1)?.$_group !== level.$_group;
    return isNewGroup || (models.$_role?.f_fight ?? 0) >= level.$_battlepower;
  }
  override get reds(): Reds {
    return {
      [RedId.BOSS_LADDER]: () => this.f_runs.length > 0 && this.f_isRed($_BABYBOSS_OLD),
      [RedId.BOSS_LADDER_NEW_ROLES]: () => this.f_isShowCreateIcon() && this.f_isRed($_BABYBOSS_NEW),
    };
  }

  /**
   * If the next group of a ladder still has to be announced, opens the screen of that ladder. The announcement plays
   * when the player closes the screen. Returns whether the screen has opened.
   */
  f_openView(): boolean {
    const variant = this.$_tempData ? $_BABYBOSS_OLD : this.$_tempCreateData ? $_BABYBOSS_NEW : null;
    if (variant) open(ViewId.BABY_BOSS_CREATE, variant);
    return !!variant;
  }
  override f_popUp(): boolean {
    return this.f_openView();
  }
}

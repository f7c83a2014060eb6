import type { Run } from '../../activity/framework/activities';
import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import { open } from '../../core/links/open';
import { sendReliably } from '../../core/net/outbox';
import { serverSeconds } from '../../core/net/serverTime';
import { models } from '../../core/registry/models';
import { RoleEvent } from '../../core/role/RoleEvent';
import { LocalStorageManager } from '../../core/save/LocalStorageManager';
import { ViewId } from '../../core/ViewId';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { EventFunManager } from '../../framework/EventFunManager';
import { InvalidationType_T } from '../../framework/InvalidationType_T';
import { RedId } from '../../home/red/RedId';
import { BabyBossConst, BabyBossEvent, LvState, type Variant } from './BabyBossConst';
import { BabyBossBattleInfo, f_enterBattleBabyBoss } from './battle';
import { BabyBossCreateRewardCMD, BabyBossRewardCMD } from './messages';
import type { BabyBossCreateInfo, BabyBossInfo } from './records';
import type { Level } from './tables';

const { $_BABYBOSS_OLD, $_BABYBOSS_NEW } = BabyBossConst;
/** The levels of a group, by id and by number within the group. */
interface Ladder {
  $_data: ReadonlyMap<number, BabyBossInfo>;
  $_lvData: ReadonlyMap<number, BabyBossInfo>;
  $_nowId: number;
}
const EMPTY: Ladder = { $_data: new Map(), $_lvData: new Map(), $_nowId: 0 };

const table = () => GameManager.cvo.f_getBabyBossCVO();

/** The two ladders of treasure bosses: a recurring one, and one for new roles. */
export class BabyBossModel extends BaseModel_T {
  // Recurring ladder: its end in server seconds, and the next group, which waits until it has been announced
  declare private ladder: Ladder;
  declare $_endTime: number;
  declare $_tempData: Ladder | null;
  declare $_isChangeGroup: boolean;
  // Ladder for new roles, with its next group
  declare $_createData: BabyBossCreateInfo | null;
  declare $_tempCreateData: BabyBossCreateInfo | null;
  declare $_isChangeCreateGroup: boolean;

  /** The ladder that the view shows, and its selected level (0 if none is selected). */
  declare $_type: Variant;
  declare $_selectInfoId: number;
  /** Cards of the bosses that `BabyBossShowView` shows. */
  declare $_bossArr: readonly number[];
  /** The player has just returned from a fight, and whether it was won. */
  declare $_backFromBattle: boolean;
  declare $_isWin: boolean;
  /** True until the player's first fight since entering the game. */
  declare f_oneOpenRed: boolean;

  override f_init(): void {
    this.ladder = EMPTY;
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
    EventFunManager.f_addFun(models.$_roleDispatcher, RoleEvent.$_UPDATE_FIGHT, this.f_fightChange, this);
  }
  f_fightChange(): void {
    this.f_invalidate(InvalidationType_T.$_DATA);
  }

  // Groups that have been announced, saved on the device

  private get announced(): Record<string, number[]> {
    return Object(GameManager.$_localStorage.f_getItem(LocalStorageManager.$_babyBoss));
  }
  private keyOf(variant: Variant): string {
    return `${models.$_role?.id ?? 0}_${variant}`;
  }
  isFirstOpen(variant: Variant, group: number): boolean {
    return !this.announced[this.keyOf(variant)]?.includes(group);
  }
  saveLocal(variant: Variant, group: number): void {
    const key = this.keyOf(variant);
    const all = { ...this.announced, [key]: [...(this.announced[key] ?? []), group] };
    GameManager.$_localStorage.f_setItem(LocalStorageManager.$_babyBoss, all);
  }

  // Updates from the server

  f_setLevels(levels: readonly BabyBossInfo[]): void {
    const known = levels.filter(({ f_cvo }) => f_cvo);
    const byLevel = new Map(known.map((info) => [info.f_cvo?.lv ?? 0, info] as const));
    const rising = [...byLevel].sort(([a], [b]) => a - b).map(([, info]) => info);
    const current = rising.find(({ isBeaten }) => !isBeaten) ?? rising.at(-1);
    if (!current) return;
    const $_data = new Map(known.map((info) => [info.id, info]));
    this.f_update({ $_data, $_lvData: byLevel, $_nowId: current.id }, levels.at(-1)?.$_endTime ?? 0);
  }
  f_update(next: Ladder, end: number): void {
    const { ladder: held } = this;
    const isFirst = !held.$_data.size;
    const group = table().f_getCVO(next.$_nowId)?.$_group ?? 0;
    const isOther = group !== table().f_getCVO(held.$_nowId)?.$_group;
    const isNew = isOther && this.isFirstOpen($_BABYBOSS_OLD, group);
    if (isNew) this.$_isChangeGroup = true;
    if (isNew && !isFirst) this.$_tempData = next;
    else {
      this.ladder = next;
      if (this.$_type === $_BABYBOSS_OLD && this.$_selectInfoId) this.$_selectInfoId = next.$_nowId;
    }
    this.$_endTime = end;
    if (isFirst) this.f_closeAct($_BABYBOSS_OLD);
    this.changed();
  }
  f_updateCreate(info: BabyBossCreateInfo): void {
    const { $_createData: held } = this;
    const isNew = info.$_groupId !== held?.$_groupId && this.isFirstOpen($_BABYBOSS_NEW, info.$_groupId);
    if (isNew) this.$_isChangeCreateGroup = true;
    if (isNew && held) {
      this.$_tempCreateData = info;
      // Until the announcement, show the old group as finished.
      Object.assign(held, { $_endTime: info.$_endTime, $_reward: info.$_reward });
    } else this.$_createData = info;
    if (!held) this.f_closeAct($_BABYBOSS_NEW);
    this.changed();
  }
  private changed(): void {
    this.raise(BabyBossEvent.$_BABYBOSS_UPDATE);
    this.f_invalidate(InvalidationType_T.$_DATA);
  }
  /** These two methods activate the next group. */
  f_update2(): void {
    if (this.$_tempData) this.ladder = this.$_tempData;
    this.$_tempData = null;
    this.$_isChangeGroup = false;
    this.f_invalidate(InvalidationType_T.$_DATA);
  }
  f_updateCreate2(): void {
    if (this.$_tempCreateData) this.$_createData = this.$_tempCreateData;
    this.$_tempCreateData = null;
    this.$_isChangeCreateGroup = false;
    this.f_invalidate(InvalidationType_T.$_DATA);
  }
  get f_isCreateWaiting(): boolean {
    return !!this.$_tempCreateData;
  }
  /** Ends the ladder if the last level of the last group has been beaten. */
  f_closeAct(variant: Variant): void {
    const { $_nowId, $_createData: own } = this;
    if (variant === $_BABYBOSS_OLD) {
      if (this.f_getInfo($_nowId)?.isBeaten && table().f_isEndGroup($_nowId)) this.$_endTime = serverSeconds();
    } else if (own && own.f_nowId === own.$_reward && table().f_isEndCreateGroup(own.$_reward))
      own.$_endTime = serverSeconds();
    this.f_invalidate(InvalidationType_T.$_DATA);
  }

  // Recurring ladder

  get $_data(): ReadonlyMap<number, BabyBossInfo> {
    return this.ladder.$_data;
  }
  get $_nowId(): number {
    return this.ladder.$_nowId;
  }
  private get numbers(): number[] {
    return [...this.ladder.$_lvData.keys()].sort((a, b) => a - b);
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
    return this.ladder.$_lvData.get(lv);
  }
  /** Return the number of the previous and of the next level, 0 if there is none. */
  f_getLastLv(lv: number): number {
    return this.numbers.findLast((one) => one < lv) ?? 0;
  }
  f_getNextLv(lv: number): number {
    return this.numbers.find((one) => one > lv) ?? 0;
  }
  /** Returns the number of beaten levels, counted from the lowest one without a gap. */
  f_getProgressIdx(): number {
    const first = this.numbers.findIndex((lv) => !this.f_getInfoByLv(lv)?.isBeaten);
    return first < 0 ? this.numbers.length : first;
  }

  // Both ladders

  /** Returns one of `LvState`. */
  getLvState(variant: Variant, id = 0): number {
    if (variant === $_BABYBOSS_NEW) {
      const { $_createData: own } = this;
      const level = id || this.$_selectInfoId;
      if (own?.isLvPass(level)) return LvState.BEATEN;
      return own && level !== own.f_nowId ? LvState.LOCKED : LvState.OPEN;
    }
    const info = id ? this.f_getInfo(id) : this.f_getSelectInfo();
    if (info?.isBeaten) return LvState.BEATEN;
    const before = this.f_getInfoByLv(this.f_getLastLv(info?.f_cvo?.lv ?? 0));
    return before && !before.isBeaten ? LvState.LOCKED : LvState.OPEN;
  }
  f_levelOf(variant: Variant, id: number): Level | undefined {
    return variant === $_BABYBOSS_NEW ? table().f_getCreateCVO(id) : table().f_getCVO(id);
  }
  f_currentOf(variant: Variant): number {
    return variant === $_BABYBOSS_NEW ? (this.$_createData?.f_nowId ?? 0) : this.$_nowId;
  }
  /** While the next group waits for its announcement, the old group cannot be fought any more. */
  f_canFight(_id: number): boolean {
    return !this.$_tempData;
  }
  f_canFightCreate(_id: number): boolean {
    return !this.$_tempCreateData;
  }
  f_endOf(variant: Variant): number {
    return variant === $_BABYBOSS_NEW ? (this.$_createData?.$_endTime ?? 0) : this.$_endTime;
  }
  /** Returns whether the ladder ends too soon for another fight. */
  f_isTooLate(variant: Variant): boolean {
    return this.f_endOf(variant) - serverSeconds() < GameManager.cvo.f_getBabyBossCVO().$_endTimeLimit;
  }
  f_isWaiting(variant: Variant): boolean {
    return variant === $_BABYBOSS_NEW ? this.$_isChangeCreateGroup : this.$_isChangeGroup;
  }

  /** Call when the player has fought a boss. Removes the red dot for a new group. */
  f_fought(): void {
    this.f_oneOpenRed = false;
    this.f_invalidate(InvalidationType_T.$_DATA);
  }
  /** Activates and saves the next group when the view has announced it. */
  f_announce(variant: Variant): void {
    const isNew = variant === $_BABYBOSS_NEW;
    if (isNew) this.f_updateCreate2();
    else this.f_update2();
    this.saveLocal(variant, this.f_levelOf(variant, this.f_currentOf(variant))?.$_group ?? 0);
  }
  f_challenge(variant: Variant, id: number): void {
    const level = this.f_levelOf(variant, id);
    if (level) f_enterBattleBabyBoss(new BabyBossBattleInfo(variant, level));
  }
  /** Claims the reward immediately, so that the victory counts even if the page is reloaded. */
  f_won(variant: Variant, id: number): void {
    this.$_isWin = true;
    sendReliably(variant === $_BABYBOSS_NEW ? BabyBossCreateRewardCMD : BabyBossRewardCMD, { id });
  }

  // Icon, tab and red dots

  f_isShowCreateIcon(): boolean {
    const { $_createData: own } = this;
    if (!own || own.$_endTime <= serverSeconds() || !OpenCVO.f_isOpenOne(OpenCVO.$_BABYBOSS_CREATE)) return false;
    return !(own.$_reward === own.f_lastCVO?.id && table().f_isEndCreateGroup(own.$_reward));
  }
  /** Image of the next boss for the home icon. */
  f_createIconSource(): string {
    return this.$_createData?.f_cvo?.$_topIcon ?? '';
  }
  f_iconSource(): string {
    return table().f_getCVO(this.$_nowId)?.$_topIcon ?? '';
  }
  get f_createRuns(): Run[] {
    const { $_createData: own } = this;
    if (!own || !this.f_isShowCreateIcon()) return [];
    return [{ id: own.$_groupId, end: own.$_endTime, picture: this.f_createIconSource() }];
  }
  get f_runs(): Run[] {
    const isOn = this.$_endTime > serverSeconds() && OpenCVO.f_isOpenOne(OpenCVO.$_BABYBOSS);
    return isOn ? [{ id: 1, end: this.$_endTime }] : [];
  }
  /**
   * Returns whether the current boss deserves a red dot: the player's power is sufficient, or the group is new and the
   * player has not fought yet.
   */
  f_isRed(variant: Variant): boolean {
    const id = this.f_currentOf(variant);
    const level = this.f_levelOf(variant, id);
    if (!level || this.getLvState(variant, id) !== LvState.OPEN) return false;
    const isNew = this.f_oneOpenRed && this.f_levelOf(variant, id - 1)?.$_group !== level.$_group;
    return isNew || (models.$_role?.f_fight ?? 0) >= level.$_battlepower;
  }
  override get reds(): Reds {
    return {
      [RedId.BOSS_LADDER]: () => this.f_runs.length > 0 && this.f_isRed($_BABYBOSS_OLD),
      [RedId.BOSS_LADDER_NEW_ROLES]: () => this.f_isShowCreateIcon() && this.f_isRed($_BABYBOSS_NEW),
    };
  }

  /** Opens the announcement of the next group. It is the only way to reach it once the old group has been beaten. */
  f_openView(): boolean {
    const variant = this.$_tempData ? $_BABYBOSS_OLD : this.$_tempCreateData ? $_BABYBOSS_NEW : null;
    if (variant) open(ViewId.BABY_BOSS_CREATE, variant);
    return !!variant;
  }
  override f_popUp(): boolean {
    return this.f_openView();
  }
}

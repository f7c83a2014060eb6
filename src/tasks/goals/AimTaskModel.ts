import { BattleEvent } from '../../battle/engine/BattleEvent';
import { GainLossVO } from '../../core/config/GainLossVO';
import { GameManager } from '../../core/GameManager';
import { open } from '../../core/links/open';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { EventFunManager } from '../../framework/EventFunManager';
import { Manager_T } from '../../framework/Manager_T';
import { RedId } from '../../home/red/RedId';
import { ItemCountType, ItemsEvent } from '../../items/stores/ItemsConst';
import { AimTaskGodData } from '../artifacts/AimTaskGodData';
import { SLOTS } from '../artifacts/tables';
import { AimTaskConst, AimTaskEvent } from './AimTaskConst';
import { AimTaskInfoData, type AimTaskTaskData, isFinished } from './records';

/**
 * Goals, goal stars and artifacts. Goals come in sets. When the player has claimed all rewards of a set, he gets the
 * next set. The rewards pay for goal stars, which strengthen the line-up. Several stars form a grade.
 *
 * The player awakens an artifact by collecting its parts. After that he can strengthen it step by step: by infusion.
 */
export class AimTaskModel extends BaseModel_T {
  /** Invalidation flag: the red dots have to be checked again. */
  static readonly $_DRAW_RED = 1;

  /**
   * Ids of the goals whose banner has been shown or is queued. Kept after a logout, so that no banner is shown twice.
   */
  declare $_haveOpenIdArr: Set<number>;

  declare $_allInfo: AimTaskInfoData;
  /** Finished goals whose banner has not been shown yet. */
  declare $_openTaskInfo: AimTaskTaskData[];
  /** True if a star has just been bought and its effect should play. */
  declare $_showEff: boolean;

  // Artifacts
  declare $_godInfoMap: ReadonlyMap<number, AimTaskGodData>;
  /** Id of the last awakened artifact, or of the first artifact if none is awakened. */
  declare $_nowGodId: number;
  declare $_selectGodId: number;
  declare $_selectGodAttrId: number;
  /** Last opened artifact tab: one of the `$_GOD_TAB_` constants, 0 for none. No screen depends on this value. */
  declare $_childTabIdx: number;
  /** Artifact tab that is open: one of the `$_GOD_TAB_` constants, 0 for none. */
  declare $_godTab: number;

  /**
   * True if the player can claim the reward of a checkpoint. The tab for awakening artifacts has a button that claims
   * the reward.
   */
  declare $_boxRewardRed: boolean;
  // Red dots: an ordinary artifact can be awakened (1) or infused (2), an artifact from an activity can be awakened (3)
  // or infused (4)
  declare $_godRed1: boolean;
  declare $_godRed2: boolean;
  declare $_godRed3: boolean;
  declare $_godRed4: boolean;

  override f_init(): void {
    // Kept after a logout.
    this.$_haveOpenIdArr ??= new Set();
    this.$_allInfo = new AimTaskInfoData();
    this.$_openTaskInfo = [];
    this.$_showEff = false;
    this.$_godInfoMap = new Map();
    this.$_nowGodId = this.$_selectGodId = this.$_selectGodAttrId = 0;
    this.$_childTabIdx = this.$_godTab = 0;
    this.$_boxRewardRed = this.$_godRed1 = this.$_godRed2 = this.$_godRed3 = this.$_godRed4 = false;
    EventFunManager.f_addFun(this, AimTaskEvent.$_UPDATE_STAR, this.f_invalidRed, this);
    EventFunManager.f_addFun(models.f_getItems(), ItemsEvent.$_ITEM_UPDATE_EVENT, this.f_invalidRed, this);
    EventFunManager.f_addFun(models.$_roleDispatcher, BattleEvent.$_BATTLE_CHECKPOINT_UPDATE, this.updateRedsNow, this);
    EventFunManager.f_addFun(models.f_getBattle(), BattleEvent.$_BATTLE_CP_STAGE_AWARD, this.updateRedsNow, this);
  }
  /** Updates the red dots immediately. */
  private updateRedsNow(): void {
    this.f_checkRed();
    models.red.f_follow(this);
  }
  override f_draw(): void {
    if (this.f_isInvalid(AimTaskModel.$_DRAW_RED)) this.f_checkRed();
  }

  // Server messages

  f_postInfo(info: AimTaskInfoData): void {
    this.$_allInfo = info;
    this.$_showEff = false;
    this.raise(AimTaskEvent.$_UPDATE_TASK, info.$_taskList);
    this.raise(AimTaskEvent.$_UPDATE_STAR);
    this.raise(AimTaskEvent.$_UPDATE_AWARD);
    this.f_invalidRed();
  }
  f_postGetAward(task: AimTaskTaskData): void {
    if (isFinished(task) && !this.$_haveOpenIdArr.has(task.id)) {
      this.$_haveOpenIdArr.add(task.id);
      this.$_openTaskInfo.push(task);
    }
    const known = this.$_allInfo.$_taskList.find(({ id }) => id === task.id);
    if (known) known.$_progress = task.$_progress;
    this.f_continueOpenTop();
    this.raise(AimTaskEvent.$_UPDATE_TASK_SINGLE, task);
    this.f_invalidRed();
  }
  f_postStar(star: number): void {
    this.$_allInfo.f_starId = star;
    this.$_showEff = true;
    this.raise(AimTaskEvent.$_UPDATE_STAR);
    this.f_invalidRed();
  }
  f_postUnlockAward(award: number): void {
    this.$_allInfo.$_awardId = award;
    this.raise(AimTaskEvent.$_UPDATE_AWARD);
  }
  f_initGodData(infos: ReadonlyMap<number, AimTaskGodData>, now: number): void {
    this.$_godInfoMap = infos;
    this.$_nowGodId = now;
    this.updateRedsNow();
    this.raise(AimTaskEvent.$_UPDATE_GOD);
  }

  /** Shows the next banner, unless one is already visible or the guide runs. */
  f_continueOpenTop(): void {
    if (Manager_T.$_view.f_isOpenning(ViewId.AIM_TASK_TOP_TIPS)) return;
    if (models.f_getGuide().f_isGuidingOrToGuide()) return;
    const task = this.$_openTaskInfo.shift();
    if (task) open(ViewId.AIM_TASK_TOP_TIPS, task);
  }
  override f_popUp(): boolean {
    this.f_continueOpenTop();
    return false;
  }

  // Stars

  private get stars() {
    return GameManager.cvo.f_getAimTaskStar();
  }
  /** Number of stars that the player has. */
  get f_lingLv(): number {
    return this.f_getLvById(this.$_allInfo.f_starId);
  }
  /** Returns the number of stars in the table up to the one with this id. */
  f_getLvById(star: number): number {
    return star ? this.stars.f_getAllInfo().f_keys.filter((id) => id <= star).length : 0;
  }
  /** Returns the number of stars that the player has when the grade of the next star is complete. */
  f_getNextGradeLv(id: number): number {
    const { stars } = this;
    const star = stars.f_getInfo(id) ?? stars.f_getDefaultInfo();
    let last = star && stars.f_getInfo(star.$_nextId);
    if (!last) return this.f_getLvById(id);
    let next = stars.f_getInfo(last.$_nextId);
    while (next?.$_grade === last.$_grade) {
      last = next;
      next = stars.f_getInfo(last.$_nextId);
    }
    return this.f_getLvById(last.id);
  }
  /** Returns true if the player can buy the next star. */
  f_isCanUp(): boolean {
    const next = this.stars.f_getNext(this.$_allInfo.f_starId);
    return !!next && GainLossVO.f_isAllEnough(next.$_loss);
  }

  // Red dots

  f_getTaskRed(): boolean {
    return this.$_allInfo.$_taskList.some(isFinished);
  }
  f_getAimTaskRed(): boolean {
    return this.f_isCanUp() || this.f_getTaskRed();
  }
  f_invalidRed(): void {
    this.f_invalidate(AimTaskModel.$_DRAW_RED);
  }
  f_checkRed(): void {
    const { cvo } = GameManager;
    const currentCheckpoint = models.$_role?.$_curBattleCheckPoint ?? 0;
    const claimed = models.f_getBattle().f_stageAward;
    this.$_boxRewardRed = cvo
      .f_getCheckPoint()
      .$_stageList.some((id) => id < currentCheckpoint && !claimed.includes(id));
    const { $_idList, $_actIdList } = cvo.f_getAimTaskGod();
    this.$_nowGodId ||= cvo.f_getAimTaskGod().f_getFirstId();
    this.$_godRed1 = $_idList.some((id) => this.f_isGodJihuo(id));
    this.$_godRed2 = $_idList.some((id) => this.f_isGodLevelUp(id));
    this.$_godRed3 = $_actIdList.some((id) => this.f_isGodJihuo(id));
    this.$_godRed4 = $_actIdList.some((id) => this.f_isGodLevelUp(id));
    this.raise(AimTaskEvent.$_BOX_REWARD_RED);
  }
  override get reds(): Reds {
    const isGodRed = () => this.$_godRed1 || this.$_godRed2 || this.$_godRed3 || this.$_godRed4;
    return {
      [RedId.GOALS]: () => this.f_getAimTaskRed() || this.$_boxRewardRed || isGodRed(),
      [RedId.GOAL_STAR]: () => this.f_isCanUp(),
    };
  }

  // Artifacts

  /** Returns true if a slot can be filled or the artifact can be awakened. */
  f_isGodJihuo(id: number): boolean {
    const artifact = GameManager.cvo.f_getAimTaskGod().f_getCVO(id);
    if (!artifact) return false;
    const info = this.$_godInfoMap.get(id);
    if (info?.$_activeProgressAll) return false;
    return !!info?.f_isFull || SLOTS.some((slot) => this.f_isSlotReady(id, slot));
  }
  /** Returns true if the slot is empty and the player has the part for it. */
  f_isSlotReady(id: number, slot: number): boolean {
    const item = GameManager.cvo.f_getAimTaskGod().f_getCVO(id)?.f_getItem(slot);
    if (!item || this.$_godInfoMap.get(id)?.f_getActiveProgress(slot)) return false;
    return models.f_getItems().f_getSelfCount(item.$_baseId, ItemCountType.$_NONE) > 0;
  }
  f_isGodLevelUp(id: number): boolean {
    return !!this.$_godInfoMap.get(id)?.f_canUpPin();
  }
  /** Returns true if the artifact has a red dot in the open artifact tab. */
  f_isGodRed(id: number): boolean {
    if (this.$_godTab === AimTaskConst.$_GOD_TAB_LING) return this.f_isGodLevelUp(id);
    return this.$_godTab === AimTaskConst.$_GOD_TAB_ACTIVE && this.f_isGodJihuo(id);
  }
  private isAwake(id: number): boolean {
    return !!this.$_godInfoMap.get(id)?.$_activeProgressAll;
  }
  f_getFirstNoJihuo(): number {
    return (
      GameManager.cvo
        .f_getAimTaskGod()
        .f_getAllCV0()
        .find(({ id }) => !this.isAwake(id))?.id ?? 0
    );
  }
  f_getLastJihuo(): number {
    return (
      GameManager.cvo
        .f_getAimTaskGod()
        .f_getAllCV0()
        .findLast(({ id }) => this.isAwake(id))?.id ?? 0
    );
  }
  /** Returns the next artifact of the same group, -1 after the last one. */
  f_getNextGodId(id: number): number {
    const { $_idList, $_actIdList } = GameManager.cvo.f_getAimTaskGod();
    const group = $_idList.includes(id) ? $_idList : $_actIdList;
    return group[group.indexOf(id) + 1] ?? -1;
  }
  /** Returns the state of the selected artifact. */
  f_selectGodInfo(): AimTaskGodData {
    this.$_nowGodId ||= GameManager.cvo.f_getAimTaskGod().f_getFirstId();
    this.$_selectGodId ||= this.$_nowGodId;
    return this.$_godInfoMap.get(this.$_selectGodId) ?? new AimTaskGodData({ id: this.$_selectGodId });
  }
}

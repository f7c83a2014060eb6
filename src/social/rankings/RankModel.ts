import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { RoleEvent } from '../../core/role/RoleEvent';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { EventFunManager } from '../../framework/EventFunManager';
import { RedId } from '../../home/red/RedId';
import { SceneConst } from '../../scene/scenes/SceneConst';
import { RankConst, RankEvent } from './RankConst';
import {
  type RankAwardInfo,
  RankAwardList,
  type RankDetailInfo,
  type RankTop5Info,
  type RankTypeInfo,
} from './records';

/**
 * The rankings and their stages. A stage is a value, such as a power of 100,000. Every player who reaches it can claim
 * a reward.
 */
export class RankModel extends BaseModel_T {
  static readonly $_DRAW_POWER = 1;
  static readonly $_DRAW_LEV = 2;

  /** First player of each ranking. */
  declare $_rankTypeInfo: RankTypeInfo[];
  /** Players of the ranking that was requested last. */
  declare $_rankDetailList: Record<number, RankDetailInfo | undefined>;
  /** The first players who reached a stage, by type of the ranking and value of the stage. */
  declare $_rankTop5List: Record<number, Record<number, RankTop5Info | undefined> | undefined>;
  /** Stages by type of the ranking. */
  declare $_rankAwardList: Record<number, RankAwardList | undefined>;
  /** By type of the ranking: 1 if the player can claim the reward of a stage. */
  declare $_rankAwardRedPoint: Record<number, number | undefined>;

  // Parameters that the views pass to each other

  /** Type of the open ranking; 0 for the list of rankings. */
  declare $_openRankType: number;
  /** Type of the ranking whose stages are shown. */
  declare $_awardType: number;
  /** Value of the stage whose first players are shown. */
  declare $_cond: number;

  override f_init(): void {
    this.$_rankTypeInfo = [];
    this.$_rankDetailList = {};
    this.$_rankTop5List = {};
    this.$_rankAwardList = {};
    this.$_rankAwardRedPoint = {};
    this.$_openRankType = 0;
    this.$_awardType ??= 0;
    this.$_cond ??= 0;
    const { $_roleDispatcher } = models;
    EventFunManager.f_addFun($_roleDispatcher, RoleEvent.$_UPDATE_LEVEL, this.f_addListenLv, this);
    EventFunManager.f_addFun($_roleDispatcher, RoleEvent.$_UPDATE_FIGHT, this.f_addListenPower, this);
  }
  f_addListenPower(): void {
    this.f_invalidate(RankModel.$_DRAW_POWER);
  }
  f_addListenLv(): void {
    this.f_invalidate(RankModel.$_DRAW_LEV);
  }
  /** When the player's level or power has changed, requests the stages again, because he may have reached one. */
  override f_draw(): void {
    if (this.f_isInvalid(RankModel.$_DRAW_POWER)) controls.$_rank.f_rankStageAwardInfo(RankConst.POWER);
    if (this.f_isInvalid(RankModel.$_DRAW_LEV)) controls.$_rank.f_rankStageAwardInfo(RankConst.LEVEL);
  }

  f_rankTypeList(rows: readonly RankTypeInfo[]): void {
    this.$_rankTypeInfo = [...rows];
    this.updateReds();
    this.f_open_rank();
  }
  f_open_rank(): void {
    this.raise(RankEvent.$_OPEN_RANK, this.$_openRankType);
  }
  f_rankLike(type: number): void {
    const row = this.$_rankTypeInfo.find(({ $_type }) => $_type === type);
    if (row) row.$_isLike = true;
    this.updateReds();
    this.raise(RankEvent.$_RANK_LIKE, type);
  }

  /** Stores a ranking that the server has sent. */
  f_getRankDetailList(detail: RankDetailInfo): void {
    for (const row of detail.$_info) row.$_type = detail.$_type;
    this.$_rankDetailList = { [detail.$_type]: detail };
    this.raise(RankEvent.$_RANK_LIST, detail.$_type);
  }
  /** Returns the last ranking that the server has sent, if it has this type. */
  f_getSingleRankList(type: number): RankDetailInfo | undefined {
    return this.$_rankDetailList[type];
  }
  /** Stores the first players who reached a stage. */
  f_getTop5List(top: RankTop5Info): void {
    this.$_rankTop5List[top.$_type] = { ...this.$_rankTop5List[top.$_type], [top.$_cond]: top };
    this.raise(RankEvent.$_RANK_TOP5);
  }

  // Stages

  /** Stores the stages of a ranking. */
  f_getAwardList(type: number, value: number, stages: readonly RankAwardInfo[]): void {
    this.$_rankAwardList[type] = new RankAwardList(type, value, stages);
    this.checkStages(type);
    this.raise(RankEvent.$_RANK_STAGE_AWARD_INFO);
  }
  f_awardState(type: number, cond: number): void {
    const stages = this.$_rankAwardList[type];
    if (!stages) return;
    const stage = stages.$_info.find(({ $_cond }) => $_cond === cond);
    if (stage) stage.$_isGet = true;
    // The response to a claim of all rewards does not list the claimed stages, so request the stages again.
    if (cond === RankConst.ALL) controls.$_rank.f_rankStageAwardInfo(type);
    this.checkStages(type);
    this.raise(RankEvent.$_RANK_STAGE_AWARD, cond);
  }
  private checkStages(type: number): void {
    this.$_rankAwardRedPoint[type] = Number(!!this.$_rankAwardList[type]?.hasReady);
    this.updateReds();
  }

  // Red dots

  override get reds(): Reds {
    return { [RedId.RANKINGS]: () => this.f_checkRed() };
  }
  /** True if the player can like the first player of the ranking. */
  f_getTypeLikeRed(type: number): boolean {
    return this.$_rankTypeInfo.some(({ $_type, $_isLike, id }) => $_type === type && !$_isLike && id !== 0);
  }
  /** True if the building of the rankings should have a red dot. */
  f_checkRed(): boolean {
    const { cvo } = GameManager;
    const buildings = cvo.f_getMap().f_getCvos(SceneConst.$_SCENE_TYPE_MAIN);
    const building = buildings?.find(({ id }) => id === SceneConst.$_BUILD_RANK);
    const rule = cvo.f_getOpen().f_getCVO(cvo.f_getViewLink().f_getCvo(building?.$_viewLinkId ?? 0)?.$_openId ?? 0);
    if ((models.$_role?.f_level ?? 0) < (rule?.$_conds[0]?.$_value ?? 0)) return false;
    return (
      Object.values(this.$_rankAwardRedPoint).includes(1) ||
      this.$_rankTypeInfo.some(({ $_type }) => this.f_getTypeLikeRed($_type) && cvo.f_getRankType().f_getInfo($_type))
    );
  }
}

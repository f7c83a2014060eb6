import { GameManager } from '../../core/GameManager';
import { goTo, open } from '../../core/links/open';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import type { Reds } from '../../framework/BaseModel_T';
import { Manager_T } from '../../framework/Manager_T';
import type { OpenView } from '../../framework/ui/ViewManager_T';
import { RedId } from '../../home/red/RedId';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import { ChampionshipModel } from '../championship/ChampionshipModel';
import { CrossPvpEvent, SeasonGain } from './CrossPvpConst';
import {
  CrossPvpAtkData,
  type CrossPvpData,
  CrossPvpGainData,
  CrossPvpInfoData,
  type CrossPvpReportData,
  CrossPvpSelfRankData,
} from './records';

interface Season {
  $_isCross: number;
  $_endTime: number;
  $_isWeekOpen: boolean;
  $_weekScoreRank: number;
}

/** State of the cross-server ladder. The base class has the state of the championship. */
export class CrossPvpModel extends ChampionshipModel {
  declare $_baseInfo: CrossPvpInfoData;
  declare $_gainInfo: CrossPvpGainData;
  declare $_atkInfo: CrossPvpAtkData;
  declare $_selfRankInfo: CrossPvpSelfRankData;
  /** Opponents whom the player can attack. */
  declare $_tarList: CrossPvpData[];
  declare $_rankList: CrossPvpData[];
  declare $_reportList: CrossPvpReportData[];
  /** Top three of last season. */
  declare $_lastRank3List: CrossPvpData[];
  /** True if the server has sent an empty list of last season's top three. */
  declare private isTopThreeEmpty: boolean;
  /** Role id of the opponent whom the player wanted to attack when he had no ticket. */
  declare $_challengId: number;
  /** True once the server has sent the player's rank. */
  declare $_haveSelfRank: boolean;
  /**
   * The home screen sets this to true when it closes `CrossPvpMainTipsView`. Opening the ladder sets it to false. This
   * client never reads the value.
   */
  declare $_haveInit: boolean;

  override f_init(): void {
    super.f_init();
    this.$_baseInfo = new CrossPvpInfoData();
    this.$_gainInfo = new CrossPvpGainData({ $_isGain: SeasonGain.NONE });
    this.$_atkInfo = new CrossPvpAtkData();
    this.$_selfRankInfo = new CrossPvpSelfRankData();
    this.$_tarList = [];
    this.$_rankList = [];
    this.$_reportList = [];
    this.$_lastRank3List = [];
    this.isTopThreeEmpty = false;
    this.$_challengId = 0;
    this.$_haveSelfRank = false;
    this.$_haveInit = false;
  }

  // Data from the server

  f_storeSeason({ $_isCross, $_endTime, ...championship }: Season): void {
    this.$_baseInfo.$_isCross = $_isCross;
    this.$_baseInfo.$_endTime = $_endTime;
    this.store({ ...championship, $_weekEndTs: $_endTime }, CrossPvpEvent.$_WEEK_INFO);
  }
  f_initInfo(info: CrossPvpInfoData): void {
    this.store({ $_baseInfo: info }, CrossPvpEvent.$_INIT_INFO);
  }
  f_updateGainInfo(gain: CrossPvpGainData): void {
    this.store({ $_gainInfo: gain }, CrossPvpEvent.$_WEEKLY_AWARD);
  }
  f_updateAtkInfo(attacks: CrossPvpAtkData): void {
    this.store({ $_atkInfo: attacks }, CrossPvpEvent.$_ATTACK_INFO);
  }
  f_updateSelfRank(own: CrossPvpSelfRankData): void {
    this.store({ $_selfRankInfo: own, $_haveSelfRank: true }, CrossPvpEvent.$_SELF_RANK);
  }
  f_postTarList(players: CrossPvpData[]): void {
    this.store({ $_tarList: players }, CrossPvpEvent.$_TARGET_LIST);
  }
  f_postRankList(players: CrossPvpData[]): void {
    this.store({ $_rankList: players }, CrossPvpEvent.$_CROSS_RANK);
  }
  f_postReportList(reports: CrossPvpReportData[]): void {
    this.store({ $_reportList: reports }, CrossPvpEvent.$_REPORT_INFO);
  }
  f_postLastRank3List(players: CrossPvpData[]): void {
    this.isTopThreeEmpty = !players.length;
    this.store({ $_lastRank3List: players }, CrossPvpEvent.$_GOD_INFO);
  }
  private store(values: Partial<CrossPvpModel>, event: string): void {
    Object.assign(this, values);
    this.updateReds();
    this.raise(event);
  }

  /** Opens the view with last season's top three and the player's reward. Called when the server asks for it. */
  f_openTopThree(): void {
    const { $_view } = Manager_T;
    // If the view is already open, only let the player claim his reward there.
    if ($_view.f_isOpenning(ViewId.CROSS_PVP_GOD)) {
      $_view.f_getView<OpenView & { f_allowClaim(): void }>(ViewId.CROSS_PVP_GOD)?.f_allowClaim();
      return;
    }
    // Do not interrupt a battle, also not one that is still loading.
    if (!models.f_getScene().f_isShowMain || $_view.f_isOpenning(ViewId.PRELOAD)) return;
    $_view.f_hideAll();
    Manager_T.$_tip.f_hide();
    goTo(ViewId.CROSS_PVP_GOD, true);
  }

  // Results of the player's actions

  f_afterLike(): void {
    this.store({ $_baseInfo: Object.assign(this.$_baseInfo, { $_isZan: 1 }) }, CrossPvpEvent.$_GOD_ZAN);
  }
  f_afterChest(chest: number): void {
    const $_weekGift = [...this.$_baseInfo.$_weekGift, chest];
    this.store({ $_baseInfo: Object.assign(this.$_baseInfo, { $_weekGift }) }, CrossPvpEvent.$_GIFT_AWARD);
  }
  f_afterClaim(): void {
    this.$_gainInfo.$_isGain = SeasonGain.CLAIMED;
    this.f_updateGainInfo(this.$_gainInfo);
  }
  f_buyTicketPost(items: ItemsModelInfo[]): void {
    open(ViewId.GONG_XI_HUO_DE, items);
  }

  // Red dots

  override get reds(): Reds {
    return {
      ...super.reds,
      [RedId.CROSS_LADDER]: () => this.hasReward || (this.isUnlocked && this.f_likeRed()),
      [RedId.CROSS_LADDER_TIP]: () => this.hasReward,
    };
  }
  private get hasReward(): boolean {
    const chests = GameManager.cvo.f_getCrossPvpCountAward().f_getAllInfo()?.keys() ?? [];
    return this.f_isGainReady || [...chests].some((id) => this.f_singleGiftRed(id));
  }
  /** True if the player can claim the reward for last season. */
  get f_isGainReady(): boolean {
    return this.$_gainInfo.$_isGain === SeasonGain.READY;
  }
  /** True if the player can still like one of last season's top three. */
  f_likeRed(): boolean {
    return this.$_baseInfo.$_isZan !== 1 && !this.isTopThreeEmpty;
  }
  /** True if the player can open the chest. */
  f_singleGiftRed(id: number): boolean {
    const chest = GameManager.cvo.f_getCrossPvpCountAward().f_getInfo(id);
    const { $_weekAtkCount } = this.$_atkInfo;
    return !!chest && $_weekAtkCount >= chest.$_count && !this.$_baseInfo.$_weekGift.includes(id);
  }
}

import { modes } from '../../battle/flow/modes';
import { players } from '../../battle/flow/players';
import { ArenaCombatInfo, CombatExtra } from '../../battle/pvp/ArenaCombatInfo';
import { ArenaCombatResultCMD } from '../../battle/pvp/messages';
import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import type { Ask } from '../../core/net/message';
import { acknowledge } from '../../core/net/outbox';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { RoleEvent } from '../../core/role/RoleEvent';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { LogType_T } from '../../framework/LogType_T';
import { Manager_T } from '../../framework/Manager_T';
import { GuideConst } from '../../home/guide/GuideConst';
import { RedId } from '../../home/red/RedId';
import { ShopConst } from '../../items/shop/ShopConst';
import { ArenaLabel } from './ArenaConst';
import { ReportList } from './messages';
import type { ArenaRankInfo, ArenaZhanbaoInfo, WatchedRole } from './records';

/** Value of `ArenaCombatInfo.$_type` for fights in the arena. */
const ARENA_FIGHT = 0;
const table = () => GameManager.cvo.f_getArena();

/** Holds the player's rank in the ladder of the arena. Also starts the fights between players in other modes. */
export class ArenaModel extends BaseModel_T {
  /** The player's rank; 0 if he has none. */
  declare $_rank: number;
  /** The player's best rank ever. */
  declare $_hisRank: number;
  /** The player's rank when he last left the game. */
  declare $_logoutRank: number;
  /** In the ladder, rows with a higher rank number than this have a dividing line at the top. */
  declare $_maxRank: number;
  declare $_rankList: ArenaRankInfo[];
  /** The opponent whom the player has attacked last. */
  declare f_targetInfo: ArenaRankInfo | null;

  /** Number of attempts that the player has used today. */
  declare $_combatCnt: number;
  /** Number of attempts that he has bought today. */
  declare $_combatAdd: number;
  /** Number of purchases today. One purchase can add several attempts. */
  declare $_buyCnt: number;
  /** Number of victories today. */
  declare $_winCnt: number;

  /** The player's level at the start of the day. It decides which tasks he has today. */
  declare $_taskLev: number;
  /** Ids of the tasks whose rewards he has claimed today. */
  declare $_taskGainIds: number[];
  /** Number of fights between other players that the player has watched. */
  declare $_seeCount: number;
  /** True if he has claimed the reward for watching them. */
  declare $_isSeeGain: boolean;
  /** The player's own past fights. */
  declare $_zhanbaoList0: ArenaZhanbaoInfo[];
  /** Past fights between other players. */
  declare $_zhanbaoList1: ArenaZhanbaoInfo[];

  /** The fight that has been started last. */
  declare $_comInfo: ArenaCombatInfo | null;
  /** True if the ladder plays the animation of the player's rise when it opens next. */
  declare $_toShowComEff: boolean;
  // The player's rank before and after the fight that this animation shows
  declare $_showFromRank: number;
  declare $_showToRank: number;
  /** A new best rank that the ladder has not announced yet. */
  declare $_rankTupo: readonly [from: number, to: number, gains: [item: number, count: number][]] | null;
  /** True if the ladder leads to the past fights, which have a reward for watching. Always false so far. */
  declare $_isFirstShow: boolean;
  /** True if the ladder leads to the daily tasks. Always false so far. */
  declare $_isTaskShow: boolean;

  override f_init(): void {
    this.$_rank = 0;
    this.$_hisRank = 0;
    this.$_logoutRank = 0;
    this.$_maxRank = 0;
    this.$_rankList = [];
    this.f_targetInfo = null;
    this.$_combatCnt = 0;
    this.$_combatAdd = 0;
    this.$_buyCnt = 0;
    this.$_winCnt = 0;
    this.$_taskLev = 0;
    this.$_taskGainIds = [];
    this.$_seeCount = 0;
    this.$_isSeeGain = false;
    this.$_zhanbaoList0 = [];
    this.$_zhanbaoList1 = [];
    this.$_comInfo = null;
    this.$_toShowComEff = false;
    this.$_showFromRank = 0;
    this.$_showToRank = 0;
    this.$_rankTupo = null;
    this.$_isFirstShow = false;
    this.$_isTaskShow = false;
    this.redsDependOn(models.$_roleDispatcher, [RoleEvent.$_UPDATE_HONOR]);
  }
  /** Requests the fights between other players, because the red dot shows whether there are any to watch. */
  override f_afterLogin(first: boolean): void {
    if (first && OpenCVO.f_isOpenOne(OpenCVO.$_ARENA)) controls.$_arena.f_combatRecHis(ReportList.OTHERS);
  }

  /** Stores values from the server and raises the event. */
  f_take(values: Partial<this>, event: string): void {
    Object.assign(this, values);
    this.updateReds();
    this.raise(event);
  }

  // Red dots

  f_invalidCheckRed(): void {
    this.updateReds();
  }
  f_invalidShopRed(): void {
    this.updateReds();
  }
  override get reds(): Reds {
    return {
      [RedId.ARENA]: () => this.f_isChallengeRed || this.f_isRecRed || this.f_isTaskGainRed,
      [RedId.ARENA_TIP]: () => this.f_isRecGainRed || this.f_isTaskGainRed,
      [RedId.ARENA_SHOP]: () => models.f_getShop().f_checkRedByShop(ShopConst.$_SHOP_ARENA),
    };
  }
  get f_leftCnt(): number {
    return Math.max(0, this.$_combatAdd + table().f_number(ArenaLabel.ATTEMPTS) - this.$_combatCnt);
  }
  get f_isChallengeRed(): boolean {
    return this.f_leftCnt > 0;
  }
  /** True if there are fights to watch, or the reward for watching can be claimed. */
  get f_isRecRed(): boolean {
    return this.f_isRecGainRed || (this.$_isFirstShow && !this.$_isSeeGain && this.$_zhanbaoList1.length > 0);
  }
  get f_isRecGainRed(): boolean {
    return this.$_isFirstShow && !this.$_isSeeGain && this.$_seeCount >= table().f_number(ArenaLabel.WATCHES);
  }
  get f_isTaskGainRed(): boolean {
    if (!this.$_isTaskShow) return false;
    return table()
      .f_getTaskCvos(this.$_taskLev)
      .some((task) => task.state === 'ready');
  }
  f_isTaskGain(id: number): boolean {
    return this.$_taskGainIds.includes(id);
  }

  // Fights between players

  /** Starts a fight, or its replay. */
  f_playCombat(fight: ArenaCombatInfo): void {
    const line = `玩家战斗：sceneType:${fight.$_sceneType}, atkRid:${fight.f_atkRid}, isWin:${fight.$_isWin}`;
    Manager_T.$_log.f_trace(LogType_T.$_DEBUG, line);
    if (fight.$_fromCMD) {
      if (!players.begins(fight)) return;
      this.storeRanks(fight);
    }
    this.$_comInfo = fight;
    players.enter(fight);
  }

  /** Applies the server's result of a fight that the client has reported. */
  f_verdict(values: Pick<ArenaCombatInfo, '$_type' | '$_battleRes' | '$_gains' | '$_exattrInfos'>): void {
    const { $_comInfo: last } = this;
    const verdict = Object.assign(new ArenaCombatInfo(), values, { $_fromCMD: true });
    const stamp = verdict.f_getExattrInfo(CombatExtra.STAMP);
    const isOfMode = (request: Ask<ArenaCombatResultCMD>) => request.$_type === values.$_type;
    // The server may leave out the fight's id (STAMP).
    const pendingRequest =
      acknowledge(ArenaCombatResultCMD, (request) => isOfMode(request) && request.$_stamp === stamp) ??
      acknowledge(ArenaCombatResultCMD, isOfMode);
    const isLatestFight =
      !!pendingRequest &&
      !!last?.$_fromCMD &&
      last.$_type === pendingRequest.$_type &&
      last.f_getExattrInfo(CombatExtra.STAMP) === pendingRequest.$_stamp;
    const fight = isLatestFight ? Object.assign(last, values) : verdict;
    fight.f_checkOtherDatas();
    this.storeRanks(fight);
    const isRunning = players.current === fight && !!models.f_getBattle().f_flow;
    if (isRunning) modes.settle(fight.$_sceneType, fight.$_isWin, fight.$_gains);
  }
  /** Stores the change of rank, which the ladder animates when it opens next. */
  private storeRanks(fight: ArenaCombatInfo): void {
    if (fight.$_type !== ARENA_FIGHT) return;
    models.f_getGuide().f_checkSaveGuide(GuideConst.$_TYPE_ARENA_COMBAT);
    this.$_showFromRank = fight.f_getExattrInfo(CombatExtra.FROM_RANK);
    this.$_showToRank = fight.f_getExattrInfo(CombatExtra.TO_RANK);
    this.$_toShowComEff = !!fight.$_isWin && this.$_showToRank < this.$_showFromRank;
  }

  /** Plays the replay of a fight. */
  f_watch($_combatId: number, $_isWin: boolean, roles: readonly WatchedRole[]): void {
    const find = (isAttacker: boolean) => roles.find((role) => role.$_isAtker === isAttacker)?.fighter ?? null;
    const fight = ArenaCombatInfo.of({ $_combatId, $_isWin, $_atkRole: find(true), $_defRole: find(false) });
    Object.assign(fight, {
      $_sceneId: table().f_number(ArenaLabel.SCENE),
      $_battleTime: table().f_number(ArenaLabel.TIME),
      $_isHisReport: true,
    });
    this.f_playCombat(fight);
  }
}

import { GameManager } from '../../core/GameManager';
import { open } from '../../core/links/open';
import { serverSeconds } from '../../core/net/serverTime';
import { controls } from '../../core/registry/controls';
import { ViewId } from '../../core/ViewId';
import { BaseModel_T } from '../../framework/BaseModel_T';
import { Manager_T } from '../../framework/Manager_T';
import { offerFight } from '../guard/offerFight';
import { hasUnclaimed } from '../guard/tables';
import { GTradeLabel } from './GTradeConst';
import type { GTradeDiduiInfo, GTradeShangdInfo } from './records';
import { sampleCalls, sampleCaravans, sampleEnemies } from './samples';

const setting = (id: number) => GameManager.cvo.f_getGTrade().f_number(id);

/** State of the escort. `samples.ts` generates the lists. Nothing changes until the player logs out. */
export class GTradeModel extends BaseModel_T {
  /** True if the escort is open. */
  declare $_isOpening: boolean;
  /** True while the player's own caravan is on its way. */
  declare $_isRunning: boolean;
  /** Time at which the player's own caravan has started, in server seconds. */
  declare $_timeRunStart: number;

  declare $_shangduiList: readonly GTradeShangdInfo[];
  declare $_diduiList: readonly GTradeDiduiInfo[];
  declare $_xiezhuList: readonly GTradeDiduiInfo[];

  /** Number of caravans that the player has sent. */
  declare $_yabiaoCnt: number;
  // Numbers of used attempts to rob, to take revenge, and to help
  declare $_atkCnt: number;
  declare $_sheCnt: number;
  declare $_assistCnt: number;
  // Numbers of purchased attempts
  declare $_atkBuy: number;
  declare $_sheBuy: number;
  declare $_assistBuy: number;

  declare $_curScore: number;
  declare $_curGuildScore: number;
  // Ids of the claimed rewards for the player's own score and for the guild's
  declare $_roleTaskIds: readonly number[];
  declare $_guildTaskIds: readonly number[];
  /** 1 if supplies have been offered and the dialog has not opened yet. */
  declare $_lastBujiEvtState: number;
  /** Kind of fight that is offered for purchase. */
  declare $_buyCombatType: number;

  override f_init(): void {
    this.$_isOpening = true;
    this.$_isRunning = true;
    this.$_timeRunStart = serverSeconds();
    this.$_shangduiList = sampleCaravans();
    this.$_diduiList = sampleEnemies();
    this.$_xiezhuList = sampleCalls();
    this.$_yabiaoCnt = 0;
    this.$_atkCnt = 0;
    this.$_sheCnt = 0;
    this.$_assistCnt = 0;
    this.$_atkBuy = 0;
    this.$_sheBuy = 0;
    this.$_assistBuy = 0;
    this.$_curScore = 0;
    this.$_curGuildScore = 0;
    this.$_roleTaskIds = [];
    this.$_guildTaskIds = [];
    this.$_lastBujiEvtState = 0;
    this.$_buyCombatType = 0;
  }

  /** Offers supplies to the player. The game never calls this method. */
  f_onBujiEvtPush(): void {
    this.$_lastBujiEvtState = 1;
    if (Manager_T.$_view.f_isOpenning(ViewId.G_TRADE)) open(ViewId.G_TRADE_BUJI_EVT);
  }

  // The rewards for the score are those of the guild guard.
  f_isRoleRwdRed(): boolean {
    return hasUnclaimed(GameManager.cvo.f_getGward().f_roleTaskCvos, this.$_curScore, this.$_roleTaskIds);
  }
  f_isGuildRwdRed(): boolean {
    return hasUnclaimed(GameManager.cvo.f_getGward().f_guildTaskCvos, this.$_curGuildScore, this.$_guildTaskIds);
  }

  // Remaining attempts

  get f_leftYaBiaoCnt(): number {
    return setting(GTradeLabel.RUNS) - this.$_yabiaoCnt;
  }
  get f_totalAtkCnt(): number {
    return setting(GTradeLabel.ATTACKS);
  }
  get f_leftAtkCnt(): number {
    return Math.max(0, this.f_totalAtkCnt - this.$_atkCnt);
  }
  // Revenge uses up an attempt to rob, so the numbers for both are the same.
  get f_totalSheCnt(): number {
    return this.f_totalAtkCnt;
  }
  get f_leftSheCnt(): number {
    return this.f_leftAtkCnt;
  }
  get f_totalAssistCnt(): number {
    return setting(GTradeLabel.HELPS);
  }
  get f_leftAssistCnt(): number {
    return Math.max(0, this.f_totalAssistCnt - this.$_assistCnt);
  }
  /** Returns the remaining seconds of a run that has started at this time (server seconds). */
  f_leftTimeYab(start: number): number {
    return Math.max(0, start + setting(GTradeLabel.LENGTH) - serverSeconds());
  }

  /**
   * Offers to buy another attempt. `kind` is one of `GTradeConst.$_COMBAT_TYPE_…`. The price and the request are those
   * of another event, the guild guard (`../guard`). No view of the escort calls this method.
   */
  f_showCheckBuy(kind: number): void {
    this.$_buyCombatType = kind;
    offerFight(this, kind, () => this.f_onBuyClick());
  }
  f_onBuyClick(): void {
    controls.$_gward.f_buyCount(this.$_buyCombatType);
  }
}

import { GameManager } from '../../core/GameManager';
import { open } from '../../core/links/open';
import { serverSeconds } from '../../core/net/serverTime';
import { controls } from '../../core/registry/controls';
import { ViewId } from '../../core/ViewId';
import { BaseModel_T } from '../../framework/BaseModel_T';
import { Manager_T } from '../../framework/Manager_T';
import { offerFight } from '../guard/offerFight';
import { GTradeLabel } from './GTradeConst';
import type { GTradeDiduiInfo, GTradeShangdInfo } from './records';
import { sampleCalls, sampleCaravans, sampleEnemies } from './samples';

const table = () => GameManager.cvo.f_getGTrade();
const label = (id: number) => table().f_number(id);
/** The caravans on the road: the player's own, those that can be robbed, and who has robbed whom. */
export class GTradeModel extends BaseModel_T {
  declare $_isOpening: boolean;
  /** The player's own caravan is on the way. */
  declare $_isRunning: boolean;
  declare $_timeRunStart: number;

  /** The most goods first. */
  declare $_shangduiList: readonly GTradeShangdInfo[];
  /** By type. */
  declare $_diduiList: readonly GTradeDiduiInfo[];
  /** Those with the least time left first. */
  declare $_xiezhuList: readonly GTradeDiduiInfo[];

  // Used today
  declare $_yabiaoCnt: number;
  declare $_atkCnt: number;
  declare $_sheCnt: number;
  declare $_assistCnt: number;
  declare $_atkBuy: number;
  declare $_sheBuy: number;
  declare $_assistBuy: number;

  declare $_curScore: number;
  declare $_curGuildScore: number;
  /** 1 while the offer of supplies waits to be seen. */
  declare $_lastBujiEvtState: number;
  declare $_buyCombatType: number;

  override f_init(): void {
    this.$_isOpening = true;
    this.$_isRunning = true;
    this.$_timeRunStart = serverSeconds();
    this.$_shangduiList = sampleCaravans().sort((a, b) => b.$_goodsCount - a.$_goodsCount);
    this.$_diduiList = sampleEnemies().sort((a, b) => a.$_type - b.$_type);
    this.$_xiezhuList = sampleCalls().sort((a, b) => a.$_startTime - b.$_startTime);
    this.$_yabiaoCnt = 0;
    this.$_atkCnt = 0;
    this.$_sheCnt = 0;
    this.$_assistCnt = 0;
    this.$_atkBuy = 0;
    this.$_sheBuy = 0;
    this.$_assistBuy = 0;
    this.$_buyCombatType = 0;
    this.$_curScore = 0;
    this.$_curGuildScore = 0;
    this.$_lastBujiEvtState = 0;
  }
  /** Supplies for the next part of the way are offered. */
  f_onBujiEvtPush(): void {
    this.$_lastBujiEvtState = 1;
    if (Manager_T.$_view.f_isOpenning(ViewId.G_TRADE)) open(ViewId.G_TRADE_BUJI_EVT);
  }

  // How often the player can still do what

  get f_leftYaBiaoCnt(): number {
    return label(GTradeLabel.RUNS) - this.$_yabiaoCnt;
  }
  get f_totalAtkCnt(): number {
    return label(GTradeLabel.ATTACKS);
  }
  get f_leftAtkCnt(): number {
    return Math.max(0, this.f_totalAtkCnt - this.$_atkCnt);
  }
  // Revenge counts as a robbery.
  get f_totalSheCnt(): number {
    return this.f_totalAtkCnt;
  }
  get f_leftSheCnt(): number {
    return this.f_leftAtkCnt;
  }
  get f_totalAssistCnt(): number {
    return label(GTradeLabel.HELPS);
  }
  get f_leftAssistCnt(): number {
    return Math.max(0, this.f_totalAssistCnt - this.$_assistCnt);
  }
  /** Seconds left of a run that began then. */
  f_leftTimeYab(start: number): number {
    return Math.max(0, start + label(GTradeLabel.LENGTH) - serverSeconds());
  }

  /** Offers to buy back an attempt, as the guard does; the kind is one of `GTradeConst.$_COMBAT_TYPE_…`. */
  f_showCheckBuy(kind: number): void {
    this.$_buyCombatType = kind;
    offerFight(this, kind, () => this.f_onBuyClick());
  }
  f_onBuyClick(): void {
    controls.$_gward.f_buyCount(this.$_buyCombatType);
  }
}

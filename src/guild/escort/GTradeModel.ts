import { GameManager } from '../../core/GameManager';
import { open } from '../../core/links/open';
import { serverSeconds } from '../../core/net/serverTime';
import { controls } from '../../core/registry/controls';
import { ViewId } from '../../core/ViewId';
import { BaseModel_T } from '../../framework/BaseModel_T';
import { Manager_T } from '../../framework/Manager_T';
import { offerFight } from '../guard/offerFight';
import { GOODS_PER_POINT, GTradeEvent, GTradeLabel } from './GTradeConst';
import type { GTradeDiduiInfo, GTradeShangdInfo } from './records';
import { ownCaravan, sampleCalls, sampleCaravan, sampleCaravans, sampleEnemies } from './samples';

const table = () => GameManager.cvo.f_getGTrade();
const label = (id: number) => table().f_number(id);
/** Of goods, for who helps (0) or robs (1). */
const share = (goods: number, who: 0 | 1) =>
  Math.floor((goods * (table().f_numbers(GTradeLabel.SHARES)[who] ?? 0)) / 10_000);
/** Attempts to rob come back one after another. */
const recovery = () => 60 * (Number.parseInt(table().f_text(GTradeLabel.RECOVERY), 10) || 30);
/**
 * The caravans on the road: the player's own, those that can be robbed, and who has robbed whom. The others are made up
 * here, and so all that comes of it is a score.
 */
export class GTradeModel extends BaseModel_T {
  declare $_isOpening: boolean;
  /** The player's own caravan is on the way. */
  declare $_isRunning: boolean;
  declare $_timeRunStart: number;
  /** What he has sent last. */
  declare $_own: GTradeShangdInfo | null;
  /** Since when an attempt to rob comes back. */
  declare private missingSince: number;
  declare private isPeopled: boolean;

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
    this.$_isRunning = false;
    this.$_timeRunStart = 0;
    this.$_own = null;
    this.missingSince = 0;
    this.isPeopled = false;
    this.$_shangduiList = [];
    this.$_diduiList = [];
    this.$_xiezhuList = [];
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
  /** Before that neither the time nor the names are known. A new line changes nothing. */
  override f_afterLogin(): void {
    if (this.isPeopled) return;
    this.isPeopled = true;
    this.people();
  }
  private people(): void {
    this.$_diduiList = sampleEnemies().sort((a, b) => a.$_type - b.$_type);
    this.$_xiezhuList = sampleCalls().sort((a, b) => a.$_startTime - b.$_startTime);
    this.f_lookAround();
  }
  /** Others take the places of those that have arrived. */
  f_goOn(): void {
    const isThere = (car: GTradeShangdInfo) => !this.f_leftTimeYab(car.$_startTime);
    if (this.$_shangduiList.every(isThere)) this.people();
    else if (this.$_shangduiList.some(isThere)) {
      const cars = this.$_shangduiList.map((car) => (isThere(car) ? sampleCaravan(car.id - 1) : car));
      this.$_shangduiList = cars.sort((a, b) => b.$_goodsCount - a.$_goodsCount);
      this.raise(GTradeEvent.$_CHANGED);
    }
  }
  override f_newDay(): void {
    this.$_yabiaoCnt = this.$_atkCnt = this.$_assistCnt = 0;
    this.raise(GTradeEvent.$_CHANGED);
  }

  // What the player does

  /** Other caravans come by. */
  f_lookAround(): void {
    this.$_shangduiList = sampleCaravans().sort((a, b) => b.$_goodsCount - a.$_goodsCount);
    this.raise(GTradeEvent.$_CHANGED);
  }
  f_depart(cart: number): void {
    this.$_own = ownCaravan(cart, table().f_getCarConfById(cart)?.$_volum ?? 0);
    this.$_timeRunStart = this.$_own.$_startTime;
    this.$_isRunning = true;
    this.$_yabiaoCnt++;
    this.raise(GTradeEvent.$_CHANGED);
  }
  /** Gives the player's own caravan once it is there. */
  f_arrive(): GTradeShangdInfo | null {
    if (!this.$_isRunning || this.f_leftTimeYab(this.$_timeRunStart)) return null;
    this.$_isRunning = false;
    this.score(this.$_own?.$_goodsCount ?? 0);
    return this.$_own;
  }
  /** Gives the goods that it has brought. */
  f_rob(id: number): number {
    const car = this.$_shangduiList.find((one) => one.id === id);
    if (!car) return 0;
    this.$_shangduiList = this.$_shangduiList.filter((one) => one !== car);
    this.useAttack();
    return this.score(car.$_robCount);
  }
  f_avenge(id: number): number {
    const enemy = this.$_diduiList.find((one) => one.id === id);
    if (!enemy) return 0;
    this.f_forget(id);
    this.useAttack();
    return this.score(share(enemy.$_robCount, 1));
  }
  /** Somebody else has seen to him. */
  f_forget(id: number): void {
    this.$_diduiList = this.$_diduiList.filter((one) => one.id !== id);
    this.raise(GTradeEvent.$_CHANGED);
  }
  f_help(id: number): number {
    const call = this.$_xiezhuList.find((one) => one.id === id);
    if (!call) return 0;
    this.$_xiezhuList = this.$_xiezhuList.filter((one) => one !== call);
    this.$_assistCnt++;
    return this.score(share(call.$_robCount, 0));
  }
  private score(goods: number): number {
    const points = Math.round(goods / GOODS_PER_POINT);
    this.$_curScore += points;
    this.$_curGuildScore += points;
    this.raise(GTradeEvent.$_CHANGED);
    return goods;
  }
  private useAttack(): void {
    const left = this.f_leftAtkCnt;
    const isFull = left >= this.f_totalAtkCnt;
    this.missingSince = isFull ? serverSeconds() : this.missingSince + this.regained * recovery();
    this.$_atkCnt = this.f_totalAtkCnt - left + 1;
  }
  private get regained(): number {
    return this.missingSince ? Math.floor((serverSeconds() - this.missingSince) / recovery()) : 0;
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
    return Math.max(0, this.f_totalAtkCnt - Math.max(0, this.$_atkCnt - this.regained));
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

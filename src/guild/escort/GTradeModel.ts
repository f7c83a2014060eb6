import { GameManager } from '../../core/GameManager';
import { open } from '../../core/links/open';
import { serverClock, serverSeconds } from '../../core/net/serverTime';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { LocalStorageManager } from '../../core/save/LocalStorageManager';
import { ViewId } from '../../core/ViewId';
import { BaseModel_T } from '../../framework/BaseModel_T';
import { Manager_T } from '../../framework/Manager_T';
import { offerFight } from '../guard/offerFight';
import { GOODS_PER_POINT, GTradeEvent, GTradeLabel } from './GTradeConst';
import { type GTradeDiduiInfo, GTradeShangdInfo } from './records';
import {
  goodsLostOnTheWay,
  ownCaravan,
  sampleCall,
  sampleCalls,
  sampleCaravan,
  sampleCaravans,
  sampleEnemies,
  sampleEnemy,
} from './samples';

const table = () => GameManager.cvo.f_getGTrade();
const label = (id: number) => table().f_number(id);
/** Share of the goods that a helper (0) or a robber (1) gets. */
const share = (goods: number, who: 0 | 1) =>
  Math.floor((goods * (table().f_numbers(GTradeLabel.SHARES)[who] ?? 0)) / 10_000);
/** Seconds until the player regains one attempt to rob. */
const recovery = () => 60 * (Number.parseInt(table().f_text(GTradeLabel.RECOVERY), 10) || 30);

const byGoods = (a: GTradeShangdInfo, b: GTradeShangdInfo) => b.$_goodsCount - a.$_goodsCount;
const byType = (a: GTradeDiduiInfo, b: GTradeDiduiInfo) => a.$_type - b.$_type;
const byStart = (a: GTradeDiduiInfo, b: GTradeDiduiInfo) => a.$_startTime - b.$_startTime;

/** Fields that the device stores for each role. */
const SAVED = [
  '$_isRunning',
  '$_timeRunStart',
  '$_own',
  'missingSince',
  'day',
  '$_yabiaoCnt',
  '$_atkCnt',
  '$_assistCnt',
  '$_curScore',
  '$_curGuildScore',
] as const;
type SavedEscorts = Record<number, Partial<GTradeModel> | undefined>;

/**
 * State of the escort: the player's own caravan, those that he can rob, his enemies, and members who ask for help. The
 * escort runs without the server: the other players are generated here, and the device stores the player's own progress.
 */
export class GTradeModel extends BaseModel_T {
  declare $_isOpening: boolean;
  /** True while the player's own caravan is on its way. */
  declare $_isRunning: boolean;
  declare $_timeRunStart: number;
  /** The player's latest caravan. */
  declare $_own: GTradeShangdInfo | null;
  /** Time since which the next attempt to rob is being restored, in server seconds. */
  declare private missingSince: number;
  /** Midnight of the day to which the counts and the score belong, in server seconds. */
  declare private day: number;
  /** True if the other players have been generated. */
  declare private isPeopled: boolean;
  /** Number of attempts to rob when views were last redrawn. */
  declare private knownAttacks: number;

  /** Caravans that the player can rob, those with the most goods first. */
  declare $_shangduiList: readonly GTradeShangdInfo[];
  /** The player's enemies, sorted by type. */
  declare $_diduiList: readonly GTradeDiduiInfo[];
  /** Members who ask for help, those with the shortest remaining time first. */
  declare $_xiezhuList: readonly GTradeDiduiInfo[];

  // Numbers of today: runs, attacks, revenges and help for members, then the purchases of each
  declare $_yabiaoCnt: number;
  declare $_atkCnt: number;
  declare $_sheCnt: number;
  declare $_assistCnt: number;
  declare $_atkBuy: number;
  declare $_sheBuy: number;
  declare $_assistBuy: number;

  declare $_curScore: number;
  declare $_curGuildScore: number;
  /** 1 if supplies have been offered and the dialog has not opened yet. */
  declare $_lastBujiEvtState: number;
  declare $_buyCombatType: number;

  override f_init(): void {
    this.$_isOpening = true;
    this.$_isRunning = false;
    this.$_timeRunStart = 0;
    this.$_own = null;
    this.missingSince = 0;
    this.day = 0;
    this.isPeopled = false;
    this.knownAttacks = 0;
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
  /** Role, time and names are only known after the login. After a reconnect, the data still exists. */
  override f_afterLogin(): void {
    if (this.isPeopled) return;
    this.isPeopled = true;
    this.restore();
    this.people();
  }
  private restore(): void {
    const saved = GameManager.$_localStorage.f_getItem<SavedEscorts>(LocalStorageManager.$_escort);
    Object.assign(this, saved?.[models.$_role?.id ?? 0]);
    if (this.$_own) this.$_own = new GTradeShangdInfo(this.$_own);
    if (this.day !== serverClock().f_getZeroSec()) this.f_newDay();
  }
  /** Stores the player's progress on the device, and redraws the views. */
  private progressChanged(): void {
    const store = GameManager.$_localStorage;
    const progress = Object.fromEntries(SAVED.map((name) => [name, this[name]]));
    const saved = store.f_getItem<SavedEscorts>(LocalStorageManager.$_escort);
    store.f_setItem(LocalStorageManager.$_escort, { ...saved, [models.$_role?.id ?? 0]: progress });
    this.raise(GTradeEvent.$_CHANGED);
  }
  private people(): void {
    this.$_diduiList = sampleEnemies().sort(byType);
    this.$_xiezhuList = sampleCalls().sort(byStart);
    this.f_lookAround();
  }
  /**
   * Runs every second while the map is open. Replaces caravans that have arrived, and enemies and calls for help whose time
   * is up.
   */
  f_goOn(): void {
    const isOver = ({ $_startTime }: GTradeShangdInfo | GTradeDiduiInfo) => !this.f_leftTimeYab($_startTime);
    const { $_shangduiList: cars, $_diduiList: enemies, $_xiezhuList: calls, f_leftAtkCnt } = this;
    if (cars.every(isOver)) this.people();
    else if (f_leftAtkCnt !== this.knownAttacks || [...cars, ...enemies, ...calls].some(isOver)) {
      const renew = <T extends GTradeShangdInfo | GTradeDiduiInfo>(list: readonly T[], make: (i: number) => T) =>
        list.map((one) => (isOver(one) ? make(one.id - 1) : one));
      this.$_shangduiList = renew(cars, sampleCaravan).sort(byGoods);
      this.$_diduiList = renew(enemies, sampleEnemy).sort(byType);
      this.$_xiezhuList = renew(calls, sampleCall).sort(byStart);
      this.raise(GTradeEvent.$_CHANGED);
    }
    this.knownAttacks = f_leftAtkCnt;
  }
  /** Attempts and the player's score are reset each day, the guild's score each week. */
  override f_newDay(): void {
    if (this.day < serverClock().f_getWeekZeroSec()) this.$_curGuildScore = 0;
    this.day = serverClock().f_getZeroSec();
    this.$_curScore = this.$_yabiaoCnt = this.$_atkCnt = this.$_assistCnt = 0;
    this.progressChanged();
  }

  // Actions of the player

  /** Replaces all caravans that can be robbed. */
  f_lookAround(): void {
    this.$_shangduiList = sampleCaravans().sort(byGoods);
    this.raise(GTradeEvent.$_CHANGED);
  }
  f_depart(cart: number): void {
    this.$_own = ownCaravan(cart, table().f_getCarConfById(cart)?.$_volum ?? 0);
    this.$_timeRunStart = this.$_own.$_startTime;
    this.$_isRunning = true;
    this.$_yabiaoCnt++;
    this.progressChanged();
  }
  /** Ends the run if the time is up, and returns the caravan with the goods that have arrived; otherwise returns null. */
  f_arrive(): GTradeShangdInfo | null {
    const { $_own: own } = this;
    if (!this.$_isRunning || !own || this.f_leftTimeYab(this.$_timeRunStart)) return null;
    this.$_isRunning = false;
    own.$_goodsCount -= goodsLostOnTheWay(own);
    this.score(own.$_goodsCount);
    return own;
  }
  /** Returns the goods that the player has taken. */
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
  /** Removes an enemy, because the player or his guild has taken revenge. */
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
    this.progressChanged();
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

  /** Called when supplies for the next section are offered. */
  f_onBujiEvtPush(): void {
    this.$_lastBujiEvtState = 1;
    if (Manager_T.$_view.f_isOpenning(ViewId.G_TRADE)) open(ViewId.G_TRADE_BUJI_EVT);
  }

  // Remaining attempts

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
  /** Remaining seconds of a run. */
  f_leftTimeYab(start: number): number {
    return Math.max(0, start + label(GTradeLabel.LENGTH) - serverSeconds());
  }

  /** Offers to buy another attempt. `kind` is one of `GTradeConst.$_COMBAT_TYPE_…`. */
  f_showCheckBuy(kind: number): void {
    this.$_buyCombatType = kind;
    offerFight(this, kind, () => this.f_onBuyClick());
  }
  f_onBuyClick(): void {
    controls.$_gward.f_buyCount(this.$_buyCombatType);
  }
}

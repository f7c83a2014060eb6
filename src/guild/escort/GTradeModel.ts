import { FULL_RATE } from '../../core/config/rates';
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
const setting = (id: number) => table().f_number(id);
/** Returns the share of the goods that a helper (`index` 0) or a robber (`index` 1) gets. */
const shareOf = (goods: number, index: 0 | 1) =>
  Math.floor((goods * (table().f_numbers(GTradeLabel.SHARES)[index] ?? 0)) / FULL_RATE);
/** Seconds until the player regains one attempt to rob. */
const recoverySeconds = () => 60 * (Number.parseInt(table().f_text(GTradeLabel.RECOVERY), 10) || 30);

const byGoods = (a: GTradeShangdInfo, b: GTradeShangdInfo) => b.$_goodsCount - a.$_goodsCount;
const byType = (a: GTradeDiduiInfo, b: GTradeDiduiInfo) => a.$_type - b.$_type;
const byStart = (a: GTradeDiduiInfo, b: GTradeDiduiInfo) => a.$_startTime - b.$_startTime;

/** Names of the fields that the device stores for each role. */
const SAVED_FIELDS = [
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
 * escort runs without the server: `samples.ts` generates the other players, and the device stores the progress.
 */
export class GTradeModel extends BaseModel_T {
  /** True if the escort is open. It always is. */
  declare $_isOpening: boolean;
  /** True while the player's own caravan is on its way. */
  declare $_isRunning: boolean;
  /** Time at which the player's own caravan has started, in server seconds. */
  declare $_timeRunStart: number;
  /** The player's latest caravan. */
  declare $_own: GTradeShangdInfo | null;
  /** Time since which the player has been regaining attempts to rob, in server seconds. */
  declare private missingSince: number;
  /** Midnight of the day to which the counts and the score belong, in server seconds. */
  declare private day: number;
  /** True if the other players have been generated. */
  declare private hasPlayers: boolean;
  /** Number of attempts to rob that the views show. */
  declare private shownAttacks: number;

  /** Caravans that the player can rob, those with the most goods first. */
  declare $_shangduiList: readonly GTradeShangdInfo[];
  /** The player's enemies, sorted by type. */
  declare $_diduiList: readonly GTradeDiduiInfo[];
  /** Members who ask for help, those with the shortest remaining time first. */
  declare $_xiezhuList: readonly GTradeDiduiInfo[];

  /** Number of caravans that the player has sent today. */
  declare $_yabiaoCnt: number;
  /** Number of used attempts to rob. Attempts regained since `missingSince` are not subtracted. */
  declare $_atkCnt: number;
  /** Number of used revenges. Always 0, because revenge uses up an attempt to rob. */
  declare $_sheCnt: number;
  /** Number of times that the player has helped another member today. */
  declare $_assistCnt: number;
  // Numbers of attempts that the player has bought today: to rob, to take revenge, to help
  declare $_atkBuy: number;
  declare $_sheBuy: number;
  declare $_assistBuy: number;

  declare $_curScore: number;
  declare $_curGuildScore: number;
  /** 1 if guards have been offered and the dialog has not opened yet. */
  declare $_lastBujiEvtState: number;
  /** Kind of fight that the player is about to buy: `GTradeConst.$_COMBAT_TYPE_…`. */
  declare $_buyCombatType: number;

  override f_init(): void {
    this.$_isOpening = true;
    this.$_isRunning = false;
    this.$_timeRunStart = 0;
    this.$_own = null;
    this.missingSince = 0;
    this.day = 0;
    this.hasPlayers = false;
    this.shownAttacks = 0;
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
  /** Loads the progress and generates the other players. After a reconnect, both exist already. */
  override f_afterLogin(): void {
    if (this.hasPlayers) return;
    this.hasPlayers = true;
    this.loadProgress();
    this.generatePlayers();
  }
  private loadProgress(): void {
    const saved = GameManager.$_localStorage.f_getItem<SavedEscorts>(LocalStorageManager.$_escort);
    Object.assign(this, saved?.[models.$_role?.id ?? 0]);
    if (this.$_own) this.$_own = new GTradeShangdInfo(this.$_own);
    if (this.day !== serverClock().f_getZeroSec()) this.f_newDay();
  }
  /** Stores the player's progress on the device, and redraws the views. */
  private progressChanged(): void {
    const store = GameManager.$_localStorage;
    const progress = Object.fromEntries(SAVED_FIELDS.map((name) => [name, this[name]]));
    const saved = store.f_getItem<SavedEscorts>(LocalStorageManager.$_escort);
    store.f_setItem(LocalStorageManager.$_escort, { ...saved, [models.$_role?.id ?? 0]: progress });
    this.raise(GTradeEvent.$_CHANGED);
  }
  private generatePlayers(): void {
    this.$_diduiList = sampleEnemies().sort(byType);
    this.$_xiezhuList = sampleCalls().sort(byStart);
    this.f_refreshCaravans();
  }
  /**
   * Called every second while the map is open. Replaces caravans that have arrived, and enemies and calls for help
   * whose time is up.
   */
  f_replaceExpired(): void {
    const isOver = ({ $_startTime }: GTradeShangdInfo | GTradeDiduiInfo) => !this.f_leftTimeYab($_startTime);
    const { $_shangduiList: cars, $_diduiList: enemies, $_xiezhuList: calls, f_leftAtkCnt } = this;
    if (cars.every(isOver)) this.generatePlayers();
    else if (f_leftAtkCnt !== this.shownAttacks || [...cars, ...enemies, ...calls].some(isOver)) {
      const replace = <T extends GTradeShangdInfo | GTradeDiduiInfo>(list: readonly T[], make: (i: number) => T) =>
        list.map((one) => (isOver(one) ? make(one.id - 1) : one));
      this.$_shangduiList = replace(cars, sampleCaravan).sort(byGoods);
      this.$_diduiList = replace(enemies, sampleEnemy).sort(byType);
      this.$_xiezhuList = replace(calls, sampleCall).sort(byStart);
      this.raise(GTradeEvent.$_CHANGED);
    }
    this.shownAttacks = f_leftAtkCnt;
  }
  /** Resets the attempts and the player's score each day, and the guild's score each week. */
  override f_newDay(): void {
    if (this.day < serverClock().f_getWeekZeroSec()) this.$_curGuildScore = 0;
    this.day = serverClock().f_getZeroSec();
    this.$_curScore = this.$_yabiaoCnt = this.$_atkCnt = this.$_assistCnt = 0;
    this.progressChanged();
  }

  // Actions of the player

  /** Replaces all caravans that can be robbed. */
  f_refreshCaravans(): void {
    this.$_shangduiList = sampleCaravans().sort(byGoods);
    this.raise(GTradeEvent.$_CHANGED);
  }
  /** Sends a caravan. `cart` is the id of a `GTradeCarCVO`. */
  f_depart(cart: number): void {
    this.$_own = ownCaravan(cart, table().f_getCarConfById(cart)?.$_volum ?? 0);
    this.$_timeRunStart = this.$_own.$_startTime;
    this.$_isRunning = true;
    this.$_yabiaoCnt++;
    this.progressChanged();
  }
  /**
   * Ends the run if its time is up, and returns the caravan with the goods that have arrived. Otherwise returns null.
   */
  f_arrive(): GTradeShangdInfo | null {
    const { $_own: own } = this;
    if (!this.$_isRunning || !own || this.f_leftTimeYab(this.$_timeRunStart)) return null;
    this.$_isRunning = false;
    own.$_goodsCount -= goodsLostOnTheWay(own);
    this.addScore(own.$_goodsCount);
    return own;
  }
  /** Robs a caravan and returns the amount of goods that the player has taken. */
  f_rob(id: number): number {
    const car = this.$_shangduiList.find((one) => one.id === id);
    if (!car) return 0;
    this.$_shangduiList = this.$_shangduiList.filter((one) => one !== car);
    this.useAttack();
    return this.addScore(car.$_robCount);
  }
  /** Takes revenge on an enemy and returns the amount of goods that the player has taken. */
  f_avenge(id: number): number {
    const enemy = this.$_diduiList.find((one) => one.id === id);
    if (!enemy) return 0;
    this.f_removeEnemy(id);
    this.useAttack();
    return this.addScore(shareOf(enemy.$_robCount, 1));
  }
  /** Removes an enemy after the player or his guild has taken revenge. */
  f_removeEnemy(id: number): void {
    this.$_diduiList = this.$_diduiList.filter((one) => one.id !== id);
    this.raise(GTradeEvent.$_CHANGED);
  }
  /** Helps another member and returns the amount of goods that the player gets for it. */
  f_help(id: number): number {
    const call = this.$_xiezhuList.find((one) => one.id === id);
    if (!call) return 0;
    this.$_xiezhuList = this.$_xiezhuList.filter((one) => one !== call);
    this.$_assistCnt++;
    return this.addScore(shareOf(call.$_robCount, 0));
  }
  /** Adds the score for an amount of goods, and returns this amount. */
  private addScore(goods: number): number {
    const points = Math.round(goods / GOODS_PER_POINT);
    this.$_curScore += points;
    this.$_curGuildScore += points;
    this.progressChanged();
    return goods;
  }
  private useAttack(): void {
    const left = this.f_leftAtkCnt;
    const isFull = left >= this.f_totalAtkCnt;
    this.missingSince = isFull ? serverSeconds() : this.missingSince + this.regained * recoverySeconds();
    this.$_atkCnt = this.f_totalAtkCnt - left + 1;
  }
  /** Number of attempts that the player has regained since `missingSince`. */
  private get regained(): number {
    return this.missingSince ? Math.floor((serverSeconds() - this.missingSince) / recoverySeconds()) : 0;
  }

  /** Offers the player guards for the next section of the way. The game never calls this method. */
  f_onBujiEvtPush(): void {
    this.$_lastBujiEvtState = 1;
    if (Manager_T.$_view.f_isOpenning(ViewId.G_TRADE)) open(ViewId.G_TRADE_BUJI_EVT);
  }

  // Remaining attempts

  get f_leftYaBiaoCnt(): number {
    return setting(GTradeLabel.RUNS) - this.$_yabiaoCnt;
  }
  get f_totalAtkCnt(): number {
    return setting(GTradeLabel.ATTACKS);
  }
  get f_leftAtkCnt(): number {
    return Math.max(0, this.f_totalAtkCnt - Math.max(0, this.$_atkCnt - this.regained));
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

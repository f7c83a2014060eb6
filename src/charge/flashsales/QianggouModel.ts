import type { Run } from '../../activity/framework/activities';
import { runningRows } from '../../activity/framework/running';
import { GameConst } from '../../core/config/GameConst';
import { GameManager } from '../../core/GameManager';
import { open } from '../../core/links/open';
import { serverSeconds } from '../../core/net/serverTime';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { LogType_T } from '../../framework/LogType_T';
import { Manager_T } from '../../framework/Manager_T';
import { RedId } from '../../home/red/RedId';
import { ChargeEvent } from '../purchase/ChargeConst';
import type { QianggouExtraCVO } from '../starsales/tables';
import { SaleList } from './messages';
import type { QianggouCVO } from './tables';

const { $_SERVER_TIME, $_NORMAL_TIME, $_LOOP, $_WEEKLY, $_MONTH } = GameConst;
/** Each schedule type has three tabs. */
const TAB_INDEXES = [1, 2, 3];
// In seconds
const HOUR = 3600;
const MINUTE = 60;

/** Numbers of purchases, by id of a pack or a personal sale. */
type Counts = ReadonlyMap<number, number>;
/** Times in server seconds, by id of a personal sale. */
type Times = ReadonlyMap<number, number>;
/**
 * Packs with the same tab form a group. Returns the id of the group. `type` is the schedule type of the packs, `index`
 * the number of the tab among those of this type (1 to 3).
 */
export const saleGroup = (type: number, index: number): number => 10 * type + index;

/** The packs of the flash sales, and the player's personal sales. */
export class QianggouModel extends BaseModel_T {
  /** How often the player has bought each pack. */
  declare private $_buyList: Counts;
  /** How often he has bought each personal sale. */
  declare private $_extraList: Counts;
  /** The time at which each personal sale ends. */
  declare private $_extraOpenList: Times;
  /** How often each personal sale can be bought. */
  declare $_extraOpenMax: Counts;
  /** True if the window of a new personal sale must open as soon as no other window is open. */
  declare $_preOpen: boolean;
  /** Id of the personal sale that this window shows. */
  declare $_openId: number;

  override f_init(): void {
    this.$_buyList = new Map();
    this.$_extraList = new Map();
    this.$_extraOpenList = new Map();
    this.$_extraOpenMax = new Map();
    this.$_preOpen = false;
    this.$_openId = 0;
  }
  /** Called at each heartbeat, because the red dot and the "new" label of personal sales depend on the time. */
  f_heartPost(): void {
    if (this.$_extraOpenList.size) this.updateReds();
  }
  override get reds(): Reds {
    const hasFreePack = (type: number, indexes: readonly number[]) => () =>
      indexes.some((i) => this.f_hasFree(type, i));
    return {
      [RedId.FLASH_WEEKLY]: hasFreePack($_WEEKLY, TAB_INDEXES),
      [RedId.FLASH_MONTHLY]: hasFreePack($_MONTH, TAB_INDEXES),
      [RedId.FLASH_SALE]: hasFreePack($_NORMAL_TIME, [1]),
      [RedId.FLASH_SALE_2]: hasFreePack($_NORMAL_TIME, [2]),
      [RedId.FLASH_SALE_3]: hasFreePack($_NORMAL_TIME, [3]),
      [RedId.STAR_SALES]: () => this.f_extraRed(),
      [RedId.STAR_SALES_NEW]: () => this.f_extraNew(),
    };
  }

  f_setCounts(type: number, counts: Counts): void {
    if (type === SaleList.PACKS) this.$_buyList = counts;
    else if (type === SaleList.EXTRA) this.$_extraList = counts;
    this.updateReds();
    this.raise(ChargeEvent.$_QIANGGOU_LIST);
  }

  // Packs

  get f_buyList(): Counts {
    return this.$_buyList;
  }
  /** Returns the packs of a tab that are on sale, each with the start and end of its sale. */
  private current(type: number, index: number) {
    const rows = GameManager.cvo.f_getQianggou().f_getAllInfo();
    return runningRows(rows.filter(({ $_timeType, $_index }) => $_timeType === type && $_index === index));
  }
  /** Returns the table rows of the packs of a tab that are on sale, ordered by id. */
  f_getIds(type: number, index: number): QianggouCVO[] {
    return this.current(type, index).map(([row]) => row);
  }
  /** For each tab with packs on sale, the start and end of the sale of its first pack. */
  get f_runs(): Run[] {
    return [$_NORMAL_TIME, $_SERVER_TIME, $_LOOP, $_WEEKLY, $_MONTH].flatMap((type) =>
      TAB_INDEXES.flatMap((index) => {
        const [first] = this.current(type, index);
        const id = saleGroup(type, index);
        return first ? { id, at: id, begin: first[1][0], end: first[1][1] } : [];
      }),
    );
  }
  private f_hasFree(type: number, index: number): boolean {
    return this.f_getIds(type, index).some(({ id, $_money }) => !$_money && !this.$_buyList.get(id));
  }

  // Personal sales

  /** The time at which each personal sale ends. */
  get f_extraOpenList(): Times {
    return this.$_extraOpenList;
  }
  get f_extraBuyList(): Counts {
    return this.$_extraList;
  }
  f_setExtra(ends: Times, limits: Counts): void {
    this.$_extraOpenList = ends;
    this.$_extraOpenMax = limits;
    this.updateReds();
  }
  /** Returns how often a personal sale can still be bought. */
  f_extraRest(id: number): number {
    return Math.max(0, (this.$_extraOpenMax.get(id) ?? 0) - (this.$_extraList.get(id) ?? 0));
  }
  /** Personal sales that have not ended, with their table rows. */
  private get extras(): { row: QianggouExtraCVO; end: number; begin: number; now: number }[] {
    const now = serverSeconds();
    return [...this.$_extraOpenList].flatMap(([id, end]) => {
      const row = GameManager.cvo.f_getQianggouExtra().f_getInfo(id);
      return row && end > now ? { row, end, begin: end - HOUR * row.$_keepTime, now } : [];
    });
  }
  /** Ids of the personal sales whose packs the player can still buy, latest first. */
  get f_extraIds(): number[] {
    const available = this.extras.filter(({ row }) => this.f_extraRest(row.id) > 0);
    return available.sort((a, b) => b.begin - a.begin || a.row.id - b.row.id).map(({ row }) => row.id);
  }
  /** True if a personal sale is about to end. */
  f_extraRed(): boolean {
    return this.extras.some(({ row, end, now }) => now + MINUTE * row.$_redTimeMin > end);
  }
  /** True if a personal sale has just begun. */
  f_extraNew(): boolean {
    return this.extras.some(({ row, begin, now }) => now < begin + MINUTE * row.$_newTimeMin);
  }

  /** Called when the server has announced a new personal sale. */
  f_openExtra(id: number): void {
    if (!GameManager.cvo.f_getQianggouExtra().f_getInfo(id)) {
      Manager_T.$_log.f_trace(LogType_T.$_ERROR, `特殊抢购表找不到对应的升星抢购id${id}`);
      return;
    }
    this.$_preOpen = true;
    this.$_openId = id;
    // If no window is open, the scene calls `f_popUp` a moment later.
    models.f_getScene().f_backToSceneDisevent();
  }
  override f_popUp(): boolean {
    return this.f_openView();
  }
  f_openView(): boolean {
    // The server first announces a new sale and then sends its end time in another message. Return false until the
    // client has received that message, so that other windows can open.
    if (!this.$_preOpen || !this.$_extraOpenList.has(this.$_openId)) return false;
    this.$_preOpen = false;
    this.f_showTishi(this.$_openId);
    // Do not open another window with an offer right after this one.
    models.f_getTriShop().$_preOpen = false;
    return true;
  }
  f_showTishi(id: number): void {
    // The table row of each personal sale must contain the condition under which the sale begins.
    if (!GameManager.cvo.f_getQianggouExtra().f_getInfo(id)?.$_cond.$_type) {
      Manager_T.$_log.f_trace(LogType_T.$_ERROR, `前后端id:[${id}]条件不一致`);
      return;
    }
    open(ViewId.LIMITED_BUY, id);
  }
}

import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { SaveDataUtil } from '../../../core/save/SaveDataUtil';
import { clock } from '../../../engine';
import { BaseModel_T, type Reds } from '../../../framework/BaseModel_T';
import { InvalidationType_T } from '../../../framework/InvalidationType_T';
import { RedId } from '../../../home/red/RedId';
import type { Run } from '../../framework/activities';
import { runningOnDays } from '../../framework/onDays';
import { isSeenToday, seeToday } from '../../framework/seen';
import { FkgwcConst, FkgwcEvent } from './FkgwcConst';
import type { FkgwcInfo } from './messages';
import type { FkgwcPoolCVO } from './tables';

/** So long an answer may take, in milliseconds. */
const PATIENCE = 10_000;

/** Something for sale, and how many the player can still buy. */
export interface FkgwcShopInfo {
  $_cvo: FkgwcPoolCVO;
  $_count: number;
}
/** A line of the cart. */
export interface FkgwcCarInfo {
  $_cvo: FkgwcPoolCVO;
  $_num: number;
}
/** What the cart costs, in diamonds. */
interface Prize {
  total: number;
  /** What is taken off that. */
  reduce: number;
  /** So much more is needed for the next reduction; -1 when there is none above, 0 when there is none at all. */
  missing: number;
  next: number;
}

/** A cart that the server keeps: the more it costs, the more is taken off. */
export class FkgwcModel extends BaseModel_T {
  /** The cart. There is one, whatever hub it was filled in. */
  declare $_infoArr: readonly FkgwcInfo[];
  /** What was bought. */
  declare $_buyInfoArr: readonly FkgwcInfo[];
  /** Changes that the server has not answered yet, with the time until which they count. It answers them in turn. */
  declare private $_puts: { id: number; amount: number; until: number }[];

  override f_init(): void {
    this.$_infoArr = [];
    this.$_buyInfoArr = [];
    this.$_puts = [];
  }
  /** What was on its way is lost with the line. */
  override f_afterLogin(): void {
    this.$_puts = [];
  }
  override f_newDay(): void {
    this.f_invalidate(InvalidationType_T.$_DATA);
  }
  f_setInfo(list: readonly FkgwcInfo[]): void {
    this.$_infoArr = list;
    this.$_puts = this.$_puts.filter(({ until }) => clock.now() < until).slice(1);
    this.f_invalidate(InvalidationType_T.$_DATA);
    this.raise(FkgwcEvent.$_INFO);
  }
  f_setBuyInfo(list: readonly FkgwcInfo[]): void {
    this.$_buyInfoArr = list;
    this.f_invalidate(InvalidationType_T.$_DATA);
    this.raise(FkgwcEvent.$_BUY_INFO);
  }

  /** Those that are there now; of several in one hub the latest. */
  get f_runs(): Run[] {
    const all = runningOnDays(GameManager.cvo.f_getFkgwc().f_getAllInfo());
    return [...new Map(all.map((run) => [run.at, run])).values()];
  }

  // What is for sale

  private poolOf(activity: number): readonly FkgwcPoolCVO[] {
    const table = GameManager.cvo.f_getFkgwc();
    return table.f_getPoolInfo(table.f_getSinglyInfo(activity)?.$_poolid ?? 0);
  }
  f_isForSale(good: FkgwcPoolCVO): boolean {
    return this.f_runs.some(({ id = 0 }) => this.poolOf(id).includes(good));
  }
  /** How many of it the player can still buy, what lies in the cart included. */
  f_getRest({ $_itemid, $_limit }: FkgwcPoolCVO): number {
    const bought = this.$_buyInfoArr.findLast(({ id }) => id === $_itemid)?.$_num ?? 0;
    return Math.max(0, $_limit - bought);
  }
  /** What is sold out comes last. */
  f_sortShopList(activity: number): FkgwcShopInfo[] {
    const all = this.poolOf(activity).map(($_cvo) => ({ $_cvo, $_count: this.f_getRest($_cvo) }));
    return all.sort((a, b) => Number(!a.$_count) - Number(!b.$_count));
  }

  // The cart

  /** The lines that belong to an activity. */
  f_getCarArr(activity: number): FkgwcCarInfo[] {
    const pool = this.poolOf(activity);
    return this.$_infoArr.flatMap(({ id, $_num }) =>
      pool.filter(({ $_itemid }) => $_itemid === id).map(($_cvo) => ({ $_cvo, $_num })),
    );
  }
  /** Whether the server has yet to tell what the cart is like now. */
  get f_isWaiting(): boolean {
    return this.$_puts.some(({ until }) => clock.now() < until);
  }
  /** How many lie in the cart, or will as soon as the server has heard of it. */
  f_getAmount(id: number): number {
    const put = this.f_isWaiting ? this.$_puts.findLast((one) => one.id === id) : undefined;
    return put?.amount ?? this.$_infoArr.find((one) => one.id === id)?.$_num ?? 0;
  }
  f_put(id: number, amount: number): void {
    const isSent = controls.$_fkgwc.f_sendPutInfo(id, amount);
    if (isSent) this.$_puts.push({ id, amount, until: clock.now() + PATIENCE });
  }

  /**
   * What the cart costs in an activity. The server sells all of it at once, so what lies there from another one counts, but
   * brings nothing nearer to a reduction.
   */
  f_computePrize(activity: number): Prize {
    const table = GameManager.cvo.f_getFkgwc();
    const lines = this.f_getCarArr(activity);
    const own = lines.reduce((sum, { $_cvo, $_num }) => sum + $_cvo.f_price * $_num, 0);
    const isOwn = ({ id }: FkgwcInfo) => lines.some(({ $_cvo }) => $_cvo.$_itemid === id);
    const others = lines.length ? this.$_infoArr.filter((info) => !isOwn(info)) : [];
    const foreign = others.reduce((sum, { id, $_num }) => sum + (table.f_getGood(id)?.f_price ?? 0) * $_num, 0);

    const tiers = table
      .f_getDisInfo(table.f_getSinglyInfo(activity)?.$_disCountId ?? 0)
      .filter(({ $_reduce }) => $_reduce)
      .sort((a, b) => a.$_min - b.$_min);
    const reached = tiers.findLast(({ $_min }) => own >= $_min);
    const next = tiers.find(({ $_min }) => own < $_min);
    return {
      total: own + foreign,
      reduce: reached?.$_reduce ?? 0,
      missing: next ? next.$_min - own : reached ? -1 : 0,
      next: next?.$_reduce ?? 0,
    };
  }

  // Red dots: whoever has not looked today, or has left something in the cart

  f_see(): void {
    seeToday(SaveDataUtil.$_FKGWC_RED);
    this.f_invalidate(InvalidationType_T.$_DATA);
  }
  override get reds(): Reds {
    const isRed = (viewIndex: number) => () =>
      this.f_runs.some(({ at }) => at === viewIndex) &&
      (this.$_infoArr.length > 0 || !isSeenToday(SaveDataUtil.$_FKGWC_RED));
    return {
      [RedId.CART]: isRed(FkgwcConst.$_viewIndex0),
      [RedId.CART_2]: isRed(FkgwcConst.$_viewIndex1),
      [RedId.CART_3]: isRed(FkgwcConst.$_viewIndex2),
    };
  }
}

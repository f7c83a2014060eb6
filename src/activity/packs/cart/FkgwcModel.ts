import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { SaveDataUtil } from '../../../core/save/SaveDataUtil';
import { BaseModel_T, type Reds } from '../../../framework/BaseModel_T';
import { RedId } from '../../../home/red/RedId';
import type { Run } from '../../framework/activities';
import { runningOnDays } from '../../framework/onDays';
import { isSeenToday, seeToday } from '../../framework/seen';
import { FkgwcConst, FkgwcEvent } from './FkgwcConst';
import type { FkgwcInfo } from './messages';
import type { FkgwcPoolCVO } from './tables';

/** An item for sale, with the number that the player can still buy. */
export interface FkgwcShopInfo {
  $_cvo: FkgwcPoolCVO;
  $_count: number;
}
/** A line of the cart. */
export interface FkgwcCarInfo {
  $_cvo: FkgwcPoolCVO;
  $_num: number;
}
/** Price of the cart in diamonds. */
interface CartPrice {
  total: number;
  /** Discount on the total. */
  reduce: number;
  /**
   * Amount that is missing for the next discount; -1 if the highest discount is reached, 0 if there are no discounts.
   */
  missing: number;
  /** The next discount; 0 if there is none. */
  next: number;
}

/** A shopping cart that is stored on the server. The discount grows with the total price. */
export class FkgwcModel extends BaseModel_T {
  /** Content of the cart. All hubs share one cart. */
  declare $_infoArr: readonly FkgwcInfo[];
  /** Number of purchases of each item. */
  declare $_buyInfoArr: readonly FkgwcInfo[];

  override f_init(): void {
    this.$_infoArr = [];
    this.$_buyInfoArr = [];
  }
  f_setInfo(list: readonly FkgwcInfo[]): void {
    this.$_infoArr = list;
    this.updateReds();
    this.raise(FkgwcEvent.$_INFO);
  }
  f_setBuyInfo(list: readonly FkgwcInfo[]): void {
    this.$_buyInfoArr = list;
    this.updateReds();
    this.raise(FkgwcEvent.$_BUY_INFO);
  }

  /** The running activities. If several run in the same hub, only the one with the highest id is shown there. */
  get f_runs(): Run[] {
    const all = runningOnDays(GameManager.cvo.f_getFkgwc().f_getAllInfo());
    return [...new Map(all.map((run) => [run.at, run])).values()];
  }

  // Items for sale

  /** Returns all items that an activity sells. */
  private poolOf(activity: number): readonly FkgwcPoolCVO[] {
    const table = GameManager.cvo.f_getFkgwc();
    return table.f_getPoolInfo(table.f_getSinglyInfo(activity)?.$_poolid ?? 0);
  }
  /** Returns how many of an item the player can still buy, including those in the cart. */
  f_getRest({ $_itemid, $_limit }: FkgwcPoolCVO): number {
    const bought = this.$_buyInfoArr.findLast(({ id }) => id === $_itemid)?.$_num ?? 0;
    return Math.max(0, $_limit - bought);
  }
  /** Returns the items for sale, with sold-out ones last. */
  f_sortShopList(activity: number): FkgwcShopInfo[] {
    const all = this.poolOf(activity).map(($_cvo) => ({ $_cvo, $_count: this.f_getRest($_cvo) }));
    return all.sort((a, b) => Number(!a.$_count) - Number(!b.$_count));
  }

  // Cart

  /** Returns the lines of the cart that belong to an activity. */
  f_getCarArr(activity: number): FkgwcCarInfo[] {
    const pool = this.poolOf(activity);
    return this.$_infoArr.flatMap(({ id, $_num }) =>
      pool.filter(({ $_itemid }) => $_itemid === id).map(($_cvo) => ({ $_cvo, $_num })),
    );
  }
  /** Returns the amount of an item in the cart. */
  f_getAmount(id: number): number {
    return this.$_infoArr.find((info) => info.id === id)?.$_num ?? 0;
  }
  /**
   * Returns the price of the cart in an activity. The server sells the whole cart at once, so items from other
   * activities are part of the total, but do not count towards the discount.
   */
  f_computePrize(activity: number): CartPrice {
    const table = GameManager.cvo.f_getFkgwc();
    const lines = this.f_getCarArr(activity);
    const ownTotal = lines.reduce((sum, { $_cvo, $_num }) => sum + $_cvo.f_price * $_num, 0);
    const isFromActivity = ({ id }: FkgwcInfo) => lines.some(({ $_cvo }) => $_cvo.$_itemid === id);
    const others = lines.length ? this.$_infoArr.filter((info) => !isFromActivity(info)) : [];
    const othersTotal = others.reduce((sum, { id, $_num }) => sum + (table.f_getGood(id)?.f_price ?? 0) * $_num, 0);

    const tiers = table
      .f_getDisInfo(table.f_getSinglyInfo(activity)?.$_disCountId ?? 0)
      .filter(({ $_reduce }) => $_reduce)
      .sort((a, b) => a.$_min - b.$_min);
    const reached = tiers.findLast(({ $_min }) => ownTotal >= $_min);
    const next = tiers.find(({ $_min }) => ownTotal < $_min);
    return {
      total: ownTotal + othersTotal,
      reduce: reached?.$_reduce ?? 0,
      missing: next ? next.$_min - ownTotal : reached ? -1 : 0,
      next: next?.$_reduce ?? 0,
    };
  }

  // Red dots: shown if the player has not opened the page today or has left items in the cart

  /** Call when the player opens the page. */
  f_see(): void {
    seeToday(SaveDataUtil.$_FKGWC_RED);
    models.red.f_follow(this);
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

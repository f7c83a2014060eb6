import { GameManager } from '../../core/GameManager';
import { serverSeconds } from '../../core/net/serverTime';
import { models } from '../../core/registry/models';
import { bool, i32, i64, row, text } from '../../framework/layout';
import type { PaimaiCVO } from './tables';

const rowOf = (id: number) => GameManager.cvo.f_getPaimai().f_getCVO(id);

/** An item in an auction. */
export class PaimaiInfo extends row({
  $_sId: i64,
  $_cvoId: i32,
  /** In server seconds. */
  $_endTime: i32,
  /** Highest bidder; 0 if there is no bid. */
  $_fromId: i64,
  $_fromName: text,
  $_fromPrice: i64,
  $_isSaleEd: bool,
}) {
  /** Type of the auction: a value of `PaimaiConst`. */
  $_type = 0;

  get cvo(): PaimaiCVO | undefined {
    return rowOf(this.$_cvoId);
  }
  get f_isGuanzhu(): boolean {
    return models.f_getPaimai().$_guanzhuList.includes(this.$_sId);
  }
  /** True if the player is the highest bidder. */
  get f_isJoin(): boolean {
    return this.$_fromId !== 0 && this.$_fromId === models.$_role?.id;
  }
  /** Remaining seconds. */
  get f_left(): number {
    return Math.max(0, this.$_endTime - serverSeconds());
  }
  get f_isOpen(): boolean {
    return !this.$_isSaleEd && this.f_left > 0;
  }

  // Prices

  /** Fixed price at which the item is sold at once. */
  get f_most(): number {
    return this.cvo?.f_maxCost(this.$_type) ?? 0;
  }
  /** Minimum difference between two bids. */
  get f_step(): number {
    return this.cvo?.f_addOffset(this.$_type) ?? 0;
  }
  /** Minimum for the next bid. It can be above the fixed price. */
  get f_next(): number {
    return this.$_fromId ? this.$_fromPrice + this.f_step : (this.cvo?.f_minCost(this.$_type) ?? 0);
  }
  /** Lowest price that the player can select in the dialog. */
  get f_least(): number {
    return this.$_fromId ? Math.min(this.f_next, this.f_most) : this.f_next;
  }
  /**
   * Returns true if the player has enough to pay a price; otherwise tells him what he lacks. If he is already the
   * highest bidder, he only pays the difference to his last bid.
   */
  f_canPay(price: number): boolean {
    const coin = GameManager.cvo.f_getPaimai().f_costCoin;
    coin.num = price - (this.f_isJoin ? this.$_fromPrice : 0);
    return coin.f_isEnough(true);
  }
}

/** A sold item with its price. */
export class PaimaiRecordInfo extends row({
  $_cvoId: i32,
  $_fromId: i64,
  $_fromName: text,
  $_price: i64,
  $_guildName: text,
}) {
  get cvo(): PaimaiCVO | undefined {
    return rowOf(this.$_cvoId);
  }
}

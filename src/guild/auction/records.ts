import { GameManager } from '../../core/GameManager';
import { serverSeconds } from '../../core/net/serverTime';
import { models } from '../../core/registry/models';
import { bool, i32, i64, row, text } from '../../framework/layout';
import type { PaimaiCVO } from './tables';

const rowOf = (id: number) => GameManager.cvo.f_getPaimai().f_getCVO(id);

/** Something that is up for auction. */
export class PaimaiInfo extends row({
  $_sId: i64,
  $_cvoId: i32,
  /** Server seconds. */
  $_endTime: i32,
  /** Who has offered most; 0 while nobody has. */
  $_fromId: i64,
  $_fromName: text,
  $_fromPrice: i64,
  $_isSaleEd: bool,
}) {
  /** Of `PaimaiConst`. */
  $_type = 0;

  get cvo(): PaimaiCVO | undefined {
    return rowOf(this.$_cvoId);
  }
  get f_isGuanzhu(): boolean {
    return models.f_getPaimai().$_guanzhuList.includes(this.$_sId);
  }
  /** The player has offered most. */
  get f_isJoin(): boolean {
    return this.$_fromId !== 0 && this.$_fromId === models.$_role?.id;
  }
  /** Seconds. */
  get f_left(): number {
    return Math.max(0, this.$_endTime - serverSeconds());
  }
  get f_isOpen(): boolean {
    return !this.$_isSaleEd && this.f_left > 0;
  }

  // Prices

  get f_most(): number {
    return this.cvo?.f_maxCost(this.$_type) ?? 0;
  }
  get f_step(): number {
    return this.cvo?.f_addOffset(this.$_type) ?? 0;
  }
  /** What the next bid must be at least, however near it comes to the highest price. */
  get f_next(): number {
    return this.$_fromId ? this.$_fromPrice + this.f_step : (this.cvo?.f_minCost(this.$_type) ?? 0);
  }
  /** The lowest price that can be chosen. */
  get f_least(): number {
    return this.$_fromId ? Math.min(this.f_next, this.f_most) : this.f_next;
  }
  /** Whether the player can pay a price, and told if not. Who leads pays only what it is more. */
  f_canPay(price: number): boolean {
    const coin = GameManager.cvo.f_getPaimai().f_costCoin;
    coin.num = price - (this.f_isJoin ? this.$_fromPrice : 0);
    return coin.f_isEnough(true);
  }
}

/** What has been sold, and for how much. */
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

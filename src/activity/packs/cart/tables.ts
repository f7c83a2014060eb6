import { byGroup, byKey } from '../../../core/config/columns';
import { gains } from '../../../core/config/GainLossVO';
import { i8, i32, row, text } from '../../../framework/layout';

/** Schedule and item pool of a shopping cart. */
export class FkgwcResCVO extends row({
  id: i32,
  /** Type of the schedule, see `GameConst.$_SERVER_TIME`. */
  $_timeType: i8,
  $_begin: text,
  $_end: text,
  $_disCountId: i32,
  $_poolid: i32,
  $_icon: text,
  $_icontext: text,
  $_banner: text,
  /** One of the hubs in `FkgwcConst`. */
  $_viewIndex: i8,
}) {}

/** Discount in diamonds (`$_reduce`) for total prices from `$_min` up to the next discount. `$_max` is not used. */
export class FkgwcDisCountCVO extends row({ $_disGroupCountId: i32, $_min: i32, $_max: i32, $_reduce: i32 }) {}

/** An item for sale. The first cost is the price in diamonds, the first gain is the item. */
export class FkgwcPoolCVO extends row({ $_groupid: i32, $_itemid: i32, $_limit: i32, $_loss: gains, $_gain: gains }) {
  get f_price(): number {
    return this.$_loss[0]?.num ?? 0;
  }
}

export class FkgwcDicCVO extends row({
  $_activities: byKey(FkgwcResCVO, (r) => r.id),
  $_discounts: byGroup(FkgwcDisCountCVO, (r) => r.$_disGroupCountId),
  $_pools: byGroup(FkgwcPoolCVO, (r) => r.$_groupid),
}) {
  f_getAllInfo(): readonly FkgwcResCVO[] {
    return this.$_activities.f_values;
  }
  f_getSinglyInfo(id: number): FkgwcResCVO | undefined {
    return this.$_activities.f_get(id);
  }
  f_getDisInfo(group: number): readonly FkgwcDisCountCVO[] {
    return this.$_discounts.get(group) ?? [];
  }
  f_getPoolInfo(group: number): readonly FkgwcPoolCVO[] {
    return this.$_pools.get(group) ?? [];
  }
  /** Returns an item from any pool. */
  f_getGood(id: number): FkgwcPoolCVO | undefined {
    return [...this.$_pools.values()].flat().find(({ $_itemid }) => $_itemid === id);
  }
}

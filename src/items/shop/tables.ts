import { conditions } from '../../core/config/ConditionVO';
import { byKey, column } from '../../core/config/columns';
import { GainLossVO } from '../../core/config/GainLossVO';
import { models } from '../../core/registry/models';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { i8, i16, i32, list, row, rows, text } from '../../framework/layout';
import { ShopConst } from './ShopConst';

/** Combines the id of a shop and the number of a tab into one key. */
export const tabKey = (shop: number, tab: number): number => 10_000 * shop + tab;

/** Returns the values of the rows, grouped by key. */
function groupValues<R, T>(all: readonly R[], getKey: (row: R) => number, select: (row: R) => T): Map<number, T[]> {
  const groups = new Map<number, T[]>();
  for (const row of all) {
    const group = groups.get(getKey(row));
    if (group) group.push(select(row));
    else groups.set(getKey(row), [select(row)]);
  }
  return groups;
}
const wholeRow = <R>(row: R): R => row;

/** A shop. `id` and `$_shop_id` are the same number. */
export class ShopTypeCVO extends row({
  id: i32,
  $_shop_id: i32,
  /** One of the `$_SHOP_TYPE_` constants of `ShopConst`. */
  $_type: i8,
  $_shop_icon: text,
  $_shop_name_icon: text,
  $_shop_title: text,
  $_cond: conditions,
  /** Text that says when the shop opens. */
  $_desc: text,
  $_banner: text,
  $_viewIndex: i8,
}) {}

export class ShopTypeDicCVO extends row({ $_rows: byKey(ShopTypeCVO, (r) => r.id) }) {
  declare private byShop: Map<number, ShopTypeCVO>;
  declare private idsByType: Map<number, number[]>;

  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    const all = this.$_rows.f_values;
    this.byShop = new Map(all.map((r) => [r.$_shop_id, r]));
    this.idsByType = groupValues(
      all,
      (r) => r.$_type,
      (r) => r.id,
    );
  }
  f_getInfo(id: number): ShopTypeCVO | undefined {
    return this.$_rows.f_get(id);
  }
  f_getByShopId(shop: number): ShopTypeCVO | undefined {
    return this.byShop.get(shop);
  }
  get f_getShopCount(): number {
    return this.$_rows.f_length;
  }

  // Ids of the shops of each kind

  private idsOf(type: number): readonly number[] {
    return this.idsByType.get(type) ?? [];
  }
  /** Only the normal shops, in spite of the name. */
  f_getAllShopTypeID(): readonly number[] {
    return this.idsOf(ShopConst.$_SHOP_TYPE_NORMAL);
  }
  f_getActTypeID(): readonly number[] {
    return this.idsOf(ShopConst.$_SHOP_TYPE_ACT_CHANGE);
  }
  f_getTitleActID(): readonly number[] {
    return this.idsOf(ShopConst.$_SHIO_TYPE_TITLEACT_CHANGE);
  }
  f_getSecretActID(): readonly number[] {
    return this.idsOf(ShopConst.$_SHOP_TYPE_SECRET_CHANGE);
  }
  f_getXslgActID(): readonly number[] {
    return this.idsOf(ShopConst.$_SHOP_TYPE_XSLG_CHANGE);
  }
  f_getActRankID(): readonly number[] {
    return this.idsOf(ShopConst.$_SHOP_TYPE_ACTIVITY_RANK_CHANGE);
  }
}

/** One of the goods of a shop: an item and its price. */
export class ShopItemCvo extends row({
  id: i32,
  $_shop_id: i16,
  /** Number of the tab. */
  $_index: i8,
  /** 2 if the player pays with items, which is called an exchange. */
  $_type: i8,
  sort: i16,
  /** Item id. */
  $_base_id: i32,
  /** Camp of a hero, 0 for other items. */
  $_camp: i8,
  /** Number of items that the player gets for one purchase. */
  $_item_count: i32,
  // Up to three parts of the price: the label of a currency or an item id, and the amount.
  $_label1: text,
  $_price1: i32,
  $_label2: text,
  $_price2: i32,
  $_label3: text,
  $_price3: i32,
  /** Maximum number of purchases, 0 for no limit. */
  $_limit: i32,
  /** Reduced price in tenths of the full price; 10 if it is not reduced. */
  $_discount: i8,
  $_cond: conditions,
  $_cond_desc: text,
  $_item_eff: text,
}) {
  declare private loss?: GainLossVO;
  declare private costs?: GainLossVO[];

  /** The first part of the price. */
  get f_loss(): GainLossVO {
    this.loss ??= priceOf(this.$_label1, this.$_price1);
    return this.loss;
  }
  /** The first and the second part of the price. The client ignores the third one. */
  get f_losses(): readonly GainLossVO[] {
    this.costs ??= [this.f_loss, ...(this.$_label2 ? [priceOf(this.$_label2, this.$_price2)] : [])];
    return this.costs;
  }
  get f_isEnough(): boolean {
    return this.f_loss.f_isEnough();
  }
  /** True if the player has not reached the limit of purchases. */
  get f_hasBuyCnt(): boolean {
    return !this.$_limit || models.f_getShop().f_get_shop_buy_count(this.id) < this.$_limit;
  }
}
function priceOf(label: string, price: number): GainLossVO {
  return new GainLossVO(Number.isNaN(Number(label)) ? `${label}, ${price}` : `item,${label},${price}`);
}

export class ShopItemDicCVO extends row({ $_rows: byKey(ShopItemCvo, (r) => r.id) }) {
  declare private byShop: Map<number, ShopItemCvo[]>;
  declare private idsByTab: Map<number, number[]>;

  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    const all = this.$_rows.f_values;
    this.byShop = groupValues(all, (r) => r.$_shop_id, wholeRow);
    this.idsByTab = groupValues(
      all,
      (r) => tabKey(r.$_shop_id, r.$_index),
      (r) => r.id,
    );
  }
  f_getInfo(id: number): ShopItemCvo | undefined {
    return this.$_rows.f_get(id);
  }
  f_getShopIdInfo(shop: number): readonly ShopItemCvo[] {
    return this.byShop.get(shop) ?? [];
  }
  f_getShopIDs(shop: number, tab: number): readonly number[] {
    return this.idsByTab.get(tabKey(shop, tab)) ?? [];
  }
  /** Returns true if the goods of the shop can be filtered by camp. */
  f_isDiaplayCamp(shop: number): boolean {
    return this.f_getShopIdInfo(shop).some((r) => r.$_camp > 0);
  }
}

/**
 * How many refreshes a player can pay for at each VIP level. "0,2|5,4" means 2 at level 0, none at levels 1 to 4, and 4
 * from level 5 on.
 */
export class ShopVipInfo {
  readonly $_vipCount: ReadonlyMap<string, number>;
  readonly $_maxVip: number;

  constructor(private readonly source: string) {
    const pairs = source.split('|').filter(Boolean);
    this.$_vipCount = new Map(pairs.map((pair) => pair.split(',')).map(([level, count]) => [level, Number(count)]));
    this.$_maxVip = Math.max(0, ...[...this.$_vipCount.keys()].map(Number));
  }
  toString(): string {
    return this.source;
  }
}

/** A tab of a shop. */
export class ShopIndexCVO extends row({
  $_shop_id: i32,
  $_type: i32,
  /** Number of the tab. */
  $_index: i8,
  /** Picture of the tab's label. */
  $_icon1: text,
  /** Picture of the label while the tab is selected. */
  $_icon2: text,
  /** Text that is shown if the goods of the tab are never renewed. */
  $_desc: text,
  /** One of the refresh types in `ShopConst`. */
  $_refresh_type: i8,
  /** When an event shop is open: see `ShopTimeRule`. */
  $_time: text,
  /** A date such as 2021-3-1, or empty. Only discount shops of the refresh type `$_OPEN_DAYS` use this date. */
  $_openday: text,
  /** 1: only for servers that opened on the date in `$_openday` or before. 2: only for servers that opened later. */
  $_ways: i8,
  $_cond: conditions,
  /** Number of free refreshes. */
  $_free_count: i8,
  $_refresh_count: column((t) => new ShopVipInfo(t)),
  // Price of a refresh when no free one is left: the label of the currency, and the amount
  $_label: text,
  $_price: i32,
  // Currencies in the bar at the top, 0 for none
  $_money_icon1: i32,
  $_money_icon2: i32,
  $_money_icon3: i32,
}) {}

export class ShopIndexDicCVO extends row({ $_rows: list(rows(ShopIndexCVO)) }) {
  declare private byTab: Map<number, ShopIndexCVO>;
  declare private byShop: Map<number, ShopIndexCVO[]>;

  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    this.byTab = new Map(this.$_rows.map((r) => [tabKey(r.$_shop_id, r.$_index), r]));
    this.byShop = groupValues([...this.byTab.values()], (r) => r.$_shop_id, wholeRow);
  }
  f_getInfo(shop: number, tab: number): ShopIndexCVO | undefined {
    return this.byTab.get(tabKey(shop, tab));
  }
  f_getShopIndexs(shop: number): number[] {
    return (this.byShop.get(shop) ?? []).map((r) => r.$_index);
  }
  /** Returns the last tab of a shop. Use it for event shops with a time limit, which have only one tab. */
  f_getShopInfo(shop: number): ShopIndexCVO | undefined {
    return this.byShop.get(shop)?.at(-1);
  }
  /** Returns how many refreshes a player with this VIP level can pay for. */
  getRefreshCount(vipLevel: number, { $_vipCount, $_maxVip }: ShopVipInfo): number {
    return $_vipCount.get(`${Math.min(vipLevel, $_maxVip)}`) ?? 0;
  }
}

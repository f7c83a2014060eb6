import { byKey } from '../../core/config/columns';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { i8, i16, i32, row, text } from '../../framework/layout';
import { ItemCountType } from '../stores/ItemsConst';

/** Where the amount of a currency is stored. The tip of a `HIDDEN` currency does not show how much the player has. */
export const BagType = { HIDDEN: 0, BAG: 1, ROLE: 2 } as const;

/** A currency: its name, icon and where it is stored. */
export class MoneyIconCVO extends row({
  /** One of `MoneyConst`. */
  $_moneyType: i16,
  /** Name of this currency in costs and rewards, such as "coin" in "coin,300". Empty for some currencies. */
  $_label: text,
  /** Id of its item, 0 for none. */
  $_itemId: i32,
  /** Empty if the name is the same as that of the item. */
  $_name: text,
  /** One of `BagType`. */
  $_bagType: i8,
  // Image of the icon, and its size
  $_source: text,
  $_width: i16,
  $_height: i16,
  /** Link to the screen where the player can get more, 0 for none. */
  $_viewLinkId: i16,
}) {
  get f_notShowOwnCnt(): boolean {
    return this.$_bagType === BagType.HIDDEN;
  }
  get f_isInBag(): boolean {
    return this.$_bagType === BagType.BAG;
  }
  get f_isMoney(): boolean {
    return this.$_bagType === BagType.ROLE;
  }
  get f_selfCount(): number {
    return models.f_getItems().f_getSelfCount(this.$_itemId, ItemCountType.$_DEF_EXCLUDE);
  }
  get f_name(): string {
    if (!this.$_name && this.$_itemId > 0) {
      this.$_name = GameManager.cvo.f_getItem().f_getCvo(this.$_itemId)?.f_name ?? '';
    }
    return this.$_name;
  }
}

export class MoneyIconDicCVO extends row({ $_rows: byKey(MoneyIconCVO, (r) => r.$_moneyType) }) {
  declare private byLabel: Map<string, MoneyIconCVO>;
  declare private byItem: Map<number, MoneyIconCVO>;

  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    const rows = this.$_rows.f_values;
    this.byLabel = new Map(rows.filter((r) => r.$_label).map((r) => [r.$_label, r]));
    this.byItem = new Map(rows.filter((r) => r.$_itemId > 0).map((r) => [r.$_itemId, r]));
  }
  f_getByType(type: number): MoneyIconCVO | undefined {
    return this.$_rows.f_get(type);
  }
  f_getByLabel(label: string): MoneyIconCVO | undefined {
    return this.byLabel.get(label);
  }
  f_getByItem(item: number): MoneyIconCVO | undefined {
    return this.byItem.get(item);
  }
}

import { byKey } from '../../core/config/columns';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { i8, i16, i32, row, text } from '../../framework/layout';
import { ItemCountType } from '../stores/ItemsConst';

const BagType = { HIDDEN: 0, BAG: 1, ROLE: 2 } as const;

/** A money: what it is called, how it looks and where it lies. */
export class MoneyIconCVO extends row({
  /** Of `MoneyConst`. */
  $_moneyType: i16,
  /** The word for it in costs and rewards; some have none. */
  $_label: text,
  /** 0 for none. */
  $_itemId: i32,
  /** Where it is not that of its item. */
  $_name: text,
  /** 0: nobody is shown how much he has; 1: it lies in the bag; 2: the role's record holds it. */
  $_bagType: i8,
  /** The image and its size. */
  $_source: text,
  $_width: i16,
  $_height: i16,
  /** Leads to where there is more of it, 0 for nowhere. */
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

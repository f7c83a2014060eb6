import { ConditionVO } from '../../core/config/ConditionVO';
import { byKey } from '../../core/config/columns';
import { LabelCVO } from '../../core/config/LabelCVO';
import { row } from '../../framework/layout';

/**
 * Row ids of the constants. For each kind of items, `…_COST` is the price of a rebirth, and `…_SHOP` is the shop in
 * which the player can spend the currency that he gets for these items.
 */
export const Label = {
  HERO_COST: 1,
  EQM_COST: 2,
  HERO_SHOP: 5,
  EQM_SHOP: 6,
  BAOWU_SHOP: 7,
  JINGLING_COST: 8,
  JINGLING_SHOP: 9,
  ZHANLING_SHOP: 10,
  /** Condition under which the rebirth of heroes has a reduced price. */
  SALE: 11,
  /** The reduced price. */
  SALE_COST: 12,
  /** The player can undo the star-ups of heroes with these numbers of stars. */
  STARS: 13,
  /** The reduced price is only for heroes with at most this number of stars. */
  SALE_STAR: 14,
} as const;

/** Prices and conditions of recycling, and the shops to which it links. */
export class HuishouDicCVO extends row({ $_rows: byKey(LabelCVO, (r) => r.id) }) {
  f_getLabel(id: number): LabelCVO | undefined {
    return this.$_rows.f_get(id);
  }
  /** Returns true if the player can undo the star-ups of heroes with this number of stars. */
  f_isCanHuitui(star: number): boolean {
    return this.f_getLabel(Label.STARS)?.f_getNumArr(',').includes(star) ?? false;
  }
  /** True while the rebirth of heroes has a reduced price. */
  get f_isDazhe(): boolean {
    return ConditionVO.f_isAllSatisfy(this.f_getLabel(Label.SALE)?.f_getCondArr());
  }
}

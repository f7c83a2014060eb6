import { ConditionVO } from '../../core/config/ConditionVO';
import { byKey } from '../../core/config/columns';
import { LabelCVO } from '../../core/config/LabelCVO';
import { row } from '../../framework/layout';

/** Row ids of the constants. */
export const Label = {
  HERO_COST: 1,
  EQM_COST: 2,
  // Shops for the currency that each kind returns
  HERO_SHOP: 5,
  EQM_SHOP: 6,
  BAOWU_SHOP: 7,
  JINGLING_COST: 8,
  JINGLING_SHOP: 9,
  ZHANLING_SHOP: 10,
  /** Condition under which the rebirth of heroes costs less. */
  SALE: 11,
  SALE_COST: 12,
  /** Numbers of stars that can be taken back. */
  STARS: 13,
  /** Highest number of stars for which the reduced price applies. */
  SALE_STAR: 14,
} as const;

/** Prices of recycling, and the shops it links to. */
export class HuishouDicCVO extends row({ $_rows: byKey(LabelCVO, (r) => r.id) }) {
  f_getLabel(id: number): LabelCVO | undefined {
    return this.$_rows.f_get(id);
  }
  /** Returns true if the stars of a hero with this number of stars can be taken back. */
  f_isCanHuitui(star: number): boolean {
    return this.f_getLabel(Label.STARS)?.f_getNumArr(',').includes(star) ?? false;
  }
  /** True while the rebirth of heroes costs less. */
  get f_isDazhe(): boolean {
    return ConditionVO.f_isAllSatisfy(this.f_getLabel(Label.SALE)?.f_getCondArr());
  }
}

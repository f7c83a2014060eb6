import { ConditionVO } from '../../core/config/ConditionVO';
import { byKey } from '../../core/config/columns';
import { LabelCVO } from '../../core/config/LabelCVO';
import { row } from '../../framework/layout';

/** The rows of the table of labels. */
export const Label = {
  HERO_COST: 1,
  EQM_COST: 2,
  // The shops for what each kind gives
  HERO_SHOP: 5,
  EQM_SHOP: 6,
  BAOWU_SHOP: 7,
  JINGLING_COST: 8,
  JINGLING_SHOP: 9,
  ZHANLING_SHOP: 10,
  /** When heroes are reborn for less. */
  SALE: 11,
  SALE_COST: 12,
  /** Stars that can be taken back. */
  STARS: 13,
  /** The highest star for which the lower price holds. */
  SALE_STAR: 14,
} as const;

/** What recycling costs and where it leads. */
export class HuishouDicCVO extends row({ $_rows: byKey(LabelCVO, (r) => r.id) }) {
  f_getLabel(id: number): LabelCVO | undefined {
    return this.$_rows.f_get(id);
  }
  /** The stars of such a hero can be taken back. */
  f_isCanHuitui(star: number): boolean {
    return this.f_getLabel(Label.STARS)?.f_getNumArr(',').includes(star) ?? false;
  }
  /** Heroes are reborn for less at present. */
  get f_isDazhe(): boolean {
    return ConditionVO.f_isAllSatisfy(this.f_getLabel(Label.SALE)?.f_getCondArr());
  }
}

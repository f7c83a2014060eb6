import { byKey } from '../../../core/config/columns';
import { type GainLossVO, gain } from '../../../core/config/GainLossVO';
import { LabelCVO } from '../../../core/config/LabelCVO';
import { i8, row, text } from '../../../framework/layout';

const keyOf = (camp: number, quality: string, star: number) => `${camp}_${quality}_${star}`;

/**
 * Price of a swap, in which the player exchanges a hero for another one of the same quality. The row applies to heroes
 * of this camp and quality with this many stars. Heroes without a row cannot be swapped.
 */
export class DxChangeCVO extends row({ $_camp: i8, $_quality: text, $_star: i8, $_loss: gain }) {}

/** Ids of the constants in `$_labelObj`. */
export const DxLabel = {
  /** Price of a targeted draw. */
  PRICE: 2,
  /** Id of the shop that the shop button opens. */
  SHOP: 6,
  /** Seconds until the seer winks again: one number, or minimum and maximum. */
  BLINK: 7,
} as const;

/** Targeted draws and swaps of heroes. */
export class DxZhaomuDicCVO extends row({
  $_campLoss: byKey(DxChangeCVO, (r) => keyOf(r.$_camp, r.$_quality, r.$_star)),
  $_labelObj: byKey(LabelCVO, (r) => r.id),
}) {
  f_canChange(camp: number, quality: string, star: number): boolean {
    return this.$_campLoss.f_contains(keyOf(camp, quality, star));
  }
  /** Returns undefined if the swap is free. Check `f_canChange` first, because not all heroes can be swapped. */
  f_getChangeLoss(camp: number, quality: string, star: number): GainLossVO | undefined {
    return this.$_campLoss.f_get(keyOf(camp, quality, star))?.$_loss;
  }
  f_getLabel(id: number): LabelCVO | undefined {
    return this.$_labelObj.f_get(id);
  }
  get f_price(): GainLossVO | undefined {
    return this.f_getLabel(DxLabel.PRICE)?.f_getLoss();
  }
}

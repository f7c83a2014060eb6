import { skinned } from '../../../../engine';
import { EUIView_T } from '../../../../framework/ui/widgets/parts/EUIView_T';
import { jyzhrewardItemskin } from '../skins';
import type { JyzhRewardCVO } from '../tables';

/** A reward with the number of draws that it requires. */
export class JyzhRewardItem extends skinned(EUIView_T, jyzhrewardItemskin) {
  f_initUI({ $_gains: [gain], $_count, $_gains_effect }: JyzhRewardCVO): void {
    this.$_item.item = gain;
    this.$_num.text = `${$_count}`;
    this.$_effect.effect = $_gains_effect;
  }
}

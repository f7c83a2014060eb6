import { skinned } from '../../../../engine';
import { EUIView_T } from '../../../../framework/ui/widgets/parts/EUIView_T';
import { jyzhrewardItemskin } from '../skins';

/** A reward with the number of draws that it requires. */
export class JyzhRewardItem extends skinned(EUIView_T, jyzhrewardItemskin) {
  /** `threshold` is the number of draws. `effect` is the name of an effect on the icon, or empty. */
  f_initUI(item: number, count: number, threshold: number, effect: string): void {
    this.$_item.item = [item, count];
    this.$_num.text = `${threshold}`;
    this.$_effect.effect = effect;
  }
}

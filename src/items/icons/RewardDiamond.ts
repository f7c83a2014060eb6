import { ItemsConst } from '../stores/ItemsConst';
import { Diamond } from './Diamond';

const { $_GROUP_EQUIP, $_GROUP_HERO } = ItemsConst;

/** An icon that shows no amount for heroes and equipment. */
export class RewardDiamond extends Diamond {
  override f_checkShowCount(): boolean {
    const group = this.$_cvo?.$_group;
    return group !== undefined && group !== $_GROUP_HERO && group !== $_GROUP_EQUIP && super.f_checkShowCount();
  }
}

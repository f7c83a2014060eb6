import { models } from '../../../core/registry/models';
import { RedId } from '../../../home/red/RedId';
import { HeroItem } from '../../screens/views/HeroItem';

/** Red dots whose state is stored separately for each battle position. */
const POSITION_REDS = [
  RedId.EQUIPMENT_STRENGTHEN,
  RedId.TREASURE_STRENGTHEN,
  RedId.EQUIPMENT_REFINE,
  RedId.TREASURE_REFINE,
];

/**
 * A battle position in the list of heroes on the forge, the screen that strengthens equipment. A tap selects the hero.
 * It does nothing if the position is empty.
 */
export class HeroEqmItem extends HeroItem {
  override f_isCanUp(): boolean {
    return false;
  }
  override f_isShowRed(): boolean {
    return !this.f_isLock() && POSITION_REDS.some((id) => models.red.f_isRed2(id, this.$_heroPos));
  }
}

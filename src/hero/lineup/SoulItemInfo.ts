import { GameManager } from '../../core/GameManager';
import type { SoulCVO } from '../../core/upcoming';
import { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';

/** A war soul that the player has, or that another player wears. */
export class SoulItemInfo {
  constructor(
    readonly id = 0,
    /** Its row. */
    readonly $_baseId = 0,
    /** The battle position and the socket in which it is worn, 0 for none. */
    readonly pos = 0,
    readonly $_place = 0,
  ) {}

  get cvo(): SoulCVO | undefined {
    return GameManager.cvo.f_getSoul().f_getCVO(this.$_baseId);
  }
  /** As a thing that icons can show. */
  get f_itemsInfo(): ItemsModelInfo {
    return ItemsModelInfo.from({ id: this.id, f_base_id: this.cvo?.$_resId ?? 0, $_quantity: 1 });
  }
}

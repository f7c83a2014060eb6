import { GameManager } from '../../core/GameManager';
import { ItemsConst } from '../../items/stores/ItemsConst';
import { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import type { SoulCVO } from '../growth/souls/tables';

/** A war soul of this player or of another one. */
export class SoulItemInfo {
  constructor(
    readonly id = 0,
    /** Id of the soul's table row. */
    readonly $_baseId = 0,
    /** Battle position that wears the soul, 0 if none. */
    readonly pos = 0,
    /** Number of the soul's socket, 0 if none. Each battle position has sockets 1 to 8 for souls. */
    readonly $_place = 0,
  ) {}

  get cvo(): SoulCVO | undefined {
    return GameManager.cvo.f_getSoul().f_getCVO(this.$_baseId);
  }
  /** The soul as an item that icons can show. */
  get f_itemsInfo(): ItemsModelInfo {
    const item = GameManager.cvo.f_getItem().f_getItemBase(ItemsConst.$_GROUP_ZHANLING, 0, this.$_baseId);
    return ItemsModelInfo.from({ id: this.id, f_base_id: item, $_quantity: 1, pos: this.pos });
  }
}

import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import { StorageBase } from '../../items/stores/StorageBase';

/**
 * Returns the pieces that a position could wear in a slot, from the bag and from other positions, the best first. If
 * `firstOnly` is true, returns only the first piece that is found, which need not be the best.
 */
export function wearable(position: number, slot: number, firstOnly = false): ItemsModelInfo[] {
  const items = models.f_getItems();
  const equipment = GameManager.cvo.f_getEqm();
  const found: ItemsModelInfo[] = [];
  for (const id of items.f_getBagStore().f_equipIdList) {
    const piece = items.f_getBagItem(id);
    if (piece?.cvo?.$_type !== slot || !equipment.f_getBaseCVO(piece.f_base_id)) continue;
    found.push(piece);
    if (firstOnly) return found;
  }
  const positions = models.$_role?.f_battleCnt ?? 0;
  for (let other = 1; other <= positions; other++) {
    const piece = items.f_getEqmStore().f_getItem(other, slot);
    if (!piece || piece.pos === position) continue;
    found.push(piece);
    if (firstOnly) return found;
  }
  return StorageBase.f_sortUpItems(found);
}

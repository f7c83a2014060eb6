import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import type { ItemEntry } from '../../icons/BaseDiamond';
import type { ItemsCVO } from '../../stores/tables';

/** Returns the row of the item table for an entry in a list of gained items. An entry can be an item id or a record. */
export function rowOf(entry: ItemEntry): ItemsCVO | undefined {
  const found: { cvo: ItemsCVO | number | null; f_count: number } = { cvo: null, f_count: 0 };
  if (typeof entry === 'number') found.cvo = entry;
  else controls.$_items.f_setUIData(found, entry, false);
  return typeof found.cvo === 'number' ? GameManager.cvo.f_getItem().f_getCvo(found.cvo) : (found.cvo ?? undefined);
}

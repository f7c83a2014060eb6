import { models } from '../../../core/registry/models';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';

/** Returns the star stones or the skill books in the player's bag, depending on `kind`. */
export function bagItemsOf(kind: 'f_santaStone' | 'f_santaSkill'): ItemsModelInfo[] {
  const items = models.f_getItems();
  return items.f_getBagStore()[kind].flatMap((id) => items.f_getBagItem(id) ?? []);
}

import { models } from '../../../core/registry/models';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';

/** Returns the star stones or skill books in the bag, in bag order. */
export function heldOf(kind: 'f_santaStone' | 'f_santaSkill'): ItemsModelInfo[] {
  const items = models.f_getItems();
  return items.f_getBagStore()[kind].flatMap((id) => items.f_getBagItem(id) ?? []);
}

/**
 * Returns the hero to show: the selected one, or the first fighting hero that has entered the growth beyond ten stars.
 */
export function shownHero(): ItemsModelInfo | undefined {
  const team = models.f_hero;
  if (!team.f_getSelectHero()) models.f_getHeroSanta().f_checkBattleList(false, false);
  return team.f_getSelectHero();
}

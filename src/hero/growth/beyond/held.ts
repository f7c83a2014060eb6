import { models } from '../../../core/registry/models';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';

/** The stones or the skill books in the bag, in its order. */
export function heldOf(kind: 'f_santaStone' | 'f_santaSkill'): ItemsModelInfo[] {
  const items = models.f_getItems();
  return items.f_getBagStore()[kind].flatMap((id) => items.f_getBagItem(id) ?? []);
}

/** Whom the screens of this growth are about; without a choice the first who fights and has entered it. */
export function shownHero(): ItemsModelInfo | undefined {
  const team = models.f_hero;
  if (!team.f_getSelectHero()) models.f_getHeroSanta().f_checkBattleList(false, false);
  return team.f_getSelectHero();
}

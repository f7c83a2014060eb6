import { models } from '../../../core/registry/models';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';

/**
 * Returns the selected hero. All screens of the growth beyond ten stars show this hero. If none is selected, selects
 * the first hero of the line-up that has begun this growth.
 */
export function shownHero(): ItemsModelInfo | undefined {
  const team = models.f_hero;
  if (!team.f_getSelectHero()) models.f_getHeroSanta().f_checkBattleList(false, false);
  return team.f_getSelectHero();
}

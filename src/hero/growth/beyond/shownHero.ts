import { models } from '../../../core/registry/models';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';

/**
 * Returns the hero whose growth beyond ten stars the screens show: the hero selected on the hero screen, or the first
 * one in a battle position that has entered this growth.
 */
export function shownHero(): ItemsModelInfo | undefined {
  const team = models.f_hero;
  if (!team.f_getSelectHero()) models.f_getHeroSanta().f_checkBattleList(false, false);
  return team.f_getSelectHero();
}

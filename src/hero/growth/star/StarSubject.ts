import { GameManager } from '../../../core/GameManager';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';

/** The hero that gains a star, and so cannot be spent as material. */
export interface StarSubject {
  /** Id of the hero. 0 in the hero house (`hero/house`) if the player has no hero of the card that he looks at. */
  id: number;
  item: number;
  camp: number;
}
export const subjectOf = (hero: ItemsModelInfo | undefined): StarSubject | undefined =>
  hero && { id: hero.id, item: hero.f_base_id, camp: hero.f_heroCVO?.$_camp ?? 0 };

/** A star-up can cost copies of the hero. Returns how many stars each copy must have gained. */
export const starsOfCopies = (hero: ItemsModelInfo | undefined): number =>
  GameManager.cvo.f_getCardTupo().f_getCVO(hero?.f_heroCVO?.$_tupoType ?? 0, hero?.f_getStar() ?? 0)?.$_needStar ?? 0;

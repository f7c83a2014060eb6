import { GameManager } from '../../../core/GameManager';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';

/** The hero or card that gets a star. It cannot be spent as material. */
export interface StarSubject {
  /** 0 if the player has no copy that can get the star. */
  id: number;
  item: number;
  camp: number;
}
export const subjectOf = (hero: ItemsModelInfo | undefined): StarSubject | undefined =>
  hero && { id: hero.id, item: hero.f_base_id, camp: hero.f_heroCVO?.$_camp ?? 0 };

/** Required number of star-ups of the copies for the hero's next star. It is 0 below ten stars. */
export const starsOfCopies = (hero: ItemsModelInfo | undefined): number =>
  GameManager.cvo.f_getCardTupo().f_getCVO(hero?.f_heroCVO?.$_tupoType ?? 0, hero?.f_getStar() ?? 0)?.$_needStar ?? 0;

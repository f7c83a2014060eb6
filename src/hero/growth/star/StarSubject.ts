import { GameManager } from '../../../core/GameManager';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';

/** Who is to get a star, which tells who is not spent for it. */
export interface StarSubject {
  /** 0 while the player has no copy that fits. */
  id: number;
  item: number;
  camp: number;
}
export const subjectOf = (hero: ItemsModelInfo | undefined): StarSubject | undefined =>
  hero && { id: hero.id, item: hero.f_base_id, camp: hero.f_heroCVO?.$_camp ?? 0 };

/** How often a copy must have been starred up to count for his next star: never, until he has ten. */
export const starsOfCopies = (hero: ItemsModelInfo | undefined): number =>
  GameManager.cvo.f_getCardTupo().f_getCVO(hero?.f_heroCVO?.$_tupoType ?? 0, hero?.f_getStar() ?? 0)?.$_needStar ?? 0;

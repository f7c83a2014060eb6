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

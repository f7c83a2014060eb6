import { GameManager } from '../../core/GameManager';
import { ItemsConst } from '../../items/stores/ItemsConst';

/** Returns the item id of a hero's card. */
export const heroItemOf = (card: number): number =>
  GameManager.cvo.f_getItem().f_getItemBase(ItemsConst.$_GROUP_HERO, 0, card);

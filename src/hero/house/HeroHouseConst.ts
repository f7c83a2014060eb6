import { events } from '../../framework/events';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';

export const HeroHouseConst = {
  // Ids of the tabs
  $_TAB_COMPOSE: 21,
  /** Tab for decomposing heroes. */
  $_TAB_FENJIE: 22,
  $_TAB_EXCHANGE: 23,
  /** Minimum number of stars that a hero needs for an exchange. */
  $_MIN_EXCHANGE_STAR: 6,
} as const;

/** Events of `HeroHouseModel`. */
export const HeroHouseEvent = events<{
  $_EXCHANGE_POST: [heroes: readonly ItemsModelInfo[]];
  $_EXCHANGE_SELECTED: [index?: number];
}>()(
  /** A card or a hero has been selected in the list, perhaps the same one as before. */
  '$_SELECT_HERO_HOUSE',
  /** An exchange has succeeded. */
  '$_EXCHANGE_POST',
  /**
   * The player has changed or confirmed the selection of material heroes for an exchange. The argument is -1 if he has
   * confirmed it.
   */
  '$_EXCHANGE_SELECTED',
  /** The effect of an exchange has ended. */
  '$_EXCHANGE_EFF',
);
